#pragma once

#include <filesystem>
#include <string>

// Keeps what went wrong for the makers. On a desktop the reports stay among the player's data, the newest at the end of
// a file that players can send. May be called from any thread, and never fails.
namespace Nimb::Engine::Crashlytics {

void RecordException(const std::string& message, const std::string& stackTrace);
// Later reports say whom and what they are about.
void SetUserId(const std::string& id);
void SetCustomKey(const std::string& key, const std::string& value);

// The file before it has the same name with ".old" behind it. Older reports are gone.
std::filesystem::path ReportFile();

}
