/*
 * Lets the generated coordinate and rectangle messages be used like plain values: compared, hashed
 * as keys, built in one expression and read by their edges. The concepts list the accepted types
 * by name, which keeps these templates away from other messages that happen to have the same
 * accessors. The messages are only declared ahead here, so code that uses the templates must
 * include their full definitions.
 */
#pragma once

#include <concepts>
#include <functional>
#include <type_traits>

#include "Protocol/Fwd.h"

namespace Protocol::Protobuf {

template <class T>
concept GroundCoordinate = std::same_as<T, ProtoMeterCoord2> || std::same_as<T, ProtoChunkCoord2> ||
                           std::same_as<T, ProtoSubzoneCoord2> || std::same_as<T, ProtoZoneCoord2>;

template <class T>
concept SpaceCoordinate = std::same_as<T, ProtoMeterCoord3> || std::same_as<T, ProtoChunkCoord3> ||
                          std::same_as<T, ProtoSubzoneCoord3> || std::same_as<T, ProtoZoneCoord3>;

template <class T>
concept ProtoRect = std::same_as<T, ProtoMeterRect> || std::same_as<T, ProtoChunkRect> ||
                    std::same_as<T, ProtoSubzoneRect> || std::same_as<T, ProtoZoneRect>;

// Coordinates are equal when their components are, whatever unknown fields came with them.
template <GroundCoordinate Coordinate>
bool operator==(const Coordinate& a, const Coordinate& b) {
    // Being in the namespace of the messages, this operator is found by argument-dependent lookup,
    // also from inside standard containers.
    return a.x() == b.x() && a.z() == b.z();
}

template <SpaceCoordinate Coordinate>
bool operator==(const Coordinate& a, const Coordinate& b) {
    return a.x() == b.x() && a.z() == b.z() && a.y() == b.y();
}

// Rectangles get ordinary functions, so that only the source file has to include the message
// differencer.
bool operator==(const ProtoMeterRect& a, const ProtoMeterRect& b);
bool operator==(const ProtoChunkRect& a, const ProtoChunkRect& b);
bool operator==(const ProtoSubzoneRect& a, const ProtoSubzoneRect& b);
bool operator==(const ProtoZoneRect& a, const ProtoZoneRect& b);

}

template <Protocol::Protobuf::GroundCoordinate Coordinate>
struct std::hash<Coordinate> {
    // The unsigned factor makes negative coordinates wrap around instead of overflowing a signed
    // int. The order counts: 1, 2 gives 33, but 2, 1 gives 63.
    std::size_t operator()(const Coordinate& value) const { return 31u * value.x() + value.z(); }
};

template <Protocol::Protobuf::SpaceCoordinate Coordinate>
struct std::hash<Coordinate> {
    // For x 1, z 2 and y 3 this is 31 * 33 + 3 = 1026.
    std::size_t operator()(const Coordinate& value) const { return 31u * (31u * value.x() + value.z()) + value.y(); }
};

template <Protocol::Protobuf::ProtoRect Rect>
struct std::hash<Rect> {
    // Unknown fields and the presence of corners are left out. Equal rectangles still hash alike,
    // as a hash needs, and those that differ only there merely collide.
    std::size_t operator()(const Rect& value) const {
        const std::hash<std::remove_cvref_t<decltype(value.min())>> corner;
        return 31u * corner(value.min()) + corner(value.max());
    }
};

namespace Nimb::Protocol {

// The type cannot be deduced from the numbers, so callers have to name it, as in
// Make<ProtoChunkCoord2>(3, 5).
template <GroundCoordinate Coordinate>
Coordinate Make(int x, int z) {
    Coordinate coordinate;
    coordinate.set_x(x);
    coordinate.set_z(z);
    return coordinate;
}

// The height comes last, as in the messages.
template <SpaceCoordinate Coordinate>
Coordinate Make(int x, int z, int y) {
    Coordinate coordinate;
    coordinate.set_x(x);
    coordinate.set_z(z);
    coordinate.set_y(y);
    return coordinate;
}

template <ProtoRect Rect, GroundCoordinate Corner>
Rect Make(const Corner& min, const Corner& max) {
    // Only the rectangle's type has to be named, the corner's is deduced. Writing through the
    // mutable accessors also marks both corners as present. The order of min and max is not
    // checked.
    Rect rect;
    *rect.mutable_min() = min;
    *rect.mutable_max() = max;
    return rect;
}

int Left(const ProtoRect auto& rect) { return rect.min().x(); }
int Right(const ProtoRect auto& rect) { return rect.max().x(); }
int Bottom(const ProtoRect auto& rect) { return rect.min().z(); }
int Top(const ProtoRect auto& rect) { return rect.max().z(); }
// A plain difference of the corners, so a rectangle whose corners coincide has width 0.
int Width(const ProtoRect auto& rect) { return Right(rect) - Left(rect); }
int Height(const ProtoRect auto& rect) { return Top(rect) - Bottom(rect); }

// Rectangles that only share an edge do not overlap.
bool Overlay(const ProtoMeterRect& a, const ProtoMeterRect& b);
bool Overlay(const ProtoChunkRect& a, const ProtoChunkRect& b);
bool Overlay(const ProtoChunkCoord2& chunk, const ProtoMeterRect& rect);

// From the chunk's first metre to its last, so the rectangle is 11 wide.
ProtoMeterRect ToProtoMeterRect(const ProtoChunkCoord2& chunk);

}
