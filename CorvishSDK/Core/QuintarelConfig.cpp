/*
 * Holds the settings in use for this run and the player's stored choice of servers. ConfigInUse
 * starts with copies from QuintarelSettings, so changes made through QuintarelConfig stay in
 * memory and leave the loaded settings as they were. ReceptionConfig instead goes to the device's
 * preferences on each call and stores a choice by its enum name.
 */
#include "CorvishSDK/Core/QuintarelConfig.h"

#include "CorvishSDK/Core/DevicePrefsObfuscate.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Platform/Device.h"

namespace Nimb::CorvishSDK {

namespace {

struct ConfigInUse {
    CorvishSDK::Environment Environment = QuintarelSettings::Load().GetEnvironment();
    QuintarelSettingsConfig Config = QuintarelSettings::Load().GetQuintarelSettingsConfig();
};

constexpr const char* serverTypeKey = "quintarel_sdk_reception_server_type";
constexpr const char* environmentKey = "quintarel_sdk_reception_environment";

template <class Enum>
Enum ReadChoice(const char* key, Enum defaultValue) {
    try {
        const auto choice = ParseEnum<Enum>(DevicePrefsObfuscate::GetString(key));
        // Text that cannot be parsed and values that the enum does not declare both end in the
        // default, so callers get a declared value as long as their default is one.
        return choice && IsDeclared(*choice) ? *choice : defaultValue;
    } catch (const FormatException&) {
        return defaultValue;
    }
}

}

namespace QuintarelConfig {

Environment GetEnvironment() { return State<ConfigInUse>().Environment; }
// Config stays as it is, so a change from Dev to Production does not bring in the production
// settings.
void SetEnvironment(Environment environment) { State<ConfigInUse>().Environment = environment; }
QuintarelSettingsConfig& Get() { return State<ConfigInUse>().Config; }

}

namespace ReceptionConfig {

ReceptionType CurrentReceptionServerType() { return ReadChoice(serverTypeKey, ReceptionType::Origin); }
void SetCurrentReceptionServerType(ReceptionType type) {
    DevicePrefsObfuscate::SetString(serverTypeKey, EnumName(type));
}
Environment CurrentEnvironment() { return ReadChoice(environmentKey, Environment::Dev); }
void SetCurrentEnvironment(Environment environment) {
    DevicePrefsObfuscate::SetString(environmentKey, EnumName(environment));
}

}

namespace ApplicationInfo {

std::string Version() { return Device::ApplicationVersion(); }
std::string BundleId() { return Device::BundleIdentifier(); }

}

}
