/*
 * Once constructed, the object is driven by the transaction notifier alone, and its one public
 * method besides the constructor ends that. It keeps references to the tables, records and
 * services it works with, so they have to outlive it.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Container.h"
#include "Model/Transactions/Fwd.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

class SegmentRespawnService;
struct PlacedPipoEventBus;

// Builds the buildings with mannequins anew after the player has changed who stands there.
class PlacedPipoUpdateDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    PlacedPipoUpdateDaemon(TransactionNotifier& notifier, const PlacedPipoEventBus& events,
                           const BuildingTable& buildingTable, SegmentRespawnService& respawnService,
                           const VillageRecord& village, const ICoordTranslator& coords);
    // The subscribed callback captures this object, so the subscription must end before the object
    // does.
    void Dispose() override { _subscriptions.Dispose(); }

private:
    void HandleUpdateAttractionMannequins();

    const PlacedPipoEventBus& _events;
    const BuildingTable& _buildingTable;
    SegmentRespawnService& _respawnService;
    const VillageRecord& _village;
    const ICoordTranslator& _coords;
    Subscriptions _subscriptions;
};

}
