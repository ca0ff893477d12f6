/*
 * Checks three things: how a RoadGraph folds road tiles into nodes and exits, what entities
 * VehicleRailFactory lays from a tile map, and which exit is picked at a node. The graph tests
 * turn the graph into text lines, so one comparison covers nodes, their order, lengths and
 * targets. The factory test works in its own world and reads the node and edge components back.
 * The picking test needs no world, because it calls the functions on components filled in by hand.
 */
#include <gmock/gmock.h>

#include "Engine/Core/EnumNames.h"
#include "Engine/Entities/World.h"
#include "World/Core/Components/StreetLife.h"
#include "World/StreetLife/Rails/NodeExits.h"
#include "World/StreetLife/Rails/VehicleRailFactory.h"
#include "World/StreetLife/Tests/Roads.h"

namespace Nimb::Game::Tests {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Such as "1,0: Right 3 -> 5,0".
std::vector<std::string> Describe(const RoadGraph& graph) {
    const auto nameOf = [&](const RoadGraph::Node& node) {
        return std::to_string(node.Position.X.GetValue()) + "," + std::to_string(node.Position.Z.GetValue());
    };
    std::vector<std::string> lines;
    for (const RoadGraph::Node& node : graph.Nodes) {
        std::string line = nameOf(node) + ":";
        for (const RoadGraph::Exit& exit : node.Exits) {
            // ToNode is an index into Nodes, so the target's name has to be looked up there.
            line += " " + EnumName(exit.Direction) + " " + std::to_string(exit.Length) + " -> " +
                    nameOf(graph.Nodes[static_cast<std::size_t>(exit.ToNode)]);
        }
        lines.push_back(line);
    }
    return lines;
}

TEST(RoadGraph, JoinsStraightTiles) {
    // Straight tiles don't become nodes but count towards Length: of the five tiles in the bottom
    // row only x = 0, 2 and 4 stay, and the tile between two of them gives Length 1.
    EXPECT_THAT(Describe(RoadGraph(DrawRoads({"  #", "  #", "#####"}))),
                ElementsAre("0,0: Right 1 -> 2,0", "2,0: Left 1 -> 0,0 Right 1 -> 4,0 Forward 1 -> 2,2",
                            "4,0: Left 1 -> 2,0", "2,2: Backward 1 -> 2,0"));
    // A tile without neighbours is still a node, just without exits.
    EXPECT_THAT(Describe(RoadGraph(DrawRoads({"#"}))), ElementsAre("0,0:"));
}

TEST(RoadGraph, EndsRoadsThatLeadNowhere) {
    // Three straight tiles in a row, and one that crosses the way without meeting it.
    const ConnectionDigitArray alongX(5), alongZ(10);
    // The tile at 3,1 leads right, but 4,1 only leads along Z and doesn't lead back, so the road
    // ends at 3,1.
    const std::vector<RoadTileModel> tiles{{{1, 1}, alongX, 1, 0, false},
                                           {{2, 1}, alongX, 1, 0, false},
                                           {{3, 1}, alongX, 1, 0, false},
                                           {{4, 1}, alongZ, 1, 0, false}};
    EXPECT_THAT(Describe(RoadGraph(RoadTileMap(tiles))),
                ElementsAre("1,1: Right 1 -> 3,1", "3,1: Left 1 -> 1,1", "4,1:"));
}

TEST(VehicleRailFactory, LaysRailsFromBorderToBorder) {
    World world("World");
    EntityManager& entities = world.Entities();
    auto& factory = world.CreateSystem<VehicleRailFactory>();
    factory.Create({0, 0}, DrawRoads({"####"}));
    NodeComponent left;
    EntityQuery(entities, With<const NodeComponent>()).ForEach([&](const NodeComponent& node) {
        if (node.Center.x < 10) left = node;
    });
    EXPECT_EQ(left.Center, (Vector2{6, 6}));
    const EdgeComponent edge = entities.GetComponent<EdgeComponent>(left.EdgeRight);
    // A tile is 12 wide. The edge begins at the right border of the first tile and spans the two
    // straight ones, 12 to 36, so the far node has its middle at 42.
    EXPECT_EQ(edge.Start, (Vector2{12, 6}));
    EXPECT_EQ(edge.Vector, (Vector2{1, 0}));
    EXPECT_EQ(edge.Length, 24);
    EXPECT_EQ(entities.GetComponent<NodeComponent>(edge.NodeEnd).Center, (Vector2{42, 6}));
    factory.Destroy({0, 0});
    EXPECT_TRUE(EntityQuery(entities, With<const VehicleElement>()).IsEmpty());
}

TEST(NodeExits, AreChosenByWhereOneComesFrom) {
    using enum RoadDirection;
    const Entity way{1, 1};
    const NodeComponent junction{.EdgeForward = way, .EdgeBackward = way, .EdgeLeft = way};
    const NodeComponent end{.EdgeForward = way};
    // Coming from Backward leaves two exits, so 0.4 and 0.6 fall on different ones.
    EXPECT_EQ(PickRandomDirection(junction, 0.4f, Backward), Left);
    EXPECT_EQ(PickRandomDirection(junction, 0.6f, Backward), Forward);
    EXPECT_EQ(PickRandomDirection(end, 0.6f, Forward), Forward) << "only the way back is left";
    // Counter-clockwise from Backward comes to Right first. That edge is missing, so the search
    // goes on to Forward.
    EXPECT_EQ(PickConnectedToDirection(junction, Backward, TurningSense::CounterClockwise), Forward);
    EXPECT_EQ(PickConnectedToDirection(junction, Backward, TurningSense::Clockwise), Left);
    EXPECT_EQ(PickConnectedFromDirection(junction, 0, TurningSense::Clockwise), Forward);
    EXPECT_EQ(PickConnectedFromDirection(junction, 0, TurningSense::CounterClockwise), Backward);
    EXPECT_THROW(PickRandomDirection(NodeComponent(), 0), InvalidOperationException);
}

}
}
