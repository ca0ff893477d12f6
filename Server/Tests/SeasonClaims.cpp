/*
 * Takes rewards of the season while the line fails, the player leaves or the server refuses, and
 * checks the balance after each. A table describes seven claims by their call, the way to their
 * screen, the button and the gain, and the first two tests run through it. They order a fault for
 * the call, note the balance, tap and compare. The last test has a table of its own for calls
 * refused because the pass is over. A handle to an object of the village shows whether the game
 * has started anew meanwhile.
 */
#include "Engine/Interface/UIImage.h"
#include "Engine/Native/Ads/AppsFlyer.h"
#include "Features/Sharing/Links/DeepLinkParser.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Progress/AchievementRecordSet.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Network/Player/DailyMissionApi.h"
#include "Network/Player/VeskPassApi.h"
#include "Saves.pb.h"
#include "Server/Tests/Game.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/ShopTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// Whoever builds and plays is paid on six screens. None of them may pay twice, or nothing, or end the game, whatever
// happens on the way.
class SeasonClaims : public ShopTest {
protected:
    // Call is the path for which a fault is ordered, and Button the text to tap once Open has led
    // to the screen. Gain is the exact rise of Count, and it holds for the state that Prepare sets
    // up.
    struct Claim {
        const char* Call;
        void (*Open)();
        const char* Button;
        std::int64_t (*Count)();
        int Gain;
    };

    void Change(const std::function<void(Saves::Player& player)>& change) {
        ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), change);
    }
    // There is something to take everywhere.
    void Prepare() {
        Change([](Saves::Player& player) {
            // Three of the missions are paid, so one is left to take. Taking it opens the reward
            // for all of them, which the next claim in the table needs.
            SetMissions(player, 3);
            player.mutable_veskpass()->set_veskpassexp(65);
            player.mutable_veskpass()->set_finalfreerewardedlevel(0);
            Protocol::ProtoEnterWorld2Res& world = *player.mutable_world();
            world.mutable_simpleuserinfo()->set_veskmasterlevel(2);
            world.set_veskmasteraccumulatedexp(150);
            // No level is rewarded yet, so at level 2 there is something to take.
            player.set_lastmasterreward(0);
            auto& board = *player.mutable_liveops()->mutable_board();
            board.set_achievementseasonkey("2027Winter");
            // 350 points with nothing taken make the reward at 100 available, and the finished
            // tracks below are still to be turned into points.
            board.set_achievementpoint(350);
            board.set_lastrewardedpointkey(0);
            board.clear_progresslist();
            auto& tracks = *board.add_progresslist();
            tracks.set_achievementmemberkey("GetTrack1");
            tracks.set_completecount(8);
            player.mutable_liveops()->clear_accountachievements();
        });
        // Only now does the game learn of the changes. This also builds the village anew, so a
        // handle to it has to be taken after Prepare.
        Login();
    }
    // All are done, and so many of them paid.
    static void SetMissions(Saves::Player& player, int claimed) {
        auto& missions = *player.mutable_dailymissions();
        // The rewards for all missions are marked as open again, or a second Prepare would find
        // them taken.
        missions.set_receivedfreeallcompleterewardyn(false);
        missions.set_receivedpaidallcompleterewardyn(false);
        for (auto& mission : *missions.mutable_progresslist()) {
            mission.set_completecount(99);
            // The count runs down through the list: with 3 the first three missions are paid and
            // the fourth is not. Below zero the comparison stays false, so further missions remain
            // open too.
            mission.set_receivecompletereward(claimed-- > 0);
        }
    }

    static void OpenMissions() {
        Scenes::FindObject("Mission")->GetComponent<Button>()->Click();
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Season"); }));
        // The hint may come a little after the page, so the screen has to settle before anybody
        // looks for it. It does not come each time, hence the condition.
        Rest();
        if (Fingers::Find("Tap to go on")) Touch("Tap to go on");
    }
    static void OpenPass() {
        OpenMissions();
        Touch("Season");
    }
    static void OpenBoard() { Scenes::FindObject("UIAchievementButton")->GetComponentInChildren<Button>()->Click(); }
    static void OpenMasterLevel() {
        Scenes::FindObject("MyProfile")->GetTransform().Find("Level")->GetComponent<Button>()->Click();
    }
    static void OpenAchievements() {
        Services().Resolve<Framework::SceneObjectRegistry>()["MenuButton"].GetComponent<Button>()->Click();
        Touch("Achievements");
    }

    static std::int64_t PassExp() { return Services().Resolve<Model::VeskPassRecord>().VeskPassExp.GetValue(); }
    static std::int64_t Points() {
        return Services().Resolve<Model::AchievementRecordSet>().AchievementPoint.GetValue();
    }
    static std::int64_t Pieces() { return Services().Resolve<Model::WalletRecord>().BlockPiece.GetTotalValue(); }
    static std::int64_t Crystals() { return Services().Resolve<Model::WalletRecord>().Crystal.GetTotalValue(); }

    // The order counts, as all rows draw on one preparation. The last single mission has to be
    // taken before the reward for all of them can be.
    static constexpr Claim claims[] = {
        {"ReceiveDailyMission3SingleCompleteReward", &OpenMissions, "Take", &PassExp, 10},
        {"ReceiveDailyMission3AllCompleteReward", &OpenMissions, "300", &Pieces, 600},
        {"ReceiveVeskPassReward", &OpenPass, "Take", &Pieces, 200},
        {"ReceiveSeasonAchievementPoint", &OpenBoard, "Take", &Points, 50},
        {"ReceiveSeasonAchievementReward", &OpenBoard, "100", &Pieces, 300},
        {"ReceiveVeskMasterLevelReward", &OpenMasterLevel, "Take", &Pieces, 50},
        {"ReceiveAccountAchievementReward", &OpenAchievements, "Take", &Crystals, 5},
    };

    static void Leave() {
        // Twelve strikes at the most, so that a screen that will not close ends in a failed
        // expectation and not in an endless loop. No key is struck once nothing is left over,
        // since the next one would be meant for the village.
        for (int i = 0; i < 12 && !FindLeftovers(Services()).empty(); ++i) {
            SyntheticInput::Strike(Key::Escape);
            Rest();
        }
        EXPECT_EQ("", WaitForRest());
    }
    // A failed ASSERT only leaves this function and not the test. The callers therefore wrap it in
    // ASSERT_NO_FATAL_FAILURE.
    static void Tap(const Claim& claim) {
        claim.Open();
        ASSERT_TRUE(StepUntil([&] { return Fingers::Find(claim.Button); }));
        Rest();
        Rest();
        Fingers::Tap(claim.Button);
    }
};

