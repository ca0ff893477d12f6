/*
 * Builds a popup with two offers for the same token, one paid by watching an ad and one with
 * crystals. TimeOffer makes either from a name, a side, a colour and an operation, and the popup's
 * presenter finds images, counts and buttons through those names.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CashShopParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// Sells what comes back with time, such as the tokens for playing with others.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr Vector2 timeOffer{484, 470};

ScreenPart TimeOffer(std::string_view name, float side, std::string_view color, std::string_view operation) {
    // 24 stay free on each side: 484 - 48 = 436. The price face and the tap area are both made
    // from this size.
    const Vector2 button{timeOffer.x - 48, 116};
    ScreenPart offer{std::string(name)}, tap("Tap");
    // The tap area is a part of its own, added last, so that it lies over the price face and takes
    // the touch for it.
    tap.At({0.5f, 0}, {0, 24}, button).With("TouchArea", "{}");
    PaysOnClick(tap, ".:UITimeCurrencyPurchasePopupPresenter", operation);
    // Side is -1 or 1. Moving each centre by half of width plus gap leaves exactly one gap between
    // the two offers.
    return offer.At({0.5f, 0}, {side * (timeOffer.x + gap) / 2, 40}, timeOffer)
        .With("UIImage", Plate(inner, 36))
        .Add(ScreenPart("Image")
                 .At({0.5f, 1}, {-44, -36}, {190, 190})
                 .With("UIImage", Picture("Icon_Currency_MultiPlayToken", white)))
        .Add(Told("Count", {text, 72, "MiddleLeft"}).At({0.5f, 1}, {132, -86}, {120, 90}))
        .Add(CashShopParts::PriceFace(button, color).With("UITimeCurrencyPurchaseButton", R"({"_button":"@"})"))
        .Add(std::move(tap));
}

ScreenPart TimeCurrencyPopup() {
    // This local name hides the colour of the same name from ScreenKit within the function.
    ScreenPart paper = Card({1072, 660});
    paper.Add(Told("Title", {text, 44, "MiddleLeft"}).At({0, 1}, {56, -36}, {840, 76}))
        .Add(TimeOffer("Film", -1, blue, "HandleOnClickAdPurchaseButton"))
        .Add(TimeOffer("Crystals", 1, orange, "HandleOnClickCrystalPurchaseButton"));
    // The purse is added to the popup and not to the card, so its path is "Purse" without "Card/".
    // The offers' names "Film" and "Crystals" are part of the paths too.
    return Popup(
               "UITimeCurrencyPurchasePopupPresenter",
               R"({"_titleText":"Card/Title","_showTopCurrencyListBehaviour":"Purse","_adCurrencyImage":"Card/Film/Image",
"_crystalCurrencyImage":"Card/Crystals/Image","_adRewardCountText":"Card/Film/Count",
"_crystalRewardCountText":"Card/Crystals/Count","_adRewardPurchaseButton":"Card/Film/Buy",
"_crystalRewardPurchaseButton":"Card/Crystals/Buy"})",
               std::move(paper))
        .Add(ScreenPart("Purse")
                 .At({0.5f, 0.5f}, {0, 384}, {1200, 112})
                 .With("ShowTopCurrencyListBehaviour",
                       R"({"_container":"@","_childAlignment":"MiddleCenter","_useExternalCurrencyType":true})"));
}

const RegisterScreens timeCurrencies([](ScreenFolder& screens) {
    screens.Add("UITimeCurrencyPurchasePopup", TimeCurrencyPopup());
});

}

}
