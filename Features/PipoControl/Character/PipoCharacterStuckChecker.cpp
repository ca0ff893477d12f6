/*
 * In each physics step, casts one ray up and one down from the motor's centre and compares the
 * hits with those of the step before. When the surface above sinks or the one below rises while
 * both are within reach, the colliders that were hit are told through IStuckInteractivePlatform.
 */
#include "Features/PipoControl/Character/PipoCharacterStuckChecker.h"

#include "Engine/Physics/CharacterMotor.h"
#include "Engine/Physics/Physics.h"
#include "Features/PipoControl/Things/SpecialBlocks.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<PipoCharacterStuckChecker> registeredPipoCharacterStuckChecker;

constexpr float halfHeight = 2.3f;
// In one step.
constexpr float smallestMove = 0.01f;

}

void PipoCharacterStuckChecker::OnFixedUpdate() {
    const auto& motor = *GetComponent<CharacterMotor>();
    const Vector3 center = GetTransform().TransformPoint(motor.Center());
    const QueryFilter solid{RaycastLayers, Triggers::Ignored, &motor};
    const auto above = Physics::Raycast({center, Vector3::Up}, halfHeight, solid);
    const auto below = Physics::Raycast({center, Vector3::Down}, halfHeight, solid);
    // Emptied first, so that a step with fewer than two hits, or one that reports, leaves nothing
    // to compare with. The next report then needs two new steps.
    const auto oldAbove = std::exchange(_previousAbovePosition, std::nullopt);
    const auto oldBelow = std::exchange(_previousBelowPosition, std::nullopt);
    if (!above || !below) return;
    // A ceiling at 5.00 that is at 4.98 one step later has sunk by 0.02, which is more than
    // smallestMove.
    const bool aboveGoingDown = oldAbove && oldAbove->y - above->Point.y > smallestMove;
    const bool belowGoingUp = oldBelow && below->Point.y - oldBelow->y > smallestMove;
    if (!aboveGoingDown && !belowGoingUp) {
        _previousAbovePosition = above->Point;
        _previousBelowPosition = below->Point;
        return;
    }
    // Both sides are told, even when only one of them moves.
    for (const Collider* collider : {above->Collider, below->Collider}) {
        if (auto* platform = collider->GetComponent<IStuckInteractivePlatform>()) {
            platform->HandleOnStuck(aboveGoingDown, belowGoingUp);
        }
    }
}

}
