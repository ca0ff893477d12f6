/*
 * Plays stories one dialogue at a time, each story on a screen of its own. The ways to ask for a
 * dialogue all lead to the PlayAsync that takes a DialogueAssetDependency, which waits for its
 * turn through _lastDialogue and holds the scopes that last as long as the dialogue. LoadAsync
 * then gets the story and the theme, Internal_PlayAsync follows the chain of stories, and
 * PlayStoryAsync shows one of them and closes its screen.
 */
#include "Features/Dialogues/Player/DialoguePlayer.h"

#include "Data/Structures/StoryLocator.h"
#include "Features/Dialogues/Player/UIDialoguePopupPresenter.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

using Framework::DialogueAssetDependency;
using Framework::InputIgnoreFlagScope;

DialoguePlayer::DialoguePlayer(Framework::PopupStack& popupStack, DialogueEventBus& eventBus,
                               Framework::InputIgnoreFlag& inputIgnoreFlag, InterruptionLock& interruptionLock,
                               const Framework::DialogueAssetLoader& assetLoader, CommonPopupOpener& commonPopupOpener,
                               Optional<IDialogueEventRunner> eventRunner, Optional<IPinRootHider> pins)
    : _popupStack(popupStack),
      _eventBus(eventBus),
      _inputIgnoreFlag(inputIgnoreFlag),
      _interruptionLock(interruptionLock),
      _assetLoader(assetLoader),
      _commonPopupOpener(commonPopupOpener),
      _eventRunner(eventRunner),
      _pins(pins) {}

Task<> DialoguePlayer::PlayAsync(std::string story, std::shared_ptr<Character> opponent) {
    return PlayAsync(std::move(story), std::move(opponent), nullptr);
}

Task<> DialoguePlayer::PlayAsync(std::string story, std::shared_ptr<Character> opponent,
                                 std::shared_ptr<DialogueContext> context) {
    // Both names share one character. The list is evaluated from left to right, so the copy for
    // "Opponent" is made before the pointer is moved into "1".
    return PlayAsync(
        story, DefaultTheme,
        {.Context = std::move(context), .Characters = {{"Opponent", opponent}, {"1", std::move(opponent)}}});
}

Task<> DialoguePlayer::PlayAsync(const std::string& story, const std::string& theme, DialogueStart start) {
    return PlayAsync(_assetLoader.LoadDependency(story, theme), std::move(start));
}

Task<> DialoguePlayer::PlayRawStringAsync(const std::string& source, DialogueStart start) {
    // Compiled here, before the dialogue takes its place in the queue. Listeners hear of the story
    // as "RawStringStory".
    return PlayAsync({"RawStringStory", Task<std::unique_ptr<Story>>::FromResult(StoryUtils::Compile(source)),
                      _assetLoader.LoadThemeAsync(DefaultTheme)},
                     std::move(start));
}

Task<> DialoguePlayer::PlayAsync(DialogueAssetDependency dependency, DialogueStart start) {
    CompletionSource<> end;
    // Each dialogue leaves its own end here and takes that of the one before: when A, B and C are
    // asked for in turn, B waits for A and C for B. The end is only ever set as a result, so a
    // dialogue that fails still lets the next one begin.
    const Task<> last = std::exchange(_lastDialogue, end.GetTask());
    // These end in the opposite order, however the dialogue ends.
    const Subscription ended([end]() mutable { end.TrySetResult(); });
    // A dialogue asked for from within this one waits here until this one has ended, so keeping
    // this one waiting for it would block both.
    co_await last;
    _eventBus.OnStartSequence();
    const Subscription sequence([&bus = _eventBus] { RunLogged([&bus] { bus.OnEndSequence(); }); });
    const Subscription flow = _interruptionLock.BeginFlowScope(*this);
    const Subscription view = _pins ? Hold(*_pins, *this) : Subscription();

    const std::string name = dependency.StoryName;
    if (dependency.IsMissing) co_return PassOver(name);
    const Loaded loaded = co_await LoadAsync(std::move(dependency), start.StartKnot);
    // LoadAsync has given up its hold on the input by now, so it does not keep the player from
    // closing the popup.
    if (!loaded.Story || !loaded.Theme) co_return co_await TellMissingAsync();
    if (!start.Context) start.Context = std::make_shared<DialogueContext>();
    co_await Internal_PlayAsync(name, loaded, std::move(start));
}

Task<DialoguePlayer::Loaded> DialoguePlayer::LoadAsync(DialogueAssetDependency dependency, std::string startKnot) {
    const InputIgnoreFlagScope loading(_inputIgnoreFlag, *this);
    Loaded loaded;
    loaded.Story = co_await dependency.StoryLoadTask;
    // Only the first story starts at a knot. Those that follow are loaded elsewhere and begin at
    // their beginning.
    if (loaded.Story && !startKnot.empty()) loaded.Story->GoTo(startKnot);
    loaded.Theme = co_await dependency.ThemeLoadTask;
    co_return loaded;
}

void DialoguePlayer::PassOver(const std::string& missingStory) {
    _eventBus.OnStartStory(missingStory);
    _eventBus.OnEndStory(missingStory);
}

Task<> DialoguePlayer::TellMissingAsync() {
    return _commonPopupOpener.Open("안내")
        .ShowDescription("대화정보를 불러오지 못했어요!")
        .ShowCloseButton("닫기")
        .WaitAsync();
}

// The theme, the context and the characters stay the same through the whole chain; only the story
// and its name change.
Task<> DialoguePlayer::Internal_PlayAsync(std::string storyName, Loaded loaded, DialogueStart start) {
    while (loaded.Story) {
        _eventBus.OnStartStory(storyName);
        const DialogueResult result = co_await PlayStoryAsync(loaded, start);
        // Runs before the end of the story is announced and before the next story is loaded.
        if (result.EventToPlay && _eventRunner) co_await _eventRunner->RunAsync(*result.EventToPlay);
        _eventBus.OnEndStory(storyName);
        if (!result.NextDialogue) co_return;
        storyName = *result.NextDialogue;
        const InputIgnoreFlagScope loading(_inputIgnoreFlag, *this);
        loaded.Story = co_await _assetLoader.LoadStoryAsync(storyName);
        if (!_assetLoader.HasStory(storyName)) co_return PassOver(storyName);
    }
}

Task<DialogueResult> DialoguePlayer::PlayStoryAsync(Loaded loaded, DialogueStart start) {
    const Handle<SceneObject> popup = _popupStack.Open(*loaded.Theme);
    if (!popup) throw InvalidOperationException("The screen of the dialogue cannot be made.");
    // Closes the screen on every way out, also when an exception leaves. The handle is checked
    // first because the screen may be gone already.
    const Subscription closed([&stack = _popupStack, popup] {
        if (popup) stack.Close(*popup);
    });
    auto& screen = *popup->GetComponent<UIDialoguePopupPresenter>();
    for (const auto& [alias, character] : start.Characters) screen.DialogueFlow().RegisterCharacter(alias, character);
    start.Context->BindExternalFunctions(*loaded.Story);
    // The empty result after a cancellation names no event and no next story, so the chain stops
    // once the end of this story is announced.
    try {
        co_return co_await screen.PlayAsync(loaded.Story, start.Context->ExplicitTexts);
    } catch (const OperationCancelledException&) {
        // Others have closed the screen, and whoever waits for the dialogue goes on.
        co_return {};
    }
}

}
