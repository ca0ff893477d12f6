#pragma once

#include "Base/Scenes/Fwd.h"
#include "Engine/Core/Event.h"

namespace Nimb::Base {

// Lets code that runs while everything is taken down stand aside.
namespace ApplicationState {

bool IsQuitting();
void SetIsQuitting(bool isQuitting);
void Quit();

}

// What happens to the whole program, as events of the game.
class EngineApp : public Object {
public:
    static EngineApp& Instance();
    EngineApp();

    // Whether the program is now in front.
    Event<bool> OnFocusChanged;
    // The assets that nobody uses after it are unloaded.
    Event<> OnLowMemory;

    void Quit();

private:
    void HandleFocusChanged(bool hasFocus) { OnFocusChanged(hasFocus); }
    void HandleLowMemory();
};

}
