/*
 * Runs the given unload function one run at a time, either on demand or once enough weight has
 * been reserved. Both ways share the running state and the total weight, which are reset when a
 * run ends.
 */
#include "Framework/System/Performance/ResourcesUnloadManager.h"

#include <fmt/format.h>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Event.h"

namespace Nimb::Framework {

ResourcesUnloadManager& ResourcesUnloadManager::Instance() {
    // Stays to the end, because screens close until then.
    static auto& manager = *new ResourcesUnloadManager([] { return AssetCatalog::Instance().UnloadUnusedAsync(); });
    return manager;
}

Task<> ResourcesUnloadManager::UnloadUnusedAssetsAsync() {
    if (std::exchange(_unloading, true)) co_return;
    // Also when it fails, or nothing would be unloaded ever again.
    const Subscription end([this] {
        _unloading = false;
        _reserveTotalWeight = 0;
    });
    co_await _unload();
}

Task<> ResourcesUnloadManager::ReserveUnloadUnusedAssetsAsync(int weight) {
    constexpr int thresholdWeight = 10;
    // Weight that arrives during a run is not counted.
    if (_unloading) return {};
    _reserveTotalWeight += weight;
    // With weights of 1, nine calls return at once and the tenth reaches 10 and unloads.
    return _reserveTotalWeight < thresholdWeight ? Task<>() : UnloadUnusedAssetsAsync();
}

std::string ResourcesUnloadManager::GetState() const {
    return fmt::format("{}_{}", _unloading ? "True" : "False", _reserveTotalWeight);
}

}
