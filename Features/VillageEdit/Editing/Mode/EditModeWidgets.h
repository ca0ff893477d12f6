/*
 * Declares two independent helpers of the edit mode. One keeps undo and redo buttons in step with
 * the history from its start until it is destroyed, and the other moves the camera when the event
 * bus reports an undo or redo.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/Button.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "World/Camera/Fwd.h"

namespace Nimb::Game {

// Takes steps of the edit back, and forth again.
class UIEditHistoryWidget : public Component {
public:
    void OnClickUndo();
    void OnClickRedo();

    void OnStart() override;
    // The callback holds a pointer to this widget, so it must not stay subscribed after it.
    void OnDestroy() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<UIEditHistoryWidget>& record);

private:
    void Refresh();

    Handle<Button> _undoButton, _redoButton;
    EditHistory* _history = nullptr;
    // Lives from OnStart to OnDestroy, so changes are followed even while the widget is disabled.
    Subscription _changes;
};

// Leads the eye to what was undone or done again.
class SegmentFocusDaemon : public Component {
public:
    void FocusSegment(VillageEditModeEventBus::Segment segment);

    void OnEnable() override;
    void OnDisable() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<SegmentFocusDaemon>& record);

private:
    const CameraArmTweenerProvider* _cameras = nullptr;
    VillageEditModeEventBus* _eventBus = nullptr;
    Subscriptions _subscriptions;
};

}
