/*
 * Walks through the square where players look for rooms and maps, mostly by taps, keys and the
 * texts on the screen, and keeps an eye on the tokens that a game costs. The helpers lead from the
 * village to the square, into a room and back; other rooms are made by further players through
 * direct calls to the server. Tests of the way into a room ask the room manager itself, because
 * they need its result or its error. Tokens are compared twice, as the running client counts them
 * and again after a login.
 */
#include "Engine/Interface/GridView.h"
#include "Engine/Interface/InputField.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/PlaySquare/Lists/UIPlaySquareMapListPresenter.h"
#include "Features/PlaySquare/Rooms/PlaySquareRoomManager.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Game/Openers/PlayMaps.h"
#include "Model/Records/Currencies/TimeCurrencyRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Server/Tests/GainPlaces.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/PlayTest.h"

namespace Nimb::Server {

// The player finds rooms and maps by the buttons that he sees.
class PlaySquares : public PlayTest {
protected:
    // An ASSERT in a helper like this one ends only the helper. The test itself goes on, with the
    // failure noted.
    static void OpenSquare() {
        Touch("Play");
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Rooms"); }));
        Rest();
    }
    // For the game of a neighbour.
    static void OpenRoom() {
        Touch("Maps");
        Touch("Coin rush");
        // "Open a room" stands both on the button that brings up the form and on the one that
        // sends it. The tap is therefore repeated only while the form is missing, and isNamed is
        // read before it, so a form that has just come up is not sent from in here.
        ASSERT_TRUE(StepUntil([] {
            const bool isNamed = Fingers::Find("Name of the room");
            if (!isNamed && Fingers::Find("Open a room")) Touch("Open a room");
            return isNamed;
        }));
        Touch("Open a room");
    }
    static void LeaveRoom() {
        // As soon as the screen is no longer covered.
        ASSERT_TRUE(StepUntil([] {
            // Escape is struck only while the question is not there, as one strike more would
            // reach the question itself.
            if (!Fingers::Find("OK")) SyntheticInput::Strike(Key::Escape);
            Rest();
            return Fingers::Find("OK") != nullptr;
        }));
        Touch("OK");
        ASSERT_TRUE(StepUntil([] { return IsIn(GameModeKeys::MyVillage) && Fingers::Find("Rooms"); }));
    }
    // Whatever is open closes.
    static void GoHome() {
        // The button "Walk" is the sign that nothing covers the village any more. One Escape may
        // close just one of several screens, hence the repetition.
        ASSERT_TRUE(StepUntil([] {
            if (!Fingers::Find("Walk")) SyntheticInput::Strike(Key::Escape);
            Rest();
            return Fingers::Find("Walk") != nullptr;
        }));
        ExpectToBeHome();
    }
    // Changes the saved player. The time is set along with the amount, since tokens come back with
    // time and an old stamp could bring some at once. The login then makes the client read the new
    // state.
    void TakeAllTokens() {
        ChangePlayer(Get<Model::UserRecord>().Mid.ToString(), [this](Saves::Player& player) {
            auto& tokens = *player.mutable_world()->mutable_timecurrencyinfos(0);
            tokens.set_amount(0);
            tokens.set_lastupdatetimemillisec(now.GetValue());
        });
        Login();
    }
    static std::int64_t Tokens() { return Get<Model::TimeCurrencyRecord>().MultiPlayToken().GetValue(); }
    // First what the client has counted by itself, then what the server hands out at a login. A
    // client that merely forgot to count fails at the first check, a server that took too much or
    // too little at the second.
    static void ExpectTokens(std::int64_t amount) {
        EXPECT_EQ(amount, Tokens());
        Login();
        EXPECT_EQ(amount, Tokens()) << "The server thinks otherwise.";
    }
    // Types as a player would, after emptying the field. The steps in between give the field
    // frames in which to take up the focus and the letters before Enter is struck.
    static void Search(const std::string& text) {
        auto& field = *Scenes::FindObject("Search")->GetComponent<InputField>();
        field.ActivateInputField();
        field.SetText("");
        Step(2);
        SyntheticInput::Type(text);
        Step(2);
        SyntheticInput::Strike(Key::Enter);
        Rest();
    }
    // Somebody else has opened it.
    Model::PlayRoomInfoRecord FindRoom(PlayMapGuid map, const char* name) {
        TestPlayer somebody = NewPlayer();
        return FindRoom(map, name, somebody);
    }
    // Returns only when the room is ready, so callers can join at once. The record comes from the
    // answer to the opening and does not follow later changes. Passing the maker in lets a test go
    // on acting as him.
    static Model::PlayRoomInfoRecord FindRoom(PlayMapGuid map, const char* name, TestPlayer& friendly) {
        using namespace Protocol;
        ProtoCreateMultiModePlayRoomReq request;
        request.set_playmapguid(map.ToString());
        request.set_playroomname(name);
        const auto made = friendly.Call(Rpcs::CreateMultiModePlayRoom, request).playroominfo();
        ProtoGetMultiModePlayRoomStatusReq room;
        room.set_roomguid(made.playroomguid());
        EXPECT_TRUE(StepUntil([&] {
            return friendly.Call(Rpcs::GetMultiModePlayRoomStatus, room).roomstatus() == MultiModePlayRoomStatusReady;
        }));
        return Model::PlayRoomInfoRecord(made);
    }
};

// The whole way once without trouble: one token is gone on arrival, is still gone after leaving,
// and the server agrees after the login.
TEST_F(PlaySquares, LeadIntoANewRoomAndAreThereAgainAfterwards) {
    const std::int64_t tokens = Tokens();
    OpenSquare();
    EXPECT_TRUE(Fingers::Find("No room found. Choose a map and open one!"));
    OpenRoom();
    ASSERT_TRUE(StepUntil([] { return IsIn(GameModeKeys::MultiPlay); }));
    EXPECT_EQ(tokens - 1, Tokens());
    LeaveRoom();
    EXPECT_TRUE(Scenes::FindObject("NextToken")->IsActiveSelf()) << "Nobody knows when the next token comes.";
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Did you like it?"); }));
    GoHome();
    EXPECT_FALSE(HasSeat());
    ExpectTokens(tokens - 1);
}

TEST_F(PlaySquares, TakeNothingForRoomsThatNobodyGetsInto) {
    // One refusal for each step on the way in: opening the room, asking whether it is ready, and
    // taking the seat. The first two look the same to the player, the third has its own notice.
    const struct {
        const char *Fault, *Notice;
    } cases[] = {{"path=CreateMultiModePlayRoom&kind=refused&error=SVR_ERROR_30004_PLATFORM_API_REQUEST_FAIL",
                  "The room could not be opened."},
                 {"path=GetMultiModePlayRoomStatus&kind=refused&error=SVR_ERROR_56006_NOT_EXIST_MULTI_MODE_PLAY_ROOM",
                  "The room could not be opened."},
                 {"path=JoinMultiModePlayRoom&kind=refused&error=SVR_ERROR_56009_MULTI_MODE_FULL_PLAY_ROOM",
                  "The room could not be entered."}};
    const std::int64_t tokens = Tokens();
    for (const auto& [fault, notice] : cases) {
        SCOPED_TRACE(fault);
        OpenSquare();
        // Set only after the square is open, right before the step that it is meant for.
        Post(std::string("/control/faults?") + fault);
        OpenRoom();
        EXPECT_TRUE(StepUntil([&] { return Fingers::Find(notice); }));
        GoHome();
        EXPECT_EQ(tokens, Tokens());
    }
    ExpectTokens(tokens);
}

// Here the seat has been paid for before something goes wrong, so it is not enough to take
// nothing: the token must come back and the seat must be given up.
TEST_F(PlaySquares, GiveTokensBackWhenTheWayEndsBehindThePurse) {
    const std::int64_t tokens = Tokens();
    const PlayMapGuid map = Publish("Coins");
    const auto room = std::make_shared<Model::PlayRoomInfoRecord>(FindRoom(map, "Friends"));
    const auto expectNoGame = [&](const char* what, const IPlaySquareRoomManager::Step& loading) {
        SCOPED_TRACE(what);
        EXPECT_TRUE(Await(Get<IPlaySquareRoomManager>().JoinRoomAsync(room, loading)).Failed());
        EXPECT_FALSE(HasSeat());
        EXPECT_EQ(tokens, Tokens());
        EXPECT_TRUE(IsIn(GameModeKeys::MyVillage));
    };
    // The loading step itself gives up, one frame after it was begun, as if its screens had been
    // closed.
    expectNoGame("The screens are gone.", []() -> Task<> {
        co_await NextFrame();
        throw OperationCancelledException();
    });
    // A hundred refusals, so that trying again a few times does not get the map after all. They
    // are removed before the next case, which needs the map.
    Post("/control/faults?kind=refused&status=503&times=100&path=/maps/" + map.ToString());
    expectNoGame("The map cannot be had.", {});
    Delete("/control/faults");
    constexpr int patience = 2000;
    // Two seconds instead of a longer wait, since the next case ends only when the patience does.
    Get<MultiPlayNetworkCreator>().GetMultiPlayNetworkManager().TimeoutMilliseconds = patience;
    // A stopped program keeps its port but says nothing, unlike a killed one, so only the timeout
    // can end the attempt. The later SIGKILL also ends programs that are stopped.
    SignalRooms(SIGSTOP);
    expectNoGame("The room does not answer.", {});
    SignalRooms(SIGKILL);
    ExpectTokens(tokens);
}

TEST_F(PlaySquares, TakeOneTokenOnABadLine) {
    const std::int64_t tokens = Tokens();
    OpenSquare();
    // The request is not refused, its answer gets lost. The player is asked and tries again, and
    // the repetition must not cost a second token.
    Post("/control/faults?path=JoinMultiModePlayRoom&kind=lost");
    OpenRoom();
    ASSERT_TRUE(StepUntil([] {
        if (Fingers::Find(lostAnswerQuestion)) Touch("OK");
        return IsIn(GameModeKeys::MultiPlay);
    }));
    LeaveRoom();
    GoHome();
    ExpectTokens(tokens - 1);
}

TEST_F(PlaySquares, ForgetRoomsWhoseMakersHaveGoneElsewhere) {
    const std::int64_t tokens = Tokens();
    OpenSquare();
    OpenRoom();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("The room is being opened …"); }));
    // Closes the screens while the room is still being opened. The player must then stay at home
    // and keep his token, even after the time in which the room would have come up.
    Get<Framework::PanelStack>().RemoveAllImmediateWithoutPersistentPanel();
    // In this time the room would be there.
    const double end = Time::RealNow() + 4;
    EXPECT_TRUE(StepUntil([=] { return Time::RealNow() > end; }));
    ExpectToBeHome();
    ExpectTokens(tokens);
}

