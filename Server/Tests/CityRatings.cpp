/*
 * Checks the daily contest in which a player rates the villages of neighbours, three to a round.
 * The RoundsOfRatings tests call the server directly: they fetch the list, rate its places by
 * index and change the clock or the saves in between. The CityRatings tests log in with the whole
 * game, touch its buttons and let it run with StepUntil until the expected text, mode or record is
 * there. Lost answers, refused calls and removed players are arranged on the server while the game
 * knows nothing of them. The mode is also registered with a way to start it.
 */
#include "Base/Time/Clock.h"
#include "Base/Time/ClockUtils.h"
#include "Base/Types/KeySets.h"
#include "Base/Types/TimeParsing.h"
#include "Features/Showcase/Rating/Panel/CityRatingPanelOpener.h"
#include "Features/Showcase/Rating/Service/CityRatingApiService.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Openers/Attractions.h"
#include "Model/Records/Cities/CityRatingRecommendListRecord.h"
#include "Model/Records/Items/Inventories.h"
#include "Saves.pb.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Tests/GainPlaces.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/ModeStarts.h"
#include "Server/Tests/WholeGameTest.h"
#include "Services/CommunityService.pb.h"

namespace Nimb::Server {

using namespace Protocol;
using Nimb::Game::GameModeManager;
using Ratings = Model::CityRatingRecommendListRecord;

namespace {

// The panel has to be open before its button can be looked up, hence the await. The path names
// objects within the panel and must change along with them.
Task<> StartRating() {
    co_await Services().Resolve<Nimb::Game::CityRatingPanelOpener>().OpenAsync();
    Services()
        .Resolve<Framework::PanelStack>()
        .GetActivePanel()
        ->GetTransform()
        .Find("Content/Body/Start")
        ->Owner()
        .GetComponent<Button>()
        ->Click();
}

// A static object, so the start is registered when the program loads and not by a test. Nobody
// waits for the task.
const RegisterModeStart ratingStart(GameModeKeys::CityRating, [] { StartRating(); });

}

// There are three neighbours, and so one round a day.
class RoundsOfRatings : public ServerTest {
protected:
    RoundsOfRatings() { player.Enter(); }

    std::string Rate(int city, int score) {
        ProtoRateCityReq request;
        request.set_cityindex(city);
        request.set_score(score);
        player.Call(Rpcs::RateCity, request);
        return player.Error;
    }
    // How often somebody has heard that his village was the best.
    int CountPraise(const std::string& mid) const {
        int count = 0;
        // Used for reading here: the save is taken as const, and the count leaves through the
        // captured variable.
        ChangePlayer(mid, [&](const Saves::Player& owner) {
            count = static_cast<int>(std::ranges::count(owner.sociallog(), "SocialLogTopCitySelectedByCityRating",
                                                        &ProtoSocialLog2::sociallogtypekey));
        });
        return count;
    }

