#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace Nimb::Engine {

// Brings links into a game that runs already. It lies among the player's data, so that only he can send any.
class LinkPipe {
public:
    explicit LinkPipe(const std::filesystem::path& folder);
    ~LinkPipe();
    LinkPipe(const LinkPipe&) = delete;
    LinkPipe& operator=(const LinkPipe&) = delete;

    // The next one. Null when there is none.
    std::optional<std::string> Take();

    // False when no game with this data runs, or it does not take such a link.
    static bool Send(const std::filesystem::path& folder, std::string_view link);

private:
    int _pipe;
    // What has come of the next ones.
    std::string _received;
};

}
