#include "App/LocalServer.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>

#include "Engine/Core/Log.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Platform/ServerAddress.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Web/WebRequest.h"

namespace Nimb::App {

using namespace Engine;

namespace {

pid_t StartServer() {
    std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "Server";
    const std::string log = Paths::PersistentData() / "Server.log";
    std::string words[] = {"--for-games", "--port", "0", "--data", ServerAddress::OwnFolder()};
    std::vector<char*> arguments{program.data()};
    for (std::string& word : words) arguments.push_back(word.data());
    arguments.push_back(nullptr);
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    // It may outlive us, so it must not hold on to our output. Nor does it need its log to run.
    int output = open(log.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (output < 0) output = open("/dev/null", O_WRONLY | O_CLOEXEC);
    posix_spawn_file_actions_adddup2(&files, output, STDOUT_FILENO);
    posix_spawn_file_actions_adddup2(&files, output, STDERR_FILENO);
    pid_t process = 0;
    if (posix_spawn(&process, program.c_str(), &files, nullptr, arguments.data(), environ) != 0) {
        Log::Error("The game server of this machine does not start: " + program);
    }
    posix_spawn_file_actions_destroy(&files);
    close(output);
    return process;
}

}

bool HasOwnServers() { return std::filesystem::exists(Paths::PersistentData() / "Provisioning.json"); }

Task<> KeepLocalServerAsync(GameStart start) {
    const std::string wish = start == GameStart::FromNothing ? "nothing" : "village";
    // One that found no room on the disk may find some later.
    constexpr std::chrono::seconds betweenStarts(5);
    std::chrono::steady_clock::time_point nextStart;
    pid_t server = 0;
    while (!HasOwnServers()) {
        const auto address = ServerAddress::Find(ServerAddress::OwnFolder());
        if (address && !address->empty()) {
            // The server answers for as long as it runs, and knows by this that we are here.
            const WebTransfer stay({.Url = *address + "/control/stay?start=" + wish, .Method = "POST"});
            co_await stay.WaitAsync();
            if (stay.Status() == 200) nextStart = {};
        } else if (!address && std::chrono::steady_clock::now() >= nextStart) {
            if (server != 0) waitpid(server, nullptr, WNOHANG);
            server = StartServer();
            nextStart = std::chrono::steady_clock::now() + betweenStarts;
        }
        co_await Delay(0.1, DelayClock::RealTime);
    }
}

}
