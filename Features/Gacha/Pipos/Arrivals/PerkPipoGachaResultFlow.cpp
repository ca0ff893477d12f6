/*
 * Runs the show after the player gets Pipos: a film and a detail view for one after another, then
 * a summary if they came from a draw. One PlayAsync makes the film itself and destroys it
 * afterwards, while the other works in a film of the caller; the first ends in the second. A
 * shared Run carries the skip request from the button's handler to the loop over the Pipos. Loaded
 * templates stay in the flow for later runs.
 */
#include "Features/Gacha/Pipos/Arrivals/PerkPipoGachaResultFlow.h"

#include <algorithm>
#include <map>

#include "Base/Collections/Lists.h"
#include "Base/Types/Constants.h"
#include "Base/Types/Hold.h"
#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Gacha/Pipos/Arrivals/PerkPipoGachaResultLongTake.h"
#include "Features/Gacha/Pipos/Arrivals/UIPerkPipoGachaResultLongTakeDetailPresenter.h"
#include "Features/Gacha/Pipos/Arrivals/UIPerkPipoGachaResultPopupPresenter.h"
#include "Framework/Sound/GameBgmPlayer.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/UILayerManager.h"
#include "Game/Flows/Films/LongTake.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Rules/Construction/ConstructSpecialBuildingPossibilityChecker.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

namespace {

// Holds a handle and not a reference, as the object may already be gone when the subscription
// ends.
Subscription DestroyAtEnd(SceneObject& object) {
    return Subscription([made = Handle(&object)] {
        if (made) Destroy(made.Get());
    });
}

}

// Shared between the coroutines and the skip handler, so a press during a wait is seen as soon as
// the wait is over.
struct PerkPipoGachaResultFlow::Run {
    Handle<PerkPipoGachaResultLongTake> LongTake;
    Handle<UIPerkPipoGachaResultLongTakeDetailPresenter> Detail;
    std::vector<PerkKey> Unlocking;
    bool IsSkipRequested = false;
};

// A template that is already there is not loaded again, so repeated calls cost little.
Task<> PerkPipoGachaResultFlow::PrewarmAsync(bool longTake, bool uiDetail) {
    const auto load = [](std::string address) { return AssetCatalog::Instance().LoadAsync<SceneObject>(address); };
    if (longTake && !_longTakeTemplate) {
        _longTakeTemplate = co_await load("LongTake_PerkPipoGachaResult");
    }
    if (uiDetail && !_uiDetailTemplate) {
        _uiDetailTemplate = co_await load("UILongTake_PerkPipoGachaResultDetail");
    }
}

Task<PerkPipoGachaResultFlow::Result> PerkPipoGachaResultFlow::PlayAsync(Context context) {
    co_await PrewarmAsync(true, false);
    Transform* front = _screen.Layers[Framework::UILayerType::Popup].Parent();
    SceneObject& film = Templates::Instantiate(*_longTakeTemplate, front, _container);
    film.GetRectTransform().Expand();
    // Lives until the inner PlayAsync is over, so the film object outlasts the summary too.
    const Subscription gone = DestroyAtEnd(film);
    co_return co_await PlayAsync(film.GetComponent<PerkPipoGachaResultLongTake>(), std::move(context));
}

Task<PerkPipoGachaResultFlow::Result> PerkPipoGachaResultFlow::PlayAsync(Handle<PerkPipoGachaResultLongTake> longTake,
                                                                         Context context) {
    // Stands for this run in the flow scope. It is declared before the subscription so that it is
    // destroyed after it.
    const Object run;
    const Subscription uninterrupted = _screen.Interruptions.BeginFlowScope(run);
    // Hidden while the detail template loads; ShowArrivalsAsync shows it again once it is set up.
    longTake->Owner().SetActive(false);
    co_await IfAlive(*longTake, PrewarmAsync(false, true));
    // Read from the template because the music starts before a detail view has been made.
    const auto* music = _uiDetailTemplate->GetComponent<UIPerkPipoGachaResultLongTakeDetailPresenter>();
    const Subscription played = Play(_screen.Music, music->GetFinalResultBGM().Id());
    co_await ShowArrivalsAsync(longTake, context);
    co_return co_await ShowSummaryAsync(std::move(context));
}

