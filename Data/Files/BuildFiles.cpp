/*
 * Gives access to two small text files among the streaming assets and picks values out of lines
 * such as "key = value". Only the version is read from the disk. The build info is a constant
 * empty text, so a lookup by key alone finds nothing.
 */
#include "Data/Files/BuildFiles.h"

#include <fstream>

#include "Engine/Core/Text.h"
#include "Engine/Platform/Paths.h"

namespace Nimb::Data {

std::filesystem::path AssetVersionReader::Path() { return Paths::StreamingAssets() / "AssetVersion.txt"; }

const std::string& AssetVersionReader::Read() {
    // A file that is missing at the first call leaves the text empty for the rest of the run.
    static const std::string cache = [] {
        std::ifstream stream(Path(), std::ios::binary);
        return std::string{std::istreambuf_iterator<char>(stream), {}};
    }();
    return cache;
}

std::filesystem::path DebugBuildInfoReader::Path() { return Paths::StreamingAssets() / "buildInfo.txt"; }
std::string DebugBuildInfoReader::Read() { return ""; }
std::string DebugBuildInfoReader::GetValue(std::string_view key) { return GetValue(Read(), key); }

std::string DebugBuildInfoReader::GetValue(std::string_view info, std::string_view key) {
    constexpr std::string_view separator = " = ";
    for (const std::string& line : Split(info, '\n')) {
        if (!line.starts_with(key)) continue;
        const std::size_t found = line.find(separator);
        // In "Commit = abc" the separator is found at 6, and the value starts at 9.
        return found == std::string::npos ? "" : line.substr(found + separator.size());
    }
    return "";
}

}
