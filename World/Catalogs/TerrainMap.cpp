/*
 * Builds the terrain cells of an island from a picture, or a single cell that stands for endless
 * land, and looks cells up. Both kinds share one lookup, which clamps coordinates to the map.
 */
#include "World/Catalogs/TerrainMap.h"

#include <algorithm>

#include "Base/Geometry/BitField.h"
#include "Base/Geometry/CoordForms.h"
#include "Engine/Rendering/Image.h"

// Stands ahead of the record of Centroids, whose values are of this type, because a specialization
// must be declared before the first use that would instantiate the template.
template <>
struct Nimb::Engine::JsonForm<Nimb::Base::GCell2> : GroundForm<Base::GCell2> {};

namespace Nimb::Game {

std::string TerrainConnectedDirsUtils::ToStringBase2(TerrainConnectedDirs dirs) {
    return BinaryText(static_cast<std::uint32_t>(dirs), 6);
}

void IslandSummary::Describe(Record<IslandSummary>& record) {
    using Self = IslandSummary;
    record.Fields<&Self::Name, &Self::Centroids>();
}

Owned<TerrainMap> TerrainMap::Create(std::span<const std::uint8_t> picture, IslandSummary summary,
                                     Allocator allocator) {
    const Image image = DecodeImage(picture);
    Owned<TerrainMap> map(new TerrainMap(std::move(summary), {image.Width, image.Height}, allocator));
    // The array was sized from the same image, so each pixel has its cell. A pixel of (0, 63, 5,
    // 255) becomes a village cell with site 5, connected on all sides.
    std::ranges::transform(image.Pixels, map->_terrain.begin(), &TerrainModelConvert::ToTerrainModel);
    return map;
}

Owned<TerrainMap> TerrainMap::CreateInfiniteLand(Allocator allocator) {
    IslandSummary summary;
    summary.Centroids.Add(RegionId(0), GCell2());
    Owned<TerrainMap> map(new TerrainMap(std::move(summary), {1, 1}, allocator));
    // One cell is enough, since Get clamps each coordinate to 0.
    map->_terrain[0] = {.ConnectedDirs = TerrainConnectedDirs::All, .Type = TerrainType::Village};
    return map;
}

const TerrainModel& TerrainMap::Get(const NativeArray<TerrainModel>& terrain, Vector2Int size, const GCell2& cell) {
    const Vector2Int place = cell.Untype();
    const int x = std::clamp(place.x, 0, size.x - 1);
    // Cells lie row by row. On a map of 4 by 3, cell (6, -2) is clamped to (3, 0) and index 3, and
    // cell (-1, 5) to (0, 2) and index 8. Both sizes must be at least 1.
    return terrain[x + std::clamp(place.y, 0, size.y - 1) * size.x];
}

}
