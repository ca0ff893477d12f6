/*
 * Shows the dragged row under the finger and takes over the pointer events of its press. PickUp
 * redirects the press and stores the distance to the finger, OnUpdate keeps that distance, and
 * PutDown hides the copy.
 */
#include "Features/MapEditor/Rules/List/UIPlayRuleDragProxy.h"

#include "Engine/Interface/ScreenPoints.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPlayRuleDragProxy> registeredUIPlayRuleDragProxy;
}

void UIPlayRuleDragProxy::PickUp(PointerEventData& press, const RectTransform& row, const std::string& text,
                                 bool isIncomplete) {
    // The row is no longer pressed.
    PointerEvents::Send(press.PressTarget.Get(), &IPointerUpHandler::OnPointerUp, press);
    // Only after the row has had its pointer-up, which goes to the old target. From here on the
    // release reaches this object and raises OnDragEnd.
    press.PressTarget = press.DragTarget = &Owner();
    _press = &press;
    Owner().SetActive(true);
    Owner().GetRectTransform().SetSize(row.Size());
    // Taken from the row's corner at the smallest x and greatest y. PlaceOfFinger reads _press, so
    // that has to be set before.
    _relativePosition = row.TransformPoint({row.GetRect().Min().x, row.GetRect().Max().y, 0}) - PlaceOfFinger();
    _actionRowItem->LoadContent(text, 0);
    _actionRowItem->SetIncomplete(isIncomplete);
    OnUpdate();
}

Vector3 UIPlayRuleDragProxy::PlaceOfFinger() const {
    const Transform& plane = *GetTransform().Parent();
    const Vector2 place = ScreenToLocalPoint(plane, _press->PressCamera(), _press->Position);
    return plane.TransformPoint({place.x, place.y, 0});
}

void UIPlayRuleDragProxy::OnUpdate() {
    if (_press) GetTransform().SetPosition(PlaceOfFinger() + _relativePosition);
}

void UIPlayRuleDragProxy::Describe(ComponentRecord<UIPlayRuleDragProxy>& record) {
    record.Fields<&UIPlayRuleDragProxy::_actionRowItem>();
}

}
