/*
 * Runs the pins in a small container under a camera whose height the tests set. Each simulated
 * frame lasts 0.1 s and drives the container's tick and late tick, so fades and level changes can
 * be counted in frames. Ask plays the part of a mode that shows or hides groups while it is
 * enabled.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Core/Log.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Injection/Container.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Records/Json.h"
#include "Engine/Rendering/Camera.h"
#include "Framework/Pins/PinBehaviours.h"
#include "Framework/Pins/PinGroupRegistry.h"
#include "Framework/Pins/PinInstaller.h"
#include "Framework/Pins/PinTweenManager.h"
#include "Framework/Pins/PinVisibilityZoomLevelManager.h"

namespace Nimb::Framework {

constexpr const char* NearGuid = "00000000-0000-0000-0000-00000000000a";

// Two groups that are seen from 100 to 400, of which the bubbles of the first come before those of the second.
struct Pins : testing::Test {
    Pins() {
        config.ZoomLevelDistance = {100, 200, 400};
        config.Resistance = 10;
        config.Data = {{PinGroupKey::PipoTalk, {1, 2}, Curve::Linear(0, 1, 1, 3), 1},
                       {PinGroupKey::ResidenceCollectBubble, {1, 2}, {}, 3}};
        // Set before the container starts, because the daemon and the tween manager take their
        // first state from the height.
        SetHeight(150);
        PinInstaller::InstallBindings(container, &camera, nullptr, config);
        container.Start();
        hooks += FrameLoop::On(FrameLoop::Step::Tick).Subscribe([this] { container.Tick(); });
        hooks += FrameLoop::On(FrameLoop::Step::LateTick).Subscribe([this] { container.LateTick(); });
    }
    ~Pins() override {
        // The loop's hooks tick the container, so the loop ends first.
        FrameLoop::Shutdown();
        container.Dispose();
    }

    void SetHeight(float height) { camera.GetTransform().SetLocalPosition({0, height, 0}); }
    static void Frames(int count) {
        while (count-- > 0) FrameLoop::Run(0.1f);
    }
    SceneObject& AddRoot(PinGroupKey key) {
        CanvasGroup& root = SceneObject::Create<CanvasGroup>("Pins");
        container.Resolve<PinGroupRegistry>().Register(root.Owner(), key);
        return root.Owner();
    }
    // Shows or hides groups for as long as it is enabled.
    template <class T>
    T& Ask(PinGroupKey key) {
        SceneObject& object = SceneObject::Create("Mode");
        // Kept inactive so that OnEnable runs only after the keys are read and the dependencies
        // injected.
        object.SetActive(false);
        T& component = object.AddComponent<T>();
        JsonReader::Read("{\"_pinGroupKeys\": " + std::to_string(static_cast<int>(key)) + "}", [&](JsonReader& reader) {
            // The cast gives the address of the most derived object, also when T inherits from
            // another behaviour.
            component.Class().Fields.Read(reader, dynamic_cast<void*>(&component));
        });
        Inject(object, container);
        object.SetActive(true);
        return component;
    }
    static float AlphaOf(const SceneObject& root) { return root.GetComponent<CanvasGroup>()->Alpha; }

    // Declared before the container, so it outlives the container and the registry that refers to
    // it.
    PinVisibilityConfigTable config;
    Camera& camera = SceneObject::Create<Camera>("World");
    Container container;
    Subscriptions hooks;
};

TEST_F(Pins, KeepTheirZoomLevelNearABorder) {
    PinVisibilityZoomLevelManager levels(config, 150);
    // From level 1 the border at 200 gives way above 210, and from level 2 below 190. The last two
    // moves climb one level each.
    const std::vector<std::pair<float, int>> moves{{205, 1}, {211, 2}, {195, 2}, {189, 1}, {1000, 2}, {1000, 3}};
    for (const auto& [distance, level] : moves) {
        levels.Update(distance);
        EXPECT_EQ(level, levels.CurrentZoomLevel()) << distance;
    }
    EXPECT_EQ(3, PinVisibilityZoomLevelManager(config, 1000).CurrentZoomLevel());
}

TEST_F(Pins, FadeInAndOutAsTheLastOneAsks) {
    const SceneObject& root = AddRoot(PinGroupKey::PipoTalk);
    SceneObject& pin = SceneObject::Create("Pin", &root.GetTransform());
    Frames(2);
    EXPECT_FALSE(root.IsActiveSelf());

    auto& shows = Ask<PinActiveBehaviour>(PinGroupKey::PipoTalk | PinGroupKey::ResidenceCollectBubble);
    Frames(1);
    EXPECT_TRUE(root.IsActiveSelf());
    // One frame measures the group, switches its root on and takes the first step of 0.1 / 0.3.
    EXPECT_NEAR(1.0f / 3, AlphaOf(root), 0.01f);
    Frames(3);
    EXPECT_EQ(1, AlphaOf(root));
    // Height 150 lies 50 into a range of 300, and the curve runs from 1 to 3.
    EXPECT_NEAR(1 + 2 * 50.0f / 300, pin.GetTransform().LocalScale().x, 0.01f);

    auto& hides = Ask<PinDeactiveBehaviour>(PinGroupKey::PipoTalk);
    // Enabling it again makes it the last to ask. No frame runs in between, so alpha stays at 1.
    shows.SetEnabled(false);
    shows.SetEnabled(true);
    Frames(1);
    EXPECT_EQ(1, AlphaOf(root));
    shows.SetEnabled(false);
    Frames(4);
    EXPECT_FALSE(root.IsActiveSelf());
    hides.SetEnabled(false);
    Frames(1);
    EXPECT_FALSE(root.IsActiveSelf());
}

TEST_F(Pins, HideFromTooFarAway) {
    const SceneObject& root = AddRoot(PinGroupKey::PipoTalk);
    Ask<PinActiveBehaviour>(PinGroupKey::PipoTalk);
    // 405 is beyond 400 but not past 410, so the level stays 2 and the group is not measured
    // again.
    for (const float height : {300, 405}) {
        SetHeight(height);
        Frames(6);
    }
    EXPECT_TRUE(root.IsActiveSelf());
    // Past 410 the level becomes 3, and the new measurement finds 500 outside 100 to 400.
    SetHeight(500);
    Frames(6);
    EXPECT_FALSE(root.IsActiveSelf());
    SetHeight(300);
    Frames(6);
    EXPECT_TRUE(root.IsActiveSelf());
}

TEST_F(Pins, ShowOneBubbleOverABuilding) {
    SceneObject& talks = AddRoot(PinGroupKey::PipoTalk);
    SceneObject& collects = AddRoot(PinGroupKey::ResidenceCollectBubble);
    SceneObject& second = SceneObject::Create(NearGuid, &collects.GetTransform());
    SceneObject& other = SceneObject::Create("Decoration", &collects.GetTransform());
    Frames(2);
    EXPECT_TRUE(second.IsActiveSelf());
    for (const bool isDestroyed : {true, false}) {
        SceneObject& first = SceneObject::Create(NearGuid, &talks.GetTransform());
        Frames(2);
        // IsActiveSelf looks at the pin's own switch, so it can be true although nobody has asked
        // for the roots to be shown.
        EXPECT_TRUE(first.IsActiveSelf());
        EXPECT_FALSE(second.IsActiveSelf());
        // Destroying the winning bubble and moving it out of its group must both bring the other
        // one back.
        isDestroyed ? Destroy(&first) : first.GetTransform().SetParent(nullptr);
        Frames(1);
        EXPECT_TRUE(second.IsActiveSelf());
    }
    EXPECT_TRUE(other.IsActiveSelf());

    std::string log;
    const Log::Listener listener([&](const LogLine& line) { log += line.Text; });
    // A further bubble with the same name in the same group is skipped, and the log says that its
    // priority is already taken.
    SceneObject::Create(NearGuid, &collects.GetTransform());
    Frames(2);
    EXPECT_THAT(log, testing::HasSubstr("같은 우선순위에 이미 등록되어있어 스킵합니다. key: ResidenceCollectBubble"));
}

TEST_F(Pins, SurviveRootsThatAreDestroyed) {
    SceneObject& root = AddRoot(PinGroupKey::PipoTalk);
    SceneObject::Create(NearGuid, &root.GetTransform());
    Ask<PinActiveBehaviour>(PinGroupKey::PipoTalk);
    Frames(1);
    // Destroyed without Unregister, so the registry still holds the group when Deactivate is
    // called.
    DestroyImmediate(&root);
    // A mode that ends in the same frame hides its pins.
    EXPECT_NO_THROW(container.Resolve<PinGroupRegistry>().Deactivate(PinGroupKey::PipoTalk));
    Frames(2);
    // The handler's constructor throws before the group is added anywhere, so later frames find no
    // trace of it.
    EXPECT_THROW(container.Resolve<PinGroupRegistry>().Register(SceneObject::Create("Plain"), PinGroupKey::PipoTalk),
                 MissingObjectException);
    Frames(2);
}

TEST_F(Pins, CrossTheHeightBandInOneGo) {
    const auto& tween = container.Resolve<IPinTweenManager>();
    EXPECT_EQ(0, tween.GetTweenValue());
    const std::vector<std::pair<float, float>> moves{{340, 0}, {351, 1}, {321, 1}, {319, 0}};
    for (const auto& [height, value] : moves) {
        SetHeight(height);
        Frames(2);
        // Two frames give one third rather than two, because the tick that switches still shows
        // the old value.
        if (value != 0 && height == 351) EXPECT_NEAR(1.0f / 3, tween.GetTweenValue(), 0.01f);
        Frames(4);
        EXPECT_EQ(value, tween.GetTweenValue()) << height;
    }
    SetHeight(330);
    EXPECT_EQ(1, PinTweenManager(camera).GetTweenValue());
}

TEST_F(Pins, AreConfiguredForEveryGroup) {
    const PinVisibilityConfigTable& standard = PinVisibilityConfigTable::Default();
    EXPECT_EQ(15u, EnumEntries<PinGroupKey>().size());
    for (const EnumEntry& group : EnumEntries<PinGroupKey>()) {
        // Looking up a key without a row throws, so a key missing from the table fails the test.
        const PinGroupKey key = *ParseEnum<PinGroupKey>(group.Name);
        EXPECT_GT(standard.DistanceRange(standard[key].ZoomLevelRange).second, 0) << group.Name;
    }
    EXPECT_THROW(standard[PinGroupKey(1)], KeyNotFoundException);
}

}
