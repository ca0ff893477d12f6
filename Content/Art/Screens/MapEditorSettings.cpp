/*
 * Builds the settings panel with its rows, the panel that takes the map's picture, and the editor
 * of the play area, and registers them as screens. The settings panel names its three kinds of
 * rows by the keys under which they are registered at the end. The presenters find their parts
 * through paths in JSON, so these have to follow each change of the tree. CheckedInput stands
 * between two unnamed namespaces because other files can call it through MapEditorParts.h.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/MapEditorParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// The map as a whole: its settings, its picture, and the part of the village in which it is played.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr std::string_view settingsPanel = ".:UIPlaySettingsPanelPresenter", left = "Safe/Left";
// The left side is filled exactly by the picture and the buttons beside it: 300 + 32 + 308 = 640.
constexpr float leftWidth = 640, rowHeight = 84;

// The tap and the back key get the same target and operation, so both ways out of a panel stay
// alike.
ScreenPart BackButton(std::string_view target, std::string_view operation) {
    ScreenPart back("Back");
    back.At({0, 1}, {edge, -edge}, {104, 104})
        .With("UIImage", Plate(paper, 32, shadow))
        .With("BackKeyTriggerBehaviour", Triggers(target, operation))
        .Add(Glyph("Back", blue, 44));
    return std::move(CallsOnClick(back, target, operation));
}

ScreenPart TitlePlate(std::string_view sign, std::string_view key) {
    return ScreenPart("Title")
        .At({0, 1}, {156, -44}, {340, 80})
        .With("UIImage", Plate(paper, 40, shadow))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {28, 0}, {44, 44})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), blue)))
        .Add(
            Says("Text", fmt::format("MapEditor.{}", key), {text, 32, "MiddleLeft"}).At({0, 0.5f}, {88, 0}, {230, 48}));
}

// The text is saved as soon as the server has nothing against it.
ScreenPart TextInput(std::string_view name, float height, Vector2 size, std::string_view lines) {
    ScreenPart input = MapEditorParts::CheckedInput(name, fmt::format("MapEditor.{}", name), size, lines);
    // CheckedInput has already put the part at the top, and this second At moves it down to its
    // own height. The size is repeated because At sets the place and the size together.
    return std::move(input.At({0, 1}, {0, height}, size).With("UIPlaySettingTextInput", R"({"_inputField":"@"})"));
}

// The states None and Image are the names of the two children: either the grey camera or the
// picture itself. The path given to MakeStates holds only while SettingsPanel hangs this part
// below Safe/Left.
ScreenPart MapPicture() {
    ScreenPart none("None"), picture("Picture");
    none.Fill().Add(ScreenPart("Sign").At({0.5f, 0.5f}, {}, {96, 96}).With("UIImage", Picture("Glyph_Camera", calm)));
    picture.At({0, 1}, {0, -410}, {300, 300})
        .With("UIImage", Plate(cell, 32))
        .Add(ScreenPart("Image").Fill({16, 16}).With("RawImage", R"({"RaycastTarget":false})"))
        .Add(std::move(none));
    return std::move(MakeStates(picture, fmt::format("{}/Picture", left), {"None", "Image"}));
}

// The three buttons begin at -410, -516 and -622, which leaves 18 between them. The last ends at
// 622 + 88 = 710, level with the picture's 410 + 300.
ScreenPart WideButton(std::string_view name, std::string_view sign, float height, std::string_view operation) {
    ScreenPart button{std::string(name)};
    button.At({1, 1}, {0, height}, {308, 88})
        .With("UIImage", Plate(inner, 28))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {22, 0}, {44, 44})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), blue)))
        .Add(Says("Label", fmt::format("MapEditor.{}", name), {text, 28, "MiddleLeft"})
                 .At({0, 0.5f}, {80, 0}, {212, 56}));
    return std::move(CallsOnClick(button, settingsPanel, operation));
}

ScreenPart SettingsPanel() {
    ScreenPart leftSide("Left"), list = Scroll("List", ScreenPart("Content").At({0, 1}, {}, {100, 100}));
    leftSide.At({0, 1}, {edge * 2, -176}, {leftWidth, 860})
        .Add(TextInput("Name", 0, {leftWidth, 96}, "SingleLine"))
        .Add(TextInput("Description", -112, {leftWidth, 274}, "MultiLine"))
        .Add(MapPicture())
        .Add(WideButton("TakePicture", "Camera", -410, "CapturePlayMapImage"))
        .Add(WideButton("PlayArea", "EditorArea", -516, "EditPlayArea"))
        .Add(WideButton("LoadVillage", "Home", -622, "ReloadPlayMapVillage"));
    // Doubled braces come out as single ones: UIPlaySettingSliderRow gives
    // {"Original":"UIPlaySettingSliderRow","Padding":12}.
    const auto original = [](std::string_view address) {
        return fmt::format(R"({{"Original":"{}","Padding":12}})", address);
    };
    // Fill takes the first pair off the parent's size and shifts the rest by the second. Across,
    // half of what is taken off plus the shift leaves leftWidth + 3 * edge at the left, and half
    // minus the shift leaves 2 * edge at the right. As the left side begins at 2 * edge, one edge
    // remains between it and the list.
    list.Fill({leftWidth + edge * 5, 176 + edge}, {(leftWidth + edge) / 2, -72})
        .With("ListView", fmt::format(R"({{"ItemTemplates":[{},{},{}]}})", original("UIPlaySettingFoldoutRow"),
                                      original("UIPlaySettingSelectorRow"), original("UIPlaySettingSliderRow")))
        .With("UIPlaySettingsListPresenter", R"({"_listView2":"@"})");
    return ScreenPart("")
        .Fill()
        .With("UIPlaySettingsPanelPresenter", R"({"_playMapTitle":"Safe/Left/Name",
"_playMapDescription":"Safe/Left/Description","_playMapImage":"Safe/Left/Picture/Image",
"_fsmController":"Safe/Left/Picture"})")
        .With("UIImage", Plate(card, 0))
        .Add(ScreenPart("Safe")
                 .Fill()
                 .With("SafeArea", safeArea)
                 .Add(BackButton(settingsPanel, "TryExitPanel"))
                 .Add(TitlePlate("Setting", "Settings"))
                 .Add(std::move(leftSide))
                 .Add(std::move(list)));
}

// As wide as the list.
ScreenPart WideRow(std::string_view color) {
    return ScreenPart("").Share({0, 1}, {1, 1}, {0, rowHeight}).With("UIImage", Plate(color, 28));
}

// The common base of the selector and slider rows. Both refer to its text as Title, so that name
// is fixed for the two of them.
ScreenPart SettingRow() {
    return WideRow(inner).Add(Told("Title", {text, 32, "MiddleLeft"}).At({0, 0.5f}, {32, 0}, {400, 56}));
}

// Does not build on SettingRow, as its title is wider and its colour differs. A tap anywhere on
// the row folds it, and the arrow points down while it is closed.
ScreenPart FoldoutRow() {
    ScreenPart row = WideRow("#D9EAF8FF");
    row.With("UIPlaySettingFoldoutRow", R"({"_title":"Title","_fsmController":"Arrow"})")
        .Add(Told("Title", {text, 34, "MiddleLeft"}).At({0, 0.5f}, {32, 0}, {600, 56}))
        .Add(std::move(MakeStates(ScreenPart("Arrow")
                                      .At({1, 0.5f}, {-28, 0}, {48, 48})
                                      .Add(ScreenPart("Closed").Fill().Add(Glyph("Down", blue, 0)))
                                      .Add(ScreenPart("Open").Fill().Add(Glyph("Up", blue, 0))),
                                  "Arrow", {"Closed", "Open"})));
    return std::move(CallsOnClick(row, ".:UIPlaySettingFoldoutRow", "OnToggleFoldout"));
}

// The tap belongs to the field at the right, not to the whole row, though the call goes to the
// component on the root. The text keeps 56 free at each side, more than the 14 + 32 that the sign
// takes up.
ScreenPart SelectorRow() {
    ScreenPart row = SettingRow(), chosen("Chosen");
    chosen.At({1, 0.5f}, {-12, 0}, {500, 60})
        .With("UIImage", Plate(white, 22))
        .Add(Told("Text", {blue, 30}).Fill({112, 8}))
        .Add(ScreenPart("Sign").At({1, 0.5f}, {-14, 0}, {32, 32}).With("UIImage", Picture("Glyph_Next", calm)));
    return row.With("UIPlaySettingSelectorRow", R"({"_title":"Title","_selected":"Chosen/Text"})")
        .Add(std::move(CallsOnClick(chosen, ".:UIPlaySettingSelectorRow", "OnClick")));
}

// The track is 390 wide inside a slider of 440, so 25 remain at each end. That is just enough for
// half of the knob, 24, when it stands at an end. The slider is as high as the row, which leaves
// far more to touch than the line of 14.
ScreenPart SliderRow() {
    constexpr float line = 14;
    // Half of the line as the corner makes the ends round.
    const auto track = [](const char* name, std::string_view color) {
        return ScreenPart(name).Fill().With("UIImage", Plate(color, line / 2, unseen));
    };
    ScreenPart slider("Slider"), number("Number");
    slider.At({1, 0.5f}, {-180, 0}, {440, rowHeight})
        .With("TouchArea", "{}")
        .With("Slider", R"({"Fill":"@/Track/Fill","Knob":"@/Track/Knob"})")
        .Add(ScreenPart("Track")
                 .At({0.5f, 0.5f}, {}, {390, line})
                 .Add(track("Line", "#C9D6DEFF"))
                 .Add(track("Fill", blue))
                 .Add(ScreenPart("Knob")
                          .At({0.5f, 0.5f}, {}, {48, 48})
                          .With("UIImage", Plate(white, 24, Border(blue, 6)))));
    // The number takes 140 + 12 = 152 from the right edge and the slider ends at 180, so 28 lie
    // between them. Marks is a child of Text and thereby shares its rectangle.
    number.At({1, 0.5f}, {-12, 0}, {140, 60})
        .With("UIImage", Plate(white, 22))
        .With("InputField",
              R"({"TargetGraphic":"@","TextGraphic":"@/Text","Marks":"@/Text/Marks","ContentType":"IntegerNumber"})")
        .Add(Told("Text", {text, 30})
                 .Fill({16, 8})
                 .Add(ScreenPart("Marks").Fill().With("TextMarks", R"({"RaycastTarget":false})")));
    return SettingRow()
        .With("UIPlaySettingSliderRow", R"({"_title":"Title","_slider":"Slider","_inputField":"Number"})")
        .Add(std::move(slider))
        .Add(std::move(number));
}

// The world is free, but for what the picture leaves out.
ScreenPart CapturePanel() {
    // Two states share the screen: Taking shows the frame and the shutter, Confirm the picture
    // with the choice to take it again or to use it. The calls all go to the presenter on the
    // root.
    constexpr std::string_view panel = ".:PlayMapImageCapturePanelPresenter";
    ScreenPart taking("Taking"), confirm("Confirm"), frame("Frame"), shutter("Shutter");
    frame.At({0.5f, 0.5f}, {}, {1080, 1080})
        .With("UIImage", Plate("#00000000", 0, fmt::format("{},{}", unseen, Border(white, 6))));
    // A corner of 84 on a size of 168 makes the plate a circle.
    shutter.At({1, 0.5f}, {-edge * 2, 0}, {168, 168})
        .With("UIImage", Plate(orange, 84, fmt::format("{},{}", shadow, Border(white, 8))))
        .Add(Glyph("Camera", white, 72));
    taking.Fill()
        .Add(std::move(frame))
        .Add(ScreenPart("Safe")
                 .Fill()
                 .With("SafeArea", safeArea)
                 .Add(std::move(CallsOnClick(shutter, panel, "HandleClickTakeScreenShot"))));
    // The dark plate fills the screen behind the paper. The buttons are 380 wide at -210 and 210,
    // so they reach from -400 to 400, as wide as the paper above them.
    confirm.Fill()
        .With("UIImage", Plate(night, 0))
        .Add(ScreenPart("Paper")
                 .At({0.5f, 0.5f}, {0, 60}, {800, 800})
                 .With("UIImage", Plate(white, 36, shadow))
                 .Add(ScreenPart("Image").Fill({32, 32}).With("RawImage", R"({"RaycastTarget":false})")))
        .Add(MainButton("Again", "MapEditor.Again", blue, panel, "HandleClickExitConfirm", {380, 104})
                 .At({0.5f, 0}, {-210, 48}, {380, 104}))
        .Add(MainButton("Use", "MapEditor.UsePicture", green, panel, "HandleClickRegisterButton", {380, 104})
                 .At({0.5f, 0}, {210, 48}, {380, 104}));
    // Holds just the two states. The button to leave is added to the root instead, so it does not
    // depend on which state is shown.
    ScreenPart body("Body");
    body.Fill().Add(std::move(taking)).Add(std::move(confirm));
    return ScreenPart("")
        .Fill()
        .With("PlayMapImageCaptureCameraScope", "{}")
        .With("PlayMapImageCapturePanelPresenter",
              R"({"_screenShotImage":"Body/Confirm/Paper/Image","_fsmController":"Body"})")
        .Add(std::move(MakeStates(body, "Body", {"Taking", "Confirm"})))
        .Add(LeaveButton("PanelExitActionBehaviour"));
}

// Both anchors are the same corner, so the grip has a size of its own and its middle stays on that
// point of the frame whatever size the frame has. The negative Fill makes Touch larger than the
// grip: 76 + 28 = 104 to each side.
ScreenPart Grip(std::string_view name, Vector2 corner, std::string_view sign, float turned) {
    return ScreenPart(std::string(name))
        .Share(corner, corner, {76, 76})
        .With("UIImage", Plate(white, 38, fmt::format("{},{}", shadow, Border(blue, 6))))
        .With("DragButton", "{}")
        .Add(ScreenPart("Touch").Fill({-28, -28}).With("TouchArea", "{}"))
        .Add(ScreenPart("Sign")
                 .At({0.5f, 0.5f}, {}, {40, 40})
                 .Turned(turned)
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), blue)));
}

// Darkens all that lies outside of the frame, which is at the middle of it.
ScreenPart Shade(std::string_view name, Vector2 from, Vector2 to, Vector2 more, Vector2 position) {
    return ScreenPart(std::string(name)).Share(from, to, more, position).With("UIImage", Plate("#0E1B2570", 0, unseen));
}

ScreenPart SizeLabel(std::string_view name, Vector2 corner, Vector2 position) {
    return ScreenPart(std::string(name))
        .At(corner, position, {88, 52})
        .With("UIImage", Plate(shade, 26, unseen))
        .Add(Told("Text", {white, 30}).Fill({10, 4}));
}

ScreenPart AreaFrame() {
    // How far the shade reaches beyond the frame. Above a frame of 600 by 400 it is 600 + 12000
    // wide and 6000 high, with its middle 3000 over the upper edge. Left and right are just as
    // high as the frame, so no two shades overlap and darken the same spot twice.
    constexpr float far = 6000;
    // The labels, the shades and the grips hang on the frame by anchors and follow when its size
    // changes. The labels stand at a quarter of an edge because the corners and the middles belong
    // to the grips.
    ScreenPart frame("Frame"), move("Move");
    move.At({0.5f, 0.5f}, {}, {136, 136})
        .With("UIImage", Plate(blue, 68, fmt::format("{},{}", shadow, Border(white, 6))))
        .With("DragButton", "{}")
        .Add(Glyph("Drag", white, 52));
    return frame.At({0.5f, 0.5f}, {}, {600, 400})
        .Add(Shade("ShadeAbove", {0, 1}, {1, 1}, {far * 2, far}, {0, far / 2}))
        .Add(Shade("ShadeBelow", {0, 0}, {1, 0}, {far * 2, far}, {0, -far / 2}))
        .Add(Shade("ShadeLeft", {0, 0}, {0, 1}, {far, 0}, {-far / 2, 0}))
        .Add(Shade("ShadeRight", {1, 0}, {1, 1}, {far, 0}, {far / 2, 0}))
        .Add(ScreenPart("Edge")
                 .Fill({-12, -12})
                 .With("UIImage", Plate("#00000000", 4, fmt::format("{},{}", unseen, Border(blue, 10)))))
        .Add(SizeLabel("Width", {0.25f, 1}, {0, 66}))
        .Add(SizeLabel("Length", {1, 0.75f}, {110, 0}))
        .Add(std::move(move))
        .Add(Grip("LeftUp", {0, 1}, "EditorSize", 0))
        .Add(Grip("Up", {0.5f, 1}, "Up", 0))
        .Add(Grip("RightUp", {1, 1}, "EditorSize", 0))
        .Add(Grip("Left", {0, 0.5f}, "Previous", 0))
        .Add(Grip("Right", {1, 0.5f}, "Next", 0))
        .Add(Grip("LeftDown", {0, 0}, "EditorSize", 0))
        .Add(Grip("Down", {0.5f, 0}, "Down", 0))
        .Add(Grip("RightDown", {1, 0}, "EditorSize", 0));
}

ScreenPart AreaPanel() {
    constexpr std::string_view panel = ".:UIMultiPlayAreaEditorPresenter";
    // The direction in which a grip pulls, along the axes of the map. Zero leaves that axis alone:
    // Up has 0 for X and so works on Z only. The names have to match those of the grips in
    // AreaFrame, as the paths are made from them.
    struct Pull {
        std::string_view Name;
        int X, Z;
    };
    // The map is turned by half a circle.
    constexpr Pull pulls[] = {{"LeftUp", 1, -1}, {"Up", 0, -1},      {"RightUp", -1, -1}, {"Left", 1, 0},
                              {"Right", -1, 0},  {"LeftDown", 1, 1}, {"Down", 0, 1},      {"RightDown", -1, 1}};
    std::string buttons;
    // The comma goes before each entry but the first, since JSON allows none at the end. The text
    // begins with {"Obj":"Frame/LeftUp","DirectionValue":[1,-1]} and goes on with Frame/Up and
    // [0,-1].
    for (const Pull& pull : pulls) {
        buttons += fmt::format(R"({}{{"Obj":"Frame/{}","DirectionValue":[{},{}]}})", buttons.empty() ? "" : ",",
                               pull.Name, pull.X, pull.Z);
    }
    // Done and Create lie in the same corner, and the state decides which of them shows. Create
    // fills the whole 520 because it holds the price as well, which the presenter looks up as
    // Safe/Actions/Create/Price.
    ScreenPart actions("Actions");
    actions.At({1, 0}, {-edge, edge}, {520, 116})
        .Add(MainButton("Done", "MapEditor.Done", green, panel, "OnConfirm", {320, 116}).At({1, 0.5f}, {}, {320, 116}))
        .Add(PriceButton("Create", "MapEditor.CreateMap", orange, panel, "HandleOnClickPurchase", {520, 116}).Fill());
    // The sea comes first, then the image of the map, then the frame and the buttons, so that each
    // lies over the one before. The "." for _villageReplacer is the root itself, which carries
    // ReplaceVillageBehaviour.
    return ScreenPart("")
        .Fill()
        .With("VillageMapRenderBehaviour", R"({"_villageMapImage":"Image"})")
        .With("CameraTopViewBehaviour", R"({"_cameraConfigKey":"VillageMap"})")
        .With("GlobalUIActiveBehaviour", "{}")
        // Who taps the map does not mean the village below it.
        .With("TapEventIgnoreBehaviour", "{}")
        .With("UIMultiPlayAreaEditorPresenter",
              fmt::format(R"({{"_areaImage":"Frame","_width":"Frame/Width/Text","_length":"Frame/Length/Text",
"_moveButton":"Frame/Move","_sizeButtons":[{}],"_fsmController":"Safe/Actions","_priceView":"Safe/Actions/Create/Price",
"_villageReplacer":"."}})",
                          buttons))
        .With("ReplaceVillageBehaviour", "{}")
        .Add(ScreenPart("Sea").Fill().With("UIImage", Plate("#7CC4DCFF", 0, unseen)))
        .Add(ScreenPart("Image").Fill().With("RawImage", R"({"RaycastTarget":false})"))
        .Add(AreaFrame())
        .Add(ScreenPart("Safe")
                 .Fill()
                 .With("SafeArea", safeArea)
                 .Add(TitlePlate("EditorArea", "PlayArea"))
                 .Add(std::move(MakeStates(actions, "Safe/Actions", {"Done", "Create"}))))
        .Add(LeaveButton("PanelExitActionBehaviour"));
}

}

// The lines go into LineType as they are, so they have to be a value that the input field knows.
// For the look, whatever is not MultiLine counts as a single line.
ScreenPart MapEditorParts::CheckedInput(std::string_view name, std::string_view hintKey, Vector2 size,
                                        std::string_view lines) {
    // Text and Banned use the same look and the same rectangle, so what is marked as banned lies
    // exactly over the typed words. A change to one alone would shift them apart.
    const std::string look =
        fmt::format(R"({{"Color":"{}","Style":{{"Alignment":"{}","Horizontal":"Wrap","Size":32}}}})", text,
                    lines == "MultiLine" ? "UpperLeft" : "MiddleLeft");
    ScreenPart view("View"), input{std::string(name)};
    view.Fill({56, 28})
        .With("RectangleMask", "{}")
        .Add(ScreenPart("Text")
                 .Fill()
                 .With("UIText", look)
                 .Add(ScreenPart("Marks").Fill().With("TextMarks", R"({"RaycastTarget":false})"))
                 .Add(ScreenPart("Banned").Fill().With("UIText", look)))
        .Add(Says("Hint", hintKey, {muted, 32, lines == "MultiLine" ? "UpperLeft" : "MiddleLeft"}).Fill());
    input.At({0, 1}, {}, size).With("UIImage", Plate(inner, 26));
    // These are fields without braces around them, for MakeInput to put among its own. fmt writes
    // a bool as true or false, which is valid JSON: SingleLine gives "SelectsAllOnFocus":true.
    return MakeInput(input, fmt::format(R"("LineType":"{}","SelectsAllOnFocus":{})", lines, lines != "MultiLine"))
        .With("UIValidateInputFieldBehaviour",
              R"({"_inputField":"@","_byteMessageText":"@/Length","_banAlertText":"@/View/Text/Banned"})")
        .Add(std::move(view))
        .Add(Told("Length", {muted, 22, "MiddleRight"}).At({1, 0}, {-16, 4}, {320, 30}));
}

namespace {

// The three row keys have to equal the Original names in the list of SettingsPanel, or the list
// has no template for its rows.
const RegisterScreens mapEditorSettings([](ScreenFolder& screens) {
    screens.Add("UIPlayMapSettingsPanel", SettingsPanel());
    screens.Add("UIPlaySettingFoldoutRow", FoldoutRow());
    screens.Add("UIPlaySettingSelectorRow", SelectorRow());
    screens.Add("UIPlaySettingSliderRow", SliderRow());
    screens.Add("PlayMapImageCapturePanel", CapturePanel());
    screens.Add("UIMultiPlayAreaEditorPanel", AreaPanel());
});

}

}
