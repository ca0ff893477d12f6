/*
 * Gives the player what one entry of the reward table lists and returns the script that tells the
 * client the same. Each reward is both booked through Belongings and written as a line of the
 * script, so the two must stay in step.
 */
#include "Server/Players/Rewards.h"

#include "Base/Types/EnumHelper.h"
#include "Data/Tables/Rewards/RewardTable.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"

namespace Nimb::Server::Rewards {

RewardScript Give(Caller& caller, int rewardKey) {
    RewardScript script;
    Belongings belongings(caller);
    for (const RewardPair& reward : caller.Rules.Get<Data::RewardTable>()[rewardKey].RewardGroup()) {
        const std::string amount = std::to_string(reward.Amount);
        if (const auto item = reward.Key.TryCast<FunctionalItemKey>()) {
            belongings.Change(Protocol::FUNCTIONAL, item->GetValue(), reward.Amount);
            // An item's line has its key as a fourth word; a currency is named by its kind alone.
            script.Rewards.push_back({{"Get", "FunctionalItem", item->ToString(), amount}});
        } else {
            const auto currency = reward.Key.Cast<ItemCurrencyType>();
            belongings.Receive(currency, reward.Amount);
            script.Rewards.push_back({{"Get", EnumName(currency), amount}});
        }
    }
    return script;
}

}
