/*
 * Breaks a shaped text into lines and gives each character and glyph its place in a rectangle. The
 * TextLayout constructor first chooses a font size, then builds a TextArrangement, which breaks
 * the lines, and has it write the result into the layout; Measure stops after the breaking. An
 * arrangement counts shown characters only, a layout those of the source with its tags, and
 * SourceIndices leads from the first to the second. The y axis points up, so lines go down from
 * the top of the rectangle.
 */
#include "Engine/Interface/TextLayout.h"

#include <algorithm>

namespace Nimb::Engine {

namespace {

// Rounding must not push a word out of a rectangle that was measured for it.
constexpr float Tolerance = 0.01f;

// Indices count shown characters. Wrapped behind its second word, "one two three" has a first line
// with Begin 0, End 7 and Next 8: the blank belongs to the line but not to its Width. FontSize is
// the largest one in the line.
struct ArrangedLine {
    int Begin = 0;
    // Behind the last character that is drawn, and behind blanks and the line feed.
    int End = 0;
    int Next = 0;
    float Width = 0;
    float FontSize = 0;
};

// Other white space, such as a tab or a no-break space, counts as drawn and can cause a line
// break.
bool IsBlank(char16_t character) { return character == u' ' || character == u'\n' || character == u'\r'; }

}

// The lines of a text at one font size.
class TextArrangement {
public:
    // Text and style are kept by reference and must outlive the arrangement.
    TextArrangement(const ShapedText& text, const TextStyle& style, float fontSize, float width)
        : _text(text), _style(style), _fontSize(fontSize), _width(width) {
        const int length = static_cast<int>(text.Characters.size());
        // Runs at least once, so that an empty text also has a line and with it a height. Each
        // further line takes at least one character, which ends the loop.
        do {
            AddLine(_lines.empty() ? 0 : _lines.back().Next);
        } while (_lines.back().Next < length);
        // A line feed at the end begins another line.
        if (length > 0 && text.Characters.back() == u'\n') {
            _lines.push_back({length, length, length, 0, SizeAt(length - 1)});
        }
    }

    Vector2 Size() const {
        Vector2 size;
        for (const ArrangedLine& line : _lines) {
            size.x = std::max(size.x, line.Width);
            size.y += HeightOf(line);
        }
        return size;
    }

    void Place(TextLayout& layout, const Rect& place) const;

private:
    // A run with its own size keeps it whatever font size is tried, so best fit only scales the
    // rest. An index behind the last character occurs for an empty text and gets the general size.
    float SizeAt(int character) const {
        if (character >= static_cast<int>(_text.RunOf.size())) return _fontSize;
        return _text.Runs[static_cast<std::size_t>(_text.RunOf[static_cast<std::size_t>(character)])].Size.value_or(
            _fontSize);
    }
    // Widths are stored for a font size of 1: 0.5 becomes 14 at size 28.
    float WidthAt(int character) const { return _text.Widths[static_cast<std::size_t>(character)] * SizeAt(character); }
    char16_t CharacterAt(int index) const { return _text.Characters[static_cast<std::size_t>(index)]; }
    float HeightOf(const ArrangedLine& line) const {
        return (_text.Ascent + _text.Descent) * line.FontSize * _style.LineSpacing;
    }

    void AddLine(int begin);
    std::size_t CountVisibleLines(float height) const;
    void PlaceCharacters(TextLayout& layout, const ArrangedLine& line, Vector2 corner) const;
    void PlaceGlyphs(TextLayout& layout, std::size_t lineCount) const;

