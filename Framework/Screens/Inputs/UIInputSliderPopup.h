/*
 * Declares the popup that asks for a whole number and hands it out as a task, keeping its own copy
 * of the bounds to hold typed text within them.
 */
#pragma once

#include <string>

#include "Engine/Injection/Argument.h"
#include "Engine/Interface/InputField.h"
#include "Engine/Interface/Slider.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

struct InputRange {
    int Min;
    int Max;
};

// Asks for a whole number.
class UIInputSliderPopup : public Component {
public:
    // Cancelled when the popup is closed without an answer.
    Task<int> PromptAsync(int currentValue, int defaultValue, InputRange range, const std::string& titleText);

    void OnClickConfirmButton();
    void OnClickSetDefaultButton();
    // After a confirmed answer this changes nothing, because the task is already complete.
    void OnDestroy() override { _tcs.TrySetCancelled(); }
    static void Describe(ComponentRecord<UIInputSliderPopup>& record);

private:
    int ChosenValue() const;
    void OnSliderValueChanged(float);
    void OnInputFieldEndEdit(std::string text);

    Handle<UIText> _title;
    Handle<InputField> _inputField;
    Handle<Slider> _slider;
    // May be missing; confirming then still gives the answer.
    Optional<IPopupExit> _popupExit;
    CompletionSource<int> _tcs;
    int _defaultValue = 0;
    int _minValue = 0;
    int _maxValue = 0;
};

}
