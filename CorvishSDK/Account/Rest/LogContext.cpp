#include "CorvishSDK/Account/Rest/LogContext.h"

#include "CorvishSDK/Core/GameLanguageManager.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "CorvishSDK/Telemetry/Breadcrumb.h"
#include "Engine/Platform/Device.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

void DeviceContext::Describe(Record<DeviceContext>& record) {
    using Self = DeviceContext;
    record.Fields<&Self::traits, &Self::manufacturer, &Self::model, &Self::version>();
}

void LogContext::Describe(Record<LogContext>& record) {
    using Self = LogContext;
    record.Fields<&Self::app_build, &Self::app_version, &Self::locale_on_game, &Self::location_country, &Self::os_name,
                  &Self::os_version, &Self::platform, &Self::store, &Self::timezone, &Self::anonymous_id,
                  &Self::library_version, &Self::library_name, &Self::fgs_id, &Self::app_installed_id,
                  &Self::quintarel_id, &Self::semi_device_id, &Self::device>();
}

LogContext LogContext::Make() {
    return {.app_build = NativeDeviceInfo::GetBuildNumber(),
            .app_version = ApplicationInfo::Version(),
            .locale_on_game = GetISOCode(GameLanguageManager::CurrentLanguage()),
            .location_country = GameLanguageManager::CountryCode(),
            .os_name = DevicePlatform::String,
            .os_version = Device::OperatingSystem(),
            .platform = LoginData::LinkStatus().ToStringArray(),
            .store = DevicePlatform::StoreString,
            .timezone = NativeDeviceInfo::GetCurrentTimeZoneInIANA(),
            .anonymous_id = AnonymousId::ToString(),
            .library_version = Version::String,
            .library_name = Version::Name,
            .fgs_id = Breadcrumb::FgsId(),
            .app_installed_id = AppInstalledId::Get(),
            .quintarel_id = QuintarelId::Get(),
            .semi_device_id = NativeDeviceInfo::SemiDeviceId(),
            .device = {.traits = DeviceTrait::GetList(),
                       .manufacturer = NativeDeviceInfo::GetManufacturer(),
                       .model = Device::Model(),
                       .version = Device::OperatingSystem()}};
}

}
