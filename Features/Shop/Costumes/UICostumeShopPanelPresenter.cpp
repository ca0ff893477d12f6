/*
 * Runs the panel in which costumes are tried on and bought. A tab decides which list is in sight;
 * a click in a list or on the Pipo changes the shared wearing provider, and ShowTriedOn then
 * brings the chosen keys, the preview and the purchase button in line with it. The purchase button
 * starts BuyAsync, which asks in one popup, pays through the servant and ends in a second popup.
 * Construct has to run before all this, since it sets the callbacks and the first _list.
 */
#include "Features/Shop/Costumes/UICostumeShopPanelPresenter.h"

#include <algorithm>

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Shop/Costumes/CostumeShopPanelInstaller.h"
#include "Features/Shop/Costumes/CostumeShopPanelServant.h"
#include "Features/Shop/Costumes/CostumeShopRedDotFlagRepo.h"
#include "Features/Shop/Costumes/UICostumeShopPipoPresenter.h"
#include "Features/Shop/Costumes/UICostumeShopPurchasePopupPresenter.h"
#include "Features/Shop/Costumes/UICostumeShopTabListPresenter.h"
#include "Features/Shop/Costumes/WearingCostumeProvider.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Framework/Widgets/Costumes/UICostumeItemListPresenter.h"
#include "Framework/Widgets/Currencies/ShowTopCurrencyListBehaviour.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"
#include "Game/Analytics/Shops/ShopLoggingContexts.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Openers/Screens.h"
#include "Game/Popups/CommonPopupOpener.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UICostumeShopPanelPresenter> registeredUICostumeShopPanelPresenter;

// Players see no store of the first type.
int IndexOf(ItemStoreShopType type) { return static_cast<int>(type) - static_cast<int>(ItemStoreShopType::Limited); }

}

// Reads the fields and injected services, such as _lists and _wearingCostumeProvider, so both must
// be filled before it runs. The lists and the Pipo's slots share one click callback, so a costume
// can be taken off from either place.
void UICostumeShopPanelPresenter::Construct(Framework::GlobalEventBus& events, CostumeShopLoggingContext& logContext) {
    const auto choose = [this](CostumeItemKey key) { HandleOnClickCostumeItem(key); };
    _tabListPresenter->Init([this](const CostumeShopTab& tab) { HandleOnChangeTab(tab); });
    _pipoPresenter->Init(choose);
    for (const auto& list : _lists) {
        list->Init(choose);
        list->SetOverrideSortMethod([this](auto keys) { return _servant->Sort(std::move(keys)); });
        list->SetHairFashionKey(_wearingCostumeProvider->GetCurrentHairFashionKey());
    }
    // ShowTriedOn and HandleOnClosePanel use _list without a test, so it must point to a list even
    // before the first tab change. There has to be at least one list: front() of an empty vector
    // is undefined.
    _list = _lists.front();
    _closedPanels = events.OnPanelClose.Subscribe([this](const std::string& panel) { HandleOnClosePanel(panel); });
    logContext.Visit(VisitCostumeShopSource::CostumeShopButton);
}

// The currency flag is updated after any panel closes, the list only after the cash shop, since
// its cells ask the servant anew whether a price can be paid.
void UICostumeShopPanelPresenter::HandleOnClosePanel(const std::string& panel) {
    _servant->UpdateTopCurrencyListFlag(*_topCurrencyListBehaviour);
    // The player may have bought what he lacked.
    if (panel == "UICashShopPanel") _list->RefreshCostumeItemList(_selectedCostumeItemKeys);
}

void UICostumeShopPanelPresenter::LoadContents(bool selectFirstTab) {
    // Renewed first, because the tabs, the offers and the keys of each tab are all looked up in
    // this collection.
    _servant->RefreshItemCollection();
    _tabListPresenter->LoadContents(selectFirstTab);
    ShowTriedOn();
    _servant->UpdateTopCurrencyListFlag(*_topCurrencyListBehaviour);
}

void UICostumeShopPanelPresenter::Show(CostumeItemKey key) {
    const StoreCostumeItemInfo* offer = _servant->GetItemCollection().TryGet(key);
    if (!offer) return;
    // The tab comes before the focus: HandleOnChangeTab replaces _list, and the focus is meant for
    // the list of the new tab.
    _tabListPresenter->SelectTab(offer->StoreKey, offer->Category);
    _list->SetFocus(key);
}

