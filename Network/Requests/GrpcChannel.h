#pragma once

#include "Network/Requests/Endpoint.h"
#include "Network/Requests/ServerCall.h"

namespace grpc {

class Channel;

}

namespace Nimb::Network {

// Every call carries this token.
namespace GrpcContext {

CancellationToken ShutdownToken();

}

// The one connection to the game server. It is opened by the first call, and closed with the last reference.
class GrpcChannelProvider : public IServerChannel {
public:
    explicit GrpcChannelProvider(Endpoint gameEndpoint) : GameEndpoint(std::move(gameEndpoint)) {}

    const Endpoint GameEndpoint;

    Task<std::shared_ptr<const Message>> Call(std::string path, std::shared_ptr<const Message> request,
                                              std::shared_ptr<Message> answer, const Metadata& headers,
                                              Deadline deadline, CancellationToken token) override;

private:
    const std::shared_ptr<grpc::Channel>& GetGameChannel();

    std::shared_ptr<grpc::Channel> _gameChannel;
};

}
