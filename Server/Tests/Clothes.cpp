/*
 * Plays through the costume shop, the wardrobe and the profile popup by tapping texts, invoking
 * buttons and striking Escape, then compares the appearance record, the costume inventory and the
 * wallet with what those taps should have caused. A test takes the appearance before it acts,
 * changes that copy by hand into the expected one, and waits until the record agrees. Some tests
 * delay one server call, so that the player has moved on before its answer comes. A second fixture
 * sets the time just before a store closes. Both log in before their tests begin.
 */
#include "Base/Time/Clock.h"
#include "Base/Types/TimeParsing.h"
#include "Engine/Objects/ObjectContext.h"
#include "Engine/Objects/Templates.h"
#include "Features/Profiles/Wardrobe/MypoCustomizeEventBus.h"
#include "Features/Shop/Costumes/OpenCostumeShopActionBehaviour.h"
#include "Features/Shop/Costumes/UICostumeShopPurchasePopupPresenter.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Game/Hud/Profiles/UserProfilePopupOpener.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Openers/Screens.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

// By the buttons of the shop for clothes and of the wardrobe.
class Clothes : public WholeGameTest {
protected:
    void SetUp() override { Login(); }

    // Returns a copy, so a look taken before the purchase stays as it was while the record behind
    // it changes.
    static PipoCostumeAppearance Looks() { return *Services().Resolve<Model::MypoRecord>().PipoCostumeAppearance; }
    // Asks the checker that quest conditions go through, rather than counting the inventory. Only
    // the current progress is read, so the threshold of 4 need not be reached for two counts to be
    // compared.
    static std::int64_t CountForQuests() {
        const Base::PlayCondition condition(std::vector<std::string>{"PipoCostumeItemCount", ">=", "4"});
        return Services().Resolve<Nimb::Game::IAccountConditionChecker>().GetProgress(condition).Current;
    }
    // Finds a button by its registered name and invokes it directly. The assertion leaves this
    // helper before a missing button would be dereferenced, which is also why it returns nothing:
    // ASSERT_TRUE needs a void function.
    static void Press(const char* button) {
        const auto* found = Services().Resolve<Framework::SceneObjectRegistry>().TryGet(button);
        ASSERT_TRUE(found) << button;
        found->GetComponent<Button>()->OnClick.Invoke();
        Rest();
    }
    // The wait may run out without failing by itself. The comparison after it then fails and
    // prints what was left over.
    static void ExpectRest() {
        StepUntil([] { return Nimb::Game::FindLeftovers(Services()).empty(); });
        EXPECT_EQ("", Nimb::Game::FindLeftovers(Services()));
    }
};

// He leaves the hair out of the purchase, and keeps his own.
TEST_F(Clothes, AreWornByWhoBuysThem) {
    // The piece put on by touching "150" below.
    constexpr CostumeItemKey coat(2022);
    const PipoCostumeAppearance before = Looks();
    const std::int64_t owned = CountForQuests();
    Press("CostumesButton");
    Touch("150");
    Touch("Hair");
    Touch("70");
    Touch("Buy");
    // The first "Buy" opens a popup with a cell for each chosen piece. The cell is reached upwards
    // from the text of the hair, and its remove button is called on the presenter, so the second
    // "Buy" pays for the coat alone.
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Spikes"); }));
    Fingers::Find("Spikes")
        ->GetComponentInParent<Nimb::Game::UICostumeShopPurchaseCellPresenter>()
        ->HandleOnClickRemoveButton();
    Touch("Buy");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("New clothes!"); }));
    Rest();
    // The two strokes are parted by a rest, so that the second meets the screen which the first
    // has left behind.
    SyntheticInput::Strike(Key::Escape);
    Rest();
    SyntheticInput::Strike(Key::Escape);
    ExpectRest();

    // Built from the look before the shop. The hair tried on there must not show, although it was
    // worn in the preview.
    PipoCostumeAppearance expected = before;
    expected.Equip(PipoFashionPartType::Coat, coat);
    EXPECT_EQ(expected, Looks());
    EXPECT_EQ(owned + 1, CountForQuests()) << "Whether he wears it or not.";
    // The coat costs 150 out of 20,000, which leaves 19,850. Had the hair for 70 been charged too,
    // 19,780 would be left.
    EXPECT_EQ(BlockPiece(19'850), Services().Resolve<Model::WalletRecord>().BlockPiece.Total());
    // After a new login the same look must come back, which a change made only in the running
    // client would not survive.
    Login();
    EXPECT_EQ(expected, Looks());
    const auto& bag = Services().Resolve<Model::CostumeItemInventory>();
    // What he wore before is still owned, though the coat is now worn.
    EXPECT_TRUE(bag.HasItem(before.TopItemKey.Value()) && bag.HasItem(before.BottomItemKey.Value()));
}

// Purchases must reach the inventory even if the panels that started them are removed before the
// server answers.
TEST_F(Clothes, AreInTheBagAlsoWhenTheShopIsGoneByThen) {
    Press("CostumesButton");
    for (const char* button : {"150", "Buy"}) Touch(button);
    // Has to be set before the tap, as it slows the request which the tap sends. The delay of
    // 1,500 ms leaves time to remove the panels.
    Post("/control/faults?path=BuyItemFromStore&delay=1500");
    Fingers::Tap("Buy");
    // One short frame lets the purchase start without waiting for its end.
    FrameLoop::Run(0.02f);
    Services().Resolve<Framework::PanelStack>().RemoveAllImmediateWithoutPersistentPanel();
    const auto isBought = [] {
        return Services().Resolve<Model::CostumeItemInventory>().HasItem(CostumeItemKey(2022));
    };
    // Shows that the panels went first. If the piece were there by now, the wait below would prove
    // nothing about a late answer.
    ASSERT_FALSE(isBought()) << "The answer is still on its way.";
    ASSERT_TRUE(StepUntil(isBought));
    ExpectLoginToAgree();
}

// He goes from the wardrobe straight into the shop, while the server is still busy with what he took off.
TEST_F(Clothes, LieOverWhatTheWardrobeHasJustSaved) {
    PipoCostumeAppearance expected = Looks();
    const CostumeItemKey hair = expected.HairItemKey.Value();
    // Gives the test its own shop opener on the button's object, so that it can be executed at a
    // chosen frame.
    auto& toShop = InstantiateComponent2<Nimb::Game::OpenCostumeShopActionBehaviour>(
        Services(), *Services().Resolve<Framework::SceneObjectRegistry>().TryGet("CostumesButton"));
    Services().Resolve<Nimb::Game::IMypoCustomizePopupOpener>().OpenAsync({});
    ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("UIMypoCustomizePopup"); }));
    Rest();
    // The popup has a container of its own, and its event bus is resolved from there, not from the
    // global services. Clicking the piece he is wearing takes it off.
    Scenes::FindObject("UIMypoCustomizePopup")
        ->GetComponent<ObjectContext>()
        ->GetContainer()
        .Resolve<Nimb::Game::MypoCustomizeEventBus>()
        .OnClickCostumeItem(hair);
    // Set before Escape, since leaving the wardrobe is what sends the new look. The shop then
    // opens within that second.
    Post("/control/faults?path=UpdateMypoAppearance&delay=1000");
    SyntheticInput::Strike(Key::Escape);
    FrameLoop::Run(0.02f);
    toShop.Execute();
    Touch("150");
    Touch("Buy");
    Touch("Buy");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("New clothes!"); }));
    // Both changes must be in the result. A shop that started from the look before the wardrobe
    // would bring the hair back along with the coat.
    expected.UnEquip(PipoFashionPartType::Hair);
    expected.Equip(PipoFashionPartType::Coat, CostumeItemKey(2022));
    EXPECT_EQ(expected, Looks());
}

