/*
 * Carries SDL's events into the engine. Reading first brings SDL's text input in line with whether
 * anybody takes text, then empties the event queue, offering each event to the input method before
 * sorting it by type, and at the end lets the input method post its text. Pointer places leave
 * here in screen pixels counted from the bottom, whereas SDL counts from the top. The last mouse
 * place is kept because wheel events are posted with it.
 */
#include "Engine/Input/WindowInput.h"

#include <SDL.h>

#include <algorithm>
#include <unordered_map>

#include "Engine/Frame/Application.h"
#include "Engine/Input/InputEvents.h"
#include "Engine/Input/LostDisplay.h"
#include "Engine/Input/Screen.h"

namespace Nimb::Engine {

namespace {

// No finger of a touch screen has this number.
constexpr std::int64_t freePlace = -1;

const std::unordered_map<SDL_Keycode, Key> keys = {
    {SDLK_a, Key::A},
    {SDLK_c, Key::C},
    {SDLK_d, Key::D},
    {SDLK_f, Key::F},
    {SDLK_s, Key::S},
    {SDLK_v, Key::V},
    {SDLK_w, Key::W},
    {SDLK_x, Key::X},
    {SDLK_ESCAPE, Key::Escape},
    // The back key of phones.
    {SDLK_AC_BACK, Key::Escape},
    {SDLK_RETURN, Key::Enter},
    {SDLK_KP_ENTER, Key::Enter},
    {SDLK_TAB, Key::Tab},
    {SDLK_SPACE, Key::Space},
    {SDLK_BACKSPACE, Key::Backspace},
    {SDLK_DELETE, Key::Delete},
    {SDLK_LEFT, Key::Left},
    {SDLK_RIGHT, Key::Right},
    {SDLK_UP, Key::Up},
    {SDLK_DOWN, Key::Down},
    {SDLK_HOME, Key::Home},
    {SDLK_END, Key::End},
    {SDLK_LSHIFT, Key::Shift},
    {SDLK_RSHIFT, Key::Shift},
    {SDLK_LCTRL, Key::Control},
    {SDLK_RCTRL, Key::Control},
    {SDLK_LGUI, Key::Control},
};

void TakeWindowEvent(const SDL_WindowEvent& event) {
    // Nobody sees the game, which is what phones call its background.
    if (event.event == SDL_WINDOWEVENT_MINIMIZED) Application::SetPaused(true);
    if (event.event == SDL_WINDOWEVENT_RESTORED) Application::SetPaused(false);
    if (event.event == SDL_WINDOWEVENT_FOCUS_GAINED) Application::OnFocusChanged()(true);
    if (event.event == SDL_WINDOWEVENT_FOCUS_LOST) Application::OnFocusChanged()(false);
    // A drag goes on outside of the window.
    const bool isDragging = (SDL_GetMouseState(nullptr, nullptr) & SDL_BUTTON_LMASK) != 0;
    // Hovering has no release to end it, so the mouse finger is cancelled when it leaves with the
    // left button up.
    if (event.event == SDL_WINDOWEVENT_LEAVE && !isDragging) {
        Input::Post(FingerEvent{Input::MouseId, FingerPhase::Cancelled, {}});
    }
}

}

WindowInput::WindowInput(SDL_Window& window) : _window(window) {
    // A finger and a mouse are told apart, so neither plays the other.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    // Long compositions then arrive as SDL_TEXTEDITING_EXT, whose text Take has to free.
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    // SDL may have begun text input by itself when video started; from here on FollowTextInput
    // decides.
    SDL_StopTextInput();
    EndWithDisplay();
    float dotsPerInch = 0;
    // A window without a known display gives a negative index, which becomes the first display;
    // when SDL cannot tell the density, Screen is not told either.
    if (SDL_GetDisplayDPI(std::max(SDL_GetWindowDisplayIndex(&window), 0), &dotsPerInch, nullptr, nullptr) == 0) {
        Screen::SetDotsPerInch(dotsPerInch);
    }
}

void WindowInput::Read() {
    FollowTextInput();
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        if (!_inputMethod.Takes(event)) Take(event);
    }
    _inputMethod.PostText();
}

void WindowInput::Take(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT: return Application::Quit();
        case SDL_APP_LOWMEMORY: return Application::OnLowMemory()();
        case SDL_APP_WILLENTERBACKGROUND: return Application::SetPaused(true);
        case SDL_APP_DIDENTERFOREGROUND: return Application::SetPaused(false);
        case SDL_WINDOWEVENT: return TakeWindowEvent(event.window);
        case SDL_MOUSEMOTION:
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
        case SDL_MOUSEWHEEL: return TakeMouse(event);
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP: return TakeFinger(event);
        case SDL_KEYDOWN:
        case SDL_KEYUP: return TakeKey(event);
        case SDL_TEXTINPUT: return Input::Post(TextEvent{event.text.text});
        case SDL_TEXTEDITING: return Input::Post(CompositionEvent{event.edit.text});
        case SDL_TEXTEDITING_EXT:
            Input::Post(CompositionEvent{event.editExt.text});
            // SDL hands this string over with the event, so it is freed here, after the post.
            return SDL_free(event.editExt.text);
        default: return;
    }
}