TEST_F(PlaySquares, LeadIntoAnyRoomOfAMap) {
    const PlayMapGuid map = Publish("Coins");
    auto& rooms = Get<IPlaySquareRoomManager>();
    // No room of this map exists yet, so the first attempt has to fail. The same call succeeds
    // once another player has opened one.
    EXPECT_TRUE(Await(rooms.JoinRoomByMapGuidAsync(map)).Failed());
    FindRoom(map, "Friends");
    EXPECT_TRUE(Await(rooms.JoinRoomByMapGuidAsync(map)).Success());
    EXPECT_TRUE(IsIn(GameModeKeys::MultiPlay));
}

TEST_F(PlaySquares, SellTokensToWhoeverHasNone) {
    TakeAllTokens();
    OpenSquare();
    OpenRoom();
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("You have no Play token left"); }));
    EXPECT_TRUE(HasPlace(GainEffectType::MultiPlayToken));
    GoHome();
}

TEST_F(PlaySquares, LeadBackWithoutATokenWhereHeHasPaid) {
    const PlayMapGuid map = Publish("Coins");
    const auto room = std::make_shared<Model::PlayRoomInfoRecord>(FindRoom(map, "Friends"));
    const auto isPlaying = [&] { return Await(Get<IPlaySquareRoomManager>().JoinRoomAsync(room)).Success(); };
    ASSERT_TRUE(isPlaying());
    // The login in here also takes the player out of the running game, so the next attempt starts
    // from the village with an empty purse.
    TakeAllTokens();
    EXPECT_TRUE(isPlaying());
    Login();
    EXPECT_TRUE(Await(Get<IPlaySquareRoomManager>().JoinRoomByMapGuidAsync(map)).Success());
    EXPECT_EQ(0, Tokens());
    // A room of the same map by another maker. What was paid for the first room does not count
    // here, and without tokens the server refuses.
    const auto elsewhere = std::make_shared<Model::PlayRoomInfoRecord>(FindRoom(map, "Strangers"));
    Login();
    EXPECT_EQ(Network::JoinMultiModePlayRoomError::SVR_ERROR_51008_NOT_ENOUGH_TIME_CURRENCY,
              Await(Get<IPlaySquareRoomManager>().JoinRoomAsync(elsewhere)).TryGetError());
}

