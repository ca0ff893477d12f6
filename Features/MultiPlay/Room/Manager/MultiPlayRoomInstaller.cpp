#include "Features/MultiPlay/Room/Manager/MultiPlayRoomInstaller.h"

#include "Features/MultiPlay/Room/Connection/DedicatedServerClusterManager.h"
#include "Features/MultiPlay/Room/Connection/MultiPlayLoginMessageProvider.h"
#include "Features/MultiPlay/Room/Connection/MultiPlayNetworkCreator.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayRootProvider.h"
#include "Features/MultiPlay/Room/Manager/PlayRoom.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMembers.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindRooms(Container& container) {
    MultiPlayRoomInstaller::InstallProcess(container);
    container.BindInterfacesSingle<MultiPlayLoginMessageProvider>();
    container.BindSingle<MultiPlayNetworkCreator>();
    container.BindSingle<DedicatedServerClusterManager>();
}

const Framework::RegisterMainScenePart registeredRooms("MultiPlay.Room", &BindRooms);

}

void MultiPlayRoomInstaller::InstallProcess(Container& container) {
    container.BindSingle<MultiPlayEventBus>();
    container.BindInterfacesAndSelfSingle<PlayRoom>();
}

void MultiPlayRoomInstaller::InstallRoom(Container& container) {
    container.BindInterfacesAndSelfSingle<MultiPlayRootProvider>();
    container.BindInterfacesAndSelfSingle<MultiPlayManager>();
    container.BindSingle<MultiPlayMembers>();
}

}
