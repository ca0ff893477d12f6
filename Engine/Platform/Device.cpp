/*
 * Answers questions about the machine from environment variables, files under /sys and /proc and a
 * few system calls, and hands addresses and files over to the desktop through SDL. The language
 * functions all start from the locale in the environment, which is read anew at each call. The
 * only state kept here is the flag that SetHasServersHere leaves for Internet. The identifier
 * lives in the player preferences, and OpenFile measures files against the folders that Paths
 * gives, so both depend on where the persistent data lie.
 */
#include "Engine/Platform/Device.h"

#include <SDL.h>
#include <sys/utsname.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <fstream>
#include <locale>

#include "Engine/Core/Guid.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Text.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Platform/PlayerPreferences.h"

namespace Nimb::Engine {

namespace {

// A file that cannot be opened leaves the line empty, so callers see a missing file and an empty
// one alike.
std::string ReadLine(const char* file) {
    std::ifstream stream(file);
    std::string line;
    std::getline(stream, line);
    return std::string(Trim(line));
}

struct Language {
    std::string_view code;
    std::string_view name;
};

// Chinese is not listed because SystemLanguage settles it by script before it looks here. English
// and unlisted codes come from the fallback there.
constexpr std::array languages = {Language{"ko", "Korean"}, Language{"ja", "Japanese"},  Language{"es", "Spanish"},
                                  Language{"fr", "French"}, Language{"de", "German"},    Language{"ru", "Russian"},
                                  Language{"th", "Thai"},   Language{"pt", "Portuguese"}};

// Such as "ko_KR.UTF-8". Empty when the player set none.
std::string Locale() {
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(variable);
        // A value such as C.UTF-8 names no language, so the next variable is asked. With
        // LC_ALL=C.UTF-8 and LANG=ko_KR.UTF-8 the answer is ko_KR.UTF-8.
        if (value && std::string_view(value).size() >= 2 && value[0] != 'C') return value;
    }
    return {};
}

bool IsTraditionalChinese(std::string_view locale) {
    return std::ranges::any_of(std::array{"_TW", "_HK", "_MO", "Hant"},
                               [&](const char* sign) { return locale.find(sign) != std::string_view::npos; });
}

bool hasServersHere = false;

// More than any text of the game. Fields look at all of it for each character, and would take minutes for a whole book.
constexpr std::size_t longestPaste = 2000;

constexpr std::array<std::string_view, 3> openSchemes = {"https://", "http://", "mailto:"};
constexpr std::array<std::string_view, 5> openKinds = {".png", ".jpg", ".mp4", ".html", ".txt"};

bool IsOfGame(const std::filesystem::path& file) {
    return std::ranges::any_of(std::array{Paths::PersistentData(), Paths::TemporaryCache(), Paths::Pictures()},
                               [&](const auto& folder) {
                                   // The file comes in with its links resolved. The folder must be
                                   // resolved too, or a link on the way to it would make its own
                                   // files look foreign.
                                   const std::filesystem::path start = std::filesystem::weakly_canonical(folder);
                                   // Compared part by part and not as text: for the folder
                                   // /d/Lumaret, the file /d/Lumaret2/a.png differs at the
                                   // folder's last part and is refused. The folder itself passes.
                                   return std::ranges::mismatch(start, file).in1 == start.end();
                               });
}

// Only the system's routing tables are asked. A way to anywhere has a target of zeros.
bool HasRoute() {
    std::ifstream routes("/proc/net/route");
    for (std::string line; std::getline(routes, line);) {
        // The second column holds the target in hexadecimal. The heading line has a word there and
        // never matches.
        const std::vector<std::string> fields = Split(line, '\t');
        if (fields.size() > 1 && fields[1] == "00000000") return true;
    }
    // This table begins with the target as 32 hexadecimal digits, followed by the length of its
    // prefix, which is 00 for a way to anywhere.
    const std::string anywhere = std::string(32, '0') + " 00 ";
    std::ifstream newRoutes("/proc/net/ipv6_route");
    for (std::string line; std::getline(newRoutes, line);) {
        // The kernel can list such an entry on the loopback interface without any network, and
        // that one leads nowhere.
        if (line.starts_with(anywhere) && !line.ends_with(" lo")) return true;
    }
    return false;
}

}

std::string Device::Model() {
    const std::string model = ReadLine("/sys/devices/virtual/dmi/id/product_name");
    return model.empty() ? "Desktop" : model;
}

