#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Core/Object.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Sound/SoundInstance.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Sound/UserSoundConfig.h"
#include "Framework/System/ISoundPlayer.h"

namespace Nimb::Framework {

class SoundBankCatalog;

// The game's one way to its sounds. Instances that it creates belong to the caller, which ends them with Stop.
class SoundPlayer : public Object, public ISoundPlayer {
public:
    using Interfaces = Types<ISoundPlayer>;
    explicit SoundPlayer(const SoundPreference& preference) : _soundPreference(preference) {}

    // The first load, behind which the player's volumes hold.
    Task<> InitBankAsync(std::vector<TextAsset*> banks);
    // Always completes; a failure is logged.
    Task<> LoadBanksAsync(std::vector<TextAsset*> banks);
    Task<> LoadBanksAsync(const SoundBankCatalog& catalog);
    struct ReloadedBank {
        bool IsLoaded;
        bool IsReplaced;
    };
    // A bank that was replaced by damaged bytes is gone.
    ReloadedBank ReloadBank(std::string_view bytes, const std::string& bankName, std::string_view urlForLog);
    std::vector<std::string> GetLoadedBankNames() const;

    // Not started yet. An event that cannot be had is logged and gives an instance that is not valid.
    SoundInstance Create(std::string_view eventPath) const;
    SoundInstance Create(const Guid& eventId) const;
    SoundInstance Create(const EventReference& event) const;

    // For sounds that end by themselves; others are refused with a log line. Throw a SoundEventNotFoundException for an
    // event that no bank has.
    void PlayOneShot(std::string_view eventPath) override;
    void PlayOneShot(const Guid& eventId) override;
    void PlayOneShot3D(std::string_view eventPath, const SceneObject& target);
    void PlayOneShot3D(const Guid& eventId, const SceneObject& target);

    // These do nothing with an instance that is not valid.
    void Play(const SoundInstance& instance) const;
    void Stop(SoundInstance& instance, SoundStop mode) const;
    // Keeps the instance, which another Play starts from its beginning.
    void Pause(const SoundInstance& instance, SoundStop mode) const;
    void Release(SoundInstance& instance) const;
    void AttachToSceneObject(const SoundInstance& instance, const SceneObject& object) const;

    // Throw a SoundBusNotFoundException for a bus that no bank has. What is set lasts over runs.
    float GetBusVolume(std::string_view busPath) const;
    void SetBusVolume(std::string_view busPath, float volume);
    bool GetBusMute(std::string_view busPath) const;
    void SetBusMute(std::string_view busPath, bool isMute);
    void SetUserSoundConfig(UserSoundConfig config);

    void LogInfo(std::string_view info) const;

private:
    void PlayOneShot(const SoundEvent& event, std::string_view name, const SceneObject* target);

    const SoundPreference& _soundPreference;
    // Empty until the first banks are there.
    std::optional<UserSoundConfig> _soundConfig;
};

}
