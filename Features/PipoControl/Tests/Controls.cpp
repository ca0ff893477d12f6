/*
 * Puts single controls on a canvas, plays fingers, mouse and keys to them and checks what reaches
 * the shared input, or where the guide puts its marks. Controls are built from short templates and
 * get their services from the container, so whatever they need has to be bound before they are put
 * there. Synthetic input and the guide's display are given frames to take effect before the tests
 * look at them.
 */
#include <fmt/format.h>

#include "Base/Geometry/CameraTranslator.h"
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Input/EventSystem.h"
#include "Engine/Input/SyntheticInput.h"
#include "Engine/Interface/Tests/InterfaceTest.h"
#include "Engine/Objects/Templates.h"
#include "Features/PipoControl/Controls/CharacterControllerInput.h"
#include "Features/PipoControl/Guide/TrackingGuideModel.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Features/PipoControl/Triggers/PipoInteractor.h"
#include "Model/Events/CharacterControllerLock.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

using InputType = CharacterControllerInput::InputType;

class ControlsOfWalkers : public InterfaceTest {
protected:
    ControlsOfWalkers() {
        AddCamera();
        SceneObject::Create<EventSystem>("Events");
        container.BindSingle(input);
        container.BindSingle(events);
        container.BindSingle(lock);
        container.BindSingle<PipoCharacterProvider>();
        container.BindSingle<PipoInteractor>();
    }
    // The text is pasted into the object of components behind the image, and two braces are added
    // to close that object and the whole. It must therefore leave exactly two braces open.
    Component& Put(const std::string& components, float x = 0) {
        const SceneObject& original = ReadTemplate("Control", R"({"components":{"UIImage":{},)" + components + "}}",
                                                   [](auto, const auto&) { return nullptr; });
        SceneObject& control = Templates::Instantiate(original, &canvas.GetTransform(), container);
        control.GetRectTransform().SetSize({80, 80});
        control.GetRectTransform().SetAnchoredPosition({x, 0});
        return control.GetTransform();
    }
    // The type is written as the name of an InputType, such as "Jump", and the control is 80 wide,
    // so buttons at -100 and 100 do not overlap.
    Component& PutButton(const char* type, float x) {
        return Put(fmt::format(R"("UIVirtualButton":{{"_inputType":"{}"}})", type), x);
    }
    // The area in which its sign stays is its own rectangle.
    RectTransform& PutTrackingGuide() {
        // The rig, the translator and the model have to be bound before Put, which instantiates
        // the presenter with this container.
        container.BindSingle(
            CameraArm::Create(SceneObject::Create("Rig"), SceneObject::Create<Camera>("World Camera")));
        const Camera& camera = container.Resolve<CameraArm>().ExposeCamera();
        container.BindSingle(std::make_shared<CameraTranslator>(camera, camera));
        container.BindSingle(SceneObject::Create("World").GetTransform()).WithId("WorldRoaming");
        container.BindSingle<TrackingGuideModel>();
        // This text closes the components itself and opens the children instead. The two braces
        // that Put adds then close the children and the control. The presenter names its parts by
        // path, where "." is the control itself.
        return Put(R"("UITrackingGuidePresenter":{"_guide":"Sign","_guideArrow":"Sign","_visibleArea":".","_iconImage":".",
"_distanceText":"Distance","_guideTargetEffect":"Mark","_orthographicGuide":true}},
"children":{"Sign":{},"Mark":{},"Distance":{"components":{"UIText":{}}})")
            .Owner()
            .GetRectTransform();
    }

    Container container;
    CharacterControllerInput input;
    PipoControlModeEventBus events;
    Model::CharacterControllerLock lock;
};

TEST_F(ControlsOfWalkers, HeedFingersThatSlideFromOneButtonToAnotherButNoMouseThatPassesOver) {
    const Vector2 jump = ScreenPoint(PutButton("Jump", -100)), run = ScreenPoint(PutButton("Run", 100));
    Frame();
    SyntheticInput::Press(jump);
    Frame();
    SyntheticInput::MoveTo(run);
    Frame();
    // The first button stays held when the finger slides on to the second, so that he can jump
    // while running. Letting go above the second must free both.
    EXPECT_TRUE(input.IsInput(InputType::Jump) && input.IsInput(InputType::Run));
    SyntheticInput::Release(run);
    Frame();
    EXPECT_FALSE(input.IsInput(InputType::Jump) || input.IsInput(InputType::Run));
    input.InputDown(InputType::Jump);
    // Jump is held while the mouse passes over the other button. An input that is held must not be
    // taken for a finger that slides there.
    SyntheticInput::Hover(run);
    Frame();
    EXPECT_FALSE(input.IsInput(InputType::Run)) << "Jumping by key.";
}

TEST_F(ControlsOfWalkers, HeedShortStrokesAndKeysThatAreLetGoDuringATalk) {
    Put(R"("CharacterControllerKeyboardInputBehaviour":{})");
    SyntheticInput::Strike(Key::Space);
    // The key went down and up before this frame, yet the press has to show for one frame, and for
    // no longer.
    Frame();
    EXPECT_TRUE(input.IsInput(InputType::Jump));
    Frame();
    EXPECT_FALSE(input.IsInput(InputType::Jump));
    SyntheticInput::PressKey(Key::Shift);
    Frame();
    EXPECT_TRUE(input.IsInput(InputType::Run));
    // It lives until the end of the test, so the key is let go under the lock. If that went
    // unnoticed, he would run on after the talk.
    const Model::CharacterControllerLockScope talk(lock);
    SyntheticInput::ReleaseKey(Key::Shift);
    Frame(2);
    EXPECT_FALSE(input.IsInput(InputType::Run));
}

TEST_F(ControlsOfWalkers, MarkATargetThatTakesThePlaceOfAnother) {
    PutTrackingGuide();
    auto& guide = container.Resolve<TrackingGuideModel>();
    Transform& first = SceneObject::Create("First").GetTransform();
    Transform& second = SceneObject::Create("Second").GetTransform();
    guide.SetTarget({nullptr, first});
    EXPECT_EQ(1, first.ChildCount());
    // No frame passes between the dismissal and the next target. Clearing up after the first must
    // neither leave the mark there nor take it from the second.
    guide.Dismiss();
    guide.SetTarget({nullptr, second});
    Frame(2);
    EXPECT_EQ(0, first.ChildCount());
    EXPECT_EQ(1, second.ChildCount());
}

TEST_F(ControlsOfWalkers, PointToTheSideOfTheTargetAlsoFromOutsideOfTheVisibleArea) {
    RectTransform& area = PutTrackingGuide();
    area.SetSize({1000, 80});
    Transform& target = SceneObject::Create("Target").GetTransform();
    container.Resolve<TrackingGuideModel>().SetTarget({nullptr, target});
    // Above the character, who is at the origin.
    area.SetPosition({0, 200, 0});
    for (const float side : {-50, 50}) {
        // The target only moves and is not set again, so the guide has to follow it by itself.
        target.SetPosition({side, 0, -20});
        Frame();
        // The area is centred at x = 0, so the sign is on the right side if its x has the same
        // sign as the target's. An x of -300 for the side -50 gives 15000, while 300 would give
        // -15000.
        EXPECT_GT(area.Find("Sign")->Position().x * side, 0);
    }
}

}
