#include "Game/Roaming/Starters/SomeoneVillageModeStarter.h"

#include "Base/Types/KeySets.h"
#include "Game/Analytics/Listeners/GameEventLogging.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Game/Roaming/Plugins/CameraPlugins.h"
#include "Game/Roaming/Plugins/VillagePlugins.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Records/Wire/Villages.h"
#include "Model/Transactions/Transactor.h"

namespace Nimb::Game {

Task<> SomeoneVillageModeStarter::StartAsync(Protocol::CellSimple cell, bool focus, bool showFootprintNotice,
                                             CancellationToken token) {
    return StartAsync(GetGuid(*cell.Village), focus, showFootprintNotice, std::move(token));
}

Task<VillageVisit> SomeoneVillageModeStarter::PrepareAsync(VillageGuid villageGuid, CancellationToken token) {
    VillageVisit visit;
    const auto detail = co_await _cellApi.GetVillageDetailAsync(villageGuid);
    token.ThrowIfRequested();
    visit.Village = std::make_shared<VillageRecord>(*detail, _islandAddressProvider.Address().WorldId);
    const Mid ownerId = visit.Village->Simple.Owner;
    visit.Blueprints = co_await _blueprints.GetAsync(ownerId);
    visit.Profile = co_await _profiles.CreateModelAsync(ownerId);
    // Cells would leave out his looks.
    visit.User = visit.Profile->UserInfoRecord.Get();
    co_await CommitAsync(_transactor, _fillSpecialBlockApi.GetSendingGiftAvailableAttractionsAsync(ownerId));
    token.ThrowIfRequested();
    co_return visit;
}

Task<> SomeoneVillageModeStarter::StartAsync(VillageGuid villageGuid, bool focus, bool showFootprintNotice,
                                             CancellationToken token) {
    VillageVisit visit = co_await PrepareAsync(villageGuid, token);
    visit.ShowFootprintNotice = showFootprintNotice;
    const auto environment = _gameModeManager.CreateEnvironment(GameModeKeys::SomeoneVillage);
    GameModePlugin_CameraOwnershipScope::Bind(environment->DiContainer(), _cameraHandlerProvider.CameraHandler());
    Bind(environment->DiContainer(), visit);
    co_await _gameModeManager.StartAsync(environment, token);
    if (!focus) co_return;
    const auto signature = visit.Village->SegmentRecordSet.Signature();
    _cameraHandlerProvider.SetRootPosition(signature ? signature->Center() : visit.Village->Center());
}

void SomeoneVillageModeStarter::Bind(Container& container, const VillageVisit& visit) {
    container.BindInterfacesAndSelfSingle<SomeoneVillageGameModeController>().WithArguments(visit);
    container.BindInterfacesSingle<GameModePlugin_ExitOnBackKey>();
    container.BindSingle(visit.Village);
    container.BindSingle(visit.Village->SegmentRecordSet);
    container.BindSingle(visit.Blueprints);
    GameModePlugin_CellBoundCamera::Bind(container, visit.Village->CellCoord(), BeyondBorder::MeetsNextVillage);
    container.BindInterfacesSingle<GameModePlugin_BlockRemovingFromCachePublishedBlueprintRepo>().WithArguments(
        visit.User.Mid());
    container.BindInterfacesSingle<GameModePlugin_SomeoneVillageAltBlockRepoCacheCleaner>();
    container.BindInterfacesSingle<GameModePlugIn_VisitVillageLog>().WithArguments(visit.User.Mid());
}

}
