/*
 * Keeps a count between two bounds and changes it by button clicks. LoadContents sets the bounds
 * and the first value; each click then goes through Change, which limits the result, and Apply,
 * which refreshes the number and the buttons. The builder at the end makes the row of buttons for
 * default screens.
 */
#include "Framework/Widgets/Elements/UIElementPlusMinusInput.h"

#include "Base/Interface/Texts.h"
#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Theme.h"

namespace Nimb::Framework {

void UIElementPlusMinusInput::LoadContents(int initial, int min, int max) {
    // The bounds come before the value, because setting the value already calls the listeners.
    _min = min;
    _max = max;
    _current.Set(initial);
    Apply();
}

// Adds in 64 bits, so that a step as large as an int can hold does not overflow. A value loaded
// outside the bounds returns with the first click: 7 with a maximum of 5 and a step of -1 gives 6,
// cut to 5.
void UIElementPlusMinusInput::Change(std::int64_t by) {
    // The minimum wins where the bounds contradict each other.
    const std::int64_t wanted = std::min<std::int64_t>(_current.Get() + by, _max);
    _current.Set(static_cast<int>(std::max<std::int64_t>(wanted, _min)));
    Apply();
}

void UIElementPlusMinusInput::Apply() {
    const int current = _current.Get();
    SetText(_text, current);
    _plusButton->Interactable = current < _max;
    _minusButton->Interactable = current > _min;
    // The large steps are optional. They stay usable near a bound because Change shortens them: 3
    // + 10 with a maximum of 5 ends at 5.
    if (_plus10Button) _plus10Button->Interactable = current < _max;
    if (_minus10Button) _minus10Button->Interactable = current > _min;
}

void UIElementPlusMinusInput::Describe(ComponentRecord<UIElementPlusMinusInput>& record) {
    using Self = UIElementPlusMinusInput;
    record.Fields<&Self::_text, &Self::_plusButton, &Self::_minusButton, &Self::_plus10Button, &Self::_minus10Button>();
    record.Operations<&Self::OnClickPlus, &Self::OnClickMinus>();
}

// In default screens the number stands between its buttons.
class PlusMinusBuilder {
public:
    static Component& Add(const PartPlan& plan) {
        HorizontalLayoutGroup& row = Controls::AddRow(plan.Name, plan.Parent);
        auto& input = row.Owner().AddComponent<UIElementPlusMinusInput>();
        // The row is filled from left to right in the order of adding. The amounts are positive
        // for minus too, since OnClickMinus turns the sign itself.
        input._minus10Button = AddButton(input, "-10", "OnClickMinus", 10);
        input._minusButton = AddButton(input, "-", "OnClickMinus", 1);
        UIText& text = Controls::AddText("Value", row.GetTransform(), "0", Controls::TextRole::Large);
        text.Style.Alignment = Alignment::MiddleCenter;
        Controls::SetPreferredSize(text, 140, Theme::Current().ControlHeight);
        input._text = text;
        input._plusButton = AddButton(input, "+", "OnClickPlus", 1);
        input._plus10Button = AddButton(input, "+10", "OnClickPlus", 10);
        return input;
    }

private:
    static Button& AddButton(UIElementPlusMinusInput& input, const std::string& label, const char* operation,
                             int amount) {
        Button& button = Controls::AddButton(label, input.GetTransform(), label, Controls::ButtonRole::Quiet);
        // The operation is stored by name, so it has to match one that Describe records.
        button.OnClick.Stored.push_back({input, operation, amount});
        Controls::SetPreferredSize(button, Theme::Current().ControlHeight * 1.2f, Theme::Current().ControlHeight);
        return button;
    }
};

namespace {
const RegisterComponent<UIElementPlusMinusInput> registeredUIElementPlusMinusInput;
const RegisterPartLook<UIElementPlusMinusInput> lookOfUIElementPlusMinusInput({PartPlace::Control,
                                                                               &PlusMinusBuilder::Add});
}

}
