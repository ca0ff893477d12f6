#include "CorvishSDK/Core/QuintarelConfig.h"
#include "Engine/Sound/Sound.h"
#include "Game/Analytics/Ads/AdService.h"
#include "Game/Analytics/Tests/AnalyticsTest.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"

namespace Nimb::Game {

class AdTest : public AnalyticsTest {
protected:
    // The outcome is shared by all tests, so it is put back for the next one.
    ~AdTest() override { RewardedAds::SetOutcome(RewardedAds::Outcome::Rewarded); }
    // Each frame lasts 0.3 seconds, so 110 frames are 33 seconds.
    static void Frames(int count) {
        while (count-- > 0) FrameLoop::Run(0.3f);
    }

    Owned<AdService> Begin() {
        // An earlier test may have left an ad.
        RewardedAds::Show(CorvishSDK::QuintarelConfig::Get().rewardedAdUnitId, "");
        return MakeOwned<AdService>(pass);
    }

    VeskPassRecord pass;
    // Must stay below the pass, which Begin hands to the service and which has to exist by then.
    Owned<AdService> ads = Begin();
};

TEST_F(AdTest, EndWithTheRewardAndWithSound) {
    Frames(2);
    const auto ended = ads->LoadAndShowAdAsync(AdPlacementId::Mail);
    // Checked before any further frame: the sound is off from the request on.
    EXPECT_TRUE(Sound::IsAllMuted());
    Frames(3);
    ASSERT_TRUE(ended.IsCompleted());
    EXPECT_TRUE(ended.GetResult().IsRewarded);
    EXPECT_FALSE(Sound::IsAllMuted());
    // The result carries the id as raw bytes and the event as text, so it is converted before they
    // are compared.
    const std::string id =
        Guid::FromBytes(
            std::span(reinterpret_cast<const std::uint8_t*>(ended.GetResult().AdContextId.data()), Guid::Size))
            .ToString();
    const std::string events = TakeEvents();
    EXPECT_THAT(events, HasSubstr("\"adPlacement\": \"ad_mail\""));
    EXPECT_THAT(events, HasSubstr("\"adContextId\": \"" + id));
}

TEST_F(AdTest, EndWithoutAnythingWhenClosedEarly) {
    RewardedAds::SetOutcome(RewardedAds::Outcome::ClosedEarly);
    Frames(2);
    const auto ended = ads->LoadAndShowAdAsync(AdPlacementId::Mail);
    Frames(2);
    // After 0.6 seconds the request is still open, since a reward may yet arrive; by 2.1 seconds
    // it has ended without one.
    EXPECT_FALSE(ended.IsCompleted());
    Frames(5);
    ASSERT_TRUE(ended.IsCompleted());
    EXPECT_FALSE(ended.GetResult().IsRewarded);
    EXPECT_FALSE(Sound::IsAllMuted());
}

TEST_F(AdTest, CountWhenTheRewardComesLate) {
    RewardedAds::SetOutcome(RewardedAds::Outcome::ClosedEarly);
    Frames(2);
    const auto ended = ads->LoadAndShowAdAsync(AdPlacementId::Mail);
    Frames(2);
    // The reward is raised by hand, as the chosen outcome gives none, and still counts.
    RewardedAds::Events().RewardReceived("unit", {}, {});
    Frames(2);
    ASSERT_TRUE(ended.IsCompleted());
    EXPECT_TRUE(ended.GetResult().IsRewarded);
}

TEST_F(AdTest, AreAwaitedUntilOneCanBeLoaded) {
    RewardedAds::SetOutcome(RewardedAds::Outcome::LoadFails);
    Frames(1);
    const auto first = ads->LoadAndShowAdAsync(AdPlacementId::Mail);
    const auto second = ads->LoadAndShowAdAsync(AdPlacementId::CashShop);
    // The 33 seconds cover the retries, which add up to 30. Then the first request gives up, while
    // the second waits on.
    Frames(110);
    ASSERT_TRUE(first.IsCompleted());
    EXPECT_FALSE(first.GetResult().IsRewarded);
    EXPECT_FALSE(second.IsCompleted());
    // Several requests don't mean several rows of retries: 2, 4, 8 and 16 seconds.
    EXPECT_GE(8, std::ranges::count(TakeEvents(), '\n'));
    // Loading works from here on, so the waiting request ends with a reward without being made
    // again.
    RewardedAds::SetOutcome(RewardedAds::Outcome::Rewarded);
    Frames(110);
    ASSERT_TRUE(second.IsCompleted());
    EXPECT_TRUE(second.GetResult().IsRewarded);
}

TEST_F(AdTest, AreSparedToOwnersOfTheSeasonPass) {
    // Set after the service was made, so it has to read the pass at each request. No frame runs:
    // the result is there at once.
    pass.IsActivatedPaidVeskPass = true;
    EXPECT_TRUE(ads->LoadAndShowAdAsync(AdPlacementId::Mail).GetResult().IsRewarded);
}

}
