#pragma once

#include <chrono>
#include <unordered_map>

#include "Game/Analytics/Fwd.h"
#include "Network/Requests/ISender.h"

namespace Nimb::Game {

// Tells how each request to the game server ended, and how long it took.
class GrpcExchangeHandler : public Object, public Network::IExchangeEventListener {
public:
    void BeforeRequest(const Network::Exchange& exchange) override;
    void AfterResponse(const Network::Exchange& exchange, const std::shared_ptr<const Network::Message>&) override;
    void AfterResponse(const Network::Exchange& exchange, const Exception& error) override;

private:
    Milliseconds TakeLatency(Network::ExchangeId id);

    std::unordered_map<Network::ExchangeId, std::chrono::steady_clock::time_point> _requestTimes;
};

}
