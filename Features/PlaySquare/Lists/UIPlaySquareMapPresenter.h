#pragma once

#include "Features/PlaySquare/Lists/UIPlaySquareSearchableMapListPresenter.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"

namespace Nimb::Data {
struct MultiPlaySettings;
}

namespace Nimb::Game {

// In the order of the tabs.
enum class MapListType { Recommend, Favorite, MyPlayMap };

// Three lists of maps that can be played, behind tabs that count the favourites and the player's own ones.
class UIPlaySquareMapPresenter : public Component {
public:
    // The list that was open last.
    void ReopenPanel();
    // Shows one map alone, and in detail.
    Task<> SetExternMapSearch(PlayMapGuid guid);
    // Shows one of the player's own maps in detail.
    void FocusMyPlayMap(PlayMapGuid guid);

    void OnAwake() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIPlaySquareMapPresenter>& record);

private:
    Task<> OpenList(MapListType type);
    Task<> UpdateFavoritesAsync();
    void SetCounts() const;
    std::vector<PlayMapGuid> PublishedMaps() const;

    Handle<Framework::SimpleFSMController> _tabFSMController;
    Handle<Framework::UIElementTabButtonGroup> _tabButtonGroup;
    Handle<UIPlaySquareSearchableMapListPresenter> _recommendMapListPresenter;
    Handle<UIPlaySquareMapListPresenter> _favoriteMapListPresenter, _myPlayMapListPresenter;
    Handle<UIText> _favoriteCountText, _myPlayMapCountText;
    Model::FavoritePlayMapRecordSet* _favorites = nullptr;
    const Model::PlayMapInfoRecordSet* _playMapInfoRecordSet = nullptr;
    TemporaryPlayMapInfoRecordSetRepo* _maps = nullptr;
    PlaySquareEventBus* _playSquareEventBus = nullptr;
    Model::TransactionNotifier* _transactionNotifier = nullptr;
    const Data::MultiPlaySettings* _multiPlaySettings = nullptr;
    Framework::ILoadingFlag* _loadingFlag = nullptr;

    MapListType _mapListType = MapListType::Recommend;
    Subscriptions _subscriptions;
};

}
