#include "Model/Committers/CommitterRegistry.h"

#include "Model/Transactions/Transactor.h"

namespace Nimb::Model {

namespace {

// Made on first use: the committers register themselves before any order of source files is certain.
std::vector<CreateCommitter>& RegisteredCommitters() {
    static std::vector<CreateCommitter> committers;
    return committers;
}

}

void AddCommitter(CreateCommitter create) { RegisteredCommitters().push_back(create); }

std::span<const CreateCommitter> AllCommitters() { return RegisteredCommitters(); }

void RegisterCommandCommitters(Transactor& transactor, Container& container) {
    for (const CreateCommitter create : AllCommitters()) transactor.RegisterCommandCommitter(create(container));
}

}
