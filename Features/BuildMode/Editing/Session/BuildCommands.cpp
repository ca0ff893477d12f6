/*
 * Carries the commands out on the model. Blocks are named by id rather than by entity, so a
 * command still finds a block that was removed and added again. Selections are stored the same way
 * and built anew from the ids, so the blocks of a group have to be back before its selection is
 * restored.
 */
#include "Features/BuildMode/Editing/Session/BuildCommands.h"

#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"

namespace Nimb::Game {

void BlockAddCommand::UndoCommand(BuildModeModel& model) const { model.RemoveBlock(Id); }
// The old id is handed in again, so that later commands which name the block still find it.
void BlockAddCommand::RedoCommand(BuildModeModel& model) const { model.AddBlock(Key, Pose, Id); }

void MoveCommand::UndoCommand(BuildModeModel& model) const { model.Move(Before); }
void MoveCommand::RedoCommand(BuildModeModel& model) const { model.Move(After); }

void ImplicitMoveCommand::UndoCommand(BuildModeModel& model) const { model.ForceMove(Id, Before); }
void ImplicitMoveCommand::RedoCommand(BuildModeModel& model) const { model.ForceMove(Id, After); }

SelectChangeCommand::SelectChangeCommand(const BlockGroup* before, const BlockGroup* after,
                                         const BlockPropertyGetter& getter)
    : _before(Store(before, getter)), _after(Store(after, getter)) {}

void SelectChangeCommand::UndoCommand(BuildModeModel& model) const { model.SetSelectedGroup(Restore(_before, model)); }
void SelectChangeCommand::RedoCommand(BuildModeModel& model) const { model.SetSelectedGroup(Restore(_after, model)); }

SelectChangeCommand::Stored SelectChangeCommand::Store(const BlockGroup* group, const BlockPropertyGetter& getter) {
    // No group becomes an empty Stored, which Restore turns back into null by its empty block
    // list.
    if (!group) return {};
    return {group->Ids(getter), group->IdsToAttach(getter), getter.GetBlockComponent(group->Representative()).BlockId,
            group->IsBuilding(), group->IsExpanded()};
}

BlockGroup::Pointer SelectChangeCommand::Restore(const Stored& stored, const BuildModeModel& model) {
    if (stored.Blocks.empty()) return nullptr;
    const auto find = [&](const std::vector<EditedBlockId>& ids) {
        std::vector<Entity> blocks;
        for (const EditedBlockId id : ids) blocks.push_back(model.Manager().GetBlockEntity(id));
        return blocks;
    };
    const Entity representative = model.Manager().GetBlockEntity(stored.Representative);
    // Only an expanded group takes the blocks to attach; for the other kind the stored list is not
    // used.
    if (!stored.IsExpanded) {
        return BlockGroup::CreateMinimumGroup(find(stored.Blocks), representative, stored.IsBuilding);
    }
    return BlockGroup::CreateMaximumGroup(find(stored.Blocks), find(stored.BlocksToAttach), representative,
                                          stored.IsBuilding);
}

}
