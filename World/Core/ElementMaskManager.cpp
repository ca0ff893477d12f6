/*
 * Keeps a base mask and a list of overrides, and writes the one that counts into the provider
 * after each change. The newest override wins, and without one the base does. A scope holds one
 * override under its own address and takes it back when it is disposed of.
 */
#include "World/Core/ElementMaskManager.h"

#include <algorithm>

namespace Nimb::Game {

void ElementMaskManager::Set(ElementMask elementMask) {
    _base = elementMask;
    Apply();
}

void ElementMaskManager::SetOverride(ElementMask elementMask, const FlagOwner& key) {
    _overrides.push_back({key, elementMask});
    Apply();
}

// The list is in the order of asking, so the first match is the owner's oldest. An unknown key
// changes nothing.
void ElementMaskManager::UnsetOverride(const FlagOwner& key) {
    const auto oldest = std::ranges::find(_overrides, key, &Override::Key);
    if (oldest == _overrides.end()) return;
    _overrides.erase(oldest);
    Apply();
}

void ElementMaskManager::Apply() { _provider.ElementMask = _overrides.empty() ? _base : _overrides.back().ElementMask; }

ElementMaskScope::ElementMaskScope(ElementMaskManager& manager, ElementMask defaultMask) : _manager(manager) {
    _manager.SetOverride(defaultMask, this);
}

// Taking the old one back first leaves the scope with a single override, now at the end of the
// list.
void ElementMaskScope::Set(ElementMask elementMask) {
    _manager.UnsetOverride(this);
    _manager.SetOverride(elementMask, this);
}

// May run twice, by hand and from the destructor: the second time finds no override.
void ElementMaskScope::Dispose() { _manager.UnsetOverride(this); }

// The manager is looked up by the world's id, and the scope keeps a reference to it, so the
// manager must outlive the scope.
void ElementMaskScopeInstaller::InstallBindings(Container& container) {
    // The copy of the template may go before its container.
    container.BindInterfacesAndSelfSingle<ElementMaskScope>().WithArguments(
        std::ref(container.Resolve<ElementMaskManager>(InternedText(_worldId))), _defaultMask);
}

void ElementMaskScopeInstaller::Describe(ComponentRecord<ElementMaskScopeInstaller>& record) {
    using Self = ElementMaskScopeInstaller;
    record.Fields<&Self::_defaultMask, &Self::_worldId>();
}

namespace {
const RegisterComponent<ElementMaskScopeInstaller> registeredElementMaskScopeInstaller;
}

}
