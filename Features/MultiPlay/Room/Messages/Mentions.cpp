/*
 * Splits a text into the player ids addressed in it and the remaining words, and joins them again
 * with the ids in front.
 */
#include "Features/MultiPlay/Room/Messages/Mentions.h"

#include <algorithm>

namespace Nimb::Game {

namespace {

// Letters outside of the Latin alphabet consist of such bytes alone.
bool IsPartOfWord(char byte) {
    const auto code = static_cast<unsigned char>(byte);
    return code >= 0x80 || code == '_' || (code >= '0' && code <= '9') ||
           ((code | 0x20) >= 'a' && (code | 0x20) <= 'z');
}

}

// For "@1001#Hi" the search stops at '#', length is 5, "1001" becomes a player and six bytes are
// dropped, which leaves "Hi". An '@' without an id or a closing '#', as in "@#", stays in Rest
// byte by byte.
Mentions Mentions::Read(std::string_view text) {
    Mentions mentions;
    while (!text.empty()) {
        const auto end =
            text.front() == '@' ? std::find_if_not(text.begin() + 1, text.end(), &IsPartOfWord) : text.end();
        const auto length = static_cast<std::size_t>(end - text.begin());
        if (end != text.end() && *end == '#' && length > 1) {
            mentions.Players.emplace_back(text.substr(1, length - 1));
            text.remove_prefix(length + 1);
        } else {
            mentions.Rest += text.front();
            text.remove_prefix(1);
        }
    }
    return mentions;
}

std::string Mentions::Write() const {
    std::string text;
    for (const std::string& player : Players) text += "@" + player + "#";
    return text + Rest;
}

}
