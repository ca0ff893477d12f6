/*
 * Drives a Transactor with small commands made up here, and looks at some real ones besides. In
 * the fixture, Committer adds the gains to _sum while subscribers write words into _heard, so many
 * tests commit something and then compare the two: _sum tells what was committed, _heard who was
 * told and in which order. The last tests do the same for answers that arrive through tasks,
 * including those whose asker has gone.
 */
#include "Model/Transactions/Transactor.h"

#include <gtest/gtest.h>

#include "Base/Types/Response.h"
#include "Model/Transactions/ApiResults.h"
#include "Model/Transactions/Commands/AccountCommands.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/Commands/WalletCommands.h"
#include "Model/Transactions/TransactionUtils.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"

namespace Nimb::Model {

namespace {

struct Gain : ICommand {
    explicit Gain(int amount) : Amount(amount) {}
    int Amount;
};
// Derives from Gain but has a commit method of its own, which lets the tests tell apart where the
// exact class counts and where a derived one will do.
struct DoubleGain : Gain {
    using Gain::Gain;
};
struct Fail : ICommand {};
// Committer has no method for this one, so committing it has to throw.
struct Unknown : ICommand {};
struct Total : ICommitResult {
    explicit Total(int value) : Value(value) {}
    int Value;
};

struct Committer : ICommandCommitter {
    explicit Committer(int& sum) : _sum(sum) {}
    std::vector<CommitMethod> IterateCommitMethods() override {
        // The first method returns a Total, which becomes the result of its commit. The second
        // returns nothing, which leaves a null in its place.
        return {
            BuildCommitMethod([this](const Gain& gain) { return Total(_sum += gain.Amount); }),
            BuildCommitMethod([this](const DoubleGain& gain) { _sum += 2 * gain.Amount; }),
            BuildCommitMethod([](const Fail&) { throw InvalidOperationException("no"); }),
        };
    }
    int& _sum;
};

// The names of those that do not tell the conditions of that kind.
template <PlayConditionTypeKind Kind, class... Commands>
std::string FindSilent() {
    std::string names;
    const auto add = [&](bool tells, const std::string& name) { names += tells ? "" : name + ' '; };
    (add(std::is_base_of_v<CommandPlayConditionDirtyAttribute<Kind>, Commands>, TypeName<Commands>()), ...);
    return names;
}

class Transactions : public testing::Test {
protected:
    Transactions() { _transactor.RegisterCommandCommitter(std::make_shared<Committer>(_sum)); }

    static Transaction GainOf(int amount) { return Transaction::Of<Gain>(TransactionType::LevelUp, amount); }
    void Hear(const std::string& what) { _heard += what + ' '; }

