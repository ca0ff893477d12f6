#pragma once

#include "Engine/Animation/AnimatorName.h"

// What the animator of a character that walks has to know.
namespace Nimb::Game::PipoCharacterMotions {

using Engine::AnimatorName;

// Parameters
inline constexpr AnimatorName Grounded = "Grounded", WasGrounded = "WasGrounded", OnWater = "OnWater";
// 1 walks, and from 2 on he runs.
inline constexpr AnimatorName Speed = "Speed";
inline constexpr AnimatorName Jump = "Jump", LandToWater = "LandToWater", WaterToLand = "WaterToLand";
inline constexpr AnimatorName MeleeAttack = "MeleeAttack", RangeAttack = "RangeAttack";
inline constexpr AnimatorName BeginStun = "BeginStun", EndStun = "EndStun";

// States
inline constexpr AnimatorName GroundedIdle = "Idle", GroundedAir = "Fall";
inline constexpr AnimatorName WaterIdle = "HoverIdle", WaterAir = "HoverAir", LadderMove = "LadderMove";

}
