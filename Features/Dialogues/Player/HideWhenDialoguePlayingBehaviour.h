/*
 * Declares a component that ties the active state of a target to the dialogue events it subscribes
 * to while it lives.
 */
#pragma once

#include "Base/Scenes/ActiveStack.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Dialogues/Fwd.h"

namespace Nimb::Game {

// Leaves the screen to dialogues.
class HideWhenDialoguePlayingBehaviour : public Component {
public:
    void OnAwake() override;
    // The handlers capture this component, so they must not stay subscribed after it is gone.
    void OnDestroy() override { _dialogues.Dispose(); }
    static void Describe(ComponentRecord<HideWhenDialoguePlayingBehaviour>& record);

private:
    Handle<ActiveStackBehaviour> _target;
    DialogueEventBus* _dialogueEventBus = nullptr;
    Subscriptions _dialogues;
};

}
