/*
 * Loads the asset groups of the main scene, each through its placeholder in the catalog, and hands
 * them over together.
 */
#include "Framework/Assets/AssetBundlesForMainScene.h"

#include "Framework/Assets/AssetCatalogUtils.h"

namespace Nimb::Framework {

namespace {

// The order must be that of the fields in AssetBundlesForMainScene. The groups are passed on by
// position and share one type, so a swapped pair would still compile.
constexpr const char* placeholders[] = {
    "Collection_ItemIcons_Placeholder",
    "Collection_BuildingThumbnails_Placeholder",
    "ArtAssets_Blocks_Placeholder",
    "ArtAssets_BuildingPrefabs_Placeholder",
    "ArtAssets_Pipo_Placeholder",
    "ArtAssets_CameraConfigs_Placeholder",
    "ArtAssets_SiteDecoBlueprints_Placeholder",
    "Feature_DialoguePlayer_Placeholder",
};

const RegisterSettings<AssetBundleLoader> registeredAssetBundleLoader;

}

Task<AssetBundlesForMainScene> AssetBundleLoader::LoadAsync() {
    std::vector<AssetGroupAssetBundle> groups;
    for (const char* placeholder : placeholders) {
        groups.push_back(co_await AssetCatalogUtils::LoadAssetBundleAsync(placeholder));
    }
    co_return AssetBundlesForMainScene{groups[0], groups[1], groups[2], groups[3],
                                       groups[4], groups[5], groups[6], groups[7]};
}

}
