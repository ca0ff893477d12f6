/*
 * Polls the keyboard in each update and passes jump, run and direction on to the
 * CharacterControllerInput, while Submit goes to the interactor. Presses, directions and Submit
 * are dropped while the lock holds, but releases still get through. A release waits in _released
 * until the next update, so that even the shortest stroke is held for a frame.
 */
#include "Features/PipoControl/Controls/CharacterControllerKeyboardInputBehaviour.h"

#include <utility>

#include "Engine/Input/Keyboard.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Features/PipoControl/Things/VillageInteraction.h"
#include "Features/PipoControl/Triggers/PipoInteractor.h"
#include "Model/Events/CharacterControllerLock.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<CharacterControllerKeyboardInputBehaviour> registeredCharacterControllerKeyboardInputBehaviour;

using InputType = CharacterControllerInput::InputType;

}

void CharacterControllerKeyboardInputBehaviour::OnAwake() {
    _pipoControlModeEventBus->OnChangeControlPanel.Add(
        *this, &CharacterControllerKeyboardInputBehaviour::HandleOnChangeControlPanel);
}

void CharacterControllerKeyboardInputBehaviour::HandleOnChangeControlPanel(PlayerActionType, EnabledType runActive,
                                                                           float) {
    _allowRun = runActive == EnabledType::Enabled;
    // Run may be held right now, and OnUpdate no longer forwards its release once running is
    // forbidden.
    if (!_allowRun) _input->InputUp(InputType::Run);
}

// A stroke may be shorter than a frame, and one that began before a talk may end in its middle.
void CharacterControllerKeyboardInputBehaviour::Forward(InputType type, std::string_view button) {
    if (Keyboard::ButtonWentDown(button) && !_characterControllerLock->Locked()) _input->InputDown(type);
    if (Keyboard::ButtonWentUp(button)) _released.push_back(type);
}

void CharacterControllerKeyboardInputBehaviour::OnUpdate() {
    // Must come before the calls of Forward: a key let go in the last frame and pressed again in
    // this one has to end up held. The exchange empties the list, so each release is passed on
    // once.
    for (const InputType type : std::exchange(_released, {})) _input->InputUp(type);
    Forward(InputType::Jump, "Jump");
    if (_allowRun) Forward(InputType::Run, "Run");
    if (_characterControllerLock->Locked()) return;
    const Vector2 direction{Keyboard::RawAxis("Horizontal"), Keyboard::RawAxis("Vertical")};
    // Idle keys must not wipe out a direction that something else has set for this frame.
    if (direction != Vector2::Zero) _input->SetDirection(direction);
    if (Keyboard::ButtonWentUp("Submit")) Interact();
}

void CharacterControllerKeyboardInputBehaviour::Interact() {
    const auto* manager = IVillageInteractionObjectManager::CurrentActive();
    // Without an active manager or an object to interact with, Submit does nothing.
    SceneObject* object = manager ? manager->GetInteractableObject() : nullptr;
    if (object) _interactor->Interact(*object);
}

// No update follows that could pass on a release, so a key held now would stay held in the input.
void CharacterControllerKeyboardInputBehaviour::OnDisable() {
    _input->InputUp(InputType::Jump);
    _input->InputUp(InputType::Run);
}

void CharacterControllerKeyboardInputBehaviour::Describe(
    ComponentRecord<CharacterControllerKeyboardInputBehaviour>& record) {
    using Self = CharacterControllerKeyboardInputBehaviour;
    record
        .Injects<&Self::_input, &Self::_characterControllerLock, &Self::_interactor, &Self::_pipoControlModeEventBus>();
}

}
