#pragma once

#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/Cancellation.h"
#include "World/Core/ElementMaskManager.h"

namespace Nimb::Game {

template <class... Factories>
Task<> KeepCulledAsync(CancellationToken token, Handle<Factories>... factories) {
    while (!token.IsRequested() && (factories && ...)) {
        (factories->SetLODToCulledForSpawnedEntities(), ...);
        co_await NextFrame(FramePhase::LastPostLateUpdate);
    }
}

// Shows nothing but these elements until the subscription goes, and nothing that the factories make. More of it is
// streamed in all the time.
template <class... Factories>
Subscription HideWorldElements(ElementMaskManager& elements, ElementMask shown, const FlagOwner& owner,
                               Factories&... factories) {
    elements.SetOverride(shown, owner);
    const auto end = std::make_shared<CancellationSource>();
    KeepCulledAsync(end->Token(), Handle<Factories>(&factories)...);
    return Subscription([=, &elements, ... made = Handle<Factories>(&factories)] {
        end->Cancel();
        // All of them go together, with the world.
        if (!(made && ...)) return;
        (made->RestoreLODForSpawnedEntities(), ...);
        elements.UnsetOverride(owner);
    });
}

}
