/*
 * Tests small parts of the head-up display one at a time, on views written as JSON in the test
 * itself. HudWidgets turns such a text into a live copy, and the tests then act on the components
 * directly or through synthetic touches, let frames pass and read back activity, text or alpha.
 * The log has to be empty at the end, so a widget may not complain on the way.
 */
#include "Base/Scenes/EngineApp.h"
#include "Data/Texts/RichTextHelper.h"
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Frame/Tests/FrameTest.h"
#include "Engine/Injection/Container.h"
#include "Engine/Input/SyntheticInput.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Game/Hud/Profiles/UIMypoProfileImageWithNamePresenter.h"
#include "Game/Hud/Talking/UITalkBoxPresenter.h"
#include "Game/Hud/TouchEffect/TouchEffectPlayer.h"
#include "Game/Hud/Widgets/Motion.h"
#include "World/Camera/Input/GestureHandler.h"

namespace Nimb::Game {

class HudWidgets : public Engine::FrameTest {
protected:
    void TearDown() override {
        FrameTest::TearDown();
        ApplicationState::SetIsQuitting(false);
        EXPECT_EQ("", TakeLog());
    }
    SceneObject& Make(const std::string& json, Transform* parent = nullptr) {
        // The original goes at once, so that only the copy takes part in the scene.
        SceneObject& original = Read(json);
        SceneObject& copy = Templates::Instantiate(original, parent, container);
        DestroyImmediate(&original);
        return copy;
    }
    static SceneObject& Read(const std::string& json) {
        // The templates here refer to nothing outside themselves, so the lookup for wanted objects
        // has nothing to offer.
        return ReadTemplate("View", json, [](std::string_view, const WantedObject&) { return nullptr; });
    }

    Container container;
};

TEST_F(HudWidgets, FollowWhatIsShown) {
    // Builds a child named after its component, with A and B as its targets.
    const auto widget = [](const char* name) {
        return std::string("\"") + name + R"(":{"components":{")" + name + R"(":{"_targets":["A","B"]}}})";
    };
    SceneObject& view = Make(
        R"({"children":{"A":{},"B":{},)" + widget("FollowActiveMultiTarget") + "," +
        widget("FollowInverseActiveMultiTarget") + "," +
        R"("All":{"components":{"FollowActiveAllMultiTarget":{"_targets":["A","B"],"_disableTargets":["Else"]}}},"Else":{}}})");
    const auto object = [&](const char* name) -> SceneObject& { return view.GetTransform().Find(name)->Owner(); };
    // One digit for each of the four objects in this order. With A off and B on the result is
    // 1001: one active target is enough for the first, the inverse needs both off, All needs both
    // on, and Else is the opposite of All.
    const auto shown = [&] {
        std::string names;
        for (const char* name : {"FollowActiveMultiTarget", "FollowInverseActiveMultiTarget", "All", "Else"}) {
            names += object(name).IsActiveSelf() ? '1' : '0';
        }
        return names;
    };
    EXPECT_EQ("1010", shown());
    object("A").SetActive(false);
    EXPECT_EQ("1001", shown());
    object("B").SetActive(false);
    EXPECT_EQ("0101", shown());
    object("A").SetActive(true);
    object("B").SetActive(true);
    EXPECT_EQ("1010", shown());
}

TEST_F(HudWidgets, TalkOneLineAfterTheOther) {
    SceneObject& view = Make(R"({"components":{"Animator":{},"Button":{},"UITalkBoxPresenter":{"_typingDelay":0.01,
"_talkBoxNextDuration":60,"_talkBoxAnimator":".","_talkBoxNextButton":".","_backText":"Back","_centerTextTyper":"Center","_frontText":"Front"}},
"children":{"Back":{"components":{"UIText":{}}},"Center":{"components":{"UIText":{},"TextTyper":{}}},"Front":{"components":{"UIText":{}}}}})");
    auto& talk = *view.GetComponent<UITalkBoxPresenter>();
    const UIText& line = *view.GetTransform().Find("Center")->Owner().GetComponent<UIText>();
    talk.PlayAsync({TextKey("Hello"), TextKey("Good bye"), TextKey("See you")});
    // The line is still being typed at this point, so the tap finishes it. The next tap finds it
    // complete and moves on to the second line.
    talk.HandleOnClickNextTalk();
    Frames(2);
    EXPECT_EQ("Hello", line.Text) << "The first tap only completes the line.";
    talk.HandleOnClickNextTalk();
    Frames(30);
    EXPECT_EQ("Good bye", line.Text);
    // The line that was left remains on the back text while the new one is in the centre.
    EXPECT_EQ("Hello", view.GetTransform().Find("Back")->Owner().GetComponent<UIText>()->Text);
}

