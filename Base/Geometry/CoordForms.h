/*
 * Teaches the JSON reader and writer the coordinate types by specialising JsonForm for each. Types
 * on the ground inherit one shared template, while those in space declare functions of their own.
 */
#pragma once

#include "Base/Geometry/BlockCoord.h"
#include "Base/Geometry/BlockFaceCoord.h"
#include "Engine/Records/JsonForm.h"

// In the data files coordinates are lists of numbers: [x, z] on the ground and [x, z, y] in space.
namespace Nimb::Engine {

// Fits a type that can be assigned from two integers and whose X and Z have a GetValue.
template <class Coord>
struct GroundForm {
    static void Read(JsonReader& reader, Coord& value) {
        // Zeroed first, so that no number is ever uninitialised.
        std::array<int, 2> numbers{};
        JsonForm<std::array<int, 2>>::Read(reader, numbers);
        value = {numbers[0], numbers[1]};
    }
    static void Write(JsonWriter& writer, const Coord& value) {
        JsonForm<std::array<int, 2>>::Write(writer, {value.X.GetValue(), value.Z.GetValue()});
    }
};

// The static functions are inherited, so another type on the ground needs no more than such an
// empty specialisation.
template <>
struct JsonForm<Base::UMeter2> : GroundForm<Base::UMeter2> {};
template <>
struct JsonForm<Base::UChunk2> : GroundForm<Base::UChunk2> {};
template <>
struct JsonForm<Base::CChunk2> : GroundForm<Base::CChunk2> {};

template <>
struct JsonForm<Base::UMeter3> {
    static void Read(JsonReader& reader, Base::UMeter3& value);
    static void Write(JsonWriter& writer, const Base::UMeter3& value);
};
template <>
struct JsonForm<Base::BlockFaceCoord> {
    static void Read(JsonReader& reader, Base::BlockFaceCoord& value);
    static void Write(JsonWriter& writer, const Base::BlockFaceCoord& value);
};
// In half metres.
template <>
struct JsonForm<Base::BlockCoord3> {
    static void Read(JsonReader& reader, Base::BlockCoord3& value);
    static void Write(JsonWriter& writer, const Base::BlockCoord3& value);
};

}
