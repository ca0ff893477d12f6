#include "Engine/Injection/SignalBus.h"
#include "Framework/Widgets/Tests/ShopOfTest.h"
#include "Game/Gains/GainEffectPlayer.h"
#include "Game/Gains/GainEffectTargets.h"
#include "Game/Gains/GainFlow.h"

namespace Nimb::Game {

class GainsTest : public Framework::ShopTest {
protected:
    GainsTest() {
        container.BindSingle<GainEffectTargetRegistry>();
        container.BindSingle<GainEffectPlayer>();
        container.BindSingle<GainFlow>();
        if (!container.HasBinding<SignalBus>()) container.BindSingle<SignalBus>();
    }
};

TEST_F(GainsTest, AreShownWhenTheyArrive) {
    auto& flow = Get<GainFlow>();
    Get<WalletRecord>().Crystal = {10, 0};
    const Task<> run = flow.RunWithTrackingAsync(
        GainEffectSource::CleanResourceSite, RewardGroup({{ItemCurrencyType::FreeCrystal, 7}, {BlockKey(3), 1}}), {});
    Frames(2);
    EXPECT_EQ(CrystalAmount(3, 0), display.Crystal.Get());
    EXPECT_TRUE(flow.IsAlive(GainEffectSource::CleanResourceSite));
    Frames(20);
    EXPECT_EQ(CrystalAmount(10, 0), display.Crystal.Get());
    EXPECT_TRUE(run.IsCompleted());
    EXPECT_FALSE(flow.IsAlive(GainEffectSource::CleanResourceSite));
    // A block flies nowhere.
    EXPECT_THAT(TakeLog(), testing::HasSubstr("no effect"));
}

}
