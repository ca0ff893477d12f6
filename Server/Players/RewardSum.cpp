/*
 * Adds up rewards kind by kind through their JSON form and writes the sum as JSON again. Add turns
 * a reward into text and hands the value under each key to the Part of that key, which chooses by
 * the JSON type where to count it. ToJson goes over the same parts in the order of their keys.
 */
#include "Server/Players/RewardSum.h"

#include <algorithm>
#include <cstdio>
#include <ranges>

#include "Engine/Records/Json.h"

namespace Nimb::Server {

void RewardSum::Add(const RewardItems& rewards) {
    JsonReader::Read(Json::Write(rewards), [this](JsonReader& reader) {
        reader.ReadObject([this](std::string_view kind, JsonReader& part) { _parts[std::string(kind)].Add(part); });
    });
}

bool RewardSum::IsEmpty() const { return std::ranges::all_of(std::views::values(_parts), &Part::IsEmpty); }

void RewardSum::Part::Add(JsonReader& reader) {
    if (reader.Kind() == JsonKind::Integer) {
        Points += reader.ReadInteger();
        return;
    }
    if (reader.Kind() == JsonKind::Object) {
        return reader.ReadObject([this](std::string_view currency, JsonReader& amount) {
            // A new currency starts at 0, so 100 and then 50 BlockPiece leave 150.
            Currencies[std::string(currency)] += amount.ReadInteger();
        });
    }
    reader.ReadArray([this](JsonReader& item) {
        const std::string text = item.ReadRaw();
        int key = 0, amount = 0;
        // Two times [1003,2] become one entry of 4 for key 1003. An item that does not begin with
        // two integers is kept as its own text, and twice if it comes twice.
        if (std::sscanf(text.c_str(), "[%d,%d]", &key, &amount) == 2) {
            Items[key] += amount;
        } else {
            Others.push_back(text);
        }
    });
}

std::string RewardSum::ToJson() const {
    JsonWriter writer;
    writer.WriteObject([&] {
        for (const auto& [kind, part] : _parts) {
            // A part can be there and hold nothing, such as after a 0 or an empty array.
            if (part.IsEmpty()) continue;
            writer.WriteKey(kind);
            part.Write(writer);
        }
    });
    return writer.TakeText();
}

void RewardSum::Part::Write(JsonWriter& writer) const {
    // A kind is written in one form only, the first that is filled, so all rewards of a kind must
    // come in the same form.
    if (Points != 0) return writer.WriteInteger(Points);
    if (!Currencies.empty()) return JsonForm<decltype(Currencies)>::Write(writer, Currencies);
    writer.WriteArray([&] {
        for (const auto& [key, amount] : Items) JsonForm<IntPair>::Write(writer, {key, amount});
        for (const std::string& item : Others) writer.WriteRaw(item);
    });
}

}