TEST_F(PlaySquares, LeadIntoFullRoomsOnceSomebodyHasLeft) {
    const PlayMapGuid map = Publish("Coins");
    PlayerStore store(folder / "players.db", {});
    // A copy of the saved map, changed to a single seat. It is saved before the room is opened,
    // because the answer to the opening already carries the room's size.
    Saves::PlayMap small = *store.FindPlayMap(map.ToString());
    auto& players = *small.mutable_info()->add_generalsettings();
    players.set_settingkey("General/PlayerCount");
    players.set_value("1");
    store.SavePlayMap(small);
    TestPlayer friendly = NewPlayer();
    Protocol::ProtoJoinMultiModePlayRoomReq request;
    request.set_roomguid(FindRoom(map, "Friends", friendly).PlayRoomGuid.ToString());
    // The maker takes the only seat without connecting, which is enough to make the room full.
    friendly.Call(Protocol::Rpcs::JoinMultiModePlayRoom, request);
    OpenSquare();
    EXPECT_TRUE(Fingers::Find("Full"));
    auto& rooms = Get<IPlaySquareRoomManager>();
    const auto room = rooms.RoomList().at(0);
    EXPECT_EQ(Network::JoinMultiModePlayRoomError::SVR_ERROR_56009_MULTI_MODE_FULL_PLAY_ROOM,
              Await(rooms.JoinRoomAsync(room)).TryGetError());
    // Frees the one seat, so the same record that was refused a moment ago now leads in.
    friendly.Call(Protocol::Rpcs::LeaveMultiModePlayRoom);
    EXPECT_TRUE(Await(rooms.JoinRoomAsync(room)).Success());
}

