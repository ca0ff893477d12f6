/*
 * Shows a bubble over each attraction of a visited village that can take a special block from the
 * player, and leads a tap on it to that attraction through the router. Decorate keeps the village,
 * draws the first bubbles and then listens to two sources: a command after which ShowAll builds
 * everything anew, and the repo's updates, which add or take away a single bubble. Undecorate ends
 * both and returns the bubbles.
 */
#include "Features/Profiles/Visits/Gifts/SendSpecialBlockGiftAvailableBubbleDecorator.h"

#include "Base/Records/PinGroupKey.h"
#include "Features/Profiles/Visits/SomeoneVillageBuildingRouter.h"
#include "Framework/Pins/PinGroupRegistry.h"
#include "Game/Gains/EffectPools.h"
#include "Game/Previews/Bubbles/UISegmentBubble.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Village/GiftRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Network/World/AttractionAltBlockRepo.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDef.h"

namespace Nimb::Game {

SendSpecialBlockGiftAvailableBubbleDecorator::SendSpecialBlockGiftAvailableBubbleDecorator(
    Transform& transform, const PinPoolCollection& pins, Framework::PinGroupRegistry& pinGroups,
    TransactionNotifier& notifier, const SendSpecialBlockGiftAvailableRecord& available,
    Optional<Network::AttractionAltBlockRepo> altBlocks, Later<ISomeoneVillageBuildingRouter> router)
    : _transform(transform),
      _pinGroups(pinGroups),
      _notifier(notifier),
      _available(available),
      _altBlocks(altBlocks),
      _router(router),
      _bubbles(SceneObjectPool<UISegmentBubble>(pins.SendSpecialBlockGiftAvailableBubblePool.Untyped()), transform) {}

void SendSpecialBlockGiftAvailableBubbleDecorator::Decorate(const VillageScaffoldDecorateContext& context) {
    _village = context.VillageRecord;
    _pinGroups.Register(_transform.Owner(), PinGroupKey::SendSpecialBlockGiftAvailableBubble);
    ShowAll();
    _subscriptions += _notifier.Subscribe<UpdateSendGiftAvailableAttractionsCommand>([this] { ShowAll(); });
    if (!_altBlocks) return;
    _subscriptions +=
        _altBlocks->OnUpdate.Subscribe([this](SegmentGuid attraction, const AttractionAltBlockRecord& record) {
            // The repo reports attractions by id alone, so one that isn't in this village yields
            // null here and is passed over.
            const auto segment = _village->SegmentRecordSet.TryGet(attraction);
            if (segment) record.CanSendGift() ? ShowBubble(segment) : _bubbles.Return(attraction);
        });
}

void SendSpecialBlockGiftAvailableBubbleDecorator::ShowAll() {
    // Bubbles of attractions that have left the available record go only because all are returned
    // before the loop.
    _bubbles.ReturnAll();
    for (const auto& attraction : _village->SegmentRecordSet.Attractions()) {
        if (_available.Contains(attraction->Guid)) ShowBubble(attraction);
    }
}

void SendSpecialBlockGiftAvailableBubbleDecorator::ShowBubble(const std::shared_ptr<SegmentRecord>& attraction) {
    // Assigned, not added, so a bubble that comes back from the pool loses the handler of its
    // former use.
    _bubbles.Show(attraction).OnClick = [this](const std::shared_ptr<SegmentRecord>& tapped) {
        _router->RouteAsync(tapped->Guid);
    };
}

// Has to run before a further Decorate, which would otherwise add a second set of subscriptions to
// the first.
void SendSpecialBlockGiftAvailableBubbleDecorator::Undecorate() {
    _pinGroups.Unregister(_transform.Owner());
    _subscriptions.Dispose();
    _bubbles.ReturnAll();
}

namespace {
const RegisterScaffoldDecorator<SendSpecialBlockGiftAvailableBubbleDecorator> giftBubblesOfVisits(
    "SendSpecialBlockGiftAvailable", ScaffoldKind::SomeoneVillagePin);
const RegisterScaffoldDecorator<SendSpecialBlockGiftAvailableBubbleDecorator> giftBubblesOfRatings(
    "SendSpecialBlockGiftAvailable", ScaffoldKind::CityRatingVillagePin);
}

}
