/*
 * Places a block of one kind with each tap. A tap first confirms what is still selected and checks
 * the room and the purchase, then looks for a block to attach to, and after that for the ground.
 * Only when a place is found is the block spawned, attached and, if it stands validly, confirmed
 * with a request to save.
 */
#include "Features/BuildMode/Editing/Session/AddBlockActionMode.h"

#include <cmath>

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/IBlockPurchaseContext.h"
#include "Features/BuildMode/Editing/Session/IBuildCommandRecorder.h"
#include "Features/BuildMode/Editing/Session/IBuildModeServices.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BlockVertexCountSystem.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/Placement/BuildingPlacementFinderSystem.h"
#include "Features/BuildMode/Structures/Placement/DecoPlacementFinderSystem.h"
#include "Framework/System/IAlert.h"

namespace Nimb::Game {

namespace {

IPlacementFinder& FinderFor(const AddBlockActionMode::Services& services, bool isBuildingPart) {
    if (isBuildingPart) return services.BuildingFinder;
    return services.DecoFinder;
}

}

bool AddBlockActionMode::Services::HasRoom() const {
    if (VertexCount.CanBuildMore()) return true;
    VertexCount.ForceNotifyBlockVertexCount();
    Alert.Pop(BuildModeTextKeys::AlertBlockLimitExceeded);
    return false;
}

// The finder is chosen by _isBuildingPart, so that member has to stay declared before
// _placementFinder.
AddBlockActionMode::AddBlockActionMode(const Services& services, BlockKey key)
    : _services(services),
      _blockKey(key),
      _isBuildingPart(services.Blocks[key].Template.IsBuildingPart),
      _placementFinder(FinderFor(services, _isBuildingPart)) {}

MagnetRenderMode AddBlockActionMode::RenderMode() const {
    return _isBuildingPart ? MagnetRenderMode::Building : MagnetRenderMode::Deco;
}

// Enter confirms without a check of its own and relies on this one.
bool AddBlockActionMode::CanEnter() { return _services.Selection.IsValidPlacement(); }

void AddBlockActionMode::Enter() {
    const BuildCommandScope record(_services.Recorder);
    _services.Selection.ConfirmAndDeselect();
}

bool AddBlockActionMode::PrepareToAdd() {
    {
        // The inner block ends this recording before a new block is spawned, so confirming the old
        // one stays a step of its own.
        const BuildCommandScope record(_services.Recorder);
        if (!_services.Selection.TryConfirmSelected()) return false;
    }
    // Room is asked first, so a full building shows the limit alert and the purchase is not asked
    // at all.
    return _services.HasRoom() && _services.Purchases.CanSpawnBlock(_blockKey);
}

void AddBlockActionMode::HandleBlockClickedSignal(const BlockClickedSignal& signal) {
    if (PrepareToAdd() && !TryAddToBlocks(signal.Ray)) TryAddToGround(signal.Ray);
}
void AddBlockActionMode::HandleBackgroundTapSignal(const BackgroundTapSignal& signal) {
    if (PrepareToAdd()) TryAddToGround(signal.Ray);
}

bool AddBlockActionMode::TryAddToBlocks(const Ray& ray) {
    for (const BlockHit& hit : _services.Raycaster.RaycastToBlocks(ray)) {
        // The selected block is no support for the new one; the ray goes on to what lies behind.
        if (_services.Getter.IsSelected(hit.Block)) continue;
        // Asked before spawning, so that no block is bought for a face that refuses it.
        if (_placementFinder.CanAttachToBlock(_blockKey, hit.Block, hit.Point, hit.Face)) {
            _services.Purchases.SpawnBlock(_blockKey);
            _placementFinder.TryAttachToBlock(hit.Block, hit.Point, hit.Face);
            Finish();
            return true;
        }
        // True here means that the tap is used up, not that a block was placed. It ends the search
        // and also keeps the caller from trying the ground.
        if (_services.Getter.IsBuildingPart(hit.Block)) return true;
    }
    return false;
}

void AddBlockActionMode::TryAddToGround(const Ray& ray) {
    const std::optional<Vector3> point = _services.Raycaster.TryRaycastToGround(ray);
    if (!point) return;
    // Rounded down before the cast, because a cast alone cuts towards zero: -0.5 belongs to cell
    // -1, but would land in cell 0 together with 0.5.
    const UMeter2 ground(static_cast<int>(std::floor(point->x)), static_cast<int>(std::floor(point->z)));
    if (!_services.BuildArea.TestOnGround(ground) || !_placementFinder.CanAttachToGround(ground, _blockKey)) return;
    _services.Purchases.SpawnBlock(_blockKey);
    _placementFinder.AttachToGround(ground);
    Finish();
}

void AddBlockActionMode::Finish() {
    if (_services.Wheel) _services.Wheel->UpdatePosition();
    // An invalid placement is not confirmed, and then no save is requested.
    if (_services.Selection.TryConfirmSelected()) _services.Signals.Fire(AutoSaveRequestSignal());
}

void AddBlockActionMode::HandleConfirmPlacement() {
    const BuildCommandScope record(_services.Recorder);
    _services.Selection.TryConfirmSelected();
}

}
