#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Core/Vector.h"
#include "Engine/Interface/Font.h"
#include "Engine/Records/Fwd.h"

namespace Nimb::Engine {

// Where something stands in a larger rectangle.
enum class Alignment {
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight
};

// From 0 at the left or the top to 1 at the other side.
constexpr Vector2 AlignmentFraction(Alignment alignment) {
    const int index = static_cast<int>(alignment);
    return {static_cast<float>(index % 3) / 2, static_cast<float>(index / 3) / 2};
}

enum class HorizontalOverflow { Wrap, Overflow };
enum class VerticalOverflow { Truncate, Overflow };

// How a text is set. All lengths are in the units of its canvas.
struct TextStyle {
    // Null is that of the theme.
    Handle<Engine::Font> Font;
    float FontSize = 28;
    bool IsBold = false;
    // A factor of the font's own.
    float LineSpacing = 1;
    Engine::Alignment Alignment = Engine::Alignment::UpperLeft;
    HorizontalOverflow Horizontal = HorizontalOverflow::Wrap;
    VerticalOverflow Vertical = VerticalOverflow::Truncate;
    // Takes the largest whole size between the two at which all fits.
    bool BestFit = false;
    int BestFitMinSize = 10;
    int BestFitMaxSize = 40;
    // Off, tags are shown as they are.
    bool RichText = true;

    bool operator==(const TextStyle&) const = default;
    static void Describe(Record<TextStyle>& record);
};

}
