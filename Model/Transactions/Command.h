#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "Base/Types/PlayerTypes.h"
#include "Model/Transactions/Fwd.h"

namespace Nimb::Model {

// One change of the player's records. It never changes itself, and holds all that it needs: the answer that it was made
// from is gone when it is committed.
//     struct UpdateUserLevelCommand : ICommand, AppContextDirtyAttribute,
//                                     CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
//         explicit UpdateUserLevelCommand(Level finalLevel) : FinalLevel(finalLevel) {}
//         Level FinalLevel;
//     };
struct ICommand {
    virtual ~ICommand() = default;
};

// What committing a command can tell, such as how much was gained.
struct ICommitResult {
    virtual ~ICommitResult() = default;
};

// Marks commands that change what telemetry says about the player.
struct AppContextDirtyAttribute {};

// Marks commands that can change the outcome of play conditions of a kind.
struct ICommandPlayConditionDirty {
    PlayConditionTypeKind TypeKind;
};
template <PlayConditionTypeKind Kind>
struct CommandPlayConditionDirtyAttribute : ICommandPlayConditionDirty {
    CommandPlayConditionDirtyAttribute() : ICommandPlayConditionDirty{Kind} {}
};

// Changes nothing. It takes the place of a command that shall not be committed.
struct IdentityCommand : ICommand {
    static const std::shared_ptr<const IdentityCommand>& Instance();
};

class CommandList : public std::vector<std::shared_ptr<const ICommand>> {
public:
    using vector::vector;

    // commands.Add<UpdateUserLevelCommand>(level)
    template <class Command, class... Arguments>
    void Add(Arguments&&... arguments) {
        push_back(std::make_shared<const Command>(std::forward<Arguments>(arguments)...));
    }
};

}
