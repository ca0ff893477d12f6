#pragma once

#include "Base/Geometry/Cell.h"
#include "Base/Types/PipoKeys.h"
#include "Engine/Entities/ComponentType.h"
#include "World/Core/RoadDirection.h"

// Cars and walkers, and the rails on which they move: nodes where roads meet or end, and edges between them.
namespace Nimb::Game {

// What leaves the node on each side: an edge, the next node when no road lies between, or the null entity.
struct NodeComponent {
    Vector2 Center;
    Entity EdgeForward;
    Entity EdgeRight;
    Entity EdgeBackward;
    Entity EdgeLeft;
};

// One way only: a road has two.
struct EdgeComponent {
    Vector2 Start;
    // Of length 1.
    Vector2 Vector;
    float Length = 0;
    Entity NodeEnd;
};

// The vehicles on a rail, the one that leaves next first.
struct VehicleElement {
    static constexpr auto StoredAs = ComponentKind::Buffer;
    Entity VehicleEntity;
    bool operator==(const VehicleElement&) const = default;
};

// Whatever moves on the rails, walkers too.
struct VehicleComponent {
    Entity RoadEntity;
    // The part of the way that lies behind it. It grows beyond 1 while it waits for the next node.
    float Progress = 0;
    RoadDirection From = RoadDirection::None;
    RoadDirection To = RoadDirection::None;
    int OrderInRoad = 0;
    // The rail behind this one, once there is a place for it, and where it goes from there.
    Entity NextRoad;
    RoadDirection NextTo = RoadDirection::None;
};
struct VehicleShadowSpawnRequest {};

struct PedestrianComponent {
    // From the middle of the road, in metres. The sign tells the side.
    float Offset = 0;
    float Speed = 0;
};

struct PedestrianAppearanceComponent {
    std::uint8_t DressIndex = 0;
    std::uint8_t SkinIndex = 0;
    std::uint8_t HairIndex = 0;
    std::uint8_t ModelIndex = 0;

    constexpr PedestrianAppearanceComponent() = default;
    constexpr PedestrianAppearanceComponent(int dressIndex, int skinIndex, int hairIndex, int modelIndex)
        : DressIndex(static_cast<std::uint8_t>(dressIndex)),
          SkinIndex(static_cast<std::uint8_t>(skinIndex)),
          HairIndex(static_cast<std::uint8_t>(hairIndex)),
          ModelIndex(static_cast<std::uint8_t>(modelIndex)) {}
    constexpr bool operator==(const PedestrianAppearanceComponent&) const = default;
};

// Walkers without a figure yet.
struct PipoSpawnRequestComponent {
    static constexpr auto StoredAs = ComponentKind::Shared;
    FCell2 CellCoord;
    bool operator==(const PipoSpawnRequestComponent&) const = default;
    int GetHashCode() const { return CellCoord.GetHashCode(); }
};

// How far the steps of a figure are, and how many it makes in a second.
struct PipoProgressComponent {
    float Progress = 0;
    float Speed = 0;
};

// A walker who lives in a building of the village.
struct PipoVillagerComponent {
    Base::PerkKey PerkKey;
    Entity Hybrid;
};
struct VillagerWithDetailComponent {
    Entity Hybrid;
};
struct VillagerCreatingDetailComponent {};

struct DetailStreetPipoTagComponent {};

}
