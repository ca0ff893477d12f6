#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Base/Geometry/Cell.h"
#include "Base/Types/VillageKeys.h"

namespace Nimb::Base {

struct IslandAddress {
    Base::WorldId WorldId;
    Base::IslandId IslandId;

    // Whether the cell lies on this island.
    bool Equals(const CellAddress& cell) const;
    constexpr bool operator==(const IslandAddress&) const = default;
    int GetHashCode() const;
    std::string ToString() const;
};

// A cell within its world.
struct CellId {
    Base::IslandId IslandId;
    GCell2 CellCoord;

    constexpr bool operator==(const CellId&) const = default;
    int GetHashCode() const;
    std::string ToString() const;
};

struct CellAddress {
    Base::WorldId WorldId;
    Base::IslandId IslandId;
    GCell2 Coord;

    constexpr CellAddress() = default;
    constexpr CellAddress(Base::WorldId worldId, Base::IslandId islandId, const GCell2& coord)
        : WorldId(worldId), IslandId(islandId), Coord(coord) {}
    constexpr CellAddress(Base::WorldId worldId, const Base::CellId& cell)
        : CellAddress(worldId, cell.IslandId, cell.CellCoord) {}
    constexpr CellAddress(const Base::IslandAddress& island, const GCell2& coord)
        : CellAddress(island.WorldId, island.IslandId, coord) {}

    constexpr Base::IslandAddress IslandAddress() const { return {WorldId, IslandId}; }
    constexpr Base::CellId CellId() const { return {IslandId, Coord}; }
    constexpr bool operator==(const CellAddress&) const = default;
    int GetHashCode() const;
    std::string ToString() const;
};

// The server's text for a cell, such as "3_-12_40".
namespace CellIdParser {

std::string ToCellId(const GCell2& cell, IslandId islandId);
std::string ToCellId(const CellId& id);
// Throw a FormatException, an OverflowException or, for too few parts, an IndexOutOfRangeException.
CellId Parse(std::string_view cellId);
GCell2 ToCellCoord(std::string_view cellId);

}

namespace NimbCommon::Shared {

// The whole ring of cells at a distance of one or two steps, clockwise from straight ahead. Any other distance throws
// an IndexOutOfRangeException.
struct Cell {
    // As seen from an even column.
    static const std::vector<Vector2Int>& GetCoords(int distance);
    static std::vector<Vector2Int> GetFixedCoords(int targetX, int distance);
    static std::vector<Vector2Int> GetNeighborCells(int targetX, int targetZ, int distance);
    static std::vector<std::string> GetNeighborCellIds(std::int64_t islandId, int targetX, int targetZ, int distance);
    static std::vector<std::string> GetNeighborCellIds(std::string_view cellId, int distance);
};

}

}
