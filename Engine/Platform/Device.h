#pragma once

#include <cstdint>
#include <string>

namespace Nimb::Engine {

enum class RuntimePlatform { Android, IPhone, Linux, Windows, Mac };
enum class InternetReachability { NotReachable, ViaCarrier, ViaLocalNetwork };

// What the program knows of the machine that it runs on.
namespace Device {

std::string Model();
std::string Name();
// "Desktop" here; phones say "Handheld".
std::string Kind();
// The same in every run, different on every machine.
std::string UniqueIdentifier();
std::string OperatingSystem();
// "Korean", "English" and so on.
std::string SystemLanguage();
// Two letters, such as "ko".
std::string LanguageCode();
RuntimePlatform Platform();
InternetReachability Internet();
std::int64_t FreeDiskMegabytes();
std::string ApplicationVersion();
std::string BundleIdentifier();

}

namespace Clipboard {

std::string GetText();
void SetText(const std::string& text);

}

// In the system's browser. Refuses what is no web address.
bool OpenUrl(const std::string& url);

}
