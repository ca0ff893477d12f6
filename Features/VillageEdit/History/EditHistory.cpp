/*
 * Keeps the steps of an edit in one list, of which the first _applied are in force and the rest
 * can be done again. Undo and Redo move that border by one step and replay it through the handler
 * registered for its type. While a group is open, new steps gather in it and reach the list as one
 * when it ends. The recorder turns the whole move of a building into a single step or none.
 */
#include "Features/VillageEdit/History/EditHistory.h"

#include <algorithm>
#include <ranges>

namespace Nimb::Game {

void EditHistory::Register(Handlers& handlers, std::type_index type, std::function<void(const IEditCommand&)> handler) {
    if (!handlers.emplace(type, std::move(handler)).second) {
        throw ArgumentException(std::string("There is a handler already for ") + type.name());
    }
}

void EditHistory::AddPointer(EditCommandPointer command) {
    if (_currentGroupCommand) return _currentGroupCommand->Add(std::move(command));
    // After undoing below the return point, the point comes down too: set at 2, with one step left
    // in force, it becomes 1, and the new step is undone with the rest.
    _returnPoint = std::min(_applied, _returnPoint);
    _editHistory.resize(_applied);
    _editHistory.push_back(std::move(command));
    ++_applied;
    OnCountChanged();
}

void EditHistory::StartGroupCommand() {
    EndGroupCommand();
    _currentGroupCommand = std::make_shared<EditGroupCommand>();
}

void EditHistory::EndGroupCommand() {
    // Emptied before AddPointer runs, which would otherwise put the group into itself.
    auto group = std::exchange(_currentGroupCommand, nullptr);
    if (group && !group->Commands.empty()) AddPointer(std::move(group));
}

void EditHistory::Undo() {
    if (!CanMovePrev()) return;
    BeforeUndoRedo();
    EndGroupCommand();
    // Read only now, as the listeners and the end of the group may each have added a step.
    const EditCommandPointer command = _editHistory[_applied - 1];
    if (const auto* group = dynamic_cast<const EditGroupCommand*>(command.get())) {
        for (const auto& each : std::views::reverse(group->Commands)) Apply(_undoFunctions, *each);
    } else {
        Apply(_undoFunctions, *command);
    }
    --_applied;
}

void EditHistory::Redo() {
    if (!CanMoveNext()) return;
    BeforeUndoRedo();
    EndGroupCommand();
    if (!CanMoveNext()) return;
    const EditCommandPointer command = _editHistory[_applied];
    if (const auto* group = dynamic_cast<const EditGroupCommand*>(command.get())) {
        for (const auto& each : group->Commands) Apply(_redoFunctions, *each);
    } else {
        Apply(_redoFunctions, *command);
    }
    ++_applied;
}

void EditHistory::Apply(const Handlers& handlers, const IEditCommand& command) const {
    // typeid gives the actual type of the command, so a handler for a base type is not found.
    const auto handler = handlers.find(typeid(command));
    if (handler == handlers.end()) {
        throw KeyNotFoundException(std::string("Nobody takes back ") + typeid(command).name());
    }
    handler->second(command);
    OnRedoUndo(command);
}

void EditHistory::UndoToReturnPointer() {
    while (_returnPoint < _applied) Undo();
    _returnPoint = unset;
}

// The count is of steps to keep, from the first; the others are dropped without being undone.
void EditHistory::RemoveToLast(std::size_t count) {
    if (count >= _editHistory.size()) return;
    _editHistory.resize(count);
    _applied = std::min(_applied, count);
    OnCountChanged();
}

bool SegmentPlacementEditHistoryRecorder::EndRecord() {
    SegmentPlacementEditCommand command = Take();
    command.Capture();
    const bool hasChanged = command.HasChanged();
    if (hasChanged) _editHistory.Add(std::move(command));
    return hasChanged;
}

ScenePlacement SegmentPlacementEditHistoryRecorder::CancelRecord() { return Take().Before; }

SegmentPlacementEditCommand SegmentPlacementEditHistoryRecorder::Take() {
    if (!_recordingCommand) throw InvalidOperationException("No building is in the hand.");
    auto command = std::move(*_recordingCommand);
    // A moved-from optional still holds a value, so IsRecording would stay true without this.
    _recordingCommand.reset();
    return command;
}

}
