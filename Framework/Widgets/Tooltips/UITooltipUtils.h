#pragma once

#include "Framework/Widgets/Tooltips/UITooltipPositionControlBehaviour.h"

// Place a tooltip next to what it belongs to. The Show forms activate it as well.
namespace Nimb::Framework::UITooltipUtils {

void ShowByPositionController(RectTransform& tooltip, const RectTransform& target,
                              UITooltipPositionControlBehaviour& positionController, const TooltipPlace& place);
// With its pivot in the middle of the target's upper edge.
void SetByPivot(RectTransform& tooltip, const RectTransform& target);
void ShowByPivot(RectTransform& tooltip, const RectTransform& target);

}
