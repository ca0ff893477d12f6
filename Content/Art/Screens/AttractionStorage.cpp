/*
 * Builds the storage popup, the popup that confirms a deletion, and the button that leads to the
 * storage. The storage popup has a grid with sorting on the left and, on the right, either the
 * details of the selected attraction or a note that there is nothing. Presenters at the roots of
 * the popups receive their parts as paths from that root, while cells, buttons and drop-downs use
 * "@" for themselves. Small helpers such as Window, Pill and Price are shared, and their callers
 * add the place or the colour.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// Where attractions are kept while the player edits his village.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr std::string_view popup = ".:UIAttractionStoragePopupPresenter";
constexpr Vector2 cellSize{267, 330};

// A building in front of the sky.
ScreenPart Window(const char* name, float radius, std::string_view preview) {
    // Has no place of its own, so the caller must set it. The preview options come in as JSON:
    // cells ask for a snapshot, the details do not.
    return ScreenPart(name)
        .With("UIImage", Plate(white, radius, R"("RaycastTarget":false)"))
        .With("GradientEffect", R"({"FirstColor":"#BFE3F8FF","SecondColor":"#E3F3DFFF"})")
        .Add(ScreenPart("Preview")
                 .Fill({16, 16})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("BuildingPreviewImage", preview));
}

ScreenPart AttractionCell() {
    ScreenPart cell("Attraction");
    cell.At({0, 1}, {}, cellSize).With("UIImage", Plate(white, 28, shadow));
    CallsOnClick(cell, "@:UIAttractionStorageCellPresenter", "HandleOnClickCell");
    // Selected has a negative inset and sticks out around the cell. It is added before the window
    // and the name, so these stay visible above it. The window of 243 leaves 12 on either side of
    // the 267 wide cell.
    return cell
        .With(
            "UIAttractionStorageCellPresenter",
            R"({"_attractionName":"@/Name","_buildingPreviewImage":"@/Window/Preview","_selectedImage":"@/Selected"})")
        .Add(ScreenPart("Selected")
                 .Fill({-12, -12})
                 .With("UIImage", Plate(white, 34, fmt::format("{},{}", unseen, Border(blue, 7)))))
        .Add(Window("Window", 20, R"({"_option":{"ActiveSegmentSkin":true,"IsSnapshot":true}})")
                 .At({0.5f, 1}, {0, -12}, {243, 256}))
        .Add(ScreenPart("Name")
                 .At({0.5f, 0}, {0, 12}, {236, 42})
                 .With("UIText", FittingWords(text, 28, "MiddleCenter")));
}

ScreenPart EmptyCell(const char* name) {
    return ScreenPart(name).At({0, 1}, {}, cellSize).With("UIImage", Plate("#F0F4F7FF", 28, Border("#C9D6E0FF", 3)));
}

ScreenPart Grid() {
    // The width is counted out for three columns: 12 in front, 3 * 267 for cells and 2 * 21
    // between them make 855, and 12 remain of the 867. A change to cellSize or the padding has to
    // keep this sum. In height, two whole rows fit: 12 + 330 + 21 + 330 = 693 of 720.
    return ScrollView("Grid", "GridView",
                      R"({"ItemTemplates":[{"Original":"@/Attraction"},{"Original":"@/Loading"},{"Original":"@/Free"}],
"FixedCount":3,"ItemPadding":[21,21],"Padding":{"Left":12,"Top":12,"Bottom":12}})")
        .At({0, 1}, {28, -120}, {867, 720})
        .Add(AttractionCell())
        .Add(EmptyCell("Loading").Add(Glyph("Time", "#C9D6E0FF", 170)))
        .Add(EmptyCell("Free"));
}

// The order is the place in the list, the value is what the drop-down gets as data; they differ,
// as Newest stands first but carries -1. Steps of 68 with entries of 64 leave gaps of 4, so the
// third entry ends at 10 + 2 * 68 + 64 = 210 within the list's 216. A fourth would need a taller
// list.
ScreenPart SortEntry(const char* key, int order, int value) {
    return ScreenPart(key)
        .At({0.5f, 1}, {0, -10 - 68 * static_cast<float>(order)}, {216, 64})
        .With("UIImage", Plate(white, 22))
        .With("Toggle", R"({"TargetGraphic":"@"})")
        .With("UIDropdownItem", fmt::format(R"({{"Text":"@/Label","Data":{}}})", value))
        .Add(Says("Label", fmt::format("Hud.{}", key), {text, 28}).Fill({20, 8}));
}

ScreenPart Sort() {
    // The captions share one place, since they are alternatives for the states of the drop-down
    // and not meant to be seen together.
    const auto caption = [](const char* name) {
        return ScreenPart(name)
            .At({0, 0.5f}, {26, 0}, {140, 48})
            .With("UIText", FittingWords(calm, 28, "MiddleCenter"));
    };
    ScreenPart sort("Sort");
    sort.At({0, 1}, {664, -34}, {220, 64}).With("UIImage", Plate(inner, 32));
    CallsOnClick(sort, "@:UIDropdown", "OnClickCaption");
    // Each caption is passed twice, as text and as object. Usual brings its own fixed translation,
    // Newest, and has to be changed along with the entry that stands for the usual order. The list
    // is 216 high and its lower edge lies 226 below the button, which leaves a gap of 10.
    return sort
        .With("UIDropdown",
              R"({"_captionTextDefault":"@/Usual","_captionTextNormal":"@/Chosen","_captionTextPress":"@/Open",
"_captionDefault":"@/Usual","_captionNormal":"@/Chosen","_captionPress":"@/Open","_dropdownList":"@/List"})")
        .Add(caption("Usual").With("LocalizedText", Translated("Newest")))
        .Add(caption("Chosen"))
        .Add(caption("Open"))
        .Add(ScreenPart("Arrow").At({1, 0.5f}, {-18, 0}, {36, 36}).With("UIImage", Picture("Glyph_Down", calm)))
        .Add(ScreenPart("List")
                 .At({0.5f, 0}, {0, -226}, {236, 216})
                 .With("UIImage", Plate(white, 28, shadow))
                 .With("ToggleGroup", "{}")
                 .Add(SortEntry("Newest", 0, -1))
                 .Add(SortEntry("ByName", 1, 0))
                 .Add(SortEntry("Largest", 2, 1)));
}

ScreenPart Pill(const char* name, float position, float width) {
    // The position counts from the right edge. Blocks is 150 wide at 0, so Size at -162 stands 12
    // to the left of it. The radius is half the height of 52.
    return ScreenPart(name).At({1, 1}, {position, -470}, {width, 52}).With("UIImage", Plate(inner, 26));
}

ScreenPart Price(const char* name, std::string_view color) {
    // The price element is told not to control the colour, so the amount keeps the one given here:
    // red on the pale button, white on the red one. The icon has no picture yet, as the price
    // element receives it as _currencyIcon.
    return ScreenPart(name)
        .With("UIElementPrice", R"({"_currencyIcon":"@/Icon","_amountText":"@/Amount","_controlColor":false})")
        .Add(ScreenPart("Icon")
                 .At({0, 0.5f}, {}, {44, 44})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})"))
        .Add(ScreenPart("Amount")
                 .At({0, 0.5f}, {52, 0}, {80, 48})
                 .With("UIText", FittingWords(color, 34, "MiddleLeft")));
}

ScreenPart Details() {
    ScreenPart blocks = Pill("Blocks", 0, 150), back("PutBack"), remove("Delete");
    // CallsOnClick hands back the part it was given, so what is added after it ends up in blocks
    // itself, which is moved into the details below.
    CallsOnClick(blocks, popup, "HandleOnClickBlockListButton")
        .Add(ScreenPart("Sign").At({0, 0.5f}, {16, 0}, {32, 32}).With("UIImage", Picture("Glyph_Block", calm)))
        .Add(ScreenPart("Text").At({0, 0.5f}, {54, 0}, {60, 40}).With("UIText", FittingWords(calm, 28, "MiddleLeft")))
        .Add(ScreenPart("More")
                 .At({0.5f, 0.5f}, {54, 0}, {28, 28})
                 .Turned(90)
                 .With("UIImage", Picture("Glyph_Down", calm)));
    // The two buttons take 312 and 232 of the 560, which leaves 16 between them.
    CallsOnClick(back.At({0, 0}, {}, {312, 108}).With("UIImage", Plate(orange, 36, shadow)), popup,
                 "HandleOnClickRebuildButton")
        .Add(Says("Label", "Hud.PutBack", {white, 40}).Fill({24, 12}));
    CallsOnClick(remove.At({1, 0}, {}, {232, 108}).With("UIImage", Plate("#FBE7E6FF", 36)), popup,
                 "HandleOnClickDeleteAttractionButton")
        .Add(ScreenPart("Sign").At({0, 0.5f}, {26, 0}, {44, 44}).With("UIImage", Picture("Glyph_Trash", red)))
        .Add(Price("Price", red).At({0, 0.5f}, {84, 0}, {132, 52}));
    return ScreenPart("Details")
        .Fill()
        .Add(Window("Window", 28, R"({"_option":{"ActiveSegmentSkin":true}})").At({0.5f, 1}, {}, {560, 440}))
        .Add(ScreenPart("Name").At({0, 1}, {8, -466}, {270, 60}).With("UIText", FittingWords(text, 42, "MiddleLeft")))
        .Add(Pill("Size", -162, 112)
                 .Add(ScreenPart("Text").Fill({20, 6}).With("UIText", FittingWords(calm, 28, "MiddleCenter"))))
        .Add(std::move(blocks))
        .Add(std::move(back))
        .Add(std::move(remove));
}

ScreenPart Empty() {
    return ScreenPart("Empty")
        .Fill()
        .Add(ScreenPart("Sign")
                 .At({0.5f, 0.5f}, {0, 60}, {120, 120})
                 .With("UIImage", Picture("Glyph_Archive", "#C9D6E0FF")))
        .Add(Says("Text", "Hud.NothingStored", {calm, 32}).At({0.5f, 0.5f}, {0, -50}, {520, 60}));
}

ScreenPart Count() {
    // The numbers lean towards the slash from both sides, so it stays in the middle whether they
    // have one digit or two.
    return ScreenPart("Count")
        .At({0, 1}, {250, -40}, {130, 54})
        .With("UIImage", Plate(inner, 27))
        .Add(ScreenPart("Now").At({0, 0.5f}, {12, 0}, {42, 42}).With("UIText", FittingWords(calm, 28, "MiddleRight")))
        .Add(ScreenPart("Of").At({0.5f, 0.5f}, {}, {16, 42}).With("UIText", Words("/", calm, 28, "MiddleCenter")))
        .Add(ScreenPart("Most").At({1, 0.5f}, {-12, 0}, {42, 42}).With("UIText", FittingWords(calm, 28, "MiddleLeft")));
}

ScreenPart Card() {
    ScreenPart right("Right");
    right.At({1, 0}, {-28, 40}, {560, 688});
    // Names the states before their parts are there; the names must be those that Empty and
    // Details give themselves.
    MakeStates(right, "Card/Right", {"Empty", "Details"}).Add(Empty()).Add(Details());
    // Sort has to come after Grid. Its open list hangs down over the grid, and in the other order
    // the cells would be drawn over it.
    return Paper({1500, 860})
        .Add(Says("Title", "Hud.Storage", {text, 48, "MiddleLeft"}).At({0, 1}, {40, -34}, {200, 66}))
        .Add(Count())
        .Add(std::move(right))
        .Add(Grid())
        .Add(Sort())
        .Add(CloseButton());
}

ScreenPart StoragePopup() {
    // The paths go from this root down to the texts in the card, through Right and Details, so a
    // level added in between breaks them. The presenter gets two colours for the amount:
    // _fullFilledAmountTextColor is the red one.
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", R"({"RestoreIfPanelReactivated":true})")
        .With("UIAttractionStoragePopupPresenter",
              R"({"_gridView":"Card/Grid","_existArchivedAttractionFSMController":"Card/Right",
"_sortDropDown":"Card/Sort","_currentAttractionRecordCountText":"Card/Count/Now","_maxAttractionStorageCountText":"Card/Count/Most",
"_fullFilledAmountTextColor":"#E8625AFF","_amountTextColor":"#4B6A80FF","_selectedAttractionNameText":"Card/Right/Details/Name",
"_selectedAttractionBuildingSizeText":"Card/Right/Details/Size/Text","_selectedAttractionBlockAmountText":"Card/Right/Details/Blocks/Text",
"_selectedAttractionPreviewImage":"Card/Right/Details/Window/Preview","_deletePrice":"Card/Right/Details/Delete/Price"})")
        .Add(Card());
}

ScreenPart DeletePopup() {
    ScreenPart remove("Delete");
    // Unlike the buttons in the storage popup this one goes through PaysOnClick, as deleting has a
    // price. That price is shown on the button and handed to the presenter as _elementPrice.
    PaysOnClick(remove.At({0.5f, 0}, {0, 40}, {420, 104}).With("UIImage", Plate(red, 36, shadow)),
                ".:UIAttractionDeletePopupPresenter", "HandleOnClickSell")
        .Add(Says("Label", "Hud.Delete", {white, 38, "MiddleRight"}).At({0, 0.5f}, {30, 0}, {190, 60}))
        .Add(Price("Price", white).At({0, 0.5f}, {246, 0}, {140, 52}));
    // Purse is added beside the paper and not inside it, so that it can be 1200 wide while the
    // paper is 760. It is limited to BlockPiece.
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("UIAttractionDeletePopupPresenter",
              R"({"_attractionNameText":"Card/Name","_elementPrice":"Card/Delete/Price"})")
        .Add(Paper({760, 400})
                 .Add(ScreenPart("Name")
                          .At({0.5f, 1}, {0, -50}, {620, 66})
                          .With("UIText", FittingWords(text, 48, "MiddleCenter")))
                 .Add(Says("Question", "Hud.DeleteForEver", {calm, 32}).At({0.5f, 1}, {0, -140}, {620, 50}))
                 .Add(std::move(remove))
                 .Add(CloseButton()))
        .Add(ScreenPart("Purse")
                 .At({0.5f, 0.5f}, {0, 254}, {1200, 112})
                 .With("ShowTopCurrencyListBehaviour",
                       R"({"_container":"@","_currencyFlags":"BlockPiece","_childAlignment":"MiddleCenter"})"));
}

// For the screen on which the village is edited. The badge only says that there is no room left.
ScreenPart StorageButton() {
    ScreenPart button("");
    // Fills whatever holds it, so the screen for editing decides on place and size.
    button.Fill().With("UIImage", Plate(paper, 32, shadow)).Add(Glyph("Archive", blue, 46));
    MakeButton(button, "VillageEditStorageButton", "OpenAttractionStoragePopupActionBehaviour", "{}", "Execute");
    // Full is the name of the dot added below, and _fullBadge finds it by that name.
    return std::move(TakesGains(button, "ArchiveAttraction")
                         .With("UIAttractionStorageButtonBehaviour", R"({"_fullBadge":"@/Full"})")
                         .Add(Label("Storage", -40))
                         .Add(Dot("Full", red)));
}

// Handed over while the program's static objects are set up. Nothing else refers to this object by
// name, and without it these three screens would not be added.
const RegisterScreens storage([](ScreenFolder& screens) {
    screens.Add("UIAttractionStoragePopup", StoragePopup());
    screens.Add("UIAttractionDeletePopup", DeletePopup());
    screens.Add("UIAttractionStorageButton", StorageButton());
});

}

}
