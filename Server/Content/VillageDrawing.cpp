/*
 * Reads a drawn village and answers what lies at a chunk, then encodes its roads and tiles.
 * Everything goes through At, which alone knows how letters map to chunks, and VisitChunks, which
 * fixes the order. EncodeRoads derives the sides and look of each road chunk from its neighbours,
 * while EncodeTiles gathers flags at the corners between chunks.
 */
#include "Server/Content/VillageDrawing.h"

#include "Base/Geometry/TileMap.h"
#include "Engine/Records/Json.h"
#include "Protocol/Codecs.h"

namespace Nimb::Server {

namespace {

constexpr int toFront = 8, toRight = 4, toBack = 2, toLeft = 1;

// A road that goes on in front and behind gives 8 | 2 = 10, one from left to right 4 | 1 = 5.
int SidesOf(const VillageDrawing& drawing, int x, int z) {
    return drawing.IsRoad(x, z + 1) * toFront | drawing.IsRoad(x + 1, z) * toRight | drawing.IsRoad(x, z - 1) * toBack |
           drawing.IsRoad(x - 1, z) * toLeft;
}

bool IsStraight(int sides) { return sides == (toFront | toBack) || sides == (toLeft | toRight); }
bool IsCrossing(int sides) { return std::popcount(static_cast<unsigned>(sides)) > 2; }

// None when the road leads elsewhere.
std::optional<int> StepsToCrossing(const VillageDrawing& drawing, Vector2Int at, Vector2Int step) {
    // A straight chunk joins only the two along the walk, so the direction never has to change.
    // Bends, dead ends and the edge of the map stop it without a result.
    int steps = 0, sides = 0;
    do {
        at = at + step;
        sides = SidesOf(drawing, at.x, at.y);
        ++steps;
    } while (drawing.IsRoad(at.x, at.y) && IsStraight(sides));
    return drawing.IsRoad(at.x, at.y) && IsCrossing(sides) ? std::optional(steps) : std::nullopt;
}

// As the game chooses it when a road is painted, so that painting one changes no others.
int LookOf(const VillageDrawing& drawing, int x, int z) {
    const int sides = SidesOf(drawing, x, z);
    if (!IsStraight(sides)) return 0;
    const Vector2Int along = sides & toFront ? Vector2Int{0, 1} : Vector2Int{1, 0};
    // Starts one above the last look, meaning too far. With crossings 2 and 5 steps away the look
    // is 2; with none within 3 steps it is 0, as for bends and crossings.
    int nearest = VillageDrawing::StraightLooks + 1;
    for (const Vector2Int step : {along, Vector2Int{-along.x, -along.y}}) {
        nearest = std::min(nearest, StepsToCrossing(drawing, {x, z}, step).value_or(nearest));
    }
    return nearest > VillageDrawing::StraightLooks ? 0 : nearest;
}

}

VillageDrawing VillageDrawing::Read(std::string_view json) {
    auto drawing = Json::Read<VillageDrawing>(json);
    // At and VisitChunks rely on both: they read two coordinates and the first row unchecked.
    if (drawing.FirstChunk.size() != 2 || drawing.Map.empty()) throw FormatException("The village has no map.");
    return drawing;
}

void VillageDrawing::Describe(Record<VillageDrawing>& record) {
    using Self = VillageDrawing;
    record.Fields<&Self::FirstChunk, &Self::Roads, &Self::Tiles, &Self::Buildings, &Self::Attractions,
                  &Self::Unfinished, &Self::Missing, &Self::Belongings, &Self::Map, &Self::Others>();
}

std::string VillageDrawing::At(int x, int z) const {
    const int width = static_cast<int>(Map.front().size()), length = static_cast<int>(Map.size());
    // Rows are mirrored: with four letters and a first x of 10, x 10 is column 3 and x 13 is
    // column 0. The first row sets the width, so a shorter one makes at throw.
    const int row = z - FirstChunk[1], column = width - 1 - (x - FirstChunk[0]);
    const bool isInside = row >= 0 && row < length && column >= 0 && column < width;
    return isInside ? std::string(1, Map[static_cast<std::size_t>(row)].at(static_cast<std::size_t>(column))) : " ";
}

void VillageDrawing::VisitChunks(const std::function<void(int x, int z, const std::string& letter)>& visit) const {
    for (int row = 0; row < static_cast<int>(Map.size()); ++row) {
        for (int column = 0; column < static_cast<int>(Map.front().size()); ++column) {
            // Here column counts chunks, not letters; At does the mirroring.
            const int x = FirstChunk[0] + column, z = FirstChunk[1] + row;
            visit(x, z, At(x, z));
        }
    }
}

std::string VillageDrawing::EncodeRoads() const {
    std::vector<RoadTileModel> tiles;
    VisitChunks([&](int x, int z, const std::string& letter) {
        const auto road = Roads.find(letter);
        if (road == Roads.end()) return;
        // What is drawn as water and way at once.
        const bool isBridge = Tiles.contains(letter);
        tiles.emplace_back(CChunk2(x, z), ConnectionDigitArray(SidesOf(*this, x, z)),
                           static_cast<std::uint8_t>(road->second), static_cast<std::uint8_t>(LookOf(*this, x, z)),
                           isBridge);
    });
    return Protocol::RoadTileMapCodec::EncodeToLZ4(RoadTileMap(tiles));
}

// A tile is drawn at the corners of its chunks, each of which knows the four chunks around it.
std::string VillageDrawing::EncodeTiles() const {
    // The set is part of the key, so two sets that meet at a corner get a tile each. With z first,
    // the tiles come out row by row.
    std::map<std::tuple<int, int, int>, int> corners;
    VisitChunks([&](int x, int z, const std::string& letter) {
        const auto tile = Tiles.find(letter);
        if (tile == Tiles.end()) return;
        // Each chunk marks its four corners. A corner amid four chunks of one set collects 4 | 8 |
        // 2 | 1 = 15, one at the outer edge of a lone chunk just one flag.
        corners[{z, x, tile->second}] |= 4;
        corners[{z, x + 1, tile->second}] |= 8;
        corners[{z + 1, x, tile->second}] |= 2;
        corners[{z + 1, x + 1, tile->second}] |= 1;
    });
    std::vector<SiteTileModel> tiles;
    for (const auto& [place, flags] : corners) {
        const auto [z, x, set] = place;
        tiles.emplace_back(CChunk2(x, z), flags, static_cast<std::uint8_t>(set), std::uint8_t{0});
    }
    return Protocol::RoadTileMapCodec::EncodeToLZ4(SiteTileMap(tiles));
}

}
