#pragma once

#include "Base/Time/Clock.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Game {

// Writes the draft at most every half minute. What was asked for meanwhile is written when that time is over, or when
// the player leaves the game.
class BuildModeDraftKeeper : public Object, public ITickable {
public:
    using Interfaces = Types<ITickable>;

    BuildModeDraftKeeper(const BuildModeModel& model, const CollisionStateSystem& collisionState,
                         BlockSelection& selection, IStructureAutoSaveService& autoSave, const IClock& clock,
                         SignalBus& signalBus);

    void Tick() override;

private:
    void TryWrite();
    void Write();
    void HandleQuitting();

    const BuildModeModel& _model;
    const CollisionStateSystem& _collisionState;
    BlockSelection& _selection;
    IStructureAutoSaveService& _autoSave;
    const IClock& _clock;
    Subscriptions _subscriptions;
    UtcTime _lastSaveTime;
    bool _isWanted = false;
};

}
