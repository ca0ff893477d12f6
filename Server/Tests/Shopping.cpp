#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Openers/Shops.h"
#include "Game/Rules/Collections/BlockUnlockedChecker.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Items/Inventories.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// By the buttons of the shop.
class Shopping : public WholeGameTest {
protected:
    void SetUp() override { Login(); }
    static void Login() {
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<InterruptionManager>().AnyReserved(); }));
    }
    static void Rest() {
        for (int i = 0; i < 40; ++i) FrameLoop::Run(0.02f);
    }
    static void Touch(const char* shown) {
        ASSERT_TRUE(StepUntil([=] { return Fingers::Find(shown); })) << shown;
        Rest();
        Fingers::Tap(shown);
        Rest();
    }
    static void Open(CashShopTabKey tab) {
        const auto opening = Services().Resolve<ICashShopOpener>().OpenAsync(VisitCashShopSource::CashShopButton, tab);
        ASSERT_TRUE(StepUntil([&] { return opening.IsCompleted(); }));
        opening.GetResult();
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("For you"); }));
        Rest();
    }
    static void Leave() {
        SyntheticInput::Strike(Key::Escape);
        StepUntil([] { return FindLeftovers(Services()).empty(); });
        EXPECT_EQ("", FindLeftovers(Services()));
    }
    static BlockPiece Pieces() { return Services().Resolve<Model::WalletRecord>().BlockPiece.Total(); }
};

TEST_F(Shopping, BringsNewBlocks) {
    const BlockKey roof(244);
    EXPECT_FALSE(Services().Resolve<IBlockUnlockedChecker>().IsUnlocked(roof));
    Open(CashShopTabKey::HotDeal);
    Touch("Blue roofs");
    Touch("800");
    EXPECT_TRUE(StepUntil([] { return Pieces() == BlockPiece(19'200); }));
    EXPECT_TRUE(Services().Resolve<IBlockUnlockedChecker>().IsUnlocked(roof));
}

}
