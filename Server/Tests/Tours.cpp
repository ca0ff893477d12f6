/*
 * Checks that a tour is paid, rewarded and counted once, however it is disturbed. The first test
 * speaks to the server directly and reads the saved player; the others play the game itself and
 * break it off on purpose: by lost answers, a killed program, a new login, a maintenance or a host
 * who is gone. They share one pattern: note what the player owns, disturb a step, go on from the
 * list and compare. What is needed from a tour has to be copied out before the game ends or the
 * tour is left, because Tour() and Boxes() read the running mode.
 */
#include "Features/VillageLife/NpcVillage/NPCInteractionBehaviour.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Saves.pb.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Tests/Items.h"
#include "Server/Tests/TourTest.h"
#include "Services/CommunityService.pb.h"

namespace Nimb::Server {

using namespace Protocol;
using ToursOnTheServer = ServerTest;

TEST_F(ToursOnTheServer, CountOnceHoweverTheyEnd) {
    TestPlayer player = NewPlayer();
    player.Enter();
    // Serves for reading as well: the last lambda of the loop takes the save as const and only
    // compares.
    const auto change = [&](const auto& changes) { ChangePlayer(player.Mid(), changes); };
    // The quest starts at 0, written as text within JSON, so the comparisons below are made on the
    // whole string.
    change([](Saves::Player& saved) {
        saved.mutable_world()->mutable_questinfo()->add_questdetails()->set_detailjsonstr(
            R"([["CityTourComplete","0"]])");
    });
    int count = 0;
    // Three ends: one box found, one box left unfound, and no box at all. The count goes to 1, 2
    // and 3, since giving up counts like finding.
    for (const auto& [boxes, areFound] : {std::pair(1, true), {1, false}, {0, false}}) {
        SCOPED_TRACE(count);
        Wait(Seconds::_1Day);
        const auto list = player.Call(Rpcs::GetCityTourRecommendList);
        ProtoStartCityTourReq start;
        start.set_hostmid(list.citytourinfolist(0).userinfo().simpleuser().mid());
        start.set_limitrewardcount(boxes);
        player.Call(Rpcs::StartCityTour, start);
        // Takes the Pipo out of the saved tour, so that only the boxes asked for are left to find.
        change([](Saves::Player& saved) { saved.mutable_tour()->mutable_state()->clear_pickupperkpipokey(); });
        if (areFound) {
            ProtoReceiveCityTourRewardReq box;
            box.set_tier(ProtoReceiveCityTourRewardReq::CITY_TOUR_REWARD_TIER_SILVER);
            player.Call(Rpcs::ReceiveCityTourReward, box);
            // Asked after the reward on purpose: the two calls together may raise the count by one
            // only.
            player.Call(Rpcs::GetCityTourRewardHistory);
        } else {
            player.Call(Rpcs::DiscardCityTour);
        }
        EXPECT_EQ("", player.Error);
        change([&](const Saves::Player& saved) {
            // Counts up within the comparison, so this has to run exactly once a round. The last
            // quest is the one added above.
            EXPECT_EQ(fmt::format(R"([["CityTourComplete","{}"]])", ++count),
                      saved.world().questinfo().questdetails().rbegin()->detailjsonstr());
        });
    }
}

// The player walks through the village of somebody else, and looks for what is hidden there.
class ToursOfTheGame : public TourTest {
protected:
    static const FunctionalItemKey ticket, present;

