/*
 * Declares the two decorators, which differ in how they come to life. The gift one is a component
 * that gets its services through Describe and creates its bubbles late; the blueprint one takes
 * everything in its constructor and has its bubbles from the start. Both expect Decorate before
 * Undecorate.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Production/Fwd.h"
#include "Game/Previews/Bubbles/BuildingBubbles.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"

// What floats over attractions.
namespace Nimb::Game {

// Over those of the player for which others have given special blocks.
class ReceiveSpecialBlockGiftAvailableBubbleDecorator : public Component, public IMyVillageDecorator {
public:
    void Decorate() override;
    void Undecorate() override;
    // Covers destruction without a preceding Undecorate, as the subscribed lambdas hold this.
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<ReceiveSpecialBlockGiftAvailableBubbleDecorator>& record);

private:
    using Segment = std::shared_ptr<SegmentRecord>;

    void UpdateBubbles();
    void UpdateSegment(SegmentGuid attraction, const AttractionAltBlockRecord& record);
    void CreateBubble(const Segment& attraction);

    Container* _container = nullptr;
    PinGroupRegistry* _pinGroups = nullptr;
    TransactionNotifier* _notifier = nullptr;
    const SegmentRecordSet* _segments = nullptr;
    const ReceiveSpecialBlockGiftAvailableRecord* _giftsAvailable = nullptr;
    Network::AttractionAltBlockRepo* _altBlocks = nullptr;
    Later<IMyVillageBuildingRouter> _router;

    // Null until the first Decorate, and then kept until the component goes.
    std::unique_ptr<BuildingBubbles<UISegmentBubble>> _bubbles;
    Subscriptions _subscriptions;
};

// Over those of a neighbour that were built after a blueprint of their own.
class BlueprintBubbleDecorator : public Object, public IVillageScaffoldDecorator {
public:
    BlueprintBubbleDecorator(Transform& transform, const PinPoolCollection& pins, PinGroupRegistry& pinGroups,
                             GameEventBus& events);

    void Decorate(const VillageScaffoldDecorateContext& context) override;
    void Undecorate() override;

private:
    // The transform, the registry and the event bus are held by reference and not owned, so they
    // have to outlive the decorator.
    Transform& _transform;
    PinGroupRegistry& _pinGroups;
    GameEventBus& _events;
    BuildingBubbles<UISegmentBubble> _bubbles;
};

}
