/*
 * Components that tie sounds to the life of their object, and a helper that ticks for sliders.
 * SoundPlayBehaviour owns one instance at a time: PlaySound ends the former one, creates and
 * starts the next, and may leave a coroutine behind that starts it again at each interval. A
 * counter tells that coroutine whether it is still wanted. The others keep no instance: they fire
 * one-shots or switch the mute of all sound.
 */
#include "Framework/Sound/SoundPlayBehaviours.h"

#include <algorithm>
#include <cmath>

#include "Engine/Core/Random.h"
#include "Engine/Sound/Sound.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/Sound/SoundPlayer.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<SoundPlayBehaviour> registeredSoundPlay;
const RegisterComponent<SoundPlay3DBehaviour> registeredSoundPlay3D;
const RegisterComponent<SoundRandomPlayOneShotBehaviour> registeredSoundRandomPlay;
const RegisterComponent<MuteBehaviour> registeredMute;
}

void SoundPlayBehaviour::PlaySound() {
    TrySoundStop();
    if (!_soundPlayer) return;
    EventInstance = _soundPlayer->Create(_event);
    _soundPlayer->Play(*EventInstance);
    // The coroutine gets the new number as its own. Any later stop or play raises the counter, so
    // at most one repeating goes on.
    if (_repeatInterval > 0) RepeatAsync(++_repeatToken, _repeatInterval);
}

Task<> SoundPlayBehaviour::RepeatAsync(int token, float interval) {
    while (true) {
        co_await Delay(interval);
        // Checked after each wait, since the object may have gone or the sound may have been
        // stopped meanwhile. TrySoundStop raises the number before it empties EventInstance, so a
        // match means that there is still an instance to play.
        if (!IsAlive() || token != _repeatToken) co_return;
        _soundPlayer->Play(*EventInstance);
    }
}

void SoundPlayBehaviour::TrySoundStop() {
    ++_repeatToken;
    if (!EventInstance) return;
    _soundPlayer->Stop(*EventInstance, _useFadeOut ? SoundStop::AllowFadeOut : SoundStop::Immediately);
    EventInstance.reset();
}

void SoundPlayBehaviour::OnEnable() {
    if (_playWhenEnable) PlaySound();
}
void SoundPlayBehaviour::OnStart() {
    // If the player was missing in OnEnable, PlaySound left without an instance and is tried again
    // here. If it was there, EventInstance is set and the sound does not begin twice.
    if (_playWhenEnable && !EventInstance) PlaySound();
}
void SoundPlayBehaviour::OnDisable() {
    if (_playWhenEnable) StopSound();
}

void SoundPlayBehaviour::Describe(ComponentRecord<SoundPlayBehaviour>& record) {
    using Self = SoundPlayBehaviour;
    record.Field("_event", &Self::_event);
    record.Field("_useFadeOut", &Self::_useFadeOut);
    record.Field("_repeatInterval", &Self::_repeatInterval);
    record.Field("_playWhenEnable", &Self::_playWhenEnable);
    record.Injects<&Self::_soundPlayer>();
}

void SoundPlay3DBehaviour::PlaySound() {
    SoundPlayBehaviour::PlaySound();
    if (EventInstance) EventInstance->AttachTo(GetTransform());
}

void SoundRandomPlayOneShotBehaviour::PlayOneShot() {
    if (_events.empty() || !_soundPlayer) return;
    const int index = Random::Range(0, static_cast<int>(_events.size()));
    _soundPlayer->PlayOneShot(_events[static_cast<std::size_t>(index)].Id());
}

std::vector<Guid> SoundRandomPlayOneShotBehaviour::GetGuids() const {
    std::vector<Guid> ids;
    std::ranges::transform(_events, std::back_inserter(ids), &EventReference::Id);
    return ids;
}

void SoundRandomPlayOneShotBehaviour::Describe(ComponentRecord<SoundRandomPlayOneShotBehaviour>& record) {
    using Self = SoundRandomPlayOneShotBehaviour;
    record.Field("_events", &Self::_events);
    record.Field("_useFadeOut", &Self::_useFadeOut);
    record.Injects<&Self::_soundPlayer>();
    record.Operations<&Self::PlayOneShot>();
}

void MuteBehaviour::OnStart() { Sound::MuteAll(true); }
void MuteBehaviour::OnDestroy() { Sound::MuteAll(false); }

void SlideSoundPlayer::HandleSlideEvent(float value) {
    // The distance counts from the value of the last tick, not from the last event, so many small
    // steps add up to a tick. Counting begins at 0.
    if (std::abs(_value - value) <= SoundThreshold) return;
    _soundPlayer.PlayOneShot(SoundEventNames::SettingSlidermove);
    _value = value;
}

}
