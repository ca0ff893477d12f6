/*
 * Shows one spent amount across a row of steps, with a marker on the step whose range holds it.
 * The page builds the scale from its items, reads the amount once and gives both to each cell. A
 * cell has to be loaded before its bar is set, because the bar needs the scale. Focus comes last,
 * when the marker it aims at has been placed.
 */
#include "Features/LiveOps/Events/Steps/UIEventSpendCurrencyPagePresenter.h"

#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"

namespace Nimb::Game {

void UIEventSpendCurrencyCellPresenter::SetProgressBar(float amount) {
    UIEventBubbleProgressCellPresenter::SetProgressBar(amount);
    // Runs for each cell, so a marker that no longer applies is also hidden. Find yields one
    // index, which leaves at most one marker in the row.
    _currencyUsed->Owner().SetActive(IsInRange(amount));
    if (!IsInRange(amount)) return;
    SetPosX(*_currencyUsed, FindPlaceX(amount));
    // The cast drops a fraction: 149.9 is shown as 149.
    _currencyUsedAmount->Text = ToText(static_cast<int>(amount));
}

void UIEventSpendCurrencyCellPresenter::Describe(ComponentRecord<UIEventSpendCurrencyCellPresenter>& record) {
    using Self = UIEventSpendCurrencyCellPresenter;
    record.Extends<UIEventBubbleProgressCellPresenter>();
    record.Fields<&Self::_currencyUsed, &Self::_currencyUsedAmount>();
}

void UIEventSpendCurrencyPagePresenter::LoadContents(const EventKey& eventKey) {
    LoadSteps(eventKey);
    // Without items there is no last one to ask, and Find would give -1, which is no cell.
    if (_items.empty()) return;
    const EventStepScale scale = ScaleOf(_items);
    const auto spent = static_cast<float>(_accountConditionChecker->GetProgress(_items.back().first->Key).Current);
    for (std::size_t i = 0; i < _items.size(); ++i) {
        CellAt(i).LoadContents(_items[i], scale, static_cast<int>(i), CommonTextKeys::FormatCount);
        CellAt(i).SetProgressBar(spent);
    }
    // With needs of 100, 300 and 600 and 200 spent, Find gives 1, so the second cell is focused.
    Focus(CellAt(static_cast<std::size_t>(scale.Find(spent))).Marker());
}

void UIEventSpendCurrencyPagePresenter::Describe(ComponentRecord<UIEventSpendCurrencyPagePresenter>& record) {
    using Self = UIEventSpendCurrencyPagePresenter;
    record.Fields<&Self::_scrollRect, &Self::_cellRoot, &Self::_cellTemplate>();
    record.Injects<&Self::_container, &Self::_eventMemberItemBuilder, &Self::_eventPanelServant,
                   &Self::_accountConditionChecker>();
}

namespace {
const RegisterComponent<UIEventSpendCurrencyCellPresenter> registeredUIEventSpendCurrencyCellPresenter;
const RegisterComponent<UIEventSpendCurrencyPagePresenter> registeredUIEventSpendCurrencyPagePresenter;
}

}
