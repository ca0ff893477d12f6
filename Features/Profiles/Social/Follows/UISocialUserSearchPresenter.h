/*
 * Declares the search for a single player, with its input, its one result and the visit to him.
 * The interface drives it through OnSearch, OnValueChanged and HandleOnClickClear, which Describe
 * registers as operations.
 */
#pragma once

#include <optional>

#include "Engine/Interface/InputField.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Profiles/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

// Finds one player by his name and number, such as "Bo#000042".
class UISocialUserSearchPresenter : public Component {
public:
    // As if nothing was ever searched for.
    void Reset();
    void OnSearch();
    void OnValueChanged();
    void HandleOnClickClear() { Reset(); }

    void OnAwake() override;
    void OnDestroy() override { _search.CancelAndDispose(); }
    static void Describe(ComponentRecord<UISocialUserSearchPresenter>& record);

private:
    // Cast to int to choose the controller's state, so the order here has to match the states
    // there.
    enum class SearchState { Nothing, Found, NotFound };

    std::optional<UserInfoRecord> TryGetPlayer(const std::string& text) const;
    Task<> SearchAsync(std::string text, CancellationToken token);
    void Show(std::optional<UserInfoRecord> user, SearchState state);
    ListViewItem* OnGetItemByIndex(ListView& list, int index);
    void HandleOnClickVisit();
    void StopSearching();

    Handle<ListView> _listView;
    Handle<Framework::SimpleFSMController> _searchFSMController;
    Handle<InputField> _inputField;
    Handle<SceneObject> _clearButton;
    Network::ISocialApi* _socialApi = nullptr;
    const RecordCollection* _records = nullptr;
    const Framework::IFeatureLock* _featureLock = nullptr;
    Framework::Alert* _alert = nullptr;
    IImmediatelyVillageVisitService* _visits = nullptr;
    Container* _container = nullptr;

    // Empty unless somebody was found. It decides the number of rows and whom a visit goes to.
    std::optional<UserInfoRecord> _searchUserInfoRecord;
    // Trimmed text of the last search, found or not. After a reset it is empty, so searching for
    // blanks does nothing then.
    std::string _prevSearchUserText;
    // Covers the request under way; StopSearching replaces it.
    CancellationSource _search;
    OneFlow _visiting;
};

}
