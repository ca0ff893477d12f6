#pragma once

#include <functional>
#include <typeindex>
#include <unordered_map>

#include "Engine/Core/Event.h"
#include "Features/VillageEdit/History/EditCommands.h"

namespace Nimb::Game {

// All that the player can undo in an edit, from first to last.
class EditHistory : public Object {
public:
    // Before anything is undone or done again, so that a building in the hand goes back first.
    Event<> BeforeUndoRedo;
    Event<const IEditCommand&> OnRedoUndo;
    Event<> OnCountChanged;

    // Once for each kind of command, or an ArgumentException is thrown.
    template <class T>
    void RegisterUndo(std::function<void(const T&)> handler) {
        Register<T>(_undoFunctions, std::move(handler));
    }
    template <class T>
    void RegisterRedo(std::function<void(const T&)> handler) {
        Register<T>(_redoFunctions, std::move(handler));
    }

    // Drops what was undone. In a group it only joins that.
    template <class T>
    void Add(T command) {
        AddPointer(std::make_shared<T>(std::move(command)));
    }
    // What comes between is undone as one step. One without any is none.
    void StartGroupCommand();
    void EndGroupCommand();

    const std::vector<EditCommandPointer>& EditHistories() const { return _editHistory; }
    bool CanMovePrev() const { return _applied > 0; }
    bool CanMoveNext() const { return _applied < _editHistory.size(); }
    void Undo();
    void Redo();

    void SetReturnPointer() { _returnPoint = _applied; }
    void UndoToReturnPointer();
    void RemoveToLast(std::size_t count);

private:
    using Handlers = std::unordered_map<std::type_index, std::function<void(const IEditCommand&)>>;

    template <class T>
    static void Register(Handlers& handlers, std::function<void(const T&)> handler) {
        Register(handlers, typeid(T), [handler = std::move(handler)](const IEditCommand& command) {
            handler(static_cast<const T&>(command));
        });
    }
    static void Register(Handlers& handlers, std::type_index type, std::function<void(const IEditCommand&)> handler);

    void AddPointer(EditCommandPointer command);
    void Apply(const Handlers& handlers, const IEditCommand& command) const;

    static constexpr std::size_t unset = static_cast<std::size_t>(-1);

    std::vector<EditCommandPointer> _editHistory;
    Handlers _redoFunctions, _undoFunctions;
    // How many of them are in force. Those behind can be done again.
    std::size_t _applied = 0;
    std::size_t _returnPoint = unset;
    std::shared_ptr<EditGroupCommand> _currentGroupCommand;
};

// Makes one step of everything that happens to a building between being picked up and put down.
class SegmentPlacementEditHistoryRecorder : public Object {
public:
    explicit SegmentPlacementEditHistoryRecorder(EditHistory& editHistory) : _editHistory(editHistory) {}

    bool IsRecording() const { return _recordingCommand.has_value(); }
    void BeginRecord(std::shared_ptr<SegmentProxy> segment) { _recordingCommand.emplace(std::move(segment)); }
    // Whether the building has moved. Both throw an InvalidOperationException without a record.
    bool EndRecord();
    // Gives the place from before.
    ScenePlacement CancelRecord();

private:
    SegmentPlacementEditCommand Take();

    EditHistory& _editHistory;
    std::optional<SegmentPlacementEditCommand> _recordingCommand;
};

}
