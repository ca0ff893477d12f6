#pragma once

#include <string>
#include <vector>

#include "Base/Types/FlagOwner.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Objects/Templates.h"
#include "World/Core/RenderMaskProvider.h"

namespace Nimb::Game {

// Which kinds of things a world shows. Whoever asked last has his way until he takes it back.
class ElementMaskManager {
public:
    explicit ElementMaskManager(RenderMaskProvider& provider) : _provider(provider), _base(provider.ElementMask) {}

    ElementMask Get() const { return _provider.ElementMask; }
    // Shows once nothing overrides it.
    void Set(ElementMask elementMask);
    // One owner may set several, and takes them back one by one, the oldest first.
    void SetOverride(ElementMask elementMask, const FlagOwner& key);
    void UnsetOverride(const FlagOwner& key);

private:
    struct Override {
        FlagOwner Key;
        Base::ElementMask ElementMask;
    };

    void Apply();

    RenderMaskProvider& _provider;
    ElementMask _base;
    std::vector<Override> _overrides;
};

// An override for as long as this lives.
class ElementMaskScope : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    ElementMaskScope(ElementMaskManager& manager, ElementMask defaultMask);
    ~ElementMaskScope() override { Dispose(); }

    // Goes before what others have set meanwhile.
    void Set(ElementMask elementMask);
    void Dispose() override;

private:
    ElementMaskManager& _manager;
};

// Gives the container of its template a scope.
class ElementMaskScopeInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
    static void Describe(ComponentRecord<ElementMaskScopeInstaller>& record);

private:
    ElementMask _defaultMask = ElementMask::All;
    std::string _worldId = "WorldRoaming";
};

}
