/*
 * Turns a relative name into the path of an existing file, trying two folders beside the
 * executable's own in order.
 */
#include "Engine/Core/ResourceFiles.h"

#include <fmt/format.h>

#include <algorithm>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

namespace {

// Some names come from files that were downloaded.
bool LeadsOutside(const std::filesystem::path& name) {
    // Compares whole path components, so "a/../b" is caught while "a..b" passes.
    return name.is_absolute() || std::ranges::find(name, "..") != name.end();
}

}

std::filesystem::path FindResource(std::string_view name) {
    if (LeadsOutside(name)) throw FileNotFoundException(fmt::format("\"{}\" is no file of the program.", name));
    // Read at the first call that gets here, then kept.
    static const std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe").parent_path();
    for (const char* folder : {"../resources", "../share/lumaret"}) {
        const std::filesystem::path path = program / folder / name;
        if (std::filesystem::exists(path)) return path;
    }
    throw FileNotFoundException(fmt::format("The program's file \"{}\" is missing.", name));
}

}
