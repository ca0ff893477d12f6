/*
 * Describes squares of 6 by 6 cells through their smallest cell and walks the cells in them. The
 * base holds that corner and tests containment on plain integers, PlacedZone adds the way between
 * a cell and its index, and the concrete structs bind the coordinate types. A placed zone moves by
 * adding a UZone2.
 */
#pragma once

#include <vector>

#include "Base/Geometry/Cell.h"

namespace Nimb::Base {

// Six by six cells, named by the smallest of them. Their index runs along X first.
template <class Self, class AxisX, class AxisZ>
struct ZoneCoord {
    AxisX MinX;
    AxisZ MinZ;

    static constexpr int ZoneSize = 6;
    static constexpr int CellCount = ZoneSize * ZoneSize;

    constexpr ZoneCoord() = default;
    constexpr ZoneCoord(AxisX minX, AxisZ minZ) : MinX(minX), MinZ(minZ) {}
    constexpr ZoneCoord(int minX, int minZ) : MinX(minX), MinZ(minZ) {}

    constexpr Vector2Int Untype() const { return {MinX.GetValue(), MinZ.GetValue()}; }
    constexpr int GetHashCode() const { return CombineHash(MinX.GetValue(), MinZ.GetValue()); }
    std::string ToString() const { return TupleText({MinX.GetValue(), MinZ.GetValue()}); }

    // Takes Self on both sides, so zones of different kinds do not compare.
    friend constexpr bool operator==(const Self& a, const Self& b) { return a.MinX == b.MinX && a.MinZ == b.MinZ; }

protected:
    // Takes plain numbers, so the public methods of the derived zones settle which cell type may
    // be asked for.
    constexpr bool Covers(Vector2Int cell) const {
        const Vector2Int place = cell - Untype();
        return place.x >= 0 && place.x < ZoneSize && place.y >= 0 && place.y < ZoneSize;
    }
};

struct UZone2 : ZoneCoord<UZone2, UCellX, UCellZ> {
    using ZoneCoord::ZoneCoord;

    friend constexpr UZone2 operator+(const UZone2& a, const UZone2& b) { return {a.MinX + b.MinX, a.MinZ + b.MinZ}; }
    constexpr bool Inside(const GCell2& cell) const { return Covers(cell.Untype()); }
    // With Z running fastest, unlike in the other zones.
    auto IterateCells() const {
        // The corner is copied into the function, so the sequence does not need the zone to live
        // on. Index 8 gives the place (1, 2).
        return IndexedSequence(CellCount, [min = Untype()](int index) {
            return GCell2(min + Vector2Int{index / ZoneSize, index % ZoneSize});
        });
    }
};

// A zone that lies somewhere is a list of its cells.
template <class Self, class Cell>
struct PlacedZone : ZoneCoord<Self, decltype(Cell::X), decltype(Cell::Z)> {
    using ZoneCoord<Self, decltype(Cell::X), decltype(Cell::Z)>::ZoneCoord;
    static constexpr int Size = PlacedZone::ZoneSize;

    constexpr bool Contains(const Cell& cell) const { return this->Covers(cell.Untype()); }
    // The cell must lie in the zone: the place (6, 0) would get 6, which is the index of (0, 1).
    constexpr int GetCellIndex(const Cell& cell) const {
        const Vector2Int place = cell.Untype() - this->Untype();
        return place.y * Size + place.x;
    }
    // Undoes GetCellIndex for 0 to 35: index 8 is the place (2, 1).
    constexpr Cell GetCellCoord(int index) const {
        return Cell(this->Untype() + Vector2Int{index % Size, index / Size});
    }

    constexpr Cell At(int index) const { return GetCellCoord(index); }
    auto begin() const { return IndexIterator<PlacedZone, Cell>(this, 0); }
    auto end() const { return IndexIterator<PlacedZone, Cell>(this, PlacedZone::CellCount); }

    // The step counts cells, not zones, so the adjoining zone along X is a step of 6.
    friend constexpr Self operator+(const Self& zone, const UZone2& step) {
        return {zone.MinX + step.MinX, zone.MinZ + step.MinZ};
    }
};

struct GZone2 : PlacedZone<GZone2, GCell2> {
    using PlacedZone::PlacedZone;
    constexpr GCell2 Min() const { return {MinX, MinZ}; }
};

struct FZone2 : PlacedZone<FZone2, FCell2> {
    using PlacedZone::PlacedZone;
    constexpr UZone2 ToScalar() const { return {MinX.ToScalar(), MinZ.ToScalar()}; }
};

// Appends them in the order of their index.
void CollectCells(std::vector<GCell2>& cells, const GZone2& zone);
void CollectCells(std::vector<GCell2>& cells, const std::vector<GZone2>& zones);

}
