/*
 * Declares the component that joins three roles: it is set up and cleared with the player's
 * village, takes taps on the fountain, and hands its current bubble to whoever asks by building
 * key. Its state lives from Decorate to Undecorate, except for the bubble sets, which are kept for
 * the next time.
 */
#pragma once

#include "Base/Time/Scheduler.h"
#include "Engine/Core/Event.h"
#include "Engine/Tasks/Cancellation.h"
#include "Features/Production/Fwd.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"
#include "Game/Previews/Bubbles/BuildingBubbles.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"
#include "World/Taps/TapTriggerBehaviours.h"

namespace Nimb::Game {

// Tells over the fountain that the village has become happier, or else that there is something to collect.
class CoinFountainBubbleDecorator : public SegmentTapTriggerBehaviourBase,
                                    public IMyVillageDecorator,
                                    public Framework::ISceneObjectResolver {
public:
    CoinFountainBubbleDecorator() { SetPriority(TapSteps::Bubbles); }

    void Decorate() override;
    void Undecorate() override;
    // Bubbles and timer are left alone here; what matters is that no command calls into a
    // component that is gone, as the handlers hold a bare this.
    void OnDestroy() override { _subscriptions.Dispose(); }
    // The bubble that there is now, for guides that name the fountain's key.
    Task<SceneObject*> GetAsync(std::optional<std::string> buildingKey) override;
    static void Describe(ComponentRecord<CoinFountainBubbleDecorator>& record);

protected:
    bool HandleTap(const RaycastHit& hit) override;

private:
    using Segment = std::shared_ptr<SegmentRecord>;
    using Bubbles = BuildingBubbles<UISegmentBubble>;

    std::unique_ptr<Bubbles> MakeBubbles(const char* name);
    // May be called at any time between Decorate and Undecorate, and as often as one likes: it
    // works out everything from the current records.
    void ScheduleOrCreateBubbles();
    bool HasBecomeHappier(int happinessLevel) const;
    void ShowUpgradeBubble(const Segment& fountain);
    void ShowCollectBubble(const Segment& fountain);
    // Until it has ended, the bubbles stay as they are.
    Task<> RunAsync(Task<> (CoinFountainBubbleDecorator::*flow)(CancellationToken token));
    Task<> CollectBlockPiecesAsync(CancellationToken token);
    Task<> ShowUpgradePopupAsync(CancellationToken token);

    Container* _container = nullptr;
    PinGroupRegistry* _pinGroups = nullptr;
    TransactionNotifier* _notifier = nullptr;
    Framework::SceneObjectResolverRegistry* _resolvers = nullptr;
    IScheduler* _scheduler = nullptr;
    const SystemServiceContainer* _system = nullptr;
    Framework::PopupOpener* _popups = nullptr;
    const SegmentRecordSet* _segments = nullptr;
    const ResidenceBlockPieceSupplyCalculator* _supply = nullptr;
    PreferenceCollection* _preferences = nullptr;
    CoinFountainCollector* _collector = nullptr;
    Later<ICoinFountainDetailPanelOpener> _panelOpener;

    // Null until the first Decorate.
    std::unique_ptr<Bubbles> _collectBubbles, _upgradeBubbles;
    // Pending only while the fountain runs and neither bubble is due.
    TimedCall _collectible{*this};
    // True from the tap until its flow has ended or the decoration is cleared.
    bool _isBusy = false;
    // Replaced by each Decorate; a flow therefore keeps the token it began with.
    CancellationSource _decoration;
    Subscriptions _subscriptions;
};

}
