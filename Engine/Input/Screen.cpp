/*
 * Answers what the screen's size, shape and density are. The size is asked of Graphics each time,
 * while the safe area and the density are kept here until set again.
 */
#include "Engine/Input/Screen.h"

#include <optional>

#include "Engine/Rendering/Graphics.h"

namespace Nimb::Engine::Screen {

namespace {

struct State {
    std::optional<Rect> safeArea;
    float dotsPerInch = 96;
} state;

}

Vector2Int Size() { return Graphics::ScreenSize(); }
// A square screen counts as landscape.
Orientation GetOrientation() { return Size().x < Size().y ? Orientation::Portrait : Orientation::Landscape; }

Rect SafeArea() {
    // Until an area is set, this follows the current size.
    return state.safeArea.value_or(Rect{0, 0, static_cast<float>(Size().x), static_cast<float>(Size().y)});
}
void SetSafeArea(Rect pixels) { state.safeArea = pixels; }

float DotsPerInch() { return state.dotsPerInch; }
void SetDotsPerInch(float dotsPerInch) { state.dotsPerInch = dotsPerInch; }
float RestingDistance() { return DotsPerInch() * 0.1f; }

}
