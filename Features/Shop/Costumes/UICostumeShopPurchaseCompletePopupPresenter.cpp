#include "Features/Shop/Costumes/UICostumeShopPurchaseCompletePopupPresenter.h"

#include "Features/Shop/Costumes/UICostumeShopPipoPresenter.h"
#include "Framework/Screens/Popups/PopupExits.h"

namespace Nimb::Game {

void UICostumeShopPurchaseCompletePopupPresenter::LoadContents() {
    _pipoPresenter->LoadContents();
    _pipoPresenter->PlayPipoRandomAnimation();
}

void UICostumeShopPurchaseCompletePopupPresenter::HandleOnClickGoToMypoCustomize() {
    _result.TrySetResult(CostumePurchaseCompletePopupResult::GoToMypoCustomize);
    _popupExit->ExitAsync();
}

void UICostumeShopPurchaseCompletePopupPresenter::Describe(
    ComponentRecord<UICostumeShopPurchaseCompletePopupPresenter>& record) {
    using Self = UICostumeShopPurchaseCompletePopupPresenter;
    record.Field<&Self::_pipoPresenter>();
    record.Inject(&Self::_popupExit);
    record.Operation("HandleOnClickGoToMypoCustomize", &Self::HandleOnClickGoToMypoCustomize);
}

namespace {
const RegisterComponent<UICostumeShopPurchaseCompletePopupPresenter>
    registeredUICostumeShopPurchaseCompletePopupPresenter;
}

}
