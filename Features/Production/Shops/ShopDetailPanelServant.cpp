/*
 * Changes the staff of a shop through the server, collects what the shops have made, and lists the
 * Pipos that a slot could take. A change of staff runs in a fixed order: read the team's mastery,
 * send the request and commit its answer, then tell listeners the mastery before and after. Lists
 * and mastery are worked out from the shared records at each call and nothing is cached here, so
 * they show a change only once it has been committed.
 */
#include "Features/Production/Shops/ShopDetailPanelServant.h"

#include <algorithm>

#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Tables/Pipos/PerkCategoryTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/Production/Shops/ShopStaffChanges.h"
#include "Framework/System/IAlert.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Openers/Flows.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/ShopProductionApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

using Framework::CommonPopupButtonType;

// All matches at once, without a look at the category table.
bool ShopDetailPanelServant::IsOf(const PerkCategoryKey& category, PerkKey pipo) const {
    return category == PerkCategoryKey::All || _services.Categories[pipo].Key == category;
}

ShopDetailPanelServant::ShopStaffPipos ShopDetailPanelServant::GetPipos(SegmentGuid shop,
                                                                        const PerkCategoryKey& targetCategory) const {
    ShopStaffPipos pipos;
    for (const auto& pipo : _services.Pipos) {
        if (!IsOf(targetCategory, pipo->PerkKey())) continue;
        const auto workplace = _services.Production.GetPlacedSegmentGuid(pipo->Guid);
        using enum ShopStaffPipoState;
        // A Pipo that works in another shop stays in the list as Placed, so the list is longer
        // than the set of those who are free.
        pipos.push_back({pipo, !workplace ? Idle : *workplace == shop ? Working : Placed});
    }
    // std::sort takes its comparer by value, and the reference wrapper keeps it from being copied.
    std::ranges::sort(pipos, std::cref(_services.Order));
    return pipos;
}

// The index must be one of the shop's slots. Past the end, at() throws, and so it does for a
// negative index, which the cast turns into a huge one.
ShopDetailPanelServant::ShopStaffPipos ShopDetailPanelServant::GetMatchedCategoryPipos(SegmentGuid shop,
                                                                                       int slotIndex) const {
    return GetPipos(shop, GetTargetSlots(shop).at(static_cast<std::size_t>(slotIndex)));
}

std::unordered_map<PerkKey, std::shared_ptr<PerkPipoRecord>> ShopDetailPanelServant::GetPlaceablePipos(
    const PerkCategoryKey& category) const {
    const auto placed = _services.Production.GetAllPlacedPipoGuids();
    std::unordered_map<PerkKey, std::shared_ptr<PerkPipoRecord>> pipos;
    for (const auto& pipo : _services.Pipos) {
        // The result is keyed by perk, so if two free Pipos had the same perk, emplace would keep
        // the first and drop the second.
        if (!placed.contains(pipo->Guid) && IsOf(category, pipo->PerkKey())) pipos.emplace(pipo->PerkKey(), pipo);
    }
    return pipos;
}

const std::vector<PerkCategoryKey>& ShopDetailPanelServant::GetTargetSlots(SegmentGuid shop) const {
    return _services.Shops[_services.Segments[shop].BuildingKey].PipoSlotPerkCategory;
}

std::vector<SegmentGuid> ShopDetailPanelServant::GetAllCollectibleSegmentGuids() const {
    std::vector<SegmentGuid> shops;
    for (const auto& shop : _services.Segments.Shops()) {
        if (!shop->IsRunning()) continue;
        // The summary counts up to the present moment, so items finished since the last update of
        // the record make a shop collectible too.
        if (_services.Summaries.Summarize(shop->Guid).ProducedItemCount > 0) shops.push_back(shop->Guid);
    }
    return shops;
}

// Call this only after the commit: the mastery after the change is read here from the records, and
// before it the signal would carry the old team twice. The signal goes out first, then the event
// for the list.
template <class Signal>
void ShopDetailPanelServant::Announce(SegmentGuid shop, const TeamMasteryInfo& before, int slotIndex) {
    _services.Signals.Fire(Signal{{before, _services.Summaries.GetTeamMasteryInfo(shop), slotIndex}});
    _services.Events.OnPipoListChanged();
}

Task<> ShopDetailPanelServant::PlaceAsync(SegmentGuid shop, PerkPipoGuid pipo, int slotIndex) {
    co_await CommitAsync(_services.Transactor, _services.Api.PlacePipoInSegmentSlotAsync(shop, pipo, slotIndex));
}

Task<> ShopDetailPanelServant::RemoveAsync(SegmentGuid shop, int slotIndex) {
    co_await CommitAsync(_services.Transactor, _services.Api.RemovePipoFromSegmentSlotAsync(shop, slotIndex));
}

