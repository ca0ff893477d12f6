/*
 * Runs a prompt for a new name that may cost something. The owner calls LoadContents and then
 * SetPrice; from then on the state of the confirm button follows two things, whether the typed
 * text is valid and whether the price can be paid. A click, in either button state, leads to
 * ConfirmAsync, which goes through the local checks, then the server, and ends in one of three
 * ways: the server's error is shown, OnConfirm is raised, or this popup makes way for one that
 * tells what is missing and where to get it.
 */
#include "Game/Flows/Prompts/UINameChangeInputPopupPresenter.h"

#include "Base/Types/Value.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Tables/Items/ItemTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupContainer.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Flows/Prompts/CommonPopupBuilderExtension.h"
#include "Game/Openers/Shops.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Rules/Payments/EnoughChecker.h"
#include "Network/Player/InputApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

void UINameChangeInputPopupPresenter::OnStart() {
    // Behind the field's own listener, which finds out whether the text is valid.
    _inputPopup->InputField().OnValueChanged.AddListener(*this,
                                                         &UINameChangeInputPopupPresenter::HandleOnChangeInputValue);
}

void UINameChangeInputPopupPresenter::LoadContents(InputWeightValidator validator, const std::string& defaultName,
                                                   Framework::CharacterCategory allowedCharacter) {
    _inputPopup->LoadContents({.Validator = validator, .AllowedCharacter = allowedCharacter}, std::nullopt,
                              Framework::ConfirmOnSubmit::No);
    // The current name appears as a placeholder, not as input. The copy kept below is what
    // ConfirmAsync compares with to turn down an unchanged name.
    _inputPopup->SetPlaceholderText(defaultName);
    _defaultName = defaultName;
}

// Whether the player can pay is worked out here and kept, so a changed balance shows after another
// call. Until the first call _isEnoughPrice is false, and the button stays inactive however valid
// the text is.
void UINameChangeInputPopupPresenter::SetPrice(const std::optional<Price>& price) {
    _price = price;
    // A free change counts as paid for. So once this has run, a false _isEnoughPrice means that
    // _price holds a value, and ConfirmAsync relies on that when it dereferences it.
    _isEnoughPrice = !price || _enoughChecker->Check(*price);
    if (price) {
        _priceElement->LoadContents(*price, _isEnoughPrice ? Framework::Affordable::Yes : Framework::Affordable::No);
    }
    // The bool serves as the state's index: 0 for a free change, 1 to show the price element, in
    // the order that Describe lists them.
    _buttonTypeFSMController->SetStateWithoutTransition(price.has_value());
    RefreshConfirmButton();
}

void UINameChangeInputPopupPresenter::RefreshConfirmButton() {
    _buttonStateFSMController->SetStateWithoutTransition(_isEnoughPrice && _inputPopup->IsValid());
}

void UINameChangeInputPopupPresenter::ReloadNameValidationError(const Protocol::ProtoNameValidationResult& result) {
    _inputPopup->ReloadNameValidationError(result);
    // The server's verdict can change what IsValid answers, so the button is set again after it is
    // handed over.
    RefreshConfirmButton();
}

void UINameChangeInputPopupPresenter::HandleOnClickReset() {
    _inputPopup->ClearInputText();
    RefreshConfirmButton();
}
void UINameChangeInputPopupPresenter::HandleOnChangeInputValue(std::string) { RefreshConfirmButton(); }
void UINameChangeInputPopupPresenter::OnClickConfirmButton() {
    // The text is passed by value, so the coroutine has its own copy, and typing during the server
    // call does not change the name that is being confirmed.
    _confirmation.Run([this] { return ConfirmAsync(_inputPopup->GetInputText(false)); });
}

Task<> UINameChangeInputPopupPresenter::ConfirmAsync(std::string nickName) {
    // The inactive button leads here too, so the text may well be invalid. These checks come first
    // and spare the server a call.
    if (_inputPopup->TryShowLastServerErrorAlert() || !_inputPopup->TryCheckInputValidate(false)) co_return;
    if (nickName == _defaultName) {
        _alert->Pop(NameValidationTextKeys::ChangeNameFailed_SameName);
        co_return;
    }
    const auto answer = co_await _inputApi->ValidateNameAsync(nickName, false, true);
    // The popup may have been closed during the call, and the members below must not be touched
    // then.
    if (!IsAlive()) co_return;
    if (!answer->namevalidationresult().isvalid()) {
        ReloadNameValidationError(answer->namevalidationresult());
    } else if (_isEnoughPrice) {
        OnConfirm.Invoke(nickName);
    } else {
        // Reached through the inactive button: with a price of 100 and a balance of 30, a valid
        // name still goes to the server, and then the player learns that 70 are missing.
        co_await ExecuteAcquisitionGuideService(*_price);
    }
}

