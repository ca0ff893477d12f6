#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

// Whatever waits for requests, loading and answers must let go of what ends with the scene. --gtest_repeat tries
// further moments.
TEST_F(WholeGameTest, EndsAtAnyMoment) {
    static unsigned seed = 0;
    std::mt19937 random(++seed);
    const auto pick = [&](int count) { return std::uniform_int_distribution(0, count - 1)(random); };
    HastyPlayer player(seed);
    for (int round = 0; round < 10; ++round) {
        ASSERT_TRUE(EnterVillage());
        const char* const lines[] = {"delay=0", "delay=400", "delay=200&kind=refused&status=9",
                                     "delay=100&kind=refused&status=14"};
        Post(std::string("/control/faults?path=&times=1000&") + lines[pick(4)]);
        for (int acts = pick(12); acts > 0 && Nimb::Game::MainScene::IsInPlay(); --acts) player.Act();
        Delete("/control/faults");
        Scenes::Load("Splash");
        for (int frames = pick(300); frames > 0; --frames) FrameLoop::Run(0.03f);
    }
}

}
