/*
 * Builds the single screen PlayMapEditorActivity. Its root holds what lasts for the whole
 * activity, Ground holds the presenter and the handle that moves things, and Content holds the
 * buttons, cards and tool bar. Most buttons only name a path, a component and an operation. The
 * presenter in turn gets the paths of the controllers that it switches. Paths starting with
 * "Ground" count from the root of the screen, those with "@" from the part that holds the
 * component, so renaming or moving a part means changing both sorts.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/MapEditorParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// The editor in which players make games out of their villages.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace MapEditorParts;

namespace {

// These must match where Ground() puts the presenter and where Content() adds the part from
// Tools().
constexpr std::string_view presenter = "Ground:UIPlayMapEditorPresenter", tools = "Ground/Content/Tools";
// The measures from which Tools and Options work out all places along the bar.
constexpr float toolWidth = 116, toolHeight = 104, barPadding = 12;

// A sign above its name.
ScreenPart& FillTool(ScreenPart& tool, std::string_view sign, std::string_view key, std::string_view color) {
    // Adds to the tool it is given and returns that same tool, so callers can go on with it. In a
    // height of 104, the sign ends 60 from the top and the label starts at 62.
    return tool
        .Add(ScreenPart("Sign")
                 .At({0.5f, 1}, {0, -12}, {48, 48})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), color)))
        .Add(Says("Label", fmt::format("MapEditor.{}", key), {text, 24}).At({0.5f, 0}, {0, 6}, {toolWidth - 8, 36}));
}

ScreenPart Tool(std::string_view name, std::string_view sign, float place, std::string_view operation,
                std::string_view color = blue) {
    // The name does double duty: it is the part's name in paths and the end of the key of its
    // label, so "Copy" shows MapEditor.Copy. The plate starts out fully transparent, the same
    // colour that Switch uses for off.
    ScreenPart tool{std::string(name)};
    tool.At({0, 0.5f}, {place, 0}, {toolWidth, toolHeight}).With("UIImage", Plate("#FFFFFF00", 26));
    CallsOnClick(tool, presenter, operation);
    return std::move(FillTool(tool, sign, name, color));
}

// The three ways to edit.
constexpr States editStates{"Rotate", "Scale", "Move"};
// State is the name the controller knows, while Name is the name of the part, of its options and
// of its label. Place counts tools from the left and has nothing to do with the order in the
// array.
struct EditWay {
    std::string_view State, Name, Sign;
    float Place;
};
// The index in this array is what a click sends, so Rotate is 0, Scale 1 and Move 2, in the order
// of editStates. On the bar, Move comes first, then Turn, then Size. Reordering the entries
// changes the argument; to move a tool on the bar, change only its Place.
constexpr EditWay editWays[] = {
    {"Rotate", "Turn", "Rotate", 1}, {"Scale", "Size", "EditorSize", 2}, {"Move", "Move", "Drag", 0}};

// Blue while it is chosen.
ScreenPart Way(const EditWay& way) {
    // The second colour holds in all states but the tool's own, so a tool need not know the other
    // ways.
    const auto chosen = [&](std::string_view yes, std::string_view no) {
        return editStates.Colors(no, {{way.State, yes}});
    };
    ScreenPart tool{std::string(way.Name)};
    // The argument comes from the address of way, so way must refer to an element of editWays
    // itself; a copy would give a meaningless number. For Size it is 1, and the tool stands at 12
    // + 2 * 116 = 244.
    tool.At({0, 0.5f}, {barPadding + way.Place * toolWidth, 0}, {toolWidth, toolHeight})
        .With("UIImage", Plate(white, 26))
        .With("SimpleFSMGraphicColor", chosen(blue, "#FFFFFF00"))
        .With("Button", fmt::format(R"({{"TargetGraphic":"@","OnClick":{{"calls":[{{"target":"{}",
"operation":"HandleOnClickEditButton","argument":{}}}]}}}})",
                                    presenter, &way - editWays))
        .Add(ScreenPart("Sign")
                 .At({0.5f, 1}, {0, -12}, {48, 48})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", way.Sign), white))
                 .With("SimpleFSMGraphicColor", chosen(white, blue)))
        .Add(Says("Label", fmt::format("MapEditor.{}", way.Name), {text, 24})
                 .At({0.5f, 0}, {0, 6}, {toolWidth - 8, 36})
                 .With("SimpleFSMGraphicColor", chosen(white, text)));
    return tool;
}

// Pale blue while it is on.
ScreenPart Switch(std::string_view name, std::string_view sign, std::string_view operation) {
    // The place is 0 because a switch is the first tool in its group of options. The controller
    // added here is the one that the presenter gets through the paths in Ground().
    ScreenPart tool = Tool(name, sign, 0, operation);
    return tool.With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors("#FFFFFF00", "#D9EAF8FF"));
}

ScreenPart RoundButton(std::string_view name, std::string_view sign, Vector2 corner, Vector2 position) {
    // A corner radius of 56 on a side of 112 makes it a circle. No click is set here; callers add
    // their own. The second colour of the sign comes into play only where a controller lists the
    // sign, as in ShowButton.
    return ScreenPart(std::string(name))
        .At(corner, position, {112, 112})
        .With("UIImage", Plate(paper, 56, shadow))
        .Add(ScreenPart("Sign")
                 .At({0.5f, 1}, {0, -18}, {42, 42})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), blue))
                 .With("SimpleFSMGraphicColor", TwoColors(blue, muted)))
        .Add(Says("Label", fmt::format("MapEditor.{}", name), {text, 22}).At({0.5f, 0}, {0, 20}, {100, 32}));
}

std::string Text(std::string_view key) { return Localized(fmt::format("MapEditor.{}", key)); }

ScreenPart Line(std::string_view name, float place) {
    return ScreenPart(std::string(name))
        .At({0, 0.5f}, {place, 0}, {2, 64})
        .With("UIImage", Plate("#CFDBE3FF", 0, unseen));
}

// Each way has options of its own.
ScreenPart Options() {
    // The groups bear the names in editWays, since Tools() looks up the state of a way's options
    // by that name. Both Reset tools call the same operation and share one label. The part starts
    // at 3 * 12 + 3 * 116 = 384 and is two tools wide, the most a group holds.
    ScreenPart options("Options"), turn("Turn"), size("Size"), move("Move");
    options.At({0, 0.5f}, {barPadding * 3 + toolWidth * 3, 0}, {toolWidth * 2, toolHeight})
        .Add(std::move(turn.Fill()
                           .Add(Switch("Steps", "EditorSteps", "HandleOnClickFixRotateAngle"))
                           .Add(Tool("Reset", "EditorReset", toolWidth, "HandleOnClickInitInstance"))))
        .Add(std::move(size.Fill()
                           .Add(Switch("KeepShape", "EditorShape", "HandleOnClickFixScaleRatio"))
                           .Add(Tool("Reset", "EditorReset", toolWidth, "HandleOnClickInitInstance"))))
        .Add(std::move(move.Fill().Add(Switch("Axes", "EditorAxes", "HandleOnClickFixAxisMove"))));
    // MakeStates gets the full path of this part, so the path has to follow if Options moves out
    // of the bar.
    return std::move(MakeStates(options, fmt::format("{}/Options", tools), {"Turn", "Size", "Move"}));
}

ScreenPart Tools() {
    // Where the last three tools begin: 5 * 12 + 5 * 116 = 640, after three ways, two options and
    // the padding around them. Copy, Values and Delete stand at 640, 756 and 872, and with the
    // last padding the bar is 1000 wide.
    constexpr float rest = barPadding * 5 + toolWidth * 5;
    ScreenPart bar("Tools");
    // Gathers all that changes with the way of editing: nine colours, three for each way, and
    // three states of the options. The empty string stands for the tool itself, as in
    // "@/Turn:SimpleFSMGraphicColor".
    std::vector<std::string> looks;
    for (const EditWay& way : editWays) {
        for (const char* part : {"", "/Sign", "/Label"}) {
            looks.push_back(fmt::format("@/{}{}:SimpleFSMGraphicColor", way.Name, part));
        }
    }
    for (const EditWay& way : editWays) looks.push_back(fmt::format("@/Options/States/{}", way.Name));
    // The loop goes by reference because Way works out its index from the address.
    for (const EditWay& way : editWays) bar.Add(Way(way));
    // One controller drives both the colours and the options, so the chosen tool and the options
    // beside it change together. The lines stand at 372 and 628, each 12 before what follows it.
    return bar.At({0.5f, 0}, {0, 188}, {rest + toolWidth * 3 + barPadding, 120})
        .With("UIImage", Plate(paper, 36, shadow))
        .With("SimpleFSMController", editStates.Switch(looks))
        .Add(Line("Line1", barPadding * 2 + toolWidth * 3))
        .Add(Options())
        .Add(Line("Line2", barPadding * 4 + toolWidth * 5))
        .Add(Tool("Copy", "Copy", rest, "HandleOnClickDuplicate"))
        .Add(Tool("Values", "EditorValues", rest + toolWidth, "HandleOnClickInstanceDetailButton"))
        // The bar may come up below the finger that has just chosen a thing, and nothing brings it back.
        .Add(Tool("Delete", "Trash", rest + toolWidth * 2, "HandleOnClickInstanceDeleteButton", red)
                 .With("HastyTapFilter", "{}"));
}

// Below the thing that it moves, so that the finger does not cover it.
ScreenPart MoveCross() {
    // The cross has no size and only marks the spot; the button hangs 120 below it.
    // MoveInstanceHandle in Ground() gets both by the names Cross and Button.
    ScreenPart button("Button"), cross("Cross");
    button.At({0.5f, 0.5f}, {0, -120}, {112, 112})
        .With("UIImage", Plate(blue, 56, fmt::format("{},{}", shadow, Border(white, 6))))
        .With("DragButton", "{}")
        .Add(Glyph("Drag", white, 44));
    return cross.At({0.5f, 0.5f}, {}, {0, 0}).Add(std::move(button));
}

// The player reads from it whether the server has everything.
ScreenPart SaveButton() {
    // Makes one of two full faces of the button. They cover the same area, and the state decides
    // which is seen.
    const auto look = [](const char* name, std::string_view color, std::string_view sign, std::string_view key) {
        return ScreenPart(name)
            .Fill()
            .With("UIImage", Plate(color, 32, shadow))
            .Add(ScreenPart("Sign")
                     .At({0, 0.5f}, {34, 0}, {52, 52})
                     .With("UIImage", Picture(fmt::format("Glyph_{}", sign), white)))
            .Add(Says("Label", key, {white, 36}).At({1, 0.5f}, {-20, 0}, {124, 60}));
    };
    ScreenPart save("Save");
    // The click and the behaviour sit on the outer part, not on a face, so they stay the same
    // whichever face is shown.
    save.At({1, 1}, {-edge, -edge}, {232, 104})
        .With("PlayMapSaveActionBehaviour", R"({"_fsmController":"@"})")
        .With("Button",
              fmt::format(R"({{"OnClick":{{"calls":[{}]}}}})", Call("@:PlayMapSaveActionBehaviour", "Execute")))
        .Add(look("Unsaved", orange, "Save", "MapEditor.Save"))
        .Add(look("Saved", "#9DB0BCFF", "Check", "MapEditor.Saved"));
    // The path must be that of this part in Content(), and the names those of the two faces.
    return std::move(MakeStates(save, "Ground/Content/Save", {"Unsaved", "Saved"}));
}

ScreenPart TestButton() {
    ScreenPart test("Test");
    // Placed from the right: Save is 232 wide, and 16 more make 248. Settings follows in the same
    // way at 248 + 196 + 16 = 460. A wider Save means moving both.
    test.At({1, 1}, {-edge - 248, -edge}, {196, 104})
        .With("UIImage", Plate(paper, 32, shadow))
        .With("PlayMapTestActionBehaviour", "{}")
        .Add(ScreenPart("Sign").At({0, 0.5f}, {24, 0}, {48, 48}).With("UIImage", Picture("Glyph_EditorTest", blue)))
        .Add(Says("Label", "MapEditor.Test", {text, 32}).At({1, 0.5f}, {-16, 0}, {108, 56}));
    return std::move(CallsOnClick(test, "@:PlayMapTestActionBehaviour", "Execute"));
}

ScreenPart SettingsButton() {
    ScreenPart button("Settings");
    button.At({1, 1}, {-edge - 460, -edge}, {104, 104})
        .With("UIImage", Plate(paper, 32, shadow))
        .Add(Glyph("Setting", calm, 44));
    // Goes to the component on Content that also opens the cards, not to the presenter on Ground.
    return std::move(CallsOnClick(button, "Ground/Content:UIPlayMapEditorCards", "HandleOnClickSettings"));
}

ScreenPart LeaveEditorButton() {
    // The button on the screen and the back key both call OnBackKey of the save button's
    // behaviour, so leaving takes one path, through the part that deals with saving.
    constexpr std::string_view save = "Ground/Content/Save:PlayMapSaveActionBehaviour";
    ScreenPart button("Leave");
    button.At({0, 1}, {edge, -edge}, {104, 104})
        .With("UIImage", Plate(paper, 32, shadow))
        .With("BackKeyTriggerBehaviour", Triggers(save, "OnBackKey"))
        .Add(Glyph("Back", blue, 44));
    return std::move(CallsOnClick(button, save, "OnBackKey"));
}

// Pale while it hides them.
ScreenPart ShowButton(std::string_view name, float height, std::string_view types) {
    // The height is an offset from the top edge, so it is negative. The two buttons are 128 apart,
    // their size of 112 and a gap of 16.
    ScreenPart button = RoundButton(name, "Eye", {1, 1}, {-edge, height});
    // The types name the kind of things that this button hides. The presenter switches the
    // controller on the same part, which recolours the plate and the sign together.
    button
        .With("UIPlayMapEditorShowInstancePresenter",
              fmt::format(R"({{"_fsmController":"@","_hideInstanceTypes":"{}"}})", types))
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor", "@/Sign:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(paper, "#D5DEE6E0"));
    return std::move(CallsOnClick(button, "@:UIPlayMapEditorShowInstancePresenter", "HandleOnClickButton"));
}

// Opens and closes a card beside it.
ScreenPart CardButton(std::string_view name, std::string_view sign, int index) {
    // The index is the place in _cards in Content(), and also sets the button's place, 128 further
    // right for each step. With the list as it is, 0 opens PlacedCard and 1 ScoresCard.
    return RoundButton(name, sign, {0, 0}, {edge + 128 * static_cast<float>(index), 188})
        .With("Button", fmt::format(R"({{"TargetGraphic":"@","OnClick":{{"calls":[{{
"target":"Ground/Content:UIPlayMapEditorCards","operation":"HandleOnClickCard","argument":{}}}]}}}})",
                                    index));
}

ScreenPart PlacedCard() {
    // Starts hidden until its button opens it. The card begins at 316, 16 above the round buttons,
    // which reach up to 188 + 112 = 300. ScoresCard starts from the same corner, so the two would
    // cover each other if both were open.
    ScreenPart card("PlacedCard"), grid = Grid("Grid", "UIPlayMapEditorInstanceItemCell", 3, {14, 14});
    return card.At({0, 0}, {edge, 316}, {590, 480})
        .Hidden()
        .With("UIImage", Plate(paper, 36, shadow))
        .With("UIPlayMapEditorInstanceScrollView", R"({"_loopListView2":"@/Grid","_activeOnEmpty":"@/Empty"})")
        .Add(std::move(grid.Fill({28, 28})))
        .Add(std::move(ScreenPart("Empty").Fill({80, 80}).Add(
            Lines("Text", {muted, 30}).Fill().With("LocalizedText", Text("NothingPlaced")))));
}

ScreenPart ScoresCard() {
    // Works like PlacedCard, with a list of rows in place of a grid. The words in Empty are for
    // when there are no variables.
    ScreenPart card("ScoresCard"), list = List("List", "UIGlobalVariableItemCell", 10);
    return card.At({0, 0}, {edge, 316}, {760, 480})
        .Hidden()
        .With("UIImage", Plate(paper, 36, shadow))
        .With("UIGlobalVariableScrollViewPresenter",
              R"({"_variableScrollView":"@/List","_variableActiveOnEmpty":"@/Empty"})")
        .Add(std::move(list.Fill({48, 48})))
        .Add(std::move(ScreenPart("Empty").Fill({80, 80}).Add(
            Lines("Text", {muted, 30}).Fill().With("LocalizedText", Text("NoVariables")))));
}

// Green when the preset has all that it needs, and away without one.
ScreenPart Guide() {
    // In None nothing of the guide is seen, as no look below lists that state.
    constexpr States states{"Open", "Done", "None"};
    ScreenPart guide("Guide"), shown("Shown"), done("Done"), open("Open");
    done.Fill().With("UIImage", Plate(green, 24, unseen)).Add(Glyph("Check", white, 18));
    open.Fill().With("UIImage", Plate("#00000000", 24, fmt::format("{},{}", unseen, Border(calm, 5))));
    ScreenPart sign("Sign");
    sign.At({0, 0.5f}, {20, 0}, {48, 48}).Add(std::move(open)).Add(std::move(done));
    // Must be the path at which Content() adds this part, since the click and the looks below are
    // built on it.
    constexpr std::string_view path = "Ground/Content/Guide";
    shown.Fill()
        .With("UIImage", Plate(paper, 40, shadow))
        .Add(std::move(sign))
        .Add(Says("Label", "MapEditor.Guide", {text, 30, "MiddleLeft"}).At({0, 0.5f}, {80, 0}, {110, 48}))
        .Add(Told("Count", {blue, 30, "MiddleRight"}).At({1, 0.5f}, {-20, 0}, {72, 48}));
    // The opener sits on the outer Guide rather than on Shown, so it is not itself part of what
    // the state hides.
    CallsOnClick(shown, fmt::format("{}:PlayMapPresetGuideOpener", path), "OnClick");
    // Makes a part without a picture that only shows or hides the target. These stand together
    // under Looks, apart from the things they act on: Shown is seen in Open and Done, and each of
    // the two signs in just one of them.
    const auto look = [&](const char* name, std::string_view target, const std::vector<std::string_view>& seenIn) {
        return ScreenPart(name).With("SimpleFSMSetActive", states.Seen(fmt::format("{}/{}", path, target), seenIn));
    };
    // Ends at 156 + 270 = 426, so Help at 442 leaves a gap of 16.
    return guide.At({0, 1}, {156, -44}, {270, 80})
        .With("PlayMapPresetGuideOpener", R"({"_fsmController":"@","_text":"@/Shown/Count"})")
        .With("SimpleFSMController", states.Switch({"@/Looks/Shown", "@/Looks/Open", "@/Looks/Done"}))
        .Add(ScreenPart("Looks")
                 .Add(look("Shown", "Shown", {"Open", "Done"}))
                 .Add(look("Open", "Shown/Sign/Open", {"Open"}))
                 .Add(look("Done", "Shown/Sign/Done", {"Done"})))
        .Add(std::move(shown));
}

ScreenPart HelpButton() {
    ScreenPart help("Help");
    help.At({0, 1}, {442, -44}, {80, 80})
        .With("UIImage", Plate(paper, 40, shadow))
        .With("OpenPlayMapCreateGuideLinkAction", "{}")
        .Add(Glyph("Guide", calm, 30));
    return std::move(CallsOnClick(help, "@:OpenPlayMapCreateGuideLinkAction", "Execute"));
}

ScreenPart Step(std::string_view name, std::string_view sign, float place, std::string_view operation) {
    // Has no plate of its own, so a TouchArea of 72 by 96 takes the tap around the small sign. The
    // operation must be one of UISceneSelectorPresenter on Scenes.
    ScreenPart step{std::string(name)};
    step.At({0, 0.5f}, {place, 0}, {72, 96}).With("TouchArea", "{}").Add(Glyph(sign, blue, 30));
    return std::move(CallsOnClick(step, "Ground/Content/Scenes:UISceneSelectorPresenter", operation));
}

ScreenPart RulesButton() {
    // Stands at the right end of the scene bar and goes to the same presenter as the steps.
    ScreenPart rules("Rules");
    rules.At({1, 0.5f}, {-8, 0}, {204, 88})
        .With("UIImage", Plate(blue, 30))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {22, 0}, {48, 48}).With("UIImage", Picture("Glyph_EditorRules", white)))
        .Add(Says("Label", "MapEditor.Rules", {white, 32}).At({1, 0.5f}, {-16, 0}, {112, 56}));
    return std::move(CallsOnClick(rules, "Ground/Content/Scenes:UISceneSelectorPresenter", "OpenRuleEditor"));
}

ScreenPart SceneSelector() {
    constexpr std::string_view path = "Ground/Content/Scenes";
    // An arrow's name is also the name of the state in which it alone is seen; in Both, the two
    // are there. In a state that is neither its own nor Both, an arrow is hidden.
    const auto look = [&](const char* arrow) {
        return ScreenPart(arrow).With("SimpleFSMSetActive",
                                      arrowStates.Seen(fmt::format("{}/{}", path, arrow), {arrow, "Both"}));
    };
    // From the left: Previous from 8 to 80, the title to 280, Next to 352, the line at 356, New
    // from 368 to 440, and Rules from 668 - 8 - 204 = 456. The title has a controller of its own,
    // which the presenter uses for the empty state, apart from the one for the arrows.
    return ScreenPart("Scenes")
        .At({0.5f, 1}, {0, -edge}, {668, 104})
        .With("UIImage", Plate(paper, 36, shadow))
        .With("UISceneSelectorPresenter",
              R"({"_sceneTitle":"@/Title","_fsmController":"@","_emptyStateFsmController":"@/Title"})")
        .With("SimpleFSMController", arrowStates.Switch({"@/Looks/Previous", "@/Looks/Next"}))
        .Add(ScreenPart("Looks").Add(look("Previous")).Add(look("Next")))
        .Add(Step("Previous", "Previous", 8, "SelectPrevScene"))
        .Add(Told("Title", {text, 32})
                 .At({0, 0.5f}, {80, 0}, {200, 56})
                 .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
                 .With("SimpleFSMGraphicColor", TwoColors(text, muted)))
        .Add(Step("Next", "Next", 280, "SelectNextScene"))
        .Add(Line("Line", 356))
        .Add(Step("New", "Plus", 368, "CreateNewScene"))
        .Add(RulesButton());
}

ScreenPart Content() {
    // The order in _cards is what CardButton counts by, so a new card goes at the end together
    // with a button of the next index. Paths elsewhere expect Guide, Scenes, Save, Tools and
    // Palette to be direct children of this part.
    return ScreenPart("Content")
        .Fill()
        .With("SafeArea", safeArea)
        .With("UIPlayMapEditorCards", R"({"_cards":["@/PlacedCard","@/ScoresCard"]})")
        .Add(LeaveEditorButton())
        .Add(Guide())
        .Add(HelpButton())
        .Add(SceneSelector())
        .Add(SaveButton())
        .Add(TestButton())
        .Add(SettingsButton())
        .Add(ShowButton("Areas", -168, "Area"))
        .Add(ShowButton("Things", -296, "Prop"))
        .Add(CardButton("Placed", "EditorPlaced", 0))
        .Add(CardButton("Scores", "EditorScores", 1))
        .Add(PlacedCard())
        .Add(ScoresCard())
        .Add(Tools())
        .Add(StockPalette("Ground/Content/Palette"));
}

ScreenPart Ground() {
    // Ties the presenter to what Tools() built: Tools is both the pallet and its controller, and
    // the three fixed modes are the switches Axes, KeepShape and Steps, each inside the options of
    // its way. The move handle sits on this same part, so both the presenter and
    // CreateInstanceByDragDaemon refer to it as "@".
    return ScreenPart("Ground")
        .Fill()
        .With("PersistentPanel", "{}")
        // Other panels look at other places. From this far away, a stronger pull, or one that swings, would throw the
        // view across the area.
        .With("RectBoundCameraBehaviour", R"({"_acceleration":0.4,"_drag":0.99999})")
        .With("UIPlayMapEditorPresenter", R"({"_instanceEditPallet":"@/Content/Tools","_palletFSM":"@/Content/Tools",
"_fixAxisMoveFSM":"@/Content/Tools/Options/Move/Axes","_fixScaleFSM":"@/Content/Tools/Options/Size/KeepShape",
"_fixRotateAngleFSM":"@/Content/Tools/Options/Turn/Steps","_moveHandler":"@"})")
        .With("MoveInstanceHandle", R"({"_moveButton":"@/Cross/Button","_crosshairGroup":"@/Cross"})")
        .With("CreateInstanceByDragDaemon", R"({"_moveHandle":"@"})")
        .Add(MoveCross())
        .Add(Content());
}

ScreenPart PlayMapEditorActivity() {
    // The root of the screen, so its name is empty and paths such as "Ground/Content" start below
    // it. PanelStackPushBehaviour gets Ground as its panel. DayNightTimeOverride takes its time
    // from the root itself, where the fixed time stands.
    return ScreenPart("")
        .Fill()
        .With("PlayMapEditorInstaller", R"({"_asset":"PlayMapEditorAsset",
"_pivotContainer":"PlayMapEditModePivotContainer","_pipoControlWorldSettings":"PipoControlWorldSettings"})")
        .With("PanelStackPushBehaviour", R"({"_panel":"Ground"})")
        .With("GlobalUIActiveBehaviour", "{}")
        // At night nobody could tell colours apart.
        .With("FixedDayNightTimeBehaviour", R"({"_time":{"_progress":0}})")
        .With("DayNightTimeOverride", R"({"_dayNightTime":"."})")
        .With("PlayMapAreaHighlightBehaviour", "{}")
        .With("PlayMapEditorStartFlow", "{}")
        .Add(Ground());
}

// Registers the whole editor as one screen; the parts above are built into it and have no names of
// their own outside. The cells that the cards name, such as UIGlobalVariableItemCell, are not
// among them.
const RegisterScreens mapEditor([](ScreenFolder& screens) {
    screens.Add("PlayMapEditorActivity", PlayMapEditorActivity());
});

}

}
