#pragma once

#include <filesystem>

namespace Nimb::Engine {

// Keeps a player's data to one game at a time. They are free again once that process has ended, however it ended.
class GameLock {
public:
    explicit GameLock(const std::filesystem::path& folder);
    ~GameLock();
    GameLock(const GameLock&) = delete;
    GameLock& operator=(const GameLock&) = delete;

    // False while another game has them.
    bool TryTake() const;

private:
    int _file;
};

}
