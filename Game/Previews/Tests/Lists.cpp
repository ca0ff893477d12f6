/*
 * Checks the popup that lists the blocks of a structure, and the grid of a single category. The
 * fixture fills the block table and the unlock record, then Open puts the real popup on the stack
 * and loads a structure into it. Cells are made just for the rows near the visible part, so the
 * tests look up what exists at the moment by its block key. A tap is checked through an opener
 * that keeps what it was asked to show.
 */
#include "Base/Records/StructureModel.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Interface/Button.h"
#include "Framework/Widgets/Tests/ShopOfTest.h"
#include "Game/Openers/Details.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"
#include "Game/Previews/Lists/UIBlockListPresenter.h"
#include "Game/Rules/Collections/BlockListSortComparer.h"
#include "Game/Rules/Collections/BlockUnlockedChecker.h"
#include "Game/Rules/Structures/StructureBlockTypeAnalyzeService.h"

namespace Nimb::Game {

namespace {

struct DetailsOfTest : Object, IBlockDetailPopupOpener {
    // The arguments are kept for the test, and the task is complete at once.
    Task<> OpenAsync(std::vector<BlockKey> blocks, int selectedIndex) override {
        Blocks = std::move(blocks);
        SelectedIndex = selectedIndex;
        return {};
    }
    Task<Result> OpenAsync(std::vector<BlockKeyAndAmount>, int) override {
        return Task<Result>::FromResult(Result::Closed);
    }
    Task<> OpenForSaleProductAsync(std::vector<BlockKey>, int) override { return {}; }

    std::vector<BlockKey> Blocks;
    int SelectedIndex = -1;
};

bool IsWithin(const RectTransform& inner, const RectTransform& outer) {
    // Corner 0 is the lower left and corner 2 the upper right. A unit of slack on each side allows
    // for rounding.
    const auto in = inner.WorldCorners(), out = outer.WorldCorners();
    return in[0].x >= out[0].x - 1 && in[0].y >= out[0].y - 1 && in[2].x <= out[2].x + 1 && in[2].y <= out[2].y + 1;
}

}

// With the popup of the game: seven special blocks of which the player has the first, and as many normal ones as given.
class BlockListTest : public Framework::ShopTest {
protected:
    BlockListTest() {
        std::string rows;
        for (int key = 1; key <= 100; ++key) {
            // Rows are joined with a comma before all but the first. Keys 1 to 7 get grade 1 and
            // are the special ones, and the rest get -1.
            rows += fmt::format(R"({}{{"Key":{},"Grade":{}}})", key > 1 ? "," : "", key, key <= 7 ? 1 : -1);
        }
        tables.Rows["ItemTable_Block"] = "[" + rows + "]";
        container.BindSingle(shapes);
        container.BindSingle(colliders);
        container.BindSingle<BlockRichTable>();
        container.BindSingle<StructureBlockTypeAnalyzeService>();
        container.BindSingle<BlockListSortComparer>();
        container.BindInterfacesSingle<BlockUnlockedChecker>();
        container.BindSingle<IBlockDetailPopupOpener>(details);
        // The other keys stay locked, which the test of a tap sees in their alpha.
        Get<BlockUnlockInfoRecord>().Unlock(BlockKey(1));
    }

    UIBlockListPresenter& Open(int normalBlocks) {
        std::vector<BlockNode> nodes;
        // The nodes go in from the highest key to the lowest, so the ascending order in the list
        // can come from its sorting alone.
        for (int key = 7 + normalBlocks; key > 0; --key) nodes.emplace_back(BlockKey(key), BlockPlacement());
        const SceneObject& original = *AssetCatalog::Instance().Load<SceneObject>("UIBlockListPopup");
        const SceneObject& popup = *Get<Framework::PopupStack>().Open(original);
        auto& list = *popup.GetComponentInChildren<UIBlockListPresenter>();
        list.LoadContents(StructureModel(std::move(nodes)), AltBlocks::Stay);
        // The layout needs some frames before cells exist and have their places.
        Frames(3);
        return list;
    }
    static std::map<BlockKey, UIBlockItemCell*> CellsOf(const UIBlockListPresenter& list) {
        std::map<BlockKey, UIBlockItemCell*> cells;
        // Cells are reused for other blocks while scrolling, so this map is good just until the
        // next frames.
        for (auto* cell : list.Owner().GetComponentsInChildren<UIBlockItemCell>()) cells[cell->BlockKey()] = cell;
        return cells;
    }

