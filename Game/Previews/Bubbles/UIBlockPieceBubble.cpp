/*
 * Plays a bubble's animations by trigger and lets callers await their end. The three awaitable
 * ones share one wait, which sets the trigger and then watches the animator's state by its name
 * hash. Clicks are governed apart from this through the graphic's raycast flag, which BlockClick
 * clears and both PlayStart and PrepareDisable set again.
 */
#include "Game/Previews/Bubbles/UIBlockPieceBubble.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Graphic.h"
#include "Engine/Tasks/Await.h"
#include "World/DayNight/Behaviours/AnimationUtilities.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBlockPieceBubble> registeredUIBlockPieceBubble;
}

bool UIBlockPieceBubble::IsSeen() const { return _animator && _animator->IsActiveAndEnabled(); }

void UIBlockPieceBubble::PlayStart() {
    // Comes before the check, so that an unseen bubble takes clicks again too.
    _graphic->RaycastTarget = true;
    if (!IsSeen()) return;
    _animator->SetTrigger(_startTriggerParam);
    // Otherwise it would stand there for a frame before it appears.
    _animator->Update(0);
}

void UIBlockPieceBubble::BlockClick() { _graphic->RaycastTarget = false; }

void UIBlockPieceBubble::PrepareDisable() {
    _animator->WriteDefaultValues();
    _graphic->RaycastTarget = true;
}

Task<> UIBlockPieceBubble::PlayPoppingAsync(CancellationToken token) {
    return WaitCurrentStateAsync(_poppingHashTriggerParam, _popState, std::move(token));
}

Task<> UIBlockPieceBubble::PlayDisappearAsync(CancellationToken token) {
    return WaitCurrentStateAsync(_disappearTriggerParam, _disappearState, std::move(token));
}

Task<> UIBlockPieceBubble::PlayEndAsync(std::function<void()> onEventTriggered, CancellationToken token) {
    // Takes the listener away when the coroutine is left, also by cancellation, so that a later
    // use does not call it again. It holds its own handle to the receiver, as the bubble may be
    // gone by then.
    const Subscription listening([receiver = _eventReceiver] {
        if (receiver) receiver->RemoveAllEventListener();
    });
    if (onEventTriggered) _eventReceiver->AddEventListener(std::move(onEventTriggered));
    co_await WaitCurrentStateAsync(_endHashTriggerParam, _endState, std::move(token));
}

Task<> UIBlockPieceBubble::WaitCurrentStateAsync(const std::string& trigger, AnimatorName state,
                                                 CancellationToken token) {
    // No trigger is set in this case, so none is left over to fire later.
    if (!IsSeen()) return {};
    _animator->SetTrigger(trigger);
    return WaitUntil(
        [self = Handle(this), state, hasEntered = false]() mutable {
            if (!self || !self->IsSeen()) return true;
            const AnimatorStateInfo current = self->_animator->CurrentState();
            const bool isIn = current.ShortNameHash == state.Hash();
            // The animator may still be in its former state just after the trigger, which must not
            // count as having left the new one. Former, entered, finished thus gives false, false,
            // true.
            hasEntered |= isIn;
            return hasEntered && (!isIn || current.IsFinished());
        },
        std::move(token));
}

void UIBlockPieceBubble::Describe(ComponentRecord<UIBlockPieceBubble>& record) {
    using Self = UIBlockPieceBubble;
    record.Fields<&Self::_graphic, &Self::_animator, &Self::_spawnEffectTransform, &Self::_eventReceiver,
                  &Self::_startTriggerParam, &Self::_disappearTriggerParam, &Self::_poppingHashTriggerParam,
                  &Self::_endHashTriggerParam, &Self::_popState, &Self::_disappearState, &Self::_endState>();
}

}
