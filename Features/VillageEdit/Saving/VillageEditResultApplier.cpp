/*
 * Ends an edit, by saving it, by dropping it, or by asking the player which. Each way first sums
 * up the stores of the editors into one request, and whether that holds anything decides if there
 * is something to send, to ask about or to undo. Saving and leaving both go through GoHomeAsync,
 * which starts the village again. Discard runs at the end of the mode and restores the scene,
 * unless a request was sent.
 */
#include "Features/VillageEdit/Saving/VillageEditResultApplier.h"

#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Game/Analytics/ContentsPlay/ContentsPlayPlugins.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/VillageManagementApi.h"

namespace Nimb::Game {

using Framework::CommonPopupButtonType;
using Framework::CommonPopupResult;
using Keys = VillageEditModeTextKeys;

namespace {

// The count of built chunks is not asked, as it only goes along with the tiles.
bool HasChanged(const Network::VillageEdit& edit) {
    const bool hasSegments = !edit.ChangedPlacements.empty() || !edit.ArchivedSegmentGuids.empty() ||
                             !edit.RebuildArchivedSegments.empty() || !edit.DeletedSegmentGuids.empty();
    return hasSegments || edit.Tiles.Roads || edit.Tiles.SiteTiles;
}

}

// Worked out anew on each call, so it reflects what the editors have written down so far and
// changes nothing itself.
Network::VillageEdit VillageEditResultApplier::Summarize() const {
    ChangedSegments segments = _modifiedChecker.GetChangedSegments(_results);
    Network::VillageEdit edit;
    edit.ChangedPlacements = std::move(segments.ChangedPlacements);
    edit.RebuildArchivedSegments = std::move(segments.PlacedSegments);
    edit.ArchivedSegmentGuids = std::move(segments.ArchivedSegments);
    // Deletions are taken as they are, without a look at the records: a single one already makes
    // the edit count as changed.
    for (const auto& attraction : _results.DeleteArchivedSegments) {
        edit.DeletedSegmentGuids.push_back(attraction->SegmentRecord->Guid);
    }
    // Unchanged maps stay empty, which HasChanged reads as nothing to send.
    if (_roadModifiedChecker.IsChangedRoad(_tiles.RoadTileMap)) edit.Tiles.Roads = _tiles.RoadTileMap;
    if (_roadModifiedChecker.IsChangedSiteTile(_tiles.SiteTileMap)) edit.Tiles.SiteTiles = _tiles.SiteTileMap;
    edit.BuiltSiteTileCount = _roadModifiedChecker.BuiltSiteTileCount(_tiles.SiteTileMap);
    return edit;
}

Task<> VillageEditResultApplier::GoHomeAsync(ContentsCustomDetailType outcome) {
    // Noted before the await, since the mode, and this object with it, ends on the way home.
    _log.Set(outcome);
    // The village is loading, and what is tapped meanwhile would change what has just been saved.
    const Framework::InputIgnoreFlagScope ignored(_inputIgnoreFlag, *this);
    co_await _roaming.StartAsync_MyVillage(false);
}

Task<> VillageEditResultApplier::ApplyResultAsync() {
    Network::VillageEdit edit = Summarize();
    if (!HasChanged(edit)) co_return co_await GoHomeAsync(ContentsCustomDetailType::NotEdit);
    // What the server refuses starts the game anew.
    _isSent = true;
    // The flag above has to be set before this await: the mode may end while the request is under
    // way, and Discard would then put the old village back over what is being saved. The edit is
    // moved away here and must not be read afterwards.
    co_await CommitAsync(_transactor,
                         _villageManagementApi.UpdateSegmentPlacementAsync(_village.Guid(), std::move(edit)));
    // Whoever goes on from there would otherwise be overtaken.
    co_await GoHomeAsync(ContentsCustomDetailType::Complete);
}

Task<bool> VillageEditResultApplier::RevertChangesAsync() {
    // Without changes there is nothing to ask, and the player leaves at once.
    if (!HasChanged(Summarize())) {
        co_await GoHomeAsync(ContentsCustomDetailType::NotEdit);
        co_return true;
    }
    const CommonPopupResult answer =
        co_await _popups.Open(Keys::RevertAndCloseTitle)
            .ShowDescription(Keys::RevertAndCloseDesc)
            .ShowDoubleButtonWithTypes(Keys::RevertAndCloseYes, CommonPopupButtonType::Action1, Keys::RevertAndCloseNo,
                                       CommonPopupButtonType::Normal)
            .WaitWithCancelAsync();
    // Nothing has been touched yet, so the edit can go on as it was.
    if (answer == CommonPopupResult::Cancel) co_return false;
    // Only the chosen task is created. When the player does not save, nothing is undone here; that
    // is left to Discard at the end of the mode.
    co_await (answer == CommonPopupResult::Action1 ? ApplyResultAsync()
                                                   : GoHomeAsync(ContentsCustomDetailType::NotSave));
    co_return true;
}

void VillageEditResultApplier::Discard() {
    // An edit whose changes cancel out needs no restoring, as the scene already looks like the
    // records.
    if (_isSent || !HasChanged(Summarize())) return;
    // What came out of the storage goes with the mode itself.
    if (_roadModifiedChecker.IsChangedRoad(_tiles.RoadTileMap)) _recovery.RecoveryRoad();
    if (_roadModifiedChecker.IsChangedSiteTile(_tiles.SiteTileMap)) _recovery.RecoverySiteTile();
    _recovery.RecoveryArchivedAttraction(_results.PossibleArchiveSegmentGuids);
    // Asked first because this step also sets the displayed amount back, which is only needed
    // after a deletion.
    if (!_results.DeleteArchivedSegments.empty()) {
        _recovery.RecoveryDeletedArchivedAttraction(_results.DeleteArchivedSegments);
    }
    // Last, so that moved buildings are built anew when the hidden ones are already back.
    _recovery.RecoverySegments(_results.PossibleChanges);
}

}
