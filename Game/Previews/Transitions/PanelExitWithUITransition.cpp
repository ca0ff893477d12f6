#include "Game/Previews/Transitions/PanelExitWithUITransition.h"

#include "Game/Previews/Transitions/UITransitionPlayer.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<PanelExitWithUITransition> registeredPanelExitWithUITransition;
}

void PanelExitWithUITransition::ExitImmediate() {
    if (_panel) _panelStack->Destroy(*_panel);
}

// The panel stack takes the panel away as soon as this ends, so it must not end before the screen is covered.
Task<> PanelExitWithUITransition::ExitAsync() {
    CompletionSource<> left;
    const auto leave = [self = Handle(*this), left] { return self ? self->LeaveAsync(left) : Task<>(); };
    const Task<> transition = _transitionPlayer->PlayAsync(_transitionAssetRef, leave);
    transition.ContinueWith([left](const Task<>&) mutable { left.TrySetResult(); });
    return left.GetTask();
}

Task<> PanelExitWithUITransition::LeaveAsync(CompletionSource<> left) {
    // Also when the work fails.
    const Subscription leaving([this, left]() mutable {
        if (IsAlive()) ExitImmediate();
        left.TrySetResult();
    });
    if (OnFaded) co_await OnFaded();
}

void PanelExitWithUITransition::Describe(ComponentRecord<PanelExitWithUITransition>& record) {
    using Self = PanelExitWithUITransition;
    record.Fields<&Self::_panel, &Self::_transitionAssetRef>();
    record.Injects<&Self::_panelStack, &Self::_transitionPlayer>();
}

}
