#pragma once

#include "Engine/Core/Vector.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Game {

// Places few cells in one row and many in two. They go on to the right, so that a view can move along with them.
class RewardRows : public LayoutGroup {
public:
    Vector2 CellSize{190, 190};
    Vector2 Spacing{30, 30};
    int LongestSingleRow = 7;

    void CalculateLayoutInput(Axis axis) override;
    void SetLayout(Axis axis) override;
    static void Describe(ComponentRecord<RewardRows>& record);

private:
    int RowsFor(int count) const { return count > LongestSingleRow ? 2 : 1; }
    float LengthOf(Axis axis, int count) const;
};

}
