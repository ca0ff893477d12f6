/*
 * Builds the panel that leads to the book of blocks or the book of Pipos, and registers it as a
 * screen. One function makes a card for either book; the panel sets both cards in a row below a
 * title plate, then hands their counts, gauges and dots to the presenter as paths in JSON. Those
 * paths are plain strings, so a part that is renamed or moved needs its paths changed as well.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CollectionParts.h"
#include "Content/Art/Screens/Screens.h"

// The ways into the books.
namespace Nimb::Content {

using namespace CollectionParts;

namespace {

constexpr Vector2 cardSize{540, 460};

// At the left (0) or the right (1) end of the row.
ScreenPart Way(const char* name, float end, std::string_view picture, std::string_view color,
               std::string_view operation) {
    // The name goes into more than the part: Blocks also gives the Id CollectionBridgeBlocks, the
    // words under Collections.Blocks and the paths Content/Ways/Blocks in BridgePanel.
    ScreenPart way(name), gauge = Gauge("Gauge", {cardSize.x - 100, 24});
    way.At({end, 0.5f}, {}, cardSize)
        .With("UIImage", Plate(card, 44, shadow))
        .With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"CollectionBridge{}"}})", name))
        .Add(ScreenPart("Window")
                 .At({0.5f, 1}, {0, -24}, {cardSize.x - 48, 236})
                 .With("UIImage", Plate(color, 30, unseen))
                 .Add(ScreenPart("Picture").At({0.5f, 0.5f}, {}, {220, 220}).With("UIImage", Picture(picture, white))))
        .Add(Says("Title", fmt::format("Collections.{}", name), {text, 40, "MiddleLeft"})
                 .At({0, 0}, {50, 104}, {280, 60}))
        .Add(ScreenPart("Count")
                 .At({1, 0}, {-50, 104}, {150, 60})
                 .With("UIText", FittingWords(muted, 34, "MiddleRight"))
                 .With("UIElementAmount", R"({"Text":"@","keepColor":true})"))
        .Add(std::move(gauge.At({0.5f, 0}, {0, 56}, {cardSize.x - 100, 24})))
        .Add(NewMark("New"))
        .Add(Dot("Green", green));
    // The dot before the colon is the root of the screen, so the click reaches the presenter of
    // the panel and not the card.
    return std::move(CallsOnClick(way, ".:UICollectingBookBridgePanelPresenter", operation));
}

ScreenPart BridgePanel() {
    ScreenPart content("Content"), ways("Ways"), top("Top"),
        title = SignedPlate("Title", "Collection", "Collections.Title", 380);
    // Two cards of 540 and 48 between them make 1128. The cards hold to the ends of the row, so
    // the gap comes from this sum alone.
    ways.At({0.5f, 0.5f}, {0, -30}, {2 * cardSize.x + 48, cardSize.y})
        .Add(Way("Blocks", 0, "Package_Locomotive", "#FFE7C6FF", "OpenCollectingBookPanel"))
        .Add(Way("Pipos", 1, "Residents_OldTown", "#D6EFDCFF", "OpenPipoCollection"));
    top.At({0, 1}, {156, -44}, {380, 80}).Add(std::move(title.Fill().With("CanvasGroup", "{}")));
    content.Add(std::move(top)).Add(std::move(ways));
    return MeadowPanel("UICollectingBookBridgePanelPresenter",
                       R"({"_specialBlockCollectionCount":"Content/Ways/Blocks/Count",
"_pipoCollectionCount":"Content/Ways/Pipos/Count","_specialBlockCollectionProgressBar":"Content/Ways/Blocks/Gauge/Fill",
"_pipoCollectionProgressBar":"Content/Ways/Pipos/Gauge/Fill","_specialBlockNewDotGo":"Content/Ways/Blocks/New",
"_specialBlockGreenDotGo":"Content/Ways/Blocks/Green","_pipoNewDotGo":"Content/Ways/Pipos/New",
"_pipoGreenDotGo":"Content/Ways/Pipos/Green","_bridgeDirection":"."})",
                       std::move(content), "BackKeyInvokeActionBehaviour")
        .With("UIBridgeDirection", R"({"interval":60,"duration":0.25,"distance":120,"_enterEaseType":"OutCubic",
"_exitEaseType":"InCubic","_titleTransform":"Content/Top/Title","_titleCanvasGroup":"Content/Top/Title",
"_categoryAnimations":[{"_target":"Content/Ways/Blocks"},{"_target":"Content/Ways/Pipos"}]})");
}

// The builder is handed over while static objects are set up, so nothing here calls it by name.
const RegisterScreens collectionBridge([](ScreenFolder& screens) {
    screens.Add("UICollectingBookBridgePanel", BridgePanel());
});

}

}
