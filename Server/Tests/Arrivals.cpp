/*
 * Runs the whole game against the server and checks how it arrives in a village, at the start and
 * on a visit. Posted faults slow down or lose the village's details. WaitUntil then runs frames
 * until the village shows, start notes that moment, and IsFinishedOrLate judges from there whether
 * the houses were ready.
 */
#include "Engine/Tasks/FrameTime.h"
#include "Game/Openers/VillageModes.h"
#include "Server/Tests/WholeGameTest.h"
#include "World/Streaming/HouseWatch.h"

namespace Nimb::Server {

// What players see first when they come to a village.
class Arrivals : public WholeGameTest {
protected:
    // Asked for anew at each use, because the container belongs to the scene that is active at the
    // time.
    static Container& Services() { return Scenes::Active().GetContainer(); }
    // The server's delays take real time, and so must the frames. Otherwise the game is out of patience at once.
    template <class Condition>
    static bool WaitUntil(Condition condition) {
        constexpr double limit = 60;
        const double begin = TimeSpent();
        double last = Time::RealNow();
        while (!condition() && TimeSpent() - begin < limit) {
            const double now = Time::RealNow();
            // Hands the frame the real time since the one before; exchange stores the new time and
            // returns the old.
            FrameLoop::Run(static_cast<float>(now - std::exchange(last, now)));
        }
        // Asked once more, so that a condition met in the last frame before the limit still
        // counts.
        return condition();
    }
    // To the moment at which the village shows.
    bool Arrive() {
        Scenes::Load("Splash");
        return WaitUntil([this] {
            if (Fingers::Find("OK")) Fingers::Tap("OK"), Rest();
            const bool isThere = Scenes::IsLoaded() && Scenes::Active().Name == "Main";
            // Pushed forward until the main scene is there, so the patience is counted from the
            // arrival and not from the loading.
            if (!isThere) start = std::chrono::steady_clock::now();
            return isThere && !Scenes::FindObject("SceneTransitioner");
        });
    }
    // Unless this machine was too slow for the game's patience.
    bool IsFinishedOrLate() const {
        constexpr std::chrono::seconds patience(5);
        return std::chrono::steady_clock::now() - start > patience || IsFinished();
    }
    static bool IsFinished() {
        constexpr double forEver = 1000;
        const Task<> wait = Services().Resolve<Nimb::Game::HouseWatch>().WaitForHouses(forEver);
        // Ten frames of 0.02 make 0.2 seconds, far below the 1000 allowed. The wait therefore
        // completes because the houses are ready, not because time ran out.
        for (int i = 0; i < 10 && !wait.IsCompleted(); ++i) FrameLoop::Run(0.02f);
        return wait.IsCompleted();
    }

    std::chrono::steady_clock::time_point start;
};

TEST_F(Arrivals, ShowAFinishedVillage) {
    Post("/control/faults?path=GetVillageDetailById&delay=500");
    ASSERT_TRUE(Arrive());
    EXPECT_TRUE(IsFinishedOrLate());

    ASSERT_TRUE(StepUntil([] { return Nimb::Game::MainScene::IsInPlay(); }));
    Post("/control/faults?path=GetVillageDetailById&delay=500");
    // The visit has its own arrival, so the time is taken again.
    start = std::chrono::steady_clock::now();
    const Task<bool> visit = Services().Resolve<Nimb::Game::IImmediatelyVillageVisitService>().CheckAndGoAsync(
        Mid("neighbor2"), WorldId(1), {}, Nimb::Game::ResetUI::No);
    ASSERT_TRUE(WaitUntil([&] { return visit.IsCompleted(); }));
    EXPECT_TRUE(visit.GetResult());
    EXPECT_TRUE(IsFinishedOrLate());
}

TEST_F(Arrivals, DoNotWaitForEver) {
    // Enough lost answers to outlast repeated requests; the village must show nevertheless.
    Post("/control/faults?path=GetVillageDetailById&kind=lost&times=100");
    EXPECT_TRUE(Arrive());
}

}
