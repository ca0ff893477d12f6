/*
 * Creates the scene object that carries the map's things, puts it at the village's cell in
 * floating coordinates once, and destroys it on Dispose.
 */
#include "Features/MapEditor/Editing/Entry/PlayMapEditorRootProvider.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Objects/SceneObject.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

PlayMapEditorRootProvider::PlayMapEditorRootProvider(const ICoordTranslator& coords, const VillageRecord& village)
    : _root(SceneObject::Create("PlayMapEditorRoot").GetTransform()) {
    _root->SetPosition(coords.ToFloating(village.CellCoord()).Min().ToUnit3F());
}

// The handle is empty if the object has already gone.
void PlayMapEditorRootProvider::Dispose() {
    if (_root) Destroy(&_root->Owner());
}

}
