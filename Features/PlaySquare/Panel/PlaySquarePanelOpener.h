/*
 * Offers the square to the rest of the game, partly through two interfaces and partly through the
 * class itself. Every opening passes through PushAsync and its one OneFlow, whereas TrySearchAsync
 * goes past them, since it works on a panel that is already active. Apart from that flow the class
 * keeps no state of its own, only its services.
 */
#pragma once

#include "Base/Types/PlaySquareTabType.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/PlaySquare/Fwd.h"
#include "Game/Openers/PlayMaps.h"

namespace Nimb::Data {
class TimeSpanFormatter;
struct MultiPlaySettings;
}
namespace Nimb::Framework {
class Alert;
class BackKeyIgnoreFlag;
class PanelOpener;
class PopupStack;
struct ILoadingFlag;
}
namespace Nimb::Model {
class FavoritePlayMapRecordSet;
}
namespace Nimb::Network {
struct IMultiPlayApi;
}

namespace Nimb::Game {

class UIPlaySquarePanelPresenter;

// The one way into the square. What it shows is asked of the server each time.
class PlaySquarePanelOpener : public Object, public IPlaySquareOpener, public IPlayMapSearch {
public:
    using Interfaces = Types<IPlaySquareOpener, IPlayMapSearch>;

    // References throughout, so whatever stands behind them has to outlive the opener.
    struct Services {
        Engine::Container& Container;
        Framework::PanelOpener& Panels;
        Framework::PopupStack& Popups;
        Framework::ILoadingFlag& Loading;
        const Framework::BackKeyIgnoreFlag& Input;
        Framework::Alert& Alert;
        const Data::TimeSpanFormatter& Times;
        const Data::MultiPlaySettings& Settings;
        Network::IMultiPlayApi& Api;
        MyPlayMapListServant& OwnMaps;
        Model::FavoritePlayMapRecordSet& Favorites;
        TemporaryPlayMapInfoRecordSetRepo& Maps;
        IPlaySquareRoomManager& Rooms;
        PlayMapEvaluatePopupOpener& Verdicts;
    };

    explicit PlaySquarePanelOpener(const Services& services) : _services(services) {}

    // These end when the player sees it.
    Task<> OpenAsync(PlaySquareTabType tabType);
    Task<> OpenAsync(AfterPlayRoom after) override;
    // One of his own maps.
    Task<> OpenWithFocusMyPlayMapAsync(PlayMapGuid playMap);
    Task<> OpenAndSearchAsync(PlayMapGuid playMap) override;
    // False when the square is not the active panel, and also when the map does not exist. The
    // player is told only of the second.
    Task<bool> TrySearchAsync(PlayMapGuid playMap) override;

private:
    using Show = std::function<Task<>(UIPlaySquarePanelPresenter& panel)>;

    // The function runs after the data has arrived and the panel has been pushed, so it can load
    // contents at once.
    Task<> PushAsync(Show show);
    Task<> InitAsync();
    Task<> LoadFavoritesAsync();
    // False when there is no such map, which the player is told.
    Task<bool> SearchAsync(Handle<UIPlaySquarePanelPresenter> panel, PlayMapGuid playMap);
    void TellOfKick() const;
    // Takes its argument by value, because it runs on after the call that started it has ended.
    Task<> PlayTaskAsync(AfterPlayRoom after);

    // A reference and not a copy, so the Services object itself has to live as long as the opener.
    const Services& _services;
    OneFlow _opening;
};

}
