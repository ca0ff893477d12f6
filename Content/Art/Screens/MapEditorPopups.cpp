/*
 * Builds the popups, side panels and list cells of the map editor as trees of ScreenPart and
 * registers each tree under a screen name. Behaviour is attached as a component name with a JSON
 * text, whose fields point to other parts by path. These paths are plain text that the compiler
 * cannot check, so a part's name, its place in the tree and the texts that mention it have to
 * change together. The callback of mapEditorPopups calls the builders.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/MapEditorParts.h"
#include "Content/Art/Screens/MapRuleParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// What the map editor asks, and what it says about single things.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace MapEditorParts;

namespace {

ScreenPart Kind(std::string_view name, std::string_view sign, float place, std::string_view operation) {
    ScreenPart kind{std::string(name)};
    kind.At({0.5f, 0}, {place, 56}, {400, 340})
        .With("UIImage", Plate(cell, 36))
        .Add(ScreenPart("Sign")
                 .At({0.5f, 1}, {0, -40}, {140, 140})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), blue)))
        .Add(Says("Name", fmt::format("MapEditor.{}", name), {text, 38}).At({0.5f, 0}, {0, 84}, {360, 60}))
        .Add(Says("Hint", fmt::format("MapEditor.{}Hint", name), {muted, 26}).At({0.5f, 0}, {0, 36}, {360, 44}));
    // CallsOnClick changes the part it is given and hands it back, so the move takes over the
    // local part instead of copying its subtree.
    return std::move(CallsOnClick(kind, ".:UIStockTypeSelectPopupPresenter", operation));
}

ScreenPart StockTypePopup() {
    return Popup("UIStockTypeSelectPopupPresenter", "{}",
                 Card({960, 540}, "MapEditor.NewStock")
                     .Add(Kind("Area", "EditorArea", -216, "HandleOnSelectArea"))
                     .Add(Kind("Thing", "Block", 216, "HandleOnSelectProp")));
}

// What rules look up by name. A tap on one changes it.
ScreenPart Values(float height) {
    // Fixed from the root, so this part has to hang right below the card, as it does in both
    // popups that use it.
    constexpr std::string_view path = "Card/Values";
    return ScreenPart("Values")
        .Share({0, 0}, {1, 0}, {-112, 104}, {0, height})
        .With("UIPlayRuleConstantList", fmt::format(R"({{"_settingsView":"{0}/List","_emptyText":"{0}/Empty"}})", path))
        .Add(ScrollView("List", "ListView", R"({"ItemTemplates":[{"Original":"UIPlayRuleConstantItem","Padding":16}]})",
                        ScreenPart("Content").At({0, 0.5f}, {}, {100, 104}), ScrollWay::Across)
                 .Fill())
        .Add(Says("Empty", "MapRules.NoValues", {muted, 28}).Fill());
}

ScreenPart StockDetailPopup() {
    constexpr std::string_view popup = ".:UIStockDetailPopup";
    ScreenPart window("Window");
    window.At({0, 1}, {56, -140}, {300, 300}).With("UIImage", Plate(cell, 36)).Add(StockPreview("Preview", {24, 24}));
    // The height is the button's upper edge below the card's top. Steps of 106 leave 18 between
    // buttons of 88, and the last ends at 352 + 88 = 440, level with the window's 140 + 300.
    const auto button = [&](std::string_view name, std::string_view color, float height, std::string_view operation) {
        return MainButton(name, fmt::format("MapEditor.{}", name), color, popup, operation, {420, 88})
            .At({1, 1}, {-56, height}, {420, 88});
    };
    return Popup("UIStockDetailPopup",
                 R"({"_stockName":"Card/Name","_preview":"Card/Window/Preview","_constantList":"Card/Values"})",
                 Card({900, 640})
                     .Add(Told("Name", {text, 46, "MiddleLeft"}).At({0, 1}, {56, -36}, {660, 76}))
                     .Add(std::move(window))
                     .Add(button("Rules", green, -140, "OnClickEditRule"))
                     .Add(button("Rename", blue, -246, "OnClickRename"))
                     .Add(button("Delete", red, -352, "OnClickDelete"))
                     .Add(Values(100)));
}

ScreenPart InstanceDetailPopup() {
    return Popup(
        "UIStockInstanceDetailPopup", R"({"_instanceName":"Card/Name","_constantList":"Card/Values"})",
        Card({900, 320}).Add(Told("Name", {text, 46, "MiddleLeft"}).At({0, 1}, {56, -36}, {660, 76})).Add(Values(100)));
}

// The rules of one kind of thing, with its look beside its name.
ScreenPart StockEditorPanel() {
    ScreenPart body("Body");
    body.Add(std::move(MapRuleParts::RuleSetEditor("Rules").Fill()))
        .Add(ScreenPart("Window")
                 .At({1, 1}, {-96, 97}, {96, 96})
                 .With("UIImage", Plate(cell, 24))
                 .Add(StockPreview("Preview", {12, 12})));
    return MapRuleParts::SidePanel("UIStockEditorPresenter", R"({"_title":"Safe/Card/Title",
"_preview":"Safe/Card/Body/Window/Preview","_ruleSetEditorPresenter":"Safe/Card/Body/Rules"})",
                                   std::move(body));
}

ScreenPart SceneEditorPanel() {
    ScreenPart body("Body"), remove("Delete");
    remove.At({1, 1}, {-96, 104}, {80, 80}).With("TouchArea", "{}").Add(Glyph("Trash", calm, 36));
    body.Add(std::move(MapRuleParts::RuleSetEditor("Rules").Fill()))
        .Add(std::move(CallsOnClick(remove, ".:UISceneEditorPresenter", "OnClickDelete")));
    return MapRuleParts::SidePanel("UISceneEditorPresenter", R"({"_title":"Safe/Card/Title",
"_deleteButton":"Safe/Card/Body/Delete","_ruleSetEditorPresenter":"Safe/Card/Body/Rules"})",
                                   std::move(body));
}

// The preview is 50 lower than the cell and raised by 17, which leaves 25 + 17 = 42 below it: just
// what the name takes up with 6 + 36.
ScreenPart InstanceCell() {
    ScreenPart part(""), chosen("Chosen");
    chosen.Fill().Hidden().With("UIImage", Plate("#00000000", 26, fmt::format("{},{}", unseen, Border(blue, 6))));
    part.At({0, 1}, {}, {170, 164})
        .With("UIImage", Plate(cell, 26))
        .With("UIPlayMapEditorInstanceItemCell", R"({"_preview":"Preview","_name":"Name","_selectedCover":"Chosen"})")
        .Add(StockPreview("Preview", {20, 50}, {0, 17}))
        .Add(Told("Name", {text, 24}).At({0.5f, 0}, {0, 6}, {156, 36}))
        .Add(std::move(chosen));
    return std::move(CallsOnClick(part, ".:UIPlayMapEditorInstanceItemCell", "OnClickItem"));
}

ScreenPart GuidePopup() {
    // With 112 less than the card the list is 788 wide, the width of a GuideCell. Shifted down by
    // 44, it leaves 144 at the top for the name and 56 at the bottom.
    ScreenPart list = List("List", "PlayMapPresetGuideCell");
    return Popup("PlayMapPresetGuidePopup", R"({"_listView2":"Card/List","_title":"Card/Name"})",
                 Card({900, 640})
                     .Add(Told("Name", {text, 42, "MiddleLeft"}).At({0, 1}, {56, -36}, {680, 76}))
                     .Add(std::move(list.Fill({112, 200}, {0, -44}))));
}

ScreenPart GuideCell() {
    // Open and Done are names of parts and of states at once: MakeStates gets the same names that
    // the children of Sign bear, so they can only be renamed together.
    ScreenPart row = Row("", {788, 92}), sign("Sign"), open("Open"), done("Done");
    done.Fill().With("UIImage", Plate(green, 24, unseen)).Add(Glyph("Check", white, 18));
    open.Fill().With("UIImage", Plate("#00000000", 24, fmt::format("{},{}", unseen, Border(calm, 5))));
    sign.At({0, 0.5f}, {24, 0}, {48, 48}).Add(std::move(open)).Add(std::move(done));
    return row.With("PlayMapPresetGuideCell", R"({"_fsmController":"Sign","_text":"Text","_progressText":"Count"})")
        .Add(std::move(MakeStates(sign, "Sign", {"Open", "Done"})))
        .Add(Told("Text", {text, 32, "MiddleLeft"}).At({0, 0.5f}, {96, 0}, {520, 56}))
        .Add(Told("Count", {muted, 32, "MiddleRight"}).At({1, 0.5f}, {-28, 0}, {140, 56}));
}

// The place is counted from the right edge of the row. At a width of 72, -12 covers 12 to 84 and
// -88 covers 88 to 160, so the two signs do not touch.
ScreenPart SmallSign(std::string_view name, std::string_view sign, std::string_view color, float place,
                     std::string_view target, std::string_view operation) {
    ScreenPart button{std::string(name)};
    button.At({1, 0.5f}, {place, 0}, {72, 84}).With("TouchArea", "{}").Add(Glyph(sign, color, 34));
    return std::move(CallsOnClick(button, target, operation));
}

// The part Name both shows the text and carries the controller that changes its colour, which is
// why _nameText and _stateFSM point to the same path.
ScreenPart VariableCell() {
    constexpr std::string_view variable = ".:UIGlobalVariableItemCell";
    return Row("", {712, 88})
        .With("UIGlobalVariableItemCell", R"({"_typeText":"Kind","_nameText":"Name","_stateFSM":"Name"})")
        .Add(Told("Kind", {muted, 24, "MiddleLeft"}).At({0, 1}, {28, -10}, {480, 32}))
        .Add(Told("Name", {text, 32, "MiddleLeft"})
                 .At({0, 0}, {28, 6}, {480, 44})
                 .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
                 .With("SimpleFSMGraphicColor", TwoColors(text, muted)))
        .Add(SmallSign("Rename", "Edit", blue, -88, variable, "OnClickEditButton"))
        .Add(SmallSign("Delete", "Trash", calm, -12, variable, "OnClickDelete").With("HastyTapFilter", "{}"));
}

// Lists find their rows by these keys: PlayMapPresetGuideCell has to stay the name that GuidePopup
// gives to its list.
const RegisterScreens mapEditorPopups([](ScreenFolder& screens) {
    screens.Add("UIGlobalVariableItemCell", VariableCell());
    screens.Add("PlayMapPresetGuidePopup", GuidePopup());
    screens.Add("PlayMapPresetGuideCell", GuideCell());
    screens.Add("UIStockTypeSelectPopup", StockTypePopup());
    screens.Add("UIStockDetailPopup", StockDetailPopup());
    screens.Add("UIStockInstanceDetailPopup", InstanceDetailPopup());
    screens.Add("UIStockEditorPanel", StockEditorPanel());
    screens.Add("UISceneEditorPanel", SceneEditorPanel());
    screens.Add("UIPlayMapEditorInstanceItemCell", InstanceCell());
});

}

}
