#pragma once

#include <array>
#include <span>
#include <vector>

#include "Base/Geometry/Ground.h"
#include "Base/Geometry/IndexedSequence.h"
#include "Engine/Core/Shapes.h"

// Upright rectangles on the ground. The far edges belong to the neighbours, and one without a size holds no point.
namespace Nimb::Base {

template <class Self, class Point, class Offset>
struct GroundRect {
    Point Min;
    Offset Size;

    static const Self Zero;

    constexpr GroundRect() = default;
    constexpr GroundRect(const Point& min, const Offset& size) : Min(min), Size(size) {}
    static constexpr Self MinMax(const Point& min, const Point& max) { return {min, max - min}; }

    constexpr Point Max() const { return Min + Size; }
    constexpr int Area() const { return Size.Area(); }
    // How many points it holds.
    constexpr int Count() const { return Size > Offset() ? Area() : 0; }
    constexpr bool Contains(const Point& point) const { return Min <= point && point < Max(); }
    constexpr bool Contains(const Self& other) const { return Min <= other.Min && other.Max() <= Max(); }
    constexpr bool Overlaps(const Self& other) const { return Min < other.Max() && other.Min < Max(); }

    friend constexpr bool operator==(const Self& a, const Self& b) { return a.Min == b.Min && a.Size == b.Size; }
    constexpr int GetHashCode() const { return CombineHash(Min.GetHashCode(), Size.GetHashCode()); }
    std::string ToString() const { return "[" + Min.ToString() + ", " + Size.ToString() + "]"; }
};

template <class Self, class Point, class Offset>
constexpr Self GroundRect<Self, Point, Offset>::Zero{Point(), Offset()};

template <class Self, class Point, class Meter2>
struct ChunkRect : GroundRect<Self, Point, UChunk2> {
    using GroundRect<Self, Point, UChunk2>::GroundRect;

    constexpr Meter2 Center() const { return this->Min.ToMeter() + this->Size.Half(); }
    // The corner about which the footprint was turned when it came to lie here.
    Point GetRotatedOrigin(RotationCW4 rotation) const { return this->Min + GetPivotCorner(this->Size, rotation); }
};

// Near rectangles also combine, and are lists of their chunks, with X running fastest.
template <class Self, class Point, class Meter2>
struct LocalChunkRect : ChunkRect<Self, Point, Meter2> {
    using ChunkRect<Self, Point, Meter2>::ChunkRect;
    using GroundRect<Self, Point, UChunk2>::Contains;

    constexpr UChunk Width() const { return this->Size.X; }
    constexpr UChunk Length() const { return this->Size.Z; }
    constexpr std::array<int, 4> Untype() const {
        const Vector2Int min = this->Min.Untype(), size = this->Size.Untype();
        return {min.x, min.y, size.x, size.y};
    }
    constexpr Rect ToUnit() const {
        const Vector2 min = this->Min.ToUnit2F(), size = this->Size.ToUnit2F();
        return {min.x, min.y, size.x, size.y};
    }
    // Without regard to the height.
    constexpr bool Contains(Vector3 position) const {
        const Vector2 min = this->Min.ToUnit2F(), max = this->Max().ToUnit2F();
        return min.x <= position.x && position.x < max.x && min.y <= position.z && position.z < max.y;
    }

    constexpr Self Expand(int chunks) const {
        return {this->Min - UChunk2::Uniform(chunks), this->Size + UChunk2::Uniform(chunks * 2)};
    }
    static constexpr Self Union(const Self& a, const Self& b) {
        return Self::MinMax(Point::Min(a.Min, b.Min), Point::Max(a.Max(), b.Max()));
    }
    // Its size is not above zero when the two lie apart.
    constexpr Self GetOverlappingArea(const Self& other) const {
        return Self::MinMax(Point::Max(this->Min, other.Min), Point::Min(this->Max(), other.Max()));
    }

    constexpr Point At(int index) const {
        const int width = this->Size.X.GetValue();
        return this->Min + UChunk2(index % width, index / width);
    }
    auto begin() const { return IndexIterator<LocalChunkRect, Point>(this, 0); }
    auto end() const { return IndexIterator<LocalChunkRect, Point>(this, this->Count()); }
};

struct GChunkRect : ChunkRect<GChunkRect, GChunk2, GMeter2> {
    using ChunkRect::ChunkRect;

