#pragma once

#include <filesystem>
#include <string>
#include <string_view>

#include "Data/Files/Fwd.h"

// What the build leaves with the program about itself.
namespace Nimb::Data {

// The version of the assets that came with the program.
namespace AssetVersionReader {

std::filesystem::path Path();
constexpr bool IsAvailable() { return true; }
// Empty without the file, which is read once.
const std::string& Read();

}

namespace DebugBuildInfoReader {

std::filesystem::path Path();
// Empty: players need not know how the program was built.
std::string Read();
// What stands behind " = " in the first line that begins with the key. Empty when there is none.
std::string GetValue(std::string_view key);
std::string GetValue(std::string_view info, std::string_view key);
inline std::string GetBuildCommit() { return GetValue("Commit"); }
inline std::string GetBuildTime() { return GetValue("BuildTime"); }

}

}
