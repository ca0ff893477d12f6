#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

#include "Engine/Core/Shapes.h"
#include "Engine/Interface/Fwd.h"
#include "Engine/Rendering/Image.h"

namespace Nimb::Engine {

// A letter in its place. Lengths are for a font size of 1.
struct ShapedGlyph {
    std::uint32_t Glyph;
    // The first character that it shows, in UTF-16 units from the start of the text.
    int Character;
    float Advance;
    Vector2 Offset;
};

// The picture of a letter: its coverage, and where its lower left corner lies from the pen, in pixels.
struct GlyphPicture {
    Image Coverage;
    int Left = 0;
    int Bottom = 0;
};

// One font file.
class FontFace {
public:
    FontFace(const std::string& path, int index);
    ~FontFace();

    bool HasGlyph(char32_t character) const;
    // From the base line up and down, for a font size of 1.
    float Ascent() const;
    float Descent() const;
    // Adds the letters of a part of the text, which may influence each other.
    void Shape(std::u16string_view text, int begin, int end, std::vector<ShapedGlyph>& glyphs) const;
    GlyphPicture Draw(std::uint32_t glyph, int pixelSize) const;

private:
    struct Files;
    std::unique_ptr<Files> _files;
};

enum class FontWeight { Regular, Bold };

// Finds a face for each character: that of the font itself, or the first other one that has it. Never null.
const FontFace& FindFontFace(const Font& font, FontWeight weight, char32_t character);
// The font's own.
const FontFace& MainFontFace(const Font& font, FontWeight weight);

}
