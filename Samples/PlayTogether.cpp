/*
 * Two scenes lead into a multiplayer room, both begun from the player's own village once the news
 * is over. The first tests a map from a sample file alone on that village. The second asks the
 * server for a room, takes a seat, checks the connection and only then starts as a guest. Where
 * the server refuses a step that can't be done without, an exception ends the task.
 */
#include <fstream>

#include "Engine/Core/ResourceFiles.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Records/Json.h"
#include "Engine/Tasks/Await.h"
#include "Features/MultiPlay/Mode/Start/MultiPlayModeStarter.h"
#include "Features/MultiPlay/Room/Connection/MultiPlayNetworkCreator.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/CellApi.h"
#include "Network/World/MultiPlayApi.h"
#include "Protocol/Services/WorldService.pb.h"
#include "Samples/OwnVillage.h"

// Playing together, without the screens by which players find each other.
namespace Nimb::Samples {

using namespace Game;

namespace {

constexpr const char* cluster = "Local";

PlayMapPacked ReadSampleMap() {
    std::ifstream file(FindResource("SampleWorld") / "PlayMaps/Coins.json");
    return Json::Read<PlayMapPacked>(std::string(std::istreambuf_iterator<char>(file), {}));
}

// Alone, on the player's own village.
Task<> TestAsync(Container& game) {
    const VillageGuid own = game.Resolve<Model::VillageRecord>().Guid();
    // The test runs on the village as the server describes it; the local record supplies only its
    // guid.
    const auto village = co_await game.Resolve<Network::ICellApi>().GetVillageDetailAsync(own);
    co_await game.Resolve<IPlayMapTestStarter>().StartAsync(
        {.Village = std::make_shared<Model::VillageRecord>(*village, WorldId()), .Content = ReadSampleMap()});
}

// The first one that is open, or a new one.
Task<PlayRoomInfoRecord> FindRoomAsync(Container& game) {
    auto& api = game.Resolve<Network::IMultiPlayApi>();
    const auto rooms = co_await api.GetMultiPlayRoomListAsync(cluster, nullptr, nullptr);
    if (rooms->playroominfo_size() > 0) co_return PlayRoomInfoRecord(rooms->playroominfo(0));
    // Reached only when no room is listed. The first recommended map is taken, so an empty list
    // has to be ruled out before the index 0 is used.
    const auto maps = co_await api.GetMultiModeRecommendPlayMapListAsync();
    if (maps->playmapguidlist_size() == 0) throw InvalidOperationException("The server has no play maps.");
    const auto map = PlayMapGuid::Parse(maps->playmapguidlist(0));
    const auto made = co_await api.CreateMultiModePlayRoomAsync(cluster, map, "Friends", 12);
    if (made.Failed()) throw InvalidOperationException("The server opens no room.");
    const PlayRoomInfoRecord room(made.TryGetResponse()->playroominfo());
    // A new room is not ready at once. The status is asked up to 30 times, half a second apart, so
    // about 15 seconds pass at most besides the calls themselves. A failed call or any status
    // other than creating ends the wait.
    for (int i = 0; i < 30; ++i) {
        const auto now = co_await api.GetMultiModePlayRoomStatusAsync(room.PlayRoomGuid, i);
        if (now.Failed() || now.TryGetResponse()->roomstatus() != Protocol::MultiModePlayRoomStatusCreating) break;
        co_await Delay(0.5, DelayClock::RealTime);
    }
    co_return room;
}

Task<> JoinAsync(Container& game) {
    auto& api = game.Resolve<Network::IMultiPlayApi>();
    const PlayRoomInfoRecord room = co_await FindRoomAsync(game);
    const auto joined = co_await api.JoinMultiModePlayRoomAsync(room.PlayRoomGuid);
    if (joined.Failed()) throw InvalidOperationException("The server gives no seat.");
    // A reference into the answer, which lives in this coroutine until the end and so outlasts the
    // waits below.
    const auto& seat = *joined.TryGetResponse();
    const bool isConnected =
        co_await game.Resolve<MultiPlayNetworkCreator>().IsConnectableClientWithCreateNetworkManager(
            seat.endpoint().dediserverhostname(), static_cast<std::uint16_t>(seat.endpoint().dediserverport()),
            seat.playmapurl());
    if (!isConnected) throw InvalidOperationException("The room does not answer.");
    // Uses the same map address as the connection check, so guest and room are given the same map.
    co_await game.Resolve<MultiPlayModeStarter>().StartGuestAsync(room, {}, seat.playmapurl());
}

const RegisterScene registeredRoom("game-room", [](Scene&) { BeginAfterNews(&TestAsync); });
const RegisterScene registeredJoin("game-join", [](Scene&) { BeginAfterNews(&JoinAsync); });

}

}
