#pragma once

#include "Base/Geometry/Direction.h"

// Blocks lie on a grid of half metres, the parts of a building's shell on one of four metres.
namespace Nimb::Base {

struct BlockCoord2;

// Half metres, hence the doubled numbers.
struct BlockCoord3 {
    UHalfMeter DoubledX;
    UHalfMeter DoubledZ;
    UHalfMeter DoubledY;

    static const BlockCoord3 Zero;

    constexpr BlockCoord3() = default;
    constexpr BlockCoord3(UHalfMeter x, UHalfMeter z, UHalfMeter y = UHalfMeter())
        : DoubledX(x), DoubledZ(z), DoubledY(y) {}
    constexpr BlockCoord3(int doubledX, int doubledZ, int doubledY)
        : DoubledX(doubledX), DoubledZ(doubledZ), DoubledY(doubledY) {}
    constexpr explicit BlockCoord3(const UMeter2& ground, int height = 0)
        : BlockCoord3(ground.X, ground.Z, UMeter(height)) {}
    constexpr explicit BlockCoord3(const UMeter3& v) : BlockCoord3(v.X, v.Z, v.Y) {}
    static constexpr BlockCoord3 FromHalfMeter3(Vector3Int v) { return {v.x, v.z, v.y}; }
    // To the nearest half metre, and from between two to the even one.
    static BlockCoord3 Round(Vector3 v);

    // The half metres as they are, with the height last.
    constexpr std::array<int, 3> Untype() const {
        return {DoubledX.GetValue(), DoubledZ.GetValue(), DoubledY.GetValue()};
    }
    constexpr Vector3 ToUnit() const { return {DoubledX.ToUnit(), DoubledY.ToUnit(), DoubledZ.ToUnit()}; }
    UMeter3 RoundToMeter() const { return UMeter3::Round(ToUnit()); }
    constexpr explicit operator BlockCoord2() const;

    constexpr BlockCoord3 operator+(const BlockCoord3& v) const {
        return {DoubledX + v.DoubledX, DoubledZ + v.DoubledZ, DoubledY + v.DoubledY};
    }
    constexpr BlockCoord3 operator-(const BlockCoord3& v) const {
        return {DoubledX - v.DoubledX, DoubledZ - v.DoubledZ, DoubledY - v.DoubledY};
    }
    constexpr bool operator==(const BlockCoord3&) const = default;
    constexpr int GetHashCode() const {
        return CombineHash(CombineHash(DoubledX.GetValue(), DoubledZ.GetValue()), DoubledY.GetValue());
    }
    // "[2, 4, 6]"
    std::string ToString() const;
};

struct BlockCoord2 {
    UHalfMeter DoubledX;
    UHalfMeter DoubledZ;

    constexpr BlockCoord2() = default;
    constexpr BlockCoord2(UHalfMeter x, UHalfMeter z) : DoubledX(x), DoubledZ(z) {}
    constexpr explicit BlockCoord2(const UMeter2& v) : BlockCoord2(v.X, v.Z) {}
    static BlockCoord2 FromUnitByFloor(float x, float z);

    constexpr BlockCoord3 To3() const { return {DoubledX, DoubledZ}; }
    constexpr explicit operator BlockCoord3() const { return To3(); }
    constexpr Vector3 ToUnit(float y) const { return {DoubledX.ToUnit(), y, DoubledZ.ToUnit()}; }
    constexpr bool operator==(const BlockCoord2&) const = default;
    std::string ToString() const { return TupleText({DoubledX.GetValue(), DoubledZ.GetValue()}); }
};

inline constexpr BlockCoord3 BlockCoord3::Zero{};
constexpr BlockCoord3::operator BlockCoord2() const { return {DoubledX, DoubledZ}; }

struct BlockCube;

struct UBlock2 : PlaneOffset<UBlock2, UBlock> {
    using PlaneOffset::PlaneOffset;

    // The grid cell around a place. Cells are centred on multiples of four metres.
    static constexpr UBlock2 Round(const UMeter2& place) {
        const UMeter2 cell = (place + UMeter2(2, 2)).EuclideanDivide(MetersPerBlock);
        return UBlock2(cell.Untype());
    }
    // From the grid cell of a box's smallest cell to that of its largest one.
    static void MinMax(const BlockCube& cube, UBlock2& min, UBlock2& size);

    constexpr UMeter2 ToMeter() const { return {X.ToMeter(), Z.ToMeter()}; }
    constexpr Vector3 ToUnit() const { return ToMeter().ToUnit3F(); }
    constexpr explicit operator UBlock3() const;
    std::string ToString() const { return PlaneCoord::ToString() + ":UBlock2"; }
};

struct UBlock3 : SpaceOffset<UBlock3, UBlock, UBlock2> {
    using SpaceOffset::SpaceOffset;
    std::string ToString() const { return SpaceCoord::ToString() + ":UBlock3"; }
};

constexpr UBlock2::operator UBlock3() const { return {X, Z, UBlock()}; }

// Where a part of a building's shell lies: grid cells on the ground, metres in height.
struct BuildingBlockCoord {
    UBlock X;
    UBlock Z;
    UMeter Height;

    constexpr BuildingBlockCoord() = default;
    constexpr BuildingBlockCoord(UBlock x, UBlock z, UMeter height) : X(x), Z(z), Height(height) {}
    constexpr BuildingBlockCoord(int x, int z, int height) : X(x), Z(z), Height(height) {}
    constexpr explicit BuildingBlockCoord(Vector3Int v) : BuildingBlockCoord(v.x, v.z, v.y) {}
    static constexpr BuildingBlockCoord Round(const UMeter3& place) {
        const UBlock2 cell = UBlock2::Round(place.To2());
        return {cell.X, cell.Z, place.Y};
    }

    // The place beside a part of that size, or on top of it. There is none below.
    BuildingBlockCoord GetAdjacent(Dir3 direction, const UMeter3& size) const;
    // Where another part snaps onto this one.
    BuildingBlockCoord GetHardMagnetPosition(Dir3 direction, const UMeter3& size) const;

    constexpr UBlock2 ToGround() const { return {X, Z}; }
    constexpr Vector2Int GetXZValue() const { return ToGround().Untype(); }
    constexpr Vector3Int ToNative() const { return {X.GetValue(), Height.GetValue(), Z.GetValue()}; }
    // The middle of the grid cell, then its smallest corner.
    constexpr UMeter3 ToDelta() const { return ToGround().ToMeter().To3(Height); }
    constexpr UMeter3 ToMin() const { return ToDelta() - UMeter2(2, 2); }

    constexpr BuildingBlockCoord operator+(const BuildingBlockCoord& v) const {
        return {X + v.X, Z + v.Z, Height + v.Height};
    }
    constexpr BuildingBlockCoord operator-(const BuildingBlockCoord& v) const {
        return {X - v.X, Z - v.Z, Height - v.Height};
    }
    constexpr bool operator==(const BuildingBlockCoord&) const = default;
    constexpr int GetHashCode() const { return CombineHash(ToGround().GetHashCode(), Height.GetValue()); }
    // "(1, 2 / 3)"
    std::string ToString() const;
};

}
