#pragma once

#include "Network/Requests/ExchangeNotices.h"
#include "Protocol/Rpc.h"

namespace Nimb::Network {

// What all requests of one login have in common. Each writes its own id into the shared headers as it starts.
struct LoginAttempt {
    std::shared_ptr<IServerChannel> Channel;
    std::shared_ptr<Metadata> Headers;
    Network::Deadline Deadline;
    CancellationToken Token;
    std::shared_ptr<const ExchangeNotices> Notices;
};

// One request of the login. It keeps its answer, so that a repeated login asks only for what is missing.
class AnyRetryableRequest : public Object {
public:
    // An error that the request expects stands for an answer: there is nothing to tell.
    AnyRetryableRequest(const Protocol::AnyRpc& rpc, std::unique_ptr<const Message> request, const Message& emptyAnswer,
                        std::vector<std::string> expectedErrors);

    Task<> RunAsync(LoginAttempt attempt);
    void Clear();

protected:
    std::shared_ptr<const Message> _answer;

private:
    Protocol::AnyRpc _rpc;
    std::shared_ptr<const Message> _request;
    const Message& _emptyAnswer;
    std::vector<std::string> _expectedErrors;
    bool _isDone = false;
};

template <class TResponse>
class RetryableRequest : public AnyRetryableRequest {
public:
    template <class TRequest>
    RetryableRequest(const Protocol::Rpc<TRequest, TResponse>& rpc, TRequest request,
                     std::vector<std::string> expectedErrors = {})
        : AnyRetryableRequest(rpc, std::unique_ptr<const Message>(new TRequest(std::move(request))),
                              TResponse::default_instance(), std::move(expectedErrors)) {}

    // Null before it is done and after an expected error.
    const TResponse* Result() const { return static_cast<const TResponse*>(_answer.get()); }
};

}
