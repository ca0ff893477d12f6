/*
 * Checks how tags are parsed and how a text is broken, cut, sized and aligned. The helpers turn
 * runs and lines back into plain strings, since both refer to the source text by UTF-16 indices.
 * Expected widths are measured with the same layout code instead of being written down, so the
 * cases do not depend on the exact measures of a font.
 */
#include "Engine/Interface/RichText.h"
#include "Engine/Interface/Tests/InterfaceTest.h"

namespace Nimb::Engine {

namespace {

// Wide enough that the short texts measured in it never wrap.
const Rect Wide{0, 0, 10000, 1000};

std::vector<std::string> LinesOf(const std::string& text, float width, TextStyle style = {}) {
    const TextLayout layout(text, style, {0, 0, width, 1000});
    std::vector<std::string> lines;
    for (std::size_t i = 0; i < layout.Lines().size(); ++i) {
        // A line only knows its first character, so it ends where the next one begins, and the
        // last one ends with the visible text. An empty last line gives an empty string.
        const int begin = layout.Lines()[i].FirstCharacter;
        const int end =
            i + 1 < layout.Lines().size() ? layout.Lines()[i + 1].FirstCharacter : layout.VisibleCharacterCount();
        lines.push_back(Utf16Substring(text, static_cast<std::size_t>(begin), static_cast<std::size_t>(end - begin)));
    }
    return lines;
}

float WidthOf(const std::string& text, TextStyle style = {}) { return TextLayout(text, style, Wide).Size().x; }

// Runs leave out the tags, so their pieces joined together are what a reader sees.
std::string PlainText(const std::string& text) {
    std::u16string plain;
    const std::u16string source = ToUtf16(text);
    for (const TextRun& run : ParseRichText(source)) {
        plain += source.substr(static_cast<std::size_t>(run.Begin), static_cast<std::size_t>(run.End - run.Begin));
    }
    return ToUtf8(plain);
}

}

TEST(RichText, ShowsOnlyWhatIsNoTag) {
    // Unknown tags, tags without a partner and colours given by name stay visible as text. Tags
    // that overlap instead of nesting still count as tags.
    const std::pair<const char*, const char*> cases[] = {
        {"a<b>b</b>c", "abc"},
        {"<color=#FF0000>r<i>e</i></color>d<size=12>!</size>", "red!"},
        {"<br>1 < 2 > 0<u>x</u>", "<br>1 < 2 > 0<u>x</u>"},
        {"<b>open", "<b>open"},
        {"close</b>", "close</b>"},
        {"<color=blue>x</color>", "<color=blue>x</color>"},
        {"<b><i>x</b></i>", "x"},
    };
    for (const auto& [source, plain] : cases) EXPECT_EQ(plain, PlainText(source));
}

TEST(RichText, InnerTagsWinAndEnd) {
    const auto runs = ParseRichText(u"<color=#FF0000>a<color=#00FF0080>b</color>c</color><size=40>d</size>");
    ASSERT_EQ(4u, runs.size());
    EXPECT_EQ(Color::Red, runs[0].Color);
    // 0x80 is 128 of 255, about 0.502.
    EXPECT_NEAR(0.5f, runs[1].Color->a, 0.01f);
    EXPECT_EQ(Color::Red, runs[2].Color);
    EXPECT_EQ(40, runs[3].Size);
    EXPECT_FALSE(runs[3].Color);
}

TEST(TextLayouts, HideTheSignThatKeepsATextFromBeingMarkup) {
    // U+2060 has no width and stands behind the opening sign, where it keeps the parser from
    // seeing a tag. Both texts must then be equally wide.
    EXPECT_NEAR(WidthOf("<b>x</b>", {.RichText = false}), WidthOf("<\u2060b>x<\u2060/b>"), 0.5f);
}

TEST(TextLayouts, BreakLinesAsEachLanguageDoes) {
    // Blanks and line feeds stay with the line they end. Korean breaks at blanks, Japanese also
    // between characters, Thai between words written without blanks, and a single word that is too
    // long anywhere.
    const std::pair<const char*, std::vector<std::string>> cases[] = {
        {"one two three", {"one two ", "three"}},
        {"one\n\ntwo\n", {"one\n", "\n", "two\n", ""}},
        {"나는 학교에 간다", {"나는 학교에 ", "간다"}},
        {"\u65e5\u672c\u8a9e\u306e\u6587\u7ae0\u3067\u3059\u3002",
         {"\u65e5\u672c\u8a9e\u306e\u6587", "\u7ae0\u3067\u3059\u3002"}},
        {"ภาษาไทยไม่มี", {"ภาษาไทย", "ไม่มี"}},
        {"Donaudampfschiff", {"Donaudam", "pfschiff"}},
    };
    for (const auto& [text, lines] : cases) {
        // Just wide enough for the longest line of the case.
        float width = 0;
        // Trimmed, since blanks at the end of a line may hang over the edge and need no room.
        for (const std::string& line : lines) width = std::max(width, WidthOf(std::string(Trim(line))));
        EXPECT_EQ(lines, LinesOf(text, width + 1));
    }
}

TEST(TextLayouts, CountCharactersWithTheirTags) {
    const TextLayout layout("a<b>b</b>\U0001F600\nc", {}, Wide);
    // One, three for the tag, one, four for its end, two for the emoji and one each for the line
    // feed and the last letter make 13, and the end of the text has an entry too.
    ASSERT_EQ(14u, layout.Characters().size());
    EXPECT_EQ(0, layout.Characters()[2].Width);
    EXPECT_GT(layout.Characters()[4].Width, 0);
    EXPECT_EQ(12, layout.Lines()[1].FirstCharacter);
    EXPECT_GT(layout.Characters()[4].CursorPosition.x, layout.Characters()[0].CursorPosition.x);
    EXPECT_EQ(13, layout.VisibleCharacterCount());
}

TEST(TextLayouts, CutLinesThatDoNotFit) {
    TextStyle style;
    const float lineHeight = TextLayout("x", style, Wide).Size().y;
    const Rect place{0, 0, 500, lineHeight * 2.5f};
    // The third line would need 3 of the 2.5 line heights, so two lines with their line feeds
    // remain: 4 characters.
    EXPECT_EQ(4, TextLayout("a\nb\nc\nd", style, place).VisibleCharacterCount());
    style.Vertical = VerticalOverflow::Overflow;
    EXPECT_EQ(7, TextLayout("a\nb\nc\nd", style, place).VisibleCharacterCount());
}

TEST(TextLayouts, BestFitTakesTheLargestSizeThatFits) {
    TextStyle style;
    style.BestFit = true;
    const std::string text = "Some words to fit in";
    const Rect place{0, 0, 160, 80};
    const TextLayout layout(text, style, place);
    EXPECT_EQ(static_cast<int>(Utf16Length(text)), layout.VisibleCharacterCount());
    TextStyle larger;
    larger.FontSize = layout.FontSize() + 1;
    EXPECT_GT(layout.FontSize(), 10);
    EXPECT_LT(layout.FontSize(), 40);
    // The text still wraps at 160, so one size more shows in the height. The last check has a text
    // that fits at no size and gets the smallest one.
    EXPECT_GT(TextLayout(text, larger, place).Size().y, 80);
    EXPECT_EQ(10, TextLayout(std::string(500, 'm'), style, place).FontSize());
}

TEST(TextLayouts, AlignWithinTheirPlace) {
    TextStyle style;
    style.Alignment = Alignment::LowerRight;
    const TextLayout layout("abc", style, {-50, -50, 100, 100});
    // The last entry is the end of the text, which meets the right edge at -50 + 100. With y
    // pointing up, the line's lower edge is its top less its height.
    EXPECT_NEAR(50, layout.Characters().back().CursorPosition.x, 0.01f);
    EXPECT_NEAR(-50, layout.Lines()[0].Top - layout.Lines()[0].Height, 0.01f);
}

}
