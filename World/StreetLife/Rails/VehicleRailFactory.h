#pragma once

#include "Engine/Entities/ComponentSystem.h"
#include "World/StreetLife/Rails/RoadGraph.h"

namespace Nimb::Game {

// Lays the rails of a village along its roads: entities with a NodeComponent or an EdgeComponent.
class VehicleRailFactory : public ComponentSystem {
public:
    void Create(const FCell2& cell, const RoadTileMap& roadTileMap);
    void Destroy(const FCell2& cell) const;

private:
    struct Rails;

    void CreateNode(const Rails& rails, std::size_t index) const;
    Entity CreateExit(const Rails& rails, const RoadGraph::Node& node, const RoadGraph::Exit& exit) const;
};

}
