/*
 * Declares the popup that asks the player to confirm a costume purchase, and the cell that shows
 * one costume in it. The popup gets its costumes through LoadContents, and a cell passes its key
 * to the callback given to Init when its remove button is clicked. A caller awaits GetResultAsync,
 * which yields the costumes to buy or nothing. Destroying the popup also completes that result, so
 * a caller isn't left waiting.
 */
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Shop/Costumes/CostumeShopItemCollection.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

class CostumeShopLoggingContext;
class CostumeShopPanelServant;
class EnoughChecker;
class WearingCostumeProvider;
struct CostumeShopEventBus;

// A costume that the player is about to buy, or has.
class UICostumeShopPurchaseCellPresenter : public Component {
public:
    void Init(std::function<void(CostumeItemKey)> onClickRemoveButton);
    void LoadContents(const StoreCostumeItemInfo& costume, bool isOwned, bool isEnough);
    // Calls the callback without a check, so Init must have run before the button can be clicked.
    void HandleOnClickRemoveButton() { _onClickRemoveButton(_costumeItemKey); }
    static void Describe(ComponentRecord<UICostumeShopPurchaseCellPresenter>& record);

private:
    // Shows the price in its second state.
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<Framework::UIContentsLoaderCostume> _contentsLoaderCostume;
    Handle<UIText> _costumeNameText;
    Handle<Framework::UIElementPrice> _price;
    const CostumeItemTable* _costumeItemTable = nullptr;
    const TextRepo* _textRepo = nullptr;
    // Names the costume this cell stands for, and is what the remove callback receives.
    CostumeItemKey _costumeItemKey;
    std::function<void(CostumeItemKey)> _onClickRemoveButton;
};

// Asks before the player pays for all that he has tried on. He can leave some of it.
class UICostumeShopPurchasePopupPresenter : public Component {
public:
    void LoadContents(StoreCostumes costumes);
    // What to buy. Nothing when the player leaves without it.
    Task<std::optional<StoreCostumes>> GetResultAsync() const { return _result.GetTask(); }

    void HandleOnClickPurchaseButton();
    // The Try form allows for a result that was given before the popup goes, as after a purchase.
    // The empty result is meant only for a popup that closes without an answer.
    void OnDestroy() override { _result.TrySetResult(std::nullopt); }
    static void Describe(ComponentRecord<UICostumeShopPurchasePopupPresenter>& record);

private:
    void Construct(CostumeShopEventBus& events);
    void ShowRows();
    void ShowTotals();
    void HandleOnRemoveItem(CostumeItemKey key);
    Task<> BuyAsync();
    // True when the player goes to get more.
    Task<bool> TellShortageAsync(FailPurchaseCostumeItemReason reason, Price price);
    std::vector<CostumeItemKey> KeysOf(const StoreCostumes& costumes) const;
    StoreCostumes NotOwned() const;

    Handle<Transform> _cellRoot;
    Handle<UICostumeShopPurchaseCellPresenter> _originalCell;
    std::vector<Handle<Framework::UIElementPrice>> _priceCells;
    Handle<Framework::ShowTopCurrencyListBehaviour> _topCurrencyListBehaviour;
    Framework::IPopupExit* _popupExit = nullptr;
    Framework::Alert* _alert = nullptr;
    INotEnoughOpener* _notEnoughOpener = nullptr;
    const EnoughChecker* _enoughChecker = nullptr;
    CostumeShopPanelServant* _servant = nullptr;
    WearingCostumeProvider* _wearingCostumeProvider = nullptr;
    CostumeShopLoggingContext* _costumeShopLoggingContext = nullptr;
    Container* _container = nullptr;
    std::vector<Handle<UICostumeShopPurchaseCellPresenter>> _cells;
    StoreCostumes _costumes;
    std::vector<Price> _prices;
    // The one source of the answer: GetResultAsync hands out its task, and OnDestroy completes it
    // if nothing else has.
    CompletionSource<std::optional<StoreCostumes>> _result;
    OneFlow _buying;
    Subscription _expiry;
};

}
