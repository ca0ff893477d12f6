/*
 * Describes changes to single buildings, from level and structure to shop slots and blueprint
 * building. Most derive from SegmentCommand, which holds the guid of the building concerned, and
 * add just the new values. They are data only: a committer finds the building by its guid and
 * applies the change. The few that derive from ICommand directly name no building, as they concern
 * the player as a whole.
 */
#pragma once

#include <optional>
#include <utility>
#include <vector>

#include "Base/Records/StructureModel.h"
#include "Base/Types/BuildingType.h"
#include "Base/Types/ProgressKeys.h"
#include "Model/Records/Blueprints/BuildModeRecords.h"
#include "Model/Records/Village/ShopProductionRecord.h"
#include "Model/Records/Wire/ProtoList.h"
#include "Model/Transactions/Command.h"

// What happens to one building of the player's village.
namespace Nimb::Model {

// Names the target of the change. The guid isn't checked here, so a command can be made for a
// building that the records don't hold.
struct SegmentCommand : ICommand {
    explicit SegmentCommand(Base::SegmentGuid guid) : SegmentGuid(guid) {}
    Base::SegmentGuid SegmentGuid;
};

struct UpdateSegmentLevelCommand : SegmentCommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    UpdateSegmentLevelCommand(Base::SegmentGuid guid, Base::Level level) : SegmentCommand(guid), Level(level) {}
    // The level from now on and not the number of levels gained, so 2 to 3 is stored as 3.
    Base::Level Level;
};

// Replaces the whole structure; to change single blocks, use
// PartiallyUpdateSegmentStructureCommand.
struct UpdateSegmentStructureCommand : SegmentCommand {
    UpdateSegmentStructureCommand(Base::SegmentGuid guid, std::optional<Base::StructureModel> structure)
        : SegmentCommand(guid), StructureModel(std::move(structure)) {}
    // Nothing for a building that looks like all of its kind from now on.
    std::optional<Base::StructureModel> StructureModel;
};

// Puts single blocks in the place of others.
struct PartiallyUpdateSegmentStructureCommand : SegmentCommand {
    PartiallyUpdateSegmentStructureCommand(Base::SegmentGuid guid, std::vector<IndexedBlockNode> blocks)
        : SegmentCommand(guid), IndexedBlockNodes(std::move(blocks)) {}
    // Each entry brings its own index, so blocks that aren't listed are left out of the change.
    std::vector<IndexedBlockNode> IndexedBlockNodes;
};

// Carries the state alone, for when structure and level stay as they are; UpdateSegmentCommand
// brings all three.
struct UpdateSegmentStateCommand : SegmentCommand {
    UpdateSegmentStateCommand(Base::SegmentGuid guid, Base::SegmentState state)
        : SegmentCommand(guid), SegmentState(state) {}
    Base::SegmentState SegmentState;
};

struct UpdateSegmentBuildCompleteTimeCommand : SegmentCommand {
    UpdateSegmentBuildCompleteTimeCommand(Base::SegmentGuid guid, UtcTime time)
        : SegmentCommand(guid), BuildCompleteTimeMilliSec(time) {}
    // A UtcTime despite the unit in its name, so don't handle it as a bare number of milliseconds.
    UtcTime BuildCompleteTimeMilliSec;
};

// Concerns an ability of one building; those of the player go through UpdateUserAbilityCommand.
struct UpdateSegmentAbilityCommand : SegmentCommand,
                                     CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    UpdateSegmentAbilityCommand(Base::SegmentGuid guid, Base::AbilityKey key, Level level)
        : SegmentCommand(guid), AbilityKey(key), AbilityLevel(level) {}
    Base::AbilityKey AbilityKey;
    Level AbilityLevel;
};

// Sets state, structure and level in one command, so that they can be applied together. The
// structure isn't optional here, so a caller without one needs another command.
struct UpdateSegmentCommand : SegmentCommand {
    UpdateSegmentCommand(Base::SegmentGuid guid, SegmentState state, Base::StructureModel structure, Base::Level level)
        : SegmentCommand(guid), State(state), StructureModel(std::move(structure)), Level(level) {}
    SegmentState State;
    Base::StructureModel StructureModel;
    Base::Level Level;
};

struct UpdateAttractionLastEditedTimeCommand : SegmentCommand {
    UpdateAttractionLastEditedTimeCommand(Base::SegmentGuid guid, UtcTime time)
        : SegmentCommand(guid), LastEditedTime(time) {}
    UtcTime LastEditedTime;
};

// The building stands for the village from now on.
struct UpdateSignatureSegmentCommand : SegmentCommand,
                                       CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    using SegmentCommand::SegmentCommand;
};

// Brings the complete tutorial record, which is moved in, and not just the step that changed.
struct UpdateBuildTutorialCommand : ICommand {
    explicit UpdateBuildTutorialCommand(TutorialRecordBuildMode record) : Record(std::move(record)) {}
    TutorialRecordBuildMode Record;
};

// An attraction that is built after a blueprint, step by step. Some steps can be helped with or skipped.
struct AddNewBuildBlueprintCommand : SegmentCommand {
    using SegmentCommand::SegmentCommand;
};
// Counts for the blueprint build of one attraction, while the skip count below names no building.
struct IncreaseBlueprintHelpSubstepCountCommand : SegmentCommand {
    using SegmentCommand::SegmentCommand;
};
struct IncreaseBlueprintHelpSkipCountCommand : ICommand {};
// Only the guid is needed, as the type of the command says that the build is done.
struct CompleteBlueprintBuildCommand : SegmentCommand {
    using SegmentCommand::SegmentCommand;
};

// Names shop, Pipo and slot together. The base takes the shop's guid, so SegmentGuid is the shop
// and not the Pipo.
struct PlacePipoInShopCommand : SegmentCommand, CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    PlacePipoInShopCommand(Base::SegmentGuid shop, const Base::PerkPipoGuid& pipo, int slotIndex, bool skipTalentApply)
        : SegmentCommand(shop), PerkPipoGuid(pipo), SlotIndex(slotIndex), SkipTalentApply(skipTalentApply) {}
    Base::PerkPipoGuid PerkPipoGuid;
    int SlotIndex;
    bool SkipTalentApply;
};

// The slot is enough to say who leaves, so no Pipo guid is carried.
struct RemovePipoFromShopCommand : SegmentCommand {
    RemovePipoFromShopCommand(Base::SegmentGuid shop, int slotIndex) : SegmentCommand(shop), SlotIndex(slotIndex) {}
    int SlotIndex;
};

// Takes the shop's guid and the entry from the same message, so the two can't belong to different
// shops.
struct UpdateShopProductionEntryCommand : SegmentCommand {
    explicit UpdateShopProductionEntryCommand(const Protocol::ProtoSegmentProductionInfo& message);
    ShopProductionRecord::ShopProductionEntry ShopProductionEntry;
};

// Changes only the flags of the listed slots and names no Pipo, unlike PlacePipoInShopCommand,
// which sets the flag while placing one.
struct UpdateSkipTalentApplyCommand : SegmentCommand {
    UpdateSkipTalentApplyCommand(Base::SegmentGuid shop,
                                 const ProtoList<Protocol::ProtoSlotSkipFirstBonusApplyUpdatePair>& slots);
    // By the index of the slot.
    std::vector<std::pair<int, bool>> SkipTalentApplyList;
};

// One time for the player, not one for each building, hence no SegmentCommand.
struct UpdateLastBlockPieceCollectTimeCommand : ICommand {
    explicit UpdateLastBlockPieceCollectTimeCommand(UtcTime time) : LastCollectTime(time) {}
    UtcTime LastCollectTime;
};

}
