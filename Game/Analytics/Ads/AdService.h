#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Core/Guid.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Native/Ads/RewardedAds.h"
#include "Engine/Tasks/Task.h"
#include "Game/Analytics/Fwd.h"

namespace Nimb::Game {

// Where the game offers an ad.
namespace AdPlacementId {

inline constexpr const char* Mail = "ad_mail";
inline constexpr const char* CashShop = "ad_cashshop";
inline constexpr const char* VeskGacha = "ad_veskgacha";
inline constexpr const char* DailyMission = "ad_dailymission";
inline constexpr const char* TimeCurrency = "ad_timecurrency";

}

struct AdResult {
    // Whether the player has seen enough of it.
    bool IsRewarded = false;
    // 16 bytes, for the request that gives the player something for it.
    std::string AdContextId;
};

// Shows films that players watch for a reward. Owners of the season pass have the reward without.
struct IAdService {
    virtual ~IAdService() = default;
    virtual void ShowMediationDebugger() = 0;
    // Waits until there is an ad, however long that takes. Ends without a reward when another one is asked for
    // meanwhile.
    virtual Task<AdResult> LoadAndShowAdAsync(std::string placementId) = 0;
};

class AdService : public Object, public IAdService, public IDisposable {
public:
    using Interfaces = Types<IAdService, IDisposable>;

    explicit AdService(const VeskPassRecord& veskPassRecord);
    void ShowMediationDebugger() override { RewardedAds::ShowMediationDebugger(); }
    Task<AdResult> LoadAndShowAdAsync(std::string placementId) override;
    void Dispose() override;

    static double CalculateRetryDelay(int failedLoads);

private:
    void SetMediatedNetworks();
    void InitializeRewardedAds();
    void Load();
    Task<bool> ShowAsync(std::string placementId);
    Task<> DelayRetryLoadRewardedAdAsync();
    Task<> EndWithoutRewardAsync();
    ShownAd DescribeAd(const AdInfo& ad) const;

    void OnRewardedAdLoadFailedEvent(const AdError& error);
    void OnRewardedAdHiddenEvent();
    void OnRewardedAdFailedToDisplayEvent(const AdError& error, const AdInfo& ad);
    void OnRewardedAdReceivedRewardEvent(const AdInfo& ad);

    const VeskPassRecord& _veskPassRecord;
    const std::string _adUnitId;
    // How the ad of the latest request ends.
    CompletionSource<bool> _showRewardedAdCompletionSource;
    std::string _placementId;
    Guid _adContextId;
    // Since the last fresh load, whose number tells old retries that they are too late.
    int _retryAttemptCount = 0;
    int _load = 0;
    Subscriptions _subscriptions;
};

// What each network said that was asked for the ad.
std::string GetWaterfallInfoLog(const AdError& error);

}
