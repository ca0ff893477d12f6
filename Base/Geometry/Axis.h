#pragma once

#include "Base/Geometry/Fwd.h"
#include "Base/Numbers/Arithmetic.h"
#include "Base/Types/StrongType.h"

// Places and lengths along one axis of the world. The first letter of a type names what it is measured from:
//   U  nothing: a size, a distance or an offset
//   G  the origin of the island
//   F  the floating origin, where the scene has its zero
//   C  the smallest corner of a cell
// Offsets add up, places move by offsets, and two places of one origin differ by an offset. Nothing else compiles.
namespace Nimb::Base {

inline constexpr int MetersPerChunk = 12;
inline constexpr int MetersPerBlock = 4;

template <class Self>
struct AxisOffset : IntAmount<Self> {
    using IntAmount<Self>::IntAmount;
    static const Self Zero, One;

    friend constexpr Self operator/(const Self& offset, int divisor) {
        return Self(Quotient(offset.GetValue(), divisor));
    }
};

template <class Self, class Offset>
struct AxisPosition : IntLike<Self> {
    using IntLike<Self>::IntLike;
    static const Self Zero, One;

    friend constexpr Self operator+(const Self& place, const Offset& offset) {
        return Self(place.GetValue() + offset.GetValue());
    }
    friend constexpr Self operator+(const Offset& offset, const Self& place) { return place + offset; }
    friend constexpr Self operator-(const Self& place, const Offset& offset) {
        return Self(place.GetValue() - offset.GetValue());
    }
    friend constexpr Offset operator-(const Self& to, const Self& from) {
        return Offset(to.GetValue() - from.GetValue());
    }
};

// Near origins may also be left out of account. Island places never are, or they would end up in the scene.
template <class Self, class Offset>
struct LocalAxisPosition : AxisPosition<Self, Offset> {
    using AxisPosition<Self, Offset>::AxisPosition;
    constexpr explicit LocalAxisPosition(const Offset& offset) : LocalAxisPosition(offset.GetValue()) {}

    constexpr Offset ToScalar() const { return Offset(this->GetValue()); }
    constexpr explicit operator Offset() const { return ToScalar(); }
    friend constexpr Self operator-(const Self& place) { return Self(-place.GetValue()); }
};

template <class Self>
constexpr Self AxisOffset<Self>::Zero{0};
template <class Self>
constexpr Self AxisOffset<Self>::One{1};
template <class Self, class Offset>
constexpr Self AxisPosition<Self, Offset>::Zero{0};
template <class Self, class Offset>
constexpr Self AxisPosition<Self, Offset>::One{1};

template <class Self, class Chunk>
struct MeterAxis {
    constexpr Chunk FloorToChunk() const { return Chunk(Value() / MetersPerChunk - (Value() % MetersPerChunk < 0)); }
    constexpr Chunk CeilingToChunk() const { return Chunk(Value() / MetersPerChunk + (Value() % MetersPerChunk > 0)); }

private:
    constexpr int Value() const { return static_cast<const Self&>(*this).GetValue(); }
};

template <class Self, class Meter>
struct ChunkAxis {
    constexpr Meter ToMeter() const { return Meter(static_cast<const Self&>(*this).GetValue() * MetersPerChunk); }
    constexpr operator Meter() const { return ToMeter(); }
};

// Counting up and down, where a type walks from one to the next.
template <class Self>
struct Countable {
    constexpr Self& operator++() { return Step(1); }
    constexpr Self& operator--() { return Step(-1); }

private:
    constexpr Self& Step(int step) {
        auto& self = static_cast<Self&>(*this);
        return self = Self(self.GetValue() + step);
    }
};

struct UMeter : AxisOffset<UMeter>, MeterAxis<UMeter, UChunk> {
    using AxisOffset::AxisOffset;

    constexpr int ToUnit() const { return GetValue(); }
    constexpr UHalfMeter ToHalfMeter() const;
};

struct UChunk : AxisOffset<UChunk>, ChunkAxis<UChunk, UMeter>, Countable<UChunk> {
    using AxisOffset::AxisOffset;

    constexpr int ToUnit() const { return ToMeter().GetValue(); }
    constexpr UMeter Half() const { return UMeter(GetValue() * (MetersPerChunk / 2)); }
    friend constexpr UChunk operator*(const UChunk& left, const UChunk& right) { return left * right.GetValue(); }
};

struct GMeter : AxisPosition<GMeter, UMeter>, MeterAxis<GMeter, GChunk> {
    using AxisPosition::AxisPosition;
};
struct GChunk : AxisPosition<GChunk, UChunk>, ChunkAxis<GChunk, GMeter> {
    using AxisPosition::AxisPosition;
};

struct FMeter : LocalAxisPosition<FMeter, UMeter>, MeterAxis<FMeter, FChunk> {
    using LocalAxisPosition::LocalAxisPosition;
};
struct FChunk : LocalAxisPosition<FChunk, UChunk>, ChunkAxis<FChunk, FMeter> {
    using LocalAxisPosition::LocalAxisPosition;
    static constexpr FChunk Min(FChunk a, FChunk b) { return a < b ? a : b; }
    static constexpr FChunk Max(FChunk a, FChunk b) { return a > b ? a : b; }
};

struct CMeter : LocalAxisPosition<CMeter, UMeter> {
    using LocalAxisPosition::LocalAxisPosition;
};
struct CChunk : LocalAxisPosition<CChunk, UChunk>, ChunkAxis<CChunk, CMeter> {
    using LocalAxisPosition::LocalAxisPosition;
    static constexpr CChunk Min(CChunk a, CChunk b) { return a < b ? a : b; }
    static constexpr CChunk Max(CChunk a, CChunk b) { return a > b ? a : b; }
};

// Half a metre, the grid on which blocks lie.
struct UHalfMeter : AxisOffset<UHalfMeter> {
    using AxisOffset::AxisOffset;
    constexpr UHalfMeter(UMeter meters) : AxisOffset(meters.GetValue() * 2) {}

    static constexpr UHalfMeter FromUnit(int meters) { return UMeter(meters); }
    // Towards zero.
    static UHalfMeter FromUnitByFloor(float meters);
    constexpr float ToUnit() const { return static_cast<float>(GetValue()) * 0.5f; }
};

// Four metres, the grid on which walls, floors and other parts of a building's shell lie.
struct UBlock : AxisOffset<UBlock>, Countable<UBlock> {
    using AxisOffset::AxisOffset;

    constexpr int ToUnit() const { return GetValue() * MetersPerBlock; }
    constexpr UMeter ToMeter() const { return UMeter(ToUnit()); }
};

constexpr UHalfMeter UMeter::ToHalfMeter() const { return *this; }

}
