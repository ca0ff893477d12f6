/*
 * Keeps interface elements attached to others, frame by frame. One component moves to an edge of
 * its source rectangle in the late update; the other sets its anchors to the point up to which a
 * bar is filled, which EndOf derives from the bar's direction. Both rest while they have no
 * source.
 */
#include "Game/Hud/Following/EdgeFollowers.h"

#include "Base/Types/Value.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIElementFollowEdgeBehaviour> registeredUIElementFollowEdgeBehaviour;
const RegisterComponent<UIElementFollowSlicedFilledImage> registeredUIElementFollowSlicedFilledImage;

// Axis points to a member of Vector2, so the same code can read and write x or y through it.
// Position is a fraction counted from the left or the bottom.
struct BarEnd {
    float Vector2::* Axis;
    float Position;
};

BarEnd EndOf(const SlicedFilledImage& bar) {
    switch (bar.Direction) {
        case FillDirection::LeftToRight: return {&Vector2::x, bar.FillAmount};
        // Filled from the right, a bar with an amount of 0.3 ends at 1 - 0.3 = 0.7.
        case FillDirection::RightToLeft: return {&Vector2::x, 1 - bar.FillAmount};
        case FillDirection::BottomToTop: return {&Vector2::y, bar.FillAmount};
        case FillDirection::TopToBottom: return {&Vector2::y, 1 - bar.FillAmount};
        default: throw ArgumentException("처리되지 않은 direction");
    }
}

}

void UIElementFollowEdgeBehaviour::OnLateUpdate() {
    if (_source) RectTransformUtils::SetPositionToEdge(Owner().GetRectTransform(), *_source, _edge);
}
void UIElementFollowEdgeBehaviour::Describe(ComponentRecord<UIElementFollowEdgeBehaviour>& record) {
    using Self = UIElementFollowEdgeBehaviour;
    record.Fields<&Self::_source, &Self::_edge>();
}

void UIElementFollowSlicedFilledImage::OnUpdate() {
    if (!_followTargetImage) return;
    const BarEnd end = EndOf(*_followTargetImage);
    RectTransform& own = Owner().GetRectTransform();
    Vector2 min = own.AnchorMin(), max = own.AnchorMax();
    // Setting anchors means layout work, which an idle bar must not cause.
    if (min.*end.Axis == end.Position && max.*end.Axis == end.Position) return;
    // Both anchors get the same value on the bar's axis; the other axis keeps what was read above.
    min.*end.Axis = max.*end.Axis = end.Position;
    own.SetAnchorMin(min);
    own.SetAnchorMax(max);
}
void UIElementFollowSlicedFilledImage::Describe(ComponentRecord<UIElementFollowSlicedFilledImage>& record) {
    record.Fields<&UIElementFollowSlicedFilledImage::_followTargetImage>();
}

}
