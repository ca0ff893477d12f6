#pragma once

#include <string>

#include "Engine/Core/Dictionary.h"

namespace Nimb::Engine {

// Each takes a JSON text or an error text.
struct IAppsFlyerConversionData {
    virtual ~IAppsFlyerConversionData() = default;
    virtual void onConversionDataSuccess(const std::string& conversionData) = 0;
    virtual void onConversionDataFail(const std::string& error) = 0;
    virtual void onAppOpenAttribution(const std::string& attributionData) = 0;
    virtual void onAppOpenAttributionFailure(const std::string& error) = 0;
};

// Tells through which campaign or link a player came. On a desktop only links are known, and events stay here.
namespace AppsFlyer {

void setCustomerUserId(const std::string& id);
void setIsDebug(bool isDebug);
// The receiver must be an Object.
void initSDK(const std::string& developerKey, const std::string& appId, IAppsFlyerConversionData& receiver);
void startSDK();
// Start-up waits for this.
bool IsReady();
std::string getAppsFlyerId();
void updateServerUninstallToken(const std::string& token);
void sendEvent(const std::string& name, const Dictionary<std::string, std::string>& values);
void AFLog(const std::string& method, const std::string& text);

// The game was opened by a link of its own, such as one given on the command line. Before the start it waits for that.
void OpenLink(const std::string& link);

}

}
