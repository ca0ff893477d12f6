/*
 * Turns a mangled C++ symbol into readable text, or returns the name unchanged when that fails.
 */
#include "Engine/Core/Demangle.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

namespace Nimb::Engine {

std::string Demangle(const char* name) {
    int status = 0;
    // The text is allocated with malloc, so free has to release it.
    std::unique_ptr<char, decltype(&std::free)> text(abi::__cxa_demangle(name, nullptr, nullptr, &status), &std::free);
    return status == 0 ? text.get() : name;
}

}
