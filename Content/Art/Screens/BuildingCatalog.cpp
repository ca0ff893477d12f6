/*
 * Puts together the panel in which a building and its blueprint are chosen. CatalogPanel gathers
 * the preview, title, rows, card and suggestions in one Content, and the presenter gets the paths
 * to the parts that it works with. Those paths follow the names of the parts, both here and in the
 * functions from BuildingCatalogParts. The suggestion buttons call the same presenter at the root
 * of the panel.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BuildingCatalogParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// Where the player chooses what to build.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace BuildingCatalogParts;

namespace {

// Fills what the row and the card leave free.
ScreenPart Preview() {
    // Takes 792 off the width and 430 off the height. Moved by -396 and 65, the part keeps its
    // left edge and leaves 792 free at the right, 215 - 65 = 150 above and 215 + 65 = 280 below.
    return ScreenPart("Preview")
        .Fill({792, 430}, {-396, 65})
        .Add(ScreenPart("Building")
                 .Fill()
                 .With("RawImage", "{}")
                 .With("PreviewSelfRotateBehaviour", "{}")
                 .With("BuildingPreviewImage",
                       R"({"_settingsOverride":"BuildingPictureSettings","_option":{"ActiveSegmentSkin":true}})"))
        .Add(ScreenPart("Locked")
                 .At({0.5f, 0}, {0, 24}, {96, 96})
                 .Hidden()
                 .With("UIImage", Plate("#1F3140A0", 48, R"("RaycastTarget":false)"))
                 .Add(Glyph("Lock", white, 40)));
}

ScreenPart TitleWithSign() {
    ScreenPart title = SignedTitle(380), sign("Sign");
    sign.At({0, 0.5f}, {28, 0}, {46, 46});
    // Each name is a state and also the end of the name of a picture: Home needs Glyph_Home. The
    // list for MakeStates has to hold the same names.
    for (const char* name : {"Special", "Home", "Shop", "Castle"}) {
        sign.Add(ScreenPart(name).Fill().With("UIImage", Picture(fmt::format("Glyph_{}", name), orange)));
    }
    return title.With("UICommonTitlePresenter", R"({"_titleText":"@/Text"})")
        .Add(std::move(MakeStates(sign, "Content/Title/Sign", {"Special", "Home", "Shop", "Castle"})));
}

// What else there is when no blueprint will do.
ScreenPart SuggestionButton(const char* name, const char* id, std::string_view color, std::string_view operation) {
    // The name serves the part, its words and the path in the presenter: Magazine leads to
    // "BuildingCatalog.SuggestionMagazine" and "Content/Suggestions/Magazine".
    ScreenPart button(name);
    button.With("UIImage", Plate(color, 32, shadow))
        .With("LayoutElement", R"({"PreferredWidth":656,"PreferredHeight":116})")
        .With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"{}"}})", id))
        .Add(ScreenPart("Label")
                 .Fill({40, 20})
                 .With("UIText", FittingWords(white, 38, "MiddleCenter"))
                 .With("LocalizedText", Said(fmt::format("Suggestion{}", name))));
    return std::move(CallsOnClick(button, ".:UIBuildingCatalogPanelPresenter", operation));
}

ScreenPart Suggestions() {
    constexpr States sides{"Entry", "ChallengeToCome", "ChallengeCompleted", "Nothing"};
    // The card switches itself: it is seen in the two challenge states, and gone in Entry and
    // Nothing. Three buttons take 3 * 116 + 2 * 28 = 404 of the 500. A button that is switched off
    // takes no room, and the others move to the middle.
    return ScreenPart("Suggestions")
        .At({1, 1}, {-edge, -152}, {728, 500})
        .With("UIImage", Plate(card, 44, shadow))
        .With("SimpleFSMSetActive", sides.Seen("@", {"ChallengeToCome", "ChallengeCompleted"}))
        .With("SimpleFSMController", sides.Switch({"@:SimpleFSMSetActive"}))
        .With("VerticalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":28,"ControlWidth":true,"ControlHeight":true})")
        .Add(SuggestionButton("Magazine", "CatalogMagazine", orange, "HandleOnClickMoveBlueprintMagazineBridge"))
        .Add(SuggestionButton("EmptyPlots", "CatalogEmptyPlots", blue, "HandleOnClickMoveEmptyAttractionCatalog"))
        .Add(SuggestionButton("Challenge", "CatalogChallenge", blue, "HandleOnClickStartCreatorRegister"));
}

ScreenPart NoBlueprints() {
    // Starts hidden, and the presenter reaches it as _emptyBlueprintList.
    return ScreenPart("Empty")
        .At({0.5f, 0}, {0, 100}, {760, 96})
        .Hidden()
        .With("UIImage", Plate(paper, 48, shadow))
        .Add(ScreenPart("Text")
                 .Fill({60, 20})
                 .With("UIText", FittingWords(text, 32, "MiddleCenter"))
                 .With("LocalizedText", Said("Empty")));
}

ScreenPart CatalogPanel() {
    ScreenPart content("Content");
    // The preview comes first so that the rest is drawn over it, and the words for an empty list
    // come last, after the row of blueprints.
    content.Add(Preview())
        .Add(TitleWithSign())
        .Add(Amount("BlockPiece", "Block", orange, {-edge - 12, -55}))
        .Add(Detail())
        .Add(Suggestions())
        .Add(BuildingRow())
        .Add(BlueprintRow())
        .Add(NoBlueprints());
    // The pipe has the same key as the Amount above, "BlockPiece", so the two have to change
    // together.
    return ConnectPipes(
               MeadowPanel(
                   "UIBuildingCatalogPanelPresenter",
                   R"({"_detail":"Content/Detail","_thumbnailList":"Content/Buildings","_blueprintList":"Content/Blueprints",
"_emptyBlueprintList":"Content/Empty","_buildingPreviewGo":"Content/Preview","_suggestionDetailController":"Content/Suggestions",
"_challengeButton":"Content/Suggestions/Challenge","_emptyPlotsButton":"Content/Suggestions/EmptyPlots",
"_magazineButton":"Content/Suggestions/Magazine","_titleSignController":"Content/Title/Sign","_titlePresenter":"Content/Title"})",
                   std::move(content)),
               {AmountPipe("BlockPiece")})
        .With("BuildingCatalogPanelInstaller", "{}");
}

const RegisterScreens buildingCatalog([](ScreenFolder& screens) {
    screens.Add("UIBuildingCatalogPanel", CatalogPanel());
});

}

// Stands outside the unnamed namespace because the bridge panel takes its words from here as well.
// "Empty" becomes "BuildingCatalog.Empty" before it is localized.
std::string BuildingCatalogParts::Said(std::string_view key) {
    return Localized(fmt::format("BuildingCatalog.{}", key));
}

}
