#pragma once

#include "Base/Records/NPCVillageFiles.h"
#include "Data/Structures/Fwd.h"
#include "Game/Rules/Fwd.h"
#include "Model/Records/Village/NPCVillageData.h"

namespace Nimb::Game {

// Makes villages that belong to no player out of their files, like those of players.
class NPCVillageDataConvertService : public Object {
public:
    NPCVillageDataConvertService(StructureRepo& structures, const BuildingTable& buildings)
        : _structures(structures), _buildings(buildings) {}

    NPCVillageData Unmarshal(const NPCVillageDataSerde& file);
    SegmentRecordSet Unmarshal(const SegmentShapeRecordSetSerde& file);
    // Each call gives the building a new GUID.
    SegmentRecord Unmarshal(const SegmentShapeRecordSerde& file);

private:
    StructureRepo& _structures;
    const BuildingTable& _buildings;
};

}