    // Members are built in the order of their declaration, so the notifier has to stay ahead of
    // the transactor that takes it.
    TransactionNotifier _notifier;
    Transactor _transactor{_notifier};
    int _sum = 0;
    std::string _heard;
};

}

TEST_F(Transactions, CommitInOrderAndTellWhatEachCommitTold) {
    CommandList commands;
    commands.Add<Gain>(2);
    commands.Add<DoubleGain>(3);
    // Committer knows nothing of the identity command, yet it commits without an error and keeps
    // its place among the results, hence 3 of them.
    commands.push_back(IdentityCommand::Instance());
    const auto results = TransactorUtils::Commit(_transactor, Transaction(TransactionType::LevelUp, commands));
    // 2 from Gain and 2 * 3 from DoubleGain, which goes to its own method although it is a Gain
    // too.
    EXPECT_EQ(8, _sum);
    ASSERT_EQ(3U, results.size());
    // The sum right after the first commit, before DoubleGain raised it to 8.
    EXPECT_EQ(2, dynamic_cast<const Total&>(*results[0]).Value);
    EXPECT_EQ(nullptr, results[1]);
}

TEST_F(Transactions, TellCommandsThenTypesThenAll) {
    Subscriptions subscriptions;
    // The subscriptions are made in nearly the reverse of the order in which they are expected to
    // be heard, so that the order cannot come from subscribing.
    subscriptions += _notifier.Subscribe([this](const Transaction&) { Hear("all"); });
    subscriptions += _notifier.Subscribe(TransactionType::LevelUp, [this](const Transaction&) { Hear("type"); });
    subscriptions += _notifier.Subscribe(TransactionType::Follow, [this](const Transaction&) { Hear("other"); });
    subscriptions += _notifier.Subscribe<Gain>([this](const Gain& gain) { Hear(std::to_string(gain.Amount)); });
    subscriptions += _notifier.SubscribeResult<Gain, Total>(
        [this](const Total* total) { Hear("total" + std::to_string(total->Value)); });
    subscriptions +=
        _notifier.Subscribe<Gain>([this](const Transaction& whole, const Gain&) { Hear(whole.ToString()); });
    // Stays silent, since a plain Gain is no DoubleGain.
    subscriptions += _notifier.Subscribe<DoubleGain>([this] { Hear("double"); });
    TransactorUtils::Commit(_transactor, GainOf(4));
    // Subscribers to the command come first, among themselves in the order of subscribing, then
    // those to the type, then those to everything. The one for Follow hears nothing.
    EXPECT_EQ("4 total4 LevelUp type all ", _heard);
    subscriptions.Dispose();
    TransactorUtils::Commit(_transactor, GainOf(4));
    // The second commit adds no words, because the subscriptions are disposed of.
    EXPECT_EQ("4 total4 LevelUp type all ", _heard);
}

TEST_F(Transactions, GoOnAfterAFailure) {
    const auto subscription = _notifier.Subscribe([this](const Transaction&) { Hear("all"); });
    CommandList commands{std::make_shared<Gain>(1), std::make_shared<Fail>(), std::make_shared<Gain>(1)};
    // The first Gain is committed, Fail throws, and the last Gain is not reached. What was done
    // before the failure stays, so the sum is 1 and not 0 or 2.
    EXPECT_THROW(TransactorUtils::Commit(_transactor, Transaction(TransactionType::LevelUp, commands)),
                 InvalidOperationException);
    EXPECT_THROW(TransactorUtils::Commit(_transactor, Transaction::Of<Unknown>(TransactionType::LevelUp)),
                 KeyNotFoundException);
    EXPECT_EQ(1, _sum);
    // A transaction that failed halfway is not told to anyone, not even for the part that was
    // committed.
    EXPECT_EQ("", _heard);
    // The transactor must not be left stuck in the middle of a commit by the failures above.
    TransactorUtils::Commit(_transactor, GainOf(1));
    EXPECT_EQ("all ", _heard);
}

TEST_F(Transactions, OutliveSubscribersThatThrowCommitOrSubscribe) {
    Subscriptions subscriptions;
    subscriptions += _notifier.Subscribe<Gain>([&](const Gain& gain) {
        // The exception does not reach whoever commits, but it ends the telling of this
        // transaction, so "all" is not heard.
        if (gain.Amount == 1) throw InvalidOperationException("no");
        // Committing from within a subscriber is refused with an exception: the 5 does not get
        // into the sum, and the line below is not reached.
        if (gain.Amount == 2) TransactorUtils::Commit(_transactor, GainOf(5));
        subscriptions += _notifier.Subscribe<Gain>([this] { Hear("new"); });
    });
    subscriptions += _notifier.Subscribe([this](const Transaction&) { Hear("all"); });
    TransactorUtils::Commit(_transactor, GainOf(1));
    TransactorUtils::Commit(_transactor, GainOf(2));
    EXPECT_EQ("", _heard);
    // 1 + 2, without the 5.
    EXPECT_EQ(3, _sum);
    TransactorUtils::Commit(_transactor, GainOf(3));
    // The subscriber added during this round is not heard until the next one.
    EXPECT_EQ("all ", _heard);
    TransactorUtils::Commit(_transactor, GainOf(3));
    // The one added before is heard now, once. This round adds another, which again has to wait.
    EXPECT_EQ("all new all ", _heard);
}

TEST(Transaction, FindsCommandsByTheirClass) {
    EXPECT_TRUE(Transaction().IsInvalid());
    const Transaction transaction(TransactionType::LevelUp, {std::make_shared<DoubleGain>(1), std::make_shared<Gain>(2),
                                                             std::make_shared<Gain>(3)});
    const Transaction copy = transaction;
    // First and the count accept derived classes, so the DoubleGain with 1 is found and all three
    // are counted.
    EXPECT_EQ(1, transaction.First<Gain>()->Amount);
    EXPECT_EQ(3, transaction.CountCommandsWithType<Gain>());
    // IndexOf asks for the exact class and passes over the DoubleGain at 0.
    EXPECT_EQ(1U, transaction.IndexOf<Gain>());
    EXPECT_EQ(2, transaction.TryReplaceCommandWithIdentity<Gain>()->Amount);
    // The copy shares its commands with the original, so the replacement shows here too and the
    // next Gain is at 2. The identity command fills the place of the old one, which keeps the
    // count at 3.
    EXPECT_EQ(2U, copy.IndexOf<Gain>());
    EXPECT_EQ(3U, copy.Count());
    EXPECT_FALSE(transaction.Contains<Fail>());
    EXPECT_EQ(nullptr, transaction.TryGet<Fail>());
    EXPECT_THROW(transaction.First<Fail>(), KeyNotFoundException);
}

TEST(Command, KnowsWhatItMakesOutOfDate) {
    const UpdateGreenEssenceCommand gain(GreenEssenceAmount(), true);
    // Seen as a plain ICommand, as it would be in a transaction, the command must still reveal
    // through a cast what it makes out of date.
    const ICommand& command = gain;
    EXPECT_NE(nullptr, dynamic_cast<const AppContextDirtyAttribute*>(&command));
    const auto* conditions = dynamic_cast<const ICommandPlayConditionDirty*>(&command);
    ASSERT_NE(nullptr, conditions);
    EXPECT_EQ(PlayConditionTypeKind::Account, conditions->TypeKind);
}

// Quests and missions about these go on only when the commands say so.
TEST(Command, TellsConditionsOfWhatThePlayerOwns) {
    using enum PlayConditionTypeKind;
    // The extra parentheses keep the macro from splitting its arguments at the commas of the
    // template list.
    EXPECT_EQ(
        "", (FindSilent<Account, UnlockBlockCommand, ResetAllBlockUnlockInfoCommand, UpdateCostumeItemAmountCommand,
                        UpdateCostumeItemListCommand, ReplaceCostumeInventoryCommand, UpdateFunctionalItemAmountCommand,
                        UpdateFunctionalItemListCommand, ReplaceFunctionalItemInventoryCommand,
                        UpdateMannequinBlockItemAmountCommand, UpdateMannequinBlockInventoryCommand,
                        ReplaceMannequinBlockInventoryCommand, UpdateSpecialBlockItemAmountCommand,
                        UpdateSpecialBlockInventoryCommand, ReplaceSpecialBlockInventoryCommand>()));
    EXPECT_EQ("", (FindSilent<Account, AddSegmentCommand, UpdateSegmentLevelCommand, UpdateSegmentAbilityCommand,
                              UpdateSignatureSegmentCommand, PlacePipoInShopCommand, UpdateCleanSiteCommand,
                              UnlockSiteGroupCommand, UnlockSiteGroupsCommand, EditVillageRoadCommand>()));
    EXPECT_EQ("", (FindSilent<Collecting, IncreaseCollectingBuyBlueprintMagazineCategoryCommand>()));
}

TEST(TransactionUtils, TellWhatATransactionBrought) {
    Protocol::ProtoVeskMasterExpUpdateResult exp;
    exp.set_beforeaccumulatedexp(10);
    exp.set_afteraccumulatedexp(14);
    CommandList commands;
    // Without a command for the experience the delta is zero rather than an error.
    EXPECT_EQ(VeskMasterExp::Zero,
              TransactionUtils::GetDeltaVeskMasterExp(Transaction(TransactionType::LevelUp, commands)));
    commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::BlockPieceCollecting, 3);
    commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::GreenEssenceCollecting, 5);
    commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::GreenEssenceCollecting, 7);
    commands.Add<UpdateReceivedVeskMasterExpCommand>(exp);
    const Transaction transaction(TransactionType::LevelUp, commands);
    EXPECT_EQ(VeskMasterExp(4), TransactionUtils::GetDeltaVeskMasterExp(transaction));
    // The first matching count is taken: 5, not the sum of 12, and not the 3 that belongs to
    // BlockPiece.
    EXPECT_EQ(GreenEssence(5), TransactionUtils::GetGreenEssenceCollectingAmount(transaction));
}

