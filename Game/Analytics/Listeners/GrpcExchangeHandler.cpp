/*
 * Measures each request by noting its start under the exchange's id and taking it out again when
 * the answer or error arrives. Each BeforeRequest is thus paired with one AfterResponse of either
 * kind.
 */
#include "Game/Analytics/Listeners/GrpcExchangeHandler.h"

#include "Base/Types/Response.h"
#include "Game/Analytics/Events/ClientLogger.h"

namespace Nimb::Game {

Milliseconds GrpcExchangeHandler::TakeLatency(Network::ExchangeId id) {
    // Extracting finds and removes the entry in one step, so finished requests don't pile up. A
    // second answer for the same id finds nothing and throws.
    const auto request = _requestTimes.extract(id);
    if (request.empty()) throw KeyNotFoundException("Nobody has told of the request.");
    const auto latency = std::chrono::steady_clock::now() - request.mapped();
    return Milliseconds(std::chrono::duration_cast<std::chrono::milliseconds>(latency).count());
}

void GrpcExchangeHandler::BeforeRequest(const Network::Exchange& exchange) {
    _requestTimes[exchange.Id] = std::chrono::steady_clock::now();
}

void GrpcExchangeHandler::AfterResponse(const Network::Exchange& exchange,
                                        const std::shared_ptr<const Network::Message>&) {
    ClientLogger::TrackGrpcResponse(exchange.MethodName, StatusCode::OK, "", TakeLatency(exchange.Id));
}

void GrpcExchangeHandler::AfterResponse(const Network::Exchange& exchange, const Exception& error) {
    const Milliseconds latency = TakeLatency(exchange.Id);
    // The cast gives null for errors that aren't an RpcException; these are sent as Unknown with
    // their general message.
    const auto* failure = dynamic_cast<const RpcException*>(&error);
    ClientLogger::TrackGrpcResponse(exchange.MethodName, failure ? failure->StatusCode : StatusCode::Unknown,
                                    failure ? failure->Detail : error.Message(), latency);
}

}
