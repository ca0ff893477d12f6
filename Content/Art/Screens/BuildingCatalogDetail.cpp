/*
 * Builds the panel that tells of one building, as a tree of parts whose components get their
 * settings as JSON text. Detail puts the smaller parts together, and Fields binds them by path to
 * the presenter that fills them. The paths are plain strings in which "@" is the part itself, so
 * renaming or moving a part means changing each path that leads to it. The unlock state comes in
 * through a pipeline that sets the panel's own state controller, and this in turn shows one of the
 * four actions at the bottom.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BuildingCatalogParts.h"
#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/ScreenKit.h"

// All that there is to know of a building, and what the player can do with it.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

using namespace BuildingCatalogParts;

// Click handlers reach the presenter by this full path, so the part made by Detail has to lie
// under the panel's Content with its name unchanged.
constexpr std::string_view detail = "Content/Detail:UIBuildingCatalogDetailPresenter";
// The width is that of the panel without a margin of 36 on either side: 728 - 2 * 36 = 656.
constexpr float width = 656, buttonHeight = 116;
constexpr Vector2 topLeft{0, 1}, topRight{1, 1};

// The position counts from the top left corner with y pointing up, so whatever lies further down
// has a more negative y.
ScreenPart Line(const char* name, Vector2 position, Vector2 size, std::string_view color, float fontSize) {
    return ScreenPart(name).At(topLeft, position, size).With("UIText", FittingWords(color, fontSize, "MiddleLeft"));
}

// The signs are those that fly to the player once it is built.
ScreenPart Gain(const char* name, std::string_view icon, std::string_view word) {
    // No size is given here, because the layout group in Gains stretches its children to (656 - 2
    // * 16) / 3 = 208 each. The texts reach to 84 + 116 = 200, so a fourth gain or a wider text
    // would not fit.
    return ScreenPart(name)
        .With("UIImage", Plate(inner, 24, unseen))
        .Add(ScreenPart("Icon").At({0, 0.5f}, {10, 0}, {64, 64}).With("UIImage", Picture(icon, white)))
        .Add(ScreenPart("Text").At({0, 0.5f}, {84, 13}, {116, 42}).With("UIText", FittingWords(text, 30, "MiddleLeft")))
        .Add(ScreenPart("Word")
                 .At({0, 0.5f}, {84, -20}, {116, 28})
                 .With("UIText", FittingWords(muted, 20, "MiddleLeft"))
                 .With("LocalizedText", Said(word)));
}

// Happiness has a presenter of its own that is given the text, while the amounts of the other two
// are bound in Fields straight to their Text parts.
ScreenPart Gains() {
    return ScreenPart("Gains")
        .At({0.5f, 1}, {0, -232}, {width, 84})
        .With("HorizontalLayoutGroup", R"({"Spacing":16,"ExpandWidth":true,"ExpandHeight":true})")
        .Add(Gain("Essence", "Icon_Currency_GreenEssence", "GainEssence"))
        .Add(Gain("Master", "Icon_Misc_VeskMasterExp", "GainMaster"))
        .Add(Gain("Happiness", "Icon_Misc_HappinessPoint", "GainHappiness")
                 .With("UIElementBuildAcquirementPresenter", R"({"_happinessPointAmountText":"@/Text"})"));
}

// The blocks of a blueprint, and whether the player lacks special ones.
ScreenPart Blocks() {
    // BlockAmounts makes the outer part, and the warning and the button are hung into it, which is
    // why Fields finds the warning at Blocks/Missing. The warning ends at 330 + 44 = 374 and the
    // button begins at 656 - 210 = 446.
    ScreenPart blocks = BlockAmounts("Blocks"), all("All"), missing("Missing");
    all.At({1, 0.5f}, {}, {210, 96})
        .With("UIImage", Plate("#FFFFFF01", 24))
        .Add(ScreenPart("Label")
                 .At({1, 0.5f}, {-62, 0}, {140, 44})
                 .With("UIText", FittingWords(calm, 28, "MiddleRight"))
                 .With("LocalizedText", Said("Blocks")))
        .Add(ScreenPart("Next").At({1, 0.5f}, {-16, 0}, {44, 44}).With("UIImage", Picture("Glyph_Next", calm)));
    // This changes the part in place, so it has to happen before the part is moved into the outer
    // one.
    CallsOnClick(all, detail, "OnClickBlockInfo");
    missing.At({0, 0.5f}, {330, 0}, {44, 44}).With("UIImage", Picture("Glyph_Info", red));
    return blocks.At({0.5f, 1}, {0, -338}, {width, 96}).Add(std::move(missing)).Add(std::move(all));
}

// State 0 draws the cell at 0.4 of its alpha and state 1 in full, and the cell's presenter gets
// the controller that switches between them. The pipeline loads the picture into the Portrait
// child, which therefore needs its asynchronous image component.
ScreenPart PipoCell(int index) {
    ScreenPart cell(fmt::format("Pipo{}", index));
    cell.With("UIImage", Plate("#CDE9F5FF", 24))
        .With("LayoutElement", R"({"PreferredWidth":104,"PreferredHeight":104})")
        .With("CanvasGroup", "{}")
        .With("SimpleFSMCanvasGroupAlpha", R"({"_target":"@","StateDefs":[{"Alpha":0.4},{"Alpha":1}]})")
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMCanvasGroupAlpha"}))
        .With("PipelineDefComponent",
              Pipes({Pipe("PipoPortraitPlugDef", "",
                          R"({"type":"SetRawImageAsyncActionDef","ImageAsync":"@/Portrait"})")}))
        .With("SceneObjectGroup", "{}")
        .With("UIPipoCellPresenter",
              R"({"_selectedEffect":"@","_pipelineDefComponent":"@","_unlockFSMController":"@"})")
        .Add(ScreenPart("Portrait")
                 .Fill({8, 8})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("UIElementRawImageAsync", R"({"_image":"@"})"));
    // The handler is named relative to the cell, so that each cell calls its own presenter and not
    // one shared by all.
    return std::move(CallsOnClick(cell, "@:UIPipoCellPresenter", "HandleOnClick"));
}

// Pipos and Fields both count up to this number, which keeps the cells and the paths to them in
// step. Five cells take 5 * 104 + 4 * 16 = 584 of the 656, while six would take 704.
constexpr int pipoCount = 5;

// This strip is also that of Blocks: the middle of both lies 334 + 104 / 2 = 338 + 96 / 2 = 386
// below the top edge. Moving one without the other makes the panel jump between buildings and
// blueprints.
ScreenPart Pipos() {
    ScreenPart pipos("Pipos");
    pipos.At({0.5f, 1}, {0, -334}, {width, 104})
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleLeft","Spacing":16})");
    for (int i = 0; i < pipoCount; ++i) pipos.Add(PipoCell(i));
    return pipos;
}

// There is room for one of them.
ScreenPart Action(const char* name, const std::vector<std::string_view>& states) {
    // The actions lie on the same spot, so no two of them may share a state. Together they name
    // all seven unlock states once: four for Conditions and one each for Unlock, Build and
    // GoToBuilding. A new action also has to be listed in the Switch of Detail, or nothing would
    // drive it.
    return unlockStates.Show(ScreenPart(name).At({0.5f, 0}, {0, 36}, {width, buttonHeight}), states);
}

// The name serves three times: as the name of the part, as the key of its label, and in the path
// by which Detail switches it.
ScreenPart ActionButton(const char* name, std::string_view state, std::string_view color, std::string_view operation) {
    ScreenPart action = Action(name, {state});
    action.With("UIImage", Plate(color, 32, shadow))
        .Add(ScreenPart("Label")
                 .Fill({40, 20})
                 .With("UIText", FittingWords(white, 42, "MiddleCenter"))
                 .With("LocalizedText", Said(name)));
    return std::move(CallsOnClick(action, detail, operation));
}

// Both colors are the same, so the amount stays white even when the player has too little; the
// button around it changes its color instead. The line break in the text falls between two fields,
// where JSON allows it.
ScreenPart Price() {
    return ScreenPart("Price")
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":10})")
        .With("UIElementPrice", fmt::format(R"({{"_amountText":"@/Amount","_enoughColor":"{0}",
"_overrideNotEnoughColor":true,"_notEnoughColor":"{0}"}})",
                                            white))
        .Add(ScreenPart("Icon")
                 .With("UIImage", Picture("Glyph_Block", white))
                 .With("LayoutElement", R"({"PreferredWidth":48,"PreferredHeight":48})"))
        .Add(ScreenPart("Amount").With("UIText", Words("", white, 44, "MiddleLeft")));
}

// Pale while the player cannot build it, which it explains when it is pressed.
ScreenPart BuildAction() {
    // Gives an event that sends the button's own controller to a state. With 0 the argument is 0,
    // which is the first color of TwoColors, orange; with 1 it is the locked one.
    const auto change = [](int state) {
        return fmt::format(
            R"({{"calls":[{{"target":"@:SimpleFSMController","operation":"TransitionToState","argument":{}}}]}})",
            state);
    };
    // The button is a child of the action and not the action itself, because each needs a state of
    // its own: the outer part is shown or hidden by the unlock state, the inner one is colored by
    // whether building is possible now. Fields therefore points to Build/Button.
    ScreenPart button("Button");
    button.Fill()
        .With("UIImage", Plate(orange, 32, shadow))
        .With("SimpleFSMGraphicColor", TwoColors(orange, locked))
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":28})")
        .With("UIElementEnableButton",
              fmt::format(R"({{"_button":"@","_enableEvent":{},"_disableEvent":{}}})", change(0), change(1)))
        .With("UIBuildingBuildCostPresenter",
              R"({"_text":"@/Label","_buildCost":"@/Price","_buildCostRoot":"@/Price"})")
        .With("SceneObjectRegisterBehaviour", R"({"Id":"CatalogBuild"})")
        .Add(ScreenPart("Label")
                 .With("UIText", Words("", white, 44, "MiddleRight"))
                 .With("LocalizedText", Said("BuildConstruct")))
        .Add(Price());
    return Action("Build", {"Buildable"}).Add(std::move(CallsOnClick(button, detail, "OnClickBuildButton")));
}

ScreenPart Conditions() {
    // The two small buttons call the presenter on this part and not that of the panel, so the path
    // has to follow the name given to Action below.
    constexpr std::string_view conditions = "Content/Detail/Conditions:UIBuildingUnlockConditionsPresenter";
    ScreenPart goTo("GoTo"), grade("Grade");
    // From the right edge, GoTo covers 16 to 100 and Grade 116 to 180, so Grade begins at 656 -
    // 180 = 476 from the left. The text ends before it, at 100 + 360 = 460.
    goTo.At({1, 0.5f}, {-16, 0}, {84, 84}).With("UIImage", Plate(blue, 42)).Add(Glyph("Next", white, 20));
    grade.At({1, 0.5f}, {-116, 0}, {64, 64}).With("UIImage", Plate(white, 32)).Add(Glyph("Info", blue, 14));
    // LockedByPerkPipoCompleted is left out on purpose of the states: there the Unlock button
    // takes this place.
    return Action("Conditions", {"Locked", "LockedByLevel", "LockedByPerkPipo", "LockedByCreatorGrade"})
        .With("UIImage", Plate(inner, 32, unseen))
        .With(
            "UIBuildingUnlockConditionsPresenter",
            R"({"_unlockConditionText":"@/Text","_goToButton":"@/GoTo","_gradeButton":"@/Grade","_notEnoughColor":"#E8625AFF"})")
        .Add(ScreenPart("Lock").At({0, 0.5f}, {30, 0}, {48, 48}).With("UIImage", Picture("Glyph_Lock", calm)))
        .Add(ScreenPart("Text").At({0, 0.5f}, {100, 0}, {360, 76}).With("UIText", FittingWords(text, 34, "MiddleLeft")))
        .Add(std::move(CallsOnClick(goTo, conditions, "HandleClickGoToButton")))
        .Add(std::move(CallsOnClick(grade, conditions, "HandleClickGradeButton")));
}

ScreenPart Makers() {
    ScreenPart sign("Maker"), makers("Makers");
    // The controller lists four states and no components to drive; the icon component is given it
    // and works with the state. The negative margin of Touch makes the area for the finger larger
    // than the sign of 48.
    sign.At({0, 0.5f}, {}, {48, 48})
        .With("UIImage", Picture("Glyph_Member", blue))
        .With("SimpleFSMController", R"({"_transitions":[{"State":0},{"State":1},{"State":2},{"State":3}]})")
        .With("UIElementHjwIcon", R"({"_simpleFSMController":"@"})")
        .Add(ScreenPart("Touch").Fill({-28, -28}).With("TouchArea", "{}"));
    makers.At(topLeft, {36, -112}, {200, 48})
        .Add(ScreenPart("None"))
        .Add(BlueprintGrade("Stars", 40).At({0, 0.5f}, {}, {200, 40}))
        .Add(std::move(CallsOnClick(sign, detail, "HandleOnClickHjw")));
    // The states bear the names of the children, so a child has to be renamed together with its
    // state. None is an empty part, which leaves the place blank.
    return std::move(MakeStates(makers, "Content/Detail/Makers", {"None", "Stars", "Maker"}));
}

// The button begins at 728 - 36 - 72 = 620 from the left, just past the name, which ends at 36 +
// 560 = 596.
ScreenPart DeleteButton() {
    ScreenPart button("Delete");
    button.At(topRight, {-36, -24}, {72, 72}).With("UIImage", Plate(inner, 36)).Add(Glyph("Trash", red, 34));
    return std::move(CallsOnClick(button, detail, "OnClickDeleteButton"));
}

// Gives the settings of the presenter as one JSON object. Doubled braces come out as single ones,
// and each path has to match a part that Detail adds.
std::string Fields(std::string_view preview) {
    std::string pipos;
    // The comma goes before each path but the first: "@/Pipos/Pipo0","@/Pipos/Pipo1" and so on.
    for (int i = 0; i < pipoCount; ++i) pipos += fmt::format(R"({}"@/Pipos/Pipo{}")", i > 0 ? "," : "", i);
    // The two fields bring their own trailing comma, so the JSON stays valid when there is no
    // preview and both are left out.
    const std::string image =
        preview.empty()
            ? ""
            : fmt::format(R"("_buildingPreviewImage":"{}","_lockedGradientGo":"Content/Preview/Locked",)", preview);
    return fmt::format(R"({{{}"_buildingPipelineDef":"@","_deleteSceneObject":"@/Delete","_titleText":"@/Name",
"_descriptionText":"@/Description","_useGradeFSMController":"@/Makers","_blueprintGrade":"@/Makers/Stars",
"_hjwIcon":"@/Makers/Maker","_buildButton":"@/Build/Button",
"_buildCost":"@/Build/Button","_buildAcquirementPresenter":"@/Gains/Happiness","_unlockConditions":"@/Conditions",
"_greenEssenceReward":"@/Gains/Essence/Text","_veskMasterExpReward":"@/Gains/Master/Text",
"_gainsTitle":"@/Get","_greenEssenceGroup":"@/Gains/Essence","_veskMasterExpGroup":"@/Gains/Master",
"_notEnoughSpecialBlockWarningGo":"@/Blocks/Missing","_blockAmountContainPresenter":"@/Blocks",
"_buildingSizePresenter":"@/Size","_pipoCellPresenters":[{}]}})",
                       image, pipos);
}

}

// The pipeline and the Switch both work on the controller of this part, so the three have to stay
// together. In the text settings of Description, unseen is put in as a bare JSON field between two
// commas, and has to remain a whole field without commas at its ends.
ScreenPart BuildingCatalogParts::Detail(std::string_view preview) {
    return ScreenPart("Detail")
        .At(topRight, {-edge, -152}, {728, 620})
        .With("UIImage", Plate(card, 44, shadow))
        .With("SimpleFSMController",
              unlockStates.Switch({"@/Conditions:SimpleFSMSetActive", "@/Unlock:SimpleFSMSetActive",
                                   "@/Build:SimpleFSMSetActive", "@/GoToBuilding:SimpleFSMSetActive"}))
        .With("PipelineDefComponent", Pipes({Pipe("BuildingUnlockStatePlugDef", "",
                                                  R"({"type":"SetSimpleFSMStateActionDef","FsmControllers":["@"]})")}))
        .With("UIBuildingCatalogDetailPresenter", Fields(preview))
        .Add(Line("Name", {36, -26}, {560, 66}, text, 48))
        .Add(DeleteButton())
        .Add(Makers())
        .Add(ScreenPart("Description")
                 .At(topLeft, {36, -98}, {456, 84})
                 .With("UIText", fmt::format(R"({{"Color":"{}",{},"Style":{{"FontSize":26,"Alignment":"UpperLeft"}}}})",
                                             muted, unseen)))
        .Add(BuildingSize("Size").At(topRight, {-36, -108}, {150, 52}))
        .Add(Line("Get", {36, -188}, {400, 40}, muted, 28).With("LocalizedText", Said("Rewards")))
        .Add(Gains())
        .Add(Blocks())
        .Add(Pipos())
        .Add(Conditions())
        .Add(ActionButton("Unlock", "LockedByPerkPipoCompleted", green, "OnClickUnlockButton"))
        .Add(BuildAction())
        .Add(ActionButton("GoToBuilding", "CanNotBuildMore", blue, "OnClickGoToBuilding"));
}

}
