/*
 * Spawns a mannequin under an open build record, which confirming ends and removing aborts.
 */
#include "Features/BuildMode/PipoPlacement/Saving/PipoPlacementPurchaseContext.h"

#include "Features/BuildMode/Editing/Saving/BlockPurchaseContext.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"

namespace Nimb::Game {

bool PipoPlacementPurchaseContext::CanSpawnBlock(BlockKey key) { return Has(_inventory, key); }

Entity PipoPlacementPurchaseContext::SpawnBlock(BlockKey key) {
    // Started before the spawn, so that the new block falls within the record.
    _record = _recorder.StartRecord();
    return _spawner.Spawn(key);
}

Entity PipoPlacementPurchaseContext::SpawnBlockImmediately(const BlockNode& node) {
    return _spawner.SpawnImmediately(node);
}

BlockGroup::Pointer PipoPlacementPurchaseContext::Deselect() {
    // Fetched before the selection is cleared, as the callers still need the group.
    const BlockGroup::Pointer group = _model.Groups().Selected();
    _model.SetSelectedGroup(nullptr);
    return group;
}

bool PipoPlacementPurchaseContext::TryConfirmSpawnedBlock() {
    if (!_record) return false;
    const BlockGroup::Pointer group = Deselect();
    // The exchange empties _record, so a second confirm or remove returns false.
    _recorder.EndRecord(*std::exchange(_record, {}));
    // Listeners are told once the record has ended, and not at all when nothing was selected.
    if (group) OnConfirmSpawnedBlock(group);
    return true;
}

bool PipoPlacementPurchaseContext::TryRemoveSpawnedBlock() {
    if (!_record) return false;
    const BlockGroup::Pointer group = Deselect();
    if (group) {
        for (const Entity block : group->Blocks()) _model.Manager().RemoveBlock(block);
    }
    // Comes after the removal, so the blocks go while the record is still open.
    _recorder.AbortRecord(*std::exchange(_record, {}));
    return true;
}

}
