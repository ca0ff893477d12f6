/*
 * Supplies the building blocks of wardrobe screens: background, figure, slots, card, tabs and the
 * list of costumes. The functions take component names and JSON fields from the caller, so
 * different presenters can drive the same looks. CostumeList holds two hidden templates, a title
 * and a row of four cells, and the row's state is the number of costumes in it. Slots and cells
 * show their costume through CostumePicture, whose catalog of views is registered at the end.
 * Fields are pasted into JSON as text, so it matters for each function whether the caller has to
 * bring the comma.
 */
#include "Content/Art/Screens/WardrobeParts.h"

#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

namespace WardrobeParts {

namespace {

constexpr float edge = 32, gap = 16, rowWidth = cardWidth - 2 * edge, emptyRowHeight = 52;
// Row also has this number written out, in its four full-size StateDefs and in the five states of
// "Nothing". Change them together.
constexpr int columns = 4;

// Reaches 4 beyond its parent on each side, so the border shows around it even when other parts
// cover the middle.
ScreenPart Frame(const char* name, std::string_view color) {
    return ScreenPart(name).Fill({-8, -8}).With("UIImage",
                                                Plate(cell, 32, fmt::format("{},{}", unseen, Border(color, 6))));
}

// A tap, and how long it lasts.
std::string Presses(std::string_view component, std::string_view tap, std::string_view place) {
    // The place completes the names of the handlers: "Slot" gives HandleOnLongPointDownSlot and
    // HandleOnLongPointUpSlot. The component has to sit on the same part as the trigger, because
    // the target is "@".
    const auto calls = [&](const std::string& operation) {
        return fmt::format(R"({{"calls":[{}]}})", Call(fmt::format("@:{}", component), operation));
    };
    return fmt::format(R"({{"_touchEvent":{},"_longPointDownEvent":{},"_longPointUpEvent":{}}})",
                       calls(std::string(tap)), calls(fmt::format("HandleOnLongPointDown{}", place)),
                       calls(fmt::format("HandleOnLongPointUp{}", place)));
}

// Coat, Top and Bottom are not in the table and get the general sign. Slot puts "Glyph_" before
// the result, so a new sign needs a picture of that name.
std::string_view SignOf(std::string_view part) {
    constexpr std::pair<std::string_view, std::string_view> signs[] = {
        {"Hair", "Hair"}, {"AccFace", "Eye"}, {"AccBreast", "Special"}, {"AccWaist", "Bag"}};
    for (const auto& [known, sign] : signs) {
        if (known == part) return sign;
    }
    return "Costume";
}

// The controller has five states, one for each count from 0 to 4. In state 0 the words stand alone
// in a low row; from 1 on, the row has its full height and shows that many cells.
ScreenPart Row(const CostumeListKind& kind, const std::function<ScreenPart()>& makeCell) {
    ScreenPart row("Row");
    std::string cells;
    std::vector<std::string> machines{"@:SimpleFSMRectTransform", "@/Nothing:SimpleFSMSetActive"};
    for (int i = 0; i < columns; ++i) {
        const std::string name = fmt::format("Cell{}", i);
        // One more with each costume.
        std::string states(columns + 1, '1');
        // Cell i is hidden while the row has i costumes or fewer: Cell0 gets "01111", Cell3 gets
        // "00001". With two costumes, Cell0 and Cell1 are seen.
        std::fill_n(states.begin(), i + 1, '0');
        ScreenPart place(name);
        place.At({0, 0.5f}, {12 + static_cast<float>(i) * (cellSize + gap), 0}, {cellSize, kind.CellHeight})
            .Add(makeCell().Fill());
        // The row switches the place around the cell, not the cell itself, which has a controller
        // of its own for being chosen.
        row.Add(SeenIn(std::move(place), states));
        // The path ends in "Cell", so makeCell has to return a part of that name, as CostumeCell
        // does.
        cells += fmt::format(R"({}"@/{}/Cell")", i > 0 ? "," : "", name);
        machines.push_back(fmt::format("@/{}:SimpleFSMSetActive", name));
    }
    const std::string full = fmt::format(R"({{"SizeDelta":[{},{}]}})", rowWidth, kind.CellHeight + gap);
    row.Add(SeenIn(ScreenPart("Nothing")
                       .Fill({24, 0})
                       .With("UIText", FittingWords(muted, 28, "MiddleLeft"))
                       .With("LocalizedText", Said("Nothing")),
                   "10000"));
    // StateDefs follow the count as well: the first is the low row, and the same full size is
    // repeated for 1 to 4 costumes.
    return row.At({0, 1}, {}, {rowWidth, kind.CellHeight + gap})
        .Hidden()
        // A row without costumes is as low as its words.
        .With("SimpleFSMRectTransform",
              fmt::format(R"({{"_target":"@","StateDefs":[{{"SizeDelta":[{0},{1}]}},{2},{2},{2},{2}]}})", rowWidth,
                          emptyRowHeight, full))
        .With("SimpleFSMController", ManyStates(columns + 1, machines))
        .With(kind.Row, fmt::format(R"({{"_costumeItemCellList":[{}],"_cellCountFSMController":"@"}})", cells));
}

// With an icon the text starts at 80, which is 12 before the icon, its 56 and 12 behind it. Fill
// takes the sum of both margins, 92, and half their difference, 34, as the shift: 46 + 34 on the
// left, 46 - 34 on the right. TitleFields follows another field directly, so it has to begin with
// a comma.
ScreenPart PartTitle(const CostumeListKind& kind) {
    const float left = kind.TitleFields.empty() ? 12 : 80, right = 12;
    ScreenPart title("PartTitle");
    title.At({0, 1}, {}, {rowWidth, 72})
        .Hidden()
        .With(kind.Title, fmt::format(R"({{"_partTitleText":"@/Text"{}}})", kind.TitleFields))
        .Add(ScreenPart("Text")
                 .Fill({left + right, 0}, {(left - right) / 2, 0})
                 .With("UIText", FittingWords(text, 32, "MiddleLeft")));
    if (kind.TitleFields.empty()) return title;
    return title.Add(ScreenPart("Icon")
                         .At({0, 0.5f}, {12, 0}, {56, 56})
                         .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})"));
}

}

