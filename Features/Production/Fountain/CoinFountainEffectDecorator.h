#pragma once

#include "Base/Time/Scheduler.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Production/Fwd.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"

namespace Nimb::Game {

class CoinFountainEffect;

// Shows on the player's fountain whether there is something to collect. Its object is that of the visible flag.
class CoinFountainEffectDecorator : public Component, public IMyVillageDecorator {
public:
    void Decorate() override;
    void Undecorate() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<CoinFountainEffectDecorator>& record);

private:
    std::shared_ptr<SegmentRecord> Fountain() const;
    // Hidden while it is being built.
    void RefreshEffect();
    void CreateEffect(const SegmentRecord& fountain);
    void ShowWhetherCollectible();
    void ScheduleCollectible();
    void HandleCollected();
    void HandleOnFocusSegment(SegmentGuid focused);
    void HandleOnUnfocusSegment();

    Container* _container = nullptr;
    const SegmentRecordSet* _segments = nullptr;
    TransactionNotifier* _transactionNotifier = nullptr;
    CoinFountainEffectVisibleFlag* _visibleFlag = nullptr;
    const ResidenceBlockPieceSupplyCalculator* _supply = nullptr;
    IScheduler* _scheduler = nullptr;
    GameEventBus* _events = nullptr;

    Handle<CoinFountainEffect> _effect;
    TimedCall _collectible{*this};
    // The building in focus is another one.
    bool _hiddenByFocus = false;
    Subscriptions _subscriptions;
};

}
