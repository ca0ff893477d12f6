#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Core/Event.h"

namespace Nimb::Engine {

struct AdInfo {
    std::string NetworkName;
    double Revenue = 0;
};
struct AdReward {
    std::string Label;
    int Amount = 0;
};

// One network that was asked for an ad.
struct AdNetworkResponse {
    std::string MediatedNetwork, Credentials;
    std::int64_t LatencyMilliseconds = 0;
    std::optional<std::string> ErrorMessage;
};
struct AdWaterfall {
    std::string Name, TestName;
    std::int64_t LatencyMilliseconds = 0;
    std::vector<AdNetworkResponse> NetworkResponses;
};
struct AdError {
    int Code = 0;
    std::string Message;
    std::optional<AdWaterfall> Waterfall;
};

// Films that players watch for a reward. A desktop has none to show: an ad counts as seen as soon as it begins, and the
// player keeps the reward. An ad unit is named by its id.
namespace RewardedAds {

struct AdEvents {
    Event<> Initialized;
    Event<const std::string&, const AdInfo&> Loaded;
    Event<const std::string&, const AdError&> LoadFailed;
    Event<const std::string&, const AdInfo&> Displayed;
    Event<const std::string&, const AdInfo&> Clicked;
    Event<const std::string&, const AdInfo&> RevenuePaid;
    Event<const std::string&, const AdInfo&> Hidden;
    Event<const std::string&, const AdError&, const AdInfo&> DisplayFailed;
    Event<const std::string&, const AdReward&, const AdInfo&> RewardReceived;
};
AdEvents& Events();

void SetSdkKey(const std::string& key);
void Initialize();
void SetCreativeDebuggerEnabled(bool isEnabled);
void ShowMediationDebugger();

// What a network may make of it instead, for trying. Lasts until it is set again.
enum class Outcome { Rewarded, ClosedEarly, LoadFails };
void SetOutcome(Outcome outcome);

bool IsReady(const std::string& unit);
void Load(const std::string& unit);
void Show(const std::string& unit, const std::string& placement);

}

}
