#include "Data/Tables/Village/TileTables.h"

namespace Nimb::Data {

void RoadTileInfo::Describe(Record<RoadTileInfo>& record) {
    record.Field<&RoadTileInfo::Key>().With(TV::Required(), TV::Unique());
    record.Field<&RoadTileInfo::Icon>().With(TV::CataloguedSprite());
    record.Field<&RoadTileInfo::CatalogKey>();
}

void SiteTileInfo::Describe(Record<SiteTileInfo>& record) {
    record.Field<&SiteTileInfo::Key>().With(TV::Unique(), TV::Required());
    record.Field<&SiteTileInfo::Icon>().With(TV::CataloguedSprite());
    record.Field<&SiteTileInfo::CatalogKey>();
    record.Field<&SiteTileInfo::Visible>().With(TV::Required());
}

const RegisterTable<RoadTileTable> registeredRoadTileTable("RoadTile_Data");
const RegisterTable<SiteTileTable> registeredSiteTileTable("SiteTile_Data");

}
