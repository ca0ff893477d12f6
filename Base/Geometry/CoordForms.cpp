/*
 * Reads and writes places in space as three numbers, with the height last. All types here share
 * the same form of an array, so each pair of Read and Write must keep to that one order.
 */
#include "Base/Geometry/CoordForms.h"

namespace Nimb::Engine {

namespace {

using Numbers = std::array<int, 3>;

Numbers ReadNumbers(JsonReader& reader) {
    Numbers numbers{};
    JsonForm<Numbers>::Read(reader, numbers);
    return numbers;
}

}

void JsonForm<Base::UMeter3>::Read(JsonReader& reader, Base::UMeter3& value) {
    const auto [x, z, y] = ReadNumbers(reader);
    value = {x, z, y};
}
void JsonForm<Base::UMeter3>::Write(JsonWriter& writer, const Base::UMeter3& value) {
    // Z comes before Y, to match what Read takes apart.
    JsonForm<Numbers>::Write(writer, {value.X.GetValue(), value.Z.GetValue(), value.Y.GetValue()});
}

void JsonForm<Base::BlockFaceCoord>::Read(JsonReader& reader, Base::BlockFaceCoord& value) {
    const auto [x, z, y] = ReadNumbers(reader);
    value = {x, z, y};
}
void JsonForm<Base::BlockFaceCoord>::Write(JsonWriter& writer, const Base::BlockFaceCoord& value) {
    // Converted first, so the text is that of the equal UMeter3.
    JsonForm<Base::UMeter3>::Write(writer, Base::UMeter3(value));
}

void JsonForm<Base::BlockCoord3>::Read(JsonReader& reader, Base::BlockCoord3& value) {
    const auto [x, z, y] = ReadNumbers(reader);
    value = {x, z, y};
}
void JsonForm<Base::BlockCoord3>::Write(JsonWriter& writer, const Base::BlockCoord3& value) {
    // The doubled values are written as they are, which keeps half metres whole: 1.5 metres become
    // 3.
    JsonForm<Numbers>::Write(writer, {value.DoubledX.GetValue(), value.DoubledZ.GetValue(), value.DoubledY.GetValue()});
}

}
