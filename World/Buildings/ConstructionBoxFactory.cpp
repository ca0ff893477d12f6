/*
 * Instantiates the two kinds of scaffold. The ordinary one learns its building through a value
 * bound in a container, while the one around the home is placed by a direct call and starts its
 * timeline before it is returned.
 */
#include "World/Buildings/ConstructionBoxFactory.h"

#include "Base/Scenes/Tasks.h"
#include "Data/Structures/StructureRepo.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/Quests/PlayerHomeLevelTable.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "World/Buildings/EarthRestoreCenterConstructionBoxBehaviour.h"

namespace Nimb::Game {

SceneObject& ConstructionBoxFactory::Create(const SegmentRecord& segment, Transform& parent) {
    // The target is bound in a child container, so it stays out of the shared one and two
    // scaffolds can have different targets.
    Container withTarget(&_container);
    withTarget.BindValue(SyncTarget{segment.Guid});
    SceneObject& box = Templates::Instantiate(*_catalog.ConstructionBoxTemplate, &parent, withTarget);
    box.Name = "ConstructionBox (" + segment.BuildingKey.ToString() + ":" + segment.Guid.ToString() + ")";
    return box;
}

SceneObject& ConstructionBoxFactory::CreateCleanRobotCenterBox(Level currentLevel, Transform& home,
                                                               bool playStartTimeline) {
    const std::string& structure = _homeLevels.GetCurrentBuildingTemplate(currentLevel);
    // The maximum is compared first, so the level after the last is never looked up. If levels 3
    // and 4 name different structures, a home at level 3 gets the structure change template.
    const bool changesLooks = currentLevel < _homeLevels.GetMaxLevel() &&
                              _homeLevels.GetCurrentBuildingTemplate(currentLevel.Next()) != structure;
    const auto& original = changesLooks ? _catalog.EarthRestoreCenterConstructionBoxStructureChangeTemplate
                                        : _catalog.EarthRestoreCenterConstructionBoxTemplate;
    SceneObject& object = Templates::Instantiate(*original, &home);
    auto& box = *object.GetComponent<EarthRestoreCenterConstructionBoxBehaviour>();
    box.SetTarget(home.Owner(), _structures.LoadBuildingTemplate(structure), _buildingTable[BuildingKeys::Home].Size());
    // The task is not awaited here, so the caller gets the object while the timeline may still be
    // running.
    WithExceptionLogger(playStartTimeline ? box.PlayLongTakeFromStartingAsync() : box.PlayLongTakeFromProgressAsync());
    return object;
}

}
