/*
 * Decides what acting on a wild site leads to and carries it through. Without a robot there, the
 * bubble is shown and a robot is sent once the bubble process agrees. With one, its work is
 * finished, skipped when that is free, or left to the ticket popup. A collection that leaves the
 * site ready to clean leads straight on to the bubble again. These paths share the set of busy
 * sites: while a site is in it, a further start for that site ends at once.
 */
#include "Features/Restoration/Sites/SiteCleanFlowForResourceProp.h"

#include <algorithm>

#include "Base/Records/VillageLayout.h"
#include "Data/Tables/Village/IRestrictAreaChecker.h"
#include "Data/Tables/Village/ResourcePropRichTable.h"
#include "Data/Tables/Village/ResourcePropTables.h"
#include "Engine/Interface/Button.h"
#include "Features/Restoration/Robots/Tickets/CleanRobotTimeTicketServant.h"
#include "Features/Restoration/Robots/Tickets/UITimeTicketPopupOpener.h"
#include "Features/Restoration/Sites/Bubbles/UIResourceSiteBubbleView.h"
#include "Features/Restoration/Sites/SiteCleanApiProcessor.h"
#include "Features/Restoration/Sites/SiteGains.h"
#include "Features/Restoration/Sites/SiteSelection.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Game/Previews/Spending/SpendEffectPlayers.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Village/CleanRobots.h"

