/*
 * Turns key strokes and pointer positions into caret moves, selections and edits, and draws the
 * caret and the selection over the text. Everything turns on two UTF-16 places in the text, the
 * caret and the anchor, which also serve as indices into the laid-out characters. A key first
 * becomes a target place, and MoveCaret then sets it. FollowCaret and ShowMarks read the layout
 * afterwards, one to scroll the text within its parent and the other to place the marks. The
 * vertical axis points up, so a line reaches from its top down to its top minus its height.
 */
#include <algorithm>
#include <cmath>

#include "Engine/Core/Text.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/InputField.h"
#include "Engine/Interface/ScreenPoints.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Platform/Device.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

namespace {

// The caret is lit for this long and then dark for as long.
constexpr double BlinkSeconds = 0.5;
// FollowCaret keeps this much room behind the text, so that a caret at the very end is still
// inside the view.
constexpr float CaretWidth = 3;
// Beyond both ends of any line, and still exact.
constexpr float FarAway = 1e5f;

// Finds the first line that begins behind the character and takes the one before it. With lines
// beginning at 0, 5 and 9, character 5 is in the second line and character 8 as well. The layout
// must have at least one line, which callers check first.
const TextLine& LineOf(const TextLayout& layout, int character) {
    const auto& lines = layout.Lines();
    const auto next = std::ranges::upper_bound(lines, character, {}, &TextLine::FirstCharacter);
    return next == lines.begin() ? lines.front() : *std::prev(next);
}

// Picks the line by height first and then the nearest caret place within it. A point above the
// text falls into the first line and one below it into the last.
int CharacterAtPoint(const TextLayout& layout, Vector2 point) {
    const auto& lines = layout.Lines();
    if (lines.empty()) return 0;
    const auto below =
        std::ranges::find_if(lines, [&](const TextLine& line) { return line.Top - line.Height < point.y; });
    const auto line = below == lines.end() ? std::prev(lines.end()) : below;
    const bool isLast = std::next(line) == lines.end();
    // The last place of a line that goes on belongs to the next one.
    const int end = isLast ? layout.VisibleCharacterCount() : std::next(line)->FirstCharacter - 1;
    // Lines beginning at 0 and 5 give the first one the places 0 to 4. In the last line the place
    // behind the last character counts too, so the layout must have an entry for it.
    int nearest = line->FirstCharacter;
    for (int i = line->FirstCharacter; i <= end; ++i) {
        const auto distance = [&](int character) {
            return std::abs(layout.Characters()[static_cast<std::size_t>(character)].CursorPosition.x - point.x);
        };
        // Of two places equally near, the earlier one stays.
        if (distance(i) < distance(nearest)) nearest = i;
    }
    return nearest;
}

}

std::string InputField::SelectedText() const {
    const Range selection = Selection();
    return Utf16Substring(_text, static_cast<std::size_t>(selection.Begin),
                          static_cast<std::size_t>(selection.End - selection.Begin));
}

void InputField::SetCaretPosition(int position) { MoveCaret(position, false); }

// Callers may pass a place outside the text, as it is clamped here. When not selecting, the anchor
// comes along and the selection is gone. Starting the blinking anew keeps the caret visible while
// it moves.
void InputField::MoveCaret(int position, bool isSelecting) {
    _caret = std::clamp(position, 0, static_cast<int>(Utf16Length(_text)));
    if (!isSelecting) _anchor = _caret;
    LeaveComposition();
    _caretShownSince = Time::UnscaledNow();
}

// The layout's positions are in the space of the text, so the pointer's position has to be brought
// there first.
int InputField::CharacterAt(const PointerEventData& data) const {
    if (!TextGraphic) return 0;
    return CharacterAtPoint(TextGraphic->Layout(),
                            ScreenToLocalPoint(TextGraphic->GetTransform(), data.PressCamera(), data.Position));
}

