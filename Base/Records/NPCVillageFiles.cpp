/*
 * Maps the records of a village to and from JSON, with NPCVillageDataSerde as the root that holds
 * the other sets. Describe hands the members of a record to Record, which uses the same list
 * whichever way the data go. Two types need a form of their own: the site group flags become an
 * array of booleans, and a rotation becomes a plain number.
 */
#include "Base/Records/NPCVillageFiles.h"

#include "Engine/Records/Record.h"

namespace Nimb::Engine {

// The position in the array is the group number, so [true, false, true] sets groups 0 and 2. A
// shorter array leaves the remaining groups unset.
void JsonForm<Base::SiteGroupBitField>::Read(JsonReader& reader, Base::SiteGroupBitField& value) {
    value = {};
    int group = 0;
    reader.ReadArray([&](JsonReader& item) {
        // Comes before Set, so that a 65th entry is reported and never used as a bit number.
        if (group == Base::BitField64::Width) item.Fail("there are only 64 site groups");
        if (item.ReadBool()) value.Set(group);
        ++group;
    });
}

// Writes an entry for every group, set or not, because the reader knows a group by its position
// alone.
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
        // Tested on the full integer before the cast, so that -1 or 4 is reported instead of
        // becoming a rotation without a meaning.
        if (turns < 0 || turns > 3) reader.Fail("not a quarter turn");
        value = static_cast<RotationCW4>(turns);
    }
    static void Write(JsonWriter& writer, RotationCW4 value) { writer.WriteInteger(static_cast<int>(value)); }
};

}

void SegmentShapeRecordSerde::Describe(Record<SegmentShapeRecordSerde>& record) {
    using Self = SegmentShapeRecordSerde;
    record.Fields<&Self::BuildingKey, &Self::Level, &Self::Rect>();
    // Described apart from its neighbours because As applies the number form to this member alone.
    record.Field<&Self::RotationCW>().As<QuarterTurnForm>();
    record.Fields<&Self::StructureModel, &Self::BuildingTemplate, &Self::ConstructionTime>();
}

void SegmentShapeRecordSetSerde::Describe(Record<SegmentShapeRecordSetSerde>& record) {
    record.Fields<&SegmentShapeRecordSetSerde::SegmentShapeRecords>();
}

void SiteCleanRecordSerde::Describe(Record<SiteCleanRecordSerde>& record) {
    using Self = SiteCleanRecordSerde;
    record.Fields<&Self::VillageSiteIndex, &Self::CollectingCount, &Self::IsCleaned>();
}

// Replaces the earlier list: a count of 3 gives sites 0, 1 and 2, and 0 or less leaves it empty.
// CleaningSites stays as it is.
void SiteCleanRecordSetSerde::PopulateCleanedSites(int count) {
    CleanedSites.clear();
    for (int i = 0; i < count; ++i) CleanedSites.emplace_back(i);
}

void SiteCleanRecordSetSerde::Describe(Record<SiteCleanRecordSetSerde>& record) {
    using Self = SiteCleanRecordSetSerde;
    record.Fields<&Self::CleaningSites, &Self::CleanedSites>();
}

void SiteGroupUnlockRecordSerde::Describe(Record<SiteGroupUnlockRecordSerde>& record) {
    record.Fields<&SiteGroupUnlockRecordSerde::Data>();
}

void RoadTileMapSerde::Describe(Record<RoadTileMapSerde>& record) {
    record.Fields<&RoadTileMapSerde::RoadTileModels>();
}

void SiteTileMapSerde::Describe(Record<SiteTileMapSerde>& record) {
    record.Fields<&SiteTileMapSerde::SiteTileModels>();
}

void NPCVillageDataSerde::Describe(Record<NPCVillageDataSerde>& record) {
    using Self = NPCVillageDataSerde;
    record.Fields<&Self::LayoutName, &Self::SegmentRecordSet, &Self::SiteCleanRecordSet, &Self::SiteGroupUnlockRecord,
                  &Self::RoadTileMap, &Self::SiteTileMap, &Self::VillageColliderModelSet,
                  &Self::VillageInteractionObjectModelSet, &Self::DecoTemplateModelSetSerde,
                  &Self::WaypointModelSetSerde, &Self::StartPosition, &Self::SkyBoxKey, &Self::PipoTextureCatalogKey>();
}

}
