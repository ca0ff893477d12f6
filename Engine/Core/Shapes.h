#pragma once

#include "Engine/Core/Vector.h"

namespace Nimb::Engine {

// X and Y name the corner with the smallest coordinates.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    static constexpr Rect FromCorners(Vector2 min, Vector2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }

    constexpr Vector2 Min() const { return {x, y}; }
    constexpr Vector2 Max() const { return {x + width, y + height}; }
    constexpr Vector2 Size() const { return {width, height}; }
    constexpr Vector2 Center() const { return {x + width / 2, y + height / 2}; }
    // The far edges belong to the neighbour.
    constexpr bool Contains(Vector2 point) const {
        return point.x >= x && point.x < x + width && point.y >= y && point.y < y + height;
    }
    constexpr bool Overlaps(const Rect& other) const {
        return other.x < x + width && other.x + other.width > x && other.y < y + height && other.y + other.height > y;
    }
    constexpr bool operator==(const Rect&) const = default;
};

// An upright box.
struct Bounds {
    Vector3 Center;
    Vector3 Extents;

    static constexpr Bounds FromCorners(Vector3 min, Vector3 max) { return {(min + max) * 0.5f, (max - min) * 0.5f}; }

    constexpr Vector3 Min() const { return Center - Extents; }
    constexpr Vector3 Max() const { return Center + Extents; }
    constexpr Vector3 Size() const { return Extents * 2; }
    constexpr Bounds Encapsulating(Vector3 point) const {
        return FromCorners(Engine::Min(Min(), point), Engine::Max(Max(), point));
    }
    constexpr Bounds Encapsulating(const Bounds& other) const {
        return Encapsulating(other.Min()).Encapsulating(other.Max());
    }
    constexpr bool Contains(Vector3 point) const {
        return Engine::Min(point, Min()) == Min() && Engine::Max(point, Max()) == Max();
    }
    constexpr bool operator==(const Bounds&) const = default;
};

struct Ray {
    Vector3 Origin;
    Vector3 Direction;

    constexpr Vector3 GetPoint(float distance) const { return Origin + Direction * distance; }
};

// The points p with Normal * p + Distance = 0; the normal points to the positive side.
struct Plane {
    Vector3 Normal;
    float Distance = 0;

    static Plane Through(Vector3 point, Vector3 normal) {
        const Vector3 direction = normal.Normalized();
        return {direction, -Dot(direction, point)};
    }
    constexpr float DistanceTo(Vector3 point) const { return Dot(Normal, point) + Distance; }
    // Gives the distance along the ray, negative when the plane lies behind it; false unless it is ahead.
    bool Raycast(const Ray& ray, float& distance) const {
        const float slope = Dot(ray.Direction, Normal);
        distance = slope == 0 ? 0 : -DistanceTo(ray.Origin) / slope;
        return distance > 0;
    }
};

}
