/*
 * Writes the outcome of building commands into the records: segments and their blocks, blueprint
 * and tutorial builds, shop slots and the last block piece collection. A committer hands out a
 * list of commit methods, where the parameter type of a lambda picks the command it answers. The
 * lambdas capture this and write through references to records owned elsewhere, so both the
 * committer and those records must outlive the list. The registration objects add a factory for
 * each committer while static objects are set up, and RegisterCommandCommitters later runs these
 * factories with a container.
 */
#include <iterator>

#include "Base/Time/Calendar.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Caches.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/BuildingCommands.h"

namespace Nimb::Model {

namespace {

// The old structure stays as it is for those who hold it.
void ReplaceBlocks(SegmentRecord& segment, const std::vector<IndexedBlockNode>& blocks) {
    // A segment that has no structure yet is treated as StructureModel::Empty, so the index check
    // below still has a Count to compare with.
    const StructureModel before = segment.Structure.value_or(StructureModel::Empty);
    // Blocks are changed in this copy and the segment is assigned last, so a bad index leaves the
    // record untouched. With 4 blocks and updates for 1 and 4, block 1 changes in the copy, 4
    // throws, and the segment keeps its former blocks.
    std::vector<BlockNode> changed(before.begin(), before.end());
    for (const auto& [index, block] : blocks) {
        // Valid indexes run from 0 to Count() - 1, so an update can replace blocks but never
        // append one. The test for negative values must stay ahead of the cast below, which would
        // turn -1 into a huge unsigned index.
        if (index < 0 || index >= before.Count()) {
            throw ArgumentOutOfRangeException("The building " + segment.ToString() + " has no block at " +
                                              std::to_string(index));
        }
        // When an index occurs twice in the list, the later block wins.
        changed[static_cast<std::size_t>(index)] = block;
    }
    segment.Structure = StructureModel(std::move(changed));
}

// Covers two groups of commands, those for segments and those for tutorial and blueprint builds,
// which are kept in separate lists and joined in IterateCommitMethods.
class SegmentCommandCommitter : public Object, public ICommandCommitter {
public:
    SegmentCommandCommitter(const Calendar& calendar, SegmentRecordSet& segments,
                            TutorialBuildModeRecordSet& buildTutorials, BlueprintBuildModeRecordSet& blueprintBuilds,
                            IAttractionInfoCache& attractionInfos)
        : _calendar(calendar),
          _segments(segments),
          _buildTutorials(buildTutorials),
          _blueprintBuilds(blueprintBuilds),
          _attractionInfos(attractionInfos) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    std::vector<CommitMethod> IterateSegmentMethods();
    std::vector<CommitMethod> IterateBlueprintMethods();

