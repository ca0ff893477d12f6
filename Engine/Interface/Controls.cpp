/*
 * Builds controls as small trees of objects and hands back the component that the caller works
 * with. Each begins with a rectangle that fills its parent; images and texts are added to it, and
 * the larger controls then get references to their parts. Sizes and colours are read from the
 * current theme while a control is built, and nothing here goes back to controls made earlier.
 */
#include "Engine/Interface/Controls.h"

#include "Engine/Interface/MadeButtons.h"
#include "Engine/Interface/Theme.h"

namespace Nimb::Engine::Controls {

namespace {

// Toggles, sliders and progress bars ask for this width too, and input fields for one and a half
// times as much, 390.
constexpr float ButtonWidth = 260;

float SizeOf(TextRole role) {
    const Theme& theme = Theme::Current();
    switch (role) {
        case TextRole::Small: return theme.SmallText;
        case TextRole::Large: return theme.LargeText;
        case TextRole::Title: return theme.TitleText;
        // Takes the normal role and any value without a case of its own.
        default: return theme.NormalText;
    }
}

struct ButtonColors {
    Color Back;
    Color Label;
};
ButtonColors ColorsOf(ButtonRole role) {
    const Theme& theme = Theme::Current();
    switch (role) {
        case ButtonRole::Quiet: return {theme.Surface, theme.Text};
        case ButtonRole::Danger: return {theme.Danger, theme.PrimaryText};
        default: return {theme.Primary, theme.PrimaryText};
    }
}

}

RectTransform& AddRectangle(const std::string& name, Transform& parent) {
    RectTransform& rectangle = SceneObject::Create<RectTransform>(name, &parent);
    rectangle.Owner().Layer = parent.Owner().Layer;
    // Callers that want another place or size change the anchors and offsets afterwards.
    rectangle.Expand();
    return rectangle;
}

LayoutElement& SetPreferredSize(Component& control, float width, float height) {
    // An element that is already there is used again, so a caller can call this once more to
    // replace the size that a control was made with.
    LayoutElement& element = control.Owner().GetOrAddComponent<LayoutElement>();
    element.PreferredWidth = width;
    element.PreferredHeight = height;
    return element;
}

UIText& AddText(const std::string& name, Transform& parent, const std::string& text, TextRole role) {
    UIText& made = AddRectangle(name, parent).Owner().AddComponent<UIText>();
    made.Text = text;
    made.Color = Theme::Current().Text;
    made.Style.FontSize = SizeOf(role);
    made.Style.IsBold = role == TextRole::Title;
    made.Style.Alignment = Alignment::MiddleLeft;
    // Otherwise a label would catch the touches meant for the control that it lies on.
    made.RaycastTarget = false;
    return made;
}

UIImage& AddImage(const std::string& name, Transform& parent, Color color) {
    UIImage& image = AddRectangle(name, parent).Owner().AddComponent<UIImage>();
    image.Color = color;
    image.CornerRadius = Theme::Current().ControlRadius;
    return image;
}

VerticalLayoutGroup& AddPanel(const std::string& name, Transform& parent) {
    const Theme& theme = Theme::Current();
    UIImage& panel = AddImage(name, parent, theme.Panel);
    panel.CornerRadius = theme.PanelRadius;
    panel.Shadow = {theme.Shadow, theme.NormalSpace, {0, -theme.SmallSpace}};
    VerticalLayoutGroup& column = panel.Owner().AddComponent<VerticalLayoutGroup>();
    // The cast drops fractions: a space of 24.5 becomes a padding of 24.
    const int space = static_cast<int>(theme.LargeSpace);
    column.Padding = {space, space, space, space};
    column.Spacing = theme.NormalSpace;
    column.ExpandWidth = true;
    return column;
}

UIImage& AddShade(const std::string& name, Transform& parent) {
    UIImage& shade = AddImage(name, parent, Theme::Current().Shade);
    // AddImage rounds the corners, which would leave those of the parent uncovered.
    shade.CornerRadius = 0;
    return shade;
}

HorizontalLayoutGroup& AddRow(const std::string& name, Transform& parent) {
    HorizontalLayoutGroup& row = AddRectangle(name, parent).Owner().AddComponent<HorizontalLayoutGroup>();
    row.Spacing = Theme::Current().NormalSpace;
    row.ChildAlignment = Alignment::MiddleLeft;
    return row;
}

VerticalLayoutGroup& AddColumn(const std::string& name, Transform& parent) {
    VerticalLayoutGroup& column = AddRectangle(name, parent).Owner().AddComponent<VerticalLayoutGroup>();
    column.Spacing = Theme::Current().NormalSpace;
    column.ExpandWidth = true;
    return column;
}

Event<Button&>& OnButtonMade() {
    // Made at the first call, so listeners can sign up even while the statics of other files are
    // being set up.
    static Event<Button&> event;
    return event;
}

Button& AddButton(const std::string& name, Transform& parent, const std::string& label, ButtonRole role) {
    const Theme& theme = Theme::Current();
    const ButtonColors colors = ColorsOf(role);
    UIImage& back = AddImage(name, parent, colors.Back);
    Button& button = back.Owner().AddComponent<Button>();
    button.TargetGraphic = back;
    UIText& text = AddText("Label", back.GetTransform(), label);
    text.Color = colors.Label;
    text.Style.IsBold = true;
    text.Style.Alignment = Alignment::MiddleCenter;
    text.Style.BestFit = true;
    // The label may shrink to 0.6 of the small size, cut to a whole number: 24 gives 14.4 and so
    // 14. It grows no larger than normal text.
    text.Style.BestFitMinSize = static_cast<int>(theme.SmallText * 0.6f);
    text.Style.BestFitMaxSize = static_cast<int>(theme.NormalText);
    // The rectangle fills its parent, so a positive minimum and a negative maximum move both sides
    // inwards by the same space.
    text.Rectangle().SetOffsetMin({theme.NormalSpace, 0});
    text.Rectangle().SetOffsetMax({-theme.NormalSpace, 0});
    SetPreferredSize(button, ButtonWidth, theme.ControlHeight);
    // Comes last, so listeners get a button that has its colours, label and size. What the caller
    // changes after the return they do not see.
    OnButtonMade()(button);
    return button;
}

Toggle& AddToggle(const std::string& name, Transform& parent, const std::string& label) {
    const Theme& theme = Theme::Current();
    const float boxSize = theme.ControlHeight * 0.55f;
    Toggle& toggle = AddRectangle(name, parent).Owner().AddComponent<Toggle>();
    // The toggle's own object has no image and its label ignores touches, so the area covers the
    // whole rectangle and not just the box.
    toggle.Owner().AddComponent<TouchArea>();

    UIImage& box = AddImage("Box", toggle.GetTransform(), theme.Surface);
    box.CornerRadius = theme.SmallRadius;
    box.Border = {theme.MutedText, 3};
    // Anchors and pivot share the middle of the left edge, so the box stays there, centred in
    // height, however large the toggle becomes.
    box.Rectangle().SetAnchorMin({0, 0.5f});
    box.Rectangle().SetAnchorMax({0, 0.5f});
    box.Rectangle().SetPivot({0, 0.5f});
    box.Rectangle().SetSize({boxSize, boxSize});
    toggle.TargetGraphic = box;

    UIImage& mark = AddImage("Mark", box.GetTransform(), theme.Primary);
    mark.CornerRadius = theme.SmallRadius;
    // The tick hangs below the mark, so hiding the mark's object hides both.
    UIText& tick = AddText("Tick", mark.GetTransform(), "\u2713");
    tick.Color = theme.PrimaryText;
    tick.Style.IsBold = true;
    tick.Style.Alignment = Alignment::MiddleCenter;
    toggle.Mark = mark;

    UIText& text = AddText("Label", toggle.GetTransform(), label);
    // Starts the label to the right of the box: a box of 44 and a space of 16 give 60.
    text.Rectangle().SetOffsetMin({boxSize + theme.NormalSpace, 0});
    SetPreferredSize(toggle, ButtonWidth, theme.ControlHeight);
    return toggle;
}

SlicedFilledImage& AddProgressBar(const std::string& name, Transform& parent) {
    const Theme& theme = Theme::Current();
    const float height = theme.SmallRadius * 2;
    UIImage& track = AddImage(name, parent, theme.Surface);
    // Half the height makes the ends half circles: a small radius of 6 gives a track 12 high with
    // corners of 6.
    track.CornerRadius = height / 2;
    SetPreferredSize(track, ButtonWidth, height);
    SlicedFilledImage& bar = AddRectangle("Fill", track.GetTransform()).Owner().AddComponent<SlicedFilledImage>();
    bar.Color = theme.Accent;
    bar.CornerRadius = height / 2;
    // The caller gets the fill, not the track. The preferred size and the place in a layout belong
    // to the track, which is its parent.
    return bar;
}

Slider& AddSlider(const std::string& name, Transform& parent) {
    const Theme& theme = Theme::Current();
    const float knobSize = theme.ControlHeight * 0.55f;
    const float thickness = theme.SmallRadius * 1.2f;
    Slider& slider = AddRectangle(name, parent).Owner().AddComponent<Slider>();
    slider.Owner().AddComponent<TouchArea>();

    // The knob's middle goes from end to end, so the track leaves half a knob free at each.
    RectTransform& area = AddRectangle("Area", slider.GetTransform());
    // A knob of 44 moves each end in by 22, so at either end of the range its outer edge meets
    // that of the slider.
    area.SetOffsetMin({knobSize / 2, 0});
    area.SetOffsetMax({-knobSize / 2, 0});
    UIImage& track = AddImage("Track", area, theme.Surface);
    track.Rectangle().SetAnchorMin({0, 0.5f});
    track.Rectangle().SetAnchorMax({1, 0.5f});
    // The anchors span the full width, so the delta adds nothing to it. In height they coincide,
    // and the delta is the thickness itself.
    track.Rectangle().SetSizeDelta({0, thickness});
    track.CornerRadius = thickness / 2;
    UIImage& fill = AddImage("Fill", track.GetTransform(), theme.Primary);
    fill.CornerRadius = thickness / 2;
    slider.Fill = fill.Rectangle();

    UIImage& knob = AddImage("Knob", area, theme.Panel);
    knob.CornerRadius = knobSize / 2;
    knob.Border = {theme.Primary, 4};
    knob.Rectangle().SetAnchorMin({0, 0.5f});
    knob.Rectangle().SetAnchorMax({0, 0.5f});
    knob.Rectangle().SetSizeDelta({knobSize, knobSize});
    slider.Knob = knob.Rectangle();
    slider.TargetGraphic = knob;
    // Has to follow the lines that set Fill and Knob: it gives the slider its present value again
    // now that it has the parts to show it, without telling listeners.
    slider.SetValueWithoutNotify(slider.Value());
    SetPreferredSize(slider, ButtonWidth, theme.ControlHeight);
    return slider;
}

InputField& AddInputField(const std::string& name, Transform& parent, const std::string& placeholder) {
    const Theme& theme = Theme::Current();
    UIImage& back = AddImage(name, parent, theme.Surface);
    InputField& field = back.Owner().AddComponent<InputField>();
    field.TargetGraphic = back;
    RectTransform& view = AddRectangle("View", back.GetTransform());
    view.SetOffsetMin({theme.NormalSpace, 0});
    view.SetOffsetMax({-theme.NormalSpace, 0});
    // Cuts off text that runs past the view, which long input does because its overflow is allowed
    // in both directions.
    view.Owner().AddComponent<RectangleMask>();

    UIText& hint = AddText("Placeholder", view, placeholder);
    hint.Color = theme.MutedText;
    field.Placeholder = hint;
    UIText& text = AddText("Text", view, "");
    text.Style.Horizontal = HorizontalOverflow::Overflow;
    text.Style.Vertical = VerticalOverflow::Overflow;
    // What the user types is shown letter by letter, even when it looks like a formatting tag.
    text.Style.RichText = false;
    field.TextGraphic = text;
    // As a child of the text it shares the text's space and moves along when the text does.
    TextMarks& marks = AddRectangle("Marks", text.GetTransform()).Owner().AddComponent<TextMarks>();
    marks.RaycastTarget = false;
    field.Marks = marks;
    SetPreferredSize(field, ButtonWidth * 1.5f, theme.ControlHeight);
    return field;
}

}