    // Whether they overlap or share a stretch of an edge. A common corner is not enough.
    constexpr bool Adjoins(const GChunkRect& other) const {
        const bool touches = Min <= other.Max() && other.Min <= Max();
        const bool sharesX = Min.X < other.Max().X && other.Min.X < Max().X;
        const bool sharesZ = Min.Z < other.Max().Z && other.Min.Z < Max().Z;
        return touches && (sharesX || sharesZ);
    }
    constexpr GMeterRect ToMeter() const;
    // With Z running fastest.
    auto IterateChunks() const {
        return IndexedSequence(Count(), [rect = *this](int index) {
            const int length = rect.Size.Z.GetValue();
            return rect.Min + UChunk2(index / length, index % length);
        });
    }
};

struct FChunkRect : LocalChunkRect<FChunkRect, FChunk2, FMeter2> {
    using LocalChunkRect::LocalChunkRect;
};

struct CChunkRect : LocalChunkRect<CChunkRect, CChunk2, CMeter2> {
    using LocalChunkRect::LocalChunkRect;

    using GroundRect::MinMax;
    // Around corner points, so the chunks at the largest ones lie outside. Throws an InvalidOperationException for
    // none.
    static CChunkRect MinMax(std::span<const CChunk2> corners);

    constexpr CChunkRect ExpandX(int chunks) const { return {Min - UChunk2(chunks, 0), Size + UChunk2(chunks * 2, 0)}; }
    constexpr CChunkRect ExpandZ(int chunks) const { return {Min - UChunk2(0, chunks), Size + UChunk2(0, chunks * 2)}; }
    constexpr CChunkRect GetMaximumArea(const CChunkRect& other) const { return Union(*this, other); }

    // For corner points, those on the far edges included.
    constexpr bool IsAdjacent(const CChunk2& corner) const { return Min <= corner && corner <= Max(); }
    bool IsAdjacent(Vector2Int meters) const;

    // By where the cell, or whatever the rectangle is moved with, begins.
    constexpr GChunkRect Translate(const GChunk2& base) const { return {base + Min.ToScalar(), Size}; }
    constexpr FChunkRect Translate(const FChunk2& base) const { return {base + Min.ToScalar(), Size}; }
    constexpr CChunkRect Translate(const UChunk2& offset) const { return {Min + offset, Size}; }

    // Fills the first four. Throws an IndexOutOfRangeException when there is no room for them.
    void GetCorners(std::span<CChunk2> corners) const;
    // All corner points of chunks on the outline, from the smallest corner.
    auto IterateEdgePoints() const {
        return IndexedSequence(2 * (Size.X + Size.Z).GetValue(),
                               [rect = *this](int index) { return rect.EdgePoint(index); });
    }
    template <class Collection>
    void AddAllChunksTo(Collection& chunks) const {
        for (const CChunk2& chunk : *this) chunks.insert(chunks.end(), chunk);
    }
    std::vector<CChunk2> GetAllChunks() const;
    static void Describe(Record<CChunkRect>& record);

private:
    CChunk2 EdgePoint(int index) const;
};

template <class Self, class Point>
struct MeterRect : GroundRect<Self, Point, UMeter2> {
    using GroundRect<Self, Point, UMeter2>::GroundRect;

    // On all four sides.
    void ExpandExtent(const UMeter2& extent) {
        this->Min -= extent;
        this->Size += extent * 2;
    }
    void ExpandExtent(UMeter extent) { ExpandExtent(UMeter2::Uniform(extent)); }
};

struct GMeterRect : MeterRect<GMeterRect, GMeter2> {
    using MeterRect::MeterRect;

    constexpr GMeter2 FlooredCenter() const { return Min + Size / 2; }
    // The smallest one that covers every metre.
    constexpr GChunkRect ToBoundingInChunk() const {
        return GChunkRect::MinMax(Min.FloorToChunk(), Max().CeilingToChunk());
    }
};

struct FMeterRect : MeterRect<FMeterRect, FMeter2> {
    using MeterRect::MeterRect;

    static FMeterRect Round(const Rect& rect);
    constexpr Rect ToUnit() const {
        const Vector2 min = Min.ToUnit2F(), size = Size.ToUnit2F();
        return {min.x, min.y, size.x, size.y};
    }
    std::string ToString() const { return "Min=" + Min.ToString() + ", Size=" + Size.ToString(); }
};

constexpr GMeterRect GChunkRect::ToMeter() const { return {Min, Size}; }

}