TEST_F(HudWidgets, SparksFollowOneFingerAndAreUsedAgain) {
    using namespace TouchEffect;
    Canvas& canvas = SceneObject::Create<Canvas>("Canvas");
    SceneObject::Create<TouchInput>("Touch");
    auto& player =
        SceneObject::Create<RectTransform>("Sparks", &canvas.GetTransform()).Owner().AddComponent<TouchEffectPlayer>();
    // The player gets the template itself and makes its own copies, hence Read and not Make.
    player.SetTemplate(
        Read(R"({"components":{"UIParticle":{},"TouchEffectBehaviour":{"_particle":".","LifeTime":0.5}}})"));
    // Sparks that have ended stay as inactive children, so those that are active have to be
    // counted apart from ChildCount.
    const auto shown = [&] {
        int count = 0;
        for (int i = 0; i < player.GetTransform().ChildCount(); ++i) {
            count += player.GetTransform().GetChild(i).Owner().IsActiveSelf();
        }
        return count;
    };
    SyntheticInput::Tap({50, 50});
    Frames(2);
    EXPECT_EQ(1, shown());
    SyntheticInput::Tap({90, 50});
    Frames(2);
    EXPECT_EQ(2, shown());
    // By now both sparks have outlived their LifeTime of 0.5.
    Frames(10);
    EXPECT_EQ(0, shown());
    SyntheticInput::Press({50, 50});
    Frames(2);
    // Still two children after a third touch: an ended spark was used again and no new one was
    // made.
    EXPECT_EQ(2, player.GetTransform().ChildCount());
    // The finger is still down here, so its spark has to go without waiting for a release.
    player.Unset();
    EXPECT_EQ(0, shown()) << "Nothing stays on a screen that wants none.";
}

TEST_F(HudWidgets, ShowPlayersByFaceAndName) {
    SceneObject& view =
        Make(R"({"components":{"UIMypoProfileImageWithNamePresenter":{"_imagePresenter":"Face","_nameText":"Name"}},
"children":{"Face":{"components":{"MypoPortrait":{"_image":"Face/Portrait","_placeholder":"Face/Sign"}},"children":{
"Portrait":{"components":{"RawImage":{},"UIElementRawImageAsync":{"_image":"Face/Portrait"}}},"Sign":{"active":false}}},"Name":{"components":{"UIText":{}}}}})");
    // This record has no looks, so there is no face to draw and the sign must take its place. The
    // sign starts inactive and the portrait active, so both have to change.
    UserInfoRecord stranger;
    stranger.User.Name = "<b>Bo</b>";
    view.GetComponent<UIMypoProfileImageWithNamePresenter>()->LoadContents(stranger);
    const Transform& root = view.GetTransform();
    // The tags in the name must appear as characters and must not make it bold.
    EXPECT_EQ(RichTextHelper::AsWritten("<b>Bo</b>"), root.Find("Name")->Owner().GetComponent<UIText>()->Text);
    EXPECT_TRUE(root.Find("Face/Sign")->Owner().IsActiveSelf()) << "The face of whoever stood there before is gone.";
    EXPECT_FALSE(root.Find("Face/Portrait")->Owner().IsActiveSelf());
}

TEST_F(HudWidgets, TweensEndTogetherWhereTheyWereToArrive) {
    float a = 0, b = 0;
    TweenCollection tweens = TweenCollection::Create();
    // The result of the sum is not kept, so adding has to change the collection itself.
    tweens + TweenValue<float>([&] { return a; }, [&](float value) { a = value; }, 5, 1) +
        TweenValue<float>([&] { return b; }, [&](float value) { b = value; }, 7, 2);
    Frames(1);
    // Killing puts every value at its end, 5 and 7, instead of leaving it where the first frame
    // had brought it.
    tweens.Kill();
    EXPECT_EQ(5, a);
    EXPECT_EQ(7, b);
}

TEST_F(HudWidgets, AreSeenForAsLongAsThePlayerZooms) {
    SceneObject& hand = SceneObject::Create("Hand");
    // The hand stays inactive throughout; the test raises the events of the pinch itself.
    hand.SetActive(false);
    auto& gestures = hand.AddComponent<GestureHandler>();
    auto& pinch = hand.AddComponent<PinchGesture>();
    gestures.PinchGesture = pinch;
    container.BindSingle(gestures);
    const SceneObject& sign = Make(R"({"components":{"CanvasGroup":{},"UIFadeByCameraZoom":{"_canvasGroup":"."}}})");
    // A reference to the field, so each check reads the present value.
    const float& alpha = sign.GetComponent<CanvasGroup>()->Alpha;
    Frames();
    EXPECT_EQ(0, alpha);
    pinch.TransformStarted();
    EXPECT_EQ(1, alpha);
    pinch.TransformCompleted();
    // Five frames stop in the middle of the fade, while twelve are enough to finish it, as the
    // last check shows.
    Frames(5);
    EXPECT_TRUE(alpha > 0 && alpha < 1) << alpha;
    pinch.TransformStarted();
    // As long as a whole fade takes: had the interrupted one gone on, alpha would have dropped by
    // now.
    Frames(12);
    EXPECT_EQ(1, alpha) << "Nothing is left of the fade before.";
    pinch.TransformCompleted();
    Frames(12);
    EXPECT_EQ(0, alpha);
}

}
