#pragma once

#include <any>
#include <exception>

#include "Base/Types/TimeValues.h"
#include "Model/Transactions/Transaction.h"

// What a call to the server hands back besides its answer: the changes that the caller may commit. A result that is
// dropped changes nothing.
namespace Nimb::Model {

struct IApiResultTransaction {
    virtual ~IApiResultTransaction() = default;
    virtual const Model::Transaction& GetTransaction() const = 0;
};

struct IFailableApiResultTransaction {
    virtual ~IFailableApiResultTransaction() = default;
    // Null when there is nothing to commit, as after a failed call.
    virtual const Model::Transaction* TryGetTransaction() const = 0;
};

class ApiResult : public IApiResultTransaction {
public:
    ApiResult(Model::Transaction transaction, std::any payload = {})
        : Transaction(std::move(transaction)), Payload(std::move(payload)) {}

    Model::Transaction Transaction;
    // Mostly the answer, as std::shared_ptr<const ...>.
    std::any Payload;

    const Model::Transaction& GetTransaction() const override { return Transaction; }
};

class FailableApiResult : public IFailableApiResultTransaction {
public:
    FailableApiResult(Model::Transaction transaction, UtcTime requestTime, std::any payload = {})
        : Transaction(std::move(transaction)), RequestTime(requestTime), Payload(std::move(payload)) {}
    FailableApiResult(std::exception_ptr exception) : Exception(std::move(exception)) {}

    Model::Transaction Transaction;
    // Null on success.
    std::exception_ptr Exception;
    UtcTime RequestTime;
    std::any Payload;

    bool Success() const { return !Exception; }
    bool Failed() const { return !Success(); }
    const Model::Transaction* TryGetTransaction() const override {
        return Transaction.IsValid() ? &Transaction : nullptr;
    }
};

}
