/*
 * Holds the text of an input field, with caret and anchor in UTF-16 units, and passes each change
 * through Validate. Keyboard input arrives as finished text in OnText or as a passing composition
 * in OnComposition; both go through Replace, which changes the text, sets the caret and calls
 * Show. A composition always ends at the caret, so whatever else changes the text must leave it
 * first. Listeners hear of a change once the text is stored.
 */
#include "Engine/Interface/InputField.h"

#include <algorithm>

#include "Engine/Core/Letters.h"
#include "Engine/Core/Text.h"
#include "Engine/Input/EventSystem.h"
#include "Engine/Input/InputMethod.h"
#include "Engine/Interface/ScreenPoints.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<InputField> registeredInputField;
const RegisterComponent<TextMarks> registeredTextMarks;

}

void TextMarks::Populate(VertexList& vertices) {
    for (const Mark& mark : Marks) vertices.AddQuad(mark.Place, {0, 0, 1, 1}, Color32(mark.Color), nullptr);
}
void TextMarks::Describe(ComponentRecord<TextMarks>& record) { record.Extends<Graphic>(); }

// Gives the character to insert, or 0 to refuse it. OnValidateInput sees just what has passed the
// rules above it, and may put another character in its place.
char16_t InputField::Validate(const std::u16string& text, int index, char16_t added) const {
    if (added == u'\r' || (added == u'\n' && LineType == InputLineType::SingleLine)) return 0;
    if (ContentType == InputContentType::IntegerNumber) {
        const bool isDigit = added >= u'0' && added <= u'9';
        const bool isSign = added == u'-' && index == 0 && !text.starts_with(u'-');
        if (!isDigit && !isSign) return 0;
    }
    return OnValidateInput ? OnValidateInput(ToUtf8(text), index, added) : added;
}

// Each character is judged against what has been accepted so far: for an integer, "1-2" becomes
// "12", since the sign is no longer at index 0.
std::string InputField::Validated(const std::string& text) const {
    std::u16string accepted;
    for (const char16_t added : ToUtf16(ComposeLetters(text))) {
        const char16_t character = Validate(accepted, static_cast<int>(accepted.size()), added);
        if (character != 0) accepted.push_back(character);
    }
    return ToUtf8(accepted);
}

void InputField::SetText(const std::string& text) {
    const std::string previous = _text;
    SetTextWithoutNotify(text);
    // Compared after validation, so a text whose additions are all refused tells nobody.
    if (_text != previous) OnValueChanged.Invoke(_text);
}

void InputField::SetTextWithoutNotify(const std::string& text) {
    LeaveComposition();
    _text = Validated(text);
    const int length = static_cast<int>(Utf16Length(_text));
    // While typing, the caret stays where it was as far as the new text reaches; otherwise it goes
    // to the end.
    _caret = _isFocused ? std::min(_caret, length) : length;
    _anchor = _caret;
    Show();
}

// Needs a range in order and within the text. The old part is erased before validation, so a
// selected "-5" can be replaced by "-". Putting "xy" over 1 to 3 of "abcd" gives "axyd", with the
// caret at 3 and a result of 2.
int InputField::Replace(Range range, const std::string& text) {
    std::u16string changed = ToUtf16(_text);
    changed.erase(static_cast<std::size_t>(range.Begin), static_cast<std::size_t>(range.End - range.Begin));
    int place = range.Begin;
    for (const char16_t added : ToUtf16(text)) {
        const char16_t character = Validate(changed, place, added);
        if (character != 0) changed.insert(changed.begin() + place++, character);
    }
    const std::string previous = std::exchange(_text, ToUtf8(changed));
    _caret = _anchor = place;
    _caretShownSince = Time::UnscaledNow();
    Show();
    return _text == previous ? 0 : place - range.Begin;
}

void InputField::LeaveComposition() {
    // Forgets just the length: the letters composed so far stay in the text.
    if (std::exchange(_compositionLength, 0) > 0) InputMethod::Restart();
}

