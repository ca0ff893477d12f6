/*
 * Applies village commands to the records: buildings, roads, sites, happiness, building buffs and
 * cleaning robots. Three committers are registered through constants in this file, and each offers
 * a list of methods that tie one command type to a lambda or a member function. The handlers write
 * straight into records held by reference. Two things are kept in step along the way: a building's
 * AABB follows its Rect and the corner of the village, and the display follows the count of
 * robots.
 */
#include <iterator>

#include "Base/Types/DebugLogger.h"
#include "Base/Types/PlayEventType.h"
#include "Data/Preferences/NewMarks.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Records/Caches.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Transactions/Commands/VillageCommands.h"

namespace Nimb::Model {

namespace {

constexpr DebugLogger villageBuffCommitterLogger("VillageBuffCommandCommitter");

// Holds references and owns none of the records, so they have to outlive it. The commit methods
// capture this, so the committer in turn has to outlive the methods it hands out.
class VillageCommandCommitter : public Object, public ICommandCommitter {
public:
    VillageCommandCommitter(VillageRecord& village, HappinessPointRecord& happinessPoint,
                            IArchivedAttractionCache& archive, const AttractionBuildingTable& attractions,
                            HomeMissionCollectingRecordSet& homeMissions)
        : _village(village),
          _happinessPoint(happinessPoint),
          _archive(archive),
          _attractions(attractions),
          _homeMissions(homeMissions) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    std::vector<CommitMethod> IterateVillageMethods();
    std::vector<CommitMethod> IterateArchiveMethods();
    std::vector<CommitMethod> IterateSiteMethods();
    UpdateSegmentPlacementCommitResult PlaceSegments(const UpdateSegmentPlacementCommand& command);
    void MoveVillage(const UpdateVillageLocationCommand& command);
    void Archive(const ArchiveAttractionCommand& command);

    VillageRecord& _village;
    HappinessPointRecord& _happinessPoint;
    IArchivedAttractionCache& _archive;
    const AttractionBuildingTable& _attractions;
    HomeMissionCollectingRecordSet& _homeMissions;
};

// Keeps to one active step per building buff by switching off the step before, and marks the
// activated one as new.
class VillageBuffCommandCommitter : public Object, public ICommandCommitter {
public:
    VillageBuffCommandCommitter(VillageBuffRecord& buffs, const SpecialBuildingTable& buildings,
                                INewVillageBuffRegistry& newBuffs)
        : _buffs(buffs), _buildings(buildings), _newBuffs(newBuffs) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    void Activate(const BuildingVillageBuffKey& key);

    VillageBuffRecord& _buffs;
    const SpecialBuildingTable& _buildings;
    INewVillageBuffRegistry& _newBuffs;
};

// Changes the robots and, where their number or work is concerned, passes the new count on to the
// display.
class CleanRobotCommandCommitter : public Object, public ICommandCommitter {
public:
    CleanRobotCommandCommitter(CleanRobotRecordSet& robots, DisplayRecordValue& display)
        : _robots(robots), _display(display) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    void ShowCount();