    const Calendar& _calendar;
    SegmentRecordSet& _segments;
    TutorialBuildModeRecordSet& _buildTutorials;
    BlueprintBuildModeRecordSet& _blueprintBuilds;
    IAttractionInfoCache& _attractionInfos;
};

class ShopProductionCommandCommitter : public Object, public ICommandCommitter {
public:
    explicit ShopProductionCommandCommitter(ShopProductionRecord& shops) : _shops(shops) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    ShopProductionRecord& _shops;
};

class ResidenceCollectCommandCommitter : public Object, public ICommandCommitter {
public:
    explicit ResidenceCollectCommandCommitter(MiscRecord& misc) : _misc(misc) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    MiscRecord& _misc;
};

// Constructing these objects is their whole purpose, since nothing reads them afterwards. Without
// its line a committer would still compile, but its factory would not be in the list that
// RegisterCommandCommitters walks.
const RegisterCommitter<SegmentCommandCommitter> registeredSegmentCommitter;
const RegisterCommitter<ShopProductionCommandCommitter> registeredShopProductionCommitter;
const RegisterCommitter<ResidenceCollectCommandCommitter> registeredResidenceCollectCommitter;

}

std::vector<CommitMethod> SegmentCommandCommitter::IterateCommitMethods() {
    std::vector<CommitMethod> methods = IterateSegmentMethods();
    // The second list is a temporary, so its methods can be moved out instead of copied. They land
    // behind the segment methods.
    std::ranges::move(IterateBlueprintMethods(), std::back_inserter(methods));
    return methods;
}

std::vector<CommitMethod> SegmentCommandCommitter::IterateSegmentMethods() {
    return {
        BuildCommitMethod(
            [this](const UpdateSegmentLevelCommand& command) { _segments[command.SegmentGuid].Level = command.Level; }),
        BuildCommitMethod([this](const UpdateSegmentStructureCommand& command) {
            // Replaces the structure as a whole, whatever its number of blocks, while the partial
            // command below goes through ReplaceBlocks and keeps the block count.
            _segments[command.SegmentGuid].Structure = command.StructureModel;
        }),
        BuildCommitMethod([this](const PartiallyUpdateSegmentStructureCommand& command) {
            ReplaceBlocks(_segments[command.SegmentGuid], command.IndexedBlockNodes);
        }),
        BuildCommitMethod([this](const UpdateSegmentStateCommand& command) {
            _segments[command.SegmentGuid].State = command.SegmentState;
        }),
        BuildCommitMethod([this](const UpdateSegmentBuildCompleteTimeCommand& command) {
            SegmentRecord& segment = _segments[command.SegmentGuid];
            // Both completion times take the same value here. Setting just one would let them
            // drift apart after this command.
            segment.ConstructionCompleteTime = command.BuildCompleteTimeMilliSec;
            segment.RawConstructionCompleteTime = command.BuildCompleteTimeMilliSec;
        }),
        BuildCommitMethod([this](const UpdateSegmentAbilityCommand& command) {
            _segments[command.SegmentGuid].Abilities.Set(command.AbilityKey, command.AbilityLevel);
        }),
        BuildCommitMethod([this](const UpdateSegmentCommand& command) {
            // Level, state and structure change together in one command. Abilities and
            // construction times of the segment keep their values.
            SegmentRecord& segment = _segments[command.SegmentGuid];
            segment.Level = command.Level;
            segment.State = command.State;
            segment.Structure = command.StructureModel;
        }),
        BuildCommitMethod([this](const UpdateSignatureSegmentCommand& command) {
            _segments.UpdateSignatureSegment(command.SegmentGuid);
        }),
        BuildCommitMethod([this](const UpdateAttractionLastEditedTimeCommand& command) {
            // The edit time goes to the attraction info cache, not to the segment record.
            _attractionInfos.UpdateLastEditedTime(command.SegmentGuid, command.LastEditedTime);
        }),
    };
}

// A blueprint build enters _blueprintBuilds with AddNewBuildBlueprintCommand, is found by its
// segment guid while help requests are counted, and leaves with CompleteBlueprintBuildCommand.
std::vector<CommitMethod> SegmentCommandCommitter::IterateBlueprintMethods() {
    return {
        BuildCommitMethod([this](const UpdateBuildTutorialCommand& command) { _buildTutorials.Set(command.Record); }),
        BuildCommitMethod(
            [this](const AddNewBuildBlueprintCommand& command) { _blueprintBuilds.AddNew(command.SegmentGuid); }),
        BuildCommitMethod([this](const IncreaseBlueprintHelpSubstepCountCommand& command) {
            ++_blueprintBuilds[command.SegmentGuid].HelpRequestCount;
        }),
        BuildCommitMethod([this](const IncreaseBlueprintHelpSkipCountCommand&) {
            // The command's content is not used. The skip is booked on the day the calendar gives
            // at the moment of the commit, so a command committed after midnight counts for the
            // new day.
            _blueprintBuilds.IncreaseUseHintSkipCount(_calendar.Today());
        }),
        BuildCommitMethod(
            [this](const CompleteBlueprintBuildCommand& command) { _blueprintBuilds.Remove(command.SegmentGuid); }),
    };
}

std::vector<CommitMethod> ShopProductionCommandCommitter::IterateCommitMethods() {
    return {
        BuildCommitMethod([this](const PlacePipoInShopCommand& command) {
            _shops.PlacePipoInSegmentSlot(command.SegmentGuid, command.PerkPipoGuid, command.SlotIndex,
                                          command.SkipTalentApply);
        }),
        BuildCommitMethod([this](const RemovePipoFromShopCommand& command) {
            _shops.RemovePipoFromSegmentSlot(command.SegmentGuid, command.SlotIndex);
        }),
        BuildCommitMethod([this](const UpdateShopProductionEntryCommand& command) {
            _shops.UpdateProductionEntry(command.SegmentGuid, command.ShopProductionEntry);
        }),
        BuildCommitMethod([this](const UpdateSkipTalentApplyCommand& command) {
            // One command can cover several slots of the same shop. An empty list changes nothing,
            // and for a slot listed twice the later call comes last.
            for (const auto& [slot, skip] : command.SkipTalentApplyList) {
                _shops.UpdateSkipTalentApply(command.SegmentGuid, slot, skip);
            }
        }),
    };
}

std::vector<CommitMethod> ResidenceCollectCommandCommitter::IterateCommitMethods() {
    return {BuildCommitMethod([this](const UpdateLastBlockPieceCollectTimeCommand& command) {
        _misc.LastBlockPieceCollectTime = command.LastCollectTime;
    })};
}

}
