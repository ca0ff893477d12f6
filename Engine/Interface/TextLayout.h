#pragma once

#include <optional>

#include "Engine/Core/Color.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Interface/ShapedText.h"

namespace Nimb::Engine {

struct TextCharacter {
    // Its upper left corner.
    Vector2 CursorPosition;
    float Width = 0;
};

struct TextLine {
    int FirstCharacter = 0;
    float Top = 0;
    float Height = 0;
    float Width = 0;
};

struct TextGlyph {
    const FontFace* Face;
    std::uint32_t Glyph;
    float FontSize;
    // On the base line.
    Vector2 Position;
    bool IsItalic;
    std::optional<Engine::Color> Color;
};

// A text in its lines. Characters are counted in UTF-16 units of the text with its tags, which take no room.
class TextLayout {
public:
    TextLayout() = default;
    TextLayout(const std::string& text, const TextStyle& style, const Rect& place)
        : TextLayout(ShapedText(text, style), style, place) {}
    TextLayout(const ShapedText& text, const TextStyle& style, const Rect& place);

    // One for each, and one for the end of the text.
    const std::vector<TextCharacter>& Characters() const { return _characters; }
    // Those that are shown.
    const std::vector<TextLine>& Lines() const { return _lines; }
    const std::vector<TextGlyph>& Glyphs() const { return _glyphs; }
    // Fewer than there are when lines were cut off.
    int VisibleCharacterCount() const { return _visibleCount; }
    // Of all lines, also those that were cut off.
    Vector2 Size() const { return _size; }
    // What best fit has chosen.
    float FontSize() const { return _fontSize; }

    // The room that a text takes without a limit, and in lines of at most this width.
    static Vector2 Measure(const ShapedText& text, const TextStyle& style, float width = Unlimited);
    static constexpr float Unlimited = 1e9f;

private:
    std::vector<TextCharacter> _characters;
    std::vector<TextLine> _lines;
    std::vector<TextGlyph> _glyphs;
    int _visibleCount = 0;
    Vector2 _size;
    float _fontSize = 0;

    friend class TextArrangement;
};

}
