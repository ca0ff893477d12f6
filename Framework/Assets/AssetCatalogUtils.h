#pragma once

#include <memory>
#include <string>
#include <typeinfo>

#include "Engine/Assets/AssetCatalog.h"
#include "Framework/Assets/AssetGroupAssetBundle.h"

// What the game asks of the asset catalog besides plain loads.
namespace Nimb::Framework::AssetCatalogUtils {

// Throws a KeyNotFoundException for an address that there is not.
std::shared_ptr<const AssetLocation> GetResourceLocation(std::string_view address, const std::type_info& type);

// The group that a placeholder stands for. It stays loaded. Throws an AssetGroupAssetBundleLoadException when the
// placeholder belongs to no group.
Task<AssetGroupAssetBundle> LoadAssetBundleAsync(std::string placeholderName);

// The component of a template. Null when it has none.
template <class T>
Task<T*> LoadTemplateAsync(std::string key) {
    const SceneObject* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>(std::move(key));
    co_return original->GetComponent<T>();
}

Task<bool> CheckIfAssetExistsAsync(std::string address);

}
