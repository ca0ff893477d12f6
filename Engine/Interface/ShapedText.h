#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/FontFace.h"
#include "Engine/Interface/RichText.h"
#include "Engine/Interface/TextStyle.h"

namespace Nimb::Engine {

// The letters of a text, before it is known how large they are and where the lines end.
struct ShapedText {
    struct Glyph {
        ShapedGlyph Shape;
        const FontFace* Face;
        int Run;
    };

    ShapedText(const std::string& text, const TextStyle& style);

    // How long the text is with its tags, in UTF-16 units.
    int SourceLength = 0;
    // All that follows counts the characters without them.
    std::u16string Characters;
    // Where each stands in the source.
    std::vector<int> SourceIndices;
    std::vector<TextRun> Runs;
    std::vector<int> RunOf;
    std::vector<Glyph> Glyphs;
    // For a font size of 1. Zero for what belongs to the character before.
    std::vector<float> Widths;
    // Whether a line may begin here.
    std::vector<bool> MayBreakBefore;
    float Ascent = 1;
    float Descent = 0;

private:
    void AddRuns(std::u16string_view source, const TextStyle& style);
    void Shape(const Font& font, const TextStyle& style);
    void FindBreaks();
};

}
