/*
 * Turns the ray of a tap into the choice of a thing. The constructor enters HandleOnTap into the
 * tap chain at the editing step, and Dispose takes it out again. Each tap ends in a select signal,
 * an unselect signal, or neither when a handle was hit.
 */
#include "Features/MapEditor/Editing/Things/PlayMapInstanceTapHandler.h"

#include <algorithm>
#include <array>

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Physics/Physics.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceEdited.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Framework/Looks/Pointers/ICustomTapHandlerChain.h"
#include "World/Taps/TapSteps.h"

namespace Nimb::Game {

PlayMapInstanceTapHandler::PlayMapInstanceTapHandler(Framework::ICustomTapHandlerChain& taps, SignalBus& signalBus)
    : _taps(taps), _signalBus(signalBus) {
    _taps.Add(*this, TapSteps::Editing, [this](const Ray& ray) { return HandleOnTap(ray); });
}

bool PlayMapInstanceTapHandler::HandleOnTap(const Ray& ray) {
    std::array<Engine::RaycastHit, 32> buffer;
    constexpr float farthest = 10'000;
    const int count = Physics::RaycastAll(ray, farthest, buffer, {.Layers = LayerMask(DisguiseColliderLayer)});
    const auto hits = std::span(buffer).first(static_cast<std::size_t>(count));
    // Sorted by distance, the first thing found below is the nearest.
    std::ranges::sort(hits, {}, &Engine::RaycastHit::Distance);
    PlayMapInstanceEdited* nearest = nullptr;
    for (const Engine::RaycastHit& hit : hits) {
        auto* found = hit.Collider->GetComponentInParent<PlayMapInstanceEdited>();
        // A handle of the chosen thing, which lies over all others.
        if (!found) return true;
        if (!nearest) nearest = found;
    }
    if (nearest) {
        _signalBus.Fire(SelectInstanceSignal{nearest});
    } else {
        _signalBus.Fire<UnSelectInstanceSignal>();
    }
    return nearest != nullptr;
}

void PlayMapInstanceTapHandler::Dispose() { _taps.Remove(*this); }

}
