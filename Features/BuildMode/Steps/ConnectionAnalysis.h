#pragma once

#include <span>
#include <vector>

#include "Base/Geometry/BlockPlacement.h"
#include "Base/Geometry/Direction.h"
#include "Base/Types/BlockKeys.h"
#include "Features/BuildMode/Steps/Fwd.h"

namespace Nimb::Game {

enum class ConnectionDir { Down, Side, Up };

// A block that holds another one, or the ground, and the side on which it does.
struct BlockConnection {
    EditedBlockId BlockId;
    ConnectionDir Dir{};

    bool operator==(const BlockConnection&) const = default;
};

struct BlockConnectionElement {
    EditedBlockId BlockId;
    Base::BlockNode BlockNode;
    // A part of the building's shell, which one neighbour holds. Decorations need all that they rest on.
    bool IsBuilding = false;
    // It stands where players may put it.
    bool IsPlaceable = false;
    // Near blocks have near numbers.
    int HilbertIndex = 0;
    std::vector<BlockConnection> Parents;
};

// Which block holds which. Their ids are their places in the structure, counted from one.
struct ConnectionAnalyzeResult {
    std::vector<BlockConnectionElement> Elements;
};

// The plot has a size in metres.
ConnectionAnalyzeResult AnalyzeConnections(std::span<const BlockNode> structure, const BlockRichTable& blocks,
                                           const UMeter2& plot);

}
