#pragma once

#include "Base/Types/PlayMapKeys.h"
#include "Base/Types/PlayRoomTypes.h"
#include "Data/Texts/Fwd.h"
#include "Features/MultiPlay/Model/Fwd.h"

// What authors can set besides rules: some for the whole map, the rest for the players of each team.
namespace Nimb::Game {

enum class SettingTarget { General, Team1, Team2, Team3, Team4, Team5, Team6, Team7, Team8 };

enum class GeneralSettingType {
    PlayerCount,
    TeamCount,
    AutoAdjustCamera,
    DayNightState,
    ProjectileAimDirection,
    EnableMinimap,
    BgmSelect
};

enum class ActiveType { Active, Inactive };
enum class DayNightStateType { DynamicDayNight, FixedDay, FixedNight };

TextKey ToTextKey(GeneralSettingType type);
TextKey ToTextKey(PlayerSettingType type);

struct PlaySettingParsedKey {
    SettingTarget Target = SettingTarget::General;
    // A GeneralSettingType for the whole map, a PlayerSettingType for a team.
    int SettingType = 0;

    PlaySettingParsedKey(GeneralSettingType type) : SettingType(static_cast<int>(type)) {}
    PlaySettingParsedKey(SettingTarget team, PlayerSettingType type)
        : Target(team), SettingType(static_cast<int>(type)) {}
    // Such as "General/PlayerCount" or "Team3/Run". Throws a FormatException.
    explicit PlaySettingParsedKey(const PlaySettingKey& key);

    PlaySettingKey Serialize() const;
    // Of what is set, whichever team it is for.
    TextKey ToTextKey() const;
    // For the log.
    std::string ToString() const;
    bool operator==(const PlaySettingParsedKey&) const = default;
};

}

template <>
struct std::hash<Nimb::Game::PlaySettingParsedKey> {
    std::size_t operator()(const Nimb::Game::PlaySettingParsedKey& key) const noexcept {
        return static_cast<std::size_t>(key.Target) * 64 + static_cast<std::size_t>(key.SettingType);
    }
};
