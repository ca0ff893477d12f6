#include "Server/Players/Names.h"

#include <algorithm>

#include "Engine/Core/Text.h"
#include "Server/Accounts/WordFilter.h"

namespace Nimb::Server::Names {

namespace {

constexpr std::size_t longest = 30;
// The game's own blueprints are named by their keys behind it, and clients look those up.
constexpr char presetSign = '$';

// Neither control characters nor what could pass for markup.
bool IsRefused(char32_t letter) { return letter < 0x20 || letter == 0x7f || letter == U'<' || letter == U'>'; }

}

Protocol::ProtoNameValidationResult Check(std::string_view name, const WordFilter& banned) {
    Protocol::ProtoNameValidationResult result;
    if (Engine::IsBlank(name) || Engine::Utf16Length(name) > longest) {
        result.set_errortype(Protocol::InvalidLength);
    } else if (std::ranges::any_of(Engine::ToUtf32(name), IsRefused) || name.starts_with(presetSign)) {
        result.set_errortype(Protocol::InvalidCharacter);
    } else if (const auto words = banned.Find(name); !words.empty()) {
        result.set_errortype(Protocol::ContainBannedWord);
        for (const std::string& word : words) result.add_filteredwords(word);
    } else {
        result.set_isvalid(true);
    }
    return result;
}

}
