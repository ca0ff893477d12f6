/*
 * Switches toggles and keeps those of a group exclusive. The setters end in Set, which stores the
 * state, shows the mark, turns the rest of the group off and tells listeners last. A toggle holds
 * its group and the group lists its toggles; SetGroup keeps both sides in step.
 */
#include "Engine/Interface/Toggle.h"

#include <algorithm>

#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {
const RegisterComponent<Toggle> registeredToggle;
const RegisterComponent<ToggleGroup> registeredToggleGroup;
}

void Toggle::SetIsOn(bool isOn) { Set(isOn, Notify::Yes); }
void Toggle::SetIsOnWithoutNotify(bool isOn) { Set(isOn, Notify::No); }

void Toggle::Set(bool isOn, Notify notify) {
    if (isOn == _isOn) return;
    _isOn = isOn;
    ShowMark();
    if (isOn && _group) {
        // Goes over a copy, as listeners called from here may change the list. When B is set while
        // A is on, A tells false before B tells true.
        for (const Handle<Toggle>& other : std::vector(_group->_toggles)) {
            if (other && other != this) other->Set(false, notify);
        }
    }
    if (notify == Notify::Yes) OnValueChanged.Invoke(isOn);
}

void Toggle::ShowMark() {
    if (Mark) Mark->Owner().SetActive(_isOn);
}

ToggleGroup* Toggle::Group() const { return _group.Get(); }

void Toggle::SetGroup(ToggleGroup* group) {
    // Leaves first, even if the group stays the same, so that enabling again adds no second entry.
    if (_group) std::erase(_group->_toggles, Handle<Toggle>(this));
    _group = group;
    if (!group) return;
    group->_toggles.emplace_back(this);
    const Toggle* active = group->ActiveToggle();
    // A newcomer that is on gives way to the one that was on before it.
    if (_isOn && active && active != this) SetIsOn(false);
}

void Toggle::OnPointerClick(PointerEventData& data) {
    if (data.Button != PointerButton::Left || !IsInteractable()) return;
    const bool isLastOne = _isOn && _group && !_group->AllowSwitchOff;
    if (!isLastOne) return SetIsOn(!_isOn);
    // Whoever offers a choice hears that it was made again.
    OnValueChanged.Invoke(true);
}

void Toggle::OnEnable() {
    Selectable::OnEnable();
    ShowMark();
    // A group that was only stored in the field does not list this toggle yet.
    SetGroup(_group.Get());
}

void Toggle::Describe(ComponentRecord<Toggle>& record) {
    using Self = Toggle;
    record.Extends<Selectable>();
    record.Fields<&Self::Mark>();
    record.Field("IsOn", &Self::_isOn);
    record.Field("Group", &Self::_group);
    record.Fields<&Self::OnValueChanged>();
}

void ToggleGroup::SetAllTogglesOff() {
    for (const Handle<Toggle>& toggle : std::vector(_toggles)) {
        if (toggle) toggle->SetIsOn(false);
    }
}

Toggle* ToggleGroup::ActiveToggle() const {
    const auto found = std::ranges::find_if(_toggles, [](const auto& toggle) { return toggle && toggle->IsOn(); });
    return found == _toggles.end() ? nullptr : found->Get();
}

void ToggleGroup::Describe(ComponentRecord<ToggleGroup>& record) { record.Fields<&ToggleGroup::AllowSwitchOff>(); }

}
