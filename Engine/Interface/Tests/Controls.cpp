/*
 * Controls are built on the canvas of the fixture and worked as a player would work them:
 * synthetic presses go in, frames run, and the listeners and state of the control are checked. The
 * fixture supplies the camera, raycaster and event system that a tap has to pass through. Input
 * handed over by TapOn or DragOver needs frames before it shows, while the tests of the input
 * field mostly call its OnText, OnKeyStroke and OnComposition directly and see the result at once.
 * Listeners often write to a string, so that the order of events is checked along with their
 * number.
 */
#include "Engine/Interface/Controls.h"

#include "Engine/Input/EventSystem.h"
#include "Engine/Input/InputMethod.h"
#include "Engine/Input/SyntheticInput.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/Tests/InterfaceTest.h"
#include "Engine/Interface/TextTyper.h"
#include "Engine/Objects/Templates.h"

namespace Nimb::Engine {

using namespace SyntheticInput;

class ControlsTest : public InterfaceTest {
protected:
    // The canvas already exists here, as a member of the base class. AddCamera gives it the camera
    // that ScreenPoint needs and the raycaster through which taps find controls.
    ControlsTest() {
        AddCamera();
        SceneObject::Create<EventSystem>("events");
    }
    template <class T>
    T& Place(T& control, Vector2 position, Vector2 size) {
        // Both anchors sit in the middle of the parent, so the size is taken as it stands and the
        // position counts from the middle, whatever anchors the control was built with.
        RectTransform& rectangle = control.Owner().GetRectTransform();
        rectangle.SetAnchorMin({0.5f, 0.5f});
        rectangle.SetAnchorMax({0.5f, 0.5f});
        rectangle.SetSize(size);
        rectangle.SetAnchoredPosition(position);
        return control;
    }
    void TapOn(const Component& target) {
        Tap(ScreenPoint(target));
        Frame(2);
    }
    // Slowly enough to be followed, and with a rest before the finger leaves.
    void DragOver(const Component& from, Vector2 way) {
        // Measured once, before anything moves: a knob or a row travels with the finger, and
        // asking again would add its own movement to the way.
        const Vector2 start = ScreenPoint(from);
        Press(start);
        Frame();
        // Starts at 1 because the press already stands at the start; step 10 lands on the full
        // way, where the finger is then released.
        for (int step = 1; step <= 10; ++step) {
            MoveTo(start + way * (static_cast<float>(step) / 10));
            Frame();
        }
        Frame(10);
        Release(start + way);
        Frame();
    }

