/*
 * Loads the icon and the box templates of a tour side by side, and stores each under its tier as
 * it arrives. A look that fails to load is logged and left out, so users of the dictionaries must
 * expect missing tiers.
 */
#include "Features/CityTour/Finds/CityTourBoxCatalog.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Log.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"
#include "Features/CityTour/Finds/CityTourBoxRewardInteractionBehaviour.h"

namespace Nimb::Game {

namespace {

// The address is taken by value because the coroutine outlives the caller's argument. An empty
// address or a null result leaves keep uncalled.
template <class T>
Task<> LoadLook(std::string address, std::function<void(T&)> keep) {
    if (address.empty()) co_return;
    try {
        if (T* look = co_await AssetCatalog::Instance().LoadAsync<T>(std::move(address))) keep(*look);
    } catch (...) {
        // A tour lacks a kind of boxes then, but goes on.
        Log::Exception(std::current_exception());
    }
}

}

Task<> CityTourBoxCatalog::PreloadAllAsync() {
    std::vector<Task<>> loads{LoadLook<Sprite>(_info.IconAsset, [this](Sprite& icon) { Icon = icon; })};
    for (const auto& [tier, address] : _info.PlacedAsset) {
        loads.push_back(LoadLook<SceneObject>(address, [this, tier](SceneObject& original) {
            // Only originals with the component are kept, which the creator of the boxes relies
            // on.
            if (auto* box = original.GetComponent<CityTourBoxRewardInteractionBehaviour>()) {
                PlacedTemplates[tier] = box;
            }
        }));
    }
    for (const auto& [tier, address] : _info.UIAsset) {
        loads.push_back(
            LoadLook<SceneObject>(address, [this, tier](SceneObject& original) { UITemplates[tier] = original; }));
    }
    co_await WhenAll(std::move(loads));
}

}
