#include "Server/Content/Island.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "Base/Geometry/CellDirection.h"
#include "Base/Geometry/CubeCoord.h"
#include "Engine/Rendering/Image.h"

namespace Nimb::Server::Island {

using namespace Base;

namespace {

constexpr int size = 32;
constexpr int landRadius = 5, shoreRadius = 6;
const GCell2 middle(size / 2, size / 2);

// As the game numbers what a cell is covered with.
enum Terrain : std::uint8_t { Sea = 0, Hill = 2, Shore = 4, Village = 255 };

// A half disc, so that the first village, in the middle, has the sea at its back.
std::uint8_t TerrainAt(const GCell2& cell) {
    const int distance = HexCalculator::HexDistanceBetween(middle, cell);
    if (const int out = middle.Untype().y - cell.Untype().y; out > 0) {
        return out == 1 && distance <= shoreRadius ? Shore : Sea;
    }
    if (distance <= landRadius) {
        // The six corners of the land.
        const CubeCoord from = CubeCoord::FromCell(middle.Untype()), to = CubeCoord::FromCell(cell.Untype());
        const bool isCorner = distance == landRadius && (to.X == from.X || to.Y == from.Y || to.Z == from.Z);
        return isCorner ? Hill : Village;
    }
    return distance <= shoreRadius ? Shore : Sea;
}

bool IsInside(const GCell2& cell) {
    const Vector2Int place = cell.Untype();
    return place.x >= 0 && place.y >= 0 && place.x < size && place.y < size;
}

bool IsLand(std::uint8_t terrain) { return terrain == Village || terrain == Hill; }

// Coasts run only between land and water.
std::uint8_t ConnectedSides(const GCell2& cell) {
    const std::vector<GCell2> neighbors = GetNeighbors(cell);
    int flags = 0;
    for (std::size_t i = 0; i < neighbors.size(); ++i) {
        const bool isAlike = !IsInside(neighbors[i]) || IsLand(TerrainAt(neighbors[i])) == IsLand(TerrainAt(cell));
        if (isAlike) flags |= 1 << i;
    }
    return static_cast<std::uint8_t>(flags);
}

std::vector<GCell2> AllCells() {
    std::vector<GCell2> cells;
    for (int z = 0; z < size; ++z) {
        for (int x = 0; x < size; ++x) cells.emplace_back(x, z);
    }
    return cells;
}

// By which the game leads those back who look too far out to sea: x in the low half of the byte and z in the high one,
// in eighths from -7 on. With more than two of them the view would glide across the whole island.
std::uint8_t WayToLand(const GCell2& cell) {
    const GCell2 inland = middle + UCell2(0, 2);
    const XZ way = XZ((inland.Center() - cell.Center()).Untype()).Normalize() * 2;
    const auto half = [](float eighths) { return static_cast<int>(std::lround(eighths)) + 7; };
    return static_cast<std::uint8_t>(half(way.X) | half(way.Z) << 4);
}

std::string TerrainPicture() {
    Image image(size, size);
    for (const GCell2& cell : AllCells()) {
        const Vector2Int place = cell.Untype();
        const std::uint8_t terrain = TerrainAt(cell), way = IsLand(terrain) ? 0 : WayToLand(cell);
        image.At(place.x, place.y) = {0, ConnectedSides(cell), way, terrain};
    }
    const auto png = EncodePng(image);
    return {png.begin(), png.end()};
}

std::string Continent(int worldId) {
    return fmt::format(R"({{"WorldId":{},"Title":"{}","Islands":[{{"MapKey":1,"MinX":0,"MinZ":0,"Width":{},)"
                       R"("Length":{},"Title":"{}","DataPath":"Continents/Sample.json"}}]}})",
                       worldId, Title, size, size, Title);
}

}

const std::vector<GCell2>& VillageCells() {
    static const std::vector<GCell2> cells = [] {
        std::vector<GCell2> found = AllCells();
        std::erase_if(found, [](const GCell2& cell) { return TerrainAt(cell) != Village; });
        std::ranges::stable_sort(found, {},
                                 [](const GCell2& cell) { return HexCalculator::HexDistanceBetween(middle, cell); });
        return found;
    }();
    return cells;
}

void AddFiles(FileTree& files) {
    files.emplace("Continents/ContinentTutorial.json", Continent(0));
    files.emplace("Continents/Continent0518.json", Continent(1));
    files.emplace("Continents/Sample.json", fmt::format(R"({{"Name":"{}","Centroids":{{}}}})", Title));
    files.emplace("Continents/Sample.png", TerrainPicture());
}

}
