/*
 * Reads the version of the local data from a file in its root, and deletes the whole root when the
 * content is malformed. A missing file deletes nothing.
 */
#include "Data/Patches/LocalVersionLoader.h"

#include <algorithm>
#include <fstream>

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Data {

namespace {
constexpr DebugLogger localVersionLogger("LocalVersionLoader");

// Plain ranges do not depend on the locale, and a negative char is simply no match.
bool IsLetterOrDigit(char sign) {
    return (sign >= '0' && sign <= '9') || (sign >= 'a' && sign <= 'z') || (sign >= 'A' && sign <= 'Z');
}
}

bool IsDataVersion(std::string_view text) { return text.size() == 40 && std::ranges::all_of(text, IsLetterOrDigit); }

std::optional<std::string> LocalVersionLoader::TryLoad(const std::filesystem::path& dataRoot) {
    const std::filesystem::path file = dataRoot / VersionFileName;
    if (!std::filesystem::exists(file)) return {};
    std::ifstream stream(file, std::ios::binary);
    if (!stream) throw IoException("Cannot read " + file.string());
    // Nothing is trimmed: 40 signs and a line break make 41 and count as damaged.
    std::string commit{std::istreambuf_iterator<char>(stream), {}};
    // Closed before the deletion, because Windows may refuse to delete an open file.
    stream.close();
    if (IsDataVersion(commit)) return commit;
    localVersionLogger.Error("version.txt이 손상되었습니다. 삭제합니다: " + file.string());
    Delete(dataRoot);
    return {};
}

void LocalVersionLoader::Delete(const std::filesystem::path& dataRoot) { std::filesystem::remove_all(dataRoot); }

}
