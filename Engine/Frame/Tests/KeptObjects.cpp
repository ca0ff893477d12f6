/*
 * Checks what survives a change of scene: a kept object goes on being updated until the shutdown,
 * and a scene whose setup throws does not block the next one.
 */
#include <gtest/gtest.h>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/Scene.h"

namespace Nimb::Engine {

TEST(KeptObjects, OutliveTheirScene) {
    struct Clock : Component {
        int Frames = 0;
        void OnUpdate() override { ++Frames; }
    };
    const RegisterScene next("next", [](Scene&) {});
    const Handle<Clock> kept = SceneObject::Create<Clock>("kept");
    const Handle<SceneObject> left = SceneObject::Create("left");
    Scenes::Keep(kept->Owner());
    Scenes::Load("next");
    FrameLoop::Run(0.1f);
    EXPECT_FALSE(left);
    ASSERT_TRUE(kept);
    // One frame has run since the change, and the kept component was updated in it.
    EXPECT_EQ(1, kept->Frames);
    FrameLoop::Shutdown();
    EXPECT_FALSE(kept);
}

TEST(Scenes, AreChangedThoughOneCannotStart) {
    static const RegisterScene broken("broken", [](Scene&) { throw FormatException("no ground"); });
    static const RegisterScene sound("sound", [](Scene&) {});
    EXPECT_THROW(Scenes::Load("broken"), FormatException);
    // The scene counts as loaded although its setup threw, so that the next Load can replace it.
    EXPECT_TRUE(Scenes::IsLoaded());
    Scenes::Load("sound");
    EXPECT_EQ("sound", Scenes::Active().Name);
    FrameLoop::Shutdown();
}

}
