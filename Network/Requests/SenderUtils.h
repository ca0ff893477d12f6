#pragma once

#include <type_traits>

#include "Engine/Core/EnumNames.h"
#include "Network/Requests/ISender.h"
#include "Network/Requests/ResultTypes.h"
#include "Protocol/Rpcs.h"

// The three policies: what a failed call means for the game. An operation of an API class is one of these calls:
//     Task<FollowApiResult> SocialApi::FollowAsync(const Mid& targetMid) {
//         Protocol::ProtoFollowReq request;
//         request.set_targetmid(targetMid.ToString());
//         return TrySend<FollowError>(*_sender, Rpcs::Follow, std::move(request),
//                                     [targetMid](const Protocol::ProtoFollowRes& response) {
//                                         return Transaction::Of<FollowUserCommand>(TransactionType::Follow, ...);
//                                     });
//     }
// The last argument makes the changes for the caller to commit, and is called for successful answers alone: with the
// answer, with the answer and the time of the request, or with nothing. An empty request is {}.
namespace Nimb::Network {

namespace Rpcs = Protocol::Rpcs;

// The call failed for good, and the app restarts. The inner error tells why.
struct RestartWhileRequestException : Exception {
    RestartWhileRequestException(const std::string& methodName, std::exception_ptr inner);
};

namespace SenderUtils {

// Whether the call expects the error.
using ErrorParser = std::function<bool(std::string_view errorCode)>;

// The policies without types.
Task<std::shared_ptr<const Message>> Send(ISender& sender, ServerCall call, UtcTime requestTime);
// Null for an error that the parser knows.
Task<std::shared_ptr<const Message>> TrySend(ISender& sender, ServerCall call, UtcTime requestTime, ErrorParser parser);
// With the error of a failed call, unless the game cannot go on.
struct IndirectAnswer {
    std::shared_ptr<const Message> Message;
    std::optional<RpcException> Error;
};
Task<IndirectAnswer> TrySendIndirect(ISender& sender, ServerCall call, UtcTime requestTime);

// Turns a failure into a failed result, and logs it.
Task<FailableApiResult> HandleException(Task<FailableApiResult> task);

// The value whose name equals the whole text.
template <class TError>
std::optional<TError> Parse(std::string_view errorCode) {
    for (const EnumEntry& entry : EnumEntries<TError>()) {
        if (entry.Name == errorCode) return static_cast<TError>(entry.Value);
    }
    return std::nullopt;
}

ServerCall MakeCall(ISender& sender, const char* path, std::string methodName, std::shared_ptr<const Message> request,
                    std::shared_ptr<Message> (*makeAnswer)());
template <class TRequest, class TResponse>
ServerCall MakeCall(ISender& sender, const Protocol::Rpc<TRequest, TResponse>& rpc, TRequest request) {
    return MakeCall(sender, rpc.Path, rpc.MethodName(), std::make_shared<const TRequest>(std::move(request)),
                    []() -> std::shared_ptr<Message> { return std::make_shared<TResponse>(); });
}

template <class TResponse>
std::shared_ptr<const TResponse> Answer(const std::shared_ptr<const Message>& message) {
    return std::static_pointer_cast<const TResponse>(message);
}

// Commands that keep a part of the answer ask for it as a std::shared_ptr.
template <class CreateTransaction, class TResponse>
Transaction Create(const CreateTransaction& create, const std::shared_ptr<const TResponse>& response,
                   UtcTime requestTime) {
    if constexpr (std::is_invocable_v<CreateTransaction, const TResponse&, UtcTime>) {
        return create(*response, requestTime);
    } else if constexpr (std::is_invocable_v<CreateTransaction, const TResponse&>) {
        return create(*response);
    } else if constexpr (std::is_invocable_v<CreateTransaction, decltype(response), UtcTime>) {
        return create(response, requestTime);
    } else if constexpr (std::is_invocable_v<CreateTransaction, decltype(response)>) {
        return create(response);
    } else {
        return create();
    }
}

}

// The call must succeed. A failure that remains after the repetitions restarts the app, and the caller gets a
// RestartWhileRequestException.
template <class TRequest, class TResponse>
Task<std::shared_ptr<const TResponse>> Send(ISender& sender, const Protocol::Rpc<TRequest, TResponse>& rpc,
                                            std::type_identity_t<TRequest> request) {
    const UtcTime requestTime = sender.Now();
    auto call = SenderUtils::MakeCall(sender, rpc, std::move(request));
    co_return SenderUtils::Answer<TResponse>(co_await SenderUtils::Send(sender, std::move(call), requestTime));
}
template <class TRequest, class TResponse, class CreateTransaction>
Task<SendResult<TResponse>> Send(ISender& sender, const Protocol::Rpc<TRequest, TResponse>& rpc,
                                 std::type_identity_t<TRequest> request, CreateTransaction create) {
    const UtcTime requestTime = sender.Now();
    auto call = SenderUtils::MakeCall(sender, rpc, std::move(request));
    const auto response =
        SenderUtils::Answer<TResponse>(co_await SenderUtils::Send(sender, std::move(call), requestTime));
    co_return SendResult<TResponse>(response, SenderUtils::Create(create, response, requestTime));
}

// The call may fail with the errors that TError names; these come back as values. All others restart the app.
template <class TError, class TRequest, class TResponse>
Task<TrySendResponse<TResponse, TError>> TrySend(ISender& sender, const Protocol::Rpc<TRequest, TResponse>& rpc,
                                                 std::type_identity_t<TRequest> request) {
    const UtcTime requestTime = sender.Now();
    const auto error = std::make_shared<std::optional<TError>>();
    const auto parse = [error](std::string_view code) {
        return (*error = SenderUtils::Parse<TError>(code)).has_value();
    };
    auto call = SenderUtils::MakeCall(sender, rpc, std::move(request));
    const auto message = co_await SenderUtils::TrySend(sender, std::move(call), requestTime, parse);
    if (!message) co_return Response<TResponse, TError>(**error);
    co_return Response<TResponse, TError>(SenderUtils::Answer<TResponse>(message), requestTime);
}
template <class TError, class TRequest, class TResponse, class CreateTransaction>
Task<TrySendResult<TResponse, TError>> TrySend(ISender& sender, const Protocol::Rpc<TRequest, TResponse>& rpc,
                                               std::type_identity_t<TRequest> request, CreateTransaction create) {
    const auto result = co_await TrySend<TError>(sender, rpc, std::move(request));
    if (result.Failed()) co_return TrySendResult<TResponse, TError>(result.Response, {});
    const UtcTime requestTime = result.Response.RequestTime();
    co_return TrySendResult<TResponse, TError>(result.Response,
                                               SenderUtils::Create(create, result.TryGetResponse(), requestTime));
}

// The player does not wait for it: one silent attempt. Only errors that end the session restart the app.
template <class TRequest, class TResponse>
Task<TrySendIndirectResponse<TResponse>> TrySendIndirect(ISender& sender, const Protocol::Rpc<TRequest, TResponse>& rpc,
                                                         std::type_identity_t<TRequest> request) {
    const UtcTime requestTime = sender.Now();
    auto call = SenderUtils::MakeCall(sender, rpc, std::move(request));
    const auto answer = co_await SenderUtils::TrySendIndirect(sender, std::move(call), requestTime);
    if (answer.Error) co_return Response<TResponse>(*answer.Error);
    co_return Response<TResponse>(SenderUtils::Answer<TResponse>(answer.Message), requestTime);
}
template <class TRequest, class TResponse, class CreateTransaction>
Task<TrySendIndirectResult<TResponse>> TrySendIndirect(ISender& sender, const Protocol::Rpc<TRequest, TResponse>& rpc,
                                                       std::type_identity_t<TRequest> request,
                                                       CreateTransaction create) {
    const auto result = co_await TrySendIndirect(sender, rpc, std::move(request));
    if (result.Failed()) co_return TrySendIndirectResult<TResponse>(result.Response, {});
    const UtcTime requestTime = result.Response.RequestTime();
    co_return TrySendIndirectResult<TResponse>(result.Response,
                                               SenderUtils::Create(create, result.TryGetResponse(), requestTime));
}

}
