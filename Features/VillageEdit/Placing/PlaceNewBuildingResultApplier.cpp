/*
 * Turns a confirmed placement into a request to the server and the server's answer into an
 * outcome. The base class does what the kinds of buildings share: it converts the place to village
 * coordinates, picks the tile maps that have changed, plays the sound and reads the new GUID and
 * the amount spent. The derived classes only choose the API call, commit its answer through the
 * Transactor and bring it into the common Answer form.
 */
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

// The amount is the change of the whole balance, free and paid together. With 30 free and 20 paid
// before, and 0 free and 15 paid after, it is |15 - 50| = 35.
BlockPiece GetSpent(const Protocol::ProtoBuildSegmentRes& built) {
    const auto& change = built.blockpieceupdateres();
    const std::int64_t before = change.beforefreeamount() + change.beforepaidamount();
    const std::int64_t after = change.afterfreeamount() + change.afterpaidamount();
    return BlockPiece(std::abs(after - before));
}

// Answer is a parameter because the applier's type of that name is protected, and a free function
// cannot name it.
template <class Answer, class Result>
Answer ReadAttraction(const Model::Committed<Result>& committed) {
    const auto& response = committed.Answer.Response;
    // The shared pointer points to the inner message but shares ownership of the whole response,
    // which therefore stays alive as long as the part is in use.
    return {committed.Answer.Transaction, {response, &response->buildsegmentres()}};
}

}

Task<IPlaceNewBuildingResultApplier::Outcome> NewBuildingResultApplier::ApplyResultAsync(
    BuildingKey buildingKey, ScenePlacement placement, const TileEditResultStore& tileEditResultStore) {
    // The tile maps are picked before the request is sent, so it carries the tiles as the put-down
    // step has left them.
    const Answer answer = co_await RequestAsync(_services.Village.Guid(), buildingKey, InCell(buildingKey, placement),
                                                FindChanged(tileEditResultStore));
    // Only heard once the answer is there; an exception from the request skips it.
    _services.Sounds.PlayOneShot("event:/se/construction_started");
    // The GUID is that of the first added segment among the changes, so the answer must contain
    // such a command. Result keeps its default, Success.
    co_return {.Segment = GetGuid(*answer.Changes.First<AddSegmentCommand>()->Segment),
               .Spent = GetSpent(*answer.Built)};
}

Base::SegmentPlacement NewBuildingResultApplier::InCell(const BuildingKey& buildingKey,
                                                        const ScenePlacement& placement) const {
    const FChunk2 cellMin = _services.Coords.ToFloating(_services.Village.ChunkMin());
    // CalculateMin gives the smallest chunk of the footprint even for a turned building, whose own
    // position lies elsewhere. If that is (105, 42) and the village begins at (100, 40), the
    // server gets (5, 2) and the rotation.
    return {CChunk2(placement.CalculateMin(_services.Buildings[buildingKey].Size()) - cellMin), placement.Rotation};
}

Network::ChangedTiles NewBuildingResultApplier::FindChanged(const TileEditResultStore& tiles) const {
    Network::ChangedTiles changed;
    // A map without changes is not copied, and its field keeps its default. Roads and site tiles
    // are judged independently of each other.
    if (_services.Roads.IsChangedRoad(tiles.RoadTileMap)) changed.Roads = tiles.RoadTileMap;
    if (_services.Roads.IsChangedSiteTile(tiles.SiteTileMap)) changed.SiteTiles = tiles.SiteTileMap;
    return changed;
}

Task<NewBuildingResultApplier::Answer> PlaceNewBuildingResultApplier::RequestAsync(VillageGuid village,
                                                                                   BuildingKey buildingKey,
                                                                                   Base::SegmentPlacement placement,
                                                                                   Network::ChangedTiles tiles) {
    const auto [answer, commits] = co_await CommitAsync(
        _services.Transactor, _api.BuildBuildingAsync(village, buildingKey, placement, std::move(tiles)));
    co_return {answer.Transaction, answer.Response};
}

Task<NewBuildingResultApplier::Answer> PlaceNewAttractionResultApplier::RequestAsync(VillageGuid village,
                                                                                     BuildingKey buildingKey,
                                                                                     Base::SegmentPlacement placement,
                                                                                     Network::ChangedTiles tiles) {
    // Turns the injected optional into the standard one that the API takes; without a blueprint it
    // is empty.
    const auto blueprint = _blueprintItemGuid ? std::optional(*_blueprintItemGuid) : std::nullopt;
    co_return ReadAttraction<Answer>(co_await CommitAsync(
        _services.Transactor,
        _api.BuildAttractionBuildingAsync(village, buildingKey, placement, blueprint, std::move(tiles))));
}

Task<NewBuildingResultApplier::Answer> PlaceNewAttractionForCreatorChallengeResultApplier::RequestAsync(
    VillageGuid village, BuildingKey buildingKey, Base::SegmentPlacement placement, Network::ChangedTiles tiles) {
    co_return ReadAttraction<Answer>(co_await CommitAsync(
        _services.Transactor,
        _api.BuildCreatorChallengeBuildingAsync(village, buildingKey, placement, std::move(tiles))));
}

}
