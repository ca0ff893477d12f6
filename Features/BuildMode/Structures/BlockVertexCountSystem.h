/*
 * Keeps a running vertex count next to an optional limit, so that CanBuildMore answers from the
 * last update without counting.
 */
#pragma once

#include <optional>

#include "Base/Records/SegmentConstraint.h"
#include "Engine/Core/Event.h"
#include "Engine/Entities/SystemGroup.h"
#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Game {

// Watches how much of what a building may hold is used up.
class BlockVertexCountSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<SimulationSystemGroup>;

    explicit BlockVertexCountSystem(const BlockDetailTable& blocks) : _blocks(blocks) {}

    // Fires nothing by itself; ForceNotifyBlockVertexCount tells listeners of the new limit.
    void SetConstraint(const SegmentConstraint& constraint) { _segmentConstraint = constraint; }
    bool CanBuildMore() const {
        // With a limit of 100, a count of 99 passes and 100 does not. The size of the next block
        // is not considered.
        return !_segmentConstraint || _lastBlockVertexCount < _segmentConstraint->BlockVertexMax;
    }
    void ForceNotifyBlockVertexCount();

    // The count and the most.
    Event<int, int> OnBlockVertexCountChanged;

protected:
    void OnUpdate() override;

private:
    const BlockDetailTable& _blocks;
    std::optional<SegmentConstraint> _segmentConstraint;
    int _lastBlockVertexCount = 0;
    ChangeVersion _lastVersion = 0;
};

}
