/*
 * Feeds the inherited list from two sources, the server's recommendations and the results of a
 * search. The recommendations are kept after the first answer, so Reset can go back to them
 * without a request. Requests, resets and maps set from outside all raise _searchCount, and an
 * answer is shown only if its number is still the current one. Both sources end in LoadContents,
 * which starts the list anew.
 */
#include "Features/PlaySquare/Lists/UIPlaySquareSearchableMapListPresenter.h"

#include <algorithm>

#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Data/Texts/SearchWords.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PlaySquare/Panel/UIRefreshButtonPresenter.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Network/World/MultiPlayApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {

// Each once.
template <class Texts>
std::vector<PlayMapGuid> ReadGuids(const Texts& texts) {
    std::vector<PlayMapGuid> guids;
    for (const std::string& text : texts) {
        const PlayMapGuid guid = PlayMapGuid::Parse(text);
        // Keeps the order of the server, so A, B, A becomes A, B. Removing an id later erases all
        // equal ones, and the sizes of the lists count on each map being there once.
        if (std::ranges::find(guids, guid) == guids.end()) guids.push_back(guid);
    }
    return guids;
}

}

void UIPlaySquareSearchableMapListPresenter::OnAwake() {
    // The base sets up the grid and its own subscriptions. Those are private to it, which is why
    // the refresh button has a separate one here.
    UIPlaySquareMapListPresenter::OnAwake();
    _inputClearButton->SetActive(false);
    _refreshes = _refreshButton->OnRefresh.Subscribe(
        [this] { Framework::LoadingFlagUtils::WithLoading(RefreshRecommendMapListAsync(), *_loadingFlag); });
}

void UIPlaySquareSearchableMapListPresenter::OnDestroy() {
    UIPlaySquareMapListPresenter::OnDestroy();
    _refreshes.Dispose();
}

Task<> UIPlaySquareSearchableMapListPresenter::OpenAsync() {
    // Asks whether there has been an answer and not whether it held maps, so an empty
    // recommendation list is not requested again.
    return _recommendPlayMapGuidList ? (Reset(), Task<>()) : RefreshRecommendMapListAsync();
}

Task<> UIPlaySquareSearchableMapListPresenter::RefreshRecommendMapListAsync() {
    const int search = ++_searchCount;
    const auto answer = co_await IfAlive(*this, _searchApi->GetMultiModeRecommendPlayMapListAsync());
    // Kept even if a search has begun since. When the refresh has number 1 and the search number
    // 2, the answer to 1 waits here for the next Reset.
    _recommendPlayMapGuidList = ReadGuids(answer->playmapguidlist());
    if (search == _searchCount) Reset();
}

void UIPlaySquareSearchableMapListPresenter::Reset() {
    // Makes a search still under way lose its turn, or its answer would replace the
    // recommendations later.
    ++_searchCount;
    _isSearchShown = false;
    // HandleOnInputValueChanged does not hear of this, so the clear button is hidden by hand.
    _inputField->SetTextWithoutNotify("");
    _inputClearButton->SetActive(false);
    // Passes on a copy, as the list consumes what it is given. Before the first answer it gets an
    // empty one.
    LoadContents(_recommendPlayMapGuidList.value_or(std::vector<PlayMapGuid>()));
}

void UIPlaySquareSearchableMapListPresenter::HandleOnInputValueChanged(std::string text) {
    _inputClearButton->SetActive(!text.empty());
    // Emptying the field while the recommendations are shown changes nothing, so the player keeps
    // his place in them.
    if (text.empty() && _isSearchShown) Reset();
}

void UIPlaySquareSearchableMapListPresenter::HandleOnSearch(std::string text) {
    constexpr std::size_t shortest = 3;
    // Counts the pieces that TakeApart makes and not the bytes of the text. Two pieces bring the
    // alert, three are searched for.
    if (Data::TakeApart(text).size() < shortest) {
        return _alert->Pop(PlaySquareTextKeys::InvalidSearchMapKeywordLengthAlertText);
    }
    SearchAsync(std::move(text));
}

Task<> UIPlaySquareSearchableMapListPresenter::SearchAsync(std::string text) {
    const int search = ++_searchCount;
    const auto answer = co_await IfAlive(*this, _searchApi->SearchMultiModePlayMapAsync(std::move(text)));
    if (search == _searchCount) ShowFound(ReadGuids(answer->playmapguidlist()));
}

void UIPlaySquareSearchableMapListPresenter::SetExternSearchMapList(const PlayMapInfoRecord& map) {
    ++_searchCount;
    _inputField->SetTextWithoutNotify(map.MapName);
    _inputClearButton->SetActive(true);
    ShowFound({map.PlayMapGuid});
}

void UIPlaySquareSearchableMapListPresenter::ShowFound(std::vector<PlayMapGuid> guids) {
    _isSearchShown = true;
    LoadContents(std::move(guids));
}

void UIPlaySquareSearchableMapListPresenter::HandleOnNotifyNotExistPlayMap(PlayMapGuid guid) {
    // Taken out of the kept recommendations as well, even while a search is shown, or the next
    // Reset would bring the map back.
    if (_recommendPlayMapGuidList) std::erase(*_recommendPlayMapGuidList, guid);
    UIPlaySquareMapListPresenter::HandleOnNotifyNotExistPlayMap(guid);
}

void UIPlaySquareSearchableMapListPresenter::Describe(ComponentRecord<UIPlaySquareSearchableMapListPresenter>& record) {
    using Self = UIPlaySquareSearchableMapListPresenter;
    record.Extends<UIPlaySquareMapListPresenter>();
    record.Fields<&Self::_inputField, &Self::_inputClearButton, &Self::_refreshButton>();
    record.Injects<&Self::_searchApi, &Self::_alert, &Self::_loadingFlag>();
    record.Operations<&Self::HandleOnSearch, &Self::HandleOnInputValueChanged, &Self::HandleOnInputClear>();
}

namespace {
const RegisterComponent<UIPlaySquareSearchableMapListPresenter> registeredUIPlaySquareSearchableMapListPresenter;
}

}
