/*
 * Drives scrolling lists, pages, grids and size fitters and checks where they come to rest. The
 * fixture's list is as wide as one item with its gap, which makes one item equal to 200 units of
 * scrolling. It stays empty until a test calls Initialize, so that settings such as snapping can
 * be made first. Tests of other layouts leave that list alone and build their own objects on the
 * canvas.
 */
#include "Engine/Interface/Controls.h"
#include "Framework/Looks/Layouts/Grids.h"
#include "Framework/Looks/Layouts/LayoutHelpers.h"
#include "Framework/Looks/Lists/ObservedScrollRect.h"
#include "Framework/Looks/Lists/ScrollRectCustomSnapBehaviour.h"
#include "Framework/Looks/Lists/UIElementListViewPageControl.h"
#include "Framework/Looks/Lists/UIElementListViewPageGroupItem.h"
#include "Framework/Looks/Tests/LooksTest.h"
#include "Framework/System/Performance/ScrollRectMovingFlag.h"

namespace Nimb::Framework {

// A list that goes sideways, with one item in view.
class Lists : public LooksTest {
protected:
    Lists() {
        RectTransform& rectangle = list.Owner().GetRectTransform();
        // With both anchors in one point the size no longer depends on the parent, and 200 x 100
        // is what the list gets.
        rectangle.SetAnchorMax(rectangle.AnchorMin());
        rectangle.SetSize({200, 100});
        // 190 for the item and 10 for the gap fill the 200 of the list exactly.
        list.ItemTemplates = {{Add<UIImage>("item", {190, 100}).Owner(), 10}};
        objects["list"] = &list;
    }
    void Initialize(int count) {
        list.Initialize(count, [](ListView& view, int) { return &view.NewListViewItem(); });
        Frames(1);
    }

    ListView& list = Controls::AddListView("list", canvas.GetTransform(), Axis::Horizontal);
};

TEST_F(Lists, TurnByOneItem) {
    Initialize(10);
    auto& snap = list.Owner().AddComponent<ScrollRectCustomSnapBehaviour>();
    snap.Init();
    PointerEventData data;
    // Drags by a number of items, rests for the given frames before letting go, and waits 30
    // frames for the snap to settle. Content moves to the left to show later items, hence the
    // minus.
    const auto drag = [&](float items, int restingFrames) {
        snap.OnBeginDrag(data);
        list.Scroll().ShiftContent({items * -200, 0});
        Frames(1 + restingFrames);
        snap.OnEndDrag(data);
        Frames(30);
        return snap.GetSnapNearestItemIndex();
    };
    // After a rest the distance decides: 0.4 of an item falls back, 0.6 goes on to the next.
    EXPECT_EQ(0, drag(0.4f, 2));
    EXPECT_EQ(1, drag(0.6f, 2));
    // From item 1 this reaches 3.7, but one drag turns by one item at most, so it ends at 2.
    EXPECT_EQ(2, drag(2.7f, 2));
    // A swipe needs no distance.
    EXPECT_EQ(3, drag(0.1f, 0));
    EXPECT_EQ(2, drag(-0.1f, 0));
    snap.SetSnapTarget(7);
    Frames(1);
    // From item 2 it is next to the target after a single frame, so a long way is not scrolled
    // item by item.
    EXPECT_GE(snap.GetSnapNearestItemIndex(), 6);
    Frames(30);
    EXPECT_EQ(7, snap.GetSnapNearestItemIndex());
    // Beyond the end, the target becomes the last of the ten items.
    snap.SetSnapTarget(99);
    Frames(30);
    EXPECT_EQ(9, snap.GetSnapNearestItemIndex());
}

TEST_F(Lists, AreWatchedWhileTheyRoll) {
    ScrollRectMovingFlag flag;
    ScrollRectObserver observer(flag);
    Frames(1);
    const auto isMovingAt = [&](Vector2 velocity) {
        list.Scroll().Velocity = velocity;
        observer.LateTick();
        return flag.IsMoving();
    };
    // The first velocity has the larger sum, 40 against 31, but the second has the faster single
    // axis and the greater length, about 30 against 28.3. Only the second counts as moving.
    EXPECT_FALSE(isMovingAt({20, 20}));
    EXPECT_TRUE(isMovingAt({30, 1}));
    DestroyImmediate(&list.Owner());
    // The last list seen was moving; once it is gone, the flag must not stay set.
    observer.LateTick();
    EXPECT_FALSE(flag.IsMoving());
}

TEST_F(Lists, ShowTheirPages) {
    list.IsSnapEnabled = true;
    Initialize(5);
    SceneObject& left = Add<Button>("left").Owner();
    SceneObject& right = Add<Button>("right").Owner();
    Transform& dots = AddObject("dots").GetTransform();
    SceneObject& control = AddObject("control");
    Make<UIElementListViewPageControlView>(R"({"ListView": "list", "LeftArrow": "left", "RightArrow": "right",
                                               "PageIndexerParent": "dots", "SelectedColor": "#FF0000"})",
                                           &control);
    // Comes after the view on the same object, whose fields are filled by then.
    control.AddComponent<UIElementListViewPageControlPresenter>();
    Frames(1);
    ASSERT_EQ(5, dots.ChildCount());
    const auto isSelected = [&](int index) {
        return dots.GetChild(index).GetComponent<UIImage>()->Color == Color::Red;
    };
    EXPECT_TRUE(isSelected(0));
    EXPECT_FALSE(left.IsActiveSelf());
    // Four clicks lead from the first of five pages to the last, with 20 frames for each turn. At
    // either end the arrow that would lead further is hidden.
    for (int i = 0; i < 4; ++i) {
        right.GetComponent<Button>()->Click();
        Frames(20);
    }
    EXPECT_TRUE(isSelected(4));
    EXPECT_TRUE(left.IsActiveSelf());
    EXPECT_FALSE(right.IsActiveSelf());
}

