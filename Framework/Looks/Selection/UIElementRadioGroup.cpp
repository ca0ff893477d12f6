/*
 * Switches between items by firing their on and off events, and remembers the present one in
 * _currentSelection. Select and Deselect tell just the items concerned, while OnStart tells the
 * whole list, so that items never chosen also take on their off state.
 */
#include "Framework/Looks/Selection/UIElementRadioGroup.h"

#include "Base/Collections/Lists.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Framework {

void UIElementRadioGroup::Select(UIElementRadioItem* item) {
    if (_currentSelection == item) return;
    // Off comes before on, so an object that both items switch ends up as the new one wants it.
    if (_currentSelection) _currentSelection->Invoke(false);
    if (!item) {
        _currentSelection = nullptr;
    } else if (Contains(_radioItems, Handle(item))) {
        _currentSelection = item;
        item->Invoke(true);
    }
}

void UIElementRadioGroup::Deselect() {
    // Emptied before the event, so a listener that calls Deselect again finds nothing to turn off.
    const Handle<UIElementRadioItem> former = std::exchange(_currentSelection, nullptr);
    if (former) former->Invoke(false);
}

void UIElementRadioGroup::RegisterAllChildren() {
    for (UIElementRadioItem* item : Owner().GetComponentsInChildren<UIElementRadioItem>()) {
        // Listed items keep their index: with A and B present, a child C becomes index 2.
        if (!Contains(_radioItems, Handle(item))) _radioItems.emplace_back(item);
    }
}

void UIElementRadioGroup::OnStart() {
    if (_initialSelection) Select(_initialSelection.Get());
    // Goes through a copy, because an event may add items and move the vector's storage.
    for (const Handle<UIElementRadioItem>& item : std::vector(_radioItems)) item->Invoke(item == _currentSelection);
}

void UIElementRadioItem::Describe(ComponentRecord<UIElementRadioItem>& record) {
    using Self = UIElementRadioItem;
    record.Fields<&Self::_onEvent, &Self::_offEvent>();
}

void UIElementRadioGroup::Describe(ComponentRecord<UIElementRadioGroup>& record) {
    using Self = UIElementRadioGroup;
    record.Fields<&Self::_radioItems, &Self::_initialSelection>();
    // Select is overloaded; the int picks the one that takes an index.
    record.Operation<UIElementRadioGroup, int>("Select", &Self::Select);
    record.Operations<&Self::Deselect>();
}

namespace {

const RegisterComponent<UIElementRadioItem> registeredUIElementRadioItem;
const RegisterComponent<UIElementRadioGroup> registeredUIElementRadioGroup;

}

}
