#include "Engine/Core/ResourceFiles.h"

#include <fmt/format.h>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

std::filesystem::path FindResource(std::string_view name) {
    static const std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe").parent_path();
    for (const char* folder : {"../resources", "../share/lumaret"}) {
        const std::filesystem::path path = program / folder / name;
        if (std::filesystem::exists(path)) return path;
    }
    throw FileNotFoundException(fmt::format("The program's file \"{}\" is missing.", name));
}

}
