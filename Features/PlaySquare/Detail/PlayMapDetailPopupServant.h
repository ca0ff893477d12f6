#pragma once

#include <memory>

#include "Features/PlaySquare/Rooms/PlaySquareRoomManager.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"

namespace Nimb::Data {
class PlayMapLikeRegistry;
class TimeCurrencyTable;
}
namespace Nimb::Framework {
class GlobalEventBus;
class InputIgnoreFlag;
struct IAlert;
}
namespace Nimb::Model {
class FavoritePlayMapRecordSet;
}

namespace Nimb::Game {

class CommonPopupOpener;
struct IAcquisitionGuideService;

// Likes and keeps maps, and leads into the rooms where they are played. The player hears of all that fails. It belongs
// to the scene, so that what the server has done is known even when the popup has gone.
class PlayMapDetailPopupServant : public Object {
public:
    using Map = std::shared_ptr<PlayMapInfoRecord>;
    using Room = IPlaySquareRoomManager::Room;
    using Step = IPlaySquareRoomManager::Step;

    struct Services {
        Network::IMultiPlayApi& Api;
        Model::Transactor& Transactor;
        const Data::PlayMapLikeRegistry& Likes;
        PlayMapReviewer& Reviewer;
        Model::FavoritePlayMapRecordSet& Favorites;
        IPlaySquareRoomManager& Rooms;
        const Data::MultiPlaySettings& Settings;
        const Data::TimeCurrencyTable& TimeCurrencies;
        IAcquisitionGuideService& AcquisitionGuides;
        CommonPopupOpener& Popups;
        GonePlayMapNotice& GoneMaps;
        Framework::IAlert& Alert;
        Framework::GlobalEventBus& Events;
        Framework::InputIgnoreFlag& Input;
    };

    explicit PlayMapDetailPopupServant(const Services& services) : _services(services) {}

    bool IsLike(PlayMapGuid map) const;
    bool IsFavorite(PlayMapGuid map) const;

    Task<bool> LikeAsync(Map map);
    // Whether it has changed. Before a favourite is given up, the player is asked.
    Task<bool> ToggleFavoriteAsync(Map map);
    // These two end when the player is in the game, after the exit.
    Task<> JoinRoomAsync(Room room, Step exit);
    // False when there is no such room and the player wants to open one.
    Task<bool> JoinRoomByMapGuidAsync(PlayMapGuid map, Step exit);

private:
    Task<bool> AddFavoriteAsync(PlayMapGuid map);
    Task<bool> RemoveFavoriteAsync(PlayMapGuid map);
    void ShowFavoriteErrorMessage(PlayMapGuid map, Network::AddMultiModePlayMapFavoriteError error) const;
    void OpenMultiPlayTokenAcquisitionGuide() const;

    const Services& _services;
};

}
