/*
 * Ties what belongs to a village mode to its start and exit: the corner widget, the back key, gift
 * records, caches and the details of a visit. What a start hook registers, the matching exit hook
 * takes away again, in places guarded by a token or flag that is emptied as it is read.
 */
#include "Game/Roaming/Plugins/VillagePlugins.h"

#include "Framework/System/BackKey/BackKeyHandler.h"
#include "Game/Modes/GameModeExits.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Model/Records/Friends/FriendRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Commands/SocialCommands.h"
#include "Model/Transactions/Transactor.h"

namespace Nimb::Game {

void MyVillageGameModeController::OnAfterGameModeStart() {
    if (_topLeftGroupManager) _topPlaceInfoWidgetToken = _topLeftGroupManager->ShowMyProfile();
}
void MyVillageGameModeController::OnBeforeGameModeExit() {
    // A token exists only if the manager was there to give it, so the manager needs no check of
    // its own.
    if (const auto token = std::exchange(_topPlaceInfoWidgetToken, {})) _topLeftGroupManager->HideAndClear(*token);
}

void GameModePlugin_ExitOnBackKey::OnAfterGameModeStart() {
    _backKeyHandler.Push(*this, [this] { _exit.RequestExit(); });
    _isSet = true;
}
void GameModePlugin_ExitOnBackKey::OnBeforeGameModeExit() {
    if (std::exchange(_isSet, false)) _backKeyHandler.Erase(*this);
}

void GameModePlugin_UpdateReceiveSpecialBlockGiftAvailableRecord::OnBeforeGameModeStart() {
    // Read before the subscription, so that gifts already logged do not count as news.
    _newestGift = _giftLogs.GetLatestLogTime();
    _news = _transactor.Notifier.Subscribe<GetGiftLogListCommand>([this] { HandleOnGiftLog(); });
    UpdateRecord(_cts.Token());
}

void GameModePlugin_UpdateReceiveSpecialBlockGiftAvailableRecord::OnAfterGameModeExit() {
    _news.Dispose();
    _cts.CancelAndDispose();
}

void GameModePlugin_UpdateReceiveSpecialBlockGiftAvailableRecord::HandleOnGiftLog() {
    const UtcTime newest = _giftLogs.GetLatestLogTime();
    // Stores the new time and compares it with the old one in one step. If the last gift came at
    // 10:00 and the log now ends at 10:05, the record is updated; a further list that still ends
    // at 10:05 changes nothing.
    if (newest > std::exchange(_newestGift, newest)) UpdateRecord(_cts.Token());
}

Task<> GameModePlugin_UpdateReceiveSpecialBlockGiftAvailableRecord::UpdateRecord(CancellationToken token) {
    co_await CommitAsync(_transactor, _fillSpecialBlockApi.GetGiftStackedAttractionInfosAsync());
    token.ThrowIfRequested();
}

void GameModePlugin_BlockRemovingFromCachePublishedBlueprintRepo::OnBeforeGameModeStart() {
    _publishedBlueprintRecordRepoCache.SetBlockRemovingFromCache(_mid);
}
void GameModePlugin_BlockRemovingFromCachePublishedBlueprintRepo::OnAfterGameModeExit() {
    _publishedBlueprintRecordRepoCache.UnsetBlockRemovingFromCache();
}

void GameModePlugin_SomeoneVillageAltBlockRepoCacheCleaner::OnAfterGameModeExit() {
    for (const auto& segment : _segmentRecordSet) _attractionAltBlockRepo.RemoveCache(segment->Guid);
}

void VillageVisit::Tell(ISomeoneVillageVisitInfoProvider& provider) const {
    provider.Set(User);
    provider.Set(Village);
    provider.Set(Blueprints);
}

GMeter2 VillageVisit::Landmark() const {
    const auto signature = Village->SegmentRecordSet.Signature();
    // A village without a signature building is shown by its middle.
    return signature ? signature->Center() : Village->Center();
}

void SomeoneVillageGameModeController::OnAfterGameModeStart() {
    // The widget first shows that it is waiting; its token then tells SetOtherUser which one to
    // fill.
    if (_topLeftGroupManager) _topPlaceInfoWidgetShowToken = _topLeftGroupManager->ShowOtherUserWaiting();
    if (_globalTabBar) _globalTabBar->SetPublishedBlueprintRepoForMarket(_visit.User, _visit.Blueprints);
    _visit.Tell(_someoneVillageVisitInfoProvider);
    if (!_topPlaceInfoWidgetShowToken) return;
    _topLeftGroupManager->SetOtherUser(*_topPlaceInfoWidgetShowToken, _visit.User, *_profileServant,
                                       _visit.ShowFootprintNotice, _cts.Token());
}

void SomeoneVillageGameModeController::OnBeforeGameModeExit() {
    // Cancelled first, so that what SetOtherUser began is told to stop before its widget goes.
    _cts.CancelAndDispose();
    if (_globalTabBar) _globalTabBar->UnsetPublishedBlueprintRepoForMarket();
    if (const auto token = std::exchange(_topPlaceInfoWidgetShowToken, {})) _topLeftGroupManager->HideAndClear(*token);
    _someoneVillageVisitInfoProvider.Unset();
    _profileServant->Dispose();
}

}
