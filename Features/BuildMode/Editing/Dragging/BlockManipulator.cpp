/*
 * Turns wheel events and drag rays into moves, turns and removals of the selected group, and keeps
 * magnets, spaces and collisions up to date around it. Selecting a group picks the placement
 * finder that the later steps work through; without one, moves and turns do nothing. A drag runs
 * from StartMove through MoveAlong to EndMove or CancelMove, which share the record token. Undo,
 * added structures, removals and changes of the selection lead back to Recalculate.
 */
#include "Features/BuildMode/Editing/Dragging/BlockManipulator.h"

#include <cmath>

#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Editing/Dragging/IPlannedPlaces.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidget.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidgetProvider.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BlockTransformSystem.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"
#include "Features/BuildMode/Structures/IRaycaster.h"
#include "Features/BuildMode/Structures/MagnetOccupancySystem.h"
#include "Features/BuildMode/Structures/Placement/BuildingPackagePlacementFinderSystem.h"
#include "Features/BuildMode/Structures/Placement/BuildingPlacementFinderSystem.h"
#include "Features/BuildMode/Structures/Placement/DecoPlacementFinderSystem.h"
#include "Features/BuildMode/Structures/SpaceOccupancySystem.h"
#include "Framework/System/IAlert.h"

namespace Nimb::Game {

// An expanded group goes to one of the package finders, any other to a finder for single blocks,
// which the overload below picks.
IPlacementFinder& BlockManipulator::Finders::For(const BlockGroup& group) const {
    if (!group.IsExpanded()) return For(group.IsBuilding());
    if (group.IsBuilding()) return BuildingPackage;
    return DecoPackage;
}
IPlacementFinder& BlockManipulator::Finders::For(bool isBuildingPart) const {
    if (isBuildingPart) return Building;
    return Deco;
}

BlockManipulator::BlockManipulator(const Finders& finders, BlockSelection& selection, BuildModeModel& model,
                                   IBuildCommandRecorder& recorder, const BlockPropertyGetter& getter,
                                   const IRaycaster& raycaster, const IBuildArea& buildArea,
                                   BlockTransformSystem& transforms, MagnetOccupancySystem& magnets,
                                   SpaceOccupancySystem& space, CollisionStateSystem& collisionState, IAlert& alert,
                                   EditWheelWidgetEventBus& wheelEvents, const IEditWheelWidgetProvider& wheels,
                                   Optional<IPlannedPlaces> plannedPlaces, SignalBus& signalBus)
    : _finders(finders),
      _selection(selection),
      _model(model),
      _recorder(recorder),
      _getter(getter),
      _raycaster(raycaster),
      _buildArea(buildArea),
      _transforms(transforms),
      _magnets(magnets),
      _space(space),
      _collisionState(collisionState),
      _alert(alert),
      _wheels(wheels),
      _plannedPlaces(plannedPlaces),
      _signalBus(signalBus) {
    _subscriptions += signalBus.Subscribe<BlockSelectionChangedSignal>(
        [this](const auto& signal) { HandleSelection(signal.Selected); });
    _subscriptions += recorder.OnAfterExecuteUndoRedo.Subscribe([this] { Recalculate(); });
    _subscriptions += model.AfterAddStructure.Subscribe([this](const auto&) { Recalculate(); });
    // Blocks are deselected before they go, and would keep their places otherwise.
    _subscriptions += signalBus.Subscribe<AfterBlockRemoveSignal>([this](const auto&) { Recalculate(); });
    _subscriptions += selection.OnRemoveSelectedGroup.Subscribe([this](const auto&...) { Recalculate(); });
    ListenTo(wheelEvents);
}

void BlockManipulator::ListenTo(EditWheelWidgetEventBus& wheelEvents) {
    _subscriptions += wheelEvents.StartMove.Subscribe([this](const RayStream& rays) {
        // Comes before the subscription, so that the move is open and the steady point empty when
        // the first rays arrive.
        StartMove();
        _move = rays->Subscribe({[this](const DragRays& now) { MoveAlong(now); }, [this] { EndMove(); }});
    });
    _subscriptions += wheelEvents.CancelMove.Subscribe([this] { CancelMove(); });
    _subscriptions += wheelEvents.ConfirmRotate.Subscribe([this](int direction) { Rotate(direction); });
    _subscriptions += wheelEvents.ConfirmRemove.Subscribe([this] { Remove(); });
    _subscriptions += wheelEvents.OnCancel.Subscribe([this] {
        _selection.CancelSelected();
        Recalculate();
    });
}

// The wheel opens last, when the magnets are known and the finder belongs to the new group. There
// may be no wheel; the finder is set even then. With nothing selected the finder becomes null,
// which switches moves and turns off.
void BlockManipulator::HandleSelection(const BlockGroup::Pointer& selected) {
    Recalculate();
    EditWheelWidget* const wheel = _wheels.Get();
    if (wheel) wheel->CloseWithoutCallback();
    _placementFinder = selected ? &_finders.For(*selected) : nullptr;
    if (wheel && selected) wheel->OpenWithTarget(selected);
}

void BlockManipulator::Recalculate() {
    // Blocks must stand at their final places before magnets, spaces and collisions are worked
    // out, and listeners hear of it when all of that is done.
    _transforms.UpdateImmediately();
    _magnets.Recalculate(SelectedGroup::Excluded);
    _space.Recalculate();
    _collisionState.UpdateCollisionState();
    OnRecalculated();
}

template <class ToBlock, class ToGround>
bool BlockManipulator::FindPlace(const Ray& ray, SteadyPoint& steady, ToBlock toBlock, ToGround toGround) const {
    for (BlockHit hit : _raycaster.RaycastToBlocks(ray)) {
        // The dragged group lies in the way of the ray and would be attached to its own blocks
        // otherwise.
        if (_getter.IsSelected(hit.Block)) continue;
        hit.Point = steady.Hold(hit);
        // Only a place that was taken is kept, with the held point. A refusal leaves the steady
        // point as it was.
        if (toBlock(hit)) return steady.Keep(hit), true;
        // A block that is no building part lets the search go on to the next hit and at last to
        // the ground.
        if (_getter.IsBuildingPart(hit.Block)) return false;
    }
    const std::optional<Vector3> point = _raycaster.TryRaycastToGround(ray);
    if (!point) return false;
    BlockHit hit{Entity::Null, *point, Dir3::Up};
    hit.Point = steady.Hold(hit);
    // Floor and not a plain cast, which rounds towards zero: -0.3 must become -1 and not 0.
    const UMeter2 ground(static_cast<int>(std::floor(hit.Point.x)), static_cast<int>(std::floor(hit.Point.z)));
    // The test sees the tile as it is. Clamped first, a finger far outside would be pulled onto
    // the plot.
    if (!_buildArea.TestOnFullRect(ground) || !toGround(_buildArea.ClampOnGround(ground))) return false;
    steady.Keep(hit);
    return true;
}

// Asks in the same order as a drag but moves nothing: a planned place wins, then the finder for a
// single block is tried along the ray. The steady point is a fresh one, so no earlier point bends
// the answer and a running drag keeps its own.
bool BlockManipulator::CanAttach(BlockKey key, bool isBuildingPart, const DragRays& rays) const {
    if (_plannedPlaces && _plannedPlaces->Find(key, rays)) return true;
    IPlacementFinder& finder = _finders.For(isBuildingPart);
    SteadyPoint anywhere;
    return FindPlace(
        rays.Block, anywhere,
        [&](const BlockHit& hit) { return finder.CanAttachToBlock(key, hit.Block, hit.Point, hit.Face); },
        [&](const UMeter2& ground) { return finder.CanAttachToGround(ground, key); });
}

void BlockManipulator::StartMove() {
    if (!_placementFinder) return;
    // If someone else is recording, the move joins that record and no token is kept. Otherwise the
    // drag opens its own and has to end it, in EndMove or CancelMove.
    if (!_recorder.IsRecording()) _moveRecordToken = _recorder.StartRecord();
    _recorder.StartMove();
    _steadyPoint.Release();
    _placementFinder->SetDefaultRotation();
}

// The representative's kind speaks for the whole group. Empty without a plan or a selection.
std::optional<BlockTransform> BlockManipulator::FindPlannedPlace(const DragRays& rays) const {
    const BlockGroup::Pointer& group = _model.Groups().Selected();
    if (!_plannedPlaces || !group) return {};
    return _plannedPlaces->Find(_getter.GetBlockComponent(group->Representative()).Key, rays);
}

// A planned place goes first and bypasses both the finder and the steady point. Where nothing
// takes the group it stays at its last place. The transform is compared before and after, so the
// signal goes out when the group has really moved and not for each ray.
void BlockManipulator::MoveAlong(const DragRays& rays) {
    if (!_placementFinder) return;
    const std::optional<BlockTransform> before = _model.Groups().GetSelectedTransform();
    if (const auto planned = FindPlannedPlace(rays)) {
        _transforms.MoveGroup(*planned);
    } else {
        FindPlace(
            rays.Block, _steadyPoint,
            [&](const BlockHit& hit) { return _placementFinder->TryAttachToBlock(hit.Block, hit.Point, hit.Face); },
            [&](const UMeter2& ground) {
                _placementFinder->AttachToGround(ground);
                return true;
            });
    }
    if (before != _model.Groups().GetSelectedTransform()) _signalBus.Fire(AfterBlockMoveByDragSignal());
}

void BlockManipulator::EndMove() {
    if (!_placementFinder) return;
    _recorder.EndMove();
    // The move is closed before the record around it. The token is emptied before EndRecord runs,
    // so it cannot be ended twice.
    if (_moveRecordToken) _recorder.EndRecord(*std::exchange(_moveRecordToken, {}));
    _placementFinder->SetDefaultRotation();
    _signalBus.Fire(AfterBlockMoveSignal());
}

void BlockManipulator::CancelMove() {
    // The rays are dropped first, so that a finger still moving cannot move the group after the
    // cancel. Unlike EndMove this does not ask for a finder: the record must be ended even when
    // nothing is selected any more.
    _move.Dispose();
    _recorder.CancelMove();
    if (_moveRecordToken) _recorder.EndRecord(*std::exchange(_moveRecordToken, {}));
}

// A refused turn still closes the move and still fires the signal, but with direction 0: after
// Rotate(-1) listeners hear -1 or 0. The inner scope ends the record before the signal goes out.
void BlockManipulator::Rotate(int direction) {
    if (!_placementFinder) return;
    {
        const BuildCommandScope record(_recorder);
        _recorder.StartMove();
        if (!_placementFinder->TryRotate(direction)) {
            _alert.Pop(BuildModeTextKeys::AlertCannotRotateBlock);
            direction = 0;
        }
        _recorder.EndMove();
    }
    _placementFinder->SetDefaultRotation();
    _signalBus.Fire(AfterBlockRotateSignal{direction});
}

// The signal comes after the record has ended, and brings about Recalculate through the
// constructor's own subscription.
void BlockManipulator::Remove() {
    {
        const BuildCommandScope record(_recorder);
        _selection.RemoveSelected();
    }
    _signalBus.Fire(AfterBlockRemoveSignal());
}

}
