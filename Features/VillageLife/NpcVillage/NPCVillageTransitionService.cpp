#include "Features/VillageLife/NpcVillage/NPCVillageTransitionService.h"

#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PipoControl/Mode/PipoControlParts.h"
#include "Features/VillageLife/NpcVillage/NPCInteractionBehaviour.h"
#include "Features/VillageLife/NpcVillage/NPCVillagePipoControlModeStarter.h"
#include "Features/VillageLife/NpcVillage/VillageInteractionObjectSpawner.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Model/Events/ActiveFlags.h"
#include "World/Streaming/GlobalStreamerState.h"
#include "World/Streaming/WorldManager.h"

namespace Nimb::Game {

Subscription NPCVillageTransitionService::BeginTransition() {
    _globalStreamerState.SetExplicitOnly();
    _transitionFlag.SetDisable(*this);
    return Subscription([self = Handle(this)] {
        if (!self) return;
        self->_globalStreamerState.SetNormal();
        self->_transitionFlag.UnsetDisable(*self);
    });
}

Task<> NPCVillageTransitionService::EnterAsync(std::string npcVillageFileName, PipoAppearance pipoAppearance) {
    // Whoever asks for a village that cannot be read stays where he is.
    const auto village = _npcVillageStarter.Load(npcVillageFileName);
    const Subscription transition = BeginTransition();
    _gameModeManager.ForceExitCurrentGameMode();
    _worldManager.ExitRoaming();
    _worldManager.SetRoamingActive(true);
    co_await IfAlive(*this, _npcVillageStarter.StartAsync(village, std::move(pipoAppearance)));
}

Task<> NPCVillageTransitionService::ExitAsync() {
    const Subscription transition = BeginTransition();
    _worldManager.SetRoamingActive(false);
    _gameModeManager.ForceExitCurrentGameMode();
    co_await IfAlive(*this, _worldManager.EnterRoamingAsync());
    co_await IfAlive(*this, _villageStarter.StartAsync_MyVillage(true));
    // The camera comes home with the next picture, and seems to cross a border then.
    co_await IfAlive(*this, NextFrame());
}

namespace {

const Framework::RegisterMainScenePart npcVillages("NPCVillages", [](Container& container) {
    container.BindSingle<NPCVillagePipoControlModeStarter>();
    container.BindInterfacesSingle<NPCVillageTransitionService>();
});

const RegisterPipoControlPart npcs("NPCs", [](Container& container) {
    container.BindSingle<VillageInteractionObjectEventBus>();
    container.BindSingle<VillageInteractionObjectSpawner>();
});

}

}
