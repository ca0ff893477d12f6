#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Nimb::Game {

// A text such as "@1001#@1002#Hello!", which is for the players with these ids.
struct Mentions {
    std::vector<std::string> Players;
    std::string Rest;

    static Mentions Read(std::string_view text);
    std::string Write() const;
};

}
