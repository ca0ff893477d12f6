#pragma once

#include "Engine/Core/Vector.h"
#include "Features/PipoControl/Fwd.h"

// How a character walks, jumps and falls.
namespace Nimb::Game::PipoCharacterMoveLogic {

// Once in each frame in which he walks.
void Move(PipoCharacterController& pipo);

// Where his input leads to, as the camera looks. However far the stick is pushed, it is full speed.
Vector3 CalcTargetSpeed(const PipoCharacterController& pipo);
Vector3 CalcDirectSpeed(const PipoCharacterController& pipo, Vector3 targetSpeed, Vector3 directSpeed);
// In degrees per second.
float CalcRotateSpeed(const PipoCharacterController& pipo, Vector3 targetSpeed);
void HandleMotion(PipoCharacterController& pipo, Vector3 inputVelocity, float deltaTime);

}
