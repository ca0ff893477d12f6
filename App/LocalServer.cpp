#include "App/LocalServer.h"

#include <fcntl.h>
#include <spawn.h>
#include <unistd.h>

#include <filesystem>

#include "Engine/Core/Log.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Platform/ServerAddress.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Web/WebRequest.h"

namespace Nimb::App {

using namespace Engine;

namespace {

void StartServer() {
    std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "Server";
    const std::string log = Paths::PersistentData() / "Server.log";
    std::string words[] = {"--for-games", "--port", "0", "--data", ServerAddress::OwnFolder()};
    std::vector<char*> arguments{program.data()};
    for (std::string& word : words) arguments.push_back(word.data());
    arguments.push_back(nullptr);
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    // It may outlive us, so it must not hold on to our output.
    posix_spawn_file_actions_addopen(&files, STDOUT_FILENO, log.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
    posix_spawn_file_actions_adddup2(&files, STDOUT_FILENO, STDERR_FILENO);
    pid_t process = 0;
    if (posix_spawn(&process, program.c_str(), &files, nullptr, arguments.data(), environ) != 0) {
        Log::Error("The game server of this machine does not start: " + program);
    }
    posix_spawn_file_actions_destroy(&files);
}

}

bool HasOwnServers() { return std::filesystem::exists(Paths::PersistentData() / "Provisioning.json"); }

Task<> KeepLocalServerAsync(GameStart start) {
    const std::string wish = start == GameStart::FromNothing ? "nothing" : "village";
    bool isStarted = false;
    while (!HasOwnServers()) {
        const auto address = ServerAddress::Find(ServerAddress::OwnFolder());
        if (address && !address->empty()) {
            // The server answers for as long as it runs, and knows by this that we are here.
            const WebTransfer stay({.Url = *address + "/control/stay?start=" + wish});
            co_await stay.WaitAsync();
            if (stay.Status() == 200) isStarted = false;
        } else if (!address && !std::exchange(isStarted, true)) {
            StartServer();
        }
        co_await Delay(0.1, DelayClock::RealTime);
    }
}

}
