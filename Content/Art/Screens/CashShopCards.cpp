/*
 * Builds the card that stands for one package in the lists of the shop. The card stacks a picture
 * window, a cover for members, name, description and price, all measured from its upper edge and
 * stretched across its width. It has to stretch because a look, chosen by name from the presets,
 * can change the colours and also the width. DescribeLooks turns the table of looks into the JSON
 * for the preset applier, and Card wires the parts to the cell presenter by path.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CashShopParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// What the shop sells, with a card for each package.
namespace Nimb::Content {

using namespace ScreenKit;
using CashShopParts::cardSize, CashShopParts::PurchaseButton, CashShopParts::Window;

namespace {

// On a card of normal width the window is a square, since its height is this same value and its
// width is the card's less both insets.
constexpr float inset = 24, windowSize = cardSize.x - 2 * inset;
constexpr std::string_view gold = "#E9A521FF";

// Of a card, by the name that packages have for it. The first one is for all that name none.
struct Look {
    // The order of the fields matters twice: the table below fills them by position, and
    // DescribeLooks unpacks them by position. All but the width are string views, so two that are
    // swapped would still compile.
    std::string_view Name, Top, Bottom, Title, Desc;
    float Width = cardSize.x;
};
// A look that gives no width gets that of a normal card. Offer is twice as wide, which is why the
// contents of a card may not have a fixed width.
constexpr Look looks[] = {{"Plain", white, white, text, muted},
                          {"Gift", "#D3F2D6FF", "#9EDDA9FF", "#1F5A34FF", "#33704AFF"},
                          {"Members", "#FFF0C4FF", "#FFCF6EFF", "#6B4205FF", "#7D5313FF"},
                          {"Offer", "#FFD9CFFF", "#FF9F8CFF", "#7C2318FF", "#8E3A2EFF", cardSize.x * 2}};

std::string DescribeLooks() {
    std::string list;
    for (const auto& [name, top, bottom, title, desc, width] : looks) {
        list += fmt::format(R"({}{{"Name":"{}","TopColor":"{}","BottomColor":"{}","TitleTextColor":"{}",
"DescTextColor":"{}","Width":{}}})",
                            list.empty() ? "" : ",", name, top, bottom, title, desc, width);
    }
    return fmt::format(R"({{"_presets":[{}],"_gradientBG":".","_titleText":"Name","_descText":"Desc"}})", list);
}

// As wide as the card allows, and so far below its upper edge.
ScreenPart Across(ScreenPart part, float top, float height) {
    // At sets the pivot on the upper edge, then Share stretches the part from the left to the
    // right end of that edge. The negative width is a difference from the card's: with an inset of
    // 24, a part is 48 narrower than its card, however wide that is.
    const Vector2 upperEdge{0.5f, 1};
    return part.At(upperEdge, {}, {}).Share({0, 1}, {1, 1}, {-2 * inset, height}, {0, -top});
}

// In the lower left corner of the picture.
ScreenPart Corner(const char* name, std::string_view color) {
    return ScreenPart(name)
        .At({0, 0}, {12, 12}, {110, 46})
        .With("UIImage", Plate(color, 23, R"("RaycastTarget":false)"))
        .Add(ScreenPart("Text").Fill({16, 6}).With("UIText", FittingWords(white, 26, "MiddleCenter")));
}

ScreenPart PackageWindow() {
    ScreenPart window = Window(windowSize);
    // The second state fades the window and what is in it to 0.45. The presenter's
    // _dimmedController points to the window, so the controller has to stay on this part.
    return window.With("CanvasGroup", "{}")
        .With("SimpleFSMCanvasGroupAlpha", R"({"_target":"@","StateDefs":[{"Alpha":1},{"Alpha":0.45}]})")
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMCanvasGroupAlpha"}))
        .Add(Corner("Step", blue))
        .Add(Corner("Bonus", green))
        .Add(ScreenPart("Season")
                 .At({0, 0}, {12, 66}, {76, 76})
                 .Hidden()
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"));
}

// Over the picture of what is for members alone: a lock for all others, and a golden frame for them.
ScreenPart MembersCover() {
    // The cover lies beside the window and not inside it, so the fading of the window leaves it
    // alone. The open state has a fully transparent plate, of which just the golden border can be
    // seen.
    ScreenPart cover("Members"), closed("Closed"), open("Open");
    closed.Fill().Add(ScreenPart("Lock")
                          .At({0.5f, 0.5f}, {}, {120, 120})
                          .With("UIImage", Plate(gold, 60, fmt::format("{},{}", unseen, Border(white, 6))))
                          .Add(Glyph("Lock", white, 56)));
    open.Fill().With("UIImage", Plate("#00000000", 26, fmt::format("{},{}", unseen, Border(gold, 8))));
    cover.Hidden().Add(std::move(closed)).Add(std::move(open));
    return std::move(MakeStates(cover, "Members", {"Closed", "Open"}));
}

// On the upper edge of the card.
ScreenPart MembersSign() {
    // The sign is 80 high and raised by 28, so 28 of it stand out above the card and 52 lie on it.
    return ScreenPart("Crown")
        .At({0.5f, 1}, {0, 28}, {80, 80})
        .Hidden()
        .With("UIImage", Plate(gold, 40, fmt::format("{},{},{}", unseen, Border(white, 6), shadow)))
        .Add(Glyph("Member", white, 36));
}

ScreenPart Card() {
    constexpr std::string_view presenter = ".:UICashShopPackageCellPresenter";
    ScreenPart card("");
    card.At({0, 0.5f}, {}, cardSize)
        .With("UIImage", Plate("#FFFDF7FF", 36, shadow))
        .With("GradientEffect", "{}")
        .With("SoundPlayOneShotBehaviour", "{}")
        .With("FullButtonPresetApplier", DescribeLooks())
        .With("UICashShopPackageCellPresenter",
              R"({"_image":"Window/Package","_name":"Name","_desc":"Desc","_labelController":"Window/Label",
"_cashShopPurchaseButton":"Buy","_seasonBadgeImage":"Window/Season","_stepGO":"Window/Step","_stepText":"Window/Step/Text",
"_bonusGO":"Window/Bonus","_bonusAmountText":"Window/Bonus/Text","_newDotGO":"New","_greenDotGO":"Free",
"_payButtonGO":"Tap","_dimmedController":"Window","_buttonPresetApplier":".","_membershipIconGO":"Crown","_membershipCoverController":"Members"})");
    // This is a touch area without a picture, laid over the price at the same place and size. It
    // must be added after the purchase button to lie on top of it. A tap on it calls the same
    // operation as a tap on the card.
    ScreenPart price("Tap");
    price.With("TouchArea", "{}");
    PaysOnClick(price, presenter, "OnClickPurchase");
    // Measured from above, the name ends at 390 + 50, where the description begins. The price
    // starts at the card's height less inset and 104, so it keeps the inset free below it. The "."
    // tells the purchase button that the sound is on the card itself.
    return PaysOnClick(card, presenter, "OnClickPurchase")
        .Add(Across(PackageWindow(), inset, windowSize))
        .Add(Across(MembersCover(), inset, windowSize))
        .Add(Across(Told("Name", {text, 36}), 390, 50))
        .Add(Across(Told("Desc", {muted, 26}), 440, 38))
        .Add(Across(PurchaseButton({windowSize, 104}, blue, "Window", "."), cardSize.y - inset - 104, 104))
        .Add(Across(std::move(price), cardSize.y - inset - 104, 104))
        .Add(MembersSign())
        .Add(Dot("New", red))
        .Add(Dot("Free", green));
}

const RegisterScreens packages([](ScreenFolder& screens) { screens.Add("UICashShopPackageCell", Card()); });

}

}
