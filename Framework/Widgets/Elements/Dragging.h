#pragma once

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Interface/ValueEvent.h"
#include "Framework/Widgets/Fwd.h"

// What fingers carry from one place to another.
namespace Nimb::Framework {

class UIElementDrag : public Component, public IDragHandler {
public:
    void OnDrag(PointerEventData& data) override;
};

class UIElementDropArea : public Component, public IDropHandler {
public:
    // Gets the object that was dragged here.
    Event<SceneObject&> Dropped;

    void OnDrop(PointerEventData& data) override;
    static void Describe(ComponentRecord<UIElementDropArea>& record);

private:
    // Get the object unless they bring an argument of their own.
    std::vector<StoredCall> _onDrop;
};

}