// Names of tabs and pages pass through here too, so renaming one of them also changes the key of
// its text, as in "Wardrobe.Hair".
std::string Said(std::string_view key) { return Localized(fmt::format("Wardrobe.{}", key)); }

// Reaches 4 beyond each edge of its parent. The floor covers the lowest 26 percent, whatever the
// height of the screen.
ScreenPart Room() {
    return ScreenPart("Room")
        .Fill({-8, -8})
        .With("UIImage", Plate(white, 0))
        .With("GradientEffect", R"({"FirstColor":"#A9D8F3FF","SecondColor":"#E9F5FAFF"})")
        .Add(ScreenPart("Floor")
                 .Share({0, 0}, {1, 0.26f})
                 .With("UIImage", Plate(white, 0, unseen))
                 .With("GradientEffect", R"({"FirstColor":"#F3DDBDFF","SecondColor":"#E7C79CFF"})"));
}

// The width is what remains between slots and card. Half the sum of the margins plus the shift
// leaves slotSize + 64 free on the left and besideWidth + 64 on the right, so besideWidth has to
// be the width of the card next to it.
ScreenPart Figure(float besideWidth) {
    return ScreenPart("Figure")
        // On higher screens it would become too wide for its place.
        .Share({0, 0.5f}, {1, 0.5f}, {-besideWidth - slotSize - edge * 4, 1040}, {(slotSize - besideWidth) / 2, -20})
        .With("RawImage", "{}")
        .With("PipoPreviewImage", R"({"_constraintsRotation":"X"})");
}

// Starts at 156, 20 behind a way out that is 104 wide and begins at 32. Its middle lies at -84,
// level with the middle of such a button.
ScreenPart Title(std::string_view key) {
    return ScreenPart("Title")
        .At({0, 1}, {edge + 124, -44}, {330, 80})
        .With("UIImage", Plate(paper, 40, shadow))
        .Add(ScreenPart("Text")
                 .Fill({56, 16})
                 .With("UIText", FittingWords(text, 34, "MiddleCenter"))
                 .With("LocalizedText", Said(key)));
}

// Its name "Costume" is part of the paths in slots and cells. The catalog is registered at the end
// of this file.
ScreenPart CostumePicture() {
    return CostumeView("Costume", R"({"_costumeMeshRenderPresetSettingCatalog":"CostumePictures"})");
}

// The part is at once the name, the slot type and the key to the sign. A comma already stands
// before the fields, so they must not be empty or begin with one. The first state shows the sign
// of an empty slot, the second the costume; the blue frame belongs to no state and is left to the
// component.
ScreenPart Slot(std::string_view part, std::string_view component, std::string_view fields) {
    ScreenPart slot{std::string(part)};
    return slot.At({0, 1}, {}, {slotSize, slotSize})
        .With("UIImage", Plate("#FFFFFFB0", 30, shadow))
        .With("SimpleFSMController", TwoStates({"@/Sign:SimpleFSMSetActive", "@/Costume:SimpleFSMSetActive"}))
        .With(component, fmt::format(R"({{"_costumeEquipSlotType":"{}",{}}})", part, fields))
        .With("ObserverLongPointUpDownAndTouchTrigger", Presses(component, "HandleOnClickSlot", "Slot"))
        .Add(Frame("Chosen", blue).Hidden())
        .Add(SeenIn(ScreenPart("Sign").Fill({66, 66}).With("UIImage",
                                                           Picture(fmt::format("Glyph_{}", SignOf(part)), "#9DB0BCFF")),
                    "10"))
        .Add(SeenIn(CostumePicture(), "01"));
}

// The component gets the slots in the order in which they stand. Each path is made from the part,
// so make has to return something of exactly that name. The column starts at -152, 16 below the
// way out. Here moreFields comes without a comma, which is added when needed.
ScreenPart Slots(std::string_view component, std::string_view field,
                 const std::function<ScreenPart(std::string_view part)>& make, std::string_view moreFields) {
    ScreenPart slots("Slots");
    std::string list;
    // Coats stand where top and bottom would.
    for (const char* part : {"Hair", "AccFace", "Coat", "Top", "Bottom", "AccBreast", "AccWaist"}) {
        slots.Add(make(part));
        list += fmt::format(R"({}"@/{}")", list.empty() ? "" : ",", part);
    }
    return slots.At({0, 1}, {edge, -edge - 104 - gap}, {slotSize, 900})
        .With("VerticalLayoutGroup",
              R"({"ChildAlignment":"UpperCenter","Spacing":16,"ControlWidth":false,"ControlHeight":false})")
        .With(component, fmt::format(R"({{"{}":[{}]{}{}}})", field, list, moreFields.empty() ? "" : ",", moreFields));
}

// Shift and size count from the middle of the card, hence half the width. The result keeps 32 free
// on the right, above and below.
ScreenPart Card(float width) {
    return ScreenPart("Card")
        .Share({1, 0}, {1, 1}, {width, -edge * 2}, {-edge - width / 2, 0})
        .With("UIImage", Plate(card, 44, shadow));
}

// Plate, sign and text each change color with the same controller, so each needs both its
// TwoColors and an entry in TwoStates. The text begins at 62 and ends 18 before the right edge: on
// a tab of 210 it is 130 wide.
ScreenPart CardTab(const CardTabPlan& plan) {
    ScreenPart tab{std::string(plan.Name)};
    if (!plan.DotComponent.empty()) tab.With(plan.DotComponent, plan.DotFields);
    return tab.At({0, 1}, {}, {plan.Width, 72})
        .With("UIImage", Plate(inner, 36))
        .With("Button", R"({"TargetGraphic":"@"})")
        .With("UIElementTabButton", TabFields(R"("_new":"@/New")"))
        .With("SimpleFSMController",
              TwoStates({"@:SimpleFSMGraphicColor", "@/Text:SimpleFSMGraphicColor", "@/Sign:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(inner, blue))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {18, 0}, {40, 40})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", plan.Sign), white))
                 .With("SimpleFSMGraphicColor", TwoColors(calm, white)))
        .Add(ScreenPart("Text")
                 .At({0, 0.5f}, {62, 0}, {plan.Width - 80, 44})
                 .With("UIText", FittingWords(text, 28, "MiddleCenter"))
                 .With("LocalizedText", Said(plan.Name))
                 .With("SimpleFSMGraphicColor", TwoColors(text, white)))
        .Add(Dot("New", red));
}

// Tabs stand in the order of the plans, and the group lists them in that order too. The row begins
// 20 below the page buttons, which end at -112.
ScreenPart CardTabs(std::string_view name, std::initializer_list<CardTabPlan> plans) {
    ScreenPart row{std::string(name)};
    std::string list;
    for (const CardTabPlan& plan : plans) {
        list += fmt::format(R"({}"@/{}")", list.empty() ? "" : ",", plan.Name);
        row.Add(CardTab(plan));
    }
    return row.At({0, 1}, {edge, -132}, {cardWidth - 2 * edge, 72})
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleLeft","Spacing":12,"ControlWidth":false,"ControlHeight":false})")
        .With("UIElementTabButtonGroup", fmt::format(R"({{"_tabs":[{}]}})", list));
}

// The picture is a square at the upper edge, so a row with a greater CellHeight leaves room below
// it for what the caller adds. Extra fields have to begin with a comma or be empty. The blue frame
// follows the state of the cell; the orange one starts hidden and is handed to the component as
// _focus.
ScreenPart CostumeCell(std::string_view component, std::string_view fields) {
    ScreenPart cell("Cell"), view("View");
    view.At({0.5f, 1}, {}, {cellSize, cellSize}).Add(CostumePicture());
    return cell.With("UIImage", Plate(ScreenLooks::cell, 28))
        .With("SimpleFSMController", TwoStates({"@/Chosen:SimpleFSMSetActive"}))
        .With(component,
              fmt::format(
                  R"({{"_uiContentsLoaderCostume":"@/View/Costume","_selectFSMController":"@","_focus":"@/Focus"{}}})",
                  fields))
        .With("ObserverLongPointUpDownAndTouchTrigger", Presses(component, "HandleOnClickIcon", "Icon"))
        .Add(SeenIn(Frame("Chosen", blue), "01"))
        .Add(Frame("Focus", orange).Hidden())
        .Add(std::move(view))
        .Add(Dot("New", red));
}

// Both templates lie hidden in the content, and the ListView finds them by path, the title first
// and the row second. The presenter named in kind.List sits on the same part as the ListView,
// hence "@".
ScreenPart CostumeList(const CostumeListKind& kind, const std::function<ScreenPart()>& makeCell) {
    ScreenPart content("Content");
    content.At({0, 1}, {}, {rowWidth, 100}).Add(PartTitle(kind)).Add(Row(kind, makeCell));
    return ScrollView(
               "List", "ListView",
               R"({"ItemTemplates":[{"Original":"@/View/Content/PartTitle"},{"Original":"@/View/Content/Row"}]})",
               std::move(content))
        .Fill()
        .With(kind.List, fmt::format(R"({{"_listView":"@"{}}})", kind.ListFields));
}

}

