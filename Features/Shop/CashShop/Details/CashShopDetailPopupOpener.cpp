/*
 * Opens the details popup in two steps: the picture is fetched under the loading flag, then the
 * popup for the package's type is opened and filled with it. Callers that already have the picture
 * enter at the second step. Group and package are taken by value, so they stay valid across the
 * awaits.
 */
#include "Features/Shop/CashShop/Details/CashShopDetailPopupOpener.h"

#include "Base/Types/Value.h"
#include "Features/Shop/CashShop/Details/UICashShopPackageDetailPopupPresenter.h"
#include "Features/Shop/Offers/CashShopImageRepo.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

std::string CashShopDetailPopupOpener::GetAddress(DetailPopupType type) {
    switch (type) {
        case DetailPopupType::Recommend_BtnCenter: return "UICashShopDetailPopup_BtnCenter";
        case DetailPopupType::Recommend_BtnRight: return "UICashShopDetailPopup_BtnRight";
        case DetailPopupType::HotDeal: return "UIHotDealDetailPopup";
        case DetailPopupType::None: break;
    }
    // Reached for None and for any number that is no enumerator, so callers have to rule out None
    // first.
    ThrowOutOfRange("type", static_cast<int>(type));
}

Task<UICashShopPackageDetailPopupPresenter*> CashShopDetailPopupOpener::OpenAsync(MerchandiseGroupInfo group,
                                                                                  MerchandisePackageInfo package,
                                                                                  StepButtons stepButtons) {
    Sprite* background = co_await Framework::LoadingFlagUtils::WithLoading(
        _images.GetAsync(package.DetailPopupImage.Get()), _loadingFlag);
    co_return co_await OpenAsyncWithPreloadedSprite(std::move(group), std::move(package), background, stepButtons);
}

Task<UICashShopPackageDetailPopupPresenter*> CashShopDetailPopupOpener::OpenAsyncWithPreloadedSprite(
    MerchandiseGroupInfo group, MerchandisePackageInfo package, Handle<Sprite> background, StepButtons stepButtons) {
    // The address is worked out before the popup is asked for, so a type without one throws and
    // leaves no empty popup behind.
    auto* popup = co_await PopupViews::OpenAsync<UICashShopPackageDetailPopupPresenter>(
        _popupOpener, GetAddress(package.DetailPopupType));
    popup->LoadContents(group, package.Key, background.Get(), stepButtons);
    co_return popup;
}

}
