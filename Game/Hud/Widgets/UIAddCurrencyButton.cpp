/*
 * Shows a button only where the acquisition guide service can lead the player somewhere, and goes
 * there on a click. The base class does the work in RefreshAsync and HandleOnClick, and asks the
 * derived class for the guide through Guide(). The two derived classes differ only in the table
 * and the key with which they look it up.
 */
#include "Game/Hud/Widgets/UIAddCurrencyButton.h"

#include "Data/Tables/Items/CurrencyTables.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Tasks/Await.h"
#include "Game/Openers/Shops.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIAddCurrencyButton> registeredUIAddCurrencyButton;
const RegisterComponent<UIAddTimeCurrencyButton> registeredUIAddTimeCurrencyButton;
}

Task<> UIAddCurrencyButtonBase::RefreshAsync() {
    // The places behind it may need the very screen that is only being made.
    co_await Yield();
    // The component may have been destroyed during the yield, so this comes before its members are
    // used again.
    if (!IsAlive()) co_return;
    // A missing service counts as no place to go, and the guide is not looked up at all.
    const bool canExecute = _acquisitionGuideService && _acquisitionGuideService->CanExecute(Guide());
    _button->SetEnabled(canExecute);
    // With the sign on it.
    _iconImage->Owner().SetActive(canExecute);
}

void UIAddCurrencyButtonBase::HandleOnClick() { _acquisitionGuideService->ExecuteOrCommonErrorAlertAsync(Guide()); }

const AcquisitionGuide& UIAddCurrencyButton::Guide() const {
    // The table is keyed by item currency, so the currency type is first turned into the item
    // currency that represents it.
    return (*_itemCurrencyTable)[CurrencyTypeParser::ToRepresentativeItemCurrencyType(_currencyType)].AcquisitionGuide;
}
const AcquisitionGuide& UIAddTimeCurrencyButton::Guide() const {
    return (*_timeCurrencyTable)[_timeCurrencyType].AcquisitionGuide;
}

void UIAddCurrencyButtonBase::Describe(ComponentRecord<UIAddCurrencyButtonBase>& record) {
    using Self = UIAddCurrencyButtonBase;
    record.Fields<&Self::_button, &Self::_iconImage>();
    record.Operation("HandleOnClick", &Self::HandleOnClick).With(CalledBy{"_button"});
    record.Injects<&Self::_acquisitionGuideService>();
}

void UIAddCurrencyButton::Describe(ComponentRecord<UIAddCurrencyButton>& record) {
    using Self = UIAddCurrencyButton;
    // The button, the icon and the guide service are described by the base, so only what this
    // class adds follows.
    record.Extends<UIAddCurrencyButtonBase>();
    record.Fields<&Self::_currencyType>();
    record.Injects<&Self::_itemCurrencyTable>();
}

void UIAddTimeCurrencyButton::Describe(ComponentRecord<UIAddTimeCurrencyButton>& record) {
    using Self = UIAddTimeCurrencyButton;
    record.Extends<UIAddCurrencyButtonBase>();
    record.Fields<&Self::_timeCurrencyType>();
    record.Injects<&Self::_timeCurrencyTable>();
}

}
