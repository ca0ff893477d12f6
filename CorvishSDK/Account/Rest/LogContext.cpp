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
    record.Field("traits", &DeviceContext::traits);
    record.Field("manufacturer", &DeviceContext::manufacturer);
    record.Field("model", &DeviceContext::model);
    record.Field("version", &DeviceContext::version);
}

void LogContext::Describe(Record<LogContext>& record) {
    record.Field("app_build", &LogContext::app_build);
    record.Field("app_version", &LogContext::app_version);
    record.Field("locale_on_game", &LogContext::locale_on_game);
    record.Field("location_country", &LogContext::location_country);
    record.Field("os_name", &LogContext::os_name);
    record.Field("os_version", &LogContext::os_version);
    record.Field("platform", &LogContext::platform);
    record.Field("store", &LogContext::store);
    record.Field("timezone", &LogContext::timezone);
    record.Field("anonymous_id", &LogContext::anonymous_id);
    record.Field("library_version", &LogContext::library_version);
    record.Field("library_name", &LogContext::library_name);
    record.Field("fgs_id", &LogContext::fgs_id);
    record.Field("app_installed_id", &LogContext::app_installed_id);
    record.Field("quintarel_id", &LogContext::quintarel_id);
    record.Field("semi_device_id", &LogContext::semi_device_id);
    record.Field("device", &LogContext::device);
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
