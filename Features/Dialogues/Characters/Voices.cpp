/*
 * Plays voices by key and hands out a handle for each, with which the caller can stop it before
 * its end.
 */
#include "Features/Dialogues/Characters/Voices.h"

#include "Base/Collections/Sequences.h"
#include "Engine/Assets/AssetKind.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<VoiceCatalog> registeredVoiceCatalog;
}

const std::string& VoiceCatalog::Random() const { return Base::PickRandom(Voices); }

void VoiceCatalog::Describe(Record<VoiceCatalog>& record) { record.Fields<&VoiceCatalog::Voices>(); }

void VoiceHandle::Stop() {
    if (_soundPlayer) _soundPlayer->Stop(_instance, SoundStop::AllowFadeOut);
    // Forgets the instance, so the handle is no longer valid and a later Stop does not reach the
    // old voice.
    _instance = {};
}

VoiceHandle VoicePlayer::Play(const std::string& voiceKey) const {
    const SoundInstance voice = _soundPlayer.Create(voiceKey);
    _soundPlayer.Play(voice);
    return {_soundPlayer, voice};
}

}
