/*
 * Plays somebody who taps on without looking, and checks that the purse changes by one purchase or
 * not at all. A test finds its way by the labels on the buttons, taps again after a set number of
 * frames, and compares the wallet from before with the wallet after. Between two rounds popups and
 * screens are closed, or the next tap would land on what is left open. Where something must be on
 * sale again, the saved player is changed first, and the login that follows brings the change into
 * the game.
 */
#include <fmt/ranges.h>

#include "Engine/Native/NativePanel.h"
#include "Features/Shop/TimeCurrencies/TimeCurrencyPurchasePopupOpener.h"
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

using namespace Nimb::Game;

// The first tap opens something, whose price may lie under the second one.
class DoubleTaps : public ShopTest {
protected:
    // Serves as a snapshot and as a difference, so amounts may be negative. A field that is not
    // named stays 0, and {} means that nothing may change.
    struct Money {
        std::int64_t Crystals = 0, Pieces = 0, Mileage = 0;
        bool operator==(const Money&) const = default;
    };
    // Copies the numbers out, so that an earlier purse stays as it was while the wallet goes on
    // changing.
    static Money Purse() {
        const auto& wallet = Services().Resolve<Model::WalletRecord>();
        return {wallet.Crystal.GetTotalValue(), wallet.BlockPiece.GetTotalValue(), wallet.BlockMileage.GetValue()};
    }
    // Goes on in steps of 0.02, so 18 frames add up to 0.36. A count of 0 runs none.
    static void Frames(int count) {
        while (count-- > 0) FrameLoop::Run(0.02f);
    }
    // Done after five looks in a row without a popup, with five frames after each look. A popup
    // that turns up after four quiet looks sets the count back to 0. A failed ASSERT leaves this
    // helper but not the test that called it.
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
        // More than one panel must be on the stack before the taps begin, or they would go to the
        // screen beneath.
        ASSERT_TRUE(StepUntil([&] { return open.Count() > 1; })) << screen;
        Rest();
        // Counted after the rest, as the number that each later tap has to leave unchanged.
        const int panels = open.Count();
        for (const float y : {0.2f, 0.35f, 0.5f, 0.65f}) {
            // Eight columns, from 0.15 to 0.85 of the width, in four rows: 32 places. On a screen
            // 1000 wide the first column lies at 150.
            for (float x = 0.15f; x < 0.9f; x += 0.1f) {
                const Vector2 place{x * static_cast<float>(size.x), y * static_cast<float>(size.y)};
                SyntheticInput::Tap(place);
                Frames(18);
                SyntheticInput::Tap(place);
                Frames(10);
                // Compared before the popups are closed, so that a failure names the very place
                // whose second tap paid.
                ASSERT_EQ(purse, Purse()) << screen << " at " << x << ", " << y;
                ClosePopups();
                ASSERT_EQ(panels, open.Count()) << screen;
            }
        }
    }
};

// The second tap comes as soon as there is something to pay for.
TEST_F(DoubleTaps, BuyNothingThatHasOnlyJustAppeared) {
    // The buttons of Way are tapped in order, Appears is a text on what the last of them opens,
    // and Price is the label that is tapped right after that.
    const struct {
        std::vector<const char*> Way;
        const char *Appears, *Price;
    } offers[] = {{{"150", "Buy"}, "Buy these clothes?", "Buy"},
                  {{"Play", "Maps", "Coin rush", "Open a room"}, "Name of the room", "Open a room"}};
    // Describes the whole collection of records, so that a thing gained shows up as well as money
    // spent.
    const auto describe = [] { return DescribeBelongings(Services().Resolve<Model::RecordCollection>()); };
    const std::string before = describe();
    for (const auto& [way, appears, price] : offers) {
        SCOPED_TRACE(appears);
        // Compared as text, since two const char* would compare addresses. The way that begins
        // with a price needs the costumes opened first.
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
        // Five frames is too soon for the price to count. The text must still be there after the
        // rest, which shows that the tap neither bought nor closed anything.
        Frames(5);
        Fingers::Tap(price);
        Rest();
        EXPECT_TRUE(Fingers::Find(appears));
        ASSERT_TRUE(StepUntil([] {
            // Looks before it strikes, so that no Escape is sent once the village with its Walk
            // button is back.
            if (!Fingers::Find("Walk")) SyntheticInput::Strike(Key::Escape);
            Rest();
            return Fingers::Find("Walk") != nullptr;
        }));
        EXPECT_EQ(before, describe());
    }
}

