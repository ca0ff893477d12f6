/*
 * Checks the server's multiplayer rooms from end to end, with room programs that can be killed and
 * players that are little more than a connection. The fixture puts one map into the player store;
 * a test then opens a room by a call, takes a seat by another and connects with the word that the
 * seat's address carries. Calls and connections are separate paths, so a seat can be taken without
 * anybody coming in, and several tests rest on that. Connected players get on only while StepUntil
 * runs the frame loop, which happens on the test's own thread.
 */
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Rooms/RoomClient.h"
#include "Features/MultiPlay/Room/Messages/CommunicationMessage.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"
#include "Features/MultiPlay/Room/Tests/ThinPlayer.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceSyncBehaviour.h"
#include "Protocol/PlayMaps.h"
#include "Saves.pb.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Tests/RoomPrograms.h"
#include "Server/Tests/ServerTest.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

using Nimb::Game::MultiPlayTemplates;
using Nimb::Game::ThinPlayer;

constexpr const char* mapGuid = "11111111-1111-1111-1111-111111111111";

// A map with many things and one rule, on the first player's village.
class PlayRooms : public ServerTest {
protected:
    // Writes the map straight into the database file, already marked as published. The village
    // comes from the first player's login, and the player count of 12 is the limit that OpenRoom
    // expects back.
    PlayRooms() : first(NewPlayer()) {
        ProtoMultiModePlayMapData file;
        *file.mutable_villagedetailinfo() = first.Enter().villagedetailinfo();
        *file.mutable_playmaprule() = ToProto(MakeMap());
        Saves::PlayMap map;
        map.mutable_info()->set_playmapguid(mapGuid);
        map.mutable_info()->set_status(MultiModePlayMapStatusPublished);
        auto& setting = *map.mutable_info()->add_generalsettings();
        setting.set_settingkey("General/PlayerCount");
        setting.set_value("12");
        PlayerStore(folder / "players.db", {}).SavePlayMap(map, file.SerializeAsString());
    }
    // Guests must go while the frame loop still exists; left to the destruction of the members,
    // they would outlive its shutdown.
    ~PlayRooms() override {
        guests.clear();
        FrameLoop::Shutdown();
    }

    // The rule sends a score display to all players at the start, by which a guest can tell that
    // rules run. The 300 crates show whether the whole map arrives. They stand on a grid four
    // units apart: crate 26 has 26 % 25 = 1 and 26 / 25 = 1 and stands at (4, 0, 4), crate 300 at
    // (0, 0, 48).
    static PlayMapPacked MakeMap() {
        const PlayRuleSetPacked none;
        const PlayRuleActionPacked greet{.ActionType = "SetGlobalScoreUI",
                                         .Parameters = {"AllPlayers", "50", "GlobalVariable", "Int", "1"}};
        const PlayRulePacked rule{
            .Condition = {{.ConditionType = "StartGame"}}, .Sequence = {0}, .AllActions = {greet}};
        PlayScenePacked scene{.RuleSet = {{.Rules = {rule}}},
                              .Stocks = {{PlayStockKey(1), "Crate", "Prop", "1", none}}};
        for (int i = 1; i <= 300; ++i) {
            const Vector3 place{static_cast<float>(i % 25) * 4, 0, static_cast<float>(i / 25) * 4};
            scene.Instances.push_back({.InstanceId = PlayInstanceKey(i),
                                       .StockId = PlayStockKey(1),
                                       .Position = place,
                                       .Scale = Vector3::One});
        }
        return {.MaxChunk2 = {24, 20}, .Scenes = {scene}};
    }
    // Also 0 as long as the room's object has not reached this player, so it can be polled from
    // the moment of connecting.
    static std::size_t CountThings(const ThinPlayer& player) {
        const auto* room = player.Client.Find(1);
        return room ? room->GetComponent<Nimb::Game::PlayMapStockInstanceSyncBehaviour>()->Instances.Items().size() : 0;
    }