// Goes one visible character on, in a direction of -1 or 1. If a surrogate pair takes the units 1
// and 2, a step left from 3 comes to 2, which is inside the pair, and goes on to 1. Both ends of
// the text count as outside, which ends the loop.
int InputField::Step(int from, int direction) const {
    const std::u16string text = ToUtf16(_text);
    const auto isInside = [&](int index) {
        if (index <= 0 || index >= std::ssize(text)) return false;
        const char16_t character = text[static_cast<std::size_t>(index)];
        // The second half of a pair, and marks on top of a letter.
        return (character >= 0xDC00 && character < 0xE000) || (character >= 0x300 && character < 0x370);
    };
    int to = from + direction;
    while (isInside(to)) to += direction;
    // A step left from 0 comes to -1 and is brought back to 0.
    return std::clamp(to, 0, static_cast<int>(text.size()));
}

// Aims at the middle of the neighbouring line, at the caret's present x. With a top of 0 and a
// height of 20, down gives -30 and up gives 10. Beyond the first or last line, CharacterAtPoint
// stays in that line.
int InputField::StepLine(int direction) const {
    const TextLayout& layout = TextGraphic->Layout();
    if (layout.Lines().empty()) return _caret;
    const TextLine& line = LineOf(layout, _caret);
    const float x = layout.Characters()[static_cast<std::size_t>(_caret)].CursorPosition.x;
    const float y = line.Top - line.Height * (0.5f + static_cast<float>(direction));
    return CharacterAtPoint(layout, {x, y});
}

// Asks for the place nearest to a point far out on one side, at half the height of the caret's
// line so that this line is the one found.
int InputField::LineEdge(bool isEnd) const {
    const TextLayout& layout = TextGraphic->Layout();
    if (layout.Lines().empty()) return 0;
    const TextLine& line = LineOf(layout, _caret);
    return CharacterAtPoint(layout, {isEnd ? FarAway : -FarAway, line.Top - line.Height / 2});
}

// A selection goes as a whole, whatever the direction. Without one, the range grows by one step: a
// caret at 3 gives 2 to 3 for -1 and 3 to 4 for 1.
void InputField::Erase(int direction) {
    LeaveComposition();
    const std::string previous = _text;
    Range range = Selection();
    if (range.Begin == range.End) (direction < 0 ? range.Begin : range.End) = Step(_caret, direction);
    Replace(range, "");
    // Backspace at the start of the text leaves an empty range, so nothing changes and nobody is
    // told.
    if (_text != previous) OnValueChanged.Invoke(_text);
}

void InputField::UseClipboard(Key key) {
    LeaveComposition();
    if (key == Key::V) {
        // A picture there must not wipe out the selected text.
        if (const std::string text = Clipboard::GetText(); !text.empty()) OnText(text);
        return;
    }
    // Copying with nothing selected keeps what the clipboard holds.
    if (_caret == _anchor) return;
    Clipboard::SetText(SelectedText());
    // Something is selected here, so the direction has no effect.
    if (key == Key::X) Erase(-1);
}

// Shift leaves the anchor where it is, so that each move stretches or shrinks the selection.
void InputField::OnKeyStroke(KeyStroke stroke) {
    const bool isSelecting = stroke.WithShift;
    switch (stroke.Key) {
        case Key::Left: return MoveCaret(Step(_caret, -1), isSelecting);
        case Key::Right: return MoveCaret(Step(_caret, 1), isSelecting);
        case Key::Up: return MoveCaret(StepLine(-1), isSelecting);
        case Key::Down: return MoveCaret(StepLine(1), isSelecting);
        case Key::Home: return MoveCaret(LineEdge(false), isSelecting);
        case Key::End: return MoveCaret(LineEdge(true), isSelecting);
        case Key::Backspace: return Erase(-1);
        case Key::Delete: return Erase(1);
        case Key::Escape: return DeactivateInputField();
        case Key::Enter:
            if (LineType == InputLineType::MultiLine) return OnText("\n");
            DeactivateInputField();
            // Whoever hears of it may let the player type on.
            return OnSubmit.Invoke(_text);
        case Key::A:
            if (!stroke.WithControl) return;
            // Puts caret and anchor at the start; the second move then takes only the caret to the
            // end, which selects everything.
            MoveCaret(0, false);
            return MoveCaret(static_cast<int>(Utf16Length(_text)), true);
        case Key::C:
        case Key::V:
        case Key::X:
            if (stroke.WithControl) UseClipboard(stroke.Key);
            return;
        default: return;
    }
}

