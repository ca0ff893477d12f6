/*
 * Plays an animation on a Pipo and then returns it to idle, on request in one component and picked
 * at random on a tap in the other. Both start a state, watch it frame by frame through LookAt and
 * go back to idle unless another state has taken over. The animator can vanish while they wait, so
 * it is checked again after each wait.
 */
#include "Game/Previews/Pipos/PipoAnimationPlayers.h"

#include "Engine/Core/Random.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Game/Previews/Pipos/PipoPreviewImage.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIPipoPlayAnimationBehaviour> registeredUIPipoPlayAnimationBehaviour;
const RegisterComponent<UIPipoInteractionPresenter> registeredUIPipoInteractionPresenter;

// IsOver means that one full run has passed: a normalized time of 0.5 goes on, 1.2 is over.
// GaveWay means that another state is current, which a return to idle would cut short.
enum class Playing { GoesOn, IsOver, GaveWay };
Playing LookAt(const Animator& animator, const std::string& state) {
    const AnimatorStateInfo now = animator.CurrentState();
    if (now.ShortNameHash != Animator::NameToHash(state)) return Playing::GaveWay;
    return now.NormalizedTime > 1 ? Playing::IsOver : Playing::GoesOn;
}

}

void UIPipoPlayAnimationBehaviour::SetState(const std::string& state, bool withPlay) {
    _targetState = state;
    if (withPlay) PlayAnimation();
}

void UIPipoPlayAnimationBehaviour::OnEnable() {
    if (!_isPlayIdleAnimationWhenStart) return;
    if (Animator* animator = FindPipoAnimator(*this, _animator)) animator->CrossFade(_idleState, 0);
}

// The run before is cancelled first and stops at its next token check, so of several calls in one
// frame just the last one plays.
void UIPipoPlayAnimationBehaviour::PlayAnimation() {
    _pipoAnimationCts.CancelAndDispose();
    _pipoAnimationCts = {};
    if (FindPipoAnimator(*this, _animator)) PlayPipoAnimationAsync(_pipoAnimationCts.Token());
}

Task<> UIPipoPlayAnimationBehaviour::PlayPipoAnimationAsync(CancellationToken token) {
    co_await IfAlive(*this, Yield(FramePhase::LastPostLateUpdate));
    token.ThrowIfRequested();
    if (!_animator) co_return;
    _animator->Play(_targetState);
    // A step of no time, so that CurrentState reports the new state at once. Otherwise LookAt
    // could take the old one for a takeover.
    _animator->Update(0);
    Playing playing = Playing::GoesOn;
    while (playing == Playing::GoesOn && IsActiveAndEnabled() && _animator->IsActiveAndEnabled()) {
        co_await IfAlive(*this, NextFrame());
        token.ThrowIfRequested();
        if (!_animator) co_return;
        playing = LookAt(*_animator, _targetState);
    }
    if (playing != Playing::GaveWay) _animator->CrossFade(_idleState, 0);
}

void UIPipoPlayAnimationBehaviour::Describe(ComponentRecord<UIPipoPlayAnimationBehaviour>& record) {
    using Self = UIPipoPlayAnimationBehaviour;
    record.Fields<&Self::_animator, &Self::_targetState, &Self::_idleState, &Self::_isPlayIdleAnimationWhenStart>();
}

void UIPipoInteractionPresenter::OnPointerDown(PointerEventData&) {
    if (_usedStates.empty() || !FindPipoAnimator(*this, _animator)) return;
    Play(_usedStates[static_cast<std::size_t>(Random::Range(0, static_cast<int>(_usedStates.size())))]);
}

// Taps do not wait for each other. The one before ends as soon as it sees another state.
Task<> UIPipoInteractionPresenter::Play(std::string state) {
    _animator->Play(state);
    _animator->Update(0);
    while (IsActiveAndEnabled() && _animator->IsActiveAndEnabled()) {
        const Playing playing = LookAt(*_animator, state);
        if (playing == Playing::GaveWay) co_return;
        if (playing == Playing::IsOver) break;
        co_await IfAlive(*this, NextFrame());
        if (!_animator) co_return;
    }
    // Reached after a full run, or when this component or the animator is switched off, but not
    // when another state took over.
    _animator->Play("Idle");
}

void UIPipoInteractionPresenter::Describe(ComponentRecord<UIPipoInteractionPresenter>& record) {
    using Self = UIPipoInteractionPresenter;
    record.Fields<&Self::_usedStates, &Self::_animator>();
}

}
