#include "CorvishSDK/Core/RemoteLoggingManager.h"

#include "CorvishSDK/Core/Log.h"

namespace Nimb::CorvishSDK::RemoteLoggingManager {

namespace {

constexpr std::string_view libraryName = "CorvishSDK";

}

void LogAPITrace(std::string_view api, std::string_view log, std::string_view parameter) {
    parameter.empty() ? Log::LF("[{0}][{1}] {2}", libraryName, api, log)
                      : Log::LF("[{0}][{1}] {2} {3}", libraryName, api, log, parameter);
}

}
