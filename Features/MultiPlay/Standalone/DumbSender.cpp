/*
 * Sets up the metadata and the channel that others can be given, and implements the two ways to
 * send. Neither looks at the call it gets, and the retry goes through the plain send, so both have
 * the same delay and result.
 */
#include "Features/MultiPlay/Standalone/DumbSender.h"

#include "Engine/Tasks/Await.h"
#include "Network/Requests/GrpcChannel.h"
#include "Network/Requests/MetadataProvider.h"

namespace Nimb::Game {

namespace {

constexpr int port = 6000;

}

// The channel is never opened.
DumbSender::DumbSender()
    : _metadataProvider(std::make_shared<Network::MetadataProvider>(
          [] { return "dumbtoken"; }, Mid("DUMBMID"), "", std::make_shared<Network::EmptyLogContextProvider>())),
      _channel(std::make_shared<Network::GrpcChannelProvider>(Network::Endpoint{.Port = port})) {}

Task<std::shared_ptr<const Network::Message>> DumbSender::SendWithException(Network::ServerCall, Guid, UtcTime,
                                                                            Network::ExchangeKind) {
    // Keeps the task unfinished when it is returned, so callers really have to wait.
    co_await NextFrame();
    co_return nullptr;
}

Task<std::shared_ptr<const Network::Message>> DumbSender::RetrySendWithException(Network::ServerCall call,
                                                                                 Guid requestId, UtcTime requestTime) {
    // There is no retry loop, since the plain send has no failure to repeat.
    return SendWithException(std::move(call), requestId, requestTime, Network::ExchangeKind::Direct);
}

}
