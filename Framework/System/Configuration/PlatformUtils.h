#pragma once

namespace Nimb::Framework {

enum class Platform { EditorOSX, EditorWindows, EditorLinux, Android, iOS, Server };

namespace PlatformUtils {

inline constexpr Platform DefaultPlatform = Platform::Android;
// Set by the game server of multiplayer rooms when it starts.
inline bool IsDedicatedServer = false;

constexpr bool IsEditor(Platform platform) {
    return platform == Platform::EditorOSX || platform == Platform::EditorWindows || platform == Platform::EditorLinux;
}

}

}