// Scales by the ratio of pixels to window points and turns the rows over: in a window of 800 by
// 600 points with 1600 by 1200 pixels, (200, 150) becomes (400, 900). The lower bound of 1 keeps a
// window without size from dividing by zero.
Vector2 WindowInput::ToPixels(float x, float y) const {
    int width = 0;
    int height = 0;
    SDL_GetWindowSize(&_window, &width, &height);
    const Vector2Int pixels = Screen::Size();
    return {x / static_cast<float>(std::max(width, 1)) * static_cast<float>(pixels.x),
            (1 - y / static_cast<float>(std::max(height, 1))) * static_cast<float>(pixels.y)};
}

void WindowInput::TakeMouse(const SDL_Event& event) {
    if (event.type == SDL_MOUSEWHEEL) {
        return Input::Post(WheelEvent{_mouse, {event.wheel.preciseX, event.wheel.preciseY}});
    }
    if (event.type == SDL_MOUSEMOTION) {
        _mouse = ToPixels(static_cast<float>(event.motion.x), static_cast<float>(event.motion.y));
        const bool isPressed = (event.motion.state & SDL_BUTTON_LMASK) != 0;
        const FingerPhase phase = isPressed ? FingerPhase::Moved : FingerPhase::Hovered;
        // With both buttons held, one movement gives two events, the right button's first; with
        // only the right one held, the mouse finger still hovers.
        if ((event.motion.state & SDL_BUTTON_RMASK) != 0) Input::Post(RightButtonEvent{FingerPhase::Moved, _mouse});
        return Input::Post(FingerEvent{Input::MouseId, phase, _mouse});
    }
    _mouse = ToPixels(static_cast<float>(event.button.x), static_cast<float>(event.button.y));
    const FingerPhase phase = event.type == SDL_MOUSEBUTTONDOWN ? FingerPhase::Pressed : FingerPhase::Released;
    if (event.button.button == SDL_BUTTON_LEFT) Input::Post(FingerEvent{Input::MouseId, phase, _mouse});
    if (event.button.button == SDL_BUTTON_RIGHT) Input::Post(RightButtonEvent{phase, _mouse});
}

// Looks for the device's own place first, then for a free one, and only then adds one. With
// devices 70 and 71 at places 0 and 1, lifting 70 frees place 0, and a new device 90 gets MouseId
// + 1 while 71 keeps MouseId + 2.
int WindowInput::FingerId(std::int64_t device) {
    auto place = std::ranges::find(_fingers, device);
    if (place == _fingers.end()) place = std::ranges::find(_fingers, freePlace);
    if (place == _fingers.end()) place = _fingers.insert(place, freePlace);
    *place = device;
    return Input::MouseId + 1 + static_cast<int>(place - _fingers.begin());
}

void WindowInput::TakeFinger(const SDL_Event& event) {
    const Vector2Int pixels = Screen::Size();
    // SDL gives touches as shares of the window from 0 to 1, so they need no window size.
    const Vector2 position{event.tfinger.x * static_cast<float>(pixels.x),
                           (1 - event.tfinger.y) * static_cast<float>(pixels.y)};
    const int id = FingerId(event.tfinger.fingerId);
    const FingerPhase phase = event.type == SDL_FINGERDOWN ? FingerPhase::Pressed
                              : event.type == SDL_FINGERUP ? FingerPhase::Released
                                                           : FingerPhase::Moved;
    // Has to come after FingerId, which would otherwise take a place again for the lifted finger.
    if (phase == FingerPhase::Released) std::ranges::replace(_fingers, event.tfinger.fingerId, freePlace);
    Input::Post(FingerEvent{id, phase, position});
}

void WindowInput::TakeKey(const SDL_Event& event) {
    const auto found = keys.find(event.key.keysym.sym);
    if (found == keys.end()) return;
    const KeyPhase phase = event.type == SDL_KEYUP ? KeyPhase::Up
                           : event.key.repeat != 0 ? KeyPhase::Repeated
                                                   : KeyPhase::Down;
    Input::Post(KeyEvent{found->second, phase});
}

void WindowInput::FollowTextInput() {
    const bool isWanted = TextInput::Receiver() != nullptr;
    const bool isRestartWanted = InputMethod::TakeRestart();
    // A restart stops here and starts again below in the same call, because text input is inactive
    // by then.
    if (SDL_IsTextInputActive() && (!isWanted || isRestartWanted)) {
        SDL_StopTextInput();
        _inputMethod.EndText();
    }
    if (!isWanted) return;
    if (!SDL_IsTextInputActive()) {
        SDL_StartTextInput();
        _inputMethod.BeginText();
    }
    int width = 0;
    int height = 0;
    SDL_GetWindowSize(&_window, &width, &height);
    const Vector2Int pixels = Screen::Size();
    const float scale = static_cast<float>(width) / static_cast<float>(pixels.x);
    const Rect area = TextInput::Area();
    // The area counts upwards in pixels, SDL downwards in points, so the upper edge gives the row:
    // at scale 0.5 in a window 600 high, an area at y 100 with height 40 ends at 140, which gives
    // row 600 - 70 = 530 and height 20.
    const SDL_Rect rectangle{static_cast<int>(area.x * scale), height - static_cast<int>(area.Max().y * scale),
                             static_cast<int>(area.width * scale), static_cast<int>(area.height * scale)};
    SDL_SetTextInputRect(&rectangle);
    _inputMethod.SetArea(_window, rectangle);
}

}