namespace {
struct IconPage : UIElementListViewPageGroupItem<UIImage> {};
}

TEST_F(Lists, PagesHoldItems) {
    // Binds the container to itself, so that what is injected into the page can ask for it.
    container.BindSingle(container);
    Add<UIImage>("icon");
    auto& page = Make<IconPage>(R"({"_itemOriginal": "icon"})");
    page.Init(5);
    // Asking for fewer keeps the five items that exist and switches two of them off, so the count
    // stays 5 while three are active.
    page.Init(3);
    EXPECT_EQ(5, page.ItemCount());
    int count = 0;
    for (const UIImage& icon : page.GetActiveItemEnumerator()) count += icon.Owner().IsActiveSelf();
    EXPECT_EQ(3, count);
}

TEST_F(Lists, GridsTakeTheColumnsThatFit) {
    GridView& grid = Controls::AddGridView("grid", canvas.GetTransform());
    RectTransform& rectangle = grid.Owner().GetRectTransform();
    rectangle.SetAnchorMax(rectangle.AnchorMin());
    rectangle.SetSize({1000, 500});
    grid.ItemTemplates = {{Add<UIImage>("cell", {200, 100}).Owner(), 0}};
    grid.ItemPadding = {10, 10};
    grid.Owner().AddComponent<DynamicLoopGridResizer>();
    Frames(1);
    // Four cells of 200 with three gaps of 10 take 830 of the 1000; a fifth would need 1040. The
    // 170 left over are split into 85 on either side.
    EXPECT_EQ(4, grid.FixedCount());
    EXPECT_EQ(85, grid.Padding.Left);
    EXPECT_EQ(85, grid.Padding.Right);
    rectangle.SetSize({100, 500});
    // Not even one cell of 200 fits into 100, but the count never drops to 0 here. The new size
    // takes effect without a frame.
    EXPECT_EQ(1, grid.FixedCount());
}

TEST_F(Lists, FlexibleGridsBeginNewColumns) {
    auto& group = Add<FlexibleGridHorizontalLayoutGroup>("columns", {10, 100});
    std::vector<const RectTransform*> children;
    for (const char* name : {"first", "second", "third"}) {
        auto& child = Add<RectTransform>(name, {30, 40});
        child.SetParent(&group.GetTransform());
        children.push_back(&child);
    }
    // Lays out now instead of in the next frame. Two children of 40 fit into the height of 100,
    // and a third would need 120, so it begins a column at x = 30. Two columns widen the group
    // from 10 to 60.
    LayoutRebuilder::ForceRebuildLayoutImmediate(group.Rectangle());
    EXPECT_EQ((Vector2{0, -40}), children[1]->AnchoredPosition());
    EXPECT_EQ((Vector2{30, 0}), children[2]->AnchoredPosition());
    EXPECT_EQ((Vector2{60, 100}), group.Rectangle().Size());
}

TEST_F(Lists, DropdownsGrowUpToALimit) {
    Add<RectTransform>("contents", {100, 800});
    Transform& view = Add<RectTransform>("view");
    auto& fitter = Make<UIDropDownListSizeFitter>(
        R"({"_viewport": "view", "_contents": "contents", "_maxHeight": 500,
            "_viewportPadding": {"Left": 5, "Right": 6, "Top": 10, "Bottom": 10}})");
    view.SetParent(&fitter.GetTransform());
    Frames(1);
    // The contents are 800 high, so the limit of 500 holds. The view inside loses the padding: 100
    // - 5 - 6 = 89 and 500 - 10 - 10 = 480.
    EXPECT_EQ((Vector2{100, 500}), fitter.Owner().GetRectTransform().Size());
    EXPECT_EQ((Vector2{89, 480}), view.Owner().GetRectTransform().Size());
}

}
