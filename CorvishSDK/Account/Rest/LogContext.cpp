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
    record.Field<&DeviceContext::traits>();
    record.Field<&DeviceContext::manufacturer>();
    record.Field<&DeviceContext::model>();
    record.Field<&DeviceContext::version>();
}

void LogContext::Describe(Record<LogContext>& record) {
    record.Field<&LogContext::app_build>();
    record.Field<&LogContext::app_version>();
    record.Field<&LogContext::locale_on_game>();
    record.Field<&LogContext::location_country>();
    record.Field<&LogContext::os_name>();
    record.Field<&LogContext::os_version>();
    record.Field<&LogContext::platform>();
    record.Field<&LogContext::store>();
    record.Field<&LogContext::timezone>();
    record.Field<&LogContext::anonymous_id>();
    record.Field<&LogContext::library_version>();
    record.Field<&LogContext::library_name>();
    record.Field<&LogContext::fgs_id>();
    record.Field<&LogContext::app_installed_id>();
    record.Field<&LogContext::quintarel_id>();
    record.Field<&LogContext::semi_device_id>();
    record.Field<&LogContext::device>();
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
