/*
 * Runs a story from its first line to its end and returns the result that its commands have left.
 * The loop takes one line at a time, carries it out as commands or presents it as text, and then
 * offers the choices that are open. Commands that the story does not wait for are collected and
 * awaited at the end, or when a command asks for it. Waits that are followed by use of members go
 * through IfAlive, because the component may be destroyed in between.
 */
#include "Features/Dialogues/Player/DialogueFlowExecutor.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Text.h"
#include "Engine/Stories/Story.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Dialogues/Characters/CharacterRepo.h"
#include "Features/Dialogues/Feeds/UITalkBox.h"
#include "Features/Dialogues/Player/DialoguePictures.h"
#include "Features/Dialogues/Script/InkGetterService.h"
#include "Features/Dialogues/Script/TextProcessor.h"
#include "Features/Dialogues/Stage/StageDirector.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger dialogueFlowLogger("DialogueFlowExecutor");
const RegisterComponent<DialogueFlowExecutor> registeredDialogueFlowExecutor;

// Nothing at the end of the story, or before a choice.
std::optional<std::string> TakeLine(Story& story) {
    // Blank lines are passed over: after "\n" and "  Hello \n" the caller gets "Hello".
    while (story.CanContinue()) {
        const std::string_view line = Trim(story.Continue());
        if (!line.empty()) return std::string(line);
    }
    return std::nullopt;
}

}

void DialogueFlowExecutor::Construct(DialogueFuncRegistry& funcs) {
    _dialogueFuncRegistry = &funcs;
    // The registry keeps a reference to this component, so its functions must not be called after
    // the component is gone. Types that were registered before are taken over.
    funcs.Register(*this);
}

void DialogueFlowExecutor::RegisterCharacter(const std::string& alias, std::shared_ptr<Character> character) {
    _characterRepo->Register(alias, std::move(character));
}

Task<DialogueResult> DialogueFlowExecutor::PlayAsync(std::shared_ptr<Story> story,
                                                     std::vector<std::string> explicitTexts) {
    if (!story) throw InvalidOperationException("Story가 설정되지 않았습니다.");
    // Forgets the result of an earlier play, which would be returned again if this story sets
    // none.
    _playResult = {};
    Owner().SetActive(true);
    _talkBox->Owner().SetActive(false);
    // Must come before the first line is taken, as the story may call these functions while it
    // continues.
    InkGetterServiceUtils::BindExternalFunctionsTo(*_inkGetterService, *story);
    co_await IfAlive(*this, LoopAsync(story, std::move(explicitTexts)));
    co_return _playResult;
}

Task<> DialogueFlowExecutor::LoopAsync(std::shared_ptr<Story> story, std::vector<std::string> explicitTexts) {
    while (true) {
        const auto line = TakeLine(*story);
        const bool isCommand = line && CommandParser::IsCommand(*line);
        if (isCommand) {
            co_await IfAlive(*this, RunCommandsAsync(*line));
        } else if (line) {
            co_await IfAlive(*this, PresentTextAsync(ProcessText(*line, *story, explicitTexts)));
        }
        // Checked after every line, since a line and its choices can come in the same round. With
        // choices but no line the loop goes on; only when both are missing is the story over.
        if (!story->CurrentChoices().empty()) {
            // A line stays while the player answers it.
            if (isCommand && _currentFeed) _currentFeed->Clear();
            co_await IfAlive(*this, ChooseAsync(story, explicitTexts));
        } else if (!line) {
            break;
        }
    }
    co_await IfAlive(*this, ClearAsync());
}

std::string DialogueFlowExecutor::ProcessText(const std::string& text, Story& story,
                                              const std::vector<std::string>& explicitTexts) const {
    return TextProcessor(*_inkGetterService, *_textRepo).ProcessText(text, story, explicitTexts);
}

