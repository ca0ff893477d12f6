/*
 * Replays building commands from the edit history in both directions. The constructor registers a
 * redo and an undo callback for each of four command types: moving, archiving, placing from the
 * storage and deleting from it. The callbacks bring the scene, the occupancy, the storage and the
 * pending results into line with each other, and for the first three types they then raise an
 * event. PutIntoStorage and TakeOutOfStorage are opposites, and both directions of archiving and
 * placing are built from them.
 */
#include "Features/VillageEdit/Editing/Buildings/SegmentEditReplay.h"

#include <algorithm>

#include "Data/Texts/FormattedTextKey.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Features/VillageEdit/Editing/Effects/SegmentPutDownVfxManager.h"
#include "Features/VillageEdit/Editing/ISegmentRenderSystem.h"
#include "Features/VillageEdit/Editing/SegmentOccupancyModel.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "Features/VillageEdit/Saving/ResultStores.h"
#include "Features/VillageEdit/Storage/VillageEditModeArchiveAttractionRecordRepo.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

namespace {

// Gives the end iterator when no attraction has this guid, so callers have to test for it.
auto Find(VillageEditResultStore::Attractions& attractions, SegmentGuid guid) {
    return std::ranges::find(attractions, guid, [](const auto& each) { return each->SegmentRecord->Guid; });
}

// Takes out the first match only, and does nothing when there is none.
void Remove(VillageEditResultStore::Attractions& attractions, SegmentGuid guid) {
    const auto found = Find(attractions, guid);
    if (found != attractions.end()) attractions.erase(found);
}

}

// The callbacks capture this, so the replay has to live for as long as the history may call them.
// Edit is copied, but its members are references, and what they refer to must live as long too.
SegmentEditReplay::SegmentEditReplay(const Edit& edit, EditHistory& history, const VillageRecord& village,
                                     DisplayRecordValue& display, Framework::Alert& alert,
                                     const BlueprintItemRecordNameProvider& names)
    : _edit(edit), _village(village), _display(display), _alert(alert), _names(names) {
    history.RegisterRedo<SegmentPlacementEditCommand>([this](const auto& command) {
        // After a move from A to B, redo goes to After, which is B, and undo goes to Before, which
        // is A. The event follows once all the state has changed.
        MoveTo(command.Segment, command.After);
        _edit.Events.OnRedo(command.Segment);
    });
    history.RegisterUndo<SegmentPlacementEditCommand>([this](const auto& command) {
        MoveTo(command.Segment, command.Before);
        _edit.Events.OnUndo(command.Segment);
    });
    RegisterStorage(history);
}

void SegmentEditReplay::RegisterStorage(EditHistory& history) {
    history.RegisterRedo<ArchiveAttractionEditCommand>([this](const auto& command) {
        PutIntoStorage(command.Segment, command.ArchivedAttractionRecord);
        _edit.Events.OnRedo(command.Segment);
    });
    history.RegisterUndo<ArchiveAttractionEditCommand>([this](const auto& command) { UndoArchive(command); });
    history.RegisterRedo<PlaceArchivedAttractionEditCommand>([this](const auto& command) {
        // Has to come before TakeOutOfStorage, which ends up in ShowAtPlacement. That looks into
        // this list to learn whether the building must be shown from its archived record. The undo
        // needs no such line, as PutIntoStorage removes the entry itself.
        _edit.Results.PlaceArchivedSegments.push_back(command.ArchivedAttractionRecord);
        TakeOutOfStorage(command.Segment, command.ArchivedAttractionRecord);
        _edit.Events.OnRedo(command.Segment);
    });
    history.RegisterUndo<PlaceArchivedAttractionEditCommand>([this](const auto& command) {
        PutIntoStorage(command.Segment, command.ArchivedAttractionRecord);
        _edit.Events.OnUndo(command.Segment);
    });
    history.RegisterRedo<DeleteArchivedAttractionEditCommand>([this](const auto& command) { Delete(command); });
    history.RegisterUndo<DeleteArchivedAttractionEditCommand>([this](const auto& command) { UndoDelete(command); });
}

void SegmentEditReplay::ShowAtPlacement(const SegmentProxy& segment) {
    auto& placed = _edit.Results.PlaceArchivedSegments;
    const auto attraction = Find(placed, segment.Guid());
    // A building that was not placed from the storage in this edit is moved by its guid alone. One
    // that was is passed on with its whole segment record.
    if (attraction == placed.end()) return _edit.Scene.Move(segment.Guid(), segment.Placement());
    _edit.Scene.Move(*(*attraction)->SegmentRecord, nullptr, segment.Placement());
}