    TestPlayer player = NewPlayer();
};

TEST_F(RoundsOfRatings, GoOnWhenTheDayChangesOnTheWay) {
    // One minute before midnight, Pacific time.
    now = Base::ClockUtils::ParsePSTToUtcTime("2027-05-02-00") - Seconds(60);
    const auto yesterday = player.Call(Rpcs::GetCityRatingInfos2);
    ASSERT_EQ(3, yesterday.cityratinginfos_size());
    EXPECT_EQ("", Rate(0, 4));
    // This must not replace the 4. With a 5 the first village would be the only best one, and the
    // third would get no praise below.
    EXPECT_NE("", Rate(0, 5)) << "Twice.";
    EXPECT_EQ("", Rate(1, 2));
    // Now it is one minute past midnight, and the third score still belongs to the round of
    // yesterday.
    Wait(Seconds(120));
    EXPECT_EQ("", Rate(2, 4));
    // The scores were 4, 2 and 4. Two villages share the best one, and both hear of it.
    for (const auto& [city, praise] : {std::pair{0, 1}, {1, 0}, {2, 1}}) {
        EXPECT_EQ(praise, CountPraise(yesterday.cityratinginfos(city).mid())) << city;
    }
    ProtoReceiveCityRatingCycleRewardsReq reward;
    reward.set_lastcycleforreceiverewards(1);
    player.Call(Rpcs::ReceiveCityRatingCycleRewards, reward);
    EXPECT_EQ("", player.Error);
    // The old round is complete and paid, so this call begins a new one. It is dated with the
    // present moment, not with midnight.
    const auto today = player.Call(Rpcs::GetCityRatingInfos2);
    EXPECT_EQ(now.GetValue(), today.lastresettime());
    EXPECT_EQ(0, today.cityratinginfos(0).ratingscore());
}

TEST_F(RoundsOfRatings, ReplaceThoseWhoAreGone) {
    // A fourth neighbour, so that somebody can step in. Three would just fill the round.
    TestPlayer other = NewPlayer();
    other.Enter();
    auto list = player.Call(Rpcs::GetCityRatingInfos2);
    Rate(0, 3);
    // The list is part of the save, so one place can be given to a player who does not exist. It
    // is one without a score yet.
    ChangePlayer(player.Mid(),
                 [](Saves::Player& saved) { saved.mutable_ratings()->mutable_cityratinginfos(1)->set_mid("nobody"); });
    list = player.Call(Rpcs::GetCityRatingInfos2);
    ASSERT_EQ(3, list.cityratinginfos_size());
    EXPECT_NE("nobody", list.cityratinginfos(1).mid());
    // The place that was already rated keeps its score while another is filled anew.
    EXPECT_EQ(3, list.cityratinginfos(0).ratingscore());
}

TEST_F(RoundsOfRatings, LeaveOutBeginnersWhoHaveNothingToShow) {
    const std::string neighbour = player.Call(Rpcs::GetCityRatingInfos2).cityratinginfos(0).mid();
    ChangePlayer(neighbour, [](Saves::Player& saved) {
        // With every building under construction, this neighbour has nothing to show. Two
        // candidates are left, and a round needs three.
        for (ProtoSegment& building : *saved.mutable_world()->mutable_villagedetailinfo()->mutable_segments()) {
            building.set_state(Constructing);
        }
    });
    // The list of today is already drawn. The candidates are chosen again on the next day.
    Wait(Seconds::_1Day);
    player.Call(Rpcs::GetCityRatingInfos2);
    EXPECT_EQ("SVR_ERROR_53602_NOT_ENOUGH_CITY_RATING_CANDIDATE", player.Error);
}

TEST_F(RoundsOfRatings, PayForAllThreeAtOnce) {
    // Three neighbours and these six make nine villages, which are three rounds. Index 9 is
    // therefore the first one outside.
    for (int i = 0; i < 6; ++i) NewPlayer().Enter();
    ASSERT_EQ(9, player.Call(Rpcs::GetCityRatingInfos2).cityratinginfos_size());
    for (int city = 0; city < 9; ++city) EXPECT_EQ("", Rate(city, 3));
    EXPECT_NE("", Rate(9, 3));
    ProtoReceiveCityRatingCycleRewardsReq all;
    all.set_lastcycleforreceiverewards(3);
    const auto answer = player.Call(Rpcs::ReceiveCityRatingCycleRewards, all);
    std::map<int, int> items;
    // The same item may come in several entries, so the amounts are added up by key.
    for (const auto& item : answer.itemupdateresult().functionalitemupdateresults()) {
        items[item.itemkey()] += item.acquireamount();
    }
    EXPECT_EQ((std::map<int, int>{{1006, 2}, {1007, 5}}), items);
    player.Call(Rpcs::ReceiveCityRatingCycleRewards, all);
    EXPECT_NE("", player.Error) << "Twice.";
}

TEST_F(RoundsOfRatings, SendWhatNobodyHasTakenByMail) {
    player.Call(Rpcs::GetCityRatingInfos2);
    for (const int city : {0, 1, 2}) EXPECT_EQ("", Rate(city, 3));
    const int before = player.Call(Rpcs::GetMailList).mails_size();
    Wait(Seconds::_1Day);
    // Asked twice, the server must still send the reward once: two new mails are expected, and one
    // of them is the film.
    for (int i = 0; i < 2; ++i) player.Call(Rpcs::GetCityRatingInfos2);
    const auto box = player.Call(Rpcs::GetMailList);
    ASSERT_EQ(before + 2, box.mails_size()) << "The film of the day comes last.";
    // New mails stand behind the old ones, so index before is the first of them.
    EXPECT_THAT(box.mails(before).rewarditemsjsonstring(), testing::HasSubstr(R"("FunctionalItem":[[1006,1]])"));
}

// By the buttons of the game.
class CityRatings : public WholeGameTest {
protected:
    void SetUp() override { Login(); }

