#include "Base/Records/NPCVillageFiles.h"

#include "Engine/Records/Record.h"

namespace Nimb::Engine {

void JsonForm<Base::SiteGroupBitField>::Read(JsonReader& reader, Base::SiteGroupBitField& value) {
    value = {};
    int group = 0;
    reader.ReadArray([&](JsonReader& item) {
        if (group == Base::BitField64::Width) item.Fail("there are only 64 site groups");
        if (item.ReadBool()) value.Set(group);
        ++group;
    });
}

void JsonForm<Base::SiteGroupBitField>::Write(JsonWriter& writer, const Base::SiteGroupBitField& value) {
    writer.WriteArray([&] {
        for (int group = 0; group < Base::BitField64::Width; ++group) {
            writer.WriteBool(value.IsSet(Base::SiteGroupIndex(group)));
        }
    });
}

}

namespace Nimb::Base {

namespace {

// Tools that made these files know no names for quarter turns.
struct QuarterTurnForm {
    static void Read(JsonReader& reader, RotationCW4& value) {
        const std::int64_t turns = reader.ReadInteger();
        if (turns < 0 || turns > 3) reader.Fail("not a quarter turn");
        value = static_cast<RotationCW4>(turns);
    }
    static void Write(JsonWriter& writer, RotationCW4 value) { writer.WriteInteger(static_cast<int>(value)); }
};

}

void SegmentShapeRecordSerde::Describe(Record<SegmentShapeRecordSerde>& record) {
    record.Field("BuildingKey", &SegmentShapeRecordSerde::BuildingKey);
    record.Field("Level", &SegmentShapeRecordSerde::Level);
    record.Field("Rect", &SegmentShapeRecordSerde::Rect);
    record.Field("RotationCW", &SegmentShapeRecordSerde::RotationCW).As<QuarterTurnForm>();
    record.Field("StructureModel", &SegmentShapeRecordSerde::StructureModel);
    record.Field("BuildingTemplate", &SegmentShapeRecordSerde::BuildingTemplate);
    record.Field("ConstructionTime", &SegmentShapeRecordSerde::ConstructionTime);
}

void SegmentShapeRecordSetSerde::Describe(Record<SegmentShapeRecordSetSerde>& record) {
    record.Field("SegmentShapeRecords", &SegmentShapeRecordSetSerde::SegmentShapeRecords);
}

void SiteCleanRecordSerde::Describe(Record<SiteCleanRecordSerde>& record) {
    record.Field("VillageSiteIndex", &SiteCleanRecordSerde::VillageSiteIndex);
    record.Field("CollectingCount", &SiteCleanRecordSerde::CollectingCount);
    record.Field("IsCleaned", &SiteCleanRecordSerde::IsCleaned);
}

void SiteCleanRecordSetSerde::PopulateCleanedSites(int count) {
    CleanedSites.clear();
    for (int i = 0; i < count; ++i) CleanedSites.emplace_back(i);
}

void SiteCleanRecordSetSerde::Describe(Record<SiteCleanRecordSetSerde>& record) {
    record.Field("CleaningSites", &SiteCleanRecordSetSerde::CleaningSites);
    record.Field("CleanedSites", &SiteCleanRecordSetSerde::CleanedSites);
}

void SiteGroupUnlockRecordSerde::Describe(Record<SiteGroupUnlockRecordSerde>& record) {
    record.Field("Data", &SiteGroupUnlockRecordSerde::Data);
}

void RoadTileMapSerde::Describe(Record<RoadTileMapSerde>& record) {
    record.Field("RoadTileModels", &RoadTileMapSerde::RoadTileModels);
}

void SiteTileMapSerde::Describe(Record<SiteTileMapSerde>& record) {
    record.Field("SiteTileModels", &SiteTileMapSerde::SiteTileModels);
}

void NPCVillageDataSerde::Describe(Record<NPCVillageDataSerde>& record) {
    record.Field("LayoutName", &NPCVillageDataSerde::LayoutName);
    record.Field("SegmentRecordSet", &NPCVillageDataSerde::SegmentRecordSet);
    record.Field("SiteCleanRecordSet", &NPCVillageDataSerde::SiteCleanRecordSet);
    record.Field("SiteGroupUnlockRecord", &NPCVillageDataSerde::SiteGroupUnlockRecord);
    record.Field("RoadTileMap", &NPCVillageDataSerde::RoadTileMap);
    record.Field("SiteTileMap", &NPCVillageDataSerde::SiteTileMap);
    record.Field("VillageColliderModelSet", &NPCVillageDataSerde::VillageColliderModelSet);
    record.Field("VillageInteractionObjectModelSet", &NPCVillageDataSerde::VillageInteractionObjectModelSet);
    record.Field("DecoTemplateModelSetSerde", &NPCVillageDataSerde::DecoTemplateModelSetSerde);
    record.Field("WaypointModelSetSerde", &NPCVillageDataSerde::WaypointModelSetSerde);
    record.Field("StartPosition", &NPCVillageDataSerde::StartPosition);
    record.Field("SkyBoxKey", &NPCVillageDataSerde::SkyBoxKey);
    record.Field("PipoTextureCatalogKey", &NPCVillageDataSerde::PipoTextureCatalogKey);
}

}
