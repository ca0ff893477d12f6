#pragma once

#include <filesystem>
#include <string_view>

namespace Nimb::Engine {

// Whoever reads the file, now or after a crash, finds the old or the new content, never a part. Throws an IoException.
void ReplaceFile(const std::filesystem::path& file, std::string_view content);

}
