/*
 * Asks for a whole number through a slider and a text field that are kept in step. The slider
 * holds the value that counts: what is typed goes to it once editing ends, and its moves are
 * written back as text. PromptAsync fills both and returns a task, which the confirm button
 * completes with the rounded slider value.
 */
#include "Framework/Screens/Inputs/UIInputSliderPopup.h"

#include <algorithm>
#include <cmath>

#include "Engine/Core/Text.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Framework/Screens/Popups/PopupExits.h"

namespace Nimb::Framework {

namespace {
const RegisterScreen<UIInputSliderPopup> registeredUIInputSliderPopup("UIInputSliderPopup");
}

Task<int> UIInputSliderPopup::PromptAsync(int currentValue, int defaultValue, InputRange range,
                                          const std::string& titleText) {
    _inputField->SetText(std::to_string(currentValue));
    _defaultValue = defaultValue;
    _minValue = range.Min;
    _maxValue = range.Max;
    // The slider gets its bounds before its value, so the value meets the new range.
    _slider->MinValue = static_cast<float>(range.Min);
    _slider->MaxValue = static_cast<float>(range.Max);
    _slider->SetValue(static_cast<float>(currentValue));
    _title->Text = titleText;
    // Listening starts only now, so on the first prompt filling in the values sets off neither
    // handler.
    _inputField->OnEndEdit.AddListener(*this, &UIInputSliderPopup::OnInputFieldEndEdit);
    _slider->OnValueChanged.AddListener(*this, &UIInputSliderPopup::OnSliderValueChanged);
    return _tcs.GetTask();
}

// Halves go to the even neighbour.
int UIInputSliderPopup::ChosenValue() const { return static_cast<int>(std::lrint(_slider->Value())); }

void UIInputSliderPopup::OnSliderValueChanged(float) { _inputField->SetText(std::to_string(ChosenValue())); }

void UIInputSliderPopup::OnInputFieldEndEdit(std::string text) {
    // What is no number leaves the slider where it was.
    const auto number = ParseInt(text);
    if (!number) return;
    // With a range of 1 to 10, a typed 25 becomes 10 in both places.
    const int value = std::clamp(*number, _minValue, _maxValue);
    _slider->SetValue(static_cast<float>(value));
    // The slider only tells of a value that is new to it.
    _inputField->SetText(std::to_string(value));
}

void UIInputSliderPopup::OnClickSetDefaultButton() {
    _slider->SetValue(static_cast<float>(_defaultValue));
    _inputField->SetText(std::to_string(_defaultValue));
}

void UIInputSliderPopup::OnClickConfirmButton() {
    // Answers before the exit, since OnDestroy cancels a task that has no answer by then.
    _tcs.TrySetResult(ChosenValue());
    if (_popupExit) _popupExit->ExitAsync();
}

void UIInputSliderPopup::Describe(ComponentRecord<UIInputSliderPopup>& record) {
    using Self = UIInputSliderPopup;
    record.Fields<&Self::_title, &Self::_inputField>();
    record.Field<&Self::_slider>().With(Label{"Value"});
    record.Injects<&Self::_popupExit>();
    record.Operation("OnClickSetDefaultButton", &Self::OnClickSetDefaultButton).With(Label{"Reset"});
    record.Operations<&Self::OnClickConfirmButton>();
}

}
