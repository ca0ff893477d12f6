/*
 * Drives a list view and a grid view on a test canvas and checks which cells they show, where they
 * stand and how many they create. ListTest sets up a list 300 high with rows of two sizes, and its
 * row callback writes each index into the cell's text. InView then turns the cells back into a
 * string of index and distance, so that one comparison covers content, order and place. The
 * callback reads fields of the fixture, which lets a test change what a row gives after
 * Initialize.
 */
#include <fmt/format.h>

#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Tests/InterfaceTest.h"

namespace Nimb::Engine {

class ListTest : public InterfaceTest {
protected:
    ListTest() {
        list.Owner().GetRectTransform().SetAnchorMax({0, 0});
        list.Owner().GetRectTransform().SetSize({200, 300});
        Add<UIText>("small", list, {}, {200, 40});
        Add<UIText>("large", list, {}, {200, 100});
        // The second number is the space behind a row: a small row takes 40 + 10 = 50 and a large
        // one 100 + 10 = 110, and the distances expected below follow from these.
        list.ItemTemplates = {{list.GetTransform().Find("small")->Owner(), 10},
                              {list.GetTransform().Find("large")->Owner(), 10}};
    }
    void Initialize(int count) {
        // The callback captures the fixture itself, so a new largeRow or refused only shows once
        // the list asks for that row again.
        list.Initialize(count, [this](ListView& view, int index) -> ListViewItem* {
            ++requests;
            if (refused == index) return nullptr;
            ListViewItem& item = view.NewListViewItem(largeRow == index ? "large" : "small");
            item.GetComponent<UIText>()->Text = std::to_string(index);
            return &item;
        });
    }
    // A positive distance brings rows with higher indices into view. The frame afterwards lets the
    // list exchange its cells before anything is compared.
    void Scroll(float distance) {
        list.Scroll().ShiftContent({0, distance});
        Frame();
    }
    // The rows in the view with the distances of their upper edges from its own.
    std::string InView() {
        std::string rows;
        const Rect view = list.Viewport().GetRect();
        for (int i = 0; i < list.ShownItemCount(); ++i) {
            const ListViewItem& item = list.ShownItem(i);
            const Vector3 top = list.Viewport().InverseTransformPoint(item.Rectangle().WorldCorners()[1]);
            // The y axis points up, so a row below the view's upper edge has a positive distance
            // and one that is partly cut off at the top a negative one.
            const float distance = view.Max().y - top.y;
            // Both bounds are strict: a row of 40 at -40 or one at 300 only touches the view and
            // is left out, while one at 290 is listed.
            if (distance > -item.Rectangle().Size().y && distance < view.height) {
                rows += fmt::format("{}:{:.0f} ", item.GetComponent<UIText>()->Text, distance);
            }
        }
        return rows;
    }

