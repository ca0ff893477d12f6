#pragma once

#include <string>

#include "Engine/Core/Dictionary.h"
#include "Engine/Records/Record.h"
#include "Framework/Sound/Fwd.h"

namespace Nimb::Framework {

// How loud the player wants each bus.
struct UserSoundConfig {
    float GetVolume(const std::string& busKey, float defaultValue) const;
    void SetVolume(const std::string& busKey, float value) { _volumeDic.Set(busKey, value); }
    bool GetMute(const std::string& busKey) const;
    void SetMute(const std::string& busKey, bool isMute) { _muteDic.Set(busKey, isMute); }

    static void Describe(Record<UserSoundConfig>& record);

private:
    Dictionary<std::string, float> _volumeDic;
    Dictionary<std::string, bool> _muteDic;
};

// Where the device keeps it, for all accounts.
class SoundPreference {
public:
    explicit SoundPreference(const Preference& preference) : _preference(preference) {}

    // A new one when nothing that can be read is stored.
    UserSoundConfig Load() const;
    void Save(const UserSoundConfig& config) const;

private:
    const Preference& _preference;
};

}
