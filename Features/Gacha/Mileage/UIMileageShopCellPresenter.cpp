/*
 * Fills a cell of the mileage shop with a block, the size of its set and the price of the whole
 * set, and keeps what a click has to report. Init supplies the callbacks and LoadContents the
 * values, and both have to run before the first click.
 */
#include "Features/Gacha/Mileage/UIMileageShopCellPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/Gacha/Mileage/MileagePrice.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Currencies/UISeasonCurrencyPresenter.h"
#include "Framework/Widgets/Elements/UIElementEnoughText.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Flows/Rewards/UIBlockUnlockCellPresenter.h"
#include "Game/Rules/Payments/EnoughChecker.h"
#include "Model/Records/Blocks/BlockUnlockInfoRecord.h"

namespace Nimb::Game {

void UIMileageShopCellPresenter::Init(std::function<void(BlockKey)> onClickDetail, OnPurchase onClickPurchase) {
    _onClickDetail = std::move(onClickDetail);
    _onClickPurchase = std::move(onClickPurchase);
}

void UIMileageShopCellPresenter::LoadContents(const std::optional<SeasonCurrencyKey>& season, BlockKey block,
                                              int countOfSet, BlockMileage price) {
    _blockKey = block;
    _countOfSet = countOfSet;
    // At 30 for a block and a set of 5 this is 150, the sum that is both checked and shown.
    const BlockMileage ofSet = price * countOfSet;
    // Determined once and kept for the click, so a change of the balance shows only after the cell
    // is loaded again.
    _isEnough = _enoughChecker->Check(MileagePrice(season, ofSet));
    _blockCell->LoadContents(block, 0, false);
    _price->LoadContents(ofSet, _isEnough ? Framework::Affordable::Yes : Framework::Affordable::No);
    _seasonCurrencyIcon->LoadContents(season);
    _ownedMark->SetActive(_unlocked->IsUnlocked(block));
    _setAmount->LoadContents(countOfSet);
    // The bool serves as the number of the state: false gives 0 and true gives 1.
    _fsmController->SetStateWithoutTransition(_isEnough);
}

void UIMileageShopCellPresenter::Describe(ComponentRecord<UIMileageShopCellPresenter>& record) {
    using Self = UIMileageShopCellPresenter;
    record.Fields<&Self::_fsmController, &Self::_blockCell, &Self::_seasonCurrencyIcon, &Self::_price,
                  &Self::_ownedMark, &Self::_setAmount>();
    record.Injects<&Self::_enoughChecker, &Self::_unlocked>();
    record.Operations<&Self::HandleOnClick, &Self::HandleOnClickDetail>();
}

namespace {
// Registers the component during static initialisation.
const RegisterComponent<UIMileageShopCellPresenter> registeredUIMileageShopCellPresenter;
}

}
