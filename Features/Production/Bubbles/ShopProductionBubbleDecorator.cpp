/*
 * Shows over each open shop what matters most about it and collects the coins of all shops with
 * one tap. Commands, signals and a timer for each shop lead to ScheduleOrCreateBubble, which turns
 * the shop's summary into a set of bubble types and hands it to ShopBubbles. While coins are being
 * collected, _collecting holds the shops concerned and shields them from these refreshes, so that
 * each coin stays until the wave reaches it. FinishCollecting releases a shop; scope guards
 * release the rest and send the coins off if the wave is cut short.
 */
#include "Features/Production/Bubbles/ShopProductionBubbleDecorator.h"

#include <algorithm>

#include "Base/Records/PinGroupKey.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Pipos/PerkCategoryTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Production/Shops/IShopDetailPanelOpener.h"
#include "Features/Production/Shops/ShopProductionSummarizeService.h"
#include "Framework/Pins/PinGroupRegistry.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Openers/Flows.h"
#include "Game/Previews/Bubbles/UIBlockPieceBubble.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Commands/PipoCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/ShopProductionApi.h"
#include "Protocol/Services/WorldService.pb.h"
#include "World/Taps/Raycasters.h"

namespace Nimb::Game {

using enum ShopBubbles::BubbleType;

namespace {

// What the talents of the staff have brought besides the coins.
RewardGroup SelectItems(const RewardGroup& rewards) {
    // The coins have their own flight to the purse, so the popup is left with the functional
    // items.
    std::vector<RewardPair> items;
    std::ranges::copy_if(rewards, std::back_inserter(items), &RewardPair::IsFunctionalItem);
    return RewardGroup(std::move(items));
}

}

void ShopProductionBubbleDecorator::Decorate() {
    // The source of the last decoration was cancelled and would stop each wave at once.
    _decoration = CancellationSource();
    if (!_bubbles) {
        _bubbles = std::make_unique<ShopBubbles>(
            *_container, GetTransform(),
            [this](const Segment& shop, BubbleType type) { HandleOnClickBubble(shop, type); });
    }
    _pinGroups->Register(Owner(), PinGroupKey::ShopProductBubble);
    Subscribe();
    // The subscriptions tell only of changes, so the first state is read from the records.
    RefreshAll();
}

void ShopProductionBubbleDecorator::Subscribe() {
    _subscriptions += _notifier->SubscribeResult<ApplyPerkPipoAddResultCommand, ApplyPerkPipoAddResultCommitResult>(
        [this](const ApplyPerkPipoAddResultCommitResult* added) {
            if (added) HandleOnAddPerkPipo(*added);
        });
    _subscriptions += _notifier->Subscribe<UpdateShopProductionEntryCommand>(
        [this](const Transaction& transaction, const UpdateShopProductionEntryCommand& command) {
            HandleUpdateShopProductionEntry(transaction, command.SegmentGuid);
        });
    _subscriptions +=
        _signals->Subscribe<CheckedPipoLevelInShopSignal>([this](const CheckedPipoLevelInShopSignal& checked) {
            // The pipo may work nowhere, and then there is no bubble to take away.
            const auto shop = _production->GetPlacedSegmentGuid(checked.PerkPipoGuid);
            // Only this type goes; if the shop has something else to say, that takes its place.
            if (shop) _bubbles->Remove(*shop, Upgrade);
        });
}

void ShopProductionBubbleDecorator::Undecorate() {
    _pinGroups->Unregister(Owner());
    // Stops a running wave at its next check of the token, before it could touch the bubbles
    // cleared below.
    _decoration.CancelAndDispose();
    _subscriptions.Dispose();
    _nextItems.clear();
    // The guard of a wave that was cut off finds nothing here any more, and so brings no bubbles
    // back.
    _collecting.clear();
    _bubbles->Clear();
}

void ShopProductionBubbleDecorator::OnDestroy() {
    _subscriptions.Dispose();
    _decoration.CancelAndDispose();
}

void ShopProductionBubbleDecorator::HandleOnAddPerkPipo(const ApplyPerkPipoAddResultCommitResult& added) {
    for (const auto& pipo : added.ApplyPipos()) {
        // The one call that names a new pipo, which FindBubbles needs before it can add Upgrade.
        if (const auto shop = _production->GetPlacedSegmentGuid(pipo.Guid)) ScheduleOrCreateBubble(*shop, pipo.Guid);
    }
    // There may be a place for them now.
    for (const Segment& shop : _segments->Shops()) {
        if (IsAnySlotFree(*shop)) ScheduleOrCreateBubble(shop->Guid);
    }
}

void ShopProductionBubbleDecorator::HandleUpdateShopProductionEntry(const Transaction& transaction, SegmentGuid shop) {
    // HandleOnAddPerkPipo deals with these. A refresh from here would name no pipo and so take the
    // Upgrade bubble away.
    if (transaction.TryGet<ApplyPerkPipoAddResultCommand>()) return;
    switch (transaction.TransactionType) {
        // Whoever comes or goes can work elsewhere, or no longer.
        case TransactionType::PlacePipoInShop:
        case TransactionType::RemovePipoFromShop: return RefreshAll();
        // Has no effect on a shop that is still part of a wave; FinishCollecting makes up for it
        // later.
        case TransactionType::CollectProfitFromShop: return ScheduleOrCreateBubble(shop);
        default: return;
    }
}

bool ShopProductionBubbleDecorator::HandleTap(const RaycastHit& hit) {
    // They fade away when the player leaves, and take no taps from then on.
    if (!GetComponent<CanvasGroup>()->BlocksRaycasts) return false;
    const SegmentGuid shop = RaycastResolver::ResolveSegmentGuid(hit);
    const auto type = _bubbles->Shown(shop);
    // A shop whose coins are on their way takes no second tap, although its bubble can still be
    // seen.
    if (!type || _collecting.contains(shop)) return false;
    HandleOnClickBubble(_segments->TryGet(shop), *type);
    return true;
}

// A tap on a coin collects from all shops that show one, with the tapped shop as the start of the
// wave; every other bubble opens the panel of its shop.
void ShopProductionBubbleDecorator::HandleOnClickBubble(const Segment& shop, BubbleType type) {
    if (type == Collect) {
        _collectFlow.Run([this, &shop] { return CollectBlockPiecesAsync(shop->Guid); });
    } else {
        _shopDetailPanelOpener->OpenAsync(shop);
    }
}

void ShopProductionBubbleDecorator::RefreshAll() {
    for (const Segment& shop : _segments->Shops()) ScheduleOrCreateBubble(shop->Guid);
}

// Brings one shop up to date: sets its bubbles from a fresh summary and arranges to be called
// again when the item now in production is done. Each call replaces the shop's types as a whole.
void ShopProductionBubbleDecorator::ScheduleOrCreateBubble(SegmentGuid shop,
                                                           const std::optional<PerkPipoGuid>& addedPipo) {
    const Segment segment = _segments->TryGet(shop);
    // Unknown and closed shops get nothing, and shops being collected have to keep their coin
    // until the wave has passed.
    if (!segment || segment->IsClosed() || _collecting.contains(shop)) return;
    const ShopProductionSummary summary = _summaries->Summarize(shop);
    _bubbles->Set(segment, FindBubbles(*segment, summary, addedPipo));
    // One timer for each shop, made at the first call and used again afterwards.
    TimedCall& nextItem = _nextItems.try_emplace(shop, *this).first->second;
    // Also needed when no new time is set below, or an outdated call would still come.
    nextItem.Cancel();
    // Nothing is in production when the end is not ahead. A timer for such a time would be due at
    // once and could call this method over and over.
    if (summary.CurrentProduceEndTime() <= summary.SummarizedTime) return;
    // Keeps the guid and not the record, which is looked up anew when the time has come.
    nextItem.Set(*_scheduler, summary.CurrentProduceEndTime(), [this, shop] { ScheduleOrCreateBubble(shop); });
}

// The rules do not exclude each other; ShopBubbles picks the first. A shop with 2 finished items
// and nobody at work gives {Collect, NotWorking}: it shows the coin, and once that is collected,
// that it stands still.
std::set<ShopBubbles::BubbleType> ShopProductionBubbleDecorator::FindBubbles(
    const SegmentRecord& shop, const ShopProductionSummary& summary,
    const std::optional<PerkPipoGuid>& addedPipo) const {
    std::set<BubbleType> types;
    if (summary.ProducedItemCount > 0) types.insert(Collect);
    if (ShouldCreatePlaceablePipoBubble(shop)) types.insert(PlaceablePipo);
    if (addedPipo && HasRaisedTeam(shop.Guid, *addedPipo)) types.insert(Upgrade);
    if (summary.State() == ShopProductionState::EmptyPipo) types.insert(NotWorking);
    return types;
}

// Compares two levels from the summaries, one asked for with the pipo's perk and one without it: 4
// against 5 counts as raised, 5 against 5 does not.
bool ShopProductionBubbleDecorator::HasRaisedTeam(SegmentGuid shop, const PerkPipoGuid& pipo) const {
    const PerkKey perk = (*_pipos)[pipo].PerkKey();
    return _summaries->GetTeamMasteryInfo(shop, perk).Level < _summaries->GetTeamMasteryInfo(shop).Level;
}

bool ShopProductionBubbleDecorator::IsAnySlotFree(const SegmentRecord& shop) const {
    // The table names a category for each slot, so the length of that list is the number of slots.
    const auto slotCount = (*_shopTable)[shop.BuildingKey].PipoSlotPerkCategory.size();
    return !_production->IsPlacedPipoAllSlot(shop.Guid, static_cast<int>(slotCount));
}

// True when an empty slot of the shop could be filled by a pipo that works nowhere. It first
// gathers the categories of all who are free, then looks for an empty slot that wants one of them.
bool ShopProductionBubbleDecorator::ShouldCreatePlaceablePipoBubble(const SegmentRecord& shop) const {
    const auto working = _production->GetAllPlacedPipoGuids();
    std::unordered_set<PerkCategoryKey> free;
    for (const auto& pipo : *_pipos) {
        if (!working.contains(pipo->Guid)) free.insert((*_categories)[pipo->PerkKey()].Key);
    }
    // Not just a shortcut: a slot open to all categories would otherwise count as fillable with
    // nobody free.
    if (free.empty()) return false;
    const auto slots = _production->GetSlotEntries(shop.Guid);
    const auto& wanted = (*_shopTable)[shop.BuildingKey].PipoSlotPerkCategory;
    for (std::size_t i = 0; i < wanted.size(); ++i) {
        // Both lists go by slot number, so there must be an entry for each category. If slot 0 is
        // taken and slot 1 is empty and wants a category found among the free, the answer is true.
        if (!slots[i] && (wanted[i] == PerkCategoryKey::All || free.contains(wanted[i]))) return true;
    }
    return false;
}

// One request for all shops, then the wave, then the popup. Three guards cover the ways out: one
// holds the purse back, one releases the shops, one sends the coins. They end in reverse order, so
// the coins leave before the purse stops waiting for them.
Task<> ShopProductionBubbleDecorator::CollectBlockPiecesAsync(SegmentGuid startShop) {
    const Shops shops = _bubbles->ShopsWithCoins();
    InputIgnoreFlagScope input(*_inputIgnoreFlag, *this);
    // Before the request, or the purse would not wait for the coins.
    const Subscription flight = _gains->IssueToken(GainEffectSource::ResidenceProduction);
    // Filled before the request, because its commit reports the collected shops and a refresh
    // would then remove their coins before the wave has begun.
    _collecting = {shops.begin(), shops.end()};
    const Subscription collected([self = Handle(this)] {
        if (!self) return;
        // Has nothing to do after a complete wave, which has released each shop in turn. After a
        // failed request it releases them all, and their bubbles are worked out from the records.
        // The set is emptied first, or ScheduleOrCreateBubble would pass over them.
        for (const SegmentGuid shop : std::exchange(self->_collecting, {})) self->ScheduleOrCreateBubble(shop);
    });
    const BlockPiece before = _wallet->BlockPiece.Total();
    // If this fails, the guard for the coins does not exist yet, so nothing flies to the purse.
    const auto [answer, commits] =
        co_await IfAlive(*this, CommitAsync(*_transactor, _api->AllCollectProfitFromShopSegmentAsync(shops)));
    // The purse has to rise even when the wave is cut off.
    Subscription departure([self = Handle(this), startShop, acquired = _wallet->BlockPiece.Total() - before] {
        // The sum was fixed when the guard was made: 1000 before the request and 1250 after it
        // send 250, whatever the wallet does during the wave.
        if (self) self->SendToPurse(startShop, acquired);
    });
    co_await PlayMultiCollectLongTakeAsync(startShop, shops, departure);
    // The popup that may follow needs the player's taps.
    input.Dispose();
    RewardGroup talents = SelectItems(ItemUpdateCommitResult(answer.Response->itemupdateresult(), commits).RewardGroup);
    if (!talents.IsEmpty()) co_await _rewards->OpenRewardPopupAsync(std::move(talents), {});
}

// The coins of the shop that was tapped wait until those of all others have gone, the nearest first.
Task<> ShopProductionBubbleDecorator::PlayMultiCollectLongTakeAsync(SegmentGuid startShop, Shops shops,
                                                                    Subscription& departure) {
    // One token for the whole wave, even if the village is decorated anew before it has ended.
    const CancellationToken token = _decoration.Token();
    const GChunk2 origin = (*_segments)[startShop].ChunkMin();
    const auto distanceTo = [&](SegmentGuid shop) {
        return static_cast<float>((*_segments)[shop].ChunkMin().GetManhattanDistance(origin));
    };
    std::ranges::stable_sort(shops, {}, distanceTo);
    // All coins are blocked before the first one moves, so none can be tapped while it waits for
    // its turn.
    for (const SegmentGuid shop : shops) {
        if (UIBlockPieceBubble* coin = _bubbles->FindCoin(shop)) coin->BlockClick();
    }
    UIBlockPieceBubble* start = _bubbles->FindCoin(startShop);
    // Runs alongside the wave; PlayStartAsync waits for it to end.
    const Task<> popping = start ? start->PlayPoppingAsync(token) : Task<>();
    float reach = 0;
    for (std::size_t i = 0; i < shops.size(); ++i) {
        if (shops[i] == startShop) continue;
        // Nobody waits for the wave to cross empty land.
        if (i + 1 < shops.size()) reach = std::max(reach, distanceTo(shops[i + 1]) - 1);
        // With shops at 3 and 10 chunks, reach jumps to 9 for the first, which goes at once; the
        // second waits only until the wave has passed from 9 beyond 10.
        while (reach <= distanceTo(shops[i])) {
            reach += Time::Delta() * static_cast<float>(_collectChunkSpeedPerSec);
            co_await NextFrame();
            // Leaves by an exception, which also ends CollectBlockPiecesAsync; its guards then
            // send the coins off.
            token.ThrowIfRequested();
        }
        // Not awaited, or the next bubble would have to wait for this one's animation.
        PlayLongTakeAndDestroyAsync(shops[i]);
    }
    co_await Delay(_lastBubbleDelay, token);
    co_await PlayStartAsync(startShop, departure, popping);
}

// The guard belongs to CollectBlockPiecesAsync and is only borrowed here, to let the coins go at
// the right moment of the animation.
Task<> ShopProductionBubbleDecorator::PlayStartAsync(SegmentGuid shop, Subscription& departure, Task<> popping) {
    co_await popping;
    const Handle<UIBlockPieceBubble> coin = _bubbles->FindCoin(shop);
    if (coin) co_await coin->PlayEndAsync([&departure] { departure.Dispose(); }, _decoration.Token());
    // For a coin that is missing or whose animation gave no event. If the coins have left already,
    // this must do nothing, as the sum may be sent only once.
    departure.Dispose();
    FinishCollecting(shop);
}

// Called by the guard, perhaps after the bubbles have been cleared, so neither the camera nor the
// coin is taken for granted.
void ShopProductionBubbleDecorator::SendToPurse(SegmentGuid shop, BlockPiece coins) {
    if (!_system->WorldCamera) return;
    const UIBlockPieceBubble* coin = _bubbles->FindCoin(shop);
    const Transform& view = _system->WorldCamera->GetTransform();
    // Without a coin the flight starts from a point just ahead of the camera, since the camera's
    // own position has no proper place on the screen.
    const Vector3 place = coin ? coin->SpawnEffectTransform()->Position() : view.Position() + view.Forward();
    _gains->RunWithTrackingAsync(GainEffectSource::ResidenceProduction, RewardGroup(RewardPair(coins)),
                                 _system->WorldToUI(place));
}

Task<> ShopProductionBubbleDecorator::PlayLongTakeAndDestroyAsync(SegmentGuid shop) {
    // Taken before the animation: if the village is left and entered again meanwhile, this must
    // not finish a shop of the new decoration.
    const CancellationToken token = _decoration.Token();
    if (UIBlockPieceBubble* coin = _bubbles->FindCoin(shop)) co_await coin->PlayDisappearAsync(token);
    token.ThrowIfRequested();
    FinishCollecting(shop);
}

// The order matters. The shop leaves _collecting first, or the refresh would pass over it. Collect
// is removed next, so that coins earned during the wave count as a new bubble; otherwise
// ShopBubbles would see no change and keep the one that has just played its end.
void ShopProductionBubbleDecorator::FinishCollecting(SegmentGuid shop) {
    _collecting.erase(shop);
    _bubbles->Remove(shop, Collect);
    ScheduleOrCreateBubble(shop);
}

void ShopProductionBubbleDecorator::Describe(ComponentRecord<ShopProductionBubbleDecorator>& record) {
    using Self = ShopProductionBubbleDecorator;
    record.Extends<SegmentTapTriggerBehaviourBase>();
    record.Fields<&Self::_collectChunkSpeedPerSec, &Self::_lastBubbleDelay>();
    // Each service used above has to be named here to be handed in; the two numbers that pace the
    // wave are recorded as fields instead.
    record.Injects<&Self::_container, &Self::_pinGroups, &Self::_notifier, &Self::_transactor, &Self::_signals,
                   &Self::_scheduler, &Self::_inputIgnoreFlag, &Self::_system, &Self::_gains, &Self::_rewards,
                   &Self::_wallet, &Self::_segments, &Self::_production, &Self::_summaries, &Self::_pipos,
                   &Self::_shopTable, &Self::_categories, &Self::_api, &Self::_shopDetailPanelOpener>();
}

}
