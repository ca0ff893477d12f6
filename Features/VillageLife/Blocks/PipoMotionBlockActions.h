#pragma once

#include "Features/PipoControl/Triggers/CollisionTriggerParams.h"
#include "Features/VillageLife/Blocks/BlockActionBehaviour.h"

// Blocks that carry, hurry or throw the player's own Pipo. Others are moved on their own devices.
namespace Nimb::Game {

class ConveyorBlockActionBehaviour : public BlockActionBehaviour {
public:
    void OnEnter(BlockTouch* touch) { Carry(*touch, _moveVec); }
    void OnExit(BlockTouch* touch) { Carry(*touch, -_moveVec); }

    void OnStart() override;
    static void Describe(ComponentRecord<ConveyorBlockActionBehaviour>& record);

private:
    static void Carry(const BlockTouch& touch, Vector3 velocity);

    // Within the block.
    Vector3 _moveVector;
    float _velocity = 0;
    Vector3 _moveVec;
};

class PipoChangeAccelerationBlockActionBehaviour : public BlockActionBehaviour {
public:
    void OnEnter(BlockTouch* touch);
    void OnExit(BlockTouch* touch);
    static void Describe(ComponentRecord<PipoChangeAccelerationBlockActionBehaviour>& record);

private:
    float _accelerationMultiplier = 1;
};

class PipoChangeMaxSpeedBlockActionBehaviour : public BlockActionBehaviour {
public:
    void OnEnter(BlockTouch* touch);
    void OnExit(BlockTouch* touch);
    static void Describe(ComponentRecord<PipoChangeMaxSpeedBlockActionBehaviour>& record);

private:
    float _maxSpeedMultiplier = 1;
    bool _withAniSpeed = false;
};

// What all players see on whom the block throws.
class PipoThrowingBlockActionBehaviour : public BlockActionBehaviour {
public:
    static void Describe(ComponentRecord<PipoThrowingBlockActionBehaviour>& record);

protected:
    void ShowEffect(const BlockTouch& touch) const;

private:
    Handle<SceneObject> _pipoEffect;
};

// Ahead.
class DashBlockActionBehaviour : public PipoThrowingBlockActionBehaviour {
public:
    void OnAction(BlockTouch* touch);
    static void Describe(ComponentRecord<DashBlockActionBehaviour>& record);

private:
    float _pushIntensity = 50;
};

// Ahead and up.
class JumpBlockActionBehaviour : public BlockActionBehaviour {
public:
    void OnAction(BlockTouch* touch);
    // With which one who runs lands that far away. For those who make templates.
    float CalculateJumpSpeed() const;
    static void Describe(ComponentRecord<JumpBlockActionBehaviour>& record);

private:
    float SimulateDistance(float speed) const;

    Handle<PipoCharacterControlSettings> _settings;
    float _jumpDistance = 20;
    // Above the ground, in degrees.
    float _jumpAngle = 60;
    float _jumpSpeed = 0;
};

// Where its top points to.
class SpringBlockActionBehaviour : public PipoThrowingBlockActionBehaviour {
public:
    void OnAction(BlockTouch* touch);

    void OnAwake() override;
    static void Describe(ComponentRecord<SpringBlockActionBehaviour>& record);

private:
    Handle<PipoCharacterControlSettings> _settings;
    float _jumpHeight = 10;
    float _jumpSpeed = 0;
};

// Back to where he came from, and he sees stars.
class PunchPipoBlockActionBehaviour : public PipoThrowingBlockActionBehaviour {
public:
    // Whoever comes from above or below is thrown a little away from a line or a plane in the middle of the block.
    enum class PunchAwayFrom { None = 0, YAxis = 1, XYPlane = 2, YZPlane = 3 };

    void OnAction(CollisionTriggerParams* hit);
    static void Describe(ComponentRecord<PunchPipoBlockActionBehaviour>& record);

private:
    Vector3 Adjust(Vector3 normal, Vector3 axis, Vector3 offset) const;

    float _punchIntensity = 40;
    float _stunTime = 1;
    PunchAwayFrom _punchAwayFrom = PunchAwayFrom::None;
};

}