void InputField::FollowCaret() {
    RectTransform& text = TextGraphic->Rectangle();
    // Without a rectangle as parent there is no view to scroll in.
    const auto* view = dynamic_cast<const RectTransform*>(text.Parent());
    const TextLayout& layout = TextGraphic->Layout();
    if (!view || layout.Lines().empty()) return;
    const Vector2 corner = layout.Characters()[static_cast<std::size_t>(_caret)].CursorPosition;
    const float height = LineOf(layout, _caret).Height;
    const Vector2 place = text.AnchoredPosition();
    const Rect rect = text.GetRect();
    const Vector2 beyond{std::max(0.0f, corner.x + CaretWidth - rect.Max().x),
                         std::max(0.0f, rect.Min().y - (corner.y - height))};
    // The text has the size of its view, so it moves by just what the caret lies outside of it. It never leaves room
    // below its last line, which it did while the view was still smaller, nor behind a text that has become shorter.
    const Vector2 end = layout.Characters().back().CursorPosition;
    // How far the text may move up until its last line rests on the lower edge of the view.
    const float below = rect.Min().y - (end.y - layout.Lines().back().Height);
    const float behind = rect.Max().x - (end.x + CaretWidth);
    // In a view from 0 to 100, with the caret at 130 and the text ending at 150, the caret is 33
    // beyond and the text may sit between -53 and -33. Within these bounds it stays where it is,
    // so it moves only when it must. The inner minimum and maximum keep the lower bound from
    // passing the upper one, which std::clamp demands.
    Vector2 wanted{std::clamp(place.x, std::min(-beyond.x, std::max(rect.Min().x - corner.x, behind)), -beyond.x),
                   std::clamp(place.y, beyond.y, std::max(beyond.y, std::min(rect.Max().y - corner.y, below)))};
    // A field without focus shows its text from the beginning again.
    if (!_isFocused) wanted = {};
    if (!(wanted == place)) text.SetAnchoredPosition(wanted);
}

void InputField::ShowMarks() {
    if (!Marks) return;
    // Cleared before the check for focus, so that a field that has lost it shows no marks.
    Marks->Marks.clear();
    const TextLayout& layout = TextGraphic->Layout();
    if (!_isFocused || layout.Lines().empty()) return;
    const Theme& theme = Theme::Current();
    const auto placeOf = [&](int character) { return layout.Characters()[static_cast<std::size_t>(character)]; };
    const Range selection = Selection();
    // One mark for each character, so a selection across several lines needs no case of its own.
    for (int i = selection.Begin; i < selection.End; ++i) {
        const TextCharacter character = placeOf(i);
        const float height = LineOf(layout, i).Height;
        Marks->Marks.push_back(
            {{character.CursorPosition.x, character.CursorPosition.y - height, character.Width, height},
             theme.Primary.WithAlpha(0.3f)});
    }
    const Vector2 corner = placeOf(_caret).CursorPosition;
    const float height = LineOf(layout, _caret).Height;
    // The composed part ends at the caret: with the caret at 7 and a length of 3 it is underlined
    // from place 4.
    if (_compositionLength > 0) {
        const Vector2 begin = placeOf(_caret - _compositionLength).CursorPosition;
        Marks->Marks.push_back({{begin.x, corner.y - height, corner.x - begin.x, 2}, theme.Text});
    }
    // Since the last move, 0.3 seconds is lit, 0.7 is dark and 1.2 is lit again.
    const bool isLit = std::fmod(Time::UnscaledNow() - _caretShownSince, 2 * BlinkSeconds) < BlinkSeconds;
    if (isLit) Marks->Marks.push_back({{corner.x, corner.y - height * 0.9f, CaretWidth, height * 0.8f}, theme.Primary});

    const Canvas* canvas = TextGraphic->Canvas();
    // Without a camera the world position is taken as the screen position, and without a canvas
    // the scale is 1.
    const Camera* camera = canvas ? canvas->WorldCamera() : nullptr;
    const Vector3 world = TextGraphic->GetTransform().TransformPoint({corner.x, corner.y - height, 0});
    const Vector3 screen = camera ? camera->WorldToScreenPoint(world) : world;
    const float scale = canvas ? canvas->ScaleFactor() : 1;
    TextInput::SetArea({screen.x, screen.y, CaretWidth * scale, height * scale});
}

}
