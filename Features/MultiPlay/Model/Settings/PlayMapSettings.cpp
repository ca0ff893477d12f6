/*
 * Holds the settings stored for one map and answers for the others with the defaults of the
 * PlaySettingProperties. Lookups go through Get, which returns stored text unchecked; an
 * unsuitable value shows only when it is turned into a number, an index or an enum. The properties
 * are held by pointer and have to outlive the settings.
 */
#include "Features/MultiPlay/Model/Settings/PlayMapSettings.h"

#include "Base/Collections/Dictionaries.h"
#include "Base/Collections/Lists.h"
#include "Engine/Core/Text.h"

namespace Nimb::Game {

PlayMapSettings::PlayMapSettings(const std::vector<PlayMapSettingPacked>& packed,
                                 const PlaySettingProperties& properties)
    : _playSettingProperties(&properties) {
    for (const auto& [key, value] : packed) {
        // Tried one by one, so an unreadable key or a second entry for the same key costs only
        // itself.
        try {
            _settings.Add(PlaySettingParsedKey(key), value);
        } catch (...) {
            LogSkippedElement(std::current_exception(), key.ToString() + " = " + value);
        }
    }
}

std::string PlayMapSettings::Get(const PlaySettingParsedKey& key) const {
    const std::string* stored = _settings.Find(key);
    return stored ? *stored : Property(key).Default();
}

int PlayMapSettings::GetInt(const PlaySettingParsedKey& key) const {
    const std::string value = Get(key);
    if (const auto number = ParseInt(value)) return *number;
    throw FormatException(key.ToString() + " is \"" + value + "\", which is no number.");
}

int PlayMapSettings::GetIndex(const PlaySettingParsedKey& key) const {
    const auto* selector = dynamic_cast<const PlaySettingSelector*>(&Property(key));
    if (!selector) throw InvalidCastException(key.ToString() + " has no options.");
    // A stored "9" among the options "1" to "6" yields the default index.
    return TryGetIndex(selector->Options, Get(key)).value_or(selector->DefaultIndex);
}

void PlayMapSettings::TrimTeamSettings(int teamCount) {
    // Iterates over a copy, because entries are removed on the way.
    const auto stored = _settings;
    for (const auto& [key, value] : stored) {
        // General is 0 and Team1 is 1, so with a teamCount of 2 the entries from Team3 on go and
        // the general ones stay.
        if (static_cast<int>(key.Target) > teamCount) _settings.Remove(key);
    }
}

std::vector<PlayMapSettingPacked> PlayMapSettings::Serialize() const {
    std::vector<PlayMapSettingPacked> packed;
    for (const auto& [key, value] : _settings) packed.push_back({key.Serialize(), value});
    return packed;
}

const IPlaySettingProperty& PlayMapSettings::Property(const PlaySettingParsedKey& key) const {
    if (_playSettingProperties) return _playSettingProperties->Get(key);
    throw MissingObjectException(key.ToString() + " is not stored, and nothing says what it is then.");
}

}
