#include "CorvishSDK/Core/QuintarelSettings.h"

#include <fstream>
#include <sstream>

#include "Engine/Core/ResourceFiles.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

namespace {

std::string ReadSettings() {
    try {
        std::ostringstream text;
        text << std::ifstream(FindResource("QuintarelSettings/QuintarelSettings.json")).rdbuf();
        return text.str();
    } catch (const FileNotFoundException&) {
        throw InvalidOperationException(
            "QuintarelSettings is null. Please check QuintarelSettings.asset file is exist");
    }
}

}

std::string ToStringForGateway(Environment environment) {
    switch (environment) {
        case Environment::Dev: return "dev";
        case Environment::QA: return "qa_stg";
        case Environment::Production: return "prod";
    }
    throw ArgumentException("There is no environment " + EnumName(environment) + ".");
}

void AppNames::Describe(Record<AppNames>& record) {
    record.Field("en", &AppNames::en);
    record.Field("ja", &AppNames::ja);
    record.Field("ko", &AppNames::ko);
    record.Field("th", &AppNames::th);
    record.Field("zhHant", &AppNames::zhHant);
}

void QuintarelSettingsConfig::Describe(Record<QuintarelSettingsConfig>& record) {
    record.Field("androidApplicationId", &QuintarelSettingsConfig::androidApplicationId);
    record.Field("iOSBundleId", &QuintarelSettingsConfig::iOSBundleId);
    record.Field("apiKey", &QuintarelSettingsConfig::apiKey);
    record.Field("LocalizationXMLDownloadURL", &QuintarelSettingsConfig::LocalizationXMLDownloadURL);
    record.Field("useAgeTest", &QuintarelSettingsConfig::useAgeTest);
    record.Field("googleAppId", &QuintarelSettingsConfig::googleAppId);
    record.Field("googleServerClientId", &QuintarelSettingsConfig::googleServerClientId);
    record.Field("googleIOSClientId", &QuintarelSettingsConfig::googleIOSClientId);
    record.Field("onestorePublicKey", &QuintarelSettingsConfig::onestorePublicKey);
    record.Field("appsFlyerDevKey", &QuintarelSettingsConfig::appsFlyerDevKey);
    record.Field("appsFlyerAppleId", &QuintarelSettingsConfig::appsFlyerAppleId);
    record.Field("deepLinkURLScheme", &QuintarelSettingsConfig::deepLinkURLScheme);
    record.Field("oneLinkSubdomains", &QuintarelSettingsConfig::oneLinkSubdomains);
    record.Field("facebookAppName", &QuintarelSettingsConfig::facebookAppName);
    record.Field("facebookAppId", &QuintarelSettingsConfig::facebookAppId);
    record.Field("facebookClientToken", &QuintarelSettingsConfig::facebookClientToken);
    record.Field("facebookPermissions", &QuintarelSettingsConfig::facebookPermissions);
}

void BuildKeys::Describe(Record<BuildKeys>& record) {
    record.Field("preferenceKey", &BuildKeys::PreferenceKey);
    record.Field("preferenceNonce", &BuildKeys::PreferenceNonce);
    record.Field("guestKeyMask", &BuildKeys::GuestKeyMask);
    record.Field("guestVectorMask", &BuildKeys::GuestVectorMask);
    record.Field("logKey", &BuildKeys::LogKey);
    record.Field("guestSecretWithoutLogin", &BuildKeys::GuestSecretWithoutLogin);
}

void QuintarelSettings::Describe(Record<QuintarelSettings>& record) {
    record.Field("environment", &QuintarelSettings::_environment);
    record.Field("_developmentSettings", &QuintarelSettings::_developmentSettings);
    record.Field("_productionSettings", &QuintarelSettings::_productionSettings);
    record.Field("_localizedAppNames", &QuintarelSettings::_localizedAppNames);
    record.Field("_devAppNamePrefix", &QuintarelSettings::_devAppNamePrefix);
    record.Field("_storePage", &QuintarelSettings::_storePage);
    record.Field("_keys", &QuintarelSettings::_keys);
}

const QuintarelSettings& QuintarelSettings::Load() {
    static const auto settings = Json::Read<QuintarelSettings>(ReadSettings());
    return settings;
}

const QuintarelSettingsConfig& QuintarelSettings::GetQuintarelSettingsConfig() const {
    return _environment == Environment::Dev ? _developmentSettings : _productionSettings;
}

Dictionary<std::string, std::string> QuintarelSettings::LocalizedAppNames() const {
    return {{"en", _localizedAppNames.en},
            {"ja", _localizedAppNames.ja},
            {"ko", _localizedAppNames.ko},
            {"th", _localizedAppNames.th},
            {"zh-Hant", _localizedAppNames.zhHant}};
}

}
