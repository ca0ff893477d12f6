#pragma once

#include <span>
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

// What a call came to: an answer, or an error with which it may fail.
struct Outcome {
    std::shared_ptr<const Message> Answer;
    std::optional<RpcException> Error;
    UtcTime RequestTime;
};

// The policies without types.
Task<Outcome> Send(ISender& sender, ServerCall call);
Task<Outcome> TrySend(ISender& sender, ServerCall call, std::span<const EnumEntry> expectedErrors);
Task<Outcome> TrySendIndirect(ISender& sender, ServerCall call);

// Turns a failure into a failed result, and logs it.
Task<FailableApiResult> HandleException(Task<FailableApiResult> task);

// The empty answer stands for its class.
ServerCall MakeCall(ISender& sender, const Protocol::AnyRpc& rpc, std::unique_ptr<const Message> request,
                    const Message& emptyAnswer);
template <class TRequest, class TResponse>
ServerCall MakeCall(ISender& sender, const Protocol::Rpc<TRequest, TResponse>& rpc, TRequest request) {
    return MakeCall(sender, rpc, std::unique_ptr<const Message>(new TRequest(std::move(request))),
                    TResponse::default_instance());
}

// Completes the result when the call has ended, once it is filled with what the outcome means.
void Complete(std::shared_ptr<AnyTaskState> result, const Task<Outcome>& call,
              std::function<void(const Outcome&)> fill);
// Not a coroutine, since each of the hundreds of calls would compile one of its own.
template <class Read>
auto Then(const Task<Outcome>& call, Read read) {
    using Result = std::invoke_result_t<Read, const Outcome&>;
    const auto result = std::make_shared<TaskState<Result>>();
    Complete(result, call, [&value = result->Value, read](const Outcome& outcome) { value.emplace(read(outcome)); });
    return Task<Result>(result);
}

template <class TResponse>
std::shared_ptr<const TResponse> AnswerOf(const Outcome& outcome) {
    return std::static_pointer_cast<const TResponse>(outcome.Answer);
}

// The error is one of those that the call expects.
std::int64_t ErrorOf(const Outcome& outcome, std::span<const EnumEntry> expectedErrors);
template <class TResponse, class TError>
Response<TResponse, TError> ResponseOf(const Outcome& outcome) {
    if (!outcome.Error) return {AnswerOf<TResponse>(outcome), outcome.RequestTime};
    if constexpr (std::is_void_v<TError>) {
        return *outcome.Error;
    } else {
        return static_cast<TError>(ErrorOf(outcome, EnumEntries<TError>()));
    }
}

// Commands that keep a part of the answer ask for it as a std::shared_ptr.
template <class TResponse, class CreateTransaction>
ServerChanges ChangesOf(const Outcome& outcome, const CreateTransaction& create) {
    if (outcome.Error) return {};
    const auto response = AnswerOf<TResponse>(outcome);
    if constexpr (std::is_invocable_v<CreateTransaction, const TResponse&, UtcTime>) {
        return create(*response, outcome.RequestTime);
    } else if constexpr (std::is_invocable_v<CreateTransaction, const TResponse&>) {
        return create(*response);
    } else if constexpr (std::is_invocable_v<CreateTransaction, decltype(response), UtcTime>) {
        return create(response, outcome.RequestTime);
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
    using namespace SenderUtils;
    return Then(SenderUtils::Send(sender, MakeCall(sender, rpc, std::move(request))), &AnswerOf<TResponse>);
}
template <class TRequest, class TResponse, class CreateTransaction>
Task<SendResult<TResponse>> Send(ISender& sender, const Protocol::Rpc<TRequest, TResponse>& rpc,
                                 std::type_identity_t<TRequest> request, CreateTransaction create) {
    using namespace SenderUtils;
    return Then(SenderUtils::Send(sender, MakeCall(sender, rpc, std::move(request))), [create](const Outcome& outcome) {
        return SendResult<TResponse>(AnswerOf<TResponse>(outcome), ChangesOf<TResponse>(outcome, create));
    });
}

// The call may fail with the errors that TError names; these come back as values. All others restart the app.
template <class TError, class TRequest, class TResponse>
Task<TrySendResponse<TResponse, TError>> TrySend(ISender& sender, const Protocol::Rpc<TRequest, TResponse>& rpc,
                                                 std::type_identity_t<TRequest> request) {
    using namespace SenderUtils;
    auto call = MakeCall(sender, rpc, std::move(request));
    return Then(SenderUtils::TrySend(sender, std::move(call), EnumEntries<TError>()), [](const Outcome& outcome) {
        return TrySendResponse<TResponse, TError>(ResponseOf<TResponse, TError>(outcome));
    });
}
template <class TError, class TRequest, class TResponse, class CreateTransaction>
Task<TrySendResult<TResponse, TError>> TrySend(ISender& sender, const Protocol::Rpc<TRequest, TResponse>& rpc,
                                               std::type_identity_t<TRequest> request, CreateTransaction create) {
    using namespace SenderUtils;
    auto call = MakeCall(sender, rpc, std::move(request));
    return Then(SenderUtils::TrySend(sender, std::move(call), EnumEntries<TError>()), [create](const Outcome& outcome) {
        return TrySendResult<TResponse, TError>(ResponseOf<TResponse, TError>(outcome),
                                                ChangesOf<TResponse>(outcome, create));
    });
}

// The player does not wait for it: one silent attempt. Only errors that end the session restart the app.
template <class TRequest, class TResponse>
Task<TrySendIndirectResponse<TResponse>> TrySendIndirect(ISender& sender, const Protocol::Rpc<TRequest, TResponse>& rpc,
                                                         std::type_identity_t<TRequest> request) {
    using namespace SenderUtils;
    auto call = MakeCall(sender, rpc, std::move(request));
    return Then(SenderUtils::TrySendIndirect(sender, std::move(call)), [](const Outcome& outcome) {
        return TrySendIndirectResponse<TResponse>(ResponseOf<TResponse, void>(outcome));
    });
}
template <class TRequest, class TResponse, class CreateTransaction>
Task<TrySendIndirectResult<TResponse>> TrySendIndirect(ISender& sender, const Protocol::Rpc<TRequest, TResponse>& rpc,
                                                       std::type_identity_t<TRequest> request,
                                                       CreateTransaction create) {
    using namespace SenderUtils;
    auto call = MakeCall(sender, rpc, std::move(request));
    return Then(SenderUtils::TrySendIndirect(sender, std::move(call)), [create](const Outcome& outcome) {
        return TrySendIndirectResult<TResponse>(ResponseOf<TResponse, void>(outcome),
                                                ChangesOf<TResponse>(outcome, create));
    });
}

}
