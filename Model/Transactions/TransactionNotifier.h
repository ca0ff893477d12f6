#pragma once

#include <functional>
#include <typeindex>
#include <unordered_map>

#include "Engine/Core/Event.h"
#include "Model/Transactions/Transaction.h"

namespace Nimb::Model {

using CommitResults = std::vector<std::shared_ptr<const ICommitResult>>;

// Tells what was changed, once all of a transaction is committed. A subscription ends with what Subscribe returns.
//     _subscriptions += notifier.Subscribe<UpdateUserLevelCommand>([this](const auto& command) { ... });
// A subscriber that wants to commit something itself has to wait until all have heard: co_await Yield().
class TransactionNotifier {
public:
    using TransactionCallback = std::function<void(const Transaction&)>;

    // Called for each transaction of the type.
    Subscription Subscribe(TransactionType type, TransactionCallback callback);
    // Called for all transactions, after those of their type.
    Subscription Subscribe(TransactionCallback callback);

    // Called for each command of exactly this class with nothing, with the command, or with its transaction and it.
    template <class Command, class Callback>
    Subscription Subscribe(Callback callback) {
        return SubscribeCommand(typeid(Command), [callback = std::move(callback)](const CommittedCommand& committed) {
            const auto& command = static_cast<const Command&>(committed.Command);
            if constexpr (std::is_invocable_v<Callback>) {
                callback();
            } else if constexpr (std::is_invocable_v<Callback, const Command&>) {
                callback(command);
            } else {
                callback(committed.Transaction, command);
            }
        });
    }
    // Called with what the commit told, or null.
    template <class Command, class Result>
    Subscription SubscribeResult(std::function<void(const Result*)> callback) {
        return SubscribeCommand(typeid(Command), [callback = std::move(callback)](const CommittedCommand& committed) {
            callback(dynamic_cast<const Result*>(committed.Result));
        });
    }

    // A subscriber's error ends the round: it is logged and thrown on.
    void NotifyCommand(const Transaction& transaction, const CommitResults& results) const;
    void NotifyTransaction(const Transaction& transaction) const;

private:
    struct CommittedCommand {
        const Model::Transaction& Transaction;
        const ICommand& Command;
        const ICommitResult* Result;
    };
    using CommandCallback = std::function<void(const CommittedCommand&)>;

    Subscription SubscribeCommand(std::type_index command, CommandCallback callback);

    std::unordered_map<std::type_index, Event<const CommittedCommand&>> _commands;
    std::unordered_map<TransactionType, Event<const Transaction&>> _types;
    Event<const Transaction&> _all;
};

}
