/*
 * Defines pairs of X and Z as separate types for offsets and positions, in metres and in chunks,
 * so that mixing them up fails to compile. Shared arithmetic comes from base templates that
 * receive the derived type as an argument and can therefore return it. Subtracting positions
 * generally yields an offset type, and adding an offset to a position moves it. Conversions into a
 * type defined further down are declared in the struct and get their bodies once that type is
 * complete.
 */
#pragma once

#include "Base/Geometry/Plane.h"
#include "Base/Geometry/XZ.h"

namespace Nimb::Base {

struct UMeter2 : PlaneOffset<UMeter2, UMeter>, MeterPlane<UMeter2, UChunk2>, SceneVectors<UMeter2, 1> {
    using PlaneOffset::PlaneOffset;

    static UMeter2 Floor(Vector3 v);

    // The product keeps its sign: -2 by 3 gives -6, so it is an area only for sizes that are not
    // negative.
    constexpr int Area() const { return X.GetValue() * Z.GetValue(); }
    // Rounds down, where the division by / goes towards zero.
    constexpr UMeter2 EuclideanDivide(int divisor) const {
        // Base:: is needed because this member hides the free function of the same name. -7 by 2
        // gives -4 here, where rounding towards zero gives -3. A divisor of 0 gives 0.
        return {Base::EuclideanDivide(X.GetValue(), divisor), Base::EuclideanDivide(Z.GetValue(), divisor)};
    }
    friend constexpr UMeter2 operator/(const UMeter2& v, int divisor) { return {v.X / divisor, v.Z / divisor}; }

    constexpr Vector3Int Untype3() const { return ToUnit3(); }
    constexpr Vector3Int ToInt3(int y = 0) const { return ToUnit3(y); }
    constexpr UMeter3 To3(UMeter y = UMeter()) const;
    constexpr explicit operator UMeter3() const;
    // Being implicit, this lets metres be passed straight to the Round functions of the chunk
    // types. The conversion to UMeter3 has to be written out.
    constexpr operator XZ() const { return XZ(ToUnit2F()); }
    std::string ToString() const { return PlaneCoord::ToString() + ":UMeter2"; }
};

struct UChunk2 : PlaneOffset<UChunk2, UChunk>, ChunkPlane<UChunk2, UMeter2>, SceneVectors<UChunk2, MetersPerChunk> {
    using PlaneOffset::PlaneOffset;
    static const UMeter2 HalfInMeter;
    static const Vector3 HalfInUnit3;

    // Of metres, to the nearest chunk.
    static UChunk2 Round(const XZ& meters);

    // Answers in metres, because an odd number of chunks has no half in whole chunks.
    constexpr UMeter2 Half() const { return {X.Half(), Z.Half()}; }
    // The middle of the chunk that lies at this offset.
    constexpr UMeter2 Center() const { return ToMeter() + UMeter2::Uniform(MetersPerChunk / 2); }
    // Compares signed values, not lengths: for {-5, 2} this is -5 and Long is 2.
    constexpr UChunk Short() const { return X < Z ? X : Z; }
    constexpr UChunk Long() const { return X > Z ? X : Z; }
    // Swaps the sides without changing a sign, which suits a size such as 2x3 but does not rotate
    // an offset.
    constexpr UChunk2 Transpose() const { return {Z, X}; }
    // Avoids the square root, so compare it with a squared distance: {3, 4} gives 25.
    constexpr int SqrMagnitude() const { return (X * X + Z * Z).GetValue(); }
    constexpr int Area() const { return (X * Z).GetValue(); }
    UChunk2 GetAdjacent(Dir2 direction) const;
    // "2x3"
    std::string ToDisplayString() const;
};

struct GMeter2 : PlanePosition<GMeter2, GMeter, UMeter2>, MeterPlane<GMeter2, GChunk2> {
    using PlanePosition::PlanePosition;

    static GMeter2 Round(Vector3 v);

    constexpr Vector2Int ToVector2() const { return Untype(); }
    constexpr Vector3Int ToVector3() const { return {X.GetValue(), 0, Z.GetValue()}; }
    constexpr GMeter3 To3(UMeter y = UMeter()) const;
    // Reinterprets the position as its offset from zero. The numbers stay the same and only the
    // protection by type is given up.
    constexpr UMeter2 ForceToScalar() const { return {X.GetValue(), Z.GetValue()}; }
};

// The last argument of PlanePosition is the type of a difference, here UChunk2, which
// GetManhattanDistance relies on.
struct GChunk2 : PlanePosition<GChunk2, GChunk, UChunk2>, ChunkPlane<GChunk2, GMeter2> {
    using PlanePosition::PlanePosition;

