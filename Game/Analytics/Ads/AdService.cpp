/*
 * Keeps a rewarded ad loaded and turns the callbacks of the ad SDK into one awaitable answer for a
 * request. The constructor starts the SDK, whose Initialized event subscribes the ad callbacks and
 * begins the first load. A request replaces the shared completion source, waits for a ready ad and
 * shows it. Reward, failed display, closing, a newer request and disposal all try to complete that
 * source, and the first result stands. Load numbers its series of tries, so that retries of an
 * older series drop out.
 */
#include "Game/Analytics/Ads/AdService.h"

#include <fmt/format.h>

#include <cmath>

#include "Base/Types/StrongType.h"
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "CorvishSDK/Core/QuintarelSettings.h"
#include "Engine/Sound/Sound.h"
#include "Engine/Tasks/Await.h"
#include "Game/Analytics/Events/BreadcrumbWrap.h"
#include "Game/Analytics/Events/ClientLogger.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"

namespace Nimb::Game {

namespace {

// The reward may come a little after the ad was closed.
constexpr double graceTime = 1;

// An ad has a sound of its own. One request may end while the next has begun.
class SilenceForAd {
public:
    // Counts the overlapping requests: with two of them the count goes 1, 2, 1, 0, and the sound
    // is switched only on the way to the first 1 and back to 0.
    SilenceForAd() {
        if (_count++ == 0) Sound::MuteAll(true);
    }
    ~SilenceForAd() {
        if (--_count == 0) Sound::MuteAll(false);
    }
    // A copy would lower the count a second time without having raised it.
    SilenceForAd(const SilenceForAd&) = delete;
    SilenceForAd& operator=(const SilenceForAd&) = delete;

private:
    static inline int _count = 0;
};

std::string Describe(const AdError& error) { return error.Message + " | " + GetWaterfallInfoLog(error); }

}

std::string GetWaterfallInfoLog(const AdError& error) {
    if (!error.Waterfall) return "No Waterfall Info";
    const AdWaterfall& waterfall = *error.Waterfall;
    std::string text = fmt::format("\nWaterfall Name: {} and Test Name: {}\nWaterfall latency was: {} milliseconds\n",
                                   waterfall.Name, waterfall.TestName, waterfall.LatencyMilliseconds);
    for (const AdNetworkResponse& response : waterfall.NetworkResponses) {
        text += fmt::format("Network -> {}...latency: {}...credentials: {}...error: {}\n", response.MediatedNetwork,
                            response.LatencyMilliseconds, response.Credentials, response.ErrorMessage.value_or("none"));
    }
    return text;
}

// Doubles with each failure and stops growing at the sixth: 1 gives 2, 3 gives 8, and 6 or more
// give 64.
double AdService::CalculateRetryDelay(int failedLoads) { return std::exp2(std::min(failedLoads, 6)); }

AdService::AdService(const VeskPassRecord& veskPassRecord)
    : _veskPassRecord(veskPassRecord), _adUnitId(CorvishSDK::QuintarelConfig::Get().rewardedAdUnitId) {
    // Subscribed before Initialize is called, so that the event cannot come before there is a
    // handler for it.
    _subscriptions += RewardedAds::Events().Initialized.Subscribe([this] { SetMediatedNetworks(); });
    RewardedAds::SetSdkKey(CorvishSDK::QuintarelConfig::Get().adsSdkKey);
    RewardedAds::Initialize();
    RewardedAds::SetCreativeDebuggerEnabled(false);
}

void AdService::Dispose() {
    _subscriptions.Dispose();
    // A retry that still waits finds another number afterwards and loads nothing.
    ++_load;
    // Releases a request that still waits for an ad or its end. It gets no reward.
    _showRewardedAdCompletionSource.TrySetResult(false);
}

void AdService::SetMediatedNetworks() {
    InitializeRewardedAds();
    // So that the first one is there when it is wanted.
    Load();
}

void AdService::InitializeRewardedAds() {
    RewardedAds::AdEvents& events = RewardedAds::Events();
    _subscriptions += events.Loaded.Subscribe([](const std::string& unit, const AdInfo& ad) {
        BreadcrumbWrap::Instance().TrackAdLoadSuccess(unit, ad.NetworkName);
    });
    _subscriptions += events.LoadFailed.Subscribe(
        [this](const std::string&, const AdError& error) { OnRewardedAdLoadFailedEvent(error); });
    _subscriptions += events.Displayed.Subscribe([this](const std::string&, const AdInfo& ad) {
        BreadcrumbWrap::Instance().TrackAdDisplayed(DescribeAd(ad));
        AppsFlyersLogger::Log(AppsFlyerEventName::LoadedInAppAds);
    });
    _subscriptions += events.RevenuePaid.Subscribe([this](const std::string&, const AdInfo& ad) {
        BreadcrumbWrap::Instance().TrackAdRevenuePaid(DescribeAd(ad), ad.Revenue);
    });
    _subscriptions += events.Hidden.Subscribe([this](const std::string&, const AdInfo&) { OnRewardedAdHiddenEvent(); });
    _subscriptions +=
        events.DisplayFailed.Subscribe([this](const std::string&, const AdError& error, const AdInfo& ad) {
            OnRewardedAdFailedToDisplayEvent(error, ad);
        });
    _subscriptions += events.RewardReceived.Subscribe(
        [this](const std::string&, const AdReward&, const AdInfo& ad) { OnRewardedAdReceivedRewardEvent(ad); });
}

ShownAd AdService::DescribeAd(const AdInfo& ad) const { return {_adUnitId, ad.NetworkName, _placementId}; }

Task<AdResult> AdService::LoadAndShowAdAsync(std::string placementId) {
    _adContextId = Guid::New();
    // Starts out as rewarded, which is what owners of the paid pass get at once. For everybody
    // else the flag is overwritten after the ad.
    AdResult result{true, ToByteString(_adContextId)};
    if (_veskPassRecord.IsActivatedPaidVeskPass) co_return result;
    // Nobody waits for two at once.
    _showRewardedAdCompletionSource.TrySetResult(false);
    // The old source is completed before it is replaced, since nothing here could reach it later
    // and its request would wait on.
    _showRewardedAdCompletionSource = {};
    // Taken from the new source now, so that this call follows its own end even if a later request
    // replaces the member meanwhile.
    const Task<bool> shown = _showRewardedAdCompletionSource.GetTask();
    Load();
    // Failed loads are repeated for as long as somebody wants the ad.
    co_await WaitUntil([unit = _adUnitId, shown] { return RewardedAds::IsReady(unit) || shown.IsCompleted(); });
    // A request that ended during the wait, through a newer one or disposal, must not show an ad
    // any more. The check comes first and skips ShowAsync.
    result.IsRewarded = !shown.IsCompleted() && co_await ShowAsync(std::move(placementId));
    co_return result;
}

Task<bool> AdService::ShowAsync(std::string placementId) {
    const SilenceForAd silence;
    const Task<bool> shown = _showRewardedAdCompletionSource.GetTask();
    // Set before Show, because the ad callbacks read the placement from this member when they
    // describe the ad.
    _placementId = std::move(placementId);
    RewardedAds::Show(_adUnitId, _placementId);
    const bool isRewarded = co_await shown;
    // The sound stays muted until the next frame, and the caller goes on only then.
    co_await NextFrame();
    co_return isRewarded;
}

void AdService::Load() {
    // With an ad at hand nothing is reset, neither the retry count nor the load number.
    if (RewardedAds::IsReady(_adUnitId)) return;
    _retryAttemptCount = 0;
    ++_load;
    RewardedAds::Load(_adUnitId);
}

Task<> AdService::DelayRetryLoadRewardedAdAsync() {
    // Remembered before the wait. If Load or Dispose has raised the number by the time the delay
    // is over, this retry belongs to an older series and ends quietly.
    const int load = _load;
    // The count is raised first, so the first retry waits for 2 and not for 1.
    co_await Delay(CalculateRetryDelay(++_retryAttemptCount));
    if (IsAlive() && load == _load) RewardedAds::Load(_adUnitId);
}

void AdService::OnRewardedAdLoadFailedEvent(const AdError& error) {
    // Not awaited: the retry runs on its own while the failure is reported.
    DelayRetryLoadRewardedAdAsync();
    BreadcrumbWrap::Instance().TrackAdLoadFailed(_adUnitId, error.Code, Describe(error));
}

void AdService::OnRewardedAdHiddenEvent() {
    Load();
    EndWithoutRewardAsync();
}

Task<> AdService::EndWithoutRewardAsync() {
    // Held before the wait, because the member may belong to the next request once the delay is
    // over, and that one must not be ended here. If the reward arrives within the delay, the false
    // below comes too late to change it.
    CompletionSource<bool> shown = _showRewardedAdCompletionSource;
    co_await Delay(graceTime, DelayClock::Unscaled);
    shown.TrySetResult(false);
}

void AdService::OnRewardedAdFailedToDisplayEvent(const AdError& error, const AdInfo& ad) {
    _showRewardedAdCompletionSource.TrySetResult(false);
    Load();
    BreadcrumbWrap::Instance().TrackAdFailedToDisplay(DescribeAd(ad), error.Code, Describe(error));
}

void AdService::OnRewardedAdReceivedRewardEvent(const AdInfo& ad) {
    _showRewardedAdCompletionSource.TrySetResult(true);
    BreadcrumbWrap::Instance().TrackAdReceivedReward(DescribeAd(ad), _adContextId.ToString());
}

}
