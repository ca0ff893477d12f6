/*
 * Gives a folder of players to one server through a lock on the file "address", and tells games
 * the server's url in that same file. The constructor takes the lock, Tell writes the url, and
 * Find trusts the text only while somebody holds the lock, so an address left by an ended server
 * counts for nothing.
 */
#include "Engine/Platform/ServerAddress.h"

#include <fcntl.h>
#include <unistd.h>

#include "Engine/Core/Errors.h"
#include "Engine/Platform/Paths.h"

namespace Nimb::Engine {

namespace {

std::filesystem::path FileIn(const std::filesystem::path& folder) { return folder / "address"; }

// The system lets go of it with the process.
struct flock WholeFile() {
    // Start and length of zero cover the whole file however it grows, and the OFD commands demand
    // the zero in l_pid.
    struct flock lock = {};
    lock.l_type = F_WRLCK;
    return lock;
}

}

ServerAddress::ServerAddress(const std::filesystem::path& folder) {
    std::filesystem::create_directories(folder);
    _file = open(FileIn(folder).c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (_file < 0) throw IoException("Nothing can be written to " + folder.string() + ".");
    struct flock lock = WholeFile();
    // The lock comes before the emptying, or a second server would wipe out the address of the one
    // that runs.
    if (fcntl(_file, F_OFD_SETLK, &lock) == 0 && ftruncate(_file, 0) == 0) return;
    // The destructor does not run when the constructor throws.
    close(_file);
    throw IoException("Another server has its players in " + folder.string() + ".");
}

ServerAddress::~ServerAddress() { close(_file); }

void ServerAddress::Tell(std::string_view url) const {
    if (pwrite(_file, url.data(), url.size(), 0) != static_cast<ssize_t>(url.size())) {
        throw IoException("The server's address cannot be written down.");
    }
}

std::optional<std::string> ServerAddress::Find(const std::filesystem::path& folder) {
    const int file = open(FileIn(folder).c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return std::nullopt;
    struct flock lock = WholeFile();
    // This only asks, and takes no lock: l_type becomes F_UNLCK when nobody stands in the way.
    const bool isFree = fcntl(file, F_OFD_GETLK, &lock) != 0 || lock.l_type == F_UNLCK;
    std::string url(256, '\0');
    url.resize(static_cast<std::size_t>(std::max<ssize_t>(read(file, url.data(), url.size()), 0)));
    close(file);
    return isFree ? std::nullopt : std::optional(url);
}

std::filesystem::path ServerAddress::OwnFolder() { return Paths::PersistentData() / "Server"; }

}
