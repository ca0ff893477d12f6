#pragma once

#include "Engine/Core/Log.h"
#include "Engine/Input/PointerEventData.h"

// A component that implements one of these gets the event. All handlers of an object get it, in the order of its
// components.
namespace Nimb::Engine {

struct EventHandler {
    virtual ~EventHandler() = default;
};

struct IPointerDownHandler : EventHandler {
    virtual void OnPointerDown(PointerEventData& data) = 0;
};
// Goes to the object that took the press, wherever the finger is by then.
struct IPointerUpHandler : EventHandler {
    virtual void OnPointerUp(PointerEventData& data) = 0;
};
struct IPointerClickHandler : EventHandler {
    virtual void OnPointerClick(PointerEventData& data) = 0;
};
struct IPointerEnterHandler : EventHandler {
    virtual void OnPointerEnter(PointerEventData& data) = 0;
};
struct IPointerExitHandler : EventHandler {
    virtual void OnPointerExit(PointerEventData& data) = 0;
};
// Together with the press, to the object that a drag would go to.
struct IInitializePotentialDragHandler : EventHandler {
    virtual void OnInitializePotentialDrag(PointerEventData& data) = 0;
};
struct IBeginDragHandler : EventHandler {
    virtual void OnBeginDrag(PointerEventData& data) = 0;
};
struct IDragHandler : EventHandler {
    virtual void OnDrag(PointerEventData& data) = 0;
};
struct IEndDragHandler : EventHandler {
    virtual void OnEndDrag(PointerEventData& data) = 0;
};
// Goes to the object under the finger that lets go of a drag.
struct IDropHandler : EventHandler {
    virtual void OnDrop(PointerEventData& data) = 0;
};
struct IScrollHandler : EventHandler {
    virtual void OnScroll(PointerEventData& data) = 0;
};
struct ISelectHandler : EventHandler {
    virtual void OnSelect() = 0;
};
struct IDeselectHandler : EventHandler {
    virtual void OnDeselect() = 0;
};

namespace PointerEvents {

// Those that are active and enabled.
template <class Handler>
std::vector<Handler*> HandlersOf(const SceneObject& object) {
    std::vector<Handler*> handlers;
    if (!object.IsActiveInHierarchy()) return handlers;
    for (Component* component : object.Components()) {
        auto* handler = dynamic_cast<Handler*>(component);
        if (handler && component->IsEnabled()) handlers.push_back(handler);
    }
    return handlers;
}

// The nearest object with such a handler, from this one upwards. Null when there is none.
template <class Handler>
SceneObject* FindTarget(SceneObject* object) {
    for (Transform* at = object ? &object->GetTransform() : nullptr; at; at = at->Parent()) {
        if (!HandlersOf<Handler>(at->Owner()).empty()) return &at->Owner();
    }
    return nullptr;
}

// Calls all such handlers of the object: Send(target, &IDragHandler::OnDrag, data). A failure of one does not keep the
// event from the others. False when there are none.
template <class Handler, class... Data>
bool Send(SceneObject* target, void (Handler::*operation)(Data&...), Data&... data) {
    if (!target) return false;
    std::vector<Handle<Handler>> handlers;
    for (Handler* handler : HandlersOf<Handler>(*target)) handlers.emplace_back(handler);
    for (const Handle<Handler>& handler : handlers) {
        if (handler) RunLogged([&] { ((*handler).*operation)(data...); });
    }
    return !handlers.empty();
}

}

}
