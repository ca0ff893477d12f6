/*
 * Sets the rules for the columns of road and site tiles and registers both tables by name.
 */
#include "Data/Tables/Village/TileTables.h"

namespace Nimb::Data {

void RoadTileInfo::Describe(Record<RoadTileInfo>& record) {
    using Self = RoadTileInfo;
    // TileTable uses the key as a position in its list, where a second row with the same key would
    // take the place of the first.
    record.Field<&Self::Key>().With(TV::Required(), TV::Unique());
    record.Field<&Self::Icon>().With(TV::CataloguedSprite());
    record.Fields<&Self::CatalogKey>();
}

void SiteTileInfo::Describe(Record<SiteTileInfo>& record) {
    using Self = SiteTileInfo;
    record.Field<&Self::Key>().With(TV::Unique(), TV::Required());
    record.Field<&Self::Icon>().With(TV::CataloguedSprite());
    record.Fields<&Self::CatalogKey>();
    record.Field<&Self::Visible>().With(TV::Required());
}

const RegisterTable<RoadTileTable> registeredRoadTileTable("RoadTile_Data");
const RegisterTable<SiteTileTable> registeredSiteTileTable("SiteTile_Data");

}
