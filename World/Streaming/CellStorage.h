#pragma once

#include "Engine/Core/Object.h"
#include "World/Streaming/CellMarker.h"

namespace Nimb::Game {

// Shows what stands on the cells of the world, and keeps it for a while when it is out of sight.
class CellStorage : public Object {
public:
    CellStorage(const VillageRecord& ownVillage, ICellGroundSpawner& ground, IVillageFactory& villages,
                CellVisibilitySetter& visibility, const GameEventBus& events)
        : _ownVillage(ownVillage), _ground(ground), _villages(villages), _visibility(visibility), _events(events) {}

    enum class Needs { Nothing, Detail };
    // A new cell has mere ground until somebody fills it.
    Needs Show(const FCell2& cell);
    // The player's own village is built from its record, which is ahead of the server. A village that cannot be built
    // is logged, and counts as shown. Null leaves the ground as it is.
    void FillDetail(const FCell2& cell, const Protocol::ProtoVillageDetail* detail);
    bool IsFilled(const FCell2& cell) const { return _marker.IsVisible(cell); }
    void HideExcept(const std::vector<FCell2>& cells);
    void Hide(const FCell2& cell);
    void Destroy(const FCell2& cell);
    // At most one cell, which was out of sight for too long.
    void DestroyGarbage();

private:
    void Build(const FCell2& cell, const Protocol::ProtoVillageDetail* detail);

    const VillageRecord& _ownVillage;
    ICellGroundSpawner& _ground;
    IVillageFactory& _villages;
    CellVisibilitySetter& _visibility;
    const GameEventBus& _events;
    CellMarker _marker;
};

}
