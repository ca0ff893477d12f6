/*
 * Narrows the shared selection mode to mannequins by its own answer to clicks on blocks, and names
 * the action type and render mode that go with it.
 */
#pragma once

#include "Features/BuildMode/Editing/Session/SelectionActionMode.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"

namespace Nimb::Game {

// Takes up one mannequin at a time. The building itself stays as it is.
class PlacePipoActionMode : public SelectionActionMode {
public:
    PlacePipoActionMode(BuildModeModel& model, BlockSelection& selection, IBuildCommandRecorder& recorder,
                        SignalBus& signalBus, const BlockPropertyGetter& getter, const PipoPlacementRepo& repo)
        : SelectionActionMode(model, selection, recorder, signalBus), _getter(getter), _repo(repo) {}

    BuildActionType ActionType() const override { return BuildActionType::PlacePipo; }
    // The panel goes back to this same mode when its close-up ends, so the two must agree.
    MagnetRenderMode RenderMode() const override { return MagnetRenderMode::Deco; }
    void HandleBlockClickedSignal(const BlockClickedSignal& signal) override;

private:
    const BlockPropertyGetter& _getter;
    const PipoPlacementRepo& _repo;
};

}
