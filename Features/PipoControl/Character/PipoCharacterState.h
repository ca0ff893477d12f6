#pragma once

#include <optional>

#include "Base/Types/Flags.h"
#include "Engine/Core/Rotation.h"
#include "Features/PipoControl/Things/PlayRoom.h"

namespace Nimb::Game {

// What keeps a character still. Whoever sets it takes it back.
enum class ControllerFreezeMask { None = 0, Position = 1, Rotation = 2, Animation = 4 };

// What his input does to him. With none he stands still, while something else moves him.
enum class PipoInputActionState { None, Move, Climb };

// How a player of a room differs from others.
struct PipoCharacterOverrideState {
    std::optional<float> SpeedMultiplier, AccelerationMultiplier, RotateSpeedMultiplier, JumpHeightMultiplier;
    std::optional<int> MaxJumpsInAir;
    std::optional<float> GravityMultiplier, MaxFallSpeedMultiplier;
    std::optional<Game::ProjectileAimDirectionType> ProjectileAimDirectionType;
};

// In metres, seconds and degrees.
struct PipoCharacterState {
    // Written by the settings alone.
    float MaxForwardSpeed = 0, Acceleration = 0, MaxRotateSpeed = 0;
    float JumpSpeed = 0, Gravity = 0, MaxFallSpeed = 0, Drag = 0, Friction = 0;
    int MaxJumpsInAir = 0;
    PipoCharacterOverrideState Overrides;

    bool Idle = true;
    // The input is still held since the last time.
    bool TryRun = false, TryJump = false, TryAction = false;
    bool Airborne = false, IsOnWater = false, IsForceAnimation = false;
    // Since he left the ground, or what a launch sets.
    float AirborneTime = 0;
    int JumpsInAir = 0;
    // In loops of the clip.
    float ClimbAniTime = 0;
    Vector3 PrevClimbPosition;

    // Of this frame.
    float RotateSpeed = 0;
    // By his own feet.
    Vector3 DirectSpeed;
    // From jumps, launches and blows.
    Vector3 KineticVelocity;
    // Lent by whatever carries him.
    Vector3 ExternMoveVelocity;
    float AccelerationMultiplier = 1, MaxForwardSpeedMultiplier = 1;
    float StunTime = 0;

    // The collider that he stands on, if any, and where he touches it.
    Handle<Transform> GroundedTransform;
    Handle<IRotatingPlatformVelocityProvider> GroundedVelocityProvider;
    Vector3 GroundedLocalPosition;
    // As he last followed it.
    Vector3 OldGroundedPosition;
    Quaternion OldGroundedRotation;

    // So long he can still jump after an edge.
    static constexpr float CoyoteDelay = 0.1f;
};

}

template <>
inline constexpr bool Nimb::Base::IsFlags<Nimb::Game::ControllerFreezeMask> = true;
