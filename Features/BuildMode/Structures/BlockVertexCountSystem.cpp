/*
 * Adds up the vertices of all blocks again once the order version of BlockComponent has changed,
 * and reports the sum only if it differs from the last.
 */
#include "Features/BuildMode/Structures/BlockVertexCountSystem.h"

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Features/BuildMode/Structures/Components.h"

namespace Nimb::Game {

void BlockVertexCountSystem::OnUpdate() {
    const ChangeVersion version = Entities().OrderVersion<BlockComponent>();
    if (std::exchange(_lastVersion, version) == version) return;
    int count = 0;
    Query(With<const BlockComponent>()).ForEach([&](const BlockComponent& block) {
        count += _blocks[block.Key].Verts;
    });
    if (std::exchange(_lastBlockVertexCount, count) != count) ForceNotifyBlockVertexCount();
}

void BlockVertexCountSystem::ForceNotifyBlockVertexCount() {
    // Without a constraint nothing is fired, but the count is kept for a later call.
    if (_segmentConstraint) OnBlockVertexCountChanged(_lastBlockVertexCount, _segmentConstraint->BlockVertexMax);
}

}
