/*
 * Declares the link between the server's things and those of the other devices. The server writes
 * the two collections in answer to storage events, and the others read them and change their own
 * storage accordingly.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Rooms/NetworkBehaviour.h"
#include "Engine/Rooms/SyncCollection.h"
#include "Features/MultiPlay/Room/Fwd.h"
#include "Features/MultiPlay/Room/State/SyncedRecords.h"

namespace Nimb::Game {

// Lets all processes have the same things. See PlayMapVariableSyncBehaviours.h.
class PlayMapStockInstanceSyncBehaviour : public NetworkBehaviour {
public:
    // In the order of creation. Entries are found by runtime key, since an index holds only until
    // the next removal.
    SyncList<StockInstanceSyncedState> Instances{*this};
    // Kept as long as the modifier is in force, so a device that joins later can still apply it.
    SyncSet<StockInstanceModifier> Modifiers{*this};

    void OnStartServer() override;
    void OnStartClient() override;
    static void Describe(ComponentRecord<PlayMapStockInstanceSyncBehaviour>& record);

private:
    // Where the room's server is.
    void HandleAdded(StockInstance& instance);
    void HandleMoved(StockInstance& instance);
    void HandleRemoved(StockInstance& instance);
    void HandleModifierAdded(const StockInstanceModifier& modifier);
    void HandleModifierRemoved(const StockInstanceModifier& modifier);
    int IndexOfInstance(const StockInstance& instance) const;

    // On the other devices.
    void HandleInstance(SyncOperation operation, const int& index, const StockInstanceSyncedState& state);
    void HandleModifier(SyncOperation operation, const StockInstanceModifier& modifier, const bool&);
    void Create(const StockInstanceSyncedState& state);

    // Used on both sides. Does nothing when the thing is not there.
    void Apply(const StockInstanceModifier& modifier);
    void Remove(const StockInstanceModifier& modifier);

    Optional<PlayMapStockInstanceStorage> _playMapStockInstanceStorage;
    Optional<PlayMapStockInstanceModifierService> _instanceModifierService;
};

}
