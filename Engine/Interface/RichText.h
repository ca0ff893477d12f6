#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Core/Color.h"

namespace Nimb::Engine {

// A stretch of text without tags in it.
struct TextRun {
    // Where it stands in the text with its tags, in UTF-16 units.
    int Begin = 0;
    int End = 0;
    bool IsBold = false;
    bool IsItalic = false;
    std::optional<float> Size;
    std::optional<Engine::Color> Color;
};

// Knows <b>, <i>, <size=N> and <color=#RRGGBB> or <color=#RRGGBBAA>, each with its closing tag. All other tags, and
// those that lack their partner, are text.
std::vector<TextRun> ParseRichText(std::u16string_view text);

struct RichTextTag {
    enum class Kind { Bold, Italic, Size, Color };
    Kind Kind;
    bool IsClosing = false;
    int Begin = 0;
    int End = 0;
    float Size = 0;
    Engine::Color Color;
};
// In their order; each opening tag has its closing one.
std::vector<RichTextTag> FindRichTextTags(std::u16string_view text);

}
