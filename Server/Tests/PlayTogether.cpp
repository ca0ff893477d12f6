/*
 * Takes a player through the game's own screens into a shared map and home again, and looks at
 * what he and others see on the way. A published map gives a seat, the seat gives a join task, and
 * Play runs that task and tells whether it succeeded; after that the room's objects are resolved
 * from its container. Further players are thin clients from Invite, who stay for as long as their
 * pointer is held. What comes over the network or from a screen that opens is waited for with
 * StepUntil, while plain expectations speak of the present moment. Crashes and hangs are made by
 * sending process signals to the rooms.
 */
#include <gmock/gmock.h>

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/AnimatorController.h"
#include "Engine/Interface/Button.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/CityTour/Finds/UICityTourPanelPresenter.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorStarter.h"
#include "Features/MultiPlay/Mode/Exit/MultiPlayModeExitHandler.h"
#include "Features/MultiPlay/Room/Display/MultiPlayUIState.h"
#include "Features/MultiPlay/Room/Messages/RoomNotices.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceStorage.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Features/MultiPlay/Screens/Ranking/UIMultiPlayMinimapLeaderboardPresenter.h"
#include "Features/PipoControl/Maps/UIMapMarkers.h"
#include "Features/PipoControl/Maps/UIMinimapPresenter.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Poses/UIPipoAnimationButton.h"
#include "Features/PipoControl/Poses/UIPipoAnimationCell.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Network/World/CellApi.h"
#include "Server/Tests/PlayTest.h"

namespace Nimb::Server {

class PlayTogether : public PlayTest {
protected:
    // Neither the object nor the component is checked before it is dereferenced, so the screen
    // must be there and hold a T. Tests therefore wait with StepUntil for a screen that they have
    // just opened before they search it.
    template <class T>
    static T& Find(const char* screen) {
        return *Scenes::FindObject(screen)->GetComponentInChildren<T>();
    }
};

TEST_F(PlayTogether, LeadsOntoAMapAndHomeAgain) {
    const PlayMapGuid map = Publish("Coins");
    // The second round shows that leaving has cleaned up enough to join the same map again. The
    // seat is taken inside the loop because each round ends without one.
    for (int i = 0; i < 2; ++i) {
        const Task<> start = Join(TakeSeat(map));
        // As the news of the day may.
        const auto opening = Get<Framework::PopupOpener>().OpenAsync("UIMailBoxPopup");
        // The popup was asked for while the join was still under way, so both go on in the same
        // frames. Its task has to be finished when the map is there, and no popup may be left on
        // the stack above it.
        ASSERT_TRUE(Play(start));
        EXPECT_TRUE(opening.IsCompleted());
        Rest();
        EXPECT_EQ(0, Get<Framework::PopupStack>().Count());
        const auto& room = Room().Resolve<MultiPlayManager>();
        EXPECT_EQ(1u, room.PlayerPipos().size());
        // He is alone in the room, so he must be its host as well.
        EXPECT_EQ(room.OwnMid(), room.AdminMid());
        EXPECT_FALSE(Scenes::FindObject("VehicleColliders")) << "No car pushes him.";
        SyntheticInput::Strike(Key::Escape);
        // Escape only asks. Cancel has to leave him in the map, and it takes a second Escape with
        // OK to bring him home.
        Touch("Cancel");
        EXPECT_TRUE(IsIn(GameModeKeys::MultiPlay));
        SyntheticInput::Strike(Key::Escape);
        Touch("OK");
        ExpectToBeHome();
        EXPECT_FALSE(HasSeat());
    }
}

TEST_F(PlayTogether, EndsAtHomeWhenTheRoomIsLost) {
    const PlayMapGuid map = Publish("Coins");
    // Nobody is asked whether he likes his own.
    Model::PlayMapInfoRecord own;
    own.OwnerMid = Get<Model::UserRecord>().Mid;
    // IsPlaying decides whether the signal comes before or after the join is finished, and it is
    // also the result expected of Play. A killed room is gone at once, whereas a stopped one still
    // exists and merely falls silent, so that its loss can be told by nothing but the missing
    // answers.
    const struct {
        const char* What;
        int Signal;
        bool IsPlaying;
    } cases[] = {{"dies on the way", SIGKILL, false},
                 {"hangs on the way", SIGSTOP, false},
                 {"dies", SIGKILL, true},
                 {"hangs", SIGSTOP, true}};
    for (const auto& lost : cases) {
        SCOPED_TRACE(lost.What);
        const Task<> start = Join(TakeSeat(map), own, 2000);
        if (lost.IsPlaying) ASSERT_TRUE(Play(start));
        SignalRooms(lost.Signal);
        // For a room lost on the way this is the first Play, and it must fail. For a room lost
        // later the task had already succeeded, so asking again still yields true.
        EXPECT_EQ(lost.IsPlaying, Play(start));
        if (lost.IsPlaying) {
            // The message is expected of those who were already playing, and it has to be answered
            // before the way home is checked.
            EXPECT_TRUE(StepUntil([] { return Fingers::Find("The connection was lost.") != nullptr; }));
            SyntheticInput::Strike(Key::Escape);
        }
        ExpectToBeHome();
        // A stopped room is still a process, and SIGKILL ends it even in that state. Waiting until
        // the seat is gone lets the next case take a new one.
        SignalRooms(SIGKILL);
        EXPECT_TRUE(StepUntil([] { return !HasSeat(); }));
    }
}

TEST_F(PlayTogether, GoesOnWhenTheRoomHangsForAMoment) {
    ASSERT_TRUE(Play(Join(TakeSeat(Publish("Coins")), {}, 2000)));
    SignalRooms(SIGSTOP);
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("The room does not answer …"); }));
    SignalRooms(SIGCONT);
    // The pause is measured by RealNow and not by a number of frames. It gives a connection that
    // was about to be dropped the time to show it, before the two expectations below say that he
    // is still in.
    const double end = Time::RealNow() + 2;
    while (Time::RealNow() < end) FrameLoop::Run(0.02f);
    EXPECT_TRUE(IsIn(GameModeKeys::MultiPlay));
    EXPECT_TRUE(RoomManager::Running()->IsClientConnected());
}

