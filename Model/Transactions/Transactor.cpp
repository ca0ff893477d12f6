/*
 * Runs a transaction in three steps: it is opened, each command goes to the function registered
 * for its exact class, and closing it tells the subscribers. The open transaction and the results
 * so far are the shared state, and a valid current transaction is what marks one as open. The free
 * functions at the end keep the order of the steps and clear that state when a command fails.
 */
#include "Model/Transactions/Transactor.h"

#include "Base/Types/DebugLogger.h"
#include "Base/Types/Response.h"
#include "Engine/Core/Log.h"
#include "Model/Transactions/ApiResults.h"

namespace Nimb::Model {

namespace {

constexpr DebugLogger transactorLogger{"Transactor"};

}

// TryReplaceCommandWithIdentity leaves an IdentityCommand in the list. It needs a method that does
// nothing, or Commit would throw for it.
Transactor::Transactor(TransactionNotifier& notifier) : Notifier(notifier) {
    const CommitMethod identity = BuildCommitMethod([](const IdentityCommand&) {});
    _commitMethods.emplace(identity.CommandType, identity);
}

void Transactor::BeginTransaction(const Transaction& transaction) {
    if (IsTransacting()) {
        throw Exception("이전 Transaction이 끝나지 않았습니다: currentTransaction=" + _current.ToString() +
                        " newTransaction=" + transaction.ToString());
    }
    _current = transaction;
}

std::shared_ptr<const ICommitResult> Transactor::Commit(const ICommand& command) {
    if (!IsTransacting()) throw Exception("현재 Transaction이 적용 중이지 않습니다.");
    const auto method = _commitMethods.find(typeid(command));
    if (method == _commitMethods.end()) {
        throw KeyNotFoundException("No committer knows the command " + TypeName(typeid(command)));
    }
    // A null result is stored too, so that the results keep the same indexes as the commands.
    return _results.emplace_back(method->second.Commit(command));
}

void Transactor::EndTransaction() {
    if (!IsTransacting()) throw Exception("현재 적용 중인 Transaction이 존재하지 않습니다.");
    RunLogged([this] {
        Notifier.NotifyCommand(_current, _results);
        Notifier.NotifyTransaction(_current);
    });
    // Comes after the notifications, which read both fields. Until then the transaction counts as
    // open, so a subscriber that begins another one gets the exception of BeginTransaction.
    AbandonTransaction();
}

void Transactor::AbandonTransaction() {
    _current = {};
    _results.clear();
}

void Transactor::RegisterCommandCommitter(std::shared_ptr<ICommandCommitter> committer) {
    for (CommitMethod& method : committer->IterateCommitMethods()) {
        if (!_commitMethods.try_emplace(method.CommandType, method).second) {
            transactorLogger.Error("이미 추가된 커밋 메소드를 한번더 추가하려했습니다: " + method.CommandName);
        }
    }
    _committers.push_back(std::move(committer));
}

CommitResults TransactorUtils::Commit(Transactor& transactor, const Transaction& transaction) {
    transactor.BeginTransaction(transaction);
    CommitResults results;
    try {
        for (const auto& command : transaction) results.push_back(transactor.Commit(*command));
    } catch (...) {
        // Without this the failed transaction would stay open and the next BeginTransaction would
        // throw.
        transactor.AbandonTransaction();
        throw;
    }
    transactor.EndTransaction();
    return results;
}

CommitResults TransactorUtils::CommitChangesOf(Transactor& transactor, const IApiResultTransaction& answer) {
    // There is none after a name that was refused.
    const ServerChanges& changes = answer.GetTransaction();
    // Commit needs a valid transaction: an invalid one would not count as open, and EndTransaction
    // would throw.
    return changes.IsValid() ? Commit(transactor, changes.Uncommitted()) : CommitResults();
}

CommitResults TransactorUtils::CommitChangesOf(Transactor& transactor, const IFailableApiResultTransaction& answer) {
    const ServerChanges* changes = answer.TryGetTransaction();
    return changes ? Commit(transactor, changes->Uncommitted()) : CommitResults();
}

}
