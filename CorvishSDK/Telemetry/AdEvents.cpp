/*
 * Builds the properties that describe an ad event. Make lays down the attributes common to all
 * statuses and turns the enums into the texts of the log service; the public functions then add or
 * remove what their status calls for. The status itself stays in a field of its own, and TrackAd
 * in Breadcrumb.cpp writes it among the properties when the event is sent.
 */
#include "CorvishSDK/Telemetry/AdEvents.h"

namespace Nimb::CorvishSDK {

// The switches here have no default, so a compiler can warn when an enumerator is added without a
// text. The spelling of a text need not follow its enumerator, as "ironSource" and "Admob" show.
std::string ToAttributeString(AdPlatform platform) {
    switch (platform) {
        case AdPlatform::AppLovin: return "AppLovin";
        case AdPlatform::IronSource: return "ironSource";
        case AdPlatform::AdMob: return "Admob";
    }
    return "";
}

std::string ToAttributeString(AdFormat format) {
    switch (format) {
        case AdFormat::Rewarded: return "rewarded";
        case AdFormat::Banner: return "banner";
        case AdFormat::MREC: return "mrec";
        case AdFormat::Interstitial: return "interstitial";
    }
    return "";
}

// TrackAd sends these texts as the value of "adStatus".
std::string ToAttributeString(AdStatus status) {
    switch (status) {
        case AdStatus::LoadSuccess: return "load_success";
        case AdStatus::LoadFail: return "load_fail";
        case AdStatus::ShowSuccess: return "show_success";
        case AdStatus::ShowFail: return "show_fail";
        case AdStatus::Monetize: return "monetize";
        case AdStatus::Reward: return "reward";
    }
    return "";
}

namespace {

// Empty fields of the AdInfo are not left out: an ad without a placement still has "adPlacement",
// with an empty text.
AdEventProperties Make(AdStatus status, const AdInfo& adInfo) {
    return {status,
            {{"adPlatform", ToAttributeString(adInfo.Platform)},
             {"adFormat", ToAttributeString(adInfo.Format)},
             {"adUnitId", adInfo.UnitId},
             {"adPlacement", adInfo.Placement},
             {"adPlacementDetail", adInfo.PlacementDetail},
             {"adMediationNetwork", adInfo.MediationNetwork},
             {"adContextId", adInfo.ContextId}}};
}

// Takes the event by value, so it can extend its own copy and hand that back.
AdEventProperties WithFailure(AdEventProperties made, int errorCode, const std::string& failureReason) {
    made.Properties.Add("adFailureReason", failureReason);
    made.Properties.Add("adErrorCode", errorCode);
    return made;
}

}

AdEventProperties AdEventProperties::LoadSuccess(const AdInfo& adInfo) { return Make(AdStatus::LoadSuccess, adInfo); }
AdEventProperties AdEventProperties::ShowSuccess(const AdInfo& adInfo) { return Make(AdStatus::ShowSuccess, adInfo); }

AdEventProperties AdEventProperties::LoadFail(const AdInfo& adInfo, int errorCode, const std::string& failureReason) {
    // Make fills in the network for every status, so it has to be taken out again here. ShowFail
    // keeps it.
    AdEventProperties made = Make(AdStatus::LoadFail, adInfo);
    // No network has served it.
    made.Properties.Remove("adMediationNetwork");
    return WithFailure(std::move(made), errorCode, failureReason);
}

AdEventProperties AdEventProperties::ShowFail(const AdInfo& adInfo, int errorCode, const std::string& failureReason) {
    return WithFailure(Make(AdStatus::ShowFail, adInfo), errorCode, failureReason);
}

AdEventProperties AdEventProperties::Monetize(const AdInfo& adInfo, const std::string& currency, double revenue) {
    AdEventProperties made = Make(AdStatus::Monetize, adInfo);
    // Currency and amount travel side by side. The revenue stays a number and is neither converted
    // nor rounded here.
    made.Properties.Add("adMonetizeCurrency", currency);
    made.Properties.Add("adMonetizeRevenue", revenue);
    return made;
}

AdEventProperties AdEventProperties::Reward(const AdInfo& adInfo, const std::string& rewardItemType,
                                            double rewardAmount) {
    // Tells what the player is given, in a type and an amount of its own, apart from what the ad
    // earns.
    AdEventProperties made = Make(AdStatus::Reward, adInfo);
    made.Properties.Add("adRewardItemType", rewardItemType);
    made.Properties.Add("adRewardAmount", rewardAmount);
    return made;
}

}
