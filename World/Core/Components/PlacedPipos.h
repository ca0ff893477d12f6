#pragma once

#include "Base/Geometry/BlockPlacement.h"
#include "Base/Geometry/Cell.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Engine/Entities/ComponentType.h"
#include "World/Core/Fwd.h"

// Residents who stand in a building.
namespace Nimb::Game {

// A place for anybody.
struct AnonymousPipoComponent {
    BlockPlacement Placement;
    // Negative for a random one.
    int Pose = 0;
};

// Whose poses count.
enum class PlacedPipoPoseType { Shop = 0, Personal = 1 };

struct PlacedPipoComponent {
    // 0 when nobody is there.
    PerkKey Appearance;
    BlockPlacement Placement;
    int Pose = 0;
    PlacedPipoPoseType PoseType{};
};

// Nobody was left for the place.
struct InvisiblePlacedPipoComponent {};

// Where somebody was placed, to free him when the place goes.
struct FilledAnonymousSystemComponent {
    static constexpr auto StoredAs = ComponentKind::State;
    FCell2 CellCoord;
    Base::SegmentGuid SegmentGuid;
};

}
