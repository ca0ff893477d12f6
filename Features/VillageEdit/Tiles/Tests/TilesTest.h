/*
 * Sets up small tables and catalogs and two empty maps, ground and roads, that share one history.
 * Tests paint through SetSiteTiles and PaintRoads and read the roads back with RoadAt. The maps
 * keep references to the other members, so the order of declaration matters.
 */
#pragma once

#include "Data/Tables/TableLoadUtils.h"
#include "Data/Tables/Village/TileTables.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "Features/VillageEdit/Tiles/RoadTileEditMap.h"
#include "World/Catalogs/RoadCatalogs.h"
#include "World/Catalogs/SiteTileCatalogs.h"
#include "World/Catalogs/Tests/CatalogsTest.h"

namespace Nimb::Game {

// Roads of asphalt, whose straight tiles have three looks near a crossroad, and of dirt, which have none. Below them
// sand and water, which needs bridges.
class TilesTest : public CatalogsTest {
protected:
    // These are the keys of the rows in the tables below. Roads and ground have separate tables,
    // so 1 is asphalt in one and sand in the other.
    static constexpr std::uint8_t Asphalt = 1, Dirt = 2, Sand = 1, Water = 2;

    const RoadCatalogRepo& MakeRoadCatalogs() {
        // Connections 5 is 1 + 4, a road with neighbours on both sides along X. The names put into
        // objects are the ones that the catalogs refer to.
        objects["asphalt"] = &Settings<RoadTileCatalog>(R"({"Variations": [{"Connections": 5, "Variation": 1},
            {"Connections": 5, "Variation": 2}, {"Connections": 5, "Variation": 3}]})");
        objects["dirt"] = &Settings<RoadTileCatalog>("{}");
        return Settings<RoadCatalogRepo>(R"({"Catalogs": [{"Key": "Asphalt", "TileCatalog": "asphalt"},
            {"Key": "Dirt", "TileCatalog": "dirt"}]})");
    }
    const SiteTileCatalogRepo& MakeSiteTileCatalogs() {
        objects["ground"] = &Settings<SiteTileCatalog>("{}");
        // Sand lists its tile catalog twice and water once, and water alone asks for bridges.
        return Settings<SiteTileCatalogRepo>(R"({"Catalogs": [{"Key": "Sand", "TileCatalogs": ["ground", "ground"]},
            {"Key": "Water", "RequireBridge": true, "TileCatalogs": ["ground"]}]})");
    }

    std::vector<CChunk2> Line(const CChunk2& from, int length) {
        std::vector<CChunk2> chunks;
        // Runs towards higher X: {5, 5} with length 2 gives {5, 5} and {6, 5}.
        for (int i = 0; i < length; ++i) chunks.push_back(from.Translate(i, 0));
        return chunks;
    }
    void PaintRoads(std::uint8_t tileSet, const std::vector<CChunk2>& chunks) {
        roads.SetRoadTiles(tileSet, chunks, AddToHistory::Yes);
    }
    RoadTileModel RoadAt(const CChunk2& position) {
        for (const RoadTileModel& road : roads.ExtractRoadTiles()) {
            if (road.PositionAsChunk() == position) return road;
        }
        // Where there is no road, the caller gets a default model and no failure, so a test should
        // paint the place first.
        return {};
    }

    const std::shared_ptr<Data::RoadTileTable> roadTable = Data::TableLoadUtils::ParseTable<Data::RoadTileTable>(
        R"([{"Key": 0}, {"Key": 1, "CatalogKey": "Asphalt"}, {"Key": 2, "CatalogKey": "Dirt"}])");
    const std::shared_ptr<Data::SiteTileTable> siteTable = Data::TableLoadUtils::ParseTable<Data::SiteTileTable>(
        R"([{"Key": 0}, {"Key": 1, "CatalogKey": "Sand"}, {"Key": 2, "CatalogKey": "Water"}])");
    // Members are initialized in the order of their declaration. Tables, catalogs and history must
    // stand before the maps that take them, and the ground before the roads, which hold a
    // reference to it.
    const RoadCatalogRepo& roadCatalogs = MakeRoadCatalogs();
    const SiteTileCatalogRepo& siteCatalogs = MakeSiteTileCatalogs();
    EditHistory history;
    SiteTileEditMap ground{SiteTileMap::Empty, *siteTable, siteCatalogs, history};
    RoadTileEditMap roads{RoadTileMap::Empty, ground, *roadTable, roadCatalogs, history};
};

}
