/*
 * Runs RewardReceiveFlow on one commit that holds every kind of reward the tests care about, and
 * checks what the player sees and when. The first test binds a recording presenter, ends its
 * presentations one by one and expects the remaining list last. The second binds none, so the
 * rewards stand in one list. The flow takes its presenters from the container, so they must be
 * bound before it is instantiated. Time passes by Frames, and taps find their target by its text.
 */
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/Interface/ScrollRect.h"
#include "Framework/Widgets/Tests/ShopOfTest.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Flows/Rewards/RewardReceiveFlow.h"
#include "Game/Flows/Unlocks/BlueprintRewardDetailPopupOpener.h"
#include "Game/Flows/Unlocks/UnlockBlockPopupOpener.h"
#include "Game/Interruptions/InterruptionEnvironmentState.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Model/Transactions/Commands/PipoCommands.h"

namespace Nimb::Game {

// Notes what is shown, and waits for the player each time.
struct Presentations : IBlockRewardPopups, IPerkPipoRewardFlow, IBadgeRewardPopupOpener {
    // Adds one word to the journal and hands out the task of a fresh source. The flow stays at
    // that presentation until the test sets the result. Seen holds just the latest source, so
    // presentations must come one at a time.
    Task<> Note(const std::string& what) {
        Journal += what + " ";
        Seen = CompletionSource<>();
        return Seen.GetTask();
    }
    Task<> ShowMannequinAsync(BlockKey block, int amount) override {
        return Note("mannequin" + block.ToString() + "x" + std::to_string(amount));
    }
    Task<> ShowSpecialAsync(std::vector<BlockKeyAndAmount> blocks, std::vector<BlockKey>) override {
        return Note("special" + std::to_string(blocks.size()));
    }
    Task<> ShowUnlockedAsync(std::vector<BlockKey> blocks) override {
        return Note("unlocked" + std::to_string(blocks.size()));
    }
    Task<> ShowAsync(ApplyPerkPipoAddResultCommitResult pipos) override {
        return Note("pipos" + std::to_string(pipos.ApplyPipos().size()));
    }
    Task<> ShowAsync(BadgeKey badge) override { return Note("badge" + badge.ToString()); }

    std::string Journal;
    CompletionSource<> Seen;
};

// The screens are those of the game.
class RewardsTest : public Framework::ShopTest {
protected:
    // The three presenter interfaces are left unbound here, so that a test can choose whether
    // anybody presents blocks, perk pipos and badges.
    RewardsTest() {
        AddProgramArt();
        container.BindSingle<IRewardItemDetails>(details);
        container.BindSingle<InterruptionEnvironmentState>(state);
        container.BindSingle<InterruptionLock>();
        container.BindSingle<UnlockBlockPopupOpener>();
        container.BindSingle<BlueprintRewardDetailPopupOpener>();
    }

    // Seven rewards, of which block 1 is the one neither new nor a mannequin. Mannequins 11 and 12
    // have amounts 2 and 3, which come out as one presentation of 5 under key 11. The two steps of
    // perk 5, level 0 to 1 and 1 to 2, come out as a single pipo.
    static ItemUpdateCommitResult EverythingAtOnce() {
        ItemUpdateCommitResult result;
        result.RewardGroup = RewardGroup({{ItemCurrencyType::Crystal, 7},
                                          {BadgeKey(1), 1},
                                          {BadgeKey(2), 1},
                                          {BlockKey(11), 2},
                                          {BlockKey(12), 3},
                                          {BlockKey(1), 1},
                                          {BlockKey(2), 1}});
        result.NewBlockKeys = {BlockKey(2)};
        result.UnlockedPipos = {{PerkKey(5), Level(0), Level(1)}, {PerkKey(5), Level(1), Level(2)}};
        return result;
    }
    // Blocks above 10 are mannequins.
    struct Details : IRewardItemDetails {
        Block GetBlock(BlockKey key) const override {
            Block block;
            // Of the blocks used here, 11 and 12 are mannequins, 1 and 2 are not.
            block.IsMannequin = key.GetValue() > 10;
            return block;
        }
        Costume GetCostume(CostumeItemKey) const override { return {}; }
        PerkPipoGrade GetGrade(PerkKey) const override { return {}; }
        std::string GetName(BlueprintPresetKey) const override { return {}; }
        int GetSortBy(ItemCurrencyType) const override { return 0; }
        int GetSortBy(BadgeKey) const override { return 0; }
        int GetSortBy(ProfileCardBackgroundKey) const override { return 0; }
    };
    // How many cells the open popup has.
    int CountCells() {
        const auto& popups = Get<Framework::PopupStack>();
        // No popup gives 0, the same as an empty list, which lets a test check that the popup has
        // gone.
        if (popups.Count() == 0) return 0;
        const auto* rows = popups.ExposeRoot().GetComponentInChildren<ScrollRect>();
        // A popup without a scroll list gives -1, so it can't pass for a closed one.
        return rows ? rows->Content->ChildCount() : -1;
    }

    Details details;
    RewardPairComparerForRewardList order{details};
    InterruptionEnvironmentState state;
    Presentations shown;
};

TEST_F(RewardsTest, ComeOneKindAfterTheOther) {
    // Must come before Instantiate, or the flow would find no presenters.
    container.BindSingle<IBlockRewardPopups>(shown);
    container.BindSingle<IPerkPipoRewardFlow>(shown);
    container.BindSingle<IBadgeRewardPopupOpener>(shown);
    const auto flow = container.Instantiate<RewardReceiveFlow>();
    const Task<> run = flow->RunAsync(EverythingAtOnce(), {});
    // The order is part of what is checked. The space at the end of a word is the one that Note
    // adds.
    for (const char* next : {"badge1 ", "badge2 ", "mannequin11x5 ", "unlocked1 ", "pipos1 "}) {
        // Emptying the journal while reading it means that a presentation that came too early or
        // twice would show up in the comparison.
        EXPECT_EQ(next, std::exchange(shown.Journal, {}));
        EXPECT_TRUE(state.OnGoingFlowFlag);
        // Plays the player closing the current presentation. The frame after it lets the flow
        // reach the next one, which replaces Seen.
        shown.Seen.SetResult();
        Frames(1);
    }
    Frames(6);
    // The crystals are left, as the other kinds have had their own presentation.
    EXPECT_EQ(1, CountCells());
    // Once all is there, a tap leaves.
    Frames(60);
    // The 7 is the amount of crystals, the text on the cell that remains.
    Tap("7");
    Frames(20);
    EXPECT_EQ(0, CountCells());
    EXPECT_TRUE(run.IsCompleted());
    EXPECT_FALSE(state.OnGoingFlowFlag);
}

TEST_F(RewardsTest, StandTogetherWhereNobodyPresentsThem) {
    const auto flow = container.Instantiate<RewardReceiveFlow>();
    const Task<> run = flow->RunAsync(EverythingAtOnce(), {});
    Frames(8);
    // All but the block that the player has had before.
    EXPECT_EQ(6, CountCells());
    Frames(10);
    Tap("7");
    // The first tap does not close the list: all six cells are still there. The second, ten frames
    // later, ends the flow.
    EXPECT_EQ(6, CountCells());
    Frames(10);
    Tap("7");
    Frames(20);
    EXPECT_TRUE(run.IsCompleted());
    TakeLog();  // These blocks stand in no table.
}

}