Task<> DialogueFlowExecutor::RunCommandsAsync(std::string line) {
    const std::vector<ParsedCommand> commands = CommandParser::ParseMulti(line);
    for (const auto& [command, wait] : commands) {
        // The command starts here whether or not it is waited for. In a line of A with wait, B
        // without and C, B starts after A has ended, and C starts while B may still run.
        const Task<> task = ExecuteLoggedAsync(command);
        if (wait) {
            // A failure here ends the play, while that of a command without wait is only logged at
            // this point.
            co_await IfAlive(*this, task);
        } else if (!task.IsCompleted()) {
            // Tasks that are complete already need no place in the list.
            _detachedTaskList.push_back(task);
        }
    }
}

Task<> DialogueFlowExecutor::ExecuteLoggedAsync(Command command) {
    try {
        // Awaited inside a coroutine so that an exception thrown before the first wait, such as by
        // a bad argument, also ends up in the task and not in the loop over the commands.
        co_await ExecuteCommandAsync(std::move(command));
    } catch (const OperationCancelledException&) {
        throw;
    } catch (...) {
        dialogueFlowLogger.Exception(std::current_exception());
        throw;
    }
}

Task<> DialogueFlowExecutor::ExecuteCommandAsync(Command command) {
    const DialogueFuncRegistry::Func* func = _dialogueFuncRegistry->TryGet(command.FuncType);
    if (func) return (*func)(std::move(command.Args));
    // Counts as finished, so an unknown command does not hold up the story.
    dialogueFlowLogger.KeyNotFound(command.FuncType);
    return {};
}

Task<> DialogueFlowExecutor::ChooseAsync(std::shared_ptr<Story> story, std::vector<std::string> explicitTexts) {
    if (!_choiceManager) throw InvalidOperationException("The player has no way to choose an answer.");
    // A copy, so that the positions on the buttons still match after the wait.
    const std::vector<StoryChoice> choices = story->CurrentChoices();
    std::vector<std::string> texts;
    for (const StoryChoice& choice : choices) texts.push_back(ProcessText(choice.Text, *story, explicitTexts));
    const int chosen = co_await IfAlive(*this, _choiceManager->PromptAsync(std::move(texts), *_choiceSelectorRoot));
    // The prompt returns a position in the list, which need not be the number the story uses. If
    // the second button is tapped, chosen is 1 and the story gets choices[1].Index.
    story->Choose(choices[static_cast<std::size_t>(chosen)].Index);
}

Task<> DialogueFlowExecutor::ClearAsync() {
    // All three are started before EndPlay runs and are awaited together by the caller. Waiting
    // for them first could last forever, as a detached command may need EndPlay to finish.
    const Task<> cleared =
        WhenAll(ExitFeedAsync(), _stageDirector->DespawnAllWithAnimationAsync(), WaitForAllDetachedTaskComplete());
    // Commands may wait for the end of a video that nobody has stopped.
    if (const auto* endPlay = _dialogueFuncRegistry->TryGet(DialogueFuncType::EndPlay)) (*endPlay)({});
    return cleared;
}

Task<> DialogueFlowExecutor::WaitForAllDetachedTaskComplete() {
    // The story has gone on without those that failed meanwhile.
    std::erase_if(_detachedTaskList, [](const Task<>& task) { return task.IsCompleted(); });
    // The list is emptied before the wait, so commands started meanwhile go into a new one. A
    // detached WaitForAllFuncComplete is added only afterwards and so does not wait for itself.
    return WhenAll(std::exchange(_detachedTaskList, {}));
}

void DialogueFlowExecutor::Describe(ComponentRecord<DialogueFlowExecutor>& record) {
    using Self = DialogueFlowExecutor;
    record.Fields<&Self::_stageDirector, &Self::_talkBox, &Self::_subtitleRoot, &Self::_choiceSelectorRoot>();
    record.Injects<&Self::_characterRepo, &Self::_subtitleManager, &Self::_inkGetterService, &Self::_textRepo,
                   &Self::_choiceManager, &Self::_eventRunner>();
    record.Construct(&Self::Construct);
}

}
