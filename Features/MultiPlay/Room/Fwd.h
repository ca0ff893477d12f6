#pragma once

#include "Engine/Rooms/Fwd.h"
#include "Features/MultiPlay/Props/Fwd.h"
#include "Features/VillageLife/Fwd.h"

// Several players in one village, on which a map with rules of its own is played. The room's program has the truth
// about all that happens there; each player's game shows it.
namespace Nimb::Game {

class MultiPlayLeaderboardService;
class MultiPlayManager;
class MultiPlayMembers;
class MultiPlayMypoSyncBehaviour;
class MultiPlayNetworkManager;
class MultiPlayPipoController;
class MultiPlayRootProvider;
class MultiPlayUIState;
class PlayMapCountdownStorage;
class PlayMapCreatorService;
class PlayMapGlobalVariableStorage;
class PlayMapLeaderboardStorage;
class PlayMapPlayerInfoStorage;
class PlayMapPlayerVariableStorage;
class PlayMapStockInstanceModifierService;
class PlayMapStockInstanceStorage;
class PlayRoom;
class SceneRuntimeModel;
class StockInstance;
struct BaseNetworkMessage;
struct ILeaderboardPanelOpener;
struct IPlayMapRuntime;
struct IPlayerFigure;
struct IRoomDoor;
struct IRuleAttacher;
struct LoginMessage;
struct MessageKind;
struct MultiPlayEventBus;
struct MultiPlayTemplates;
struct NetworkWrapMessage;
struct PlayMapStorageCollection;

}