TEST_F(SeasonClaims, PayOnceOnABadLine) {
    Prepare();
    // The handle turns false when its object is gone. If it still holds at the end, no claim has
    // made the game load the village again.
    const Handle<const SceneObject> village = Scenes::FindObject("Mission");
    for (const Claim& claim : claims) {
        SCOPED_TRACE(claim.Call);
        // The answer is lost on its way, so the game cannot tell whether the reward was paid and
        // asks the player. After OK the gain must be there once, whether or not the first call had
        // been carried out.
        Post(std::string("/control/faults?kind=lost&delay=50&path=") + claim.Call);
        const std::int64_t before = claim.Count();
        ASSERT_NO_FATAL_FAILURE(Tap(claim));
        ASSERT_TRUE(StepUntil([] { return Fingers::Find(lostAnswerQuestion); }));
        ASSERT_NO_FATAL_FAILURE(Touch("OK"));
        EXPECT_TRUE(StepUntil([&] { return claim.Count() == before + claim.Gain; })) << claim.Count() - before;
        Leave();
        // Compared again after the screens are closed, since a second payment could arrive after
        // the first one was seen.
        EXPECT_EQ(before + claim.Gain, claim.Count());
    }
    EXPECT_TRUE(village) << "The game has begun anew.";
    ExpectLoginToAgree();
}

// By the back key, and to somebody's profile.
TEST_F(SeasonClaims, PayPlayersWhoGoElsewhereMeanwhile) {
    const std::string neighbor = NewPlayer().Enter().simpleuserinfo().mid();
    for (const bool isByLink : {false, true}) {
        // The first round has taken everything, so the second needs a new preparation.
        Prepare();
        const Handle<const SceneObject> village = Scenes::FindObject("Mission");
        for (const Claim& claim : claims) {
            SCOPED_TRACE(std::string(claim.Call) + (isByLink ? " by link" : " by key"));
            Post(std::string("/control/faults?delay=400&path=") + claim.Call);
            const std::int64_t before = claim.Count();
            ASSERT_NO_FATAL_FAILURE(Tap(claim));
            // Three frames, 0.06 s in all, let the call go out. The player then leaves while the
            // delayed answer is still on its way.
            for (int i = 0; i < 3; ++i) FrameLoop::Run(0.02f);
            if (isByLink) {
                AppsFlyer::OpenLink(DeepLinkParser::CreateProfileLink(Services().Resolve<Model::UserRecord>().Mid));
                ASSERT_NO_FATAL_FAILURE(Touch("Look"));
            } else {
                SyntheticInput::Strike(Key::Escape);
            }
            // The screen that asked may be gone when the answer comes, but the balance must grow
            // all the same.
            EXPECT_TRUE(StepUntil([&] { return claim.Count() == before + claim.Gain; })) << claim.Count() - before;
            Leave();
        }
        EXPECT_TRUE(village) << "The game has begun anew.";
        ExpectLoginToAgree();
    }
}

