/*
 * Builds the objects that parts are put on, and notes for each kind of place which transform takes
 * its parts. MakeScreen picks the root of a screen, AddWithin nests a section in another, and the
 * cell functions build what lists repeat. Each of them creates its columns and rows first, then
 * hands them to Arrange. Tidy comes last, once the parts are in: it destroys the places that
 * stayed empty, so At must not be used for those afterwards.
 */
#include "Engine/DefaultScreens/Section.h"

#include "Engine/DefaultScreens/ScreenFrames.h"
#include "Engine/DefaultScreens/ScreenLayouts.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Templates.h"

namespace Nimb::Engine {

// Works from the general to the particular: first the rest everywhere, then the object itself as
// Own, then the listed places over both. Object must be set before, and later entries win over
// earlier ones.
void Section::Arrange(Transform& rest, std::initializer_list<std::pair<PartPlace, Transform*>> places) {
    Places.fill(&rest);
    Places[static_cast<std::size_t>(PartPlace::Own)] = &Object->GetTransform();
    for (const auto& [place, transform] : places) Places[static_cast<std::size_t>(place)] = transform;
    // A reference into the array, so the assignment below changes the place itself. A section
    // without a place for icons puts them with its pictures, as rows and tiles do. If pictures
    // have no place either, both stay with the rest.
    Transform*& icon = Places[static_cast<std::size_t>(PartPlace::Icon)];
    if (icon == &rest) icon = &At(PartPlace::Picture);
}

namespace Sections {

using namespace Controls;

namespace {

constexpr float TileWidth = 208;
constexpr float SmallTileWidth = 112;

// Two colours take turns, so that a section stands out from the one below it: depth 0 is Panel, 1
// is Surface, 2 is Panel again.
Color ColorAt(int depth) { return depth % 2 == 0 ? Theme::Current().Panel : Theme::Current().Surface; }

// Lies over the section and holds its dots and frames.
Transform& AddMarks(Transform& parent) {
    RectTransform& marks = AddRectangle("Marks", parent);
    // Without this the layout group of the parent would give the marks a slot of their own beside
    // the other parts.
    marks.Owner().AddComponent<LayoutElement>().IgnoreLayout = true;
    return marks;
}

// The order of the list counts: a place that holds others must come after them. Each one is
// destroyed at once, so the child count of its parent is already right when its turn comes.
void RemoveIfEmpty(std::initializer_list<Transform*> places) {
    for (Transform* place : places) {
        if (place->ChildCount() == 0) DestroyImmediate(&place->Owner());
    }
}

}

namespace {

Section AddGroup(const std::string& name, Transform& parent, SectionShape shape, int depth) {
    VerticalLayoutGroup& column = AddColumn(name, parent);
    column.Spacing = IsCompact(shape) ? 0 : Theme::Current().NormalSpace;
    Section section{.Object = &column.Owner(), .Shape = shape, .Depth = depth};
    Transform* picture = &AddColumn("Pictures", column.GetTransform()).GetTransform();
    Transform* header = &AddRow("Header", column.GetTransform()).GetTransform();
    Transform* icon = &AddRow("Icons", *header).GetTransform();
    Transform* title = &AddColumn("Titles", *header).GetTransform();
    // The titles take the width that the icons leave.
    title->Owner().AddComponent<LayoutElement>().FlexibleWidth = 1;
    VerticalLayoutGroup& body = AddColumn("Body", column.GetTransform());
    body.Spacing = column.Spacing;
    Transform* actions = &AddActions(column.GetTransform()).GetTransform();
    Transform* marks = &AddMarks(column.GetTransform());
    // Values, controls, texts and inner sections are not listed, so they go to the body, one below
    // the other.
    section.Arrange(body.GetTransform(), {{PartPlace::Picture, picture},
                                          {PartPlace::Icon, icon},
                                          {PartPlace::Title, title},
                                          {PartPlace::Action, actions},
                                          {PartPlace::Mark, marks}});
    for (Transform* part : {picture, header, &body.GetTransform(), actions}) {
        part->Owner().AddComponent<FoldingElement>();
    }
    // Captures the transforms themselves and not the section, which is returned by value and may
    // live elsewhere by the time this runs.
    section.Tidy = [picture, header, icon, title, rest = &body.GetTransform(), actions, marks,
                    own = &column.GetTransform()] {
        // Icons and titles go before the header that holds them, which is only empty once both are
        // gone.
        RemoveIfEmpty({picture, icon, title, header, rest, actions, marks});
        // Nothing to see must not take room either.
        if (own->ChildCount() == 0) own->Owner().AddComponent<LayoutElement>().IgnoreLayout = true;
    };
    return section;
}

}

// Only a section in a dialog becomes a card with a background of its own. Compact shapes pass
// their shape on, and other shapes hold a plain group that keeps their depth.
Section AddWithin(const Section& outer, const std::string& name, Transform& parent) {
    if (outer.Shape == SectionShape::World) return InWorld(SceneObject::Create(name, &parent));
    const bool isCard = outer.Shape == SectionShape::Dialog;
    const SectionShape shape = IsCompact(outer.Shape) ? outer.Shape : SectionShape::Card;
    Section section = AddGroup(name, parent, shape, outer.Depth + (isCard ? 1 : 0));
    if (!isCard) return section;
    const int space = static_cast<int>(Theme::Current().NormalSpace);
    section.Object->GetComponent<VerticalLayoutGroup>()->Padding = {space, space, space, space};
    UIImage& back = section.Object->AddComponent<UIImage>();
    // Painted with the depth of the outer section, while the card itself is one deeper. In a
    // dialog of depth 0 the card is Panel, and what stands on the card is Surface.
    back.Color = ColorAt(outer.Depth);
    back.CornerRadius = Theme::Current().ControlRadius;
    return section;
}

Section AddRowCell(const std::string& name, Transform& parent, int depth) {
    const Theme& theme = Theme::Current();
    UIImage& back = AddImage(name, parent, ColorAt(depth));
    // Hangs from the top edge over the full width of its parent. The horizontal size delta is thus
    // a difference to that width, and the vertical one is the height that FitHeight sets.
    back.Rectangle().SetAnchorMin({0, 1});
    back.Rectangle().SetAnchorMax({1, 1});
    back.Rectangle().SetPivot({0.5f, 1});
    HorizontalLayoutGroup& row = back.Owner().AddComponent<HorizontalLayoutGroup>();
    const int space = static_cast<int>(theme.NormalSpace), small = static_cast<int>(theme.SmallSpace);
    row.Padding = {space, space, small + 4, small + 4};
    row.Spacing = theme.NormalSpace;
    row.ChildAlignment = Alignment::MiddleLeft;
    Section section{.Object = &back.Owner(), .Shape = SectionShape::Row, .Depth = depth};
    Transform* picture = &AddRow("Pictures", row.GetTransform()).GetTransform();
    VerticalLayoutGroup& texts = AddColumn("Texts", row.GetTransform());
    texts.Spacing = 0;
    // Takes the width that is left, which pushes values and actions to the right end.
    texts.Owner().AddComponent<LayoutElement>().FlexibleWidth = 1;
    VerticalLayoutGroup& values = AddColumn("Values", row.GetTransform());
    values.Spacing = 0;
    Transform* actions = &AddRow("Actions", row.GetTransform()).GetTransform();
    Transform* marks = &AddMarks(row.GetTransform());
    // Controls and actions share one row. The column of texts is the rest, and Tidy leaves it even
    // when it is empty, because it holds the others in their place.
    section.Arrange(texts.GetTransform(), {{PartPlace::Picture, picture},
                                           {PartPlace::Value, &values.GetTransform()},
                                           {PartPlace::Control, actions},
                                           {PartPlace::Action, actions},
                                           {PartPlace::Mark, marks}});
    section.Tidy = [picture, value = &values.GetTransform(), actions, marks] {
        RemoveIfEmpty({picture, value, actions, marks});
    };
    return section;
}

Section AddTileCell(const std::string& name, Transform& parent, int depth) {
    const Theme& theme = Theme::Current();
    UIImage& back = AddImage(name, parent, ColorAt(depth));
    // Both anchors lie in the upper left corner, so the size delta is the size itself: a square of
    // 208.
    back.Rectangle().SetAnchorMin({0, 1});
    back.Rectangle().SetAnchorMax({0, 1});
    back.Rectangle().SetPivot({0, 1});
    back.Rectangle().SetSizeDelta({TileWidth, TileWidth});
    VerticalLayoutGroup& column = back.Owner().AddComponent<VerticalLayoutGroup>();
    const int space = static_cast<int>(theme.SmallSpace);
    column.Padding = {space, space, space, space};
    column.Spacing = theme.SmallSpace / 2;
    column.ExpandWidth = true;
    Section section{.Object = &back.Owner(), .Shape = SectionShape::Tile, .Depth = depth};
    VerticalLayoutGroup& pictures = AddColumn("Pictures", column.GetTransform());
    VerticalLayoutGroup& texts = AddColumn("Texts", column.GetTransform());
    texts.Spacing = 0;
    Transform* marks = &AddMarks(column.GetTransform());
    // Values, controls and actions have no place of their own in a tile and line up below its
    // texts.
    section.Arrange(texts.GetTransform(), {{PartPlace::Picture, &pictures.GetTransform()}, {PartPlace::Mark, marks}});
    section.Tidy = [picture = &pictures.GetTransform(), text = &texts.GetTransform(), marks] {
        RemoveIfEmpty({picture, text, marks});
    };
    return section;
}

Section AddSmallTileCell(const std::string& name, Transform& parent, int depth) {
    // One deeper than asked, so that the tile differs in colour from the cell it lies on.
    Section section = AddTileCell(name, parent, depth + 1);
    section.Object->GetRectTransform().SetSizeDelta(Vector2::One * SmallTileWidth);
    // Set once the tile is built, because AddTileCell gives it the shape of a tile.
    section.Shape = SectionShape::Control;
    return section;
}

// The control is its own rest: parts go directly on it, and only marks get a layer, which is
// removed again if nothing uses it.
Section Inside(SceneObject& control, int depth) {
    Section section{.Object = &control, .Shape = SectionShape::Control, .Depth = depth};
    Transform* marks = &AddMarks(control.GetTransform());
    section.Arrange(control.GetTransform(), {{PartPlace::Mark, marks}});
    section.Tidy = [marks] { RemoveIfEmpty({marks}); };
    return section;
}

Section InWorld(SceneObject& object) {
    Section section{.Object = &object, .Shape = SectionShape::World};
    // With nothing listed, each place is the object itself. Tidy keeps its default and removes
    // nothing.
    section.Arrange(object.GetTransform(), {});
    return section;
}

namespace {

// Stands at the root itself, so that others can give it a size.
Section MakeCell(const std::string& name) {
    SceneObject& place = Templates::Create(name);
    place.Layer = InterfaceLayer;
    Section section = AddTileCell(name, place.GetTransform(), 0);
    // The temporary parent only gives AddTileCell something to build under. The cell must leave it
    // before it is destroyed, or it would go with it.
    section.Object->GetTransform().SetParent(place.GetTransform().Parent());
    DestroyImmediate(&place);
    return section;
}

}

// Worlds and cells bring their own root and return early. The other kinds share a root that the
// function for the kind then furnishes.
Section MakeScreen(ScreenKind kind, const std::string& name) {
    if (kind == ScreenKind::World) return InWorld(Templates::Create(name));
    if (kind == ScreenKind::Cell) return MakeCell(name);
    SceneObject& root = Templates::Create(name, {&ComponentClass::Of<RectTransform>()});
    root.Layer = InterfaceLayer;
    root.GetRectTransform().Expand();
    // The places are still null here, so nothing may call At before the function chosen below has
    // arranged them.
    Section section{.Object = &root};
    switch (kind) {
        case ScreenKind::Panel: MakePage(section); break;
        case ScreenKind::View: MakeView(section); break;
        case ScreenKind::Popup: MakeDialog(section); break;
        case ScreenKind::Part: MakePart(section); break;
        case ScreenKind::Notice: MakeStrip(section); break;
        default: MakeBox(section);
    }
    return section;
}

namespace {

// Originals never wake, so the usual layout passes them by.
void CalculateInput(const Transform& transform, Axis axis) {
    // Children come first, because a layout group adds up its own size from what they have
    // reported.
    for (int i = 0; i < transform.ChildCount(); ++i) CalculateInput(transform.GetChild(i), axis);
    for (Component* component : transform.Owner().Components()) {
        if (auto* element = dynamic_cast<ILayoutElement*>(component)) element->CalculateLayoutInput(axis);
    }
}

}

void FitHeight(RectTransform& cell) {
    // Width before height, the order of the usual layout, as heights may depend on widths. Only
    // the height is changed: the width of a row cell follows its parent, and that of a tile is
    // fixed.
    CalculateInput(cell, Axis::Horizontal);
    CalculateInput(cell, Axis::Vertical);
    cell.SetSizeDelta({cell.SizeDelta().x, PreferredSizeOf(cell, Axis::Vertical)});
}

}

}
