#include "Server/Players/Names.h"

#include <unicode/bytestream.h>
#include <unicode/normalizer2.h>

#include <algorithm>

#include "Engine/Core/Text.h"
#include "Server/Accounts/WordFilter.h"

namespace Nimb::Server::Names {

namespace {

// The game's own blueprints are named by their keys behind it, and clients look those up.
constexpr char presetSign = '$';

// Neither control characters nor what could pass for markup.
bool IsRefused(char32_t letter, const Limits& limits) {
    if (letter == U'\n' || letter == U'\r') return !limits.MayHaveLines;
    return letter < 0x20 || letter == 0x7f || letter == U'<' || letter == U'>';
}

}

Protocol::ProtoNameValidationResult Check(std::string_view text, const WordFilter& banned, const Limits& limits) {
    Protocol::ProtoNameValidationResult result;
    const auto isRefused = [&](char32_t letter) { return IsRefused(letter, limits); };
    if ((Engine::IsBlank(text) && !limits.MayBeEmpty) || Engine::Utf16Length(text) > limits.Longest) {
        result.set_errortype(Protocol::InvalidLength);
    } else if (std::ranges::any_of(Engine::ToUtf32(text), isRefused) || text.starts_with(presetSign)) {
        result.set_errortype(Protocol::InvalidCharacter);
    } else if (const auto words = banned.Find(text); !words.empty()) {
        result.set_errortype(Protocol::ContainBannedWord);
        for (const std::string& word : words) result.add_filteredwords(word);
    } else {
        result.set_isvalid(true);
    }
    return result;
}

std::string Simplify(std::string_view text) {
    UErrorCode error = U_ZERO_ERROR;
    std::string simple;
    icu::StringByteSink<std::string> sink(&simple);
    const icu::Normalizer2* letters = icu::Normalizer2::getNFKDInstance(error);
    if (U_SUCCESS(error)) letters->normalizeUTF8(0, Engine::ToLower(Engine::Trim(text)), sink, nullptr, error);
    if (U_FAILURE(error)) throw Engine::InvalidOperationException(u_errorName(error));
    return simple;
}

}
