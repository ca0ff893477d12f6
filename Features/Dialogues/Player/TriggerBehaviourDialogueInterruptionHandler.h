#pragma once

#include "Engine/Objects/SceneObject.h"
#include "Features/Dialogues/Fwd.h"
#include "Game/Interruptions/InterruptionManager.h"

namespace Nimb::Game {

// What a reservation for a story says.
struct TriggerBehaviourDialogueArgument : InterruptionArgument {
    explicit TriggerBehaviourDialogueArgument(std::string storyName) : StoryName(std::move(storyName)) {}
    const std::string StoryName;
};

// Tells stories that something in the game has triggered.
class TriggerBehaviourDialogueInterruptionHandler : public Object, public IInterruptionHandler {
public:
    TriggerBehaviourDialogueInterruptionHandler(GameEventBus& gameEventBus, DialoguePlayer& dialoguePlayer)
        : _gameEventBus(gameEventBus), _dialoguePlayer(dialoguePlayer) {}

    // Throws an InvalidCastException for any other argument.
    void OnReserved(const SharedInterruptionArgument& argument) override;
    Task<> PlayAsync() override;

private:
    GameEventBus& _gameEventBus;
    DialoguePlayer& _dialoguePlayer;
    std::string _storyName;
};

}
