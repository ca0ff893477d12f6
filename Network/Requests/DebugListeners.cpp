/*
 * Three listeners that help developers watch or disturb the exchanges with the server.
 * ExchangeLogger writes both ends of an exchange to the log, ExchangeLogStash records it once it
 * has ended, and DebugRpcExceptionThrower acts before the request is sent. They share no state,
 * but the two that observe both look for an RpcException behind the general error to get at the
 * server's details.
 */
#include "Network/Requests/DebugListeners.h"

#include <google/protobuf/message.h>

#include "Base/Types/DebugLogger.h"
#include "Network/Requests/Metadata.h"

namespace Nimb::Network {

namespace {

constexpr DebugLogger exchangeLogger{"ExchangeLogger"};

std::string Number(const Exchange& exchange) { return '#' + std::to_string(static_cast<int>(exchange.Id)); }

// Logs are handed on, so they must not open the player's session to others.
std::string TextOf(const std::shared_ptr<const Message>& message) {
    // The login has no messages.
    if (!message) return {};
    // The message is shared with the exchange itself, so the fields are cleared in a copy;
    // otherwise logging would change what is sent.
    const std::unique_ptr<Message> shown(message->New());
    shown->CopyFrom(*message);
    for (int index = 0; index < shown->GetDescriptor()->field_count(); ++index) {
        const auto* field = shown->GetDescriptor()->field(index);
        if (field->name().ends_with("Token")) shown->GetReflection()->ClearField(shown.get(), field);
    }
    return shown->DebugString();
}

}

void ExchangeLogger::BeforeRequest(const Exchange& exchange) {
    exchangeLogger.Info(this, Number(exchange) + "↑ " + exchange.MethodName +
                                  " requestTime=" + exchange.RequestTime.ToString() + '\n' + TextOf(exchange.Request));
}

void ExchangeLogger::AfterResponse(const Exchange& exchange, const std::shared_ptr<const Message>& response) {
    exchangeLogger.Info(this, Number(exchange) + "↓ " + exchange.MethodName + '\n' + TextOf(response));
}

void ExchangeLogger::AfterResponse(const Exchange& exchange, const Exception& error) {
    const auto* failure = dynamic_cast<const RpcException*>(&error);
    exchangeLogger.Warning(
        this, Number(exchange) + "↓ " + exchange.MethodName + ": " + (failure ? failure->Detail : error.Message()));
}

ExchangeLogStash& ExchangeLogStash::Instance() {
    static ExchangeLogStash instance;
    return instance;
}

void ExchangeLogStash::AfterResponse(const Exchange& exchange, const std::shared_ptr<const Message>& response) {
    Add(exchange, response, {});
}

void ExchangeLogStash::AfterResponse(const Exchange& exchange, const Exception& error) {
    const auto* failure = dynamic_cast<const RpcException*>(&error);
    // Other errors are wrapped with the code Unknown, so that a failed item always holds an
    // RpcException.
    Add(exchange, nullptr, failure ? *failure : RpcException(StatusCode::Unknown, error.Message()));
}

void ExchangeLogStash::Add(const Exchange& exchange, std::shared_ptr<const Message> response,
                           std::optional<RpcException> error) {
    // Only this flag is kept, because the headers are gone once the exchange has ended.
    const bool hasLogContext = exchange.Headers->Find(Metadata::LogContextKey) != nullptr;
    // Items stand in the order in which they ended: if exchange 5 is answered after exchange 6, it
    // comes before it. The 257th item pushes out the oldest, so at most 256 messages of each kind
    // are kept alive.
    _items.push_front({exchange.Id, exchange.MethodName, exchange.RequestTime, exchange.Request, hasLogContext,
                       std::move(response), std::move(error)});
    if (_items.size() > Capacity) _items.pop_back();
}

const std::vector<std::string>& DebugRpcExceptionThrower::StatusList() {
    static const std::vector<std::string> details = {
        "SVR_ERROR_강제로_발생시킨_에러입니다",          "SVR_ERROR_10009_INVALID_PARAMETER",
        "SVR_ERROR_10015_DUPLICATE_LOGIN_DETECTED",      "SVR_ERROR_10014_AUTHENTICATION_EXPIRED",
        "SVR_ERROR_20005_DEPRECATED_PATCH_DATA_VERSION", "SVR_ERROR_10013_ALL_USERS_KICKED",
        "SVR_ERROR_10011_INVALID_REQUEST_TIME",
    };
    return details;
}

// ExchangeNotices takes an RpcException thrown here as the outcome and skips the attempt. The name
// must match MethodName exactly. StatusCode and StatusDetail are the members, set independently of
// each other.
void DebugRpcExceptionThrower::BeforeRequest(const Exchange& exchange) {
    if (ForceExceptionAll || ForceException.contains(exchange.MethodName)) throw RpcException(StatusCode, StatusDetail);
}

}
