/*
 * Turns a drag out of the block list into a block on the building. The simple wheel follows the
 * finger until the block can attach somewhere; then the block is spawned and the edit wheel takes
 * over. If the place is lost again, the block is taken back and the simple wheel returns, which
 * may happen many times in one drag. _isControllingWidget tells which of the two wheels has the
 * drag, and _handleForFinger keeps a place that fits only under the finger itself, for use on
 * release.
 */
#include "Features/BuildMode/Editing/Dragging/AddBlockByDragDaemon.h"

#include "Base/Geometry/CameraTranslator.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Input/PointerEventData.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Camera.h"
#include "Features/BuildMode/Editing/Dragging/BlockManipulator.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Editing/Session/IBlockPurchaseContext.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidget.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidgetProvider.h"
#include "Features/BuildMode/Editing/Wheel/SimpleWheelWidget.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Framework/System/IAlert.h"

namespace Nimb::Game {

AddBlockByDragDaemon::AddBlockByDragDaemon(const AddBlockActionMode::Services& services, BlockManipulator& manipulator,
                                           BuildModeModel& model, const IBuildModeBlockInventory& inventory,
                                           BuildModeFlagCollection& flags, const CameraTranslator& cameraTranslator,
                                           const IEditWheelWidgetProvider& wheels, EditWheelWidgetEventBus& eventBus,
                                           SimpleWheelWidget& simpleWheel)
    : _services(services),
      _manipulator(manipulator),
      _model(model),
      _inventory(inventory),
      _flags(flags),
      _cameraTranslator(cameraTranslator),
      _wheels(wheels),
      _eventBus(eventBus),
      _simpleWheel(simpleWheel),
      _begin(
          services.Signals.Subscribe<BeginBlockDragSignal>([this](const auto& signal) { HandleBeginDrag(signal); })) {}

void AddBlockByDragDaemon::HandleBeginDrag(const BeginBlockDragSignal& signal) {
    // One drag at a time, as the key, the wheels and the subscription are shared by all the
    // handlers.
    if (_flags.IgnoreInput || IsDragging()) return;
    {
        const BuildCommandScope record(_services.Recorder);
        // The old selection is closed even if CanAdd then refuses the new block.
        _services.Selection.UndoUntilDeselect();
    }
    const BlockKey key = signal.BlockItem.BlockKey();
    if (!CanAdd(key)) return;
    _controllingBlockKey = key;
    _simpleWheel.Open(key);
    const auto end = [this](const auto&...) { HandleEndBlockDrag(); };
    _currentDrag =
        signal.DragObservable->Subscribe({[this](PointerEventData* data) { HandleBlockDrag(*data); }, end, end});
    // Fired only for a drag that goes ahead. CameraBesideInventory holds its offset from here
    // until the stream ends.
    _services.Signals.Fire(BlockDragSignal{signal.DragObservable, signal.BlockItem});
    // The subject must exist before the first move arrives, since HandleBlockDrag pushes into it
    // without a check.
    BeginSimpleWheelDrag();
}

bool AddBlockByDragDaemon::CanAdd(BlockKey key) const {
    // The limit on room doesn't count for an infinite inventory.
    if (!_inventory.IsInfinite() && !_services.HasRoom()) return false;
    if (_services.Purchases.CanSpawnBlock(key)) return true;
    // For others, the shop has been offered.
    if (_services.Blocks[key].Detail.IsSpecialBlock())
        _services.Alert.Pop(BuildModeTextKeys::AlertNotEnoughSpecialBlock);
    return false;
}

void AddBlockByDragDaemon::HandleBlockDrag(const PointerEventData& data) {
    const Vector3 place = data.PressCamera()->ScreenToWorldPoint({data.Position.x, data.Position.y, 0});
    const Vector2 finger{place.x, place.y};
    _simpleWheel.SetHandlePosition(finger);
    _isOverBar = _simpleWheel.IsOverBar(finger);
    const Vector3 block = _simpleWheel.GetTransform().Position();
    const DragRays rays{_cameraTranslator.UIPositionToWorldRay(block),
                        _cameraTranslator.UIPositionToWorldRay({place.x, place.y, block.z})};
    // A place from an earlier move must not be used on release, so each move decides anew.
    _handleForFinger.reset();
    // The place of the wheel itself comes first. Only when that fails is the ray through the
    // finger tried alone, and its result is kept without spawning anything yet.
    if (!_isOverBar && CanAttach(rays)) return ControlBlock(finger);
    if (_isControllingWidget) TakeBack();
    if (!_isOverBar && CanAttach({rays.Finger, rays.Finger})) {
        // Moves the handle on by its distance from the block, so that the block lands under the
        // finger. With the finger at (10, 5) and the block at (8, 9), the handle goes to (12, 1).
        _handleForFinger = finger + finger - Vector2{block.x, block.y};
    }
    _simpleWheel.ShowFit(_isOverBar || _handleForFinger);
    _simpleWheelDrag->Next(rays);
}

bool AddBlockByDragDaemon::CanAttach(const DragRays& rays) const {
    const bool isBuildingPart = _services.Blocks[_controllingBlockKey].Template.IsBuildingPart;
    return _manipulator.CanAttach(_controllingBlockKey, isBuildingPart, rays);
}

void AddBlockByDragDaemon::ControlBlock(Vector2 finger) {
    // Only the first call after a change of wheels spawns a block; later ones just move it.
    if (!std::exchange(_isControllingWidget, true)) {
        _services.Purchases.SpawnBlock(KeyToSpawn());
        // Must follow the spawn, as the edit wheel is opened on whatever group is selected now.
        _wheels.Get()->OpenWithTarget(_model.Groups().Selected());
        _wheels.Get()->HandleBeginDrag(finger);
        EndSimpleWheelDrag();
        _simpleWheel.Hide();
    }
    _wheels.Get()->SetHandleAndMoveTarget(finger);
}

// Whoever has none left of a special block gets the one that stands in for it.
BlockKey AddBlockByDragDaemon::KeyToSpawn() const {
    const BlockDetailInfo& block = _services.Blocks[_controllingBlockKey].Detail;
    // Ordinary blocks keep their own key even when none is left.
    return block.IsSpecialBlock() && !Has(_inventory, block.Key) ? block.AltBlockKey : block.Key;
}

void AddBlockByDragDaemon::TakeBack() {
    _isControllingWidget = false;
    // The edit wheel lets go before its target is removed.
    _wheels.Get()->CancelDrag();
    BeginSimpleWheelDrag();
    _simpleWheel.Show();
    // Set only around the removal, so that taking a block back in mid-drag shows no effect, while
    // later removals do.
    _flags.HideBlockRemoveEffect = true;
    if (!_services.Purchases.TryRemoveSpawnedBlock()) _services.Selection.RemoveSelected();
    _flags.HideBlockRemoveEffect = false;
    // Its place is free again.
    _manipulator.Recalculate();
}

void AddBlockByDragDaemon::HandleEndBlockDrag() {
    // A place that fitted only under the finger is taken now. ControlBlock spawns the block and
    // sets the flag, so the next branch ends this drag like any other on the edit wheel.
    if (_handleForFinger) ControlBlock(*std::exchange(_handleForFinger, {}));
    if (std::exchange(_isControllingWidget, false)) {
        _wheels.Get()->HandleEndDrag();
        _simpleWheel.HideImmediately();
    } else {
        EndSimpleWheelDrag();
        _simpleWheel.Hide();
        // Letting go over the bar calls the drag off without an alert.
        if (!_isOverBar) _services.Alert.Pop(BuildModeTextKeys::AlertInvalidBlockPlace);
    }
    _currentDrag.Dispose();
}

void AddBlockByDragDaemon::BeginSimpleWheelDrag() {
    // A new subject for each turn of the simple wheel, because a completed one passes nothing on.
    _simpleWheelDrag = std::make_shared<Subject<DragRays>>();
    _eventBus.StartDragOut(_simpleWheelDrag);
}
// The member is cleared before Complete runs, so whoever reacts to the end finds no simple drag
// left.
void AddBlockByDragDaemon::EndSimpleWheelDrag() { std::exchange(_simpleWheelDrag, nullptr)->Complete(); }

}
