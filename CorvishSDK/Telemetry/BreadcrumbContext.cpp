#include "CorvishSDK/Telemetry/BreadcrumbContext.h"

#include "CorvishSDK/Core/GameLanguageManager.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "CorvishSDK/Telemetry/LogVersions.h"
#include "Engine/Input/Screen.h"
#include "Engine/Native/Ads/AppsFlyer.h"
#include "Engine/Platform/Device.h"
#include "Engine/Records/Record.h"

namespace Nimb::CorvishSDK {

using Map = JsonValue::Map;

void AFData::SetDefaultValue(const std::string& deviceId) {
    uid = deviceId;
    for (std::string* text : {&media_source, &campaign, &af_siteid, &agency, &click_time, &install_time, &uid}) {
        if (*text == "null") text->clear();
    }
}

void AFData::Describe(Record<AFData>& record) {
    record.Field<&AFData::media_source>();
    record.Field<&AFData::campaign>();
    record.Field<&AFData::af_siteid>();
    record.Field<&AFData::agency>();
    record.Field<&AFData::click_time>();
    record.Field<&AFData::install_time>();
    record.Field<&AFData::uid>();
    record.Field<&AFData::is_first_launch>();
}

void DeclaredContext::SetFields(const Map& fields) {
    _fields = fields;
    for (const auto& [key, value] : fields) _values.Set(key, value);
}

void DeclaredContext::Update(const std::string& key, const JsonValue& value) {
    const JsonValue* field = _fields.Find(key);
    if (!field) {
        Log::EF(_name + " `{0}` field is not initialized.", key);
    } else if (field->Get().index() != value.Get().index()) {
        Log::EF(_name + " `{0}` field type is incorrect.", key);
    } else {
        _values.Set(key, value);
    }
}

void BreadcrumbContext::AddLasting() {
    _values.Set("app", Map{{"identifier", ApplicationInfo::BundleId()},
                           {"name", "Lumaret"},
                           {"version", ApplicationInfo::Version()},
                           {"build", NativeDeviceInfo::GetBuildNumber()},
                           {"store", DevicePlatform::StoreString}});
    _values.Set("library", Map{{"name", Version::Name}, {"version", Version::String}});
    _values.Set("os", Map{{"name", DevicePlatform::String}, {"version", Device::OperatingSystem()}});
    _values.Set("timezone", NativeDeviceInfo::GetCurrentTimeZoneInIANA());
    _values.Set("analytics", Map{{"logSchema", LogVersions::Get().logSchemaVersion},
                                 {"metadata", LogVersions::Get().metadataSchemaVersion}});
    UpdatePlatformContext();
    if (_values.ContainsKey("campaign")) return;
    AFData nothing;
    nothing.SetDefaultValue(AppsFlyer::getAppsFlyerId());
    UpdateAFContext(nothing);
}

JsonValue BreadcrumbContext::Get() {
    if (!_values.ContainsKey("app")) AddLasting();
    _values.Set("device", Map{{"manufacturer", NativeDeviceInfo::GetManufacturer()},
                              {"model", Device::Model()},
                              {"name", Device::Name()},
                              {"type", DevicePlatform::String},
                              {"version", Device::OperatingSystem()},
                              {"advertisingId", NativeDeviceInfo::GetAdvertisingId()},
                              {"traits", DeviceTrait::GetList()},
                              {"appTrackingStatus", ""}});
    _values.Set("localeOnGame", GetISOCode(GameLanguageManager::CurrentLanguage()));
    _values.Set("locale", LanguageHelper::GetISOCode());
    const Vector2Int screen = Screen::Size();
    _values.Set("screen", Map{{"width", screen.x}, {"height", screen.y}, {"density", NativeDeviceInfo::GetDensity()}});
    _values.Set("location", Map{{"country", GameLanguageManager::CountryCode()}});
    const InternetReachability internet = Device::Internet();
    _values.Set("network", Map{{"bluetooth", false},
                               {"carrier", NativeDeviceInfo::GetCarrier()},
                               {"cellular", internet == InternetReachability::ViaCarrier},
                               {"wifi", internet == InternetReachability::ViaLocalNetwork}});
    return _values;
}

void BreadcrumbContext::UpdateAFContext(const AFData& data) {
    _values.Set("campaign", Map{{"medium", data.media_source},
                                {"source", data.campaign},
                                {"afSiteid", data.af_siteid},
                                {"agency", data.agency},
                                {"clickTime", data.click_time},
                                {"installTime", data.install_time},
                                {"appsflyerDeviceId", data.uid}});
}

void BreadcrumbContext::UpdatePlatformContext() {
    std::vector<std::string> platforms = LoginData::LinkStatus().ToStringArray();
    if (platforms.empty()) platforms.emplace_back();
    _values.Set("platform", platforms);
}

}