    Transform& screen = canvas.GetTransform();
};

// Three taps give one click. The second meets a button that is switched off itself, the third a
// button that is switched on inside a group that is not.
TEST_F(ControlsTest, AButtonClicksOnlyWhileItMay) {
    Button& button = Place(Controls::AddButton("buy", screen, "Buy"), {0, 0}, {200, 60});
    int clicks = 0;
    button.OnClick.AddListener([&] { ++clicks; });
    TapOn(button);
    EXPECT_EQ(1, clicks);
    button.Interactable = false;
    TapOn(button);
    button.Interactable = true;
    CanvasGroup& group = canvas.Owner().AddComponent<CanvasGroup>();
    group.Interactable = false;
    TapOn(button);
    EXPECT_EQ(1, clicks);
    const Color disabled = button.TargetGraphic->Tint;
    group.Interactable = true;
    // Gives the tint 0.6 seconds to leave its disabled colour; just the difference is checked, not
    // the colour reached.
    Frame(30);
    EXPECT_NE(disabled, button.TargetGraphic->Tint);
}

// The toggle that loses its place reports before the one that takes it. A tap on the toggle that
// is already on leaves it on, yet reports "second+" again.
TEST_F(ControlsTest, AGroupKeepsOneToggleOn) {
    ToggleGroup& group = canvas.Owner().AddComponent<ToggleGroup>();
    Toggle& first = Place(Controls::AddToggle("first", screen, "First"), {0, 50}, {200, 60});
    Toggle& second = Place(Controls::AddToggle("second", screen, "Second"), {0, -50}, {200, 60});
    std::string changes;
    for (Toggle* toggle : {&first, &second}) {
        toggle->SetGroup(&group);
        toggle->OnValueChanged.AddListener(
            [&, toggle](bool isOn) { changes += toggle->Name() + (isOn ? "+ " : "- "); });
    }
    TapOn(first);
    TapOn(second);
    EXPECT_EQ("first+ first- second+ ", std::exchange(changes, {}));
    TapOn(second);
    EXPECT_TRUE(second.IsOn());
    EXPECT_EQ("second+ ", std::exchange(changes, {}));
    group.AllowSwitchOff = true;
    TapOn(second);
    EXPECT_FALSE(group.ActiveToggle());
    // Turning "first" on is silent, but SetAllTogglesOff reports turning it off, hence the
    // "first-" at the end of the log.
    first.SetIsOnWithoutNotify(true);
    group.SetAllTogglesOff();
    EXPECT_EQ("second- first- ", changes);
    EXPECT_FALSE(first.Mark->Owner().IsActiveSelf());
}

// A tap in the middle of a range from 0 to 10 gives about 5 and one notice. The drag of 500 units
// goes far beyond the left end of a slider 300 wide, so the value stops at 0; setting 20 stops at
// 10 in the same way.
TEST_F(ControlsTest, ASliderFollowsTheFinger) {
    Slider& slider = Place(Controls::AddSlider("volume", screen), {0, 0}, {300, 60});
    slider.MaxValue = 10;
    std::vector<float> values;
    slider.OnValueChanged.AddListener([&](float value) { values.push_back(value); });
    TapOn(slider);
    ASSERT_EQ(1u, values.size());
    EXPECT_NEAR(5, values[0], 0.1f);
    EXPECT_NEAR(ScreenPoint(slider).x, ScreenPoint(*slider.Knob).x, 1);
    DragOver(*slider.Knob, {-500, 0});
    EXPECT_EQ(0, slider.Value());
    values.clear();
    slider.SetValueWithoutNotify(20);
    EXPECT_EQ(10, slider.Value());
    EXPECT_TRUE(values.empty());
}

TEST_F(ControlsTest, AScrollViewTakesDragsFromItsButtons) {
    ScrollRect& scroll = Place(Controls::AddScrollView("scroll", screen), {0, 0}, {200, 200});
    int clicks = 0;
    for (int i = 0; i < 10; ++i) {
        Controls::AddButton("row", *scroll.Content, "Row").OnClick.AddListener([&] { ++clicks; });
    }
    // The rows get their places from the layout, which needs a frame before the height of the
    // content means anything.
    Frame();
    EXPECT_GT(scroll.Content->Size().y, 700);
    EXPECT_EQ(1, scroll.NormalizedPosition().y);
    DragOver(scroll.Content->GetChild(0), {0, 120});
    // The content follows a finger that started on a button, and that button must not click. The
    // tolerance of 12 equals one of the ten steps of the drag.
    EXPECT_NEAR(120, scroll.Content->AnchoredPosition().y, 12);
    EXPECT_EQ(0, clicks);
    scroll.SetNormalizedPosition({0, 0});
    // A normalized position of 0 is the lower end, where the content has moved up by its height
    // less the 200 units of the view.
    EXPECT_NEAR(scroll.Content->Size().y - 200, scroll.Content->AnchoredPosition().y, 0.1f);
    DragOver(scroll, {0, 100});
    // The drag pulled the content past its end; two seconds are enough for it to come back.
    Frame(100);
    EXPECT_NEAR(0, scroll.NormalizedPosition().y, 0.001f);
    scroll.Velocity = {0, -300};
    Frame(5);
    EXPECT_GT(scroll.NormalizedPosition().y, 0);
}

// The knob that the copy refers to must be the copied one. If the reference still led to the
// template, setting the copy to 1 would move the knob of the original, whose anchor has to stay at
// 0.
TEST_F(ControlsTest, CopiesOfATemplateHaveControlsOfTheirOwn) {
    SceneObject& original = Templates::Create("template", {&ComponentClass::Of<RectTransform>()});
    Slider& slider = Controls::AddSlider("slider", original.GetTransform());
    Slider& copy = *Templates::Instantiate(original, &screen).GetComponentInChildren<Slider>();
    copy.SetValue(1);
    EXPECT_EQ(1, copy.Knob->AnchorMin().x);
    EXPECT_EQ(0, slider.Knob->AnchorMin().x);
}

class InputFieldTest : public ControlsTest {
protected:
    // Hands over the log and empties it, so that the next check sees just what came after.
    std::string TakeChanges() { return std::exchange(changes, {}); }

