/*
 * Declares the component that plays stories, with its methods spread over three sources: the loop,
 * the commands and the feeds. The loop passes a line either to RunCommandsAsync or to
 * PresentTextAsync. Commands go out through the registry and, for the types listed in Funcs, come
 * back to the methods here. Both paths share the current feed and the flag that marks its change,
 * so code that uses the feed has to wait for the flag first.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Task.h"
#include "Features/Dialogues/Feeds/NoneTextFeed.h"
#include "Features/Dialogues/Player/DialogueFuncRegistry.h"
#include "Features/Dialogues/Player/DialogueResult.h"
#include "Features/Dialogues/Script/Command.h"
#include "Features/Dialogues/Script/DialogueUtils.h"
#include "Game/Openers/Character.h"

namespace Nimb::Game {

class CharacterRepo;
class StageDirector;
class UISubtitleManager;
class UITalkBox;
struct IChoiceManager;
struct IInkGetterService;

// Plays one story on the screen of a dialogue: shows its lines, carries out its commands, and lets the player choose.
// What it leaves behind when it fails goes with the screen.
class DialogueFlowExecutor : public Component {
public:
    // Throws an ArgumentException for a name that is taken.
    void RegisterCharacter(const std::string& alias, std::shared_ptr<Character> character);
    // Returns after the story has ended and the screen is cleared. Plays must not overlap, as they
    // would share the result, the feed and the detached commands.
    Task<DialogueResult> PlayAsync(std::shared_ptr<Story> story, std::vector<std::string> explicitTexts);
    // One that nobody carries out is logged.
    Task<> ExecuteCommandAsync(Command command);

    static std::vector<DialogueFunc<DialogueFlowExecutor>> Funcs();
    static void Describe(ComponentRecord<DialogueFlowExecutor>& record);

private:
    // Called with the registry by injection, as Describe sets up; no command can be carried out
    // before.
    void Construct(DialogueFuncRegistry& funcs);
    Task<> LoopAsync(std::shared_ptr<Story> story, std::vector<std::string> explicitTexts);
    Task<> RunCommandsAsync(std::string line);
    // Logs a failure and passes it on; a cancellation is passed on without a log.
    Task<> ExecuteLoggedAsync(Command command);
    Task<> ChooseAsync(std::shared_ptr<Story> story, std::vector<std::string> explicitTexts);
    std::string ProcessText(const std::string& text, Story& story, const std::vector<std::string>& explicitTexts) const;
    Task<> ClearAsync();
    Task<> WaitForAllDetachedTaskComplete();

    // How lines are shown.
    Task<> PresentTextAsync(std::string text);
    // Does nothing when the feed is of this type already.
    Task<> ChangeFeedAsync(TextFeedType feedType);
    Task<ITextFeed*> CreateFeedAsync(TextFeedType feedType);
    Task<> WaitForFeedChange();
    // Leaves no current feed from the moment of the call, even if nobody awaits the task.
    Task<> ExitFeedAsync();
    Task<> SetSpeakerAsync(const std::shared_ptr<const Character>& character);
    // The character longest on the stage, or the system character when the stage is empty.
    std::shared_ptr<const Character> FindSpeaker() const;

    // Commands.
    void DoNothing(const CommandArguments&) {}
    Task<> WaitForAllFuncComplete(CommandArguments) { return WaitForAllDetachedTaskComplete(); }
    Task<> Delay(CommandArguments arguments);
    Task<> FeedSet(CommandArguments arguments);
    Task<> FeedClear(CommandArguments arguments);
    Task<> ClearAndExitFeed(CommandArguments arguments);
    Task<> SetSpeaker(CommandArguments arguments);
    void SetSpeakerByAlias(const CommandArguments& arguments);
    Task<> SubtitleOn(CommandArguments arguments);
    Task<> SubtitleOff(CommandArguments arguments);
    void EndAndPlay(const CommandArguments& arguments);
    Task<> PlayEvent(CommandArguments arguments);

    Handle<StageDirector> _stageDirector;
    Handle<UITalkBox> _talkBox;
    Handle<Transform> _subtitleRoot, _choiceSelectorRoot;
    // Injected as listed in Describe, except for the registry, which Construct receives.
    CharacterRepo* _characterRepo = nullptr;
    DialogueFuncRegistry* _dialogueFuncRegistry = nullptr;
    UISubtitleManager* _subtitleManager = nullptr;
    const IInkGetterService* _inkGetterService = nullptr;
    const TextRepo* _textRepo = nullptr;
    // May be missing, but then a story fails at its first choice.
    Optional<IChoiceManager> _choiceManager;
    // May be missing, and then PlayEvent does nothing.
    Optional<IDialogueEventRunner> _eventRunner;
    NoneTextFeed _noneTextFeed;
    // Null before the first feed, after an exit, and during a change until the new feed is made.
    Handle<ITextFeed> _currentFeed;
    // Stays true until the new feed has finished its entry, not just until it exists.
    bool _isChangingFeed = false;
    // Reset by PlayAsync and set by EndAndPlay.
    DialogueResult _playResult;
    // Commands that the story did not wait for.
    std::vector<Task<>> _detachedTaskList;
};

}
