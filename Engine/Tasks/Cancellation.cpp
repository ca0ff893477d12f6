/*
 * Carries a request to stop from a source to its tokens through one shared CancellationState.
 * Cancelling marks the state and then runs the callbacks, while disposing freezes it and drops
 * them. Linked sources register a callback with the other tokens.
 */
#include "Engine/Tasks/Cancellation.h"

#include "Engine/Core/Errors.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Engine {

namespace {

void CancelState(CancellationState& state) {
    if (state.Requested || state.Disposed) return;
    // Set before the callbacks run, so that they see the request and a callback that cancels again
    // returns at once.
    state.Requested = true;
    state.Callbacks();
}

}

void CancellationToken::ThrowIfRequested() const {
    if (IsRequested()) throw OperationCancelledException();
}

Subscription CancellationToken::Register(std::function<void()> callback) const {
    if (!_state || _state->Disposed) return {};
    if (!_state->Requested) return _state->Callbacks.Subscribe(std::move(callback));
    callback();
    return {};
}

CancellationSource::CancellationSource(std::initializer_list<CancellationToken> links) {
    // A link that is cancelled already calls back at once, so the new source starts out cancelled.
    // The weak pointer keeps a long-lived token from holding this state alive.
    for (const CancellationToken& link : links) {
        *_links += link.Register([weak = std::weak_ptr(_state)] {
            if (const auto state = weak.lock()) CancelState(*state);
        });
    }
}

void CancellationSource::Cancel() {
    // A callback may destroy this source.
    const auto state = _state;
    CancelState(*state);
}

void CancellationSource::Dispose() {
    _state->Disposed = true;
    _state->Callbacks.Clear();
    _links->Dispose();
}

void CancellationSource::CancelAndDispose() {
    // A callback may destroy this source, so the copy keeps the state and the links for the steps
    // after it.
    const CancellationSource self = *this;
    CancelState(*self._state);
    self._state->Disposed = true;
    self._state->Callbacks.Clear();
    self._links->Dispose();
}

}
