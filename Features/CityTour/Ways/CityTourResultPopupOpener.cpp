/*
 * Registers the result presenter as a component and shows its popup, handing over the rewards
 * through a callback.
 */
#include "Features/CityTour/Ways/CityTourResultPopupOpener.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICityTourResultPopupPresenter> registeredUICityTourResultPopupPresenter;
}

void UICityTourResultPopupPresenter::Describe(ComponentRecord<UICityTourResultPopupPresenter>& record) {
    record.Extends<UIRewardPopupPresenter>();
}

Task<> CityTourResultPopupOpener::PromptAsync(RewardGroup rewardGroup) const {
    // The rewards are captured by value, because this is no coroutine and its parameter is gone
    // once the task has been returned.
    return PopupViews::ShowAsync<UICityTourResultPopupPresenter>(
        _popupOpener, "UICityTourResultPopup",
        [rewardGroup](UICityTourResultPopupPresenter& popup) { popup.LoadContents(rewardGroup); });
}

}
