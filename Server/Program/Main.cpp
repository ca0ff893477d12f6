/*
 * Starts the local server from the command line and keeps it alive until it is told to end. The
 * arguments become options, with defaults for the folders; then the server runs on its own while
 * the main thread looks every 100 milliseconds for a signal or, if asked for, for the games having
 * left. The signal handlers share just one flag with that loop. Errors from parsing or starting
 * arrive in main, which prints them and returns 1.
 */
#include <fmt/format.h>

#include <chrono>
#include <csignal>
#include <thread>

#include "Engine/Core/Errors.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Core/Text.h"
#include "Engine/Platform/ServerAddress.h"
#include "Server/LocalServer.h"

namespace {

using namespace Nimb;

constexpr const char* usage = R"(Server [options]
  --help          shows this
  --port N        the port for accounts and downloads; the game's is the next one; 0 takes free ones (7000)
  --data FOLDER   where the players are kept
  --content FOLDER  the game's data files
  --fresh         forgets all players first
  --neighbors N   how many villages lie around those of the players, in a new data folder (12); with theirs, 45 fit
  --beginners     gives new players empty land, where they begin from the start
  --trusting      lets players say who they are, without a token
  --for-games     ends when the last game that stays is gone

While it runs, POST requests to its port for accounts (curl -X POST -d '' ADDRESS) make it fail:
  /control/faults?path=EnterWorld2&kind=refused   the next such call; or kind=lost, garbled; with times=, delay=, error=
  /control/store?outcome=later                    what players do in the test store: now, later, cancel; empty asks
  /control/store?paid=1                           all late payments have come
  /control/maintenance?minutes=10                 throws all players out, until it is asked for 0
or tell the players something:
  /control/notice?text=Hello&seconds=60           runs over their screens within two minutes
)";

struct ProgramOptions {
    Server::ServerOptions Server;
    bool Fresh = false;
    bool ForGames = false;
    bool Help = false;
};

// A signal handler may interrupt at any point, and this is the type that C++ lets it write without
// further precautions. The loop in Run does the actual ending.
volatile std::sig_atomic_t isAskedToEnd = 0;

void TakePort(Server::ServerOptions& options, const std::string& text) {
    const auto port = Engine::ParseInt(text);
    // The limit is 65534 and not 65535, because the game takes the port after this one.
    if (!port || *port < 0 || *port > 65534) throw Engine::ArgumentException("\"" + text + "\" is no port.");
    options.HttpPort = *port;
    // 7000 gives 7001, but 0 must stay 0: a 1 here would ask for that very port instead of a free
    // one.
    options.GamePort = *port ? *port + 1 : 0;
}

ProgramOptions Parse(const std::vector<std::string>& arguments) {
    ProgramOptions options;
    options.Server.DataFolder = Engine::ServerAddress::OwnFolder();
    options.Server.HasNotices = true;
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const std::string& name = arguments[i];
        // Moves the index on, so that the loop does not read the value as an option. It may be
        // called just once per option. Whatever follows is taken as the value, even if it begins
        // with dashes.
        const auto value = [&] {
            if (i + 1 == arguments.size()) throw Engine::ArgumentException(name + " lacks its value.");
            return arguments[++i];
        };
        if (name == "--port") {
            TakePort(options.Server, value());
        } else if (name == "--data") {
            options.Server.DataFolder = value();
        } else if (name == "--content") {
            options.Server.ContentFolder = value();
        } else if (name == "--fresh") {
            options.Fresh = true;
        } else if (name == "--neighbors") {
            // Text that is no number becomes -1 and so meets the same error as a negative one.
            options.Server.Neighbors = Engine::ParseInt(value()).value_or(-1);
            if (options.Server.Neighbors < 0) throw Engine::ArgumentException("--neighbors takes a number.");
        } else if (name == "--beginners") {
            options.Server.Start = Server::PlayerStart::EmptyLand;
        } else if (name == "--trusting") {
            options.Server.Check = Server::PlayerCheck::None;
        } else if (name == "--for-games") {
            options.ForGames = true;
        } else if (name == "--help") {
            options.Help = true;
        } else {
            throw Engine::ArgumentException(fmt::format("There is no option {}.\n{}", name, usage));
        }
    }
    // After the loop, so that the sample is looked for only when no folder was given.
    if (options.Server.ContentFolder.empty()) options.Server.ContentFolder = Engine::FindResource("SampleWorld");
    return options;
}

void Run(const ProgramOptions& options) {
    // Before anything else, so that asking for help neither deletes players nor opens ports, even
    // together with --fresh.
    if (options.Help) return fmt::print("{}", usage);
    // Must come before the server is made, which is given the same folder.
    if (options.Fresh) Server::LocalServer::ForgetPlayers(options.Server.DataFolder);
    const Server::LocalServer server(options.Server);
    // Asks the server for its ports instead of printing the options, since these may hold 0 for
    // free ones.
    fmt::print("http://127.0.0.1:{} (game: 127.0.0.1:{})\n", server.HttpPort(), server.GamePort());
    // Output into a pipe is held back in a buffer, and a program waiting for the address would not
    // see it while the loop runs.
    std::fflush(stdout);
    while (!isAskedToEnd && !(options.ForGames && server.IsAbandoned())) {
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
    }
}

}

int main(int count, char** values) {
    std::signal(SIGINT, [](int) { isAskedToEnd = 1; });
    std::signal(SIGTERM, [](int) { isAskedToEnd = 1; });
    try {
        // Skips the program's own name.
        Run(Parse({values + 1, values + count}));
        return 0;
    } catch (const std::exception&) {
        fmt::print(stderr, "Server: {}\n", Engine::DescribeError(std::current_exception()));
        return 1;
    }
}
