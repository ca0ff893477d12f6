/*
 * Implements the sender interface without a server. Sending takes a frame, while waiting for open
 * requests and Kick are done at once, and listeners and retry handlers are dropped without being
 * stored. The metadata provider and the channel exist only to be handed out.
 */
#pragma once

#include "Features/MultiPlay/Standalone/Fwd.h"
#include "Network/Requests/ISender.h"

namespace Nimb::Game {

// Answers every request with nothing, one frame later.
class DumbSender : public Network::ISender {
public:
    DumbSender();

    Network::MetadataProvider& MetadataProvider() override { return *_metadataProvider; }
    const std::shared_ptr<Network::IServerChannel>& Channel() const override { return _channel; }
    // By this clock any ordinary point in time has already passed.
    UtcTime Now() const override { return UtcTime::FarFuture; }
    void RegisterListener(Handle<Network::IExchangeEventListener>) override {}
    void UnregisterListener(const Network::IExchangeEventListener&) override {}
    void SetRetryHandler(Handle<Network::IRetryHandler>) override {}
    void UnsetRetryHandler(const Network::IRetryHandler&) override {}
    Task<std::shared_ptr<const Network::Message>> SendWithException(Network::ServerCall, Guid, UtcTime,
                                                                    Network::ExchangeKind) override;
    Task<std::shared_ptr<const Network::Message>> RetrySendWithException(Network::ServerCall, Guid, UtcTime) override;
    // Nothing is tracked as pending, so there is nothing to wait for.
    Task<> WaitCompleteAllAsync(CancellationToken) override { return {}; }
    Task<> Kick(std::exception_ptr, Guid) override { return {}; }

    // The two that requests would use, for whoever binds them.
    const std::shared_ptr<Network::MetadataProvider>& Headers() const { return _metadataProvider; }

private:
    // Shared, because Headers and Channel hand these pointers to others, who may keep them longer
    // than the sender lives.
    const std::shared_ptr<Network::MetadataProvider> _metadataProvider;
    const std::shared_ptr<Network::IServerChannel> _channel;
};

}