namespace {

// How near each kind of costume is seen, and how high it sits on the Pipo.
struct View {
    const char* Preset;
    float Scale, Height;
};
// The presets are the same seven names that Slots goes through. A new kind of costume needs an
// entry in both.
constexpr View views[] = {{"Hair", 0.72f, 2.65f},   {"Top", 0.95f, 1.25f},    {"Bottom", 1, 0.6f},
                          {"Coat", 0.85f, 1.1f},    {"AccFace", 0.75f, 2.5f}, {"AccBreast", 1.05f, 1.35f},
                          {"AccWaist", 1.05f, 0.9f}};

const RegisterScreens costumePictures([](ScreenFolder& screens) {
    std::string settings;
    // Scaling moves a point at Height to Scale * Height, so the picture is shifted down by that
    // product to bring the point to the origin. For hair this is 0.72 * 2.65, a Position of
    // -1.908.
    for (const auto& [preset, scale, height] : views) {
        const std::string address = fmt::format("CostumePicture_{}", preset);
        screens.Art.AddSettings(
            {address}, "CostumeMeshRenderSetting",
            fmt::format(R"({{"Position":[0,{0},0],"EulerAngle":[0,160,0],"ViewAngle":[-8,0,0],"Scale":[{1},{1},{1}]}})",
                        -scale * height, scale));
        settings += fmt::format(R"({}"{}":"{}")", settings.empty() ? "" : ",", preset, address);
    }
    // The catalog leads from each preset to the address of its setting, so it can be written only
    // after the loop has collected them all.
    screens.Art.AddSettings({"CostumePictures"}, "CostumeMeshRenderPresetSettingCatalog",
                            fmt::format(R"({{"_settings":{{{}}}}})", settings));
});

}

}
