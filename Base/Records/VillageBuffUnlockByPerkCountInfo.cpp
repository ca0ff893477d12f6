/*
 * Converts a buff requirement to and from a list of two integers. The plain form reads through the
 * optional one, so that both share its checks.
 */
#include "Base/Records/VillageBuffUnlockByPerkCountInfo.h"

namespace Nimb::Engine {

using Info = Base::VillageBuffUnlockByPerkCountInfo;

void JsonForm<std::optional<Info>>::Read(JsonReader& reader, Optional& value) {
    value.reset();
    if (reader.IsNull()) return;
    std::vector<int> numbers;
    JsonForm<std::vector<int>>::Read(reader, numbers);
    // Only a length of one fails: [] gives no value, while [7, 3] gives key 7 and count 3.
    if (numbers.size() == 1) reader.Fail("the list is too short");
    if (!numbers.empty()) value = Info{Base::VillageBuffKey(numbers[0]), numbers[1]};
}

void JsonForm<std::optional<Info>>::Write(JsonWriter& writer, const Optional& value) {
    value ? JsonForm<Info>::Write(writer, *value) : writer.WriteNull();
}

void JsonForm<Info>::Read(JsonReader& reader, Info& value) {
    std::optional<Info> info;
    JsonForm<std::optional<Info>>::Read(reader, info);
    // Null and an empty list both end here.
    if (!info) reader.Fail("the list is too short");
    value = *info;
}

void JsonForm<Info>::Write(JsonWriter& writer, const Info& value) {
    JsonForm<std::array<int, 2>>::Write(writer, {value.VillageBuffKey.GetValue(), value.PerkPipoCount});
}

}