namespace Nimb::Game {

// The press subscription is declared as the last member, so its handler is connected after the
// other members are set and dropped before they are destroyed.
SiteCleanFlowForResourceProp::SiteCleanFlowForResourceProp(Container& container, const Land& land,
                                                           SiteSelection& selection, SiteCleanApiProcessor& api,
                                                           SiteFinishFlow& finishFlow, SiteGains& gains,
                                                           INotEnoughOpener& notEnoughOpener,
                                                           UITimeTicketPopupOpener& ticketPopupOpener,
                                                           SpendItemEffectPlayer& spendEffectPlayer,
                                                           const SiteFinishFlow::Events& events)
    : _container(container),
      _land(land),
      _selection(selection),
      _api(api),
      _finishFlow(finishFlow),
      _gains(gains),
      _notEnoughOpener(notEnoughOpener),
      _ticketPopupOpener(ticketPopupOpener),
      _spendEffectPlayer(spendEffectPlayer),
      _events(events),
      _pressed(events.Global.OnPressUILayer.Subscribe(
          [this](bool popupOpened, const TouchPointers& pointers) { HandleOnPressUILayer(popupOpened, pointers); })) {}

// The area is tested first, so the collecting count plays no part for a site in a restricted area.
// Elsewhere the site is collected from until its reward info allows cleaning at the count in the
// record.
ISiteCleanFlowForResourceProp::FlowType SiteCleanFlowForResourceProp::GetFlowType(const SiteCleanRecord& site,
                                                                                  const SiteLayout& layout) const {
    if (_land.RestrictAreas.TryGetRestrictArea(layout.Index)) return FlowType::Restrict;
    return _land.Props.GetRewardInfo(layout).IsCleanEnable(site.CollectingCount) ? FlowType::Clean : FlowType::Collect;
}

Task<> SiteCleanFlowForResourceProp::StartAsync(VillageSiteIndex site, UtcTime now) {
    const SiteLayout siteLayout = _land.Layout[site];
    // A site is marked while a robot is being sent or its work is being finished, film included,
    // so a second tap cannot send the same request again.
    if (_ingLongTakeDic.contains(site)) co_return;
    const CleanRobotRecord* robot = FindRobot(siteLayout);
    if (!robot) co_return co_await StartWorkAsync(siteLayout, SiteBubbleEntrance::Show);

    // The id is taken before the first wait, since the record may be gone after it. The pointer is
    // not used beyond that point.
    const CleanRobotGuid id = robot->Id();
    Subscription longTake = LongTakeScope(site);
    // Finished work goes straight on. Unfinished work is first tried for a free skip, and the
    // popup opens only if that gives false. The site stays marked until the popup's task ends.
    if (!robot->IsWorkCompleted(now) && !co_await TrySkipAsync(id, now)) {
        co_return co_await _ticketPopupOpener.OpenForCleanRobot(id);
    }
    const bool isReadyToClean = co_await FinishWorkAsync(siteLayout, id);
    // Freed early, because StartWorkAsync first waits for the bubble, and the site would ignore
    // taps all that time. It marks the site again when a robot is to be sent.
    longTake.Dispose();
    if (isReadyToClean) co_await StartWorkAsync(siteLayout, SiteBubbleEntrance::CollectToClean);
}

// In a restricted area the robot is looked up by the area, so tapping different sites of one area
// finds the same robot.
const CleanRobotRecord* SiteCleanFlowForResourceProp::FindRobot(const SiteLayout& siteLayout) const {
    const auto area = _land.RestrictAreas.TryGetRestrictArea(siteLayout.Index);
    return area ? _land.Robots.TryGetCleanRobotWorkInRestrictSite(*area)
                : _land.Robots.TryGetCleanRobotWorkInSite(siteLayout.Index);
}

Task<> SiteCleanFlowForResourceProp::StartWorkAsync(SiteLayout siteLayout, SiteBubbleEntrance entrance) {
    // On false nothing has been sent or marked. The site is marked only after this wait, so it can
    // still be tapped while the bubble is up.
    if (!co_await _selection.CommonBubbleProcess(siteLayout, entrance)) co_return;
    const Subscription longTake = LongTakeScope(siteLayout.Index);
    // Read while the bubble is still there, since the spend effect needs the place after the
    // bubble has been hidden.
    const Vector3 bubblePosition = _selection.BubblePosition();
    const ItemKeyAndAmount spent = co_await SendRobotAsync(siteLayout);
    _selection.HideBubbleAndSiteDeselect();
    const bool isRestricted = _land.RestrictAreas.TryGetRestrictArea(siteLayout.Index).has_value();
    (isRestricted ? _events.Game.OnStartCleanRestrictSite : _events.Game.OnStartCleanSite)();
    // Free work costs an amount of 0 and plays no effect.
    if (spent.Amount > 0) {
        _spendEffectPlayer.PlayToWorldPosition(spent.Key, spent.Amount, bubblePosition, SpendItemEffectType::Spend);
    }
}

// Brings both kinds of cost into one form. An area gives its consumed item as it is, and a site
// gives its essence under the currency key, so 30 essence become GreenEssence with an amount of
// 30.
Task<ItemKeyAndAmount> SiteCleanFlowForResourceProp::SendRobotAsync(SiteLayout siteLayout) {
    const auto area = _land.RestrictAreas.TryGetRestrictArea(siteLayout.Index);
    if (area) co_return co_await _api.StartWorkRestrictAreaAsync(*area);
    const GreenEssence spent = co_await _api.StartWorkResourceSiteAsync(siteLayout.Index);
    co_return ItemKeyAndAmount(ItemCurrencyType::GreenEssence, static_cast<int>(spent.GetValue()));
}

Task<bool> SiteCleanFlowForResourceProp::TrySkipAsync(CleanRobotGuid robot, UtcTime now) {
    const auto servant = _container.Instantiate<CleanRobotTimeTicketServant>(robot);
    // Parts of a second are dropped, so 59.9 seconds left are priced as 59.
    const Seconds left = (_land.Robots[robot].CompleteTime() - now).FloorToSeconds();
    // A default Crystal stands for no price. At any other price the robot is left alone and the
    // caller opens the popup.
    if (servant->GetTimePriceCalculator().CalculateTimePrice(left) != Crystal()) co_return false;
    co_await servant->CompleteImmediatelyAsync();
    co_return true;
}

Task<bool> SiteCleanFlowForResourceProp::FinishWorkAsync(SiteLayout siteLayout, CleanRobotGuid robot) {
    const SiteFinishFlow::Collected finished = co_await FinishAsync(siteLayout);
    // Only a full inventory is signalled to the bubble here; another failure passes without a
    // signal.
    if (finished.Result == FinishResult::ExceedInven) _events.Sites.OnPlayBubbleDisableAnimation(robot);
    co_return finished.IsReadyToClean;
}

Task<SiteFinishFlow::Collected> SiteCleanFlowForResourceProp::FinishAsync(SiteLayout siteLayout) {
    // A site without progress has no record, and a default one is then used to choose the flow.
    // The pointer is not needed after the switch, so it is not kept over a wait.
    const SiteCleanRecord* record = _land.Sites.TryGetProgressSite(siteLayout.Index);
    switch (GetFlowType(record ? *record : SiteCleanRecord(), siteLayout)) {
        case FlowType::Clean:
            co_return SiteFinishFlow::Collected{co_await _finishFlow.FinishWorkResourceSiteForCleanAsync(siteLayout)};
        case FlowType::Restrict:
            co_return SiteFinishFlow::Collected{co_await _finishFlow.FinishWorkRestrictAreaAsync(siteLayout)};
        case FlowType::Collect: break;
    }
    const RewardGroup rewards = _gains.GetPropCollectRewardGroup(siteLayout);
    // Rewards that do not fit end the flow before anything is sent. The result is the same as for
    // an error in the server's answer, so the caller treats both alike.
    if (_notEnoughOpener.CheckAndAlertNotEnoughToReceiveReward(rewards, false)) {
        co_return SiteFinishFlow::Collected{FinishResult::ExceedInven};
    }
    co_return co_await _finishFlow.FinishWorkResourceSiteForCollectAsync(siteLayout);
}

void SiteCleanFlowForResourceProp::HideBubbleAndSiteDeselect() { _selection.HideBubbleAndSiteDeselect(); }

// Closes the bubble when a press on the interface misses it. One pointer on the bubble is enough
// to keep it: of two fingers, one on the bubble and one beside it, nothing closes. While the price
// is new, a press must also hit a button before it can close anything.
void SiteCleanFlowForResourceProp::HandleOnPressUILayer(bool popupOpened, const TouchPointers& pointers) {
    const auto isOnBubble = [this](const TouchPointer* pointer) {
        return _selection.IsOnBubble(pointer->PressTarget.Get());
    };
    const auto isOnButton = [](const TouchPointer* pointer) {
        // The parents are searched too, since a press may land on a label or picture inside the
        // button.
        return pointer->PressTarget && pointer->PressTarget->GetComponentInParent<Button>();
    };
    // The second tap on a guide to the site still lands on the interface, but on nothing that leads elsewhere.
    if (popupOpened || (_selection.IsPriceNew() && std::ranges::none_of(pointers, isOnButton))) return;
    if (std::ranges::none_of(pointers, isOnBubble)) HideBubbleAndSiteDeselect();
}

// The site is marked at once and freed when the Subscription ends, so the caller must keep the
// result for as long as the mark is needed. Marks are not counted: with two scopes for one site,
// the first to end frees it.
Subscription SiteCleanFlowForResourceProp::LongTakeScope(VillageSiteIndex site) {
    _ingLongTakeDic.insert(site);
    return Subscription([this, site] { _ingLongTakeDic.erase(site); });
}

}
