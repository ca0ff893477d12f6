/*
 * Moves the scene's floating origin near a target cell and puts the player's own village back in
 * its place relative to it. Both public moves record the target island first and then share one
 * path: set the origin, empty the cell repository, place the village, and convert the target cell
 * with the new origin. The constructor places the village once as well, for the origin in force at
 * that time.
 */
#include "Game/Travel/WorldOriginChangeService.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Geometry/CubeCoord.h"
#include "Engine/Objects/Transform.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/CellSimpleRepo.h"
#include "Network/World/IIslandAddressProvider.h"

namespace Nimb::Game {

WorldOriginChangeService::WorldOriginChangeService(ICoordTranslatorModifier& coords, const VillageRecord& ownVillage,
                                                   IIslandAddressProvider& island, ICellSimpleRepo& cells,
                                                   Named<Transform, "MyVillageRoot"> myVillageRoot,
                                                   Named<Transform, "MyVillagePinRoot"> myVillagePinRoot)
    : _coords(coords),
      _ownVillage(ownVillage),
      _island(island),
      _cells(cells),
      _myVillageRoot(*myVillageRoot),
      _myVillagePinRoot(*myVillagePinRoot) {
    PlaceMyVillage();
}

FCell2 WorldOriginChangeService::ChangeWorldOrigin(const CellAddress& address, const IslandTitle& island) {
    _island.Set(address.IslandAddress(), island);
    return MoveTo(address.Coord);
}

FCell2 WorldOriginChangeService::ChangeWorldOriginToSingleVillage(const CellAddress& address) {
    _island.SetWithoutTerrain(address.IslandAddress());
    return MoveTo(address.Coord);
}

FCell2 WorldOriginChangeService::MoveTo(const GCell2& cell) {
    // Comes first because PlaceMyVillage and the returned value both convert with the origin in
    // force. The origin is taken from the cell's zone, so the result is computed rather than
    // assumed to be (0, 0).
    _coords.SetFloatingOrigin(cell.GetZoneCoord());
    _cells.Clear();
    PlaceMyVillage();
    return _coords.ToFloating(cell);
}

bool WorldOriginChangeService::ShouldChangeWorldOriginToReach(const CellAddress& address) const {
    // Another island is enough on its own. Otherwise the distance counts from scene cell (0, 0),
    // not from the player: 100 still stays, 101 moves.
    return address.IslandAddress() != _island.Address() ||
           HexCalculator::HexDistanceBetween(_coords.ToGeo(FCell2(0, 0)), address.Coord) > _maxDistance;
}

void WorldOriginChangeService::PlaceMyVillage() {
    const Vector3 place = _coords.ToFloating(_ownVillage.CellCoord()).Min().ToMeter().ToUnit3F();
    for (const Handle<Transform>& root : {_myVillageRoot, _myVillagePinRoot}) {
        // Either root may be unset and is then skipped.
        if (root) root->SetLocalPosition(place);
    }
}

}
