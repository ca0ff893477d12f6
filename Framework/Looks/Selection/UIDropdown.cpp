/*
 * Keeps one value in step with a list of toggles and three captions. OnStart gathers the toggles
 * and closes the list; after that, a toggle that turns on hands its data to SetValue and then
 * flips the list. OnClickCaption works out what is visible from whether the list object is active
 * and whether _value is _deselect, so the list object itself holds the open state.
 */
#include "Framework/Looks/Selection/UIDropdown.h"

#include <algorithm>

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Framework {

// Has to run before OnStart hides the list. The toggle caught by the listener is also the key by
// which HandleOnToggled finds its pair, and the entry beside it is read without a check, so a
// toggle here needs a UIDropdownItem.
void UIDropdown::CollectItems() {
    for (Toggle* toggle : _dropdownList->Owner().GetComponentsInChildren<Toggle>()) {
        _items.emplace_back(toggle, toggle->GetComponent<UIDropdownItem>());
        toggle->SetGroup(_dropdownList.Get());
        toggle->OnValueChanged.AddListener([this, toggle](bool) { HandleOnToggled(*toggle); });
    }
}

void UIDropdown::OnStart() {
    CollectItems();
    _captionDefault->SetActive(true);
    for (SceneObject* hidden : {_captionNormal.Get(), _captionPress.Get(), &_dropdownList->Owner()}) {
        // Whatever wakes with its object does so now.
        hidden->SetActive(true);
        hidden->SetActive(false);
    }
    _dropdownList->SetAllTogglesOff();
    if (!_firstSelectToggle) return;
    // If its entry has Data 3, HandleOnToggled sets _value to 3 and flips the closed list open.
    _firstSelectToggle->SetIsOn(true);
    // Choosing has opened the list.
    OnClickCaption();
}

void UIDropdown::OnDisable() {
    // Before OnStart has filled the items there is no list state to undo.
    const bool isStarted = !_items.empty();
    if (isStarted && _dropdownList && _dropdownList->Owner().IsActiveSelf()) OnClickCaption();
}

void UIDropdown::HandleOnToggled(const Toggle& toggle) {
    // SetAllTogglesOff, called from SetValue, would otherwise lead back in here.
    if (!toggle.IsOn()) return;
    const auto chosen =
        std::ranges::find(_items, Handle(const_cast<Toggle*>(&toggle)), &decltype(_items)::value_type::first);
    SetValue(chosen->second->Data);
    OnClickCaption();
}

void UIDropdown::SetValue(int value) {
    if (value == _value) return;
    // Stored before the event, so a listener that causes the same value to be set again stops at
    // the check above.
    _value = value;
    _captionDefault->SetActive(value == _deselect);
    OnValueChanged.Invoke(value);
    RefreshCaptions();
    if (value == _deselect) _dropdownList->SetAllTogglesOff();
}

const UIDropdownItem* UIDropdown::FindItem(int value) const {
    const auto found = std::ranges::find_if(_items, [value](const auto& item) { return item.second->Data == value; });
    return found == _items.end() ? nullptr : found->second.Get();
}

// A value without an entry gets the default text. Of several entries with equal data the first one
// counts.
void UIDropdown::RefreshCaptions() const {
    const UIDropdownItem* item = _value == _deselect ? nullptr : FindItem(_value);
    _captionTextNormal->Text = _captionTextPress->Text = item ? item->Text->Text : _captionTextDefault->Text;
}

// Opening shows just the pressed caption. Closing shows the normal one for a value such as 2, and
// the default one for -1.
void UIDropdown::OnClickCaption() {
    SceneObject& list = _dropdownList->Owner();
    const bool isOpen = list.IsActiveSelf();
    const bool isChosen = _value != _deselect;
    list.SetActive(!isOpen);
    _captionDefault->SetActive(isOpen && !isChosen);
    _captionNormal->SetActive(isOpen && isChosen);
    _captionPress->SetActive(!isOpen);
    if (!isOpen) RefreshCaptions();
}

// The second call flips the list, so from an open list this ends with it closed and the default
// caption shown.
void UIDropdown::OnClickDeselect() {
    SetValue(_deselect);
    OnClickCaption();
}

void UIDropdownItem::Describe(ComponentRecord<UIDropdownItem>& record) {
    using Self = UIDropdownItem;
    record.Requires<Toggle>();
    record.Fields<&Self::Text, &Self::Data>();
}

void UIDropdown::Describe(ComponentRecord<UIDropdown>& record) {
    using Self = UIDropdown;
    record.Fields<&Self::_captionTextDefault, &Self::_captionTextNormal, &Self::_captionTextPress,
                  &Self::_captionDefault, &Self::_captionNormal, &Self::_captionPress, &Self::_dropdownList,
                  &Self::_firstSelectToggle, &Self::OnValueChanged>();
    record.Operations<&Self::OnClickCaption, &Self::OnClickDeselect>();
}

namespace {

const RegisterComponent<UIDropdownItem> registeredUIDropdownItem;
const RegisterComponent<UIDropdown> registeredUIDropdown;

}

}