    CleanRobotRecordSet& _robots;
    DisplayRecordValue& _display;
};

// The classes sit in an unnamed namespace and nothing else in this file creates them, so these
// constants are their link to the registry. A further committer needs a constant like these.
const RegisterCommitter<VillageCommandCommitter> registeredVillageCommitter;
const RegisterCommitter<VillageBuffCommandCommitter> registeredVillageBuffCommitter;
const RegisterCommitter<CleanRobotCommandCommitter> registeredCleanRobotCommitter;

}

// Joins the three groups into one list. The methods are moved, as the lists of the last two groups
// are temporaries.
std::vector<CommitMethod> VillageCommandCommitter::IterateCommitMethods() {
    std::vector<CommitMethod> methods = IterateVillageMethods();
    std::ranges::move(IterateArchiveMethods(), std::back_inserter(methods));
    std::ranges::move(IterateSiteMethods(), std::back_inserter(methods));
    return methods;
}

std::vector<CommitMethod> VillageCommandCommitter::IterateVillageMethods() {
    // The road and site tile maps are replaced as a whole, so a command has to carry the full map.
    // Happiness, in contrast, is added to what is there.
    return {
        BuildCommitMethod([this](const AddSegmentCommand& command) {
            // A new record is built from the sent segment and the lowest chunk of the village's
            // cell. The segment pointer is dereferenced unchecked, so the command must carry one.
            const GChunk2 cellMin = _village.CellCoord().Min();
            _village.SegmentRecordSet.Add(std::make_shared<SegmentRecord>(*command.Segment, cellMin));
        }),
        BuildCommitMethod([this](const UpdateSegmentPlacementCommand& command) { return PlaceSegments(command); }),
        BuildCommitMethod([this](const UpdateVillageLocationCommand& command) { MoveVillage(command); }),
        BuildCommitMethod(
            [this](const EditVillageRoadCommand& command) { _village.RoadTileMap = command.RoadTileMap; }),
        BuildCommitMethod(
            [this](const EditVillageSiteTileCommand& command) { _village.SiteTileMap = command.SiteTileMap; }),
        BuildCommitMethod([this](const AddHappinessPointCommand& command) { _happinessPoint.Add(command.Amount); }),
    };
}

// Turns and moves each listed building and reports their guids in the order of the command.
UpdateSegmentPlacementCommitResult VillageCommandCommitter::PlaceSegments(
    const UpdateSegmentPlacementCommand& command) {
    UpdateSegmentPlacementCommitResult result;
    for (const auto& [guid, placement] : command.ChangedPlacements) {
        SegmentRecord& segment = _village.SegmentRecordSet[guid];
        // Size() is the size as it stands now, already turned, so transposing it by the current
        // rotation first gives back the unturned size. A tower of 2 by 5 at 90 degrees becomes 5
        // by 2 here, and 2 by 5 again for 270. This has to happen before RotationCW is
        // overwritten.
        const UChunk2 size = RotationCW4Utils::Transpose(segment.Size(), segment.RotationCW);
        segment.RotationCW = placement.Rotation;
        segment.Rect = {placement.ChunkMin, RotationCW4Utils::Transpose(size, placement.Rotation)};
        // Computed from the Rect set just above, so the two lines cannot change places.
        segment.AABB = segment.Rect.Translate(_village.ChunkMin());
        result.Changed.push_back(guid);
    }
    return result;
}

void VillageCommandCommitter::MoveVillage(const UpdateVillageLocationCommand& command) {
    // The address comes first, because ChunkMin() in the loop below has to give the corner of the
    // new cell.
    _village.UpdateAddress(command.CellAddress);
    // They keep their places in the cell.
    for (const auto& segment : _village.SegmentRecordSet) segment->AABB = segment->Rect.Translate(_village.ChunkMin());
    // The guid is optional; without one the village keeps the guid it has.
    if (command.VillageGuid) _village.ForceSetGuid(*command.VillageGuid);
}

std::vector<CommitMethod> VillageCommandCommitter::IterateArchiveMethods() {
    return {
        BuildCommitMethod([this](const ArchiveAttractionCommand& command) { Archive(command); }),
        BuildCommitMethod([this](const PlaceArchivedAttractionCommand& command) {
            for (const auto& segment : command.PlacedSegments) {
                // Add comes before Remove: if the village already has the guid and the set refuses
                // it, the archive still holds its entry.
                segment->State = SegmentState::Running;
                _village.SegmentRecordSet.Add(segment);
                _archive.Remove(segment->Guid);
            }
        }),
        BuildCommitMethod([this](const DeleteArchivedAttractionCommand& command) {
            for (const SegmentGuid guid : command.DeletedSegments) {
                // A building may be deleted straight out of the archive, and archiving has already
                // taken it from the set, so its absence is normal here.
                if (_village.SegmentRecordSet.Has(guid)) _village.SegmentRecordSet.Remove(guid);
                // They are in the player's bag again.
                _village.PipoMannequinRecordSet.Update(guid, {});
                // Clears the archive entry as well, so no trace of the building stays behind in
                // either place.
                _archive.Remove(guid);
            }
        }),
    };
}

// Moves buildings from the village into the archive. The record itself lives on, since the archive
// entry shares it, and PlaceArchivedAttractionCommand can put it back later.
void VillageCommandCommitter::Archive(const ArchiveAttractionCommand& command) {
    // Taken by value, because the size is filled in below and the info is then moved into the
    // record.
    for (ArchivedAttractionInfo info : command.ArchivedAttractionInfos) {
        const auto segment = _village.SegmentRecordSet.TryGet(info.SegmentGuid);
        // Ends the loop at the first guid that the village does not know; the entries before it
        // are archived by then.
        if (!segment) throw KeyNotFoundException("The village has no building " + info.SegmentGuid.ToString());
        // The size comes from the building table and replaces whatever was sent. It is an area, so
        // a building of 2 by 3 gives 6.
        info.Size = _attractions[segment->BuildingKey].Size().Area();
        _archive.AddLocalRecord(std::make_shared<ArchivedAttractionRecord>(std::move(info), segment));
        // Takes the guid from the segment, because info has been moved from in the line above.
        _village.SegmentRecordSet.Remove(segment->Guid);
    }
}

std::vector<CommitMethod> VillageCommandCommitter::IterateSiteMethods() {
    return {
        BuildCommitMethod([this](const UpdateCleanSiteCommand& command) {
            _village.SiteCleanRecordSet.Update(command.SiteIndex, command.CollectingCount, command.IsCleaned);
            // Progress on a site is always recorded, but the home mission gains 1 only from a
            // command that says the site is clean.
            if (command.IsCleaned) _homeMissions.AddAmount(PlayEventType::ClearSiteCount, "", 1);
        }),
        BuildCommitMethod([this](const UnlockSiteGroupCommand& command) {
            _village.SiteGroupUnlockRecord.Unlock(command.SiteGroupIndex);
        }),
        BuildCommitMethod([this](const UnlockSiteGroupsCommand& command) {
            // The same unlocking as for a single group, repeated for each index; an empty list
            // changes nothing.
            for (const SiteGroupIndex index : command.SiteGroupIndices) _village.SiteGroupUnlockRecord.Unlock(index);
        }),
    };
}

std::vector<CommitMethod> VillageBuffCommandCommitter::IterateCommitMethods() {
    return {BuildCommitMethod(
        [this](const ActivateVillageBuffCommand& command) { Activate(command.BuildingVillageBuffKey); })};
}

void VillageBuffCommandCommitter::Activate(const BuildingVillageBuffKey& key) {
    // Each step of a building's buff takes the place of the one before.
    const SpecialBuildingInfo& building = _buildings[key.BuildingKey];
    // Steps count from one, while UnlockInfos counts from zero. For step 3 the one before is step
    // 2, at index 3 - 2 = 1. Step 1 has none before it, hence the check for 2.
    const int step = building.GetVillageBuffStep(key.VillageBuffKey);
    if (step >= 2) {
        const auto& previous = building.VillageBuff.UnlockInfos[static_cast<std::size_t>(step - 2)];
        _buffs.DeactivateBuff({key.BuildingKey, previous.VillageBuffKey});
    }
    // A buff that is already active is logged as an error but does not stop the commit; the key is
    // added to the new ones in either case.
    if (!_buffs.ActivateBuff(key)) villageBuffCommitterLogger.Error("이미 활성화되어있습니다.");
    _newBuffs.Add(key);
}

std::vector<CommitMethod> CleanRobotCommandCommitter::IterateCommitMethods() {
    return {
        BuildCommitMethod([this](const StartWorkCleanRobotCommand& command) {
            // The command carries a whole record, from which the work and its times are written to
            // the robot with the same id.
            const CleanRobotRecord& work = command.Record;
            _robots.SetWork(work.Id(), work.WorkType(), work.WorkValue(), work.CompleteTime(), work.StartTime());
            ShowCount();
        }),
        BuildCommitMethod([this](const FinishWorkCleanRobotCommand& command) {
            _robots.SetIdle(command.CleanRobotId);
            ShowCount();
        }),
        BuildCommitMethod([this](const AddCleanRobotCommand& command) {
            // A new robot is built from its id alone, without any work.
            _robots.Add(CleanRobotRecord(command.CleanRobotId));
            ShowCount();
        }),
        BuildCommitMethod([this](const UpdateCleanRobotTimeCommand& command) {
            // Changes times only, not how many robots there are or whether they work, so the
            // display is left as it is.
            _robots.UpdateTime(command.CleanRobotId, command.StartTime, command.CompleteTime);
        }),
    };
}

// Counts afresh from the whole set instead of adjusting a number, so it has to be called after the
// robots have changed.
void CleanRobotCommandCommitter::ShowCount() { _display.SetCleanRobotState(_robots.ToCountState()); }

}
