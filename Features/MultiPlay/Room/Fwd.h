#pragma once

#include "Engine/Rooms/Fwd.h"
#include "Features/VillageLife/Fwd.h"

// Several players in one village, on which a map with rules of its own is played. The room's program has the truth
// about all that happens there; each player's game shows it.
namespace Nimb::Game {

class MultiPlayManager;
class MultiPlayMembers;
class MultiPlayMypoSyncBehaviour;
class MultiPlayNetworkManager;
class MultiPlayPipoController;
class MultiPlayRootProvider;
class PlayRoom;
class StockInstance;
struct BaseNetworkMessage;
struct IPlayMapRuntime;
struct IRoomDoor;
struct IRuleAttacher;
struct LoginMessage;
struct MessageKind;
struct MultiPlayEventBus;
struct MultiPlayTemplates;
struct NetworkWrapMessage;

}
