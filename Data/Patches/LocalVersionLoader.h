#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

#include "Data/Patches/Fwd.h"

// Knows which game data is on this device.
namespace Nimb::Data {

// Versions become file names and addresses, so only 40 letters and digits are one.
bool IsDataVersion(std::string_view text);

namespace LocalVersionLoader {

inline constexpr const char* VersionFileName = "version.txt";

// Nothing when there is none. Data whose version cannot be read is deleted, so that it is downloaded anew.
std::optional<std::string> TryLoad(const std::filesystem::path& dataRoot);
void Delete(const std::filesystem::path& dataRoot);

}

}
