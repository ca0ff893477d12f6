/*
 * Prepares a text for layout: strips the tags, chooses font faces, shapes the glyphs and finds
 * where lines may break. AddRuns fills Characters and RunOf, which the later steps read, so it has
 * to come first. RunOf and Widths are indexed like Characters, in UTF-16 units, and SourceIndices
 * leads back to the tagged source.
 */
#include "Engine/Interface/ShapedText.h"

#include <unicode/brkiter.h>
#include <unicode/uchar.h>
#include <unicode/utf16.h>

#include "Engine/Core/Text.h"

namespace Nimb::Engine {

namespace {

// One iterator serves all texts and keeps the last one set, so setText has to come before its use.
icu::BreakIterator& LineBreaks() {
    static const std::unique_ptr<icu::BreakIterator> iterator = [] {
        UErrorCode error = U_ZERO_ERROR;
        return std::unique_ptr<icu::BreakIterator>(
            icu::BreakIterator::createLineInstance(icu::Locale::getRoot(), error));
    }();
    return *iterator;
}

// An index at either half of a surrogate pair gives the whole character, which matters when
// FindBreaks looks one unit back.
char32_t CharacterAt(const std::u16string& text, int index) {
    UChar32 character = 0;
    U16_GET(text.data(), 0, index, static_cast<int>(text.size()), character);
    return static_cast<char32_t>(character);
}

// Blanks and marks look right only in the face of the letter before them.
bool JoinsNeighbour(char32_t character) {
    const auto type = u_charType(static_cast<UChar32>(character));
    return type == U_NON_SPACING_MARK || type == U_ENCLOSING_MARK || type == U_COMBINING_SPACING_MARK ||
           type == U_FORMAT_CHAR || type == U_SPACE_SEPARATOR || type == U_CONTROL_CHAR;
}

}

ShapedText::ShapedText(const std::string& text, const TextStyle& style) {
    const std::u16string source = ToUtf16(text);
    SourceLength = static_cast<int>(source.size());
    AddRuns(source, style);
    Shape(style.Font ? *style.Font : Font::Default(), style);
    FindBreaks();
}

void ShapedText::AddRuns(std::u16string_view source, const TextStyle& style) {
    Runs = style.RichText ? ParseRichText(source) : std::vector{TextRun{0, SourceLength}};
    for (std::size_t run = 0; run < Runs.size(); ++run) {
        Runs[run].IsBold |= style.IsBold;
        // A plain "a" and a bold "c" behind its tag give the Characters "ac", SourceIndices 0 and
        // 4, and RunOf 0 and 1.
        for (int i = Runs[run].Begin; i < Runs[run].End; ++i) {
            Characters.push_back(source[static_cast<std::size_t>(i)]);
            SourceIndices.push_back(i);
            RunOf.push_back(static_cast<int>(run));
        }
    }
}

void ShapedText::Shape(const Font& font, const TextStyle& style) {
    // Ascent and descent come from the main face, even where other faces supply glyphs.
    const FontFace& main = MainFontFace(font, style.IsBold ? FontWeight::Bold : FontWeight::Regular);
    Ascent = main.Ascent();
    Descent = main.Descent();
    Widths.resize(Characters.size());
    const int length = static_cast<int>(Characters.size());
    std::vector<ShapedGlyph> shaped;
    for (int begin = 0, end = 0; begin < length; begin = end) {
        const int run = RunOf[static_cast<std::size_t>(begin)];
        const FontWeight weight = Runs[static_cast<std::size_t>(run)].IsBold ? FontWeight::Bold : FontWeight::Regular;
        const FontFace& face = FindFontFace(font, weight, CharacterAt(Characters, begin));
        // Extends the piece while run and face stay the same, as one call of FontFace::Shape works
        // with one face. Blanks and marks after its first character stay in it, whatever face they
        // would find by themselves.
        for (end = begin; end < length && RunOf[static_cast<std::size_t>(end)] == run;) {
            const char32_t character = CharacterAt(Characters, end);
            const bool joins = end > begin && JoinsNeighbour(character);
            if (!joins && &FindFontFace(font, weight, character) != &face) break;
            end += character > 0xFFFF ? 2 : 1;
        }
        shaped.clear();
        face.Shape(Characters, begin, end, shaped);
        for (const ShapedGlyph& glyph : shaped) {
            const char16_t character = Characters[static_cast<std::size_t>(glyph.Character)];
            // Control characters such as line feeds get no glyph and keep a width of 0.
            if (character < u' ') continue;
            Glyphs.push_back({glyph, &face, run});
            // Summed, as several glyphs may come from one character.
            Widths[static_cast<std::size_t>(glyph.Character)] += glyph.Advance;
        }
    }
}

void ShapedText::FindBreaks() {
    const auto isHangul = [&](int index) {
        // The range check is needed because the break at the start asks for index -1, and the one
        // at the end for the index after the last.
        return index >= 0 && index < static_cast<int>(Characters.size()) &&
               ublock_getCode(static_cast<UChar32>(CharacterAt(Characters, index))) == UBLOCK_HANGUL_SYLLABLES;
    };
    // One more than there are characters, for the break at the end.
    MayBreakBefore.assign(Characters.size() + 1, false);
    icu::BreakIterator& breaks = LineBreaks();
    const icu::UnicodeString text(false, Characters.data(), static_cast<int>(Characters.size()));
    breaks.setText(text);
    for (int at = breaks.first(); at != icu::BreakIterator::DONE; at = breaks.next()) {
        // Korean puts blanks between words, and readers expect to see them whole.
        MayBreakBefore[static_cast<std::size_t>(at)] = !isHangul(at - 1) || !isHangul(at);
    }
}

}
