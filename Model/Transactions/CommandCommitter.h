#pragma once

#include <functional>
#include <typeindex>

#include "Engine/Core/TypeName.h"
#include "Model/Transactions/Command.h"

namespace Nimb::Model {

struct CommitMethod {
    std::type_index CommandType;
    std::string CommandName;
    std::function<std::shared_ptr<const ICommitResult>(const ICommand&)> Commit;
};

// Applies the commands of one subject to the records that it was made with.
//     std::vector<CommitMethod> WalletCommandCommitter::IterateCommitMethods() {
//         return {
//             BuildCommitMethod([this](const UpdateCrystalCommand& command) { _wallet.Crystal = command.FinalAmount;
//             }),
//             ...
struct ICommandCommitter {
    virtual ~ICommandCommitter() = default;
    virtual std::vector<CommitMethod> IterateCommitMethods() = 0;
};

namespace CommandCommitterUtils {

template <class Command, class Result>
CommitMethod Build(std::function<Result(const Command&)> commit) {
    auto run = [commit = std::move(commit)](const ICommand& any) -> std::shared_ptr<const ICommitResult> {
        const auto& command = static_cast<const Command&>(any);
        if constexpr (std::is_void_v<Result>) {
            commit(command);
            return nullptr;
        } else if constexpr (std::is_base_of_v<ICommitResult, Result>) {
            return std::make_shared<const Result>(commit(command));
        } else {
            return commit(command);
        }
    };
    return {typeid(Command), TypeName<Command>(), std::move(run)};
}

}

// The commit function takes the command and returns nothing, a commit result, or a std::shared_ptr to one.
template <class Commit>
CommitMethod BuildCommitMethod(Commit commit) {
    return CommandCommitterUtils::Build(std::function(std::move(commit)));
}

}
