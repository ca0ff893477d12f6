#include "Features/VillageEdit/Editing/Mode/EditModeWidgets.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "World/Camera/Tweens/CameraArmTweens.h"

namespace Nimb::Game {

void UIEditHistoryWidget::OnStart() {
    _changes = _history->OnCountChanged.Subscribe([this] { Refresh(); });
    Refresh();
}

void UIEditHistoryWidget::Refresh() {
    _undoButton->Interactable = _history->CanMovePrev();
    _redoButton->Interactable = _history->CanMoveNext();
}

void UIEditHistoryWidget::OnClickUndo() {
    _history->Undo();
    Refresh();
}
void UIEditHistoryWidget::OnClickRedo() {
    _history->Redo();
    Refresh();
}

void UIEditHistoryWidget::Describe(ComponentRecord<UIEditHistoryWidget>& record) {
    record.Field<&UIEditHistoryWidget::_undoButton>();
    record.Field<&UIEditHistoryWidget::_redoButton>();
    record.Inject(&UIEditHistoryWidget::_history);
    record.Operation("OnClickUndo", &UIEditHistoryWidget::OnClickUndo);
    record.Operation("OnClickRedo", &UIEditHistoryWidget::OnClickRedo);
}

void SegmentFocusDaemon::OnEnable() {
    _eventBus->OnUndo.Add(*this, &SegmentFocusDaemon::FocusSegment);
    _eventBus->OnRedo.Add(*this, &SegmentFocusDaemon::FocusSegment);
}

void SegmentFocusDaemon::FocusSegment(VillageEditModeEventBus::Segment segment) {
    CameraArmTweenerUtils::TweenAsync(_cameras->Get(), XZ(segment->Center()), 0.6f);
}

void SegmentFocusDaemon::Describe(ComponentRecord<SegmentFocusDaemon>& record) {
    record.Inject(&SegmentFocusDaemon::_cameras);
    record.Inject(&SegmentFocusDaemon::_eventBus);
}

namespace {
const RegisterComponent<UIEditHistoryWidget> registeredUIEditHistoryWidget;
const RegisterComponent<SegmentFocusDaemon> registeredSegmentFocusDaemon;
}

}
