/*
 * Tries places around a target until the whole tooltip is in view. SetPosition may begin with the
 * pivots of the target and of a second target, then goes through the four quadrants, and settles
 * in the fourth if none has room. Each try really moves the tooltip and then tests its corners, so
 * the first try that succeeds has already left it in its final place. The tooltip needs its final
 * size before this starts.
 */
#include "Framework/Widgets/Tooltips/UITooltipPositionControlBehaviour.h"

#include <algorithm>
#include <array>

#include "Base/Interface/RectTransformUtils.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Camera.h"
#include "Framework/System/Behaviours/SafeArea.h"
#include "Framework/System/SystemServiceContainer.h"

namespace Nimb::Framework {

namespace {

const RegisterScreen<UITooltipPositionControlBehaviour> registeredUITooltipPositionControlBehaviour(
    "UITooltipPositionControl", ScreenKind::Part);
constexpr DebugLogger uITooltipPositionControlBehaviourLogger("UITooltipPositionControlBehaviour");

using Quadrants = std::array<Quadrant, 4>;
constexpr Quadrants Normal{Quadrant::_1, Quadrant::_2, Quadrant::_3, Quadrant::_4};
constexpr Quadrants Inverse{Quadrant::_4, Quadrant::_3, Quadrant::_2, Quadrant::_1};

// Over the middle of the target, moved from there, and on the plane of its parent.
void Place(RectTransform& tooltip, const RectTransform& target, Vector2 offset) {
    const Vector2 center = RectTransformUtils::GetCenterWorldPosition(target);
    // The world position is set first and the offset added to the local one, because sizes and gap
    // are measured in local units.
    tooltip.SetPosition({center.x, center.y, tooltip.Position().z});
    const Vector3 local = tooltip.LocalPosition();
    tooltip.SetLocalPosition({local.x + offset.x, local.y + offset.y, 0});
}

}

void UITooltipPositionControlBehaviour::SetPosition(RectTransform& tooltip, const RectTransform& target,
                                                    const TooltipPlace& place) {
    // A second target counts only in this mode; with FirstTry::Quadrants it is ignored.
    if (place.First == TooltipPlace::FirstTry::Pivot) {
        if (TrySetByPosition(tooltip, target)) return;
        if (place.SecondTarget && TrySetByPosition(tooltip, *place.SecondTarget)) return;
    }
    const Quadrants& quadrants = place.Order == TooltipPlace::QuadrantOrder::Inverse ? Inverse : Normal;
    const auto isSafe = [&](Quadrant quadrant) { return IsSafeQuadrant(quadrant, tooltip, target); };
    // The test moves the tooltip, and any_of stops at the first success, so nothing may be tried
    // after it.
    if (std::ranges::any_of(quadrants, isSafe)) return;
    uITooltipPositionControlBehaviourLogger.Error("툴팁이 안전한 영역이 없습니다. 4사분면에 정착합니다.");
    // Called for the move alone, its result is of no use here. After the inverse order the tooltip
    // would otherwise remain in the first quadrant.
    isSafe(Quadrant::_4);
}

// At the side of the target where its pivot is, and over or under it.
bool UITooltipPositionControlBehaviour::TrySetByPosition(RectTransform& tooltip, const RectTransform& target) const {
    const Vector2 inset = tooltip.Size() * 0.5f + _localOffset;
    const Vector2 pivot = target.Pivot();
    // For a target of 100 by 40 with pivot (0, 1) this is (-50, -20): the left edge, and the lower
    // edge because y is turned round.
    Vector2 offset{(pivot.x - 0.5f) * target.Size().x, (0.5f - pivot.y) * target.Size().y};
    // Goes inwards in x and outwards in y. With a tooltip of 200 by 60 and a gap of 8 the inset is
    // (108, 38), so (-50, -20) becomes (58, -58): the tooltip begins 8 right of the target's left
    // edge and 8 below its lower edge. A pivot of 0.5 gives 0 and keeps that axis centred.
    if (offset.x != 0) offset.x += pivot.x < 0.5f ? inset.x : -inset.x;
    if (offset.y != 0) offset.y += pivot.y > 0.5f ? -inset.y : inset.y;
    tooltip.SetPivot({0.5f, 0.5f});
    Place(tooltip, target, offset);
    return IsSafe(tooltip);
}

bool UITooltipPositionControlBehaviour::IsSafeQuadrant(Quadrant quadrant, RectTransform& tooltip,
                                                       const RectTransform& target) const {
    Place(tooltip, target, GetQuadrantOffset(quadrant, target.Size() * 0.5f, tooltip.Size() * 0.5f, _localOffset));
    return IsSafe(tooltip);
}

Vector2 UITooltipPositionControlBehaviour::GetQuadrantOffset(Quadrant quadrant, Vector2 targetHalfSize,
                                                             Vector2 tooltipHalfSize, Vector2 localOffset) {
    // From centre to centre. Half sizes (50, 20) and (100, 30) with a gap of (8, 8) give (158,
    // 58), and the quadrant only sets the signs: the second is (-158, 58), the fourth (158, -58).
    const Vector2 distance = targetHalfSize + tooltipHalfSize + localOffset;
    switch (quadrant) {
        case Quadrant::_1: return distance;
        case Quadrant::_2: return {-distance.x, distance.y};
        case Quadrant::_3: return -distance;
        case Quadrant::_4: return {distance.x, -distance.y};
    }
    throw ArgumentOutOfRangeException("quadrant");
}

bool UITooltipPositionControlBehaviour::IsSafe(const RectTransform& tooltip) const {
    constexpr Rect viewportArea{0, 0, 1, 1};
    const auto* safeArea = GetComponentInParent<SafeArea>();
    // One corner outside is enough to fail. Corners are compared in viewport coordinates, where
    // the screen runs from 0 to 1, so x = 1.02 is out. A SafeArea among the parents replaces the
    // full screen.
    return std::ranges::all_of(tooltip.WorldCorners(), [&](Vector3 corner) {
        const Vector3 point = _systemServiceContainer->UICamera->WorldToViewportPoint(corner);
        return safeArea ? safeArea->IsInRect({point.x, point.y}) : viewportArea.Contains({point.x, point.y});
    });
}

void UITooltipPositionControlBehaviour::Describe(ComponentRecord<UITooltipPositionControlBehaviour>& record) {
    using Self = UITooltipPositionControlBehaviour;
    record.Fields<&Self::_localOffset>();
    record.Injects<&Self::_systemServiceContainer>();
}

}
