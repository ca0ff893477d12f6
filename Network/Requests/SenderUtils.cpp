/*
 * Carries out the three policies on calls without types, and finishes the typed tasks that the
 * header builds on them. Each policy fixes the time and id of the request, lets the sender do the
 * work and then sorts the error: it comes back as a value, or it kicks the player and is thrown. A
 * thrown error passes through the completion step into the typed task.
 */
#include "Network/Requests/SenderUtils.h"

#include <google/protobuf/message.h>

#include <algorithm>

#include "Engine/Core/Log.h"

namespace Nimb::Network {

namespace {

constexpr DebugLogger senderUtilsLogger{"SenderUtils"};

// The session is over, whatever the call was.
constexpr std::string_view fatalErrors[] = {
    "SVR_ERROR_10011_INVALID_REQUEST_TIME",          "SVR_ERROR_10013_ALL_USERS_KICKED",
    "SVR_ERROR_10014_AUTHENTICATION_EXPIRED",        "SVR_ERROR_10015_DUPLICATE_LOGIN_DETECTED",
    "SVR_ERROR_20005_DEPRECATED_PATCH_DATA_VERSION",
};

// Null for an error of another kind.
std::optional<RpcException> AsRpcException(const std::exception_ptr& error) {
    // Rethrowing is the way to learn the type behind the pointer; the caller gets a copy of the
    // error.
    try {
        std::rethrow_exception(error);
    } catch (const RpcException& failure) {
        return failure;
    } catch (...) {
        return std::nullopt;
    }
}

void LogRestart(const std::exception_ptr& error) {
    const auto failure = AsRpcException(error);
    const std::string what = failure ? "RpcException (" + failure->Detail : "Exception (" + DescribeError(error);
    senderUtilsLogger.Error(what + ") 이 발생했습니다. 게임을 재시작합니다.");
}

void LogUnexpected(const std::exception_ptr& error) {
    const auto failure = AsRpcException(error);
    if (!failure) return LogRestart(error);
    senderUtilsLogger.Error("예상하지 못한 RpcException (" + failure->Detail + ") 입니다. 게임을 재시작합니다.");
}

// Before a policy has judged the error.
struct End {
    // A null error means success, and only then does the answer count.
    std::shared_ptr<const Message> Answer;
    std::exception_ptr Error;
};

// Any outcome comes too late when the sender is gone, and with it the tables and records that the answer is about.
Task<End> InTime(const ISender& sender, Task<std::shared_ptr<const Message>> call) {
    End end;
    try {
        end.Answer = co_await call;
    } catch (...) {
        end.Error = std::current_exception();
    }
    // Stands after the catch so that it covers answers and errors alike; a cancellation here skips
    // the policy, so nothing is logged or kicked.
    if (!sender.IsAlive()) throw OperationCancelledException();
    co_return end;
}

// Compares the detail text with the names, not the status code. The result points into the table
// of the caller.
const EnumEntry* FindError(std::span<const EnumEntry> errors, const RpcException& failure) {
    const auto found = std::ranges::find(errors, failure.Detail, &EnumEntry::Name);
    return found == errors.end() ? nullptr : &*found;
}

}

RestartWhileRequestException::RestartWhileRequestException(const std::string& methodName, std::exception_ptr inner)
    : Exception("요청중에 예외가 발생해서 재시작 처리했습니다. (" + methodName + ")", std::move(inner)) {}

namespace SenderUtils {

ServerCall MakeCall(ISender& sender, const Protocol::AnyRpc& rpc, std::unique_ptr<const Message> request,
                    const Message& emptyAnswer) {
    // Shared by the call and its start function, so each attempt sends the same message.
    const std::shared_ptr<const Message> sent = std::move(request);
    return {rpc.MethodName(), sent,
            [channel = sender.Channel(), path = rpc.Path, sent, &emptyAnswer](const auto& headers, Deadline deadline,
                                                                              auto token) {
                // Each attempt gets an answer of its own, so nothing is left in it from an earlier
                // one. The empty answer is held by reference and must outlive the call, as a
                // default instance does.
                const std::shared_ptr<Message> answer(emptyAnswer.New());
                return channel->Call(path, sent, answer, *headers, deadline, token);
            }};
}

Task<Outcome> Send(ISender& sender, ServerCall call) {
    // Taken once, before the first attempt; the repetitions and the outcome all carry this time.
    const UtcTime requestTime = sender.Now();
    const Guid requestId = Guid::New();
    // Copied now, because the call is moved away below and the name is needed for the exception.
    const std::string methodName = call.MethodName;
    const auto [answer, error] =
        co_await InTime(sender, sender.RetrySendWithException(std::move(call), requestId, requestTime));
    if (!error) co_return Outcome{answer, {}, requestTime};
    LogRestart(error);
    // Should the kick itself fail, its error reaches the caller instead of the one below.
    co_await sender.Kick(error, requestId);
    throw RestartWhileRequestException(methodName, error);
}

Task<Outcome> TrySend(ISender& sender, ServerCall call, std::span<const EnumEntry> expectedErrors) {
    const UtcTime requestTime = sender.Now();
    const Guid requestId = Guid::New();
    const auto [answer, error] =
        co_await InTime(sender, sender.RetrySendWithException(std::move(call), requestId, requestTime));
    if (!error) co_return Outcome{answer, {}, requestTime};
    const auto failure = AsRpcException(error);
    // Running out of retries is not an RpcException, so it can't be an expected error and leads to
    // the restart.
    if (failure && FindError(expectedErrors, *failure)) co_return Outcome{{}, failure, requestTime};
    LogUnexpected(error);
    co_await sender.Kick(error, requestId);
    // The caller gets the original error, not wrapped as in Send.
    std::rethrow_exception(error);
}

Task<Outcome> TrySendIndirect(ISender& sender, ServerCall call) {
    const UtcTime requestTime = sender.Now();
    const Guid requestId = Guid::New();
    const auto [answer, error] = co_await InTime(
        sender, sender.SendWithException(std::move(call), requestId, requestTime, ExchangeKind::Indirect));
    if (!error) co_return Outcome{answer, {}, requestTime};
    const auto failure = AsRpcException(error);
    // An error of another kind counts as fatal too. An ordinary RPC failure, such as a missed
    // deadline, comes back as a value.
    const bool isFatal = !failure || std::ranges::find(fatalErrors, failure->Detail) != std::end(fatalErrors);
    if (!isFatal) co_return Outcome{{}, failure, requestTime};
    LogRestart(error);
    // Not awaited, so the caller gets the error without waiting for the listeners or the restart.
    sender.Kick(error, requestId);
    std::rethrow_exception(error);
}

void Complete(std::shared_ptr<AnyTaskState> result, const Task<Outcome>& call,
              std::function<void(const Outcome&)> fill) {
    // The fill function may write into the result without owning it, as the one from Then does, so
    // the continuation has to hold the result.
    call.ContinueWith([result = std::move(result), fill = std::move(fill)](const Task<Outcome>& ended) {
        try {
            fill(ended.GetResult());
        } catch (...) {
            return result->Fail(std::current_exception());
        }
        // Comes last, so whoever waits for the result finds its value in place.
        result->Succeed();
    });
}

std::int64_t ErrorOf(const Outcome& outcome, std::span<const EnumEntry> expectedErrors) {
    // Checks neither the error nor the entry: the outcome must come from TrySend with the same
    // table, which lets only listed errors through.
    return FindError(expectedErrors, *outcome.Error)->Value;
}

Task<FailableApiResult> HandleException(Task<FailableApiResult> task) {
    try {
        co_return co_await task;
    } catch (...) {
        Log::Exception(std::current_exception());
        co_return std::current_exception();
    }
}

}

}
