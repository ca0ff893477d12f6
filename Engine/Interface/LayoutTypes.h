#pragma once

#include <array>
#include <cstddef>

#include "Engine/Interface/Fwd.h"

namespace Nimb::Engine {

enum class Axis { Horizontal, Vertical };
inline constexpr std::array BothAxes{Axis::Horizontal, Axis::Vertical};

// A component that knows how much room its object needs. Negative sizes leave the answer to the other components.
struct ILayoutElement {
    // Called before the sizes of the axis are asked for, children first.
    virtual void CalculateLayoutInput(Axis) {}
    virtual float MinSize(Axis) const { return -1; }
    virtual float PreferredSize(Axis) const { return -1; }
    // The share that it takes of the room that is left.
    virtual float FlexibleSize(Axis) const { return -1; }
    // The highest one with an answer counts.
    virtual int LayoutPriority() const { return 0; }
    // Differs whenever the layout must be made anew for another reason than these sizes.
    virtual std::size_t LayoutStamp() const { return 0; }

protected:
    ~ILayoutElement() = default;
};

// A component that places the children of its object, or sizes the object itself.
struct ILayoutController {
    // Parents first.
    virtual void SetLayout(Axis axis) = 0;
    // These come first, so that the children find the object in its size.
    virtual bool SizesItself() const { return false; }

protected:
    ~ILayoutController() = default;
};

// What the components of an object ask for together, never negative.
float MinSizeOf(const RectTransform& rectangle, Axis axis);
float PreferredSizeOf(const RectTransform& rectangle, Axis axis);
float FlexibleSizeOf(const RectTransform& rectangle, Axis axis);

// Layouts are made anew before drawing when an element asks for another size than last time, or when a child comes,
// goes or moves in the order. What else a layout depends on has to be told.
namespace LayoutRebuilder {

// Now, with all below it, so that sizes can be measured on the next line.
void ForceRebuildLayoutImmediate(RectTransform& rectangle);
// Before the next drawing.
void MarkForRebuild(RectTransform& rectangle);

// For elements, while they are enabled.
void Watch(Component& component);
void Unwatch(Component& component);

}

}
