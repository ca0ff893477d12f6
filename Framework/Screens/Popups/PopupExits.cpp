/*
 * Carries a request to close a popup from its components to its end. ExitNearestPopupAsync finds
 * the proxy above an object, the proxy waits until the popup is open and runs the actual exit, and
 * the callback given to Init then removes the popup. Init must come before HandleOpened, or an
 * early request would find no exit to run.
 */
#include "Framework/Screens/Popups/PopupExits.h"

#include "Base/Scenes/Tasks.h"
#include "Base/Types/DebugLogger.h"
#include "Framework/System/Performance/ResourcesUnloadManager.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<PopupImmediateExit> registeredPopupImmediateExit;
constexpr DebugLogger popupUtilsLogger("PopupUtils");

// A popup whose effect fails must still close.
Task<> RunToItsEndAsync(Handle<IPopupExitTask> task) {
    try {
        if (task) co_await task->RunAsync();
    } catch (...) {
        LogFailureUnlessCancelled(std::current_exception());
    }
}
}

void PopupExitProxy::Init(IPopupExit& exit, std::function<void()> onFinishExitTask) {
    _popupExit = exit;
    _onFinishExitTask = std::move(onFinishExitTask);
}

void PopupExitProxy::HandleOpened() {
    _isOpened = true;
    if (_isExitRequested) RunExitAsync();
}

Task<> PopupExitProxy::ExitAsync() {
    // A request before opening is only noted, and HandleOpened runs it. Such a call, like a
    // repeated one, gets a finished task, not one that waits for the close.
    if (std::exchange(_isExitRequested, true) || !_isOpened) return {};
    return RunExitAsync();
}

Task<> PopupExitProxy::RunExitAsync() {
    try {
        if (_popupExit) co_await _popupExit->ExitAsync();
    } catch (...) {
        // _popupExit is still set here, so the next request calls the same exit again.
        _isExitRequested = false;
        throw;
    }
    _popupExit = nullptr;
    if (const auto finish = std::exchange(_onFinishExitTask, nullptr)) finish();
    ResourcesUnloadManager::Instance().ReserveUnloadUnusedAssetsAsync(1);
}

void PopupMultiTaskExit::AddExitTask(IPopupExitTask& task) {
    if (_exitTask2) throw InvalidOperationException("IPopupExitTask 를 더이상 등록할 수 없습니다.");
    (_exitTask1 ? _exitTask2 : _exitTask1) = task;
}

Task<> PopupMultiTaskExit::ExitAsync() {
    if (!_run) _run = RunExitTaskAsync();
    return *_run;
}

Task<> PopupMultiTaskExit::RunExitTaskAsync() {
    // Both start before either is awaited: effects of 0.3 and 0.5 seconds take 0.5 together, not
    // 0.8.
    const Task<> first = RunToItsEndAsync(_exitTask1);
    const Task<> second = RunToItsEndAsync(_exitTask2);
    co_await first;
    co_await second;
}

Task<> PopupUtils::ExitNearestPopupAsync(const SceneObject& object) {
    if (const auto* container = object.GetComponentInParent<PopupExitContainer>()) return container->Get().ExitAsync();
    constexpr auto message = "부모 중에 PopupExitContainer 가 없습니다.";
    popupUtilsLogger.Error(&object, message);
    return Task<>::FromError(std::make_exception_ptr(InvalidOperationException(message)));
}

}
