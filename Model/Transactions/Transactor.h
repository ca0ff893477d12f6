#pragma once

#include "Engine/Tasks/Task.h"
#include "Model/Transactions/CommandCommitter.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Model {

// Hands each command of a transaction to the one function that knows its class, then lets subscribers know. Callers
// use TransactorUtils, which keeps the order of the three steps.
class Transactor : public Object {
public:
    explicit Transactor(TransactionNotifier& notifier);

    TransactionNotifier& Notifier;

    // What is committed already stays so when a later step throws; nobody is told then.
    void BeginTransaction(const Transaction& transaction);
    std::shared_ptr<const ICommitResult> Commit(const ICommand& command);
    // What subscribers throw is logged.
    void EndTransaction();
    // Forgets an open transaction without telling anyone.
    void AbandonTransaction();

    // Of several that know a class of commands, the first one keeps it.
    void RegisterCommandCommitter(std::shared_ptr<ICommandCommitter> committer);

private:
    bool IsTransacting() const { return _current.IsValid(); }

    std::unordered_map<std::type_index, CommitMethod> _commitMethods;
    std::vector<std::shared_ptr<ICommandCommitter>> _committers;
    CommitResults _results;
    Transaction _current;
};

namespace TransactorUtils {

// Returns what the commit of each command told; null for most.
CommitResults Commit(Transactor& transactor, const Transaction& transaction);

// For CommitAsync. They commit nothing after a failed call.
CommitResults CommitChangesOf(Transactor& transactor, const IApiResultTransaction& answer);
CommitResults CommitChangesOf(Transactor& transactor, const IFailableApiResultTransaction& answer);

}

template <class Result>
struct Committed {
    Result Answer;
    CommitResults Commits;
};

// Commits what the server answers, even when whoever asked has gone by then: the flow belongs to the transactor.
//     const auto [answer, commits] = co_await CommitAsync(_transactor, _api.SaveAsync(name));
template <class Result>
Task<Committed<Result>> CommitAsync(Transactor& transactor, Task<Result> request) {
    Result answer = co_await request;
    CommitResults commits = TransactorUtils::CommitChangesOf(transactor, answer);
    co_return Committed<Result>{std::move(answer), std::move(commits)};
}

}
