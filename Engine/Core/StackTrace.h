#pragma once

#include <string>

namespace Nimb::Engine {

// The functions that the thread is in, the innermost first, one a line.
std::string StackTrace();

}
