/*
 * Keeps the flag on while a node lies above the last rewarded amount and within the player's
 * experience. Each of these two amounts has its own command, and either one runs Check again. The
 * constructor also runs it once, for the state at the start.
 */
#include "Features/CreatorStudio/Grades/CreatorRewardRedDotFlag.h"

#include <algorithm>

#include "Data/Tables/Creators/CreatorExpTable.h"
#include "Model/Records/Creators/CreatorRecords.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/CreatorCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

CreatorRewardRedDotFlag::CreatorRewardRedDotFlag(const CreatorExpTable& nodes, const UserRecord& user,
                                                 const CreatorRewardRecord& rewards,
                                                 TransactionNotifier& transactionNotifier)
    : _nodes(nodes), _user(user), _rewards(rewards) {
    // The handlers capture this, so they must not outlive the flag. Dispose ends them.
    _subscriptions += transactionNotifier.Subscribe<UpdateCreatorExpCommand>([this](const auto&) { Check(); });
    _subscriptions +=
        transactionNotifier.Subscribe<UpdateCreatorLastRewardedExpCommand>([this](const auto&) { Check(); });
    Check();
}

void CreatorRewardRedDotFlag::Check() {
    // With 100 rewarded and an experience of 250, a node at 200 turns it on, while nodes at 100
    // and 300 do not.
    SetValueAndNotify(std::ranges::any_of(_nodes, [this](const CreatorExpInfo& node) {
        return node.CreatorExp > _rewards.LastRewardedExp && node.CreatorExp <= _user.Creator.Exp;
    }));
}

}
