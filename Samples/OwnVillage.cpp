/*
 * The game is started from its splash scene, and the given function is called once the main scene
 * is in play. BeginInOwnVillage does just that, while BeginAfterNews first closes popups until no
 * interruption is reserved.
 */
#include "Samples/OwnVillage.h"

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Main/MainScene.h"

namespace Nimb::Samples {

namespace {

Task<> BeginAsync(std::function<void(Container& game)> enter) {
    co_await NextFrame();
    // A flow would end with the first of the scenes that lead to the village.
    static Subscription waiting;
    waiting = FrameLoop::On(FrameLoop::Step::Tick).Subscribe([enter = std::move(enter)] {
        if (!Game::MainScene::IsInPlay()) return;
        // Disposing the subscription may destroy this lambda and the function it captured, so a
        // copy on the stack is called.
        const auto begin = enter;
        waiting.Dispose();
        begin(Scenes::Active().GetContainer());
    });
    Scenes::Load("Splash");
}

// The function comes by value: the lambda that passes it may be gone while this still waits.
Task<> SkipNewsAsync(Container& game, std::function<Task<>(Container& game)> enter) {
    auto& popups = game.Resolve<Framework::PopupStack>();
    const auto& news = game.Resolve<Game::InterruptionManager>();
    co_await WaitWhile([&] {
        // Runs at each check, so popups that open meanwhile are closed as well.
        popups.CloseAll();
        return news.AnyReserved();
    });
    co_await enter(game);
}

}

void BeginInOwnVillage(std::function<void(Container& game)> enter) { BeginAsync(std::move(enter)); }

void BeginAfterNews(std::function<Task<>(Container& game)> enter) {
    BeginInOwnVillage([enter = std::move(enter)](Container& game) { SkipNewsAsync(game, enter); });
}

}
