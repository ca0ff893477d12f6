/*
 * Shows what the coin fountain pays at each step of happiness, one row per step of the table, in a
 * popup with a list. The popup looks up the village's level when it starts, then sizes the list
 * and scrolls it. The list calls back into ProvideItem for its rows, and each row is injected
 * before its texts are filled from the table.
 */
#include "Features/Production/Fountain/UICoinFountainSupplyDetailCell.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Buildings/HappinessPointDataTable.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Data/Texts/TimeSpanFormatter.h"
#include "Engine/Interface/ListView.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

void UICoinFountainSupplyDetailCell::LoadContents(const Data::HappinessPointData& step) {
    // The point text may be missing from a cell, but the description is used without a check and
    // has to be there.
    TrySetText(_requiredPointText, step.HappinessPoint.ToString());
    const std::string period = _timeSpanFormatter->Format(*_blockPieceSupplyPeriod, TimeSpanFormatStyle::WithUnitFull);
    _descriptionText->Text = TextRepoUtils::Format(*_textRepo, CoinFountainTextKeys::FormatCoinSupply, period,
                                                   ToStringInCommaStyle(step.BlockPiece.GetValue()));
}

void UICoinFountainSupplyDetailCell::Describe(ComponentRecord<UICoinFountainSupplyDetailCell>& record) {
    using Self = UICoinFountainSupplyDetailCell;
    record.Fields<&Self::_requiredPointText, &Self::_newDot, &Self::_descriptionText>();
    record.Injects<&Self::_textRepo, &Self::_timeSpanFormatter, &Self::_blockPieceSupplyPeriod>();
}

void UICoinFountainSupplyDetailPopupBehaviour::OnStart() {
    // Has to be set before the list is, because ProvideItem compares each index with it. It is
    // read once, so the popup keeps this level while it is open.
    _currentLevel = _table->GetHappinessPointLevel(_happinessPointRecord->Get());
    _listView->Initialize(_table->Count(), [this](ListView&, int index) { return ProvideItem(index); });
    _listView->MoveToItem(_currentLevel, _focusOffset);
}

ListViewItem* UICoinFountainSupplyDetailPopupBehaviour::ProvideItem(int index) {
    constexpr int reached = 0, above = 1, below = 2;
    // The number picks the kind of list item. With the village at level 3, index 3 gives 0, index
    // 4 gives 1 and index 2 gives 2.
    const int look = index == _currentLevel ? reached : index > _currentLevel ? above : below;
    ListViewItem& item = _listView->NewListViewItem(look);
    // LoadContents reads the injected text repo, formatter and period, so injection has to come
    // first.
    item.InjectOnce(*_container);
    item.GetComponent<UICoinFountainSupplyDetailCell>()->LoadContents((*_table)[index]);
    return &item;
}

void UICoinFountainSupplyDetailPopupBehaviour::Describe(
    ComponentRecord<UICoinFountainSupplyDetailPopupBehaviour>& record) {
    using Self = UICoinFountainSupplyDetailPopupBehaviour;
    record.Fields<&Self::_listView, &Self::_focusOffset>();
    record.Injects<&Self::_container, &Self::_table, &Self::_happinessPointRecord>();
}

namespace {
const RegisterComponent<UICoinFountainSupplyDetailCell> registeredUICoinFountainSupplyDetailCell;
const RegisterComponent<UICoinFountainSupplyDetailPopupBehaviour> registeredUICoinFountainSupplyDetailPopupBehaviour;
}

}
