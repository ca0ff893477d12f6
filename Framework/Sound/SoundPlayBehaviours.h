#pragma once

#include <optional>
#include <vector>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Sound/SoundInstance.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Sound/EventReference.h"
#include "Framework/Sound/IAudioSoundBehaviourTag.h"

namespace Nimb::Framework {

// Sounds for as long as its object is active.
class SoundPlayBehaviour : public Component, public IAudioSoundBehaviourTag {
public:
    // Empty while nothing plays.
    std::optional<SoundInstance> EventInstance;

    virtual void PlaySound();
    virtual void StopSound() { TrySoundStop(); }
    void TrySoundStop();
    Guid GetGuid() const { return _event.Id(); }

    void OnEnable() override;
    // On blocks of the world it hears of the player only then.
    void OnStart() override;
    void OnDisable() override;
    void OnDestroy() override { TrySoundStop(); }
    static void Describe(ComponentRecord<SoundPlayBehaviour>& record);

private:
    Task<> RepeatAsync(int token, float interval);

    EventReference _event;
    bool _useFadeOut = true;
    // In seconds. Above 0 it begins anew each time.
    float _repeatInterval = 0;
    bool _playWhenEnable = true;
    // Another number ends the repeating.
    int _repeatToken = 0;
    Optional<SoundPlayer> _soundPlayer;
};

// The sound comes from where its object is.
class SoundPlay3DBehaviour : public SoundPlayBehaviour {
public:
    void PlaySound() override;
};

class SoundRandomPlayOneShotBehaviour : public Component, public IAudioSoundBehaviourTag {
public:
    void PlayOneShot();
    std::vector<Guid> GetGuids() const;

    static void Describe(ComponentRecord<SoundRandomPlayOneShotBehaviour>& record);

private:
    std::vector<EventReference> _events;
    bool _useFadeOut = true;
    Optional<SoundPlayer> _soundPlayer;
};

// Nothing is heard while it is there. The first of several to go ends the silence.
class MuteBehaviour : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
};

// Ticks as a slider moves along.
class SlideSoundPlayer : public Object {
public:
    SlideSoundPlayer(SoundPlayer& soundPlayer, float soundThreshold)
        : SoundThreshold(soundThreshold), _soundPlayer(soundPlayer) {}

    // How far the slider goes from tick to tick.
    float SoundThreshold;

    void HandleSlideEvent(float value);

private:
    SoundPlayer& _soundPlayer;
    float _value = 0;
};

}
