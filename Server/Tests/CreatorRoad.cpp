/*
 * Leads the game's client through the career of a creator: placing the plot of the first
 * challenge, building on it and opening it, then collecting rewards in the studio. The helpers
 * press buttons by their captions or call handlers, and wait until the next screen is there, so
 * they have to run in the order of the screens. Tests that begin at a later stage first write
 * grade, experience or sales into the saved player. Results are read from the client's records of
 * challenge, user and wallet.
 */
#include "Base/Geometry/BlockTransform.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/ListView.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/CreatorStudio/Grades/OpenCreatorGradeInfoTooltipBehaviour.h"
#include "Features/CreatorStudio/Grades/UICreatorRewardPanelPresenter.h"
#include "Features/CreatorStudio/Studio/CreatorStudioBridgePanelOpener.h"
#include "Game/Flows/Rewards/UIRewardBubblePresenter.h"
#include "Game/Openers/Blueprints.h"
#include "Model/Records/Creators/CreatorRecords.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Saves.pb.h"
#include "Server/Tests/VillageEditTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

class RoadOfACreator : public VillageEditTest {
protected:
    static const Model::CreatorChallengeRecord& Challenge() {
        return Services().Resolve<Model::CreatorChallengeRecord>();
    }
    static CreatorGrade Grade() { return Services().Resolve<Model::UserRecord>().Creator.Grade; }
    static std::int64_t CountPieces() { return Services().Resolve<WalletRecord>().BlockPiece.GetTotalValue(); }

    static void AskForChallenge() {
        Services().Resolve<ICreatorChallengeFlow>().StartAsync(true);
        Rest();
    }
    static void PlacePlot() {
        AskForChallenge();
        Press("How it works");
        Press("Choose a place");
        PutDown();
        // The segment just placed has to be the target of the challenge. This also lets a second
        // call prove that a new plot has taken the place of a lost one.
        ASSERT_EQ(Newest()->Guid, Challenge().TargetSegmentGuid());
    }
    static void OpenStudio() {
        Services().Resolve<CreatorStudioBridgePanelOpener>().OpenAsync();
        ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("NextReward"); }));
        Rest();
    }
    // Goes by way of the studio, whose button opens the ladder, and lets 100 frames pass before a
    // test touches a node.
    static void OpenLadder() {
        OpenStudio();
        Scenes::FindObject("NextReward")->GetComponent<Button>()->Click();
        ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("UICreatorRewardPanel"); }));
        Rest(100);
    }
    // Counts nodes from 0. The ladder must be open with the node in view, as nothing here scrolls
    // to it or checks that it was found.
    static void TakeReward(int node) {
        auto* ladder = Scenes::FindObject("UICreatorRewardPanel")->GetComponentInChildren<ListView>();
        ladder->FindShownItem(node)->GetComponentInChildren<UIRewardBubblePresenter>()->HandleOnClickReward();
    }
    // Hands the block straight to the model of the build mode, without fingers, so that mode has
    // to be running. The block is new and has no id yet.
    static void Place(int key, const Base::UMeter3& corner) {
        Edit().Resolve<BuildModeModel>().AddBlock(Base::BlockKey(key), Base::BlockTransform(corner, {}),
                                                  Base::EditedBlockId::Undefined);
    }
};

TEST_F(RoadOfACreator, BeginsWithAChallengeThatCanWait) {
    PlacePlot();
    // Entering again between placing and building shows that the challenge outlasts a login.
    Enter();
    AskForChallenge();
    Press("Yes");
    // Behind the transition.
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("A small park"); }));
    Rest(200);
    for (const char* button : {"A small park", "Build this"}) Press(button);
    ASSERT_TRUE(WaitFor(GameModeKeys::CreatorChallengeBuildMode));
    // What is missing stirs when it is asked for, and comes to rest as it was, however often that is.
    auto& condition = *Scenes::FindObject("Condition0")->GetComponent<Button>();
    // The second click comes 8 frames after the first, while the button still moves. If it took
    // the scale of that moment for the resting one, the check for One below would fail.
    for (int taps = 0; taps < 2; ++taps) {
        condition.Click();
        Rest(8);
        EXPECT_NE(Vector3::One, condition.GetTransform().LocalScale());
    }
    Rest(60);
    EXPECT_EQ(Vector3::One, condition.GetTransform().LocalScale());
    // Gives corners at x = 2, 6 and 10, in one row.
    for (int i = 0; i < 3; ++i) Place(216, {2 + 4 * i, 14, 0});
    Rest();
    for (const char* button : {"Save", "Open", "Confirm"}) Press(button);
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    CelebrateOpening();
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("You are a creator!"); }));
    EXPECT_EQ(CreatorGrade::Sprout, Grade());
    // The grade is checked again after a new entry, so it cannot be a change that only the client
    // made.
    Enter();
    EXPECT_EQ(CreatorGrade::Sprout, Grade());
    EXPECT_TRUE(Challenge().IsCompleted());
    Press("Studio");
    EXPECT_TRUE(StepUntil([] { return Scenes::FindObject("NextReward"); }));
}

