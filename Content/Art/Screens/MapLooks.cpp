/*
 * Builds a popup with a grid of looks and the cell that the grid repeats, then registers both by
 * name. The grid asks for its cell by that name, so the two must agree. Fields tie components to
 * parts by paths: one that starts with "@" begins at the part that carries it, the others at the
 * root of the screen. Whoever renames a part has to change the paths that lead to it.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/MapRuleParts.h"
#include "Content/Art/Screens/Screens.h"

// What props of play maps can look like.
namespace Nimb::Content {

using namespace MapRuleParts;

namespace {

// Four cells and three gaps of 12 take 4 * 152 + 3 * 12 = 644, within the 660 that a sheet leaves
// its content.
constexpr float cellSize = 152;
constexpr std::string_view popup = ".:UIStockAppearanceSelectPopupPresenter";

ScreenPart LooksCell() {
    ScreenPart part(""), looks("Looks"), lock("Lock");
    looks.Fill()
        .Add(MeshView("Block", "UIContentsLoaderBlockMesh", "{}", 0.3f, -0.45f))
        .Add(MeshView("Model", "UIContentsLoaderMeshObject", "{}", 0.3f, -0.45f));
    // Takes the path from the root of the cell, and the names of the children to choose from.
    MakeStates(looks, "Looks", {"Block", "Model"});
    lock.Fill()
        .Add(ScreenPart("Owned"))
        .Add(ScreenPart("Locked")
                 .Fill()
                 .With("UIImage", Plate("#FFFDF7A0", 26, unseen))
                 .Add(ScreenPart("Sign").At({1, 0}, {-8, 8}, {44, 44}).With("UIImage", Picture("Glyph_Lock", calm))));
    MakeStates(lock, "Lock", {"Owned", "Locked"});
    // Chosen is added last, so that its blue edge lies above the model and above the veil of a
    // locked cell.
    part.At({0, 1}, {}, {cellSize, cellSize})
        .With("UIImage", Plate(cell, 26))
        .With("UIStockAppearanceSelectCellPresenter", R"({"_simpleFSMController":"Looks","_blockMesh":"Looks/Block",
"_meshObject":"Looks/Model","_selectedObject":"Chosen","_fsmOwned":"Lock"})")
        .Add(std::move(looks))
        .Add(std::move(lock))
        .Add(ScreenPart("Chosen").Fill().Hidden().With(
            "UIImage", Plate("#FFFFFF00", 26, fmt::format("{},{}", unseen, Border(blue, 6)))));
    return std::move(CallsOnClick(part, ".:UIStockAppearanceSelectCellPresenter", "HandleOnClick"));
}

ScreenPart KindTab(const char* name, std::string_view key, std::string_view operation, std::string_view first,
                   std::string_view second, float side) {
    ScreenPart tab(name);
    // Side 0 takes the left half and side 1 the right, both 8 narrower, which leaves a gap of 8
    // between them.
    tab.Share({side / 2, 1}, {side / 2 + 0.5f, 1}, {-8, 84}, {0, -42})
        .With("UIImage", Plate(inner, 34))
        .With("SimpleFSMGraphicColor", TwoColors(first, second))
        .Add(
            Says("Text", key, {text, 30})
                .Fill({32, 12})
                .With("SimpleFSMGraphicColor", TwoColors(first == blue ? white : text, second == blue ? white : text)));
    return std::move(CallsOnClick(tab, popup, operation));
}

ScreenPart LooksPopup() {
    ScreenPart content("Content"), tabs("Tabs"), confirm("Confirm"),
        grid = Grid("Grid", "UIStockAppearanceSelectCell", 4, {12, 12});
    // One controller recolors both tabs and their words together. The tabs get their colors in
    // opposite order, so one is blue while the other is quiet.
    tabs.Fill()
        .With("SimpleFSMController",
              TwoStates({"@/Usable:SimpleFSMGraphicColor", "@/Usable/Text:SimpleFSMGraphicColor",
                         "@/Others:SimpleFSMGraphicColor", "@/Others/Text:SimpleFSMGraphicColor"}))
        .Add(KindTab("Usable", "MapRules.Usable", "HandleOnSelectInteractable", blue, inner, 0))
        .Add(KindTab("Others", "MapRules.Others", "HandleOnSelectNonInteractable", inner, blue, 1));
    confirm.At({0.5f, 0}, {0, 8}, {sheetWidth - 64, 112})
        .With("UIImage", Plate("#B9C6CFFF", 34, shadow))
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors("#B9C6CFFF", orange))
        .Add(Says("Label", "Term.OK", {white, 40}).Fill({48, 16}));
    // The grid loses 240 of its height and moves up by 12: 108 stay free above it, for tabs of 84,
    // and 132 below it, for a button that ends at 120.
    content.Add(std::move(tabs))
        .Add(std::move(grid.Fill({0, 240}, {0, 12})))
        .Add(std::move(CallsOnClick(confirm, popup, "HandleOnClickConfirm")));
    ScreenPart sheet = Sheet("UIStockAppearanceSelectPopupPresenter",
                             R"({"_loopGridView":"Safe/Card/Content/Grid","_fsmController":"Safe/Card/Content/Tabs",
"_fsmConfirmButton":"Safe/Card/Content/Confirm"})",
                             std::move(content), "ParameterType.PropAppearanceToken");
    return sheet;
}

const RegisterScreens mapLooks([](ScreenFolder& screens) {
    screens.Add("UIStockAppearanceSelectPopup", LooksPopup());
    screens.Add("UIStockAppearanceSelectCell", LooksCell());
});

}

}
