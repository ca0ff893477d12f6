/*
 * Keeps the player's volume and mute for each bus and stores both as one JSON text in the
 * preferences. Load and Save use the same key, so a save replaces all that was stored before.
 */
#include "Framework/Sound/UserSoundConfig.h"

#include "Engine/Core/Log.h"
#include "Framework/System/Preference.h"

namespace Nimb::Framework {

namespace {
constexpr const char* soundConfigKey = "UserSoundConfig";
}

float UserSoundConfig::GetVolume(const std::string& busKey, float defaultValue) const {
    const float* volume = _volumeDic.Find(busKey);
    return volume ? *volume : defaultValue;
}

bool UserSoundConfig::GetMute(const std::string& busKey) const {
    // A bus without an entry counts as not muted.
    const bool* isMuted = _muteDic.Find(busKey);
    return isMuted && *isMuted;
}

void UserSoundConfig::Describe(Record<UserSoundConfig>& record) {
    using Self = UserSoundConfig;
    // These names are the keys of the stored JSON; renaming one loses what players have saved.
    record.Field("_volumeDic", &Self::_volumeDic);
    record.Field("_muteDic", &Self::_muteDic);
}

UserSoundConfig SoundPreference::Load() const {
    try {
        return _preference.TryGetJson<UserSoundConfig>(soundConfigKey).value_or(UserSoundConfig());
    } catch (const Exception&) {
        // A damaged text must not keep the game from starting.
        Log::Exception(std::current_exception());
        return {};
    }
}

void SoundPreference::Save(const UserSoundConfig& config) const { _preference.SetJson(soundConfigKey, config); }

}
