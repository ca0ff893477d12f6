#pragma once

#include <optional>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Records/JsonForm.h"

namespace Nimb::Base {

// How many perk Pipos a building needs for a buff.
struct VillageBuffUnlockByPerkCountInfo {
    Base::VillageBuffKey VillageBuffKey;
    int PerkPipoCount = 0;

    bool operator==(const VillageBuffUnlockByPerkCountInfo&) const = default;
};

}

namespace Nimb::Engine {

// A list of both numbers. An empty one is no buff, for which the member must be optional.
template <>
struct JsonForm<Base::VillageBuffUnlockByPerkCountInfo> {
    static void Read(JsonReader& reader, Base::VillageBuffUnlockByPerkCountInfo& value);
    static void Write(JsonWriter& writer, const Base::VillageBuffUnlockByPerkCountInfo& value);
};
template <>
struct JsonForm<std::optional<Base::VillageBuffUnlockByPerkCountInfo>> {
    using Optional = std::optional<Base::VillageBuffUnlockByPerkCountInfo>;

    static void Read(JsonReader& reader, Optional& value);
    static void Write(JsonWriter& writer, const Optional& value);
    static bool IsNull(const Optional& value) { return !value; }
};

}
