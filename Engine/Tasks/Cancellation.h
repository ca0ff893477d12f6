#pragma once

#include <functional>
#include <memory>

#include "Engine/Core/Event.h"

namespace Nimb::Engine {

struct CancellationState {
    bool Requested = false;
    bool Disposed = false;
    Event<> Callbacks;
};

// Tells a flow that its result is no longer wanted. The default token is never cancelled.
class CancellationToken {
public:
    CancellationToken() = default;
    explicit CancellationToken(std::shared_ptr<CancellationState> state) : _state(std::move(state)) {}

    bool IsRequested() const { return _state && _state->Requested; }
    void ThrowIfRequested() const;
    // Calls at once when it is cancelled already; otherwise when it is, unless the subscription goes first.
    Subscription Register(std::function<void()> callback) const;

private:
    std::shared_ptr<CancellationState> _state;
};

class CancellationSource {
public:
    CancellationSource() = default;
    // Also cancelled as soon as one of the tokens is.
    explicit CancellationSource(std::initializer_list<CancellationToken> links);

    CancellationToken Token() const { return CancellationToken(_state); }
    bool IsRequested() const { return _state->Requested; }
    // Runs the callbacks once, in their order.
    void Cancel();
    // Its tokens stay as they are for good.
    void Dispose();
    void CancelAndDispose();

private:
    std::shared_ptr<CancellationState> _state = std::make_shared<CancellationState>();
    std::shared_ptr<Subscriptions> _links = std::make_shared<Subscriptions>();
};

}
