/*
 * Follows the focus of an input field and shows or hides its placeholder to match. OnStart keeps
 * the placeholder and listens for changes of the text; Update_Internal has to be called
 * repeatedly, as it finds focus changes by comparing with the last state. Reading the text trims
 * it, and can fall back on the placeholder.
 */
#include "Framework/Screens/Inputs/UIInputFieldBehaviour.h"

#include "Engine/Core/Text.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<UIInputFieldBehaviour> registeredUIInputFieldBehaviour;
}

void UIInputFieldBehaviour::OnStart() {
    // Kept here because SetActivePlaceholder takes the placeholder off the field while it is
    // hidden.
    _cachedPlaceHolder = _inputField->Placeholder;
    _inputField->OnValueChanged.AddListener(*this, &UIInputFieldBehaviour::RefreshPlaceholder);
}

std::string UIInputFieldBehaviour::GetInputText(bool placeHolderTextIfEmpty) const {
    std::string text(Trim(_inputField->Text()));
    const Graphic* placeholder = PlaceHolder();
    const bool isShown = placeholder && placeholder->Owner().IsActiveInHierarchy();
    // The placeholder stands in only while it is visible, so a hidden hint is not mistaken for
    // input.
    return text.empty() && placeHolderTextIfEmpty && isShown ? GetPlaceholderText().value_or("") : text;
}

std::optional<std::string> UIInputFieldBehaviour::GetPlaceholderText() const {
    // The cast gives null both for no placeholder and for one that is not a text.
    const auto* text = dynamic_cast<const UIText*>(PlaceHolder());
    return text ? std::optional(text->Text) : std::nullopt;
}

void UIInputFieldBehaviour::SetPlaceholderText(const std::string& text) {
    if (auto* placeholder = dynamic_cast<UIText*>(PlaceHolder())) placeholder->Text = text;
}

void UIInputFieldBehaviour::ClearInputText() { _inputField->SetText(""); }

bool UIInputFieldBehaviour::Update_Internal() {
    const bool isFocused = _inputField->IsFocused();
    // Stores the new state and compares the old one in a single step. Starting unfocused, the
    // states false, true, true return false, true, false.
    if (std::exchange(_lastKeyboardActive, isFocused) == isFocused) return false;
    // Spaces alone count as empty, since the text is trimmed, so the placeholder returns for them
    // too when the focus is lost.
    SetActivePlaceholder(!isFocused && GetInputText(false).empty());
    _onKeyboardActiveChanged.Invoke(isFocused);
    HandleOnInputFocusChanged(isFocused);
    return true;
}

void UIInputFieldBehaviour::SetActivePlaceholder(bool isActive) {
    Graphic* placeholder = PlaceHolder();
    // Nothing to do when the state already fits, which makes repeated calls harmless.
    if (!placeholder || placeholder->Owner().IsActiveSelf() == isActive) return;
    _inputField->Placeholder = isActive ? placeholder : nullptr;
    placeholder->SetEnabled(isActive);
    placeholder->Owner().SetActive(isActive);
}

void UIInputFieldBehaviour::Describe(ComponentRecord<UIInputFieldBehaviour>& record) {
    using Self = UIInputFieldBehaviour;
    record.Fields<&Self::_inputField, &Self::_onKeyboardActiveChanged>();
}

}
