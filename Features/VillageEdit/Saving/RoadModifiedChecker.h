#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/VillageEdit/Saving/SavingServices.h"

namespace Nimb::Game {

// Compares painted tiles with the player's records, so that what was done and undone is no change.
class RoadModifiedChecker : public Object, public IRoadModifiedChecker {
public:
    using Interfaces = Types<IRoadModifiedChecker>;
    explicit RoadModifiedChecker(const VillageRecord& village) : _village(village) {}

    bool IsChangedRoad(const std::optional<RoadTileMap>& edited) const override;
    bool IsChangedSiteTile(const std::optional<SiteTileMap>& edited) const override;
    int BuiltSiteTileCount(const std::optional<SiteTileMap>& edited) const override;

private:
    const VillageRecord& _village;
};

}
