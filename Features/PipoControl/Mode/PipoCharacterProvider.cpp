/*
 * Remembers the character announced through OnCreateControllingCharacter, so that others can ask
 * for him or his components later.
 */
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"

#include "Engine/Core/Log.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"

namespace Nimb::Game {

PipoCharacterProvider::PipoCharacterProvider(PipoControlModeEventBus& eventBus) {
    eventBus.OnCreateControllingCharacter.Add(*this, &PipoCharacterProvider::Set);
}

PipoCharacterController* PipoCharacterProvider::GetCharacterController() const {
    return GetComponent<PipoCharacterController>();
}

void PipoCharacterProvider::Set(SceneObject& character) {
    // A second character still replaces the first, and the error is only logged.
    if (_character) Log::Error("이미 설정된 캐릭터가 있으나, 새로운 오브젝트로 덮어씌웁니다.", this);
    _character = character;
}

}
