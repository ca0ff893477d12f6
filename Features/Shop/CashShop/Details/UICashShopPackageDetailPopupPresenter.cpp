/*
 * Shows one package of a group at a time and lets the player page, buy or look at the rewards.
 * LoadContents has to come first: it keeps the group, subscribes to purchases and shows a page
 * whose picture is already there. Later pages run from GoTo through LoadPageAsync, which fetches
 * the picture, to LoadPage, which fills the widgets. Pages count from 0, but the steps that the
 * player reads count from 1. A purchase and the end of the popup settle the same result, and the
 * first one stands.
 */
#include "Features/Shop/CashShop/Details/UICashShopPackageDetailPopupPresenter.h"

#include <fmt/format.h>

#include <algorithm>

#include "Base/Numbers/Vectors.h"
#include "Base/Types/Constants.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Shop/CashShop/Cards/UICashShopPurchaseButton.h"
#include "Features/Shop/CashShop/CashShopLoggingContextProvider.h"
#include "Features/Shop/CashShop/Details/PackageRewardDetails.h"
#include "Features/Shop/CashShop/Details/UICashShopDetailRewardPresenter.h"
#include "Features/Shop/CashShop/Panel/UICashShopPanelPresenter.h"
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseFlow.h"
#include "Features/Shop/Offers/CashShopImageRepo.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Transactions/Commands/StoreCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICashShopPackageDetailPopupPresenter> registeredUICashShopPackageDetailPopupPresenter;
}

void UICashShopPackageDetailPopupPresenter::LoadContents(const MerchandiseGroupInfo& groupInfo, MerchandiseKey package,
                                                         Sprite* backgroundSprite, StepButtons stepButtons) {
    _groupInfo = groupInfo;
    _stepButtons = stepButtons;
    // It may be bought elsewhere.
    _purchases = _services->Transactions.Subscribe<UpdatePackagePurchaseInfoCommand>([this](const auto& command) {
        // Compares with the page in view when the news comes, not with the one first opened. News
        // about other packages of the group leaves the popup open.
        const bool isThis = std::ranges::any_of(command.PurchaseInfos, [this](const auto& info) {
            return info.first == _groupInfo.PackageKey[static_cast<std::size_t>(_currentPage)];
        });
        // During a purchase the popup is left to HandlePurchased, which reports true before it
        // closes. Closing here could let OnDestroy report false first.
        if (isThis && !_services->Purchases.IsPurchasing()) Close();
    });
    // The package has to be in the group. If it is not found, the page equals the number of
    // packages, which PackageAt rejects through at().
    const auto page = std::ranges::find(_groupInfo.PackageKey, package);
    LoadPage(static_cast<int>(page - _groupInfo.PackageKey.begin()), backgroundSprite);
}

const MerchandisePackageInfo& UICashShopPackageDetailPopupPresenter::PackageAt(int page) const {
    return (*_services->Script.MerchandisePackageTable)[_groupInfo.PackageKey.at(static_cast<std::size_t>(page))];
}

void UICashShopPackageDetailPopupPresenter::LoadPage(int page, Sprite* backgroundSprite) {
    _currentPage = page;
    const MerchandisePackageInfo& package = PackageAt(page);
    const MerchandiseAvailability availability = _services->Availabilities.GetPackageAvailability(package.Key);
    using enum MerchandiseAvailabilityType;
    const auto state = availability.Availability;
    // Hidden in these three states only. In the others the button stays, and HandleOnClickPurchase
    // answers according to the state at the click.
    _purchaseButton->Owner().SetActive(state != NeedMembership && state != NeedWaitForReset && state != Closed);
    _purchaseButton->LoadContents(_groupInfo, package, availability, TimeLimitBadge::Always);
    _name->Text = package.Name.GetText(_services->Texts);
    // The number of the label type is the index of the state, so the controller's states have to
    // keep the order of the enum.
    _labelController->SetStateWithoutTransition(static_cast<int>(package.LabelType));
    _backgroundImage->SetSprite(backgroundSprite);
    // Without an opener the button must stay hidden, because a click on it would use the missing
    // opener.
    _rewardDetailButtonGO->SetActive(package.RewardDetailVisible && _services->RewardDetails.CanOpen());
    _rewardPresenter->LoadContents(package.RewardItems.IsEmpty() ? RewardGroup::Empty
                                                                 : package.RewardItems.ToRewardGroup());
    // The page index is also the number of the step before: page 2 is step 3 to the player, and
    // the text names step 2.
    _previousStepPurchaseRequiredText->Owner().SetActive(state == PrevPackageNotPurchased);
    _previousStepPurchaseRequiredText->Text =
        TextRepoUtils::Format(_services->Texts, CashShopTextKeys::PreviousStepPurchaseRequired, page);
    ShowSteps();
    // Runs on every load, so turning back to a page or reloading it reports a view again.
    _services->LoggingContexts.Context().ViewProduct(package.Key, SeenAgain::Told);
}