    // Enough for whoever waits on the tour.
    void SetUp() override {
        TourTest::SetUp();
        ChangePlayer(Get<Model::UserRecord>().Mid.ToString(),
                     [](Saves::Player& player) { SetAmount(player, present, 100); });
        // Comes after the change, so that the game starts from the save that holds the presents.
        Login();
    }
    static int Owned(FunctionalItemKey item) { return Get<Model::FunctionalItemInventory>()[item]; }
    static bool IsRunning() {
        const auto& tours = Get<Model::CityTourEntryRecordSet>();
        // Looks at the records the game holds, not at the server; after a new login the same
        // question tells what the server thinks.
        return std::ranges::count(tours, Model::CityTourState::Started, &Model::CityTourEntryRecord::State) > 0;
    }
    // The list does so by itself.
    static void AskToGoOn() {
        ASSERT_TRUE(StepUntil([] { return !Get<InterruptionManager>().AnyReserved(); }));
        OpenList();
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Go on"); }));
    }
    static PipoCharacterController* GoOn() {
        AskToGoOn();
        Touch("Go on");
        return Arrive();
    }
    // Ends with the answer given, while the film and the words are still to come. Tests that break
    // off in between call this; TakePipoHome() waits for the end.
    static void AskPipoHome(PipoCharacterController& player) {
        const SceneObject* pipo = nullptr;
        ASSERT_TRUE(StepUntil([&] { return pipo = Scenes::FindObject("PerkPipo"); }));
        // Called directly, so he need not walk up to the Pipo first.
        pipo->GetComponent<NPCInteractionBehaviour>()->OnInteraction(player);
        ASSERT_TRUE(TapUntil([] { return Fingers::Find("Take home"); }));
        Touch("Take home");
    }
    static void TakePipoHome(PipoCharacterController& player) {
        AskPipoHome(player);
        ASSERT_TRUE(TapUntil([] { return Tour().PerkPipoStatus == Model::CityTourPerkPipoStatus::Done && IsFree(); }));
        Rest();
    }
    // With questions on the way.
    static PipoCharacterController* EnterInSpiteOfTheNetwork() {
        const auto wait = [](auto condition) {
            // A question about trying again is answered, ten frames pass, and the comma makes the
            // round count as not done. Without a question only the condition decides.
            return StepUntil([&] { return condition() || (TryAgainIfAsked() && (Step(10), false)); });
        };
        Get<ICityTourEntryPanelOpener>().OpenAsync();
        if (!wait([] { return Fingers::Find("Tours"); })) return nullptr;
        Rest();
        TapFirstOfList();
        Touch("Visit");
        // The mode is awaited here, with answers to questions, because the waits of Arrive() for
        // the film and the lock give none.
        return wait([] { return IsIn(GameModeKeys::CityTour); }) ? Arrive() : nullptr;
    }
    // As when the game starts anew by itself.
    static void LeaveScene(const char* film) {
        SCOPED_TRACE(film);
        // Lets the film run for some frames, so that the login falls into the middle of it.
        Step(20);
        Login();
        EXPECT_EQ("", WaitForRest());
    }
};

const FunctionalItemKey ToursOfTheGame::ticket(1006), ToursOfTheGame::present(1007);

TEST_F(ToursOfTheGame, PayOnceForAllThatIsThere) {
    const int tickets = Owned(ticket);
    // Each of these calls loses an answer on the way in. The game has to ask again, and still
    // exactly one ticket may be gone afterwards.
    for (const char* call : {"GetCityTourRecommendList", "GetVillageDetailById", "StartCityTour",
                             "GetSaleBlueprintList2", "AddHaveMetPerkPipo"}) {
        Post(fmt::format("/control/faults?kind=lost&delay=1&path={}", call));
    }
    PipoCharacterController* player = EnterInSpiteOfTheNetwork();
    ASSERT_TRUE(player);
    EXPECT_EQ(tickets - 1, Owned(ticket));
    const auto boxes = Boxes();
    ASSERT_EQ(boxesOfTour, boxes.size());
    for (const auto* box : boxes) {
        for (const auto* other : boxes) {
            const float apart = Distance(box->GetTransform().Position(), other->GetTransform().Position());
            // Each pair is compared both ways, and a box with itself is let through, since that
            // distance is 0.
            EXPECT_TRUE(box == other || apart >= 60) << apart;
        }
    }
    // One box is opened the slow way before the next faults are set, which leaves 6 - 1 = 5 for
    // the hasty way.
    OpenByHand(*player, *boxes.front());
    for (const char* call : {"ReceiveCityTourReward", "ReceiveCityTourPickUpPipo", "GetCityTourRewardHistory"}) {
        Post(std::string("/control/faults?kind=lost&path=") + call);
    }
    OpenBoxes(boxesOfTour - 1);
    // Boxes hold some, too.
    const int presents = Owned(present);
    TakePipoHome(*player);
    EXPECT_LT(Owned(present), presents);
    EXPECT_TRUE(Tour().ReceivedAllReward());
    // Copied while the tour still runs: after Leave() there is no mode left to read it from.
    const PerkKey pipo = *Tour().PickUpPerkPipoKey;
    EXPECT_EQ("", Leave());
    EXPECT_TRUE(Get<Model::PerkPipoRecordSet>().TryGet(pipo));
    ExpectLoginToAgree();
}

// Once a second, on the box with the words.
TEST_F(ToursOfTheGame, TakeNothingFromWhoTapsOnThroughATalk) {
    PipoCharacterController* player = Enter();
    ASSERT_TRUE(player);
    const int presents = Owned(present);
    const SceneObject* pipo = nullptr;
    ASSERT_TRUE(StepUntil([&] { return pipo = Scenes::FindObject("PerkPipo"); }));
    pipo->GetComponent<NPCInteractionBehaviour>()->OnInteraction(*player);
    const Vector2Int screen = GraphicsDevice::Current().ScreenSize();
    bool isAsked = false;
    int late = 0;
    EXPECT_TRUE(StepUntil([&] {
        SyntheticInput::Tap({static_cast<float>(screen.x) * 0.5f, static_cast<float>(screen.y) * 0.15f});
        Step(50);
        // Stays true once the question has been seen, even if a tap makes it vanish.
        isAsked |= Fingers::Find("Take home") != nullptr;
        // Counts the round of the question, too. If it appears in round 3, the wait ends in round
        // 7, so four more taps fall where the talk was, and none may be taken for an answer.
        late += isAsked ? 1 : 0;
        return late == 5;
    }));
    EXPECT_EQ(presents, Owned(present));
}

// On the way there, and while a box opens.
TEST_F(ToursOfTheGame, GoOnWhereTheProgramEnded) {
    const int tickets = Owned(ticket);
    StartFirstOfList();
    ASSERT_TRUE(StepUntil(&IsOnTheWay));
    // Ends the program after the tour has started but before he has arrived, so the ticket is
    // already paid.
    KillGame();
    PipoCharacterController* player = GoOn();
    ASSERT_TRUE(player);
    OpenBoxes(1);
    TakePipoHome(*player);
    // The Pipo's key and the host are kept here, as the program ends before they are needed again.
    const auto pipo = Tour().PickUpPerkPipoKey;
    const Mid host = Tour().OwnerUserInfoRecord.Mid();
    // This box is only begun. It counts as found all the same, which makes two with the one above
    // and leaves 6 - 2 = 4.
    Boxes().front()->HandleOnInteraction();
    ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("UICityTourBoxRewardLongTakePopup"); }));
    KillGame();

    // Meanwhile the host rebuilds his village, and leaves the space port out.
    google::protobuf::RepeatedPtrField<ProtoSegment> buildings;
    const auto rebuild = [&](Saves::Player& saved) {
        // Swaps instead of copying. The first call takes all buildings out of the save and leaves
        // it with none; the port is then struck from those in hand, and the second call puts the
        // rest back.
        saved.mutable_world()->mutable_villagedetailinfo()->mutable_segments()->Swap(&buildings);
    };
    ChangePlayer(host.ToString(), rebuild);
    const auto isPort = [](const ProtoSegment& segment) { return segment.buildingkey() == "pSpacePort"; };
    buildings.erase(std::ranges::find_if(buildings, isPort));
    AskToGoOn();
    Touch("Go on");
    // With no buildings there the tour cannot go on, and the list stays open, so the next try taps
    // on it without opening it again.
    ASSERT_TRUE(StepUntil([] { return !Fingers::Find("Go on"); }));
    Rest();
    ChangePlayer(host.ToString(), rebuild);
    TapFirstOfList();
    Touch("Go on");
    ASSERT_TRUE(Arrive());
    EXPECT_EQ(boxesOfTour - 2, Boxes().size());
    EXPECT_EQ(pipo, Tour().PickUpPerkPipoKey);
    // Two program ends and a failed try later, still only one ticket is gone.
    EXPECT_EQ(tickets - 1, Owned(ticket));
    Rest();
    OpenBoxes(boxesOfTour - 2);
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("All found!"); }));
    EXPECT_EQ("", Leave());
    ExpectLoginToAgree();
}

