#pragma once

#include "Base/Geometry/Rect.h"
#include "Features/MultiPlay/Props/Fwd.h"
#include "World/Camera/Boundaries/RectBoundCamera.h"

namespace Nimb::Game {

// The part of the village in which the game takes place.
class RectBoundCameraPlayMapBoundaryProvider : public Object, public IRectBoundCameraBoundaryProvider {
public:
    using Interfaces = Types<IRectBoundCameraBoundaryProvider>;

    RectBoundCameraPlayMapBoundaryProvider(const PlayMapEdited& playMapEdited, const ICoordTranslator& coordTranslator,
                                           const VillageRecord& villageRecord)
        : _playMapEdited(&playMapEdited), _coordTranslator(coordTranslator), _villageRecord(villageRecord) {}
    // Follows the map while its author changes it.
    FChunkRect GetChunkRect() const override;
    void SetPlayMapEdited(const PlayMapEdited& playMapEdited) { _playMapEdited = &playMapEdited; }

private:
    const PlayMapEdited* _playMapEdited;
    const ICoordTranslator& _coordTranslator;
    const VillageRecord& _villageRecord;
};

}
