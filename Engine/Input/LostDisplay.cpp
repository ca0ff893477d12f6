#include "Engine/Input/LostDisplay.h"

#include <cstdlib>

#include "Engine/Frame/Application.h"

// Last, since it brings macros along.
#include <X11/Xlib.h>

namespace Nimb::Engine {

namespace {

int End(Display*) {
    Application::BeginQuitting();
    // Whatever else ends in good order would wait for the display.
    std::_Exit(EXIT_SUCCESS);
}

}

void EndWithDisplay() { XSetIOErrorHandler(&End); }

}
