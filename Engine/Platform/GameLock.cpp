#include "Engine/Platform/GameLock.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>

namespace Nimb::Engine {

// The game's server outlives it, and must not hold on to this.
GameLock::GameLock(const std::filesystem::path& folder)
    : _file(open((folder / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600)) {}

GameLock::~GameLock() { close(_file); }

bool GameLock::TryTake() const {
    struct flock lock = {};
    lock.l_type = F_WRLCK;
    // Some file systems know no locks, and games start there all the same.
    return fcntl(_file, F_OFD_SETLK, &lock) == 0 || (errno != EAGAIN && errno != EACCES);
}

}
