/*
 * Runs the purchase of a block in sets, paid in season mileage or in plain block mileage. Loading
 * fixes the block, the currency and the price, works out how many sets can be paid and places the
 * slider. The plus and minus buttons only move the slider, and its change event leads to
 * OnChangeMultiple, which renews the count, the total and the buttons together. Each way out
 * settles the result before the popup leaves, and OnDestroy settles it as Closed if nothing else
 * did.
 */
#include "Features/Gacha/Mileage/UIMileageShopBlockPurchasePopupPresenter.h"

#include <algorithm>

#include "Base/Interface/Texts.h"
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Tables/Gacha/SpecialBlockGachaTables.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Gacha/Blocks/Shop/SpecialBlockGachaShopPanelOpener.h"
#include "Features/Gacha/Mileage/MileagePrice.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/Widgets/Currencies/ShowTopCurrencyListBehaviour.h"
#include "Framework/Widgets/Currencies/UITopCurrencyList.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Framework/Widgets/UICommonSettings.h"
#include "Game/Openers/Flows.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Rules/Payments/EnoughChecker.h"
#include "Game/Rules/Time/SeasonCurrencyService.h"
#include "Model/Records/Currencies/SeasonCurrencyRecordSet.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CashShopApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

using Result = MileageShopBlockPurchasePopupResult;

void UIMileageShopBlockPurchasePopupPresenter::OnAwake() {
    // The slider counts whole sets, so the cast to int below loses nothing.
    _slider->WholeNumbers = true;
    _slider->OnValueChanged.AddListener(
        [this](float value) { OnChangeMultiple(static_cast<int>(value), PriceChange::Counted); });
}

void UIMileageShopBlockPurchasePopupPresenter::OnDestroy() {
    // The callbacks of the tween hold this object, so it must not run on after the object is gone.
    _counting.Kill();
    _sounds->Stop(_countingSound, SoundStop::AllowFadeOut);
    // Releases whoever still waits for the result. After a purchase this changes nothing, since
    // the first result stands.
    _result.TrySetResult(Result::Closed);
}

void UIMileageShopBlockPurchasePopupPresenter::Load(Form form, SpecialBlockMachineKey machine, BlockKey block,
                                                    int countOfSet) {
    _machineKey = machine;
    _blockKey = block;
    _countOfSet = countOfSet;
    const auto* season = _seasonCurrencyService->TryGetSeasonBlockMileageInfo(machine);
    // An empty key stands for plain block mileage; the price, the balance, the icon and the
    // request all follow from it.
    _seasonKey = season ? std::optional(season->Key) : std::nullopt;
    _blockMileagePrice = _seasonCurrencyService->GetBlockMileagePrice(block, _seasonKey);
    _formStates->SetStateWithoutTransition(static_cast<int>(form));
    _blockIcon->LoadContents(ItemKey(block));
    // In the shop form the button stays hidden even when the machines are unlocked.
    _machineButton->SetActive(form == Form::FillBlock && _featureLock->IsUnlocked(FeatureType::SpecialBlockGacha));
    ShowCurrency();
}

void UIMileageShopBlockPurchasePopupPresenter::ShowCurrency() {
    _seasonCurrencyIcon->LoadContents(_seasonKey);
    _topCurrencyList->UpdateFlag(_seasonKey ? UICurrencyType::SeasonBlockMileage : UICurrencyType::BlockMileage);
    // Expose can give null, so the season is passed on only when there is a list to take it.
    if (auto* list = _topCurrencyList->Expose(); list && _seasonKey) list->SetSeasonBlockMileage(*_seasonKey);
}

void UIMileageShopBlockPurchasePopupPresenter::LoadContents(SpecialBlockMachineKey machine, BlockKey block,
                                                            int countOfSet) {
    // Has to come first, because the maximum is worked out from the price and the size of the set
    // that it stores.
    Load(Form::Shop, machine, block, countOfSet);
    _possibleMaxMultiple = GetPossibleMaxMultiply();
    SetSlider(_possibleMaxMultiple, 1);
}

void UIMileageShopBlockPurchasePopupPresenter::LoadContentsAsFillBlock(SpecialBlockMachineKey machine, BlockKey block,
                                                                       int requireCount,
                                                                       PurchaseBlockEnterSource source) {
    const auto& pool = (*_pools)[(*_machines)[machine].GachaPoolKey];
    const auto row = std::ranges::find(pool, block, &SpecialBlockGachaPoolInfo::BlockKey);
    // A set is as large as the count in the block's row of the pool, or a single block if the pool
    // has no such row.
    Load(Form::FillBlock, machine, block, row == pool.end() ? 1 : row->Count);
    // Two limits apply here: with 1500 sets within reach and a _maxAmount of 999, the maximum is
    // 999. The shop form has only the first limit.
    _possibleMaxMultiple = std::min(_maxAmount, GetPossibleMaxMultiply());
    _requireCountText->Text = TextRepoUtils::Format(*_textRepo, MileageShopTextKeys::RequireCountFormat, requireCount);
    SetSlider(_possibleMaxMultiple, GetFirstMultiple(requireCount, source));
}

