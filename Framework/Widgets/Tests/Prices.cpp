/*
 * Checks price models, purchase buttons, the price of a wait, lists of currencies and the timer
 * for the next token. Most tests add a widget to a screen, change the clock, the displayed records
 * or the fake shop, and look for the resulting text with Find. Where a value reaches the screen
 * through a coroutine or an animation, Frames or Pass has to run before the text is looked for.
 * Tests of models and of item keys need no widget.
 */
#include "Engine/Injection/SignalBus.h"
#include "Framework/Widgets/Currencies/BlockPieceOverrideBehaviour.h"
#include "Framework/Widgets/Currencies/TopCurrencyListOpener.h"
#include "Framework/Widgets/Currencies/UICurrencyTypeUtils.h"
#include "Framework/Widgets/Currencies/UITimeCurrencyRechargeTimer.h"
#include "Framework/Widgets/Prices/UIElementTimePrice.h"
#include "Framework/Widgets/Prices/UIPurchaseButtonElement.h"
#include "Framework/Widgets/Tests/ShopOfTest.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Framework {

namespace {

using PriceTest = ShopTest;
using FsmState = UIPurchaseButtonElement::FsmState;

TEST_F(PriceTest, ModelsKnowWhatIsMissingAndHowToPay) {
    const Price price(ItemCurrencyType::Crystal, 300);
    const auto model = PurchasePriceModel::Currency(price, 120, 500);
    // 300 asked less 120 owned leaves 180; the original price of 500 plays no part.
    EXPECT_EQ(180, model.InsufficientAmount);
    // Owning exactly the price is enough.
    EXPECT_TRUE(PurchasePriceModel::Currency(price, 300).IsEnough());
    EXPECT_EQ(UICurrencyType::Crystal, model.GetUICurrencyType());
    EXPECT_EQ(Protocol::GACHA_PAY_KIND_CRYSTAL, model.GetProtoGachaPayKind());
    const auto ticket = PurchasePriceModel::FunctionalItem({FunctionalItemKey(1), 1}, 5);
    EXPECT_TRUE(ticket.IsEnough());
    EXPECT_EQ(UICurrencyType::SpecialBlockGachaTicket, ticket.GetUICurrencyType());
    EXPECT_EQ(Protocol::GACHA_PAY_KIND_GACHA_TICKET, ticket.GetProtoGachaPayKind());
    // Cash and tour tokens have no pay kind in the protocol, so asking for one throws instead of
    // giving a default.
    EXPECT_THROW(PurchasePriceModel::Cash("$5").GetProtoGachaPayKind(), ArgumentOutOfRangeException);
    const Price tokens(ItemCurrencyType::TourToken, 1);
    EXPECT_THROW(PurchasePriceModel::Currency(tokens, 0).GetProtoGachaPayKind(), ArgumentOutOfRangeException);
}

TEST_F(PriceTest, ButtonsShowWhatTheyCost) {
    auto& button = AddWidget<UIPurchaseButtonElement>("Buy");
    const Price price(ItemCurrencyType::Crystal, 1300);
    // Nothing is owned here, yet price, original price and icon are shown all the same.
    button.SetUpPrice(PurchasePriceModel::Currency(price, 0, 2600), "Two left", PriceIcon::Shown);
    EXPECT_TRUE(Find("1,300"));
    EXPECT_TRUE(Find("2,600"));
    EXPECT_TRUE(Find("Two left"));
    EXPECT_EQ(FsmState::PriceWithPurchaseInfo, button.FSMState());
    // Checked before the next set-up; the icon was asked for once, by the currency of the price.
    EXPECT_THAT(shop.AskedIcons, testing::ElementsAre(price.Type));
    button.SetUpPrice(PurchasePriceModel::Currency(price, 0), "", PriceIcon::Hidden);
    // The new model has no original price, so the text of the last one must be hidden.
    EXPECT_FALSE(Find("2,600"));

    button.SetUpPrice(PurchasePriceModel::Advertisement(), PaidVeskPass::Active);
    EXPECT_EQ(FsmState::Pass, button.FSMState());
    button.SetUpPrice(PurchasePriceModel::Advertisement(), PaidVeskPass::None);
    EXPECT_EQ(FsmState::Advertisement, button.FSMState());
    // A price in items has no state in this overload, whatever the pass.
    EXPECT_THROW(button.SetUpPrice(PurchasePriceModel::FunctionalItem({}, 0), PaidVeskPass::None),
                 ArgumentOutOfRangeException);
    button.SetUpDisablePrice("Sold out");
    EXPECT_TRUE(Find("Sold out"));
    EXPECT_FALSE(button.PriceModel);
    button.SetUpBadge(UIPriceBadgeElement::ViewType::Discount, 30);
    // The button has no Badge flag, so SetUpBadge chooses the empty badge and the percentage does
    // not appear.
    EXPECT_FALSE(Find("30%"));
    button.ResetAdditionalInfo();
}

TEST_F(PriceTest, EndingAWaitGetsCheaperUntilItIsOver) {
    auto& price = AddWidget<UIElementTimePrice>("TimePrice");
    // The remaining 30 s lie between the table rows for 0 s and 60 s and cost 5, the price of the
    // upper row.
    price.StartUpdate(clock.Time + Seconds(30));
    EXPECT_TRUE(Find("5"));
    // One second past the end, so that the next tick draws the final price and ends the updates.
    Pass(Seconds(31));
    Frames(15);
    EXPECT_TRUE(Find("0"));
    EXPECT_FALSE(Find("5"));
}

TEST_F(PriceTest, TheNewestListOfCurrenciesCoversTheOthers) {
    // The two parts of the amount are shown as their sum, 1000 + 234.
    display.Crystal.Set({1000, 234});
    auto& opener = Get<TopCurrencyListOpener>();
    RectTransform& parent = Get<UILayerManager>()[UILayerType::TopCurrencyList];
    const auto currencies = UICurrencyType::Crystal | UICurrencyType::BlockPiece;
    const Handle<UITopCurrencyList> first = opener.Show(currencies, Alignment::UpperRight, parent);
    EXPECT_TRUE(Find("1,234"));
    std::vector<UICurrencyType> shown;
    // The list also holds elements for currencies that were not asked for; these are inactive and
    // left out.
    for (const auto& element : first->Elements()) {
        if (element.SceneObject->IsActiveSelf()) shown.push_back(element.CurrencyType);
    }
    // The order is that of the list, not the one in which the flags were combined.
    EXPECT_THAT(shown, testing::ElementsAre(UICurrencyType::BlockPiece, UICurrencyType::Crystal));

    const Handle<UITopCurrencyList> second = opener.Show(currencies, Alignment::UpperRight, parent);
    EXPECT_FALSE(first->Owner().IsActiveSelf());
    // A list for a gain flow leaves the one below it visible, unlike Show, which has just hidden
    // the first.
    const Handle<UITopCurrencyList> gain = opener.ShowForGainFlow(currencies, Alignment::UpperRight, parent);
    EXPECT_TRUE(second->Owner().IsActiveSelf());
    opener.Hide(gain);
    // Hiding the gain list must not uncover the first, as the second still covers it.
    EXPECT_FALSE(first->Owner().IsActiveSelf());
    opener.Hide(second);
    EXPECT_TRUE(first->Owner().IsActiveSelf());

    // The popup sits in a box so that the test can destroy its parent rather than the popup
    // itself. The list beside it must end with it and uncover the first again.
    auto& popup = SceneObject::Create<RectTransform>("Popup", &SceneObject::Create<RectTransform>("Box", &parent));
    ShowTopCurrencyListBeside(popup, opener, currencies, Alignment::UpperRight);
    EXPECT_FALSE(first->Owner().IsActiveSelf());
    Destroy(&popup.Parent()->Owner());
    Frames(2);
    EXPECT_TRUE(first->Owner().IsActiveSelf());
    first->SetSeasonBlockMileage(SeasonCurrencyKey("BlockMileage_1"));
    first->UpdateCurrenciesShow(UICurrencyType::SeasonBlockMileage);
    EXPECT_TRUE(Find("1,200"));
    // The list follows the observable amount without another call to update it, given some frames.
    shop.SeasonAmount.Set(1500);
    Frames(10);
    EXPECT_TRUE(Find("1,500"));
    opener.Hide(first);
}

TEST_F(PriceTest, SomeCurrenciesStandForItems) {
    const auto& items = Get<FunctionalItemTable>();
    using UICurrencyTypeUtils::ToItemKey;
    EXPECT_EQ(ItemKey(TimeCurrencyType::MultiPlayToken), ToItemKey(UICurrencyType::MultiPlayToken, items));
    EXPECT_EQ(ItemKey(FunctionalItemKey(6)), ToItemKey(UICurrencyType::NameChangeTicket, items));
    // None of these names a single item: no currency, a season currency whose key is not in the
    // flag, and two currencies at once.
    for (const auto none : {UICurrencyType::None, UICurrencyType::SeasonBlockMileage,
                            UICurrencyType::Crystal | UICurrencyType::BlockPiece}) {
        EXPECT_THROW(ToItemKey(none, items), ArgumentException);
    }
}

TEST_F(PriceTest, OnlyWhoeverBeganItEndsAPreviewOfBlockPieces) {
    AddWidget<BlockPieceOverrideBehaviour>("BlockPieces");
    auto& signals = Get<SignalBus>();
    // Compared by identity, so two plain objects are enough to play the callers.
    const Object caller, other;
    signals.Fire(UIBlockPieceOverrideSignal{BlockPiece(2000), BlockPiece(1000), const_cast<Object*>(&caller)});
    Frames(6);
    EXPECT_TRUE(Find("1,000"));
    // Comes from another caller than the preview, so the overriding amount has to stay.
    signals.Fire(UIBlockPieceOverrideRestoreSignal{const_cast<Object*>(&other)});
    EXPECT_TRUE(Find("1,000"));
    signals.Fire(UIBlockPieceOverrideRestoreSignal{const_cast<Object*>(&caller)});
    EXPECT_FALSE(Find("1,000"));
}

TEST_F(PriceTest, TheTimeToTheNextTokenIsHiddenWhenThereIsNoRoom) {
    shop.NextRechargeTime = clock.Time + Seconds(60);
    auto& timer = *AddWidget<UITimeCurrencyRechargeTimer>("Recharge").GetComponentInChildren<UIElementTimer>();
    EXPECT_TRUE(timer.Owner().IsActiveSelf());
    shop.IsTokenFull = true;
    // The flag above notifies nobody; the change of the displayed amount makes the widget ask for
    // the state again.
    display.MultiPlayToken.Set(MultiPlayToken(5));
    EXPECT_FALSE(timer.Owner().IsActiveSelf());
}

}

}