    // The condition is checked before each frame and once more at the end, so it may run again
    // after it was true and must bear that. The limit is real time, not the server's clock.
    template <class Condition>
    static bool StepUntil(Condition condition, int seconds = 20) {
        const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(seconds);
        while (!condition() && std::chrono::steady_clock::now() < limit) {
            FrameLoop::Run(0.01f);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return condition();
    }
    // Empty when it does not come up.
    std::string OpenRoom(TestPlayer& maker) {
        ProtoCreateMultiModePlayRoomReq request;
        request.set_playmapguid(mapGuid);
        request.set_playroomname("Friends");
        // More than the map allows: the 99 must come back as the map's 12.
        request.set_maxplayercount(99);
        const auto answer = maker.Call(Rpcs::CreateMultiModePlayRoom, request);
        EXPECT_EQ(12, answer.playroominfo().maxplayercount());
        ProtoGetMultiModePlayRoomStatusReq status;
        status.set_roomguid(answer.playroominfo().playroomguid());
        auto now = MultiModePlayRoomStatusCreating;
        // Each round asks the server anew. Any status but Creating ends the wait, so a room that
        // fails does not use up the 20 seconds.
        StepUntil([&] {
            now = maker.Call(Rpcs::GetMultiModePlayRoomStatus, status).roomstatus();
            return now != MultiModePlayRoomStatusCreating;
        });
        return now == MultiModePlayRoomStatusReady ? status.roomguid() : "";
    }
    // Reserves a seat on the server and no more; the player is in the room only after Connect has
    // used the answer.
    static ProtoJoinMultiModePlayRoomRes TakeSeat(TestPlayer& player, const std::string& room) {
        ProtoJoinMultiModePlayRoomReq request;
        request.set_roomguid(room);
        return player.Call(Rpcs::JoinMultiModePlayRoom, request);
    }
    // The reference survives later calls, since the players live on the heap and only their
    // pointers move when the vector grows. It ends when guests drops the entry. The seat's word is
    // all that follows the five characters "seat=" in the address.
    ThinPlayer& Connect(const TestPlayer& player, const ProtoJoinMultiModePlayRoomRes& seat) {
        const std::string& url = seat.playmapurl();
        return *guests.emplace_back(
            std::make_unique<ThinPlayer>(static_cast<std::uint16_t>(seat.endpoint().dediserverport()), player.Mid(),
                                         templates, url.substr(url.find("seat=") + 5)));
    }
    // Tells a room that is gone, -1, from one that stands empty, 0.
    int CountSeats(const std::string& room) {
        ProtoGetMultiModePlayRoomInfoListByGuidReq request;
        request.add_roomguidlist(room);
        const auto answer = first.Call(Rpcs::GetMultiModePlayRoomInfoListByGuid, request);
        return answer.playroominfolist_size() == 0 ? -1 : answer.playroominfolist(0).currentplayercount();
    }

    TestPlayer first;
    const MultiPlayTemplates templates = MultiPlayTemplates::Bare();
    // In the order of connecting. Removing an entry is how a player drops out of his room without
    // a call to leave it.
    std::vector<std::unique_ptr<ThinPlayer>> guests;
};

TEST_F(PlayRooms, BringTwelvePlayersTogether) {
    const std::string room = OpenRoom(first);
    ASSERT_NE(room, "");
    std::vector<TestPlayer> others;
    // With the first player they are twelve, as many as the map allows, so the next one to ask is
    // refused a seat.
    for (int i = 0; i < 11; ++i) others.push_back(NewPlayer());
    ThinPlayer& ann = Connect(first, TakeSeat(first, room));
    for (TestPlayer& player : others) Connect(player, TakeSeat(player, room));
    ASSERT_TRUE(StepUntil([&] { return std::ranges::all_of(guests, &ThinPlayer::IsIn); }));
    EXPECT_TRUE(StepUntil([&] { return CountThings(ann) == 300 && CountThings(*guests.back()) == 300; }));
    EXPECT_TRUE(StepUntil([&] { return !ann.Heard<Nimb::Game::SetGlobalScoreUIMessage>().empty(); }));
    TestPlayer late = NewPlayer();
    TakeSeat(late, room);
    EXPECT_EQ(late.Error, "SVR_ERROR_56009_MULTI_MODE_FULL_PLAY_ROOM");

    Nimb::Game::CommunicationMessage chat;
    // Capitals must not get past the filter: five forbidden letters come back as five stars.
    chat.Message = "You IDIOT!";
    chat.Language = "en";
    // guests[0] is ann, so guests[1] belongs to others[0], whose Mid the message has to carry.
    guests[1]->Say(chat);
    ASSERT_TRUE(StepUntil([&] { return !ann.Heard<Nimb::Game::CommunicationMessage>().empty(); }));
    const auto heard = ann.Heard<Nimb::Game::CommunicationMessage>()[0];
    EXPECT_EQ(heard.Caster, others[0].Mid());
    EXPECT_EQ(heard.What->Message, "You *****!");

    // Ann and three others stay. The server has to learn from the eight lost connections alone
    // that 12 - 8 = 4 seats are taken.
    guests.resize(4);
    EXPECT_TRUE(StepUntil([&] { return CountSeats(room) == 4; }));
}

TEST_F(PlayRooms, KnowTheirPlayersByTheWordOfTheirSeat) {
    const std::string room = OpenRoom(first);
    ThinPlayer& ann = Connect(first, TakeSeat(first, room));
    ASSERT_TRUE(StepUntil([&] { return ann.IsIn(); }));
    TestPlayer second = NewPlayer();
    // Each count is a new login, so it shows what the server has saved, refunds included.
    const auto tokens = [&] { return second.Enter().timecurrencyinfos(0).amount(); };
    const int own = tokens();
    // Ten hours lie between the login and the payment, so a time stamp left over from the login
    // cannot pass for one made at the payment.
    Wait(Seconds(36000));
    const auto seat = TakeSeat(second, room);
    const auto& paid = seat.itemupdateresult().timecurrencyupdateresults(0);
    EXPECT_EQ(now.GetValue(), paid.lastupdatetimemillisec()) << "Only from now on he waits for another token.";
    // The first player comes with the word of the second one's seat. He must be turned out, while
    // ann, who is the same player on her own seat, stays in.
    ThinPlayer& thief = Connect(first, seat);
    EXPECT_TRUE(StepUntil([&] { return thief.IsOut; }));
    EXPECT_FALSE(thief.IsIn() || ann.IsOut);
    EXPECT_EQ(tokens(), own) << "What was paid for nothing is there with the next login.";
    EXPECT_EQ(CountSeats(room), 1);
}

TEST_F(PlayRooms, LetPlayersComeBackFree) {
    const std::string room = OpenRoom(first);
    Connect(first, TakeSeat(first, room));
    TestPlayer second = NewPlayer();
    const auto tokens = [&] { return second.Enter().timecurrencyinfos(0).amount(); };
    const int own = tokens();
    // Only the first round costs a token: after the second one the count is still own - 1, not own
    // - 2. The first player stays inside, so the room does not empty in between.
    for (int i = 0; i < 2; ++i) {
        const ThinPlayer& guest = Connect(second, TakeSeat(second, room));
        ASSERT_TRUE(StepUntil([&] { return guest.IsIn(); }));
        EXPECT_EQ(own - 1, tokens());
        // This destroys what guest refers to, so nothing may use guest from here on.
        guests.pop_back();
        ASSERT_TRUE(StepUntil([&] { return CountSeats(room) == 1; }));
    }
    // Visits are counted apart from payments: one token, two games.
    const auto counts = second.Call(Rpcs::GetAccumulatedCountList).acclist();
    const auto games = std::ranges::find(counts, "MultiPlayCount", &ProtoAccumulatedCountInfo::propertykey);
    ASSERT_NE(games, counts.end());
    EXPECT_EQ(2, games->count()) << "As his client has counted.";
}

TEST_F(PlayRooms, LeadBackToWhereThePlayerHasPaidThoughAnotherIsFuller) {
    std::vector<TestPlayer> others;
    for (int i = 0; i < 4; ++i) others.push_back(NewPlayer());
    const std::string room = OpenRoom(first), fuller = OpenRoom(others[0]);
    Connect(others[1], TakeSeat(others[1], room));
    // Now others[0], others[2] and others[3] are in the fuller room, and others[1] and soon the
    // first player in the other.
    for (const std::size_t i : {0u, 2u, 3u}) Connect(others[i], TakeSeat(others[i], fuller));
    Connect(first, TakeSeat(first, room));
    ASSERT_TRUE(StepUntil([&] { return std::ranges::all_of(guests, &ThinPlayer::IsIn); }));
    // The first player connected last, so he is the one who drops out. That leaves one player in
    // his room against three in the fuller one.
    guests.pop_back();
    ASSERT_TRUE(StepUntil([&] { return CountSeats(room) == 1; }));
    ProtoJoinMultiModePlayRoomByMapGuidReq any;
    any.set_playmapguid(mapGuid);
    EXPECT_EQ(room, first.Call(Rpcs::JoinMultiModePlayRoomByMapGuid, any).playroominfo().playroomguid());
    TestPlayer somebody = NewPlayer();
    EXPECT_EQ(fuller, somebody.Call(Rpcs::JoinMultiModePlayRoomByMapGuid, any).playroominfo().playroomguid());

    guests.clear();
    // Joining by map gave both of them seats without a connection. Clearing guests does not free
    // those, so they have to leave by a call before the counts can reach 0.
    first.Call(Rpcs::LeaveMultiModePlayRoom);
    somebody.Call(Rpcs::LeaveMultiModePlayRoom);
    ASSERT_TRUE(StepUntil([&] { return CountSeats(room) == 0 && CountSeats(fuller) == 0; }));
    EXPECT_EQ(fuller, others[0].Call(Rpcs::JoinMultiModePlayRoomByMapGuid, any).playroominfo().playroomguid())
        << "The other one, which costs a token, is just as empty.";
}

// Whoever has lost the first answer asks again.
TEST_F(PlayRooms, OpenOnceUntilTheirMakersComeIn) {
    const std::string room = OpenRoom(first);
    EXPECT_EQ(OpenRoom(first), room);
    // A seat that was taken and given back is enough to end the reuse of the room, even though
    // nobody connected.
    TakeSeat(first, room);
    first.Call(Rpcs::LeaveMultiModePlayRoom);
    const std::string another = OpenRoom(first);
    EXPECT_NE(another, room) << "It may have kept him out.";
    ThinPlayer& ann = Connect(first, TakeSeat(first, another));
    ASSERT_TRUE(StepUntil([&] { return ann.IsIn(); }));
    guests.clear();
    ASSERT_TRUE(StepUntil([&] { return CountSeats(another) == 0; }));
    const std::string next = OpenRoom(first);
    EXPECT_NE(next, another);
    EXPECT_EQ(CountSeats(another), -1) << "Nobody keeps empty rooms, which cost nothing.";

    // The seat alone, without a connection, must keep this room when its maker opens another one.
    // The empty room before it was dropped in the same situation.
    TestPlayer guest = NewPlayer();
    TakeSeat(guest, next);
    ProtoCreateMultiModePlayRoomReq elsewhere;
    elsewhere.set_playmapguid(guest.Call(Rpcs::GetMultiModeRecommendPlayMapList).playmapguidlist(0));
    elsewhere.set_playroomname("Friends");
    first.Call(Rpcs::CreateMultiModePlayRoom, elsewhere);
    EXPECT_EQ(CountSeats(next), 1) << "Others are on their way there.";
}

TEST_F(PlayRooms, AreForgottenWhenTheirProgramDies) {
    const std::string room = OpenRoom(first);
    ThinPlayer& ann = Connect(first, TakeSeat(first, room));
    ASSERT_TRUE(StepUntil([&] { return ann.IsIn(); }));
    // A killed program cannot sign off, so the server has to notice the loss by itself. Afterwards
    // a new room must come up all the same.
    SignalRooms(SIGKILL);
    EXPECT_TRUE(StepUntil([&] { return ann.IsOut && CountSeats(room) == -1; }));
    EXPECT_NE(OpenRoom(first), "");
}

TEST_F(PlayRooms, EndWithTheServer) {
    ThinPlayer& ann = Connect(first, TakeSeat(first, OpenRoom(first)));
    ASSERT_TRUE(StepUntil([&] { return ann.IsIn(); }));
    // The guest must lose his connection together with the old server, and the restarted one must
    // be able to open rooms again.
    Restart();
    EXPECT_TRUE(StepUntil([&] { return ann.IsOut; }));
    EXPECT_NE(OpenRoom(first), "");
}

}

}
