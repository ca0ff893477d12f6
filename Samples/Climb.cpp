/*
 * Builds a course of blocks and sets two walkers on it that go back and forth along x. BuildClimb
 * places the obstacles first, then the walkers, the camera and the sun. From then on Walker moves
 * its CharacterMotor each frame and compares the way it really came with the way it wanted, so the
 * colliders alone decide where it turns.
 */
#include <cmath>

#include "Engine/Objects/Scene.h"
#include "Engine/Physics/CharacterMotor.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/Light.h"
#include "Engine/Tasks/FrameTime.h"
#include "Samples/Blocks.h"

// A walker that climbs a slope, stairs and a ramp too steep for it. It turns round wherever it is stopped.
namespace Nimb::Samples {

namespace {

constexpr Color skin{1, 0.85f, 0.72f};
constexpr Color shirt{0.95f, 0.47f, 0.3f};
constexpr Color wood{0.8f, 0.62f, 0.42f};
constexpr Color stone{0.78f, 0.77f, 0.8f};

class Walker : public Component {
public:
    void OnUpdate() override {
        auto& motor = *GetComponent<CharacterMotor>();
        // On the ground a steady pull of 2 keeps the walker pressed to slopes and steps; in the
        // air the speed grows by 10 each second, starting from there.
        _fall = motor.IsGrounded() ? 2 : _fall + 10 * Time::Delta();
        const float start = GetTransform().Position().x;
        motor.Move(Vector3{_direction * 3, -_fall, 0} * Time::Delta());
        // A free step is 3 units per second, so less than 0.2 counts as blocked. At a delta of
        // 0.02 that is 0.004 out of 0.06.
        const bool isStopped = std::abs(GetTransform().Position().x - start) < 0.2f * Time::Delta();
        if (isStopped) _direction = -_direction;
        GetTransform().SetEulerAngles({0, _direction * 90, 0});
    }

private:
    float _direction = 1;
    float _fall = 0;
};

void AddObstacle(Blocks& blocks, Vector3 place, Vector3 size, Color color, float slope = 0) {
    SceneObject& block = blocks.Add("Obstacle", &blocks.GetTransform(), place, size, color);
    block.GetTransform().SetEulerAngles({0, 0, slope});
    block.AddComponent<BoxCollider>();
}

void AddWalker(Blocks& blocks, float x) {
    Transform& walker = SceneObject::Create("Walker", &blocks.GetTransform()).GetTransform();
    walker.SetPosition({x, 0.1f, 0});
    // OnUpdate of Walker expects this motor on the same object.
    CharacterMotor& motor = walker.Owner().AddComponent<CharacterMotor>();
    motor.SetCenter(Vector3::Up);
    motor.SetRadius(0.45f);
    walker.Owner().AddComponent<Walker>();
    blocks.Add("Shirt", &walker, Vector3::Zero, {0.8f, 1.1f, 0.6f}, shirt);
    blocks.Add("Head", &walker, {0, 1.15f, 0}, {0.85f, 0.8f, 0.8f}, skin);
    for (const float side : {-0.2f, 0.2f}) {
        blocks.Add("Eye", &walker, {side, 1.5f, 0.4f}, {0.12f, 0.2f, 0.05f}, {0.35f, 0.23f, 0.17f});
    }
}

void BuildClimb(Scene&) {
    Blocks& blocks = SceneObject::Create<Blocks>("Course");
    AddObstacle(blocks, {0, -1, 0}, {60, 1, 14}, {0.62f, 0.84f, 0.48f});
    AddObstacle(blocks, {-4, 0.4f, 0}, {6, 0.3f, 3}, wood, 25);
    AddObstacle(blocks, {0.2f, 0, 0}, {3, 1.95f, 3}, wood);
    for (int i = 0; i < 7; ++i) {
        // Steps fall by 0.27 from 1.68 beside the platform to 0.06 at the far end.
        const float height = 1.95f - 0.27f * static_cast<float>(i + 1);
        if (height > 0) AddObstacle(blocks, {2 + 0.6f * static_cast<float>(i), 0, 0}, {0.6f, height, 3}, stone);
    }
    AddObstacle(blocks, {-9, 0, 0}, {0.6f, 2.5f, 3}, stone);
    AddObstacle(blocks, {10, 0, 0}, {4, 0.3f, 3}, wood, 60);
    AddWalker(blocks, -7);
    AddWalker(blocks, 7.5f);

    Camera& camera = SceneObject::Create<Camera>("Camera");
    camera.GetTransform().SetPositionAndRotation({0, 7, -17}, Quaternion::Euler(18, 0, 0));
    camera.FieldOfView = 45;
    Light& sun = SceneObject::Create<Light>("Sun");
    sun.GetTransform().SetEulerAngles({48, 35, 0});
    sun.Shadows = LightShadows::Hard;
}

const RegisterScene climb("climb", BuildClimb);

}

}
