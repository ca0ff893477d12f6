/*
 * Decides which reward is next and carries out its taking. Whether a reward can be taken rests on
 * two numbers in the record, the index of the last one received and the experience gathered.
 * ReceiveRewardAsync sends the request and commits the answer, after which the state can be asked
 * anew; ShowRewardAsync then presents what came.
 */
#include "Features/LiveOps/MasterLevel/Rewards/VeskMasterRewardPanelServant.h"

#include "Base/Records/RewardCurrencies.h"
#include "Data/Tables/SeasonPass/VeskMasterLevelTable.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Openers/Flows.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/UserApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

const VeskMasterLevelRewardInfo* VeskMasterRewardPanelServant::TryGetActivatedRewardInfo() const {
    const int received = _services.Record.VeskMasterLevelRewardAchieveIndex;
    if (received >= _services.Levels.GetLastRewardIndex()) return nullptr;
    // With 4 received, reward 5 is the sole candidate: if it needs 1200, it is returned at 1200
    // gathered, and null at 1199. Later rewards wait even when their experience is reached.
    const VeskMasterLevelRewardInfo& next = _services.Levels[received + 1];
    return next.VeskMasterExp <= _services.Record.VeskMasterAccumulatedExp ? &next : nullptr;
}

VeskMasterRewardBubbleState VeskMasterRewardPanelServant::StateOf(const VeskMasterLevelRewardInfo& reward) const {
    using enum VeskMasterRewardBubbleState;
    if (reward.Index <= _services.Record.VeskMasterLevelRewardAchieveIndex) return Received;
    // Compares addresses, so the reward must be the table's own entry; a copy would come out as
    // Disable.
    return &reward == TryGetActivatedRewardInfo() ? Active : Disable;
}

Level VeskMasterRewardPanelServant::GetFocusedLevelOnEntry() const {
    const VeskMasterLevelRewardInfo* reward = TryGetActivatedRewardInfo();
    return reward ? reward->Level : _services.User.VeskMasterLevel;
}

int VeskMasterRewardPanelServant::GetLastRewardIndexOfLevel(Level level) const {
    return _services.Levels[level].Last().Index;
}

Task<ItemUpdateCommitResult> VeskMasterRewardPanelServant::ReceiveRewardAsync(int index) {
    const auto [answer, commits] =
        co_await CommitAsync(_services.Transactor, _services.Api.ReceiveVeskMasterLevelRewardAsync(index));
    co_return ItemUpdateCommitResult(answer.Response->itemupdateresult(), commits);
}

Task<> VeskMasterRewardPanelServant::ShowRewardAsync(ItemUpdateCommitResult result, Vector2 hudPosition) {
    const RewardGroup& rewards = result.RewardGroup;
    // Settled before the result is moved on, since rewards refers into it.
    const bool isCurrency = rewards.Count() == 1 && rewards[0].Key.Type == ItemType::Currency;
    if (!isCurrency) return _services.Rewards.RunAsync(std::move(result), {});
    PlayGainEffectAsync(rewards, hudPosition);
    return {};
}

void VeskMasterRewardPanelServant::PlayGainEffectAsync(const RewardGroup& rewards, Vector2 hudPosition) {
    const UICurrencyType shown = FilterOutCurrencyTypes(rewards);
    if (shown == UICurrencyType::None) return;
    _services.Gains.RunWithTopCurrencyListAsync(_services.Currencies, shown, *_services.Panel, rewards, hudPosition);
}

}
