#pragma once

#include <array>
#include <vector>

#include "Base/Geometry/TileMap.h"
#include "World/Core/RoadDirection.h"
#include "World/StreetLife/Fwd.h"

namespace Nimb::Game {

// The roads of a village as nodes, where they meet, turn or end, with straight ways between.
struct RoadGraph {
    struct Exit {
        RoadDirection Direction = RoadDirection::None;
        // In tiles between the two nodes. 0 when they touch.
        int Length = 0;
        int ToNode = 0;
    };
    struct Node {
        CChunk2 Position;
        std::vector<Exit> Exits;
    };
    std::vector<Node> Nodes;

    // A tile counts when its road and that of its neighbour lead to each other, so that cars stay on what is drawn.
    explicit RoadGraph(const RoadTileMap& tiles);
};

// One step into the direction, in tiles.
UChunk2 StepTo(RoadDirection direction);

}
