#pragma once

#include "Framework/Assets/AssetGroupAssetBundle.h"

namespace Nimb::Framework {

// What the main scene needs from its first frame on.
struct AssetBundlesForMainScene {
    AssetGroupAssetBundle ItemIcons;
    AssetGroupAssetBundle BuildingThumbnails;
    AssetGroupAssetBundle Blocks;
    AssetGroupAssetBundle BuildingTemplates;
    AssetGroupAssetBundle Pipo;
    AssetGroupAssetBundle CameraConfigs;
    AssetGroupAssetBundle SiteDecoBlueprints;
    AssetGroupAssetBundle DialoguePlayer;
};

// Brings these while the title is shown.
class AssetBundleLoaderBase : public Asset {
public:
    virtual Task<AssetBundlesForMainScene> LoadAsync() = 0;
};

// From the asset catalog, one after the other. The first failure ends it.
class AssetBundleLoader : public AssetBundleLoaderBase {
public:
    Task<AssetBundlesForMainScene> LoadAsync() override;
    static void Describe(Record<AssetBundleLoader>&) {}
};

}
