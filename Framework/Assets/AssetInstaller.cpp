/*
 * Fills the container with what the game needs to show items, blocks and buildings.
 * InstallBindings wraps the loaded groups and binds the loaders and repositories that work on
 * them, while InstallSettings looks up single settings assets in the catalog.
 */
#include "Framework/Assets/AssetInstaller.h"

#include "Base/Geometry/Adjacent8SiteGroup.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/Container.h"
#include "Framework/Assets/AssetBundlesForMainScene.h"
#include "Framework/Assets/BlockTemplateLoader.h"
#include "Framework/Assets/BuildingTemplateLoader.h"
#include "Framework/Assets/CataloguedSpriteLoader.h"
#include "Framework/Assets/DialogueAssetLoader.h"
#include "Framework/Assets/ItemIcons.h"
#include "Framework/Assets/LoadedFromFileTextureRepo.h"
#include "Framework/Assets/WorldAssetCatalogs.h"

namespace Nimb::Framework {

namespace {

struct CameraDistanceLimits : Object, ICameraDistanceLimits {
    using Interfaces = Types<ICameraDistanceLimits>;
    // Keeps a reference and no copy, so the bundle must outlive this object.
    explicit CameraDistanceLimits(const CameraConfigAssetBundle& settings) : Settings(settings) {}
    CameraDistanceLimitConfig* Load(const std::string& address) override {
        // Load gives a reference, so the pointer returned is not null.
        return &Settings.Load<CameraDistanceLimitConfig>(address);
    }
    const CameraConfigAssetBundle& Settings;
};

template <class T>
void BindSettings(Container& container) {
    // The class name serves as the address. An asset that is not found is left unbound without an
    // error here, so the lack shows only where someone asks for it.
    if (T* settings = AssetCatalog::Instance().Find<T>(TypeName<T>())) container.BindSingle(*settings);
}

}

void AssetInstaller::InstallBindings(Container& container, const AssetBundlesForMainScene& bundles) {
    // The groups all have the same type. Each is wrapped in a type of its own, by which the
    // container can tell them apart.
    container.BindValue(ItemIconLoader(bundles.ItemIcons));
    container.BindValue(BuildingThumbnailLoader(bundles.BuildingThumbnails));
    container.BindValue(BlockAssetBundle(bundles.Blocks));
    container.BindValue(BuildingTemplateAssetBundle(bundles.BuildingTemplates));
    container.BindValue(CameraConfigAssetBundle(bundles.CameraConfigs));
    container.BindInterfacesSingle<CameraDistanceLimits>();
    container.BindSingle<CameraConfigTable>();
    container.BindValue(SiteDecoBlueprintAssetBundle(bundles.SiteDecoBlueprints));
    container.BindValue(DialoguePlayerAssetBundle(bundles.DialoguePlayer));

    container.BindInterfacesAndSelfSingle<ItemIconRepo>();
    container.BindSingle<BuildingThumbnailRepo>();
    container.BindSingle<PlayConditionIconLoader>();
    container.BindInterfacesAndSelfSingle<BlockTemplateLoader>();
    container.BindSingle<BuildingTemplateLoader>();
    container.BindSingle<AttractionBuildingPreviewTemplateLoader>();
    container.BindSingle<DialogueAssetLoader>();
    container.BindSingle<LoadedFromFileTextureRepo>();
}

void AssetInstaller::InstallSettings(Container& container) {
    BindSettings<GlobalMaterialCatalog>(container);
    BindSettings<GlobalItemIconCatalog>(container);
    BindSettings<WorldEffectRepo>(container);
    BindSettings<Adjacent8SiteGroup>(container);
    // Bound in any case, whether or not the catalogs above were found.
    container.BindSingle<ItemIconProvider>();
}

}
