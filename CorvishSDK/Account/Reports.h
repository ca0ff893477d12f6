#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "CorvishSDK/Account/Fwd.h"
#include "CorvishSDK/Core/JsonUtil.h"

// What the account services tell the log service, in the name of whoever is logged in.
namespace Nimb::CorvishSDK::Reports {

using Properties = JsonValue::Map;

void Track(std::string_view eventName, Properties properties = {});
void Track(std::string_view mid, std::string_view eventName, Properties properties);
void Identify(std::string_view eventName, Properties traits);
void Screen(std::string_view name, Properties properties = {});
void Alias(std::string_view mid, std::string_view previousMid);
void LogMessage(std::string_view message, Properties fields);
void LogError(std::string_view message, Properties fields);

// After the account has other ways to log in.
void UpdatePlatformContext();
void ForgetGameServer();
// To the service that knows through which campaign a player came.
void Attribute(const std::string& eventName);
void Attribute(const std::string& eventName, const std::string& mid);

}

// How long the player waits for the game from the first contact with the servers until the login, without the time that
// the player takes.
namespace Nimb::CorvishSDK::PregameTimer {

void Start();
void Pause();
void Resume();
// In milliseconds. Nothing unless it was running.
std::optional<std::int64_t> End();

}