Task<PerkPipoGachaResultFlow::Result> PerkPipoGachaResultFlow::PlayAcquireAsync(
    ApplyPerkPipoAddResultCommitResult commitResult) {
    return PlayAsync(std::make_shared<PerkPipoAcquireResultContext>(std::move(commitResult)));
}
Task<PerkPipoGachaResultFlow::Result> PerkPipoGachaResultFlow::PlayAcquireAsync(
    Handle<PerkPipoGachaResultLongTake> longTake, ApplyPerkPipoAddResultCommitResult commitResult) {
    return PlayAsync(std::move(longTake), std::make_shared<PerkPipoAcquireResultContext>(std::move(commitResult)));
}

Task<> PerkPipoGachaResultFlow::ShowAsync(ApplyPerkPipoAddResultCommitResult pipos) {
    // The result can be dropped: an acquire context has no summary, so it would be Closed anyway.
    co_await TryPlayAsync(WaitForEnd(PlayAcquireAsync(std::move(pipos))));
}

Task<> PerkPipoGachaResultFlow::ShowArrivalsAsync(Handle<PerkPipoGachaResultLongTake> longTake, Context context) {
    const auto run = std::make_shared<Run>();
    // Held only for the arrivals; the summary comes after this function has returned.
    const Subscription withoutBackKey = Hold(_screen.BackKey, *longTake);
    run->LongTake = longTake;
    run->Detail = Templates::Instantiate(*_uiDetailTemplate, longTake->UISafeAreaRoot.Get(), _container)
                      .GetComponent<UIPerkPipoGachaResultLongTakeDetailPresenter>();
    run->Detail->Owner().GetRectTransform().Expand();
    run->Detail->Owner().SetActive(false);
    const Subscription gone = DestroyAtEnd(run->Detail->Owner());
    // Hiding the detail view also ends the wait for it in PlayAndWaitTapContinueAsync, so one
    // press gets past either stage.
    const Subscription skipped = longTake->OnClickSkipButton.Subscribe([run] {
        run->IsSkipRequested = true;
        if (run->Detail) run->Detail->Owner().SetActive(false);
    });

    const std::vector<Pipo>& pipos = context->CommitResult().ApplyPipos();
    run->Unlocking = FindUnlocking(pipos);
    // Has to come before the first film, which picks its tracks by the highest grade.
    longTake->Init(HighestGradeOf(pipos));
    longTake->Owner().SetActive(true);
    if (context->StartType() != PerkPipoGachaStartType::Beginning) longTake->HideSkipButton();
    PerkPipoGachaStartType start = context->StartType();
    for (const Pipo& pipo : pipos) {
        co_await IfAlive(*longTake, PlayAndWaitTapContinueAsync(run, pipo, start));
        // A draw of three without a skip starts at Beginning, Gate, Gate. After a skip the rest
        // get OpenedGate, though only masters are still played. A reward of two starts at
        // OpenedGate, then Gate.
        start = run->IsSkipRequested ? PerkPipoGachaStartType::OpenedGate : PerkPipoGachaStartType::Gate;
    }
    longTake->Owner().SetActive(false);
}

