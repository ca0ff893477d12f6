#pragma once

#include "Model/Transactions/CommandCommitter.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Model {

// Hands each command of a transaction to the one function that knows its class, then lets subscribers know. Callers
// use TransactorUtils, which keeps the order of the three steps.
class Transactor {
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
CommitResults Commit(Transactor& transactor, const IApiResultTransaction& result);
// Throws the error of a failed result.
CommitResults ForceCommit(Transactor& transactor, const FailableApiResult& result);
// Throws an InvalidOperationException when there is nothing to commit.
CommitResults ForceCommit(Transactor& transactor, const IFailableApiResultTransaction& result);
// False when the result has nothing to commit.
bool TryCommit(Transactor& transactor, const IFailableApiResultTransaction& result, CommitResults* results = nullptr);
bool TryCommit(Transactor& transactor, const Response<Transaction>& response);

}

}
