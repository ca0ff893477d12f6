/*
 * Leads a player through the first entry: missing looks and name, the question about practising,
 * the practice itself and the intro film. RunAsync holds the panel and the cover that the steps
 * share by reference; a step may destroy or replace them, and the next one opens the panel again
 * if needed. The preference set after the film decides whether the later steps run at all.
 */
#include "Features/Onboarding/FirstEntry/FirstEntry.h"

#include "Base/Types/Hold.h"
#include "Base/Types/KeySets.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Engine/Injection/Container.h"
#include "Features/Onboarding/FirstEntry/FirstEntrySkipFlow.h"
#include "Features/Onboarding/FirstEntry/IntroCinematicPlayFlow.h"
#include "Features/Onboarding/LongTake/FirstEntryLongTakeFlow.h"
#include "Features/Profiles/Looks/SelectMypoPresetPanelOpener.h"
#include "Features/Profiles/Looks/UISelectMypoPresetPanelPresenter.h"
#include "Features/Profiles/Names/EditUserNameFlow.h"
#include "Features/Profiles/Names/UIUserNicknameInputPopup.h"
#include "Framework/Looks/Overlays/FullScreenBlackManager.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Analytics/Events/FunnelLogger.h"
#include "Game/Flows/Films/LongTake.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

Task<> FirstEntry::RunAsync(Subscription cover) {
    // A coroutine's parameter can live on until its frame is destroyed, while a local ends with
    // the body. It is declared before the panel's cleanup, so the panel is destroyed first and the
    // cover goes last.
    Subscription covered = std::move(cover);
    Panel panel;
    // Runs on every way out, exceptions included. The check is needed because the panel may never
    // have been opened.
    const Subscription removed([&panel] {
        if (panel) panel->Destroy();
    });
    const bool practises = co_await AskAsync(panel);
    // AskAsync also returns false for a player who has seen the film, so the preference is read
    // again to tell him from one who merely skips the practice.
    if (_services.Preferences.HasSeenFirstEntryLongTake.GetOrDefault()) co_return;
    if (practises) co_await PractiseAsync(panel, covered);
    co_await ShowFilmAsync(panel);
}

Task<bool> FirstEntry::AskAsync(Panel& panel) {
    // There is nothing to go back to.
    const Subscription withoutBackKey = Hold(_services.BackKey, *this);
    co_await IntroduceAsync(panel);
    // Asked only after IntroduceAsync, so a player who knows the film but lacks a name is still
    // asked for it.
    const bool isKnown = _services.Preferences.HasSeenFirstEntryLongTake.GetOrDefault();
    if (isKnown || _services.Features.IsLocked(FeatureType::TutorialOff)) co_return false;
    co_await KeepBackgroundAsync(panel);
    co_return co_await _services.Question.PromptAsync() == FirstEntrySkipResult::Continue;
}

Task<> FirstEntry::PractiseAsync(Panel& panel, Subscription& cover) {
    const auto practice = _services.Scene.Instantiate<FirstEntryLongTakeFlow>();
    // Handed to the practice, which decides when the panel and the cover go. It refers to locals
    // of this coroutine, which waits for the practice below.
    const auto uncover = [&] {
        if (panel) panel->Destroy();
        cover.Dispose();
    };
    // Without it, the game begins all the same.
    co_await TryPlayAsync(practice->ExecuteAsync(uncover));
    // If the practice failed before uncovering, the old cover is still up. It ends before the new
    // one begins, so that its end cannot take the new background away.
    cover.Dispose();
    cover = CoverWorld();
    // Only behind the new cover, so the player does not see the village go.
    practice->LeaveVillage();
}

Subscription FirstEntry::CoverWorld() {
    _services.Black.SetBackground(Framework::Fading::None);
    // Holds a handle and checks it, since the subscription may outlive the manager.
    return Subscription([black = Handle(&_services.Black)] {
        if (black) black->UnsetBackground(Framework::Fading::None);
    });
}

Task<> FirstEntry::IntroduceAsync(Panel& panel) {
    const bool hasLooks = _services.Mypo.PipoCostumeAppearance.has_value();
    const bool hasName = UIUserNicknameInputPopup::CheckSubmittedUserNickname(_services.User);
    // Returns before the first log entry, so the begin and end entries are written only when
    // something was missing.
    if (hasLooks && hasName) co_return;
    _services.Funnel.Log(FunnelLogKeys::BeginMypoAndNameSet);
    if (!hasLooks) {
        panel = co_await _services.Looks.OpenAsync();
        co_await panel->WaitForSelect();
    }
    if (!hasName) {
        // If the looks were just chosen, the panel is still open and this returns at once; if only
        // the name is missing, it opens an empty one.
        co_await KeepBackgroundAsync(panel);
        co_await _services.Names.RunAsync(ShowAlert::No);
    }
    _services.Funnel.Log(FunnelLogKeys::EndMypoAndNameSet);
}

Task<> FirstEntry::ShowFilmAsync(Panel& panel) {
    const Subscription withoutBackKey = Hold(_services.BackKey, *this);
    // Loading begins before the background is opened, so the two waits overlap.
    const Task<SceneObject*> film = IntroCinematicPlayFlow::LoadAsync();
    co_await KeepBackgroundAsync(panel);
    co_await _services.Film.OpenAndWaitIntroCinematicAsync(film, panel->Owner().GetTransform());
    // Set only after the film has ended, so a player who quits during it gets it again at the next
    // start.
    _services.Preferences.HasSeenFirstEntryLongTake.Set(true);
}

Task<> FirstEntry::KeepBackgroundAsync(Panel& panel) {
    // The handle is empty before the first opening and after the practice has destroyed the panel;
    // in both cases a new one is opened.
    if (panel) co_return;
    panel = co_await _services.Looks.OpenAsync();
    co_await panel->EmptyShowAsync();
}

}
