/*
 * Carries an answer from the web thread to the main thread. HandOver stores it in Next under the
 * lock, and Finish moves it to Answer and completes End. The getters read Answer without a lock,
 * so Finish belongs on the main thread. After a move, the emptied object can only be assigned to
 * or destroyed.
 */
#include "Engine/Web/WebRequest.h"

#include "Engine/Core/Text.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Web/TransferState.h"
#include "Engine/Web/WebThread.h"

namespace Nimb::Engine {

void TransferState::HandOver(WebAnswer answer) {
    const std::lock_guard lock(Mutex);
    Next = std::move(answer);
    HandedOver.notify_all();
}

// Does nothing before an answer is there, after an earlier Finish or once the transfer is
// cancelled, so it can be called repeatedly.
void TransferState::Finish() {
    {
        const std::lock_guard lock(Mutex);
        if (!Next || End.IsCompleted()) return;
        Answer = std::move(*Next);
    }
    // Comes after Answer is set, so that those who wait find it, and outside the lock, so that
    // they can take it themselves.
    End.SetResult();
}

WebTransfer::WebTransfer(WebRequest request) : _state(std::make_shared<TransferState>()) {
    _state->Request = std::move(request);
    const std::shared_ptr<WebThread> thread = WebThread::Instance();
    // Held weakly: the thread holds the states, and a strong pointer back would keep both alive.
    _state->Thread = thread;
    thread->Add(_state);
}

WebTransfer::~WebTransfer() {
    if (!_state || IsDone()) return;
    // Set before the wake-up, so that the web thread finds the mark when it looks.
    _state->IsDropped = true;
    if (const auto thread = _state->Thread.lock()) thread->Wake();
    _state->End.TrySetCancelled();
}

WebTransfer& WebTransfer::operator=(WebTransfer&& other) noexcept {
    // The old transfer ends with the other object.
    std::swap(_state, other._state);
    return *this;
}

Task<> WebTransfer::WaitAsync() const { return _state->End.GetTask(); }

// Finishes the transfer itself, because the main thread is blocked here and cannot run its queue.
// The inner block gives up the lock, which Finish takes again.
void WebTransfer::Wait() const {
    {
        std::unique_lock lock(_state->Mutex);
        _state->HandedOver.wait(lock, [this] { return _state->Next.has_value(); });
    }
    _state->Finish();
}

float WebTransfer::Progress() const {
    if (Result() == WebResult::Success) return 1;
    const std::int64_t expected = _state->Expected;
    // 1500 of 2000 bytes give 0.75. The cap holds it at 1 if more arrives than was announced.
    return expected > 0 ? std::min(1.0f, static_cast<float>(ReceivedBytes()) / static_cast<float>(expected)) : 0;
}

std::int64_t WebTransfer::ReceivedBytes() const { return _state->Received; }
WebResult WebTransfer::Result() const { return _state->Answer.Result; }
int WebTransfer::Status() const { return _state->Answer.Status; }
const std::string& WebTransfer::Error() const { return _state->Answer.Error; }
const std::string& WebTransfer::Body() const { return _state->Answer.Body; }

std::string WebTransfer::Header(std::string_view name) const {
    const std::string* value = _state->Answer.Headers.Find(ToLower(name));
    return value ? *value : "";
}

}
