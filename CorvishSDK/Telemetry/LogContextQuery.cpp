/*
 * Writes the state of the client as address parameters, read anew at each call from Breadcrumb,
 * the device, the login and the language. It calls Breadcrumb, so it belongs to the main thread as
 * well.
 */
#include "CorvishSDK/Telemetry/LogContextQuery.h"

#include "CorvishSDK/Core/GameLanguageManager.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "CorvishSDK/Telemetry/Breadcrumb.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Platform/Device.h"

namespace Nimb::CorvishSDK {

std::string LogContextQuery::ToQueryString(const std::string& parent, Place place) {
    std::string query;
    const auto append = [&](const char* name, const std::string& value) {
        // Each parameter starts with an ampersand, the first one too: parent "lc" and mid "7" give
        // "&lc.mid=7".
        query.append("&").append(parent).append(".").append(name).append("=").append(value);
    };
    append("mid", Breadcrumb::Mid());
    append("id.fgs", Breadcrumb::FgsId());
    append("id.anon", AnonymousId::ToString());
    append("id.inst", AppInstalledId::Get());
    append("id.dev", QuintarelId::Get());
    append("id.sd", NativeDeviceInfo::SemiDeviceId());
    append("cl.app.b", NativeDeviceInfo::GetBuildNumber());
    append("cl.app.v", ApplicationInfo::Version());
    append("cl.lang", GetISOCode(GameLanguageManager::CurrentLanguage()));
    append("cl.loc.c", GameLanguageManager::CountryCode());
    append("cl.os.n", DevicePlatform::String);
    append("cl.os.v", Device::OperatingSystem());
    // One parameter of the same name for each linked platform, and none at all when the list is
    // empty.
    for (const std::string& platform : LoginData::LinkStatus().ToStringArray()) append("cl.lt", platform);
    append("cl.tz", NativeDeviceInfo::GetCurrentTimeZoneInIANA());
    append("cl.sdk.n", Version::Name);
    append("cl.sdk.v", Version::String);
    append("cl.store", EnumName(Store::PLAYSTORE));
    // Trades the leading ampersand for a question mark. The query is never empty here, since mid
    // is appended even when nobody is logged in.
    if (place == Place::First) query.front() = '?';
    return query;
}

}
