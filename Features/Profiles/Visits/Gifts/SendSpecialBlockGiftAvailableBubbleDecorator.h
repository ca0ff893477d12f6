/*
 * Keeps gift bubbles over one village between Decorate and Undecorate. The collaborators held by
 * reference have to outlive the decorator, and both ShowAll and the repo's updates look
 * attractions up in the village that Decorate has stored.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Features/Profiles/Fwd.h"
#include "Framework/Pins/Fwd.h"
#include "Game/Previews/Bubbles/BuildingBubbles.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"

namespace Nimb::Network {
class AttractionAltBlockRepo;
}

namespace Nimb::Game {

class UISegmentBubble;
struct ISomeoneVillageBuildingRouter;
struct PinPoolCollection;

// Over the attractions of others that lack special blocks, which the player can give.
class SendSpecialBlockGiftAvailableBubbleDecorator : public Object, public IVillageScaffoldDecorator {
public:
    SendSpecialBlockGiftAvailableBubbleDecorator(Transform& transform, const PinPoolCollection& pins,
                                                 Framework::PinGroupRegistry& pinGroups, TransactionNotifier& notifier,
                                                 const SendSpecialBlockGiftAvailableRecord& available,
                                                 Optional<Network::AttractionAltBlockRepo> altBlocks,
                                                 Later<ISomeoneVillageBuildingRouter> router);

    void Decorate(const VillageScaffoldDecorateContext& context) override;
    void Undecorate() override;

private:
    void ShowAll();
    void ShowBubble(const std::shared_ptr<SegmentRecord>& attraction);

    Transform& _transform;
    Framework::PinGroupRegistry& _pinGroups;
    TransactionNotifier& _notifier;
    // Read afresh by each ShowAll, so a change in it shows only after one.
    const SendSpecialBlockGiftAvailableRecord& _available;
    // Without a server nobody gives anything.
    Optional<Network::AttractionAltBlockRepo> _altBlocks;
    Later<ISomeoneVillageBuildingRouter> _router;
    BuildingBubbles<UISegmentBubble> _bubbles;
    // Null until Decorate, which has to set it before ShowAll reads it.
    std::shared_ptr<VillageRecord> _village;
    // Declared last and so destroyed first, while the village and the bubbles that its callbacks
    // use still exist.
    Subscriptions _subscriptions;
};

}
