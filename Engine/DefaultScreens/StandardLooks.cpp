/*
 * Makes the standard parts of default screens, such as pictures, buttons, settings, lists and
 * animators. Each maker takes a PartPlan with name, parent, shape, label and notes, and returns
 * the component that the field will hold. The registrations at the end tie each maker to a
 * component type and a place, some with a finishing step or a function that picks the place by the
 * name. Sizes and colours come from the constants here and the current theme.
 */
#include "Engine/Animation/Animator.h"
#include "Engine/DefaultScreens/ScreenFrames.h"
#include "Engine/DefaultScreens/ScreenLayouts.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/DefaultScreens/ScreenPicture.h"
#include "Engine/DefaultScreens/ScreenSignals.h"
#include "Engine/DefaultScreens/TextPlace.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Timelines/Director.h"
#include "Engine/Timelines/Timeline.h"

// The controls of the interface as they stand in default screens.
namespace Nimb::Engine {

using namespace Controls;

namespace {

// Besides pictures, this is the least height of scroll views, upright lists and grids.
constexpr float LargePicture = 280;
constexpr float RowPicture = 88;
constexpr float SmallPicture = 56;

float PictureHeight(const PartPlan& plan) {
    switch (plan.Shape) {
        case SectionShape::Control: return SmallPicture;
        case SectionShape::Row: return RowPicture;
        case SectionShape::Tile: return RowPicture * 1.4f;
        default: return PlaceOfPicture(plan.Name) == PartPlace::Icon ? RowPicture : LargePicture;
    }
}

Component& MakePicture(const PartPlan& plan) {
    ScreenPicture& picture = AddRectangle(plan.Name, plan.Parent).Owner().AddComponent<ScreenPicture>();
    picture.Height = PictureHeight(plan);
    picture.KeepsRoom = IsCompact(plan.Shape);
    picture.CornerRadius = Theme::Current().ControlRadius;
    // Comparing floats exactly works here, as PictureHeight returns the very same constant. An
    // icon of 88 on a page goes without a plate, one in a row has it, and so does a tile's picture
    // of 123.2.
    const bool isIcon = plan.Shape == SectionShape::Control || picture.Height == RowPicture;
    if (!isIcon || plan.Shape == SectionShape::Row) picture.Plate = Theme::Current().Background;
    picture.PreserveAspect = true;
    // Pictures let taps through to what they stand on, such as a row that is tapped as a whole.
    picture.RaycastTarget = false;
    return picture;
}

Component& MakeRawImage(const PartPlan& plan) {
    RawImage& image = AddRectangle(plan.Name, plan.Parent).Owner().AddComponent<ScreenView>();
    // Width and height are the same, so the view asks for a square.
    SetPreferredSize(image, PictureHeight(plan), PictureHeight(plan));
    image.RaycastTarget = false;
    return image;
}

Component& MakeButton(const PartPlan& plan) {
    Button& button = AddButton(plan.Name, plan.Parent, "", plan.Role);
    // The text is looked up among inactive objects too, so a label is found even if it is hidden.
    WriteLabel(*button.GetComponentInChildren<UIText>(Inactive::Included), plan.Label);
    if (plan.Shape == SectionShape::Row) {
        // The least width equals the preferred one, so that the other parts of a row can't squeeze
        // the button.
        SetPreferredSize(button, 170, Theme::Current().ControlHeight * 0.8f).MinWidth = 170;
    }
    return button;
}

// What a setting is called stands at the left, and the control at the right. Compact places have room for the control
// only.
struct Setting {
    RectTransform& Row;
    // Null in compact places, so callers must check it before they make room for a caption.
    UIText* Caption;
};
Setting AddSetting(const PartPlan& plan) {
    const Theme& theme = Theme::Current();
    RectTransform& row = AddRectangle(plan.Name, plan.Parent);
    // The row is named after the plan, and the controls are put on it or into it by the callers.
    SetPreferredSize(row, IsCompact(plan.Shape) ? 200 : 520, theme.ControlHeight);
    if (IsCompact(plan.Shape)) return {row, nullptr};
    UIText& caption = AddText("Caption", row, "");
    WriteLabel(caption, plan.Label);
    return {row, &caption};
}

// Sits at the middle of the parent's right edge, with anchors and pivot at the same point, so the
// size is exactly the one given. A radius of half the height makes the ends round.
UIImage& AddPill(const std::string& name, Transform& parent, Color color, float width, float height) {
    UIImage& pill = AddImage(name, parent, color);
    pill.CornerRadius = height / 2;
    pill.Rectangle().SetAnchorMin({1, 0.5f});
    pill.Rectangle().SetAnchorMax({1, 0.5f});
    pill.Rectangle().SetPivot({1, 0.5f});
    pill.Rectangle().SetSizeDelta({width, height});
    return pill;
}

// The side is 0 for left and 1 for right and serves as anchor and pivot alike, so the offset of 5
// or -5 points inwards. The track must have its size already: a height of 62 gives a knob of 52
// with a radius of 26.
void AddKnob(UIImage& track, float side) {
    constexpr float gap = 5;
    UIImage& knob = AddImage("Knob", track.GetTransform(), Theme::Current().Panel);
    const float size = track.Rectangle().Size().y - gap * 2;
    knob.CornerRadius = size / 2;
    knob.RaycastTarget = false;
    knob.Rectangle().SetAnchorMin({side, 0.5f});
    knob.Rectangle().SetAnchorMax({side, 0.5f});
    knob.Rectangle().SetPivot({side, 0.5f});
    knob.Rectangle().SetSizeDelta({size, size});
    knob.Rectangle().SetAnchoredPosition({side == 0 ? gap : -gap, 0});
}

Component& MakeToggle(const PartPlan& plan) {
    const Theme& theme = Theme::Current();
    const float height = theme.ControlHeight * 0.62f;
    RectTransform& row = AddSetting(plan).Row;
    // The whole row takes the tap, caption included, not just the small pill.
    row.Owner().AddComponent<TouchArea>();
    Toggle& toggle = row.Owner().AddComponent<Toggle>();
    UIImage& off = AddPill("Off", row, theme.MutedText.WithAlpha(0.45f), height * 1.8f, height);
    AddKnob(off, 0);
    // Added after the other pill, with the same place and size, so it covers that one completely.
    // Showing or hiding this object is enough to change the look, and Off can stay active.
    UIImage& on = AddPill("On", row, theme.Primary, height * 1.8f, height);
    AddKnob(on, 1);
    on.Owner().SetActive(false);
    toggle.Mark = on;
    return toggle;
}

Component& MakeSlider(const PartPlan& plan) {
    const Setting setting = AddSetting(plan);
    Slider& slider = AddSlider("Slider", setting.Row);
    // Leaves the left 42 percent to the caption, which is 218.4 of a row 520 wide. Without a
    // caption the slider keeps the anchors it was made with.
    if (setting.Caption) slider.Owner().GetRectTransform().SetAnchorMin({0.42f, 0});
    return slider;
}

Component& MakeInputField(const PartPlan& plan) {
    InputField& field = AddInputField(plan.Name, plan.Parent, "");
    // The label stands in the empty field itself, so no row with a caption is needed.
    WriteLabel(*field.Placeholder->GetComponent<UIText>(), plan.Label);
    return field;
}

Component& MakeBar(const PartPlan& plan) { return AddProgressBar(plan.Name, plan.Parent); }

Component& MakeScrollView(const PartPlan& plan) {
    ScrollRect& scroll = AddScrollView(plan.Name, plan.Parent);
    // Keeps a layout from squeezing the area to nothing, as its content scrolls and need not fit.
    scroll.Owner().GetComponent<LayoutElement>()->MinHeight = LargePicture;
    return scroll;
}

Component& MakeListView(const PartPlan& plan) {
    const Axis* direction = plan.Notes.Find<Axis>();
    // Without a note on the direction the list is upright.
    const bool isSideways = direction && *direction == Axis::Horizontal;
    ListView& list = AddListView(plan.Name, plan.Parent, isSideways ? Axis::Horizontal : Axis::Vertical);
    LayoutElement& element = *list.GetComponent<LayoutElement>();
    if (isSideways) {
        // A sideways list doesn't stretch upwards. AddCells later sets its height from the first
        // template.
        element.FlexibleHeight = 0;
    } else {
        element.MinHeight = LargePicture;
        list.Owner().AddComponent<ListHeight>();
    }
    return list;
}

Component& MakeGridView(const PartPlan& plan) {
    GridView& grid = AddGridView(plan.Name, plan.Parent);
    const float space = Theme::Current().NormalSpace;
    // The same space across and down.
    grid.ItemPadding = {space, space};
    grid.GetComponent<LayoutElement>()->MinHeight = LargePicture;
    grid.Owner().AddComponent<FittingColumns>();
    grid.Owner().AddComponent<ListHeight>();
    return grid;
}

template <class T>
Component& MakeOwn(const PartPlan& plan) {
    // Takes the component that the object already has, so several fields of this type on one
    // section share it.
    return plan.Parent.Owner().GetOrAddComponent<T>();
}

// One that the object has for another reason and that has nothing to play yet, or a new one.
template <class T, class Content>
T& FindIdle(const PartPlan& plan, Content* (T::*content)() const) {
    // Content is the getter that tells whether a component is taken. Unlike in MakeOwn, two fields
    // don't share one: once the first has its content, the search passes over it and adds another.
    for (T* present : plan.Parent.Owner().GetComponents<T>()) {
        if (!(present->*content)()) return *present;
    }
    return plan.Parent.Owner().AddComponent<T>();
}

Component& MakeAnimator(const PartPlan& plan) {
    Animator& animator = FindIdle(plan, &Animator::Controller);
    const auto* steps = plan.Notes.Find<AnimatorSteps>();
    // Without steps the controller is made from an empty list, so the animator still gets one.
    animator.SetController(MakeDefaultController(steps ? steps->Steps : std::vector<AnimatorStep>()));
    return animator;
}

Component& MakeDirector(const PartPlan& plan) {
    Director& director = FindIdle(plan, &Director::Timeline);
    const auto* steps = plan.Notes.Find<TimelineSteps>();
    // As with the animator, missing notes lead to a timeline made from no markers.
    director.SetTimeline(MakeDefaultTimeline(steps ? steps->Markers : std::vector<std::shared_ptr<Marker>>()));
    return director;
}

void FinishDirector(Component& part, const Notes&, const ISectionParts&) {
    // The cast to a reference throws if the part is no director.
    ConnectSignals(dynamic_cast<const Director&>(part));
}

Component& MakeCamera(const PartPlan& plan) {
    Camera& camera = SceneObject::Create<Camera>(plan.Name, &plan.Parent);
    // Sees the whole of what stands around the origin.
    camera.GetTransform().SetLocalPosition({0, 2, -8});
    return camera;
}

// Code fills them with what it makes.
Component& MakeTiles(const PartPlan& plan) {
    EvenRows& tiles = Sections::AddTiles(plan.Name, plan.Parent);
    // Keeps the tiles centred when they don't fill the room.
    tiles.ChildAlignment = Alignment::MiddleCenter;
    return tiles;
}

// These constants register their looks as they are constructed, at the start of the program, so
// nothing here calls the makers directly. The entries are the place, the maker, the finishing step
// and the choice of place by name; a null step is there only to reach the last entry.
const RegisterPartLook<EvenRows> lookOfEvenRows({PartPlace::Text, &MakeTiles});
const RegisterPartLook<UIText> lookOfUIText({PartPlace::Text, &MakeText, nullptr, &PlaceOfText});
const RegisterPartLook<UIImage> lookOfUIImage({PartPlace::Picture, &MakePicture, nullptr, &PlaceOfPicture});
const RegisterPartLook<RawImage> lookOfRawImage({PartPlace::Picture, &MakeRawImage, nullptr, &PlaceOfPicture});
const RegisterPartLook<Button> lookOfButton({PartPlace::Action, &MakeButton});
const RegisterPartLook<Toggle> lookOfToggle({PartPlace::Control, &MakeToggle});
const RegisterPartLook<Slider> lookOfSlider({PartPlace::Control, &MakeSlider});
const RegisterPartLook<InputField> lookOfInputField({PartPlace::Control, &MakeInputField});
const RegisterPartLook<SlicedFilledImage> lookOfSlicedFilledImage({PartPlace::Control, &MakeBar});
const RegisterPartLook<ScrollRect> lookOfScrollRect({PartPlace::Area, &MakeScrollView});
const RegisterPartLook<ListView> lookOfListView({PartPlace::Area, &MakeListView});
const RegisterPartLook<GridView> lookOfGridView({PartPlace::Area, &MakeGridView});
// Parts with this place are added to the parent's own object instead of a new one.
const RegisterPartLook<CanvasGroup> lookOfCanvasGroup({PartPlace::Own, &MakeOwn<CanvasGroup>});
const RegisterPartLook<ToggleGroup> lookOfToggleGroup({PartPlace::Own, &MakeOwn<ToggleGroup>});
const RegisterPartLook<Animator> lookOfAnimator({PartPlace::Own, &MakeAnimator});
const RegisterPartLook<Director> lookOfDirector({PartPlace::Own, &MakeDirector, &FinishDirector});
const RegisterPartLook<Camera> lookOfCamera({PartPlace::Section, &MakeCamera});

}

}
