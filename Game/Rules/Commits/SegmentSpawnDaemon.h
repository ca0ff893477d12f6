#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

// The buildings as they stand in the drawn world.
struct ISegmentObjects {
    virtual ~ISegmentObjects() = default;
    // Builds it anew from its records.
    virtual void Respawn(const GCell2& cell, const SegmentRecord& segment, const PipoMannequinRecord& mannequins) = 0;
    // Nothing happens when there is none.
    virtual void Destroy(SegmentGuid guid) = 0;
};

// Lets the buildings of the player's village look as a transaction has left them.
class SegmentSpawnDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    SegmentSpawnDaemon(TransactionNotifier& notifier, const VillageRecord& village, ISegmentObjects& objects);
    void Dispose() override { _subscriptions.Dispose(); }

private:
    void SubscribeBuildings(TransactionNotifier& notifier);
    void SubscribePipos(TransactionNotifier& notifier);
    void Respawn(SegmentGuid guid);

    const VillageRecord& _village;
    ISegmentObjects& _objects;
    Subscriptions _subscriptions;
};

}
