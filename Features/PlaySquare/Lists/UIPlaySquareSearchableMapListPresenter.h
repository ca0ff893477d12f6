#pragma once

#include <optional>
#include <string>

#include "Engine/Interface/InputField.h"
#include "Features/PlaySquare/Lists/UIPlaySquareMapListPresenter.h"

namespace Nimb::Framework {
class Alert;
struct ILoadingFlag;
}

namespace Nimb::Game {

class UIRefreshButtonPresenter;

// What the server recommends, or what it finds by a word.
class UIPlaySquareSearchableMapListPresenter : public UIPlaySquareMapListPresenter {
public:
    // With the recommendations, which are asked for once.
    Task<> OpenAsync();
    // One map alone, as if the player had looked for it.
    void SetExternSearchMapList(const PlayMapInfoRecord& map);

    void HandleOnSearch(std::string text);
    void HandleOnInputValueChanged(std::string text);
    void HandleOnInputClear() { Reset(); }

    void OnAwake() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIPlaySquareSearchableMapListPresenter>& record);

private:
    Task<> RefreshRecommendMapListAsync();
    Task<> SearchAsync(std::string text);
    void ShowFound(std::vector<PlayMapGuid> guids);
    // Whatever was found gives way to the recommendations.
    void Reset();
    void HandleOnNotifyNotExistPlayMap(PlayMapGuid guid) override;

    Handle<InputField> _inputField;
    Handle<SceneObject> _inputClearButton;
    Handle<UIRefreshButtonPresenter> _refreshButton;
    Network::IMultiPlayApi* _searchApi = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::ILoadingFlag* _loadingFlag = nullptr;

    // Nothing before the server has answered.
    std::optional<std::vector<PlayMapGuid>> _recommendPlayMapGuidList;
    // In place of the recommendations.
    bool _isSearchShown = false;
    // Only the latest answer counts.
    int _searchCount = 0;
    Subscription _refreshes;
};

}
