/*
 * The common ground for tests in which the player of the whole game plays with others. Maps are
 * published into the store first; TakeSeat then opens a room and reserves a place, Join connects
 * to it, and Play waits until the game has changed into it. The steps pass a Seat along, which
 * holds all that is needed to connect. Further guests come in by Invite, as bare connections
 * without a game of their own.
 */
#pragma once

#include "Engine/Core/ResourceFiles.h"
#include "Engine/Records/Json.h"
#include "Engine/Rooms/RoomManager.h"
#include "Features/MultiPlay/Mode/Start/MultiPlayModeStarter.h"
#include "Features/MultiPlay/Room/Connection/MultiPlayNetworkCreator.h"
#include "Features/MultiPlay/Room/Connection/MultiPlayNetworkManager.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Room/Tests/ThinPlayer.h"
#include "Network/World/MultiPlayApi.h"
#include "Protocol/PlayMaps.h"
#include "Saves.pb.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Tests/RoomPrograms.h"
#include "Server/Tests/WalkTest.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

// The player plays with others. The maps of the sample world are published on another player's village.
class PlayTest : public WalkTest {
protected:
    struct Seat {
        Model::PlayRoomInfoRecord Room;
        std::string Host, MapUrl;
        std::uint16_t Port = 0;
    };

    static PlayMapPacked ReadMap(const std::string& name) {
        std::ifstream file(FindResource("SampleWorld") / "PlayMaps" / (name + ".json"));
        return Json::Read<PlayMapPacked>(std::string(std::istreambuf_iterator<char>(file), {}));
    }
    // Its name is that of a file.
    PlayMapGuid Publish(const std::string& name) {
        TestPlayer maker = NewPlayer();
        Protocol::ProtoMultiModePlayMapData file;
        *file.mutable_villagedetailinfo() = maker.Enter().villagedetailinfo();
        *file.mutable_playmaprule() = Protocol::ToProto(ReadMap(name));
        Saves::PlayMap map;
        map.mutable_info()->set_playmapguid(Guid::New().ToString());
        map.mutable_info()->set_mapname(name);
        map.mutable_info()->set_ownermid(maker.Mid());
        map.mutable_info()->set_status(Protocol::MultiModePlayMapStatusPublished);
        PlayerStore(folder / "players.db", {}).SavePlayMap(map, file.SerializeAsString());
        return PlayMapGuid::Parse(map.info().playmapguid());
    }

    // Waits for what the server answers.
    template <class T>
    static T Await(const Task<T>& task) {
        EXPECT_TRUE(StepUntil([&] { return task.IsCompleted(); }));
        return task.GetResult();
    }
    // Goes the player's way by the client's own calls: open, ask until the room is ready, then
    // join. Only the last answer carries the host, the port and the address of the map.
    static Seat TakeSeat(PlayMapGuid map) {
        auto& api = Get<Network::IMultiPlayApi>();
        const auto made = Await(api.CreateMultiModePlayRoomAsync("Local", map, "Friends", 12)).TryGetResponse();
        Seat seat{.Room = Model::PlayRoomInfoRecord(made->playroominfo())};
        EXPECT_TRUE(StepUntil([&] {
            const auto now = Await(api.GetMultiModePlayRoomStatusAsync(seat.Room.PlayRoomGuid, 0)).TryGetResponse();
            return now->roomstatus() == Protocol::MultiModePlayRoomStatusReady;
        }));
        const auto joined = Await(api.JoinMultiModePlayRoomAsync(seat.Room.PlayRoomGuid)).TryGetResponse();
        seat.Host = joined->endpoint().dediserverhostname();
        seat.Port = static_cast<std::uint16_t>(joined->endpoint().dediserverport());
        seat.MapUrl = joined->playmapurl();
        return seat;
    }
    // After the patience, in milliseconds, a silent room is lost.
    static Task<> Join(const Seat& seat, std::optional<Model::PlayMapInfoRecord> map = {}, int patience = 10'000) {
        // Set before connecting, so that it already holds for the first attempt.
        Get<MultiPlayNetworkCreator>().GetMultiPlayNetworkManager().TimeoutMilliseconds = patience;
        EXPECT_TRUE(Await(Get<MultiPlayNetworkCreator>().IsConnectableClientWithCreateNetworkManager(
            seat.Host, seat.Port, seat.MapUrl)));
        // The task is still running when it is returned. Play waits for its end, or a test may
        // step through the loading itself.
        return Get<MultiPlayModeStarter>().StartGuestAsync(seat.Room, std::move(map), seat.MapUrl);
    }
    // Whether he got there.
    static bool Play(const Task<>& start) {
        // A task that has ended may still have failed, so both its error and the mode that the
        // game is in are checked.
        EXPECT_TRUE(StepUntil([&] { return start.IsCompleted(); }));
        return !start.Error() && IsIn(GameModeKeys::MultiPlay);
    }
    // The container of whatever mode is running. It belongs to the room only after Play has
    // succeeded, and what is resolved from it should not be kept beyond that game.
    static Container& Room() {
        return Get<GameModeManager>()
            .CurrentGameModeEnvironment()
            ->GetActivity()
            ->GetComponent<ObjectContext>()
            ->GetContainer();
    }
    static void ExpectToBeHome() {
        EXPECT_TRUE(StepUntil([] { return IsIn(GameModeKeys::MyVillage); }));
        EXPECT_EQ("", WaitForRest());
    }
    // Somebody who comes into the same room, without a game of his own.
    std::unique_ptr<ThinPlayer> Invite(const Seat& seat) {
        TestPlayer friendly = NewPlayer();
        Protocol::ProtoJoinMultiModePlayRoomReq request;
        request.set_roomguid(seat.Room.PlayRoomGuid.ToString());
        const std::string url = friendly.Call(Protocol::Rpcs::JoinMultiModePlayRoom, request).playmapurl();
        auto player = std::make_unique<ThinPlayer>(seat.Port, friendly.Mid(), MultiPlayTemplates::Bare(),
                                                   url.substr(url.find("seat=") + 5));
        EXPECT_TRUE(StepUntil([&] { return player->IsIn(); }));
        return player;
    }
    // Asks the server, not the client's memory, so a seat that was left behind there is noticed.
    static bool HasSeat() {
        return Await(Get<Network::IMultiPlayApi>().HasMultiModeJoinedRoomAsync()).Response->hasjoinedroom();
    }
};

}