void UICashShopPackageDetailPopupPresenter::ShowSteps() const {
    const bool isShown = _stepButtons == StepButtons::Shown;
    // With three packages, page 1 shows both buttons with the numbers 1 and 3. Page 0 hides the
    // left one, and page 2 the right one, since 2 + 1 < 3 is false.
    _leftStepButtonGO->SetActive(isShown && _currentPage > 0);
    _rightStepButtonGO->SetActive(isShown && _currentPage + 1 < std::ssize(_groupInfo.PackageKey));
    _leftStepButtonText->Text = fmt::format(Base::Const::Text::StepFormat, _currentPage);
    _rightStepButtonText->Text = fmt::format(Base::Const::Text::StepFormat, _currentPage + 2);
}

void UICashShopPackageDetailPopupPresenter::GoTo(int page) {
    // Pages beyond either end are ignored. The current page is allowed and loads again, which the
    // purchase button relies on to bring an outdated page up to date.
    if (page >= 0 && page < std::ssize(_groupInfo.PackageKey)) LoadPageAsync(page);
}

Task<> UICashShopPackageDetailPopupPresenter::LoadPageAsync(int page) {
    // Only the newest request may show its page. If the player turns on while request 1 waits for
    // its picture, _pageRequest becomes 2 and the first result is dropped, whichever picture comes
    // first.
    const int request = ++_pageRequest;
    // What follows reads members, so it must not run once the popup is gone.
    Sprite* background = co_await IfAlive(
        *this, Framework::LoadingFlagUtils::WithLoading(
                   _services->Images.GetAsync(PackageAt(page).DetailPopupImage.Get()), _services->Loading));
    if (request == _pageRequest) LoadPage(page, background);
}

void UICashShopPackageDetailPopupPresenter::HandleOnClickPurchase() {
    const MerchandisePackageInfo& package = PackageAt(_currentPage);
    // Asked anew, because the state may have changed since the page was loaded, for instance when
    // the sale has ended meanwhile.
    switch (_services->Availabilities.GetPackageAvailability(package.Key).Availability) {
        using enum MerchandiseAvailabilityType;
        case Available:
            // The popup may be gone when the purchase ends, so the callback holds a Handle and
            // tests it first.
            _services->Purchases.BuyAsync(package, XY(_backgroundImage->GetTransform().Position()),
                                          [self = Handle(this)] {
                                              if (self) self->HandlePurchased();
                                          });
            return;
        case PrevPackageNotPurchased:
            return _services->Alert.Pop(Format(CashShopTextKeys::PreviousStepPurchaseRequired, _currentPage));
        case AvailablePeriodEnded: return HandleExpired();
        case NeedMembership: _services->Alert.Pop(CashShopTextKeys::InvalidPackage); return Close();
        // The page was loaded before one of these states came about, so it is loaded again to show
        // the present one.
        case NeedWaitForOpen:
        case NeedPlayCondition:
        case NeedWaitForReset:
        case Closed: return GoTo(_currentPage);
    }
}

void UICashShopPackageDetailPopupPresenter::HandlePurchased() {
    // Has to come before Close, since OnDestroy would otherwise settle the result with false.
    _purchased.TrySetResult(true);
    Close();
}

void UICashShopPackageDetailPopupPresenter::HandleExpired() {
    // The popup can lie over a panel other than the shop. Only the shop has a tab to refresh, so
    // elsewhere the player is just told that the package is invalid.
    const SceneObject* panel = _services->Panels.GetActivePanel();
    auto* shop = panel ? panel->GetComponent<UICashShopPanelPresenter>() : nullptr;
    _services->Alert.Pop(shop ? CashShopTextKeys::RefreshExpiredPackage : CashShopTextKeys::InvalidPackage);
    if (shop) shop->RefreshCurrentTab();
    Close();
}

void UICashShopPackageDetailPopupPresenter::HandleOnClickShowRewardDetail() {
    _services->RewardDetails.OpenAsync(PackageAt(_currentPage).RewardItems);
}

void UICashShopPackageDetailPopupPresenter::Close() { Framework::PopupUtils::ExitNearestPopupAsync(Owner()); }

void UICashShopPackageDetailPopupPresenter::OnDestroy() {
    // The callback captures this and must not be called after the popup is gone.
    _purchases.Dispose();
    // Frees those who wait when nothing was bought. After a purchase the result is already true
    // and stays so.
    _purchased.TrySetResult(false);
}

void UICashShopPackageDetailPopupPresenter::Describe(ComponentRecord<UICashShopPackageDetailPopupPresenter>& record) {
    using Self = UICashShopPackageDetailPopupPresenter;
    record.Fields<&Self::_purchaseButton, &Self::_name, &Self::_labelController, &Self::_backgroundImage,
                  &Self::_leftStepButtonGO, &Self::_rightStepButtonGO, &Self::_leftStepButtonText,
                  &Self::_rightStepButtonText, &Self::_rewardDetailButtonGO, &Self::_rewardPresenter,
                  &Self::_previousStepPurchaseRequiredText>();
    record.Operations<&Self::HandleOnClickGotoLeftStep, &Self::HandleOnClickGotoRightStep, &Self::HandleOnClickPurchase,
                      &Self::HandleOnClickShowRewardDetail>();
    record.Injects<&Self::_services>();
}

}
