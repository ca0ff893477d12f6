/*
 * Makes the empty frames into which screens are filled: pages, views, parts, dialogs, strips and
 * boxes. The functions create the objects, tell the section through Arrange where its kinds of
 * parts go, and most leave a Tidy function behind. Tidy must run after the filling, because it
 * judges by which columns got children. It then moves lists, texts and buttons to better places
 * and removes what stayed empty. Strips and boxes take the inside of an ordinary card instead.
 */
#include "Engine/DefaultScreens/ScreenFrames.h"

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Interface/Theme.h"

namespace Nimb::Engine::Sections {

using namespace Controls;

namespace {

constexpr float DialogWidth = 880;
constexpr float StripWidth = 560;
constexpr float BoxWidth = 480;
constexpr float ViewCardWidth = 600;
constexpr float HeaderHeight = 84;
constexpr float RoundSize = 64;

// The frame is a child that fills the root, so ScreenFrame can act on it while the root keeps its
// own rectangle.
RectTransform& AddFrame(SceneObject& root) {
    RectTransform& frame = AddRectangle("Frame", root.GetTransform());
    // So that it hears of it when the room changes.
    frame.Expand();
    frame.Owner().AddComponent<ScreenFrame>();
    return frame;
}

Button& AddRoundButton(const std::string& name, Transform& parent, const std::string& sign, Color color) {
    Button& button = AddButton(name, parent, sign, ButtonRole::Quiet);
    UIImage& back = *button.GetComponent<UIImage>();
    back.Color = color;
    // Half of 64 gives a radius of 32, which makes the square button a circle.
    back.CornerRadius = RoundSize / 2;
    UIText& text = *button.GetComponentInChildren<UIText>(Inactive::Included);
    // The sign has one fixed size and the whole button to stand in, instead of being fitted to the
    // space that a label would get.
    text.Style.BestFit = false;
    text.Style.FontSize = Theme::Current().TitleText;
    text.Rectangle().Expand();
    // Also gives the button the LayoutElement that MakeDialog later looks up.
    SetPreferredSize(button, RoundSize, RoundSize);
    return button;
}

// The weights matter for the space left over: widths of 1 and 0.8 would split 1800 into 1000 and
// 800.
void SetShares(Component& column, float width, float height) {
    LayoutElement& element = column.Owner().AddComponent<LayoutElement>();
    element.FlexibleWidth = width;
    element.FlexibleHeight = height;
}

// A column that scrolls when it finds no room.
Transform& AddScrollingColumn(Transform& parent) {
    ScrollRect& scroll = AddScrollView("Scroll", parent);
    scroll.Owner().AddComponent<ContentHeight>();
    return *scroll.Content;
}

// The way back from what AddScrollingColumn returns: the parent of the content is inside the
// scroll view, and the one above is the view itself. Removing just the content would leave an
// empty view that still takes room.
Transform& ScrollOf(Transform& content) { return *content.Parent()->Parent(); }

bool IsEmpty(const Transform& transform) { return transform.ChildCount() == 0; }
// Takes effect at once, which the checks of ChildCount after it rely on.
void Remove(Transform& transform) { DestroyImmediate(&transform.Owner()); }

// Nested lists need the height of the page, not a place in the scrolling column.
void MoveLists(Transform& from, Transform& to) {
    // The index moves on just for parts that stay. A part that is moved leaves its index to the
    // next one, which would otherwise be skipped.
    for (int i = 0; i < from.ChildCount();) {
        Transform& part = from.GetChild(i);
        // Parts that are hidden at first count too, since their lists need the height as soon as
        // they appear.
        const auto* scroll = part.GetComponentInChildren<ScrollRect>(Inactive::Included);
        if (!scroll) {
            ++i;
            continue;
        }
        part.SetParent(&to);
        // Strips that are rolled sideways lead on to what is below.
        if (!scroll->Vertical) part.SetAsFirstSibling();
    }
}

// Rows are hard to read when they are very wide; tiles are not.
bool HasTiles(const Transform& area) {
    // Looks at the first scroll view in the area. One that rolls sideways counts as tiles, a
    // vertical one needs a grid somewhere in the area, and an area without a list has none.
    const auto* scroll = area.GetComponentInChildren<ScrollRect>(Inactive::Included);
    return scroll && (!scroll->Vertical || area.GetComponentInChildren<GridView>(Inactive::Included));
}

EvenRows* ActionsOf(const Transform& section) {
    // Found by the name that AddActions gives, so the two must agree. Null when the section has no
    // such row.
    const Transform* actions = section.Find("Actions");
    return actions ? actions->GetComponent<EvenRows>() : nullptr;
}

// What the one part in sight is there for must not have to be scrolled to.
void KeepActionsInSight(Transform& body, Transform& to) {
    constexpr int most = 4;
    std::vector<EvenRows*> all;
    int shown = 0;
    for (int i = 0; i < body.ChildCount(); ++i) {
        EvenRows* actions = ActionsOf(body.GetChild(i));
        // A section with 5 buttons keeps them and does not count as shown either, so it does not
        // stop the others from moving.
        if (!actions || actions->GetTransform().ChildCount() > most) continue;
        all.push_back(actions);
        shown += body.GetChild(i).Owner().IsActiveSelf() ? 1 : 0;
    }
    if (shown > 1) return;
    for (EvenRows* actions : all) {
        SceneObject& section = actions->GetTransform().Parent()->Owner();
        actions->GetTransform().SetParent(&to);
        // The row is no longer a child of its section and would stay in sight when that is hidden.
        // It takes over the present state here, and the Companion on the section is given the row
        // for the time after.
        actions->Owner().SetActive(section.IsActiveSelf());
        section.AddComponent<Companion>().Other = actions->Owner();
    }
}

// A few lines of text are no reason for a column of their own.
void MoveTexts(Transform& from, Transform& to, int place) {
    for (int i = 0; i < from.ChildCount(); ++i) {
        if (!from.GetChild(i).GetComponent<UIText>()) return;
    }
    while (from.ChildCount() > 0) {
        // The first child is taken again and again, because moving it brings the next one to the
        // front.
        Transform& text = from.GetChild(0);
        text.SetParent(&to);
        text.SetSiblingIndex(place++);
    }
}

}

EvenRows& AddActions(Transform& parent) {
    EvenRows& rows = AddRectangle("Actions", parent).Owner().AddComponent<EvenRows>();
    rows.Spacing = Theme::Current().NormalSpace;
    rows.ChildAlignment = Alignment::MiddleCenter;
    rows.Padding.Top = static_cast<int>(Theme::Current().SmallSpace);
    return rows;
}

EvenRows& AddTiles(const std::string& name, Transform& parent) {
    EvenRows& rows = AddRectangle(name, parent).Owner().AddComponent<EvenRows>();
    rows.Spacing = Theme::Current().NormalSpace;
    rows.SmallestWidth = 160;
    rows.LargestWidth = 280;
    return rows;
}

namespace {

// Lists at one side, and a card with all else at the other.
void AddPageBody(Section& section, LayoutGroup& layout, Transform& title, Transform& marks) {
    const Theme& theme = Theme::Current();
    VerticalLayoutGroup& tabColumn = AddColumn("Tabs", layout.GetTransform());
    tabColumn.ExpandWidth = false;
    tabColumn.Owner().AddComponent<FirmHeight>();
    Transform& tabs = tabColumn.GetTransform();
    ScreenColumns& columns = AddRectangle("Columns", layout.GetTransform()).Owner().AddComponent<ScreenColumns>();
    columns.Spacing = theme.LargeSpace;
    // Takes the height that the title and the tabs leave over.
    columns.Owner().AddComponent<LayoutElement>().FlexibleHeight = 1;
    VerticalLayoutGroup& main = AddColumn("Main", columns.GetTransform());
    SetShares(main, 1, 1);
    VerticalLayoutGroup& side = AddPanel("Side", columns.GetTransform());
    SetShares(side, 0.8f, 1.2f);
    // The buttons are a sibling of the scrolling column and not inside it, so they stay in sight
    // while the text rolls.
    Transform& body = AddScrollingColumn(side.GetTransform());
    Transform& actions = AddActions(side.GetTransform()).GetTransform();

    section.Shape = SectionShape::Page;
    section.Arrange(body, {{PartPlace::Title, &title},
                           {PartPlace::Tabs, &tabs},
                           {PartPlace::Area, &main.GetTransform()},
                           {PartPlace::Action, &actions},
                           {PartPlace::Mark, &marks}});
    // The references are to objects of the scene, so they outlast this function. It can run just
    // once, as it destroys some of them.
    section.Tidy = [&layout, &title, &tabs, &columns, &main, &side, &body, &actions] {
        // Lists leave first, so that what remains in the body can be seen to be nothing but texts.
        // Those then go above the lists, and the side column may become empty and disappear.
        MoveLists(body, main.GetTransform());
        if (!IsEmpty(main.GetTransform())) MoveTexts(body, main.GetTransform(), 0);
        // Comes after the lists have gone, but before the body is judged. Sections stay in the
        // body when their buttons move, so a row that was moved to the side column is not lost
        // with it.
        KeepActionsInSight(body, side.GetTransform());
        // Rows moved out of the sections were added at the end, and the buttons of the screen
        // itself belong below them.
        actions.SetAsLastSibling();
        if (IsEmpty(title)) Remove(title);
        if (IsEmpty(tabs)) Remove(tabs);
        if (IsEmpty(body)) {
            // Removing the side column destroys its children, so buttons that are in use have to
            // leave it first.
            if (!IsEmpty(actions)) actions.SetParent(&layout.GetTransform());
            Remove(side.GetTransform());
        } else if (IsEmpty(actions)) {
            Remove(actions);
        }
        if (HasTiles(main.GetTransform())) main.GetComponent<LayoutElement>()->MinWidth = TextLayout::Unlimited;
        // Asked while the main column still exists, since the next line may destroy it.
        columns.FitsSingleHeight = IsEmpty(main.GetTransform());
        if (columns.FitsSingleHeight) Remove(main.GetTransform());
    };
}

// The inside is that of any card.
void FillCard(Section& section, VerticalLayoutGroup& box) {
    SceneObject& root = *section.Object;
    section = AddWithin({.Object = &root, .Shape = SectionShape::Card, .Depth = 1}, "Content", box.GetTransform());
    section.Object = &root;
    section.Places[static_cast<std::size_t>(PartPlace::Own)] = &root.GetTransform();
}

}

// The close button, the titles and the marks share one header row. The titles take its spare
// width, so marks added behind them stand at the far end.
void MakePage(Section& section) {
    const Theme& theme = Theme::Current();
    SceneObject& root = *section.Object;
    root.AddComponent<Canvas>();
    root.AddComponent<GraphicRaycaster>();
    AddImage("Background", root.GetTransform(), theme.Background).CornerRadius = 0;

    VerticalLayoutGroup& layout = AddFrame(root).Owner().AddComponent<VerticalLayoutGroup>();
    const int space = static_cast<int>(theme.LargeSpace);
    layout.Padding = {space, space, space, space};
    layout.Spacing = theme.NormalSpace;
    layout.ExpandWidth = true;
    HorizontalLayoutGroup& header = AddRow("Header", layout.GetTransform());
    header.Owner().AddComponent<LayoutElement>().MinHeight = HeaderHeight;
    // BuildScreen wires this button later, or leaves it alone when the screen closes itself.
    section.Close = &AddRoundButton("Close", header.GetTransform(), "\u2039", theme.Panel);
    Transform& title = AddColumn("Titles", header.GetTransform()).GetTransform();
    title.Owner().AddComponent<LayoutElement>().FlexibleWidth = 1;
    AddPageBody(section, layout, title, header.GetTransform());
}

namespace {

// A card of the size of what it holds, at a corner or an edge of its parent.
VerticalLayoutGroup& AddCardAt(Vector2 edge, const std::string& name, Transform& parent) {
    const float margin = Theme::Current().LargeSpace;
    VerticalLayoutGroup& card = AddPanel(name, parent);
    card.Rectangle().SetAnchorMin(edge);
    card.Rectangle().SetAnchorMax(edge);
    card.Rectangle().SetPivot(edge);
    // Moves the card inwards by the margin from whichever side it touches. For the edge {0, 1}
    // this gives {margin, -margin}, and for {1, 0.5} it gives {-margin, 0}, so a card in the
    // middle of an edge is not shifted along it.
    card.Rectangle().SetAnchoredPosition((Vector2::One * 0.5f - edge) * (2 * margin));
    card.Owner().AddComponent<FittingBox>().Margin = margin;
    return card;
}

}

// Has no background, so the world stays in sight between two cards: the titles in a corner and the
// rest at the right edge.
void MakeView(Section& section) {
    SceneObject& root = *section.Object;
    root.AddComponent<Canvas>();
    root.AddComponent<GraphicRaycaster>();
    RectTransform& frame = AddFrame(root);

    const int space = static_cast<int>(Theme::Current().NormalSpace);
    VerticalLayoutGroup& corner = AddCardAt({0, 1}, "Corner", frame);
    corner.Padding = {space, 2 * space, space, space};
    Transform& header = AddRow("Header", corner.GetTransform()).GetTransform();
    section.Close = &AddRoundButton("Close", header, "\u2039", Theme::Current().Surface);
    Transform& title = AddColumn("Titles", header).GetTransform();

    VerticalLayoutGroup& card = AddCardAt({1, 0.5f}, "Card", frame);
    card.GetComponent<FittingBox>()->Width = ViewCardWidth;
    Transform& tabs = AddColumn("Tabs", card.GetTransform()).GetTransform();
    Transform& body = AddScrollingColumn(card.GetTransform());
    Transform& actions = AddActions(card.GetTransform()).GetTransform();

    section.Depth = 1;
    section.Arrange(body, {{PartPlace::Title, &title},
                           {PartPlace::Tabs, &tabs},
                           {PartPlace::Action, &actions},
                           {PartPlace::Mark, &header}});
    // The order matters: the texts leave before the body is judged, and the card is judged last,
    // once its empty children are gone. A view with two titles and two lines of text thus ends as
    // a single corner card, with the texts at places 2 and 3.
    section.Tidy = [&card, &title, &tabs, &body, &actions] {
        // A few words need no card.
        if (IsEmpty(tabs) && IsEmpty(actions)) MoveTexts(body, title, title.ChildCount());
        if (IsEmpty(tabs)) Remove(tabs);
        if (IsEmpty(actions)) Remove(actions);
        if (IsEmpty(body)) Remove(ScrollOf(body));
        if (IsEmpty(card.GetTransform())) Remove(card.GetTransform());
    };
}

// Has neither a canvas nor a close button, because it stands inside another screen. Marks go
// straight to the object of the section, outside the layout.
void MakePart(Section& section) {
    VerticalLayoutGroup& layout = AddColumn("Layout", section.Object->GetTransform());
    Transform& title = AddColumn("Titles", layout.GetTransform()).GetTransform();
    AddPageBody(section, layout, title, section.Object->GetTransform());
}

void MakeDialog(Section& section) {
    const Theme& theme = Theme::Current();
    VerticalLayoutGroup& box = AddPanel("Box", AddFrame(*section.Object));
    box.Rectangle().SetAnchorMin({0.5f, 0.5f});
    box.Rectangle().SetAnchorMax({0.5f, 0.5f});
    FittingBox& fitting = box.Owner().AddComponent<FittingBox>();
    fitting.Width = DialogWidth;
    fitting.Margin = theme.LargeSpace;

    HorizontalLayoutGroup& header = AddRow("Header", box.GetTransform());
    // Leaves the corner to the way out, and as much at the other side.
    const int free = static_cast<int>(RoundSize);
    header.Padding = {free, free, 0, 0};
    header.ExpandWidth = true;
    // Even without a title, nothing else lies there.
    header.Owner().AddComponent<LayoutElement>().MinHeight = RoundSize + theme.NormalSpace - theme.LargeSpace;
    Transform& title = AddColumn("Titles", header.GetTransform()).GetTransform();
    Transform& tabs = AddColumn("Tabs", box.GetTransform()).GetTransform();
    header.Owner().AddComponent<FirmHeight>();
    tabs.Owner().AddComponent<FirmHeight>();
    Transform& body = AddScrollingColumn(box.GetTransform());
    // Lists get a column of their own beside the scrolling body, so that one scroll view does not
    // lie in another.
    Transform& lists = AddColumn("Main", box.GetTransform()).GetTransform();
    Transform& actions = AddActions(box.GetTransform()).GetTransform();

    section.Close = &AddRoundButton("Close", box.GetTransform(), "\u00D7", theme.Surface);
    // The button is a child of the box, whose layout would otherwise give it a row. Now the
    // anchors below hold it in the upper right corner, NormalSpace away from both edges.
    section.Close->GetComponent<LayoutElement>()->IgnoreLayout = true;
    RectTransform& corner = section.Close->Owner().GetRectTransform();
    corner.SetAnchorMin(Vector2::One);
    corner.SetAnchorMax(Vector2::One);
    corner.SetPivot(Vector2::One);
    corner.SetSizeDelta(Vector2::One * RoundSize);
    corner.SetAnchoredPosition(Vector2::One * -theme.NormalSpace);

    section.Shape = SectionShape::Dialog;
    section.Depth = 1;
    section.Arrange(body, {{PartPlace::Title, &title},
                           {PartPlace::Tabs, &tabs},
                           {PartPlace::Action, &actions},
                           {PartPlace::Mark, &header.GetTransform()}});
    // The header stays even when it is empty, since it keeps the corner free for the close button.
    // Unlike on a page, texts remain in the body when there are lists.
    section.Tidy = [&box, &tabs, &body, &lists, &actions] {
        MoveLists(body, lists);
        KeepActionsInSight(body, box.GetTransform());
        actions.SetAsLastSibling();
        if (IsEmpty(lists)) Remove(lists);
        if (IsEmpty(tabs)) Remove(tabs);
        if (IsEmpty(body)) Remove(ScrollOf(body));
        if (IsEmpty(actions)) Remove(actions);
    };
}

// The root itself is fitted to its content, and the panel inside it is what the player sees. This
// leaves room for the padding at the right without making the panel wider.
void MakeStrip(Section& section) {
    SceneObject& root = *section.Object;
    root.GetRectTransform().SetAnchorMin({0.5f, 0.5f});
    root.GetRectTransform().SetAnchorMax({0.5f, 0.5f});
    // Keeps its distance from the edge of the screen.
    root.AddComponent<VerticalLayoutGroup>().Padding.Right = static_cast<int>(Theme::Current().LargeSpace);
    root.AddComponent<FittingBox>().Width = StripWidth;
    FillCard(section, AddPanel("Box", root.GetTransform()));
}

void MakeBox(Section& section) {
    // Whoever places it goes by the size of the root.
    SceneObject& root = *section.Object;
    root.GetRectTransform().SetAnchorMin({0.5f, 0.5f});
    root.GetRectTransform().SetAnchorMax({0.5f, 0.5f});
    // Passes the size of the panel on to the root, which has no other content.
    root.AddComponent<VerticalLayoutGroup>();
    root.AddComponent<FittingBox>().Width = BoxWidth;
    FillCard(section, AddPanel("Box", root.GetTransform()));
}

}
