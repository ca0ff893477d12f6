/*
 * Opens the popups for costumes and for package rewards by name, and fills each once it is open.
 * The arguments are taken by value, so they live on in the coroutine during the wait and can then
 * be moved into the popup.
 */
#include "Features/Collections/Packages/PackagePopupOpeners.h"

#include "Features/Collections/Packages/UICostumeDetailPopupPresenter.h"
#include "Features/Collections/Packages/UIPackageRewardListPopupPresenter.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

Task<> CostumeDetailPopupOpener::OpenAsync(std::vector<CostumeItemKey> costumes, int selected) {
    auto* popup = co_await PopupViews::OpenAsync<UICostumeDetailPopupPresenter>(_popupOpener, "UICostumeDetailPopup");
    popup->LoadContents(std::move(costumes), selected);
}

Task<> PackageRewardListPopupOpener::OpenAsync(PackageRewardListInputModel model) {
    auto* popup =
        co_await PopupViews::OpenAsync<UIPackageRewardListPopupPresenter>(_popupOpener, "UIPackageRewardListPopup");
    popup->LoadContents(std::move(model));
}

}