// Nobody misses a master.
Task<> PerkPipoGachaResultFlow::PlayAndWaitTapContinueAsync(std::shared_ptr<Run> run, Pipo pipo,
                                                            PerkPipoGachaStartType startType) {
    const PerkPipoRichInfo& info = _pipos.Table[pipo.Guid.PerkKey];
    // A lambda and not a value, because the player may ask to skip during any of the waits below.
    const auto isSkipped = [&] { return run->IsSkipRequested && info.Detail.Grade != PerkPipoGrade::Master; };
    if (isSkipped()) co_return;
    {
        const bool wasSkipped = run->IsSkipRequested;
        // The block ends this hold before the detail view, so the music is silenced only during
        // the film.
        const Subscription silent = Hold(_screen.Music, *run->LongTake, SoundStop::Immediately);
        co_await IfAlive(*run->LongTake, run->LongTake->PlayAsync(startType, info));
        // Or he would be told of before a closed gate.
        const bool isLeftOut = !wasSkipped && run->IsSkipRequested && !isSkipped();
        // True only for a master whose own film was skipped: the flag was false before it and true
        // after it. His film then plays again from the open gate. Had the skip come earlier, he
        // would have started there already.
        if (isLeftOut) {
            co_await IfAlive(*run->LongTake, run->LongTake->PlayAsync(PerkPipoGachaStartType::OpenedGate, info));
        }
    }
    if (isSkipped()) co_return;
    // Only a Pipo that was at the maximum level before gives a reward. If the maximum were 5, a
    // Previous of 5 would give one and a Previous of 4 none.
    const RewardGroup returned =
        pipo.Previous == Const::PerkPipoMaxLevel ? info.Detail.MaxLevelRewardItems.ToRewardGroup() : RewardGroup();
    // Not awaited. The end is seen by the view's object going inactive, which the skip handler
    // causes as well.
    run->Detail->PlayAsync({.Pipo = info,
                            .DuplicateReward = returned.IsEmpty() ? std::nullopt : std::optional(returned[0]),
                            .Previous = pipo.Previous,
                            .Current = pipo.Current,
                            .UnlocksSpecialBuilding = Contains(run->Unlocking, info.Key())});
    co_await IfAlive(*run->Detail,
                     WaitWhile([detail = run->Detail] { return detail && detail->Owner().IsActiveSelf(); }));
}

Task<PerkPipoGachaResultFlow::Result> PerkPipoGachaResultFlow::ShowSummaryAsync(Context context) {
    // Only a draw has a summary; any other context is done here. The context parameter keeps the
    // draw alive while the popup uses it.
    const auto* draw = dynamic_cast<const PerkPipoGachaResultContext*>(context.get());
    if (!draw) co_return Result::Closed;
    using Popup = UIPerkPipoGachaResultPopupPresenter;
    Popup* popup = co_await PopupViews::OpenAsync<Popup>(_screen.Popups, "UIPerkPipoGachaResultPopup");
    popup->LoadContents(*draw);
    co_return co_await popup->WaitForResult();
}

PerkPipoGrade PerkPipoGachaResultFlow::HighestGradeOf(const std::vector<Pipo>& pipos) const {
    // Also the answer for an empty list.
    PerkPipoGrade highest = PerkPipoGrade::Citizen;
    for (const Pipo& pipo : pipos) highest = std::max(highest, _pipos.Table[pipo.Guid.PerkKey].Detail.Grade);
    return highest;
}

std::vector<PerkKey> PerkPipoGachaResultFlow::FindUnlocking(const std::vector<Pipo>& pipos) const {
    std::map<BuildingKey, PerkKey> buildings;
    for (const Pipo& pipo : pipos) {
        const PerkKey key = pipo.Guid.PerkKey;
        // A level of at most 1 counts as new; Pipos above that unlock nothing.
        const auto building = pipo.Current <= Level(1) ? _pipos.Buildings.Check(key) : std::nullopt;
        // A later Pipo replaces an earlier one: if A and B both allow building X, only B is kept.
        // The result follows the order of the buildings and not of the arrivals, which is enough
        // for the Contains check.
        if (building) buildings[*building] = key;
    }
    std::vector<PerkKey> unlocking;
    for (const auto& [building, key] : buildings) unlocking.push_back(key);
    return unlocking;
}

}
