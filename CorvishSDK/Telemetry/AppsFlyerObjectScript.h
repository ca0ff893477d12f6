/*
 * Declares a component that is a singleton and at the same time the listener that AppsFlyer calls
 * back. OnStart has to run first, as it registers the object for those calls.
 */
#pragma once

#include "CorvishSDK/Core/Singleton.h"
#include "CorvishSDK/Telemetry/Fwd.h"
#include "Engine/Native/Ads/AppsFlyer.h"

namespace Nimb::CorvishSDK {

// Hears from the attribution service through which campaign or link the player came.
class AppsFlyerObjectScript : public Singleton<AppsFlyerObjectScript>, public IAppsFlyerConversionData {
public:
    static constexpr const char* FullName = "Quintarel.Internal.AppsFlyerObjectScript";

    void OnStart() override;
    void onConversionDataSuccess(const std::string& conversionData) override;
    void onConversionDataFail(const std::string& error) override;
    void onAppOpenAttribution(const std::string& attributionData) override;
    void onAppOpenAttributionFailure(const std::string& error) override;
    // Records nothing, as the class declares no data of its own to keep.
    static void Describe(ComponentRecord<AppsFlyerObjectScript>&) {}
};

}
