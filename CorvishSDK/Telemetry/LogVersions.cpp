/*
 * Reads the version strings from a JSON resource when State makes its LoadedLogVersions, and Get()
 * hands out a reference into that object. Describe names the fields that the JSON reader fills.
 */
#include "CorvishSDK/Telemetry/LogVersions.h"

#include <fstream>
#include <sstream>

#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

namespace {

struct LoadedLogVersions {
    LogVersions Versions = [] {
        try {
            std::ostringstream text;
            text << std::ifstream(FindResource("QuintarelSettings/QuintarelLogSettings.json")).rdbuf();
            return Json::Read<LogVersions>(text.str());
        } catch (const FileNotFoundException&) {
            // A build without the file is normal, so this falls back to the defaults of "0"
            // silently, while a file that cannot be parsed is logged first.
            return LogVersions();
        } catch (const JsonException& error) {
            Log::E("The settings of the log cannot be read: " + error.Message());
            return LogVersions();
        }
    }();
};

}

const LogVersions& LogVersions::Get() { return State<LoadedLogVersions>().Versions; }

void LogVersions::Describe(Record<LogVersions>& record) {
    using Self = LogVersions;
    record.Fields<&Self::logSchemaVersion, &Self::metadataSchemaVersion, &Self::funnelVersion>();
}

}
