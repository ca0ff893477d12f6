#pragma once

#include <string>

#include "Engine/Injection/Fwd.h"

namespace Nimb::Samples {

// Binds all services that the screens of the active scene stand on, and makes its interface.
Engine::Container& InstallInterface();

// On the stack of its kind, over those that are open.
void OpenScreen(const std::string& address);

}
