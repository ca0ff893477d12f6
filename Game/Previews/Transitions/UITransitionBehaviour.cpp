/*
 * Plays one covering animation around a piece of work. Play triggers the animation, waits on _tcs
 * until the screen is covered, stops the animator while the work runs, then lets it finish and
 * destroys the object. HandleOnCovered or OnUpdate releases the first wait, and OnDestroy ends
 * whichever wait is open.
 */
#include "Game/Previews/Transitions/UITransitionBehaviour.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UITransitionBehaviour> registeredUITransitionBehaviour;

// As a coroutine it turns an exception thrown by the call itself into a failed task, which EndOf
// can wait for like any other.
Task<> RunCovered(CoveredWork work) { co_await work(); }

// However it ends.
Task<> EndOf(Task<> running) {
    CompletionSource<> end;
    running.ContinueWith([end](const Task<>&) mutable { end.SetResult(); });
    return end.GetTask();
}

}

Task<> UITransitionBehaviour::Play(CoveredWork work) {
    const CancellationToken token = _cts.Token();
    _tcs = {};
    _animator->SetTrigger(_playTrigger);
    // Applies the trigger at once, so that OnUpdate does not take the finished state before it for
    // the end of this animation.
    _animator->Update(0);
    co_await _tcs.GetTask();
    token.ThrowIfRequested();
    _animator->Speed = 0;
    co_await EndOf(RunCovered(std::move(work)));
    token.ThrowIfRequested();
    _animator->Speed = 1;
    co_await WaitUntil([this] { return IsAnimationOver(); }, token);
    _gameEventBus->OnCompleteUITransition();
    Destroy(_root ? _root.Get() : &Owner());
}

// An animation that never tells of the covered screen must not keep the work from being done.
void UITransitionBehaviour::OnUpdate() {
    if (IsAnimationOver()) HandleOnCovered();
}

// Whoever waits for the transition must hear that it is gone.
void UITransitionBehaviour::OnDestroy() {
    // Cancelled first, so that Play finds the token cancelled when _tcs wakes it and does not
    // start the work.
    _cts.CancelAndDispose();
    _tcs.TrySetResult();
}

bool UITransitionBehaviour::IsAnimationOver() const {
    return !_animator->IsActiveAndEnabled() || (!_animator->NextState() && _animator->CurrentState().IsFinished());
}

void UITransitionBehaviour::Describe(ComponentRecord<UITransitionBehaviour>& record) {
    using Self = UITransitionBehaviour;
    record.Fields<&Self::_animator, &Self::_playTrigger, &Self::_root>();
    record.Operations<&Self::HandleOnCovered>();
    record.Injects<&Self::_gameEventBus>();
}

}
