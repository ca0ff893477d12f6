/*
 * Turns a tap on a block into the removal of its smallest group, as one step to undo, and then
 * asks for an autosave. A tap on the group already held only cancels it.
 */
#include "Features/BuildMode/Editing/Session/RemoveActionMode.h"

#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Editing/Session/IBuildCommandRecorder.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"

namespace Nimb::Game {

void RemoveActionMode::Enter() { _selection.UndoUntilDeselect(); }

void RemoveActionMode::HandleBlockClickedSignal(const BlockClickedSignal& signal) {
    // A new block may still wait for its place, with a record of its own.
    const BlockGroup::Pointer held = _model.Groups().Selected();
    if (held && std::ranges::count(held->Blocks(), signal.BlockModel) > 0) return _selection.CancelSelected();
    _selection.UndoUntilDeselect();
    {
        // The braces end the record before the autosave is requested. The selecting belongs
        // inside, together with the removal.
        const BuildCommandScope record(_recorder);
        _model.Groups().SelectMinimumGroup(signal.BlockModel);
        _selection.RemoveSelected();
    }
    _signalBus.Fire(AutoSaveRequestSignal());
}

}
