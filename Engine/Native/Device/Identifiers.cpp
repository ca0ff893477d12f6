#include "Engine/Core/Guid.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Platform/PlayerPreferences.h"

namespace Nimb::Engine {

namespace {

constexpr const char* installedKey = "Native_AppInstalledId";
constexpr const char* makerKey = "Native_QuintarelId";

std::string KeptId(const std::string& key) {
    if (!PlayerPreferences::HasKey(key)) PlayerPreferences::SetString(key, Guid::New().ToString());
    return PlayerPreferences::GetString(key);
}

// Handed to the request for the id, which leaves in it whether the id is new.
struct IsFirstCreated : NativeObject {
    IsFirstCreated() { Method("get", &IsFirstCreated::Get); }
    bool Get() { return IsFirst; }

    bool IsFirst = false;
};

class AppInstalledId : public NativeObject {
public:
    AppInstalledId() { Method("get", &AppInstalledId::Get); }

private:
    std::string Get(const std::shared_ptr<IsFirstCreated>& flag) {
        if (flag) flag->IsFirst = !PlayerPreferences::HasKey(installedKey);
        return KeptId(installedKey);
    }
};

class QuintarelId : public NativeObject {
public:
    QuintarelId() { Method("get", &QuintarelId::Get); }

private:
    std::string Get() { return KeptId(makerKey); }
};

// A desktop has no id for advertisers. It answers as a phone whose owner has switched theirs off.
class AdvertisingIdInfo : public NativeObject {
public:
    AdvertisingIdInfo() { Method("getAdvertisingInfo", &AdvertisingIdInfo::GetAdvertisingInfo); }

private:
    void GetAdvertisingInfo(const std::string& receiver) {
        Native::SendMessage(receiver, "OnCallback",
                            R"({"adId":")" + Guid().ToString() + R"(","isTrackingLimitEnable":true,"errorMsg":""})");
    }
};

const RegisterNativeClass<IsFirstCreated> registeredIsFirstCreated(
    "com.quintarel.plugin.identifier.AppInstalledId$IsFirstCreated");
const RegisterNativeClass<AppInstalledId> registeredAppInstalledId("com.quintarel.plugin.identifier.AppInstalledId");
const RegisterNativeClass<QuintarelId> registeredQuintarelId("com.quintarel.plugin.identifier.QuintarelId");
const RegisterNativeClass<AdvertisingIdInfo> registeredAdvertisingIdInfo(
    "com.quintarel.plugin.util.adid.AdvertisingIdInfo");

}

}
