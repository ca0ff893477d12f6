#pragma once

#include <string>

#include "CorvishSDK/Telemetry/Fwd.h"

namespace Nimb::CorvishSDK {

// Which forms of events the game sends. A build may set them in its file "QuintarelLogSettings.json".
struct LogVersions {
    std::string logSchemaVersion = "0";
    std::string metadataSchemaVersion = "0";
    std::string funnelVersion = "0";

    static const LogVersions& Get();
    static void Describe(Record<LogVersions>& record);
};

}
