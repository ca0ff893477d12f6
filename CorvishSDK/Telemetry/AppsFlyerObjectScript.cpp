/*
 * Starts the AppsFlyer library and passes on what it reports. OnStart sets the user and the debug
 * flag, hands this object over as the listener and starts the library. Conversion data then goes
 * to the breadcrumb context, and on a first launch to the handler of deferred links. The data of a
 * link that opens the app goes to the host object and to the handler of direct links.
 */
#include "CorvishSDK/Telemetry/AppsFlyerObjectScript.h"

#include "CorvishSDK/Core/DeepLinks.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/PushNotificationManager.h"
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "CorvishSDK/Core/QuintarelGameObject.h"
#include "CorvishSDK/Telemetry/Breadcrumb.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

namespace {

const RegisterComponent<AppsFlyerObjectScript> registeredAppsFlyerObjectScript;

// Gives up with a log line if there is no push token yet. Errors of the library are logged and end
// here, so OnStart still gets to set IsInitialized.
void RegisterUninstall() {
    const std::string token = PushNotificationManager::GetPushToken();
    if (token.empty()) {
        return Log::L("[Corvish] AppsFlyerObjectScript, fail to RegisterUninstall measure, pushToken is null or empty");
    }
    try {
        AppsFlyer::updateServerUninstallToken(token);
        Log::L("[Corvish] AppsFlyerObjectScript, RegisterUninstall");
    } catch (const std::exception& error) {
        Log::E(std::string("[Corvish] AppsFlyerObjectScript, fail to RegisterUninstall measure\n") + error.what());
    }
}

}

void AppsFlyerObjectScript::OnStart() {
    const std::string mid = LoginData::LastLoggedInMidOnlyForReference();
    // Uses the last known player, since nobody need be logged in at this point. It is set before
    // the start so that the first report can carry it.
    if (!mid.empty()) AppsFlyer::setCustomerUserId(mid);
    AppsFlyer::setIsDebug(QuintarelConfig::GetEnvironment() != Environment::Production);
    AppsFlyer::initSDK(QuintarelConfig::Get().appsFlyerDevKey, "", *this);
    AppsFlyer::startSDK();
    RegisterUninstall();
    IsInitialized = true;
}

void AppsFlyerObjectScript::onConversionDataSuccess(const std::string& conversionData) {
    AppsFlyer::AFLog("onConversionDataSuccess", conversionData);
    auto data = Json::Read<AFData>(conversionData);
    // Must come before the context update, which is to see the completed data.
    data.SetDefaultValue(AppsFlyer::getAppsFlyerId());
    Breadcrumb::UpdateAFContext(data);
    // The service reports conversion data on later launches too. Without this check, the link that
    // led to the installation would be followed again.
    if (data.is_first_launch) OneLinkHandler::ParseOnDeferredDeepLinking(conversionData);
}

void AppsFlyerObjectScript::onConversionDataFail(const std::string& error) {
    AppsFlyer::AFLog("onConversionDataFail", error);
}

void AppsFlyerObjectScript::onAppOpenAttribution(const std::string& attributionData) {
    AppsFlyer::AFLog("onAppOpenAttribution", attributionData);
    // There may be no host object; the link is handled all the same.
    if (auto* host = QuintarelGameObject::Instance()) host->OnAppsflyerAppOpenAttribution(attributionData);
    OneLinkHandler::ParseOnDirectDeepLinking(attributionData);
}

void AppsFlyerObjectScript::onAppOpenAttributionFailure(const std::string& error) {
    AppsFlyer::AFLog("onAppOpenAttributionFailure", error);
}

}