// The card to share shows him as he looks by then.
TEST_F(Clothes, AreSavedOnTheWayBackToTheProfile) {
    PipoCostumeAppearance expected = Looks();
    Services().Resolve<Nimb::Game::IUserProfilePopupOpener>().OpenAsync(
        Services().Resolve<Model::UserRecord>().Mid, true, true, Nimb::Game::UserProfileTabType::Profile);
    Touch("My Pipo");
    const SceneObject& popup = *Scenes::FindObject("UIMyProfilePopup");
    popup.GetComponent<ObjectContext>()->GetContainer().Resolve<Nimb::Game::MypoCustomizeEventBus>().OnClickCostumeItem(
        expected.HairItemKey.Value());
    // No save button is touched. Changing the tab has to be enough to save the look, and the
    // record is awaited below because the answer takes time.
    popup.GetComponent<Nimb::Game::IUIUserProfilePopupInterface>()->SelectTab(Nimb::Game::UserProfileTabType::Share);
    expected.UnEquip(PipoFashionPartType::Hair);
    EXPECT_TRUE(StepUntil([&] { return Looks() == expected; }));
    const auto* photo = popup.GetTransform().Find("Card/Share/Picture/Photo")->Owner().GetComponent<RawImage>();
    // The picture is made after the tab has opened, so its texture is awaited and not expected at
    // once.
    EXPECT_TRUE(StepUntil([&] { return photo->Texture.Get(); }));
    ExpectLoginToAgree();
}

// The summer store closes while he looks at the others.
class LastSummerClothes : public Clothes {
protected:
    // The time is set before the login, five minutes before midnight at an offset of eight hours
    // behind UTC.
    void SetUp() override {
        now = ClockUtils::ParseDateTime("2030-09-30T23:55:00-08:00");
        Login();
    }
};

TEST_F(LastSummerClothes, GoBackWhenTheirStoreCloses) {
    Press("CostumesButton");
    Touch("150");
    Touch("Hair");
    Wait(Seconds(600));
    // Moves the client's clock offset by the same 600 seconds, that is 600,000 ms. From 23:55 this
    // leads to 00:05 on the first of October.
    Services().Resolve<IClockAdjustable>().AdjustOffsetMs += Milliseconds(Seconds(600)).GetValue();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Shop closed"); }));
    Touch("OK");
    // The coat he had tried on is no longer offered and no longer worn, so "Buy" finds nothing to
    // pay for.
    EXPECT_FALSE(Fingers::Find("150"));
    Touch("Buy");
    EXPECT_TRUE(Fingers::Find("You wear nothing new."));
    SyntheticInput::Strike(Key::Escape);
    ExpectRest();
}

TEST_F(Clothes, LeaveNobodyHalfDressed) {
    // Only the bottom differs from the look he came with. The coat is tried on and given up again,
    // so the top he wore before it must return with the new trousers.
    PipoCostumeAppearance expected = Looks();
    expected.Equip(PipoFashionPartType::Bottom, CostumeItemKey(2020));
    Press("CostumesButton");
    Touch("150");
    // The trousers, in place of the coat.
    Touch("80");
    Touch("Buy");
    Touch("Buy");
    EXPECT_TRUE(StepUntil([&] { return Looks() == expected; }));

    ASSERT_TRUE(StepUntil([] { return Fingers::Find("To the wardrobe"); }));
    Rest();
    // The way to the wardrobe is offered after the purchase. One Escape from there must leave
    // nothing behind.
    Touch("To the wardrobe");
    EXPECT_TRUE(Scenes::FindObject("UIMypoCustomizePopup"));
    SyntheticInput::Strike(Key::Escape);
    ExpectRest();
}

}
