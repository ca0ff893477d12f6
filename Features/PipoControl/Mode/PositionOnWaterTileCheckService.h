/*
 * Answers whether a world position in the village is on water or on hard ground, by looking its
 * chunk up in sets filled by the constructor. The water answer can be switched off as a whole,
 * while the hard one stays as it is.
 */
#pragma once

#include <unordered_set>

#include "Base/Geometry/Cell.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/PipoControl/Mode/IPositionOnWaterTileCheckService.h"

namespace Nimb::Data {
class SiteTileTable;
}

namespace Nimb::Game {

// Knows the ground as it was when the walk began.
class PositionOnWaterTileCheckService : public Object, public IPositionOnWaterTileCheckService {
public:
    using Interfaces = Types<IPositionOnWaterTileCheckService>;
    PositionOnWaterTileCheckService(const PipoControlModeInputModel& inputs, const ICoordTranslator& coordTranslator,
                                    const SiteTileCatalogRepo& tileCatalogs, const SiteTileTable& tiles);

    // With water disabled this is false everywhere, but the set is kept, so enabling it again
    // needs no rebuilding.
    bool IsOnWater(Vector3 position) const override {
        return !_isWaterDisabled && _waterSiteTiles.contains(ToChunk(position));
    }
    bool IsOnHard(Vector3 position) const override { return _hardSiteTiles.contains(ToChunk(position)); }
    bool IsForceDisableWater() const override { return _isWaterDisabled; }
    void SetForceDisableWater(bool isDisabled) override { _isWaterDisabled = isDisabled; }

private:
    CChunk2 ToChunk(Vector3 position) const;

    // Chunks relative to _cellMin. One chunk may be in both.
    std::unordered_set<CChunk2> _waterSiteTiles, _hardSiteTiles;
    FChunk2 _cellMin;
    bool _isWaterDisabled = false;
};

}
