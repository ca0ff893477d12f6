/*
 * Declares the purchase popup and the state that its handlers share. One of the two load methods
 * has to run before the player can do anything, since the slider, the totals and the request
 * depend on the key, the price and the size of the set stored there. Amounts come in two units:
 * multiples count sets, while the number shown to the player counts blocks, and _countOfSet
 * converts between them.
 */
#pragma once

#include <optional>

#include "Base/Records/Price.h"
#include "Engine/Interface/Slider.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Sound/SoundInstance.h"
#include "Engine/Tasks/OneFlow.h"
#include "Engine/Tweens/Tween.h"
#include "Features/Gacha/Fwd.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Openers/Attractions.h"

namespace Nimb::Data {
struct SeasonCurrencyInfo;
}
namespace Nimb::Framework {
class SimpleFSMController;
class SoundPlayer;
class UISeasonCurrencyIconPresenter;
}

namespace Nimb::Game {

class CommonPopupOpener;

// Sells blocks for mileage in sets, as large as those that a draw gives. Opened for a building, it begins with as many
// sets as that lacks.
class UIMileageShopBlockPurchasePopupPresenter : public Component {
public:
    void LoadContents(SpecialBlockMachineKey machine, BlockKey block, int countOfSet);
    void LoadContentsAsFillBlock(SpecialBlockMachineKey machine, BlockKey block, int requireCount,
                                 PurchaseBlockEnterSource source);
    // May be called before or after the popup is done, as the task belongs to a result that is
    // settled once.
    Task<MileageShopBlockPurchasePopupResult> WaitForResult() const { return _result.GetTask(); }

    void HandleOnClickMinusButton();
    void HandleOnClickPlusButton();
    void HandleOnClickPurchaseButton();
    void HandleOnClickGoToGachaMachine();

    void OnAwake() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIMileageShopBlockPurchasePopupPresenter>& record);

private:
    // The order matters: the value is cast to an int and used as the state of _formStates, so Shop
    // is 0 and FillBlock is 1.
    enum class Form { Shop, FillBlock };
    // Counted lets the price run to its new value with a sound, as when the slider moves; AtOnce
    // sets it silently, as on loading.
    enum class PriceChange { AtOnce, Counted };

    void Load(Form form, SpecialBlockMachineKey machine, BlockKey block, int countOfSet);
    void ShowCurrency();
    // How many sets the player can pay.
    int GetPossibleMaxMultiply() const;
    // Relies on _possibleMaxMultiple and _countOfSet, so both must be set before the call.
    int GetFirstMultiple(int requireCount, PurchaseBlockEnterSource source) const;
    void SetSlider(int maximum, int value);
    void OnChangeMultiple(int multiple, PriceChange change);
    void CountPrice(BlockMileage total, bool isMore);
    void SetPrice(BlockMileage price);
    bool CanPay(BlockMileage price) const;
    Task<> BuyAsync();
    Task<ItemUpdateCommitResult> RequestAsync();
    Task<> TellSeasonIsOverAsync();

    Handle<Framework::SimpleFSMController> _formStates;
    Handle<Framework::UIContentsLoaderItemInfo> _blockIcon;
    Handle<UIText> _currentCountText, _requireCountText, _totalPriceText;
    Handle<Framework::ShowTopCurrencyListBehaviour> _topCurrencyList;
    Handle<Selectable> _minusButton, _plusButton;
    Handle<Slider> _slider;
    Handle<Framework::UISeasonCurrencyIconPresenter> _seasonCurrencyIcon;
    // Hidden while the machines are locked.
    Handle<SceneObject> _machineButton;
    // The same for a small and a large change of price, so large ones count faster.
    float _priceTweenDuration = 0.3f;
    // Of sets, for a building.
    int _maxAmount = 999;

    // These are borrowed, not owned, and stay null until they are injected.
    const SpecialBlockGachaMachineTable* _machines = nullptr;
    const SpecialBlockGachaPoolTable* _pools = nullptr;
    const SeasonCurrencyService* _seasonCurrencyService = nullptr;
    const SeasonCurrencyRecordSet* _seasonCurrencies = nullptr;
    const WalletRecord* _wallet = nullptr;
    const EnoughChecker* _enoughChecker = nullptr;
    const IRewardItemDetails* _itemDetails = nullptr;
    const Framework::IFeatureLock* _featureLock = nullptr;
    Network::ICashShopApi* _cashShopApi = nullptr;
    Transactor* _transactor = nullptr;
    IRewardReceiveFlow* _rewards = nullptr;
    SpecialBlockGachaShopPanelOpener* _shopPanelOpener = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::SoundPlayer* _sounds = nullptr;
    const TextRepo* _textRepo = nullptr;

    SpecialBlockMachineKey _machineKey;
    std::optional<SeasonCurrencyKey> _seasonKey;
    BlockKey _blockKey;
    // Of a single block.
    BlockMileage _blockMileagePrice;
    int _countOfSet = 1;
    // The maximum is 0 when not even one set can be paid, while the current multiple is still 1
    // then.
    int _possibleMaxMultiple = 0, _currentMultiple = 1;
    // The first is what the purchase costs, the second what the screen shows; they differ while
    // the price is counting.
    BlockMileage _currentTotalPrice, _currentTweenPrice;
    Tween _counting;
    SoundInstance _countingSound;
    CompletionSource<MileageShopBlockPurchasePopupResult> _result;
    OneFlow _flow;
};

}
