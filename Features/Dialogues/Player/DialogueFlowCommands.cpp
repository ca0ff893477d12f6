/*
 * Carries out the commands that act on the feed, the speaker, the result of the play and other
 * events. Funcs pairs command types with methods, and the registry calls these with the arguments
 * of the parsed command. Methods that return a task can be waited for, while those that return
 * nothing count as finished at once. Whatever uses the current feed first waits for a change under
 * way, since there is no feed between the exit of the old one and the making of the new one.
 */
#include "Base/Types/EnumHelper.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Dialogues/Characters/CharacterRepo.h"
#include "Features/Dialogues/Feeds/UISubtitleLayer.h"
#include "Features/Dialogues/Player/DialogueFlowExecutor.h"
#include "Features/Dialogues/Stage/StageDirector.h"
#include "Game/Openers/Stories.h"

// What stories ask of the flow itself: how lines are shown, who says them, and what follows.
namespace Nimb::Game {

using DialogueUtils::ArgumentAt;

std::vector<DialogueFunc<DialogueFlowExecutor>> DialogueFlowExecutor::Funcs() {
    using Flow = DialogueFlowExecutor;
    // Several types may share one method, as AutoStep does with Delay. Each type has one entry in
    // the registry, so a provider that registers the same type later takes it over.
    return {{DialogueFuncType::None, &Flow::DoNothing},
            {DialogueFuncType::WaitForAllFuncComplete, &Flow::WaitForAllFuncComplete},
            {DialogueFuncType::Delay, &Flow::Delay},
            {DialogueFuncType::AutoStep, &Flow::Delay},
            {DialogueFuncType::FeedSet, &Flow::FeedSet},
            {DialogueFuncType::ChangeUIType, &Flow::FeedSet},
            {DialogueFuncType::FeedClear, &Flow::FeedClear},
            {DialogueFuncType::ClearDialogue, &Flow::FeedClear},
            {DialogueFuncType::ClearAndExitFeed, &Flow::ClearAndExitFeed},
            {DialogueFuncType::SetSpeaker, &Flow::SetSpeaker},
            {DialogueFuncType::SetSpeakerByAlias, &Flow::SetSpeakerByAlias},
            {DialogueFuncType::SubtitleOn, &Flow::SubtitleOn},
            {DialogueFuncType::SubtitleOff, &Flow::SubtitleOff},
            {DialogueFuncType::EndAndPlay, &Flow::EndAndPlay},
            {DialogueFuncType::PlayEvent, &Flow::PlayEvent}};
}

Task<> DialogueFlowExecutor::Delay(CommandArguments arguments) {
    // The qualified name is needed, as plain Delay would mean this method.
    return Engine::Delay(DialogueUtils::ParseFloat(ArgumentAt(arguments, 0)));
}

Task<> DialogueFlowExecutor::FeedSet(CommandArguments arguments) {
    return ChangeFeedAsync(TextFeedUtils::Parse(ArgumentAt(arguments, 0)));
}

Task<> DialogueFlowExecutor::FeedClear(CommandArguments) {
    co_await IfAlive(*this, WaitForFeedChange());
    if (_currentFeed) _currentFeed->Clear();
}

Task<> DialogueFlowExecutor::ClearAndExitFeed(CommandArguments) {
    co_await IfAlive(*this, WaitForFeedChange());
    if (_currentFeed) _currentFeed->Clear();
    co_await ExitFeedAsync();
}

Task<> DialogueFlowExecutor::SetSpeaker(CommandArguments arguments) {
    // Whatever does not parse as Left counts as right.
    const bool isLeft =
        DialogueUtils::ParseCharacterSelectorType(ArgumentAt(arguments, 0)) == CharacterSelectorType::Left;
    const StagePosition position = isLeft ? StagePosition::Left : StagePosition::Right;
    return SetSpeakerAsync(_stageDirector->OldestCharacterOnStage(position).Character);
}

void DialogueFlowExecutor::SetSpeakerByAlias(const CommandArguments& arguments) {
    // The speaker is set before the call returns. The highlighting goes on by itself, and the
    // story cannot wait for it.
    SetSpeakerAsync((*_characterRepo)[ArgumentAt(arguments, 0)]);
}

Task<> DialogueFlowExecutor::SubtitleOn(CommandArguments) {
    co_await IfAlive(*this, WaitForFeedChange());
    // Needs the subtitle feed to be the current one: the cast to a reference throws for another
    // kind of feed.
    dynamic_cast<UISubtitleLayer&>(*_currentFeed).ShowSubtitle();
}

Task<> DialogueFlowExecutor::SubtitleOff(CommandArguments) {
    co_await IfAlive(*this, WaitForFeedChange());
    dynamic_cast<UISubtitleLayer&>(*_currentFeed).HideSubtitle();
}

void DialogueFlowExecutor::EndAndPlay(const CommandArguments& arguments) {
    const auto event = EnumHelper::TryParse<Framework::DialogueEventType>(ArgumentAt(arguments, 0));
    // An unknown event leaves the result as it was.
    if (!event) return;
    // Only stores the result, the second argument being optional. The loop goes on to the end of
    // the story, and PlayAsync returns the result after that. A later EndAndPlay replaces an
    // earlier one.
    _playResult = {event, arguments.size() > 1 ? std::optional(arguments[1]) : std::nullopt};
}

Task<> DialogueFlowExecutor::PlayEvent(CommandArguments arguments) {
    const auto event = EnumHelper::TryParse<Framework::DialogueEventType>(ArgumentAt(arguments, 0));
    if (!event || !_eventRunner) co_return;
    Owner().SetActive(false);
    // Brings the screen back when the event ends, also when it fails, unless the screen was
    // destroyed meanwhile.
    const Subscription shown([flow = Handle(this)] {
        if (flow) flow->Owner().SetActive(true);
    });
    co_await _eventRunner->RunAsync(*event);
}

}
