#pragma once

#include <memory>
#include <optional>

#include "Engine/Core/Event.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Game {

// Names one record.
enum class BuildRecordToken : int {};

// One thing that was done.
struct IBuildCommand {
    virtual ~IBuildCommand() = default;
    virtual void UndoCommand(BuildModeModel& model) const = 0;
    virtual void RedoCommand(BuildModeModel& model) const = 0;
};

class BuildCommandScope;

// Writes down what happens to the structure while a record is open. Each record with anything in it is one step to
// undo.
struct IBuildCommandRecorder {
    virtual ~IBuildCommandRecorder() = default;
    virtual bool IsRecording() const = 0;
    virtual bool AvailableUndo() const = 0;
    virtual bool AvailableRedo() const = 0;

    // Nothing when a record is open already: then all belongs to that one.
    virtual std::optional<BuildRecordToken> StartRecord() = 0;
    // Both do nothing for a record that is not open any more.
    virtual void EndRecord(BuildRecordToken token) = 0;
    // Forgets what was written, but leaves it done.
    virtual void AbortRecord(BuildRecordToken token) = 0;
    virtual void ForceAbortRecordWithUndo() = 0;
    BuildCommandScope GetScoped();

    // Around each move of the selected group.
    virtual void StartMove() = 0;
    virtual void EndMove() = 0;
    // The group is back where it was.
    virtual void CancelMove() = 0;

    virtual void Undo() = 0;
    virtual void Redo() = 0;

    Event<> OnUpdateCommandState;
    Event<> OnBeforeExecuteUndoRedo, OnAfterExecuteUndoRedo;
};

// A record for as long as it lives.
class BuildCommandScope {
public:
    explicit BuildCommandScope(IBuildCommandRecorder& recorder) : _recorder(recorder), _token(recorder.StartRecord()) {}
    ~BuildCommandScope() {
        if (_token) _recorder.EndRecord(*_token);
    }
    BuildCommandScope(const BuildCommandScope&) = delete;
    BuildCommandScope& operator=(const BuildCommandScope&) = delete;

private:
    IBuildCommandRecorder& _recorder;
    std::optional<BuildRecordToken> _token;
};

inline BuildCommandScope IBuildCommandRecorder::GetScoped() { return BuildCommandScope(*this); }

}
