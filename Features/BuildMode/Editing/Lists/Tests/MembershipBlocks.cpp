#include "Features/BuildMode/Editing/Lists/MembershipBlocks.h"

#include <gtest/gtest.h>

#include "Model/Transactions/Commands/StoreCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {

struct Membership : IMembershipChecker {
    int GetBlockGachaDailyAvailableCountWithBonus(const SpecialBlockGachaMachineInfo&) const override { return 0; }
    bool CanPurchaseMembershipOnlyPackage() const override { return false; }
    std::optional<BlockUse> GetBlockUse() const override { return Use; }
    MembershipType GetLatestBenefitExpireMembershipType(BenefitType) const override { return {}; }

    // Empty at first, which is why the blocks are not available before the first change.
    std::optional<BlockUse> Use;
};

}

TEST(MembershipBlocks, CanBeUsedUntilTheBuildingIsDone) {
    Membership membership;
    TransactionNotifier notifier;
    const BuildModeMembershipBlockAvailability availability(membership, notifier);
    EXPECT_FALSE(availability.Available());
    const auto change = [&](const std::optional<IMembershipChecker::BlockUse>& use) {
        membership.Use = use;
        const auto transaction = Transaction::Of<UpdateMembershipInfoCommand>(TransactionType{}, nullptr);
        // Setting Use alone changes nothing. The availability asks again only when it hears of the
        // command.
        notifier.NotifyCommand(transaction, CommitResults(1));
    };
    change({{UtcTime(5), true}});
    EXPECT_TRUE(availability.Available());
    EXPECT_EQ(UtcTime(5), availability.ExpireTime());
    // The membership is gone: the blocks stay, but the timer does not.
    change({});
    EXPECT_TRUE(availability.Available());
    EXPECT_FALSE(availability.ShowTimer());
}

}
