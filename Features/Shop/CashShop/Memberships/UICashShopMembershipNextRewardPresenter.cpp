/*
 * Finds the next reward that a member has still to reach by paying, and shows one item of it.
 * LoadContents picks the entry from the order count and sets the state, GetRewardPairToDisplay
 * cuts its rewards down to one, and ShowReward fills the slot. When nothing is left to reach, the
 * controller gets the None state and the rest is skipped.
 */
#include "Features/Shop/CashShop/Memberships/UICashShopMembershipNextRewardPresenter.h"

#include <algorithm>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICashShopMembershipNextRewardPresenter> registeredUICashShopMembershipNextRewardPresenter;
}

void UICashShopMembershipNextRewardPresenter::LoadContents(const std::vector<AccumulatedPaymentRewardInfo>& infos,
                                                           std::int64_t currentOrderCount) {
    // Takes the first match in list order, so the nearest reward is found if the counts ascend.
    // With counts 3, 6 and 12, a player at 3 gets the entry for 6, since the comparison is strict,
    // and a player at 12 gets none.
    const auto next =
        std::ranges::find_if(infos, [=](const auto& info) { return info.AccumulatedPaymentCount > currentOrderCount; });
    const NextReward state = next == infos.end() ? NextReward::None : NextReward::Available;
    _nextRewardAvailableFSMController->SetStateWithoutTransition(static_cast<int>(state));
    // Beyond this point next is dereferenced, which the end iterator does not allow.
    if (state == NextReward::None) return;
    _nextBenefitOrderCountText->Text = TextRepoUtils::Format(
        *_textRepo, MembershipTextKeys::AccumulatedPaymentCountFormatForReward, next->AccumulatedPaymentCount);
    ShowReward(GetRewardPairToDisplay(next->RewardItems.ToRewardGroup()));
}

RewardPair UICashShopMembershipNextRewardPresenter::GetRewardPairToDisplay(const RewardGroup& rewardGroup) {
    const std::vector<RewardPair> rewards = rewardGroup.ConvertToDisplayRewardPairs();
    // For an empty range min_element returns the end, which must not be dereferenced below.
    if (rewards.empty()) throw ArgumentException("Members get nothing for their payments.");
    // The lowest rank wins, and among equals the first one. A currency, block A and block B have
    // the ranks 1, 0 and 0, so block A is shown.
    return *std::ranges::min_element(rewards, {}, [](const RewardPair& reward) {
        return reward.Key.Type == ItemType::Block ? 0 : reward.Key.Type == ItemType::Currency ? 1 : 2;
    });
}

// Players have normal blocks without end, so they see what it is called instead of how many there are.
void UICashShopMembershipNextRewardPresenter::ShowReward(const RewardPair& reward) const {
    const auto block = reward.Key.TryCast<BlockKey>();
    // The table is asked just for keys that are blocks; for anything else block is empty and the
    // left side stops the lookup.
    const bool isNormalBlock = block && !(*_blockDetailTable)[*block].IsSpecialBlock();
    _rewardSlotFSMController->SetStateWithoutTransition(
        static_cast<int>(isNormalBlock ? RewardSlot::NormalBlock : RewardSlot::Other));
    const TextKey name = isNormalBlock ? (*_blockDetailTable)[*block].Name : TextKey();
    // Special blocks and other items leave the name empty, so their label is switched off. It is
    // set at every load because the slot is used again for other rewards.
    _blockNameText->Owner().SetActive(!name.IsNullOrEmpty());
    if (!name.IsNullOrEmpty()) _blockNameText->Text = (*_textRepo)[name];
    _itemInfo->LoadContents(reward.Key);
    isNormalBlock ? _itemInfo->HideAmount() : _itemInfo->SetAmount(reward.Amount);
}

void UICashShopMembershipNextRewardPresenter::Describe(
    ComponentRecord<UICashShopMembershipNextRewardPresenter>& record) {
    using Self = UICashShopMembershipNextRewardPresenter;
    record.Fields<&Self::_nextBenefitOrderCountText, &Self::_itemInfo, &Self::_rewardSlotFSMController,
                  &Self::_nextRewardAvailableFSMController, &Self::_blockNameText>();
    record.Injects<&Self::_textRepo, &Self::_blockDetailTable>();
}

}
