/*
 * Assembles the templates of a room in code, with network behaviours and nothing to look at. Bare
 * calls MakeNetworkTemplate once for the player and once for the room object, and the type
 * arguments of each call decide which behaviours the object has and in what order.
 */
#include "Features/MultiPlay/Room/Manager/MultiPlayTemplates.h"

#include "Engine/Objects/Templates.h"
#include "Engine/Rooms/NetworkAnimator.h"
#include "Engine/Rooms/NetworkObject.h"
#include "Engine/Rooms/NetworkTransform.h"
#include "Features/MultiPlay/Room/Countdown/PlayMapCountdownSyncBehaviour.h"
#include "Features/MultiPlay/Room/Leaderboard/PlayMapLeaderboardSyncBehaviour.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMypoSyncBehaviour.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Room/Program/MultiPlayServerProfiler.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceSyncBehaviour.h"
#include "Features/MultiPlay/Room/Variables/PlayMapVariableSyncBehaviours.h"

namespace Nimb::Game {

namespace {

// The fold over the comma operator runs from left to right, so <A, B> adds A before B.
// NetworkObject comes before all of them and bears the template's name as its id.
template <class... Behaviours>
SceneObject& MakeNetworkTemplate(const std::string& name) {
    SceneObject& made = Templates::Create(name);
    made.AddComponent<NetworkObject>().TemplateId = name;
    (made.AddComponent<Behaviours>(), ...);
    return made;
}

}

MultiPlayTemplates MultiPlayTemplates::Bare() {
    // Reordering, adding or removing a type here changes the order of network behaviours, so the
    // templates used at the other end of the connection have to change in the same way.
    return {.Pipo = MakeNetworkTemplate<MultiPlayPipoController, MultiPlayMypoSyncBehaviour, NetworkTransform,
                                        NetworkAnimator, MultiPlayServerProfiler>("MultiPlayPipo"),
            .RoomObject = MakeNetworkTemplate<PlayMapGlobalVariableSyncBehaviour, PlayMapHostMenuSyncBehaviour,
                                              PlayMapPlayerVariableSyncBehaviour, PlayMapCountdownSyncBehaviour,
                                              PlayMapLeaderboardSyncBehaviour, PlayMapStockInstanceSyncBehaviour>(
                "MultiPlayRoom"),
            .Controller = {}};
}

}
