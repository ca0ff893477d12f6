#pragma once

#include "Base/Time/Clock.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Data {
class PlayMapAutoSaveRegistry;
}
namespace Nimb::Model {
struct PlayMapInfoRecord;
}

namespace Nimb::Game {

class CommonPopupOpener;
class GameModePlugIn_PlayMapEditLog;

// Keeps on the device what the server does not have yet, and offers it when the player comes back to the map. What is
// changed is written a minute later at the latest, and when the game loses the player's attention.
class PlayMapAutoSaveService : public Object, public ITickable, public IDisposable {
public:
    using Interfaces = Types<ITickable, IDisposable>;

    struct Services {
        PlayMapEdited& PlayMap;
        PlaySceneEditedModel& Scenes;
        const PlaySettingProperties& Properties;
        PlayMapAutoSaveRegistry& Registry;
        PlayMapSaveState& State;
        SignalBus& Signals;
        CommonPopupOpener& Popups;
        const IClock& Clock;
        // None for a map that the server does not know. Nothing is kept of that.
        Optional<Model::PlayMapInfoRecord> Info;
        Optional<GameModePlugIn_PlayMapEditLog> Log;
    };

    explicit PlayMapAutoSaveService(const Services& services);

    // Ends when the player has decided about what was left from last time.
    const Task<>& Offer() const { return _offer; }
    void HandleChange();
    void ForceSavePlayMap();
    // The server has it all, or the player does not want it.
    void DeleteSavedPlayMap();

    void Tick() override;
    void Dispose() override;

private:
    Task<> OfferAsync(PlayMapPacked saved);
    void Restore(const PlayMapPacked& saved);

    const Services& _services;
    Subscriptions _subscriptions;
    Task<> _offer;
    std::optional<UtcTime> _firstUnsavedChange;
};

}
