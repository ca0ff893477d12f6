/*
 * Moves a character along a ladder for one frame and decides whether he stays on it. Climb first
 * moves him by the stick, then ends the climb if he has touched the ground, or else looks for a
 * ladder at two heights to tell whether he is still on it, at its top or off it. The way over the
 * top lasts several frames, in which he is frozen and plays a clip before he may walk.
 */
#include "Features/PipoControl/Character/PipoCharacterClimbLogic.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/CharacterMotor.h"
#include "Engine/Physics/Physics.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Controls/CharacterControllerInput.h"
#include "Features/PipoControl/Controls/PipoControlCameraController.h"
#include "Features/PipoControl/Things/SpecialBlocks.h"

namespace Nimb::Game {

namespace {

constexpr float reach = 1;
// What he needs above him to stand.
constexpr float headRoom = 3.8f;

int MovePlayerAlongLadder(PipoCharacterController& pipo) {
    PipoCharacterState& state = pipo.PipoCharacterState;
    // Taken before the move, so that a blocked exit can undo the step and the animation can tell
    // whether he has moved at all.
    state.PrevClimbPosition = pipo.GetTransform().Position();
    const float speed = pipo.Input().Direction().y * state.MaxForwardSpeed;
    return pipo.Controller().Move(Vector3::Up * (speed * Time::Delta()));
}

const ILadder* TryGetLadderForRaycast(const PipoCharacterController& pipo, Vector3 offset) {
    const CharacterMotor& motor = pipo.Controller();
    const Transform& transform = pipo.GetTransform();
    const Ray ahead{transform.TransformPoint(motor.Center() + offset), transform.Forward()};
    const auto hit = Physics::Raycast(ahead, reach, {RaycastLayers, Triggers::Ignored, &motor});
    return hit ? hit->Collider->GetComponentInParent<ILadder>() : nullptr;
}

void LeaveLadder(PipoCharacterController& pipo) {
    pipo.BlockForceExit();
    // The ladder may be gone, and nobody else would let him walk.
    if (pipo.IsInputActionState(PipoInputActionState::Move)) return;
    pipo.ResetFreezeController();
    pipo.ReturnMoveInputActionState();
}

Task<> StandLadderAsync(PipoCharacterController& pipo, const ILadder& ladder) {
    if (auto* camera = pipo.GetComponent<PipoControlCameraController>()) camera->SetLerpCamera();
    pipo.ResetVelocity();
    // With None, the controller's update neither walks nor climbs, so Climb is not called again
    // while the clip plays.
    pipo.SetInputActionState(PipoInputActionState::None);
    pipo.SetFreezeController(ControllerFreezeMask::Position | ControllerFreezeMask::Rotation);
    pipo.ForcePosition(ladder.StandingPivot().Position(), ladder.StandingPivot().Rotation());
    // A copy of the name, since the ladder is not used again once the wait has begun.
    const std::string reached = ladder.PipoLadderReachAnimationName();
    pipo.SetForceAnimation(reached, false);
    co_await IfAlive(pipo, pipo.WaitForAnimation(reached));
    pipo.ForceLanding();
    LeaveLadder(pipo);
}

void StepOff(PipoCharacterController& pipo, const ILadder& ladder) {
    const Ray up{ladder.StandingPivot().Position(), Vector3::Up};
    const bool isBlocked =
        Physics::Raycast(up, headRoom, {RaycastLayers, Triggers::Ignored, &pipo.Controller()}).has_value();
    // No room to stand: he goes one step back and stays in the climb, so the next frame tries
    // again.
    if (isBlocked) return pipo.ResetPosition();
    StandLadderAsync(pipo, ladder);
}

void HandleOnLadderInteraction(PipoCharacterController& pipo) {
    const ILadder* above = TryGetLadderForRaycast(pipo, Vector3::Up);
    const ILadder* below = TryGetLadderForRaycast(pipo, Vector3::Down);
    const float height = pipo.GetTransform().Position().y;
    // Only the lower ray still meets a ladder, so he is at the top. The height decides the rest:
    // with a check point at 5 he steps off at 5.2, but at 4.9 he climbs on.
    if (!above && below && below->StandingCheckPoint().Position().y < height) return StepOff(pipo, *below);
    if (!below) return LeaveLadder(pipo);
    // Without a move the animation is left where it is, so he hangs still.
    if (pipo.GetTransform().Position() != pipo.PipoCharacterState.PrevClimbPosition) pipo.UpdatePlayerAnimation();
}

}

void PipoCharacterClimbLogic::Climb(PipoCharacterController& pipo) {
    // Move answers with collision flags as bits, hence the mask rather than a comparison.
    if (MovePlayerAlongLadder(pipo) & CollisionBelow) {
        pipo.ForceLanding();
        LeaveLadder(pipo);
    } else {
        HandleOnLadderInteraction(pipo);
    }
}

}
