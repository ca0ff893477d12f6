#include <gtest/gtest.h>

#include "Data/Tables/Pipos/PerkPipoSettings.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Physics/CharacterMotor.h"
#include "Engine/Rendering/Camera.h"
#include "Features/PipoControl/Character/PipoCharacterControlSettings.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Controls/CharacterControllerInput.h"
#include "Features/PipoControl/Mode/IPositionOnWaterTileCheckService.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Framework/System/Preference.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

namespace {

using InputType = CharacterControllerInput::InputType;

struct DryLand : Object, IPositionOnWaterTileCheckService {
    using Interfaces = Types<IPositionOnWaterTileCheckService>;
    bool IsOnWater(Vector3) const override { return false; }
    bool IsOnHard(Vector3) const override { return true; }
    bool IsForceDisableWater() const override { return false; }
    void SetForceDisableWater(bool) override {}
};

// One who can jump once more in the air, on a table of 20 m that is 30 m high.
class WalkingCharacter : public testing::Test {
protected:
    WalkingCharacter() {
        container.BindSingle(CameraArm::Create(SceneObject::Create("Rig"), SceneObject::Create<Camera>("Camera")));
        container.BindSingle(input);
        container.BindSingle(events);
        container.BindInterfacesSingle<DryLand>();
        container.BindSingle<Preference>();
        container.BindSingle<SoundPreference>();
        container.BindSingle<SoundPlayer>();
        PerkPipoSettings settings;
        settings.Stamina = {.Max = 2, .ConsumePerSecond = 1, .RecoverPerSecond = 2};
        container.BindValue(settings);
        auto& table = SceneObject::Create<BoxCollider>("Table");
        table.SetSize({20, 1, 20});
        table.GetTransform().SetPosition({0, 29.5f, 0});

        SceneObject& object = SceneObject::Create("Pipo");
        object.SetActive(false);
        object.GetTransform().SetPosition({0, 30.05f, 0});
        motor = &object.AddComponent<CharacterMotor>();
        motor->SetCenter({0, 1.9f, 0});
        motor->SetHeight(3.8f);
        object.AddComponent<Animator>();
        pipo = &object.AddComponent<PipoCharacterController>();
        Inject(object, container);
        object.SetActive(true);
        walk.Apply(State());
        Step(10);
    }
    ~WalkingCharacter() override { FrameLoop::Shutdown(); }

    PipoCharacterState& State() const { return pipo->PipoCharacterState; }
    Vector3 Position() const { return pipo->GetTransform().Position(); }
    // The camera looks ahead.
    void Step(int frames, Vector2 stick = {}) {
        while (frames-- > 0) {
            input.SetDirection(stick);
            FrameLoop::Run(1 / 60.0f);
        }
    }
    // A new press.
    void Jump() {
        input.InputDown(InputType::Jump);
        Step(1);
        input.InputUp(InputType::Jump);
        Step(1);
    }

    Container container;
    CharacterControllerInput input;
    PipoControlModeEventBus events;
    PipoCharacterControlSettings walk;
    CharacterMotor* motor = nullptr;
    PipoCharacterController* pipo = nullptr;
};

}

TEST_F(WalkingCharacter, IsAtFullSpeedAfterTwoFramesAndTurnsWithinTwelve) {
    const float before = Position().x;
    Step(2, {0.3f, 0});
    EXPECT_NEAR(8, State().DirectSpeed.x, 0.01f) << "However far the stick is pushed.";
    Step(11, {0.3f, 0});
    EXPECT_GT(Dot(pipo->GetTransform().Forward(), Vector3::Right), 0.99f);
    EXPECT_GT(Position().x, before + 1);
}

TEST_F(WalkingCharacter, JumpsOnceAtEachPressAndOnceMoreInTheAir) {
    float highest = 0;
    const auto rise = [&] {
        for (int i = 0; i < 40; ++i) {
            Step(1);
            highest = std::max(highest, Position().y - 30);
        }
    };
    input.InputDown(InputType::Jump);
    rise();
    EXPECT_NEAR(6, highest, 0.4f);
    Step(60);
    EXPECT_TRUE(pipo->IsGrounded()) << "The button is still held.";
    input.InputUp(InputType::Jump);
    Step(1);
    Jump();
    Step(20);
    Jump();
    EXPECT_EQ(0, State().JumpsInAir);
    rise();
    EXPECT_GT(highest, 9);
}

TEST_F(WalkingCharacter, StillJumpsFromTheGroundShortlyBehindAnEdge) {
    pipo->ForcePosition({9.8f, 30.05f, 0}, Quaternion::Identity);
    while (pipo->IsGrounded() && Position().x < 15) Step(1, {1, 0});
    Jump();
    EXPECT_EQ(1, State().JumpsInAir);
    EXPECT_GT(State().KineticVelocity.y, 15);
}

TEST_F(WalkingCharacter, RunsUntilHeIsOutOfBreathAndThenNeedsANewPress) {
    input.InputDown(InputType::Run);
    Step(60, {0, 0.1f});
    EXPECT_TRUE(pipo->IsRunning());
    pipo->ForcePosition({0, 30.05f, 0}, Quaternion::Identity);
    Step(90, {0, 0.1f});
    EXPECT_FALSE(pipo->IsRunning());
    input.InputUp(InputType::Run);
    Step(1);
    input.InputDown(InputType::Run);
    Step(2, {0, 1});
    EXPECT_TRUE(pipo->IsRunning());
}

TEST_F(WalkingCharacter, IsStunnedOnceHoweverOftenHeIsHit) {
    int begins = 0, ends = 0;
    const Subscription begin = events.OnBeginStunEvent.Subscribe([&](auto&) { ++begins; });
    const Subscription end = events.OnEndStunEvent.Subscribe([&](auto&) { ++ends; });
    pipo->MakeStun(0.5f);
    Step(20);
    pipo->MakeStun(1);
    const Vector3 place = Position();
    Step(50, {1, 0});
    EXPECT_EQ(place.x, Position().x);
    EXPECT_EQ(0, ends);
    Step(15);
    EXPECT_EQ(1, begins);
    EXPECT_EQ(1, ends);
}

}
