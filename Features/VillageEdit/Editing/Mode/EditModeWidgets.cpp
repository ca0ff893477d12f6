/*
 * Connects the edit history to its two buttons, and the camera to undo and redo events. The
 * history widget asks the history what is possible whenever its count changes and after each
 * click. The focus daemon does not know the widget: it listens on the event bus and turns the
 * camera to the segment named there.
 */
#include "Features/VillageEdit/Editing/Mode/EditModeWidgets.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "World/Camera/Tweens/CameraArmTweens.h"

namespace Nimb::Game {

void UIEditHistoryWidget::OnStart() {
    _changes = _history->OnCountChanged.Subscribe([this] { Refresh(); });
    // The event tells only of changes, so the buttons' first state has to be read here.
    Refresh();
}

void UIEditHistoryWidget::Refresh() {
    _undoButton->Interactable = _history->CanMovePrev();
    _redoButton->Interactable = _history->CanMoveNext();
}

void UIEditHistoryWidget::OnClickUndo() {
    _history->Undo();
    // Refreshed directly, so the buttons are right even if a step back leaves the count as it was.
    Refresh();
}
void UIEditHistoryWidget::OnClickRedo() {
    _history->Redo();
    Refresh();
}

void UIEditHistoryWidget::Describe(ComponentRecord<UIEditHistoryWidget>& record) {
    using Self = UIEditHistoryWidget;
    record.Fields<&Self::_undoButton, &Self::_redoButton>();
    record.Injects<&Self::_history>();
    record.Operations<&Self::OnClickUndo, &Self::OnClickRedo>();
}

void SegmentFocusDaemon::OnEnable() {
    // Undo and redo share one handler, since either way the camera goes to the segment that was
    // touched.
    _eventBus->OnUndo.Add(*this, &SegmentFocusDaemon::FocusSegment);
    _eventBus->OnRedo.Add(*this, &SegmentFocusDaemon::FocusSegment);
}

void SegmentFocusDaemon::FocusSegment(VillageEditModeEventBus::Segment segment) {
    // Goes to the centre that the segment has when the event arrives. The tween is started and not
    // waited for.
    CameraArmTweenerUtils::TweenAsync(_cameras->Get(), XZ(segment->Center()), 0.6f);
}

void SegmentFocusDaemon::Describe(ComponentRecord<SegmentFocusDaemon>& record) {
    using Self = SegmentFocusDaemon;
    record.Injects<&Self::_cameras, &Self::_eventBus>();
}

namespace {
const RegisterComponent<UIEditHistoryWidget> registeredUIEditHistoryWidget;
const RegisterComponent<SegmentFocusDaemon> registeredSegmentFocusDaemon;
}

}
