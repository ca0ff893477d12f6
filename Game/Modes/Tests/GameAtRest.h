#pragma once

#include <string>

#include "Engine/Input/TouchLayer.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Game/Interruptions/InterruptionEnvironmentState.h"
#include "Game/Modes/GameModeManager.h"
#include "World/Camera/Mixing/CameraSystem.h"

namespace Nimb::Game {

inline float SumOfWeights(const VirtualCameraMixer& mixer) {
    float sum = mixer.VanishWeight();
    for (const int index : mixer.OccupiedIndices()) sum += mixer[index].Weight;
    return sum;
}

inline int CountActivities(const GameModeManager& modes) {
    if (!modes.CurrentGameModeEnvironment()) return 0;
    return modes.CurrentGameModeEnvironment()->ActivityContainer().Parent()->ChildCount();
}

// Whatever the player did, this is how it has to be once a village is there and nothing moves any more. Names all that
// is left over.
inline std::string FindLeftovers(Container& container) {
    std::string faults;
    const auto expect = [&](bool isFine, const std::string& fault) { faults += isFine ? "" : fault + "; "; };
    CameraSystem& camera = container.Resolve<CameraSystem>();
    expect(camera.Ownership.Count() == 2, std::to_string(camera.Ownership.Count()) + " camera handlers");
    expect(camera.Mixer().Count() == 1, std::to_string(camera.Mixer().Count()) + " cameras in the mixer");
    expect(std::abs(SumOfWeights(camera.Mixer()) - 1) < 0.001f, "weights that are not 1");

    const auto& backKey = container.Resolve<BackKeyIgnoreFlag>();
    expect(!backKey, "input ignored by " + backKey.ToString());
    for (const Handle<TouchLayer>& layer : TouchManager::Instance().Layers()) {
        const auto* cover = dynamic_cast<const FullScreenTouchLayer*>(layer.Get());
        expect(!cover || !cover->IsActiveAndEnabled(), "a layer over the whole screen");
    }
    const auto& interruptions = container.Resolve<InterruptionEnvironmentState>();
    expect(!interruptions.OnGoingFlowFlag, "a flow of " + interruptions.OnGoingFlowFlag.ToString());
    expect(!interruptions.ForceLockInterruptionFlag, "a lock of " + interruptions.ForceLockInterruptionFlag.ToString());

    auto& modes = container.Resolve<GameModeManager>();
    expect(modes.HasActivity(), "no activity");
    expect(CountActivities(modes) == 1, std::to_string(CountActivities(modes)) + " activities");
    return faults;
}

}
