#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

class DialoguePlayer;
struct InkDialogueMessage;

// Plays the dialogues that the rules have for this player, and tells the room what he chose.
class MultiPlayDialoguePlayer : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<MultiPlayDialoguePlayer>& record);

private:
    Task<> PlayDialogueAsync(InkDialogueMessage dialogue) const;

    MultiPlayManager* _room = nullptr;
    DialoguePlayer* _dialoguePlayer = nullptr;
    Subscription _messages;
};

}
