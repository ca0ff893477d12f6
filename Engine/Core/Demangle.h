#pragma once

#include <string>

namespace Nimb::Engine {

// A name of the linker as it stands in the code.
std::string Demangle(const char* name);

}
