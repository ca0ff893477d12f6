/*
 * Keeps the story name of a reservation and later plays that story with the default theme, so
 * OnReserved has to come before PlayAsync.
 */
#include "Features/Dialogues/Player/TriggerBehaviourDialogueInterruptionHandler.h"

#include "Features/Dialogues/Player/DialoguePlayer.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

void TriggerBehaviourDialogueInterruptionHandler::OnReserved(const SharedInterruptionArgument& argument) {
    // An empty argument also gives null here and throws, before the stored name is changed.
    const auto* story = dynamic_cast<const TriggerBehaviourDialogueArgument*>(argument.get());
    if (!story) throw InvalidCastException("The reservation names no story.");
    _storyName = story->StoryName;
}

Task<> TriggerBehaviourDialogueInterruptionHandler::PlayAsync() {
    // Listeners hear of it before the story is asked for, and so before it can wait behind other
    // dialogues.
    _gameEventBus.OnBeforeInterruptionPlay(InterruptionType::TriggerBehaviourDialogue);
    return _dialoguePlayer.PlayAsync(_storyName, DialoguePlayer::DefaultTheme);
}

}
