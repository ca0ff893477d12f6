#include "Engine/Platform/Paths.h"

#include <cstdlib>

#include "Engine/Core/ResourceFiles.h"

namespace Nimb::Engine::Paths {

namespace {

std::filesystem::path& Persistent() {
    static std::filesystem::path folder;
    return folder;
}

std::filesystem::path UserFolder(const char* variable, const char* belowHome) {
    const char* folder = std::getenv(variable);
    const char* home = std::getenv("HOME");
    const std::filesystem::path base = folder && *folder ? std::filesystem::path(folder)
                                       : home            ? std::filesystem::path(home) / belowHome
                                                         : std::filesystem::temp_directory_path();
    return base / "Lumaret";
}

std::filesystem::path Made(std::filesystem::path folder) {
    std::filesystem::create_directories(folder);
    return folder;
}

}

std::filesystem::path PersistentData() {
    if (Persistent().empty()) Persistent() = UserFolder("XDG_DATA_HOME", ".local/share");
    return Made(Persistent());
}

std::filesystem::path TemporaryCache() { return Made(UserFolder("XDG_CACHE_HOME", ".cache")); }
std::filesystem::path StreamingAssets() { return FindResource("StreamingAssets"); }

void SetPersistentData(std::filesystem::path folder) { Persistent() = std::move(folder); }

}
