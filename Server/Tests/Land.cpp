#include <algorithm>

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Records/VillageLayout.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Protocol/Entities/User.pb.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"
#include "World/Taps/TapDispatcher.h"

namespace Nimb::Server {

using Protocol::ProtoCurrencyType;

// Wild land beside the place of a beginner's home, who has some essence by now.
class LandOfABeginner : public WholeGameTest {
protected:
    LandOfABeginner() {
        const int http = server->HttpPort(), game = server->GamePort();
        server.reset();
        Start(http, game, PlayerStart::EmptyLand);
    }
    void SetUp() override {
        ASSERT_TRUE(EnterVillage());
        Change([](Saves::Player& player) {
            for (auto& currency : *player.mutable_world()->mutable_currencyinfos()) {
                if (currency.currencytype() != ProtoCurrencyType::GreenEssence) continue;
                currency.set_freeamount(essence);
                currency.set_totalamount(essence);
            }
        });
        EnterAgain();
    }
    void Change(const std::function<void(Saves::Player& player)>& change) const {
        ChangePlayer(Get<Model::UserRecord>().Mid.ToString(), change);
    }
    void EnterAgain() {
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Get<Nimb::Game::InterruptionManager>().AnyReserved(); }));
    }

    template <class T>
    static T& Get() {
        return Services().Resolve<T>();
    }
    static const Model::VillageRecord& Village() { return Get<Model::VillageRecord>(); }
    static std::int64_t Essence() { return Get<Model::WalletRecord>().GreenEssence.Total().GetValue(); }
    static std::int64_t Pieces() { return Get<Model::WalletRecord>().BlockPiece.Total().GetValue(); }
    static std::size_t Chunks() {
        return Village().SiteCleanRecordSet.GetOwnedChunks(Get<Base::VillageLayout>()).size();
    }

    static void TapOn(const CMeter2& place) {
        const GMeter2 onIsland = Village().ChunkMin().ToMeter() + place.ToScalar();
        const Vector3 above = Get<Base::ICoordTranslator>().ToFloating(onIsland).ToUnit3F(500);
        Get<Nimb::Game::TapDispatcher>().Tap({above, Vector3::Down});
    }
    static void TapOn(VillageSiteIndex site) { TapOn(Get<Base::VillageLayout>()[site].Center()); }
    static bool IsAnyRobotAtWork() { return Get<Model::CleanRobotRecordSet>().GetWorkCount() > 0; }
    // The first tap asks, the second one agrees.
    static void SendRobotTo(VillageSiteIndex site) {
        // Until the land is drawn, a tap finds nothing there.
        ASSERT_TRUE(StepUntil([=] {
            TapOn(site);
            for (int i = 0; i < 5; ++i) FrameLoop::Run(0.02f);
            return IsAnyRobotAtWork();
        }));
    }

    static constexpr int essence = 500;
    // Of the ruins at chunk (44, 4).
    static constexpr VillageSiteIndex ruins{2'000'002};
};

TEST_F(LandOfABeginner, IsCollectedAndThenCleaned) {
    SendRobotTo(ruins);
    EXPECT_EQ(essence - 22, Essence());
    const std::int64_t pieces = Pieces();
    Wait(Seconds(9));
    EnterAgain();
    TapOn(ruins);
    EXPECT_TRUE(StepUntil([] { return !IsAnyRobotAtWork(); }));
    EXPECT_EQ(pieces + 33, Pieces());

    // The bubble comes back by itself and offers the next step.
    SendRobotTo(ruins);
    EXPECT_EQ(essence - 22 - 50, Essence());
    Wait(Seconds(6));
    EnterAgain();
    TapOn(ruins);
    EXPECT_TRUE(StepUntil([] { return Chunks() == 124; }));
    StepUntil([] { return Nimb::Game::FindLeftovers(Services()).empty(); });
    EXPECT_EQ("", Nimb::Game::FindLeftovers(Services()));
    EnterAgain();
    EXPECT_EQ(124u, Chunks());
}

}
