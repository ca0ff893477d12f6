/*
 * Checks that a game has come to rest, by collecting a text of all that is still held or left
 * over. FindLeftovers looks at the camera, input, interruptions and modes, and then adds what
 * FindHeldFlags finds. Both return an empty string when nothing is wrong, so a test can compare
 * with that and gets the whole list of faults when it fails.
 */
#pragma once

#include <string>

#include "Base/Scenes/LayerHiding.h"
#include "Engine/Input/TouchLayer.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rooms/RoomManager.h"
#include "Framework/Sound/GameBgmPlayer.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Framework/System/Performance/FrameRateDynamicThrottleFlag.h"
#include "Game/Hud/ActiveStacks.h"
#include "Game/Interruptions/InterruptionEnvironmentState.h"
#include "Game/Modes/GameModeManager.h"
#include "Model/Events/CharacterControllerLock.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Core/ElementMaskManager.h"
#include "World/Core/RoamingSystems.h"
#include "World/Graphics/Outline/SSOutlineFeed.h"
#include "World/Taps/TapEventMasks.h"

namespace Nimb::Game {

inline float SumOfWeights(const VirtualCameraMixer& mixer) {
    // The share that belongs to no occupied slot counts too, so the sum can be 1 while cameras
    // fade out.
    float sum = mixer.VanishWeight();
    for (const int index : mixer.OccupiedIndices()) sum += mixer[index].Weight;
    return sum;
}

// Counts the containers below the shared root, not only that of the current mode. An ended mode
// that somebody still holds is therefore included, and so is an environment that was created but
// not started. Without a current mode the result is 0, whatever is left below the root.
inline int CountActivities(const GameModeManager& modes) {
    if (!modes.CurrentGameModeEnvironment()) return 0;
    return modes.CurrentGameModeEnvironment()->ActivityContainer().Parent()->ChildCount();
}

// What somebody still holds. Not every test has all of it.
inline std::string FindHeldFlags(Container& container) {
    using namespace Framework;
    std::string faults;
    // Adds to the text and goes on, so one fault does not hide the next: two of them give "hidden
    // pins; ignored taps; ".
    const auto expect = [&](bool isFine, const std::string& fault) { faults += isFine ? "" : fault + "; "; };
    const auto* hud = container.TryResolve<GlobalUIActiveStackCollection>();
    // A service that is not bound counts as fine, here and in the checks below.
    expect(!hud || hud->IsAtRest(), "a hidden or locked interface");
    const auto* pins = container.TryResolve<IPinRootHider>();
    expect(!pins || pins->HiddenBy().empty(), "hidden pins");
    const auto* taps = container.TryResolve<TapEventIgnoreFlag>();
    expect(!taps || !taps->IsOn(), "ignored taps");
    const auto* tappable = container.TryResolve<TapEventMaskProvider>();
    // The mask has to be complete; one missing layer is already a fault.
    expect(!tappable || tappable->Get() == RaycastMask::All, "things that cannot be tapped");
    const auto* music = container.TryResolve<GameBgmPlayer>();
    expect(!music || music->IsAtRest(), "other music than the world's");
    const auto* loading = container.TryResolve<ILoadingFlag>();
    expect(!loading || !loading->IsActive(), "a loading sign");
    const auto* character = container.TryResolve<Model::CharacterControllerLock>();
    expect(!character || !character->Locked(), "a locked character");
    // Asked for by id, so that it is the manager of the roaming world.
    const auto* elements = container.TryResolve<ElementMaskManager>(RoamingSystems::WorldId);
    expect(!elements || elements->Get() == ElementMask::All, "things of the world that are not shown");
    // This one is static and needs no service, so it is checked in every test.
    expect(SSOutlineFeed::Container().empty(), "outlines around something");
    const auto* rate = container.TryResolve<FrameRateDynamicThrottleFlag>();
    // At rest the rate must be dynamic and no drag may be going on; either one alone is not
    // enough.
    expect(!rate || (rate->IsDynamic() && !rate->IsDragging()), "a fixed frame rate");
    return faults;
}

// Whatever the player did, this is how it has to be once a village is there and nothing moves any more. Names all that
// is left over.
inline std::string FindLeftovers(Container& container) {
    std::string faults;
    const auto expect = [&](bool isFine, const std::string& fault) { faults += isFine ? "" : fault + "; "; };
    // Resolved without a fallback, unlike the services in FindHeldFlags: a test that calls this
    // must have them bound.
    CameraSystem& camera = container.Resolve<CameraSystem>();
    expect(camera.Ownership.Count() == 2, std::to_string(camera.Ownership.Count()) + " camera handlers");
    expect(camera.Mixer().Count() == 1, std::to_string(camera.Mixer().Count()) + " cameras in the mixer");
    // Weights are sums of floats, so 0.9995 still passes while 0.998 does not.
    expect(std::abs(SumOfWeights(camera.Mixer()) - 1) < 0.001f, "weights that are not 1");

    const auto& backKey = container.Resolve<BackKeyIgnoreFlag>();
    expect(!backKey, "input ignored by " + backKey.ToString());
    for (const Handle<TouchLayer>& layer : TouchManager::Instance().Layers()) {
        // The cast gives null for layers of other kinds and for handles whose layer is gone, and
        // both pass.
        const auto* cover = dynamic_cast<const FullScreenTouchLayer*>(layer.Get());
        expect(!cover || !cover->IsActiveAndEnabled(), "a layer over the whole screen");
    }
    const auto& interruptions = container.Resolve<InterruptionEnvironmentState>();
    expect(!interruptions.OnGoingFlowFlag, "a flow of " + interruptions.OnGoingFlowFlag.ToString());
    expect(!interruptions.ForceLockInterruptionFlag, "a lock of " + interruptions.ForceLockInterruptionFlag.ToString());

    auto& modes = container.Resolve<GameModeManager>();
    // Without a mode, this and the next check both speak up: "no activity; 0 activities; ".
    expect(modes.HasActivity(), "no activity");
    expect(CountActivities(modes) == 1, std::to_string(CountActivities(modes)) + " activities");
    expect(!RoomManager::Running(), "a room");
    return faults + FindHeldFlags(container);
}

}
