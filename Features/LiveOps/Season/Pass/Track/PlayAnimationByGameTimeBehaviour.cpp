/*
 * Starts a state at a point taken from the clock instead of at its beginning, so that animators
 * which enter it at different times run in step.
 */
#include "Features/LiveOps/Season/Pass/Track/PlayAnimationByGameTimeBehaviour.h"

#include <cmath>

#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Game {

namespace {
const RegisterKind<StateBehaviour, PlayAnimationByGameTimeBehaviour> registeredPlayAnimationByGameTimeBehaviour;
}

void PlayAnimationByGameTimeBehaviour::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int) {
    // To play it enters it once more.
    const bool isNew = std::exchange(_lastState, state.ShortNameHash) != state.ShortNameHash;
    // The last state is replaced for other states too, so coming back to the target counts as new.
    if (!isNew || state.ShortNameHash != Animator::NameToHash(_targetStateName) || state.Length <= 0) return;
    const double seconds = Time::Now();
    // Play takes a fraction of the length: at 125 seconds with a length of 2, the remainder of 1
    // gives 0.5.
    animator.Play(_targetStateName, 0, static_cast<float>(std::fmod(seconds, state.Length)) / state.Length);
}

void PlayAnimationByGameTimeBehaviour::Describe(Record<PlayAnimationByGameTimeBehaviour>& record) {
    record.Fields<&PlayAnimationByGameTimeBehaviour::_targetStateName>();
}

}
