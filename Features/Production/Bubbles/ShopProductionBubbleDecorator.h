/*
 * Declares a village decorator that is also a tap behaviour: it keeps bubbles over the shops and
 * starts collecting when one is tapped. Transactions, added Pipos and timed calls give it reasons
 * to look at a shop again. The collecting tasks share a set of shops under way, which holds back
 * changes to their bubbles until the wave is over. Decorate and Undecorate bracket its work.
 */
#pragma once

#include <map>
#include <unordered_set>

#include "Base/Records/CompositeKeys.h"
#include "Base/Time/Scheduler.h"
#include "Engine/Core/Event.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Production/Bubbles/ShopBubbles.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"
#include "World/Taps/TapTriggerBehaviours.h"

namespace Nimb::Game {

// Tells over each shop what there is to do, and collects from all of them at once.
class ShopProductionBubbleDecorator : public SegmentTapTriggerBehaviourBase, public IMyVillageDecorator {
public:
    using BubbleType = ShopBubbles::BubbleType;

    // The priority is set on construction, so it holds before Decorate is called.
    ShopProductionBubbleDecorator() { SetPriority(TapSteps::Bubbles); }

    void Decorate() override;
    void Undecorate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<ShopProductionBubbleDecorator>& record);

protected:
    bool HandleTap(const RaycastHit& hit) override;

private:
    using Segment = std::shared_ptr<SegmentRecord>;
    using Shops = std::vector<SegmentGuid>;

    void Subscribe();
    void HandleOnAddPerkPipo(const ApplyPerkPipoAddResultCommitResult& added);
    void HandleUpdateShopProductionEntry(const Transaction& transaction, SegmentGuid shop);
    void HandleOnClickBubble(const Segment& shop, BubbleType type);

    void RefreshAll();
    // With a Pipo that has just come or learnt something.
    void ScheduleOrCreateBubble(SegmentGuid shop, const std::optional<PerkPipoGuid>& addedPipo = {});
    // Returns a set, so a type appears at most once however many reasons speak for it. Being
    // const, it leaves showing the bubbles to its caller.
    std::set<BubbleType> FindBubbles(const SegmentRecord& shop, const ShopProductionSummary& summary,
                                     const std::optional<PerkPipoGuid>& addedPipo) const;
    bool HasRaisedTeam(SegmentGuid shop, const PerkPipoGuid& pipo) const;
    bool IsAnySlotFree(const SegmentRecord& shop) const;
    bool ShouldCreatePlaceablePipoBubble(const SegmentRecord& shop) const;

    Task<> CollectBlockPiecesAsync(SegmentGuid startShop);
    // The list of shops is passed by value, so the task owns it across its waits. The departure is
    // a reference, so its owner must keep it alive until the task has ended.
    Task<> PlayMultiCollectLongTakeAsync(SegmentGuid startShop, Shops shops, Subscription& departure);
    Task<> PlayStartAsync(SegmentGuid shop, Subscription& departure, Task<> popping);
    void SendToPurse(SegmentGuid shop, BlockPiece coins);
    Task<> PlayLongTakeAndDestroyAsync(SegmentGuid shop);
    void FinishCollecting(SegmentGuid shop);

    // In chunks a second, and in seconds.
    int _collectChunkSpeedPerSec = 25;
    // At the default of 25 chunks a second one chunk takes 0.04 seconds, so this default delay
    // lasts as long as 12.5 chunks.
    float _lastBubbleDelay = 0.5f;

    // The constructor leaves these pointers null, so they must be set before Decorate or a tap
    // uses them.
    Container* _container = nullptr;
    PinGroupRegistry* _pinGroups = nullptr;
    TransactionNotifier* _notifier = nullptr;
    Transactor* _transactor = nullptr;
    SignalBus* _signals = nullptr;
    IScheduler* _scheduler = nullptr;
    InputIgnoreFlag* _inputIgnoreFlag = nullptr;
    const SystemServiceContainer* _system = nullptr;
    GainFlow* _gains = nullptr;
    IRewardReceiveFlow* _rewards = nullptr;
    const WalletRecord* _wallet = nullptr;
    const SegmentRecordSet* _segments = nullptr;
    const ShopProductionRecord* _production = nullptr;
    const ShopProductionSummarizeService* _summaries = nullptr;
    const PerkPipoRecordSet* _pipos = nullptr;
    const ShopBuildingTable* _shopTable = nullptr;
    const PerkCategoryTable* _categories = nullptr;
    Network::IShopProductionApi* _api = nullptr;
    Later<IShopDetailPanelOpener> _shopDetailPanelOpener;

    std::unique_ptr<ShopBubbles> _bubbles;
    // The key is the shop, so there is at most one timed call for each.
    std::map<SegmentGuid, TimedCall> _nextItems;
    // Their bubbles stay as they are until the wave has passed.
    std::unordered_set<SegmentGuid> _collecting;
    OneFlow _collectFlow;
    CancellationSource _decoration;
    Subscriptions _subscriptions;
};

}
