/*
 * Reads the settings file of the build and hands it out as one object that does not change
 * afterwards. Load reads the text and turns it into QuintarelSettings on first use, with the
 * Describe functions telling the JSON reader which members to fill. The environment found in the
 * file then decides which of the two blocks of settings applies.
 */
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
        // Copies the whole file into the text in one go. Only the exception for a missing file is
        // translated below, and others pass through unchanged.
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
    // Reached by numbers cast to the enum, such as 1, as the declared values start at 2. Without a
    // default case, compilers can warn when a new environment is not handled above.
    throw ArgumentException("There is no environment " + EnumName(environment) + ".");
}

void AppNames::Describe(Record<AppNames>& record) {
    using Self = AppNames;
    record.Fields<&Self::en, &Self::ja, &Self::ko, &Self::th, &Self::zhHant>();
}

void QuintarelSettingsConfig::Describe(Record<QuintarelSettingsConfig>& record) {
    using Self = QuintarelSettingsConfig;
    record
        .Fields<&Self::androidApplicationId, &Self::iOSBundleId, &Self::apiKey, &Self::LocalizationXMLDownloadURL,
                &Self::useAgeTest, &Self::googleAppId, &Self::googleServerClientId, &Self::googleIOSClientId,
                &Self::store, &Self::onestorePublicKey, &Self::appsFlyerDevKey, &Self::appsFlyerAppleId,
                &Self::adsSdkKey, &Self::rewardedAdUnitId, &Self::deepLinkURLScheme, &Self::oneLinkSubdomains,
                &Self::facebookAppName, &Self::facebookAppId, &Self::facebookClientToken, &Self::facebookPermissions>();
}

void BuildKeys::Describe(Record<BuildKeys>& record) {
    using Self = BuildKeys;
    // These keys are spelled out because they begin in lower case, unlike the members. Renaming a
    // member leaves the file's format as it is, but changing a string does not.
    record.Field("preferenceKey", &Self::PreferenceKey);
    record.Field("preferenceNonce", &Self::PreferenceNonce);
    record.Field("guestKeyMask", &Self::GuestKeyMask);
    record.Field("guestVectorMask", &Self::GuestVectorMask);
    record.Field("logKey", &Self::LogKey);
    record.Field("guestSecretWithoutLogin", &Self::GuestSecretWithoutLogin);
}

void QuintarelSettings::Describe(Record<QuintarelSettings>& record) {
    using Self = QuintarelSettings;
    record.Field("environment", &Self::_environment);
    record.Fields<&Self::_developmentSettings, &Self::_productionSettings, &Self::_localizedAppNames,
                  &Self::_devAppNamePrefix, &Self::_storePage, &Self::_keys>();
}

const QuintarelSettings& QuintarelSettings::Load() {
    // Made once, and the reference stays valid for the rest of the run. If reading throws, nothing
    // is kept and the next call tries again.
    static const auto settings = Json::Read<QuintarelSettings>(ReadSettings());
    return settings;
}

const QuintarelSettingsConfig& QuintarelSettings::GetQuintarelSettingsConfig() const {
    // QA shares the production settings, and only Dev uses the development ones.
    return _environment == Environment::Dev ? _developmentSettings : _productionSettings;
}

Dictionary<std::string, std::string> QuintarelSettings::LocalizedAppNames() const {
    // Built anew on each call. The code "zh-Hant" has a hyphen, which a member's name cannot have,
    // so it is paired with zhHant by hand.
    return {{"en", _localizedAppNames.en},
            {"ja", _localizedAppNames.ja},
            {"ko", _localizedAppNames.ko},
            {"th", _localizedAppNames.th},
            {"zh-Hant", _localizedAppNames.zhHant}};
}

}
