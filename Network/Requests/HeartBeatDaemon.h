#pragma once

#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Network/Requests/Fwd.h"

namespace Nimb::Network {

// Tells the server that the player is still there, from its creation until it is disposed.
class HeartBeatDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    static constexpr double Interval = 300;

    explicit HeartBeatDaemon(ISender& sender) : _sender(sender) { RunAsync(_stop.Token()); }

    void Dispose() override { _stop.Cancel(); }

private:
    Task<> RunAsync(CancellationToken token);

    ISender& _sender;
    CancellationSource _stop;
};

}
