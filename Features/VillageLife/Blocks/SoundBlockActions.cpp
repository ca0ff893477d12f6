/*
 * Plays sounds when a block is touched, or changes a Pipo's footsteps while he is on it. Play and
 * the two switch methods end in PlaySound, which chooses between a one-shot placed at the block
 * and a plain one. The switch also remembers whether it is on. The footstep behaviour plays
 * nothing itself: it hands itself to the Pipo on enter and takes itself back on exit.
 */
#include "Features/VillageLife/Blocks/SoundBlockActions.h"

#include "Engine/Objects/SceneObject.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Framework/Sound/SoundPlayer.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<PlaySoundBlockActionBehaviour> registeredPlaySound;
const RegisterComponent<SwitchSoundBlockActionBehaviour> registeredSwitchSound;
const RegisterComponent<PipoChangeFootstepSoundBlockActionBehaviour> registeredFootstepSound;

}

void SoundBlockActionBehaviour::PlaySound(const EventReference& event) const {
    // This instance only serves to learn whether the event is 3D, so that is read before the
    // release. The one-shot then starts from the event's id.
    SoundInstance instance = _soundPlayer->Create(event);
    if (!instance.IsValid()) return;
    const bool is3D = instance.Event().Is3D;
    _soundPlayer->Release(instance);
    is3D ? _soundPlayer->PlayOneShot3D(event.Id(), Owner()) : _soundPlayer->PlayOneShot(event.Id());
}

void SoundBlockActionBehaviour::Describe(ComponentRecord<SoundBlockActionBehaviour>& record) {
    record.Injects<&SoundBlockActionBehaviour::_soundPlayer>();
}

void PlaySoundBlockActionBehaviour::Play(BlockTouch* touch) {
    if (touch->IsLocalPlayer || !_playOnlyMe) PlaySound(_event);
}

void PlaySoundBlockActionBehaviour::Describe(ComponentRecord<PlaySoundBlockActionBehaviour>& record) {
    using Self = PlaySoundBlockActionBehaviour;
    record.Extends<SoundBlockActionBehaviour>();
    record.Fields<&Self::_event, &Self::_playOnlyMe>();
    record.Operations<&Self::Play>();
}

void SwitchSoundBlockActionBehaviour::SwitchOnPlay() {
    // Set whatever it was before, so two calls in a row play the on sound twice. Only SwitchPlay
    // looks at the state.
    _isOn = true;
    PlaySound(_OnEvent);
}

void SwitchSoundBlockActionBehaviour::SwitchOffPlay() {
    _isOn = false;
    PlaySound(_OffEvent);
}

void SwitchSoundBlockActionBehaviour::Describe(ComponentRecord<SwitchSoundBlockActionBehaviour>& record) {
    using Self = SwitchSoundBlockActionBehaviour;
    record.Extends<SoundBlockActionBehaviour>();
    record.Fields<&Self::_OnEvent, &Self::_OffEvent>();
    record.Operations<&Self::SwitchPlay, &Self::SwitchOnPlay, &Self::SwitchOffPlay>();
}

void PipoChangeFootstepSoundBlockActionBehaviour::OnEnter(BlockTouch* touch) {
    // Passes itself and not its index, so that OnExit can name the same entry. A touch without a
    // Pipo changes nothing.
    if (touch->Pipo) touch->Pipo->PushFootstepSound(*this);
}

void PipoChangeFootstepSoundBlockActionBehaviour::OnExit(BlockTouch* touch) {
    if (touch->Pipo) touch->Pipo->PopFootstepSound(*this);
}

void PipoChangeFootstepSoundBlockActionBehaviour::Describe(
    ComponentRecord<PipoChangeFootstepSoundBlockActionBehaviour>& record) {
    using Self = PipoChangeFootstepSoundBlockActionBehaviour;
    record.Fields<&Self::_index>();
    record.Operations<&Self::OnEnter, &Self::OnExit>();
}

}
