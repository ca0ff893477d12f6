/*
 * Loads the placeholder bundle of residents, has a portrait made for each row of the fashion
 * table, and lays the portraits out as textured squares in front of an orthographic camera.
 * BuildPortraitSheet installs the tables before it creates the sheet, because the sheet resolves
 * them from the scene's container. The portraits are awaited one after the other, so the sheet
 * fills up step by step.
 */
#include "Data/Files/PathTranslator.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"
#include "Framework/Assets/AssetCatalogUtils.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/StreetLife/Portraits/PipoPortraitRepo.h"

// All residents of the sample world as the interface shows them.
namespace Nimb::Samples {

using namespace Game;

namespace {

class PortraitSheet : public Component {
public:
    void OnStart() override { ShowAsync(); }

private:
    Task<> ShowAsync() {
        const auto pipos = co_await AssetCatalogUtils::LoadAssetBundleAsync("ArtAssets_Pipo_Placeholder");
        // Loading may take a while, and the sheet can be gone by then.
        if (!IsAlive()) co_return;
        Container& container = Scenes::Active().GetContainer();
        container.BindFactory<PipoAssetBundle>([pipos](Container&) { return MakeOwned<PipoAssetBundle>(pipos); });
        container.BindInterfacesAndSelfSingle<PipoAppearanceServiceCollection>();
        container.BindInterfacesAndSelfSingle<PipoPortraitRepo>();
        for (const Data::PerkPipoFashionInfo& resident : container.Resolve<Data::PerkPipoFashionTable>()) {
            _portraits.push_back(
                co_await container.Resolve<PipoPortraitRepo>().GetPortraitAsync(resident.GetAppearance()));
            if (!IsAlive()) co_return;
            Show(*_portraits.back()->Texture());
        }
    }

    void Show(Texture& portrait) {
        auto& picture = SceneObject::Create<MeshRenderer>("Portrait", &GetTransform());
        picture.Owner().AddComponent<MeshFilter>().SharedMesh = Mesh::Quad();
        picture.SetSharedMaterial(_materials.emplace_back(MakeOwned<Material>("Nimb/FlatTransparent")).get());
        _materials.back()->SetTexture("_MainTex", &portrait);
        // The new material is already in the list, so its index is the size less one. Four go in a
        // row: index 5 gives column 1 and row 1, which is x = 1.1 - 1.65 = -0.55 and y = -1.1.
        const int index = static_cast<int>(_materials.size()) - 1;
        picture.GetTransform().SetLocalPosition(
            {static_cast<float>(index % 4) * 1.1f - 1.65f, static_cast<float>(index / 4) * -1.1f, 0});
    }

    // The materials are given pointers to these textures. Being declared first, the textures are
    // destroyed after the materials.
    std::vector<std::unique_ptr<Framework::ManagedTexture>> _portraits;
    std::vector<Engine::Owned<Material>> _materials;
};

void BuildPortraitSheet(Scene& scene) {
    // Both are static because the loader is built on files and is used after this function has
    // returned. A second build of the scene reuses them.
    static const PathTranslator files(FindResource("SampleWorld/PatchData"));
    static TableLoader loader(files);
    TableInstaller::InstallBindings(scene.GetContainer(), loader);
    SceneObject::Create<PortraitSheet>("Sheet");
    Camera& camera = SceneObject::Create<Camera>("Camera");
    camera.ClearFlags = CameraClearFlags::SolidColor;
    camera.BackgroundColor = {0.71f, 0.87f, 0.93f};
    camera.IsOrthographic = true;
    camera.OrthographicSize = 1.3f;
    // Midway between the first row at y = 0 and the second at y = -1.1.
    camera.GetTransform().SetPosition({0, -0.55f, -10});
}

const RegisterScene registeredPortraitSheet("art-portraits", BuildPortraitSheet);

}

}
