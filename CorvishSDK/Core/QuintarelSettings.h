#pragma once

#include <string>
#include <vector>

#include "CorvishSDK/Core/Fwd.h"
#include "Engine/Core/Dictionary.h"

namespace Nimb::CorvishSDK {

enum class Environment { Dev = 2, QA = 3, Production = 4 };

// "dev", "qa_stg" or "prod". Throws an ArgumentException for anything else.
std::string ToStringForGateway(Environment environment);

struct AppNames {
    std::string en, ja, ko, th, zhHant;

    static void Describe(Record<AppNames>& record);
};

// What the makers of a game agree on with the SDK's services and those of others.
struct QuintarelSettingsConfig {
    std::string androidApplicationId, iOSBundleId;
    std::string apiKey;
    std::string LocalizationXMLDownloadURL;
    bool useAgeTest = true;
    std::string googleAppId, googleServerClientId, googleIOSClientId;
    // The store for which the game was built: "playstore", "onestore" or "galaxystore".
    std::string store = "playstore";
    std::string onestorePublicKey;
    std::string appsFlyerDevKey, appsFlyerAppleId;
    std::string adsSdkKey, rewardedAdUnitId;
    std::string deepLinkURLScheme;
    std::vector<std::string> oneLinkSubdomains;
    std::string facebookAppName, facebookAppId, facebookClientToken;
    std::vector<std::string> facebookPermissions;

    static void Describe(Record<QuintarelSettingsConfig>& record);
};

// Keys in hexadecimal digits. What they hide is on the player's device, so they keep nothing from its owner.
struct BuildKeys {
    std::string PreferenceKey, PreferenceNonce;
    std::string GuestKeyMask, GuestVectorMask;
    // Shared with the log service.
    std::string LogKey;
    // A guest who has this secret plays without an account.
    std::string GuestSecretWithoutLogin;

    static void Describe(Record<BuildKeys>& record);
};

// The file "QuintarelSettings.json", which belongs to a build of the game.
class QuintarelSettings {
public:
    // Throws an InvalidOperationException when the file is missing.
    static const QuintarelSettings& Load();

    Environment GetEnvironment() const { return _environment; }
    const QuintarelSettingsConfig& GetQuintarelSettingsConfig() const;
    // The app's name by the code of its language.
    Dictionary<std::string, std::string> LocalizedAppNames() const;
    const std::string& DevAppNamePrefix() const { return _devAppNamePrefix; }
    // Where the store shows the game whose identifier follows.
    const std::string& StorePage() const { return _storePage; }
    const BuildKeys& Keys() const { return _keys; }

    static void Describe(Record<QuintarelSettings>& record);

private:
    Environment _environment = Environment::Dev;
    QuintarelSettingsConfig _developmentSettings;
    QuintarelSettingsConfig _productionSettings;
    AppNames _localizedAppNames;
    std::string _devAppNamePrefix;
    std::string _storePage;
    BuildKeys _keys;
};

}
