/*
 * Moves the bar of the loading screen each frame and completes the task that others wait for.
 * Until SetFinish it creeps towards full; after that it runs evenly to the end, and SetCancel or
 * destruction ends the task instead.
 */
#include "Features/PlaySquare/Rooms/UIPlaySquareWaitCreateRoomLoadingPresenter.h"

#include <cmath>

#include "Engine/Tasks/FrameTime.h"
#include "Framework/Screens/Panels/PanelExits.h"

namespace Nimb::Game {

void UIPlaySquareWaitCreateRoomLoadingPresenter::OnUpdate() {
    if (_tcs.IsCompleted()) return;
    if (_isFinish) {
        // Fills the whole bar in one second, so from 0.75 it takes another 0.25 seconds.
        SetProgress(_progress + Time::UnscaledDelta());
        if (_progress >= 1) _tcs.SetResult();
    } else {
        _time += Time::UnscaledDelta();
        // With a _speed of 3, the bar stands at 0.5 after 3 seconds and 0.75 after 6.
        SetProgress(1 - std::exp2(-_time / _speed));
    }
}

void UIPlaySquareWaitCreateRoomLoadingPresenter::SetProgress(float progress) {
    _progress = progress;
    _slider->FillAmount = std::min(progress, 1.0f);
}

void UIPlaySquareWaitCreateRoomLoadingPresenter::SetCancel() {
    _tcs.TrySetCancelled();
    _panelExit->ExitImmediate();
}

void UIPlaySquareWaitCreateRoomLoadingPresenter::Describe(
    ComponentRecord<UIPlaySquareWaitCreateRoomLoadingPresenter>& record) {
    using Self = UIPlaySquareWaitCreateRoomLoadingPresenter;
    record.Fields<&Self::_slider, &Self::_speed>();
    record.Injects<&Self::_panelExit>();
}

namespace {
const RegisterComponent<UIPlaySquareWaitCreateRoomLoadingPresenter> registeredWaitCreateRoomLoading;
}

}
