/*
 * Lists today's tours and takes the player from a cell to a running tour. A click opens the host's
 * popup, whose start button checks Pipos and tickets, then starts the tour or offers more tickets.
 * A tour already started takes precedence: the player is asked to enter it again or discard it.
 * Between these steps the code passes the host's key and looks the entry up afresh, because the
 * records can be replaced meanwhile.
 */
#include "Features/CityTour/Ways/Entry/UICityTourEntryPanelPresenter.h"

#include <algorithm>

#include "Base/Time/Calendar.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/CityTour/Ways/CityTourModeStartFlow.h"
#include "Features/CityTour/Ways/CityTourResultPopupOpener.h"
#include "Features/CityTour/Ways/CityTourRewardUtil.h"
#include "Features/CityTour/Ways/Entry/CityTourTickets.h"
#include "Features/CityTour/Ways/Entry/UICityTourEntryCellPresenter.h"
#include "Features/CityTour/Ways/Entry/UICityTourEntryPopupPresenter.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/System/IAlert.h"
#include "Game/Analytics/ContentsPlay/ContentsPlayPlugins.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Records/Cities/CityTourRecords.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CityTourApi.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UICityTourEntryPanelPresenter> registeredUICityTourEntryPanelPresenter;

// Turns a UTC time in milliseconds into the device's local time. Local hours 0 to 11 take the
// before-noon text, 12 to 23 the after-noon one.
std::string TimeOnTheDevice(const TextRepo& texts, UtcTime time) {
    const DateTime local = DateTime::FromMilliseconds(time.GetValue(), DateTimeKind::Utc).ToLocalTime();
    const TextKey half(local.Date().Hour < 12 ? "$client.CityTour.BeforeNoonFormat"
                                              : "$client.CityTour.AfterNoonFormat");
    return TextRepoUtils::Format(texts, half, local.ToString("hh:mm"));
}

}

void UICityTourEntryPanelPresenter::OnAwake() {
    // Starts with no items; LoadContents sets the real count once the hosts are known.
    _gridView->Initialize(0, [this](GridView&, int index, int, int) { return GetCell(index); });
    // A cell's state depends on the tickets owned, so the shown cells are filled again when the
    // count changes.
    _ticketChanges = _display->TourTicketCount.Subscribe([this](Ticket) { _gridView->RefreshAllShownItems(); });
}

void UICityTourEntryPanelPresenter::LoadContents() {
    std::vector<const CityTourEntryRecord*> entries;
    for (const CityTourEntryRecord& entry : *_entries) entries.push_back(&entry);
    // Orders by the numeric value of the state. The sort is stable, so entries in the same state
    // keep the order of the record set.
    std::ranges::stable_sort(entries, {}, &CityTourEntryRecord::State);
    _hosts.clear();
    // Cell index i stands for the host at _hosts[i], so the item count below has to match this
    // vector.
    for (const CityTourEntryRecord* entry : entries) _hosts.push_back(entry->UserInfoRecord.Mid());
    // The reset is shown as the moment the calendar's next day begins.
    _resetTimeText->Text = TextRepoUtils::Format(*_texts, CityTourTextKeys::ResetCityTourTimeFormat,
                                                 TimeOnTheDevice(*_texts, _calendar->GetBeginTimeOfTomorrow()));
    _gridView->SetItemCount(static_cast<int>(_hosts.size()));
    _gridView->RefreshAllShownItems();
}

// A linear search by host key. The pointer leads into the record set, so look it up again after a
// wait instead of holding it across one.
const CityTourEntryRecord* UICityTourEntryPanelPresenter::Find(Mid host) const {
    const auto found = std::ranges::find(*_entries, host, [](const auto& entry) { return entry.UserInfoRecord.Mid(); });
    return found == _entries->end() ? nullptr : &*found;
}

ListViewItem* UICityTourEntryPanelPresenter::GetCell(int index) {
    // Null tells the grid that there is no cell here, both for an index out of range and for a
    // host who has left the list.
    if (index < 0 || index >= std::ssize(_hosts)) return nullptr;
    const CityTourEntryRecord* entry = Find(_hosts[static_cast<std::size_t>(index)]);
    if (!entry) return nullptr;
    ListViewItem& item = _gridView->NewListViewItem();
    auto& cell = *item.GetComponent<UICityTourEntryCellPresenter>();
    // The click callback is set along with the injection, not at each fill. Both must precede
    // LoadContents, which reads the cell's injected tickets.
    if (item.InjectOnce(*_container)) {
        cell.Init([this](Mid host) { HandleOnClickCityTourEntryCell(host); });
    }
    cell.LoadContents(*entry);
    return &item;
}

void UICityTourEntryPanelPresenter::HandleOnClickCityTourEntryCell(Mid host) {
    const CityTourEntryRecord* entry = Find(host);
    // A completed tour does not react to a click, nor does a host who is gone from the list.
    if (!entry || entry->IsComplete()) return;
    // One is running after a way there that failed. It is paid, and would be lost to another.
    if (ShowReenterPopupIfExistProgressCityTour()) return;
    _flow.Run([=, this] { return OpenCityTourEntryPopup(host); });
}