TEST_F(PlayTogether, LeavesPlayersWhereTheyAreWhenTheMapCannotBeHad) {
    Seat seat = TakeSeat(Publish("Coins"));
    // The digit goes to the end of the path, so that ".../12?seat=x" becomes ".../120?seat=x": the
    // seat stays as it was, but the address of the map is another one. The text "?seat=" has to
    // occur in the URL, as insert throws for a position of npos.
    seat.MapUrl.insert(seat.MapUrl.find("?seat="), "0");
    EXPECT_FALSE(Play(Join(seat)));
    // Asked before any further frame is run for the way home: the failed join must not have moved
    // him out of his village.
    EXPECT_TRUE(IsIn(GameModeKeys::MyVillage));
    ExpectToBeHome();
    // The seat was taken before the join failed, and it has to be given up all the same.
    EXPECT_FALSE(HasSeat());
}

TEST_F(PlayTogether, LetsMakersTryTheirMapsAndGoOnMakingThem) {
    const auto& own = Get<Model::VillageRecord>();
    const auto detail = Await(Get<Network::ICellApi>().GetVillageDetailAsync(own.Guid()));
    const EditedPlayMap map{.Village = std::make_shared<Model::VillageRecord>(*detail, own.CellAddress().WorldId),
                            .Content = ReadMap("Coins")};
    // The first round starts from the village and the second one from the editor, to which the
    // first has returned. The same map is handed over both times.
    for (int i = 0; i < 2; ++i) {
        ASSERT_TRUE(Play(Get<IPlayMapTestStarter>().StartAsync(map)));
        EXPECT_EQ(1u, Room().Resolve<MultiPlayManager>().PlayerPipos().size());
        SyntheticInput::Strike(Key::Escape);
        Touch("OK");
        ASSERT_TRUE(StepUntil([] { return IsIn(GameModeKeys::PlayMapEditor); }));
        Rest();
        // Back in the editor, no room may go on running behind it.
        EXPECT_FALSE(RoomManager::Running());
    }
    // The task is not awaited here, since ExpectToBeHome waits for its outcome.
    Get<PlayMapEditorStarter>().GoHomeAsync();
    ExpectToBeHome();
}