// Its film may go on at home.
TEST_F(ToursOfTheGame, CanBeLeftWhileABoxOpens) {
    ASSERT_TRUE(Enter());
    Boxes().front()->HandleOnInteraction();
    // Goes past the key and its question, so the exit falls into the film of the box.
    Mode().Resolve<IGameModeExit>().RequestExit();
    EXPECT_EQ("", ArriveAtHome());
    ExpectLoginToAgree();
}

TEST_F(ToursOfTheGame, GoOnAfterFilmsThatEndedWithTheirScene) {
    StartFirstOfList();
    ASSERT_TRUE(StepUntil([] { return !IsOnTheWay() && Scenes::FindObject("EntryFilm"); }));
    LeaveScene("The way in");
    ASSERT_TRUE(GoOn());
    Boxes().front()->HandleOnInteraction();
    ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("UICityTourBoxRewardLongTakePopup"); }));
    LeaveScene("A box");
    PipoCharacterController* player = GoOn();
    ASSERT_TRUE(player);
    // The box whose film was cut off is not offered again: 6 - 1 = 5.
    EXPECT_EQ(boxesOfTour - 1, Boxes().size());
    AskPipoHome(*player);
    // Waits without tapping, unlike TakePipoHome(), so that nobody closes the words before the
    // scene is left.
    ASSERT_TRUE(StepUntil([] { return Tour().PerkPipoStatus == Model::CityTourPerkPipoStatus::Done; }));
    LeaveScene("The Pipo");
    ASSERT_TRUE(GoOn());
    GoBackUntil([] { return Fingers::Find("OK") != nullptr; });
    Touch("OK");
    // The answer is given, but he is not home yet; the tour must be over nevertheless.
    LeaveScene("The way home");
    EXPECT_FALSE(IsRunning());
}

