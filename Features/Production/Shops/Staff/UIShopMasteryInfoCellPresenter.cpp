/*
 * Fills one row of the list of mastery levels with the points a team needs for a level and the
 * daily output of the shop at it. The need comes from the building's table row, the output from
 * the summarize service. The row remembers neither, so it has to be loaded again when it is reused
 * or the active level changes.
 */
#include "Features/Production/Shops/Staff/UIShopMasteryInfoCellPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Production/Shops/ShopProductionSummarizeService.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

std::string FormatDailyOutput(const TextRepo& texts, BlockPiece perDay) {
    return TextRepoUtils::Format(texts, ShopProductionTextKeys::ProduceBlockPieceAmountPer24HourFormat,
                                 ToStringInCommaStyle(perDay.GetValue()));
}

void UIShopMasteryInfoCellPresenter::LoadContents(const BuildingKey& buildingKey, Level targetLevel,
                                                  Level activatedLevel) {
    const auto index = static_cast<std::size_t>(targetLevel.ToIndex());
    _simpleFSMController->SetStateWithoutTransition(targetLevel == activatedLevel);
    SetText(_levelText, targetLevel);
    // The lookup with at() throws for a level beyond those the building lists, instead of reading
    // past the end.
    SetText(_masteryPointText, (*_shops)[buildingKey].MasteryApplyLv.at(index));
    // Asked for the level of this row, not for the one the team has now, and without the bonus
    // from talents.
    const auto shop = _summaries->GetShopProductionBaseInfo(buildingKey, targetLevel);
    SetText(_produceBlockPieceAmountPer24HourText, FormatDailyOutput(*_texts, shop.BlockPiecePer24Hour));
}

void UIShopMasteryInfoCellPresenter::Describe(ComponentRecord<UIShopMasteryInfoCellPresenter>& record) {
    using Self = UIShopMasteryInfoCellPresenter;
    record.Fields<&Self::_simpleFSMController, &Self::_levelText, &Self::_masteryPointText,
                  &Self::_produceBlockPieceAmountPer24HourText>();
    record.Injects<&Self::_shops, &Self::_summaries, &Self::_texts>();
}

namespace {
const RegisterComponent<UIShopMasteryInfoCellPresenter> registeredUIShopMasteryInfoCellPresenter;
}

}
