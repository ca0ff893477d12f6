/*
 * Keeps the caret of a long text in view and hands drags over to the surrounding scroll view.
 * OnAwake hooks HandleValueChanged to the field's change event; a change then asks for a new
 * layout and scrolls if the caret has left the viewport. The scroll view is optional, so the
 * handlers check it before use. A separate action pastes the clipboard into a field.
 */
#include "Framework/Screens/Inputs/InputFieldWithScrollRect.h"

#include <algorithm>

#include "Base/Interface/ScrollViews.h"
#include "Base/Numbers/Vectors.h"
#include "Engine/Input/PointerEventData.h"
#include "Engine/Platform/Device.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<InputFieldWithScrollRect> registeredInputFieldWithScrollRect;
const RegisterComponent<PasteInputFieldTextActionBehaviour> registeredPasteInputFieldTextActionBehaviour;

// Measures a sample word in the field's own style, with no limit on the width, so that it cannot
// wrap.
float HeightOfOneLine(const UIText& graphic) {
    UIText line;
    line.Text = "Text";
    line.Style = graphic.Style;
    return line.PreferredHeight(TextLayout::Unlimited);
}
}

void InputFieldWithScrollRect::OnAwake() {
    OnValueChanged.AddListener(*this, &InputFieldWithScrollRect::HandleValueChanged);
}

void InputFieldWithScrollRect::HandleValueChanged(std::string) {
    if (!IsActiveAndEnabled()) return;
    LayoutRebuilder::MarkForRebuild(Owner().GetRectTransform());
    const auto& characters = TextGraphic->Layout().Characters();
    if (characters.empty() || !_scrollRect) return;
    // A caret behind the last character has no character of its own, so it takes the last one:
    // with 5 characters, caret 5 becomes index 4.
    const auto caret = static_cast<std::size_t>(std::clamp<std::ptrdiff_t>(CaretPosition(), 0, characters.size() - 1));
    const Vector3 place = TextGraphic->GetTransform().TransformPoint(XY0(characters[caret].CursorPosition));
    const RectTransform& view = _scrollRect->ViewportRectangle();
    // A caret that is already visible leaves the scroll position alone, so that typing does not
    // make the view jump.
    if (view.GetRect().Contains(XY(view.InverseTransformPoint(place)))) return;
    MoveToPosition(*_scrollRect, XY(_scrollRect->Content->InverseTransformPoint(place)));
}

float InputFieldWithScrollRect::PreferredSize(Axis axis) const {
    if (axis == Axis::Horizontal || !TextGraphic) return InputField::PreferredSize(axis);
    // An empty text counts as one line, so the field keeps its height when the first character
    // arrives.
    return (Text().empty() ? HeightOfOneLine(*TextGraphic) : InputField::PreferredSize(axis)) + _heightOffset;
}

void InputFieldWithScrollRect::OnInitializePotentialDrag(PointerEventData& data) {
    if (_scrollRect) _scrollRect->OnInitializePotentialDrag(data);
}

void InputFieldWithScrollRect::OnBeginDrag(PointerEventData& data) {
    if (!_scrollRect) return;
    _scrollRect->OnBeginDrag(data);
    // Both targets change to the scroll view, so that the rest of this drag goes there and not to
    // the field.
    data.DragTarget = data.PressTarget = _scrollRect->Owner();
}

void InputFieldWithScrollRect::Describe(ComponentRecord<InputFieldWithScrollRect>& record) {
    using Self = InputFieldWithScrollRect;
    record.Extends<InputField>();
    record.Fields<&Self::_scrollRect, &Self::_heightOffset>();
}

void PasteInputFieldTextActionBehaviour::Execute() {
    if (const std::string text = Clipboard::GetText(); !text.empty()) InputField->SetText(text);
}

void PasteInputFieldTextActionBehaviour::Describe(ComponentRecord<PasteInputFieldTextActionBehaviour>& record) {
    record.Extends<ActionBehaviour>();
    record.Fields<&PasteInputFieldTextActionBehaviour::InputField>();
}

}
