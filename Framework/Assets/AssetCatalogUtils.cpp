/*
 * Finds assets in the catalog by address and type, and gets from a placeholder to the bundle that
 * holds its group.
 */
#include "Framework/Assets/AssetCatalogUtils.h"

namespace Nimb::Framework {

std::shared_ptr<const AssetLocation> AssetCatalogUtils::GetResourceLocation(std::string_view address,
                                                                            const std::type_info& type) {
    // The first fitting location wins, in the order of the locators. One whose asset cannot be
    // loaded as the wanted type is passed over.
    for (const auto& locator : AssetCatalog::Instance().Locators()) {
        for (const auto& location : locator->Locate(address, &type)) {
            if (AssetCatalog::CanLoad(*location, type)) return location;
        }
    }
    throw KeyNotFoundException(std::string(address));
}

Task<AssetGroupAssetBundle> AssetCatalogUtils::LoadAssetBundleAsync(std::string placeholderName) {
    const auto location = GetResourceLocation(placeholderName, typeid(AssetGroupPlaceholder));
    // The bundle is reached through what the placeholder depends on, so without dependencies there
    // is nothing to load.
    if (location->Dependencies.empty())
        throw AssetGroupAssetBundleLoadException("The placeholder " + placeholderName + " belongs to no bundle.");
    co_return AssetGroupAssetBundle(*co_await AssetCatalog::Instance().LoadBundleAsync(location));
}

Task<bool> AssetCatalogUtils::CheckIfAssetExistsAsync(std::string address) {
    const AssetLocations found = co_await AssetCatalog::Instance().FindLocationsAsync(std::move(address));
    co_return !found.empty();
}

}
