#pragma once

#include "Engine/Interface/LayoutTypes.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

// Says by hand how much room an object needs. Negative sizes leave it to the other components.
class LayoutElement : public Component, public ILayoutElement {
public:
    // The group above acts as if the object were not there.
    bool IgnoreLayout = false;
    float MinWidth = -1;
    float MinHeight = -1;
    float PreferredWidth = -1;
    float PreferredHeight = -1;
    float FlexibleWidth = -1;
    float FlexibleHeight = -1;
    int Priority = 1;

    virtual bool IsIgnored() const { return IgnoreLayout; }
    float MinSize(Axis axis) const override { return axis == Axis::Horizontal ? MinWidth : MinHeight; }
    float PreferredSize(Axis axis) const override {
        return axis == Axis::Horizontal ? PreferredWidth : PreferredHeight;
    }
    float FlexibleSize(Axis axis) const override { return axis == Axis::Horizontal ? FlexibleWidth : FlexibleHeight; }
    int LayoutPriority() const override { return Priority; }
    void OnEnable() override { LayoutRebuilder::Watch(*this); }
    void OnDisable() override { LayoutRebuilder::Unwatch(*this); }
    static void Describe(ComponentRecord<LayoutElement>& record);
};

enum class SizeFit { Unconstrained, MinSize, PreferredSize };

// Gives its own object the size that its components ask for.
class ContentSizeFitter : public Component, public ILayoutController {
public:
    SizeFit HorizontalFit = SizeFit::Unconstrained;
    SizeFit VerticalFit = SizeFit::Unconstrained;

    void SetLayout(Axis axis) override;
    bool SizesItself() const override { return true; }
    void OnEnable() override { LayoutRebuilder::MarkForRebuild(Owner().GetRectTransform()); }
    static void Describe(ComponentRecord<ContentSizeFitter>& record);
};

}