void UICostumeShopPanelPresenter::HandleOnChangeTab(const CostumeShopTab& tab) {
    // Limited gives 0, and so the first state and the first list. A type before Limited gives -1,
    // which turns into a huge size_t below, where at() throws instead of reading outside the
    // vector.
    const int index = IndexOf(tab.Store.ShopType);
    _simpleFSMController->SetStateWithoutTransition(index);
    _list = _lists.at(static_cast<std::size_t>(index));
    _titleText->Text = (*_textRepo)[tab.Store.Title];
    if (tab.Store.ShopType == ItemStoreShopType::Limited) ShowLimitedStore(tab.Store);
    _list->LoadContents(tab.Category, _servant->GetItemCollection().GetCostumeItemKeys(tab.Store.Key, tab.Category),
                        _selectedCostumeItemKeys);
}

void UICostumeShopPanelPresenter::ShowLimitedStore(const ItemStoreInfo& store) {
    const auto period = store.TryGetFromTo();
    if (!period) return;
    // Set to one second past the end: a period that ends at 12:00:00 gives 12:00:01. A store
    // without a period sets no timer.
    _limitedTimer->SetTimer(period->To() + Milliseconds(1000), {}, [this] { HandleOnExpiredLimitedStoreAsync(); });
}

Task<> UICostumeShopPanelPresenter::HandleOnExpiredLimitedStoreAsync() {
    // The purchase popup exits on this event, so it is raised before the notice opens; otherwise
    // the player could go on buying from the ended store behind it.
    _costumeShopEventBus->OnExpiredLimitedStore();
    using Keys = CostumeShopTextKeys;
    co_await IfAlive(*this, _commonPopupOpener->Open(Keys::ExpiredLimitedStoreTitle)
                                .ShowDescription(Keys::ExpiredLimitedStoreMessage)
                                .ShowActionButton(TermTextKeys::OK)
                                .WaitAsync());
    // Must come before the reload, where ShowTriedOn drops the chosen keys that are no longer
    // worn.
    _servant->UnEquipExpiredLimitedCostumes();
    LoadContents(true);
}

// A key is added only when it is not found, so the vector holds no duplicates.
void UICostumeShopPanelPresenter::HandleOnClickCostumeItem(CostumeItemKey key) {
    const auto isChosen = std::ranges::find(_selectedCostumeItemKeys, key) != _selectedCostumeItemKeys.end();
    if (isChosen) {
        _wearingCostumeProvider->Reset(key);
        std::erase(_selectedCostumeItemKeys, key);
    } else {
        _wearingCostumeProvider->Equip(key);
        _selectedCostumeItemKeys.push_back(key);
        _pipoPresenter->PlayPipoRandomAnimation();
    }
    // Checked before the list is refreshed, so that a cell loaded again already finds its flag
    // checked and hides the dot.
    _costumeShopRedDotFlagRepo->SetCheck(key);
    ShowTriedOn();
}

void UICostumeShopPanelPresenter::ShowTriedOn() {
    // Putting on one costume can displace another. With A chosen, a click on B first gives {A, B};
    // if the provider no longer wears A, {B} is left. The list marks its cells by these keys, so
    // this comes before the refresh.
    std::erase_if(_selectedCostumeItemKeys,
                  [this](CostumeItemKey key) { return !_wearingCostumeProvider->IsEquip(key); });
    _pipoPresenter->LoadContents();
    _list->RefreshCostumeItemList(_selectedCostumeItemKeys);
    const auto tried = _servant->GetPurchasableCostumeItemKeys();
    // State 1 if at least one costume is still to be paid for. With nothing tried on any_of gives
    // false, and so state 0.
    _purchaseButtonFSMController->SetStateWithoutTransition(
        std::ranges::any_of(tried, [this](CostumeItemKey key) { return !_servant->IsOwned(key); }));
}

