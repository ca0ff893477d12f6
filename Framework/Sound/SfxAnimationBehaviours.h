#pragma once

#include <optional>
#include <vector>

#include "Base/Scenes/AnimationLayerBehaviour.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Sound/SoundInstance.h"
#include "Framework/Sound/SfxAnimationEvent.h"

// Animation clips call the operations of these components by their names, so the names stay as they are spelled.
namespace Nimb::Framework {

// Plays the sounds of an animated object, each of them once at a time. Near the listener, a clip that loops falls
// silent after a few rounds.
class SfxAnimationEventImprovedPlayBehaviour : public Component {
public:
    // For objects that are shown in the interface.
    bool IsMuted = false;
    std::vector<SoundInstance> EventInstanceList;

    void PlayOneShot(SfxAnimationEvent* data);
    void IncreasePlayCount() { ++_playCount; }
    void ResetCount() { _playCount = 0; }
    void SetPlayLimit(int value);
    void UnsetPlayLimit() { _isPlayLimited = false; }

    void TryStopSoundAll();
    void TryStopSoundAllWithOut(SfxAnimationEvent* data) { TryStopSoundAllWithOut(data->EventReference); }
    void TryStopSoundAllWithOut(const EventReference& event) { TryStopSoundAllWithOut(event.Event()); }
    void TryStopSoundAllWithOut(const SoundEvent& event);
    void TryStopSoundWhenItIsPlayingAlready(const SoundEvent& event);

    void OnEnable() override;
    void OnDisable() override { _stateEntered.Dispose(); }
    void OnDestroy() override { TryStopSoundAll(); }
    static void Describe(ComponentRecord<SfxAnimationEventImprovedPlayBehaviour>& record);

private:
    void HandleStateEntered() const;
    // Counts anew when it is far away.
    bool MayBeHeard(const SoundEvent& event, const SfxAnimationEvent& data);

    Handle<Animator> _animator;
    Subscription _stateEntered;
    bool _isPlayLimited = true;
    int _playLimit = 3;
    // How many rounds the clip has made near the listener.
    int _playCount = 0;
    Optional<SoundPlayer> _soundPlayer;
};

// The same for older objects: one sound at a time, and the limit counts sounds.
class SfxAnimationEventPlayBehaviour : public Component {
public:
    bool IsMuted = false;
    // Picks from the list of a condition event.
    int CondtionIndex = 0;
    std::optional<SoundInstance> EventInstance;

    void PlayOneShot(SfxAnimationEvent* data) { PlayOneShot(data->EventReference); }
    void PlayOneShot(const EventReference& eventReference);
    void PlayOneShotWithCondition(SfxAnimationConditionEvent* list);
    void StopSound();
    void StopSoundImmediately();
    void ResetCound() { _playCount = 0; }
    void SetPlayLimit(int value);
    void UnsetPlayLimit() { _isPlayLimited = false; }

    void OnDestroy() override { StopSound(); }
    static void Describe(ComponentRecord<SfxAnimationEventPlayBehaviour>& record);

private:
    bool MayBeHeard(const SoundEvent& event);

    bool _isPlayLimited = true;
    int _playLimit = 3;
    int _playCount = 0;
    Optional<SoundPlayer> _soundPlayer;
};

}
