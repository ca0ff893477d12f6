#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/LevelKeys.h"
#include "Engine/Core/Object.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

// Which building the parts of a scaffold follow.
struct SyncTarget {
    SegmentGuid Guid;
};

// Makes the scaffolds that tell how a building is put up.
class ConstructionBoxFactory : public Object {
public:
    ConstructionBoxFactory(Container& container, const ConstructionBoxCatalog& catalog,
                           const PlayerHomeLevelTable& homeLevels, const BuildingTable& buildingTable,
                           StructureRepo& structures)
        : _container(container),
          _catalog(catalog),
          _homeLevels(homeLevels),
          _buildingTable(buildingTable),
          _structures(structures) {}

    SceneObject& Create(const SegmentRecord& segment, Transform& parent);
    // Around the player's home, which has this level until the work is done. Its story begins at once.
    SceneObject& CreateCleanRobotCenterBox(Level currentLevel, Transform& home, bool playStartTimeline);

private:
    Container& _container;
    const ConstructionBoxCatalog& _catalog;
    const PlayerHomeLevelTable& _homeLevels;
    const BuildingTable& _buildingTable;
    StructureRepo& _structures;
};

}
