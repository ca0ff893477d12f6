/*
 * Finds the language whose font can show a text by looking up its UTF-16 units in a table of
 * letter ranges. GetLanguageByString settles numbers first, then combines what HasAny says about
 * each script.
 */
#include "Framework/Looks/Texts/FontStyleStringDef.h"

#include <algorithm>
#include <array>

#include "Engine/Core/Text.h"
#include "Framework/Looks/Texts/FontStyleComponent.h"

namespace Nimb::Framework {

namespace {

using enum FontStyleStringDef::StringLanguageType;

constexpr std::array<FontStyleStringDef::CheckLanguageRange, 16> _checkLanguageRanges{{
    {En, u'A', u'Z'},
    {En, u'a', u'z'},
    // Syllables, and letters of three kinds.
    {Ko, 0xAC00, 0xD7A3},
    {Ko, 0x3131, 0x318E},
    {Ko, 0xA960, 0xA97C},
    {Ko, 0xD7B0, 0xD7FB},
    {Ko, 0xFFA1, 0xFFDC},
    // Hiragana and katakana.
    {Ja, 0x3041, 0x309F},
    {Ja, 0x30A0, 0x30FF},
    {Ja, 0x31F0, 0x31FF},
    {Ja, 0xFF64, 0xFF9F},
    // Characters, radicals and strokes.
    {Ch, 0x4E00, 0x9FFF},
    {Ch, 0x3400, 0x4DBF},
    {Ch, 0x2F00, 0x2FD5},
    {Ch, 0x31C0, 0x31E3},
    {Ch, 0x2E80, 0x2EF3},
}};

// The ranges don't overlap, so their order doesn't matter. Surrogates lie in none of them, so
// characters beyond 0xFFFF have no say.
bool HasAny(std::u16string_view text, FontStyleStringDef::StringLanguageType type) {
    return std::ranges::any_of(text, [type](char16_t unit) {
        const auto range = std::ranges::find_if(_checkLanguageRanges,
                                                [unit](const auto& candidate) { return candidate.IsInRange(unit); });
        return range != _checkLanguageRanges.end() && range->LanguageType == type;
    });
}

}

NimbLanguage FontStyleStringDef::GetLanguageByString(std::string_view context) {
    // Digits are in no range and would end as En below.
    if (ParseInt(context)) return FontStyleComponent::Language;
    const std::u16string text = ToUtf16(context);
    // The Japanese font has the Chinese characters as well.
    const bool isJapanese = HasAny(text, Ja) || HasAny(text, Ch);
    // Korean beside kana or Chinese characters gives Undefined, as with "피포ピポ". En is what
    // remains, also for Cyrillic or punctuation.
    if (HasAny(text, Ko)) return isJapanese ? NimbLanguage::Undefined : NimbLanguage::Ko;
    return isJapanese ? NimbLanguage::Ja : NimbLanguage::En;
}

}