Task<> UICityTourEntryPanelPresenter::OpenCityTourEntryPopup(Mid host) {
    auto* popup = co_await IfAlive(
        *this, PopupViews::OpenAsync<UICityTourEntryPopupPresenter>(*_popupOpener, "UICityTourEntryPopup"));
    // Looked up after the wait, as the list may have changed while the popup was opening.
    const CityTourEntryRecord* entry = Find(host);
    if (entry) {
        // The popup keeps this callback and may outlive the panel, so it holds a handle that is
        // tested before use, and the host's key in place of the entry.
        popup->LoadContents(*entry, [self = Handle(this), host] {
            if (self) self->HandleOnClickCityTourStart(host);
        });
    }
}

void UICityTourEntryPanelPresenter::HandleOnClickCityTourStart(Mid host) {
    const CityTourEntryRecord* entry = Find(host);
    // Checked again here, because the entry may have gone or been completed while the popup was
    // open.
    if (!entry || entry->IsComplete()) return;
    // Comes before the ticket check, so a player without Pipos gets this message and is not sent
    // to buy tickets first.
    if (_pipos->Count() == 0) return _alert->Pop(CityTourTextKeys::NotExistPipoMessage);
    // Copied out, so the flow below does not depend on the entry staying in place.
    const Ticket price = entry->NeedTicket;
    _flow.Run([=, this] {
        const bool isEnough = _tickets->IsEnough(price);
        return isEnough ? EnterCityTourAsync(host, CityTourRun::First) : _tickets->AskAndMoveAsync(price);
    });
}

// Serves both a first entry and a return; the run value tells the start flow which it is. A host
// no longer listed gives an empty task and nothing starts.
Task<> UICityTourEntryPanelPresenter::EnterCityTourAsync(Mid host, CityTourRun run) {
    const CityTourEntryRecord* entry = Find(host);
    if (!entry) return {};
    Framework::PopupStack& popups = _popupOpener->PopupStack();
    // The callback captures the popup stack and not this panel, so closing the popups does not
    // need the panel to be alive.
    return _startFlow->StartAsync(entry->Guid, entry->UserInfoRecord, run, [&popups] { popups.CloseAll(); });
}

// Looks for the first entry in the Started state and asks about that one. The true result means
// that the question was handed to the flow, not that the player has answered.
bool UICityTourEntryPanelPresenter::ShowReenterPopupIfExistProgressCityTour() {
    const auto started = std::ranges::find(*_entries, CityTourState::Started, &CityTourEntryRecord::State);
    if (started == _entries->end()) return false;
    const Mid host = started->UserInfoRecord.Mid();
    _flow.Run([=, this] { return AskToReenterAsync(host); });
    return true;
}

// The first button enters the same tour as a repeat run, without going through the ticket check of
// a first start. The second discards it.
Task<> UICityTourEntryPanelPresenter::AskToReenterAsync(Mid host) {
    const auto popup = _commonPopupOpener->Open(FormattedTextKey(CityTourTextKeys::AskReenterCityTourTitle));
    popup.ShowDescription(FormattedTextKey(CityTourTextKeys::AskReenterCityTourDesc))
        .ShowWarning(FormattedTextKey(CityTourTextKeys::AskReenterCityTourWarning));
    using enum Framework::CommonPopupResult;
    const auto choice =
        co_await IfAlive(*this, popup
                                    .ShowActionButtonWithClose(FormattedTextKey(CityTourTextKeys::AskReenterCityTourOK),
                                                               FormattedTextKey(TermTextKeys::Cancel))
                                    .WaitWithCancelAsync());
    if (choice == Action1) co_await EnterCityTourAsync(host, CityTourRun::Again);
    // Whoever leaves the question by any other way than its buttons is asked again.
    if (choice == Action2) co_await DiscardAsync(host);
}

// Gives the tour up on the server, then shows whatever rewards the answer holds before the cells
// are redrawn.
Task<> UICityTourEntryPanelPresenter::DiscardAsync(Mid host) {
    const auto [answer, commits] =
        co_await IfAlive(*this, CommitAsync(*_transactor, _cityTourApi->DiscardCityTourAsync(host)));
    const RewardGroup found = CityTourRewardUtil::CollectRewardGroup(*answer.Response);
    // An answer without rewards opens no result popup.
    if (!found.IsEmpty()) co_await IfAlive(*this, _results->PromptAsync(found));
    // Fills the shown cells from the current records; the order and number of hosts stay as
    // LoadContents set them.
    _gridView->RefreshAllShownItems();
}

void UICityTourEntryPanelPresenter::Describe(ComponentRecord<UICityTourEntryPanelPresenter>& record) {
    using Self = UICityTourEntryPanelPresenter;
    record.Fields<&Self::_gridView, &Self::_resetTimeText>();
    record.Injects<&Self::_entries, &Self::_pipos, &Self::_texts, &Self::_calendar, &Self::_display, &Self::_alert,
                   &Self::_popupOpener, &Self::_commonPopupOpener, &Self::_tickets, &Self::_startFlow, &Self::_results,
                   &Self::_cityTourApi, &Self::_transactor, &Self::_container>();
}

}
