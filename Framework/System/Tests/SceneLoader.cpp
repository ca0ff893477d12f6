/*
 * Loads a small registered scene through SceneLoader and watches the cover that hides the change.
 * The scene's builder appends to built, which shows how often it ran and whether the extra
 * bindings had reached its container by then. The tests step frames themselves, so they can look
 * at the cover before, during and after a load. They also cut loads short by failure, by
 * destruction and by a restart.
 */
#include "Framework/System/Scenes/SceneLoader.h"

#include "Base/Scenes/SceneObjects.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Input/Raycaster.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Tweens/Tween.h"
#include "Framework/System/Scenes/SceneTransitioner.h"
#include "Framework/System/Tests/SystemTest.h"

namespace Nimb::Framework {

namespace {

struct Early : Object {};
struct Late : Object {};

std::string built;
const RegisterScene second("second", [](Scene& scene) {
    built += scene.GetContainer().HasBinding<Early>() ? "second with more " : "second ";
});

}

class SceneLoading : public SystemTest {
protected:
    // The text is global and would otherwise still hold what an earlier test built.
    SceneLoading() { built.clear(); }

    // Steps at most 100 frames so that a stuck load cannot hang the test. GetResult then rethrows
    // the task's failure, on which the EXPECT_THROW checks rely.
    static void Finish(const Task<>& task) {
        for (int i = 0; i < 100 && !task.IsCompleted(); ++i) Frames(1);
        task.GetResult();
    }
};

TEST_F(SceneLoading, CoversTheScreenMeanwhile) {
    const auto load = SceneLoader::LoadSceneAsync(
        "second", SceneTransition::Covered, [](Container& next) { next.BindSingle<Early>(); },
        [](Container& next) { next.BindSingle<Late>(); });
    Handle<SceneTransitioner> cover = SceneTransitioner::Instance();
    // The cover is up as soon as the call returns, before any frame has run and before the scene
    // is built.
    EXPECT_TRUE(cover->Owner().IsActiveSelf());
    EXPECT_EQ("", built);
    while (built.empty()) Frames(1);
    EXPECT_EQ(cover, &SceneTransitioner::Instance());
    EXPECT_TRUE(Scenes::Active().GetContainer().HasBinding<Late>());
    EXPECT_FALSE(load.IsCompleted());
    while (cover->GetComponent<CanvasGroup>()->Alpha == 1) Frames(1);
    EXPECT_TRUE(Raycaster::RaycastAll({5, 5}).empty()) << "What is seen can be touched.";
    Finish(load);
    Frames(1);
    EXPECT_FALSE(cover);

    Finish(SceneLoader::LoadSceneAsync("second", SceneTransition::None));
    EXPECT_EQ("second with more second ", built);
    EXPECT_EQ("", TakeLog());
}

TEST_F(SceneLoading, KeepsTheScreenCoveredUntilThereIsSomethingToSee) {
    // Taken before the load and kept to the end of the test, yet the load finishes: a hold counts
    // only for a load already under way.
    const Subscription early = SceneTransitioner::Hold();
    Task<> load = SceneLoader::LoadSceneAsync("second", SceneTransition::Covered);
    Subscription hold = SceneTransitioner::Hold();
    const Handle<SceneTransitioner> cover = SceneTransitioner::Instance();
    Frames(50);
    EXPECT_TRUE(cover && !load.IsCompleted());
    hold.Dispose();
    Finish(load);

    // Whoever holds it may never be ready.
    load = SceneLoader::LoadSceneAsync("second", SceneTransition::Covered);
    hold = SceneTransitioner::Hold();
    // The second hold is not released while this runs, so the load can complete only because
    // waiting for holds has a limit.
    for (int i = 0; i < 1000 && !load.IsCompleted(); ++i) Frames(1);
    EXPECT_TRUE(load.IsCompleted());
}

TEST_F(SceneLoading, TakesTheCoverAwayWhenItFails) {
    EXPECT_THROW(Finish(SceneLoader::LoadSceneAsync("unknown", SceneTransition::Covered,
                                                    [](Container& next) { next.BindSingle<Early>(); })),
                 InvalidKeyException);
    SceneTransitioner& cover = SceneTransitioner::Instance();
    EXPECT_FALSE(cover.Owner().IsActiveSelf());
    // What was meant for the scene that failed is not given to the next one.
    Finish(SceneLoader::LoadSceneAsync("second", SceneTransition::None));
    EXPECT_EQ("second ", built);

    const Task<> uncover = SceneTransitioner::Instance().PlayForwardAsync(1);
    // Whoever awaits the animation must get an exception when the cover is destroyed, or the task
    // would stay pending for good.
    DestroyImmediate(&SceneTransitioner::Instance().Owner());
    EXPECT_THROW(Finish(uncover), SceneObjectDestroyedException);
}

// A scene loaded past the loader cancels the load under way. The new scene gets none of the
// bindings meant for the cancelled one, hence "second " without "with more", and the cover must
// not stay behind.
TEST_F(SceneLoading, GivesWayToARestart) {
    const Task<> load = SceneLoader::LoadSceneAsync("second", SceneTransition::Covered,
                                                    [](Container& next) { next.BindSingle<Early>(); });
    Frames(2);
    const Task<> restart = Scenes::LoadAsync("second");
    Tweens::KillAll();
    EXPECT_THROW(Finish(load), OperationCancelledException);
    EXPECT_EQ("second ", built);
    EXPECT_FALSE(SceneTransitioner::Instance().Owner().IsActiveSelf());
}

}