    BlockTemplateTable shapes;
    BlockCustomColliderTable colliders;
    DetailsOfTest details;
};

TEST_F(BlockListTest, StandOnTheGroundOfTheirCategory) {
    const UIBlockListPresenter& list = Open(93);
    const auto grounds = list.Owner().GetComponentsInChildren<UIBlockCategoryPresenter>();
    ASSERT_EQ(2u, grounds.size());
    auto& scroll = *list.GetComponentInChildren<ScrollRect>();
    // 1 is the top of the list and 0 its end. The return to the top at last checks that reused
    // cells find their first places again.
    for (const float place : {1.0f, 0.5f, 0.0f, 1.0f}) {
        scroll.SetNormalizedPosition({0, place});
        Frames(4);
        const auto cells = CellsOf(list);
        // There are 100 blocks, so fewer than 60 cells means that those far from the view are left
        // out.
        EXPECT_LT(cells.size(), 60u);
        EXPECT_EQ(place == 1, cells.contains(BlockKey(1)));
        EXPECT_EQ(place == 0, cells.contains(BlockKey(100)));
        for (const auto& [key, cell] : cells) {
            // The comparison serves as the index: false is 0 for the special blocks up to key 7,
            // true is 1 for the normal ones.
            const RectTransform& ground = grounds[key > BlockKey(7)]->Owner().GetRectTransform();
            EXPECT_TRUE(IsWithin(cell->Owner().GetRectTransform(), ground)) << key.ToString() << " at " << place;
        }
    }
}

TEST_F(BlockListTest, TellAllAboutABlockThatIsTapped) {
    const auto cells = CellsOf(Open(1));
    EXPECT_EQ(1, cells.at(BlockKey(1))->GetComponent<CanvasGroup>()->Alpha);
    // The player does not have this block, so its cell is half transparent.
    EXPECT_EQ(0.5f, cells.at(BlockKey(2))->GetComponent<CanvasGroup>()->Alpha);
    cells.at(BlockKey(8))->GetComponent<Button>()->Click();
    // Seven special blocks and one normal make eight. The popup gets them all, across the
    // categories, and the tapped key 8 is the last, at index 7.
    EXPECT_EQ(8u, details.Blocks.size());
    EXPECT_EQ(7, details.SelectedIndex);
}

TEST_F(BlockListTest, BeginWithMannequinsInTheMiddle) {
    auto& category = *Open(0).GetComponentInChildren<UIBlockKeyAndAmountCategoryPresenter>();
    category.LoadContents({{BlockKey(1), 2}, {BlockKey(2), 2}}, {BlockKey(9), 3}, LockedBlocks::LookLikeOthers);
    // The mannequin takes a row of five for itself, and the two blocks follow in the next: 5 + 2
    // are 7 items in 2 rows.
    EXPECT_EQ(7, category.ItemCount());
    EXPECT_EQ(2, category.RowCount());
    // Of the first row just the middle, index 2, holds an item; the empty places around it give no
    // value.
    for (int i = 0; i < 5; ++i) EXPECT_EQ(i == 2, category.GetItemAtIndex(i).has_value()) << i;
    EXPECT_EQ(BlockKey(9), category.GetItemAtIndex(2)->Key);
    EXPECT_EQ(BlockKey(1), category.GetItemAtIndex(5)->Key);
}

}
