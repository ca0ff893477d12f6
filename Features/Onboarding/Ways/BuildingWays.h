#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Onboarding/Fwd.h"
#include "Game/Openers/Ways.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Framework {
struct IFeatureLock;
}

namespace Nimb::Game {

class ShopProductionSummarizeService;
struct ISegmentFocusCameraTweener;

// To new buildings, and to those that the player has.
class BuildingWays : public Object, public IWayProvider {
public:
    using Interfaces = Types<IWayProvider>;

    struct Screens {
        IBuildingCatalogBridgePanelOpener& Bridge;
        IBuildingCatalogOpener& Catalog;
        IBuildingDetailPanelOpener& Details;
        IEarthRestoreCenterPopupOpener& Home;
    };

    BuildingWays(const Screens& screens, const SegmentRecordSet& segments, const ReplacementBlockTable& replacements,
                 const ShopProductionSummarizeService& production, ISegmentFocusCameraTweener& camera,
                 const Framework::IFeatureLock& featureLock)
        : _screens(screens),
          _segments(segments),
          _replacements(replacements),
          _production(production),
          _camera(camera),
          _featureLock(featureLock) {}

    std::vector<Way> GetWays() override;

private:
    using Segment = std::shared_ptr<SegmentRecord>;
    using Find = Segment (BuildingWays::*)() const;

    // With nothing else on the screen, the camera goes there and the building's panel opens.
    Way ToBuilding(std::vector<PlayEventType> kinds, Find find, Way::Guide guide);
    Way ToNewBuilding();
    Way ToFountainAlone();
    Task<> OpenAsync(Segment segment);
    bool CanBuild(const BuildingKey& key) const;

    // Each gives null when there is none.
    Segment FindFountain() const;
    Segment FindOldestShop() const;
    Segment FindShopToCollectFrom() const;
    // Any that can be changed block by block.
    Segment FindAttraction() const;
    Segment FindSmallAttraction() const;

    const Screens _screens;
    const SegmentRecordSet& _segments;
    const ReplacementBlockTable& _replacements;
    const ShopProductionSummarizeService& _production;
    ISegmentFocusCameraTweener& _camera;
    const Framework::IFeatureLock& _featureLock;
};

}
