#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Game/Previews/Fwd.h"

// How the player gets on with a screen by tapping it, or the world beside it.
namespace Nimb::Game {

// A tap on the ground or the sky closes the panel, and does nothing else.
class ClosePanelOnTapEmpty : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<ClosePanelOnTapEmpty>& record);

private:
    // Lower ones are asked first.
    int _priority = 0;
    Framework::IPanelExit* _panelExit = nullptr;
    Optional<SiteTapHandlerChain> _siteTapHandlerChain;
    Optional<EmptySpaceTapHandlerChain> _emptySpaceTapHandlerChain;
};

// A popup that shows itself, waits for a touch, and goes.
class UISimpleTouchPopupPresenter : public Component {
public:
    // Does nothing while the popup comes or goes.
    void HandleOnTouch();

    void OnStart() override { WaitForStartAsync(); }
    void OnDestroy() override { _cts.CancelAndDispose(); }
    static void Describe(ComponentRecord<UISimpleTouchPopupPresenter>& record);

private:
    Task<> WaitForStartAsync();
    Task<> LeaveAsync();

    Handle<Animator> _animator;
    std::string _startStateName, _trigger, _endStateName;
    Framework::IPopupExit* _popupExit = nullptr;
    bool _isTouchable = false;
    CancellationSource _cts;
};

}
