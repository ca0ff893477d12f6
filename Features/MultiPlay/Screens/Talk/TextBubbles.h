#pragma once

#include "Engine/Interface/UIText.h"

// A text fills its bubble but for some room at the sides. The bubble gets no wider than the text needs.
namespace Nimb::Game::TextBubbles {

// For those whose height stays as it is.
void FitWidth(RectTransform& bubble, UIText& text, float longest);
// Longer texts go on in the next line.
void Fit(RectTransform& bubble, UIText& text, float longest);

}