std::string Device::Manufacturer() { return ReadLine("/sys/devices/virtual/dmi/id/sys_vendor"); }

std::string Device::Name() {
    std::array<char, 256> name{};
    // One byte is held back, so the zeroed array still ends the text when a long name is cut
    // without a terminator.
    return gethostname(name.data(), name.size() - 1) == 0 ? name.data() : "unknown";
}

std::string Device::Kind() { return "Desktop"; }

std::string Device::UniqueIdentifier() {
    // The identifier lasts only as long as the preferences do: after DeleteAll the next call makes
    // a new one.
    constexpr const char* key = "Device_UniqueIdentifier";
    // A random one of our own says nothing about the machine to those who get to see it.
    if (!PlayerPreferences::HasKey(key)) PlayerPreferences::SetString(key, Guid::New().ToString());
    return PlayerPreferences::GetString(key);
}

std::string Device::OperatingSystem() {
    utsname system{};
    return uname(&system) == 0 ? std::string(system.sysname) + " " + system.release : "Linux";
}

std::string Device::LanguageCode() {
    const std::string locale = Locale();
    return locale.empty() ? "en" : locale.substr(0, 2);
}

std::string Device::CountryCode() {
    const std::string locale = Locale();
    // In ko_KR.UTF-8 the underscore is at index 2 and KR follows. A bare ko, or a language of
    // three letters as in fil_PH, gives an empty text.
    return locale.size() >= 5 && locale[2] == '_' ? locale.substr(3, 2) : "";
}

std::string Device::SystemLanguage() {
    const std::string code = LanguageCode();
    if (code == "zh") return IsTraditionalChinese(Locale()) ? "ChineseTraditional" : "ChineseSimplified";
    for (const Language& language : languages) {
        if (language.code == code) return std::string(language.name);
    }
    return "English";
}

RuntimePlatform Device::Platform() { return RuntimePlatform::Linux; }

InternetReachability Device::Internet() {
    // The flag is asked first, so the routing tables are not read while it is set. Mobile networks
    // are not told apart here.
    return hasServersHere || HasRoute() ? InternetReachability::ViaLocalNetwork : InternetReachability::NotReachable;
}

void Device::SetHasServersHere(bool value) { hasServersHere = value; }

std::int64_t Device::FreeDiskMegabytes() {
    // Counts what a process without special rights may use, rounded down: anything below 1048576
    // bytes gives 0. This form of space throws when the folder cannot be examined.
    return static_cast<std::int64_t>(std::filesystem::space(Paths::PersistentData()).available / (1024 * 1024));
}

std::string Device::ApplicationVersion() { return LUMARET_VERSION; }
std::string Device::BundleIdentifier() { return "com.nimb.lumaret"; }

std::string Clipboard::GetText() {
    char* text = SDL_GetClipboardText();
    const std::string copy = text ? Utf16Substring(text, 0, longestPaste) : "";
    // SDL gives the text away to the caller, so it must be freed here, and only after the copy is
    // made.
    SDL_free(text);
    return copy;
}

void Clipboard::SetText(const std::string& text) {
    if (SDL_SetClipboardText(text.c_str()) != 0) Log::Warning(std::string("No clipboard: ") + SDL_GetError());
}

bool OpenUrl(const std::string& url) {
    // Anything else could start a program on the player's machine.
    const bool isAddress =
        std::ranges::any_of(openSchemes, [&](std::string_view scheme) { return url.starts_with(scheme); });
    if (!isAddress) {
        Log::Error("Not a web address: " + url);
        return false;
    }
    // True means that the system took the request, not that a page has appeared.
    return SDL_OpenURL(url.c_str()) == 0;
}

bool OpenFile(const std::filesystem::path& file) {
    // Resolved before both checks, so links and .. cannot hide where a file lies: a link named
    // a.png is judged by the ending and the folder of its target.
    const std::filesystem::path whole = std::filesystem::weakly_canonical(file);
    // Endings are compared exactly, so .PNG is refused. Folders need no ending but must still lie
    // within those of the game.
    const bool isShown = std::filesystem::is_directory(whole) ||
                         std::ranges::find(openKinds, whole.extension().string()) != openKinds.end();
    if (!isShown || !IsOfGame(whole)) {
        Log::Error("Not a file that the game may open: " + whole.string());
        return false;
    }
    return SDL_OpenURL(whole.c_str()) == 0;
}

}
