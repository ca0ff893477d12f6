#pragma once

#include <span>

#include "Engine/Injection/Container.h"
#include "Model/Transactions/CommandCommitter.h"

namespace Nimb::Model {

using CreateCommitter = std::shared_ptr<ICommandCommitter> (*)(Container& container);

void AddCommitter(CreateCommitter create);
std::span<const CreateCommitter> AllCommitters();

// Stands in the source file of each committer, so that no list names them all:
//     const RegisterCommitter<WalletCommandCommitter> registeredWalletCommitter;
template <class Committer>
struct RegisterCommitter {
    RegisterCommitter() {
        AddCommitter([](Container& container) {
            return std::shared_ptr<ICommandCommitter>(container.Instantiate<Committer>());
        });
    }
};

// Makes every committer with the records and tables of a scene. Their order does not matter, because no two know the
// same class of commands.
void RegisterCommandCommitters(Transactor& transactor, Container& container);

}