TEST_F(ToursOfTheGame, EndForAMaintenanceWhileThePipoSaysHisWords) {
    PipoCharacterController* player = Enter();
    ASSERT_TRUE(player);
    AskPipoHome(*player);
    // The dialogue without the pickup popup is the moment at which the film is over and he speaks.
    ASSERT_TRUE(StepUntil(
        [] { return Scenes::FindObject("UIDialoguePopup") && !Scenes::FindObject("UICityTourPipoPickupPopup"); }));
    Post("/control/maintenance?minutes=5");
    Touch("OK");
    // Ends the maintenance, without which the login below would be turned away.
    Post("/control/maintenance?minutes=0");
    Login();
    EXPECT_EQ("", WaitForRest());
}

TEST_F(ToursOfTheGame, EndOnceWhenTheAnswerIsLostToWhoGivesUp) {
    const int tickets = Owned(ticket);
    ASSERT_TRUE(Enter());
    EXPECT_TRUE(IsRunning());
    Post("/control/faults?kind=lost&delay=1&path=DiscardCityTour");
    EXPECT_EQ("", Leave());
    EXPECT_EQ(tickets - 1, Owned(ticket));
    EXPECT_FALSE(IsRunning());
    ExpectLoginToAgree();
    // Asked a second time after the login, since the first answer came from the game's own records
    // only.
    EXPECT_FALSE(IsRunning());
}

TEST_F(ToursOfTheGame, EndWhenTheHostHasLeftForGood) {
    StartFirstOfList();
    ASSERT_TRUE(StepUntil(&IsOnTheWay));
    const auto& entries = Get<Model::CityTourEntryRecordSet>();
    // The host is taken from the list's record, because on the way there no tour mode can be asked
    // yet.
    const auto running = std::ranges::find(entries, Model::CityTourState::Started, &Model::CityTourEntryRecord::State);
    ASSERT_NE(entries.end(), running);
    const Mid host = running->UserInfoRecord.Mid();
    KillGame();
    // Removes him from the store itself while the program is down, so the game learns of it only
    // when it asks to go on.
    PlayerStore(folder / "players.db", {}).Remove(host.ToString());
    AskToGoOn();
    // No answer ends nothing.
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(StepUntil([] { return !Fingers::Find("Go on"); }));
    Rest();
    TapFirstOfList();
    Touch("Go on");
    // Going on fails but keeps the tour in the list; it is the cancelling below that ends it.
    ASSERT_TRUE(StepUntil([] { return !Fingers::Find("Go on"); }));
    Rest();
    TapFirstOfList();
    Touch("Cancel");
    EXPECT_TRUE(StepUntil([] { return !IsRunning(); }));
    Rest();
    ExpectLoginToAgree();
}

TEST_F(ToursOfTheGame, LeaveNothingBehindWhenTheNetworkFails) {
    for (const char* call : {"GetCityTourRecommendList", "GetVillageDetailById", "StartCityTour"}) {
        SCOPED_TRACE(call);
        Post(std::string("/control/faults?path=") + call + "&kind=refused&status=14&times=100");
        Get<ICityTourEntryPanelOpener>().OpenAsync();
        Rest();
        // When the list itself is refused there is nothing to tap on, so the visit is tried only
        // if it came up.
        if (Fingers::Find("Tours")) StartFirstOfList();
        Rest();
        // Lifted before the questions are answered, so that trying again can succeed, and so that
        // the next call is tested alone.
        Delete("/control/faults");
        // Clears up whatever the failure left, a few frames at a time, until the scene holds
        // nothing more. Its result is dropped, since the check below names what remains.
        StepUntil([] {
            for (const char* answer : {"OK", "Try again"}) {
                if (Fingers::Find(answer)) Fingers::Tap(answer);
            }
            // Whoever tried again got there.
            if (Fingers::Find("Tours") || IsIn(GameModeKeys::CityTour)) SyntheticInput::Strike(Key::Escape);
            Step(40);
            return FindLeftovers(Scenes::Active().GetContainer()).empty();
        });
        EXPECT_EQ("", WaitForRest());
    }
}

}
