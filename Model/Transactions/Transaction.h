#pragma once

#include <optional>
#include <string>

#include "Engine/Core/Errors.h"
#include "Engine/Core/TypeName.h"
#include "Model/Transactions/Command.h"
#include "Model/Transactions/TransactionType.h"

namespace Nimb::Model {

// What an answer of the server changes. Copies share their commands. The default one is invalid: it is what a failed
// call has in its place.
struct Transaction {
    Transaction() = default;
    Transaction(Model::TransactionType transactionType, CommandList commands)
        : TransactionType(transactionType), Commands(std::make_shared<CommandList>(std::move(commands))) {}
    // With one command: Transaction::Of<SetUserNameCommand>(TransactionType::EditUserNickname, name)
    template <class Command, class... Arguments>
    static Transaction Of(Model::TransactionType transactionType, Arguments&&... arguments) {
        return Transaction(transactionType, {std::make_shared<const Command>(std::forward<Arguments>(arguments)...)});
    }

    Model::TransactionType TransactionType{};
    std::shared_ptr<CommandList> Commands;

    bool IsValid() const { return Commands != nullptr; }
    bool IsInvalid() const { return !IsValid(); }
    std::size_t Count() const { return Commands ? Commands->size() : 0; }
    CommandList::const_iterator begin() const { return List().begin(); }
    CommandList::const_iterator end() const { return List().end(); }
    // The name of its type.
    std::string ToString() const;

    // The look-ups below find the first command of a class or of one that derives from it, unless they say exact.
    template <class Command>
    int CountCommandsWithType() const {
        return static_cast<int>(GetCommands<Command>().size());
    }
    // Null when there is none.
    template <class Command>
    std::shared_ptr<const Command> TryGet() const {
        for (const auto& command : *this) {
            if (auto found = std::dynamic_pointer_cast<const Command>(command)) return found;
        }
        return nullptr;
    }
    // Throws a KeyNotFoundException when there is none.
    template <class Command>
    std::shared_ptr<const Command> First() const {
        return FirstWithIndex<Command>().first;
    }
    template <class Command>
    std::pair<std::shared_ptr<const Command>, std::size_t> FirstWithIndex() const {
        for (std::size_t index = 0; index < Count(); ++index) {
            if (auto found = std::dynamic_pointer_cast<const Command>((*Commands)[index])) return {found, index};
        }
        throw KeyNotFoundException(TypeName<Command>());
    }
    template <class Command>
    std::vector<std::shared_ptr<const Command>> GetCommands() const {
        std::vector<std::shared_ptr<const Command>> found;
        for (const auto& command : *this) {
            if (auto match = std::dynamic_pointer_cast<const Command>(command)) found.push_back(std::move(match));
        }
        return found;
    }

    // Exact.
    template <class Command>
    std::optional<std::size_t> IndexOf() const {
        return IndexOf(typeid(Command));
    }
    template <class Command>
    bool Contains() const {
        return IndexOf<Command>().has_value();
    }
    // Exact. Takes the first one out of what will be committed, for all copies, and returns it; null when there is
    // none. The places of the others stay.
    template <class Command>
    std::shared_ptr<const Command> TryReplaceCommandWithIdentity() const {
        const auto index = IndexOf<Command>();
        if (!index) return nullptr;
        return std::static_pointer_cast<const Command>(std::exchange((*Commands)[*index], IdentityCommand::Instance()));
    }

private:
    const CommandList& List() const;
    std::optional<std::size_t> IndexOf(const std::type_info& command) const;
};

}
