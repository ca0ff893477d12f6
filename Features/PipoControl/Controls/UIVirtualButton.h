/*
 * Declares a screen button that stands for one input type and can be held by a pointer or by code.
 * The pointer handlers are one way in; InputDown and InputUp are public, so other code can drive
 * the button as well. Its subscriptions last from OnEnable to OnDisable, and OnUpdate refreshes
 * the cooldown cover.
 */
#pragma once

#include <limits>

#include "Engine/Core/Event.h"
#include "Engine/Input/PointerHandlers.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Controls/CharacterControllerInput.h"

namespace Nimb::Engine {
class UIImage;
}
namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

// Held as long as a finger is on it. A finger that holds one slides onto others, and holds these as well.
class UIVirtualButton : public Component,
                        public IPointerDownHandler,
                        public IPointerUpHandler,
                        public IPointerEnterHandler,
                        public IPointerExitHandler {
public:
    // In seconds.
    float CooldownDuration = 0;

    // Refused while the character is locked, but does not check the cooldown; the pointer handlers
    // ask IsInCooldown first.
    void InputDown();
    void InputUp();
    bool IsInCooldown() const;

    void OnPointerDown(PointerEventData& data) override;
    void OnPointerUp(PointerEventData& data) override;
    void OnPointerEnter(PointerEventData& data) override;
    void OnPointerExit(PointerEventData& data) override;

    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<UIVirtualButton>& record);

private:
    void ForceInputUp();
    bool SlidesFromAnother(const PointerEventData& data) const;
    void SetState(int state) const;

    CharacterControllerInput::InputType _inputType = CharacterControllerInput::InputType::None;
    Handle<Framework::SimpleFSMController> _fsmController;
    bool _hasCooldown = false;
    Handle<UIImage> _radialCoverImage;
    CharacterControllerInput* _input = nullptr;
    Model::CharacterControllerLock* _characterControllerLock = nullptr;

    // Set by a press on this button, not by a slide onto it.
    bool _isPointerDown = false;
    // So low that the first press finds no cooldown, yet still within float for the cast in
    // OnUpdate.
    double _lastInputTime = std::numeric_limits<float>::lowest();
    Subscriptions _whileEnabled;
};

}
