#include "Engine/Platform/LinkPipe.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <climits>

namespace Nimb::Engine {

namespace {

std::filesystem::path PipeIn(const std::filesystem::path& folder) { return folder / "links"; }

}

LinkPipe::LinkPipe(const std::filesystem::path& folder) {
    // The one of an earlier game will do as well.
    mkfifo(PipeIn(folder).c_str(), 0600);
    // With a writer of its own it never comes to an end.
    _pipe = open(PipeIn(folder).c_str(), O_RDWR | O_NONBLOCK | O_CLOEXEC);
}

LinkPipe::~LinkPipe() { close(_pipe); }

std::optional<std::string> LinkPipe::Take() {
    char part[PIPE_BUF];
    const ssize_t size = read(_pipe, part, sizeof part);
    if (size > 0) _received.append(part, static_cast<std::size_t>(size));
    const std::size_t end = _received.find('\n');
    if (end == std::string::npos) return std::nullopt;
    std::string link = _received.substr(0, end);
    _received.erase(0, end + 1);
    return link;
}

bool LinkPipe::Send(const std::filesystem::path& folder, std::string_view link) {
    const std::string line = std::string(link) + "\n";
    // Longer ones could come in parts.
    if (line.size() > PIPE_BUF || link.find('\n') != std::string_view::npos) return false;
    // Fails while nobody reads.
    const int pipe = open(PipeIn(folder).c_str(), O_WRONLY | O_NONBLOCK | O_CLOEXEC);
    if (pipe < 0) return false;
    const ssize_t written = write(pipe, line.data(), line.size());
    close(pipe);
    return written == static_cast<ssize_t>(line.size());
}

}
