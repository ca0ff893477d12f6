/*
 * Places objects in simple ways: one component takes a transform out of its parent on awake, the
 * others shrink what was laid out for a larger canvas to 9/16. The aspect modifier also centres
 * and resizes its rectangle, while the popup changes nothing but its scale.
 */
#include "Game/Previews/Pictures/PlacementHelpers.h"

#include "Engine/Interface/Canvas.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<DetachOnCreateBehaviour> registeredDetachOnCreateBehaviour;
const RegisterComponent<LegacyAspectModifier> registeredLegacyAspectModifier;
const RegisterComponent<LegacyScaledPopup> registeredLegacyScaledPopup;

constexpr float legacyScale = 9.0f / 16;

}

void DetachOnCreateBehaviour::OnAwake() { (_transform ? *_transform : GetTransform()).SetParent(nullptr); }

void DetachOnCreateBehaviour::Describe(ComponentRecord<DetachOnCreateBehaviour>& record) {
    record.Fields<&DetachOnCreateBehaviour::_transform>();
}

void LegacyAspectModifier::Adjust(RectTransform& trans) {
    const Vector2 middle = Vector2::One * 0.5f;
    trans.SetPivot(middle);
    trans.SetAnchorMin(middle);
    trans.SetAnchorMax(middle);
    trans.SetAnchoredPosition({});
    if (const auto* canvas = trans.GetComponentInParent<Canvas>()) {
        // Enlarged by what the scale takes away again: a canvas 1080 wide gives 1920, which covers
        // 1080 at 9/16. As both anchors are in the middle, the size delta is the size itself.
        trans.SetSizeDelta(canvas->RootCanvas().Rectangle().Size() / legacyScale);
    }
    trans.SetLocalScale(Vector3::One * legacyScale);
}

void LegacyAspectModifier::Adjust() { Adjust(Owner().GetRectTransform()); }

void LegacyScaledPopup::Adjust() { GetTransform().SetLocalScale(Vector3::One * legacyScale); }

void LegacyScaledPopup::Describe(ComponentRecord<LegacyScaledPopup>& record) {
    record.Operations<&LegacyScaledPopup::Adjust>();
}

}
