#pragma once

#include "Base/Types/TimeValues.h"
#include "Engine/Core/Guid.h"
#include "Engine/Core/Object.h"
#include "Network/Requests/ServerCall.h"

namespace Nimb::Network {

// Numbers the attempts of all senders in this run of the program.
enum class ExchangeId {};

// Whether the player waits for the answer.
enum class ExchangeKind { Direct, Indirect };

// One attempt, as listeners hear of it. The headers are gone when it has ended.
struct Exchange {
    ExchangeId Id;
    ExchangeKind Kind;
    std::string MethodName;
    std::shared_ptr<const Message> Request;
    UtcTime RequestTime;
    std::shared_ptr<const Metadata> Headers;
};

// Hears exactly one end for each beginning. What it throws is logged, but for an RpcException in BeforeRequest, by
// which developers try failures.
struct IExchangeEventListener {
    virtual ~IExchangeEventListener() = default;
    virtual void BeforeRequest(const Exchange&) {}
    // The login has no message as its answer.
    virtual void AfterResponse(const Exchange&, const std::shared_ptr<const Message>&) {}
    // An RpcException when the server or the way to it failed.
    virtual void AfterResponse(const Exchange&, const Exception&) {}
    // The last chance to tell the player something before the app restarts.
    virtual Task<> BeforeKick(std::exception_ptr, Guid) { return {}; }
};

struct IRetryHandler {
    virtual ~IRetryHandler() = default;
    // Asked before each repetition; counts from 1.
    virtual Task<bool> ConfirmRetry(int retryCount) = 0;
};

// Carries requests to the server and knows nothing of what their errors mean. Listeners and handlers are forgotten when
// they are destroyed. All of it belongs to the main thread.
class ISender : public Object {
public:
    virtual Network::MetadataProvider& MetadataProvider() = 0;
    virtual const std::shared_ptr<IServerChannel>& Channel() const = 0;
    virtual UtcTime Now() const = 0;

    virtual void RegisterListener(Handle<IExchangeEventListener> listener) = 0;
    virtual void UnregisterListener(const IExchangeEventListener& listener) = 0;
    virtual void SetRetryHandler(Handle<IRetryHandler> handler) = 0;
    // Only when it is still the one that was set last.
    virtual void UnsetRetryHandler(const IRetryHandler& handler) = 0;

    // One attempt.
    virtual Task<std::shared_ptr<const Message>> SendWithException(ServerCall call, Guid requestId, UtcTime requestTime,
                                                                   ExchangeKind kind = ExchangeKind::Direct) = 0;
    // Up to four attempts while the server cannot be reached and the player agrees.
    virtual Task<std::shared_ptr<const Message>> RetrySendWithException(ServerCall call, Guid requestId,
                                                                        UtcTime requestTime) = 0;
    virtual Task<> WaitCompleteAllAsync(CancellationToken token) = 0;

    // Lets the listeners tell the player, then restarts the app, whatever they do. All who ask meanwhile share it.
    virtual Task<> Kick(std::exception_ptr error, Guid requestId) = 0;
};

}
