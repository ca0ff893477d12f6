#include "Framework/Assets/AssetBundlesForMainScene.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Rendering/Texture.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Assets/AssetCatalogUtils.h"

namespace Nimb::Framework {

namespace {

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

// The largest pictures of the land. Read together and beside the title, they don't hold up the village's first frame.
constexpr const char* pictures[] = {
    "RoadAtlasTexture",      "SegmentSkinAtlasTexture", "SiteTileAtlasTexture",
    "SiteCloudAtlasTexture", "TileGridAtlasTexture",    "MeadowTexture",
};

const RegisterSettings<AssetBundleLoader> registeredAssetBundleLoader;

Task<> LoadPictureAsync(std::string address) {
    try {
        co_await AssetCatalog::Instance().LoadAsync<Texture2D>(std::move(address));
    } catch (const Exception&) {
        // Whoever shows it tells what is wrong with it.
    }
}

}

Task<AssetBundlesForMainScene> AssetBundleLoader::LoadAsync() {
    std::vector<Task<>> loads;
    for (const char* picture : pictures) loads.push_back(LoadPictureAsync(picture));
    std::vector<AssetGroupAssetBundle> groups;
    for (const char* placeholder : placeholders) {
        groups.push_back(co_await AssetCatalogUtils::LoadAssetBundleAsync(placeholder));
    }
    co_await WhenAll(std::move(loads));
    co_return AssetBundlesForMainScene{groups[0], groups[1], groups[2], groups[3],
                                       groups[4], groups[5], groups[6], groups[7]};
}

}
