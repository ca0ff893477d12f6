#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Base/Geometry/SegmentPlacement.h"
#include "Base/Geometry/Site.h"
#include "Base/Geometry/TileMap.h"
#include "Base/Records/StructureFiles.h"
#include "Base/Records/VillageModels.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Records/JsonForm.h"

namespace Nimb::Engine {

// 64 flags, the first for group 0.
template <>
struct JsonForm<Base::SiteGroupBitField> {
    static void Read(JsonReader& reader, Base::SiteGroupBitField& value);
    static void Write(JsonWriter& writer, const Base::SiteGroupBitField& value);
};

}

// The data files of the villages that non-player characters live in.
namespace Nimb::Base {

struct SegmentShapeRecordSerde {
    Base::BuildingKey BuildingKey;
    int Level = 0;
    // Chunks of the cell.
    CChunkRect Rect;
    RotationCW4 RotationCW = RotationCW4::_0;
    std::optional<StructureModelSerde> StructureModel;
    // The file that has the building's blocks, if there is one.
    std::string BuildingTemplate;
    // When it is complete.
    UtcTime ConstructionTime;
    static void Describe(Record<SegmentShapeRecordSerde>& record);
};

struct SegmentShapeRecordSetSerde {
    std::vector<SegmentShapeRecordSerde> SegmentShapeRecords;
    static void Describe(Record<SegmentShapeRecordSetSerde>& record);
};

struct SiteCleanRecordSerde {
    Base::VillageSiteIndex VillageSiteIndex;
    int CollectingCount = 0;
    bool IsCleaned = false;
    static void Describe(Record<SiteCleanRecordSerde>& record);
};

struct SiteCleanRecordSetSerde {
    // Those that are being cleaned.
    std::vector<SiteCleanRecordSerde> CleaningSites;
    std::vector<VillageSiteIndex> CleanedSites;

    // All sites from 0 on, for tools.
    void PopulateCleanedSites(int count);
    static void Describe(Record<SiteCleanRecordSetSerde>& record);
};

struct SiteGroupUnlockRecordSerde {
    SiteGroupBitField Data;
    static void Describe(Record<SiteGroupUnlockRecordSerde>& record);
};

struct RoadTileMapSerde {
    std::vector<RoadTileModel> RoadTileModels;

    static RoadTileMapSerde Marshal(const RoadTileMap& map) { return {{map.begin(), map.end()}}; }
    RoadTileMap Unmarshal() const { return RoadTileMap(RoadTileModels); }
    static void Describe(Record<RoadTileMapSerde>& record);
};

struct SiteTileMapSerde {
    std::vector<SiteTileModel> SiteTileModels;

    static SiteTileMapSerde Marshal(const SiteTileMap& map) { return {{map.begin(), map.end()}}; }
    SiteTileMap Unmarshal() const { return SiteTileMap(SiteTileModels); }
    static void Describe(Record<SiteTileMapSerde>& record);
};

// A village needs the records that are optional here; without one of the other sets it has none of their things.
struct NPCVillageDataSerde {
    VillageLayoutName LayoutName;
    std::optional<SegmentShapeRecordSetSerde> SegmentRecordSet;
    std::optional<SiteCleanRecordSetSerde> SiteCleanRecordSet;
    std::optional<SiteGroupUnlockRecordSerde> SiteGroupUnlockRecord;
    std::optional<RoadTileMapSerde> RoadTileMap;
    std::optional<SiteTileMapSerde> SiteTileMap;
    Base::VillageColliderModelSet VillageColliderModelSet;
    Base::VillageInteractionObjectModelSet VillageInteractionObjectModelSet;
    NPCVillageDecoTemplateModelSet DecoTemplateModelSetSerde;
    NPCVillageWaypointModelSet WaypointModelSetSerde;
    PositionAndRotation StartPosition;
    std::optional<std::string> SkyBoxKey;
    std::optional<std::string> PipoTextureCatalogKey;
    static void Describe(Record<NPCVillageDataSerde>& record);
};

}
