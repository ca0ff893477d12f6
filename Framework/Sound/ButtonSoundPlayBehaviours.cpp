/*
 * Plays a sound when a button is tapped, chosen by whether the button reacts. A subscription made
 * during static initialization gives each button the component as it is made, and the player is
 * looked up in the active scene at each tap.
 */
#include "Framework/Sound/ButtonSoundPlayBehaviours.h"

#include "Engine/Interface/Button.h"
#include "Engine/Interface/MadeButtons.h"
#include "Engine/Objects/Scene.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/Sound/SoundPlayer.h"

namespace Nimb::Framework {

namespace {

const RegisterComponent<ButtonSoundPlayBehaviour> registeredButtonSoundPlay;
const RegisterComponent<TitleButtonSoundPlayBehaviour> registeredTitleButtonSoundPlay;

// A component already there is kept, so one tap does not sound twice.
const Subscription soundOfEveryButton = Controls::OnButtonMade().Subscribe(
    [](Button& button) { button.Owner().GetOrAddComponent<ButtonSoundPlayBehaviour>(); });

}

void ButtonSoundPlayBehaviour::OnPointerClick(PointerEventData&) {
    const Button* button = _button ? _button.Get() : GetComponent<Button>();
    // Asked for at the tap, since whoever copies cells and tabs often has no services to give to them.
    auto* player = Scenes::Active().GetContainer().TryResolve<SoundPlayer>();
    // Without a player in the scene, or without a button, the tap stays silent.
    if (!player || !button) return;
    player->PlayOneShot(button->IsInteractable() ? SoundEventNames::TapEnableButton
                                                 : SoundEventNames::TapDisableButton);
}

void ButtonSoundPlayBehaviour::Describe(ComponentRecord<ButtonSoundPlayBehaviour>& record) {
    using Self = ButtonSoundPlayBehaviour;
    record.Field("_button", &Self::_button);
}

}
