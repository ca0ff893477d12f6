/*
 * Builds a strip for choosing a colour: one row of five discs behind a mask, a button on either
 * side of it, and a toggle that unfolds a larger plate with the other rows. The cells handle their
 * own clicks, while the buttons, the toggle and the back key call the presenter on the palette
 * itself. They reach it by the path that the caller passes in, so that path must be the one under
 * which the part is finally placed.
 */
#include "Content/Art/Screens/BlockPalette.h"

#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr int columns = 5;
constexpr Vector2 cellSize{84, 104};
// The row is 84 * 5 = 420 wide. With a button of 64 on either side and the toggle of 84 that makes
// 632, which fits the 640 of blockPaletteSize. More columns need a larger size there.
constexpr float rowWidth = cellSize.x * columns, turnWidth = 64, toggleWidth = 84;
constexpr std::string_view palette = "UIBlockInventoryColorPalettePresenter";

// The index counts from 0 and sets both name and place: cell 4 is Color4 and runs from 336 to 420.
// The ring is 66 + 14 = 80 wide with a radius of 40, so it stays round, lies 7 outside the disc
// and fits the cell of 84.
ScreenPart ColorCell(int index) {
    constexpr float disc = 66;
    ScreenPart cell(fmt::format("Color{}", index));
    cell.At({0, 0.5f}, {cellSize.x * static_cast<float>(index), 0}, cellSize)
        .With("UIImage", Plate("#FFFFFF01", 0))
        .With("UIBlockInventoryColorCellPresenter", R"({"_image":"@/Disc","_selectIconGO":"@/Chosen"})")
        .Add(ScreenPart("Disc")
                 .At({0.5f, 0.5f}, {}, {disc, disc})
                 .With("UIImage", Plate(white, disc / 2, fmt::format("{},{}", unseen, Border("#FFFFFFFF", 4)))))
        .Add(ScreenPart("Chosen")
                 .At({0.5f, 0.5f}, {}, {disc + 14, disc + 14})
                 .With("UIImage", Plate("#FFFFFF00", disc / 2 + 7, fmt::format("{},{}", unseen, Border(blue, 5))))
                 .Add(Glyph("Check", blue, 38)));
    return std::move(CallsOnClick(cell, "@:UIBlockInventoryColorCellPresenter", "HandleOnClick"));
}

ScreenPart ColorRow() {
    ScreenPart row("Row");
    std::string cells;
    row.At({0, 1}, {}, {rowWidth, cellSize.y}).With("UIImage", Plate(inner, 28, unseen));
    // Cells and their paths come from the same loop, so that they cannot differ in number or
    // order. The comma goes before every path but the first, which keeps the JSON list valid.
    for (int i = 0; i < columns; ++i) {
        row.Add(ColorCell(i));
        cells += fmt::format(R"({}"@/Color{}")", i > 0 ? "," : "", i);
    }
    return row.With("UIBlockInventoryColorRowPresenter",
                    fmt::format(R"({{"_selectedBGImage":"@","_cells":[{}]}})", cells));
}

// The name also makes the sprite and the handler: Next gives Glyph_Next and
// HandleOnClickSelectNextRow. Another name needs both to exist.
ScreenPart Turn(const char* name, float position, std::string_view path) {
    ScreenPart turn(name);
    turn.At({0, 0.5f}, {position, 0}, {turnWidth, cellSize.y})
        .With("UIImage", Plate("#FFFFFF01", 0))
        .Add(ScreenPart("Sign")
                 .At({0.5f, 0.5f}, {}, {44, 44})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", name), blue)));
    return std::move(
        CallsOnClick(turn, fmt::format("{}:{}", path, palette), fmt::format("HandleOnClickSelect{}Row", name)));
}

// Unfolds the other rows, and folds them again.
ScreenPart Toggle(std::string_view path) {
    ScreenPart toggle("Toggle");
    toggle.At({1, 0.5f}, {}, {toggleWidth, cellSize.y})
        .With("UIImage", Plate("#FFFFFF01", 0))
        .Add(ScreenPart("Folded").Fill({32, 52}).With("UIImage", Picture("Glyph_Down", calm)))
        .Add(ScreenPart("Unfolded").Fill({32, 52}).Hidden().With("UIImage", Picture("Glyph_Up", calm)));
    // The states bear the names of the two signs above. Folded is the one seen at first.
    MakeStates(toggle, fmt::format("{}/Toggle", path), {"Folded", "Unfolded"});
    return std::move(CallsOnClick(toggle, fmt::format("{}:{}", path, palette), "HandleOnToggleExpanded"));
}

// The back key folds them.
ScreenPart AllRows(std::string_view path) {
    // Starts at the same place and width as the view, so the rows unfold in line with the main
    // one. The negative Fill lets the plate stand out by 8 on each side.
    return ScreenPart("All")
        .At({0, 1}, {turnWidth, 0}, {rowWidth, cellSize.y})
        .Hidden()
        .With("BackKeyTriggerBehaviour", Triggers(fmt::format("{}:{}", path, palette), "HandleOnToggleExpanded"))
        .Add(ScreenPart("Plate").Fill({-16, -16}).With("UIImage", Plate(card, 36, shadow)));
}

}

// The mask is one row high, and _rowHeight is taken from the same cell size. Next stands at 64 +
// 420 = 484, right behind the row.
ScreenPart BlockPalette(std::string_view path) {
    ScreenPart view("View");
    view.At({0, 0.5f}, {turnWidth, 0}, {rowWidth, cellSize.y}).With("RectangleMask", "{}").Add(ColorRow());
    return ScreenPart("Palette")
        .With(palette, fmt::format(R"({{"_mainRowPresenter":"@/View/Row","_expandedRows":"@/All",
"_expandedFSMController":"@/Toggle","_rowHeight":{},"_expandedRowSpacing":0}})",
                                   cellSize.y))
        .Add(std::move(view))
        .Add(Turn("Previous", 0, path))
        .Add(Turn("Next", turnWidth + rowWidth, path))
        .Add(Toggle(path))
        .Add(AllRows(path));
}

}
