/*
 * Builds the rail entities of one cell from its road tiles and removes them again. Create makes
 * the graph, then all node entities at once, and then fills each node and adds its edges. The
 * nodes have to exist first, because edges and touching nodes refer to them. Both kinds of entity
 * carry the cell as a shared component, by which Destroy finds them without the graph.
 */
#include "World/StreetLife/Rails/VehicleRailFactory.h"

#include "Engine/Entities/World.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/StreetLife.h"
#include "World/Core/EntityBuilder.h"
#include "World/Core/WorldEntities.h"
#include "World/StreetLife/Rails/NodeExits.h"

namespace Nimb::Game {

// Lives for one call of Create and is handed to the helpers, so the factory itself keeps nothing
// about a cell.
struct VehicleRailFactory::Rails {
    FCell2 Cell;
    RoadGraph Graph;
    // In the order of the graph.
    NativeArray<Entity> Nodes;

    Vector2 CenterOf(const RoadGraph::Node& node) const { return (Cell + node.Position.Center()).ToUnit2F(); }
};

void VehicleRailFactory::Create(const FCell2& cell, const RoadTileMap& roadTileMap) {
    Rails rails{cell, RoadGraph(roadTileMap), {}};
    const auto* archetype = Entities().CreateArchetype<NodeComponent, VehicleElement, CellCoordShared>();
    rails.Nodes = AllocateEntityArray(Entities(), archetype, static_cast<int>(rails.Graph.Nodes.size()),
                                      Allocator::Temp, CellCoordShared{cell});
    for (std::size_t i = 0; i < rails.Graph.Nodes.size(); ++i) CreateNode(rails, i);
}

void VehicleRailFactory::CreateNode(const Rails& rails, std::size_t index) const {
    const RoadGraph::Node& node = rails.Graph.Nodes[index];
    NodeComponent rail{.Center = rails.CenterOf(node)};
    for (const RoadGraph::Exit& exit : node.Exits) EditAt(rail, exit.Direction) = CreateExit(rails, node, exit);
    Entities().SetComponent(rails.Nodes[static_cast<int>(index)], rail);
}

// The rail that leaves the node, or the next node when that lies right behind.
Entity VehicleRailFactory::CreateExit(const Rails& rails, const RoadGraph::Node& node,
                                      const RoadGraph::Exit& exit) const {
    const Entity next = rails.Nodes[exit.ToNode];
    // Touching nodes have no edge between them, so an exit field may hold a node as well as an
    // edge.
    if (exit.Length == 0) return next;
    const auto* archetype = Entities().CreateArchetype<EdgeComponent, VehicleElement, CellCoordShared>();
    const Vector2Int step = StepTo(exit.Direction).ToInt2();
    const Vector2 way{static_cast<float>(step.x), static_cast<float>(step.y)};
    // Edges run one way, so a road between two nodes gets one from each end. The edge starts at
    // the border of the node's tile, half a chunk from its center. With a Length of 2 it ends 2.5
    // chunks from that center, at the border of the next node's tile, whose center is 3 chunks
    // away.
    return BuildEntity(Entities(), archetype)
        .SetCellCoordShared(rails.Cell)
        .Set(EdgeComponent{.Start = rails.CenterOf(node) + way * (MetersPerChunk / 2),
                           .Vector = way,
                           .Length = static_cast<float>(exit.Length * MetersPerChunk),
                           .NodeEnd = next})
        .GetEntity();
}

// Takes whatever carries both components in this cell, so other entities given the same pair would
// go too.
void VehicleRailFactory::Destroy(const FCell2& cell) const {
    EntityQuery rails = Query(With<const CellCoordShared, const VehicleElement>());
    Entities().DestroyEntities(rails.FilterBy(CellCoordShared{cell}));
}

}
