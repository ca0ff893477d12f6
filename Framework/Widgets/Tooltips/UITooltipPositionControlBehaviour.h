#pragma once

#include "Engine/Objects/RectTransform.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// Around what the tooltip belongs to, from the upper right one on against the clock.
enum class Quadrant { _1, _2, _3, _4 };

// Where to look for room, besides the quadrants around the target.
struct TooltipPlace {
    enum class FirstTry { Quadrants, Pivot };
    enum class QuadrantOrder { Normal, Inverse };

    FirstTry First = FirstTry::Quadrants;
    QuadrantOrder Order = QuadrantOrder::Normal;
    // Tried by its pivot when the target has no room.
    Handle<RectTransform> SecondTarget = {};
};

// Finds the place next to a target where the whole tooltip is seen.
class UITooltipPositionControlBehaviour : public Component {
public:
    void SetPosition(RectTransform& tooltip, const RectTransform& target, const TooltipPlace& place);

    // Throws an ArgumentOutOfRangeException for what is no quadrant.
    static Vector2 GetQuadrantOffset(Quadrant quadrant, Vector2 targetHalfSize, Vector2 tooltipHalfSize,
                                     Vector2 localOffset);
    static void Describe(ComponentRecord<UITooltipPositionControlBehaviour>& record);

private:
    bool TrySetByPosition(RectTransform& tooltip, const RectTransform& target) const;
    bool IsSafeQuadrant(Quadrant quadrant, RectTransform& tooltip, const RectTransform& target) const;
    bool IsSafe(const RectTransform& tooltip) const;

    // The gap between both.
    Vector2 _localOffset{8, 8};
    SystemServiceContainer* _systemServiceContainer = nullptr;
};

}