    template <class T>
    static T& Get() {
        return Services().Resolve<T>();
    }
    // The key alone is not enough: the mode must have an activity as well.
    static bool IsIn(const GameModeKey& mode) {
        return Get<GameModeManager>().CurrentGameModeKey() == mode && Get<GameModeManager>().HasActivity();
    }
    // A failed ASSERT_TRUE leaves this helper but not the test that called it.
    static void OpenPanel() {
        Get<Nimb::Game::ISpacePortBridgePanelOpener>().OpenAsync();
        Touch("Village contest");
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Round 1"); }));
        Rest();
    }
    static void RateHere(const char* face, const char* button) {
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("How do you like it here?"); }));
        WaitToTouch("How do you like it here?");
        // The face is looked up as an object of the scene by its name. Its position is turned into
        // a point on the screen with the camera of the canvas that shows the question.
        const SceneObject* chosen = Scenes::FindObject(face);
        const Camera* camera = Fingers::Find("How do you like it here?")->Canvas()->WorldCamera();
        const Vector3 world = chosen->GetTransform().Position();
        const Vector3 place = camera ? camera->WorldToScreenPoint(world) : world;
        // Touches are still ignored while the player arrives.
        ASSERT_TRUE(StepUntil([&] {
            // Taps again in each pass until the button appears. When the game asks whether to try
            // again, that is answered first and the tap waits for the next pass.
            if (!TryAgainIfAsked()) SyntheticInput::Tap({place.x, place.y});
            Rest();
            return Fingers::Find(button) != nullptr;
        })) << button;
        Touch(button);
    }
    // For good.
    Mid LetOwnerQuit(int city) const {
        // Read before the removal, so that the caller can check later that somebody else has taken
        // this place.
        const Mid owner = Get<Ratings>()[CityRatingSlotIndex(city)].Mid;
        PlayerStore(folder / "players.db", {}).Remove(owner.ToString());
        return owner;
    }
    static int CountTickets() { return Get<Model::FunctionalItemInventory>()[FunctionalItemKey(1006)]; }
};

TEST_F(CityRatings, LeadThroughThreeVillagesAndHome) {
    // There are two to spare.
    for (int i = 0; i < 2; ++i) NewPlayer().Enter();
    OpenPanel();
    // Remembered to tell below that whatever opened in between has closed again.
    const int panels = Get<Framework::PanelStack>().Count();
    // The panel already shows this owner. The first touch of Start therefore leads to a village
    // that is gone, and the game has to fetch the list again.
    const Mid first = LetOwnerQuit(0);
    Touch("Start");
    ASSERT_TRUE(StepUntil([&] { return Get<Ratings>()[CityRatingSlotIndex(0)].Mid != first; }));
    ASSERT_TRUE(StepUntil([&] { return Fingers::Find("Start") && Get<Framework::PanelStack>().Count() == panels; }));
    Rest();
    Touch("Start");
    // Whoever is in a hurry sends each score once.
    Post("/control/faults?path=RateCity&delay=300");
    RateHere("Face4", "Next");
    ASSERT_TRUE(StepUntil([] { return Get<Ratings>().CurrentSlotToRate().GetValue() == 1; }));
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("How do you like it here?"); }));
    EXPECT_TRUE(HasPlace(GainEffectType::FootPrint));
    // In the middle of a round the player goes home, and comes back later.
    GoBack();
    ASSERT_TRUE(StepUntil([] { return IsIn(GameModeKeys::MyVillage); }));
    EXPECT_EQ("", WaitForRest());
    OpenPanel();
    Touch("Go on");
    ASSERT_TRUE(StepUntil([] { return IsIn(GameModeKeys::CityRating); }));
    // The player is still in the second village when the owner of the third quits. After the score
    // the game cannot go on to him, so it returns home and offers to continue.
    const Mid gone = LetOwnerQuit(2);
    RateHere("Face2", "Next");
    ASSERT_TRUE(StepUntil([] { return IsIn(GameModeKeys::MyVillage) && Fingers::Find("Go on"); }));
    EXPECT_NE(gone, Get<Ratings>()[CityRatingSlotIndex(2)].Mid);
    Rest();
    Touch("Go on");
    RateHere("Face5", "Vote");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Perfect!"); }));
    Touch("Back home");
    ASSERT_TRUE(StepUntil([] { return IsIn(GameModeKeys::MyVillage) && Fingers::Find("Done for today"); }));
    Rest();
    // Counted before the reward is asked for. The first answer is lost and the question is sent
    // again, yet exactly one ticket may be added.
    const int tickets = CountTickets();
    // Any of the stamps takes all that is there.
    Post("/control/faults?path=ReceiveCityRatingCycleRewards&kind=lost");
    Scenes::FindObject("Stamp2")->GetComponent<Button>()->Click();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find(lostAnswerQuestion); }));
    Touch("OK");
    ASSERT_TRUE(StepUntil([&] { return CountTickets() == tickets + 1; }));
    ASSERT_TRUE(StepUntil([] {
        // Strikes Escape until no popup and at most one panel is left. In the pass that finds this
        // nothing is struck, so the last panel gets no key.
        const bool isAway = Get<Framework::PopupStack>().Count() > 0 || Get<Framework::PanelStack>().Count() > 1;
        if (isAway) SyntheticInput::Strike(Key::Escape);
        Rest();
        return !isAway;
    }));
    EXPECT_EQ("", WaitForRest());
    // What the game has worked out along the way must match what a new login brings.
    ExpectLoginToAgree();
}

