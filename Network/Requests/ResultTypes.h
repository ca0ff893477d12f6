/*
 * Wraps the answer of a call, or its error, together with the changes that follow from it, and
 * converts some of these forms to the common API results. The direct forms hold an answer for
 * certain; the others hold a response that is either an answer or an error. The forms with changes
 * build on those without and add access to the changes through an interface.
 */
#pragma once

#include "Base/Types/Response.h"
#include "Model/Transactions/ApiResults.h"
#include "Network/Requests/Fwd.h"

// What the API classes return, one form for each policy, with and without changes. Each operation has an alias beside
// it:
//     using FollowApiResult = TrySendResult<Protocol::ProtoFollowRes, FollowError>;
namespace Nimb::Network {

template <class TResponse>
class SendResult : public IApiResultTransaction {
public:
    SendResult(std::shared_ptr<const TResponse> response, ServerChanges transaction)
        : Response(std::move(response)), Transaction(std::move(transaction)) {}

    std::shared_ptr<const TResponse> Response;
    ServerChanges Transaction;

    // Refers to the member, so it is valid only as long as this result.
    const ServerChanges& GetTransaction() const override { return Transaction; }
    operator ApiResult() const { return ApiResult(Transaction, Response); }
};

template <class TResponse, class TError>
class TrySendResponse {
public:
    // Not explicit, so a plain response converts by itself.
    TrySendResponse(Base::Response<TResponse, TError> response) : Response(std::move(response)) {}

    Base::Response<TResponse, TError> Response;

    bool Success() const { return Response.Success(); }
    bool Failed() const { return Response.Failed(); }
    // Null on failure.
    std::shared_ptr<const TResponse> TryGetResponse() const { return Response.TryGetResult(); }
    // Empty on success.
    std::optional<TError> TryGetError() const { return Response.TryGetError(); }
};

template <class TResponse, class TError>
class TrySendResult : public TrySendResponse<TResponse, TError>, public IFailableApiResultTransaction {
public:
    TrySendResult(Base::Response<TResponse, TError> response, ServerChanges transaction)
        : TrySendResponse<TResponse, TError>(std::move(response)), Transaction(std::move(transaction)) {}
    // For an error that is known without an answer: the changes are left empty.
    TrySendResult(TError error) : TrySendResult(Base::Response<TResponse, TError>(error), {}) {}

    ServerChanges Transaction;

    // Null depends on the changes alone, not on whether the call failed. The pointer leads into
    // this object and must not outlive it.
    const ServerChanges* TryGetTransaction() const override { return Transaction.IsValid() ? &Transaction : nullptr; }
};

template <class TResponse>
class TrySendIndirectResponse {
public:
    TrySendIndirectResponse(Base::Response<TResponse> response) : Response(std::move(response)) {}

    Base::Response<TResponse> Response;

    bool Success() const { return Response.Success(); }
    bool Failed() const { return Response.Failed(); }
    // Null on failure.
    std::shared_ptr<const TResponse> TryGetResponse() const { return Response.TryGetResult(); }
    // Without changes of its own, this form hands on empty ones.
    operator FailableApiResult() const { return ToFailable({}); }

protected:
    // Both conversions come here. The failure must be handled first, since only then is the
    // exception read, and a failed result carries neither the changes nor the request time.
    FailableApiResult ToFailable(const ServerChanges& transaction) const {
        if (Failed()) return std::make_exception_ptr(*Response.Exception);
        return FailableApiResult(transaction, Response.RequestTime(), TryGetResponse());
    }
};

template <class TResponse>
class TrySendIndirectResult : public TrySendIndirectResponse<TResponse>, public IFailableApiResultTransaction {
public:
    TrySendIndirectResult(Base::Response<TResponse> response, ServerChanges transaction)
        : TrySendIndirectResponse<TResponse>(std::move(response)), Transaction(std::move(transaction)) {}

    ServerChanges Transaction;

    const ServerChanges* TryGetTransaction() const override { return Transaction.IsValid() ? &Transaction : nullptr; }
    // Hides the conversion of the base, which would drop the changes. It is not virtual, so
    // converting through a reference to the base still gives empty ones.
    operator FailableApiResult() const { return this->ToFailable(Transaction); }
};

}
