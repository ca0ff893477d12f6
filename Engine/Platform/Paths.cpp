/*
 * Finds the game's folders by the XDG conventions of Linux desktops: an environment variable comes
 * first, then a default below the home folder. The persistent folder is worked out once and kept,
 * while the cache and picture folders are looked up at each call and follow a changed environment.
 */
#include "Engine/Platform/Paths.h"

#include <pwd.h>
#include <unistd.h>

#include <cstdlib>
#include <fstream>

#include "Engine/Core/ResourceFiles.h"
#include "Engine/Core/Text.h"

namespace Nimb::Engine::Paths {

namespace {

std::filesystem::path& Persistent() {
    static std::filesystem::path folder;
    return folder;
}

std::filesystem::path Home() {
    if (const char* home = std::getenv("HOME"); home && *home) return home;
    // What lies among temporary files is gone the next day.
    const passwd* user = getpwuid(getuid());
    return user && user->pw_dir && *user->pw_dir ? std::filesystem::path(user->pw_dir)
                                                 : std::filesystem::temp_directory_path();
}

// With XDG_DATA_HOME=/d this gives /d/Lumaret, and without it .local/share/Lumaret in the home
// folder. An empty variable counts as unset.
std::filesystem::path UserFolder(const char* variable, const char* belowHome) {
    const char* folder = std::getenv(variable);
    return (folder && *folder ? std::filesystem::path(folder) : Home() / belowHome) / "Lumaret";
}

// The desktop names the folder in the player's language, in lines such as XDG_PICTURES_DIR="$HOME/Bilder".
std::filesystem::path DesktopFolder(std::string_view name) {
    std::ifstream file(Home() / ".config/user-dirs.dirs");
    for (std::string line; std::getline(file, line);) {
        // The example splits at its quotes into XDG_PICTURES_DIR= and $HOME/Bilder. A line that is
        // commented out differs in its first part.
        const std::vector<std::string> parts = Split(line, '"');
        if (parts.size() >= 2 && parts[0] == std::string(name) + "=") {
            return Replace(parts[1], "$HOME", Home().string());
        }
    }
    return {};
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

std::filesystem::path Pictures() {
    const char* chosen = std::getenv("XDG_PICTURES_DIR");
    const std::filesystem::path folder = chosen && *chosen ? chosen : DesktopFolder("XDG_PICTURES_DIR");
    // An empty or relative path, from the variable or from the desktop's file, ends up here as the
    // default.
    return folder.is_absolute() ? folder : Home() / "Pictures";
}

std::filesystem::path StreamingAssets() { return FindResource("StreamingAssets"); }

// An empty folder brings the default back at the next call of PersistentData.
void SetPersistentData(std::filesystem::path folder) { Persistent() = std::move(folder); }

}
