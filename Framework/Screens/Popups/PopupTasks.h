/*
 * Declares the components that a popup template carries to be animated. An opening is started by
 * Run and not waited for, whereas an exit is awaited through the task of RunAsync, and the
 * animation itself sits in a field of the component.
 */
#pragma once

#include "Engine/Tweens/TweenAnimation.h"
#include "Framework/Looks/CustomTweens/TweenPresets.h"
#include "Framework/Screens/Popups/PopupExits.h"

// What templates of popups play when they open and close.
namespace Nimb::Framework {

class PopupTweenOpenTask : public Component, public IPopupOpenTask {
public:
    void Run() override { _tweenAnimation->Restart(); }
    static void Describe(ComponentRecord<PopupTweenOpenTask>& record);

private:
    Handle<TweenAnimation> _tweenAnimation;
};

class TweenPresetPopupOpenTask : public Component, public IPopupOpenTask {
public:
    void Run() override;
    static void Describe(ComponentRecord<TweenPresetPopupOpenTask>& record);

private:
    TweenPresetAnimation _animation;
    // Outlives Run, because the animation goes on after that returns. Running again replaces it.
    Owned<GroupTweener> _tweener;
};

// Plays the state "Close".
class PopupAnimatorExitTask : public Component, public IPopupExitTask {
public:
    Task<> RunAsync() override;
    static void Describe(ComponentRecord<PopupAnimatorExitTask>& record);

private:
    Handle<Animator> _animator;
};

// Looks at the tween once a frame, so the task ends with the first look after completion, or with
// a logged error if the tween was killed.
class PopupTweenExitTask : public Component, public IPopupExitTask {
public:
    Task<> RunAsync() override;
    static void Describe(ComponentRecord<PopupTweenExitTask>& record);

private:
    Handle<TweenAnimation> _tweenAnimation;
};

class TweenPresetPopupExitTask : public Component, public IPopupExitTask {
public:
    Task<> RunAsync() override;
    static void Describe(ComponentRecord<TweenPresetPopupExitTask>& record);

private:
    TweenPresetAnimation _animation;
};

}
