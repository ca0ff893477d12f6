#include "Framework/Sound/ButtonSoundPlayBehaviours.h"

#include "Engine/Interface/Button.h"
#include "Engine/Interface/MadeButtons.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/Sound/SoundPlayer.h"

namespace Nimb::Framework {

namespace {

const RegisterComponent<ButtonSoundPlayBehaviour> registeredButtonSoundPlay;
const RegisterComponent<TitleButtonSoundPlayBehaviour> registeredTitleButtonSoundPlay;

const Subscription soundOfEveryButton = Controls::OnButtonMade().Subscribe(
    [](Button& button) { button.Owner().GetOrAddComponent<ButtonSoundPlayBehaviour>(); });

}

void ButtonSoundPlayBehaviour::OnPointerClick(PointerEventData&) {
    const Button* button = _button ? _button.Get() : GetComponent<Button>();
    if (!_soundPlayer || !button) return;
    _soundPlayer->PlayOneShot(button->IsInteractable() ? SoundEventNames::TapEnableButton
                                                       : SoundEventNames::TapDisableButton);
}

void ButtonSoundPlayBehaviour::Describe(ComponentRecord<ButtonSoundPlayBehaviour>& record) {
    using Self = ButtonSoundPlayBehaviour;
    record.Field("_button", &Self::_button);
    record.Injects<&Self::_soundPlayer>();
}

}
