/*
 * Runs one request of the login and remembers its outcome. A finished request returns at once when
 * run again, one that failed stays open for the next attempt, and Clear makes it start afresh.
 */
#include "Network/Login/RetryableRequest.h"

#include <google/protobuf/message.h>

#include <algorithm>

#include "Base/Types/Response.h"
#include "Network/Requests/Metadata.h"
#include "Network/Requests/Sender.h"

namespace Nimb::Network {

AnyRetryableRequest::AnyRetryableRequest(const Protocol::AnyRpc& rpc, std::unique_ptr<const Message> request,
                                         const Message& emptyAnswer, std::vector<std::string> expectedErrors)
    : _rpc(rpc), _request(std::move(request)), _emptyAnswer(emptyAnswer), _expectedErrors(std::move(expectedErrors)) {}

Task<> AnyRetryableRequest::RunAsync(LoginAttempt attempt) {
    if (_isDone) co_return;
    const Exchange exchange{Sender::NextExchangeId(),          ExchangeKind::Direct, _rpc.MethodName(), _request,
                            attempt.Headers->GetRequestTime(), attempt.Headers};
    const auto call = [&] {
        // A fresh message for each call, so no remains of a failed one get into the next.
        const std::shared_ptr<Message> answer(_emptyAnswer.New());
        return attempt.Channel->Call(_rpc.Path, _request, answer, *attempt.Headers, attempt.Deadline, attempt.Token);
    };
    try {
        _answer = co_await attempt.Notices->Run(exchange, call);
    } catch (const RpcException& error) {
        // An expected error leaves _answer null but still reaches the line that marks the request
        // as done; others leave through throw, and RunAsync sends again next time.
        if (std::ranges::find(_expectedErrors, error.Detail) == _expectedErrors.end()) throw;
    }
    _isDone = true;
}

void AnyRetryableRequest::Clear() {
    _answer = nullptr;
    _isDone = false;
}

}
