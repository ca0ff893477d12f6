#include "Base/Geometry/CoordTranslator.h"
#include "Features/Production/Shops/ShopProductionSummarizeService.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"
#include "World/Taps/TapDispatcher.h"

namespace Nimb::Server {

// Over the sample village, whose shops have been at work for a minute.
class BubblesOverTheVillage : public WholeGameTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(EnterVillage());
        Wait(Seconds(60));
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<Nimb::Game::InterruptionManager>().AnyReserved(); }));
    }
    static const Model::SegmentRecordSet& Buildings() {
        return Services().Resolve<Model::VillageRecord>().SegmentRecordSet;
    }
    static BlockPiece Pieces() { return Services().Resolve<Model::WalletRecord>().BlockPiece.Total(); }
    static BlockPiece Receivable() {
        BlockPiece sum;
        for (const auto& shop : Buildings().Shops()) {
            const auto& summaries = Services().Resolve<Nimb::Game::ShopProductionSummarizeService>();
            sum = sum + summaries.Summarize(shop->Guid).ReceivableBlockPiece;
        }
        return sum;
    }
    static void TapOn(const Model::SegmentRecord& building) {
        const Vector3 above = Services().Resolve<Base::ICoordTranslator>().ToFloating(building.Center()).ToUnit3F(500);
        Services().Resolve<Nimb::Game::TapDispatcher>().Tap({above, Vector3::Down});
    }
};

TEST_F(BubblesOverTheVillage, CollectFromAllShopsAtOnce) {
    const BlockPiece before = Pieces(), receivable = Receivable();
    ASSERT_GT(receivable, BlockPiece());
    // Until the shop is drawn, a tap finds nothing there.
    ASSERT_TRUE(StepUntil([&] {
        TapOn(Buildings().First(Base::BuildingKey("sBakery")));
        return Pieces() > before;
    }));
    EXPECT_GE(Pieces(), before + receivable);
    EXPECT_EQ(BlockPiece(), Receivable());
    // The purse follows when the coins have arrived.
    const auto& shown = Services().Resolve<Model::DisplayRecordValue>();
    EXPECT_TRUE(StepUntil([&] { return shown.BlockPiece.Get().Total() == Pieces(); }));
}

}
