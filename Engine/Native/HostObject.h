#pragma once

#include <string>

namespace Nimb::Engine::Native {

// The object of the game to which plugins report that were told no other.
inline const std::string HostObject = "(singleton) Quintarel.Internal.QuintarelGameObject";

}
