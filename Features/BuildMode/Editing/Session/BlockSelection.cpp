/*
 * Settles, changes and removes the selection of build mode. A freshly spawned block belongs to the
 * purchase context, so confirming, cancelling and removing ask there first and turn to the
 * selected group only when it declines. The Try methods check the placement beforehand;
 * ForceDeselect and ConfirmAndDeselect do not, so their callers answer for that.
 */
#include "Features/BuildMode/Editing/Session/BlockSelection.h"

#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Editing/Session/IBlockPurchaseContext.h"
#include "Features/BuildMode/Editing/Session/IBuildCommandRecorder.h"
#include "Features/BuildMode/Editing/Session/IBuildModeServices.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"

namespace Nimb::Game {

// More than a question: an invalid placement also raises the collision event and an alert. Ask it
// once for each action of the player.
bool BlockSelection::IsValidPlacement() {
    if (_collisionState.IsPlacementValid()) return true;
    _collisionState.InvokeCollisionUpdateEvent();
    _alerts.InvalidBlockPlace();
    return false;
}

bool BlockSelection::TryDeselect() {
    const bool isValid = IsValidPlacement();
    if (isValid) ForceDeselect();
    return isValid;
}

bool BlockSelection::TryConfirmSelected() {
    const bool isValid = IsValidPlacement();
    if (isValid) ConfirmAndDeselect();
    return isValid;
}

void BlockSelection::ConfirmAndDeselect() {
    if (!_purchases.TryConfirmSpawnedBlock() && _model.Groups().Selected()) ForceDeselect();
}

void BlockSelection::ForceDeselect() { _model.Groups().Deselect(); }

void BlockSelection::UndoUntilDeselect() {
    // Asks the collision state directly, so an invalid placement is taken back without an alert.
    if (_collisionState.IsPlacementValid()) return ConfirmAndDeselect();
    CancelSelected();
}

void BlockSelection::CancelSelected() {
    if (_purchases.TryRemoveSpawnedBlock()) return;
    // The abort comes before the new scope, so the open recording is undone first and the
    // deselection is recorded apart from it. The selection is looked up afterwards, because
    // undoing may have changed it.
    _recorder.ForceAbortRecordWithUndo();
    if (!_model.Groups().Selected()) return;
    const BuildCommandScope record(_recorder);
    ForceDeselect();
}

void BlockSelection::SelectSingle(Entity block) {
    _model.SetSelectedGroup(BlockGroup::CreateSingleGroup(block, _getter.IsBuildingPart(block)));
    _signalBus.Fire(AfterExplicitBlockSelectSignal());
}

void BlockSelection::SelectMinimum(Entity block) {
    ForceDeselect();
    _model.Groups().SelectMinimumGroup(block);
    _signalBus.Fire(AfterExplicitBlockSelectSignal());
}

void BlockSelection::SelectMaximum(Entity block) {
    ForceDeselect();
    _model.Groups().SelectMaximumGroup(block);
    _signalBus.Fire(AfterExplicitBlockSelectSignal());
}

void BlockSelection::Select(std::vector<Entity> blocks) {
    ForceDeselect();
    // Unlike the other ways to select, this one fires no AfterExplicitBlockSelectSignal.
    _model.Groups().SelectMaximumGroup(std::move(blocks));
}

void BlockSelection::RemoveSelected() {
    if (_purchases.TryRemoveSpawnedBlock()) return;
    // Kept before ForceDeselect, since the group is still needed once it is no longer selected.
    const BlockGroup::Pointer group = _model.Groups().Selected();
    if (!group) return;
    // Pose and geometry are read while the blocks still exist; OnRemoveSelectedGroup gets them
    // after the removal.
    const BlockTransform pose = _getter.GetBlockTransform(group->Representative());
    const BlockGeometryComponent geometry = _getter.GetBlockGeometry(group->Representative());
    ForceDeselect();
    // Called for the whole group before the first block goes, so each call still finds all of them
    // in place.
    for (const Entity block : group->Blocks()) OnBeforeRemoveBlock(block);
    _model.Manager().RemoveBlocks(group->Blocks());
    OnRemoveSelectedGroup(pose, geometry);
}

}