// Takes every card at three speeds and expects the purse to change by exactly its gain. With 500
// crystals and a gain of -20 there must be 480 left; 460 would be a second purchase.
TEST_F(DoubleTaps, BuyOneThingAtMost) {
    // What the last one of these changes for whoever taps on.
    const struct {
        // The first entry names an object of the scene, those between are labels to touch, and the
        // last is the one tapped on and on. A way with a single entry has no object to start from.
        std::vector<const char*> Way;
        Money Gain;
    } cards[] = {
        {{"ShopButton", "Currency", "20"}, {.Crystals = -20, .Pieces = 1000}},
        {{"ShopButton", "Currency", "100 crystals"}, {}},
        {{"ShopButton", "Currency", "550 crystals"}, {}},
        {{"ShopButton", "Currency", "1,200 crystals"}, {}},
        {{"ShopButton", "For you", "Tracks", "400"}, {.Pieces = -400}},
        {{"ShopButton", "Blocks", "Blue roofs", "800"}, {.Pieces = -800}},
        {{"ShopButton", "Monthly deal", "₩4,900"}, {}},
        {{"ShopButton", "Membership", "Pay after 7 days"}, {}},
        {{"ShopButton", "Membership", "60"}, {.Crystals = -60}},
        {{"CostumesButton", "150", "Buy", "Buy"}, {.Pieces = -150}},
        {{"BuildButton", "Attractions", "Look for blueprints", "Academy", "A green town", "Windmill", "Buy"},
         {.Pieces = -100}},
        {{"BlockButton", "Railway machine", "Draw"}, {.Crystals = -30, .Mileage = 5}},
        {{"BlockButton", "Railway machine", "Mileage shop", "Straight track", "Exchange"}, {.Mileage = -4}},
        {{"MissionButton", "Season", "Unlock", "34"}, {.Crystals = -34}},
        // For Play tokens, in a popup that stays open.
        {{"10"}, {.Crystals = -10}},
    };
    const std::string mid = Services().Resolve<Model::UserRecord>().Mid.ToString();
    // Empty in the first round, which keeps the prepared player here. The later rounds start from
    // that copy, so what the round before bought is for sale again.
    std::optional<Saves::Player> first;
    for (const int frames : {10, 20, 35}) {
        // All is on sale again.
        ChangePlayer(mid, [&](Saves::Player& player) {
            if (first) player = *first;
            for (auto& currency : *player.mutable_world()->mutable_currencyinfos()) {
                if (currency.currencytype() != Protocol::ProtoCurrencyType::BlockMileage) continue;
                // The draw comes before the exchange in the list and adds 5, which makes 14. That
                // would pay for three exchanges at 4, so a second one could not fail for want of
                // mileage and would show.
                currency.set_totalamount(9);
                currency.set_freeamount(9);
            }
            player.clear_memberships();
            player.mutable_veskpass()->set_isactivatedveskpass(true);
            player.mutable_veskpass()->set_veskpassexp(65);
            first = player;
        });
        Login();
        for (const auto& [way, gain] : cards) {
            SCOPED_TRACE(fmt::format("{}, {}", fmt::join(way, ", "), frames));
            // Taken anew for each card, because the cards before it have already spent from the
            // same purse.
            const Money before = Purse();
            if (way.size() == 1) {
                Services().Resolve<TimeCurrencyPurchasePopupOpener>().OpenAsync(TimeCurrencyType::MultiPlayToken);
            } else {
                const auto& buttons = Services().Resolve<Framework::SceneObjectRegistry>();
                buttons.TryGet(way.front())->GetComponent<Button>()->Click();
            }
            // Leaves out the first and the last entry: of "ShopButton", "Currency", "20" it
            // touches "Currency" alone. Written as i + 1 < size, so that nothing is subtracted
            // from an unsigned size.
            for (std::size_t i = 1; i + 1 < way.size(); ++i) Touch(way[i]);
            TapFourTimes(way.back(), frames);
            const Money after = Purse();
            EXPECT_EQ(before.Crystals + gain.Crystals, after.Crystals);
            EXPECT_EQ(before.Pieces + gain.Pieces, after.Pieces);
            EXPECT_EQ(before.Mileage + gain.Mileage, after.Mileage);
            // The next way starts from its first button again, so the screens of this one have to
            // go.
            LeaveScreens();
        }
    }
}

// The cards of the shop lie below the answers.
TEST_F(DoubleTaps, BuyNothingBehindWhatTheyTapAway) {
    Open(CashShopTabKey::Currency);
    const Money before = Purse();
    for (const auto& [card, frames] : {std::pair{"100 crystals", 10}, {"550 crystals", 20}, {"1,200 crystals", 35}}) {
        SCOPED_TRACE(card);
        Touch(card);
        // The first tap answers and the others fall on whatever lies there afterwards. A panel
        // still open at the end would mean that one of them had chosen a card.
        TapFourTimes("Cancel", frames);
        EXPECT_FALSE(NativePanel::IsAnyOpen());
        Touch(card);
        Touch("Pay later");
        TapFourTimes("OK", frames);
        EXPECT_FALSE(NativePanel::IsAnyOpen());
        EXPECT_EQ(before, Purse());
    }
}

// The corners of the screen are still on their way out.
TEST_F(DoubleTaps, OpenNothingOfTheVillageInAWalk) {
    Rest();
    Fingers::Tap("Walk");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Jump"); }));
    // There is no rest before this tap, since after one the corners would be gone and the test
    // would prove nothing.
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
    // The name goes into the messages of a failure. The screen itself has to be opened before the
    // call.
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
