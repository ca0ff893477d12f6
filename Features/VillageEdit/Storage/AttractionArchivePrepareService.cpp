/*
 * Decides whether an attraction may go into the storage and then puts it there for the time of the
 * edit. Check comes first and gives the reason if it may not; for one with mannequins it offers to
 * leave the edit and clear them out. PrepareAsync then finds or makes the record and notes the
 * storing in the temporary storage, the history and the results. The village's records are not
 * changed, so it all takes effect only once the edit is saved.
 */
#include "Features/VillageEdit/Storage/AttractionArchivePrepareService.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "Features/VillageEdit/Saving/SavingServices.h"
#include "Features/VillageEdit/Storage/VillageEditModeArchiveAttractionRecordRepo.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/AttractionNameRepo.h"

namespace Nimb::Game {

using Keys = VillageEditModeTextKeys;

Task<IAttractionArchivePrepareService::Answer> AttractionArchivePrepareService::Check(SegmentGuid segmentGuid) {
    // Asked before the other reasons, so the offer to clear the mannequins also comes when the
    // storage is full.
    if (HasMannequins(segmentGuid)) co_return {.Reason = co_await AskEvacuateAsync(segmentGuid)};
    if (_edit.Storage.IsFullFilledStorage()) co_return {.Reason = ImpossibleReason::StorageIsFull};
    const auto signature = _village.SegmentRecordSet.Signature();
    // The village may have no signature building, hence the test for null.
    if (signature && signature->Guid == segmentGuid) co_return {.Reason = ImpossibleReason::SignatureSegment};
    co_return {.IsPossible = true};
}

// Also without a Pipo: they are the player's, and would be deleted with the attraction.
bool AttractionArchivePrepareService::HasMannequins(SegmentGuid segmentGuid) const {
    return !_village.PipoMannequinRecordSet[segmentGuid].Placements.empty();
}

Task<ImpossibleReason> AttractionArchivePrepareService::AskEvacuateAsync(SegmentGuid segmentGuid) {
    const bool isWanted = co_await _commonPopupOpener.Open(Keys::EvacuateSegmentTitle)
                              .ShowDescription(Keys::EvacuateSegmentDesc)
                              .ShowActionButtonWithClose(Keys::EvacuateSegmentOk, TermTextKeys::Cancel)
                              .WaitAsync();
    if (!isWanted) co_return ImpossibleReason::MannequinExists;
    // The edit and its services end with the answer.
    const auto starter = _buildModeStarter;
    const VillageRecord& village = _village;
    // Lets the editors write down their changes, which the applier needs before it sums them up.
    _edit.Events.OnSaveRequested();
    const bool hasLeft = co_await _edit.ResultApplier.RevertChangesAsync();
    // One that this edit took out of the storage only stands there once the edit is saved.
    const auto segment = village.SegmentRecordSet.TryGet(segmentGuid);
    // The placing of Pipos starts only if the player has really left, and only for a building the
    // records have.
    if (hasLeft && starter && segment) {
        starter->StartAttractionPipoPlacementModeAsync(segment, village.PipoMannequinRecordSet[segmentGuid]);
    }
    co_return ImpossibleReason::Exit;
}

Task<bool> AttractionArchivePrepareService::PrepareAsync(SegmentGuid segmentGuid) {
    // The record has to be complete before anything is noted, as fetching the name may take a
    // while.
    Archive(co_await GetRecordAsync(segmentGuid));
    co_return true;
}

Task<std::shared_ptr<ArchivedAttractionRecord>> AttractionArchivePrepareService::GetRecordAsync(
    SegmentGuid segmentGuid) {
    // Nothing for one that came out of the storage in this edit, as the records do not have it
    // standing.
    const auto segment = _village.SegmentRecordSet.TryGet(segmentGuid);
    // One that the edit itself took out goes back as it was.
    if (!segment || !segment->IsRunning()) co_return _edit.Storage.GetArchivedAttractionRecord(segmentGuid);
    const auto info = co_await CreateArchivedAttractionInfoAsync(segmentGuid);
    co_return std::make_shared<ArchivedAttractionRecord>(ArchivedAttractionRecord{info, segment});
}

Task<ArchivedAttractionInfo> AttractionArchivePrepareService::CreateArchivedAttractionInfoAsync(
    SegmentGuid segmentGuid) {
    const auto name = co_await _attractionNameRepo.GetAsync(segmentGuid);
    // Looked up after the await, so that no reference into the records is held while the name is
    // fetched.
    const BuildingKey& key = _village.SegmentRecordSet[segmentGuid].BuildingKey;
    // A missing name becomes an empty one. The last value is the ground it takes up: 2 for a
    // building of 2 x 1.
    co_return ArchivedAttractionInfo(segmentGuid, ClockUtils::Now(_clock), name.value_or(""),
                                     _attractionBuildingTable[key].Size().Area());
}

// Keeps three places in step: the storage that is shown, the history for undoing, and the results
// for saving. The noted place in PossibleChanges can stay, since the checker passes over it for a
// building that is stored.
void AttractionArchivePrepareService::Archive(const std::shared_ptr<ArchivedAttractionRecord>& record) {
    const SegmentGuid guid = record->SegmentRecord->Guid;
    ArchiveAttractionEditCommand command;
    command.Segment = SegmentProxyProviderUtils::First(_edit.Proxies, guid);
    command.ArchivedAttractionRecord = record;
    // Also of one that has not been moved yet, since it may come out of the storage elsewhere before this is undone.
    command.ChangedPlacement = command.Segment->Placement();
    _edit.Storage.AddTemporaryRecord(record);
    _edit.History.Add(std::move(command));
    // May add a Guid that is already there; the checker tells it only once.
    _edit.Results.PossibleArchiveSegmentGuids.push_back(guid);
    // Storing again cancels an earlier placing. If a standing building were stored, placed and
    // stored once more with its entry kept, the checker would take it for placed, and the last
    // storing would be lost.
    std::erase_if(_edit.Results.PlaceArchivedSegments,
                  [guid](const auto& placed) { return placed->SegmentRecord->Guid == guid; });
}

}
