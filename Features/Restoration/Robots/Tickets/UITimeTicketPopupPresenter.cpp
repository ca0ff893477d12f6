/*
 * Lets the player shorten a timed task with tickets or end it with crystals. LoadContents must
 * come first, as the other methods work on the servant it stores. A tap on a ticket either uses it
 * at once or opens the tooltip to choose a count. Both ways meet in UseTimeTicketItemAsync, which
 * may ask about wasted time and then refreshes the view. When the work is over, the popup closes
 * and the end flow starts.
 */
#include "Features/Restoration/Robots/Tickets/UITimeTicketPopupPresenter.h"

#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/Keys/TimerTextKeys.h"
#include "Data/Texts/TimeSpanFormatter.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Restoration/Robots/CleanRobotWorkEndFlow.h"
#include "Features/Restoration/Robots/Tickets/UITimeTicketOneOrMaxUseTooltip.h"
#include "Features/Restoration/Robots/Tickets/UITimeTicketUseTargetInfoPresenter.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Widgets/Prices/UIElementTimePrice.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Village/CleanRobots.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UITimeTicketPopupPresenter> registeredUITimeTicketPopupPresenter;
}

// Meant for one call per popup, because AddCells appends cells without removing earlier ones.
void UITimeTicketPopupPresenter::LoadContents(std::shared_ptr<ITimeTicketServant> servant) {
    _servant = std::move(servant);
    // Info is not null here, as the tooltip is loaded whenever it is shown.
    _useTooltip->Init(
        [this](int count) { _flow.Run([=, this] { return UseTimeTicketItemAsync(*_useTooltip->Info(), count); }); });
    HideTooltip();
    _crystalPrice->SetTimePriceCalculator(&_servant->GetTimePriceCalculator());
    RefreshTimeRelateInfo();
    AddCells();
}

void UITimeTicketPopupPresenter::RefreshTimeRelateInfo() {
    _targetInfo->LoadContents(*_servant);
    _crystalPrice->StartUpdate(_servant->GetFromTo().To());
}

void UITimeTicketPopupPresenter::AddCells() {
    auto tickets = _functionalItemTable->GetItems(FunctionalDefinitionGroup::TimeTicket);
    // Shortest tickets come first, and those of equal length keep the order of the table.
    std::ranges::stable_sort(tickets, {}, &FunctionalItemInfo::GetDecreaseSeconds);
    for (const FunctionalItemInfo* ticket : tickets) {
        auto& cell = Templates::Instantiate(*_cellTemplate, _cellRoot.Get(), *_diContainer);
        cell.Owner().SetActive(true);
        // The count is read before the cell is added, so the first cell has a stripe, the second
        // has none and the third has one again.
        cell.LoadContents(*ticket, (*_inventory)[ticket->Key], _cells.Count() % 2 == 0 ? Stripe::Shown : Stripe::Hidden,
                          [this](auto& tapped) { HandleOnUseTimeTicketItem(tapped); });
        _cells.Set(ticket->Key, cell);
    }
}

Milliseconds UITimeTicketPopupPresenter::TimeLeft() const {
    return _servant->GetFromTo().To() - ClockUtils::Now(*_clock);
}

void UITimeTicketPopupPresenter::HandleOnUseTimeTicketItem(UITimeTicketItemCellPresenter& cell) {
    // Must be read before the tooltip is hidden below. A second tap on the same ticket then closes
    // the tooltip and does not open it again.
    const bool wasShown = _useTooltip->Owner().IsActiveSelf() && _useTooltip->IsLoadedItem(cell.ItemKey());
    HideTooltip();
    const FunctionalItemInfo& info = (*_functionalItemTable)[cell.ItemKey()];
    // A single ticket that covers the rest leaves nothing to choose. With 200 seconds left a
    // 300-second ticket is used directly, while with 400 left the tooltip opens.
    if (Milliseconds(info.GetDecreaseSeconds()) >= TimeLeft()) {
        _flow.Run([&] { return UseTimeTicketItemAsync(info, 1); });
    } else if (!wasShown) {
        ShowTooltip(cell.ItemKey());
    }
}

void UITimeTicketPopupPresenter::ShowTooltip(FunctionalItemKey item) {
    _useTooltip->Owner().SetActive(true);
    _useTooltip->LoadContents(_cells[item]->GetTransform(), (*_functionalItemTable)[item], _servant->GetFromTo().To(),
                              (*_inventory)[item]);
}

// Switching it off also cancels its scheduled refresh through OnDisable.
void UITimeTicketPopupPresenter::HideTooltip() { _useTooltip->Owner().SetActive(false); }

