/*
 * Gives a transaction without commands an empty list to walk, so that a loop over an invalid one
 * ends at once.
 */
#include "Model/Transactions/Transaction.h"

#include "Engine/Core/EnumNames.h"

namespace Nimb::Model {

const std::shared_ptr<const IdentityCommand>& IdentityCommand::Instance() {
    static const auto instance = std::make_shared<const IdentityCommand>();
    return instance;
}

std::string Transaction::ToString() const { return EnumName(TransactionType); }

const CommandList& Transaction::List() const {
    static const CommandList none;
    return Commands ? *Commands : none;
}

// typeid of the dereferenced command is its dynamic class, so a derived command does not match its
// base. Without commands Count() is 0 and the null list is not touched.
std::optional<std::size_t> Transaction::IndexOf(const std::type_info& type) const {
    for (std::size_t index = 0; index < Count(); ++index) {
        const ICommand& command = *(*Commands)[index];
        if (typeid(command) == type) return index;
    }
    return std::nullopt;
}

}
