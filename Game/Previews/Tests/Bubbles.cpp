/*
 * Checks the bubbles over buildings, from their pooling to their animations and their place on the
 * screen. The plain tests build small bubbles from JSON, while those on BubbleArt load the real
 * ones from the asset catalog and therefore need art, screens, icons, cameras and tap handling
 * first. The last group sets a camera above the ground, so that the expected places follow from
 * simple geometry. Time passes just when a test calls Frames, which lets it look at an animation
 * halfway.
 */
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/DefaultScreens/ScreenCatalog.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Rendering/Camera.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Game/Previews/Bubbles/BuildingBubbles.h"
#include "Game/Previews/Bubbles/CullChildrenByPinCamera.h"
#include "Game/Previews/Bubbles/PinLockInScreen.h"
#include "Game/Previews/Bubbles/UIBlockPieceBubble.h"
#include "Game/Previews/Bubbles/UIConstructionProgressBubble.h"
#include "Game/Previews/Bubbles/UISegmentBubble.h"
#include "Game/Previews/Tests/ViewTest.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "World/DayNight/Behaviours/AnimationUtilities.h"
#include "World/Taps/TapHandlerChain.h"

namespace Nimb::Game {

class BubbleTest : public ViewTest {
protected:
    static std::shared_ptr<SegmentRecord> MakeBuilding(int chunk) {
        auto building = std::make_shared<SegmentRecord>();
        building->Guid = SegmentGuid(Guid::New());
        building->Rect = {CChunk2(chunk, 0), UChunk2(2, 2)};
        return building;
    }
    Transform& root = SceneObject::Create("root").GetTransform();
};

TEST_F(BubbleTest, EachBuildingHasOneAndAllComeBack) {
    BuildingBubbles<UISegmentBubble> bubbles(
        SceneObjectPool<UISegmentBubble>(
            container, MakeOriginal<UISegmentBubble>(
                           R"({"rect":{},"components":{"Button":{},"UISegmentBubble":{"_button":"."}}})")),
        root);
    const auto bakery = MakeBuilding(0), florist = MakeBuilding(4);
    // Showing and returning have to work under a hidden parent too, where new bubbles do not
    // become active.
    root.Owner().SetActive(false);
    UISegmentBubble& first = bubbles.Show(bakery);
    // Asking again for a building that has a bubble gives the same one, so no second child
    // appears.
    EXPECT_EQ(&first, &bubbles.Show(bakery));
    bubbles.Show(florist);
    EXPECT_EQ(2, root.ChildCount());
    EXPECT_EQ((Vector3{12, 8, 12}), first.GetTransform().LocalPosition());
    // A bubble that was switched off from outside must still be usable once it comes out of the
    // pool again.
    first.Owner().SetActive(false);

    // The loop returns bubbles while it walks the list, so Buildings() must give one that Return
    // does not change.
    for (const SegmentGuid building : bubbles.Buildings()) bubbles.Return(building);
    // Its bubble is back already; returning it twice does nothing.
    bubbles.Return(bakery->Guid);
    EXPECT_EQ(0, root.ChildCount());
    EXPECT_EQ(nullptr, bubbles.Find(bakery->Guid));

    root.Owner().SetActive(true);
    bubbles.Show(bakery);
    // The florist gets the bubble that the bakery had before. A click must then report the
    // florist, so nothing of the earlier building may stay behind.
    UISegmentBubble& reused = bubbles.Show(florist);
    EXPECT_EQ(&first, &reused);
    std::shared_ptr<SegmentRecord> tapped;
    reused.OnClick = [&](const auto& building) { tapped = building; };
    reused.GetComponent<Button>()->Click();
    EXPECT_EQ(florist, tapped);
    // The bubbles in use go with their parent, and ReturnAll has to cope with those that no longer
    // exist.
    DestroyImmediate(&root.Owner());
    bubbles.ReturnAll();
}

TEST_F(BubbleTest, BuildingSitesShowTheirGauge) {
    auto& site = Make<UIConstructionProgressBubble>(R"({"rect":{},"components":{"UIImage":{},"SimpleFSMController":{},
        "UIConstructionProgressBubble":{"_fsmController":".","_progressBar":".","_constructionTypeFSMController":"Kind"}},
        "children":{"Kind":{"rect":{},"components":{"SimpleFSMController":{}}}}})");
    // Completion decides first: with a rate of 0 the state is 2 when complete and 0 when not. A
    // rate of 0.25 without completion gives state 1 and fills the bar to a quarter.
    const auto stateOf = [&](bool complete, float rate) {
        site.LoadContents(complete, rate, SegmentCloseReason::Renovation);
        return site.GetComponent<Framework::SimpleFSMController>()->CurrentState();
    };
    EXPECT_EQ(0, stateOf(false, 0));
    EXPECT_EQ(1, stateOf(false, 0.25f));
    EXPECT_EQ(0.25f, site.GetComponent<UIImage>()->FillAmount);
    EXPECT_EQ(2, stateOf(true, 0));
    // The second controller, on the child, takes its state from the close reason.
    EXPECT_EQ(2, site.GetTransform().Find("Kind")->GetComponent<Framework::SimpleFSMController>()->CurrentState());
}

