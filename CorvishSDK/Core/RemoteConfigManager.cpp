/*
 * Passes settings to the device's RemoteConfigStore and reads them back from there, keeping no
 * copy on this side. A login sends its settings as JSON texts, and the end of an A/B test session
 * tells the store to update itself.
 */
#include "CorvishSDK/Core/RemoteConfigManager.h"

#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

void RemoteConfig::Describe(Record<RemoteConfig>& record) {
    using Self = RemoteConfig;
    record.Fields<&Self::key, &Self::value, &Self::type>();
}

namespace RemoteConfigManager {

namespace {

NativeObject& NativeStore() { return Native::Class("com.corvish.core.RemoteConfigStore"); }

// Creating this object makes the subscription, so Init only has to touch the state, and calling it
// again adds no second one.
struct StoreEnd {
    Subscription OnSessionExpired =
        LoginEventHandler::ABTestSessionExpired().Subscribe([] { NativeStore().Call("updateRemoteConfigFromLogout"); });
};

}

void Init() { State<StoreEnd>(); }

// Wrap a string literal in std::string, since a plain one would choose the bool overload. A plain
// int is ambiguous and needs a cast to std::int64_t.
void SetInAppDefault(const std::string& key, std::int64_t value) { NativeStore().Call("setInAppDefault", key, value); }
void SetInAppDefault(const std::string& key, double value) { NativeStore().Call("setInAppDefault", key, value); }
void SetInAppDefault(const std::string& key, const std::string& value) {
    NativeStore().Call("setInAppDefault", key, value);
}
void SetInAppDefault(const std::string& key, bool value) { NativeStore().Call("setInAppDefault", key, value); }
std::int64_t GetLong(const std::string& key) { return NativeStore().Call<std::int64_t>("getInt64", key); }
double GetDouble(const std::string& key) { return NativeStore().Call<double>("getFloat64", key); }
std::string GetString(const std::string& key) { return NativeStore().Call<std::string>("getString", key); }
bool GetBool(const std::string& key) { return NativeStore().Call<bool>("getBoolean", key); }

void UpdateRemoteConfigFromLoginRegister(const std::vector<RemoteConfig>& settings) {
    // Makes sure the store will hear of the session's end even if nobody called Init before the
    // login.
    Init();
    std::vector<std::string> texts;
    for (const RemoteConfig& setting : settings) texts.push_back(Json::Write(setting));
    NativeStore().Call("updateRemoteConfigFromLoginRegister", texts);
}

}

}
