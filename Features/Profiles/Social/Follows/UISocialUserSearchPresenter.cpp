/*
 * Runs the search for one player and shows the outcome as a list of at most one row. OnSearch
 * compares the text with the last search, with the shown result and with the player himself before
 * it asks the server. Each outcome goes through Show, which sets the record, the list, the state
 * and the clear button together. A new search or a reset cancels the one under way, so that a late
 * answer can't replace what is shown by then.
 */
#include "Features/Profiles/Social/Follows/UISocialUserSearchPresenter.h"

#include "Base/Numbers/RegexPatterns.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Core/Text.h"
#include "Engine/Tasks/Await.h"
#include "Features/Profiles/Social/Follows/UISocialUserSearchCellPresenter.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Openers/VillageModes.h"
#include "Model/Records/RecordCollection.h"
#include "Network/Player/SocialApi.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

void UISocialUserSearchPresenter::OnAwake() {
    _listView->Initialize(0, [this](ListView& list, int index) { return OnGetItemByIndex(list, index); });
}

// Cancelling isn't enough: tokens of a cancelled source are cancelled from the start, and the next
// search would drop its own answer. So a fresh source takes its place.
void UISocialUserSearchPresenter::StopSearching() {
    _search.CancelAndDispose();
    _search = {};
}

void UISocialUserSearchPresenter::Reset() {
    StopSearching();
    _inputField->SetText("");
    // Lets the same text be searched for again after a reset.
    _prevSearchUserText.clear();
    Show(std::nullopt, SearchState::Nothing);
}

void UISocialUserSearchPresenter::OnValueChanged() {
    // A result keeps the button, even when the field was emptied by hand.
    _clearButton->SetActive(!_inputField->Text().empty() || _searchUserInfoRecord);
}

void UISocialUserSearchPresenter::OnSearch() {
    const std::string text(Trim(_inputField->Text()));
    // The same text is asked for once, also while its answer is awaited or when nobody was found.
    if (text == _prevSearchUserText) return;
    if (_searchUserInfoRecord && _searchUserInfoRecord->ToNameAndSerialTag() == text) return;
    _prevSearchUserText = text;
    StopSearching();
    if (auto player = TryGetPlayer(text)) return Show(std::move(player), SearchState::Found);
    SearchAsync(text, _search.Token());
}

// Of the player himself, nobody has to be asked.
std::optional<UserInfoRecord> UISocialUserSearchPresenter::TryGetPlayer(const std::string& text) const {
    const UserInfoRecord player = _records->ToUserInfoRecord();
    // The name alone isn't enough: the text has to equal name and number together.
    const bool isHim =
        MatchesPattern(text, RegexPatterns::UserNameWithSerialTagPatterns()) && player.ToNameAndSerialTag() == text;
    return isHim ? std::optional(player) : std::nullopt;
}

Task<> UISocialUserSearchPresenter::SearchAsync(std::string text, CancellationToken token) {
    const auto answer = co_await _socialApi->SearchUserInSocialPanelAsync(std::move(text));
    // Throws if the search was replaced or the component destroyed in the meantime, before a
    // member is touched.
    token.ThrowIfRequested();
    if (answer->userinfos().empty()) co_return Show(std::nullopt, SearchState::NotFound);
    Show(UserInfoRecord(answer->userinfos(0)), SearchState::Found);
}

void UISocialUserSearchPresenter::Show(std::optional<UserInfoRecord> user, SearchState state) {
    // Comes before the calls to the list, because OnGetItemByIndex reads the record to fill the
    // row.
    _searchUserInfoRecord = std::move(user);
    _listView->SetItemCount(_searchUserInfoRecord ? 1 : 0);
    // From one found player to another the count stays 1, so the row has to be refreshed to take
    // the new record.
    _listView->RefreshAllShownItems();
    _searchFSMController->SetStateWithoutTransition(static_cast<int>(state));
    OnValueChanged();
}

ListViewItem* UISocialUserSearchPresenter::OnGetItemByIndex(ListView& list, int index) {
    if (index != 0 || !_searchUserInfoRecord) return nullptr;
    ListViewItem& item = list.NewListViewItem();
    // Has to come before LoadContents, where the cell already uses its injected _visitInfo.
    item.InjectOnce(*_container);
    item.GetComponent<UISocialUserSearchCellPresenter>()->LoadContents(*_searchUserInfoRecord,
                                                                       [this](Mid) { HandleOnClickVisit(); });
    return &item;
}

void UISocialUserSearchPresenter::HandleOnClickVisit() {
    if (_featureLock->IsLocked(FeatureType::VisitCity)) return _alert->Pop(TutorialTextKeys::AlertFeatureLocked);
    _visiting.Run([this] {
        return WaitForEnd(
            _visits->CheckAndGoAsync(_searchUserInfoRecord->Mid(), _searchUserInfoRecord->WorldId(), {}, ResetUI::Yes));
    });
}

void UISocialUserSearchPresenter::Describe(ComponentRecord<UISocialUserSearchPresenter>& record) {
    using Self = UISocialUserSearchPresenter;
    record.Fields<&Self::_listView, &Self::_searchFSMController, &Self::_inputField, &Self::_clearButton>();
    record.Operations<&Self::OnSearch, &Self::OnValueChanged, &Self::HandleOnClickClear>();
    record.Injects<&Self::_socialApi, &Self::_records, &Self::_featureLock, &Self::_alert, &Self::_visits,
                   &Self::_container>();
}

namespace {
const RegisterComponent<UISocialUserSearchPresenter> registeredUISocialUserSearchPresenter;
}

}
