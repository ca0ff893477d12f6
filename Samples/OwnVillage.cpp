#include "Samples/OwnVillage.h"

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Await.h"
#include "Game/Main/MainScene.h"

namespace Nimb::Samples {

namespace {

Task<> BeginAsync(std::function<void(Container& game)> enter) {
    co_await NextFrame();
    // A flow would end with the first of the scenes that lead to the village.
    static Subscription waiting;
    waiting = FrameLoop::On(FrameLoop::Step::Tick).Subscribe([enter = std::move(enter)] {
        if (!Game::MainScene::IsInPlay()) return;
        const auto begin = enter;
        waiting.Dispose();
        begin(Scenes::Active().GetContainer());
    });
    Scenes::Load("Splash");
}

}

void BeginInOwnVillage(std::function<void(Container& game)> enter) { BeginAsync(std::move(enter)); }

}
