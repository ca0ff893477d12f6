/*
 * Moves the player into an NPC village and home again through WorldMoveService, and binds the
 * services needed for that. EnterAsync loads the village first, then asks for a move to its cell
 * address and hands over a callback that starts the mode. The starter and this service are bound
 * with the main scene, the event bus and the spawner with pipo control.
 */
#include "Features/VillageLife/NpcVillage/NPCVillageTransitionService.h"

#include "Engine/Injection/Container.h"
#include "Features/PipoControl/Mode/PipoControlParts.h"
#include "Features/VillageLife/NpcVillage/NPCInteractionBehaviour.h"
#include "Features/VillageLife/NpcVillage/NPCVillagePipoControlModeStarter.h"
#include "Features/VillageLife/NpcVillage/VillageInteractionObjectSpawner.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Travel/WorldMoveService.h"

namespace Nimb::Game {

Task<> NPCVillageTransitionService::EnterAsync(std::string npcVillageFileName, PipoAppearance pipoAppearance) {
    // Whoever asks for a village that cannot be read stays where he is.
    const auto village = _npcVillageStarter.Load(npcVillageFileName);
    // The callback holds its own copies of village and pipoAppearance, so the data stays alive
    // until it runs.
    co_await _moves.GoToSingleVillageAsync(village->VillageRecord.CellAddress(), [=, this] {
        return _npcVillageStarter.StartAsync(village, pipoAppearance);
    });
}

Task<> NPCVillageTransitionService::ExitAsync() { return _moves.GoHomeAsync(); }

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
