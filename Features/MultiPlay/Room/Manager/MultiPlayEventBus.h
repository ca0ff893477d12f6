#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Engine/Core/Event.h"
#include "Features/MultiPlay/Room/Fwd.h"

namespace Nimb::Game {

enum class Departure {
    // He left, or his connection did.
    Normal,
    // The room removed him.
    Abnormal
};

// What becomes of a room and its players. Outlives each room.
struct MultiPlayEventBus {
    Event<> OnStartServer;
    Event<> OnStartClient;
    Event<> OnStopClient;
    Event<> OnDisconnectClient;
    // Whether the chat is open.
    Event<bool> OnHandleCommunicationPopup;
    Event<MultiPlayPipoController&> OnSpawnedPlayer;
    Event<MultiPlayPipoController&> OnUnSpawnedPlayer;
    Event<MultiPlayPipoController&> OnCreatedLocalPlayer;
    Event<MultiPlayPipoController&> OnTeamChanged;
    Event<> OnServerKickPlayer;
    Event<> OnStopServer;
    // The last three on the room's side alone.
    Event<const Mid&> OnConnectPlayer;
    Event<const Mid&, Departure> OnDisconnectPlayer;
    // The most players at a time so far.
    Event<int> OnChangedMaxPlayerConnection;
};

}