TEST_F(PlayTogether, LeadsUpSlopesAndStairs) {
    const auto& own = Get<Model::VillageRecord>();
    const auto detail = Await(Get<Network::ICellApi>().GetVillageDetailAsync(own.Guid()));
    EditedPlayMap map{.Village = std::make_shared<Model::VillageRecord>(*detail, own.CellAddress().WorldId),
                      .Content = ReadMap("Crates")};
    PlayScenePacked& scene = map.Content.Scenes.front();
    // These keys are used twice, for putting the things into the scene and for finding them again
    // in the running room.
    constexpr PlayInstanceKey stairs(1000), slope(1001);
    const Vector3 foot{640, 0, 264};
    scene.Stocks.push_back({PlayStockKey(100), "Stairs", "Prop", "15", {}});
    scene.Stocks.push_back({PlayStockKey(101), "Slope", "Prop", "14", {}});
    // An instance names its stock by key, so the stocks 100 and 101 added above are what these two
    // are made from.
    const auto put = [&](PlayInstanceKey key, int stock, Vector3 place) {
        scene.Instances.push_back({key, 0, PlayStockKey(stock), place, Vector3::One, Quaternion::Identity, {}});
    };
    // The slope begins 4 higher and 4 further along negative z than the stairs, at (640, 4, 260),
    // so that one straight run leads up the stairs and on to the slope.
    put(stairs, 100, foot), put(slope, 101, foot + Vector3{0, 4, -4});
    ASSERT_TRUE(Play(Get<IPlayMapTestStarter>().StartAsync(map)));
    auto& things = Room().Resolve<PlayMapStockInstanceStorage>();
    // The things appear some time after the map has started. Climbing before the slope is there
    // would test the stairs alone.
    ASSERT_TRUE(StepUntil([&] { return things.Exists(0, slope); }));
    // Counted from the stairs as they stand in the room: 4 in front of them, against the direction
    // of the climb, and a little above the ground.
    const Vector3 start = things.GetStockInstance(0, stairs).GetTransform().Position() + Vector3{0, 0.2f, 4};
    PipoCharacterController& pipo = *Room().Resolve<PipoCharacterProvider>().GetCharacterController();
    // Pointwise compares the heights in their order and wants as many of them as are expected.
    // With a tolerance of 0.8 the first may lie between 1.7 and 3.3 and the second between 5.2 and
    // 6.8.
    EXPECT_THAT(Climb(pipo, start, Vector3::Back, {4, 8}), testing::Pointwise(testing::FloatNear(0.8f), {2.5f, 6.0f}));
}

// He tries a map on which the host begins.
TEST_F(PlayTogether, GivesTheHostsMenuToWhoeverIsThereLongest) {
    const Seat seat = TakeSeat(Publish("Crates"));
    ASSERT_TRUE(Play(Join(seat)));
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("The host begins by the menu."); }));
    // The guest comes after the player, so the player is the one who has been there longest and
    // keeps the menu until he leaves.
    const std::unique_ptr<ThinPlayer> guest = Invite(seat);
    const auto& room = Room().Resolve<MultiPlayManager>();
    EXPECT_TRUE(StepUntil([&] { return room.PlayerPipos().size() == 2; }));
    const auto& variables = Room().Resolve<PlayMapGlobalVariableStorage>();
    constexpr GlobalVariableKey isNight(0);
    ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("Host"); }));
    // The switch must be off beforehand, or its being on later would not show that Begin has done
    // anything.
    EXPECT_FALSE(variables.GetSwitch(isNight));
    Scenes::FindObject("Host")->GetComponent<Button>()->Click();
    Touch("Begin");
    EXPECT_TRUE(StepUntil([&] { return variables.GetSwitch(isNight); }));
    // Nothing about a new host may have been heard so far. The message awaited below is then
    // surely the one that his leaving has caused.
    EXPECT_TRUE(guest->Heard<ChangeAdminMessage>().empty());
    SyntheticInput::Strike(Key::Escape);
    Touch("OK");
    ExpectToBeHome();
    ASSERT_TRUE(StepUntil([&] { return !guest->Heard<ChangeAdminMessage>().empty(); }));
    EXPECT_EQ(guest->Mid, guest->Heard<ChangeAdminMessage>().back().What->TargetMid);
}

