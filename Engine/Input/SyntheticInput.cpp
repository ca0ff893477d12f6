/*
 * Turns the actions of a simulated player into input events and posts them in the order of the
 * calls. Nothing is remembered here, so whoever presses a finger or key must also release it.
 */
#include "Engine/Input/SyntheticInput.h"

namespace Nimb::Engine::SyntheticInput {

void Press(Vector2 position, int finger) { Input::Post(FingerEvent{finger, FingerPhase::Pressed, position}); }
void MoveTo(Vector2 position, int finger) { Input::Post(FingerEvent{finger, FingerPhase::Moved, position}); }
void Release(Vector2 position, int finger) { Input::Post(FingerEvent{finger, FingerPhase::Released, position}); }
void Tap(Vector2 position, int finger) {
    Press(position, finger);
    Release(position, finger);
}
void Hover(Vector2 position) { Input::Post(FingerEvent{Input::MouseId, FingerPhase::Hovered, position}); }
void Scroll(Vector2 position, Vector2 notches) { Input::Post(WheelEvent{position, notches}); }

void PressKey(Key key) { Input::Post(KeyEvent{key, KeyPhase::Down}); }
void ReleaseKey(Key key) { Input::Post(KeyEvent{key, KeyPhase::Up}); }
// Both events are posted without a frame between them, so the key shows up as gone down and up,
// but not as held.
void Strike(Key key) {
    PressKey(key);
    ReleaseKey(key);
}
// Posts the text alone, without key events, so the sets of held keys do not change.
void Type(const std::string& text) { Input::Post(TextEvent{text}); }
void Compose(const std::string& text) { Input::Post(CompositionEvent{text}); }

}
