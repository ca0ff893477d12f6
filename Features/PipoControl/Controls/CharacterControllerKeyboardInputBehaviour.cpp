#include "Features/PipoControl/Controls/CharacterControllerKeyboardInputBehaviour.h"

#include "Engine/Input/Keyboard.h"
#include "Features/PipoControl/Controls/CharacterControllerInput.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Features/PipoControl/Things/VillageInteraction.h"
#include "Features/PipoControl/Triggers/PipoInteractor.h"
#include "Model/Events/CharacterControllerLock.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<CharacterControllerKeyboardInputBehaviour> registeredCharacterControllerKeyboardInputBehaviour;

using InputType = CharacterControllerInput::InputType;

void Forward(CharacterControllerInput& input, InputType type, std::string_view button) {
    if (Keyboard::ButtonWentDown(button)) input.InputDown(type);
    if (Keyboard::ButtonWentUp(button)) input.InputUp(type);
}

}

void CharacterControllerKeyboardInputBehaviour::OnAwake() {
    _pipoControlModeEventBus->OnChangeControlPanel.Add(
        *this, &CharacterControllerKeyboardInputBehaviour::HandleOnChangeControlPanel);
}

void CharacterControllerKeyboardInputBehaviour::HandleOnChangeControlPanel(PlayerActionType, EnabledType runActive,
                                                                           float) {
    _allowRun = runActive == EnabledType::Enabled;
    if (!_allowRun) _input->InputUp(InputType::Run);
}

void CharacterControllerKeyboardInputBehaviour::OnUpdate() {
    if (_characterControllerLock->Locked()) return;
    const Vector2 direction{Keyboard::RawAxis("Horizontal"), Keyboard::RawAxis("Vertical")};
    if (direction != Vector2::Zero) _input->SetDirection(direction);
    Forward(*_input, InputType::Jump, "Jump");
    if (_allowRun) Forward(*_input, InputType::Run, "Run");
    if (Keyboard::ButtonWentUp("Submit")) Interact();
}

void CharacterControllerKeyboardInputBehaviour::Interact() {
    const auto* manager = IVillageInteractionObjectManager::CurrentActive();
    SceneObject* object = manager ? manager->GetInteractableObject() : nullptr;
    if (object) _interactor->Interact(*object);
}

void CharacterControllerKeyboardInputBehaviour::OnDisable() {
    _input->InputUp(InputType::Jump);
    _input->InputUp(InputType::Run);
}

void CharacterControllerKeyboardInputBehaviour::Describe(
    ComponentRecord<CharacterControllerKeyboardInputBehaviour>& record) {
    record.Inject(&CharacterControllerKeyboardInputBehaviour::_input);
    record.Inject(&CharacterControllerKeyboardInputBehaviour::_characterControllerLock);
    record.Inject(&CharacterControllerKeyboardInputBehaviour::_interactor);
    record.Inject(&CharacterControllerKeyboardInputBehaviour::_pipoControlModeEventBus);
}

}
