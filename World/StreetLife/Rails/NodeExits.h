#pragma once

#include "World/Core/Components/StreetLife.h"
#include "World/StreetLife/Fwd.h"

// Where one can go from a node. Random numbers are at least 0 and below 1.
namespace Nimb::Game {

enum class TurningSense { Clockwise, CounterClockwise };

// The null entity when nothing leads there. Throws an ArgumentOutOfRangeException for anything but one of the four.
Entity GetAt(const NodeComponent& node, RoadDirection direction);
Entity& EditAt(NodeComponent& node, RoadDirection direction);
// Without any exit.
bool IsIsland(const NodeComponent& node);
bool IsCrossroad(const NodeComponent& node);

// Throws an InvalidOperationException on an island.
RoadDirection PickRandomDirection(const NodeComponent& node, float random);
// Goes back only at a dead end.
RoadDirection PickRandomDirection(const NodeComponent& node, float random, RoadDirection from);
// A side from which a walker can follow the corner of the road.
RoadDirection PickConnectedFromDirection(const NodeComponent& node, float random, TurningSense sense);
// The next exit after that side.
RoadDirection PickConnectedToDirection(const NodeComponent& node, RoadDirection from, TurningSense sense);

}
