#pragma once

#include "Base/Geometry/Zone.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/VillageKeys.h"
#include "Engine/Entities/ComponentType.h"
#include "World/Core/Fwd.h"

// Where in the world an entity belongs, and what of a village it stands for.
namespace Nimb::Game {

// Of entities that stand for a cell as a whole.
struct CellCoordComponent {
    FCell2 Coord;
    bool operator==(const CellCoordComponent&) const = default;
    int GetHashCode() const { return Coord.GetHashCode(); }
};

// Everything that stands in a cell has it, so that the cell can be shown, hidden and destroyed at once.
struct CellCoordShared {
    static constexpr auto StoredAs = ComponentKind::Shared;
    FCell2 Coord;
    bool operator==(const CellCoordShared&) const = default;
    int GetHashCode() const { return Coord.GetHashCode(); }
};

// The same for the zones that are seen from high above.
struct ZoneCoordShared {
    static constexpr auto StoredAs = ComponentKind::Shared;
    FZone2 Coord;
    bool operator==(const ZoneCoordShared&) const = default;
    int GetHashCode() const { return Coord.GetHashCode(); }
};

struct VillageGuidComponent {
    VillageGuid Value;
};

struct VillageOwnerComponent {
    // The hash of the owner's Mid.
    int Value = 0;
    bool IsRobot = false;

    VillageOwnerComponent() = default;
    VillageOwnerComponent(const Mid& owner, bool isRobot);
    bool operator==(const VillageOwnerComponent& other) const { return Value == other.Value; }
    int GetHashCode() const { return Value; }
};

struct VillageSiteIndexComponent {
    VillageSiteIndex Value;
};
struct SiteGroupIndexComponent {
    SiteGroupIndex Value;
};
struct SegmentGuidComponent {
    SegmentGuid Value;
};

}