Task<> UITimeTicketPopupPresenter::UseTimeTicketItemAsync(const FunctionalItemInfo& info, int count) {
    if (IsComplete()) co_return LeaveAlreadyCompleted();
    // The time that would be wasted. Two tickets of 300 seconds with 500 left give 100, which is
    // over a minute and needs a yes; with 560 left they give 40 and go through.
    const Milliseconds excess = Milliseconds(info.GetDecreaseSeconds() * count) - TimeLeft();
    if (excess > Seconds::_1Minute && !co_await IfAlive(*this, AskOverUseAsync(excess))) co_return;
    // He may have thought about it for long.
    if (IsComplete()) co_return LeaveAlreadyCompleted();
    // Waiting for the request gives the popup time to close, and the lines after it need the
    // members.
    co_await IfAlive(*this, _servant->UseTicketAsync(info.Key, count));
    UITimeTicketItemCellPresenter& cell = *_cells[info.Key];
    // Read from the inventory again rather than subtracted, so the cell shows what the records
    // hold after the commit.
    cell.UpdateAmount((*_inventory)[info.Key]);
    // The servant now reports a new end time, which the target info and the crystal price have to
    // follow.
    RefreshTimeRelateInfo();
    if (IsComplete()) co_return co_await LeaveAndGoOnAsync();
    if (!cell.HasItem()) {
        HideTooltip();
    } else if (_useTooltip->Owner().IsActiveSelf()) {
        // Loads the open tooltip again with the new end time and amount. With 300-second tickets,
        // 1000 seconds left and enough owned, the largest count goes from 3 to 2 after one is
        // used.
        ShowTooltip(info.Key);
    }
}

Task<bool> UITimeTicketPopupPresenter::AskOverUseAsync(Milliseconds excess) {
    // Above one hour the general formatter is used; up to and including one hour, the minute text.
    const std::string time = excess > Seconds::_1Hour
                                 ? _formatter->Format(excess, TimeSpanFormatStyle::WithUnitOptionalSeconds)
                                 : FormatTimeSpan(excess, (*_textRepo)[TimerTextKeys::WithUnitFull_Min]);
    return _commonPopups->OpenYesNoPopupAsync(TimeTicketTextKeys::AskOverUseTimeTicketWarning_Title,
                                              Format(TimeTicketTextKeys::AskFormatOverUseTimeTicketWarning_Desc, time));
}

void UITimeTicketPopupPresenter::HandleOnClickImmediatelyComplete() {
    if (IsComplete()) return LeaveAlreadyCompleted();
    // Computed at the tap from whole seconds, rounded down, so 90.7 seconds left are priced as 90.
    const Crystal price = _servant->GetTimePriceCalculator().CalculateTimePrice(TimeLeft().FloorToSeconds());
    // A true result ends the tap before any request is made.
    if (_notEnoughOpener->CheckAndAlertNotEnoughCrystal(price)) return;
    _flow.Run([this] { return CompleteImmediatelyAsync(); });
}

Task<> UITimeTicketPopupPresenter::CompleteImmediatelyAsync() {
    co_await IfAlive(*this, _servant->CompleteImmediatelyAsync());
    co_await LeaveAndGoOnAsync();
}

Task<> UITimeTicketPopupPresenter::LeaveAndGoOnAsync() {
    // The service and the id are taken out first, because this popup and its servant may be gone
    // after the exit.
    CleanRobotWorkEndFlow& workEndFlow = *_workEndFlow;
    const CleanRobotGuid robot = _servant->GetCleanRobotRecord().Id();
    co_await _popupExit->ExitAsync();
    // Starts after the popup has closed, so the two do not overlap.
    workEndFlow.RunAsync(robot);
}

// For work that ended by itself while the popup was open. No ticket or crystal is spent, and the
// end flow is not started from here.
void UITimeTicketPopupPresenter::LeaveAlreadyCompleted() {
    _popupExit->ExitAsync();
    _alert->Pop(TimeTicketTextKeys::AlertAlreadyTimeCompleted);
}

void UITimeTicketPopupPresenter::Describe(ComponentRecord<UITimeTicketPopupPresenter>& record) {
    using Self = UITimeTicketPopupPresenter;
    // The servant and the cells are not listed, since LoadContents provides them.
    record
        .Fields<&Self::_targetInfo, &Self::_crystalPrice, &Self::_cellRoot, &Self::_cellTemplate, &Self::_useTooltip>();
    record.Operations<&Self::HandleOnClickImmediatelyComplete>();
    record.Injects<&Self::_inventory, &Self::_functionalItemTable, &Self::_textRepo, &Self::_formatter, &Self::_clock,
                   &Self::_popupExit, &Self::_alert, &Self::_commonPopups, &Self::_notEnoughOpener, &Self::_workEndFlow,
                   &Self::_diContainer>();
}

}
