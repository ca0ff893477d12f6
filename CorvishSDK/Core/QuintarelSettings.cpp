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
    record.Field<&AppNames::en>();
    record.Field<&AppNames::ja>();
    record.Field<&AppNames::ko>();
    record.Field<&AppNames::th>();
    record.Field<&AppNames::zhHant>();
}

void QuintarelSettingsConfig::Describe(Record<QuintarelSettingsConfig>& record) {
    record.Field<&QuintarelSettingsConfig::androidApplicationId>();
    record.Field<&QuintarelSettingsConfig::iOSBundleId>();
    record.Field<&QuintarelSettingsConfig::apiKey>();
    record.Field<&QuintarelSettingsConfig::LocalizationXMLDownloadURL>();
    record.Field<&QuintarelSettingsConfig::useAgeTest>();
    record.Field<&QuintarelSettingsConfig::googleAppId>();
    record.Field<&QuintarelSettingsConfig::googleServerClientId>();
    record.Field<&QuintarelSettingsConfig::googleIOSClientId>();
    record.Field<&QuintarelSettingsConfig::store>();
    record.Field<&QuintarelSettingsConfig::onestorePublicKey>();
    record.Field<&QuintarelSettingsConfig::appsFlyerDevKey>();
    record.Field<&QuintarelSettingsConfig::appsFlyerAppleId>();
    record.Field<&QuintarelSettingsConfig::adsSdkKey>();
    record.Field<&QuintarelSettingsConfig::rewardedAdUnitId>();
    record.Field<&QuintarelSettingsConfig::deepLinkURLScheme>();
    record.Field<&QuintarelSettingsConfig::oneLinkSubdomains>();
    record.Field<&QuintarelSettingsConfig::facebookAppName>();
    record.Field<&QuintarelSettingsConfig::facebookAppId>();
    record.Field<&QuintarelSettingsConfig::facebookClientToken>();
    record.Field<&QuintarelSettingsConfig::facebookPermissions>();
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
    record.Field<&QuintarelSettings::_developmentSettings>();
    record.Field<&QuintarelSettings::_productionSettings>();
    record.Field<&QuintarelSettings::_localizedAppNames>();
    record.Field<&QuintarelSettings::_devAppNamePrefix>();
    record.Field<&QuintarelSettings::_storePage>();
    record.Field<&QuintarelSettings::_keys>();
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
