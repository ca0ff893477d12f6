#pragma once

#include <string>

#include "CorvishSDK/Core/JsonUtil.h"
#include "CorvishSDK/Telemetry/Fwd.h"

namespace Nimb::CorvishSDK {

enum class AdPlatform { AppLovin, IronSource, AdMob };
enum class AdFormat { Rewarded, Banner, MREC, Interstitial };
enum class AdStatus { LoadSuccess, LoadFail, ShowSuccess, ShowFail, Monetize, Reward };

// As the log service names them. Empty for a value that it does not know.
std::string ToAttributeString(AdPlatform platform);
std::string ToAttributeString(AdFormat format);
std::string ToAttributeString(AdStatus status);

struct AdInfo {
    std::string UnitId;
    AdPlatform Platform = AdPlatform::AppLovin;
    AdFormat Format = AdFormat::Rewarded;
    std::string Placement, PlacementDetail;
    std::string MediationNetwork;
    std::string ContextId;
};

// What has happened to an ad. The functions below make one for each status.
struct AdEventProperties {
    AdStatus Status;
    JsonValue::Map Properties;

    static AdEventProperties LoadSuccess(const AdInfo& adInfo);
    static AdEventProperties LoadFail(const AdInfo& adInfo, int errorCode, const std::string& failureReason);
    static AdEventProperties ShowSuccess(const AdInfo& adInfo);
    static AdEventProperties ShowFail(const AdInfo& adInfo, int errorCode, const std::string& failureReason);
    static AdEventProperties Monetize(const AdInfo& adInfo, const std::string& currency, double revenue);
    static AdEventProperties Reward(const AdInfo& adInfo, const std::string& rewardItemType, double rewardAmount);
};

enum class FunnelStatus { Begin, End };

// A step on a way that many players take, such as the first minutes of the game.
struct FunnelEvent {
    std::string Mid;
    std::string FunnelName, FunnelCode;
    FunnelStatus Status = FunnelStatus::Begin;
    std::string FunnelContents;
    int FunnelSeq = 0;
    std::string RequestId = {};
    std::string UserRequestAction = {};
};

}
