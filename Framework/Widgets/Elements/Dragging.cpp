/*
 * Lets an object follow the pointer and tells a drop area what was let go over it, first through
 * the recorded calls and then through the Dropped event.
 */
#include "Framework/Widgets/Elements/Dragging.h"

#include "Base/Scenes/Transforms.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Framework {

void UIElementDrag::OnDrag(PointerEventData& data) {
    const Vector3 point{data.Position.x, data.Position.y, 0};
    // Without a camera the screen point serves as the place itself.
    const Camera* camera = data.PressCamera();
    const Vector3 place = camera ? camera->ScreenToWorldPoint(point) : point;
    SetPosXY(GetTransform(), place.x, place.y);
}

void UIElementDropArea::OnDrop(PointerEventData& data) {
    const Handle<SceneObject> dragged = data.DragTarget;
    if (!dragged) return;
    // Works on a copy, so an argument filled in here does not stay for the next drop.
    for (StoredCall call : std::vector(_onDrop)) {
        if (std::holds_alternative<std::monostate>(call.Argument)) call.Argument = Handle<Object>(*dragged);
        call.Run();
    }
    // Asked again, since a call may have destroyed the object.
    if (dragged) Dropped(*dragged);
}

void UIElementDropArea::Describe(ComponentRecord<UIElementDropArea>& record) {
    record.Fields<&UIElementDropArea::_onDrop>();
}

namespace {
const RegisterComponent<UIElementDrag> registeredUIElementDrag;
const RegisterComponent<UIElementDropArea> registeredUIElementDropArea;
}

}
