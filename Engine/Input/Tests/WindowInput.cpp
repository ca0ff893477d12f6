/*
 * Pushes SDL events into the real queue and checks what the window's input makes of them: fingers,
 * the right button, keys, the wish to quit, text and pauses. Each test sends events and then calls
 * Read, which first empties the SDL queue into the engine and then runs a frame that acts on it.
 * Window coordinates count points from the top left, whereas the engine counts pixels from the
 * bottom left.
 */
#include "Engine/Input/WindowInput.h"

#include <SDL.h>

#include "Engine/Frame/Application.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Input/RightMouseButton.h"
#include "Engine/Input/Tests/Stage.h"
#include "Engine/Input/TouchLayer.h"
#include "Engine/Input/TouchManager.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Engine {

using testing::ElementsAre;

// A window that nobody sees, with half as many points as the screen has pixels.
class WindowInputTest : public Stage {
protected:
    WindowInputTest() {
        // The driver is chosen when the video subsystem starts, so the hint must be set before
        // that. The dummy driver needs no display.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        window = SDL_CreateWindow("", 0, 0, 640, 360, 0);
        input = std::make_unique<WindowInput>(*window);
        // Drops what creating the window has put into the queue, so that a test reads just its own
        // events.
        SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);
        SceneObject::Create<TouchInput>("touch");
    }
    ~WindowInputTest() override {
        // The window belongs to the video subsystem and has to go before it.
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }

    static void Send(SDL_Event event) { SDL_PushEvent(&event); }
    // SDL gives finger positions as shares of the window, from 0 to 1 and with y downwards, unlike
    // the mouse with its points.
    static void SendFinger(Uint32 type, SDL_FingerID id, float x, float y) {
        SDL_Event event{.tfinger = {.type = type, .fingerId = id, .x = x, .y = y}};
        Send(event);
    }
    std::vector<TouchPointer*> Read() {
        input->Read();
        Frame();
        return TouchManager::Instance().PressedPointers();
    }

    SDL_Window* window = nullptr;
    std::unique_ptr<WindowInput> input;
};

TEST_F(WindowInputTest, TheMouseIsAFingerOnTheScreensPixels) {
    // Must not become a pointer: a single one is expected, and it comes from the left button.
    Send({.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_RIGHT, .x = 1, .y = 1}});
    Send({.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 160, .y = 90}});
    const auto pointers = Read();
    ASSERT_EQ(1u, pointers.size());
    EXPECT_EQ(Input::MouseId, pointers[0]->Id);
    // Two pixels per point turn (160, 90) into (320, 180), and counted from below y becomes 720 -
    // 180 = 540.
    EXPECT_EQ(Vector2(320, 540), pointers[0]->Position);
    Send({.motion = {.type = SDL_MOUSEMOTION, .state = SDL_BUTTON_LMASK, .x = 320, .y = 90}});
    EXPECT_EQ(Vector2(640, 540), Read()[0]->Position);
    Send({.button = {.type = SDL_MOUSEBUTTONUP, .button = SDL_BUTTON_LEFT, .x = 320, .y = 90}});
    EXPECT_THAT(Read(), ElementsAre());
}

TEST_F(WindowInputTest, TheRightButtonCountsOnceItIsPressedOnTheWorld) {
    const auto send = [&](Uint32 type, Sint32 x) {
        Send({.button = {.type = type, .button = SDL_BUTTON_RIGHT, .x = x, .y = 90}});
        Read();
    };
    send(SDL_MOUSEBUTTONDOWN, 160);
    // There is no world layer yet, so a press of the right button belongs to nobody and is not
    // held.
    EXPECT_FALSE(RightMouseButton::IsHeld());
    SceneObject::Create<Camera>("world").Owner().AddComponent<WorldTouchLayer>();
    send(SDL_MOUSEBUTTONDOWN, 160);
    EXPECT_TRUE(RightMouseButton::IsHeld() && RightMouseButton::WentDown());
    Send({.motion = {.type = SDL_MOUSEMOTION, .state = SDL_BUTTON_RMASK, .x = 320, .y = 90}});
    Read();
    // WentDown holds for the frame of the press alone, IsHeld until the button comes up.
    EXPECT_TRUE(RightMouseButton::IsHeld() && !RightMouseButton::WentDown());
    EXPECT_EQ(Vector2(640, 540), RightMouseButton::Position());
    send(SDL_MOUSEBUTTONUP, 320);
    EXPECT_TRUE(!RightMouseButton::IsHeld() && RightMouseButton::WentUp());
}