TEST_F(PlayTogether, TellsWhoLeavesAndWhoIsTheHostThen) {
    const Seat seat = TakeSeat(Publish("Crates"));
    // This guest is in the room before the player, which makes him the host. When he goes, the
    // player is next in line, ahead of the guest who comes last.
    std::unique_ptr<ThinPlayer> first = Invite(seat);
    ASSERT_TRUE(Play(Join(seat)));
    const std::unique_ptr<ThinPlayer> last = Invite(seat);
    EXPECT_TRUE(StepUntil([] { return Room().Resolve<MultiPlayManager>().PlayerPipos().size() == 3; }));
    const auto left = [](const std::string& mid) { return Fingers::Find("Name of " + mid + " has left.") != nullptr; };
    // Copied, because the guest and his Mid are gone after the reset while the notice is still to
    // be looked for.
    const std::string mid = first->Mid;
    first.reset();
    // Both notices have to be readable in the same step; one that has vanished before the other
    // appears would not do.
    EXPECT_TRUE(StepUntil([&] { return left(mid) && Fingers::Find("You are the host now."); }));
    SyntheticInput::Strike(Key::Escape);
    Touch("OK");
    bool isBlamed = false;
    EXPECT_TRUE(StepUntil([&] {
        // Looked at in every step on the way home, and kept by the or, since a notice may be gone
        // again when he arrives. His own leaving must not look as if the others had left him.
        isBlamed |= left(last->Mid);
        return IsIn(GameModeKeys::MyVillage);
    }));
    EXPECT_FALSE(isBlamed) << "He has stayed.";
    ExpectToBeHome();
}

TEST_F(PlayTogether, NamesFewOfACrowdThatLeaves) {
    const Seat seat = TakeSeat(Publish("Coins"));
    ASSERT_TRUE(Play(Join(seat)));
    std::vector<std::unique_ptr<ThinPlayer>> crowd;
    std::vector<std::string> notices;
    for (int i = 0; i < 5; ++i) {
        notices.push_back("Name of " + crowd.emplace_back(Invite(seat))->Mid + " has left.");
    }
    // A reference, so that size() follows the players as they come and go: 6 with the five guests
    // and himself, then 1.
    const auto& players = Room().Resolve<MultiPlayManager>().PlayerPipos();
    ASSERT_TRUE(StepUntil([&] { return players.size() == 6; }));
    crowd.clear();
    // Notices may follow one another, so the texts are gathered over all steps, and the set counts
    // a text once however long it stays. Waiting for at least one keeps the upper limit below from
    // being met by silence.
    std::set<std::string> read;
    EXPECT_TRUE(StepUntil([&] {
        std::ranges::copy_if(notices, std::inserter(read, read.end()),
                             [](const auto& text) { return Fingers::Find(text); });
        return players.size() == 1 && !read.empty();
    }));
    // Five have left, and at most three of them may be named.
    EXPECT_GE(3u, read.size());
}