    ListView& list = Controls::AddListView("list", canvas.GetTransform());
    int requests = 0;
    // No row has the index -1, so neither this nor the next field has an effect until a test sets
    // it.
    int largeRow = -1;
    int refused = -1;
};

TEST_F(ListTest, MakesNoMoreCellsThanFitTheViewAndItsSurroundings) {
    Initialize(100'000);
    EXPECT_EQ("0:0 1:50 2:100 3:150 4:200 5:250 ", InView());
    // 1000 steps of 70 make 70000, which is 1400 rows of 50.
    for (int i = 0; i < 1000; ++i) Scroll(70);
    EXPECT_EQ("1400:0 1401:50 1402:100 1403:150 1404:200 1405:250 ", InView());
    // The view, and on both sides the distance for new cells with that for dropping old ones.
    EXPECT_LE(list.CreatedItemCount(), (300 + 2 * 300) / 50 + 2);
    for (int i = 0; i < 1000; ++i) Scroll(-70);
    EXPECT_EQ("0:0 1:50 2:100 3:150 4:200 5:250 ", InView());
}

TEST_F(ListTest, MovesToRowsButNotPastTheEnds) {
    Initialize(std::numeric_limits<int>::max());
    // This row lies about 5.4e10 units from the first, where neighbouring floats are 4096 apart.
    // Distances exact to one unit therefore cannot come from a float position counted from the
    // top.
    list.MoveToItem(1'073'741'823, 20);
    EXPECT_EQ(
        "1073741822:-30 1073741823:20 1073741824:70 1073741825:120 1073741826:170 1073741827:220 "
        "1073741828:270 ",
        InView());
    // The index is one behind the last row, 2147483646. The list stops with that row at 260, so
    // its lower edge at 260 + 40 meets the view's end without the padding.
    list.MoveToItem(std::numeric_limits<int>::max());
    EXPECT_TRUE(InView().ends_with("2147483646:260 ")) << InView();
    // Three rows are shorter than the view, so the kept position gives way to the top.
    list.SetItemCount(3, ListPosition::Kept);
    EXPECT_EQ("0:0 1:50 2:100 ", InView());
    list.SetItemCount(0);
    EXPECT_EQ("", InView());
}

TEST_F(ListTest, RefreshingKeepsPositionAndCells) {
    Initialize(100);
    list.MoveToItem(50, -20);
    const std::string before = InView();
    const ListViewItem* cell = list.FindShownItem(51);
    const int created = list.CreatedItemCount();
    list.RefreshAllShownItems();
    list.SetItemCount(100, ListPosition::Kept);
    EXPECT_EQ(before, InView());
    EXPECT_EQ(cell, list.FindShownItem(51));
    EXPECT_EQ(created, list.CreatedItemCount());
    // Row 51 grows from 40 to 100 and keeps its upper edge at 30, so row 52 moves from 80 to 30 +
    // 110 = 140. With the height of 60 set below it comes to 30 + 70 = 100.
    largeRow = 51;
    list.RefreshItem(51);
    EXPECT_EQ("50:-20 51:30 52:140 53:190 54:240 55:290 ", InView());
    list.FindShownItem(51)->Rectangle().SetSizeDelta({0, 60});
    list.OnItemSizeChanged(51);
    EXPECT_EQ("50:-20 51:30 52:100 53:150 54:200 55:250 ", InView());
    EXPECT_FALSE(list.FindShownItem(99));
}

TEST_F(ListTest, ARefusedRowIsNotAskedForAgain) {
    refused = 3;
    Initialize(10);
    // Rows behind the refused one are not shown either, and idle frames must not call the callback
    // again. Only the refresh makes the list ask once more.
    const int before = requests;
    Frame(5);
    EXPECT_EQ("0:0 1:50 2:100 ", InView());
    EXPECT_EQ(before, requests);
    refused = -1;
    list.RefreshAllShownItems();
    EXPECT_EQ("0:0 1:50 2:100 3:150 4:200 5:250 ", InView());
}

TEST_F(ListTest, KnowsItsWholeLengthOnceAllSizesAreSet) {
    Initialize(1000);
    list.MoveToItem(10, 0);
    for (int i = 0; i < 1000; ++i) list.SetItemSize(i, 40, 10);
    list.RefreshAllShownItems();
    EXPECT_EQ("10:0 11:50 12:100 13:150 14:200 15:250 ", InView());
    // The padding behind the last row does not count towards the length.
    EXPECT_FLOAT_EQ(1000 * 50 - 10, list.Content().Size().y);
    EXPECT_FLOAT_EQ(500, list.Content().AnchoredPosition().y);
    // As a tween does.
    list.Content().SetAnchoredPosition({0, 500 * 50});
    Frame();
    EXPECT_EQ("500:0 501:50 502:100 503:150 504:200 505:250 ", InView());

    // Other rows have other sizes.
    largeRow = 0;
    // The sizes set before must not survive the new start: row 0 is now large and takes 110, and
    // the last one counts without its padding.
    Initialize(3);
    EXPECT_FLOAT_EQ(110 + 50 + 40, list.Content().Size().y);
}

TEST_F(ListTest, FillsTheSizeThatALayoutGivesItLater) {
    list.Owner().GetRectTransform().SetSize({200, 0});
    Initialize(100);
    // The list has no height yet, so it has to remember the request and fulfil it when the size
    // arrives: row 99 then ends at 260 + 40 = 300.
    list.MoveToItem(99);
    list.Owner().GetRectTransform().SetSize({200, 300});
    EXPECT_EQ("94:10 95:60 96:110 97:160 98:210 99:260 ", InView());
}

TEST_F(ListTest, SnapsToTheNearestRowAndToAGivenOne) {
    Initialize(100);
    // Declared before the subscriptions, so that it is destroyed after them and their callbacks
    // never write to a dead string.
    std::string journal;
    const Subscription nearest =
        list.OnSnapNearestChanged.Subscribe([&](int row) { journal += fmt::format("{} ", row); });
    const Subscription finished =
        list.OnSnapItemFinished.Subscribe([&](int row) { journal += fmt::format("={} ", row); });
    list.IsSnapEnabled = true;
    Frame(2);
    // 70 is 20 behind the edge of row 1 and 30 before that of row 2, so row 1 is the nearest.
    Scroll(70);
    Frame(100);
    EXPECT_EQ("1:0 2:50 3:100 4:150 5:200 6:250 ", InView());
    EXPECT_EQ("=0 1 =1 ", std::exchange(journal, {}));
    list.SnapToItem(20);
    Frame(200);
    EXPECT_EQ(20, list.SnapNearestItemIndex());
    EXPECT_TRUE(InView().starts_with("20:0 ")) << InView();
    EXPECT_TRUE(journal.ends_with("20 =20 ")) << journal;
}

TEST_F(InterfaceTest, AGridShowsTheCellsInView) {
    GridView& grid = Controls::AddGridView("grid", canvas.GetTransform());
    grid.Owner().GetRectTransform().SetAnchorMax({0, 0});
    grid.Owner().GetRectTransform().SetSize({320, 300});
    UIText& original = Add<UIText>("cell", grid, {}, {100, 50});
    grid.ItemTemplates = {{original.Owner()}};
    grid.ItemPadding = {10, 10};
    grid.Padding.Top = 20;
    grid.SetFixedCount(3);
    grid.Initialize(10'000, [](GridView& view, int index, int row, int column) {
        ListViewItem& item = view.NewListViewItem();
        item.GetComponent<UIText>()->Text = fmt::format("{} {} {}", index, row, column);
        return &item;
    });
    EXPECT_EQ("4 1 1", grid.FindShownItem(4)->GetComponent<UIText>()->Text);
    // 10000 cells in threes need 3334 rows of 50 + 10, below a margin of 20 and without the last
    // padding.
    EXPECT_FLOAT_EQ(20 + 3334 * 60 - 10, grid.Content().Size().y);
    const int created = grid.CreatedItemCount();
    EXPECT_LE(created, 3 * 10);
    grid.MoveToItem(3000, {0, -30});
    const ListViewItem* item = grid.FindShownItem(3000);
    ASSERT_TRUE(item);
    // Half the height leads from the cell's middle to its upper edge. The offset of -30 points
    // down, so the cell stands 30 below the view's upper edge.
    EXPECT_FLOAT_EQ(30, -item->Rectangle().AnchoredPosition().y - item->Rectangle().Size().y / 2 -
                            grid.Content().AnchoredPosition().y);
    EXPECT_FALSE(grid.FindShownItem(4));
    for (int i = 0; i < 100; ++i) {
        grid.Scroll().ShiftContent({0, 50});
        Frame();
    }
    EXPECT_LE(grid.CreatedItemCount(), 3 * 14);
    // Four cells fill two rows, 20 + 2 * 60 - 10 = 130 high, which fit into the view and leave
    // nothing to scroll.
    grid.SetItemCount(4, ListPosition::Kept);
    EXPECT_EQ(4, grid.ShownItemCount());
    EXPECT_EQ(0, grid.Content().AnchoredPosition().y);
}

}
