/*
 * Gathers the facts about one visit and later spreads them over the container of the mode that
 * shows it. PrepareAsync needs the village first, because the owner found in it is the key for the
 * blueprints, the profile and the gifts. Bind expects a visit that is filled in, as it reads
 * through the Village pointer.
 */
#include "Game/Roaming/Starters/VillageVisits.h"

#include "Game/Analytics/Listeners/GameEventLogging.h"
#include "Game/Roaming/Plugins/CameraPlugins.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Transactor.h"

namespace Nimb::Game {

Task<VillageVisit> VillageVisits::PrepareAsync(VillageGuid villageGuid, CancellationToken token) {
    VillageVisit visit;
    const auto detail = co_await _cellApi.GetVillageDetailAsync(villageGuid);
    // The requests take no token, so a cancellation takes effect at this check or at the one
    // before the return.
    token.ThrowIfRequested();
    visit.Village = std::make_shared<VillageRecord>(*detail, _islandAddressProvider.Address().WorldId);
    const Mid ownerId = visit.Village->Simple.Owner;
    visit.Blueprints = co_await _blueprints.GetAsync(ownerId);
    visit.Profile = co_await _profiles.CreateModelAsync(ownerId);
    // Cells would leave out his looks.
    visit.User = visit.Profile->UserInfoRecord.Get();
    // Awaited for the commit alone; the visit takes nothing from it.
    co_await CommitAsync(_transactor, _fillSpecialBlockApi.GetSendingGiftAvailableAttractionsAsync(ownerId));
    token.ThrowIfRequested();
    co_return visit;
}

void VillageVisits::Bind(Container& mode, const VillageVisit& visit, BeyondBorder player) {
    mode.BindInterfacesAndSelfSingle<SomeoneVillageGameModeController>().WithArguments(visit);
    mode.BindInterfacesSingle<GameModePlugin_ExitOnBackKey>();
    // The mode shares these records with the visit and does not load its own.
    mode.BindSingle(visit.Village);
    mode.BindSingle(visit.Village->SegmentRecordSet);
    mode.BindSingle(visit.Blueprints);
    GameModePlugin_CellBoundCamera::Bind(mode, visit.Village->CellCoord(), player);
    mode.BindInterfacesSingle<GameModePlugin_BlockRemovingFromCachePublishedBlueprintRepo>().WithArguments(
        visit.User.Mid());
    mode.BindInterfacesSingle<GameModePlugin_SomeoneVillageAltBlockRepoCacheCleaner>();
    mode.BindInterfacesSingle<GameModePlugIn_VisitVillageLog>().WithArguments(visit.User.Mid());
}

}
