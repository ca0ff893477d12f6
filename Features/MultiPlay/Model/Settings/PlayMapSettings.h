#pragma once

#include "Base/Records/PlayMapPacked.h"
#include "Engine/Core/EnumNames.h"
#include "Features/MultiPlay/Model/Settings/PlaySettingProperties.h"

namespace Nimb::Game {

// The settings of one map. Only those that its author has touched are stored.
class PlayMapSettings {
public:
    // Can be stored, but not asked for what is not there.
    PlayMapSettings() = default;
    // Leaves out what it does not know.
    PlayMapSettings(const std::vector<PlayMapSettingPacked>& packed, const PlaySettingProperties& properties);

    // The stored value or the default.
    std::string Get(const PlaySettingParsedKey& key) const;
    void Set(const PlaySettingParsedKey& key, std::string value) { _settings.Set(key, std::move(value)); }
    const Dictionary<PlaySettingParsedKey, std::string>& Stored() const { return _settings; }

    // Of a slider. Throws a FormatException for any other setting.
    int GetInt(const PlaySettingParsedKey& key) const;
    // The default for a value that is no such name.
    template <class Enum>
    Enum Get(const PlaySettingParsedKey& key) const {
        if (const auto value = ParseEnum<Enum>(Get(key))) return *value;
        return *ParseEnum<Enum>(Property(key).Default());
    }
    // Of an option. The default one for a value that is none. Throws an InvalidCastException for a slider.
    int GetIndex(const PlaySettingParsedKey& key) const;

    int TeamCount() const { return GetIndex(GeneralSettingType::TeamCount) + 1; }
    // Forgets the settings of all further teams.
    void TrimTeamSettings(int teamCount);
    std::vector<PlayMapSettingPacked> Serialize() const;

private:
    const IPlaySettingProperty& Property(const PlaySettingParsedKey& key) const;

    Dictionary<PlaySettingParsedKey, std::string> _settings;
    const PlaySettingProperties* _playSettingProperties = nullptr;
};

}
