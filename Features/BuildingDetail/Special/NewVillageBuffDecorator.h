/*
 * Declares the village decorator that marks special buildings with a new buff and answers taps on
 * them. It joins two roles: the village calls Decorate and Undecorate, and the tap system calls
 * HandleTap. Both work on the same set of bubbles, and the state of a presentation is tied to the
 * current decoration.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BuildingDetail/Fwd.h"
#include "Game/Previews/Bubbles/BuildingBubbles.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"
#include "World/Taps/TapTriggerBehaviours.h"

namespace Nimb::Game {

class RoamingModeCameraHandlerProvider;
class UINewBuffBubble;
class UnlockNewBuffPopupOpener;

// A badge over each special building that does something new for the village. A tap leads there, and presents it.
class NewVillageBuffDecorator : public SegmentTapTriggerBehaviourBase, public IMyVillageDecorator {
public:
    // The priority places this handler at the step for bubbles among those that may take a tap.
    NewVillageBuffDecorator() { SetPriority(TapSteps::Bubbles); }

    void Decorate() override;
    void Undecorate() override;
    // The subscribed callbacks hold a bare pointer to this component, so they must end with it
    // even if Undecorate was not called.
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<NewVillageBuffDecorator>& record);

protected:
    bool HandleTap(const RaycastHit& hit) override;

private:
    using Segment = std::shared_ptr<SegmentRecord>;

    void CreateBubble(const Segment& building, VillageBuffKey buff);
    void HandleOnActivateVillageBuff(const BuildingVillageBuffKey& key);
    void HandleOnOpenedNewVillageBuffPopup(const BuildingKey& buildingKey);
    void HandleOnClick(const Segment& building);
    Task<> PresentAsync(Segment building);
    Task<> FlyToAsync(const SegmentRecord& building);

    Container* _container = nullptr;
    PinGroupRegistry* _pinGroups = nullptr;
    const SegmentRecordSet* _segments = nullptr;
    INewVillageBuffRegistry* _newBuffs = nullptr;
    const SpecialBuildingTable* _specialBuildingTable = nullptr;
    TransactionNotifier* _notifier = nullptr;
    InterruptionLock* _interruptionLock = nullptr;
    VillageBuffEventBus* _villageBuffEventBus = nullptr;
    Later<RoamingModeCameraHandlerProvider> _camera;
    Later<UnlockNewBuffPopupOpener> _newBuffPopupOpener;
    Later<SpecialBuildingDetailPanelOpener> _detailPanelOpener;

    // Null until the first Decorate.
    std::unique_ptr<BuildingBubbles<UINewBuffBubble>> _bubbles;
    // Keeps the player from doing anything else on the way to a building.
    Subscription _flight;
    // Shared by taps on the badge and on the building, so both go through one flow.
    OneFlow _presentation;
    // Renewed by each Decorate and cancelled by Undecorate; a presentation keeps the token it
    // started with.
    CancellationSource _decoration;
    Subscriptions _subscriptions;
};

}
