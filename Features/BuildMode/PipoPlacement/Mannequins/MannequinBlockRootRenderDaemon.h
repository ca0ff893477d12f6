/*
 * Declares a late tick that shares its state with a signal handler: the handler stores the render
 * mode, and the tick acts on it. The places are not stored but read anew from the repo in each
 * tick.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Effects/GuideSquares.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"

namespace Nimb::Game {

// Marks where mannequins stand while the player finds a place for another one.
class MannequinBlockRootRenderDaemon : public Object, public ILateTickable {
public:
    using Interfaces = Types<ILateTickable>;

    MannequinBlockRootRenderDaemon(const PipoPlacementRepo& repo, const BuildModeModel& model,
                                   const BlockPropertyGetter& getter, const IStructureRootProvider& root,
                                   SignalBus& signalBus);

    void LateTick() override;

private:
    const PipoPlacementRepo& _repo;
    const BuildModeModel& _model;
    const BlockPropertyGetter& _getter;
    const IStructureRootProvider& _root;
    const GuideSquares _squares{{0.18f, 0.5f, 0.79f, 0.45f}};
    // None until the first signal comes, so nothing is drawn before.
    MagnetRenderMode _renderMode = MagnetRenderMode::None;
    // Comes after _renderMode, so that the mode is initialized before the handler can write to it.
    Subscription _subscription;
};

}