void InputField::OnText(const std::string& text) {
    const std::string previous = _text;
    const int composed = std::exchange(_compositionLength, 0);
    // Finished text takes the place of the composition, if there is one, or else of the selection.
    const Range range = composed > 0 ? Range{_caret - composed, _caret} : Selection();
    // Some keyboards send a letter first and then the mark on it.
    const auto begin = static_cast<std::size_t>(range.Begin);
    const std::string letter = begin > 0 ? Utf16Substring(_text, begin - 1, 1) : "";
    // A mark that joins the letter before it changes that letter: "e" and an acute accent become
    // "é", which no longer starts with "e", so the range reaches one unit further back. At the
    // start of the text the letter is empty and the first branch is taken.
    const std::string joined = ComposeLetters(letter + text);
    if (joined.starts_with(letter)) {
        Replace(range, joined.substr(letter.size()));
    } else {
        Replace({range.Begin - 1, range.End}, joined);
    }
    if (_text != previous) OnValueChanged.Invoke(_text);
}

void InputField::OnComposition(const std::string& text) {
    const std::string previous = _text;
    const Range replaced = _compositionLength > 0 ? Range{_caret - _compositionLength, _caret} : Selection();
    // Otherwise an empty composition would delete the selection.
    if (text.empty() && _compositionLength == 0) return;
    Replace(replaced, text);
    // Measured by the caret and not by the given text, as Validate may have refused some of it:
    // "1a" in an integer field counts 1.
    _compositionLength = _caret - replaced.Begin;
    if (_text != previous) OnValueChanged.Invoke(_text);
}

void InputField::ActivateInputField() {
    if (_isFocused || !IsActiveAndEnabled() || !IsInteractable()) return;
    _isFocused = true;
    _caretShownSince = Time::UnscaledNow();
    TextInput::Begin(*this);
    if (EventSystem* events = EventSystem::Current()) events->Select(&Owner());
    if (!SelectsAllOnFocus) return;
    MoveCaret(0, false);
    MoveCaret(static_cast<int>(Utf16Length(_text)), true);
}

void InputField::DeactivateInputField() {
    // Lets one call through for each time of focus, so OnEndEdit is not sent twice. It comes last,
    // when the field has already let go of the keyboard.
    if (!std::exchange(_isFocused, false)) return;
    LeaveComposition();
    _anchor = _caret;
    TextInput::End(*this);
    Show();
    OnEndEdit.Invoke(_text);
}

void InputField::Show() {
    if (TextGraphic) {
        TextGraphic->Text = _text;
        const bool wraps = LineType == InputLineType::MultiLine;
        TextGraphic->Style.Horizontal = wraps ? HorizontalOverflow::Wrap : HorizontalOverflow::Overflow;
    }
    if (Placeholder) Placeholder->SetEnabled(_text.empty());
}

float InputField::PreferredSize(Axis axis) const {
    if (!TextGraphic) return -1;
    // What the field has around its text. A field 200 wide with a text rectangle of 180 adds 20 to
    // the width that the text prefers.
    const Vector2 around = Owner().GetRectTransform().Size() - TextGraphic->Rectangle().Size();
    return TextGraphic->PreferredSize(axis) + (axis == Axis::Horizontal ? around.x : around.y);
}

void InputField::OnPointerDown(PointerEventData& data) {
    Selectable::OnPointerDown(data);
    // Read before activation, so that the tap that brings the focus leaves a selection of
    // everything alone; later taps set the caret.
    const bool wasFocused = _isFocused;
    ActivateInputField();
    if (_isFocused && (wasFocused || !SelectsAllOnFocus)) MoveCaret(CharacterAt(data), false);
}

void InputField::OnDrag(PointerEventData& data) {
    if (_isFocused) MoveCaret(CharacterAt(data), true);
}

void InputField::OnEnable() {
    Selectable::OnEnable();
    LayoutRebuilder::Watch(*this);
    // Templates bring their text along.
    if (TextGraphic && _text.empty()) _text = TextGraphic->Text;
    // Typed tags are to show as plain characters.
    if (TextGraphic) TextGraphic->Style.RichText = false;
    Show();
}

void InputField::OnDisable() {
    // Ends the editing first, so disabling a focused field also sends OnEndEdit.
    DeactivateInputField();
    LayoutRebuilder::Unwatch(*this);
    Selectable::OnDisable();
}

void InputField::OnLateUpdate() {
    if (!TextGraphic) return;
    FollowCaret();
    ShowMarks();
}

void InputField::Describe(ComponentRecord<InputField>& record) {
    using Self = InputField;
    record.Extends<Selectable>();
    record.Fields<&Self::TextGraphic, &Self::Marks, &Self::Placeholder>();
    record.Field("Text", &Self::_text);
    record.Fields<&Self::ContentType, &Self::SelectsAllOnFocus, &Self::LineType, &Self::OnValueChanged,
                  &Self::OnEndEdit, &Self::OnSubmit>();
}

}
