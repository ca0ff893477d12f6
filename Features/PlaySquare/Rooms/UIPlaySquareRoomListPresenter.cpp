/*
 * Shows either the paged list of rooms or the result of a search by code, in one grid. ShownRooms
 * picks the source: the search result if there is one, else the list of the room manager; Show
 * then sets the count and GetCell fills the rows from that same source. The last row of the full
 * list asks for the next page, while Reset drops the search and returns to the top. A search is
 * normalised, checked locally and then sent, and its answer counts only if the code is still the
 * latest.
 */
#include "Features/PlaySquare/Rooms/UIPlaySquareRoomListPresenter.h"

#include <algorithm>

#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Engine/Core/Text.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PlaySquare/Detail/PlayMapDetailPopupOpener.h"
#include "Features/PlaySquare/Panel/UIRefreshButtonPresenter.h"
#include "Features/PlaySquare/Rooms/PlaySquareEventBus.h"
#include "Features/PlaySquare/Rooms/TemporaryPlayMapInfoRecordSetRepo.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {

constexpr std::size_t roomCodeLength = 6;
constexpr std::string_view codeSign = "#";

// "AB12CD" passes, while "ab12cd" fails, so HandleOnSearch turns the text into capitals before it
// asks.
bool IsRoomCode(const std::string& text) {
    const auto isPart = [](char sign) { return (sign >= 'A' && sign <= 'Z') || (sign >= '0' && sign <= '9'); };
    return text.size() == roomCodeLength && std::ranges::all_of(text, isPart);
}

}

void UIPlaySquareRoomListPresenter::OnAwake() {
    _subscriptions += _refreshButton->OnRefresh.Subscribe([this] { RefreshRoomListAsync(false); });
    // A refused entry can mean that a room has changed, so the visible rows are loaded again,
    // whichever room it was.
    _subscriptions += _playSquareEventBus->OnNotifyCannotEnterRoom.Subscribe(
        [this](PlayRoomGuid) { _listView->RefreshAllShownItems(); });
    _clearButton->SetActive(false);
    // The grid starts with no items and learns here how to make them; Show, which sets the real
    // count, has to come after.
    _listView->Initialize(0, [this](GridView&, int index, int, int) { return GetCell(index); });
    Show(ListPosition::Reset);
}

const UIPlaySquareRoomListPresenter::Rooms& UIPlaySquareRoomListPresenter::ShownRooms() const {
    return _searchRoomInfoList ? *_searchRoomInfoList : _playSquareRoomManager->RoomList();
}

void UIPlaySquareRoomListPresenter::Show(ListPosition position) {
    const int count = static_cast<int>(ShownRooms().size());
    _listView->SetItemCount(count, position);
    // A new list can be as long as the old one, such as one search hit after another, so the
    // visible rows are reloaded even if the count stays the same.
    _listView->RefreshAllShownItems();
    _listFSMController->SetStateWithoutTransition(count > 0);
}

ListViewItem* UIPlaySquareRoomListPresenter::GetCell(int index) {
    const Rooms& rooms = ShownRooms();
    ListViewItem& shown = _listView->NewListViewItem();
    // Injection has to come before LoadContents, which uses the pipeline service injected into the
    // cell.
    shown.InjectOnce(*_container);
    auto& cell = *shown.GetComponent<UIPlayRoomListCellPresenter>();
    const auto& room = rooms.at(static_cast<std::size_t>(index));
    cell.LoadContents(room, _maps->Get(room->PlayMapGuid), [this](const auto& chosen) { OpenDetail(chosen); });
    cell.SetNetworkQuality(_playSquareRoomManager->GetNetworkQuality(room->ClusterName));
    const bool isLast = index + 1 == std::ssize(rooms);
    // Making the last row means that the player has reached the end, so the next page is fetched.
    // A search result has no further pages, and the manager tells when the full list has ended.
    if (isLast && !_searchRoomInfoList && !_playSquareRoomManager->IsRoomListEnd()) {
        _nextPage.Run([this] { return RefreshRoomListAsync(true); });
    }
    return &shown;
}

Task<> UIPlaySquareRoomListPresenter::RefreshRoomListAsync(bool isContinue) {
    co_await IfAlive(*this, _playSquareRoomManager->GetRoomListAsync(isContinue));
    // A refresh from the start also leaves a search. A further page that arrives during a search
    // is not shown now, but Reset brings it up later, since it reads the list of the manager.
    if (!isContinue) co_return Reset();
    if (!_searchRoomInfoList) Show(ListPosition::Kept);
}