Task<bool> ShopDetailPanelServant::PlacePipoToShopAsync(SegmentGuid shop, PerkPipoGuid pipo, int slotIndex) {
    // Has to be read before the request, as the commit overwrites the staff it is computed from.
    // If the request throws, the coroutine ends before Announce and nobody hears of a change.
    const TeamMasteryInfo before = _services.Summaries.GetTeamMasteryInfo(shop);
    co_await PlaceAsync(shop, pipo, slotIndex);
    Announce<PlacedPipoInShopSignal>(shop, before, slotIndex);
    co_return true;
}

Task<bool> ShopDetailPanelServant::RemovePipoFromShopAsync(SegmentGuid shop, int slotIndex) {
    if (_services.FeatureLock.IsLocked(FeatureType::ShopRemovePipo)) {
        _services.Alert.Pop(TutorialTextKeys::AlertFeatureLocked);
        co_return false;
    }
    // With one Pipo left in the whole shop, its removal leaves no team and production stands
    // still, hence the question.
    const bool isLast = _services.Production.GetPlacedPipoCount(shop) == 1;
    if (isLast && !co_await AskRemoveLastPipoAsync()) co_return false;
    // Read after the question, since the staff may change while the popup is open. A refusal
    // returns false before any request is sent.
    const TeamMasteryInfo before = _services.Summaries.GetTeamMasteryInfo(shop);
    co_await RemoveAsync(shop, slotIndex);
    Announce<RemovedPipoFromShopSignal>(shop, before, slotIndex);
    co_return true;
}

Task<bool> ShopDetailPanelServant::AskRemoveLastPipoAsync() {
    const auto choice = co_await _services.Popups.Open(ShopProductionTextKeys::AskRemoveLastPipoTitle)
                            .ShowDescription(ShopProductionTextKeys::AskRemoveLastPipoMessage)
                            .ShowDoubleButtonWithTypes(TermTextKeys::Cancel, CommonPopupButtonType::Normal,
                                                       TermTextKeys::OK, CommonPopupButtonType::Action1)
                            .WaitWithCancelAsync();
    co_return choice == Framework::CommonPopupResult::Action2;
}

// A replacement is two requests, with the slot empty in between. If the first fails, nothing has
// changed and nothing is announced. If both succeed, listeners get one signal, whose mastery
// before is that of the team with the old Pipo.
Task<bool> ShopDetailPanelServant::ReplacePipoFromShopAsync(SegmentGuid shop, PerkPipoGuid newPipo, int slotIndex) {
    const TeamMasteryInfo before = _services.Summaries.GetTeamMasteryInfo(shop);
    co_await RemoveAsync(shop, slotIndex);
    try {
        co_await PlaceAsync(shop, newPipo, slotIndex);
    } catch (...) {
        // The old one has left all the same.
        if (IsAlive()) Announce<RemovedPipoFromShopSignal>(shop, before, slotIndex);
        // The caller still gets the error of the placement, although the removal stands and has
        // been announced.
        throw;
    }
    Announce<ReplacedPipoInShopSignal>(shop, before, slotIndex);
    co_return true;
}

Task<> ShopDetailPanelServant::CollectProductItemsAsync(Handle<RectTransform> parent, Vector2 hudPosition,
                                                        std::function<void()> onCommit, CancellationToken token) {
    // The collectible shops are picked when the request is built, so a shop that finishes its
    // first item later waits for the next collection.
    const auto [answer, commits] = co_await CommitAsync(
        _services.Transactor, _services.Api.AllCollectProfitFromShopSegmentAsync(GetAllCollectibleSegmentGuids()));
    // Coins fly to a balance and functional items go to a popup, so the rewards are split by type.
    // Rewards of other types go into neither list.
    std::vector<RewardPair> currencies, items;
    for (const RewardPair& reward : ItemUpdateCommitResult(answer.Response->itemupdateresult(), commits).RewardGroup) {
        if (reward.Key.Type == ItemType::Currency) currencies.push_back(reward);
        if (reward.Key.Type == ItemType::Functional) items.push_back(reward);
    }
    const RewardGroup coins(std::move(currencies));
    // Without the panel they fly to the purse over the world, which would not know of them otherwise.
    if (token.IsRequested()) _services.Gains.RunAsync(coins, hudPosition);
    // The commit has already happened at this point, so a cancelled call ends without the callback
    // and the popup, but the rewards are kept.
    token.ThrowIfRequested();
    if (onCommit) onCommit();
    // The flight of the coins starts only when the popup's task has ended. Without functional
    // items there is no popup and the coins fly at once.
    if (!items.empty()) co_await _services.Rewards.OpenRewardPopupAsync(RewardGroup(items), {});
    const UICurrencyType shown = FilterOutCurrencyTypes(coins, _services.FunctionalItems);
    co_await _services.Gains.RunWithTopCurrencyListAsync(_services.Currencies, shown, *parent, coins, hudPosition);
    token.ThrowIfRequested();
}

}
