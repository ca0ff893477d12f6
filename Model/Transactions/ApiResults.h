#pragma once

#include <any>
#include <exception>

#include "Base/Types/TimeValues.h"
#include "Model/Transactions/ServerChanges.h"

// What a call to the server hands back besides its answer: what has changed. CommitAsync takes both.
namespace Nimb::Model {

struct IApiResultTransaction {
    virtual ~IApiResultTransaction() = default;
    virtual const ServerChanges& GetTransaction() const = 0;
};

struct IFailableApiResultTransaction {
    virtual ~IFailableApiResultTransaction() = default;
    // Null when there is nothing to commit, as after a failed call.
    virtual const ServerChanges* TryGetTransaction() const = 0;
};

class ApiResult : public IApiResultTransaction {
public:
    ApiResult(ServerChanges transaction, std::any payload = {})
        : Transaction(std::move(transaction)), Payload(std::move(payload)) {}

    ServerChanges Transaction;
    // Mostly the answer, as std::shared_ptr<const ...>.
    std::any Payload;

    const ServerChanges& GetTransaction() const override { return Transaction; }
};

class FailableApiResult : public IFailableApiResultTransaction {
public:
    FailableApiResult(ServerChanges transaction, UtcTime requestTime, std::any payload = {})
        : Transaction(std::move(transaction)), RequestTime(requestTime), Payload(std::move(payload)) {}
    FailableApiResult(std::exception_ptr exception) : Exception(std::move(exception)) {}

    ServerChanges Transaction;
    // Null on success.
    std::exception_ptr Exception;
    UtcTime RequestTime;
    std::any Payload;

    bool Success() const { return !Exception; }
    bool Failed() const { return !Success(); }
    const ServerChanges* TryGetTransaction() const override { return Transaction.IsValid() ? &Transaction : nullptr; }
};

}
