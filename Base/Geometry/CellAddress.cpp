/*
 * Turns cells and islands into hash codes and text, reads cell ids back, and lists the cells
 * around a target. The parser splits an id at its underscores and then turns the parts into
 * numbers. The neighbour functions build on each other: a fixed ring is fitted to the target's
 * column, moved to the target and, if asked for, written as ids.
 */
#include "Base/Geometry/CellAddress.h"

#include <fmt/format.h>

#include "Base/Numbers/ParseInteger.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Print.h"
#include "Engine/Core/Text.h"

namespace Nimb::Base {

namespace {

// Folds the upper 32 bits into the lower ones, since the cast alone would drop them.
int HashOf(IslandId id) { return static_cast<int>(id.GetValue() ^ id.GetValue() >> 32); }

std::vector<std::string> SplitCellId(std::string_view cellId) {
    auto parts = Split(cellId, '_');
    // Callers index the parts up to 2 without a check of their own. Parts after the third are not
    // read.
    if (parts.size() < 3) throw IndexOutOfRangeException(fmt::format("A cell id has three parts: [{}]", cellId));
    return parts;
}

GCell2 ParseCoord(const std::vector<std::string>& parts) {
    // Part 0 is the island, so "3_-12_40" gives column -12 and row 40.
    return {ParseInteger<int>(parts[1]), ParseInteger<int>(parts[2])};
}

}

bool IslandAddress::Equals(const CellAddress& cell) const { return *this == cell.IslandAddress(); }
int IslandAddress::GetHashCode() const { return CombineHash(WorldId.GetValue(), HashOf(IslandId)); }
std::string IslandAddress::ToString() const { return fmt::format("({}, {})", WorldId, IslandId); }

int CellId::GetHashCode() const { return HashOf(IslandId) ^ CellCoord.GetHashCode() * 397; }
std::string CellId::ToString() const { return fmt::format("({}, {})", IslandId, CellCoord); }

int CellAddress::GetHashCode() const { return CombineHash(IslandAddress().GetHashCode(), Coord.GetHashCode()); }
std::string CellAddress::ToString() const { return fmt::format("({}, {}, {})", WorldId, IslandId, Coord); }

std::string CellIdParser::ToCellId(const GCell2& cell, IslandId islandId) {
    return fmt::format("{}_{}_{}", islandId, cell.X, cell.Z);
}
std::string CellIdParser::ToCellId(const CellId& id) { return ToCellId(id.CellCoord, id.IslandId); }

CellId CellIdParser::Parse(std::string_view cellId) {
    const auto parts = SplitCellId(cellId);
    try {
        return {IslandId(ParseInteger<std::int64_t>(parts[0])), ParseCoord(parts)};
    } catch (const FormatException&) {
        // Names the whole id and keeps the cause. Only a FormatException is caught here: too few
        // parts fail before the try, and an overflow passes on as it is.
        throw FormatException(fmt::format("Cell Id 파싱에 실패했습니다 : [{}]", cellId), std::current_exception());
    }
}

// Does not read the island's number, and lets a FormatException through without the id in its
// message.
GCell2 CellIdParser::ToCellCoord(std::string_view cellId) { return ParseCoord(SplitCellId(cellId)); }

namespace NimbCommon::Shared {

const std::vector<Vector2Int>& Cell::GetCoords(int distance) {
    static const std::vector<Vector2Int> distance1BaseCoords{{0, 1}, {1, 0}, {1, -1}, {0, -1}, {-1, -1}, {-1, 0}};
    static const std::vector<Vector2Int> distance2BaseCoords{{0, 2},  {1, 1},   {2, 1},   {2, 0},  {2, -1}, {1, -2},
                                                             {0, -2}, {-1, -2}, {-2, -1}, {-2, 0}, {-2, 1}, {-1, 1}};
    if (distance == 1) return distance1BaseCoords;
    if (distance == 2) return distance2BaseCoords;
    throw IndexOutOfRangeException(fmt::format("There is no list of the cells at distance {}.", distance));
}

std::vector<Vector2Int> Cell::GetFixedCoords(int targetX, int distance) {
    // A copy, because the lists are shared and stay as they are. The step below is made only where
    // both the target's column and the offset's are odd: from column 3, (1, -1) becomes (1, 0)
    // while (2, -1) stays.
    std::vector<Vector2Int> coords = GetCoords(distance);
    // Odd columns lie half a cell further forward.
    for (Vector2Int& coord : coords) coord.y += targetX & coord.x & 1;
    return coords;
}

std::vector<Vector2Int> Cell::GetNeighborCells(int targetX, int targetZ, int distance) {
    std::vector<Vector2Int> cells = GetFixedCoords(targetX, distance);
    for (Vector2Int& cell : cells) cell = cell + Vector2Int{targetX, targetZ};
    return cells;
}

std::vector<std::string> Cell::GetNeighborCellIds(std::int64_t islandId, int targetX, int targetZ, int distance) {
    std::vector<std::string> ids;
    for (const Vector2Int cell : GetNeighborCells(targetX, targetZ, distance)) {
        // No bounds are checked, so a target at (0, 0) also yields ids with negative coordinates,
        // such as that of (0, -1).
        ids.push_back(CellIdParser::ToCellId(GCell2(cell), IslandId(islandId)));
    }
    return ids;
}

std::vector<std::string> Cell::GetNeighborCellIds(std::string_view cellId, int distance) {
    const CellId id = CellIdParser::Parse(cellId);
    return GetNeighborCellIds(id.IslandId.GetValue(), id.CellCoord.X.GetValue(), id.CellCoord.Z.GetValue(), distance);
}

}

}
