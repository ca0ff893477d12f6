#pragma once

#include <cstdint>
#include <filesystem>
#include <string>

namespace Nimb::Engine {

enum class RuntimePlatform { Android, IPhone, Linux, Windows, Mac };
enum class InternetReachability { NotReachable, ViaCarrier, ViaLocalNetwork };

// What the program knows of the machine that it runs on.
namespace Device {

std::string Model();
std::string Manufacturer();
std::string Name();
// "Desktop" here; phones say "Handheld".
std::string Kind();
// The same in every run, different on every machine.
std::string UniqueIdentifier();
std::string OperatingSystem();
// "Korean", "English" and so on; Chinese by its script, "ChineseSimplified" or "ChineseTraditional".
std::string SystemLanguage();
// Two letters, such as "ko".
std::string LanguageCode();
// Two capital letters, such as "KR". Empty when the player named none.
std::string CountryCode();
RuntimePlatform Platform();
InternetReachability Internet();
// Servers on this machine are reached without any network.
void SetHasServersHere(bool hasServersHere);
std::int64_t FreeDiskMegabytes();
std::string ApplicationVersion();
std::string BundleIdentifier();

}

namespace Clipboard {

std::string GetText();
void SetText(const std::string& text);

}

// In the system's browser or mail program. Refuses what is no web or mail address.
bool OpenUrl(const std::string& url);
// With the program that the player uses for such files. Refuses all but folders, pictures, films and pages of the game.
bool OpenFile(const std::filesystem::path& file);

}
