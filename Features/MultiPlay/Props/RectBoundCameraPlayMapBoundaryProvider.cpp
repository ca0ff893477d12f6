/*
 * Gives the camera the map's rectangle, moved by the village's smallest chunk in floating
 * coordinates and worked out anew at each call.
 */
#include "Features/MultiPlay/Props/RectBoundCameraPlayMapBoundaryProvider.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

FChunkRect RectBoundCameraPlayMapBoundaryProvider::GetChunkRect() const {
    return _playMapEdited->Rect.Translate(_coordTranslator.ToFloating(_villageRecord.ChunkMin()));
}

}
