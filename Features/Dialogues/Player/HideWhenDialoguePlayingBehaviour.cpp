/*
 * Switches the target off when a dialogue sequence starts and takes that setting back when it
 * ends, with this component as the key for both.
 */
#include "Features/Dialogues/Player/HideWhenDialoguePlayingBehaviour.h"

#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<HideWhenDialoguePlayingBehaviour> registeredHideWhenDialoguePlayingBehaviour;
}

void HideWhenDialoguePlayingBehaviour::OnAwake() {
    // The bus is used right here, so it has to be injected before OnAwake runs.
    _dialogues += _dialogueEventBus->OnStartSequence.Subscribe([this] { _target->Set(*this, false); });
    _dialogues += _dialogueEventBus->OnEndSequence.Subscribe([this] { _target->Unset(*this); });
}

void HideWhenDialoguePlayingBehaviour::Describe(ComponentRecord<HideWhenDialoguePlayingBehaviour>& record) {
    record.Field<&HideWhenDialoguePlayingBehaviour::_target>();
    record.Inject(&HideWhenDialoguePlayingBehaviour::_dialogueEventBus);
}

}
