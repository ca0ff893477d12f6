/*
 * Takes the player through buying a pass: it finds the period, opens the purchase popup and waits
 * for its result. After a success the activation popup comes first, and the reward popup only once
 * that one has closed. An unknown key or a failed purchase returns its error without either of
 * them.
 */
#include "Features/LiveOps/Season/Pass/Purchases/ActivateVeskPassFlow.h"

#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Features/LiveOps/Season/Pass/Purchases/UIVeskPassPurchasePopupPresenter.h"
#include "Framework/Assets/LoadedFromFileTextureRepo.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Openers/Flows.h"

namespace Nimb::Game {

Task<ActivateVeskPassResult> ActivateVeskPassFlow::ActivateAsync(VeskPassKey key) {
    const VeskPassPeriodInfo* period = _periods.TryGetValue(key);
    if (!period) co_return ActivateVeskPassResult{.Error = ActivateVeskPassError::NotMatchedVeskPassKey};
    auto* popup = co_await PopupViews::OpenAsync<UIVeskPassPurchasePopupPresenter>(_popups, "UIVeskPassPurchasePopup");
    popup->LoadContents(*period, _pictures.LoadTexture(period->PassImage.DetailPopup));
    const ActivateVeskPassResult result = co_await popup->WaitForResult();
    // Success means that Reward is set, which the dereference below relies on.
    if (!result.Success()) co_return result;
    co_await PopupViews::WaitUntilClosedAsync(*co_await _popups.OpenAsync("UIActivatedVeskPassPopup"));
    co_await _rewards.OpenRewardPopupAsync(result.Reward->RewardGroup, {});
    co_return result;
}

}
