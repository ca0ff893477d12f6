/*
 * Puts tappable bubbles over attractions, by two decorators that share the same pattern: Decorate
 * registers a pin group and shows bubbles, Undecorate unregisters it and returns them all. The one
 * for gifts works in the player's own village and keeps its bubbles up to date through
 * subscriptions. The one for blueprints works in the village of someone else and looks at the
 * records once per Decorate.
 */
#include "Features/Production/Bubbles/AttractionBubbleDecorators.h"

#include "Base/Records/PinGroupKey.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Framework/Pins/PinGroupRegistry.h"
#include "Game/Gains/EffectPools.h"
#include "Game/Openers/Buildings.h"
#include "Game/Previews/Bubbles/UISegmentBubble.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Friends/FriendRecords.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Network/World/AttractionAltBlockRepo.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDef.h"

namespace Nimb::Game {

void ReceiveSpecialBlockGiftAvailableBubbleDecorator::Decorate() {
    // The pool is made on the first Decorate and reused on later ones, since Undecorate returns
    // the bubbles but keeps the pool.
    if (!_bubbles) {
        const auto& original = *AssetCatalog::Instance().Load<SceneObject>("ReceiveSpecialBlockGiftAvailableBubble");
        _bubbles = std::make_unique<BuildingBubbles<UISegmentBubble>>(
            SceneObjectPool(*_container, *original.GetComponent<UISegmentBubble>()), GetTransform());
    }
    _pinGroups->Register(Owner(), PinGroupKey::ReceiveSpecialBlockGiftAvailableBubble);
    UpdateBubbles();
    // The command rebuilds all bubbles from the stored gifts, while an update of one attraction
    // touches just that one.
    _subscriptions += _notifier->Subscribe<UpdateGiftStackedAttractionsCommand>([this] { UpdateBubbles(); });
    _subscriptions += _altBlocks->OnUpdate.Subscribe(
        [this](SegmentGuid attraction, const AttractionAltBlockRecord& record) { UpdateSegment(attraction, record); });
}

// Needs an earlier Decorate, which creates _bubbles. Disposing of the subscriptions keeps later
// updates from showing bubbles again.
void ReceiveSpecialBlockGiftAvailableBubbleDecorator::Undecorate() {
    _pinGroups->Unregister(Owner());
    _subscriptions.Dispose();
    _bubbles->ReturnAll();
}

void ReceiveSpecialBlockGiftAvailableBubbleDecorator::UpdateBubbles() {
    // Everything is returned first, so attractions whose gifts are gone lose their bubble and the
    // others do not get a second one.
    _bubbles->ReturnAll();
    for (const Segment& attraction : _segments->Attractions()) {
        if (_giftsAvailable->Contains(attraction->Guid)) CreateBubble(attraction);
    }
}

void ReceiveSpecialBlockGiftAvailableBubbleDecorator::UpdateSegment(SegmentGuid attraction,
                                                                    const AttractionAltBlockRecord& record) {
    // Gifts for attractions of others are told as well.
    const Segment segment = _segments->TryGet(attraction);
    // Decides by the record that came with the event, not by _giftsAvailable. Show can be asked
    // for an attraction that has a bubble already, and Return for one that has none or belongs to
    // somebody else.
    if (segment && record.CanReceiveGift()) {
        CreateBubble(segment);
    } else {
        _bubbles->Return(attraction);
    }
}

void ReceiveSpecialBlockGiftAvailableBubbleDecorator::CreateBubble(const Segment& attraction) {
    _bubbles->Show(attraction).OnClick = [this](const Segment& tapped) { _router->RouteAsync(tapped->Guid); };
}

void ReceiveSpecialBlockGiftAvailableBubbleDecorator::Describe(
    ComponentRecord<ReceiveSpecialBlockGiftAvailableBubbleDecorator>& record) {
    using Self = ReceiveSpecialBlockGiftAvailableBubbleDecorator;
    record.Injects<&Self::_container, &Self::_pinGroups, &Self::_notifier, &Self::_segments, &Self::_giftsAvailable,
                   &Self::_altBlocks, &Self::_router>();
}

BlueprintBubbleDecorator::BlueprintBubbleDecorator(Transform& transform, const PinPoolCollection& pins,
                                                   PinGroupRegistry& pinGroups, GameEventBus& events)
    : _transform(transform),
      _pinGroups(pinGroups),
      _events(events),
      _bubbles(SceneObjectPool<UISegmentBubble>(pins.BlueprintBubblePool.Untyped()), transform) {}

void BlueprintBubbleDecorator::Decorate(const VillageScaffoldDecorateContext& context) {
    _pinGroups.Register(_transform.Owner(), PinGroupKey::Blueprint);
    for (const auto& attraction : context.VillageRecord->SegmentRecordSet.Attractions()) {
        // A bubble needs both a modified structure and a running attraction. Nothing is subscribed
        // here, so later changes appear with the next Decorate.
        if (!attraction->StructureModified() || !attraction->IsRunning()) continue;
        _bubbles.Show(attraction).OnClick = [this](const std::shared_ptr<SegmentRecord>& tapped) {
            _events.OnClickBlueprintBubble(tapped->Guid);
        };
    }
}

void BlueprintBubbleDecorator::Undecorate() {
    _pinGroups.Unregister(_transform.Owner());
    _bubbles.ReturnAll();
}

namespace {
// The constructor of this constant registers the decorator at program start, under a name and for
// the pins in villages of others.
const RegisterScaffoldDecorator<BlueprintBubbleDecorator> registeredBlueprintBubbles("Blueprint",
                                                                                     ScaffoldKind::SomeoneVillagePin);
}

}
