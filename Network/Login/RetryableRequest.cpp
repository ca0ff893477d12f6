#include "Network/Login/RetryableRequest.h"

#include <google/protobuf/message.h>

#include <algorithm>

#include "Base/Types/Response.h"
#include "Network/Requests/Metadata.h"
#include "Network/Requests/Sender.h"

namespace Nimb::Network {

AnyRetryableRequest::AnyRetryableRequest(std::string methodName, std::string path,
                                         std::shared_ptr<const Message> request,
                                         std::function<std::shared_ptr<Message>()> makeAnswer,
                                         std::vector<std::string> expectedErrors)
    : _methodName(std::move(methodName)),
      _path(std::move(path)),
      _request(std::move(request)),
      _makeAnswer(std::move(makeAnswer)),
      _expectedErrors(std::move(expectedErrors)) {}

Task<> AnyRetryableRequest::RunAsync(LoginAttempt attempt) {
    if (_isDone) co_return;
    const Exchange exchange{Sender::NextExchangeId(),          ExchangeKind::Direct, _methodName, _request,
                            attempt.Headers->GetRequestTime(), attempt.Headers};
    const auto call = [&] {
        return attempt.Channel->Call(_path, _request, _makeAnswer(), *attempt.Headers, attempt.Deadline, attempt.Token);
    };
    try {
        _answer = co_await attempt.Notices->Run(exchange, call);
    } catch (const RpcException& error) {
        if (std::ranges::find(_expectedErrors, error.Detail) == _expectedErrors.end()) throw;
    }
    _isDone = true;
}

void AnyRetryableRequest::Clear() {
    _answer = nullptr;
    _isDone = false;
}

}
