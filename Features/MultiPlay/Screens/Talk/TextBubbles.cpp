/*
 * Sizes a bubble by adding the margins that bubble and text have now to the size that the text
 * asks for.
 */
#include "Features/MultiPlay/Screens/Talk/TextBubbles.h"

#include <algorithm>

namespace Nimb::Game {

void TextBubbles::FitWidth(RectTransform& bubble, UIText& text, float longest) {
    const Vector2 margins = bubble.Size() - text.Rectangle().Size();
    const float width = std::ceil(text.PreferredSize(Axis::Horizontal)) + 1;
    // With margins of 20, a text that asks for 99.2 gets 121.
    bubble.SetSize({std::min(width + margins.x, longest), bubble.Size().y});
}

void TextBubbles::Fit(RectTransform& bubble, UIText& text, float longest) {
    FitWidth(bubble, text, longest);
    const Vector2 margins = bubble.Size() - text.Rectangle().Size();
    bubble.SetSize({bubble.Size().x, text.PreferredHeight(bubble.Size().x - margins.x) + margins.y});
}

}