TEST_F(PlaySquares, ListRoomsAnewForWhoeverScrollsMeanwhile) {
    FindRoom(Publish("Coins"), "Friends");
    auto& rooms = Get<IPlaySquareRoomManager>();
    // Begun but not awaited until the second request is through, so the two overlap. There is one
    // room; a list of two would mean that both answers had been added to it.
    const Task<> anew = rooms.GetRoomListAsync(false);
    Await(rooms.GetRoomListAsync(true));
    Await(anew);
    EXPECT_EQ(1, std::ssize(rooms.RoomList()));
}

TEST_F(PlaySquares, FindRoomsByTheirCodes) {
    const PlayMapGuid map = Publish("Coins");
    const std::string code = FindRoom(map, "Friends").PlayCode;
    FindRoom(map, "Strangers");
    OpenSquare();
    EXPECT_TRUE(Fingers::Find("Friends"));
    EXPECT_TRUE(Fingers::Find("Strangers"));
    // Four characters are too few for a code, so the player is told and nothing is looked up by
    // it.
    Search("ab12");
    EXPECT_TRUE(Fingers::Find("A code has six characters."));
    EXPECT_TRUE(Fingers::Find("#ab12"));
    // As it is shown, though its sign stands in the field already.
    const std::string shown = "#" + ToLower(code) + " ";
    // Small letters, a second sign and a space at the end must not keep the code from matching.
    Search(shown);
    EXPECT_TRUE(Fingers::Find(shown));
    ASSERT_TRUE(StepUntil([] { return !Fingers::Find("Strangers"); }));
    EXPECT_TRUE(Fingers::Find("Friends"));
    // Six characters, so the length is right, but no room has this code. The empty search after it
    // brings the whole list back.
    Search("not-it");
    EXPECT_FALSE(Fingers::Find("Friends"));
    Search("");
    EXPECT_TRUE(Fingers::Find("Strangers"));
    GoHome();
}

