/*
 * Keeps the history of a building session: steps done, steps undone and at most one record still
 * open. A token ties EndRecord and AbortRecord to the StartRecord that opened the record, while
 * moves go into whatever record is open.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Session/BuildCommands.h"
#include "World/Core/Components/Blocks.h"

namespace Nimb::Game {

struct BlockSelectionChangedSignal;

class BuildCommandRecorder : public Object, public IBuildCommandRecorder {
public:
    using Interfaces = Types<IBuildCommandRecorder>;

    BuildCommandRecorder(BuildModeModel& model, const BlockPropertyGetter& getter, SignalBus& signalBus);

    bool IsRecording() const override { return _recording.has_value(); }
    // Counts finished steps only. Undo closes an open record first, so it may have something to
    // take back even while this is false.
    bool AvailableUndo() const override { return !_done.empty(); }
    bool AvailableRedo() const override { return !_undone.empty(); }

    std::optional<BuildRecordToken> StartRecord() override;
    void EndRecord(BuildRecordToken token) override;
    void AbortRecord(BuildRecordToken token) override;
    void ForceAbortRecordWithUndo() override;

    void StartMove() override;
    void EndMove() override;
    // Forgets the start, so that EndRecord has no move to finish.
    void CancelMove() override { _lastTransform.reset(); }

    void Undo() override;
    void Redo() override;

private:
    struct Step {
        BuildRecordToken Token{};
        std::vector<std::unique_ptr<IBuildCommand>> Commands;
    };

    void OnAdd(const BlockComponent& block, Entity entity);
    void OnRemove(const BlockComponent& block, Entity entity);
    void OnSelectChange(const BlockGroup::Pointer& selected);
    void OnReset();

    void UndoStep(const Step& step) const;
    void RedoStep(const Step& step) const;
    // Blocks are made in a corner and then put to their place, which must not be lost.
    void AddMovesOfNewBlocks();
    void CloseRecord();
    void NotifyExecuted();

    BuildModeModel& _model;
    const BlockPropertyGetter& _getter;
    SignalBus& _signalBus;
    Subscriptions _subscriptions;
    std::vector<Step> _done, _undone;
    std::optional<Step> _recording;
    std::optional<BlockTransform> _lastTransform;
    BlockGroup::Pointer _lastBlockGroup;
    // Raised before use: the first record gets 1, the next 2, so a late EndRecord with 1 does not
    // close the second.
    int _lastToken = 0;
};

}
