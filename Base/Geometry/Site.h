/*
 * Describes the sites and site groups of a village cell, and keeps sets of groups and of chunks as
 * bits. Layouts store a corner and size or a rectangle, and derive centres and keys from them on
 * request. Places on a site have types of their own: adding an offset to a place gives a place
 * again. SiteChunkBitField turns such a place into an index by the width of the site, then into
 * one of its three fields.
 */
#pragma once

#include <array>

#include "Base/Geometry/BitField.h"
#include "Base/Geometry/Rect.h"
#include "Base/Geometry/Space.h"
#include "Base/Types/VillageKeys.h"

// The cell of a village is divided into sites, which the player restores one by one and unlocks in groups.
namespace Nimb::Base {

struct USite : AxisOffset<USite> {
    using AxisOffset::AxisOffset;
};

// What stands on a site before it is restored.
struct SitePropKey {
    ResourcePropKey PropKey;
    // The type is written with its namespace because the member has the same name and would
    // otherwise hide it.
    Base::SiteGroupIndex SiteGroupIndex;
    bool UseDefaultBlueprint = false;

    constexpr bool operator==(const SitePropKey&) const = default;
    constexpr int GetHashCode() const {
        return SiteGroupIndex.GetValue() ^ CombineHash(PropKey.GetValue(), UseDefaultBlueprint) * 397;
    }
};

struct SiteLayout {
    VillageSiteIndex Index;
    CChunk2 ChunkMin;
    ResourcePropKey PropKey;
    UChunk2 Size;
    SiteGroupIndex GroupIndex;

    constexpr CChunkRect Rect() const { return {ChunkMin, Size}; }
    constexpr CMeter2 Center() const { return Rect().Center(); }
    // The layout does not know whether the default blueprint is used, so the caller has to say.
    // Keys that differ only in this are not equal.
    constexpr SitePropKey GetPropKey(bool useDefaultBlueprint) const {
        return {PropKey, GroupIndex, useDefaultBlueprint};
    }
    static void Describe(Record<SiteLayout>& record);
};

// Coord divides the smallest corner by 12 and drops the remainder, so a group that begins at chunk
// (24, 36) gets (2, 3).
struct SiteGroupLayout {
    SiteGroupIndex Index;
    CChunkRect Rect;

    constexpr CChunk2 Min() const { return Rect.Min; }
    constexpr CMeter2 Center() const { return Rect.Center(); }
    // Its place among squares of 12 chunks.
    constexpr Vector2Int Coord() const { return {Min().X.GetValue() / 12, Min().Z.GetValue() / 12}; }
    static void Describe(Record<SiteGroupLayout>& record);
};

// A set of site groups.
class SiteGroupBitField {
public:
    constexpr SiteGroupBitField() = default;
    // Explicit, as are the conversions from and to BitField64, so that a plain number is not taken
    // for a set of groups by accident.
    constexpr explicit SiteGroupBitField(std::uint64_t value) : _value(value) {}
    constexpr explicit SiteGroupBitField(BitField64 value) : _value(value) {}
    constexpr explicit operator BitField64() const { return _value; }

    constexpr int Count() const { return _value.Count(); }
    constexpr bool IsSet(SiteGroupIndex group) const { return _value[group.GetValue()]; }
    constexpr bool IsUnset(SiteGroupIndex group) const { return !IsSet(group); }
    constexpr void Set(int group) { _value.Set(group); }
    constexpr void Set(SiteGroupIndex group) { Set(group.GetValue()); }
    constexpr void Unset(int group) { _value.Unset(group); }
    constexpr void Unset(SiteGroupIndex group) { Unset(group.GetValue()); }

