#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildingDetail/Fwd.h"
#include "Game/Openers/Buildings.h"

namespace Nimb::Game {

// Opens for each of the player's buildings the panel of its kind.
class BuildingDetailPanelOpener : public Object, public IBuildingDetailPanelOpener {
public:
    using Interfaces = Types<IBuildingDetailPanelOpener>;

    struct Panels {
        Optional<IShopDetailPanelOpener> Shops;
        Optional<IEarthRestoreCenterPopupOpener> Home;
        Optional<ISpacePortBridgePanelOpener> SpacePort;
        Optional<ICoinFountainDetailPanelOpener> CoinFountain;
        // Last, since containers give a struct only as much as it needs: what is optional behind it would stay empty.
        IAttractionPanelOpener& Attractions;
        HappinessPointSupplyDetailPanelOpener& HappinessPoints;
    };

    BuildingDetailPanelOpener(const Panels& panels, const SegmentRecordSet& segments, const BuildingTable& buildings,
                              Framework::ISoundPlayer& soundPlayer, Framework::Alert& alert)
        : _panels(panels), _segments(segments), _buildings(buildings), _soundPlayer(soundPlayer), _alert(alert) {}

    // Nothing for a building that is being built.
    Task<> OpenAsync(SegmentGuid segmentGuid) override;

private:
    Task<> OpenBuildingPanel(const std::shared_ptr<SegmentRecord>& segment);
    Task<> OpenSpecialBuildingPanel(const std::shared_ptr<SegmentRecord>& segment);
    // What a feature that is still to come would open is only announced.
    template <class Opener, class... Arguments>
    Task<> OpenIfThere(const Optional<Opener>& opener, const Arguments&... arguments);

    const Panels _panels;
    const SegmentRecordSet& _segments;
    const BuildingTable& _buildings;
    Framework::ISoundPlayer& _soundPlayer;
    Framework::Alert& _alert;
};

// Lets everybody ask for the panel of a building.
class BuildingDetailPanelOpenDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    BuildingDetailPanelOpenDaemon(IBuildingDetailPanelOpener& opener, GameEventBus& events);
    void Dispose() override { _requests.Dispose(); }

private:
    Subscription _requests;
};

}
