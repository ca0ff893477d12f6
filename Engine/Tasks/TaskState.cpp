/*
 * Takes a task from pending to its one final status and wakes whoever waits for it. Success and
 * failure both go through Complete, which refuses a second call. An error counts as seen once it
 * was handed out, and one that was never seen is logged by the destructor.
 */
#include "Engine/Tasks/TaskState.h"

#include "Engine/Core/Log.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Engine {

namespace {

bool IsCancellation(const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const OperationCancelledException&) {
        return true;
    } catch (...) {
        return false;
    }
}

}

AnyTaskState::~AnyTaskState() {
    if (_status == TaskStatus::Faulted && !_observed) Log::Exception(_error);
}

void AnyTaskState::OnCompleted(std::function<void()> continuation) {
    if (IsCompleted()) return continuation();
    _continuations.push_back(std::move(continuation));
}

void AnyTaskState::Fail(std::exception_ptr error) {
    _error = std::move(error);
    Complete(IsCancellation(_error) ? TaskStatus::Cancelled : TaskStatus::Faulted);
}

void AnyTaskState::CancelUnlessCompleted(std::shared_ptr<AnyTaskState> state) {
    if (state->IsCompleted() || Flow::AreDropped()) return;
    // Put off because the flow is just being destroyed. The lambda shares the state, which the
    // flow no longer keeps by then.
    RunOnMainThread([state = std::move(state)] {
        if (!state->IsCompleted()) state->Fail(std::make_exception_ptr(OperationCancelledException()));
    });
}

void AnyTaskState::ThrowUnlessSucceeded() {
    if (_status == TaskStatus::Pending) throw InvalidOperationException("The task is not completed yet.");
    _observed = true;
    if (_error) std::rethrow_exception(_error);
}

void AnyTaskState::Complete(TaskStatus status) {
    if (IsCompleted()) throw InvalidOperationException("The task is completed already.");
    _status = status;
    // At the end of the process the waiting flows may be gone already.
    if (Flow::AreDropped()) return;
    // The status is set by now, so a continuation that calls OnCompleted on this state runs the
    // new one at once and does not change the list.
    for (const auto& continuation : std::exchange(_continuations, {})) RunLogged(continuation);
}

}