TEST_F(CityRatings, EndARoundOfYesterday) {
    auto& ratings = Get<Nimb::Game::CityRatingApiService>();
    // The first two scores go through the service without the interface, which leaves one village
    // to rate by hand.
    const Task<bool> list = ratings.UpdateCityRatingRecommendListAsync();
    ASSERT_TRUE(StepUntil([&] { return list.IsCompleted(); }));
    for (const int city : {0, 1}) {
        const Task<> rated = ratings.RateCityAsync(CityRatingSlotIndex(city), CityRatingScore::Three);
        ASSERT_TRUE(StepUntil([&] { return rated.IsCompleted(); }));
    }
    OpenPanel();
    Touch("Go on");
    ASSERT_TRUE(StepUntil([] { return IsIn(GameModeKeys::CityRating); }));
    Wait(Seconds::_1Day);
    // Wait moves the clock of the server, and the game has its own. Without this the two would be
    // a day apart.
    Services().Resolve<Base::IClockAdjustable>().AdjustOffsetMs += Base::Milliseconds(Seconds::_1Day).GetValue();
    RateHere("Face5", "Vote");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Perfect!"); }));
    Touch("Back home");
    ASSERT_TRUE(StepUntil([] { return IsIn(GameModeKeys::MyVillage) && Fingers::Find("1/3"); }));
    EXPECT_TRUE(Fingers::Find("New villages are here."));
}

TEST_F(CityRatings, AskAgainForWhateverIsLost) {
    // Covers the calls for the list, for the visit and for the score, so the question whether to
    // try again can come up at each of these steps.
    for (const char* call : {"GetCityRatingInfos2", "GetProfileInfoListByType", "GetOwnCellId", "GetWorldIsland",
                             "GetVillageDetailById", "GetSocialLogSummary", "VisitHome", "RateCity"}) {
        Post(std::string("/control/faults?kind=lost&delay=1&path=") + call);
    }
    // Like StepUntil, but it also answers the question whether to try again whenever that appears,
    // and checks the condition in the same pass.
    const auto wait = [](auto condition) {
        return StepUntil([&] {
            if (TryAgainIfAsked()) Rest();
            return condition();
        });
    };
    Get<Nimb::Game::ISpacePortBridgePanelOpener>().OpenAsync();
    Touch("Village contest");
    ASSERT_TRUE(wait([] { return Fingers::Find("Round 1"); }));
    Touch("Start");
    ASSERT_TRUE(wait([] { return Fingers::Find("How do you like it here?"); }));
    RateHere("Face4", "Next");
    ASSERT_TRUE(wait([] { return Get<Ratings>().CurrentSlotToRate().GetValue() == 1; }));
    ASSERT_TRUE(wait([] { return Fingers::Find("How do you like it here?"); }));
    // While this flag is set the game ignores the back key, and the single stroke below would be
    // lost.
    ASSERT_TRUE(wait([] { return !Get<Framework::BackKeyIgnoreFlag>(); }));
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(wait([] { return IsIn(GameModeKeys::MyVillage); }));
    EXPECT_EQ("", WaitForRest());
}

TEST_F(CityRatings, GoOnOnceTheNetworkIsBack) {
    const std::string score = "RateCity";
    // The score comes last. Once it is given the panel says "Go on", and a further round of this
    // loop would look for "Start" in vain.
    for (const std::string& call : {std::string("GetOwnCellId"), std::string("GetVillageDetailById"), score}) {
        SCOPED_TRACE(call);
        Post("/control/faults?path=" + call + "&kind=refused&status=14&times=100");
        OpenPanel();
        Touch("Start");
        // For the other two calls the visit itself fails. Here it succeeds, and the score is what
        // gets refused.
        if (call == score) RateHere("Face4", "Next");
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Restart"); }));
        // Must come before the touch of OK, or the new start would meet the same refusals.
        Delete("/control/faults");
        Touch("OK");
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("How do you like it here?"); }));
        Rest();
        GoBack();
        ASSERT_TRUE(StepUntil([] { return IsIn(GameModeKeys::MyVillage); }));
        EXPECT_EQ("", WaitForRest());
    }
    // Of the three passes one gave a score, and it has moved the round on by exactly one village.
    EXPECT_EQ(1, Get<Ratings>().CurrentSlotToRate().GetValue());
}

}
