/*
 * Declares the engine's core types by name alone, so that headers can point or refer to them
 * without including their definitions.
 */
#pragma once

namespace Nimb::Engine {

struct Color32;
class Curve;
class DateTime;
class FormatArgument;
class Gradient;
class Guid;
class InternedText;
class Object;
struct Bounds;
struct Color;
struct Matrix4x4;
struct Plane;
struct Quaternion;
struct Ray;
struct Rect;
struct Vector2;
struct Vector2Int;
struct Vector3;
struct Vector3Int;
struct Vector4;

template <class T>
class Handle;
template <class... Arguments>
class Event;

}
