/*
 * Turns the server's answers about blueprint rewards into the game's own reward entries. Asking
 * for the list is a plain request, while both ways of receiving go through CommitAsync with the
 * transactor. All three end in RewardsOf, which converts entry by entry. Experience and credit are
 * not read from the message but worked out from its grade, block count and sales together with the
 * settings.
 */
#include "Features/CreatorStudio/Rewards/PublishedBlueprintApiProcessor.h"

#include "Base/Types/Value.h"
#include "Data/Tables/Blueprints/BlueprintGradeTable.h"
#include "Data/Tables/Blueprints/BlueprintSettings.h"
#include "Data/Tables/Creators/CreatorSettings.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/BlueprintApi.h"
#include "Protocol/Entities/Blueprint.pb.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {

// The server counts the kinds in another order.
BlueprintRewardType KindOf(const Protocol::ProtoBlueprintReceivableReward& reward) {
    // Mapped by name because a cast would mix up the kinds. An unknown kind throws, and since
    // RewardsOf does not catch it, one such entry fails the whole list.
    switch (reward.rewardtype()) {
        case Protocol::BlueprintRegistration: return BlueprintRewardType::Registration;
        case Protocol::BlueprintGradeUp: return BlueprintRewardType::GradeUp;
        case Protocol::BlueprintSellReward: return BlueprintRewardType::SellReward;
        default: ThrowOutOfRange("proto", static_cast<int>(reward.rewardtype()));
    }
}

}

// Fits any response that has a receivablerewardlist, so the three calls can share it.
template <class Response>
PublishedBlueprintApiProcessor::Rewards PublishedBlueprintApiProcessor::RewardsOf(const Response& response) const {
    // Keeps the order of the server and merges nothing: two entries for one blueprint stay two. An
    // empty list gives an empty vector.
    Rewards rewards;
    for (const auto& reward : response.receivablerewardlist()) {
        rewards.push_back(CreatePublishedBlueprintReward(reward));
    }
    return rewards;
}

Task<PublishedBlueprintApiProcessor::Rewards> PublishedBlueprintApiProcessor::GetRewardListAsync() {
    co_return RewardsOf(*co_await _blueprintApi.GetReceivableBlueprintRewardListAsync());
}

Task<PublishedBlueprintApiProcessor::Rewards> PublishedBlueprintApiProcessor::ReceiveRewardAsync(
    BlueprintGuid blueprintGuid, BlueprintRewardType rewardType) {
    // The API takes the kind first and the blueprint second, the reverse of this method's own
    // order.
    const auto [answer, commits] =
        co_await CommitAsync(_transactor, _blueprintApi.ReceiveBlueprintRewardAsync(rewardType, blueprintGuid));
    co_return RewardsOf(*answer.Response);
}

Task<PublishedBlueprintApiProcessor::Rewards> PublishedBlueprintApiProcessor::ReceiveRewardAllAsync() {
    const auto [answer, commits] = co_await CommitAsync(_transactor, _blueprintApi.ReceiveAllBlueprintRewardAsync());
    co_return RewardsOf(*answer.Response);
}

PublishedBlueprintReward PublishedBlueprintApiProcessor::CreatePublishedBlueprintReward(
    const Protocol::ProtoBlueprintReceivableReward& reward) const {
    // Worked out once, since experience and credit both build on it. Without an amount the price
    // keeps its default value.
    const BlockPiece price =
        reward.has_amount() ? _blueprintSettings.BlueprintPrice.Calculate(reward.grade(), reward.totalblockamount())
                            : BlockPiece();
    // An absent amount reads as 0 in protobuf, so SalesCount is then 0. That is why has_amount is
    // asked where absent and zero must differ.
    return {.BlueprintGuid = BlueprintGuid::FromByteString(reward.blueprintguidbytes()),
            .RewardType = KindOf(reward),
            .SalesCount = reward.amount(),
            .NoRewardSalesCount = reward.norewardamount(),
            .Grade = reward.grade(),
            .Exp = ExpOf(reward, price),
            .CreatorCredit = reward.has_amount()
                                 ? _creatorSettings.CreatorCredit.Calculate(reward.grade(), reward.amount(), price)
                                 : CreatorCredit()};
}

CreatorExp PublishedBlueprintApiProcessor::ExpOf(const Protocol::ProtoBlueprintReceivableReward& reward,
                                                 BlockPiece price) const {
    const CreatorExpSettings& settings = _creatorSettings.CreatorExp;
    // Publishing pays by the number of blocks and a new grade by its row in the table, so neither
    // looks at the amount. Sales leave the switch and are paid below.
    switch (KindOf(reward)) {
        case BlueprintRewardType::Registration: return settings.GetRegistrationReward(reward.totalblockamount());
        case BlueprintRewardType::GradeUp: return _blueprintGradeTable[reward.grade()].GradeUpReward.CreatorExp;
        case BlueprintRewardType::SellReward: break;
    }
    // Only sales get here. Without an amount they bring the default experience.
    return reward.has_amount() ? settings.Calculate(reward.grade(), reward.amount(), price) : CreatorExp();
}

}