    const ShapedText& _text;
    const TextStyle& _style;
    float _fontSize;
    float _width;
    std::vector<ArrangedLine> _lines;
};

void TextArrangement::AddLine(int begin) {
    const int length = static_cast<int>(_text.Characters.size());
    // Next begins as the end of the text and stays so if neither a line feed nor the width ends
    // the line earlier.
    ArrangedLine line{begin, begin, length, 0, 0};
    int lastBreak = begin;
    float width = 0;
    for (int i = begin; i < length; ++i) {
        // Noted before the width is checked, so that the character which no longer fits can itself
        // begin the next line.
        if (i > begin && _text.MayBreakBefore[static_cast<std::size_t>(i)]) lastBreak = i;
        if (CharacterAt(i) == u'\n') {
            line.Next = i + 1;
            break;
        }
        width += WidthAt(i);
        // With characters 10 wide and a limit of 35, "aa bbb" reaches 40 at the first b and breaks
        // before it. Blanks may pass the limit, and the first character is accepted at any width,
        // as the line would otherwise stay empty and the constructor would never finish.
        if (width > _width + Tolerance && i > begin && !IsBlank(CharacterAt(i))) {
            // A word that is longer than the line breaks anywhere.
            line.Next = lastBreak > begin ? lastBreak : i;
            break;
        }
    }
    line.End = line.Next;
    while (line.End > begin && IsBlank(CharacterAt(line.End - 1))) --line.End;
    // Added up anew, because the width above may include hanging blanks and the beginning of a
    // word that moved to the next line.
    for (int i = begin; i < line.End; ++i) {
        line.Width += WidthAt(i);
        line.FontSize = std::max(line.FontSize, SizeAt(i));
    }
    // A line of blanks only would otherwise have no height.
    if (line.End == begin) line.FontSize = SizeAt(begin);
    _lines.push_back(line);
}

std::size_t TextArrangement::CountVisibleLines(float height) const {
    if (_style.Vertical == VerticalOverflow::Overflow) return _lines.size();
    std::size_t count = 0;
    // With lines of 30 in a height of 75 the sums are 30, 60 and 90, so two lines are shown.
    for (float used = 0; count < _lines.size(); ++count) {
        used += HeightOf(_lines[count]);
        // A rectangle that is a little too low for its only line still shows it.
        if (count > 0 && used > height + Tolerance) break;
    }
    return count;
}

void TextArrangement::PlaceCharacters(TextLayout& layout, const ArrangedLine& line, Vector2 corner) const {
    // Goes on to Next, so that the cursor also has places behind blanks and at the line feed.
    // Entries of tags are not written and keep the width 0.
    for (int i = line.Begin; i < line.Next; ++i) {
        const float width = WidthAt(i);
        layout._characters[static_cast<std::size_t>(_text.SourceIndices[static_cast<std::size_t>(i)])] = {corner,
                                                                                                          width};
        corner.x += width;
    }
    // The entry for the end of the text is overwritten by each line, so it finally stands behind
    // the last one shown.
    layout._characters.back().CursorPosition = corner;
}

// Reads the places and lines that Place has already written to the layout. Glyphs must come in the
// order of their characters, since the line index only moves forward and the first glyph behind
// the shown lines ends the loop.
void TextArrangement::PlaceGlyphs(TextLayout& layout, std::size_t lineCount) const {
    const int end = lineCount == 0 ? 0 : _lines[lineCount - 1].Next;
    std::size_t line = 0;
    float pen = 0;
    int previous = -1;
    for (const ShapedText::Glyph& glyph : _text.Glyphs) {
        const int character = glyph.Shape.Character;
        if (character >= end) break;
        while (character >= _lines[line].Next) ++line;
        const auto source = static_cast<std::size_t>(_text.SourceIndices[static_cast<std::size_t>(character)]);
        const TextRun& run = _text.Runs[static_cast<std::size_t>(glyph.Run)];
        const float size = run.Size.value_or(_fontSize);
        // Several glyphs can belong to one character. The first starts at the character's place
        // and the others continue from the pen, so advances within one character do not move the
        // next.
        if (character != previous) pen = layout._characters[source].CursorPosition.x;
        previous = character;
        // The largest size of the line sets the base line for all its glyphs, so sizes 20 and 40
        // side by side stand on the same one.
        const float baseLine = layout._lines[line].Top - _text.Ascent * _lines[line].FontSize;
        const Vector2 position = Vector2{pen, baseLine} + glyph.Shape.Offset * size;
        layout._glyphs.push_back({glyph.Face, glyph.Shape.Glyph, size, position, run.IsItalic, run.Color});
        pen += glyph.Shape.Advance * size;
    }
}

void TextArrangement::Place(TextLayout& layout, const Rect& place) const {
    const std::size_t lineCount = CountVisibleLines(place.height);
    const Vector2 fraction = AlignmentFraction(_style.Alignment);
    float height = 0;
    for (std::size_t i = 0; i < lineCount; ++i) height += HeightOf(_lines[i]);
    Vector2 corner{0, place.Max().y - (place.height - height) * fraction.y};
    for (std::size_t i = 0; i < lineCount; ++i) {
        const ArrangedLine& line = _lines[i];
        // The width leaves out blanks at the end, so they do not shift centred or right-aligned
        // text.
        corner.x = place.x + (place.width - line.Width) * fraction.x;
        // The empty line behind a last line feed has no character to look up and begins at the end
        // of the source.
        const int first = line.Begin < static_cast<int>(_text.SourceIndices.size())
                              ? _text.SourceIndices[static_cast<std::size_t>(line.Begin)]
                              : _text.SourceLength;
        layout._lines.push_back({first, corner.y, HeightOf(line), line.Width});
        PlaceCharacters(layout, line, corner);
        corner.y -= HeightOf(line);
    }
    // Must follow the loop, which fills in what the glyphs are placed by.
    PlaceGlyphs(layout, lineCount);
    layout._visibleCount = lineCount == _lines.size()
                               ? _text.SourceLength
                               : _text.SourceIndices[static_cast<std::size_t>(_lines[lineCount].Begin)];
    layout._size = Size();
    layout._fontSize = _fontSize;
}

namespace {

// Without wrapping, only line feeds end a line.
float LineWidth(const TextStyle& style, float width) {
    return style.Horizontal == HorizontalOverflow::Wrap ? width : TextLayout::Unlimited;
}

float ChooseFontSize(const ShapedText& text, const TextStyle& style, const Rect& place) {
    if (!style.BestFit) return style.FontSize;
    const auto fits = [&](int size) {
        const float width = LineWidth(style, place.width);
        const Vector2 used = TextArrangement(text, style, static_cast<float>(size), width).Size();
        // The width is checked too, since lines that do not wrap, or a single wide character, can
        // pass it.
        return used.y <= place.height + Tolerance && used.x <= place.width + Tolerance;
    };
    // The smallest size is never tried and is the result even if the text does not fit at it. A
    // maximum below it is raised to it.
    int smallest = style.BestFitMinSize, largest = std::max(style.BestFitMaxSize, smallest);
    while (smallest < largest) {
        // Rounded up, so that of two remaining sizes the larger is tried. Rounded down, a fitting
        // 24 of 24 and 25 would leave the range as it was forever.
        const int middle = (smallest + largest + 1) / 2;
        if (fits(middle)) {
            smallest = middle;
        } else {
            largest = middle - 1;
        }
    }
    return static_cast<float>(smallest);
}

}

TextLayout::TextLayout(const ShapedText& text, const TextStyle& style, const Rect& place)
    : _characters(static_cast<std::size_t>(text.SourceLength) + 1) {
    const float fontSize = ChooseFontSize(text, style, place);
    TextArrangement(text, style, fontSize, LineWidth(style, place.width)).Place(*this, place);
}

Vector2 TextLayout::Measure(const ShapedText& text, const TextStyle& style, float width) {
    // No height is given that best fit could fill, so the text is measured at the largest size it
    // may take.
    const float fontSize = style.BestFit ? static_cast<float>(style.BestFitMaxSize) : style.FontSize;
    return TextArrangement(text, style, fontSize, LineWidth(style, width)).Size();
}

}
