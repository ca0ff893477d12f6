#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace Nimb::Engine {

// Where a game server of this machine listens, written down in the folder of its players. The folder belongs to one
// server at a time, and is free again once that process has ended, however it ended.
class ServerAddress {
public:
    // Throws an IoException while another server has the folder.
    explicit ServerAddress(const std::filesystem::path& folder);
    ~ServerAddress();
    ServerAddress(const ServerAddress&) = delete;
    ServerAddress& operator=(const ServerAddress&) = delete;

    // Games may come from now on.
    void Tell(std::string_view url) const;

    // Null when no server has the folder; empty while it is still starting.
    static std::optional<std::string> Find(const std::filesystem::path& folder);
    // The folder of the server that is there for this player's games alone.
    static std::filesystem::path OwnFolder();

private:
    int _file;
};

}
