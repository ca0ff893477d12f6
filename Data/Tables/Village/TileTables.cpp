#include "Data/Tables/Village/TileTables.h"

namespace Nimb::Data {

void RoadTileInfo::Describe(Record<RoadTileInfo>& record) {
    record.Field("Key", &RoadTileInfo::Key).With(TV::Required(), TV::Unique());
    record.Field("Icon", &RoadTileInfo::Icon).With(TV::CataloguedSprite());
    record.Field("CatalogKey", &RoadTileInfo::CatalogKey);
}

void SiteTileInfo::Describe(Record<SiteTileInfo>& record) {
    record.Field("Key", &SiteTileInfo::Key).With(TV::Unique(), TV::Required());
    record.Field("Icon", &SiteTileInfo::Icon).With(TV::CataloguedSprite());
    record.Field("CatalogKey", &SiteTileInfo::CatalogKey);
    record.Field("Visible", &SiteTileInfo::Visible).With(TV::Required());
}

const RegisterTable<RoadTileTable> registeredRoadTileTable(10, "RoadTile_Data");
const RegisterTable<SiteTileTable> registeredSiteTileTable(11, "SiteTile_Data");

}
