/*
 * Walks the calling thread's stack, at most 64 frames deep, and writes a "?" for a frame whose
 * function has no known name.
 */
#include "Engine/Core/StackTrace.h"

#include <dlfcn.h>
#include <execinfo.h>

#include <array>

#include "Engine/Core/Demangle.h"

namespace Nimb::Engine {

std::string StackTrace() {
    std::array<void*, 64> places{};
    const int count = backtrace(places.data(), static_cast<int>(places.size()));
    std::string text;
    // The first place is this function.
    for (int i = 1; i < count; ++i) {
        Dl_info function{};
        // dladdr can succeed without finding a symbol, which leaves the name null.
        const bool isKnown = dladdr(places[static_cast<std::size_t>(i)], &function) != 0 && function.dli_sname;
        text += (isKnown ? Demangle(function.dli_sname) : "?") + "\n";
    }
    return text;
}

}
