#include "Features/BuildMode/Editing/Session/RemoveActionMode.h"

#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Editing/Session/IBuildCommandRecorder.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"

namespace Nimb::Game {

void RemoveActionMode::Enter() { _selection.UndoUntilDeselect(); }

void RemoveActionMode::HandleBlockClickedSignal(const BlockClickedSignal& signal) {
    {
        const BuildCommandScope record(_recorder);
        _selection.ForceDeselect();
        _model.Groups().SelectMinimumGroup(signal.BlockModel);
        _selection.RemoveSelected();
    }
    _signalBus.Fire(AutoSaveRequestSignal());
}

}
