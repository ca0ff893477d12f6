/*
 * Writes the assets for street traffic and a table of neighbours for a grid of village groups. One
 * texture holds two shadows side by side, and the catalogue tells each user which half is its own.
 * The catalogue takes its vehicles from Vehicles() and gives each a weight by name. The neighbour
 * table is flat: one list of ranges points into two parallel lists.
 */
#include <fmt/format.h>

#include <algorithm>

#include "Content/Art/Land/GroundLayers.h"
#include "Content/Art/Scenery/Scenery.h"
#include "Content/Art/Tools/Painting.h"

namespace Nimb::Content {

namespace {

// On the left that of a car, on the right that of somebody on foot.
Image PaintShadows() {
    constexpr int size = 128;
    constexpr Ink shade = 0x1C4638;
    const auto paint = [&](Distance distance) {
        Painting painting(size, 6, shade);
        painting.Fill(shade, distance, 0.34f, 0.9f);
        return painting.Picture();
    };
    const Image car = paint([](Vector2 place) { return Shapes::Box(place, {}, {1.45f, 2.75f}, 0.9f); });
    const Image walker = paint([](Vector2 place) { return Shapes::Circle(place, {}, 2.3f); });
    // The halves must match the UV rectangles in WriteTraffic: the car starts at 0 and the walker
    // at 0.5, each half as wide as the picture.
    Image both(2 * size, size);
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) both.At(x, y) = car.At(x, y), both.At(size + x, y) = walker.At(x, y);
    }
    return both;
}

// Names must equal those in Vehicles() to the letter, since one that is not found silently gets
// 10. With four cars at 10 the weights add up to 54, of which the bus has 4.
int WeightOf(std::string_view vehicle) {
    constexpr std::pair<std::string_view, int> rare[] = {
        {"Vehicle_Van", 6}, {"Vehicle_Bus", 4}, {"Vehicle_IceCreamTruck", 2}, {"Vehicle_Tractor", 2}};
    const auto found = std::ranges::find(rare, vehicle, &std::pair<std::string_view, int>::first);
    return found == std::end(rare) ? 10 : found->second;
}

}

void WriteTraffic(ArtFolder& art) {
    art.AddTexture({"StreetShadows"}, PaintShadows());
    art.AddGroundMaterial({"StreetShadow"}, "Nimb/FlatAtlasTransparent", "StreetShadows", GroundLayer::Shadow);
    art.AddMaterial({"VehicleMaterial"}, "Nimb/NimbPalette", R"({"_MainTex":"Palette"})");
    std::string vehicles;
    for (const SceneryPiece& vehicle : Vehicles()) {
        vehicles += fmt::format(R"({{"Model":"{}","Weight":{}}},)", vehicle.Name, WeightOf(vehicle.Name));
    }
    // Each entry ends in a comma, which JSON forbids after the last one. Vehicles() must not be
    // empty, or there is nothing to pop.
    vehicles.pop_back();
    art.AddSettings(
        {"VehicleCatalog"}, "VehicleCatalog",
        fmt::format(
            R"({{"Material":"VehicleMaterial","Vehicles":[{}],"ShadowQuad":"Quad","ShadowMaterial":"StreetShadow",
"VehicleShadowSize":6,"VehicleUvOffsetTiling":[0,0,0.5,1],"VehicleShadowOffset":[-0.4,0,-0.3],
"PedestrianShadowSize":2.6,"PedestrianUvOffsetTiling":[0.5,0,0.5,1],"PedestrianShadowOffset":[-0.15,0.26,-0.1]}})",
            vehicles));
}

void WriteVillageGrid(ArtFolder& art) {
    constexpr int columns = 6, rows = 8;
    std::string map, indexes, ways;
    int start = 0;
    for (int group = 0; group < columns * rows; ++group) {
        int count = 0;
        for (int z = -1; z <= 1; ++z) {
            for (int x = -1; x <= 1; ++x) {
                const int column = group % columns + x, row = group / columns + z;
                // Without the column test, column -1 of row 1 would become index 5, the far end of
                // row 0.
                if ((x == 0 && z == 0) || column < 0 || row < 0 || column >= columns || row >= rows) continue;
                indexes += fmt::format("{},", row * columns + column);
                ways += fmt::format("[{},{}],", x, z);
                ++count;
            }
        }
        // Group 0 has the neighbours 1, 6 and 7 and gets [0,3]. Group 1 has five and gets [3,5].
        map += fmt::format("[{},{}],", start, count);
        start += count;
    }
    // One map serves both buffers below, because indexes and ways grow in step.
    for (std::string* list : {&map, &indexes, &ways}) list->pop_back();
    art.AddSettings(
        {"Adjacent8SiteGroup"}, "Adjacent8SiteGroup",
        fmt::format(R"({{"_count":{},"_indexMap":[{}],"_indexBuffer":[{}],"_dirMap":[{}],"_dirBuffer":[{}]}})",
                    columns * rows, map, indexes, map, ways));
}

}