void UIPlaySquareRoomListPresenter::Reset() {
    _prevSearchRoomPlayCodeText.clear();
    // Dropped before the text is cleared, so a change event with empty text finds no search and
    // does not call Reset again.
    _searchRoomInfoList.reset();
    _inputField->SetText("");
    Show(ListPosition::Reset);
}

void UIPlaySquareRoomListPresenter::HandleOnFocusInputField(bool isFocused) {
    const std::string& code = _inputField->Text();
    // Focusing an empty field puts "#" there with the caret behind it; leaving it with nothing
    // else typed takes the sign away, so the field counts as empty again.
    if (isFocused && code.empty()) {
        _inputField->SetText(std::string(codeSign));
        _inputField->SetCaretPosition(1);
    }
    if (!isFocused && code == codeSign) _inputField->SetText("");
}

void UIPlaySquareRoomListPresenter::HandleOnValueChanged(std::string text) {
    _clearButton->SetActive(!text.empty());
    if (text.empty() && _searchRoomInfoList) Reset();
    if (text.empty()) return;
    // Players type or paste the sign that stands there already.
    const std::size_t signs = std::min(text.find_first_not_of(codeSign), text.size());
    if (signs == codeSign.size()) return;
    // The caret moves by as much as the front grows or shrinks: "ABC" with the caret at 3 becomes
    // "#ABC" with 4, and "##ABC" with 5 becomes "#ABC" with 4. The text is set without notice so
    // that this handler is not called for its own change.
    const int caret = _inputField->CaretPosition() + static_cast<int>(codeSign.size()) - static_cast<int>(signs);
    _inputField->SetTextWithoutNotify(std::string(codeSign) + text.substr(signs));
    _inputField->SetCaretPosition(caret);
}

void UIPlaySquareRoomListPresenter::HandleOnSearch(std::string) {
    // The field is read instead of the argument. " #ab12cd " becomes "#AB12CD" here and "AB12CD"
    // once the sign is cut off.
    std::string code = ToUpper(Trim(_inputField->Text()));
    if (code.starts_with(codeSign)) code.erase(0, codeSign.size());
    if (Utf16Length(code) < roomCodeLength) {
        return _alert->Pop(PlaySquareTextKeys::ErrorSearchPlayRoomCodeInputShortLengthAlertText);
    }
    // The same code twice in a row is not searched again. The new one is stored even if it turns
    // out malformed below, so a late answer to an earlier search is dropped.
    if (std::exchange(_prevSearchRoomPlayCodeText, code) == code) return;
    // Codes that are too long or hold other characters cannot match, so they show an empty result
    // without a request.
    if (!IsRoomCode(code)) return SetSearchRoomList({});
    SearchAsync(code);
}

Task<> UIPlaySquareRoomListPresenter::SearchAsync(std::string playCode) {
    const auto answer = co_await IfAlive(*this, _multiPlayApi->SearchMultiModePlayRoomByCodeAsync(playCode));
    // The player may look for something else by now.
    if (_prevSearchRoomPlayCodeText != playCode) co_return;
    // The maps go in before the rooms are shown, because GetCell looks up the map of each room by
    // its guid.
    _maps->AddOrUpdate(answer->playmapinfo());
    Rooms found;
    for (const auto& room : answer->playroominfo()) found.push_back(std::make_shared<PlayRoomInfoRecord>(room));
    SetSearchRoomList(std::move(found));
}

// An empty result is still a result: it shows the state for no rooms, whereas a reset optional
// brings back the full list.
void UIPlaySquareRoomListPresenter::SetSearchRoomList(Rooms rooms) {
    _searchRoomInfoList = std::move(rooms);
    Show(ListPosition::Reset);
}

void UIPlaySquareRoomListPresenter::OpenDetail(const IPlaySquareRoomManager::Room& room) {
    _detail->OpenAsync(room, _maps->Get(room->PlayMapGuid));
}

void UIPlaySquareRoomListPresenter::Describe(ComponentRecord<UIPlaySquareRoomListPresenter>& record) {
    using Self = UIPlaySquareRoomListPresenter;
    record.Fields<&Self::_listView, &Self::_inputField, &Self::_clearButton, &Self::_listFSMController,
                  &Self::_refreshButton>();
    record.Injects<&Self::_container, &Self::_playSquareRoomManager, &Self::_detail, &Self::_maps,
                   &Self::_playSquareEventBus, &Self::_multiPlayApi, &Self::_alert>();
    record.Operations<&Self::HandleOnSearch, &Self::HandleOnValueChanged, &Self::HandleOnFocusInputField,
                      &Self::HandleOnClickClear>();
}

namespace {
const RegisterComponent<UIPlaySquareRoomListPresenter> registeredUIPlaySquareRoomListPresenter;
}

}
