/*
 * Logs a new player in over the login service, builds the game's network services from that answer
 * and follows the player to the home village. The constructor posts the login, whose token and mid
 * go into the services. The test then registers, assigns a world, logs in and asks for the home
 * cell, and waits for each answer before the next call.
 */
#include "Base/Time/Clock.h"
#include "Engine/Frame/FrameLoop.h"
#include "Model/Records/RecordCollection.h"
#include "Network/Login/AccountApi.h"
#include "Network/Login/NetworkServices.h"
#include "Network/Requests/EndpointSet.h"
#include "Network/World/CellApi.h"
#include "Protocol/Services/WorldService.pb.h"
#include "Server/Tests/ServerTest.h"

namespace Nimb::Server {

// The game's own way to the server.
class GameLogin : public ServerTest, public Base::IGameSceneLoader {
protected:
    GameLogin() {
        const std::string login = Post("/v3/login");
        const std::string token = TextIn(login, "game_access_token");
        mid = Base::Mid(TextIn(login, "mid"));
        const auto endpoints = Network::EndpointSet::Static("127.0.0.1:" + std::to_string(server->GamePort()),
                                                            {"127.0.0.1"}, std::nullopt);
        // The lambda keeps its own copy of the token, for it outlives this constructor. The test
        // itself goes in as the scene loader, so a restart that the services ask for fails the
        // test.
        services = Network::ApiInstaller::CreateNetworkServices(
            endpoints, {[token] { return token; }, mid, "", std::make_shared<Network::EmptyLogContextProvider>()},
            clock, *this);
    }
    ~GameLogin() override { Engine::FrameLoop::Shutdown(); }
    void RestartApp() override { ADD_FAILURE() << "The game cannot go on."; }

    template <class T>
    static T Await(const Engine::Task<T>& task) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(30);
        while (!task.IsCompleted() && std::chrono::steady_clock::now() < end) Engine::FrameLoop::Run(0.01F);
        return task.GetResult();
    }

    // It stands before the services that are built with it, so it is destroyed after them.
    Base::Clock clock;
    Base::Mid mid;
    Network::NetworkServices services;
};

TEST_F(GameLogin, BringsANewPlayerHome) {
    const auto api = services.GetAccountApi();
    EXPECT_TRUE(Await(api->RegisterAsync(Base::NimbLanguage::En)).Success());
    EXPECT_EQ("complete", Await(api->AssignWorldAsync())->resultcode());
    const auto context = api->CreateLoginContext();
    const Model::LoginResult player = Await(api->LoginAsync(*context));
    const Model::VillageRecord& village = player.Records.VillageRecord;
    EXPECT_EQ(mid, player.Records.User.Mid);
    EXPECT_TRUE(village.SegmentRecordSet.Home);

    services.MetadataProvider->SetSessionTokenEntry(player.SessionToken);
    Network::WorldQueryApi world(*services.Sender);
    // Two answers are compared here: the home in the records of the login and the cell that the
    // world service names.
    EXPECT_EQ(village.HomeAddress().VillageGuid.GetValue(), Await(world.GetOwnCellIdAsync(mid))->villageid());
}

}
