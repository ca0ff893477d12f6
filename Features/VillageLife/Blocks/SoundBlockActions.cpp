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
    SoundInstance instance = _soundPlayer->Create(event);
    if (!instance.IsValid()) return;
    const bool is3D = instance.Event().Is3D;
    _soundPlayer->Release(instance);
    is3D ? _soundPlayer->PlayOneShot3D(event.Id(), Owner()) : _soundPlayer->PlayOneShot(event.Id());
}

void SoundBlockActionBehaviour::Describe(ComponentRecord<SoundBlockActionBehaviour>& record) {
    record.Inject(&SoundBlockActionBehaviour::_soundPlayer);
}

void PlaySoundBlockActionBehaviour::Play(BlockTouch* touch) {
    if (touch->IsLocalPlayer || !_playOnlyMe) PlaySound(_event);
}

void PlaySoundBlockActionBehaviour::Describe(ComponentRecord<PlaySoundBlockActionBehaviour>& record) {
    record.Extends<SoundBlockActionBehaviour>();
    record.Field<&PlaySoundBlockActionBehaviour::_event>();
    record.Field<&PlaySoundBlockActionBehaviour::_playOnlyMe>();
    record.Operation("Play", &PlaySoundBlockActionBehaviour::Play);
}

void SwitchSoundBlockActionBehaviour::SwitchOnPlay() {
    _isOn = true;
    PlaySound(_OnEvent);
}

void SwitchSoundBlockActionBehaviour::SwitchOffPlay() {
    _isOn = false;
    PlaySound(_OffEvent);
}

void SwitchSoundBlockActionBehaviour::Describe(ComponentRecord<SwitchSoundBlockActionBehaviour>& record) {
    record.Extends<SoundBlockActionBehaviour>();
    record.Field<&SwitchSoundBlockActionBehaviour::_OnEvent>();
    record.Field<&SwitchSoundBlockActionBehaviour::_OffEvent>();
    record.Operation("SwitchPlay", &SwitchSoundBlockActionBehaviour::SwitchPlay);
    record.Operation("SwitchOnPlay", &SwitchSoundBlockActionBehaviour::SwitchOnPlay);
    record.Operation("SwitchOffPlay", &SwitchSoundBlockActionBehaviour::SwitchOffPlay);
}

void PipoChangeFootstepSoundBlockActionBehaviour::OnEnter(BlockTouch* touch) {
    if (touch->Pipo) touch->Pipo->PushFootstepSound(*this);
}

void PipoChangeFootstepSoundBlockActionBehaviour::OnExit(BlockTouch* touch) {
    if (touch->Pipo) touch->Pipo->PopFootstepSound(*this);
}

void PipoChangeFootstepSoundBlockActionBehaviour::Describe(
    ComponentRecord<PipoChangeFootstepSoundBlockActionBehaviour>& record) {
    record.Field<&PipoChangeFootstepSoundBlockActionBehaviour::_index>();
    record.Operation("OnEnter", &PipoChangeFootstepSoundBlockActionBehaviour::OnEnter);
    record.Operation("OnExit", &PipoChangeFootstepSoundBlockActionBehaviour::OnExit);
}

}
