/*
 * Plays the film and lets a dialogue interrupt it. PlayAsync stores the callbacks and shuts off
 * input before the timeline starts, because the timeline calls the handlers. HandleOnPlayDialogue
 * gives input back and starts the dialogue, after which the paused timeline is resumed; PlayAsync
 * returns once the timeline has stopped or is gone.
 */
#include "Features/Restoration/Sites/Films/RestrictAreaLongTake.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Timelines/Director.h"

namespace Nimb::Game {

Task<> RestrictAreaLongTake::PlayAsync(std::function<void()> changeRestrictCorePropEvent,
                                       PlayDialogue playDialogueAsync, Quaternion rot) {
    _changeRestrictCorePropEvent = std::move(changeRestrictCorePropEvent);
    _playDialogueTask = std::move(playDialogueAsync);
    _siteRoot->SetLocalRotation(rot);
    _ignoredInput.emplace(*_inputIgnoreFlag, *this);
    _timeline->Play();
    // A pause is not its end.
    co_await WaitWhile([this] { return _timeline && _timeline->State() != PlayState::Stopped; });
}

void RestrictAreaLongTake::HandleOnPlayDialogue() {
    // Released first, so that the player can act during the dialogue.
    _ignoredInput.reset();
    PlayDialogueAsync();
}

Task<> RestrictAreaLongTake::PlayDialogueAsync() {
    co_await _playDialogueTask();
    // A short dialogue, or none, may be over before the film pauses for it.
    co_await WaitWhile([this] { return _timeline && _timeline->IsPlaying(); });
    // Resuming before the pause would be lost: nothing would end the pause then, and PlayAsync
    // would wait on.
    if (_timeline) _timeline->Resume();
}

void RestrictAreaLongTake::Describe(ComponentRecord<RestrictAreaLongTake>& record) {
    using Self = RestrictAreaLongTake;
    record.Fields<&Self::_timeline, &Self::_siteRoot>();
    record.Injects<&Self::_inputIgnoreFlag>();
    record.Operations<&Self::HandleOnChangeRestrictCoreProp, &Self::HandleOnPlayDialogue>();
}

namespace {
const RegisterComponent<RestrictAreaLongTake> registeredRestrictAreaLongTake;
}

}
