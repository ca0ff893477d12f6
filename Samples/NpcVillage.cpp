#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Await.h"
#include "Features/VillageLife/NpcVillage/NPCVillageTransitionService.h"
#include "Game/Main/MainScene.h"
#include "Model/Records/RecordCollection.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

// The player's own game, from which he goes at once to a village where only non-player characters live.
namespace Nimb::Samples {

namespace {

Task<> EnterAsync() {
    co_await NextFrame();
    Scenes::Load("Splash");
    co_await WaitUntil([] { return Game::MainScene::IsInPlay(); });
    Container& container = Scenes::Active().GetContainer();
    const auto& costume = container.Resolve<Model::RecordCollection>().MypoRecord.PipoCostumeAppearance;
    const auto looks =
        container.Resolve<Game::PipoAppearanceServiceCollection>().ToPipoAppearance(costume ? &*costume : nullptr);
    co_await container.Resolve<Game::INPCVillageTransitionService>().EnterAsync("FirstVillage", looks);
}

const RegisterScene registeredNpcVillage("game-npc-village", [](Scene&) { EnterAsync(); });

}

}