// Those that come with the game.
class BubbleArt : public BubbleTest {
protected:
    // The catalog has to be filled before Show loads from it, and the bindings must be there
    // before a bubble is instantiated.
    BubbleArt() {
        AddProgramArt();
        AddScreens(AssetCatalog::Instance());
        AddIcons(AssetCatalog::Instance());
        const Framework::SystemServiceParts parts{.UIRoot = SceneObject::Create<RectTransform>("interface"),
                                                  .PinCamera = &SceneObject::Create<Camera>("pins")};
        // The parts are captured by value, because the factory can run after this constructor has
        // ended.
        container.BindFactory<Framework::SystemServiceContainer>(
            [parts](Container& owner) { return MakeOwned<Framework::SystemServiceContainer>(owner, parts); });
        container.BindSingle(SceneObject::Create<Camera>("world")).WithId("WorldCamera");
        container.BindInterfacesSingle<CustomTapHandlerChain>();
    }
    SceneObject& Show(const char* name) {
        return Templates::Instantiate(*AssetCatalog::Instance().Load<SceneObject>(name), &root, container);
    }
};

TEST_F(BubbleArt, CoinsLeaveWhileTheirBubbleBursts) {
    auto& coin = *Show("CoinBubble").GetComponent<UIBlockPieceBubble>();
    const auto size = [&] { return coin.GetTransform().Find("Body")->LocalScale().x; };
    Frames(1);
    EXPECT_EQ(1, size());
    coin.PlayStart();
    // PlayStart shrinks the body at once, without waiting for a frame, so that it does not flash
    // at full size before it grows.
    EXPECT_EQ(0, size());
    Frames(8);
    EXPECT_EQ(1, size());
    coin.BlockClick();
    const Task<> press = coin.PlayPoppingAsync();
    // The popping takes some frames, and its task ends with it rather than with the call.
    EXPECT_FALSE(press.IsCompleted());
    Frames(5);
    EXPECT_TRUE(press.IsCompleted());
    float sizeThen = 0;
    // The callback comes in the middle of the animation, while the body is swollen beyond its
    // normal size. The size is noted there because it is 0 by the time the task ends.
    const Task<> end = coin.PlayEndAsync([&] { sizeThen = size(); });
    Frames(6);
    EXPECT_TRUE(end.IsCompleted());
    EXPECT_GT(sizeThen, 1);
    EXPECT_EQ(0, size());
    // Purge makes the bubble fit for its next use: it restores the size that the end left at 0,
    // and the touch area that BlockClick had turned off.
    coin.Purge();
    EXPECT_EQ(1, size());
    EXPECT_TRUE(coin.GetTransform().Find("Body/Touch")->GetComponent<TouchArea>()->RaycastTarget);
}

TEST_F(BubbleArt, NobodyWaitsForWhatIsNotSeen) {
    auto& coin = *Show("CoinBubble").GetComponent<UIBlockPieceBubble>();
    bool hasLeft = false;
    const auto leave = [&] { hasLeft = true; };
    const Task<> end = coin.PlayEndAsync(leave);
    // A hidden object does not go on with its animation, so the wait has to end by itself or its
    // caller would hang.
    root.Owner().SetActive(false);
    Frames(1);
    EXPECT_TRUE(end.IsCompleted());
    // When the bubble is hidden from the start, the task is complete on return.
    EXPECT_TRUE(coin.PlayEndAsync(leave).IsCompleted());
    // An animation event that comes late must not call the callback of a wait that is over.
    coin.GetComponent<AnimationEventReceiver>()->HandleOnReceiveAnimationEvent();
    EXPECT_FALSE(hasLeft);
}

