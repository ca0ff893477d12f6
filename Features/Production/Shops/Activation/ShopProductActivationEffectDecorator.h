/*
 * Declares the decorator that ties each working shop to an effect and to the timer that ends it.
 * Transactions reach it through two handlers, which both end in one method that compares the
 * shop's state with the effects held here.
 */
#pragma once

#include <unordered_map>

#include "Base/Time/Scheduler.h"
#include "Engine/Core/Event.h"
#include "Features/Production/Shops/Activation/ShopProductActivationEffect.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"

namespace Nimb::Game {

// Shows which of the player's shops are at work.
class ShopProductActivationEffectDecorator : public Component, public IMyVillageDecorator {
public:
    void Decorate() override;
    void Undecorate() override;
    // The subscribed callbacks point to this component, so they have to end with it even if
    // Undecorate was not called.
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<ShopProductActivationEffectDecorator>& record);

private:
    // Tells what becomes of an effect that a producing shop already has: it is kept, or returned
    // and replaced.
    enum class Existing { Stays, BeginsAnew };
    struct Effect {
        Handle<ShopProductActivationEffectBehaviour> Behaviour;
        // When the store is full.
        TimedCall End;
    };

    void HandleOnAddPerkPipo(const ApplyPerkPipoAddResultCommitResult& added);
    void HandleUpdateShopProductionEntry(const Transaction& transaction, SegmentGuid shop);
    void CreateOrDestroyEffect(SegmentGuid shop, Existing existing);
    void DestroyEffect(SegmentGuid shop);

    const SegmentRecordSet* _segments = nullptr;
    const ShopProductionRecord* _production = nullptr;
    const ShopProductActivationEffectFactory* _factory = nullptr;
    const ShopProductionSummarizeService* _summaries = nullptr;
    TransactionNotifier* _notifier = nullptr;
    IScheduler* _scheduler = nullptr;

    // Holds at most one entry per shop, and a shop has an entry only while its effect is borrowed
    // from the factory.
    std::unordered_map<SegmentGuid, Effect> _effects;
    Subscriptions _subscriptions;
};

}
