/*
 * Selects a block and moves the current camera to its foot. Focus calls Select first, then turns
 * the place of the block from structure space into world space and tweens there.
 */
#include "Features/BuildMode/PipoPlacement/Camera/BlockFocusService.h"

#include "Engine/Objects/Transform.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"

namespace Nimb::Game {

Task<> BlockFocusService::Focus(EditedBlockId blockId, float tweenDuration) {
    const Entity block = _model.Manager().GetBlockEntity(blockId);
    Select(block);
    const BlockGeometry geometry = ToGeometry(_getter.GetBlockGeometry(block));
    const Vector3 foot = _root.Get().TransformPoint(_getter.GetBlockTransform(block).GetTranslationInUnit(geometry));
    // The handler in charge at this moment is the one that moves, and it must be one that can
    // tween.
    ICameraArmTweener& camera = *CameraHandlerUtils::ToTweener(&_cameraOwnership.CurrentHandler());
    // Only the root position and the elbow height change; the rest of the current view, such as
    // its distance, is kept.
    const CameraState state = camera.GetCameraState().MutateRootPosition(XZ(foot)).MutateElbowHeight(foot.y);
    return camera.TweenAsync(state, tweenDuration, CameraBlendingEaseType::EaseOutQuad);
}

// The camera goes there by itself already.
void BlockFocusService::Select(Entity block) {
    const BlockGroup::Pointer& selected = _model.Groups().Selected();
    // A block that already represents the selected group is left alone, so nothing is undone for
    // it.
    if (selected && selected->Representative() == block) return;
    // Must span both calls below, since each can change the selection, and must be cleared again
    // before returning, or later selections would lose their height tween.
    _flags.SuppressCameraHeightTween = true;
    _selection.UndoUntilDeselect();
    _selection.SelectSingle(block);
    _flags.SuppressCameraHeightTween = false;
}

}
