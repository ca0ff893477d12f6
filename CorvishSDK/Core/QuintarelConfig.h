#pragma once

#include <string>

#include "CorvishSDK/Core/QuintarelSettings.h"

namespace Nimb::CorvishSDK {

// What the SDK was set up with. The settings of the build can be changed here while the program runs.
namespace QuintarelConfig {

// In seconds.
inline constexpr int DefaultTimeout = 15;

Environment GetEnvironment();
void SetEnvironment(Environment environment);
QuintarelSettingsConfig& Get();

}

// Which of the account service's two variants to use.
enum class ReceptionType { Origin, Clone };

// The player's own choice of servers, kept on the device.
namespace ReceptionConfig {

ReceptionType CurrentReceptionServerType();
void SetCurrentReceptionServerType(ReceptionType type);
Environment CurrentEnvironment();
void SetCurrentEnvironment(Environment environment);

}

namespace ApplicationInfo {

std::string Version();
std::string BundleId();
inline constexpr const char* Os = "ANDROID";

}

// Of the SDK itself.
namespace Version {

inline constexpr const char* Name = "Corvish Engine SDK";
inline constexpr const char* String = "1.0.5";

}

}
