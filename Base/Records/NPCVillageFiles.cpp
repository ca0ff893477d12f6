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
    record.Field<&SegmentShapeRecordSerde::BuildingKey>();
    record.Field<&SegmentShapeRecordSerde::Level>();
    record.Field<&SegmentShapeRecordSerde::Rect>();
    record.Field<&SegmentShapeRecordSerde::RotationCW>().As<QuarterTurnForm>();
    record.Field<&SegmentShapeRecordSerde::StructureModel>();
    record.Field<&SegmentShapeRecordSerde::BuildingTemplate>();
    record.Field<&SegmentShapeRecordSerde::ConstructionTime>();
}

void SegmentShapeRecordSetSerde::Describe(Record<SegmentShapeRecordSetSerde>& record) {
    record.Field<&SegmentShapeRecordSetSerde::SegmentShapeRecords>();
}

void SiteCleanRecordSerde::Describe(Record<SiteCleanRecordSerde>& record) {
    record.Field<&SiteCleanRecordSerde::VillageSiteIndex>();
    record.Field<&SiteCleanRecordSerde::CollectingCount>();
    record.Field<&SiteCleanRecordSerde::IsCleaned>();
}

void SiteCleanRecordSetSerde::PopulateCleanedSites(int count) {
    CleanedSites.clear();
    for (int i = 0; i < count; ++i) CleanedSites.emplace_back(i);
}

void SiteCleanRecordSetSerde::Describe(Record<SiteCleanRecordSetSerde>& record) {
    record.Field<&SiteCleanRecordSetSerde::CleaningSites>();
    record.Field<&SiteCleanRecordSetSerde::CleanedSites>();
}

void SiteGroupUnlockRecordSerde::Describe(Record<SiteGroupUnlockRecordSerde>& record) {
    record.Field<&SiteGroupUnlockRecordSerde::Data>();
}

void RoadTileMapSerde::Describe(Record<RoadTileMapSerde>& record) { record.Field<&RoadTileMapSerde::RoadTileModels>(); }

void SiteTileMapSerde::Describe(Record<SiteTileMapSerde>& record) { record.Field<&SiteTileMapSerde::SiteTileModels>(); }

void NPCVillageDataSerde::Describe(Record<NPCVillageDataSerde>& record) {
    record.Field<&NPCVillageDataSerde::LayoutName>();
    record.Field<&NPCVillageDataSerde::SegmentRecordSet>();
    record.Field<&NPCVillageDataSerde::SiteCleanRecordSet>();
    record.Field<&NPCVillageDataSerde::SiteGroupUnlockRecord>();
    record.Field<&NPCVillageDataSerde::RoadTileMap>();
    record.Field<&NPCVillageDataSerde::SiteTileMap>();
    record.Field<&NPCVillageDataSerde::VillageColliderModelSet>();
    record.Field<&NPCVillageDataSerde::VillageInteractionObjectModelSet>();
    record.Field<&NPCVillageDataSerde::DecoTemplateModelSetSerde>();
    record.Field<&NPCVillageDataSerde::WaypointModelSetSerde>();
    record.Field<&NPCVillageDataSerde::StartPosition>();
    record.Field<&NPCVillageDataSerde::SkyBoxKey>();
    record.Field<&NPCVillageDataSerde::PipoTextureCatalogKey>();
}

}
