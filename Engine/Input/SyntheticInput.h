#pragma once

#include "Engine/Input/InputEvents.h"

// Operates the program without a window, as a player would. Everything takes effect in the next frame.
namespace Nimb::Engine::SyntheticInput {

inline constexpr int FirstFinger = Input::MouseId + 1;

void Press(Vector2 position, int finger = FirstFinger);
void MoveTo(Vector2 position, int finger = FirstFinger);
void Release(Vector2 position, int finger = FirstFinger);
// Down and up again at the same place.
void Tap(Vector2 position, int finger = FirstFinger);
void Hover(Vector2 position);
void Scroll(Vector2 position, Vector2 notches);

void PressKey(Key key);
void ReleaseKey(Key key);
void Strike(Key key);
void Type(const std::string& text);
void Compose(const std::string& text);

}
