#pragma once

#include <csignal>
#include <filesystem>
#include <fstream>

namespace Nimb::Server {

// To all rooms that the server of this process runs. They are children of whichever thread has started them.
inline void SignalRooms(int signal) {
    for (const auto& thread : std::filesystem::directory_iterator("/proc/self/task")) {
        std::ifstream children(thread.path() / "children");
        for (int process = 0; children >> process;) kill(process, signal);
    }
}

}
