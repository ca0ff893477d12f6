#include "World/Streaming/CellStreamerInstaller.h"

#include <algorithm>

#include "Engine/Assets/AssetCatalog.h"
#include "World/Streaming/CellGroundSpawner.h"
#include "World/Streaming/CellStorage.h"
#include "World/Streaming/CellStreamer.h"
#include "World/Streaming/LODByCameraDistanceDaemon.h"
#include "World/Streaming/StreamingAreaChangeDetector.h"

namespace Nimb::Game {

void CellStreamerInstaller::InstallBindings(Container& container) {
    container.BindSingle<CellStorage>();
    container.BindInterfacesAndSelfSingle<CellGroundSpawner>();
    if (_installAreaChangeDetector) container.BindInterfacesSingle<StreamingAreaChangeDetector>();
    if (_installLodByCameraDistance) container.BindInterfacesSingle<LODByCameraDistanceDaemon>().Eager();
}

void CellStreamerInstaller::Describe(ComponentRecord<CellStreamerInstaller>& record) {
    record.Field<&CellStreamerInstaller::_installAreaChangeDetector>();
    record.Field<&CellStreamerInstaller::_installLodByCameraDistance>();
}

namespace {

constexpr std::string_view streamerKey = "CellStreamer";

class StreamerLocator : public IAssetLocator {
public:
    AssetLocations Locate(std::string_view key, const std::type_info* type) const override {
        if (key != streamerKey || (type && *type != typeid(SceneObject))) return {};
        const auto make = [](const FindAsset&) {
            SceneObject& made =
                Templates::Create(std::string(streamerKey),
                                  {&ComponentClass::Of<CellStreamerInstaller>(), &ComponentClass::Of<CellStreamer>()});
            return LoadedAsset(&made, [](EngineObject* object) { DestroyImmediate(object); });
        };
        return {std::make_shared<AssetLocation>(
            AssetLocation{.Address = std::string(key), .Kind = AssetKind::Find(typeid(SceneObject)), .Make = make})};
    }
};

}

void AddStreamerTemplates(AssetCatalog& catalog) {
    const auto isThere = [](const auto& locator) { return dynamic_cast<const StreamerLocator*>(locator.get()); };
    if (!std::ranges::any_of(catalog.Locators(), isThere)) catalog.AddLocator(std::make_shared<StreamerLocator>());
}

}