TEST_F(WindowInputTest, FingersGetSmallNumbers) {
    SendFinger(SDL_FINGERDOWN, 9000, 0.5f, 0.25f);
    SendFinger(SDL_FINGERDOWN, 9001, 0, 0);
    auto pointers = Read();
    ASSERT_EQ(2u, pointers.size());
    EXPECT_EQ(1, pointers[0]->Id);
    EXPECT_EQ(Vector2(640, 540), pointers[0]->Position);
    SendFinger(SDL_FINGERUP, 9000, 0.5f, 0.25f);
    // The new finger comes in the same read as the lifting of the first and gets its number 1
    // again. It is listed after finger 2, since pointers stand in the order of their presses.
    SendFinger(SDL_FINGERDOWN, 9002, 0, 0);
    pointers = Read();
    ASSERT_EQ(2u, pointers.size());
    EXPECT_EQ(2, pointers[0]->Id);
    EXPECT_EQ(1, pointers[1]->Id);
}

TEST_F(WindowInputTest, KeysAndTheWishToQuitArrive) {
    Send({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_AC_BACK}}});
    Send({.quit = {.type = SDL_QUIT}});
    Read();
    // The back key of Android counts as Escape.
    EXPECT_TRUE(Keyboard::WentDown(Key::Escape));
    EXPECT_TRUE(Application::IsQuitRequested());
}

TEST_F(WindowInputTest, TheSystemComposesTextOnlyWhileSomebodyTakesIt) {
    // It has to be a component as well, since the receiver is held by a handle to an engine
    // object.
    struct Field : Component, TextReceiver {
        void OnText(const std::string& text) override { Text += text; }
        void OnComposition(const std::string&) override {}
        void OnKeyStroke(KeyStroke) override {}
        std::string Text;
    };
    Field& field = SceneObject::Create<Field>("field");
    Read();
    EXPECT_FALSE(SDL_IsTextInputActive());
    TextInput::Begin(field);
    // Begin just remembers the receiver; SDL's text input is switched on when the window's input
    // is next read.
    Read();
    EXPECT_TRUE(SDL_IsTextInputActive());
    SDL_Event event{.text = {.type = SDL_TEXTINPUT}};
    // The event holds the text in an array of its own, so it is copied in, with its end mark.
    SDL_strlcpy(event.text.text, "한", sizeof event.text.text);
    Send(event);
    Read();
    EXPECT_EQ("한", field.Text);
    TextInput::End(field);
    Read();
    EXPECT_FALSE(SDL_IsTextInputActive());
}

TEST_F(WindowInputTest, AHiddenWindowPausesTheGame) {
    std::string heard;
    // Declared after the string it writes to, so the subscription goes first when the test ends.
    const Subscription pauses = Application::OnPause().Subscribe([&](bool isPaused) { heard += isPaused ? "p" : "r"; });
    for (const Uint8 change : {SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_RESTORED, SDL_WINDOWEVENT_RESTORED}) {
        Send({.window = {.type = SDL_WINDOWEVENT, .event = change}});
        Read();
    }
    // The second restore changes nothing and is not reported, so one "p" is followed by one "r".
    EXPECT_EQ("pr", heard);
    FrameLoop::Shutdown();
    // Shutting down counts as a pause too, even though the window is visible again.
    EXPECT_EQ("prp", heard);
}

}
