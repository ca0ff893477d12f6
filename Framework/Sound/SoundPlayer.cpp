/*
 * Loads banks into the engine, creates and plays sounds from them, and keeps the user's volumes.
 * Banks come first: events and buses are found only in loaded banks, so InitBankAsync applies the
 * stored settings after loading. Creating an instance turns failures into log lines, while a
 * one-shot lets a failed lookup throw. Changes of volume and mute go to the engine at once, and to
 * the preferences only when a config is held and the value differs from it.
 */
#include "Framework/Sound/SoundPlayer.h"

#include <fmt/format.h>

#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Data/Preferences/BootingPrefs.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/TextAsset.h"
#include "Engine/Sound/Sound.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Sound/EventReference.h"
#include "Framework/Sound/SoundBankCatalog.h"
#include "Framework/Sound/SoundEventNames.h"

namespace Nimb::Framework {

namespace {

constexpr DebugLogger soundPlayerLogger{"SoundPlayer"};

// Takes a function instead of an event so that the lookup also runs inside the try. The lambdas
// name a reference as their return type, as they would otherwise return a copy of the event.
template <class Find>
SoundInstance CreateLogged(Find find) {
    try {
        return Sound::Create(find());
    } catch (...) {
        soundPlayerLogger.Exception(std::current_exception());
        return {};
    }
}

void LoadBanks(const std::vector<TextAsset*>& banks) {
    for (const TextAsset* bank : banks) {
        // Unloaded first, so that a bank of the same name is replaced. If one bank throws, those
        // behind it in the list are not touched.
        Sound::UnloadBank(bank->Name);
        Sound::LoadBank(bank->Name, bank->Content);
    }
}

bool AreLoaded(const std::vector<TextAsset*>& banks) {
    const std::vector<std::string> loaded = Sound::LoadedBanks();
    // True for an empty list, so waiting for no banks ends at once.
    return std::ranges::all_of(
        banks, [&](const TextAsset* bank) { return std::ranges::find(loaded, bank->Name) != loaded.end(); });
}

}

Task<> SoundPlayer::InitBankAsync(std::vector<TextAsset*> banks) {
    co_await LoadBanksAsync(std::move(banks));
    // The wait may outlast the player, so it is asked whether it still lives before its members
    // are used.
    if (IsAlive()) SetUserSoundConfig(_soundPreference.Load());
}

Task<> SoundPlayer::LoadBanksAsync(std::vector<TextAsset*> banks) {
    try {
        LoadBanks(banks);
        // The lambda refers to the coroutine's own parameter, which lives in its frame until the
        // wait is over.
        co_await WaitUntil([&] { return AreLoaded(banks); });
    } catch (...) {
        soundPlayerLogger.Exception(std::current_exception());
    }
}

Task<> SoundPlayer::LoadBanksAsync(const SoundBankCatalog& catalog) {
    const std::vector<TextAsset*> banks = catalog.GetAssetBank();
    // Passes a copy, as the list is needed again below. The assets are released only after loading
    // has ended, and also when it failed, because the failure is caught inside.
    co_await LoadBanksAsync(banks);
    for (const TextAsset* bank : banks) AssetCatalog::Instance().Release(*bank);
}

SoundPlayer::ReloadedBank SoundPlayer::ReloadBank(std::string_view bytes, const std::string& bankName,
                                                  std::string_view urlForLog) {
    // The old bank goes before the new bytes are tried. Only a SoundBankException becomes a
    // result; other exceptions reach the caller.
    const bool isReplaced = Sound::UnloadBank(bankName);
    try {
        Sound::LoadBank(bankName, bytes);
        return {true, isReplaced};
    } catch (const SoundBankException& error) {
        soundPlayerLogger.Error(fmt::format("{} {}", urlForLog, error.Message()));
        return {false, isReplaced};
    }
}

std::vector<std::string> SoundPlayer::GetLoadedBankNames() const { return Sound::LoadedBanks(); }

SoundInstance SoundPlayer::Create(std::string_view eventPath) const {
    return CreateLogged([&]() -> const SoundEvent& { return Sound::FindEvent(eventPath); });
}
SoundInstance SoundPlayer::Create(const Guid& eventId) const {
    return CreateLogged([&]() -> const SoundEvent& { return Sound::FindEvent(eventId); });
}
SoundInstance SoundPlayer::Create(const EventReference& event) const {
    return CreateLogged([&]() -> const SoundEvent& { return event.Event(); });
}

void SoundPlayer::PlayOneShot(std::string_view eventPath) {
    LogInfo(fmt::format("Sound PlayOneShot(str) : {}", eventPath));
    // The lookup stands outside CreateLogged, so an unknown event throws to the caller. The line
    // above has by then logged what was asked for.
    PlayOneShot(Sound::FindEvent(eventPath), eventPath, nullptr);
}
void SoundPlayer::PlayOneShot(const Guid& eventId) {
    LogInfo(fmt::format("Sound PlayOneShot(GUID) : {}", eventId.ToString()));
    PlayOneShot(Sound::FindEvent(eventId), eventId.ToString(), nullptr);
}
void SoundPlayer::PlayOneShot3D(std::string_view eventPath, const SceneObject& target) {
    LogInfo(fmt::format("Sound PlayOneShot3D(str) : {}", eventPath));
    PlayOneShot(Sound::FindEvent(eventPath), eventPath, &target);
}
void SoundPlayer::PlayOneShot3D(const Guid& eventId, const SceneObject& target) {
    LogInfo(fmt::format("Sound PlayOneShot3D(GUID) : {}", eventId.ToString()));
    PlayOneShot(Sound::FindEvent(eventId), eventId.ToString(), &target);
}

void SoundPlayer::PlayOneShot(const SoundEvent& event, std::string_view name, const SceneObject* target) {
    if (!event.IsOneShot) {
        return soundPlayerLogger.Error(
            fmt::format("OneShot이 아닌 이벤트를 OneShot으로 재생하려고 시도했습니다. : {}", name));
    }
    const SoundInstance instance = CreateLogged([&]() -> const SoundEvent& { return event; });
    // Attached before the start, so that the sound has its place from its first moment.
    if (target) AttachToSceneObject(instance, *target);
    instance.Start();
    // Goes by itself when it has ended.
    instance.Release();
}

void SoundPlayer::Play(const SoundInstance& instance) const {
    if (!instance.IsValid()) return;
    LogInfo("Sound Play : " + instance.Event().Path);
    instance.Start();
}

void SoundPlayer::Stop(SoundInstance& instance, SoundStop mode) const {
    if (!instance.IsValid()) return;
    LogInfo("Sound Stop : " + instance.Event().Path);
    instance.Stop(mode);
    // Leaves the caller's instance empty, so a second Stop or a late Play does nothing.
    Release(instance);
}

void SoundPlayer::Pause(const SoundInstance& instance, SoundStop mode) const {
    if (!instance.IsValid()) return;
    LogInfo("Pause Stop : " + instance.Event().Path);
    instance.Stop(mode);
}

void SoundPlayer::Release(SoundInstance& instance) const {
    instance.Release();
    instance = {};
}

void SoundPlayer::AttachToSceneObject(const SoundInstance& instance, const SceneObject& object) const {
    instance.AttachTo(object.GetTransform());
}

// Asks the engine and not _soundConfig, so it also works before the settings are loaded.
float SoundPlayer::GetBusVolume(std::string_view busPath) const { return Sound::BusVolume(std::string(busPath)); }
bool SoundPlayer::GetBusMute(std::string_view busPath) const { return Sound::IsBusMuted(std::string(busPath)); }

void SoundPlayer::SetBusVolume(std::string_view busPath, float volume) {
    const std::string bus(busPath);
    Sound::SetBusVolume(bus, volume);
    // Without a config the volume holds in the engine but is not saved, and SetUserSoundConfig
    // later sets it anew. An equal value is not written again, which spares a save for each
    // repeated call.
    if (!_soundConfig || _soundConfig->GetVolume(bus, 1) == volume) return;
    _soundConfig->SetVolume(bus, volume);
    _soundPreference.Save(*_soundConfig);
}

void SoundPlayer::SetBusMute(std::string_view busPath, bool isMute) {
    const std::string bus(busPath);
    Sound::SetBusMuted(bus, isMute);
    if (!_soundConfig || _soundConfig->GetMute(bus) == isMute) return;
    _soundConfig->SetMute(bus, isMute);
    _soundPreference.Save(*_soundConfig);
}

void SoundPlayer::SetUserSoundConfig(UserSoundConfig config) {
    // Stored before the loops, so that the setters compare each value with the config it came
    // from. They find no difference, and restoring does not save the preferences again.
    _soundConfig = std::move(config);
    for (const std::string_view bus : {SoundBusNames::Music, SoundBusNames::Se, SoundBusNames::Reverb}) {
        SetBusVolume(bus, _soundConfig->GetVolume(std::string(bus), 1));
    }
    for (const std::string_view bus : {SoundBusNames::Music, SoundBusNames::Se}) {
        SetBusMute(bus, _soundConfig->GetMute(std::string(bus)));
    }
}

void SoundPlayer::LogInfo(std::string_view info) const {
    // Decided when compiling. The callers put their text together either way.
    if constexpr (BootingPrefs::IsSoundLogEnabled()) soundPlayerLogger.Info(this, info);
}

}
