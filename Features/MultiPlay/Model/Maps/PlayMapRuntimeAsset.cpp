/*
 * Registers the asset class through a static object when the program starts, and describes its one
 * field as a record.
 */
#include "Features/MultiPlay/Model/Maps/PlayMapRuntimeAsset.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<PlayMapRuntimeAsset> registeredPlayMapRuntimeAsset;
}

void PlayMapRuntimeAsset::Describe(Record<PlayMapRuntimeAsset>& record) {
    record.Fields<&PlayMapRuntimeAsset::AreaInstanceTemplate>();
}

}
