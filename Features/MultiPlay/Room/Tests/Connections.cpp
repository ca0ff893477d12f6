/*
 * Tries out how devices reach a room and how they find the nearest cluster, with real servers on
 * this machine. The room tests join through actual connections and step frames until something has
 * happened, since messages need several frames to arrive. The cluster tests give the manager a
 * list of endpoints served by a local web server and look at whom it picks.
 */
#include "Engine/Web/Tests/HttpServer.h"
#include "Features/MultiPlay/Room/Connection/DedicatedServerClusterManager.h"
#include "Features/MultiPlay/Room/Connection/MultiPlayNetworkCreator.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMembers.h"
#include "Features/MultiPlay/Room/Tests/RoomTest.h"
#include "Features/VillageLife/Blocks/LiftBlockActionBehaviour.h"
#include "Network/Requests/Tests/ApiTest.h"
#include "Network/World/MultiPlayApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Leaves the seat empty, so a seat that reaches the server must come from the address of the room.
struct Ann : Object, IMultiPlayLoginMessageProvider {
    LoginMessage Get() const override { return {.Mid = "ann", .Name = "Ann"}; }
};

TEST_F(RoomTest, GuestsTellWhichSeatIsTheirs) {
    // Port 0 lets the system choose a free one, which Port() then tells.
    Engine::RoomServer server(0, 1, 3000);
    std::vector<LoginMessage> logins;
    server.Handle<LoginMessage>([&](RoomConnection&, const LoginMessage& login) { logins.push_back(login); });
    Ann ann;
    MultiPlayNetworkCreator creator({&ann});
    const auto connect = [&](std::uint16_t port) {
        const Task<bool> task =
            creator.IsConnectableClientWithCreateNetworkManager("127.0.0.1", port, "http://server/maps/1?seat=word");
        EXPECT_TRUE(StepUntil([&] { return task.IsCompleted(); }));
        return task.GetResult();
    };
    EXPECT_TRUE(connect(server.Port()));
    ASSERT_TRUE(StepUntil([&] { return !logins.empty(); }));
    EXPECT_EQ(logins[0].Mid, "ann");
    // Taken from the seat parameter of the map's address, while the name comes from the provider.
    EXPECT_EQ(logins[0].Seat, "word");

    // Nothing is expected to listen on port 1. The short limit keeps the failing attempt brief,
    // and afterwards no client may be left active.
    creator.GetMultiPlayNetworkManager().TimeoutMilliseconds = 100;
    EXPECT_FALSE(connect(1));
    EXPECT_FALSE(creator.GetMultiPlayNetworkManager().IsClientActive());
}

TEST_F(RoomTest, WhoeverDoesNotSayWhoHeIsHasToGo) {
    network = SceneObject::Create<MultiPlayNetworkManager>("Network");
    network->TimeoutMilliseconds = 1000;
    network->StartGameByServer(Room());
    const ThinPlayer& ann = Join("ann");
    // Connects but sends no login, so it is sent away once the network's time limit has passed.
    RoomClient silent("127.0.0.1", network->Server()->Port(), 3000);
    bool isOut = false;
    const Subscription end = silent.Disconnected.Subscribe([&] { isOut = true; });
    // Both connections have to be seen first. Otherwise the later count of 1 could be met before
    // the silent one had even arrived.
    EXPECT_TRUE(StepUntil([&] { return network->Server()->Connections().size() == 2; }));
    EXPECT_TRUE(StepUntil([&] { return isOut; }));
    EXPECT_TRUE(StepUntil([&] { return network->Server()->Connections().size() == 1; }));
    EXPECT_FALSE(ann.IsOut);
}

// Server and player in one process. Each message still comes once.
TEST_F(RoomTest, AHostHearsHisRoomAsAPlayer) {
    Ann ann;
    container.BindSingle<IMultiPlayLoginMessageProvider>(ann);
    network = SceneObject::Create<MultiPlayNetworkManager>("Network");
    network->StartGameByHost(Room());
    ASSERT_TRUE(StepUntil([&] { return Room().PlayerPipos().size() == 1; }));
    ThinPlayer& bob = Join("bob");
    std::vector<std::string> heard;
    Subscriptions subscriptions;
    subscriptions += Room().Subscribe<PipoActionMessage>([&](auto&, auto& caster) { heard.push_back(caster.Text()); });
    subscriptions += Room().Subscribe<LiftBlockSyncMessage>([&](auto&, auto&) { heard.push_back("lift"); });
    subscriptions += Room().Subscribe<PipoTryActionMessage>([&](auto&, auto&) { heard.push_back("try"); });
    Room().SendNetworkMessage(std::make_shared<PipoActionMessage>());
    Room().SendNetworkMessage(std::make_shared<LiftBlockSyncMessage>());
    Room().SendNetworkMessage(std::make_shared<PipoTryActionMessage>());
    ASSERT_TRUE(StepUntil([&] { return heard.size() == 2 && !bob.Heard<LiftBlockSyncMessage>().empty(); }));
    // The try was sent last but is heard first. The action is heard once, with the room as its
    // caster, and the lift message reaches bob but not the host's own listeners.
    EXPECT_THAT(heard, ElementsAre("try", "Room"));
    EXPECT_EQ(bob.Heard<PipoActionMessage>().size(), 1u);
    EXPECT_THAT(bob.Heard<PipoTryActionMessage>(), IsEmpty());
}

struct Clusters : Network::ApiTest {
    Clusters() {
        Protocol::ProtoGetMultiModePingEndpointListRes list;
        const auto add = [&](const char* name, const std::string& url) {
            auto& endpoint = *list.add_pingendpointlist();
            endpoint.set_clustername(name);
            // The list holds hosts without the scheme, so its 7 characters are cut off.
            endpoint.set_hostname(url.substr(std::string_view("http://").size()));
        };
        // No answer is set for this path, so the endpoint is there but fails.
        add("broken", near.Url("/nothing"));
        near.Answer("/ping", {"pong"});
        add("near", near.Url("/ping"));
        Answer(Protocol::Rpcs::GetMultiModePingEndpointList, list);
    }
    Engine::HttpServer near;
    Network::MultiPlayApi api{*sender};
};

TEST_F(Clusters, AreChosenByTheirAnswers) {
    DedicatedServerClusterManager clusters(api);
    // Not measured yet. A failed cluster gets a still later value, so comparing times puts
    // measured ones first, then unknown ones, then failed ones.
    EXPECT_EQ(clusters.GetResponseTimeAsync("near"), UtcTime::FarFuture);
    const Task<std::string> best = clusters.GetBestClusterAsync();
    // Limits the wait by the real clock, because the answers come over real connections.
    const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    while (!best.IsCompleted() && std::chrono::steady_clock::now() < limit) FrameLoop::Run(0.005f);
    ASSERT_TRUE(best.IsCompleted());
    EXPECT_EQ(best.GetResult(), "near");
    EXPECT_LT(clusters.GetResponseTimeAsync("near").GetValue(), 3000);
    EXPECT_GT(clusters.GetResponseTimeAsync("broken"), UtcTime::FarFuture);
    clusters.Init();
    // The second Init does not ask for the list again.
    EXPECT_EQ(calls, 1);
}

}

}