// Each call that knows these two refusals says so, and goes on with what the server has now.
TEST_F(SeasonClaims, ExplainThatThePassIsOver) {
    // Claimed, HasPass and Exp bring up the button that leads to the call. With 4 missions paid
    // only the reward for all of them is left, and with 65 points of experience the next special
    // level costs 34 crystals.
    const struct {
        const char* Call;
        void (*Open)();
        std::vector<const char*> Buttons;
        int Claimed;
        bool HasPass;
        int Exp;
    } cases[] = {
        {"ReceiveDailyMission3SingleCompleteReward", &OpenMissions, {"Take"}, 0, false, 0},
        {"ReceiveDailyMission3AllCompleteReward", &OpenMissions, {"300"}, 4, true, 0},
        {"ReceiveOverMaxLevelReward", &OpenMissions, {"Take"}, 0, true, 1835},
        {"ReceiveVeskPassReward", &OpenPass, {"Take"}, 0, false, 65},
        {"UnlockVeskPassRewardLevelByCrystal", &OpenPass, {"Unlock", "34"}, 0, true, 65},
        {"BuyVeskPassByCash", &OpenPass, {"Get the pass", "₩9,900", "Buy"}, 0, false, 65},
    };
    auto& transactor = Services().Resolve<Model::Transactor>();
    const Handle<const SceneObject> village = Scenes::FindObject("Mission");
    for (const auto& refused : cases) {
        for (const bool isSeasonOver : {false, true}) {
            // The store does not ask a second time for what is paid already.
            if (isSeasonOver && refused.Call == std::string_view("BuyVeskPassByCash")) continue;
            SCOPED_TRACE(std::string(refused.Call) + (isSeasonOver ? " 53900" : " 53902"));
            Change([&](Saves::Player& player) {
                SetMissions(player, refused.Claimed);
                player.mutable_veskpass()->set_veskpassexp(refused.Exp);
                player.mutable_veskpass()->set_isactivatedveskpass(refused.HasPass);
            });
            // Change has altered only the saved player, so the game asks for both records again.
            // This also brings back the pass that the round before has taken away. A login would
            // do so too, but it would replace the village that the handle watches.
            Game::Do(transactor, Services().Resolve<Network::IVeskPassApi>().GetVeskPassInfoAsync(false));
            Game::Do(transactor, Services().Resolve<Network::IDailyMissionApi>().GetDailyMissionInfoAsync());
            const char* error =
                isSeasonOver ? "SVR_ERROR_53900_NOT_THE_VESK_PASS_PERIOD" : "SVR_ERROR_53902_INVALID_VESK_PASS_KEY";
            Post(std::string("/control/faults?kind=refused&path=") + refused.Call + "&error=" + error);
            refused.Open();
            // The buttons lead through the screens in this order, and the last one sends the call
            // that is refused.
            for (const char* button : refused.Buttons) ASSERT_NO_FATAL_FAILURE(Touch(button));
            const char* explanation = isSeasonOver ? "This pass is over. Back to the village?" : "This pass is over.";
            ASSERT_TRUE(StepUntil([=] { return Fingers::Find(explanation); }));
            ASSERT_NO_FATAL_FAILURE(Touch("OK"));
            // One OK must be enough. A second explanation would mean that the refusal was reported
            // twice.
            EXPECT_FALSE(Fingers::Find(explanation));
            // The first refusal leaves the player with a pass. The second means that there is no
            // season, so the key is cleared and the way to the page disappears with it.
            EXPECT_EQ(isSeasonOver, Services().Resolve<Model::VeskPassRecord>().VeskPassKey == VeskPassKey::None);
            Rest();
            EXPECT_EQ(isSeasonOver, !Fingers::Find("Season"));
            Leave();
        }
    }
    EXPECT_TRUE(village) << "The game has begun anew.";
}

}
