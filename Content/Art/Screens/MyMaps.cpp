/*
 * Builds the list of the player's own maps with its four kinds of cell, and the panel on which a
 * new map is begun empty, from a preset or from a copy. The lists name their cells as text, and
 * the registration at the end supplies screens under those names. In the panel, Ways, Copies,
 * Presets and Opening are states of one body; the three ways call the panel's presenter, while a
 * choice list has a presenter of its own. Paths in the JSON start at the root of a screen, or at
 * the part itself after @.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/PlayMapCards.h"
#include "Content/Art/Screens/Screens.h"

// The games that the player makes, and how he begins one.
namespace Nimb::Content {

using namespace PlayMapCards;

namespace {

constexpr float buttonRow = 104;
// Empty and locked places have no button row, yet take its height so that they are as large as the
// cells with a map.
constexpr Vector2 placeSize{mapCardSize.x, mapCardSize.y + buttonRow};

// Lies below a map.
ScreenPart CellButton(std::string_view name, std::string_view key, std::string_view color, float left, float width,
                      std::string_view component, std::string_view operation) {
    // Braces are needed: with round brackets this would declare a function that takes a string
    // called name.
    ScreenPart button{std::string(name)};
    button.At({0, 0}, {left, 16}, {width, 84})
        .With("UIImage", Plate(color, 30))
        .Add(Says("Text", key, {white, 28}).Fill({24, 20}));
    return std::move(CallsOnClick(button, fmt::format(".:{}", component), operation));
}

// Shared by published and editing cells, so the component given must have a HandleOnClickDelete.
ScreenPart DeleteButton(std::string_view component) {
    ScreenPart button("Delete");
    button.At({1, 0}, {-14, 16}, {84, 84}).With("UIImage", Plate(inner, 30)).Add(Glyph("Trash", calm, 40));
    return std::move(CallsOnClick(button, fmt::format(".:{}", component), "HandleOnClickDelete"));
}

ScreenPart PublishedCell() {
    constexpr std::string_view component = "UIMyPlayMapCellPresenter";
    ScreenPart map = MapCard("", component, {}, buttonRow), tag("Tag");
    // Covers 14 to 336, the same stretch that Continue and Register share in an editing cell.
    tag.At({0, 0}, {14, 16}, {322, 84})
        .Add(ScreenPart("Sign").At({0, 0.5f}, {14, 0}, {40, 40}).With("UIImage", Picture("Glyph_Check", green)))
        .Add(Says("Text", "MyMaps.Published", {green, 28, "MiddleLeft"}).At({0, 0.5f}, {66, 0}, {250, 46}));
    return std::move(CallsOnClick(map, fmt::format(".:{}", component), "HandleOnClickDetail")
                         .Add(std::move(tag))
                         .Add(DeleteButton(component)));
}

ScreenPart EditingCell() {
    constexpr std::string_view component = "UIMyPlayMapEditingCellPresenter";
    ScreenPart map = MapCard("", component, {}, buttonRow);
    // The card and its first button call the same method, so a press on the map also goes on with
    // the editing.
    return std::move(
        CallsOnClick(map, fmt::format(".:{}", component), "HandleOnClickContinueEdit")
            .Add(CellButton("Continue", "MyMaps.Continue", blue, 14, 156, component, "HandleOnClickContinueEdit"))
            .Add(CellButton("Register", "MyMaps.Register", green, 180, 156, component, "HandleOnClickRegister"))
            .Add(DeleteButton(component)));
}

ScreenPart EmptyCell() {
    ScreenPart place("");
    place.At({0, 1}, {}, placeSize)
        .With("UIImage", Plate("#FFFDF7C0", 32, Border("#9DB0BCFF", 4)))
        .With("UIMyPlayMapEmptyCellPresenter", "{}")
        .Add(ScreenPart("Sign").At({0.5f, 0.5f}, {0, 30}, {130, 130}).With("UIImage", Picture("Glyph_Plus", blue)))
        .Add(Says("Text", "MyMaps.New", {text, 36}).At({0.5f, 0.5f}, {0, -80}, {380, 60}));
    return std::move(CallsOnClick(place, ".:UIMyPlayMapEmptyCellPresenter", "HandleOnClick"));
}

ScreenPart LockedCell() {
    ScreenPart place("");
    // The icon gets no picture here; UIElementPrice holds it as _currencyIcon. The presenter finds
    // the subscribe behaviour by the dot, so that behaviour must stay on the root.
    place.At({0, 1}, {}, placeSize)
        .With("UIImage", Plate("#D5DEE6E0", 32))
        .With("ItemAmountChangeSubscribeBehaviour", "{}")
        .With("UIMyPlayMapLockedCellPresenter", R"({"_price":"Price","_itemAmountChangeSubscribeBehaviour":"."})")
        .Add(ScreenPart("Sign").At({0.5f, 0.5f}, {0, 40}, {110, 110}).With("UIImage", Picture("Glyph_Lock", calm)))
        .Add(ScreenPart("Price")
                 .At({0.5f, 0.5f}, {0, -70}, {170, 64})
                 .With("UIImage", Plate(night, 32, unseen))
                 .With("UIElementPrice", R"({"_currencyIcon":"@/Icon","_amountText":"@/Amount",
"_enoughColor":"#FFFFFFFF","_overrideNotEnoughColor":true,"_notEnoughColor":"#FFC9C2FF"})")
                 .Add(ScreenPart("Icon")
                          .At({0, 0.5f}, {14, 0}, {48, 48})
                          .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})"))
                 .Add(Told("Amount", {white, 34}).At({0, 0.5f}, {66, 0}, {92, 46})));
    return std::move(CallsOnClick(place, ".:UIMyPlayMapLockedCellPresenter", "HandleOnClick"));
}

// Below the bar of the studio.
ScreenPart MapList() {
    ScreenPart list = Scroll("Maps", ScreenPart("Content").At({0, 1}, {}, {100, 100}));
    // Of the height, (152 + edge) / 2 + (152 - edge) / 2 = 152 stays free above for the bar, and
    // edge below.
    list.Fill({48, 152 + edge}, {0, -(152 - edge) / 2})
        .With("GridView", R"({"ItemTemplates":[{"Original":"UIMyPlayMapCell"},{"Original":"UIMyPlayMapEditingCell"},
{"Original":"UIMyPlayMapEmptyCell"},{"Original":"UIMyPlayMapLockedCell"}],"FixedCount":4,"ItemPadding":[24,24],
"Padding":{"Left":8,"Right":8,"Top":12,"Bottom":24}})");
    return ScreenPart("")
        .Fill()
        .With("UIMyPlayMapListPresenter", R"({"_listView":"Maps","_slotCountText":"Count/Text"})")
        .Add(std::move(list))
        .Add(ScreenPart("Count")
                 .At({1, 1}, {-44, -44}, {190, barHeight})
                 .With("UIImage", Plate(paper, barHeight / 2, shadow))
                 .Add(ScreenPart("Sign").At({0, 0.5f}, {26, 0}, {44, 44}).With("UIImage", Picture("Glyph_Map", blue)))
                 .Add(Told("Text", {text, 34}).At({1, 0.5f}, {-22, 0}, {90, 50})));
}

// Holds views, not copies, which suits the constants passed here; text built on the fly must
// outlive the call to Way. The values are given by position, so the order of the fields matters.
struct WayPlan {
    std::string_view Name, Sign, Color, Key, Operation;
};
// Place counts columns from the middle: -1, 0 and 1 give -580, 0 and 580, and a width of 548
// leaves gaps of 32. One key gives two texts, so Copy becomes MyMaps.Copy and
// $client.MyMaps.CopyText.
ScreenPart Way(const WayPlan& plan, float place) {
    ScreenPart way{std::string(plan.Name)};
    way.At({0.5f, 0.5f}, {place * 580, 0}, {548, 620})
        .With("UIImage", Plate(card, 44, shadow))
        .Add(ScreenPart("Disc")
                 .At({0.5f, 1}, {0, -72}, {240, 240})
                 .With("UIImage", Plate(plan.Color, 120, unseen))
                 .Add(Glyph(plan.Sign, white, 100)))
        .Add(Says("Name", fmt::format("MyMaps.{}", plan.Key), {text, 46}).At({0.5f, 0}, {0, 190}, {480, 70}))
        .Add(Lines("Text", {muted, 30, "UpperCenter"})
                 .At({0.5f, 0}, {0, 48}, {460, 130})
                 .With("LocalizedText",
                       fmt::format(R"({{"Text":"@","_overrideKey":true,"_key":"$client.MyMaps.{}Text"}})", plan.Key)));
    return std::move(CallsOnClick(way, ".:UIPlayMapCreateBridgePanelPresenter", plan.Operation));
}

// Over the other ways, as long as the player chooses.
ScreenPart Choices(std::string_view name, std::string_view key, std::string_view component, std::string_view original) {
    ScreenPart list{std::string(name)}, paperPart("Card"), close("Close");
    // The presenter sits on the list and not on the root of the panel, so the dot will not do. The
    // path depends on BridgePanel adding the list to Body under this name.
    const std::string listTarget = fmt::format("Content/Body/{}:{}", name, component);
    close.At({1, 1}, {-36, -36}, {76, 76})
        .With("UIImage", Plate(inner, 38))
        .Add(ScreenPart("Touch").Fill({-28, -28}).With("TouchArea", "{}"))
        .Add(Glyph("Close", text, 40));
    // The paper takes the full height and a width of 1500. The grid starts 180 / 2 + 62 = 152 from
    // the top, below the title, which ends at 36 + 76 = 112.
    paperPart.Share({0.5f, 0}, {0.5f, 1}, {1500, 0})
        .With("UIImage", Plate("#DDEAF2FF", 44, shadow))
        .Add(Says("Title", key, {text, 46, "MiddleLeft"}).At({0, 1}, {56, -36}, {900, 76}))
        .Add(std::move(Grid("Maps", original, 3).Fill({80, 180}, {0, -62})))
        .Add(std::move(CallsOnClick(close, listTarget, "HandleOnClickClose")));
    // Starts hidden, as the panel opens on the ways. The back key runs the same method as the
    // cross, so both leave the list alike.
    return list.Fill()
        .Hidden()
        .With("TouchArea", "{}")
        .With("BackKeyTriggerBehaviour", Triggers(listTarget, "HandleOnClickClose"))
        .With(component, R"({"_listView":"@/Card/Maps"})")
        .Add(std::move(paperPart));
}

ScreenPart PresetCell() {
    ScreenPart preset("");
    // As large as a plain map card, so presets and copies fill their grids of three alike.
    preset.At({0, 1}, {}, mapCardSize)
        .With("UIImage", Plate(card, 32, shadow))
        .With("UIMyPlayMapPresetCellPresenter",
              R"({"_thumbnail":"Window/Picture","_nameText":"Name","_descText":"Text"})")
        .Add(ScreenPart("Window")
                 .At({0.5f, 1}, {0, -14}, {418, 248})
                 .With("UIImage", Plate(white, 24, unseen))
                 .With("GradientEffect", R"({"FirstColor":"#CDE9F5FF","SecondColor":"#EEF8FDFF"})")
                 .Add(std::move(Image("Picture").Fill({8, 8}).Scaled(1.5f))))
        .Add(Told("Name", {text, 34, "MiddleLeft"}).At({0, 0}, {22, 76}, {402, 48}))
        .Add(Lines("Text", {muted, 24, "UpperLeft"}).At({0, 0}, {22, 10}, {402, 64}));
    return std::move(CallsOnClick(preset, ".:UIMyPlayMapPresetCellPresenter", "HandleOnClick"));
}

ScreenPart CopyCell() {
    ScreenPart map = MapCard("");
    return std::move(CallsOnClick(map, ".:UIPlayMapCellBasePresenter", "HandleOnClick"));
}

ScreenPart BridgePanel() {
    ScreenPart body("Body"), ways("Ways");
    // Kept apart from the other two ways because it alone has two states, which switch its plate
    // between the card colour and grey.
    ScreenPart copy = Way({"Copy", "Copy", orange, "Copy", "HandleOnClickLoadCustomMapButton"}, 1);
    copy.With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(card, "#D5DEE6FF"));
    ways.Fill()
        .Add(Way({"Empty", "Plus", blue, "Empty", "HandleOnClickCreateNewCustomMapButton"}, -1))
        .Add(Way({"Preset", "EditorTest", green, "Preset", "HandleOnClickLoadPresetButton"}, 0))
        .Add(std::move(copy));
    body.Add(std::move(ways))
        .Add(Choices("Copies", "MyMaps.Copy", "UIPlayMapCreatePresenter_LoadCustomMap", "UIPlayMapCopyCell"))
        .Add(Choices("Presets", "MyMaps.Preset", "UIPlayMapCreatePresenter_LoadPreset", "UIPlayMapPresetCell"))
        .Add(ScreenPart("Opening").Fill().Hidden().Add(
            Says("Text", "MyMaps.Opening", {text, 46}).At({0.5f, 0.5f}, {}, {1100, 80})));
    // Names the children of Body that take turns, so it must match the names used above; Ways is
    // the one not hidden at the start.
    MakeStates(body, "Content/Body", {"Ways", "Copies", "Presets", "Opening"});
    return Panel("UIPlayMapCreateBridgePanelPresenter",
                 R"({"_loadCustomMapFSMController":"Content/Body/Ways/Copy","_listFSMController":"Content/Body",
"_loadCustomMapPresenter":"Content/Body/Copies","_loadPresetPresenter":"Content/Body/Presets"})",
                 "MyMaps.New", std::move(body), {Currency::BlockPiece});
}

const RegisterScreens myMaps([](ScreenFolder& screens) {
    // The four cells that follow the list are the templates in MapList, and the last two names are
    // those given to Choices.
    screens.Add("UIMyPlayMapList", MapList());
    screens.Add("UIMyPlayMapCell", PublishedCell());
    screens.Add("UIMyPlayMapEditingCell", EditingCell());
    screens.Add("UIMyPlayMapEmptyCell", EmptyCell());
    screens.Add("UIMyPlayMapLockedCell", LockedCell());
    screens.Add("UIPlayMapCreateBridgePanel", BridgePanel());
    screens.Add("UIPlayMapCopyCell", CopyCell());
    screens.Add("UIPlayMapPresetCell", PresetCell());
});

}

}
