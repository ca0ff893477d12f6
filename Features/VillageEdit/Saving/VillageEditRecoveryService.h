/*
 * Declares the service that undoes an edit in the scene. It reads the village and the wallet,
 * which it cannot change, and drives the factories and systems that show roads, grounds and
 * buildings. The steps are separate so that the caller can leave out those with nothing to undo,
 * but it has to keep their order, with the buildings that were touched at the end.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/VillageEdit/Saving/SavingServices.h"

namespace Nimb::Game {

class VillageEditRecoveryService : public Object, public IVillageEditRecoveryService {
public:
    using Interfaces = Types<IVillageEditRecoveryService>;

    VillageEditRecoveryService(SegmentRespawnService& segments, SegmentDestroySystem& segmentDestroyer,
                               ISegmentRenderSystem& renderSystem, RoadEntityFactory& roads, SiteTileFactory& siteTiles,
                               const VillageRecord& village, const WalletRecord& wallet, DisplayRecordValue& display,
                               const ICoordTranslator& coords)
        : _segments(segments),
          _segmentDestroyer(segmentDestroyer),
          _renderSystem(renderSystem),
          _roads(roads),
          _siteTiles(siteTiles),
          _village(village),
          _wallet(wallet),
          _display(display),
          _coords(coords) {}

    void RecoveryRoad() override;
    void RecoverySiteTile() override;
    void RecoveryArchivedAttraction(std::span<const SegmentGuid> archived) override;
    void RecoveryDeletedArchivedAttraction(const VillageEditResultStore::Attractions& deleted) override;
    void RecoveryPlaceArchivedAttraction(const VillageEditResultStore::Attractions& placed) override;
    void RecoverySegments(const Dictionary<SegmentGuid, ScenePlacement>& touched) override;

private:
    /* Whether the village's records have the building, and so whether it was there before the
       edit. */
    bool HasStood(SegmentGuid guid) const;

    /* All of these are references and have to outlive the service. */
    SegmentRespawnService& _segments;
    SegmentDestroySystem& _segmentDestroyer;
    ISegmentRenderSystem& _renderSystem;
    RoadEntityFactory& _roads;
    SiteTileFactory& _siteTiles;
    const VillageRecord& _village;
    const WalletRecord& _wallet;
    /* What the player sees of the wallet. It can differ from the wallet during an edit, and is set
       back from it. */
    DisplayRecordValue& _display;
    const ICoordTranslator& _coords;
};

}
