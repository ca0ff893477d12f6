#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/ShopTest.h"

namespace Nimb::Server {

// The first tap opens something, whose price may lie under the second one.
class DoubleTaps : public ShopTest {
protected:
    static std::pair<Crystal, BlockPiece> Purse() {
        const auto& wallet = Services().Resolve<Model::WalletRecord>();
        return {wallet.Crystal.Total(), wallet.BlockPiece.Total()};
    }
    static void Frames(int count) {
        while (count-- > 0) FrameLoop::Run(0.02f);
    }
    static void ClosePopups() {
        ASSERT_TRUE(StepUntil([] {
            const bool isOpen = Services().Resolve<Framework::PopupStack>().Count() > 0;
            if (isOpen) SyntheticInput::Strike(Key::Escape);
            Frames(10);
            return !isOpen;
        }));
    }
    // Where the cards of a screen are, and nothing that leads to others.
    static void TapAllOver(const char* screen) {
        const Vector2Int size = GraphicsDevice::Current().ScreenSize();
        const auto purse = Purse();
        const int panels = Services().Resolve<Framework::PanelStack>().Count();
        for (const float y : {0.2f, 0.35f, 0.5f, 0.65f}) {
            for (float x = 0.15f; x < 0.9f; x += 0.1f) {
                const Vector2 place{x * static_cast<float>(size.x), y * static_cast<float>(size.y)};
                SyntheticInput::Tap(place);
                Frames(18);
                SyntheticInput::Tap(place);
                Frames(10);
                ASSERT_EQ(purse, Purse()) << screen << " at " << x << ", " << y;
                ClosePopups();
                ASSERT_EQ(panels, Services().Resolve<Framework::PanelStack>().Count()) << screen;
            }
        }
    }
};

TEST_F(DoubleTaps, BuyNothingUnseen) {
    ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [](Saves::Player& player) {
        player.mutable_veskpass()->set_isactivatedveskpass(true);
        player.mutable_veskpass()->set_finalfreerewardedlevel(1);
        player.mutable_veskpass()->set_finalspecialrewardlevel(1);
    });
    Login();
    Scenes::FindObject("Mission")->GetComponent<Button>()->Click();
    Touch("Tap to go on");
    Touch("Season");
    TapAllOver("Pass");
    SyntheticInput::Strike(Key::Escape);
    EXPECT_EQ("", WaitForRest());
    Open(CashShopTabKey::HotDeal);
    TapAllOver("Shop");
    SyntheticInput::Strike(Key::Escape);
    EXPECT_EQ("", WaitForRest());
    Touch("Blocks");
    TapAllOver("Machines");
}

}
