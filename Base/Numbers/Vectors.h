#pragma once

#include "Base/Numbers/Arithmetic.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Core/Shapes.h"

// Up is Y, and the ground lies in X and Z. A vector of two that stands for a place on the ground holds (x, z). Names
// such as XZY list the parts in their new order, with 0 for nothing and a lone Z for the value that is passed.
namespace Nimb::Base {

// clang-format off
constexpr Vector2 ZX(Vector3 v) { return {v.z, v.x}; }
constexpr Vector2 XY(Vector3 v) { return {v.x, v.y}; }
constexpr Vector2 YX(Vector3 v) { return {v.y, v.x}; }
constexpr Vector2 YX(Vector2 v) { return {v.y, v.x}; }
constexpr Vector2 YZ(Vector3 v) { return {v.y, v.z}; }
constexpr Vector2 ZY(Vector3 v) { return {v.z, v.y}; }
constexpr Vector3 X0Y(Vector2 v) { return {v.x, 0, v.y}; }
constexpr Vector3Int X0Y(Vector2Int v) { return {v.x, 0, v.y}; }
constexpr Vector3 XY0(Vector2 v) { return {v.x, v.y, 0}; }
constexpr Vector3Int XY0(Vector2Int v) { return {v.x, v.y, 0}; }
constexpr Vector3 XY0(Vector3 v) { return {v.x, v.y, 0}; }
constexpr Vector3 XYZ(Vector2 v, float z) { return {v.x, v.y, z}; }
constexpr Vector3Int XYZ(Vector2Int v, int z) { return {v.x, v.y, z}; }
constexpr Vector3 XZY(Vector2 v, float z) { return {v.x, z, v.y}; }
constexpr Vector3Int XZY(Vector2Int v, int z) { return {v.x, z, v.y}; }
constexpr Vector3 XZY(Vector3 v) { return {v.x, v.z, v.y}; }
constexpr Vector3Int XZY(Vector3Int v) { return {v.x, v.z, v.y}; }
constexpr Vector3 X0Z(Vector3 v) { return {v.x, 0, v.z}; }
constexpr Vector3 _0YZ(Vector3 v) { return {0, v.y, v.z}; }
constexpr Vector3 _0Y0(Vector3 v) { return {0, v.y, 0}; }

constexpr Vector3 WithX(Vector3 v, float x) { return {x, v.y, v.z}; }
constexpr Vector3 WithY(Vector3 v, float y) { return {v.x, y, v.z}; }
constexpr Vector3 WithZ(Vector3 v, float z) { return {v.x, v.y, z}; }
constexpr Vector3Int WithX(Vector3Int v, int x) { return {x, v.y, v.z}; }
constexpr Vector3Int WithY(Vector3Int v, int y) { return {v.x, y, v.z}; }
constexpr Vector3Int WithZ(Vector3Int v, int z) { return {v.x, v.y, z}; }
constexpr Vector2 WithX(Vector2 v, float x) { return {x, v.y}; }
constexpr Vector2 WithY(Vector2 v, float y) { return {v.x, y}; }
constexpr Vector3 WithPlusX(Vector3 v, float x) { return {v.x + x, v.y, v.z}; }
constexpr Vector3 WithPlusY(Vector3 v, float y) { return {v.x, v.y + y, v.z}; }
constexpr Vector3 WithPlusZ(Vector3 v, float z) { return {v.x, v.y, v.z + z}; }
constexpr Vector2 WithPlusX(Vector2 v, float x) { return {v.x + x, v.y}; }
constexpr Vector2 WithPlusY(Vector2 v, float y) { return {v.x, v.y + y}; }
// clang-format on

constexpr Vector2 Scale(Vector2 v, float x, float y) { return {v.x * x, v.y * y}; }
constexpr Vector3 InverseScale(Vector3 v, Vector3 scale) { return v / scale; }
constexpr float Area(Vector2 v) { return v.x * v.y; }
constexpr int Area(Vector2Int v) { return v.x * v.y; }
constexpr Vector2Int Negate(Vector2Int v) { return -v; }
constexpr Vector3 ToFloat(Vector3Int v) {
    return {static_cast<float>(v.x), static_cast<float>(v.y), static_cast<float>(v.z)};
}
constexpr Vector3 Half(Vector3Int v) { return ToFloat(v) * 0.5f; }
constexpr Vector3 DivFloat(Vector3Int v, float divisor) { return ToFloat(v) / divisor; }
constexpr Vector3Int DivInt(Vector3Int v, int divisor) {
    return {Quotient(v.x, divisor), Quotient(v.y, divisor), Quotient(v.z, divisor)};
}
// A quarter turn clockwise.
constexpr Vector2 Rotate90(Vector2 v) { return {v.y, -v.x}; }

Vector3 Clamp(Vector3 v, Vector3 min, Vector3 max);
Vector2Int Floor(Vector2 v);
Vector3Int Floor(Vector3 v);
// Halves go to the even neighbour.
Vector3Int Round(Vector3 v);

// But for what rounding in the millionths does.
bool Approximately(float a, float b);
bool Approximately(Vector2 a, Vector2 b);
bool Approximately(Vector3 a, Vector3 b);
bool Approximately(Quaternion a, Quaternion b);
bool Approximately(Vector2 a, Vector2 b, float tolerance);

float EulerAngleAsRad(Vector2 direction);
float EulerAngleAsDeg(Vector2 direction);
Vector2 RadTo2(float radians);
Vector2 DegTo2(float degrees);
// 0 to 360, without 360 itself.
float WrapDeg(float degrees);

bool InsideSquare(Vector2 point, Vector2 center, float halfWidth, float offsetX, float offsetY);
// 0 inside.
float SqrDistance(const Rect& rect, Vector2 point);
float Distance(const Rect& rect, Vector2 point);
// What makes a thing fit into the reference box; never above 1.
float ReferenceScale(Vector3 size, float referenceSize, float referenceHeight);
float ReferenceScale(Vector3Int size, float referenceSize, float referenceHeight);

float RandomBetweenXY(Vector2 range);
// Looks random, but is the same for a cell everywhere: the decoration of the world hangs on it.
int GetRandomInt(Vector2Int cell, int divisor, int seed);
int GetRandomFullInt(Vector2Int cell, int seed);

}
