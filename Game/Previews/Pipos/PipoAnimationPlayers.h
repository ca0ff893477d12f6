#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Input/PointerHandlers.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Game/Previews/Fwd.h"

// Pipos that do something when they are tapped. Both move the Pipo in the preview on the same object unless they are
// given an animator.
namespace Nimb::Game {

// Always the same, until it is told another state.
class UIPipoPlayAnimationBehaviour : public Component, public IPointerDownHandler {
public:
    void SetState(const std::string& state, bool withPlay);
    void PlayAnimation();
    void OnPointerDown(PointerEventData&) override { PlayAnimation(); }

    void OnEnable() override;
    void OnDisable() override { _pipoAnimationCts.CancelAndDispose(); }
    static void Describe(ComponentRecord<UIPipoPlayAnimationBehaviour>& record);

private:
    Task<> PlayPipoAnimationAsync(CancellationToken token);

    Handle<Animator> _animator;
    std::string _targetState;
    std::string _idleState = "IdleA01";
    bool _isPlayIdleAnimationWhenStart = false;
    CancellationSource _pipoAnimationCts;
};

// Something else each time.
class UIPipoInteractionPresenter : public Component, public IPointerDownHandler {
public:
    void OnPointerDown(PointerEventData&) override;
    static void Describe(ComponentRecord<UIPipoInteractionPresenter>& record);

private:
    Task<> Play(std::string state);

    std::vector<std::string> _usedStates{"CuriousR", "SurprisedR", "SayHiR", "LookAroundR"};
    Handle<Animator> _animator;
};

}
