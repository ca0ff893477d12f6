#pragma once

#include <string_view>

namespace Nimb::CorvishSDK::RemoteLoggingManager {

// Notes in the log what the SDK was asked to do.
void LogAPITrace(std::string_view api, std::string_view log, std::string_view parameter = {});

}
