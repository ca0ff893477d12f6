/*
 * Turns a map of road tiles into nodes and the straight ways between them. The first pass makes a
 * node of each tile that the road does not simply run straight through. The second walks from each
 * node along its connected sides to the next node. It has to come second, because it stops at
 * known nodes and stores their indices.
 */
#include "World/StreetLife/Rails/RoadGraph.h"

#include <unordered_map>

namespace Nimb::Game {
namespace {

// The bits of tiles are numbered otherwise than directions.
struct Side {
    // The neighbour on this side must have OppositeTileBit set for the two to connect: a tile with
    // bit 1 needs bit 4 on the tile to its left.
    RoadDirection Direction;
    int TileBit;
    int OppositeTileBit;
};
constexpr std::array sides{Side{RoadDirection::Left, 1, 4}, Side{RoadDirection::Backward, 2, 8},
                           Side{RoadDirection::Right, 4, 1}, Side{RoadDirection::Forward, 8, 2}};

class TileLookup {
public:
    explicit TileLookup(const RoadTileMap& tiles) {
        // Of two tiles at one place the first one counts.
        for (const RoadTileModel& tile : tiles) _connections.try_emplace(tile.PositionAsChunk(), tile.Connection());
    }

    bool LeadsTo(const CChunk2& tile, const Side& side) const {
        return Has(tile, side.TileBit) && Has(tile + StepTo(side.Direction), side.OppositeTileBit);
    }
    // Whether the road goes on straight in both directions.
    bool IsOnTheWay(const CChunk2& tile) const {
        // Throws for a place without a tile, so the position must come from the map itself.
        const ConnectionDigitArray connection = _connections.at(tile);
        // A straight tile whose neighbour does not answer is not on the way and becomes a node, so
        // the road ends there.
        return connection.IsStraight() && std::ranges::all_of(sides, [&](const Side& side) {
                   return !connection.CheckDirection(side.TileBit) || LeadsTo(tile, side);
               });
    }

private:
    bool Has(const CChunk2& tile, int bit) const {
        const auto found = _connections.find(tile);
        return found != _connections.end() && found->second.CheckDirection(bit);
    }

    std::unordered_map<CChunk2, ConnectionDigitArray> _connections;
};

}

// None gives a zero step, with which a walk would never advance. The table of sides does not
// contain it.
UChunk2 StepTo(RoadDirection direction) {
    switch (direction) {
        case RoadDirection::Backward: return UChunk2::Back;
        case RoadDirection::Left: return UChunk2::Left;
        case RoadDirection::Forward: return UChunk2::Forward;
        case RoadDirection::Right: return UChunk2::Right;
        case RoadDirection::None: break;
    }
    return {};
}

RoadGraph::RoadGraph(const RoadTileMap& tiles) {
    const TileLookup lookup(tiles);
    std::unordered_map<CChunk2, int> nodes;
    for (const RoadTileModel& tile : tiles) {
        const CChunk2 position = tile.PositionAsChunk();
        // The index is the size before the push. A second tile at the same place fails to emplace
        // and adds no node.
        const bool isNew =
            !lookup.IsOnTheWay(position) && nodes.try_emplace(position, static_cast<int>(Nodes.size())).second;
        if (isNew) Nodes.push_back({position, {}});
    }
    for (Node& node : Nodes) {
        for (const Side& side : sides) {
            if (!lookup.LeadsTo(node.Position, side)) continue;
            Exit exit{side.Direction};
            CChunk2 next = node.Position + StepTo(side.Direction);
            // Needs no check for the end of the map: a tile that is no node leads on to a
            // neighbour on both of its sides. With nodes at 0 and 3 the walk passes 1 and 2, and
            // Length is 2.
            for (; !nodes.contains(next); next += StepTo(side.Direction)) ++exit.Length;
            exit.ToNode = nodes.at(next);
            node.Exits.push_back(exit);
        }
    }
}

}
