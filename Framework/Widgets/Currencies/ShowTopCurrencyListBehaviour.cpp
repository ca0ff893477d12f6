/*
 * Borrows a currency list from the opener when enabled and gives it back when disabled. Flags and
 * button visibility are stored here as well as passed on, so changes made while no list is shown
 * count for the next one. A list that takes its currencies from code stays closed until
 * SetExternalCurrencyType is called.
 */
#include "Framework/Widgets/Currencies/ShowTopCurrencyListBehaviour.h"

#include "Engine/Interface/Controls.h"

namespace Nimb::Framework {

void ShowTopCurrencyListBehaviour::OnEnable() {
    // Waits only while the flags are still empty. Once they are set, enabling again opens the list
    // at once.
    const bool isWaiting = _useExternalCurrencyType && _currencyFlags == UICurrencyType::None;
    if (!isWaiting) OpenInstance();
}

void ShowTopCurrencyListBehaviour::OnDisable() {
    if (_topCurrencyListOpener && _instance) _topCurrencyListOpener->Hide(_instance);
    _instance = nullptr;
}

void ShowTopCurrencyListBehaviour::OpenInstance() {
    if (!_topCurrencyListOpener) return;
    // Made on the first opening and kept, so later lists reuse the same rectangle.
    if (!_parent) _parent = Controls::AddRectangle("", *_container);
    // A second list would stay behind for good.
    if (_instance) _topCurrencyListOpener->Hide(_instance);
    _instance = _topCurrencyListOpener->Show(_currencyFlags, _childAlignment, *_parent);
    // Show loads each list with its add buttons shown, so the stored choice has to be applied
    // again.
    _instance->UpdateAddButtonVisibility(_showAddButtons);
}

void ShowTopCurrencyListBehaviour::UpdateFlag(UICurrencyType type) {
    _currencyFlags = type;
    if (_instance) _instance->UpdateCurrenciesShow(type);
}

void ShowTopCurrencyListBehaviour::UpdateAddButtonVisibility(AddButtons visible) {
    _showAddButtons = visible;
    if (_instance) _instance->UpdateAddButtonVisibility(visible);
}

void ShowTopCurrencyListBehaviour::SetExternalCurrencyType(UICurrencyType currencyType) {
    _currencyFlags = currencyType;
    OpenInstance();
}

void ShowTopCurrencyListBehaviour::Describe(ComponentRecord<ShowTopCurrencyListBehaviour>& record) {
    using Self = ShowTopCurrencyListBehaviour;
    record.Fields<&Self::_container, &Self::_currencyFlags, &Self::_childAlignment, &Self::_useExternalCurrencyType>();
    record.Injects<&Self::_topCurrencyListOpener>();
}

namespace {
const RegisterComponent<ShowTopCurrencyListBehaviour> registeredShowTopCurrencyListBehaviour;
}

}
