#include "Engine/Objects/ComponentLists.h"

#include "Engine/Core/Log.h"
#include "Engine/Objects/ComponentClass.h"

namespace Nimb::Engine {

namespace {

void (Component::* const hooks[])() = {&Component::OnUpdate, &Component::OnFixedUpdate, &Component::OnLateUpdate};

// One failing hook must not stop the others.
void CallHook(Component& component, void (Component::*hook)()) {
    try {
        (component.*hook)();
    } catch (...) {
        Log::Exception(std::current_exception(), &component);
    }
}

}

ComponentLists& ComponentLists::Instance() {
    static ComponentLists lists;
    return lists;
}

bool ComponentLists::Overrides(const Component& component, Hook hook) {
    const ComponentClass& componentClass = component.Class();
    return hook == Update        ? componentClass.HasUpdate
           : hook == FixedUpdate ? componentClass.HasFixedUpdate
                                 : componentClass.HasLateUpdate;
}

void ComponentLists::Add(Component& component) {
    for (const Hook hook : {Update, FixedUpdate, LateUpdate}) {
        if (!Overrides(component, hook)) continue;
        component._places[hook] = static_cast<int>(_lists[hook].components.size());
        _lists[hook].components.push_back(&component);
    }
    if (!component._isStarted) _toStart.emplace_back(component);
}

void ComponentLists::Remove(Component& component) {
    for (const Hook hook : {Update, FixedUpdate, LateUpdate}) {
        const int place = std::exchange(component._places[hook], -1);
        if (place < 0) continue;
        List& list = _lists[hook];
        list.components[static_cast<std::size_t>(place)] = nullptr;
        ++list.gaps;
        if (!list.isCalling) Close(list, hook);
    }
}

void ComponentLists::Close(List& list, Hook hook) {
    // Moving up the rest costs a walk over all, so it waits until it is worth it.
    if (list.gaps * 2 <= list.components.size()) return;
    std::erase(list.components, nullptr);
    list.gaps = 0;
    for (std::size_t i = 0; i < list.components.size(); ++i) list.components[i]->_places[hook] = static_cast<int>(i);
}

void ComponentLists::Call(Hook hook) {
    List& list = _lists[hook];
    list.isCalling = true;
    const std::size_t count = list.components.size();
    for (std::size_t i = 0; i < count; ++i) {
        if (Component* component = list.components[i]) CallHook(*component, hooks[hook]);
    }
    list.isCalling = false;
    Close(list, hook);
}

void ComponentLists::CallStarts() {
    for (std::size_t i = 0; i < _toStart.size(); ++i) {
        Component* component = _toStart[i].Get();
        if (!component || component->_isStarted || !component->_isRunning) continue;
        component->_isStarted = true;
        CallHook(*component, &Component::OnStart);
    }
    _toStart.clear();
}

}
