/*
 * Places a tooltip either through the position controller or straight from the target's pivot, and
 * activates it only once it is in place.
 */
#include "Framework/Widgets/Tooltips/UITooltipUtils.h"

#include "Engine/Objects/SceneObject.h"

namespace Nimb::Framework {

void UITooltipUtils::ShowByPositionController(RectTransform& tooltip, const RectTransform& target,
                                              UITooltipPositionControlBehaviour& positionController,
                                              const TooltipPlace& place) {
    positionController.SetPosition(tooltip, target, place);
    tooltip.Owner().SetActive(true);
}

void UITooltipUtils::SetByPivot(RectTransform& tooltip, const RectTransform& target) {
    // The way from the target's pivot to the middle of its upper edge. For pivot (0, 0) and size
    // (100, 40) it is (50, 40); for pivot (0.5, 1) it is zero.
    const Vector2 toEdge = (Vector2{0.5f, 1} - target.Pivot()) * target.Size();
    tooltip.SetPosition(target.Position());
    tooltip.SetLocalPosition(tooltip.LocalPosition() + Vector3{toEdge.x, toEdge.y, 0});
}

void UITooltipUtils::ShowByPivot(RectTransform& tooltip, const RectTransform& target) {
    SetByPivot(tooltip, target);
    tooltip.Owner().SetActive(true);
}

}
