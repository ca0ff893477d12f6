/*
 * Kills a server amid purchases and follows and checks that what it left on disk agrees with
 * itself. Two accounts send requests from a thread each until the process dies, and a new process
 * then opens the same folder, for three rounds. Afterwards the pieces spent have to match the
 * blueprints owned, and the follow counts of the two accounts have to mirror each other.
 */
#include <httplib.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <csignal>
#include <thread>

#include "Engine/Core/Guid.h"
#include "Engine/Platform/Paths.h"
#include "Server/Tests/ServerTest.h"
#include "Services/AuthService.pb.h"
#include "Services/CommunityService.pb.h"
#include "Services/UserService.pb.h"
#include "Services/WorldService.pb.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// The real program, which can be killed at any moment.
class ServerProcess {
public:
    // Runs the program "Server" from the folder of the test itself, with port 0 so that the system
    // picks free ones. It returns after the first line of output; if that does not have both
    // ports, HttpPort is 0.
    explicit ServerProcess(const std::filesystem::path& data) {
        int ends[2] = {};
        if (pipe(ends) != 0) throw IoException("There is no pipe.");
        std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "Server";
        std::string folder = data;
        char* const arguments[] = {program.data(),         const_cast<char*>("--port"),
                                   const_cast<char*>("0"), const_cast<char*>("--data"),
                                   folder.data(),          nullptr};
        posix_spawn_file_actions_t files;
        posix_spawn_file_actions_init(&files);
        posix_spawn_file_actions_adddup2(&files, ends[1], STDOUT_FILENO);
        posix_spawn(&_process, program.c_str(), &files, nullptr, arguments, environ);
        posix_spawn_file_actions_destroy(&files);
        // The child has its own copy of this end. If it stayed open here, reading would never end
        // when the child dies without a word.
        close(ends[1]);
        // Its first line tells the ports, once it listens.
        FILE* output = fdopen(ends[0], "r");
        if (fscanf(output, "http://127.0.0.1:%d (game: 127.0.0.1:%d)", &HttpPort, &GamePort) != 2) HttpPort = 0;
        fclose(output);
    }
    ~ServerProcess() { Kill(); }

    void Kill() {
        if (_process == 0) return;
        kill(_process, SIGKILL);
        // Waiting makes sure that the process is gone before another opens its folder. The number
        // becomes 0, so the destructor does nothing after an explicit Kill().
        waitpid(std::exchange(_process, 0), nullptr, 0);
    }

    int HttpPort = 0, GamePort = 0;

private:
    pid_t _process = 0;
};

struct Account {
    std::string Mid, Token;
};

}

class Crashes : public testing::Test {
protected:
    // The server is a local variable of the test body, so it has been killed before its folder
    // goes.
    ~Crashes() override { std::filesystem::remove_all(folder); }

    static Account NewAccount(const ServerProcess& server) {
        httplib::Client web("127.0.0.1", server.HttpPort);
        const std::string login = web.Post("/v3/login", R"({"guest_secret":""})", "application/json")->body;
        TestPlayer player(server.GamePort, TextIn(login, "mid"), TextIn(login, "game_access_token"));
        player.Call(Rpcs::Register);
        return {TextIn(login, "mid"), TextIn(login, "game_access_token")};
    }
    // Buys blueprints and follows the friend on and off, until the server is gone.
    static void Play(const ServerProcess& server, const Account& me, const Account& friendly, std::atomic<int>& done) {
        TestPlayer player(server.GamePort, me.Mid, me.Token);
        player.Enter();
        ProtoBuyBlueprintItemFromPresetReq purchase;
        purchase.set_blueprintpresetkey("Grove");
        ProtoFollowReq follow;
        follow.set_targetmid(friendly.Mid);
        ProtoUnfollowReq unfollow;
        unfollow.set_targetmid(friendly.Mid);
        // Errors that begin with "SVR_" do not end the loop, so a refused purchase does not stop
        // the play. Any other error does.
        while (player.Error.empty() || player.Error.starts_with("SVR_")) {
            player.Call(Rpcs::BuyBlueprintItemFromPreset, purchase);
            player.Call(Rpcs::Follow, follow);
            // Counted between follow and unfollow, so the kill can fall at any point of the
            // sequence.
            ++done;
            player.Call(Rpcs::Unfollow, unfollow);
        }
    }

    const std::filesystem::path folder = std::filesystem::temp_directory_path() / Guid::New().ToString();
};

TEST_F(Crashes, LeaveNoDeedHalfDone) {
    auto server = std::make_unique<ServerProcess>(folder);
    ASSERT_NE(0, server->GamePort);
    const Account ann = NewAccount(*server), bob = NewAccount(*server);
    // The balance has to be among the currencies, as the search result is used without a check.
    const auto pieces = [](const ProtoEnterWorld2Res& world) {
        return std::ranges::find(world.currencyinfos(), ProtoCurrencyType::BlockPiece, &ProtoCurrencyInfo::currencytype)
            ->totalamount();
    };
    const auto before = TestPlayer(server->GamePort, ann.Mid, ann.Token).Enter();
    for (int round = 0; round < 3; ++round) {
        // Both threads add to this, so 8 from one and 7 from the other are enough for the kill.
        std::atomic<int> done = 0;
        std::thread first([&] { Play(*server, ann, bob, done); });
        std::thread second([&] { Play(*server, bob, ann, done); });
        while (done < 15) std::this_thread::yield();
        // Has to come before the joins, because the threads play on until the server is gone.
        server->Kill();
        first.join();
        second.join();
        // The new process starts before the old object is destroyed, which is why the old process
        // had to be killed above.
        server = std::make_unique<ServerProcess>(folder);
    }

    TestPlayer player(server->GamePort, ann.Mid, ann.Token);
    const auto after = player.Enter();
    // Counted before the purchase below, which only serves to learn the price and is in neither
    // side of the sum.
    const int blueprints = player.Call(Rpcs::GetTotalBlueprintItemList).blueprintitems_size();
    ProtoBuyBlueprintItemFromPresetReq purchase;
    purchase.set_blueprintpresetkey("Grove");
    const std::int64_t price =
        player.Call(Rpcs::BuyBlueprintItemFromPreset, purchase).blockpieceupdateres().consumeamount();
    EXPECT_GT(blueprints, 0);
    // With 1000 pieces at first, a price of 20 and 12 blueprints, 760 have to be left. A payment
    // without its blueprint, or the reverse, breaks this.
    EXPECT_EQ(pieces(before) - price * blueprints, pieces(after));

    ProtoGetFollowCountInfoReq who;
    who.set_targetmid(ann.Mid);
    const auto hers = player.Call(Rpcs::GetFollowCountInfo, who);
    who.set_targetmid(bob.Mid);
    const auto his = player.Call(Rpcs::GetFollowCountInfo, who);
    // A follow that was stored for one account only would make these differ.
    EXPECT_EQ(hers.sendfollowcount(), his.receivefollowcount());
    EXPECT_EQ(hers.receivefollowcount(), his.sendfollowcount());
}

}