TEST_F(Transactions, CommitAnswersOfThoseWhoHaveGone) {
    struct Asker : Object {
        Task<> AskAsync(Transactor& transactor, Task<ApiResult> request) {
            // The commit does not depend on the asker, but what follows the co_await runs only
            // while its lifetime lasts.
            const auto [answer, commits] = co_await CommitAsync(transactor, request);
            Heard += static_cast<int>(commits.size());
        }
        int Heard = 0;
    };
    // The mode lives within the game, so it can end while the game, and with it the transactor,
    // goes on.
    const auto game = std::make_shared<Lifetime>(nullptr), mode = std::make_shared<Lifetime>(game);
    _transactor.SetLifetime(game);
    Asker staying, leaving;
    staying.SetLifetime(game);
    leaving.SetLifetime(mode);
    CompletionSource<ApiResult> first, second;
    staying.AskAsync(_transactor, first.GetTask());
    leaving.AskAsync(_transactor, second.GetTask());
    // The mode ends while both requests are still waiting, so the second answer arrives after its
    // asker has gone.
    mode->End();
    first.SetResult(ApiResult(GainOf(1)));
    second.SetResult(ApiResult(GainOf(2)));
    // Both answers are committed, 1 + 2, though just one asker hears of it.
    EXPECT_EQ(3, _sum);
    EXPECT_EQ(1, staying.Heard);
    EXPECT_EQ(0, leaving.Heard);
    game->End();
}

TEST_F(Transactions, CommitNothingAfterAFailedCall) {
    const auto commit = [this](const FailableApiResult& answer) {
        // The task is complete from the start, so its result can be taken without waiting.
        return CommitAsync(_transactor, Task<FailableApiResult>::FromResult(answer)).GetResult();
    };
    // The exception converts to an answer that failed. It comes back inside the result instead of
    // being thrown, along with an empty list of commits.
    const auto failed = commit(std::make_exception_ptr(InvalidOperationException("no")));
    EXPECT_TRUE(failed.Answer.Failed());
    EXPECT_TRUE(failed.Commits.empty());
    EXPECT_EQ(1U, commit(FailableApiResult(GainOf(1), UtcTime(1))).Commits.size());
    // Just the answer that succeeded has added to the sum.
    EXPECT_EQ(1, _sum);
}

}
