/*
 * Gathers the edges and nodes of one cell and picks random places among them. The entities are
 * read once, in the constructor, so roads that change later are not noticed. Edges are drawn by
 * length through the picker, nodes evenly.
 */
#include "World/StreetLife/Vehicles/CellRails.h"

#include "Engine/Core/Random.h"
#include "World/Core/Components/Places.h"

namespace Nimb::Game {

CellRails::CellRails(EntityManager& entities, const FCell2& cell, Islands islands) {
    EntityQuery edges(entities, With<const EdgeComponent, const CellCoordShared>());
    edges.FilterBy(CellCoordShared{cell}).ForEach([this](Entity entity, const EdgeComponent& edge) {
        _edges.push_back({entity, edge});
    });
    EntityQuery nodes(entities, With<const NodeComponent, const CellCoordShared>());
    nodes.FilterBy(CellCoordShared{cell}).ForEach([&](Entity entity, const NodeComponent& node) {
        const bool isLeftOut = IsCrossroad(node) || (islands == Islands::Left && IsIsland(node));
        if (!isLeftOut) _nodes.push_back({entity, node});
    });
    _picker = IndexPicker(static_cast<int>(_edges.size()), Allocator::Temp);
    // Weight i belongs to edge i, and RoadLength reads the sum: two edges of 24 m make 48, thus 24
    // m of road.
    for (int i = 0; i < _picker.Weights.Length(); ++i) {
        _picker.Weights[i] = _edges[static_cast<std::size_t>(i)].Shape.Length;
        _picker.WeightSum += _picker.Weights[i];
    }
}

const CellRails::Rail<EdgeComponent>& CellRails::PickEdge() const {
    return _edges[static_cast<std::size_t>(_picker.Pick(RandomFraction()))];
}

const CellRails::Rail<NodeComponent>& CellRails::PickNode() const {
    // Needs at least one node.
    return _nodes[static_cast<std::size_t>(Random::Range(0, static_cast<int>(_nodes.size())))];
}

float RandomFraction() {
    // A float holds these steps exactly, so the largest result, 1048575 / 1048576, is not rounded
    // up to 1.
    constexpr int Steps = 1 << 20;
    return static_cast<float>(Random::Range(0, Steps)) / Steps;
}

RoadDirection GetDirection(Vector2 way) {
    // The way must have unit length: (0, 1) is Forward, but (0, 5) ends as Backward.
    const auto isAlong = [way](float x, float z) { return (way - Vector2{x, z}).SquaredLength() < 1e-10f; };
    if (isAlong(-1, 0)) return RoadDirection::Left;
    if (isAlong(0, 1)) return RoadDirection::Forward;
    if (isAlong(1, 0)) return RoadDirection::Right;
    return RoadDirection::Backward;
}

}
