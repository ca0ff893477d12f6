#pragma once

#include <vector>

#include "Base/Types/PlayMapKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PlaySquare/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Previews/PlayMaps/UIPlayMapCellBasePresenter.h"

namespace Nimb::Model {
class FavoritePlayMapRecordSet;
class TransactionNotifier;
}
namespace Nimb::Network {
struct IMultiPlayApi;
}

namespace Nimb::Game {

// A map in the lists of the square, with a star on favourites.
class UIPlaySquareMapListCellPresenter : public UIPlayMapCellBasePresenter {
public:
    void SetFavorite(bool isFavorite);
    static void Describe(ComponentRecord<UIPlaySquareMapListCellPresenter>& record);

private:
    Handle<Framework::SimpleFSMController> _favoriteFSMController;
};

// Shows maps that are known by their ids alone, and asks for more of them as the player comes to the end.
class UIPlaySquareMapListPresenter : public Component {
public:
    void LoadContents(std::vector<PlayMapGuid> guids);
    // Shows the map in detail.
    void SelectItem(PlayMapGuid guid);

    void OnAwake() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIPlaySquareMapListPresenter>& record);

protected:
    const std::vector<PlayMapGuid>& Guids() const { return _playMapGuidList; }
    virtual void HandleOnNotifyNotExistPlayMap(PlayMapGuid guid);

private:
    ListViewItem* GetCell(int index);
    void Show(ListPosition position);
    Task<> RefreshCellsAsync();
    bool HasMore() const { return _savedMapList.size() < _playMapGuidList.size(); }
    bool IsGone(PlayMapGuid guid) const;
    Task<> LoadPageAsync();
    Task<> FetchAsync(std::vector<PlayMapGuid> page);

    Handle<GridView> _loopGridView;
    // Its second state is for a list that is not empty.
    Handle<Framework::SimpleFSMController> _listFSMController;
    Container* _container = nullptr;
    Model::FavoritePlayMapRecordSet* _favorites = nullptr;
    TemporaryPlayMapInfoRecordSetRepo* _maps = nullptr;
    GonePlayMaps* _goneMaps = nullptr;
    PlaySquareEventBus* _playSquareEventBus = nullptr;
    Network::IMultiPlayApi* _multiPlayApi = nullptr;
    Model::TransactionNotifier* _transactionNotifier = nullptr;
    PlayMapDetailPopupOpener* _detail = nullptr;

    std::vector<PlayMapGuid> _playMapGuidList;
    // Those at its beginning that can be shown.
    std::vector<PlayMapGuid> _savedMapList;
    bool _isRequestMapInfos = false;
    // Counts the lists, so that no page gets into the next one.
    int _listCount = 0;
    Subscriptions _subscriptions;
};

}