    // Returns a new set and leaves this one as it is, where Set changes the set in place. The
    // group becomes a mask of its own first, so adding one that is already there changes nothing.
    constexpr SiteGroupBitField operator|(SiteGroupIndex group) const {
        return *this + SiteGroupBitField(group.ToMask());
    }
    constexpr SiteGroupBitField operator+(SiteGroupBitField other) const {
        return SiteGroupBitField(_value | other._value);
    }
    constexpr SiteGroupBitField operator-(SiteGroupBitField other) const {
        return SiteGroupBitField(_value - other._value);
    }
    constexpr bool operator==(const SiteGroupBitField&) const = default;
    constexpr int GetHashCode() const { return _value.GetHashCode(); }

private:
    BitField64 _value;
};

// The set has to be that of the unlocked groups, as being in it is the whole test.
constexpr bool IsUnlocked(SiteGroupBitField groups, SiteGroupIndex group) { return groups.IsSet(group); }

// Declared ahead because SChunk2::ToMeter returns it. The body of that method has to wait until
// SMeter2 is complete.
struct SMeter2;

// Places on a site, from its smallest corner.
struct SChunk2 : PlaneCoord<SChunk2, UChunk> {
    using PlaneCoord::PlaneCoord;
    // Explicit, so an offset in chunks becomes a place only where the code says so.
    constexpr explicit SChunk2(const UChunk2& v) : PlaneCoord(v.X, v.Z) {}

    constexpr UChunk2 ToScalar() const { return {X, Z}; }
    constexpr SMeter2 ToMeter() const;
    constexpr Vector3Int ToUnit3() const { return ToScalar().ToUnit3(); }
    // The result is in metres and is a plain offset, not an SMeter2.
    constexpr UMeter2 Center() const { return ToScalar().Center(); }
    friend constexpr SChunk2 operator+(const SChunk2& place, const UChunk2& v) {
        return {place.X + v.X, place.Z + v.Z};
    }
};

struct SMeter2 : PlaneCoord<SMeter2, UMeter> {
    using PlaneCoord::PlaneCoord;
    // Not explicit, unlike in SChunk2, so ToMeter can return the metres of its offset directly.
    constexpr SMeter2(const UMeter2& v) : PlaneCoord(v.X, v.Z) {}

    constexpr UMeter2 ToScalar() const { return {X, Z}; }
    friend constexpr SMeter2 operator+(const SMeter2& place, const UMeter2& v) {
        return {place.X + v.X, place.Z + v.Z};
    }
};

constexpr SMeter2 SChunk2::ToMeter() const { return ToScalar().ToMeter(); }

// A set of up to 192 chunks of one site.
class SiteChunkBitField {
public:
    // The width is kept in one byte, so it must lie between 0 and 255.
    constexpr explicit SiteChunkBitField(int width) : _width(static_cast<std::uint8_t>(width)) {}

    // Chunks are counted row by row: with a width of 16, X 3 and Z 2 give 35. X must stay below
    // the width, or the index falls into the next row: X 16 and Z 0 give the same 16 as X 0 and Z
    // 1.
    constexpr int ToIndex(const SChunk2& chunk) const { return chunk.Z.GetValue() * _width + chunk.X.GetValue(); }
    // All of these throw an IndexOutOfRangeException above the last one.
    bool operator[](int index) const { return _fields[FieldOf(index)][index]; }
    bool operator[](const SChunk2& chunk) const { return (*this)[ToIndex(chunk)]; }
    // The field is given the whole index: for 70, field 1 is asked for 70 and not for 6, which
    // leaves the reduction to BitField64.
    void Set(int index) { _fields[FieldOf(index)].Set(index); }
    void Set(const SChunk2& chunk) { Set(ToIndex(chunk)); }
    void Unset(int index) { _fields[FieldOf(index)].Unset(index); }
    void Unset(const SChunk2& chunk) { Unset(ToIndex(chunk)); }

private:
    static std::size_t FieldOf(int index);

    std::uint8_t _width;
    // Three fields of 64 bits make the limit of 192 that FieldOf checks, so the two must change
    // together.
    std::array<BitField64, 3> _fields;
};

// A box in metres of a site.
struct SiteLocalCube {
    UMeter3 Min;
    UMeter3 Size;

    // Tests the whole cube of one metre that begins at v, not just the point. With Min 0 and Size
    // 2 on an axis, 1 is inside because it ends at 2, while 2 is outside.
    constexpr bool Inside(const UMeter3& v) const { return Min <= v && v + UMeter3(1, 1, 1) <= Min + Size; }
    constexpr bool operator==(const SiteLocalCube&) const = default;
    constexpr int GetHashCode() const { return CombineHash(Min.GetHashCode(), Size.GetHashCode()); }
};

}
