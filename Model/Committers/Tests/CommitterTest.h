/*
 * Lets tests commit a command as a transaction and look at the records afterwards. Tests bind
 * their records to the container first; the first commit then builds the committers, and later
 * commits use the same ones.
 */
#pragma once

#include <gmock/gmock.h>

#include "Model/Committers/CommitterRegistry.h"
#include "Model/Transactions/Transactor.h"

namespace Nimb::Model {

// Commits commands to the records that a test binds. Committers that need any others are left out.
class CommitterTest : public testing::Test {
protected:
    template <class Command, class... Arguments>
    std::shared_ptr<const ICommitResult> Commit(Arguments&&... arguments) {
        // Committers are built once, so a record bound after the first commit comes too late for
        // them.
        if (!_transactor) RegisterCommitters();
        const auto transaction = Transaction::Of<Command>(TransactionType(), std::forward<Arguments>(arguments)...);
        // The transaction holds a single command, so the first result is the one wanted.
        return TransactorUtils::Commit(*_transactor, transaction).front();
    }
    // With what the commit told.
    template <class Result, class Command, class... Arguments>
    Result CommitFor(Arguments&&... arguments) {
        // Returns a copy, because the shared result is a temporary. A result of another type
        // throws std::bad_cast.
        return dynamic_cast<const Result&>(*Commit<Command>(std::forward<Arguments>(arguments)...));
    }

    // Declared before the transactor that is built with it, and so destroyed after it.
    TransactionNotifier notifier;
    Container container;

private:
    void RegisterCommitters() {
        _transactor = std::make_unique<Transactor>(notifier);
        for (const CreateCommitter create : AllCommitters()) {
            try {
                // A missing binding throws while the committer is created, which skips this one
                // and goes on with the next.
                _transactor->RegisterCommandCommitter(create(container));
            } catch (const KeyNotFoundException&) {
            }
        }
    }

    std::unique_ptr<Transactor> _transactor;
};

}
