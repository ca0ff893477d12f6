/*
 * Builds ready-made scrolling controls. AddScrollArea lays down the shared tree, a scrolling
 * object with a masked view that holds the content, and the public functions choose the axes and
 * add the component that suits the kind of view. The class of the scrolling component is looked up
 * at each call, so a change affects views made later.
 */
#include "Engine/Interface/ScrollControls.h"

#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Theme.h"

namespace Nimb::Engine::Controls {

namespace {

// Returns the pointer by reference, so that SetScrollClass can replace it. As a local static it is
// set up on first use, which lets registrations run during static initialisation in whatever
// order.
const ComponentClass*& ScrollClass() {
    static const ComponentClass* scrollClass = &ComponentClass::Of<ScrollRect>();
    return scrollClass;
}

ScrollRect& AddScrollArea(const std::string& name, Transform& parent) {
    SceneObject& object = AddRectangle(name, parent).Owner();
    // Throws std::bad_cast if the class that was set is no ScrollRect.
    ScrollRect& scroll = dynamic_cast<ScrollRect&>(object.AddComponent(*ScrollClass()));
    // Takes the fingers between the cells.
    scroll.Owner().AddComponent<TouchArea>();
    RectTransform& view = AddRectangle("Viewport", scroll.GetTransform());
    view.Owner().AddComponent<RectangleMask>();
    scroll.Viewport = view;
    scroll.Content = AddRectangle("Content", view);
    LayoutElement& element = scroll.Owner().AddComponent<LayoutElement>();
    element.FlexibleWidth = element.FlexibleHeight = 1;
    return scroll;
}

}

void SetScrollClass(const ComponentClass& scrollClass) { ScrollClass() = &scrollClass; }

ScrollRect& AddScrollView(const std::string& name, Transform& parent) {
    ScrollRect& scroll = AddScrollArea(name, parent);
    scroll.Horizontal = false;
    RectTransform& content = *scroll.Content;
    // Hangs from the top edge over the full width, with the pivot at the top, so that added height
    // extends downwards.
    content.SetAnchorMin({0, 1});
    content.SetAnchorMax({1, 1});
    content.SetPivot({0.5f, 1});
    content.SetSizeDelta({0, 0});
    VerticalLayoutGroup& column = content.Owner().AddComponent<VerticalLayoutGroup>();
    column.Spacing = Theme::Current().NormalSpace;
    column.ExpandWidth = true;
    content.Owner().AddComponent<ContentSizeFitter>().VerticalFit = SizeFit::PreferredSize;
    return scroll;
}

ListView& AddListView(const std::string& name, Transform& parent, Axis direction) {
    ScrollRect& scroll = AddScrollArea(name, parent);
    scroll.Horizontal = direction == Axis::Horizontal;
    scroll.Vertical = direction == Axis::Vertical;
    return scroll.Owner().AddComponent<ListView>();
}

GridView& AddGridView(const std::string& name, Transform& parent) {
    ScrollRect& scroll = AddScrollArea(name, parent);
    scroll.Horizontal = false;
    return scroll.Owner().AddComponent<GridView>();
}

}
