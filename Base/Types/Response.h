#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "Base/Types/DebugLogger.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base {

// As the transport numbers them.
enum class StatusCode {
    OK,
    Cancelled,
    Unknown,
    InvalidArgument,
    DeadlineExceeded,
    NotFound,
    AlreadyExists,
    PermissionDenied,
    ResourceExhausted,
    FailedPrecondition,
    Aborted,
    OutOfRange,
    Unimplemented,
    Internal,
    Unavailable,
    DataLoss,
    Unauthenticated,
};

// A call to the server that failed. The detail is the server's name for the error.
struct RpcException : Exception {
    RpcException(Base::StatusCode statusCode, const std::string& detail);

    Base::StatusCode StatusCode;
    std::string Detail;
};

// Reading what a failed call does not have is a fault of the caller.
[[noreturn]] void ThrowNoResult();
[[noreturn]] void ThrowNoRequestTime();

template <class T>
std::string ResultText(const T& result) {
    if constexpr (requires { result.ShortDebugString(); }) {
        return result.ShortDebugString();
    } else {
        return LogText(result);
    }
}

// The outcome of a call to the server, whatever it answers.
class ResponseBase {
public:
    // Empty on success.
    std::optional<RpcException> Exception;
    // What to tell the player; mostly empty.
    std::string ErrorNotiMessage;

    bool Success() const { return !Exception; }
    bool Failed() const { return !Success(); }
    // Empty on success.
    std::string ErrorStr() const { return Exception ? Exception->Detail : std::string(); }
    UtcTime RequestTime() const;

protected:
    explicit ResponseBase(UtcTime requestTime) : _requestTime(requestTime) {}
    ResponseBase(RpcException exception, std::string errorNotiMessage)
        : Exception(std::move(exception)), ErrorNotiMessage(std::move(errorNotiMessage)) {}
    std::string ErrorText() const;

private:
    UtcTime _requestTime;
};

// Holds either the server's message or the failure. With a second type, the failure is one of the errors that the call
// expects. Copies share the message, which may be large.
template <class T, class TError>
class Response;

template <class T>
class Response<T, void> : public ResponseBase {
public:
    Response(std::shared_ptr<const T> result, UtcTime requestTime)
        : ResponseBase(requestTime), _result(std::move(result)) {}
    Response(T result, UtcTime requestTime) : Response(std::make_shared<const T>(std::move(result)), requestTime) {}
    Response(RpcException exception, std::string errorNotiMessage = {})
        : ResponseBase(std::move(exception), std::move(errorNotiMessage)) {}
    Response(std::pair<RpcException, std::string> failure)
        : Response(std::move(failure.first), std::move(failure.second)) {}

    const T& Result() const {
        if (Failed()) ThrowNoResult();
        return *_result;
    }
    // Null on failure.
    std::shared_ptr<const T> TryGetResult() const { return _result; }
    std::string ToString() const { return Success() ? ResultText(*_result) : ErrorText(); }

private:
    std::shared_ptr<const T> _result;
};

template <class T, class TError>
class Response {
public:
    Response(std::shared_ptr<const T> result, UtcTime requestTime)
        : _result(std::move(result)), _requestTime(requestTime) {}
    Response(T result, UtcTime requestTime) : Response(std::make_shared<const T>(std::move(result)), requestTime) {}
    Response(TError error) : Error(error) {}

    // Empty on success.
    std::optional<TError> Error;

    bool Success() const { return !Error; }
    bool Failed() const { return !Success(); }
    const T& Result() const {
        if (Failed()) ThrowNoResult();
        return *_result;
    }
    UtcTime RequestTime() const {
        if (Failed()) ThrowNoRequestTime();
        return _requestTime;
    }
    // Null on failure.
    std::shared_ptr<const T> TryGetResult() const { return _result; }
    std::optional<TError> TryGetError() const { return Error; }
    std::string ToString() const { return Success() ? ResultText(*_result) : EnumName(*Error); }

private:
    std::shared_ptr<const T> _result;
    UtcTime _requestTime;
};

// One letter for each kind of inventory, as developer requests name them.
namespace RequestConst {

inline constexpr std::string_view SpecialBlockInventoryKind = "b";
inline constexpr std::string_view FunctionalItemInventoryKind = "f";
inline constexpr std::string_view MannequinBlockInventoryKind = "m";
inline constexpr std::string_view CostumeInventoryKind = "c";
inline constexpr std::string_view BadgeInventoryKind = "a";
inline constexpr std::string_view ProfileCardBackgroundInventoryKind = "p";

constexpr bool IsFunctionalItemInventory(std::string_view value) { return value == FunctionalItemInventoryKind; }
constexpr bool IsCostumeItemInventory(std::string_view value) { return value == CostumeInventoryKind; }

}

}
