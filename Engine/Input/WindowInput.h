#pragma once

#include <cstdint>
#include <vector>

#include "Engine/Core/Vector.h"
#include "Engine/Input/InputMethod.h"

struct SDL_Window;
union SDL_Event;

namespace Nimb::Engine {

// Turns what happens to the program's window into input: fingers, mouse, keys, text, focus and the wish to quit.
class WindowInput {
public:
    explicit WindowInput(SDL_Window& window);

    // To be called before each frame.
    void Read();

private:
    void Take(const SDL_Event& event);
    void TakeMouse(const SDL_Event& event);
    void TakeFinger(const SDL_Event& event);
    void TakeKey(const SDL_Event& event);
    // From the window's points, the first row being the top.
    Vector2 ToPixels(float x, float y) const;
    // Small numbers that are free again once the finger has lifted.
    int FingerId(std::int64_t device);
    // The system only composes text, or shows a keyboard, while somebody takes it.
    void FollowTextInput();

    SDL_Window& _window;
    std::vector<std::int64_t> _fingers;
    Vector2 _mouse;
    InputMethod _inputMethod;
};

}
