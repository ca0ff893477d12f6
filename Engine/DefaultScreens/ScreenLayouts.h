#pragma once

#include <algorithm>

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
    // Of a child that is alone and does not need more; the rest stays free at both sides.
    float LargestSingleWidth = 1200;
    // Such a child may also be lower than the room, as lists should not.
    bool FitsSingleHeight = false;

    void CalculateLayoutInput(Axis) override {}
    void SetLayout(Axis axis) override;
    static void Describe(ComponentRecord<ScreenColumns>& record);

private:
    std::vector<RectTransform*> FilledChildren() const;
    void PlaceSingle(RectTransform& child, Axis axis, float room) const;
};

// Leaves no gap where nothing of its object is shown.
class FoldingElement : public LayoutElement {
public:
    bool IsIgnored() const override;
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
    // Enough to see that there is more.
    float MinSize(Axis axis) const override { return std::min(PreferredSize(axis), 240.0f); }
    float PreferredSize(Axis axis) const override;
    void OnEnable() override { LayoutRebuilder::Watch(*this); }
    void OnDisable() override { LayoutRebuilder::Unwatch(*this); }
    static void Describe(ComponentRecord<ContentHeight>& record);
};

// Keeps a group as high as it likes to be, where others are made lower for lack of room.
class FirmHeight : public Component, public ILayoutElement {
public:
    float MinSize(Axis axis) const override;
    void OnEnable() override { LayoutRebuilder::Watch(*this); }
    void OnDisable() override { LayoutRebuilder::Unwatch(*this); }
    static void Describe(ComponentRecord<FirmHeight>& record);
};

// Lets a list ask for the height of its cells. It never becomes lower again, so that a popup keeps its size while its
// list is filled anew.
class ListHeight : public Component, public ILayoutElement {
public:
    static constexpr float Largest = 640;

    float PreferredSize(Axis axis) const override { return axis == Axis::Vertical ? _height : -1; }
    void OnLateUpdate() override;
    void OnEnable() override { LayoutRebuilder::Watch(*this); }
    void OnDisable() override { LayoutRebuilder::Unwatch(*this); }
    static void Describe(ComponentRecord<ListHeight>& record);

private:
    float _height = 0;
};

// Shows another object exactly as long as its own, to which that belongs.
class Companion : public Component {
public:
    Handle<SceneObject> Other;

    void OnEnable() override { Show(true); }
    void OnDisable() override { Show(false); }
    static void Describe(ComponentRecord<Companion>& record);

private:
    void Show(bool isShown) const {
        if (Other) Other->SetActive(isShown);
    }
};

// Gives the grid view on its object as many columns as fit, and widens the cells to fill them.
class FittingColumns : public Component {
public:
    void OnStart() override { Fit(); }
    void OnRectangleChanged() override { Fit(); }
    static void Describe(ComponentRecord<FittingColumns>& record);

private:
    void Fit();

    // Of a cell as it was made.
    float _smallestWidth = 0;
};

}
