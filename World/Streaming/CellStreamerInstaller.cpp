/*
 * Binds the services that a cell streamer works with, and lets the asset catalog build streamer
 * scene objects by key. AddStreamerTemplates puts a StreamerLocator into the catalog. A lookup
 * then finds the key among the listed templates and returns a location, whose Make creates the
 * scene object from the component classes in the list.
 */
#include "World/Streaming/CellStreamerInstaller.h"

#include <algorithm>
#include <map>

#include "Engine/Assets/AssetCatalog.h"
#include "World/Streaming/CellGroundSpawner.h"
#include "World/Streaming/CellStorage.h"
#include "World/Streaming/CellStreamer.h"
#include "World/Streaming/Explore/VillageExploreCameraInitializer.h"
#include "World/Streaming/Explore/VillageExploreStreamer.h"
#include "World/Streaming/LODByCameraDistanceDaemon.h"
#include "World/Streaming/StreamingAreaChangeDetector.h"

namespace Nimb::Game {

void CellStreamerInstaller::InstallBindings(Container& container) {
    container.BindSingle<CellStorage>();
    container.BindInterfacesAndSelfSingle<CellGroundSpawner>();
    // Both flags are on by default and can be changed through the fields that Describe records.
    if (_installAreaChangeDetector) container.BindInterfacesSingle<StreamingAreaChangeDetector>();
    if (_installLodByCameraDistance) container.BindInterfacesSingle<LODByCameraDistanceDaemon>().Eager();
}

void CellStreamerInstaller::Describe(ComponentRecord<CellStreamerInstaller>& record) {
    using Self = CellStreamerInstaller;
    record.Fields<&Self::_installAreaChangeDetector, &Self::_installLodByCameraDistance>();
}

namespace {

// The transparent comparison lets Locate search by string_view without building a string first.
const std::map<std::string, std::vector<const ComponentClass*>, std::less<>> streamers = {
    {"CellStreamer", {&ComponentClass::Of<CellStreamerInstaller>(), &ComponentClass::Of<CellStreamer>()}},
    {"ExploreStreamer",
     {&ComponentClass::Of<VillageExploreStreamerInstaller>(), &ComponentClass::Of<VillageExploreStreamer>(),
      &ComponentClass::Of<VillageExploreCameraInitializer>()}}};

class StreamerLocator : public IAssetLocator {
public:
    AssetLocations Locate(std::string_view key, const std::type_info* type) const override {
        const auto streamer = streamers.find(key);
        // A caller that names no type is served too, while one that asks for another type than
        // SceneObject gets an empty result.
        if (streamer == streamers.end() || (type && *type != typeid(SceneObject))) return {};
        // The iterator may be kept for later calls because the map is const.
        const auto make = [streamer](const FindAsset&) {
            SceneObject& made = Templates::Create(streamer->first, streamer->second);
            return LoadedAsset(&made, [](EngineObject* object) { DestroyImmediate(object); });
        };
        return {std::make_shared<AssetLocation>(
            AssetLocation{.Address = std::string(key), .Kind = AssetKind::Find(typeid(SceneObject)), .Make = make})};
    }
};

}

void AddStreamerTemplates(AssetCatalog& catalog) {
    // An earlier locator is recognised by its type, so a second call adds nothing.
    const auto isThere = [](const auto& locator) { return dynamic_cast<const StreamerLocator*>(locator.get()); };
    if (!std::ranges::any_of(catalog.Locators(), isThere)) catalog.AddLocator(std::make_shared<StreamerLocator>());
}

}
