#pragma once

#include "Base/Geometry/CellAddress.h"
#include "Engine/Core/Object.h"
#include "Engine/Injection/Argument.h"
#include "Game/Travel/Fwd.h"

namespace Nimb::Game {

// Moves the origin of the scene, so that places far away keep exact coordinates. All places in the scene from before
// are stale afterwards.
class WorldOriginChangeService : public Object {
public:
    WorldOriginChangeService(ICoordTranslatorModifier& coords, const VillageRecord& ownVillage,
                             IIslandAddressProvider& island, ICellSimpleRepo& cells,
                             Named<Transform, "MyVillageRoot"> myVillageRoot,
                             Named<Transform, "MyVillagePinRoot"> myVillagePinRoot);

    // Returns where the cell lies in the scene from now on.
    FCell2 ChangeWorldOrigin(const CellAddress& address, const IslandTitle& island);
    // For a village that stands alone, whatever its island is.
    FCell2 ChangeWorldOriginToSingleVillage(const CellAddress& address);
    // Whether the cell is on another island, or too far away.
    bool ShouldChangeWorldOriginToReach(const CellAddress& address) const;

private:
    static constexpr int _maxDistance = 100;

    FCell2 MoveTo(const GCell2& cell);
    void PlaceMyVillage();

    ICoordTranslatorModifier& _coords;
    const VillageRecord& _ownVillage;
    IIslandAddressProvider& _island;
    ICellSimpleRepo& _cells;
    Handle<Transform> _myVillageRoot, _myVillagePinRoot;
};

}
