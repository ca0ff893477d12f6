/*
 * Declares a service that joins selection and camera, so that a caller needs just a block id and a
 * duration. It owns none of its parts and keeps references to them, so they must outlive it.
 */
#pragma once

#include "Base/Types/BlockKeys.h"
#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"
#include "World/Camera/Fwd.h"

namespace Nimb::Game {

class CameraOwnership;

// Selects a block, and turns the camera to it.
class BlockFocusService : public Object {
public:
    BlockFocusService(const BuildModeModel& model, BlockSelection& selection, const BlockPropertyGetter& getter,
                      const IStructureRootProvider& root, const CameraOwnership& cameraOwnership,
                      BuildModeFlagCollection& flags)
        : _model(model),
          _selection(selection),
          _getter(getter),
          _root(root),
          _cameraOwnership(cameraOwnership),
          _flags(flags) {}

    // Ends when the camera is there.
    Task<> Focus(EditedBlockId blockId, float tweenDuration);

private:
    // Does nothing if the block is selected already.
    void Select(Entity block);

    // Read only; the selection is changed through _selection.
    const BuildModeModel& _model;
    BlockSelection& _selection;
    const BlockPropertyGetter& _getter;
    const IStructureRootProvider& _root;
    const CameraOwnership& _cameraOwnership;
    // Written only around a change of selection, to hold back the camera's own height tween.
    BuildModeFlagCollection& _flags;
};

}
