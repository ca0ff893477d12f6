#pragma once

#include "Model/Transactions/Transaction.h"

namespace Nimb::Model {

// What an answer of the server changes, for those who show it. CommitAsync commits it, so that no change is lost when
// whoever asked has gone.
class ServerChanges : private Transaction {
public:
    ServerChanges() = default;
    ServerChanges(Transaction changes) : Transaction(std::move(changes)) {}

    using Transaction::begin;
    using Transaction::Contains;
    using Transaction::Count;
    using Transaction::CountCommandsWithType;
    using Transaction::end;
    using Transaction::First;
    using Transaction::FirstWithIndex;
    using Transaction::GetCommands;
    using Transaction::IsInvalid;
    using Transaction::IsValid;
    using Transaction::ToString;
    using Transaction::TransactionType;
    using Transaction::TryGet;

    template <class Command>
    std::optional<std::size_t> IndexOf() const {
        return Transaction::IndexOf<Command>();
    }

    // For those who commit at a moment of their own. They have to live as long as the records.
    const Transaction& Uncommitted() const { return *this; }
};

}
