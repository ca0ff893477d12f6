#pragma once

#include "Engine/Interface/LayoutElement.h"
#include "Engine/Interface/LayoutGroup.h"

// What default screens need of layouts beyond rows and columns.
namespace Nimb::Engine {

// Covers its parent. On upright screens it enlarges what it holds, which would be too small to read there.
class ScreenFrame : public Component {
public:
    // How wide an upright screen is for those inside.
    static constexpr float UprightWidth = 1080;
    static bool IsUpright(Vector2 size) { return size.y > size.x * 1.1f; }

    void OnEnable() override { Fit(); }
    void OnRectangleChanged() override { Fit(); }
    static void Describe(ComponentRecord<ScreenFrame>& record);

private:
    void Fit();
};

// Places its children side by side, or below each other where the room is upright. They share it by their flexible
// sizes.
class ScreenColumns : public LayoutGroup {
public:
    float Spacing = 0;
    // Of a child that is alone; more room stays free at both sides.
    float LargestSingleWidth = 1200;
    // Such a child may also be lower than the room, as lists should not.
    bool FitsSingleHeight = false;

    void CalculateLayoutInput(Axis) override {}
    void SetLayout(Axis axis) override;
    static void Describe(ComponentRecord<ScreenColumns>& record);

private:
    void PlaceSingle(RectTransform& child, Axis axis, float room) const;
};

// Places its children in rows of equal ones, with as many in each as fit.
class EvenRows : public LayoutGroup {
public:
    float Spacing = 0;
    float SmallestWidth = 240;
    float LargestWidth = 480;

    void CalculateLayoutInput(Axis axis) override;
    void SetLayout(Axis axis) override;
    static void Describe(ComponentRecord<EvenRows>& record);

private:
    struct Rows {
        int PerRow;
        float Width;
    };
    Rows RowsFor(int childCount) const;
};

// Gives its object the size that it asks for, as long as that leaves a margin to the parent.
class FittingBox : public Component, public ILayoutController {
public:
    // 0 is as wide as it likes.
    float Width = 0;
    float Margin = 0;

    void SetLayout(Axis axis) override;
    bool SizesItself() const override { return true; }
    void OnEnable() override { LayoutRebuilder::MarkForRebuild(Owner().GetRectTransform()); }
    static void Describe(ComponentRecord<FittingBox>& record);
};

// Lets a scroll view ask for the height of its content.
class ContentHeight : public Component, public ILayoutElement {
public:
    float PreferredSize(Axis axis) const override;
    void OnEnable() override { LayoutRebuilder::Watch(*this); }
    void OnDisable() override { LayoutRebuilder::Unwatch(*this); }
    static void Describe(ComponentRecord<ContentHeight>& record);
};

// Gives the grid view on its object as many columns as fit.
class FittingColumns : public Component {
public:
    void OnStart() override { Fit(); }
    void OnRectangleChanged() override { Fit(); }
    static void Describe(ComponentRecord<FittingColumns>& record);

private:
    void Fit();

    // The smallest one between two columns, as it was made.
    float _gap = -1;
};

}
