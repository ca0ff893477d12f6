/*
 * Builds one screen with three columns of equal width: single controls, a long list and a grid.
 * AddScreen makes the camera, the canvas and the event system, and BuildGallery then fills a row
 * below the canvas in a fixed order that later steps rely on by child index. The list and the grid
 * fetch their items through callbacks instead of making all of them here. ShowPopup lays a dialog
 * over the result, either from a button or at once in the second scene.
 */
#include <fmt/format.h>

#include "Engine/Input/EventSystem.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasScaler.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Interface/TextTyper.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Interface/VertexEffects.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Rendering/Camera.h"

// Every control of the interface in its states.
namespace Nimb::Samples {

using namespace Engine;
using namespace Engine::Controls;

namespace {

// The heading in AddList spells this number out, so change both together.
constexpr int RowCount = 100'000;

Canvas& AddScreen() {
    Camera& camera = SceneObject::Create<Camera>("UICamera");
    camera.IsOrthographic = true;
    camera.ClearFlags = CameraClearFlags::SolidColor;
    camera.BackgroundColor = Theme::Current().Background;
    Canvas& canvas = SceneObject::Create<Canvas>("UIRoot");
    canvas.RenderMode = CanvasRenderMode::ScreenSpaceCamera;
    canvas.SetWorldCamera(&camera);
    canvas.Owner().AddComponent<CanvasScaler>();
    // The raycaster and the event system below are both needed before a click reaches a control.
    canvas.Owner().AddComponent<GraphicRaycaster>();
    SceneObject::Create<EventSystem>("EventSystem");
    return canvas;
}

void AddHeading(Transform& parent, const std::string& text) {
    AddText("Heading", parent, text, TextRole::Large).Style.IsBold = true;
}

void AddButtons(Transform& parent) {
    HorizontalLayoutGroup& row = AddRow("Buttons", parent);
    row.ExpandWidth = true;
    AddButton("Buy", row.GetTransform(), "Buy");
    AddButton("Later", row.GetTransform(), "Later", ButtonRole::Quiet);
    HorizontalLayoutGroup& second = AddRow("MoreButtons", parent);
    second.ExpandWidth = true;
    AddButton("Remove", second.GetTransform(), "Remove", ButtonRole::Danger);
    AddButton("Disabled", second.GetTransform(), "Sold out").Interactable = false;
}

void AddToggles(Transform& parent) {
    HorizontalLayoutGroup& row = AddRow("Toggles", parent);
    row.ExpandWidth = true;
    ToggleGroup& group = row.Owner().AddComponent<ToggleGroup>();
    for (const char* name : {"Day", "Night"}) {
        Toggle& toggle = AddToggle(name, row.GetTransform(), name);
        // Joins the group before it is switched, so the group can keep a single toggle on.
        toggle.SetGroup(&group);
        // The std::string makes this compare text and not pointers.
        toggle.SetIsOn(name == std::string("Night"));
    }
}

void AddSliderWithBar(Transform& parent) {
    Slider& slider = AddSlider("Volume", parent);
    SlicedFilledImage& bar = AddProgressBar("Progress", parent);
    UIText& value = AddText("Value", parent, "", TextRole::Small);
    value.Color = Theme::Current().MutedText;
    // Added before SetValue, so that the first value already sets the bar to 0.4 and the text to
    // "40 %".
    slider.OnValueChanged.AddListener([&bar, &value](float share) {
        bar.FillAmount = share;
        value.Text = fmt::format("{:.0f} %", share * 100);
    });
    slider.SetValue(0.4f);
}

void AddEffects(Transform& parent) {
    const Theme& theme = Theme::Current();
    UIText& title = AddText("Effects", parent, "Lumaret", TextRole::Title);
    title.Color = theme.PrimaryText;
    OutlineEffect& outline = title.Owner().AddComponent<OutlineEffect>();
    outline.EffectColor = theme.Primary;
    UIText& typed = AddText("Typed", parent, "", TextRole::Small);
    typed.Style.Alignment = Alignment::UpperLeft;
    typed.Owner().AddComponent<TextTyper>().TypeText(
        "This text <b>writes itself</b>, letter by letter, and <color=#D9534F>never</color> jumps to another line.");
}

void AddControls(Transform& parent) {
    Transform& column = AddPanel("Controls", parent).GetTransform();
    AddHeading(column, "Controls");
    AddButtons(column);
    AddToggles(column);
    AddSliderWithBar(column);
    // One field holds text and the next stays empty, which shows both states.
    InputField& name = AddInputField("Name", column, "Name of your village");
    name.SetText("\uBE5B\uB098\uB294 \uB9C8\uC744");
    AddInputField("Empty", column, "Name of your village");
    AddEffects(column);
}

SceneObject& AddRowTemplate(Transform& parent) {
    const Theme& theme = Theme::Current();
    UIImage& row = AddImage("Row", parent, theme.Surface);
    // Anchored to both upper corners: with a size delta of 0 the row is as wide as its parent, and
    // 84 high.
    row.Rectangle().SetAnchorMin({0, 1});
    row.Rectangle().SetAnchorMax({1, 1});
    row.Rectangle().SetSizeDelta({0, 84});
    UIText& text = AddText("Text", row.GetTransform(), "");
    text.Rectangle().SetOffsetMin({theme.NormalSpace, 0});
    return row.Owner();
}

void AddList(Transform& parent) {
    Transform& panel = AddPanel("List", parent).GetTransform();
    AddHeading(panel, "100,000 rows");
    ListView& list = AddListView("Rows", panel);
    // Templates have to be there before Initialize, whose callback asks for new items.
    list.ItemTemplates = {{AddRowTemplate(list.GetTransform()), Theme::Current().SmallSpace}};
    // Runs for the rows the view asks for, so it must write all that depends on the index; an item
    // may have shown another row before.
    list.Initialize(RowCount, [](ListView& view, int index) {
        ListViewItem& item = view.NewListViewItem();
        item.GetComponentInChildren<UIText>(Inactive::Included)->Text = fmt::format("Row {}", index + 1);
        return &item;
    });
}

void AddGrid(Transform& parent) {
    const Theme& theme = Theme::Current();
    Transform& panel = AddPanel("Grid", parent).GetTransform();
    AddHeading(panel, "Grid");
    GridView& grid = AddGridView("Cells", panel);
    UIImage& cell = AddImage("Cell", grid.GetTransform(), theme.Surface);
    cell.Rectangle().SetAnchorMin({0, 1});
    cell.Rectangle().SetAnchorMax({0, 1});
    cell.Rectangle().SetSizeDelta({166, 140});
    UIText& number = AddText("Number", cell.GetTransform(), "", TextRole::Large);
    number.Style.Alignment = Alignment::MiddleCenter;
    grid.ItemTemplates = {{cell.Owner()}};
    grid.ItemPadding = {theme.SmallSpace, theme.SmallSpace};
    // 500 cells in 3 columns make 167 rows, the last with 2 cells.
    grid.SetFixedCount(3);
    grid.Initialize(500, [](GridView& view, int index, int row, int column) {
        ListViewItem& item = view.NewListViewItem();
        // Neighbours differ, as row and column change the sum by one. Both colours are set,
        // because a used item keeps its old one.
        const bool isDark = (row + column) % 2 == 0;
        item.GetComponent<UIImage>()->Color = isDark ? Theme::Current().Surface : Theme::Current().Background;
        item.GetComponentInChildren<UIText>(Inactive::Included)->Text = std::to_string(index + 1);
        return &item;
    });
}

void ShowPopup(Transform& screen) {
    UIImage& shade = AddShade("Popup", screen);
    Transform& panel = AddPanel("Panel", shade.GetTransform()).GetTransform();
    // A panel without a RectTransform would throw here.
    auto& rectangle = dynamic_cast<RectTransform&>(panel);
    rectangle.SetAnchorMin({0.5f, 0.5f});
    rectangle.SetAnchorMax({0.5f, 0.5f});
    rectangle.SetSizeDelta({820, 400});
    // Replaces the height of 400 with what the content needs; the width of 820 stays.
    panel.Owner().AddComponent<ContentSizeFitter>().VerticalFit = SizeFit::PreferredSize;
    AddText("Title", panel, "Restore this land?", TextRole::Title).Style.Alignment = Alignment::MiddleCenter;
    AddText("Message", panel, "It costs 1,200 green essences. The residents of the neighbourhood will help you.")
        .Style.Alignment = Alignment::MiddleCenter;
    HorizontalLayoutGroup& row = AddRow("Buttons", panel);
    row.ExpandWidth = true;
    // The lambda outlives this function, so it holds a handle by value. Destroying the shade takes
    // the panel and both buttons with it.
    const Handle<SceneObject> popup = shade.Owner();
    const auto close = [popup] { Destroy(popup.Get()); };
    AddButton("Cancel", row.GetTransform(), "Cancel", ButtonRole::Quiet).OnClick.AddListener(close);
    AddButton("Restore", row.GetTransform(), "Restore").OnClick.AddListener(close);
}

Transform& BuildGallery() {
    Canvas& canvas = AddScreen();
    HorizontalLayoutGroup& columns = AddRow("Columns", canvas.GetTransform());
    const int space = static_cast<int>(Theme::Current().LargeSpace);
    columns.Padding = {space, space, space, space};
    columns.Spacing = Theme::Current().LargeSpace;
    columns.ExpandWidth = columns.ExpandHeight = true;
    AddControls(columns.GetTransform());
    AddList(columns.GetTransform());
    AddGrid(columns.GetTransform());
    // Alike in width, whatever they hold.
    for (int i = 0; i < 3; ++i) {
        // With preferred and minimum width 0, only the equal flexible share counts: for a width W
        // and a space L each column gets (W - 4L) / 3.
        LayoutElement& column = SetPreferredSize(columns.GetTransform().GetChild(i), 0, 0);
        column.MinWidth = 0;
        column.FlexibleWidth = 1;
    }
    // Child 2 is the grid's panel because AddGrid was called third.
    Transform& grid = columns.GetTransform().GetChild(2);
    Transform& screen = canvas.GetTransform();
    // The button lies below the canvas, so the captured reference lasts as long as the button.
    AddButton("OpenPopup", grid, "Open a popup").OnClick.AddListener([&screen] { ShowPopup(screen); });
    return screen;
}

const RegisterScene gallery("gallery", [](Scene&) { BuildGallery(); });
const RegisterScene popup("popup", [](Scene&) { ShowPopup(BuildGallery()); });

}

}
