/*
 * Builds the JSON objects that tell of the program, the device and the player's campaign.
 * BreadcrumbContext::Get fills one map that lives on between calls: some parts are made once,
 * device and network are made again only under a condition, and others are set at each call.
 * UpdateAFContext and UpdatePlatformContext write into the same map. DeclaredContext has a
 * separate map, which SetFields must fill before Update can change a value in it. Nothing here
 * locks, so calls on one object must not overlap.
 */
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

namespace {

JsonValue DescribeApp() {
    return Map{{"identifier", ApplicationInfo::BundleId()},
               {"name", "Lumaret"},
               {"version", ApplicationInfo::Version()},
               {"build", NativeDeviceInfo::GetBuildNumber()},
               {"store", DevicePlatform::StoreString}};
}

JsonValue DescribeDevice() {
    return Map{{"manufacturer", NativeDeviceInfo::GetManufacturer()},
               {"model", Device::Model()},
               {"name", Device::Name()},
               {"type", DevicePlatform::String},
               {"version", Device::OperatingSystem()},
               {"advertisingId", NativeDeviceInfo::GetAdvertisingId()},
               {"traits", DeviceTrait::GetList()},
               {"appTrackingStatus", ""}};
}

JsonValue DescribeNetwork() {
    // Looked up once for both members below, so that cellular and wifi come from the same answer
    // and can never both be true. Without a connection both are false.
    const InternetReachability internet = Device::Internet();
    return Map{{"bluetooth", false},
               {"carrier", NativeDeviceInfo::GetCarrier()},
               {"cellular", internet == InternetReachability::ViaCarrier},
               {"wifi", internet == InternetReachability::ViaLocalNetwork}};
}

}

// The id goes in before the loop so that it is cleaned like the other texts: a deviceId of "null"
// also ends as an empty uid. Only the exact text counts; "Null" would stay.
void AFData::SetDefaultValue(const std::string& deviceId) {
    uid = deviceId;
    for (std::string* text : {&media_source, &campaign, &af_siteid, &agency, &click_time, &install_time, &uid}) {
        if (*text == "null") text->clear();
    }
}

void AFData::Describe(Record<AFData>& record) {
    using Self = AFData;
    record.Fields<&Self::media_source, &Self::campaign, &Self::af_siteid, &Self::agency, &Self::click_time,
                  &Self::install_time, &Self::uid, &Self::is_first_launch>();
}

// The declaration is replaced, but the values are merged. After {a: 1} and then {b: 2}, Get still
// tells both a and b, while Update takes only b and logs a as not initialized.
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

// The function is called only while the key is missing, so costly lookups happen once in the life
// of this object. It is a plain function pointer, so a lambda given here cannot capture anything.
void BreadcrumbContext::AddOnce(const char* key, JsonValue (*make)()) {
    if (!_values.ContainsKey(key)) _values.Add(key, make());
}

// All else about the device stays the same.
void BreadcrumbContext::UpdateDevice() {
    std::string advertisingId = NativeDeviceInfo::GetAdvertisingId();
    // The key is tested too because _advertisingId starts empty: if the device has no id at the
    // first call, the texts are equal and the device would never be described.
    if (_values.ContainsKey("device") && advertisingId == _advertisingId) return;
    _advertisingId = std::move(advertisingId);
    _values.Set("device", DescribeDevice());
}

// Looking takes longer than all else about an event, of which there may be hundreds in a second.
void BreadcrumbContext::UpdateNetwork() {
    const auto now = std::chrono::steady_clock::now();
    // The first call finds no key and looks at once. After that a change of connection can go
    // unseen for up to a second.
    if (_values.ContainsKey("network") && now < _nextLookAtNetwork) return;
    _nextLookAtNetwork = now + std::chrono::seconds(1);
    _values.Set("network", DescribeNetwork());
}

// The log service reads the members in this order.
JsonValue BreadcrumbContext::Get() {
    AddOnce("app", &DescribeApp);
    UpdateDevice();
    AddOnce("library", [] { return JsonValue(Map{{"name", Version::Name}, {"version", Version::String}}); });
    _values.Set("localeOnGame", GetISOCode(GameLanguageManager::CurrentLanguage()));
    _values.Set("locale", LanguageHelper::GetISOCode());
    AddOnce("os",
            [] { return JsonValue(Map{{"name", DevicePlatform::String}, {"version", Device::OperatingSystem()}}); });
    // Holds a place until attribution data comes: all texts are empty but the AppsFlyer id. If
    // UpdateAFContext has run before, its data stays; once the key is there, the id is not asked
    // for again.
    if (!_values.ContainsKey("campaign")) {
        AFData nothing;
        nothing.SetDefaultValue(AppsFlyer::getAppsFlyerId());
        UpdateAFContext(nothing);
    }
    const Vector2Int screen = Screen::Size();
    _values.Set("screen", Map{{"width", screen.x}, {"height", screen.y}, {"density", NativeDeviceInfo::GetDensity()}});
    _values.Set("location", Map{{"country", GameLanguageManager::CountryCode()}});
    UpdatePlatformContext();
    UpdateNetwork();
    AddOnce("timezone", [] { return JsonValue(NativeDeviceInfo::GetCurrentTimeZoneInIANA()); });
    AddOnce("analytics", [] {
        return JsonValue(Map{{"logSchema", LogVersions::Get().logSchemaVersion},
                             {"metadata", LogVersions::Get().metadataSchemaVersion}});
    });
    // Hands out the map as it is now; it is kept here for the next call.
    return _values;
}

// Replaces the whole campaign part, so a text that is empty in the new data does not keep its
// earlier value. is_first_launch is not passed on.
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
    // With no linked platform the list gets one empty text, so that the member is never an empty
    // array.
    if (platforms.empty()) platforms.emplace_back();
    _values.Set("platform", platforms);
}

}
