/*
 * Gives scene objects two behaviours. One turns a squeeze into a BlockEvent that carries both
 * directions. The other creates a sound instance as soon as it has its player, and from then on
 * OnUpdate starts that same instance again whenever it has ended and the listener is near.
 */
#include "Features/PipoControl/Triggers/SceneTriggers.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Sound/Sound.h"
#include "Framework/Sound/SoundPlayer.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<PipoInteractiveStuckTriggerBehaviour> registeredPipoInteractiveStuckTriggerBehaviour;
const RegisterComponent<AmbientSoundPlayBehaviour> registeredAmbientSoundPlayBehaviour;

}

void PipoInteractiveStuckTriggerBehaviour::HandleOnStuck(bool aboveGoingDown, bool belowGoingUp) {
    BlockSqueeze squeeze(aboveGoingDown, belowGoingUp);
    _onStuck.Invoke(squeeze);
}

void PipoInteractiveStuckTriggerBehaviour::Describe(ComponentRecord<PipoInteractiveStuckTriggerBehaviour>& record) {
    record.Fields<&PipoInteractiveStuckTriggerBehaviour::_onStuck>();
}

void AmbientSoundPlayBehaviour::OnEnable() {
    if (_soundPlayer) Begin();
}

void AmbientSoundPlayBehaviour::OnStart() {
    // Makes up for an OnEnable that came before the player was injected. The validity test keeps a
    // sound begun there from being created a second time.
    if (_soundPlayer && !_instance.IsValid()) Begin();
}

void AmbientSoundPlayBehaviour::Begin() {
    _instance = _soundPlayer->Create(_event);
    Play();
}

void AmbientSoundPlayBehaviour::Play() {
    _soundPlayer->AttachToSceneObject(_instance, Owner());
    _soundPlayer->Play(_instance);
}

void AmbientSoundPlayBehaviour::OnUpdate() {
    if (!_instance.IsValid() || _instance.IsPlaying()) return;
    // With a maximum distance of 20 the sound starts again at 19.9, but not at 20.
    if (SoundListener::DistanceTo(GetTransform().Position()) < _instance.Event().MaximumDistance) Play();
}

void AmbientSoundPlayBehaviour::OnDisable() {
    // Only Begin fills the instance, and it needs the player, so a valid instance means that the
    // player is there.
    if (_instance.IsValid()) _soundPlayer->Stop(_instance, SoundStop::AllowFadeOut);
}

void AmbientSoundPlayBehaviour::Describe(ComponentRecord<AmbientSoundPlayBehaviour>& record) {
    using Self = AmbientSoundPlayBehaviour;
    record.Fields<&Self::_event>();
    record.Injects<&Self::_soundPlayer>();
}

}
