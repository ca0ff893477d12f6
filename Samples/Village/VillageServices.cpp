/*
 * Prepares the container for scenes of the sample world. A scene first asks HasArt, and when the
 * bundles aren't bound a loader fetches them and loads the same scene again with the bundles as an
 * extra binding. The second run finds them and goes on to BindData and BindArt, which bind the
 * tables from the island's folder and the services that work with the bundles.
 */
#include "Samples/Village/VillageServices.h"

#include "Data/Structures/StructureInstaller.h"
#include "Data/Tables/Blocks/BlockCustomColliderTable.h"
#include "Data/Tables/Blocks/BlockTemplateTable.h"
#include "Data/Tables/GeneralTableContainer.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Tables/Village/Continents.h"
#include "Data/Tables/Village/IRestrictAreaChecker.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Scene.h"
#include "Framework/Assets/AssetBundlesForMainScene.h"
#include "Framework/Assets/AssetInstaller.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Model/Records/Blueprints/SegmentRoughHeightCalculator.h"
#include "Samples/Village/SampleIsland.h"
#include "World/Catalogs/SegmentSkins.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Samples {

using namespace Base;

namespace {

// The art comes first, as in the game's title, and then the same scene once more.
class VillageLoader : public Component {
public:
    std::string SceneName;
    void OnStart() override { LoadAsync(); }

private:
    Task<> LoadAsync() {
        const auto loader = MakeOwned<Framework::AssetBundleLoader>();
        const auto bundles = co_await loader->LoadAsync();
        // The bundles are captured by value, because this component and its coroutine belong to
        // the scene that is being replaced.
        Scenes::SetExtraBindings([bundles](Container& container) { container.BindValue(bundles); });
        co_await Scenes::LoadAsync(SceneName);
    }
};

// Reports that no site lies in a restricted area, so code that asks for a checker gets one without
// the real data.
struct NoRestrictAreas : Object, Data::IRestrictAreaChecker {
    using Interfaces = Types<Data::IRestrictAreaChecker>;
    std::optional<RestrictAreaKey> TryGetRestrictArea(VillageSiteIndex) const override { return {}; }
    ResourcePropKey GetCorePropKey(RestrictAreaKey) const override { return {}; }
    VillageSiteIndex GetCorePropSiteIndex(RestrictAreaKey) const override { return {}; }
};

// They come with the models of the blocks.
template <class Table>
Table& FindBlockTable() {
    // One empty table for each table type, static so that the returned reference stays valid. It
    // stands in when the catalog has no such table.
    static Table none;
    Table* const table = AssetCatalog::Instance().Find<Table>(TypeName<Table>());
    return table ? *table : none;
}

}

// The order matters: the loader is bound before it is resolved for the tables, and the path
// translator is resolved at the end.
void BindData(Container& container, const SampleIsland& island) {
    Data::StructureInstaller::InstallBindings(container, island.Folder());
    container.BindSingle<Data::TableLoader>();
    container.BindInterfacesSingle<NoRestrictAreas>();
    Data::TableInstaller::InstallBindings(container, container.Resolve<Data::TableLoader>());
    Data::JoinedTableInstaller::InstallBindings(container);
    Data::GeneralTableContainer::InstallBindings(container, FindBlockTable<Data::BlockTemplateTable>(),
                                                 FindBlockTable<Data::BlockCustomColliderTable>());
    container.BindValue(Data::MakeContinentRepo(container.Resolve<Data::PathTranslator>()));
}

void BindArt(Container& container) {
    const auto& bundles = container.Resolve<Framework::AssetBundlesForMainScene>();
    Framework::AssetInstaller::InstallBindings(container, bundles);
    Framework::AssetInstaller::InstallSettings(container);
    container.BindFactory<Game::PipoAssetBundle>(
        [&bundles](Container&) { return MakeOwned<Game::PipoAssetBundle>(bundles.Pipo); });
    container.BindInterfacesAndSelfSingle<Game::PipoAppearanceServiceCollection>();
}

void BindBuildingPreviews(Container& container) {
    for (const char* part : {"World.Meshes", "BuildingPictures"}) {
        Framework::MainSceneParts::InstallPart(part, container);
    }
    container.BindSingle(*AssetCatalog::Instance().Load<Game::SegmentSkinCatalogRepo>("SegmentSkinCatalogRepo"));
    container.BindSingle<Model::SegmentRoughHeightCalculator>();
}

// On false the caller must stop and bind nothing more, since the scene is about to be loaded anew.
// The name is handed on so that the loader knows which one to load.
bool HasArt(Scene& scene) {
    if (scene.GetContainer().HasBinding<Framework::AssetBundlesForMainScene>()) return true;
    SceneObject::Create<VillageLoader>("Loader").SceneName = scene.Name;
    return false;
}

}
