#pragma once

#include <filesystem>
#include <string_view>

namespace Nimb::Engine {

// Finds a file that comes with the program, such as "Shaders/Copy.glsl": beside an installed program, or through the
// links that the build keeps to the source folders. Raises a file-not-found error that names it.
std::filesystem::path FindResource(std::string_view name);

}