    int GetManhattanDistance(const GChunk2& to) const;
};

struct FMeter2 : LocalPlanePosition<FMeter2, FMeter, UMeter2>, SceneVectors<FMeter2, 1> {
    using LocalPlanePosition::LocalPlanePosition;

    static FMeter2 Round(float x, float z);
    static FMeter2 Round(const XZ& v) { return Round(v.X, v.Z); }
    // Ignores the height and, like the overload above, ends in the one that takes two floats.
    static FMeter2 Round(Vector3 v) { return Round(v.x, v.z); }
    static FMeter2 Floor(Vector3 v);

    constexpr Vector3Int Untype3() const { return ToUnit3(); }
    constexpr Vector3Int ToInt3(int y = 0) const { return ToUnit3(y); }
    constexpr FMeter3 To3(UMeter y = UMeter()) const;
    constexpr explicit operator FMeter3() const;
    constexpr operator XZ() const { return XZ(ToUnit2F()); }
    // FChunk2 is still incomplete at this point, so the body follows below.
    constexpr FChunk2 FloorToChunk() const;
    std::string ToString() const { return PlaneCoord::ToString() + ":FMeter2"; }
};

struct FChunk2 : LocalPlanePosition<FChunk2, FChunk, UChunk2>,
                 ChunkPlane<FChunk2, FMeter2>,
                 SceneVectors<FChunk2, MetersPerChunk> {
    using LocalPlanePosition::LocalPlanePosition;

    static FChunk2 Round(const XZ& meters);

    FChunk2 GetAdjacent(Dir2 direction) const;
    // "2X3"
    std::string ToDisplayString() const;
};

// Two places within a cell differ by another one, unlike those of the other kinds.
struct CMeter2 : LocalPlanePosition<CMeter2, CMeter, UMeter2, CMeter2>, SceneVectors<CMeter2, 1> {
    using LocalPlanePosition::LocalPlanePosition;

    constexpr Vector3Int ToInt3() const { return ToUnit3(); }
    // Explicit, unlike in UMeter2 and FMeter2, so a caller of CChunk2::Round has to write the
    // conversion out.
    constexpr explicit operator XZ() const { return XZ(ToUnit2F()); }
    // The middle of this square metre.
    constexpr Vector3 Center() const { return ToUnit3F() + Vector3(0.5f, 0, 0.5f); }
    // Cells have no places below zero, for which this would be the next chunk.
    constexpr CChunk2 GetContainingChunk() const;
    // "1,2"
    std::string ToString() const;
};

struct CChunk2 : LocalPlanePosition<CChunk2, CChunk, UChunk2>,
                 ChunkPlane<CChunk2, CMeter2>,
                 SceneVectors<CChunk2, MetersPerChunk> {
    using LocalPlanePosition::LocalPlanePosition;

    static CChunk2 Round(const XZ& meters);

    // ToMeter gives the smallest corner of the chunk, and half a chunk along both axes leads from
    // there to the middle.
    constexpr CMeter2 Center() const { return ToMeter() + UMeter2::Uniform(MetersPerChunk / 2); }
    constexpr CChunk2 Translate(int x, int z) const { return *this + UChunk2(x, z); }
    // The y of the step counts along Z, since Vector2Int has no z.
    constexpr CChunk2 Translate(Vector2Int step) const { return Translate(step.x, step.y); }
    CChunk2 Translate(Dir2 direction) const;
    CChunk2 GetAdjacent(Dir2 direction) const { return Translate(direction); }
    // "2X3"
    std::string ToDisplayString() const;
};

// Written out as a number, whereas Center derives its half from MetersPerChunk, so a new chunk
// size has to be entered here and in HalfInUnit3 as well.
inline constexpr UMeter2 UChunk2::HalfInMeter{6, 6};
inline constexpr Vector3 UChunk2::HalfInUnit3{6, 0, 6};

constexpr FChunk2 FMeter2::FloorToChunk() const { return {X.FloorToChunk(), Z.FloorToChunk()}; }
constexpr CChunk2 CMeter2::GetContainingChunk() const {
    return {X.GetValue() / MetersPerChunk, Z.GetValue() / MetersPerChunk};
}

// Where the pivot of a footprint lies in it after the turn, from its smallest corner.
UChunk2 GetPivotCorner(const UChunk2& turnedSize, RotationCW4 rotation);
// The smallest chunk of a footprint that was turned clockwise about its pivot. The size is that before the turn.
CChunk2 GetMinPosition(const CChunk2& pivot, const UChunk2& size, RotationCW4 rotation);
FChunk2 GetMinPosition(const FChunk2& pivot, const UChunk2& size, RotationCW4 rotation);

}
