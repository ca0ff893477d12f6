/*
 * Judges what players type and prepares words for searching. Check composes the letters, then
 * tests length, letters and banned words in that order, and reports only the first kind of
 * failure; just the last kind lists the words found.
 */
#include "Server/Players/Names.h"

#include <algorithm>

#include "Data/Texts/SearchWords.h"
#include "Engine/Core/Letters.h"
#include "Engine/Core/Text.h"
#include "Server/Accounts/WordFilter.h"

namespace Nimb::Server::Names {

namespace {

// The game's own blueprints are named by their keys behind it, and clients look those up.
constexpr char presetSign = '$';

// No control characters, and in names nothing that could pass for markup.
bool IsRefused(char32_t letter, const Limits& limits) {
    // Line breaks are control characters too, so they are sorted out before the general rule; a
    // tab is refused even in texts.
    const bool isOfTexts = letter == U'\n' || letter == U'\r' || letter == U'<' || letter == U'>';
    return isOfTexts ? !limits.IsText : letter < 0x20 || letter == 0x7f;
}
bool HasRefusedLetter(std::string_view text, const Limits& limits) {
    if (!limits.IsText && text.starts_with(presetSign)) return true;
    return std::ranges::any_of(Engine::ToUtf32(text), [&](char32_t letter) { return IsRefused(letter, limits); });
}

}

Protocol::ProtoNameValidationResult Check(std::string_view typed, const WordFilter& banned, const Limits& limits) {
    Protocol::ProtoNameValidationResult result;
    const std::string text = Engine::ComposeLetters(typed);
    // Counted in UTF-16 units: an emoji such as U+1F600 takes two, so 16 of them make 32 and
    // exceed the default of 30.
    if ((Engine::IsBlank(text) && !limits.MayBeEmpty) || Engine::Utf16Length(text) > limits.Longest) {
        result.set_errortype(Protocol::InvalidLength);
    } else if (HasRefusedLetter(text, limits)) {
        result.set_errortype(Protocol::InvalidCharacter);
    } else if (const auto words = banned.Find(text); !words.empty()) {
        result.set_errortype(Protocol::ContainBannedWord);
        for (const std::string& word : words) result.add_filteredwords(word);
    } else {
        result.set_isvalid(true);
    }
    return result;
}

// Works from the inside out: blanks at the ends go, then case, then composed letters, so the
// result is for comparing and not for showing.
std::string Simplify(std::string_view text) {
    return Engine::ToUtf8(Data::TakeApart(Engine::ToLower(Engine::Trim(text))));
}

}
