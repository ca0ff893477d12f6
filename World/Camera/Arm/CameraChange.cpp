/*
 * Copies and blends camera states field by field. One list pairs each flag with its field, and
 * both the copying of flagged fields and the weighted sum go through it. Only the spin is blended
 * separately, because angles cannot simply be averaged.
 */
#include "World/Camera/Arm/CameraChange.h"

#include "Base/Geometry/Turn.h"

namespace Nimb::Game {

namespace {

// A new field of the state has to be added here, or it is neither copied nor blended. The fields
// differ in type, so the visitor has to be generic.
template <class Visit>
void VisitFields(Visit visit) {
    visit(CameraStateFlag::RootPosition, &CameraState::RootPosition);
    visit(CameraStateFlag::RootSpin, &CameraState::RootSpin);
    visit(CameraStateFlag::RootVelocity, &CameraState::RootVelocity);
    visit(CameraStateFlag::ElbowHeight, &CameraState::ElbowHeight);
    visit(CameraStateFlag::ElbowTilt, &CameraState::ElbowTilt);
    visit(CameraStateFlag::CameraDistance, &CameraState::CameraDistance);
    visit(CameraStateFlag::CameraOffset, &CameraState::CameraOffset);
    visit(CameraStateFlag::Aspect, &CameraState::Aspect);
    visit(CameraStateFlag::FieldOfView, &CameraState::FieldOfView);
    visit(CameraStateFlag::ClipPlanes, &CameraState::ClipPlanes);
}

CameraState SumOf(std::span<const WeightedCameraState> states) {
    CameraState sum;
    float spin = 0;
    float total = 0;
    for (const auto& [state, weight] : states) {
        // Also keeps the division below from being 0 / 0 when the first weights are 0.
        if (weight == 0) continue;
        VisitFields([&](CameraStateFlag, auto field) { sum.*field = sum.*field + state.*field * weight; });
        total += weight;
        // A running mean that turns the shorter way. With 350 and 10 at 0.5 each, the first step
        // gives -10 and the second adds half of 20, so the result is 0 and not 180.
        spin += ToShorterTurn(state.RootSpin - spin) * Clamp01(weight / total);
    }
    // Replaces the plain sum of the spins from the loop.
    sum.RootSpin = spin;
    return sum;
}

}

// Adds to the target: what it had flagged before stays flagged, and fields flagged in both take
// the value from here.
void CameraChange::CopyTo(CameraChange& target) const {
    CopyTo(target.State);
    target.DirtyFlag = target.DirtyFlag | DirtyFlag;
}
void CameraChange::CopyTo(CameraState& target) const { CameraStateUtils::CopyTo(State, DirtyFlag, target); }
CameraState CameraChange::Mutate(CameraState cameraState) const {
    CopyTo(cameraState);
    return cameraState;
}

void CameraStateUtils::CopyTo(const CameraState& source, CameraStateFlag flags, CameraState& target) {
    VisitFields([&](CameraStateFlag flag, auto field) {
        if (CameraStateFlagUtils::Contains(flags, flag)) target.*field = source.*field;
    });
}

// A single state is returned whatever its weight.
CameraState CameraStateUtils::Blend(std::span<const WeightedCameraState> states) {
    if (states.size() == 1) return states[0].State;
    // What alone is seen must not change by rounding.
    if (states.size() == 2 && states[0].Weight == 1) return states[0].State;
    if (states.size() == 2 && states[1].Weight == 1) return states[1].State;
    return SumOf(states);
}

}
