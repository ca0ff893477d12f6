#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Server/Fwd.h"

namespace Nimb::Server {

// Words that nobody has to read in names and in chats.
class WordFilter {
public:
    // One word in each line.
    explicit WordFilter(std::string_view words);

    // Those that occur, in whatever case.
    std::vector<std::string> Find(std::string_view text) const;
    // With a star for each of their letters.
    std::string Mask(std::string_view text) const;
    // Answers a request of the game's chat. Takes and gives JSON.
    std::string Answer(std::string_view request) const;

private:
    std::vector<std::string> _words;
};

}
