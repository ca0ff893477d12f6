/*
 * Keeps a record open from the moment a group is taken up until it is put down or removed.
 * Selecting another group, tapping the background, dragging and leaving all go through
 * ConfirmSelected, which refuses while the placement is invalid and otherwise closes the record.
 * The token is emptied before the recorder is called, so no record is closed twice.
 */
#include "Features/BuildMode/Editing/Session/SelectionActionMode.h"

#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"

namespace Nimb::Game {

void SelectionActionMode::Enter() {
    _selection.UndoUntilDeselect();
    _subscriptions += _signalBus.Subscribe<AfterBlockRemoveSignal>([this](const auto&) { AfterBlockRemove(); });
    _subscriptions += _signalBus.Subscribe<BlockDragSignal>([this](const auto&) { TryDeselect(); });
}

void SelectionActionMode::Exit() {
    // After a successful CanExit no token is left. This is for leaving without one: the record is
    // forgotten, but what was done stays.
    if (_buildRecordToken) _recorder.AbortRecord(*std::exchange(_buildRecordToken, {}));
    _subscriptions.Dispose();
}

bool SelectionActionMode::ConfirmSelected() {
    // Read before deselecting, since afterwards there is no selected group to ask.
    const std::optional<BlockTransform> current = _model.Groups().GetSelectedTransform();
    if (!_selection.IsValidPlacement()) return false;
    _selection.ConfirmAndDeselect();
    if (!_buildRecordToken) return true;
    const BuildRecordToken token = *std::exchange(_buildRecordToken, {});
    // Taken up at (2, 2, 0) and put back there, a group leaves no step to undo; put down at (3, 2,
    // 0), it leaves one.
    if (current == _selectBlockBeforeTransform) {
        _recorder.AbortRecord(token);
    } else {
        _recorder.EndRecord(token);
    }
    return true;
}

void SelectionActionMode::TryDeselect() {
    if (ConfirmSelected()) _signalBus.Fire(AutoSaveRequestSignal());
}

void SelectionActionMode::Select(Entity block, void (BlockSelection::*select)(Entity block)) {
    if (!ConfirmSelected()) return;
    // Empty when someone else's record is open. ConfirmSelected then leaves that record to its
    // owner.
    _buildRecordToken = _recorder.StartRecord();
    (_selection.*select)(block);
    _selectBlockBeforeTransform = _model.Groups().GetSelectedTransform();
}

void SelectionActionMode::HandleBackgroundTapSignal(const BackgroundTapSignal&) {
    if (_model.Groups().Selected()) TryDeselect();
}

void SelectionActionMode::AfterBlockRemove() {
    if (_buildRecordToken) _recorder.EndRecord(*std::exchange(_buildRecordToken, {}));
}

void EditActionMode::HandleBlockClickedSignal(const BlockClickedSignal& signal) {
    Select(signal.BlockModel, &BlockSelection::SelectMinimum);
}
void EditActionMode::HandleBlockLongPressedSignal(const BlockLongPressedSignal& signal) {
    Select(signal.BlockModel, &BlockSelection::SelectMaximum);
}
void EditActionMode::AfterBlockRemove() {
    SelectionActionMode::AfterBlockRemove();
    _signalBus.Fire(AutoSaveRequestSignal());
}

}
