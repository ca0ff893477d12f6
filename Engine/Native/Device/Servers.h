#pragma once

#include <string>

namespace Nimb::Engine::Servers {

// Where the store for trying is. Empty when there is none.
std::string Store();

}
