/*
 * Checks both ends of reading an answer. Most tests build a message by hand, let Read or
 * ParseAndAppendCommands turn it into commands and look at these without committing them. The last
 * one skips the commands and feeds commit results made by hand to ItemUpdateCommitResult.
 */
#include <gmock/gmock.h>

#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/Commands/WalletCommands.h"
#include "Model/Transactions/ItemUpdateCommands.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"
#include "Model/Transactions/Transaction.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"

namespace Nimb::Model {

using testing::ElementsAre;

namespace {

// The amount before is 10, so a negative amount makes a spend: -5 goes from 10 to 5.
Protocol::ProtoCurrencyUpdatePair GainOf(Protocol::ProtoCurrencyType type, int amount) {
    Protocol::ProtoCurrencyUpdatePair pair;
    pair.set_currencytype(type);
    pair.mutable_updateresult()->set_beforefreeamount(10);
    pair.mutable_updateresult()->set_afterfreeamount(10 + amount);
    return pair;
}

// The transaction type and the time are mere filler; wrapping the list in a Transaction gives the
// tests its lookups by class.
Transaction Read(const Protocol::ProtoItemUpdateResult& update, FireUIChangeSignalFlag shownAtOnce) {
    CommandList commands;
    ItemUpdateResultUtils::ParseAndAppendCommands(update, commands, shownAtOnce, UtcTime(1));
    return {TransactionType::LevelUp, commands};
}

}

TEST(ItemUpdates, CountCostumesEvenWithoutAny) {
    const Transaction transaction = Read({}, FireUIChangeSignalFlag::All);
    // An empty message adds one command, the event count of costumes, which does not depend on a
    // costume being there.
    ASSERT_EQ(1U, transaction.Count());
    EXPECT_EQ(0, transaction.First<IncreaseEventCollectingCountCommand>()->Amount);
}

TEST(ItemUpdates, HoldGainsBackUntilTheyHaveFlownToTheirPlace) {
    using enum Protocol::ProtoCurrencyType;
    struct Case {
        Protocol::ProtoCurrencyType Currency;
        int Amount;
        FireUIChangeSignalFlag ShownAtOnce;
        bool IsShown;
    };
    for (const auto& [currency, amount, shownAtOnce, isShown] : {
             // The same gain is held back without its flag and shown with it, while the spend
             // shows without any flag.
             Case{GreenEssence, 5, FireUIChangeSignalFlag::None, false},
             Case{GreenEssence, 5, FireUIChangeSignalFlag::GreenEssence, true},
             Case{GreenEssence, -5, FireUIChangeSignalFlag::None, true},
         }) {
        CommandList commands;
        ItemUpdateResultUtils::ParseAndAppendCommands(GainOf(currency, amount), commands, shownAtOnce);
        const Transaction transaction(TransactionType::LevelUp, commands);
        EXPECT_EQ(isShown, transaction.First<UpdateGreenEssenceCommand>()->ApplyToUI);
        EXPECT_EQ(10 + amount, transaction.First<UpdateGreenEssenceCommand>()->FinalAmount.GetTotalValue());
        // The collecting count goes up for gains and leaves spends out.
        EXPECT_EQ(amount > 0, transaction.Contains<IncreaseCollectingDetailCommand>());
    }
}

TEST(ItemUpdates, LeaveTheWalletAloneWhenNoAmountCame) {
    Protocol::ProtoItemUpdateResult update;
    // The pair names a currency but has no update result, which must not be read as an amount of
    // zero.
    update.add_currencyupdateresult()->set_currencytype(Protocol::ProtoCurrencyType::Crystal);
    EXPECT_FALSE(Read(update, FireUIChangeSignalFlag::All).Contains<UpdateCrystalCommand>());
}

TEST(ItemUpdates, BringTheBlocksOfABlueprintAlong) {
    Protocol::ProtoItemUpdateResult update;
    auto& item = *update.add_blueprintitemaddresults();
    item.set_blueprintitemguid(BlueprintItemGuid(Guid::New()).ToByteString());
    item.mutable_simpleblueprintinfo()->set_blueprintguidbytes(BlueprintGuid(Guid::New()).ToByteString());
    // The same message is read twice, and just the mark set in between differs. The blueprint
    // itself is left unset: the commands for its blocks are appended without asking whether there
    // are any.
    EXPECT_FALSE(Read(update, FireUIChangeSignalFlag::All).Contains<TryUnlockBlockCommand>());
    item.set_withvesk(true);
    EXPECT_TRUE(Read(update, FireUIChangeSignalFlag::All).Contains<TryUnlockBlockCommand>());
}

TEST(ItemUpdateCommitResult, AddsWhatTheCommitsTold) {
    auto unlocked = std::make_shared<UnlockBlockCommitResult>();
    unlocked->NewlyUnlockedBlockKeys = {BlockKey(7)};
    auto acquired = std::make_shared<UpdateSpecialBlockInventoryCommitResult>();
    acquired->NewlyAcquiredBlockKeys = {BlockKey(8)};
    // The acquired block stands before the unlocked one, with a null between them as left by a
    // commit that tells nothing. Key 7 is still expected ahead of 8, because unlocked blocks are
    // collected first.
    const std::vector<std::shared_ptr<const ICommitResult>> results{acquired, nullptr, unlocked};
    const RewardGroup rewards({RewardPair(BlockKey(8), 2), RewardPair(BlockKey(7), 1)});
    const ItemUpdateCommitResult result(rewards, results);
    EXPECT_THAT(result.NewBlockKeys, ElementsAre(BlockKey(7), BlockKey(8)));
    // Nothing to merge, so the order stays.
    EXPECT_THAT(std::vector(result.RewardGroup.begin(), result.RewardGroup.end()),
                ElementsAre(RewardPair(BlockKey(8), 2), RewardPair(BlockKey(7), 1)));
}

}
