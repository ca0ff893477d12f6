/*
 * Sets up a character with motor, animator and triggers on a table, together with the services he
 * is injected with, and moves him by running frames of a sixtieth of a second. Tests write to the
 * input, call Step and then read his state, position or events. The services are members of the
 * fixture, and the frame loop is shut down before they go.
 */
#pragma once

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
#include "Features/PipoControl/Triggers/PipoCharacterTriggerController.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Framework/System/Preference.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

using InputType = CharacterControllerInput::InputType;

// Answers that there is hard, dry ground everywhere, so that water never has a part in the tests.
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
        // Enough for 2 s of running, and filled again from nothing within 1 s.
        settings.Stamina = {.Max = 2, .ConsumePerSecond = 1, .RecoverPerSecond = 2};
        container.BindValue(settings);
        auto& table = SceneObject::Create<BoxCollider>("Table");
        table.SetSize({20, 1, 20});
        // The table is 1 m thick, so its top lies at 29.5 + 0.5 = 30.
        table.GetTransform().SetPosition({0, 29.5f, 0});

        SceneObject& object = SceneObject::Create("Pipo");
        // Kept inactive until its components are there and injected, so that none of them starts
        // without its services.
        object.SetActive(false);
        object.GetTransform().SetPosition({0, 30.05f, 0});
        motor = &object.AddComponent<CharacterMotor>();
        // Half of the height, so that the capsule's lower end is at the object's own position, at
        // his feet.
        motor->SetCenter({0, 1.9f, 0});
        motor->SetHeight(3.8f);
        object.AddComponent<Animator>();
        pipo = &object.AddComponent<PipoCharacterController>();
        object.AddComponent<PipoCharacterTriggerController>();
        Inject(object, container);
        object.SetActive(true);
        walk.Apply(State());
        // He starts 5 cm above the table. These frames let him land, so that tests begin with him
        // on the ground.
        Step(10);
    }
    // This runs before the members are destroyed, while the container, the input and the events
    // that the objects use still exist.
    ~WalkingCharacter() override { FrameLoop::Shutdown(); }

    PipoCharacterState& State() const { return pipo->PipoCharacterState; }
    Vector3 Position() const { return pipo->GetTransform().Position(); }
    // The camera looks ahead.
    void Step(int frames, Vector2 stick = {}) {
        while (frames-- > 0) {
            // Set again before each frame, so the direction holds for just the frames asked for.
            input.SetDirection(stick);
            FrameLoop::Run(1 / 60.0f);
        }
    }
    // A new press.
    void Jump() {
        input.InputDown(InputType::Jump);
        // One frame sees the button down and the next sees it up, so a jump costs two frames and
        // another may follow directly. A button that is already held would not give a new press.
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
