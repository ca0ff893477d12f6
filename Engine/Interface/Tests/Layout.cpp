/*
 * Children with known sizes are put into layout groups, and their places are compared as text
 * after a frame or a forced rebuild. Places turns the positions into whole numbers from the upper
 * left corner of the group, so an expected string can be worked out by hand from padding, spacing
 * and sizes.
 */
#include "Engine/Interface/LayoutElement.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/Tests/InterfaceTest.h"

namespace Nimb::Engine {

class LayoutTest : public InterfaceTest {
protected:
    // With the default of -1 the element takes no share of spare width.
    LayoutElement& AddElement(const Component& parent, float width, float height, float flexibleWidth = -1) {
        LayoutElement& element = Add<LayoutElement>("element", parent);
        element.PreferredWidth = width;
        element.PreferredHeight = height;
        element.FlexibleWidth = flexibleWidth;
        return element;
    }
    // Left, top, width and height of each active child, from the upper left corner.
    static std::string Places(const LayoutGroup& group) {
        std::string places;
        const Vector2 corner{group.Rectangle().GetRect().Min().x, group.Rectangle().GetRect().Max().y};
        for (int i = 0; i < group.GetTransform().ChildCount(); ++i) {
            const RectTransform& child = group.GetTransform().GetChild(i).Owner().GetRectTransform();
            if (!child.Owner().IsActiveSelf()) continue;
            const Rect rect = child.GetRect();
            const Vector3 position = child.LocalPosition();
            // The position is that of the pivot, and the rectangle is measured from it. Heights
            // grow upwards in the scene but are counted downwards here, so the top is subtracted
            // from the corner.
            for (const float number : {position.x + rect.Min().x - corner.x, corner.y - position.y - rect.Max().y,
                                       rect.width, rect.height}) {
                places += std::to_string(std::lround(number)) + " ";
            }
            places += "| ";
        }
        return places;
    }
};

// Padding and spacing leave 300 - 20 - 40 = 240, the preferred widths take 130, and the two
// flexible children share the other 110: 50 + 55 = 105 and 30 + 55 = 85. The wish for a height of
// 200 is cut to the 90 inside the padding. Once the last child is ignored, it keeps its old place
// and the second grows to 210.
TEST_F(LayoutTest, ARowSharesItsRoom) {
    auto& row = Add<HorizontalLayoutGroup>("row", canvas, {}, {300, 100});
    row.Padding = {10, 10, 5, 5};
    row.Spacing = 20;
    AddElement(row, 50, 40);
    AddElement(row, 50, 200, 1);
    LayoutElement& last = AddElement(row, 30, 40, 1);
    Frame();
    EXPECT_EQ("10 5 50 40 | 80 5 105 90 | 205 5 85 40 | ", Places(row));
    last.IgnoreLayout = true;
    row.ExpandHeight = true;
    Frame();
    EXPECT_EQ("10 5 50 90 | 80 5 210 90 | 205 5 85 40 | ", Places(row));
}

// The children want 200 and get 150. The first may not go below 100, so the second gives up all of
// the missing 50.
TEST_F(LayoutTest, WhatIsTooLargeShrinksToItsMinimum) {
    auto& row = Add<HorizontalLayoutGroup>("row", canvas, {}, {150, 50});
    AddElement(row, 100, 50).MinWidth = 100;
    AddElement(row, 100, 50).MinWidth = 0;
    Frame();
    EXPECT_EQ("0 0 100 50 | 100 0 50 50 | ", Places(row));
}

// On the right edge the left sides are 200 - 50 = 150 and 200 - 80 = 120. The second child starts
// at 120 + 30 + 15 = 165.
TEST_F(LayoutTest, WithoutControlChildrenKeepTheirSizeAndAlign) {
    auto& column = Add<VerticalLayoutGroup>("notices", canvas, {}, {200, 400});
    column.ControlWidth = column.ControlHeight = false;
    column.Padding.Top = 120;
    column.Spacing = 15;
    column.ChildAlignment = Alignment::UpperRight;
    Add<UIImage>("first", column, {}, {50, 30});
    UIImage& second = Add<UIImage>("second", column, {}, {80, 30});
    LayoutRebuilder::ForceRebuildLayoutImmediate(column.Rectangle());
    EXPECT_EQ("150 120 50 30 | 120 165 80 30 | ", Places(column));
    second.Owner().GetTransform().SetAsFirstSibling();
    Frame();
    EXPECT_EQ("120 120 80 30 | 150 165 50 30 | ", Places(column));
}

// The height depends on how the text wraps, which depends on the width. A forced rebuild has to
// settle both at once, so the following frame must not change the height again.
TEST_F(LayoutTest, AColumnGrowsWithATextThatWraps) {
    auto& column = Add<VerticalLayoutGroup>("column", canvas, {}, {200, 0});
    column.ExpandWidth = true;
    column.Owner().AddComponent<ContentSizeFitter>().VerticalFit = SizeFit::PreferredSize;
    UIText& text = Add<UIText>("text", column);
    text.Text = "short";
    Frame();
    const float oneLine = column.Rectangle().Size().y;
    EXPECT_GT(oneLine, 20);
    text.Text = "This is long enough for a number of lines";
    LayoutRebuilder::ForceRebuildLayoutImmediate(column.Rectangle());
    const float height = column.Rectangle().Size().y;
    EXPECT_GE(height, 3 * oneLine - 0.1f);
    Frame();
    EXPECT_EQ(height, column.Rectangle().Size().y);
    text.Owner().SetActive(false);
    Frame();
    EXPECT_EQ(0, column.Rectangle().Size().y);
}

// Moving a child by hand does not set off a layout: its middle at (200, -50) gives 175 and 30 for
// the left and top. Adding another child does, and the first goes back to its place.
TEST_F(LayoutTest, AnimatedChildrenAreLeftAloneUntilSomethingChanges) {
    auto& row = Add<HorizontalLayoutGroup>("row", canvas, {}, {300, 100});
    LayoutElement& child = AddElement(row, 50, 40);
    Frame(2);
    child.Owner().GetRectTransform().SetAnchoredPosition({200, -50});
    Frame(2);
    EXPECT_EQ("175 30 50 40 | ", Places(row));
    AddElement(row, 10, 10);
    Frame();
    EXPECT_EQ("0 0 50 40 | 50 0 10 10 | ", Places(row));
}

// Two cells and their gap take 50 + 10 + 50 = 110 of 120, so the third cell wraps. In one column
// the height is 3 * 30 + 2 * 5 = 100.
TEST_F(LayoutTest, AGridFillsItsRows) {
    auto& grid = Add<GridLayoutGroup>("grid", canvas, {}, {120, 200});
    grid.CellSize = {50, 30};
    grid.Spacing = {10, 5};
    for (int i = 0; i < 3; ++i) Add<UIImage>("cell", grid);
    Frame();
    EXPECT_EQ("0 0 50 30 | 60 0 50 30 | 0 35 50 30 | ", Places(grid));
    grid.Constraint = GridConstraint::FixedColumnCount;
    grid.ConstraintCount = 1;
    Frame();
    EXPECT_EQ("0 0 50 30 | 0 35 50 30 | 0 70 50 30 | ", Places(grid));
    EXPECT_EQ(100, PreferredSizeOf(grid.Rectangle(), Axis::Vertical));
}

}
