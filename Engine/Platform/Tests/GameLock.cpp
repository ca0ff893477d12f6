/*
 * Checks that the lock passes on once its holder is gone, even while a process that was started
 * meanwhile still runs.
 */
#include "Engine/Platform/GameLock.h"

#include <gtest/gtest.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <optional>

namespace Nimb::Engine {

TEST(GameLock, IsFreeAsSoonAsTheGameHasEndedThoughItsServerRunsOn) {
    const auto folder = std::filesystem::temp_directory_path() / ("lumaret-game-" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    // These locks belong to the open file and not to the process, so two objects here can stand
    // for two games.
    std::optional<GameLock> first(folder);
    const GameLock second(folder);
    EXPECT_TRUE(first->TryTake());
    EXPECT_FALSE(second.TryTake());
    std::string words[] = {"sleep", "60"};
    char* arguments[] = {words[0].data(), words[1].data(), nullptr};
    pid_t server = 0;
    ASSERT_EQ(0, posix_spawnp(&server, arguments[0], nullptr, nullptr, arguments, environ));
    // The child lost the descriptor when it started sleep, thanks to O_CLOEXEC. Otherwise it would
    // keep the lock.
    first.reset();
    EXPECT_TRUE(second.TryTake());
    kill(server, SIGKILL);
    waitpid(server, nullptr, 0);
    std::filesystem::remove_all(folder);
}

}
