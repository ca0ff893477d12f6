/*
 * Declares the part of a membership cell that shows the next reward for repeated payments.
 * LoadContents is the way in, and two state controllers choose the look of the slot and whether
 * there is a reward at all.
 */
#pragma once

#include "Base/Records/RewardGroup.h"
#include "Data/Tables/Shops/SubscriptionTables.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

// What the player gets for staying a member a little longer.
class UICashShopMembershipNextRewardPresenter : public Component {
public:
    void LoadContents(const std::vector<AccumulatedPaymentRewardInfo>& infos, std::int64_t currentOrderCount);
    // Blocks matter most, then currencies.
    static RewardPair GetRewardPairToDisplay(const RewardGroup& rewardGroup);
    static void Describe(ComponentRecord<UICashShopMembershipNextRewardPresenter>& record);

private:
    // Both enums reach their controllers as plain numbers, NormalBlock and Available as 0, Other
    // and None as 1, so their order has to match the controllers' states.
    enum class RewardSlot { NormalBlock, Other };
    enum class NextReward { Available, None };

    // Expects the one pair that GetRewardPairToDisplay has chosen.
    void ShowReward(const RewardPair& reward) const;

    Handle<UIText> _nextBenefitOrderCountText;
    Handle<Framework::UIContentsLoaderItemInfo> _itemInfo;
    Handle<Framework::SimpleFSMController> _rewardSlotFSMController, _nextRewardAvailableFSMController;
    Handle<UIText> _blockNameText;
    const TextRepo* _textRepo = nullptr;
    const BlockDetailTable* _blockDetailTable = nullptr;
};

}