void SegmentEditReplay::MoveTo(Segment segment, const ScenePlacement& placement) {
    // Taken before SetPlacement, because the occupancy needs the old ground as well as the new
    // one.
    const FChunkRect before = segment->AABB();
    segment->SetPlacement(placement);
    _edit.Occupancy.Change(before, segment->AABB());
    // An effect of putting the building down may still have a handle for it, which must not stay
    // beside the building shown at the new place.
    _edit.Effects.ForceDestroySegmentHandle(segment->Guid());
    ShowAtPlacement(*segment);
    _edit.Results.SetChange(segment->Guid(), placement);
}

// The proxy keeps its placement and the scene only hides the building, so TakeOutOfStorage can
// bring it back where it stood.
void SegmentEditReplay::PutIntoStorage(Segment segment, Attraction attraction) {
    const SegmentGuid guid = segment->Guid();
    _edit.Effects.ForceDestroySegmentHandle(guid);
    _edit.Occupancy.TryRemoveOccupied(segment->AABB());
    _edit.Scene.SetHide(guid);
    _edit.Results.PossibleArchiveSegmentGuids.push_back(guid);
    Remove(_edit.Results.PlaceArchivedSegments, guid);
    _edit.Storage.AddTemporaryRecord(attraction);
}

// Expects the proxy to have its final placement already, since the occupied ground, the shown
// place and the recorded change are all read from it. A building from the storage must also be in
// PlaceArchivedSegments by now.
void SegmentEditReplay::TakeOutOfStorage(Segment segment, Attraction attraction) {
    _edit.Scene.UnsetHide(segment->Guid());
    std::erase(_edit.Results.PossibleArchiveSegmentGuids, segment->Guid());
    _edit.Storage.TryRemoveRecord(attraction->SegmentRecord->Guid);
    _edit.Occupancy.TryAddOccupied(segment->AABB());
    ShowAtPlacement(*segment);
    _edit.Results.SetChange(segment->Guid(), segment->Placement());
    _edit.Segments.ReplaceOrAdd(segment);
}

void SegmentEditReplay::UndoArchive(const ArchiveAttractionEditCommand& command) {
    // One that is not among the records came out of the storage in this edit.
    if (!_village.SegmentRecordSet.Has(command.Segment->Guid())) {
        _edit.Results.PlaceArchivedSegments.push_back(command.ArchivedAttractionRecord);
    }
    // Set before TakeOutOfStorage reads the placement. Without a changed placement, the proxy's
    // own one holds.
    if (command.ChangedPlacement) command.Segment->SetPlacement(*command.ChangedPlacement);
    TakeOutOfStorage(command.Segment, command.ArchivedAttractionRecord);
    _edit.Events.OnUndo(command.Segment);
}

// Serves the redo of a deletion and is public for callers outside the history as well.
void SegmentEditReplay::Delete(const DeleteArchivedAttractionEditCommand& command) {
    const SegmentGuid guid = command.DeletedAttraction->SegmentRecord->Guid;
    Tell(VillageEditModeTextKeys::DeleteAttractionMessageFormat, *command.DeletedAttraction);
    _edit.Storage.TryRemoveRecord(guid);
    _edit.Results.DeleteArchivedSegments.push_back(command.DeletedAttraction);
    std::erase(_edit.Results.PossibleArchiveSegmentGuids, guid);
    AddBlockPieces(-command.SellPrice);
}

// Reverses each list change of Delete: the record returns to the storage, the entry leaves the
// deleted ones, and the guid is possible to archive again.
void SegmentEditReplay::UndoDelete(const DeleteArchivedAttractionEditCommand& command) {
    Tell(VillageEditModeTextKeys::RestoreAttractionMessageFormat, *command.DeletedAttraction);
    _edit.Storage.AddTemporaryRecord(command.DeletedAttraction);
    Remove(_edit.Results.DeleteArchivedSegments, command.DeletedAttraction->SegmentRecord->Guid);
    _edit.Results.PossibleArchiveSegmentGuids.push_back(command.DeletedAttraction->SegmentRecord->Guid);
    AddBlockPieces(command.SellPrice);
}

// Changes the free part only. The amount is a copy, so it has to be set back for the display to
// take it over.
void SegmentEditReplay::AddBlockPieces(BlockPiece pieces) {
    BlockPieceAmount amount = _display.BlockPiece.Get();
    amount.Free += pieces;
    _display.SetBlockPiece(amount);
}

void SegmentEditReplay::Tell(const TextKey& format, const ArchivedAttractionRecord& attraction) const {
    _alert.Pop(Format(format, _names.GetLocalized(attraction.ArchivedAttractionInfo.AttractionName)));
}

}
