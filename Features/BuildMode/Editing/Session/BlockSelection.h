#pragma once

#include "Base/Geometry/BlockTransform.h"
#include "Engine/Core/Event.h"
#include "Engine/Entities/Entity.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "World/Core/Components/Blocks.h"

namespace Nimb::Game {

// The one way to select blocks and to let them go. A group that may not stay where it is stays selected.
class BlockSelection : public Object {
public:
    BlockSelection(CollisionStateSystem& collisionState, BuildModeModel& model, const BlockPropertyGetter& getter,
                   IBuildModeAlertProcessor& alerts, IBuildCommandRecorder& recorder, IBlockPurchaseContext& purchases,
                   SignalBus& signalBus)
        : _collisionState(collisionState),
          _model(model),
          _getter(getter),
          _alerts(alerts),
          _recorder(recorder),
          _purchases(purchases),
          _signalBus(signalBus) {}

    // Tells the player when it is not.
    bool IsValidPlacement();
    bool TryDeselect();
    bool TryConfirmSelected();
    // These do not ask.
    void ConfirmAndDeselect();
    void ForceDeselect();
    // Leaves nothing half done: what may not stay goes back to where it came from.
    void UndoUntilDeselect();
    // As it was before the group was selected.
    void CancelSelected();

    void SelectSingle(Entity block);
    void SelectMinimum(Entity block);
    void SelectMaximum(Entity block);
    void Select(std::vector<Entity> blocks);
    void RemoveSelected();

    // Where the one was that stood for the group.
    Event<const BlockTransform&, const BlockGeometryComponent&> OnRemoveSelectedGroup;
    Event<Entity> OnBeforeRemoveBlock;

private:
    CollisionStateSystem& _collisionState;
    BuildModeModel& _model;
    const BlockPropertyGetter& _getter;
    IBuildModeAlertProcessor& _alerts;
    IBuildCommandRecorder& _recorder;
    IBlockPurchaseContext& _purchases;
    SignalBus& _signalBus;
};

}
