/*
 * Tests the colour palette by clicking through it and counting the cells that its main row shows.
 * The fixture fills two tables with made-up rows, builds the objects by name from small JSON
 * records, and binds the colours and an account's preferences for the palette to find. Open may be
 * called again in a test: it builds a new palette over the same account, and Shown then looks at
 * the new row.
 */
#include <fmt/format.h>

#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Blocks/BlockMembershipTable.h"
#include "Features/BuildMode/Editing/Lists/Colors/UIBlockInventoryColorPalettePresenter.h"
#include "Features/BuildMode/Editing/Lists/Colors/UIBlockInventoryColorRowPresenter.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Looks/Tests/LooksTest.h"

namespace Nimb::Game {

// By default 14 colours, 6 of which are seen at a time.
class ColorPaletteTest : public Framework::LooksTest {
protected:
    using Cell = UIBlockInventoryColorCellPresenter;
    static constexpr int columns = 6;

    // The same count goes to both tables, so each membership colour finds its colour row.
    explicit ColorPaletteTest(std::size_t count = 14)
        : memberships(Rows<BlockMembershipInfo>(count)), blockColors(Rows<BlockColorInfo>(count)) {
        PreferenceCollection::TryDelete(Mid("me"));
        container.BindSingle(colors);
        container.BindSingle(*account);
    }
    UIBlockInventoryColorPalettePresenter& Open() {
        // Gathers the quoted names with commas between them, such as "cell0","cell1", to be put in
        // the _cells list of the row.
        std::string cells;
        for (int i = 0; i < columns; ++i) {
            const std::string name = fmt::format("cell{}", i);
            Add<UIImage>("disc");
            Make<Cell>(R"({"_image":"disc","_selectIconGO":"disc"})", &AddObject(name));
            cells += fmt::format(R"({}"{}")", i > 0 ? "," : "", name);
        }
        Add<UIImage>("ground");
        // Doubled braces are how fmt writes a single one.
        row = &Make<UIBlockInventoryColorRowPresenter>(
            fmt::format(R"({{"_selectedBGImage":"ground","_cells":[{}]}})", cells), &AddObject("row"));
        for (int i = 0; i < columns; ++i) {
            // Shown searches below the row, so the cells have to hang under it.
            dynamic_cast<Component*>(objects[fmt::format("cell{}", i)])->GetTransform().SetParent(&row->GetTransform());
        }
        Make<Framework::SimpleFSMController>("{}", &AddObject("toggle"));
        AddObject("all");
        auto& palette = Make<UIBlockInventoryColorPalettePresenter>(
            R"({"_mainRowPresenter":"row","_expandedRows":"all","_expandedFSMController":"toggle"})");
        Frames(1);
        return palette;
    }
    // The tests rely on cells without a colour not being found here.
    std::vector<Cell*> Shown() const { return row->Owner().GetComponentsInChildren<Cell>(); }

    std::unique_ptr<PreferenceCollection> account = std::make_unique<PreferenceCollection>(Mid("me"));
    UIBlockInventoryColorRowPresenter* row = nullptr;

private:
    template <class Row>
    static std::vector<Row> Rows(std::size_t count) {
        std::vector<Row> rows(count);
        // Keys run from 1 to count, so no row has the default key, and the last of 14 rows has key
        // 14.
        int key = 0;
        for (Row& row : rows) row.Key = decltype(row.Key)(++key);
        // Only a row type that has a ColorKey gets one. It equals the row's own key, so row 3
        // points to colour 3.
        if constexpr (requires(Row row) { row.ColorKey; }) {
            for (Row& row : rows) row.ColorKey = BlockColorKey(row.Key.GetValue());
        }
        return rows;
    }
    const BlockMembershipTable memberships;
    const BlockColorTable blockColors;
    // Built from the two tables above. Members are initialised in the order they are declared, so
    // it has to come after them.
    BlockMembershipRichTable colors{memberships, blockColors};
};

// 14 colours in rows of 6 make rows of 6, 6 and 2. One step back from the first row lands on the
// last, and one step on returns to the first.
TEST_F(ColorPaletteTest, TurnsItsRowsInARound) {
    auto& palette = Open();
    EXPECT_EQ(6U, Shown().size());
    palette.HandleOnClickSelectPreviousRow();
    EXPECT_EQ(2U, Shown().size()) << "The last row is not full.";
    palette.HandleOnClickSelectNextRow();
    EXPECT_EQ(6U, Shown().size());
    palette.HandleOnToggleExpanded();
    palette.HandleOnClickSelectPreviousRow();
    EXPECT_EQ(6U, Shown().size()) << "All rows are shown already.";
}

TEST_F(ColorPaletteTest, BeginsWithTheLastChoiceOfTheAccount) {
    auto& palette = Open();
    int chosen = 0;
    const Subscription choice =
        palette.OnClickColor.Subscribe([&](const BlockMembershipRichInfo& color) { chosen = color.Key().GetValue(); });
    palette.HandleOnClickSelectPreviousRow();
    // The last cell of the last row holds the last colour, which is key 14.
    Shown().back()->HandleOnClick();
    EXPECT_EQ(14, chosen);
    // Opened anew, the palette can know the choice only from the account. It also has to show the
    // row of that colour, hence the 2 cells below.
    EXPECT_EQ(BlockMembershipColorKey(14), Open().SelectedColorInfo().Key());
    EXPECT_EQ(2U, Shown().size());
}

struct NoColorPaletteTest : ColorPaletteTest {
    NoColorPaletteTest() : ColorPaletteTest(0) {}
};

// With no colours there are no rows to step through, so turning and expanding must do nothing, and
// the selected colour keeps its default key.
TEST_F(NoColorPaletteTest, StandsEmpty) {
    auto& palette = Open();
    palette.HandleOnClickSelectNextRow();
    palette.HandleOnClickSelectPreviousRow();
    palette.HandleOnToggleExpanded();
    EXPECT_TRUE(Shown().empty());
    EXPECT_EQ(BlockColorKey(), palette.SelectedColorInfo().ColorInfo.Key);
}

}
