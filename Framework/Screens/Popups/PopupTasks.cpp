/*
 * Runs the opening and closing animations of popups with tweens, tween presets or an Animator. An
 * opening starts its animation in Run and returns at once, while an exit gives a task that lasts
 * as long as the animation. The components are registered here, and each Describe names the field
 * that a template fills.
 */
#include "Framework/Screens/Popups/PopupTasks.h"

#include "Base/Scenes/Animators.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<PopupTweenOpenTask> registeredPopupTweenOpenTask;
const RegisterComponent<TweenPresetPopupOpenTask> registeredTweenPresetPopupOpenTask;
const RegisterComponent<PopupAnimatorExitTask> registeredPopupAnimatorExitTask;
const RegisterComponent<PopupTweenExitTask> registeredPopupTweenExitTask;
const RegisterComponent<TweenPresetPopupExitTask> registeredTweenPresetPopupExitTask;

constexpr DebugLogger popupTweenExitTaskLogger("PopupTweenExitTask");
}

void PopupTweenOpenTask::Describe(ComponentRecord<PopupTweenOpenTask>& record) {
    record.Fields<&PopupTweenOpenTask::_tweenAnimation>();
}

void TweenPresetPopupOpenTask::Run() {
    _tweener = _animation.Build();
    _tweener->Play();
}

void TweenPresetPopupOpenTask::Describe(ComponentRecord<TweenPresetPopupOpenTask>& record) {
    record.Fields<&TweenPresetPopupOpenTask::_animation>();
}

Task<> PopupAnimatorExitTask::RunAsync() {
    _animator->Play("Close");
    // The frame gives the animator time to enter "Close" before its end is awaited. The popup may
    // be destroyed meanwhile, hence the check after it.
    co_await NextFrame();
    if (_animator) co_await WaitUntilFinishAnimationAsync(*_animator);
}

void PopupAnimatorExitTask::Describe(ComponentRecord<PopupAnimatorExitTask>& record) {
    record.Fields<&PopupAnimatorExitTask::_animator>();
}

Task<> PopupTweenExitTask::RunAsync() {
    // A tween that exists already is used again, and Restart takes it back to its start.
    if (!_tweenAnimation->HasTween()) _tweenAnimation->CreateTween();
    Tween tween = _tweenAnimation->GetTween();
    // Otherwise its end could not be told from a tween that somebody has killed.
    tween.SetAutoKill(false);
    tween.Restart();
    // Completion is asked first, so a tween that has ended leaves the loop quietly. One killed
    // midway is inactive without being complete, and would otherwise be waited for without end.
    while (!tween.IsComplete()) {
        if (!tween.IsActive())
            co_return popupTweenExitTaskLogger.Error("트윈이 끝나기를 대기하던 도중에, 트윈이 종료되었습니다.");
        co_await NextFrame();
    }
}

void PopupTweenExitTask::Describe(ComponentRecord<PopupTweenExitTask>& record) {
    record.Fields<&PopupTweenExitTask::_tweenAnimation>();
}

Task<> TweenPresetPopupExitTask::RunAsync() {
    // A local is enough here, since the coroutine keeps it until the awaited animation is over.
    const auto tweener = _animation.Build();
    co_await CustomTweenExtension::PlayAsync(*tweener);
}

void TweenPresetPopupExitTask::Describe(ComponentRecord<TweenPresetPopupExitTask>& record) {
    record.Fields<&TweenPresetPopupExitTask::_animation>();
}

}
