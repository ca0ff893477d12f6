/*
 * Reads the data version from a file below the data root and accepts it by length alone. A missing
 * file gives no version, while one of the wrong length costs the whole data root.
 */
#include "Framework/System/Versions/LocalVersionLoader.h"

#include <fstream>

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Framework {

namespace {
constexpr DebugLogger localVersionLoaderLogger("LocalVersionLoader");
}

std::optional<std::string> LocalVersionLoader::TryLoad(const std::filesystem::path& dataRoot) {
    constexpr std::size_t commitLength = 40;
    const std::filesystem::path file = dataRoot / VersionFileName;
    if (!std::filesystem::exists(file)) return {};
    std::ifstream stream(file, std::ios::binary);
    if (!stream) throw IoException("Cannot read " + file.string());
    std::string commit{std::istreambuf_iterator<char>(stream), {}};
    // Closed before the deletion below, since Windows does not remove files that are still open
    // this way.
    stream.close();
    if (commit.size() == commitLength) return commit;
    localVersionLoaderLogger.Error("version.txt이 손상되었습니다. 삭제합니다: " + file.string());
    Delete(dataRoot);
    return {};
}

void LocalVersionLoader::Delete(const std::filesystem::path& dataRoot) { std::filesystem::remove_all(dataRoot); }

}