TEST_F(PlayTogether, ShowsOnBothMapsWhereTheOthersAre) {
    const Seat seat = TakeSeat(Publish("Coins"));
    std::unique_ptr<ThinPlayer> first = Invite(seat);
    ASSERT_TRUE(Play(Join(seat, {}, 2000)));
    // One guest was there before the player and one comes after him, so pins are tested both for
    // those found in the room and for those who arrive.
    const std::unique_ptr<ThinPlayer> late = Invite(seat);
    Find<UIMultiPlayMinimapLeaderboardPresenter>("UIMultiPlayPanel").HandleOnClickSwitch();
    ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("UIMinimap"); }));
    Rest();
    const Transform& nearby = Find<UIRoundMapMarkers>("UIMultiPlayPanel").GetTransform();
    Find<UIMinimapPresenter>("UIMinimap").HandleOnClickMinimap();
    ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("UICityTourMapDetail"); }));
    Rest();
    const Transform& map = Scenes::FindObject("UICityTourMapDetail")->GetTransform();
    EXPECT_TRUE(Fingers::Find("Friends")) << "The room's name.";
    EXPECT_FALSE(map.Find("Safe/Currencies")->Owner().IsActiveSelf());
    // Both maps must show the number in the same step. The player himself has no pin: with two
    // guests there are three players but two pins.
    const auto shows = [&](int pins) {
        return StepUntil([&] { return nearby.ChildCount() == pins && map.Find("Marks")->ChildCount() == pins; });
    };
    EXPECT_TRUE(shows(2));
    auto& rules = Room().Resolve<MultiPlayUIState>();
    rules.SetUIVisibility(false);
    EXPECT_TRUE(shows(0)) << "They may be hiding.";
    // Whoever comes while the pins are hidden must not bring one along, but has to be among the
    // three when they are shown again.
    const std::unique_ptr<ThinPlayer> last = Invite(seat);
    ASSERT_TRUE(StepUntil([] { return Room().Resolve<MultiPlayManager>().PlayerPipos().size() == 4; }));
    EXPECT_TRUE(shows(0));
    rules.SetUIVisibility(true);
    EXPECT_TRUE(shows(3));
    first.reset();
    EXPECT_TRUE(shows(2));
    // The room is lost while the large map is still open, and this must not keep him from getting
    // home.
    SignalRooms(SIGKILL);
    ExpectToBeHome();
}

TEST_F(PlayTogether, LetsOthersSeeHimWave) {
    const Seat seat = TakeSeat(Publish("Coins"));
    ASSERT_TRUE(Play(Join(seat)));
    const std::unique_ptr<ThinPlayer> guest = Invite(seat);
    // What the guest sees of him.
    const auto findHim = [&]() -> SceneObject* {
        for (std::uint32_t id = 1; id < 20; ++id) {
            const NetworkObject* object = guest->Client.Find(id);
            const auto* player = object ? object->GetComponent<MultiPlayPipoController>() : nullptr;
            if (player && player->GetMid() == Room().Resolve<MultiPlayManager>().OwnMid()) return &player->Owner();
        }
        return nullptr;
    };
    ASSERT_TRUE(StepUntil(findHim));
    auto moves = std::make_shared<AnimatorController>("Moves");
    moves->Machine =
        std::make_shared<StateMachine>(StateMachine{.Layers = {{.States = {{.Name = "Idle"}, {.Name = "Wave"}}}}});
    // The guest's copy of him gets an animator with the states Idle and Wave, so that there is a
    // state to change to and to read back by the hash of its name.
    auto& seen = findHim()->AddComponent<Animator>();
    seen.SetController(std::move(moves));
    std::vector<PlayEventType> events;
    // The handler writes to events by reference. The subscription is declared after the list and
    // is therefore destroyed before it.
    const Subscription listening = Get<Framework::GlobalEventBus>().OnPlayEvent.Subscribe(
        [&](PlayEventType event, const auto&) { events.push_back(event); });
    // Opens the poses of the given screen and takes the first cell found. The list needs a rest in
    // between, as its cells are searched for right afterwards.
    const auto choosePose = [](const char* screen) {
        const auto& poses = Find<UIPipoAnimationButton>(screen);
        poses.GetComponentInChildren<Button>()->Click();
        Rest();
        poses.GetComponentInChildren<UIPipoAnimationCell>()->GetComponent<Button>()->Click();
    };
    choosePose("UIMultiPlayPanel");
    EXPECT_TRUE(StepUntil([&] { return seen.CurrentState().ShortNameHash == Animator::NameToHash("Wave"); }));
    EXPECT_EQ(1, std::ranges::count(events, PlayEventType::EnterPlaySquareEmotion));

    constexpr const char* photos = "UIRepresentativeImageTakePanel_CityTour";
    Find<UICityTourPanelPresenter>("UIMultiPlayPanel").HandleClickTakePhotoButton();
    ASSERT_TRUE(StepUntil([] { return Scenes::FindObject(photos); }));
    Rest();
    choosePose(photos);
    // The list has not been cleared, so 2 means one more event from the photo screen and none
    // besides.
    EXPECT_EQ(2, std::ranges::count(events, PlayEventType::EnterPlaySquareEmotion));
    EXPECT_FALSE(Scenes::FindObject("People")) << "It makes room for the poses.";
}

