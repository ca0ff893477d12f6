#pragma once

#include "Engine/Core/Vector.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Framework/Looks/Fwd.h"

// Grids that follow the size of their place.
namespace Nimb::Framework {

// Sizes the cells of the grid on its object, so that so many of them fill the parent.
class DynamicGridLayoutGroup : public Component {
public:
    void SetGrid();
    static void Describe(ComponentRecord<DynamicGridLayoutGroup>& record);

private:
    Handle<RectTransform> parent;
    Vector2Int _padding;
    Vector2Int _spacing;
    int _columCount = 1;
    int _rowCount = 1;
};

// Gives the grid view on its object as many columns or rows as there is room for.
class DynamicLoopGridResizer : public Component {
public:
    void OnStart() override;
    void OnRectangleChanged() override;
    static void Describe(ComponentRecord<DynamicLoopGridResizer>& record);

private:
    void UpdateLayout();
    // Shares what is left among both sides.
    void Align(Vector2 rest);

    GridFixedKind _gridFixedType = GridFixedKind::ColumnCount;
    bool _alignCenter = true;
    Handle<GridView> _gridView;
    Handle<ScrollRect> _scrollRect;
    Vector2 _originalPadding;
};

// Fills columns from the top, and grows to the right with them. The children keep their sizes.
class FlexibleGridHorizontalLayoutGroup : public LayoutGroup {
public:
    void CalculateLayoutInput(Axis axis) override;
    void SetLayout(Axis) override {}
    std::size_t LayoutStamp() const override;
    static void Describe(ComponentRecord<FlexibleGridHorizontalLayoutGroup>& record);

private:
    Vector2 PlaceAfter(const RectTransform* previous, const RectTransform& child) const;

    Vector2 _spacing;
};

}
