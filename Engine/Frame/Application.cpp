/*
 * Keeps the state of the program in one static object, made on first use, behind free functions.
 * Quit only notes a request; BeginQuitting raises the pause and then the quitting event, and
 * EndQuitting resets the three flags so that the process can begin anew. Subscriptions, frame rate
 * and quality outlast that reset.
 */
#include "Engine/Frame/Application.h"

#include <algorithm>

#include "Engine/Core/Log.h"

namespace Nimb::Engine::Application {

namespace {

struct State {
    Event<bool> focus;
    Event<bool> pause;
    Event<> lowMemory;
    Event<> quitting;
    bool isPaused = false;
    bool isQuitRequested = false;
    bool isQuitting = false;
    int frameRate = 60;
    int quality = 2;
};

State& Current() {
    static State state;
    return state;
}

}

Event<bool>& OnFocusChanged() { return Current().focus; }
Event<bool>& OnPause() { return Current().pause; }
Event<>& OnLowMemory() { return Current().lowMemory; }
Event<>& OnQuitting() { return Current().quitting; }

void SetPaused(bool isPaused) {
    // The flag changes before the event is raised, so a handler that sets the same value again
    // raises nothing.
    if (std::exchange(Current().isPaused, isPaused) != isPaused) Current().pause(isPaused);
}

bool IsQuitting() { return Current().isQuitting; }
void Quit() { Current().isQuitRequested = true; }
bool IsQuitRequested() { return Current().isQuitRequested; }

void BeginQuitting() {
    // A second call before EndQuitting returns here, such as the one from FrameLoop::Shutdown
    // after an early BeginQuitting.
    if (std::exchange(Current().isQuitting, true)) return;
    // Phones pause a program before they end it, and what is to last is written then.
    RunLogged([] { SetPaused(true); });
    // The rest of the end, such as writing files, must follow.
    RunLogged([] { Current().quitting(); });
}
void EndQuitting() { Current().isQuitting = Current().isQuitRequested = Current().isPaused = false; }

int TargetFrameRate() { return Current().frameRate; }
void SetTargetFrameRate(int framesPerSecond) { Current().frameRate = std::max(framesPerSecond, 1); }
int QualityLevel() { return Current().quality; }
void SetQualityLevel(int level) { Current().quality = std::clamp(level, 0, 2); }

}