TEST_F(BubbleArt, AllAreThereForFeaturesToShow) {
    for (const char* name : {"PlaceablePipoBubble", "UpgradeBubble", "NotWorkingBubble", "ConstructionProgressBubble",
                             "ReceiveSpecialBlockGiftAvailableBubble", "BlueprintBubble"}) {
        bool isTapped = false;
        SceneObject& bubble = Show(name);
        // The click goes to the first button at or below the bubble, and has to reach the handler
        // of the bubble itself, whatever the layout of that original is.
        bubble.GetComponent<UISegmentBubble>()->OnClick = [&](const auto&) { isTapped = true; };
        bubble.GetComponentInChildren<Button>()->Click();
        EXPECT_TRUE(isTapped) << name;
    }
}

class PinPlaces : public BubbleTest {
protected:
    // From a height of 100 straight down, a field of 90 degrees sees 100 units up and down the
    // picture, as the tangent of 45 degrees is 1. World z is up on the screen and x is right.
    PinPlaces() {
        camera.FieldOfView = 90;
        camera.GetTransform().SetPosition({0, 100, 0});
        camera.GetTransform().SetEulerAngles({90, 0, 0});
    }
    Camera& camera = SceneObject::Create<Camera>("camera");
};

TEST_F(PinPlaces, OnlyThoseInSightAreActive) {
    struct Source : Object, IPinCameraSource {
        using Interfaces = Types<IPinCameraSource>;
        Camera* PinCamera() const override { return Camera; }
        Engine::Camera* Camera = nullptr;
    } source;
    source.Camera = &camera;
    container.BindInterfacesSingle(source);
    auto& pins = Make<CullChildrenByPinCamera>(R"({"components":{"CullChildrenByPinCamera":{}}})");
    SceneObject& pin = SceneObject::Create("pin", &pins.GetTransform());
    // The edge is at 100, so the pin at 105 is kept by a margin and the one at 120 is not. The
    // last step brings it back, which shows that inactive pins are still looked at.
    for (const auto& [place, isSeen] : {std::pair(0, true), {105, true}, {120, false}, {0, true}}) {
        pin.GetTransform().SetPosition({0, 0, static_cast<float>(place)});
        Frames(1);
        EXPECT_EQ(isSeen, pin.IsActiveSelf()) << place;
    }
}

TEST_F(PinPlaces, APinPointsToWhatIsOutOfSight) {
    auto& ui = SceneObject::Create<Camera>("ui");
    ui.IsOrthographic = true;
    Transform& pin = SceneObject::Create("pin").GetTransform();
    Transform& icon = SceneObject::Create("icon", &pin).GetTransform();
    // The orthographic view reaches 5 units up and down from its middle, and to the sides as many
    // times more as the picture is wider.
    const float right = 5 * ui.Aspect();
    const struct {
        const char* Name;
        Vector3 Target;
        Vector3 Place;
        float Angle;
    } cases[] = {{"below the camera", {}, {}, 0},
                 {"right", {500, 0, 0}, {right, 0, 0}, 90},
                 {"left", {-500, 0, 0}, {-right, 0, 0}, 270},
                 {"up and to the right", {500, 0, 500}, {right, 5, 0}, 180},
                 {"down", {0, 0, -500}, {0, -5, 0}, 0},
                 {"behind, to the right", {500, 101, 0}, {right, -5, 0}, 90}};
    for (const auto& [name, target, place, angle] : cases) {
        PinLockInScreen lock;
        // An update before Initialize has nothing to follow and must do no harm.
        lock.Update();
        lock.Initialize(camera, ui, pin, icon, target, 0.5f);
        lock.Update();
        EXPECT_NEAR(0, Distance(place, pin.Position()), 0.01f) << name;
        EXPECT_NEAR(angle, pin.EulerAngles().z, 0.01f) << name;
        // The icon is a child of the pin, so it has to be turned back to stay upright.
        EXPECT_NEAR(0, icon.EulerAngles().z, 0.01f) << name;
        // The given scale of 0.5 counts at the edge of the screen; a target in sight has its pin
        // at full size.
        EXPECT_EQ(target == Vector3::Zero ? 1 : 0.5f, pin.LocalScale().x) << name;
    }
}

}
