/*
 * Tells whether painted roads and grounds differ from the village's records, and how many chunks
 * got new ground. Each tile is packed into one number, with the bits of its shape that do not
 * matter masked out, so that maps can be compared as sets whatever the order of their tiles.
 */
#include "Features/VillageEdit/Saving/RoadModifiedChecker.h"

#include <algorithm>
#include <unordered_set>

#include "Model/Records/Village/VillageRecords.h"
#include "World/Catalogs/TileVertexFlag.h"

namespace Nimb::Game {

namespace {

constexpr int wholeShape = 0xFF;
// Grounds show one of several looks by chance, also after painting was undone.
constexpr int shapeWithoutVariant = 0x0F;
// Each painted chunk is at the lower left of one corner.
constexpr int leftBottom = static_cast<int>(TileVertexFlag::LeftBottom);

// From the lowest byte up: x, z, masked shape, tile set. With x 3, z 2, shape 0x21, set 4 and the
// mask 0x0F this gives 0x04010203. A position above 255 would run into the next byte.
std::uint32_t CodeOf(const TileModel& tile, int shapeMask) {
    const int shape = tile.Shape & shapeMask;
    return static_cast<std::uint32_t>(tile.PositionX | tile.PositionZ << 8 | shape << 16) | tile.TileSet * 0x1000000u;
}

template <class Map>
std::unordered_set<std::uint32_t> CodesOf(const Map& map, int shapeMask) {
    std::unordered_set<std::uint32_t> codes;
    for (const TileModel& tile : map) codes.insert(CodeOf(tile, shapeMask));
    return codes;
}

template <class Map>
bool IsChanged(const Map& stored, const std::optional<Map>& edited, int shapeMask) {
    if (!edited) return false;
    // This has to come first: the search below only finds stored tiles that are missing from the
    // edited map, not tiles that were added to it.
    if (stored.Count() != edited->Count()) return true;
    const auto codes = CodesOf(*edited, shapeMask);
    return std::ranges::any_of(stored, [&](const TileModel& tile) { return !codes.contains(CodeOf(tile, shapeMask)); });
}

}

bool RoadModifiedChecker::IsChangedRoad(const std::optional<RoadTileMap>& edited) const {
    return IsChanged(_village.RoadTileMap, edited, wholeShape);
}

bool RoadModifiedChecker::IsChangedSiteTile(const std::optional<SiteTileMap>& edited) const {
    return IsChanged(_village.SiteTileMap, edited, shapeWithoutVariant);
}

int RoadModifiedChecker::BuiltSiteTileCount(const std::optional<SiteTileMap>& edited) const {
    if (!edited) return 0;
    // Only the one corner bit is kept, so a chunk whose neighbours alone have changed is not
    // counted. A stored tile without that bit gets shape 0 and thus never hides a newly painted
    // chunk.
    const auto stored = CodesOf(_village.SiteTileMap, leftBottom);
    return static_cast<int>(std::ranges::count_if(*edited, [&](const SiteTileModel& tile) {
        return (tile.Connection() & leftBottom) != 0 && !stored.contains(CodeOf(tile, leftBottom));
    }));
}

}
