#include "Engine/Native/Crashes/Crashlytics.h"

#include <fstream>
#include <map>
#include <mutex>

#include "Engine/Core/DateTime.h"
#include "Engine/Platform/Paths.h"

namespace Nimb::Engine {

namespace {

constexpr std::uintmax_t largestFile = 512 * 1024;
constexpr std::size_t longestText = 16 * 1024;

struct CrashReports {
    std::mutex Mutex;
    std::string UserId;
    std::map<std::string, std::string> Keys;
};

CrashReports& Reports() {
    static CrashReports reports;
    return reports;
}

void MakeRoom(const std::filesystem::path& file) {
    std::error_code error;
    const std::uintmax_t size = std::filesystem::file_size(file, error);
    if (!error && size > largestFile) std::filesystem::rename(file, file.string() + ".old", error);
}

void Write(const CrashReports& reports, std::string_view message, std::string_view stackTrace) {
    const std::filesystem::path file = Crashlytics::ReportFile();
    MakeRoom(file);
    std::ofstream out(file, std::ios::app);
    out << DateTime::UtcNow().ToString("yyyy-MM-ddTHH:mm:ss.fff") << "Z " << message.substr(0, longestText) << '\n';
    if (!reports.UserId.empty()) out << "user: " << reports.UserId << '\n';
    for (const auto& [key, value] : reports.Keys) out << key << ": " << value << '\n';
    out << stackTrace.substr(0, longestText) << "\n\n";
}

}

void Crashlytics::RecordException(const std::string& message, const std::string& stackTrace) {
    const std::scoped_lock lock(Reports().Mutex);
    try {
        Write(Reports(), message, stackTrace);
    } catch (const std::exception&) {
        // Whoever reports a failure has none of its own.
    }
}

void Crashlytics::SetUserId(const std::string& id) {
    const std::scoped_lock lock(Reports().Mutex);
    Reports().UserId = id;
}

void Crashlytics::SetCustomKey(const std::string& key, const std::string& value) {
    const std::scoped_lock lock(Reports().Mutex);
    Reports().Keys[key] = value;
}

std::filesystem::path Crashlytics::ReportFile() { return Paths::PersistentData() / "CrashReports.txt"; }

}
