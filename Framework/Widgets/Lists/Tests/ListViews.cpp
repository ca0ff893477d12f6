/*
 * Checks how a list view is scrolled so that a chosen item comes to the middle, and how long such
 * a move should take. Each test fills a list in a 200 by 200 view with copies of one template, and
 * lets frames run before it looks at the items, since they are placed by the view and not by the
 * test.
 */
#include "Framework/Widgets/Lists/ListViews.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/GridView.h"
#include "Framework/Looks/Tests/LooksTest.h"

namespace Nimb::Framework {

struct ListViews : LooksTest {
    template <class View>
    void FillView(View& view, int count) {
        // The sizes here are what the expected numbers rest on: a view of 200 each way and items
        // 40 wide and 20 high.
        view.Owner().GetRectTransform().SetSize({200, 200});
        SceneObject& original = AddObject("original");
        original.GetRectTransform().SetSize({40, 20});
        original.SetActive(false);
        view.ItemTemplates = {{original, 0}};
        view.Initialize(count, [](View& self, auto...) { return &self.NewListViewItem(); });
        Frames(2);
    }
};

TEST_F(ListViews, ItemsComeIntoTheMiddleWhateverTheDirection) {
    for (const Axis direction : {Axis::Vertical, Axis::Horizontal}) {
        ListView& list = Controls::AddListView("list", canvas.GetTransform(), direction);
        FillView(list, 100);
        // The item's extent along the scrolling direction.
        const float size = direction == Axis::Vertical ? 20 : 40;
        for (const int index : {50, 20, 99}) {
            const Vector2 focus = CalculateFocusPosition(list, index);
            EXPECT_GE(CalculateFocusDuration(list, focus, 1), 0);
            list.Content().SetLocalPosition({focus.x, focus.y, 0});
            Frames(2);
            const ListViewItem* item = list.FindShownItem(index);
            ASSERT_TRUE(item) << index;
            const Vector3 place = list.Viewport().InverseTransformPoint(item->GetTransform().TransformPoint(
                Vector3(item->Rectangle().GetRect().Center().x, item->Rectangle().GetRect().Center().y, 0)));
            const Vector2 distance = Vector2{place.x, place.y} - list.Viewport().GetRect().Center();
            const float along = direction == Axis::Vertical ? distance.y : distance.x;
            // The last item can't reach the middle because the content ends with it. It rests at
            // the edge, so its center is (200 - 20) / 2 = 90 from the middle in a vertical list
            // and (200 - 40) / 2 = 80 in a horizontal one.
            EXPECT_NEAR(index == 99 ? (200 - size) / 2 : 0, std::abs(along), 1) << index;
        }
        MovePanelToItemCenterByIndex(list, 30);
        Frames(2);
        EXPECT_TRUE(list.FindShownItem(30));
        DestroyImmediate(&list.Owner());
    }
}

TEST_F(ListViews, AWayAsLongAsTheViewTakesTheGivenTime) {
    ListView& list = Controls::AddListView("list", canvas.GetTransform());
    FillView(list, 100);
    const Vector3 now = list.Content().LocalPosition();
    EXPECT_FLOAT_EQ(0, CalculateFocusDuration(list, {now.x, now.y}, 0.5f));
    // A vertical list ignores the 70 sideways; one viewport height takes the full half second.
    EXPECT_FLOAT_EQ(0.5f, CalculateFocusDuration(list, {now.x + 70, now.y + list.Viewport().Size().y}, 0.5f));
    // With no items left, the calls below need only return; their results aren't looked at.
    list.SetItemCount(0);
    SetFullContentsSize(list);
    SetFullContentsSize(list, std::vector<std::string>{"a"}, [](const std::string&) { return 0; });
    CalculateFocusPosition(list, 3);
}

}
