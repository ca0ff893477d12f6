/*
 * Shows the Pipo in its new clothes after a purchase and hands the player's choice to whoever
 * awaits the result. LoadContents needs no costumes, as the Pipo presenter reads what is worn from
 * its provider.
 */
#include "Features/Shop/Costumes/UICostumeShopPurchaseCompletePopupPresenter.h"

#include "Features/Shop/Costumes/UICostumeShopPipoPresenter.h"
#include "Framework/Screens/Popups/PopupExits.h"

namespace Nimb::Game {

void UICostumeShopPurchaseCompletePopupPresenter::LoadContents() {
    _pipoPresenter->LoadContents();
    _pipoPresenter->PlayPipoRandomAnimation();
}

void UICostumeShopPurchaseCompletePopupPresenter::HandleOnClickGoToMypoCustomize() {
    // Set before the exit: OnDestroy tries to set Close, and the first result to be set is the one
    // that counts.
    _result.TrySetResult(CostumePurchaseCompletePopupResult::GoToMypoCustomize);
    _popupExit->ExitAsync();
}

void UICostumeShopPurchaseCompletePopupPresenter::Describe(
    ComponentRecord<UICostumeShopPurchaseCompletePopupPresenter>& record) {
    using Self = UICostumeShopPurchaseCompletePopupPresenter;
    record.Fields<&Self::_pipoPresenter>();
    record.Injects<&Self::_popupExit>();
    record.Operations<&Self::HandleOnClickGoToMypoCustomize>();
}

namespace {
const RegisterComponent<UICostumeShopPurchaseCompletePopupPresenter>
    registeredUICostumeShopPurchaseCompletePopupPresenter;
}

}
