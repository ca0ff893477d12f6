/*
 * Turns the texts that name a setting into a target and a number, and back again. The target
 * decides which of two enums the number belongs to, so both directions look at it first. Text keys
 * for display and names for the log are made from the same pair.
 */
#include "Features/MultiPlay/Model/Settings/PlaySettingKeys.h"

#include "Base/Types/PlayerKeys.h"
#include "Engine/Core/Text.h"

namespace Nimb::Game {

namespace {

template <class Enum>
Enum ParseSetting(const std::string& name) {
    const auto value = ParseEnum<Enum>(name);
    if (value && IsDeclared(*value)) return *value;
    throw FormatException("\"" + name + "\" is no " + TypeName<Enum>() + ".");
}

std::string SettingName(const PlaySettingParsedKey& key) {
    // The number alone is ambiguous: 0 is PlayerCount only when the target is General.
    if (key.Target == SettingTarget::General) return EnumName(static_cast<GeneralSettingType>(key.SettingType));
    return EnumName(static_cast<PlayerSettingType>(key.SettingType));
}

}

TextKey ToTextKey(GeneralSettingType type) { return TextKey("$client.GeneralSettingType." + EnumName(type)); }
TextKey ToTextKey(PlayerSettingType type) { return TextKey("$client.PlayerSettingType." + EnumName(type)); }

PlaySettingParsedKey::PlaySettingParsedKey(const PlaySettingKey& key) {
    const std::vector<std::string> names = Split(key.Text(), '/');
    // "Team3/Run" splits into two names. Further ones would be ignored.
    if (names.size() < 2) throw FormatException("\"" + key.Text() + "\" names no setting.");
    // Read first, because it selects the enum for the second name: "General/Action" is refused, as
    // Action is a setting of players.
    Target = ParseSetting<SettingTarget>(names[0]);
    SettingType = Target == SettingTarget::General ? static_cast<int>(ParseSetting<GeneralSettingType>(names[1]))
                                                   : static_cast<int>(ParseSetting<PlayerSettingType>(names[1]));
}

PlaySettingKey PlaySettingParsedKey::Serialize() const {
    return PlaySettingKey(EnumName(Target) + "/" + SettingName(*this));
}

TextKey PlaySettingParsedKey::ToTextKey() const {
    // The qualifier is needed, since the member of the same name hides the free functions.
    if (Target == SettingTarget::General) return Game::ToTextKey(static_cast<GeneralSettingType>(SettingType));
    return Game::ToTextKey(static_cast<PlayerSettingType>(SettingType));
}

std::string PlaySettingParsedKey::ToString() const { return EnumName(Target) + "." + SettingName(*this); }

}