TEST_F(PlaySquares, ShowAllMapsPageByPageAndNoneThatIsGone) {
    std::vector<PlayMapGuid> guids;
    // With pages of 30 maps, 65 make two full pages and a third of five.
    for (int i = 0; i < 65; ++i) {
        Saves::PlayMap map;
        guids.push_back(PlayMapGuid::Parse(Guid::New().ToString()));
        map.mutable_info()->set_playmapguid(guids.back().ToString());
        map.mutable_info()->set_status(Protocol::MultiModePlayMapStatusPublished);
        PlayerStore(folder / "players.db", {}).SavePlayMap(map);
    }
    OpenSquare();
    Touch("Maps");
    auto& list = *Scenes::FindObject("Recommend")->GetComponent<UIPlaySquareMapListPresenter>();
    auto& grid = *list.Owner().GetComponentInChildren<GridView>();
    // What is recommended comes first.
    ASSERT_TRUE(StepUntil([&] { return grid.ItemCount() > 0; }));
    list.LoadContents(guids);
    // Moving to the last item is what calls for the next page: item 29 brings the count to 60,
    // item 59 to 65.
    for (const int count : {30, 60, 65}) {
        EXPECT_TRUE(StepUntil([&] { return grid.ItemCount() == count; })) << grid.ItemCount();
        grid.MoveToItem(count - 1);
        Rest();
    }
    // Replaces the first 30 by maps that do not exist, so the first page comes back without a
    // single one.
    for (int i = 0; i < 30; ++i) guids[static_cast<std::size_t>(i)] = PlayMapGuid::Parse(Guid::New().ToString());
    list.LoadContents(guids);
    // Its page is still on the way.
    list.LoadContents({guids.begin() + 30, guids.begin() + 32});
    EXPECT_TRUE(StepUntil([&] { return grid.ItemCount() == 2; }));
    // Leaves time for the overtaken page to arrive. It must not add its maps to the two that were
    // asked for last.
    Rest();
    EXPECT_EQ(2, grid.ItemCount());
    list.LoadContents(guids);
    // The first page yields nothing and the list has to go on by itself to the second, which fills
    // 30. The third adds its five, so 65 - 30 = 35 are left.
    EXPECT_TRUE(StepUntil([&] { return grid.ItemCount() == 30; }));
    grid.MoveToItem(29);
    EXPECT_TRUE(StepUntil([&] { return grid.ItemCount() == 35; }));
    GoHome();
}

TEST_F(PlaySquares, TellWhyARoomHasClosed) {
    Get<IPlaySquareOpener>().OpenAsync({.WasKicked = true});
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("This room has closed. Rooms stay open for 1h at most."); }));
    GoHome();
}

TEST_F(PlaySquares, ShowMapsThatLinksLeadTo) {
    auto& search = Get<IPlayMapSearch>();
    EXPECT_FALSE(Await(search.TrySearchAsync(Publish("Coins")))) << "The square is closed.";
    search.OpenAndSearchAsync(PlayMapGuid());
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("This map no longer exists."); }));
    Rest();
    // The square is still open from the search before, so the call that was turned down at the
    // start now succeeds.
    EXPECT_TRUE(Await(search.TrySearchAsync(Publish("Tower"))));
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Tower"); }));
    GoHome();
}

}
