#include <map>

#include "Engine/Core/Log.h"
#include "Engine/Core/Text.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Platform/PlayerPreferences.h"
#include "Engine/Records/Json.h"

namespace Nimb::Engine {

namespace {

struct RemoteSetting {
    std::string Key, Value;

    static void Describe(Record<RemoteSetting>& record) {
        using Self = RemoteSetting;
        record.Field("key", &Self::Key);
        record.Field("value", &Self::Value);
    }
};

// The game reads some settings before it logs in, so those of the last login stay until a logout.
constexpr const char* loginSettingsKey = "Native_LoginSettings";

// What the last login sent goes before what the app's metadata says, and that before the game's own defaults.
class RemoteConfigStore : public NativeObject {
public:
    RemoteConfigStore() {
        RunLogged([this] { _fromLogin = Json::Read<Settings>(PlayerPreferences::GetString(loginSettingsKey, "{}")); });
        Method("setInAppDefault", &RemoteConfigStore::SetInAppDefault);
        Method("getInt64", &RemoteConfigStore::GetInt64);
        Method("getFloat64", &RemoteConfigStore::GetFloat64);
        Method("getString", &RemoteConfigStore::GetString);
        Method("getBoolean", &RemoteConfigStore::GetBoolean);
        Method("updateRemoteConfigFromLoginRegister", &RemoteConfigStore::UpdateFromLogin);
        Method("updateRemoteConfigFromMetadataApi", &RemoteConfigStore::UpdateFromMetadata);
        Method("updateRemoteConfigFromLogout", &RemoteConfigStore::UpdateFromLogout);
    }

private:
    using Settings = std::map<std::string, std::string>;

    void SetInAppDefault(const std::string& key, const NativeValue& value) { _defaults[key] = value; }

    std::int64_t GetInt64(const std::string& key) {
        return Read<std::int64_t>(key, [](const std::string& text) { return ParseLong(text); });
    }
    double GetFloat64(const std::string& key) {
        return Read<double>(key, [](const std::string& text) { return ParseDouble(text); });
    }
    std::string GetString(const std::string& key) {
        return Read<std::string>(key, [](const std::string& text) { return std::optional(text); });
    }
    bool GetBoolean(const std::string& key) {
        return Read<bool>(key, [](const std::string& text) -> std::optional<bool> {
            if (EqualsIgnoreCase(text, "true")) return true;
            return EqualsIgnoreCase(text, "false") ? std::optional(false) : std::nullopt;
        });
    }

    // A setting that does not read as what is wanted counts as none.
    template <class T, class Parse>
    T Read(const std::string& key, Parse parse) {
        for (const Settings* settings : {&_fromLogin, &_fromMetadata}) {
            const auto found = settings->find(key);
            if (found == settings->end()) continue;
            if (const auto value = parse(found->second)) return *value;
        }
        const auto found = _defaults.find(key);
        return found == _defaults.end() ? T() : FromNative<T>(found->second);
    }

    void UpdateFromLogin(const std::vector<std::string>& settings) {
        _fromLogin = ReadAll(settings);
        PlayerPreferences::SetString(loginSettingsKey, Json::Write(_fromLogin));
    }
    void UpdateFromMetadata(const std::vector<std::string>& settings) { _fromMetadata = ReadAll(settings); }
    void UpdateFromLogout() {
        _fromLogin.clear();
        PlayerPreferences::DeleteKey(loginSettingsKey);
    }

    static Settings ReadAll(const std::vector<std::string>& texts) {
        Settings settings;
        for (const std::string& text : texts) {
            RunLogged([&] {
                const auto setting = Json::Read<RemoteSetting>(text);
                settings[setting.Key] = setting.Value;
            });
        }
        return settings;
    }

    std::map<std::string, NativeValue> _defaults;
    Settings _fromLogin;
    Settings _fromMetadata;
};

const RegisterNativeClass<RemoteConfigStore> registeredRemoteConfigStore("com.corvish.core.RemoteConfigStore");

}

}