TEST_F(PlayTogether, LeadsHomeWhileTheServerCannotBeReached) {
    ASSERT_TRUE(Play(Join(TakeSeat(Publish("Coins")))));
    // The number is high enough that the losses last until they are ended below. The village thus
    // has to be reached without the help of a single answer.
    Post("/control/faults?path=&kind=lost&times=1000000");
    SyntheticInput::Strike(Key::Escape);
    Touch("OK");
    EXPECT_TRUE(StepUntil([] { return IsIn(GameModeKeys::MyVillage); }));
    Delete("/control/faults");
    // Each request that got lost asks whether to try again.
    EXPECT_TRUE(StepUntil([] {
        // One question is answered per step, followed by a rest in which the next may appear. It
        // is over when no question is left and the scene holds no leftovers.
        if (Fingers::Find("OK")) Fingers::Tap("OK");
        Rest();
        return !Fingers::Find("OK") && FindLeftovers(Scenes::Active().GetContainer()).empty();
    }));
    ExpectToBeHome();
}

// As it was, saved or not.
TEST_F(PlayTogether, GivesTestedMapsBackToTheEditor) {
    // Takes the place of the real opener and keeps what it is given. It is declared before the
    // handler that points to it, so it outlives that handler.
    struct EditorOfTest : Object, IPlayMapEditorOpener {
        Task<> ReturnAsync(EditedPlayMap map) override {
            Returned.push_back(std::move(map));
            return {};
        }
        std::vector<EditedPlayMap> Returned;
    } editor;
    const auto& real = Get<MultiPlayModeExitHandler::Services>();
    // Everything but the last service is the real one. The list is filled by position, so its
    // order must match that of Services.
    MultiPlayModeExitHandler exit({real.Cover,
                                   real.Moves,
                                   real.MultiPlayApi,
                                   real.EventBus,
                                   real.Likes,
                                   real.Player,
                                   real.PlaySquare,
                                   {&editor}});
    exit.Init(EditedPlayMap{.Content = ReadMap("Tower"), .IsSaved = false});
    // A request before Open must not send the map back, since the player has not arrived yet.
    exit.HandleExitRequest(GameModeKeys::MultiPlay);
    Rest();
    EXPECT_TRUE(editor.Returned.empty()) << "He is not there yet.";
    exit.Open();
    exit.HandleExitRequest(GameModeKeys::MultiPlay);
    ASSERT_TRUE(StepUntil([&] { return !editor.Returned.empty(); }));
    EXPECT_EQ("", WaitForRest());
    // Two requests were made, but one return is right: the early one must not be made up for
    // later.
    ASSERT_EQ(1u, editor.Returned.size());
    // Written as JSON, the two contents can be compared as a whole.
    EXPECT_EQ(Json::Write(ReadMap("Tower")), Json::Write(editor.Returned[0].Content));
    EXPECT_FALSE(editor.Returned[0].IsSaved);
}

}
