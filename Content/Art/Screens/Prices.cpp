/*
 * Stacks prices, a notice, a counter and a button to buy into one view, and writes a settings
 * asset with the colours of the currencies. The view's presenter sits at the root and gets its
 * parts by path. The price pattern, the notice, the counter and the button start hidden, so a part
 * that is needed has to be shown when the view is filled. Taps on the steps go to the counter, and
 * a tap on the button goes to the view.
 */
#include <fmt/format.h>

#include "Base/Types/CurrencyTypes.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// What something costs, in popups that ask whether the player wants it.
namespace Nimb::Content {

using namespace ScreenKit;
using Base::ItemCurrencyType;

namespace {

constexpr std::string_view centeredRow = R"({"ChildAlignment":"MiddleCenter","Spacing":14})";

ScreenPart Icon() {
    return ScreenPart("Icon")
        .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
        .With("LayoutElement", R"({"PreferredWidth":44,"PreferredHeight":44})");
}

ScreenPart Amount(std::string_view color) {
    return ScreenPart("Amount").With("UIText", Words("0", color, 32, "MiddleCenter"));
}

// Hidden because the view takes it as the template for its prices. The icon's 44 with 8 above and
// below makes 60, so corners of 30 give the plate round ends.
ScreenPart PriceItem() {
    return ScreenPart("Price")
        .Hidden()
        .With("UIImage", Plate(white, 30, R"("RaycastTarget":false)"))
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":8,"Padding":{"Left":14,"Right":20,"Top":8,"Bottom":8}})")
        .With("UICommonPopupPriceItemPresenter", R"({"_bg":"@","_icon":"@/Icon","_price":"@/Amount"})")
        .Add(Icon())
        .Add(Amount(text));
}

// The name serves as label too, and Count finds the button by it. The sign of the amount picks the
// operation and the rest is the argument: -10 calls OnClickMinus with 10, and 1 calls OnClickPlus
// with 1. The target is a path from the root, so Count must remain a direct child of the view.
ScreenPart Step(const char* name, int amount) {
    return ScreenPart(name)
        .With("UIImage", Plate("#EFF3F1FF", 18))
        .With("LayoutElement", R"({"PreferredWidth":84,"PreferredHeight":68})")
        .With("Button",
              fmt::format(R"({{"TargetGraphic":"@","OnClick":{{"calls":[{{"target":"Count:UIElementPlusMinusInput",
"operation":"{}","argument":{}}}]}}}})",
                          amount > 0 ? "OnClickPlus" : "OnClickMinus", std::abs(amount)))
        .Add(ScreenPart("Label").Fill().With("UIText", Words(name, calm, 30, "MiddleCenter")));
}

ScreenPart Count() {
    return ScreenPart("Count")
        .Hidden()
        .With("HorizontalLayoutGroup", centeredRow)
        .With("UIElementPlusMinusInput", R"({"_text":"@/Value","_minus10Button":"@/-10","_minusButton":"@/-",
"_plusButton":"@/+","_plus10Button":"@/+10"})")
        .Add(Step("-10", -10))
        .Add(Step("-", -1))
        .Add(ScreenPart("Value")
                 .With("UIText", Words("0", text, 40, "MiddleCenter"))
                 .With("LayoutElement", R"({"PreferredWidth":110,"PreferredHeight":68})"))
        .Add(Step("+", 1))
        .Add(Step("+10", 10));
}

// On the blue plate the price is white, and pale red when the player has not enough.
ScreenPart BuyButton() {
    return ScreenPart("Buy")
        .Hidden()
        .With("UIImage", Plate(blue, 24, shadow))
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":24,"Padding":{"Left":36,"Right":36,"Top":14,"Bottom":14}})")
        .With(
            "Button",
            R"({"TargetGraphic":"@","OnClick":{"calls":[{"target":".:UICommonPopupPriceView","operation":"HandleOnClickBuy"}]}})")
        .With("HastyTapFilter", "{}")
        .Add(ScreenPart("Text").With("UIText", Words("", white, 32, "MiddleCenter")))
        .Add(ScreenPart("Price")
                 .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":8})")
                 .With("UIElementPrice", fmt::format(R"({{"_currencyIcon":"@/Icon","_amountText":"@/Amount",
"_enoughColor":"{}","_overrideNotEnoughColor":true,"_notEnoughColor":"#FFC9C2FF"}})",
                                                     white))
                 .Add(Icon())
                 .Add(Amount(white)));
}

ScreenPart PriceView() {
    return ScreenPart("")
        .With("VerticalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":20,"Padding":{"Top":10,"Bottom":6}})")
        .With("UICommonPopupPriceView",
              R"({"_priceTemplate":"Prices/Price","_noticeText":"Notice","_plusMinus":"Count","_buyPrice":"Buy/Price",
"_buttonBuy":"Buy","_buttonBuyText":"Buy/Text"})")
        .Add(ScreenPart("Prices").With("HorizontalLayoutGroup", centeredRow).Add(PriceItem()))
        .Add(ScreenPart("Notice").Hidden().With("UIText", Words("", orange, 26, "MiddleCenter")))
        .Add(Count())
        .Add(BuyButton());
}

// One entry of the catalog. The currency is written as the number of its enum value, so the entry
// follows when the enum is renumbered. The amount has the same colour in all entries; they differ
// in the background.
std::string ColorsOf(ItemCurrencyType currency, std::string_view background) {
    return fmt::format(
        R"({{"Key":{{"Type":"Currency","Value":{}}},"PriceInfo":{{"BgColor":"{}","AmountColor":"{}"}}}})",
        static_cast<int>(currency), background, text);
}

void WritePrices(ScreenFolder& screens) {
    using enum ItemCurrencyType;
    screens.Add("UICommonPopupPriceView", PriceView());
    // Each entry needs its own pair of braces in the list of items. A fifth currency takes a fifth
    // pair as well, since fmt drops surplus arguments without a word.
    screens.Art.AddSettings(
        {"CommonPopupPriceUIInfoCatalog"}, "CommonPopupPriceUIInfoCatalog",
        fmt::format(R"({{"Default":{{"BgColor":"#EFF3F1FF","AmountColor":"{}"}},"_items":[{},{},{},{}]}})", text,
                    ColorsOf(GreenEssence, "#DDF1E0FF"), ColorsOf(BlockPiece, "#FCEBD1FF"),
                    ColorsOf(Crystal, "#DCEDFBFF"), ColorsOf(FreeCrystal, "#DCEDFBFF")));
}

const RegisterScreens prices(&WritePrices);

}

}