    InputField& field = Place(Controls::AddInputField("name", screen, "Name"), {0, 0}, {300, 60});
    std::string changes;
};

// Five calls give three notices, because moving the caret changes no text. "b" lands between "a"
// and "c" after Left, and End brings the caret behind "c", which Backspace then removes. Leaving
// the field adds one notice of the end with the final text.
TEST_F(InputFieldTest, TakesWhatIsTypedWhileItIsFocused) {
    field.OnValueChanged.AddListener([&](const std::string& text) { changes += text + "|"; });
    field.OnEndEdit.AddListener([&](const std::string& text) { changes += "end " + text; });
    EXPECT_TRUE(field.Placeholder->IsEnabled());
    TapOn(field);
    ASSERT_TRUE(field.IsFocused());
    field.OnText("ac");
    field.OnKeyStroke({Key::Left});
    field.OnText("b");
    field.OnKeyStroke({Key::End});
    field.OnKeyStroke({Key::Backspace});
    EXPECT_EQ("ac|abc|ab|", TakeChanges());
    EXPECT_FALSE(field.Placeholder->IsEnabled());
    Tap({1, 1});
    Frame(2);
    EXPECT_FALSE(field.IsFocused());
    EXPECT_EQ("end ab", TakeChanges());
}

// Three stages of one Hangul syllable replace one another, so one character follows the "a". An
// empty composition takes the unfinished syllable away before OnText enters it for good; otherwise
// it would stand there twice.
TEST_F(InputFieldTest, ReplacesWhatIsStillBeingComposed) {
    field.SetText("a");
    field.ActivateInputField();
    for (const char* part : {"\u314E", "\uD558", "\uD55C"}) field.OnComposition(part);
    EXPECT_EQ("a\uD55C", field.Text());
    field.OnComposition("");
    field.OnText("\uD55C");
    field.OnComposition("\u3131");
    EXPECT_EQ("a\uD55C\u3131", field.Text());
    EXPECT_EQ(3, field.CaretPosition());
}

// Moving the caret or leaving the field keeps the unfinished syllable, while setting the text
// drops it. In all three cases the input method has to be restarted, or it would go on composing a
// syllable that the field no longer treats as open.
TEST_F(InputFieldTest, LetsTheInputMethodForgetASyllableThatItLeaves) {
    const std::vector<std::pair<std::string, std::function<void()>>> waysToLeave = {
        {"\uD55C", [&] { field.SetCaretPosition(0); }},
        {"\uD55C", [&] { field.DeactivateInputField(); }},
        {"", [&] { field.SetText(""); }},
    };
    // Clears a request left from before, since TakeRestart is used below to ask whether a new one
    // was made.
    InputMethod::TakeRestart();
    for (const auto& [left, leave] : waysToLeave) {
        field.SetText("");
        field.ActivateInputField();
        EXPECT_FALSE(InputMethod::TakeRestart());
        SyntheticInput::Compose("\uD55C");
        Frame();
        leave();
        EXPECT_TRUE(InputMethod::TakeRestart());
        // The input method still reports an empty composition afterwards. It must not remove the
        // syllable that the field has kept.
        SyntheticInput::Compose("");
        Frame();
        EXPECT_EQ(left, field.Text());
    }
}

// The listener focuses the field again while Enter is still being handled, and that focus has to
// last. After "two" it does not, so the field ends unfocused.
TEST_F(InputFieldTest, MayTakeTheNextLineAfterEnter) {
    field.OnSubmit.AddListener([&](const std::string& text) {
        changes += text;
        field.SetText("");
        if (text == "one") field.ActivateInputField();
    });
    field.ActivateInputField();
    for (const char* line : {"one", "two"}) {
        EXPECT_TRUE(field.IsFocused());
        field.OnText(line);
        field.OnKeyStroke({Key::Enter});
    }
    EXPECT_FALSE(field.IsFocused());
    EXPECT_EQ("onetwo", changes);
}

// A combining accent merges with the letter before it into one character, both within one text and
// when it arrives in a call of its own.
TEST_F(InputFieldTest, PutsMarksOnTheirLetters) {
    field.SetText("cafe\u0301");
    field.ActivateInputField();
    for (const char* typed : {" e", "\u0301", "!"}) field.OnText(typed);
    EXPECT_EQ("caf\u00E9 \u00E9!", field.Text());
}

// The validator refuses with 0 and may replace: "a" becomes "#", "x" is dropped and "b" and "c"
// pass. The line break is dropped by the field itself. As an integer, "-1a2-" keeps its minus at
// the front alone.
TEST_F(InputFieldTest, RefusedCharactersNeverEnter) {
    field.OnValidateInput = [](const std::string& text, int index, char16_t added) -> char16_t {
        if (added == u'x') return 0;
        return index == 0 && text.empty() ? u'#' : added;
    };
    field.SetText("axb\nc");
    EXPECT_EQ("#bc", field.Text());
    field.OnText("x!");
    EXPECT_EQ("#bc!", field.Text());
    field.OnValidateInput = nullptr;
    field.ContentType = InputContentType::IntegerNumber;
    field.SetText("-1a2-");
    EXPECT_EQ("-12", field.Text());
}

// The emoji takes two UTF-16 units, yet one step with the selecting Left covers it whole. Typing
// an empty text over a selection deletes it.
TEST_F(InputFieldTest, ReplacesTheSelectionInWholeCharacters) {
    field.SetText("a\U0001F600b");
    field.ActivateInputField();
    field.OnKeyStroke({Key::Left});
    field.OnKeyStroke({Key::Left, true});
    EXPECT_EQ("\U0001F600", field.SelectedText());
    field.OnText("-");
    EXPECT_EQ("a-b", field.Text());
    field.OnKeyStroke({Key::A, false, true});
    field.OnText("");
    EXPECT_EQ("", field.Text());
}

// OnText with an empty text would delete the selection, so a paste that finds no text must not get
// that far.
TEST_F(InputFieldTest, KeepsItsSelectionWhenThereIsNoTextToPaste) {
    field.SetText("Mila");
    field.ActivateInputField();
    field.OnKeyStroke({Key::A, false, true});
    field.OnKeyStroke({Key::V, false, true});
    EXPECT_EQ("Mila", field.Text());
}

// The long text pushes its graphic more than 100 units to the left to keep the caret in view. The
// short one has to bring it back to 0, or its beginning would stay hidden.
TEST_F(InputFieldTest, ShowsAllOfAShortTextInPlaceOfALongOne) {
    field.ActivateInputField();
    const auto place = [&](const std::string& text) {
        field.OnKeyStroke({Key::A, false, true});
        field.OnText(text);
        Frame();
        return field.TextGraphic->Rectangle().AnchoredPosition().x;
    };
    EXPECT_LT(place(std::string(99, 'w')), -100);
    EXPECT_EQ(0, place("short"));
}

TEST_F(InputFieldTest, GivesUpAProposalForWhatIsTypedAfterTheFirstTap) {
    field.SelectsAllOnFocus = true;
    field.SetText("Sunny Fox");
    TapOn(field);
    field.OnText("Mi ra");
    EXPECT_EQ("Mi ra", field.Text());
    TapOn(field);
    EXPECT_EQ("", field.SelectedText()) << "Later taps only move the caret.";
}

// The part not yet typed is in the text from the start, in a fully transparent colour, so the
// number of glyphs and the width stay the same. After 0.12 seconds at 0.1 per letter one letter is
// out. After 0.32 there would be three without the pause; with it there are two.
TEST_F(ControlsTest, ATyperShowsLettersWithoutMovingThem) {
    UIText& text = Controls::AddText("text", screen, "");
    TextTyper& typer = text.Owner().AddComponent<TextTyper>();
    bool isCompleted = false;
    const Subscription completion = typer.OnTypingCompleted.Subscribe([&] { isCompleted = true; });
    typer.TypeText("a, <b>b</b>", 0.1f);
    const std::size_t wholeLength = text.Layout().Glyphs().size();
    const float width = text.Layout().Size().x;
    Frame(6);
    EXPECT_EQ("a<color=#00000000>, <b>b</b></color>", text.Text);
    EXPECT_EQ(wholeLength, text.Layout().Glyphs().size());
    EXPECT_FLOAT_EQ(width, text.Layout().Size().x);
    // The comma is followed by a pause.
    Frame(10);
    EXPECT_EQ("a,<color=#00000000> <b>b</b></color>", text.Text);
    typer.Skip();
    EXPECT_EQ("a, <b>b</b>", text.Text);
    EXPECT_TRUE(isCompleted);
    EXPECT_FALSE(typer.IsTyping());
}

// The index counts the tags as well: 15 characters for the colour and 3 for the bold tag put "a"
// at 18 and "b" at 19. Open tags are closed at the split and bold is opened again behind it, while
// the transparent colour takes the place of the red.
TEST(HiddenText, KeepsTheStyleOfWhatIsSplit) {
    EXPECT_EQ("<color=#FF0000><b>a</b></color><color=#00000000><b>b</b>c</color>",
              HideTextFrom(u"<color=#FF0000><b>ab</b>c</color>", 19));
}

}
