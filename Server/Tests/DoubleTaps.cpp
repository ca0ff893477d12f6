#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/RecordCollection.h"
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
        auto& popups = Services().Resolve<Framework::PopupStack>();
        int quiet = 0;
        // Some are only on their way.
        ASSERT_TRUE(StepUntil([&] {
            quiet = popups.Count() > 0 ? 0 : quiet + 1;
            popups.CloseAll();
            Frames(5);
            return quiet > 4;
        }));
    }
    // Where the cards of a screen are, and nothing that leads to others.
    static void TapAllOver(const char* screen) {
        const Vector2Int size = GraphicsDevice::Current().ScreenSize();
        const auto purse = Purse();
        const auto& open = Services().Resolve<Framework::PanelStack>();
        ASSERT_TRUE(StepUntil([&] { return open.Count() > 1; })) << screen;
        Rest();
        const int panels = open.Count();
        for (const float y : {0.2f, 0.35f, 0.5f, 0.65f}) {
            for (float x = 0.15f; x < 0.9f; x += 0.1f) {
                const Vector2 place{x * static_cast<float>(size.x), y * static_cast<float>(size.y)};
                SyntheticInput::Tap(place);
                Frames(18);
                SyntheticInput::Tap(place);
                Frames(10);
                ASSERT_EQ(purse, Purse()) << screen << " at " << x << ", " << y;
                ClosePopups();
                ASSERT_EQ(panels, open.Count()) << screen;
            }
        }
    }
};

// The second tap comes as soon as there is something to pay for.
TEST_F(DoubleTaps, BuyNothingThatHasOnlyJustAppeared) {
    const struct {
        std::vector<const char*> Way;
        const char *Appears, *Price;
    } offers[] = {{{"150", "Buy"}, "Buy these clothes?", "Buy"},
                  {{"Play", "Maps", "Coin rush", "Open a room"}, "Name of the room", "Open a room"}};
    const auto describe = [] { return DescribeBelongings(Services().Resolve<Model::RecordCollection>()); };
    const std::string before = describe();
    for (const auto& [way, appears, price] : offers) {
        SCOPED_TRACE(appears);
        if (way.front() == std::string_view("150")) {
            Services()
                .Resolve<Framework::SceneObjectRegistry>()
                .TryGet("CostumesButton")
                ->GetComponent<Button>()
                ->Click();
        }
        for (const char* button : way) {
            ASSERT_TRUE(StepUntil([=] { return Fingers::Find(button); })) << button;
            Rest();
            Fingers::Tap(button);
        }
        ASSERT_TRUE(StepUntil([=] { return Fingers::Find(appears); }));
        Frames(5);
        Fingers::Tap(price);
        Rest();
        EXPECT_TRUE(Fingers::Find(appears));
        ASSERT_TRUE(StepUntil([] {
            if (!Fingers::Find("Walk")) SyntheticInput::Strike(Key::Escape);
            Rest();
            return Fingers::Find("Walk") != nullptr;
        }));
        EXPECT_EQ(before, describe());
    }
}

// The corners of the screen are still on their way out.
TEST_F(DoubleTaps, OpenNothingOfTheVillageInAWalk) {
    Rest();
    Fingers::Tap("Walk");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Jump"); }));
    Fingers::Tap(Services().Resolve<Model::UserRecord>().Name);
    Rest();
    EXPECT_EQ(0, Services().Resolve<Framework::PopupStack>().Count());
}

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
