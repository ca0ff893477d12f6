#pragma once

#include "Base/Scenes/IGameSceneLoader.h"
#include "Base/Time/Fwd.h"
#include "Network/Requests/ExchangeNotices.h"

namespace Nimb::Network {

// The same request failed too often, or the player gave up.
struct RetryLimitExceededException : Exception {
    RetryLimitExceededException(const std::string& methodName, int retryCount);
};

class Sender : public ISender {
public:
    static constexpr std::chrono::seconds Timeout{15};
    static constexpr int RetryCount = 3;

    // The clock and the loader outlive it.
    Sender(std::shared_ptr<IServerChannel> channel, std::shared_ptr<Network::MetadataProvider> metadataProvider,
           const IClock& clock, IGameSceneLoader& gameSceneLoader);
    ~Sender() override;

    // Also for those who reach the server past the sender.
    static ExchangeId NextExchangeId();

    Network::MetadataProvider& MetadataProvider() override { return *_metadataProvider; }
    const std::shared_ptr<IServerChannel>& Channel() const override { return _channel; }
    UtcTime Now() const override;
    void RegisterListener(Handle<IExchangeEventListener> listener) override { _notices->Register(std::move(listener)); }
    void UnregisterListener(const IExchangeEventListener& listener) override { _notices->Unregister(listener); }
    void SetRetryHandler(Handle<IRetryHandler> handler) override { _retryHandler = std::move(handler); }
    void UnsetRetryHandler(const IRetryHandler& handler) override;
    Task<std::shared_ptr<const Message>> SendWithException(ServerCall call, Guid requestId, UtcTime requestTime,
                                                           ExchangeKind kind) override;
    Task<std::shared_ptr<const Message>> RetrySendWithException(ServerCall call, Guid requestId,
                                                                UtcTime requestTime) override;
    Task<> WaitCompleteAllAsync(CancellationToken token) override;
    Task<> Kick(std::exception_ptr error, Guid requestId) override;
    // Calls on their way go on, but nothing is repeated and nobody restarts the app any more.
    void Dispose() { _isDisposed = true; }

private:
    class InFlight;

    void ThrowIfDisposed() const;
    IRetryHandler& CurrentRetryHandler();
    // One question for all calls that have failed meanwhile.
    Task<bool> ConfirmRetry(int retryCount);
    Task<> TellAndRestart(std::exception_ptr error, Guid requestId);

    std::shared_ptr<IServerChannel> _channel;
    std::shared_ptr<Network::MetadataProvider> _metadataProvider;
    const IClock& _clock;
    IGameSceneLoader& _gameSceneLoader;
    bool _isDisposed = false;
    // Shared with the attempts, which may end after the sender.
    std::shared_ptr<ExchangeNotices> _notices = std::make_shared<ExchangeNotices>();
    Handle<IRetryHandler> _retryHandler;
    Owned<Object> _fallbackRetryHandler;
    std::optional<Task<bool>> _retryQuestion;
    int _requests = 0;
    std::optional<Task<>> _kick;
};

}
