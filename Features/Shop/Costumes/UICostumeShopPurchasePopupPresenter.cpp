/*
 * Lists the costumes tried on, with their totals per currency, and lets the player drop some
 * before he pays. LoadContents keeps _costumes and the merged _prices in step, and rows, totals
 * and shortage checks all read from these two; a removal goes through LoadContents again. The
 * popup does not pay: BuyAsync checks each total and, if none falls short, hands the unowned
 * costumes over as the result, which the shop panel then purchases.
 */
#include "Features/Shop/Costumes/UICostumeShopPurchasePopupPresenter.h"

#include <algorithm>

#include "Base/Interface/Texts.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Shop/Costumes/CostumeShopPanelInstaller.h"
#include "Features/Shop/Costumes/CostumeShopPanelServant.h"
#include "Features/Shop/Costumes/WearingCostumeProvider.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Widgets/Currencies/ShowTopCurrencyListBehaviour.h"
#include "Framework/Widgets/Previews/UIContentsLoaderCostume.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Analytics/Shops/ShopLoggingContexts.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Game/Rules/Payments/EnoughChecker.h"

namespace Nimb::Game {

using Framework::Affordable;
using enum FailPurchaseCostumeItemReason;

namespace {

// Nothing for prices of which the shop has nothing to say. The server has the last word on them.
std::optional<FailPurchaseCostumeItemReason> ReasonFor(const Price& price) {
    // Season currencies are known by the type of their key, the others by comparison with one
    // particular item.
    if (price.Type.TryCast<SeasonCurrencyKey>()) return SeasonCurrency;
    if (price.Type == ItemKey(ItemCurrencyType::Crystal)) return Crystal;
    if (price.Type == ItemKey(ItemCurrencyType::BlockPiece)) return Coin;
    if (price.Type == ItemKey(ItemCurrencyType::CostumeMileage)) return CostumeMileage;
    return std::nullopt;
}

}

void UICostumeShopPurchaseCellPresenter::Init(std::function<void(CostumeItemKey)> onClickRemoveButton) {
    _onClickRemoveButton = std::move(onClickRemoveButton);
}

void UICostumeShopPurchaseCellPresenter::LoadContents(const StoreCostumeItemInfo& costume, bool isOwned,
                                                      bool isEnough) {
    _costumeItemKey = costume.CostumeItemKey;
    // State 1 for a costume that is still to be bought, 0 for an owned one.
    _simpleFSMController->SetStateWithoutTransition(!isOwned);
    _contentsLoaderCostume->LoadContents(_costumeItemKey);
    _costumeNameText->Text = (*_textRepo)[(*_costumeItemTable)[_costumeItemKey].Name];
    _price->LoadContents(costume.Price, isEnough ? Affordable::Yes : Affordable::No);
}

void UICostumeShopPurchaseCellPresenter::Describe(ComponentRecord<UICostumeShopPurchaseCellPresenter>& record) {
    using Self = UICostumeShopPurchaseCellPresenter;
    record.Fields<&Self::_simpleFSMController, &Self::_contentsLoaderCostume, &Self::_costumeNameText, &Self::_price>();
    record.Injects<&Self::_costumeItemTable, &Self::_textRepo>();
    record.Operations<&Self::HandleOnClickRemoveButton>();
}

void UICostumeShopPurchasePopupPresenter::Construct(CostumeShopEventBus& events) {
    // The shop panel raises this when the limited store ends. The popup then leaves without
    // handing over any costumes.
    _expiry = events.OnExpiredLimitedStore.Subscribe([this] { _popupExit->ExitAsync(); });
}

// Runs on opening and after each removal, so the view is logged each time. _costumes must be set
// first, since NotOwned reads it.
void UICostumeShopPurchasePopupPresenter::LoadContents(StoreCostumes costumes) {
    _costumes = std::move(costumes);
    _costumeShopLoggingContext->ViewCostumeItem(KeysOf(NotOwned()));
    _prices = _servant->MergePricesExceptOwned(_costumes);
    ShowRows();
    ShowTotals();
    _servant->UpdateTopCurrencyListFlag(*_topCurrencyListBehaviour);
}

void UICostumeShopPurchasePopupPresenter::ShowRows() {
    // Cells are added but not destroyed. After a removal that takes three costumes down to two,
    // the third cell is merely hidden, and it is used again if needed.
    while (_cells.size() < _costumes.size()) {
        auto& cell = Templates::Instantiate(*_originalCell, _cellRoot.Get(), *_container);
        cell.Init([this](CostumeItemKey key) { HandleOnRemoveItem(key); });
        _cells.emplace_back(cell);
    }
    for (std::size_t i = 0; i < _cells.size(); ++i) {
        _cells[i]->Owner().SetActive(i < _costumes.size());
        if (i >= _costumes.size()) continue;
        const StoreCostumeItemInfo& costume = _costumes[i];
        // By the sum of all, which is what he pays.
        const auto total = std::ranges::find(_prices, costume.Price.Type, &Price::Type);
        // With 100 crystals and two costumes at 60 each, the total of 120 is too much, so both
        // rows are marked as not affordable, though either one alone would be. Owned costumes are
        // not in the totals; if no total has the currency of a row, nothing is to be paid in it
        // and the row counts as affordable.
        _cells[i]->LoadContents(costume, _servant->IsOwned(costume.CostumeItemKey),
                                total == _prices.end() || _enoughChecker->Check(*total));
    }
}

void UICostumeShopPurchasePopupPresenter::ShowTotals() {
    // Unlike the rows, these cells are not created on demand: a total beyond the last cell is not
    // shown, so the template needs one for each currency that can come together.
    for (std::size_t i = 0; i < _priceCells.size(); ++i) {
        _priceCells[i]->Owner().SetActive(i < _prices.size());
        if (i >= _prices.size()) continue;
        _priceCells[i]->LoadContents(_prices[i], _enoughChecker->Check(_prices[i]) ? Affordable::Yes : Affordable::No);
    }
}

StoreCostumes UICostumeShopPurchasePopupPresenter::NotOwned() const {
    StoreCostumes wanted;
    std::ranges::copy_if(_costumes, std::back_inserter(wanted),
                         [this](const auto& costume) { return !_servant->IsOwned(costume.CostumeItemKey); });
    return wanted;
}

std::vector<CostumeItemKey> UICostumeShopPurchasePopupPresenter::KeysOf(const StoreCostumes& costumes) const {
    std::vector<CostumeItemKey> keys;
    for (const StoreCostumeItemInfo& costume : costumes) keys.push_back(costume.CostumeItemKey);
    return keys;
}

// He goes on in what he wears at home there, not without.
void UICostumeShopPurchasePopupPresenter::HandleOnRemoveItem(CostumeItemKey key) {
    _wearingCostumeProvider->Reset(key);
    std::erase_if(_costumes, [key](const auto& costume) { return costume.CostumeItemKey == key; });
    // The parameter is taken by value, so the vector is moved out and then back into the member,
    // and rows, prices and totals are all made anew.
    LoadContents(std::move(_costumes));
    // Prices leave out owned costumes, so they can be empty while owned rows remain. Then there is
    // nothing to buy, and the popup leaves.
    if (!_prices.empty()) return;
    _alert->Pop(CostumeShopTextKeys::NotExistPurchableCostumeItemMessage);
    _popupExit->ExitAsync();
}

void UICostumeShopPurchasePopupPresenter::HandleOnClickPurchaseButton() {
    _buying.Run([this] { return BuyAsync(); });
}

Task<> UICostumeShopPurchasePopupPresenter::BuyAsync() {
    // A copy of its own, so that the log below names what was asked for even if a row is removed
    // during the wait.
    const StoreCostumes wanted = NotOwned();
    _costumeShopLoggingContext->TryPurchase(KeysOf(wanted));
    // The order decides which shortage is told, and only the first one is: a player short of both
    // Crystal and Coin hears about Crystal. Prices for which ReasonFor gives nothing match no
    // reason here and pass on to the purchase.
    for (const auto reason : {SeasonCurrency, Crystal, Coin, CostumeMileage}) {
        const auto lacking = std::ranges::find_if(
            _prices, [&](const Price& price) { return ReasonFor(price) == reason && !_enoughChecker->Check(price); });
        if (lacking == _prices.end()) continue;
        const bool isGoing = co_await IfAlive(*this, TellShortageAsync(reason, *lacking));
        // No result is set and the popup stays open, so the player can remove something or try
        // again after a visit to the cash shop.
        co_return _costumeShopLoggingContext->FailPurchase(
            KeysOf(wanted), reason, isGoing ? AfterFailure::WentToCashShop : AfterFailure::StayedInShop);
    }
    // The result is set before the exit, so that the costumes are handed over before the popup
    // starts to close.
    _result.TrySetResult(wanted);
    co_await _popupExit->ExitAsync();
}

// The price is taken by value, because _prices may be replaced while the prompt is open. The
// answer is that of the prompt: true counts as having gone to the cash shop.
Task<bool> UICostumeShopPurchasePopupPresenter::TellShortageAsync(FailPurchaseCostumeItemReason reason, Price price) {
    const int missing = static_cast<int>(_enoughChecker->GetInsufficient(price));
    switch (reason) {
        case SeasonCurrency:
            co_return co_await _notEnoughOpener->PromptGotoCashShopAsync(price.Type.Cast<SeasonCurrencyKey>(), missing);
        case Crystal: co_return co_await _notEnoughOpener->PromptGotoCashShopAsync(CurrencyType::Crystal, missing);
        case Coin: co_return co_await _notEnoughOpener->PromptGotoCashShopAsync(CurrencyType::BlockPiece, missing);
        case CostumeMileage: break;
    }
    // Of the four reasons that BuyAsync passes, only CostumeMileage gets here. It has no prompt
    // for the cash shop, so the player is just told, and the failure is logged as StayedInShop.
    _alert->Pop(NotEnoughTextKeys::NotEnoughCostumeMileage);
    co_return false;
}

void UICostumeShopPurchasePopupPresenter::Describe(ComponentRecord<UICostumeShopPurchasePopupPresenter>& record) {
    using Self = UICostumeShopPurchasePopupPresenter;
    record.Fields<&Self::_cellRoot, &Self::_originalCell, &Self::_priceCells, &Self::_topCurrencyListBehaviour>();
    record.Injects<&Self::_popupExit, &Self::_alert, &Self::_notEnoughOpener, &Self::_enoughChecker, &Self::_servant,
                   &Self::_wearingCostumeProvider, &Self::_costumeShopLoggingContext, &Self::_container>();
    record.Construct(&Self::Construct);
    record.Operations<&Self::HandleOnClickPurchaseButton>();
}

namespace {
const RegisterComponent<UICostumeShopPurchaseCellPresenter> registeredUICostumeShopPurchaseCellPresenter;
const RegisterComponent<UICostumeShopPurchasePopupPresenter> registeredUICostumeShopPurchasePopupPresenter;
}

}