// Rounds down to whole sets. At 30 for a block, sets of 5 and 400 owned, a set costs 150 and 400 /
// 150 gives 2. A price of zero gives 0 and so avoids a division by zero.
int UIMileageShopBlockPurchasePopupPresenter::GetPossibleMaxMultiply() const {
    const std::int64_t price = _blockMileagePrice.GetValue() * _countOfSet;
    const std::int64_t owned = _seasonKey ? (*_seasonCurrencies)[*_seasonKey] : _wallet->BlockMileage.GetValue();
    return price > 0 ? static_cast<int>(owned / price) : 0;
}

int UIMileageShopBlockPurchasePopupPresenter::GetFirstMultiple(int requireCount,
                                                               PurchaseBlockEnterSource source) const {
    // Rounds up so that the sets cover the need: 12 blocks in sets of 5 give (12 + 4) / 5 = 3.
    const int needed = (requireCount + _countOfSet - 1) / _countOfSet;
    switch (source) {
        case PurchaseBlockEnterSource::FillOthersBlock: return 1;
        // It is all or nothing: if 3 sets are needed and only 2 can be paid, the slider begins at
        // 1, not at 2. The lower bound of 1 serves a requirement of zero.
        case PurchaseBlockEnterSource::FillMyBlock: return _possibleMaxMultiple >= needed ? std::max(needed, 1) : 1;
    }
    // Reached by a source that none of the cases names.
    ThrowOutOfRange("source", static_cast<int>(source));
}

// The range never falls below one set, so a player who can pay for none still sees the price of
// one. Both buttons are disabled then, and the purchase is refused on the click.
void UIMileageShopBlockPurchasePopupPresenter::SetSlider(int maximum, int value) {
    _slider->MinValue = 1;
    _slider->MaxValue = static_cast<float>(std::max(maximum, 1));
    OnChangeMultiple(value, PriceChange::AtOnce);
}

void UIMileageShopBlockPurchasePopupPresenter::OnChangeMultiple(int multiple, PriceChange change) {
    // The former multiple is kept for the comparison below, which tells whether the price moves at
    // all and in which direction.
    const int before = std::exchange(_currentMultiple, multiple);
    _minusButton->Interactable = multiple > 1;
    _plusButton->Interactable = multiple < _possibleMaxMultiple;
    // At 30 for a block, sets of 5 and a multiple of 3, this is 30 * 15 = 450.
    _currentTotalPrice = _blockMileagePrice * (_countOfSet * multiple);
    // A count that is still running is finished first, so that two of them never write the price
    // at once and the sound it uses is not replaced under it.
    _counting.Complete();
    if (change == PriceChange::Counted && multiple != before) {
        CountPrice(_currentTotalPrice, multiple > before);
    } else {
        SetPrice(_currentTotalPrice);
    }
    _currentCountText->Text = std::to_string(_countOfSet * multiple);
    // Done without notice, because a notice would call this method again through the listener from
    // OnAwake.
    _slider->SetValueWithoutNotify(static_cast<float>(multiple));
}

void UIMileageShopBlockPurchasePopupPresenter::CountPrice(BlockMileage total, bool isMore) {
    using namespace Framework::SoundEventNames;
    _countingSound = _sounds->Create(isMore ? MileageShopQuantityUp : MileageShopQuantityDown);
    _sounds->Play(_countingSound);
    // Starts from the price on the screen, which SetPrice stores at each step, and runs to the new
    // total. As each step goes through SetPrice, the colour turns where the counted price passes
    // what the player can pay: with 400 owned, on the way from 300 to 450.
    _counting = TweenValue<std::int64_t>([this] { return _currentTweenPrice.GetValue(); },
                                         [this](std::int64_t now) { SetPrice(BlockMileage(now)); }, total.GetValue(),
                                         _priceTweenDuration);
    _counting.SetEase(Ease::Linear).SetTarget(*this).OnComplete([this] {
        _sounds->Stop(_countingSound, SoundStop::AllowFadeOut);
    });
}

void UIMileageShopBlockPurchasePopupPresenter::SetPrice(BlockMileage price) {
    _currentTweenPrice = price;
    SetText(_totalPriceText, price);
    _totalPriceText->Color = CanPay(price) ? Color::White : Framework::UICommonSettings::Default().NotEnoughColor;
}

bool UIMileageShopBlockPurchasePopupPresenter::CanPay(BlockMileage price) const {
    return _enoughChecker->Check(MileagePrice(_seasonKey, price));
}

void UIMileageShopBlockPurchasePopupPresenter::HandleOnClickMinusButton() {
    // Goes through the slider with notice, so a click takes the same path as a drag. The button is
    // disabled at 1, which keeps the value from falling to 0.
    _slider->SetValue(static_cast<float>(_currentMultiple - 1));
}
void UIMileageShopBlockPurchasePopupPresenter::HandleOnClickPlusButton() {
    _slider->SetValue(static_cast<float>(_currentMultiple + 1));
}

