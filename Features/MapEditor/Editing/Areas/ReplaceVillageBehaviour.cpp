/*
 * Puts another village into the cell of the player's own one and restores that one when the
 * component is destroyed. Both ways go through Show, which clears the cell and then builds its
 * ground and village anew. _isReplaced keeps OnDestroy from rebuilding a cell that was never
 * changed.
 */
#include "Features/MapEditor/Editing/Areas/ReplaceVillageBehaviour.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Flow.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Core/WorldEntities.h"
#include "World/Land/CellGroundFactory.h"
#include "World/Streaming/VillageFactory.h"

namespace Nimb::Game {

void ReplaceVillageBehaviour::Replace(const VillageRecord& village) {
    _isReplaced = true;
    Show(village);
}

void ReplaceVillageBehaviour::Show(const VillageRecord& village) const {
    const FCell2 cell = _coords->ToFloating(_ownVillage->CellCoord());
    // Clearing comes first, or it would remove what the next two lines create.
    DestroyAllEntities(*_entities, cell);
    _ground->Create(cell, TerrainType::Village, TerrainConnectedDirs::All);
    _villages->Create(cell, village);
}

void ReplaceVillageBehaviour::OnDestroy() {
    // When the scene itself is ending, nothing is built into it any more.
    if (_isReplaced && !Scenes::Active().GetContainer().GetLifetime()->IsOver()) Show(*_ownVillage);
}

void ReplaceVillageBehaviour::Describe(ComponentRecord<ReplaceVillageBehaviour>& record) {
    using Self = ReplaceVillageBehaviour;
    record.Injects<&Self::_villages, &Self::_ground, &Self::_entities, &Self::_coords, &Self::_ownVillage>();
}

namespace {
const RegisterComponent<ReplaceVillageBehaviour> registeredReplaceVillageBehaviour;
}

}
