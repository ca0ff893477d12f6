/*
 * Both entrances, OpenAsync and OpenAndFocusAsync, go through VisitAsync, which takes the open
 * panel or pushes a new one, closes the popups and begins a new logging visit. Only then does
 * OpenAsync choose a tab, or OpenAndFocusAsync turn to a group and perhaps show its details. A new
 * panel is pushed only after the purchase info is committed and something is there to list.
 * Otherwise the player gets an alert and null runs back through the callers.
 */
#include "Features/Shop/CashShop/CashShopOpener.h"

#include <algorithm>

#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Engine/Tasks/Await.h"
#include "Features/Shop/CashShop/CashShopLoggingContextProvider.h"
#include "Features/Shop/CashShop/Details/CashShopDetailPopupOpener.h"
#include "Features/Shop/CashShop/Panel/UICashShopPanelPresenter.h"
#include "Features/Shop/Offers/MerchandiseActivateService.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CashShopApi.h"

namespace Nimb::Game {

Task<SceneObject*> CashShopOpener::OpenAsync(VisitCashShopSource source, std::optional<CashShopTabKey> tabKey) {
    auto* panel = co_await VisitAsync(source);
    if (!panel) co_return nullptr;
    // The first tab is the fallback both for a missing key and for one that the panel refuses.
    if (!tabKey || !panel->TrySelectTab(*tabKey)) panel->SelectFirstTab();
    co_return &panel->Owner();
}

bool CashShopOpener::IsShown(CashShopTabKey tabKey) const {
    const auto* panel = FindOpenPanel();
    return panel && panel->IsSelected(tabKey);
}

Task<> CashShopOpener::OpenAndFocusAsync(MerchandiseGroupKey groupKey, VisitCashShopSource source) {
    const Handle<UICashShopPanelPresenter> panel = co_await VisitAsync(source);
    if (!panel || !panel->TryFocusGroup(groupKey)) co_return;
    const MerchandiseGroupInfo group = (*_script.MerchandiseGroupTable)[groupKey];
    const MerchandisePackageInfo package = (*_script.MerchandisePackageTable)[_repo.GetPackageKeyToDisplay(groupKey)];
    // Type None has no popup address and would make GetAddress throw, so such a package stops at
    // the focused group.
    if (package.DetailPopupType != DetailPopupType::None && panel->ShowsDetails()) {
        co_await _detailPopupOpener.OpenAsync(group, package, StepButtons::Shown);
    }
}

Task<UICashShopPanelPresenter*> CashShopOpener::VisitAsync(VisitCashShopSource source) {
    auto* panel = FindOpenPanel();
    // Two visits at the same time await one push and so share one panel, but each still closes the
    // popups and begins its own visit.
    if (!panel) {
        // A second tap meanwhile waits for the same one.
        if (_opening.IsCompleted()) _opening = PushPanelAsync();
        panel = co_await _opening;
    }
    if (!panel) co_return nullptr;
    // What has led here would cover it, such as a package that the player cannot pay.
    _popupStack.CloseAll();
    // A failed opening never gets here and leaves the old context alone. The details popup logs
    // its product view later, so that falls into the new visit.
    _loggingContexts.BeginVisit(source);
    co_return panel;
}

UICashShopPanelPresenter* CashShopOpener::FindOpenPanel() const {
    // Only the active panel is looked at. If it is some other screen, the result is null, just as
    // with no panel at all.
    const SceneObject* panel = _panelOpener.PanelStack().GetActivePanel();
    return panel ? panel->GetComponent<UICashShopPanelPresenter>() : nullptr;
}

Task<UICashShopPanelPresenter*> CashShopOpener::PushPanelAsync() {
    // Lives until the coroutine ends, so the flag covers both the preparation and the push, and
    // the way out through the alert too.
    const Framework::LoadingFlagScope loading(_loadingFlag);
    co_await PrepareScriptsAsync();
    if (AlertIfEmpty()) co_return nullptr;
    co_return co_await _panelOpener.PushAsync<UICashShopPanelPresenter>("UICashShopPanel");
}

// What is on sale came with the login.
Task<> CashShopOpener::PrepareScriptsAsync() {
    co_await CommitAsync(_transactor, _cashShopApi.GetCashShopPurchaseInfoAsync());
    // An offer that cannot begin now is tried again next time.
    co_await _activateService.TryActivateReservedGroupsAsync();
}

bool CashShopOpener::AlertIfEmpty() const {
    const auto& groups = _repo.GroupAvailabilities();
    // One group to list is enough. No groups at all count as a failed request, while groups of
    // which none may be listed lead to the restocking alert.
    const bool isOpen =
        std::ranges::any_of(groups, [](const auto& group) { return group.second.ShouldShowGroupInList(); });
    if (!isOpen) {
        _alert.Pop(groups.empty() ? ErrorTextKeys::AlertServerRequestFailed
                                  : CashShopTextKeys::PreparingToRestockAlert);
    }
    return !isOpen;
}

}
