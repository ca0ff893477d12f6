/*
 * Fills the injection container for multiplayer in three steps: what the process keeps, what one
 * room needs, and what the map played in it needs. BindRooms joins the first step with the login
 * and connection services and is registered for the main scene during static initialisation. Other
 * modules add to the last step by way of RegisterPlayMapPart, which only notes a function.
 * InstallPlayMap runs the noted functions after its own bindings, so a part has to be registered
 * before the map is installed.
 */
#include "Features/MultiPlay/Room/Manager/MultiPlayRoomInstaller.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Features/MultiPlay/Model/Maps/PlayMapRuntimeAsset.h"
#include "Features/MultiPlay/Props/PlayMapInstanceColliderFactory.h"
#include "Features/MultiPlay/Props/StockAppearanceFactory.h"
#include "Features/MultiPlay/Room/Connection/DedicatedServerClusterManager.h"
#include "Features/MultiPlay/Room/Connection/MultiPlayLoginMessageProvider.h"
#include "Features/MultiPlay/Room/Connection/MultiPlayNetworkCreator.h"
#include "Features/MultiPlay/Room/Countdown/PlayMapCountdownStorage.h"
#include "Features/MultiPlay/Room/Leaderboard/MultiPlayLeaderboardService.h"
#include "Features/MultiPlay/Room/Leaderboard/PlayMapLeaderboardStorage.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayRootProvider.h"
#include "Features/MultiPlay/Room/Manager/PlayRoom.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMembers.h"
#include "Features/MultiPlay/Room/Players/PlayMapPlayerInfoStorage.h"
#include "Features/MultiPlay/Room/Things/PlayMapCreatorService.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceModifierService.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceStorage.h"
#include "Features/MultiPlay/Room/Things/PlayMapStorageCollection.h"
#include "Features/MultiPlay/Room/Things/SceneRuntimeModel.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Features/MultiPlay/Room/Variables/PlayMapPlayerVariableStorage.h"
#include "Framework/Assets/BlockCustomColliders.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

// Calls InstallProcess rather than repeating its bindings, so a program that calls InstallProcess
// by itself gets the same event bus and PlayRoom without the login and connection services.
void BindRooms(Container& container) {
    MultiPlayRoomInstaller::InstallProcess(container);
    container.BindInterfacesSingle<MultiPlayLoginMessageProvider>();
    container.BindSingle<MultiPlayNetworkCreator>();
    container.BindSingle<DedicatedServerClusterManager>();
}

// The list is made on the first call. RegisterPlayMapPart objects in other files may be
// constructed before this file's own globals, and a plain global vector might not exist yet when
// they push into it.
std::vector<void (*)(Container&)>& PlayMapParts() {
    static std::vector<void (*)(Container&)> parts;
    return parts;
}

const Framework::RegisterMainScenePart registeredRooms("MultiPlay.Room", &BindRooms);

}

// Nothing is bound yet at this point, since no container exists for it. A plain function pointer
// takes lambdas without captures only, so a part gets what it needs from the container that it is
// handed. Registering the same function twice makes it run twice.
RegisterPlayMapPart::RegisterPlayMapPart(void (*install)(Container&)) { PlayMapParts().push_back(install); }

void MultiPlayRoomInstaller::InstallProcess(Container& container) {
    container.BindSingle<MultiPlayEventBus>();
    container.BindInterfacesAndSelfSingle<PlayRoom>();
}

void MultiPlayRoomInstaller::InstallRoom(Container& container) {
    container.BindInterfacesAndSelfSingle<MultiPlayRootProvider>();
    container.BindInterfacesAndSelfSingle<MultiPlayManager>();
    container.BindSingle<MultiPlayMembers>();
}

void MultiPlayRoomInstaller::InstallPlayMap(Container& container) {
    // Binds an object that already exists, where the lines below name only a type. The result is
    // dereferenced at once, so the asset has to be loadable under this name before a map is
    // installed.
    container.BindSingle(*AssetCatalog::Instance().Load<PlayMapRuntimeAsset>("PlayMapRuntimeAsset"));
    container.BindSingle<BlockCustomColliderCache>();
    container.BindSingle<PlayMapInstanceColliderFactory>();
    container.BindSingle<StockAppearanceFactory>();
    container.BindSingle<PlayMapGlobalVariableStorage>();
    container.BindSingle<PlayMapPlayerVariableStorage>();
    container.BindSingle<PlayMapPlayerInfoStorage>();
    container.BindInterfacesAndSelfSingle<PlayMapCountdownStorage>();
    container.BindSingle<PlayMapLeaderboardStorage>();
    container.BindInterfacesAndSelfSingle<PlayMapStockInstanceStorage>();
    container.BindSingle<PlayMapStockInstanceModifierService>();
    container.BindSingle<PlayMapStorageCollection>();
    container.BindInterfacesAndSelfSingle<PlayMapCreatorService>();
    // For players' screens.
    container.BindSingle<MultiPlayLeaderboardService>();
    // Parts of one file run in the order of their definitions, but the order between files is not
    // fixed by the language. A part may count on the bindings above, not on those of a part from
    // another file.
    for (const auto install : PlayMapParts()) install(container);
}

}
