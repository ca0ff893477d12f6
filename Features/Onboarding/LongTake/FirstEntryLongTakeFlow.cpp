/*
 * Plays the first village as a fixed row of steps and races them against the player's wish to
 * leave. ExecuteAsync builds the village and starts PlayAsync, which goes through the house, the
 * walking lesson and the rocket, each step beginning when the one before has ended. The exit
 * button takes another path: it opens a question through _question, and a yes completes _left,
 * which ends the race. TalkAsync watches the same _question, so talks hold back while it is open.
 * Waits with more work after them are tied to this object's life by IfAlive.
 */
#include "Features/Onboarding/LongTake/FirstEntryLongTakeFlow.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Onboarding/LongTake/FirstEntryModeController.h"
#include "Features/Onboarding/LongTake/FirstEntryModeSettings.h"
#include "Features/Onboarding/LongTake/FirstEntryVillage.h"
#include "Features/Onboarding/LongTake/FirstTutorialModeEvent.h"
#include "Features/Onboarding/LongTake/UIFirstEntryGracePopupPresenter.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Game/Analytics/Events/ClientLogger.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Openers/Stories.h"
#include "Game/Popups/CommonPopupOpener.h"

namespace Nimb::Game {

namespace {

// Keeps only a Handle to the flow, so an exit request that comes after the flow has gone does
// nothing.
class FirstEntryExitHandler : public IGameModeExitHandler {
public:
    explicit FirstEntryExitHandler(FirstEntryLongTakeFlow& flow) : _flow(flow) {}
    void HandleExitRequest(const GameModeKey&) override {
        if (_flow) _flow->HandleOnClickExitButton();
    }

private:
    const Handle<FirstEntryLongTakeFlow> _flow;
};

}

Task<> FirstEntryLongTakeFlow::ExecuteAsync(std::function<void()> onStartMode) {
    _village = _services.Village.Build(std::make_shared<FirstEntryExitHandler>(*this));
    const Task<> play = PlayAsync(std::move(onStartMode));
    // Ends with the steps or with _left, whichever is first. Steps still unfinished after this
    // mean that the player left, and the caller gets a cancellation. Otherwise GetResult hands a
    // failure inside the steps on to the caller.
    co_await IfAlive(*this, WhenAny({WaitForEnd(play), _left.GetTask()}));
    if (!play.IsCompleted()) throw OperationCancelledException();
    play.GetResult();
}

Task<> FirstEntryLongTakeFlow::PlayAsync(std::function<void()> onStartMode) {
    FirstEntryModeController* mode = co_await IfAlive(*this, _services.Village.EnterAsync());
    co_await IfAlive(*this, _services.Village.WaitForHousesAsync());
    // Started here but awaited only after the callback, so the callback runs while the village is
    // being shown from above. Awaiting it at once would keep the player waiting behind whatever
    // the callback takes away.
    const Task<> view = mode->ShowVillageAsync();
    onStartMode();
    co_await IfAlive(*this, view);
    co_await IfAlive(*this, BuildHouseAsync(*mode));
    // The controller is asked for again because the whole building run lies between, and the
    // pointer from before it is not used beyond this point.
    mode = co_await IfAlive(*this, _services.Village.EnterAsync());
    mode->PlayCheerAnimationOfGraceFriends();
    co_await IfAlive(*this, LearnToWalkAsync(*mode));
    co_await IfAlive(*this, WaitForRocketAsync());
    AppsFlyersLogger::Log(AppsFlyerEventName::EndCosmoRocketBuild);
    co_await _services.Stories.PlayAsync(_services.Settings.AfterRocketBuildModeDialogName, "UIDialoguePopup");
}

Task<> FirstEntryLongTakeFlow::BuildHouseAsync(FirstEntryModeController& mode) {
    const FirstEntryModeSettings& settings = _services.Settings;
    const Handle controller(mode);
    co_await IfAlive(*this, mode.LookAtTargetAsync(settings.GraceNpcName));
    co_await IfAlive(*this,
                     TalkAsync(*controller, settings.GraceNpcName, settings.BeforeGraceHomeBuildModeGraceDialogName));
    co_await IfAlive(*this, _services.Building.RunAsync(settings.GraceHomeBuildingKey));
    AppsFlyersLogger::Log(AppsFlyerEventName::EndGraceHouseBuild);
}

// Both texts are taken by value, as the coroutine still needs them after waiting for the question
// to close.
Task<> FirstEntryLongTakeFlow::TalkAsync(FirstEntryModeController& mode, std::string name, std::string story) {
    const Handle controller(mode);
    co_await IfAlive(*this, WaitWhile([this] { return _question.IsRunning(); }));
    co_await controller->ForceStartDialogue(std::move(name), std::move(story));
}

// The key is copied into the callback, which therefore needs nothing of this flow when the popup
// fills itself.
Task<> FirstEntryLongTakeFlow::ThankAsync() {
    return PopupViews::ShowAsync<UIFirstEntryGracePopupPresenter>(
        _services.Popups, "UIFirstEntryGracePopup",
        [key = _services.Settings.GraceNpcKey](UIFirstEntryGracePopupPresenter& popup) { popup.LoadContents(key); });
}

// Alro sets out at once and walks while the popup and Grace's talk are on. His arrival is awaited
// only before his own talk: if he is there already that wait is over immediately, and if not, he
// is not made to speak on the way.
Task<> FirstEntryLongTakeFlow::LearnToWalkAsync(FirstEntryModeController& mode) {
    const FirstEntryModeSettings& settings = _services.Settings;
    const Handle controller(mode);
    // Alro is there when Grace has spoken.
    const Task<> coming = mode.ActivateAlroAndMoveAsync();
    co_await IfAlive(*this, ThankAsync());
    co_await IfAlive(*this,
                     TalkAsync(*controller, settings.GraceNpcName, settings.AfterGraceHomeBuildModeGraceDialogName));
    co_await IfAlive(*this, coming);
    co_await IfAlive(*this,
                     TalkAsync(*controller, settings.AlroNpcName, settings.AfterGraceHomeBuildModeAlroDialogName));
    co_await IfAlive(*this, controller->WaitForCompleteDragGuideAsync());
    // Also lets go of the lock that has held the player still since the controller's start, so
    // nobody can walk before the drag guide is done.
    controller->SetActivePipoControlPanel(true);
    co_await IfAlive(*this, ShowHowToWalkAsync());
    controller->StartTrackingGuide(settings.AlroNpcName);
    // Not awaited, as Alro's lead lasts until both have arrived, while the joystick guide has to
    // be followed during that walk.
    controller->GoToWaypointAlroAsync();
    co_await controller->WaitForJoystickGuideAsync();
}

Task<> FirstEntryLongTakeFlow::ShowHowToWalkAsync() {
    const SceneObject* film = co_await IfAlive(*this, _services.Popups.OpenAsync("MoveTutorial"));
    if (!film) co_return;
    // Bound to the scope, so the popup is closed however the wait below ends. Without a popup the
    // lesson is skipped and the steps go on.
    const Subscription closes = PopupViews::CloseAtEnd(*film);
    co_await PopupViews::WaitUntilClosedAsync(*film);
}

Task<> FirstEntryLongTakeFlow::WaitForRocketAsync() {
    std::optional<Task<>> building;
    // Declared after the variable it writes to, so it stops listening before that variable goes.
    // Signals of other event types are passed over, and only one sent after this step has begun
    // counts.
    const Subscription listening = _services.Signals.Subscribe<Framework::DialogueEventStartSignal>(
        [&](const Framework::DialogueEventStartSignal& signal) {
            if (signal.EventType == Framework::DialogueEventType::FirstTutorialMode) building = signal.Task;
        });
    co_await IfAlive(*this, WaitUntil([&] { return building.has_value(); }));
    co_await *building;
}

void FirstEntryLongTakeFlow::HandleOnClickExitButton() {
    // Goes through _question and not straight to the popup, since TalkAsync learns from it whether
    // the question is open.
    _question.Run([this] { return AskToLeaveAsync(); });
}

Task<> FirstEntryLongTakeFlow::AskToLeaveAsync() {
    const bool isLeaving = co_await IfAlive(
        *this, _services.Questions.OpenYesNoPopupAsync(TextKey("$client.FirstEntryMode.ExitFirstEntryModeTitle"),
                                                       TextKey("$client.FirstEntryMode.ExitFirstEntryModeDesc")));
    // A no leaves _left untouched, and the steps carry on where they were.
    if (isLeaving) _left.TrySetResult();
}

}
