#pragma once

#include <optional>

#include "Engine/Core/Shapes.h"
#include "Features/BuildMode/Editing/Session/AddBlockActionMode.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidgetEventBus.h"

namespace Nimb::Game {

class SimpleWheelWidget;
struct BeginBlockDragSignal;

// Lets the player drag new blocks out of the interface. A block is made as soon as it fits somewhere, follows the
// finger from there on, and is taken back where it fits no more.
class AddBlockByDragDaemon : public Object {
public:
    AddBlockByDragDaemon(const AddBlockActionMode::Services& services, BlockManipulator& manipulator,
                         BuildModeModel& model, const IBuildModeBlockInventory& inventory,
                         BuildModeFlagCollection& flags, const CameraTranslator& cameraTranslator,
                         const IEditWheelWidgetProvider& wheels, EditWheelWidgetEventBus& eventBus,
                         SimpleWheelWidget& simpleWheel);

    bool IsDragging() const { return static_cast<bool>(_currentDrag); }

private:
    void HandleBeginDrag(const BeginBlockDragSignal& signal);
    bool CanAdd(BlockKey key) const;
    void HandleBlockDrag(const PointerEventData& data);
    void HandleEndBlockDrag();
    bool CanAttach(const DragRays& rays) const;
    void ControlBlock(Vector2 finger);
    BlockKey KeyToSpawn() const;
    void TakeBack();
    void BeginSimpleWheelDrag();
    void EndSimpleWheelDrag();

    const AddBlockActionMode::Services& _services;
    BlockManipulator& _manipulator;
    BuildModeModel& _model;
    const IBuildModeBlockInventory& _inventory;
    BuildModeFlagCollection& _flags;
    const CameraTranslator& _cameraTranslator;
    const IEditWheelWidgetProvider& _wheels;
    EditWheelWidgetEventBus& _eventBus;
    SimpleWheelWidget& _simpleWheel;

    BlockKey _controllingBlockKey;
    // The block is there, and the wheel around it follows the finger.
    bool _isControllingWidget = false;
    // Where the player puts a block back.
    bool _isOverBar = true;
    // The block hangs above the finger. Where it fits only below it, the player who lets go means that place: there the
    // wheel has its handle then.
    std::optional<Vector2> _handleForFinger;
    // While it is not.
    RayStream _simpleWheelDrag;
    Subscription _currentDrag;
    Subscription _begin;
};

}
