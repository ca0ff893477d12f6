/*
 * Plays one covering cutscene at a time around a move: it ignores input, waits for the covered
 * screen, runs the caller's onScreenFade, gives the houses up to five seconds and lets the
 * cutscene finish.
 */
#include "Game/Roaming/Visits/VillageMoveAnimationService.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Tasks/Await.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/UILayerManager.h"
#include "Game/Roaming/Visits/VillageExploreTransition.h"
#include "World/Streaming/HouseWatch.h"

namespace Nimb::Game {

Task<> VillageMoveAnimationService::PlayAsync(std::string address, OnScreenFade onScreenFade,
                                              std::shared_ptr<VirtualCamera> camera) {
    // The player may have asked for two before the first one covered the screen.
    while (_isPlaying) co_await NextFrame();
    _isPlaying = true;
    // Clears the flag when the coroutine's locals go, so a failed load also lets the next waiting
    // call start.
    const Subscription finished([this] { _isPlaying = false; });
    const InputIgnoreFlagScope input(_inputIgnoreFlag, *this);
    const auto* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>(address);
    const Handle<VillageExploreTransition> transition =
        VillageExploreTransition::Create(_container, *original, _layers[UILayerType::UITransition], std::move(camera));
    co_await transition->PlayUntilTransition();
    // A catch block cannot contain co_await, so the error is kept until the cutscene has uncovered
    // the screen, then thrown again.
    std::exception_ptr error;
    try {
        co_await onScreenFade();
    } catch (...) {
        error = std::current_exception();
    }
    constexpr double patience = 5;
    if (IsAlive() && _houses) co_await _houses->WaitForHouses(patience);
    if (transition) co_await transition->ResumeFromTransition();
    if (error) std::rethrow_exception(error);
}

}
