#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "CorvishSDK/Core/Fwd.h"

namespace Nimb::CorvishSDK {

// One setting as the account service sends it.
struct RemoteConfig {
    std::string key, value, type;

    static void Describe(Record<RemoteConfig>& record);
};

// Settings that the account service sends with a login. Until then, and for those it does not send, the game's own
// defaults hold. A faulty call of the device throws a NativeException.
namespace RemoteConfigManager {

// Lets logouts end what a login brought.
void Init();

void SetInAppDefault(const std::string& key, std::int64_t value);
void SetInAppDefault(const std::string& key, double value);
void SetInAppDefault(const std::string& key, const std::string& value);
void SetInAppDefault(const std::string& key, bool value);
std::int64_t GetLong(const std::string& key);
double GetDouble(const std::string& key);
std::string GetString(const std::string& key);
bool GetBool(const std::string& key);

void UpdateRemoteConfigFromLoginRegister(const std::vector<RemoteConfig>& settings);

}

}
