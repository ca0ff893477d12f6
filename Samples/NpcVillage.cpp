#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Await.h"
#include "Features/VillageLife/NpcVillage/NPCVillageTransitionService.h"
#include "Game/Main/MainScene.h"
#include "Model/Records/RecordCollection.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

// The player's own game, from which he goes at once to a village where only non-player characters live.
namespace Nimb::Samples {

namespace {

void Enter() {
    Container& container = Scenes::Active().GetContainer();
    const auto& costume = container.Resolve<Model::RecordCollection>().MypoRecord.PipoCostumeAppearance;
    const auto looks =
        container.Resolve<Game::PipoAppearanceServiceCollection>().ToPipoAppearance(costume ? &*costume : nullptr);
    container.Resolve<Game::INPCVillageTransitionService>().EnterAsync("FirstVillage", looks);
}

Task<> BeginAsync() {
    co_await NextFrame();
    // A flow would end with the first of the scenes that lead to the village.
    static Subscription waiting;
    waiting = FrameLoop::On(FrameLoop::Step::Tick).Subscribe([] {
        if (!Game::MainScene::IsInPlay()) return;
        waiting.Dispose();
        Enter();
    });
    Scenes::Load("Splash");
}

const RegisterScene registeredNpcVillage("game-npc-village", [](Scene&) { BeginAsync(); });

}

}
