/*
 * Builds the screens in which a building is edited, one for free building and one for creator
 * challenges, along with the pieces that other editors can take from BuildModeParts. Activity
 * makes the root with its behaviours, Panel fills "Content" with the buttons and bars, and Ground
 * wraps that content with the wheels and the zones. FreeActivity joins the three and tells the
 * presenter where everything is. Many paths begin with "Ground/Content/", so they hold only while
 * this nesting and the names of the parts stay as they are.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BuildModeParts.h"
#include "Content/Art/Screens/BuildModeWheel.h"
#include "Content/Art/Screens/ConstructRewards.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// The editor of buildings.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace BuildModeParts;

namespace {

// Says what the player wants, and leaves the rest to the activity.
ScreenPart ActionButton(const char* name, std::string_view action, std::string_view sign, std::string_view color) {
    // The name also goes into the registered one: "Leave" becomes "BuildModeLeaveButton". Place
    // and plate are left to the caller, as LeaveBuildingButton shows.
    ScreenPart button(name);
    button.Add(Glyph(sign, color, 44));
    return std::move(MakeButton(button, fmt::format("BuildMode{}Button", name), "ActionButton",
                                fmt::format(R"({{"_actionType":"{}"}})", action), "OnClick"));
}

// Grey while there is nothing to save. Then it tells why.
ScreenPart SaveButton() {
    // Two looks lie in the same place, and the states decide which of them is there. Each has its
    // own click: the orange one sends SaveAndActivate, the grey one asks the panel's presenter to
    // answer.
    ScreenPart ready = SaveLook("Ready", orange), grey = SaveLook("NotYet", "#9DB0BCFF");
    MakeButton(ready, "BuildModeSaveButton", "ActionButton", R"({"_actionType":"SaveAndActivate"})", "OnClick");
    CallsOnClick(grey, ".:UIBuildModePanelPresenter", "HandleOnClickDisableSaveButton");
    ScreenPart save("Save");
    save.At({1, 1}, {-edge, -edge}, {232, 104}).Add(std::move(grey)).Add(std::move(ready));
    // The path must be the one where Panel puts this part, and the names those of the two looks.
    // The presenter's _saveButtonController points to the same place.
    return std::move(MakeStates(save, "Ground/Content/Save", {"NotYet", "Ready"}));
}

// Only the distance from the side is given, as the height is the same for the whole row: one gap
// above the block bar. The corner decides the side, so positions are positive from the left and
// negative from the right.
ScreenPart Round(const char* name, std::string_view sign, std::string_view color, Vector2 corner, float position) {
    return ScreenPart(name)
        .At(corner, {position, barBottom + blockBarHeight + gap}, {112, 112})
        .With("UIImage", Plate(paper, 56, shadow))
        .Add(Glyph(sign, color, 52));
}

ScreenPart HistoryButton(const char* name, float position) {
    // The name is used three times: "Undo" picks the sign, the operation HandleOnClickUndo and the
    // id BuildModeUndoButton. A further name needs all three to exist.
    ScreenPart button = Round(name, name, blue, {0, 0}, position);
    // While there is nothing to do, the sign alone turns grey.
    button.With("Button", fmt::format(R"({{"TargetGraphic":"@/Glyph","OnClick":{{"calls":[{}]}}}})",
                                      Call(".:UIBuildModePanelPresenter", fmt::format("HandleOnClick{}", name))));
    return button.With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"BuildMode{}Button"}})", name));
}

// There while the player fills the bar.
ScreenPart ClearButton() {
    // Third in the row after Undo and Redo. The steps are 126, a button of 112 and 14 between, so
    // this one stands at 2 * 126 = 252 from the first.
    ScreenPart button = Round("Clear", "Trash", red, {0, 0}, edge + 252);
    return CallsOnClick(button, "Ground/Content/Bar:UIBlockFavoriteSlotGroup", "OnClickClearAll").Hidden();
}

ScreenPart Eraser() {
    // Here the plate changes its colour with the state, not the sign. The part is called "Eraser"
    // in paths, but it is registered as BuildModeRemoveButton.
    ScreenPart button = Round("Eraser", "Eraser", red, {1, 0}, -edge);
    button.With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(paper, "#FFC9C2FF"));
    return std::move(MakeButton(button, "BuildModeRemoveButton", "BuildActionModeSelectBehaviour",
                                R"({"_buildActionType":"Remove","_simpleFSMController":"@"})", "OnClick"));
}

// Stays pressed while the village around the plot is away.
ScreenPart ViewButton() {
    // Its mask of 127 is the same as the _defaultMask that FreeActivity gives to
    // ElementMaskScopeInstaller.
    ScreenPart button("View");
    button.At({1, 1}, {-edge, -164}, {88, 88})
        .With("UIImage", Plate(paper, 44, shadow))
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(paper, cell))
        .Add(Glyph("Eye", blue, 40));
    return std::move(MakeButton(button, "BuildModeViewButton", "UIToggleLODButtonPresenter",
                                R"({"_defaultElementMask":127,"_simpleFSMController":"@"})", "OnClick"));
}

// In place of the title, while each tap adds one more. A tap on it is enough of that.
ScreenPart AddedBlock() {
    // Begins at 156 from the left, as both kinds of title do. The small red disc sticks out of the
    // corner by 14 and takes no touches itself, so the tap belongs to the whole part.
    ScreenPart added("Added");
    added.At({0, 1}, {156, -edge}, {128, 128})
        .With("UIImage", Plate(paper, edge, shadow))
        .With("SelectedBlockPresenter", R"({"_blockItemCell":"@/Cell"})")
        .Add(BlockPicture())
        .Add(ScreenPart("Stop")
                 .At({1, 1}, {14, 14}, {48, 48})
                 .With("UIImage", Plate(red, 24, R"("RaycastTarget":false)"))
                 .Add(Glyph("Close", white, 16)));
    return std::move(CallsOnClick(added, "Ground/Content/Added:SelectedBlockPresenter", "StopAdding"));
}

// What the player has left, as the building stands now.
ScreenPart BlockPieces() {
    // The save button takes the 232 next to the edge, so 260 leaves 28 between it and the amount.
    ScreenPart pieces = Amount("BlockPiece", "Block", orange, {-edge - 260, -55}, "Ground/Content");
    pieces
        .Add(ScreenPart("Left")
                 .At({1, 0.5f}, {-40, 0}, {118, 48})
                 .Hidden()
                 .With("UIText", FittingWords(white, 28, "MiddleRight"))
                 .With("OutlineEffect", fmt::format(R"({{"EffectColor":"{}"}})", shade)))
        .With("BlockPieceOverrideBehaviour", R"({"_originalText":"@/Amount","_overrideText":"@/Left"})");
    // The pipe writes to "Amount" alone. "Left" is a text of its own that begins hidden, and
    // BlockPieceOverrideBehaviour knows both, so a change of the currency does not write over what
    // is left.
    return ConnectPipes(std::move(pieces), {Pipe("BlockPieceChangePlugDef", "",
                                                 R"({"type":"SetCurrencyTextWithTweenActionDef","Text":"@/Amount"})")});
}

// Gives the fields for a trigger that tells the wheel how much height to leave free above it. The
// target is a path from the root, so it works from any part of the same screen.
std::string KeepsWheelBelow(float height) {
    return fmt::format(R"({{"_actions":{{"calls":[{{"target":"Ground/Wheel:EditWheelButtonPlaces",
"operation":"LeaveAbove","argument":{}}}]}}}})",
                       height);
}

// Appears when the building can hold only a few more blocks.
ScreenPart Gauge() {
    // The rewards in Panel begin 46 below the top and are 76 high, so the gauge hangs one gap
    // below them. If they move or grow, this sum has to follow.
    constexpr float line = 18, gaugeHeight = 92;
    // "Line" and "Fill" get the same rectangle, so that the fill lies exactly on its line. The
    // width of 188 leaves 22 at either side of the 232.
    const auto bar = [](const char* name) { return std::move(ScreenPart(name).At({0.5f, 0}, {0, 16}, {188, line})); };
    ScreenPart gauge("Gauge");
    // Turning on and turning off come as a pair: the wheel makes room for the gauge and its gap,
    // and the 0 gives that room back. Without the second call the wheel would stay low after the
    // gauge is gone.
    gauge.At({0.5f, 1}, {0, -46 - 76 - gap}, {232, gaugeHeight})
        .With("UIImage", Plate(paper, edge, shadow))
        .With("SimpleFSMController", TwoStates({"@/Fill:SimpleFSMGraphicColor"}))
        .With("BlockVertexGaugePresenter",
              R"({"_progressImage":"@/Fill","_percent":"@/Percent","_fsmController":"@","_tooltipPosition":"@",
"_animator":"@"})")
        .With("Animator", R"({"Controller":"BlockGaugeMoves"})")
        .With("OnEnableTriggerBehaviour", KeepsWheelBelow(gaugeHeight + gap))
        .With("OnDisableTriggerBehaviour", KeepsWheelBelow(0))
        .Add(ScreenPart("Sign").At({0, 1}, {22, -10}, {40, 40}).Add(Glyph("Block", blue, 0)))
        .Add(ScreenPart("Percent")
                 .At({1, 1}, {-22, -10}, {130, 40})
                 .With("UIText", FittingWords(text, 28, "MiddleRight")))
        .Add(bar("Line").With("UIImage", Plate("#D5E3ECFF", line / 2, unseen)))
        .Add(bar("Fill")
                 .With("SlicedFilledImage", fmt::format(R"({{"CornerRadius":{},{}}})", line / 2, unseen))
                 .With("SimpleFSMGraphicColor", TwoColors(orange, red)));
    return std::move(CallsOnClick(gauge, "Ground/Content/Gauge:BlockVertexGaugePresenter", "HandleOnClick"));
}

// In place of the name: what the building needs, and whether it has that.
ScreenPart Condition(int index) {
    // The index goes into the name, the path of the states and the place. Index 1 stands 64 lower,
    // which is the height of 56 and 8 between.
    constexpr float height = 56, step = 64;
    const std::string name = fmt::format("Condition{}", index);
    // Both signs have the same place and size, so that the ring gives way to the green disc
    // without a jump.
    const auto sign = [](const char* state, std::string_view plate) {
        return std::move(ScreenPart(state).At({0, 0.5f}, {12, 0}, {32, 32}).With("UIImage", plate));
    };
    ScreenPart condition(name);
    condition.At({0, 1}, {0, -step * static_cast<float>(index)}, {380, height})
        .With("UIImage", Plate(paper, height / 2, shadow))
        .Add(sign("Missing", Plate("#00000000", 16, fmt::format(R"("RaycastTarget":false,{})", Border(calm, 4)))))
        .Add(sign("Met", Plate(green, 16, R"("RaycastTarget":false)")).Add(Glyph("Check", white, 10)))
        .Add(ScreenPart("Text").At({0, 0.5f}, {60, 0}, {300, 44}).With("UIText", FittingWords(text, 30, "MiddleLeft")));
    // This presenter is added in CreatorChallengeBuildModeActivity, so conditions belong to that
    // screen and not to the plain one.
    CallsOnClick(condition, ".:UICreatorChallengeBuildModePanelPresenter", "HandleOnClickProgressUI");
    return std::move(MakeStates(condition, "Ground/Content/Conditions/" + name, {"Missing", "Met"}));
}

// Two conditions need 64 + 56 = 120 in height. A third would need 184, and a place in both lists
// of the challenge's presenter.
ScreenPart Conditions() {
    return ScreenPart("Conditions").At({0, 1}, {156, -edge}, {380, 120}).Add(Condition(0)).Add(Condition(1));
}

ScreenPart Panel(ScreenPart title) {
    // The two screens differ here in the title alone. The name "Content" is part of nearly every
    // path, and the activity fades this part through its _faders. The safe area is applied here
    // too, so the wheels and zones that Ground adds beside it are not bound by it.
    ScreenPart content("Content");
    content.Fill()
        .With("SafeArea", safeArea)
        .With("CanvasGroup", "{}")
        .With("CanvasGroupFader", R"({"_canvasGroup":"@"})")
        .With("CameraBesideInventory", R"({"_inventory":"@/Inventory"})")
        .Add(LeaveBuildingButton("RevertAndClose"))
        .Add(std::move(title))
        .Add(AddedBlock())
        .Add(SaveButton())
        .Add(BlockPieces())
        .Add(HistoryButton("Undo", edge))
        .Add(HistoryButton("Redo", edge + 126))
        .Add(ClearButton())
        .Add(Eraser())
        .Add(ViewButton())
        .Add(Gauge())
        .Add(BuildModeWheel::AltitudeSlider())
        .Add(ConstructRewards("Rewards")
                 .At({0.5f, 1}, {0, -46}, {560, 76})
                 .With("UIConstructRewardGainGreenEssenceBuildModeDecorator",
                       R"({"_greenEssencePresenter":"@/Essence","_veskMasterExpPresenter":"@/Exp"})"))
        .Add(FavoriteBar("Ground/Content/Bar"))
        .Add(Inventory("Ground/Content/Inventory"))
        .Add(ScreenPart("DragOut").With("UIDragOutAndClick", "{}"));
    // Elsewhere nothing happens to a block that is held.
    return BuildModeParts::Ground(std::move(content)).Add(BuildModeWheel::LongHoldRing());
}

// The title gives way while the player adds or removes blocks.
ScreenPart FreeActivity(ScreenPart activity, ScreenPart title, std::string_view titleFields) {
    // The text for the presenter ends in a comma before titleFields is put in. These must hold at
    // least one field and neither begin nor end with a comma, or the JSON breaks.
    return activity.With("BuildModeActivityInstaller", "{}")
        .With("ElementMaskScopeInstaller", R"({"_defaultMask":127})")
        .With("BuildMode", "{}")
        .With("BuildModeButtonClickHandleBehaviour", R"({"_closeButton":"Ground/Content/Leave"})")
        .With("UIBuildModePanelPresenter", R"({"_undoButton":"Ground/Content/Undo","_redoButton":"Ground/Content/Redo",
"_saveButtonController":"Ground/Content/Save","_inventoryPanel":"Ground/Content/Inventory",
"_removeModeButton":"Ground/Content/Eraser",)" +
                                               std::string(titleFields) + "}")
        .Add(Panel(std::move(title)));
}

// The text and its plate are separate fields: one for the name of the building, one for the title
// as a whole.
ScreenPart BuildModeActivity() {
    return FreeActivity(Activity(), BuildingName(),
                        R"("_buildingTitle":"Ground/Content/Name/Text","_commonTitle":"Ground/Content/Name")");
}

// The conditions take the place of the name, so there is no _buildingTitle to point to. The lists
// of states and texts follow the same order, so that an index means the same condition in both.
ScreenPart CreatorChallengeBuildModeActivity() {
    return FreeActivity(Activity().With("CreatorChallengeBuildActivityInstaller", "{}"), Conditions(),
                        R"("_commonTitle":"Ground/Content/Conditions")")
        .With("UICreatorChallengeBuildModePanelPresenter", R"({
"_conditionControllers":["Ground/Content/Conditions/Condition0","Ground/Content/Conditions/Condition1"],
"_conditionTexts":["Ground/Content/Conditions/Condition0/Text","Ground/Content/Conditions/Condition1/Text"]})");
}

const RegisterScreens buildMode([](ScreenFolder& screens) {
    screens.Add("BuildModeActivity", BuildModeActivity());
    const auto scale = [](std::string_view keys) { return ScaleCurves("", "RectTransform", "xy", keys); };
    // VertexMax swells to 1.15 at 0.12, dips to 0.96 at 0.25 and is back at 1 when its 0.5 are
    // over. It starts and ends at the size of Idle, which follows it, so nothing jumps.
    AddMoves(screens.Art, "BlockGaugeMoves",
             {{"Idle", 1, scale("[0,1,0,0]")},
              {"VertexMax", 0.5, scale("[0,1,0,0],[0.12,1.15,0,0],[0.25,0.96,0,0],[0.5,1,0,0]"), "Idle"}});
    screens.Add("CreatorChallengeBuildModeActivity", CreatorChallengeBuildModeActivity());
});

}

// Fill takes the sum of two opposite margins and moves the middle by half their difference. For
// "Free" this gives 20 at the left, tools at the right, bar below and head above: (left + tools) /
// 2 + (left - tools) / 2 is left again. The margins stand for what lies there: 112 for the eraser,
// 104 for the buttons at the top. "SafeZone" keeps 240 free at either side and 180 above and
// below.
ScreenPart BuildModeParts::Ground(ScreenPart content, BuildModeWheel::CopyButton copy) {
    constexpr float bar = barBottom + blockBarHeight, head = edge + 104, left = 20, tools = edge + 112 + 8;
    return ScreenPart("Ground")
        .Fill()
        .With("CanvasGroup", "{}")
        .With("PersistentPanel", "{}")
        .With("GlobalUIActiveBehaviour", "{}")
        .Add(BuildModeWheel::EditWheel(copy))
        .Add(std::move(content))
        .Add(ScreenPart("BarArea").At({0.5f, 0}, {}, {1600, bar + gap}))
        .Add(BuildModeWheel::SimpleWheel())
        .Add(ScreenPart("Free").Fill({left + tools, bar + head}, {(left - tools) / 2, (bar - head) / 2}))
        .Add(ScreenPart("SafeZone").Fill({480, 360}));
}

// The behaviours name "Ground", "Ground/Content" and the two wheels, yet none of them is made
// here. Whoever calls this has to add a Ground to the result, as FreeActivity does through Panel.
ScreenPart BuildModeParts::Activity() {
    return ScreenPart("")
        .Fill()
        .With("PanelStackPushBehaviour", R"({"_panel":"Ground"})")
        .With("EditedBuildingHider", "{}")
        // At night nobody could tell colours apart.
        .With("FixedDayNightTimeBehaviour", R"({"_time":{"_progress":0}})")
        .With("DayNightTimeOverride", R"({"_dayNightTime":"."})")
        .With("GameBgmStackPlayBehaviour", R"({"_bgmEvent":"event:/music/block_edit_mode_neutral"})")
        .With("BlockDragInputAndGestureController",
              R"({"_canvasGroupBlockRoot":"Ground","_faders":["Ground/Content"]})")
        .With("KeepCameraPositionOnUICameraZone",
              R"({"_activationZone":"Ground/SafeZone","_safeZone":"Ground/SafeZone","_sensitivity":12})")
        .With(
            "BuildModeKeepCameraToEditWheelWidget",
            R"({"_keepCameraPosition":".","_editWheelWidget":"Ground/Wheel","_simpleWheelWidget":"Ground/SimpleWheel"})")
        .With("BuildModeCameraHeightAdjust", "{}")
        .With("BuildModeNearView", "{}")
        .With("CameraHeightTweenDaemon", "{}");
}

// Has no size of its own and fills the part around it. In the save button's 232 the glyph covers
// 34 to 86 and the label 96 to 208, so a narrower button would push them into each other.
ScreenPart BuildModeParts::SaveLook(const char* name, std::string_view color) {
    return ScreenPart(name)
        .Fill()
        .With("UIImage", Plate(color, edge, shadow))
        .Add(ScreenPart("Glyph").At({0, 0.5f}, {34, 0}, {52, 52}).With("UIImage", Picture("Glyph_Save", white)))
        .Add(Says("Label", "Hud.Save", {white, 38}).At({1, 0.5f}, {-24, 0}, {112, 60}));
}

// The text presents the name by itself, through the presenter it carries. BuildModeActivity also
// passes it on by the path "Ground/Content/Name/Text".
ScreenPart BuildModeParts::BuildingName() {
    return ScreenPart("Name")
        .At({0, 1}, {156, -44}, {380, 80})
        .With("UIImage", Plate(paper, 40, shadow))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {22, 0}, {48, 48}).With("UIImage", Picture("Glyph_Build", orange)))
        .Add(ScreenPart("Text")
                 .At({0, 0.5f}, {86, 0}, {270, 48})
                 .With("UIText", FittingWords(text, 32, "MiddleLeft"))
                 .With("UIBuildingNamePresenter", R"({"_buildingName":"@"})"));
}

ScreenPart BuildModeParts::LeaveBuildingButton(std::string_view action) {
    // The action is for taps. The back key goes through an ActionButton of its own below, which
    // sends BackKey instead, so the activity can tell the two apart.
    ScreenPart button = ActionButton("Leave", action, "Back", blue);
    button.At({0, 1}, {edge, -edge}, {104, 104})
        .With("UIImage", Plate(paper, edge, shadow))
        .Add(ScreenPart("BackKey")
                 .With("ActionButton", R"({"_actionType":"BackKey"})")
                 .With("BackKeyTriggerBehaviour", Triggers("@:ActionButton", "OnClick")));
    return button;
}

}