void UIMileageShopBlockPurchasePopupPresenter::HandleOnClickPurchaseButton() {
    // Checks the full total and not _currentTweenPrice, which may still be on its way to it.
    if (!CanPay(_currentTotalPrice)) return _alert->Pop(MileageShopTextKeys::InsufficientBlockMileageMessage);
    _flow.Run([this] { return BuyAsync(); });
}

Task<> UIMileageShopBlockPurchasePopupPresenter::BuyAsync() {
    // The season can end while the popup is open, so it is checked once more before the request is
    // made.
    if (_seasonKey && !_seasonCurrencyService->IsAvailable(*_seasonKey)) {
        co_return co_await IfAlive(*this, TellSeasonIsOverAsync());
    }
    const ItemUpdateCommitResult bought = co_await IfAlive(*this, RequestAsync());
    // Has to be set before the exit, or OnDestroy could settle the result as Closed.
    _result.TrySetResult(Result::Purchased);
    // Not awaited, so the popup does not stay open until the reward has been shown.
    _rewards->RunBlockRewardAsync(bought.FilterOutBlockRewards(*_itemDetails));
    co_await _popupExit->ExitAsync();
}

// Chooses the request by the currency and joins the answer with the commits into one result. The
// last argument is the number of sets, not of blocks: for 3 sets of 5 it is 3.
Task<ItemUpdateCommitResult> UIMileageShopBlockPurchasePopupPresenter::RequestAsync() {
    if (_seasonKey) {
        const auto [answer, commits] = co_await IfAlive(
            *this, CommitAsync(*_transactor, _cashShopApi->BuyBlockBySeasonBlockMileageAsync(
                                                 *_seasonKey, _machineKey, _blockKey, _currentMultiple)));
        co_return ItemUpdateCommitResult(answer.Response->itemupdateresult(), commits);
    }
    const auto [answer, commits] = co_await IfAlive(
        *this,
        CommitAsync(*_transactor, _cashShopApi->BuyBlockByBlockMileageAsync(_machineKey, _blockKey, _currentMultiple)));
    co_return ItemUpdateCommitResult(answer.Response->itemupdateresult(), commits);
}

Task<> UIMileageShopBlockPurchasePopupPresenter::TellSeasonIsOverAsync() {
    co_await IfAlive(*this, _commonPopupOpener->Open(MileageShopTextKeys::ExpiredSeasonBlockMileageTitle)
                                .ShowDescription(MileageShopTextKeys::ExpiredSeasonBlockMileageReenterMessage)
                                .ShowCloseButton(TermTextKeys::OK)
                                .WaitAsync());
    // Set only after the notice has been closed, so the caller goes on when the player has seen
    // it.
    _result.TrySetResult(Result::ExpiredSeason);
    co_await _popupExit->ExitAsync();
}

void UIMileageShopBlockPurchasePopupPresenter::HandleOnClickGoToGachaMachine() {
    _flow.Run([this] {
        // Opening the panel is not awaited; the result is set and the popup leaves in the
        // meantime.
        _shopPanelOpener->OpenAsync(_machineKey);
        _result.TrySetResult(Result::GoToGachaMachine);
        return _popupExit->ExitAsync();
    });
}

// A new member has to join the right list: handles and adjustable numbers the fields, services the
// injects, click handlers the operations. A service left out would keep its null.
void UIMileageShopBlockPurchasePopupPresenter::Describe(
    ComponentRecord<UIMileageShopBlockPurchasePopupPresenter>& record) {
    using Self = UIMileageShopBlockPurchasePopupPresenter;
    record.Fields<&Self::_formStates, &Self::_blockIcon, &Self::_currentCountText, &Self::_requireCountText,
                  &Self::_totalPriceText, &Self::_topCurrencyList, &Self::_minusButton, &Self::_plusButton,
                  &Self::_slider, &Self::_seasonCurrencyIcon, &Self::_machineButton, &Self::_priceTweenDuration,
                  &Self::_maxAmount>();
    record.Injects<&Self::_machines, &Self::_pools, &Self::_seasonCurrencyService, &Self::_seasonCurrencies,
                   &Self::_wallet, &Self::_enoughChecker, &Self::_itemDetails, &Self::_featureLock, &Self::_cashShopApi,
                   &Self::_transactor, &Self::_rewards, &Self::_shopPanelOpener, &Self::_commonPopupOpener,
                   &Self::_popupExit, &Self::_alert, &Self::_sounds, &Self::_textRepo>();
    record.Operations<&Self::HandleOnClickMinusButton, &Self::HandleOnClickPlusButton,
                      &Self::HandleOnClickPurchaseButton, &Self::HandleOnClickGoToGachaMachine>();
}

namespace {
// Its construction during static initialisation registers the component, so no other code has to
// refer to it.
const RegisterComponent<UIMileageShopBlockPurchasePopupPresenter> registeredUIMileageShopBlockPurchasePopupPresenter;
}

}