// Currencies and functional items are the two kinds of price that have a guide here. A price of
// another kind throws, so a new kind needs a branch of its own.
AcquisitionGuide UINameChangeInputPopupPresenter::FindGuide(const ItemKey& item) const {
    if (const auto currency = item.TryCast<ItemCurrencyType>())
        return (*_itemCurrencyTable)[*currency].AcquisitionGuide;
    if (const auto thing = item.TryCast<FunctionalItemKey>()) return (*_functionalItemTable)[*thing].AcquisitionGuide;
    ThrowOutOfRange("itemInfo", static_cast<int>(item.Type));
}

// Outlives the popup that it closes, and the container of that popup.
Task<> UINameChangeInputPopupPresenter::ExecuteAcquisitionGuideService(Price price) {
    const AcquisitionGuide guide = FindGuide(price.Type);
    const int missing = static_cast<int>(_enoughChecker->GetInsufficient(price));
    const std::string name = (*_textRepo)[(*_itemTable)[price.Type].Name];
    // The exit is not awaited, so the next popup opens without waiting for this one to go.
    if (_popupExit) _popupExit->ExitAsync();

    const Framework::CommonPopupBuilder builder =
        _commonPopupOpener->Open(NameValidationTextKeys::FailedChangeName_NotEnoughPricePopupTitle);
    // Taken from the container of the new popup, since the one around this component is on its way
    // out.
    Container& services = builder.Popup().GetComponentInParent<Framework::PopupContainer>()->Services();
    CommonPopupBuilderExtension::ShowNotEnoughItem(builder, price.Type, missing, services)
        .ShowDescription(TextRepoUtils::Format(
            *_textRepo, NameValidationTextKeys::FailedChangeName_NotEnoughPricePopupMessage, name));
    // A guide that cannot be followed leaves just an OK button, and no answer to wait for. Without
    // any guide service the action button still appears, and leads to the alert below.
    if (_acquisitionGuideService && !_acquisitionGuideService->CanExecute(guide)) {
        builder.ShowCloseButton((*_textRepo)[TermTextKeys::OK]);
        co_return;
    }
    const bool isWanted = co_await builder.ShowActionButton((*_textRepo)[NotEnoughTextKeys::GoToCashShop]).WaitAsync();
    if (!isWanted) co_return;
    if (_acquisitionGuideService) {
        _acquisitionGuideService->ExecuteOrErrorAlertAsync(guide, NameValidationTextKeys::NotEnoughItem);
    } else {
        _alert->Pop_NotYetImplemented();
    }
}

void UINameChangeInputPopupPresenter::Describe(ComponentRecord<UINameChangeInputPopupPresenter>& record) {
    using Self = UINameChangeInputPopupPresenter;
    record.Fields<&Self::_inputPopup, &Self::_priceElement>();
    record.Field<&Self::_buttonTypeFSMController>().With(States{{{"", {}}, {"", {"_priceElement"}}}});
    // Index 0 is the inactive state and 1 the active one, matching the bool in
    // RefreshConfirmButton. The strings must equal the operation names registered below.
    record.Field<&Self::_buttonStateFSMController>().With(
        States{{{"", {"OnClickInactiveConfirmButton"}}, {"", {"OnClickConfirmButton"}}}});
    // Stored under the name of a click, though the event is raised after the server has accepted
    // the name.
    record.Field("_onClickConfirmButton", &Self::OnConfirm);
    record.Injects<&Self::_enoughChecker, &Self::_itemTable, &Self::_itemCurrencyTable, &Self::_functionalItemTable,
                   &Self::_alert, &Self::_inputApi, &Self::_commonPopupOpener, &Self::_acquisitionGuideService,
                   &Self::_textRepo, &Self::_popupExit>();
    record.Operation("HandleOnClickReset", &Self::HandleOnClickReset).With(Label{"$client.Term.Reset"});
    record.Operations<&Self::HandleOnChangeInputValue>();
    const Label confirm{"$client.Term.Confirm"};
    record.Operation("OnClickConfirmButton", &Self::OnClickConfirmButton).With(confirm);
    record.Operation("OnClickInactiveConfirmButton", &Self::OnClickInactiveConfirmButton).With(confirm);
}

namespace {
const RegisterComponent<UINameChangeInputPopupPresenter> registeredUINameChangeInputPopupPresenter;
}

}
