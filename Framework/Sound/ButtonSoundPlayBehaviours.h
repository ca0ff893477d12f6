#pragma once

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Sound/Fwd.h"
#include "Framework/Sound/IAudioSoundBehaviourTag.h"

namespace Nimb::Framework {

// The tap of a button, which sounds different when the button does not react.
class ButtonSoundPlayBehaviour : public Component, public IPointerClickHandler, public IAudioSoundBehaviourTag {
public:
    void OnPointerClick(PointerEventData& data) override;
    static void Describe(ComponentRecord<ButtonSoundPlayBehaviour>& record);

private:
    // The one on the same object unless a template names another.
    Handle<Button> _button;
};

class TitleButtonSoundPlayBehaviour : public ButtonSoundPlayBehaviour {};

}
