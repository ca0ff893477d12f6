/*
 * Builds the popup that shows one block in large, with buttons to page to its neighbours, and
 * registers it. The detail itself comes from BlockDetail; the presenter at the root gets it, the
 * buttons and the season's badge by their paths below "Card".
 */
#include "Content/Art/Screens/CollectionParts.h"
#include "Content/Art/Screens/Screens.h"

// Blocks in large.
namespace Nimb::Content {

using namespace CollectionParts;

namespace {

constexpr std::string_view popup = ".:UIBlockDetailPopupPresenter";

ScreenPart BlockDetailPopup() {
    // The card is larger than the detail by 28 on each side, so 1000 in height leaves 944. The
    // page buttons are placed outside the card.
    constexpr float side = 28, height = 1000;
    ScreenPart pages("Card");
    pages.At({0.5f, 0.5f}, {}, {detailWidth + side * 2, height})
        .With("UIImage", Plate(card, 40, shadow))
        .Add(BlockDetail("Card/Detail", height - side * 2).At({0.5f, 0.5f}, {}, {detailWidth, height - side * 2}))
        .Add(Image("Season").At({0, 1}, {-20, 20}, {110, 110}))
        .Add(PageButton("Previous", 0, popup, "OnClickPrevious").At({0, 0.5f}, {-128, 0}, {104, 104}))
        .Add(PageButton("Next", 1, popup, "OnClickNext").At({1, 0.5f}, {128, 0}, {104, 104}))
        .Add(CloseButton());
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("UIBlockDetailPopupPresenter", R"({"_detailPresenter":"Card/Detail","_previousButtonGo":"Card/Previous",
"_nextButtonGo":"Card/Next","_seasonBadge":"Card/Season"})")
        .Add(std::move(pages));
}

const RegisterScreens blockDetails([](ScreenFolder& screens) {
    screens.Add("UIBlockDetailPopup", BlockDetailPopup());
});

}

}