TEST_F(RoadOfACreator, MayBeLeftWhileTheRewardsOpen) {
    // Escape comes 1, 10 or 30 frames after the click and so meets the opening ladder at different
    // stages.
    for (const int frames : {1, 10, 30}) {
        OpenStudio();
        Scenes::FindObject("NextReward")->GetComponent<Button>()->Click();
        Rest(frames);
        SyntheticInput::Strike(Key::Escape);
        EXPECT_TRUE(StepUntil([] {
            Rest(100);
            // Both have to be gone. An Escape that closes only the ladder is followed by another,
            // with 100 frames between them.
            if (!Scenes::FindObject("NextReward") && !Scenes::FindObject("UICreatorRewardPanel")) return true;
            SyntheticInput::Strike(Key::Escape);
            return false;
        })) << frames;
    }
}

TEST_F(RoadOfACreator, BeginsAnewWithoutItsPlot) {
    PlacePlot();
    // The id is copied in the capture, in the byte form of the save, before the save is changed.
    ChangeMe([guid = Challenge().TargetSegmentGuid().ToByteString()](Saves::Player& player) {
        auto& segments = *player.mutable_world()->mutable_villagedetailinfo()->mutable_segments();
        // The segment has to be there, since erasing at the end of the list is not allowed;
        // PlacePlot() has just seen to it.
        segments.erase(std::ranges::find(segments, guid, &Protocol::ProtoSegment::segmentguidbytes));
    });
    PlacePlot();
}

TEST_F(RoadOfACreator, PaysAtEachNode) {
    ChangeMe([](Saves::Player& player) {
        // These are the 5 sales that the next grade wants. Without them, the test of the tooltip
        // below finds the demand still open.
        player.mutable_fame()->set_totalblueprintsellcount(5);
        player.mutable_world()->mutable_simpleuserinfo()->set_creatorgrade("Sprout");
        player.mutable_world()->mutable_simpleuserinfo()->set_creatorexp(546);
    });
    const std::int64_t before = CountPieces();
    OpenLadder();
    ASSERT_TRUE(Fingers::Find("Take the next grade"));
    TakeReward(0);
    // The node pays 100 and the grade 300 more, so a balance of 50 goes to 150 and then to 450.
    EXPECT_TRUE(StepUntil([&] { return CountPieces() == before + 100; }));
    Rest();
    Press("Take the next grade");
    EXPECT_TRUE(StepUntil([&] { return CountPieces() == before + 400; }));
    EXPECT_EQ(CreatorGrade::Wood, Grade());
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Wood creator"); }));
    Rest();
    // There is nothing left to take.
    Scenes::FindObject("UICreatorRewardPanel")->GetComponent<UICreatorRewardPanelPresenter>()->HandleOnClickUpgrade();
    // Leaves time for a wrong second payment to arrive, which the next comparison would otherwise
    // miss.
    Rest();
    EXPECT_EQ(before + 400, CountPieces());
    // Back through the studio.
    for (int i = 0; i < 8 && !FindLeftovers(Services()).empty(); ++i) {
        // One Escape need not close everything, so up to 8 are struck, and the loop ends early
        // when nothing is left over.
        SyntheticInput::Strike(Key::Escape);
        Rest(60);
    }
    EXPECT_EQ("", WaitForRest());
}

TEST_F(RoadOfACreator, TellsOfTheSalesThatAGradeWants) {
    // No sales are written here, unlike in the test before, so the studio still has something to
    // ask for.
    ChangeMe([](Saves::Player& player) {
        player.mutable_world()->mutable_simpleuserinfo()->set_creatorgrade("Sprout");
        player.mutable_world()->mutable_simpleuserinfo()->set_creatorexp(546);
    });
    OpenStudio();
    auto* sales = Scenes::FindObject("NextReward")->GetComponentInChildren<OpenCreatorGradeInfoTooltipBehaviour>();
    ASSERT_TRUE(sales && sales->Owner().IsActiveInHierarchy());
    sales->Owner().GetComponent<Button>()->Click();
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Sell 5 in all"); }));
}

TEST_F(RoadOfACreator, PaysLaterForAGradeThatThePlayerHas) {
    ChangeMe([](Saves::Player& player) {
        // The grade is set without its rewards having been taken, so both nodes are still to be
        // paid.
        player.mutable_world()->mutable_simpleuserinfo()->set_creatorgrade("Wood");
        player.mutable_world()->mutable_simpleuserinfo()->set_creatorexp(546);
    });
    const std::int64_t before = CountPieces();
    OpenLadder();
    TakeReward(0);
    ASSERT_TRUE(StepUntil([&] { return CountPieces() == before + 100; }));
    Rest();
    TakeReward(1);
    // Here the 300 come from tapping node 1 and not from taking the grade, which therefore has to
    // stay Wood.
    EXPECT_TRUE(StepUntil([&] { return CountPieces() == before + 400; }));
    EXPECT_EQ(CreatorGrade::Wood, Grade());
}

}
