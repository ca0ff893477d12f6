#include "Features/VillageEdit/Placing/PlaceNewBuildingResultApplier.h"

#include <cstdlib>

#include "Base/Geometry/CoordTranslator.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Features/VillageEdit/Saving/ResultStores.h"
#include "Features/VillageEdit/Saving/SavingServices.h"
#include "Framework/System/ISoundPlayer.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Records/Wire/Segments.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/CreatorChallengeApi.h"
#include "Network/World/VillageManagementApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

namespace {

BlockPiece GetSpent(const Protocol::ProtoBuildSegmentRes& built) {
    const auto& change = built.blockpieceupdateres();
    const std::int64_t before = change.beforefreeamount() + change.beforepaidamount();
    const std::int64_t after = change.afterfreeamount() + change.afterpaidamount();
    return BlockPiece(std::abs(after - before));
}

template <class Answer, class Result>
Answer ReadAttraction(const Result& result) {
    return {result.Transaction, {result.Response, &result.Response->buildsegmentres()}};
}

}

Task<IPlaceNewBuildingResultApplier::Outcome> NewBuildingResultApplier::ApplyResultAsync(
    BuildingKey buildingKey, ScenePlacement placement, const TileEditResultStore& tileEditResultStore) {
    const Services services = _services;
    const Answer answer = co_await RequestAsync(services.Village.Guid(), buildingKey, InCell(buildingKey, placement),
                                                FindChanged(tileEditResultStore));
    // Also when the player has left meanwhile, since he has paid.
    Model::TransactorUtils::Commit(services.Transactor, answer.Changes);
    services.Sounds.PlayOneShot("event:/se/construction_started");
    co_return {.Segment = GetGuid(*answer.Changes.First<AddSegmentCommand>()->Segment),
               .Spent = GetSpent(*answer.Built)};
}

Base::SegmentPlacement NewBuildingResultApplier::InCell(const BuildingKey& buildingKey,
                                                        const ScenePlacement& placement) const {
    const FChunk2 cellMin = _services.Coords.ToFloating(_services.Village.ChunkMin());
    return {CChunk2(placement.CalculateMin(_services.Buildings[buildingKey].Size()) - cellMin), placement.Rotation};
}

Network::ChangedTiles NewBuildingResultApplier::FindChanged(const TileEditResultStore& tiles) const {
    Network::ChangedTiles changed;
    if (_services.Roads.IsChangedRoad(tiles.RoadTileMap)) changed.Roads = tiles.RoadTileMap;
    if (_services.Roads.IsChangedSiteTile(tiles.SiteTileMap)) changed.SiteTiles = tiles.SiteTileMap;
    return changed;
}

Task<NewBuildingResultApplier::Answer> PlaceNewBuildingResultApplier::RequestAsync(VillageGuid village,
                                                                                   BuildingKey buildingKey,
                                                                                   Base::SegmentPlacement placement,
                                                                                   Network::ChangedTiles tiles) {
    const auto result = co_await _api.BuildBuildingAsync(village, buildingKey, placement, std::move(tiles));
    co_return {result.Transaction, result.Response};
}

Task<NewBuildingResultApplier::Answer> PlaceNewAttractionResultApplier::RequestAsync(VillageGuid village,
                                                                                     BuildingKey buildingKey,
                                                                                     Base::SegmentPlacement placement,
                                                                                     Network::ChangedTiles tiles) {
    const auto blueprint = _blueprintItemGuid ? std::optional(*_blueprintItemGuid) : std::nullopt;
    co_return ReadAttraction<Answer>(
        co_await _api.BuildAttractionBuildingAsync(village, buildingKey, placement, blueprint, std::move(tiles)));
}

Task<NewBuildingResultApplier::Answer> PlaceNewAttractionForCreatorChallengeResultApplier::RequestAsync(
    VillageGuid village, BuildingKey buildingKey, Base::SegmentPlacement placement, Network::ChangedTiles tiles) {
    co_return ReadAttraction<Answer>(
        co_await _api.BuildCreatorChallengeBuildingAsync(village, buildingKey, placement, std::move(tiles)));
}

}
