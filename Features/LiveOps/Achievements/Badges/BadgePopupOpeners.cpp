/*
 * Opens the two badge popups and hands them their contents: the detail popup is filled once it has
 * opened, the reward popup through a callback.
 */
#include "Features/LiveOps/Achievements/Badges/BadgePopupOpeners.h"

#include "Features/LiveOps/Achievements/Badges/UIBadgeDetailPopupPresenter.h"
#include "Features/LiveOps/Achievements/Badges/UIBadgeRewardPopupPresenter.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

Task<> BadgeDetailPopupOpener::OpenAsync(std::vector<BadgeKey> badges, int selectedIndex) {
    auto* popup = co_await PopupViews::OpenAsync<UIBadgeDetailPopupPresenter>(_popupOpener, "UIBadgeDetailPopup");
    popup->LoadContents(std::move(badges), selectedIndex);
}

Task<> BadgeRewardPopupOpener::ShowAsync(BadgeKey badge) {
    // The badge is captured by value, since the callback may run after ShowAsync has returned its
    // task.
    return PopupViews::ShowAsync<UIBadgeRewardPopupPresenter>(
        _popupOpener, "UIBadgeRewardPopup", [badge](UIBadgeRewardPopupPresenter& popup) { popup.LoadContents(badge); });
}

}
