/*
 * Turns small value types of the engine into JSON and back. Vectors, rectangles and quaternions
 * pass through ReadNumbers and WriteNumbers, which borrow the form of std::array, so each is a
 * list of fixed length. Curves and gradients are built from such lists, while colours and dates
 * are single texts. Each Read gathers its input in locals and assigns last, so a read that throws
 * leaves the value as it was.
 */
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {

// A list that is too short is refused by the array's form, as [1] is for a Vector2Int.
template <std::size_t Size, class Number>
std::array<Number, Size> ReadNumbers(JsonReader& reader) {
    std::array<Number, Size> numbers{};
    JsonForm<std::array<Number, Size>>::Read(reader, numbers);
    return numbers;
}

// Callers must name both template arguments, as neither can be deduced from a braced list.
template <class Number, std::size_t Size>
void WriteNumbers(JsonWriter& writer, const std::array<Number, Size>& numbers) {
    JsonForm<std::array<Number, Size>>::Write(writer, numbers);
}

}

void JsonForm<Vector2>::Read(JsonReader& reader, Vector2& value) {
    const auto [x, y] = ReadNumbers<2, float>(reader);
    value = {x, y};
}
void JsonForm<Vector2>::Write(JsonWriter& writer, Vector2 v) { WriteNumbers<float, 2>(writer, {v.x, v.y}); }

void JsonForm<Vector3>::Read(JsonReader& reader, Vector3& value) {
    const auto [x, y, z] = ReadNumbers<3, float>(reader);
    value = {x, y, z};
}
void JsonForm<Vector3>::Write(JsonWriter& writer, Vector3 v) { WriteNumbers<float, 3>(writer, {v.x, v.y, v.z}); }

void JsonForm<Vector4>::Read(JsonReader& reader, Vector4& value) {
    const auto [x, y, z, w] = ReadNumbers<4, float>(reader);
    value = {x, y, z, w};
}
void JsonForm<Vector4>::Write(JsonWriter& writer, Vector4 v) { WriteNumbers<float, 4>(writer, {v.x, v.y, v.z, v.w}); }

void JsonForm<Vector2Int>::Read(JsonReader& reader, Vector2Int& value) {
    // Read as int, since a float holds every whole number exactly only up to 16777216.
    const auto [x, y] = ReadNumbers<2, int>(reader);
    value = {x, y};
}
void JsonForm<Vector2Int>::Write(JsonWriter& writer, Vector2Int v) { WriteNumbers<int, 2>(writer, {v.x, v.y}); }

void JsonForm<Vector3Int>::Read(JsonReader& reader, Vector3Int& value) {
    const auto [x, y, z] = ReadNumbers<3, int>(reader);
    value = {x, y, z};
}
void JsonForm<Vector3Int>::Write(JsonWriter& writer, Vector3Int v) { WriteNumbers<int, 3>(writer, {v.x, v.y, v.z}); }

void JsonForm<Quaternion>::Read(JsonReader& reader, Quaternion& value) {
    // w comes last, so the rotation that turns nothing is [0, 0, 0, 1].
    const auto [x, y, z, w] = ReadNumbers<4, float>(reader);
    value = {x, y, z, w};
}
void JsonForm<Quaternion>::Write(JsonWriter& writer, Quaternion q) {
    WriteNumbers<float, 4>(writer, {q.x, q.y, q.z, q.w});
}

void JsonForm<Rect>::Read(JsonReader& reader, Rect& value) {
    // The last two numbers are a size and not a far corner.
    const auto [x, y, width, height] = ReadNumbers<4, float>(reader);
    value = {x, y, width, height};
}
void JsonForm<Rect>::Write(JsonWriter& writer, Rect r) {
    WriteNumbers<float, 4>(writer, {r.x, r.y, r.width, r.height});
}

void JsonForm<Color>::Read(JsonReader& reader, Color& value) {
    const auto color = Color::TryParse(reader.ReadText());
    // Fail has to end the read by throwing, because the next line takes the colour without asking
    // again.
    if (!color) reader.Fail("not a colour");
    value = *color;
}
void JsonForm<Color>::Write(JsonWriter& writer, Color color) { writer.WriteText("#" + color.ToHexRgba()); }

void JsonForm<Curve>::Read(JsonReader& reader, Curve& value) {
    std::vector<CurveKey> keys;
    reader.ReadArray([&](JsonReader& item) {
        // An item [0, 1, 0, 2] is a key at time 0 with value 1, InTangent 0 and OutTangent 2.
        const auto [time, height, in, out] = ReadNumbers<4, float>(item);
        keys.push_back({time, height, in, out});
    });
    value = Curve(std::move(keys));
}
void JsonForm<Curve>::Write(JsonWriter& writer, Curve curve) {
    writer.WriteArray([&] {
        for (const CurveKey& key : curve.Keys()) {
            WriteNumbers<float, 4>(writer, {key.Time, key.Value, key.InTangent, key.OutTangent});
        }
    });
}

// One list of [time, red, green, blue] and one of [time, alpha].
void JsonForm<Gradient>::Read(JsonReader& reader, Gradient& value) {
    std::vector<ColorKey> colors;
    std::vector<AlphaKey> alphas;
    // The two members may come in either order, since the gradient is built only after both lists
    // are gathered. One that is absent leaves its list empty.
    reader.ReadObject([&](std::string_view name, JsonReader& member) {
        member.ReadArray([&](JsonReader& item) {
            if (name == "colors") {
                const auto [time, r, g, b] = ReadNumbers<4, float>(item);
                // The alpha of 1 is a filler, as transparency has keys and times of its own in the
                // other list.
                colors.push_back({time, {r, g, b, 1}});
            } else {
                const auto [time, alpha] = ReadNumbers<2, float>(item);
                alphas.push_back({time, alpha});
            }
        });
    });
    value = Gradient(std::move(colors), std::move(alphas));
}
void JsonForm<Gradient>::Write(JsonWriter& writer, Gradient gradient) {
    writer.WriteObject([&] {
        writer.WriteKey("colors");
        writer.WriteArray([&] {
            for (const auto& [time, color] : gradient.ColorKeys()) {
                WriteNumbers<float, 4>(writer, {time, color.r, color.g, color.b});
            }
        });
        writer.WriteKey("alphas");
        writer.WriteArray([&] {
            for (const auto& [time, alpha] : gradient.AlphaKeys()) WriteNumbers<float, 2>(writer, {time, alpha});
        });
    });
}

void JsonForm<DateTime>::Read(JsonReader& reader, DateTime& value) {
    const auto time = DateTime::TryParse(reader.ReadText());
    if (!time) reader.Fail("not a date");
    value = *time;
}
void JsonForm<DateTime>::Write(JsonWriter& writer, DateTime time) {
    // Turned into UTC first, because the Z at the end stands for no distance from UTC. Without
    // that, a local time would be written as another moment.
    writer.WriteText(time.ToUniversalTime().ToString("o") + "Z");
}

}
