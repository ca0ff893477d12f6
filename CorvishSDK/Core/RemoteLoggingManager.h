#pragma once

#include <string>
#include <string_view>

#include "CorvishSDK/Core/Fwd.h"

// Lets developers watch the SDK at work: in the log, and from afar once a session is open.
namespace Nimb::CorvishSDK::RemoteLoggingManager {

// Notes in the log what the SDK was asked to do.
void LogAPITrace(std::string_view api, std::string_view log, std::string_view parameter = {});

enum class OpenSession { Kept, Replaced };

// From then on the collector at the address gets all of the log. Nothing is opened without an address.
void Init(const std::string& url, OpenSession openSession);
// Each tells the collector, if there is one. The header is a JSON object.
void LogRequest(std::string_view id, std::string_view url, std::string_view header, std::string_view body);
void LogResponse(std::string_view id, int httpCode, std::string_view body);

}
