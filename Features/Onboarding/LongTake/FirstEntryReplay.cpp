/*
 * Lets a player go through the tutorial again and then brings him home. RunAsync asks, ReplayAsync
 * covers the screen and travels to a separate village, and PlayAsync runs the practice there,
 * followed by the film if the practice was finished. The transitions come in pairs: each forward
 * one hides a change of place, and a backward one shows what is there afterwards.
 */
#include "Features/Onboarding/LongTake/FirstEntryReplay.h"

#include "Base/Types/Hold.h"
#include "Engine/Injection/Container.h"
#include "Features/Onboarding/FirstEntry/IntroCinematicPlayFlow.h"
#include "Features/Onboarding/LongTake/FirstEntryLongTakeFlow.h"
#include "Features/Profiles/Looks/SelectMypoPresetPanelOpener.h"
#include "Features/Profiles/Looks/UISelectMypoPresetPanelPresenter.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/Scenes/SceneTransitioner.h"
#include "Game/Flows/Films/LongTake.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Openers/Hud.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Travel/WorldMoveService.h"

namespace Nimb::Game {

using Framework::SceneTransitioner;

Task<> FirstEntryReplay::RunAsync() {
    const bool isWanted =
        co_await _services.Questions.OpenYesNoPopupAsync(TextKey("$client.FirstEntryMode.EnterFirstEntryModeTitle"),
                                                         TextKey("$client.FirstEntryMode.EnterFirstEntryModeDesc"));
    if (isWanted) co_await ReplayAsync();
}

Task<> FirstEntryReplay::ReplayAsync() {
    constexpr float speed = 1;
    // Both subscriptions last to the end of the method, so interruptions and the interface come
    // back only after the last transition, and also when something fails on the way.
    const Subscription uninterrupted = _services.Interruptions.BeginFlowScope(*this);
    const Subscription hidden = HideInterface();
    co_await SceneTransitioner::Instance().PlayForwardAsync(speed);
    // It builds its village itself, which stays while modes come and go.
    const Task<> practice = _services.Moves.GoToSingleVillageAsync({}, [this] { return PlayAsync(); });
    // The outcome is not looked at: a practice that was left early must lead home just like a
    // finished one.
    co_await TryPlayAsync(practice);
    co_await TryPlayAsync(_services.Moves.GoHomeAsync());
    co_await SceneTransitioner::Instance().PlayBackwardAsync(speed);
}

Task<> FirstEntryReplay::PlayAsync() {
    const auto practice = _services.Scene.Instantiate<FirstEntryLongTakeFlow>();
    Handle<UISelectMypoPresetPanelPresenter> background;
    // The film step fills in the background, and this removes it when the method ends, after the
    // screen has been covered again. It refers to the variable above, which therefore has to be
    // declared first.
    const Subscription removed([&background] {
        if (background) background->Destroy();
    });
    // The callback undoes the forward transition from ReplayAsync once the village can be seen. A
    // player who leaves early makes this false and gets no film.
    const bool hasSeenAll =
        co_await TryPlayAsync(practice->ExecuteAsync([] { SceneTransitioner::Instance().PlayBackwardAsync(1); }));
    if (hasSeenAll) co_await TryPlayAsync(ShowFilmAsync(background));
    co_await SceneTransitioner::Instance().PlayForwardAsync(1);
}

Task<> FirstEntryReplay::ShowFilmAsync(Handle<UISelectMypoPresetPanelPresenter>& background) {
    const Subscription withoutBackKey = Hold(_services.BackKey, *this);
    // Loading starts before the background opens, so the two overlap, and the film is handed on as
    // a task that may still be running.
    const Task<SceneObject*> film = IntroCinematicPlayFlow::LoadAsync();
    background = co_await _services.Backgrounds.OpenAsync();
    co_await background->EmptyShowAsync();
    co_await _services.Film.OpenAndWaitIntroCinematicAsync(film, background->Owner().GetTransform());
}

Subscription FirstEntryReplay::HideInterface() const {
    if (!_services.GlobalUI) return {};
    _services.GlobalUI->SetAll(*this, false);
    // Takes a handle and the owner's key instead of this object, so the interface can be restored
    // without it. Where there is no global interface, the empty subscription has nothing to undo.
    return Subscription([ui = Handle(_services.GlobalUI.target), key = FlagOwner(*this)] {
        if (ui) ui->UnsetAll(key);
    });
}

}
