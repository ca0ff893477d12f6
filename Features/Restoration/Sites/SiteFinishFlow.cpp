/*
 * Ends a robot's work on a site to be cleaned, a site to be collected from, or a restricted area.
 * These paths hold a flow scope and a gain token, send the request, take down the bubble and then
 * play a film whose cues update the look of the land or show the gains. The records have changed
 * before the film starts, so the film only delays what is seen. The scopes are locals of the
 * coroutines and last until these end.
 */
#include "Features/Restoration/Sites/SiteFinishFlow.h"

#include "Base/Records/VillageLayout.h"
#include "Features/Restoration/Sites/Films/SiteLongTakePlayer.h"
#include "Features/Restoration/Sites/SiteCleanApiProcessor.h"
#include "Features/Restoration/Sites/SiteCleanWorldEventProcessor.h"
#include "Features/Restoration/Sites/SiteGains.h"
#include "Features/Restoration/Sites/SiteSelection.h"
#include "Features/Restoration/Sites/SiteWorkCosts.h"
#include "Framework/System/Gates/TouchIgnoreFlag.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Quests/QuestProceeding.h"
#include "Game/Rules/Land/RestrictAreaChecker.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "World/Land/SiteCleanConditionChecker.h"

namespace Nimb::Game {

namespace {

// The index keeps the keys of different sites apart, so one site's flow does not release what
// another's still holds.
FlagOwner KeyOf(const SiteLayout& siteLayout) { return {"Site " + siteLayout.Index.ToString()}; }

// A valid transaction decides for success before the error is looked at. Without one, an error of
// whatever value counts as a full inventory, and a missing error as another failure.
FinishResult ResultOf(const SiteCleanApiProcessor::Finished& finished) {
    if (finished.Transaction.IsValid()) return FinishResult::Success;
    return finished.Error ? FinishResult::ExceedInven : FinishResult::FailEtc;
}

// Needs a transaction that holds an UpdateCleanSiteCommand, so call it only after ResultOf has
// given Success.
SiteCleanRecord RecordOf(const SiteCleanApiProcessor::Finished& finished) {
    return finished.Transaction.First<UpdateCleanSiteCommand>()->CreateSiteCleanRecord();
}

}

Subscription SiteFinishFlow::BeginFlow(const SiteLayout& siteLayout) {
    return _interruptionLock.BeginFlowScope(KeyOf(siteLayout));
}

// Gives an empty Subscription when no quest interruption is reserved. The key is copied into the
// release, because the layout is only a reference and may be gone by then.
Subscription SiteFinishFlow::IgnoreTouchesBeforeQuestProceeds(const SiteLayout& siteLayout) {
    if (!_interruptionManager.IsReserved(InterruptionType::QuestProceed)) return {};
    _touchIgnoreFlag.Set(KeyOf(siteLayout));
    return Subscription([this, key = KeyOf(siteLayout)] { _touchIgnoreFlag.Unset(key); });
}

Task<FinishResult> SiteFinishFlow::FinishWorkResourceSiteForCleanAsync(SiteLayout siteLayout) {
    const Subscription flow = BeginFlow(siteLayout);
    // Issued before the request, since the commit inside it already changes the records.
    const Subscription token = _show.Gains.IssueToken(GainEffectSource::CleanResourceSite);
    const auto finished = co_await _api.FinishWorkResourceSiteAsync(siteLayout.Index);
    _show.Selection.HideBubbleAndSiteDeselect();
    if (ResultOf(finished) != FinishResult::Success) co_return ResultOf(finished);

    const Subscription untouched = IgnoreTouchesBeforeQuestProceeds(siteLayout);
    // Must come before the copy of the cleanable sites below, which would otherwise miss what this
    // site has opened up.
    _land.World.UpdateAfterExpand(siteLayout.Index);
    _show.SoundPlayer.PlayOneShot("event:/se/common/cleansite_complete");
    // Others may be cleaned before this one is seen to be.
    const auto update = [this, siteLayout, cleanable = _land.World.CloneCleanableSiteLayouts()] {
        _land.World.UpdateSiteCleaned(siteLayout, cleanable);
    };
    // The film's answer is not used: the work is already finished in the records, so a film cut
    // short is still a success.
    co_await _show.LongTakes.PlayLongTakeAsync(siteLayout, RecordOf(finished), update, nullptr);
    co_return FinishResult::Success;
}

Task<SiteFinishFlow::Collected> SiteFinishFlow::FinishWorkResourceSiteForCollectAsync(SiteLayout siteLayout) {
    const Subscription token = _show.Gains.IssueToken(GainEffectSource::HarvestResourceSite);
    const Subscription flow = BeginFlow(siteLayout);
    const auto finished = co_await _api.FinishWorkResourceSiteAsync(siteLayout.Index);
    _show.Selection.HideBubbleAndSiteDeselect();
    if (ResultOf(finished) != FinishResult::Success) co_return Collected{ResultOf(finished)};

    // Raised only after a success and before the film. Its counterpart AfterCollectSite follows
    // from the gain cue.
    _events.Sites.BeforeCollectSite(siteLayout);
    QuestProceedInterruptionHandlerUtils::IgnoreInputUntilQuestProceedInterruptionPlayIfReserved(_interruptionManager);
    // Read after the commit, so this collection already counts. Clean means that nothing is left
    // to collect.
    if (_land.Costs.GetMode(siteLayout) == ResourceSiteBubbleMode::Clean) {
        co_return Collected{.IsReadyToClean = co_await CompleteCollectionAsync(siteLayout, RecordOf(finished))};
    }
    co_await _show.LongTakes.PlayLongTakeAsync(siteLayout, RecordOf(finished), nullptr,
                                               [=, this] { ShowCollected(siteLayout); });
    co_return Collected{};
}

// Gives true only if the film came to its last cue, no panel opened and the mode did not change
// meanwhile, no other site is selected and the check of the neighbours passes. The flag is not
// reset, so a panel opened and closed again during the film still gives false.
Task<bool> SiteFinishFlow::CompleteCollectionAsync(SiteLayout siteLayout, SiteCleanRecord record) {
    // Shared, because the handlers capture by copy and must write to the same flag that is read at
    // the end.
    const auto isDistracted = std::make_shared<bool>(false);
    Subscriptions distractions;
    distractions += _events.Global.OnPanelOpen.Subscribe([=](const std::string&) { *isDistracted = true; });
    distractions += _events.Game.OnGameModeChanged.Subscribe([=](const GameModeKey&) { *isDistracted = true; });

    _land.World.UpdateCleanableSiteStorageForPropCollectComplete(siteLayout.Index);
    const bool isSeen = co_await _show.LongTakes.PlayLongTakeAsync(
        siteLayout, record, [=, this] { _land.World.UpdateSiteProp(siteLayout, record); },
        [=, this] { ShowCollected(siteLayout); });
    // Done whether or not the film came to its end, so that the lines follow the storage updated
    // before it.
    _land.World.RegenerateCleanableSiteLines();
    co_return isSeen && !*isDistracted && !_show.Selection.IsOtherSelected(siteLayout.Index) &&
        _land.Conditions.CheckAdjacent(siteLayout);
}

// The gains are started but not awaited, so AfterCollectSite does not wait for their effect to
// end.
void SiteFinishFlow::ShowCollected(const SiteLayout& siteLayout) {
    _show.Gains.ShowAsync(siteLayout, GainEffectSource::HarvestResourceSite);
    _events.Sites.AfterCollectSite(siteLayout);
}

Task<FinishResult> SiteFinishFlow::FinishWorkRestrictAreaAsync(SiteLayout siteLayout) {
    const auto area = _land.RestrictAreas.TryGetRestrictArea(siteLayout.Index);
    // A site outside a restricted area fails before a scope is opened or a request is sent.
    if (!area) co_return FinishResult::FailEtc;
    const Subscription flow = BeginFlow(siteLayout);
    const Subscription token = _show.Gains.IssueToken(GainEffectSource::CleanResourceSite);
    co_await _api.FinishWorkRestrictAreaAsync(*area);
    _show.Selection.HideBubbleAndSiteDeselect();

    std::vector<SiteLayout> sites;
    for (const VillageSiteIndex site : _land.RestrictAreas.GetRestrictSiteIndices(*area)) {
        sites.push_back(_land.Layout[site]);
        // Sites of the area other than the tapped one are expanded too. For an area of four sites
        // the list ends with four layouts, which the cue redraws in one call.
        _land.World.UpdateAfterExpand(site);
    }
    co_await _show.LongTakes.PlayCleanRestrictAreaLongTake(*area, siteLayout,
                                                           [=, this] { _land.World.UpdateSiteListCleaned(sites); });
    // Shown after the film, as this film takes no cue for gains.
    _show.Gains.ShowAsync(siteLayout, GainEffectSource::CleanResourceSite);
    co_return FinishResult::Success;
}

}
