/*
 * Turns what happens to the blocks and to the selection into steps that can be undone and redone.
 * Adds, removals and selection changes arrive as events, moves are marked by StartMove and
 * EndMove, and all become commands in the open record, which EndRecord puts on the done stack.
 * Undo plays the newest step backwards, Redo plays an undone one forwards. Playing a step changes
 * the model and so raises the same events again, which is why no record may be open meanwhile.
 */
#include "Features/BuildMode/Editing/Session/BuildCommandRecorder.h"

#include <ranges>

#include "Engine/Core/Errors.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"

namespace Nimb::Game {

BuildCommandRecorder::BuildCommandRecorder(BuildModeModel& model, const BlockPropertyGetter& getter,
                                           SignalBus& signalBus)
    : _model(model), _getter(getter), _signalBus(signalBus) {
    StructureManagerSystem& blocks = model.Manager();
    _subscriptions += blocks.AfterAdd.Subscribe([this](const auto& block, Entity entity) { OnAdd(block, entity); });
    // Heard before the removal takes place, since OnRemove still has to read the pose from the
    // entity.
    _subscriptions +=
        blocks.BeforeRemove.Subscribe([this](const auto& block, Entity entity) { OnRemove(block, entity); });
    _subscriptions += blocks.BeforeReset.Subscribe([this] { OnReset(); });
    _subscriptions += signalBus.Subscribe<BlockSelectionChangedSignal>(
        [this](const auto& signal) { OnSelectChange(signal.Selected); });
    _subscriptions += signalBus.Subscribe<UndoSignal>([this](const auto&) { Undo(); });
    _subscriptions += signalBus.Subscribe<RedoSignal>([this](const auto&) { Redo(); });
}

std::optional<BuildRecordToken> BuildCommandRecorder::StartRecord() {
    // Whoever asks while a record is open gets no token and cannot end it; the changes go into the
    // open record.
    if (_recording) return {};
    _recording = Step{BuildRecordToken(++_lastToken), {}};
    // Selection changes are not followed between records, so the starting point is read afresh.
    // Otherwise the first SelectChangeCommand would begin from an old group.
    _lastBlockGroup = _model.Groups().Selected();
    _lastTransform.reset();
    OnUpdateCommandState();
    return _recording->Token;
}

void BuildCommandRecorder::EndRecord(BuildRecordToken token) {
    if (!_recording || _recording->Token != token) return;
    if (_lastTransform) EndMove();
    if (!_recording->Commands.empty()) {
        // Only a record that holds something makes the undone steps void; an empty one leaves both
        // stacks as they were.
        _undone.clear();
        AddMovesOfNewBlocks();
        _done.push_back(std::move(*_recording));
    }
    CloseRecord();
    OnUpdateCommandState();
}

void BuildCommandRecorder::AbortRecord(BuildRecordToken token) {
    if (_recording && _recording->Token == token) CloseRecord();
    OnUpdateCommandState();
}

void BuildCommandRecorder::ForceAbortRecordWithUndo() {
    if (!_recording) return;
    // The step is taken out and the record closed before it is undone, or OnAdd and OnRemove would
    // write the undoing into it.
    const Step aborted = std::move(*_recording);
    CloseRecord();
    UndoStep(aborted);
    OnUpdateCommandState();
}

// A move that was not finished belongs to no other record.
void BuildCommandRecorder::CloseRecord() {
    _recording.reset();
    _lastTransform.reset();
}

void BuildCommandRecorder::StartMove() { _lastTransform = _model.Groups().GetSelectedTransform(); }

void BuildCommandRecorder::EndMove() {
    const std::optional<BlockTransform> current = _model.Groups().GetSelectedTransform();
    if (!current) return;
    if (!_lastTransform) throw InvalidOperationException("시작한 적 없는 이동을 마치려 시도했습니다.");
    const BlockTransform before = *std::exchange(_lastTransform, {});
    if (_recording && before != *current) {
        _recording->Commands.push_back(std::make_unique<MoveCommand>(before, *current));
    }
}

void BuildCommandRecorder::OnAdd(const BlockComponent& block, Entity entity) {
    if (!_recording) return;
    const BlockTransform& pose = _getter.GetBlockTransform(entity);
    _recording->Commands.push_back(std::make_unique<BlockAddCommand>(block.BlockId, block.Key, pose));
}

void BuildCommandRecorder::OnRemove(const BlockComponent& block, Entity entity) {
    if (!_recording) return;
    const BlockTransform& pose = _getter.GetBlockTransform(entity);
    _recording->Commands.push_back(std::make_unique<BlockRemoveCommand>(block.BlockId, block.Key, pose));
}

// To select something and let it go again leaves nothing to undo.
void BuildCommandRecorder::OnSelectChange(const BlockGroup::Pointer& selected) {
    if (!_recording || selected == _lastBlockGroup) return;
    auto command = std::make_unique<SelectChangeCommand>(_lastBlockGroup.get(), selected.get(), _getter);
    auto& commands = _recording->Commands;
    // Two changes in a row that cancel out are both dropped: after none to A, the change A to none
    // removes the first and is not added itself. With a move between them the last command is no
    // selection change, so both stay.
    const auto* last = commands.empty() ? nullptr : dynamic_cast<const SelectChangeCommand*>(commands.back().get());
    if (last && last->IsInverse(*command)) {
        commands.pop_back();
    } else {
        commands.push_back(std::move(command));
    }
    _lastBlockGroup = selected;
}

void BuildCommandRecorder::OnReset() {
    CloseRecord();
    _done.clear();
    _undone.clear();
    OnUpdateCommandState();
}

void BuildCommandRecorder::AddMovesOfNewBlocks() {
    // Gathered apart, since adding to Commands while going through it would make the loop's
    // iterators invalid.
    std::vector<std::unique_ptr<IBuildCommand>> moves;
    for (const auto& command : _recording->Commands) {
        const auto* added = dynamic_cast<const BlockAddCommand*>(command.get());
        const Entity block = added ? _model.Manager().GetBlockEntity(added->Id) : Entity::Null;
        if (block == Entity::Null) continue;
        const BlockTransform& pose = _getter.GetBlockTransform(block);
        if (pose != added->Pose) moves.push_back(std::make_unique<ImplicitMoveCommand>(added->Id, added->Pose, pose));
    }
    // At the end they are undone first and redone last. A block made at (0, 0, 0) and left at (3,
    // 0, 2) is on redo added at the first place and then moved to the second.
    std::ranges::move(moves, std::back_inserter(_recording->Commands));
}

void BuildCommandRecorder::UndoStep(const Step& step) const {
    const Subscription batch = _model.Manager().BeginBatch();
    // Later commands build on earlier ones, as a move does on the selection before it, so undoing
    // goes from the last to the first.
    for (const auto& command : std::views::reverse(step.Commands)) command->UndoCommand(_model);
}

void BuildCommandRecorder::RedoStep(const Step& step) const {
    const Subscription batch = _model.Manager().BeginBatch();
    for (const auto& command : step.Commands) command->RedoCommand(_model);
}

void BuildCommandRecorder::Undo() {
    const bool wasRecording = IsRecording();
    // An open record that holds commands becomes the newest step and is thus the one undone below.
    if (wasRecording) EndRecord(_recording->Token);
    if (_done.empty()) return;
    OnBeforeExecuteUndoRedo();
    Step step = std::move(_done.back());
    _done.pop_back();
    UndoStep(step);
    // What was half done is not to be done again.
    if (!wasRecording) _undone.push_back(std::move(step));
    NotifyExecuted();
}

void BuildCommandRecorder::Redo() {
    if (_recording || _undone.empty()) return;
    OnBeforeExecuteUndoRedo();
    Step step = std::move(_undone.back());
    _undone.pop_back();
    RedoStep(step);
    _done.push_back(std::move(step));
    NotifyExecuted();
}

void BuildCommandRecorder::NotifyExecuted() {
    OnUpdateCommandState();
    OnAfterExecuteUndoRedo();
    // No save is asked for when the step leaves a group selected.
    if (!_model.Groups().Selected()) _signalBus.Fire(AutoSaveRequestSignal());
}

}
