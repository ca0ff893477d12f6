/*
 * Defines the single changes of which an undo step is made, each with what it needs to go both
 * ways. They hold ids, keys and poses but no entities or pointers to groups, so they stay usable
 * when blocks are removed and made again. They do not check the state they find, so they have to
 * be undone in reverse and redone in the order recorded.
 */
#pragma once

#include <vector>

#include "Base/Geometry/BlockTransform.h"
#include "Base/Types/BlockKeys.h"
#include "Features/BuildMode/Editing/Session/IBuildCommandRecorder.h"
#include "Features/BuildMode/Structures/BlockGroup.h"

namespace Nimb::Game {

struct BlockAddCommand : IBuildCommand {
    BlockAddCommand(EditedBlockId id, BlockKey key, const BlockTransform& pose) : Id(id), Key(key), Pose(pose) {}
    void UndoCommand(BuildModeModel& model) const override;
    void RedoCommand(BuildModeModel& model) const override;

    EditedBlockId Id;
    BlockKey Key;
    // Where it was made.
    BlockTransform Pose;
};

// Holds the same data as an add with the directions swapped: undoing adds the block again at the
// pose it had when removed.
struct BlockRemoveCommand : IBuildCommand {
    BlockRemoveCommand(EditedBlockId id, BlockKey key, const BlockTransform& pose) : Added(id, key, pose) {}
    void UndoCommand(BuildModeModel& model) const override { Added.RedoCommand(model); }
    void RedoCommand(BuildModeModel& model) const override { Added.UndoCommand(model); }

    BlockAddCommand Added;
};

// Of whatever is selected at that time.
struct MoveCommand : IBuildCommand {
    MoveCommand(const BlockTransform& before, const BlockTransform& after) : Before(before), After(after) {}
    void UndoCommand(BuildModeModel& model) const override;
    void RedoCommand(BuildModeModel& model) const override;

    // Whole poses and not a difference between them: undoing hands Before to the model, redoing
    // After.
    BlockTransform Before, After;
};

// Of a single block, whether it is selected or not.
struct ImplicitMoveCommand : IBuildCommand {
    ImplicitMoveCommand(EditedBlockId id, const BlockTransform& before, const BlockTransform& after)
        : Id(id), Before(before), After(after) {}
    void UndoCommand(BuildModeModel& model) const override;
    void RedoCommand(BuildModeModel& model) const override;

    EditedBlockId Id;
    BlockTransform Before, After;
};

class SelectChangeCommand : public IBuildCommand {
public:
    // Both may be null.
    SelectChangeCommand(const BlockGroup* before, const BlockGroup* after, const BlockPropertyGetter& getter);
    void UndoCommand(BuildModeModel& model) const override;
    void RedoCommand(BuildModeModel& model) const override;
    // Whether both together change nothing.
    bool IsInverse(const SelectChangeCommand& other) const {
        // For example none to A and A to none are inverse, A to B and B to C are not.
        return _before == other._after && _after == other._before;
    }

private:
    // A selection by ids, which outlives its blocks.
    struct Stored {
        std::vector<EditedBlockId> Blocks, BlocksToAttach;
        EditedBlockId Representative;
        bool IsBuilding = false;
        bool IsExpanded = false;

        // Compares the id lists in order, so the same blocks in another order count as another
        // selection.
        bool operator==(const Stored&) const = default;
    };

    static Stored Store(const BlockGroup* group, const BlockPropertyGetter& getter);
    static BlockGroup::Pointer Restore(const Stored& stored, const BuildModeModel& model);

    Stored _before, _after;
};

}
