#include <fmt/format.h>

#include "Content/Art/Screens/BuildingCatalogParts.h"
#include "Content/Art/Screens/HudParts.h"
#include "Content/Art/Screens/Screens.h"

// Where the player chooses what to build.
namespace Nimb::Content {

using namespace HudParts;

namespace BuildingCatalogParts {

namespace {

// Far behind whatever stands before it.
ScreenPart Meadow() {
    return ScreenPart("Meadow")
        .Fill()
        .With("UIImage", Plate(white, 0))
        .With("GradientEffect", R"({"FirstColor":"#8CCBF0FF","SecondColor":"#D8EFF8FF"})")
        .Add(ScreenPart("Grass")
                 .Share({0, 0}, {1, 0.48f})
                 .With("UIImage", Plate(white, 0, R"("RaycastTarget":false)"))
                 .With("GradientEffect", R"({"FirstColor":"#A9DB7CFF","SecondColor":"#8CCB66FF"})"));
}

ScreenPart LeavePanelButton(std::string_view action) {
    ScreenPart button("Leave");
    button.At({0, 1}, {edge, -edge}, {104, 104}).With("UIImage", Plate(paper, 32, shadow)).Add(Glyph("Back", blue, 44));
    return std::move(MakeButton(button, "CatalogLeave", action, "{}", "Execute"));
}

}

std::string Said(std::string_view key) { return Localized(fmt::format("BuildingCatalog.{}", key)); }

ScreenPart Panel(std::string_view component, std::string_view fields, ScreenPart content, std::string_view leave) {
    content.Fill().With("SafeArea", safeArea).Add(LeavePanelButton(leave));
    return ScreenPart("")
        .Fill()
        .With("GlobalUIActiveBehaviour", "{}")
        .With("PanelExitOnBackKeyBehaviour", "{}")
        .With(component, fields)
        .Add(Meadow())
        .Add(std::move(content));
}

ScreenPart Title(float width) {
    return ScreenPart("Title")
        .At({0, 1}, {156, -44}, {width, barHeight})
        .With("UIImage", Plate(paper, barHeight / 2, shadow))
        .Add(ScreenPart("Text")
                 .At({0, 0.5f}, {86, 0}, {width - 116, 52})
                 .With("UIText", FittingWords(text, 34, "MiddleLeft")));
}

ScreenPart SeenIn(ScreenPart part, std::string_view states) {
    std::string active;
    for (const char state : states) {
        active += fmt::format(R"({}{{"Active":{}}})", active.empty() ? "" : ",", state == '1');
    }
    return part.With("SimpleFSMSetActive", fmt::format(R"({{"_target":"@","StateDefs":[{}]}})", active));
}

ScreenPart NewMark(const char* name) {
    return ScreenPart(name)
        .At({1, 1}, {8, 8}, {82, 40})
        .Hidden()
        .With("UIImage", Plate(red, 20, fmt::format("{},{}", R"("RaycastTarget":false)", Border(white, 3))))
        .Add(ScreenPart("Text")
                 .Fill({12, 4})
                 .With("UIText", FittingWords(white, 24, "MiddleCenter"))
                 .With("LocalizedText", Said("New")));
}

}

using namespace BuildingCatalogParts;

namespace {

// Fills what the row and the card leave free.
ScreenPart Preview() {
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
    ScreenPart title = Title(380), sign("Sign");
    sign.At({0, 0.5f}, {28, 0}, {46, 46});
    for (const char* name : {"Special", "Home", "Shop", "Castle"}) {
        sign.Add(ScreenPart(name).Fill().With("UIImage", Picture(fmt::format("Glyph_{}", name), orange)));
    }
    return title.With("UICommonTitlePresenter", R"({"_titleText":"@/Text"})")
        .Add(std::move(MakeStates(sign, "Content/Title/Sign", {"Special", "Home", "Shop", "Castle"})));
}

// What else there is when no blueprint will do.
ScreenPart SuggestionButton(const char* name, const char* id, std::string_view color, std::string_view operation) {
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
    return ScreenPart("Suggestions")
        .At({1, 1}, {-edge, -152}, {728, 500})
        .With("UIImage", Plate(card, 44, shadow))
        .With("SimpleFSMSetActive",
              R"({"_target":"@","StateDefs":[{"Active":false},{"Active":true},{"Active":true},{"Active":false}]})")
        .With("SimpleFSMController", R"({"_fsmListToControl":["@:SimpleFSMSetActive"],
"_transitions":[{"State":0},{"State":1},{"State":2},{"State":3}]})")
        .With("VerticalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":28,"ControlWidth":true,"ControlHeight":true})")
        .Add(SuggestionButton("Magazine", "CatalogMagazine", orange, "HandleOnClickMoveBlueprintMagazineBridge"))
        .Add(SuggestionButton("EmptyPlots", "CatalogEmptyPlots", blue, "HandleOnClickMoveEmptyAttractionCatalog"))
        .Add(SuggestionButton("Challenge", "CatalogChallenge", blue, "HandleOnClickStartCreatorRegister"));
}

ScreenPart NoBlueprints() {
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
    content.Add(Preview())
        .Add(TitleWithSign())
        .Add(Amount("BlockPiece", "Block", orange, {-edge - 12, -55}))
        .Add(Detail())
        .Add(Suggestions())
        .Add(BuildingRow())
        .Add(BlueprintRow())
        .Add(NoBlueprints());
    return Panel(
               "UIBuildingCatalogPanelPresenter",
               R"({"_detail":"Content/Detail","_thumbnailList":"Content/Buildings","_blueprintList":"Content/Blueprints",
"_emptyBlueprintList":"Content/Empty","_buildingPreviewGo":"Content/Preview","_suggestionDetailController":"Content/Suggestions",
"_challengeButton":"Content/Suggestions/Challenge","_emptyPlotsButton":"Content/Suggestions/EmptyPlots",
"_magazineButton":"Content/Suggestions/Magazine","_titleSignController":"Content/Title/Sign","_titlePresenter":"Content/Title"})",
               std::move(content))
        .With("PipelineDefComponent",
              Pipes({Pipe("BlockPieceChangePlugDef", "",
                          R"({"type":"SetCurrencyTextWithTweenActionDef","Text":"Content/BlockPiece/Amount"})")}))
        .With("PipelineDefGroupComponent", R"({"_pipelineDefBehaviours":["."]})")
        .With("ScenePipelineSystemBehaviour", R"({"_pipelineDefGroup":"."})")
        .With("BuildingCatalogPanelInstaller", "{}");
}

const RegisterScreens buildingCatalog([](ScreenFolder& screens) {
    screens.Add("UIBuildingCatalogPanel", CatalogPanel());
});

}

}
