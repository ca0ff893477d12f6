/*
 * Builds an NPC village in memory from its file. The Unmarshal overloads nest: the village
 * converts its set of segments, and the set converts each segment. A segment takes its size from
 * the building table and its structure from the repo, while the other parts of the village are
 * converted or copied from the file.
 */
#include "Game/Rules/Villages/NPCVillageDataConvertService.h"

#include "Data/Structures/StructureRepo.h"
#include "Data/Tables/Buildings/BuildingTable.h"

namespace Nimb::Game {

NPCVillageData NPCVillageDataConvertService::Unmarshal(const NPCVillageDataSerde& file) {
    NPCVillageData village;
    // The GUID is a default one and the Mid is the same for each NPC village, so neither tells two
    // of them apart.
    village.VillageRecord = VillageRecord({VillageGuid(), GCell2::Zero, file.LayoutName, Mid("NPCVillage"), {}});
    // value() throws for a part that the file lacks, so an incomplete file fails here and yields
    // no half-filled village.
    village.VillageRecord.SegmentRecordSet = Unmarshal(file.SegmentRecordSet.value());
    village.VillageRecord.SiteCleanRecordSet = SiteCleanRecordSet(file.SiteCleanRecordSet.value());
    village.VillageRecord.SiteGroupUnlockRecord = SiteGroupUnlockRecord(file.SiteGroupUnlockRecord.value().Data);
    village.VillageRecord.RoadTileMap = file.RoadTileMap.value().Unmarshal();
    village.VillageRecord.SiteTileMap = file.SiteTileMap.value().Unmarshal();
    village.VillageColliderModelSet = file.VillageColliderModelSet;
    village.VillageInteractionObjectModelSet = file.VillageInteractionObjectModelSet;
    village.DecoTemplateModelSet = file.DecoTemplateModelSetSerde;
    village.WaypointModelSet = file.WaypointModelSetSerde;
    village.StartPosition = file.StartPosition;
    village.SkyBoxKey = file.SkyBoxKey;
    village.PipoTextureCatalogKey = file.PipoTextureCatalogKey;
    return village;
}

SegmentRecordSet NPCVillageDataConvertService::Unmarshal(const SegmentShapeRecordSetSerde& file) {
    SegmentList segments;
    for (const SegmentShapeRecordSerde& segment : file.SegmentShapeRecords) {
        segments.push_back(std::make_shared<SegmentRecord>(Unmarshal(segment)));
    }
    return SegmentRecordSet(segments);
}

SegmentRecord NPCVillageDataConvertService::Unmarshal(const SegmentShapeRecordSerde& file) {
    // The size comes from the table and not from the file, whose rectangle only gives the Min
    // corner below. A new size in the table thus changes NPC villages as well.
    const UChunk2 size = _buildings[file.BuildingKey].Size();
    SegmentRecord segment;
    segment.Guid = SegmentGuid(Guid::New());
    segment.BuildingKey = file.BuildingKey;
    segment.Level = Level(file.Level);
    // Those are still to be built.
    if (segment.Level == Level::Zero) segment.State = SegmentState::UnderConstruction;
    // A building of 2 by 3 covers 3 by 2 when its rotation swaps the axes.
    segment.Rect = {file.Rect.Min, RotationCW4Utils::IsTransposed(file.RotationCW) ? UChunk2{size.Z, size.X} : size};
    // Derived from Rect, so it has to come after it.
    segment.AABB = segment.Rect.Translate(GChunk2::Zero);
    segment.RotationCW = file.RotationCW;
    // Without a template name nothing is loaded and Structure keeps its default.
    if (!file.BuildingTemplate.empty()) segment.Structure = _structures.LoadBuildingTemplate(file.BuildingTemplate);
    segment.ConstructionCompleteTime = segment.RawConstructionCompleteTime = file.ConstructionTime;
    // Lies ahead of any real time, so no time ever counts as passed since the last collection.
    segment.LastCollectTime = UtcTime::FarFuture;
    return segment;
}

}
