#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Hud/HudViews.h"
#include "Game/Hud/TabBar/UIGlobalTabBar.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

namespace {

bool IsAnythingOpen() {
    return Services().Resolve<Framework::PopupStack>().Count() > 0 ||
           Services().Resolve<Framework::PanelStack>().Count() > 1;
}

}

TEST_F(WholeGameTest, ComesToRestWhateverThePlayerDoes) {
    ASSERT_TRUE(EnterVillage());
    // Until all that comes up by itself has been shown, no building can be tapped.
    EXPECT_TRUE(StepUntil([] { return !Services().Resolve<Nimb::Game::InterruptionManager>().AnyReserved(); }));
    HastyPlayer player(1);
    for (int i = 0; i < 200; ++i) {
        ASSERT_TRUE(StepUntil([] { return Nimb::Game::MainScene::IsInPlay(); }));
        player.Act();
    }
    EXPECT_TRUE(StepUntil([] {
        if (!IsAnythingOpen()) return true;
        SyntheticInput::Strike(Key::Escape);
        for (int i = 0; i < 30; ++i) FrameLoop::Run(0.03f);
        return false;
    }));
    StepUntil([] { return Nimb::Game::FindLeftovers(Services()).empty(); });
    EXPECT_EQ("", Nimb::Game::FindLeftovers(Services()));
    EXPECT_TRUE(Services().Resolve<Nimb::Game::HudViews>().TabBar->Owner().IsActiveInHierarchy());
}

// Flows that still run then must leave alone what went with the scene.
TEST_F(WholeGameTest, CanEndWhateverThePlayerDoes) {
    HastyPlayer player(2);
    for (int acts = 1; acts < 9; ++acts) {
        ASSERT_TRUE(EnterVillage());
        for (int i = 0; i < acts && Nimb::Game::MainScene::IsInPlay(); ++i) player.Act();
    }
}

}
