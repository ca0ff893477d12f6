/*
 * Declares the mode for taking blocks away, which acts on entering and on block taps alone. Long
 * presses, background taps and confirmations do nothing here, and CanExit stays true, so nothing
 * holds the player back from leaving.
 */
#pragma once

#include "Features/BuildMode/Editing/Session/IBuildActionMode.h"

namespace Nimb::Game {

// Each tap takes a block away, with all that would fall without it.
class RemoveActionMode : public Object, public IBuildActionMode {
public:
    RemoveActionMode(BlockSelection& selection, BuildModeModel& model, IBuildCommandRecorder& recorder,
                     SignalBus& signalBus)
        : _selection(selection), _model(model), _recorder(recorder), _signalBus(signalBus) {}

    BuildActionType ActionType() const override { return BuildActionType::Remove; }
    MagnetRenderMode RenderMode() const override { return MagnetRenderMode::Remove; }
    void Enter() override;
    void HandleBlockClickedSignal(const BlockClickedSignal& signal) override;

private:
    // Held by reference, so all four must outlive the mode.
    BlockSelection& _selection;
    BuildModeModel& _model;
    IBuildCommandRecorder& _recorder;
    SignalBus& _signalBus;
};

}