// May contain owned costumes; the purchase popup sorts those out itself. Keys without an offer are
// left out.
StoreCostumes UICostumeShopPanelPresenter::ListTriedOn() const {
    StoreCostumes costumes;
    for (const CostumeItemKey key : _servant->GetPurchasableCostumeItemKeys()) {
        if (const auto* offer = _servant->GetItemCollection().TryGet(key)) costumes.push_back(*offer);
    }
    return costumes;
}

void UICostumeShopPanelPresenter::HandleOnClickPurchaseButton() {
    const auto tried = _servant->GetPurchasableCostumeItemKeys();
    // The empty case has to be tested first, since all_of is true for an empty range and would
    // tell the player that he owns everything.
    if (tried.empty()) return _alert->Pop(CostumeShopTextKeys::NotExistWearCostumeItemMessage);
    if (std::ranges::all_of(tried, [this](CostumeItemKey key) { return _servant->IsOwned(key); })) {
        return _alert->Pop(CostumeShopTextKeys::AlreadyOwnedCostumeItemMessage);
    }
    _buying.Run([this] { return BuyAsync(); });
}

// The waits go through IfAlive because the panel may be destroyed meanwhile, and the steps after
// them use its members.
Task<> UICostumeShopPanelPresenter::BuyAsync() {
    auto wanted = co_await IfAlive(*this, AskAsync());
    // No answer means no purchase, but costumes removed in the popup have already been reset in
    // the shared provider, so the view has to catch up.
    if (!wanted) co_return ShowTriedOn();
    co_await IfAlive(*this, _servant->PurchaseAsync(std::move(*wanted)));
    if (co_await IfAlive(*this, CelebrateAsync()) == CostumePurchaseCompletePopupResult::GoToMypoCustomize) {
        // The panel is being left, so nothing is reloaded on this path. The opener is optional;
        // without it the panel just closes.
        _panelExit->ExitAsync();
        if (_mypoCustomizePopupOpener) _mypoCustomizePopupOpener->OpenAsync({});
        co_return;
    }
    // The provider is refreshed before LoadContents, which shows what it wears. The current tab is
    // then selected again although it has not changed, since HandleOnChangeTab is where the list
    // gets its keys from the renewed collection.
    _wearingCostumeProvider->Refresh();
    LoadContents(false);
    _tabListPresenter->ForceSelectCurrentTab();
}

Task<std::optional<StoreCostumes>> UICostumeShopPanelPresenter::AskAsync() {
    const std::string address = "UICostumeShopPurchasePopup";
    const SceneObject* popup = co_await IfAlive(*this, _popupOpener->OpenAsync(address, *_container));
    auto& view = PopupViews::Find<UICostumeShopPurchasePopupPresenter>(popup, address);
    view.LoadContents(ListTriedOn());
    // This wait needs no IfAlive of its own: no member is used after it, and BuyAsync wraps the
    // whole call.
    co_return co_await view.GetResultAsync();
}

Task<CostumePurchaseCompletePopupResult> UICostumeShopPanelPresenter::CelebrateAsync() {
    const std::string address = "UICostumeShopPurchaseCompletePopup";
    const SceneObject* popup = co_await IfAlive(*this, _popupOpener->OpenAsync(address, *_container));
    auto& view = PopupViews::Find<UICostumeShopPurchaseCompletePopupPresenter>(popup, address);
    view.LoadContents();
    co_return co_await view.GetResultAsync();
}

void UICostumeShopPanelPresenter::Describe(ComponentRecord<UICostumeShopPanelPresenter>& record) {
    using Self = UICostumeShopPanelPresenter;
    record
        .Fields<&Self::_simpleFSMController, &Self::_purchaseButtonFSMController, &Self::_lists, &Self::_limitedTimer,
                &Self::_titleText, &Self::_tabListPresenter, &Self::_pipoPresenter, &Self::_topCurrencyListBehaviour>();
    record
        .Injects<&Self::_container, &Self::_servant, &Self::_wearingCostumeProvider, &Self::_costumeShopRedDotFlagRepo,
                 &Self::_costumeShopEventBus, &Self::_panelExit, &Self::_popupOpener, &Self::_commonPopupOpener,
                 &Self::_alert, &Self::_textRepo, &Self::_mypoCustomizePopupOpener>();
    record.Construct(&Self::Construct);
    record.Operations<&Self::HandleOnClickPurchaseButton>();
}

}
