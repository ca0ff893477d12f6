/*
 * Keeps subscribers by command class, by transaction type and for everything, and calls them for a
 * committed transaction. Both rounds go through one wrapper that logs an error with what was being
 * told and throws it on, so an error in one command's round also keeps the later commands from
 * being told.
 */
#include "Model/Transactions/TransactionNotifier.h"

#include "Base/Types/DebugLogger.h"

namespace Nimb::Model {

namespace {

constexpr DebugLogger transactionNotifierLogger{"TransactionNotifier"};

void RunNotification(const std::string& what, const std::function<void()>& notify) {
    try {
        notify();
    } catch (...) {
        transactionNotifierLogger.Error(what + "\nError: " + DescribeError(std::current_exception()));
        throw;
    }
}

}

Subscription TransactionNotifier::Subscribe(TransactionType type, TransactionCallback callback) {
    return _types[type].Subscribe(std::move(callback));
}

Subscription TransactionNotifier::Subscribe(TransactionCallback callback) {
    return _all.Subscribe(std::move(callback));
}

Subscription TransactionNotifier::SubscribeCommand(std::type_index command, CommandCallback callback) {
    return _commands[command].Subscribe(std::move(callback));
}

void TransactionNotifier::NotifyCommand(const Transaction& transaction, const CommitResults& results) const {
    for (std::size_t index = 0; index < transaction.Count(); ++index) {
        const ICommand& command = *(*transaction.Commands)[index];
        // The look-up goes by the exact class, which is what makes the static_cast in Subscribe
        // valid.
        const auto found = _commands.find(typeid(command));
        if (found == _commands.end()) continue;
        // The result is found by the command's index, so the results must be in the order of the
        // commands. A list that is too short makes at() throw, which is logged here as well.
        RunNotification("NotifyCommand => " + TypeName(typeid(command)),
                        [&] { found->second({transaction, command, results.at(index).get()}); });
    }
}

void TransactionNotifier::NotifyTransaction(const Transaction& transaction) const {
    RunNotification("NotifyTransaction => " + transaction.ToString(), [&] {
        const auto found = _types.find(transaction.TransactionType);
        if (found != _types.end()) found->second(transaction);
        _all(transaction);
    });
}

}
