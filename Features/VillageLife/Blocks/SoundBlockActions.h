/*
 * Declares block actions that make themselves heard: a one-shot, an on/off pair and a change of
 * footsteps. The first two share PlaySound and its injected player through their base, while the
 * footstep one stands apart and is itself the IFootstepSound that a Pipo is given.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Features/VillageLife/Blocks/BlockActionBehaviour.h"
#include "Framework/Sound/EventReference.h"

namespace Nimb::Game {

class SoundBlockActionBehaviour : public BlockActionBehaviour, public IBlockInject {
public:
    // From the block, when the sound can tell where it comes from.
    void PlaySound(const EventReference& event) const;
    static void Describe(ComponentRecord<SoundBlockActionBehaviour>& record);

private:
    Framework::SoundPlayer* _soundPlayer = nullptr;
};

class PlaySoundBlockActionBehaviour : public SoundBlockActionBehaviour {
public:
    void Play(BlockTouch* touch);
    static void Describe(ComponentRecord<PlaySoundBlockActionBehaviour>& record);

private:
    EventReference _event;
    // Not when other players set it off.
    bool _playOnlyMe = false;
};

class SwitchSoundBlockActionBehaviour : public SoundBlockActionBehaviour {
public:
    // Goes by the last switch call, whichever operation made it: after SwitchOnPlay this one
    // switches off.
    void SwitchPlay() { _isOn ? SwitchOffPlay() : SwitchOnPlay(); }
    void SwitchOnPlay();
    void SwitchOffPlay();
    static void Describe(ComponentRecord<SwitchSoundBlockActionBehaviour>& record);

private:
    EventReference _OnEvent, _OffEvent;
    // Starts off, so the first SwitchPlay plays _OnEvent.
    bool _isOn = false;
};

class PipoChangeFootstepSoundBlockActionBehaviour : public BlockActionBehaviour, public IFootstepSound {
public:
    int Index() const override { return _index; }
    void OnEnter(BlockTouch* touch);
    void OnExit(BlockTouch* touch);
    static void Describe(ComponentRecord<PipoChangeFootstepSoundBlockActionBehaviour>& record);

private:
    int _index = 0;
};

}
