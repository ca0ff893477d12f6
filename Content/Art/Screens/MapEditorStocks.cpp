/*
 * Builds the palette of stocks at the lower edge and the preview that cells, popups and panels
 * share. StockPalette makes a fixed row of cells, gives their paths to the presenter on the
 * palette, and adds the arrows and the page number around them. Since the palette can hang
 * anywhere, targets and states are built from the path that its caller passes, while "@" in the
 * JSON begins at the part that carries it.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/MapEditorParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// The kinds of things that an author places.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr Vector2 cellSize{133, 128};
constexpr int cellCount = 8;
constexpr float spacing = 12, padding = 16, arrowWidth = 72;

// Stands with its feet so far below the middle.
ScreenPart View(std::string_view name, std::string_view component, float scale, float height) {
    return std::move(MeshView(name, component, "{}", scale, -height).Fill());
}

ScreenPart StockCell(int index, std::string_view palette) {
    const std::string name = fmt::format("Cell{}", index), path = fmt::format("{}/{}", palette, name);
    // The local cell hides the colour of the same name, which is why the plate below asks for
    // ScreenKit::cell.
    ScreenPart cell(name), add("Add"), stock("Stock"), chosen("Chosen");
    add.Fill().With("UIImage", Plate("#FFFFFF60", 26, Border("#9DB0BCFF", 4))).Add(Glyph("Plus", calm, 70));
    // Changes add in place, so the result can be dropped. For the first cell of a palette at
    // Palette the target is Palette/Cell0:UIStockPaletteCell.
    CallsOnClick(add, fmt::format("{}:UIStockPaletteCell", path), "HandleOnClickCellAdd");
    chosen.Fill().Hidden().With("UIImage", Plate("#00000000", 26, fmt::format("{},{}", unseen, Border(blue, 6))));
    stock.Fill()
        .With("UIImage", Plate(ScreenKit::cell, 26))
        .With("UIDragOutBehaviour", "{}")
        .Add(MapEditorParts::StockPreview("Preview", {12, 42}, {0, 15}))
        .Add(Told("Name", {text, 24}).At({0.5f, 0}, {0, 4}, {cellSize.x - 12, 34}))
        .Add(std::move(chosen));
    // Each step is 133 + 12 = 145, so Cell0 begins at 16 and Cell7 at 1031.
    cell.At({0, 0.5f}, {padding + static_cast<float>(index) * (cellSize.x + spacing), 0}, cellSize)
        .With("UIStockPaletteCell",
              R"({"_dragOutBehaviour":"@/Stock","_contentController":"@","_preview":"@/Stock/Preview",
"_stockName":"@/Stock/Name","_selectedCover":"@/Stock/Chosen"})")
        .Add(std::move(add))
        .Add(std::move(stock));
    return std::move(MakeStates(cell, path, {"Add", "Stock"}));
}

// Shown while there is a page in that direction: the first bit is for the one before, the second for the next.
ScreenPart Arrow(std::string_view name, std::string_view sign, float side, std::string_view path,
                 std::string_view operation) {
    ScreenPart arrow{std::string(name)};
    // Side is 0 for left and 1 for right, so side * 2 - 1 gives -1 or 1. Shifted by 72 + 12 = 84,
    // the arrow stands outside of the palette with a gap of 12.
    arrow.At({side, 0.5f}, {(side * 2 - 1) * (arrowWidth + spacing), 0}, {arrowWidth, 128})
        .With("UIImage", Plate(paper, 30, shadow))
        .Add(Glyph(sign, blue, 20));
    return std::move(CallsOnClick(arrow, fmt::format("{}:UIStockPalettePresenter", path), operation));
}

// Each arrow is seen in the state of its own name and in Both, so None hides the two of them. The
// component sits on a part below States, not on the arrow that it switches.
ScreenPart ArrowLook(std::string_view path, const char* arrow) {
    return ScreenPart(arrow).With("SimpleFSMSetActive",
                                  MapEditorParts::arrowStates.Seen(fmt::format("{}/{}", path, arrow), {arrow, "Both"}));
}

}

ScreenPart MapEditorParts::StockPreview(std::string_view name, Vector2 less, Vector2 position) {
    // Area, Block and Model fill the same rectangle, one view for each way a stock can look.
    return ScreenPart(std::string(name))
        .Fill(less, position)
        .With("UIStockPreview", R"({"_areaMeshRender":"@/Area","_blockInfo":"@/Block","_prop":"@/Model"})")
        .Add(ScreenPart("Area")
                 .Fill()
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("UIMeshRender", R"({"Scale":[0.13,0.13,0.13],"Position":[0,-0.5,0],"EulerAngle":[0,30,0],
"ViewAngle":[-20,0,0]})")
                 .With("PreviewLight", "{}"))
        .Add(View("Block", "UIContentsLoaderBlockMesh", 0.42f, 0.6f))
        .Add(View("Model", "UIContentsLoaderMeshObject", 0.42f, 0.6f));
}

ScreenPart MapEditorParts::StockPalette(std::string_view path) {
    // Eight cells have seven gaps, so one spacing is taken off again: 32 + 8 * 145 - 12 = 1180.
    // Cell7 ends at 1164, which leaves the padding of 16.
    constexpr float width = padding * 2 + cellCount * (cellSize.x + spacing) - spacing;
    ScreenPart palette("Palette");
    std::string cells;
    palette.At({0.5f, 0}, {0, 20}, {width, 152}).With("UIImage", Plate(paper, 36, shadow));
    // The order in _cells is that of the indices, from left to right.
    for (int i = 0; i < cellCount; ++i) {
        cells += fmt::format(R"({}"@/Cell{}")", i > 0 ? "," : "", i);
        palette.Add(StockCell(i, path));
    }
    return palette
        .With("UIStockPalettePresenter",
              fmt::format(R"({{"_cells":[{}],"_pageButtonController":"@","_pageCountText":"@/Page/Text"}})", cells))
        .With("SimpleFSMController", arrowStates.Switch({"@/States/Previous", "@/States/Next"}))
        .Add(ScreenPart("States").Add(ArrowLook(path, "Previous")).Add(ArrowLook(path, "Next")))
        .Add(Arrow("Previous", "Previous", 0, path, "PrevPage"))
        .Add(Arrow("Next", "Next", 1, path, "NextPage"))
        .Add(ScreenPart("Page")
                 .At({1, 1}, {-20, 24}, {92, 44})
                 .With("UIImage", Plate(night, 22, unseen))
                 .Add(Told("Text", {white, 24}).Fill({12, 4})));
}

}
