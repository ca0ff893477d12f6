#pragma once

#include "Engine/Injection/Argument.h"
#include "Features/PipoControl/Things/PlayRoom.h"
#include "Features/VillageLife/Blocks/BlockActionBehaviour.h"

namespace Nimb::Framework {
class SoundPlay3DBehaviour;
}

namespace Nimb::Game {

// Moves a part of the block between two places.
class MovableBlockActionBehaviour : public BlockActionBehaviour, public IStuckInteractivePlatform {
public:
    // 0 at the start and 1 at the end.
    float MoveRatio = 0;

    void Move(float ratio) const;
    void HandleOnStuck(bool, bool) override {}

    void OnStart() override;
    static void Describe(ComponentRecord<MovableBlockActionBehaviour>& record);

protected:
    // Of one way, in seconds.
    float _speed = 1;
    // The block itself when there is none.
    Handle<Transform> _target;

private:
    // Within the parent of what moves.
    Vector3 _start, _end;
    Handle<AnimationCurveBlockActionSO> _curve;
};

// Tells the other players of a room where a lift turns.
struct LiftBlockSyncMessage : BaseNetworkMessage {
    std::string TemplateBlockId;
    bool IsUp = false;
    bool IsPause = false;
    float MoveRatio = 0;
    Vector3 LocalPosition;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(TemplateBlockId, IsUp, IsPause, MoveRatio, LocalPosition);
    }
};

// Goes up and down, and rests at both ends.
class LiftBlockActionBehaviour : public MovableBlockActionBehaviour, public IBlockInject {
public:
    // Whoever is squeezed sends it back.
    void HandleOnStuck(bool aboveGoingDown, bool belowGoingUp) override;
    void SetData(const LiftBlockSyncMessage& message);

    void OnUpdate() override;
    static void Describe(ComponentRecord<LiftBlockActionBehaviour>& record);

private:
    void Rest(float deltaTime);
    void ChangeDirection();
    void SendDirection() const;
    void StopSound() const;

    float _pause = 0;
    Handle<Framework::SoundPlay3DBehaviour> _soundPlay3DBehaviour;
    Optional<IPlayRoom> _playRoom;
    bool _isUp = true, _isPause = false;
    float _pauseTime = 0;
};

// Turns for ever. The clock alone says how far, so that all players see the same.
class RotatingBlockActionBehaviour : public BlockActionBehaviour,
                                     public IRotatingPlatformVelocityProvider,
                                     public IBlockInject {
public:
    enum class RotationAxisType { Right = 0, Up = 1, Forward = 2 };

    Vector3 Pivot() const override;
    Vector3 RotationAxis() const override;
    float AngularSpeed() const override;

    void OnAwake() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<RotatingBlockActionBehaviour>& record);

private:
    Handle<Transform> _pivot;
    // Turns in a minute. Less than 0 for the other way.
    float _rotatingSpeed = 60;
    RotationAxisType _axis = RotationAxisType::Up;
    // Whoever jumps from it flies on.
    bool _applyVelocityWhenJump = false;
    Optional<IPlayRoom> _playRoom;
    Vector3 _axisVector;
};

}
