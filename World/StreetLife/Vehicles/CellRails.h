#pragma once

#include <vector>

#include "World/Catalogs/IndexPicker.h"
#include "World/StreetLife/Rails/NodeExits.h"

namespace Nimb::Game {

// Nodes that nothing leads away from, where walkers can only go in circles.
enum class Islands { Left, Taken };

// The places of a cell where something can be put on the road.
class CellRails {
public:
    template <class Component>
    struct Rail {
        Engine::Entity Entity;
        Component Shape;
    };

    // Without crossroads, so that nobody starts in everybody's way.
    CellRails(EntityManager& entities, const FCell2& cell, Islands islands);

    const std::vector<Rail<EdgeComponent>>& Edges() const { return _edges; }
    const std::vector<Rail<NodeComponent>>& Nodes() const { return _nodes; }
    // Of the straight roads, in tiles. Each has an edge for both directions.
    float RoadLength() const { return _picker.WeightSum * 0.5f / MetersPerChunk; }

    // Longer ones more often.
    const Rail<EdgeComponent>& PickEdge() const;
    const Rail<NodeComponent>& PickNode() const;

private:
    std::vector<Rail<EdgeComponent>> _edges;
    std::vector<Rail<NodeComponent>> _nodes;
    IndexPicker _picker;
};

// At least 0 and below 1.
float RandomFraction();
// Of a way along one of the two axes. Backward for any other.
RoadDirection GetDirection(Vector2 way);

}
