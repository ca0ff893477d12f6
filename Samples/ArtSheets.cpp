/*
 * Builds two scenes for looking at artwork: a sheet of templates, and residents before a wall of
 * blocks. Each builder creates a sheet component and a camera with a sun. The component loads its
 * assets in a coroutine once it starts, so the scene exists before its content and fills up later.
 * The resident scene also needs the game's tables, which are bound to the scene's container before
 * the sheet is created.
 */
#include <algorithm>

#include "Data/Files/PathTranslator.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/Light.h"
#include "Framework/Assets/AssetCatalogUtils.h"
#include "Framework/Assets/BlockTemplateLoader.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/Pipos/PipoBaseSkeleton.h"

// Everything that the art program makes, for the eyes of those who make it.
namespace Nimb::Samples {

using namespace Game;

namespace {

// Height is the part of the world that the picture shows from top to bottom, and the camera gets
// half of it. It stands 200 back from the middle against its view direction. As the view is
// orthographic, that distance does not change the size of things.
void AddEyes(Vector3 middle, float height, float yaw) {
    Transform& sun = SceneObject::Create<Light>("Sun").GetTransform();
    sun.SetEulerAngles({44, 232, 0});
    Camera& camera = SceneObject::Create<Camera>("Camera");
    camera.ClearFlags = CameraClearFlags::SolidColor;
    camera.BackgroundColor = {0.71f, 0.87f, 0.53f};
    camera.IsOrthographic = true;
    camera.OrthographicSize = height / 2;
    const Quaternion turn = Quaternion::Euler(24, yaw, 0);
    camera.GetTransform().SetPositionAndRotation(middle - turn * Vector3{0, 0, 200}, turn);
}

// All templates in rows, the first at the upper left.
class TemplateSheet : public Component {
public:
    void OnStart() override { ShowAsync(); }

private:
    Task<> ShowAsync() {
        AssetLocations locations = co_await AssetCatalog::Instance().FindLocationsAsync("Template");
        // Land is too large, and the others need the game around them.
        std::erase_if(locations, [](const auto& location) {
            const std::string& name = location->Address;
            return name.ends_with("_Low") || name.ends_with("PreviewStage") || name.starts_with("Cell") ||
                   name.starts_with("StreetPipo") || name == "CloudShadow";
        });
        constexpr int columns = 24;
        for (int i = 0; i < static_cast<int>(locations.size()); ++i) {
            const auto* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>(
                locations[static_cast<std::size_t>(i)]->Address);
            // The sheet may have been destroyed during the wait, so this comes before its
            // transform is used.
            if (!IsAlive()) co_return;
            Transform& copy = Templates::Instantiate(*original, &GetTransform()).GetTransform();
            // Columns are 8 apart and centred, rows 9 apart and going down. The first copy is at x
            // = 11.5 * 8 = 92, the 24th at -92, and the 25th starts the next row at y = -9.
            // Positive x is on the left because the camera looks from the other side, with a yaw
            // of 180.
            copy.SetLocalPosition({(static_cast<float>(columns - 1) / 2 - static_cast<float>(i % columns)) * 8,
                                   static_cast<float>(-(i / columns)) * 9, 0});
            copy.SetLocalEulerAngles({0, -25, 0});
        }
    }
};

// A dozen residents in random clothes before a wall of all colours. One block of it is missing on purpose.
class ResidentSheet : public Component {
public:
    void OnStart() override { ShowAsync(); }

private:
    Task<> ShowAsync() {
        const auto pipos = co_await AssetCatalogUtils::LoadAssetBundleAsync("ArtAssets_Pipo_Placeholder");
        const auto blocks = co_await AssetCatalogUtils::LoadAssetBundleAsync("ArtAssets_Blocks_Placeholder");
        // One check after both waits is enough, since nothing below waits again.
        if (!IsAlive()) co_return;
        Container& container = Scenes::Active().GetContainer();
        // The bindings have to be there before AddResidents and AddWall create their objects from
        // the container. The lambda holds its own copy of the bundle, as it can run after this
        // coroutine has ended.
        container.BindFactory<PipoAssetBundle>([pipos](Container&) { return MakeOwned<PipoAssetBundle>(pipos); });
        container.BindValue(BlockAssetBundle(blocks));
        AddResidents(container);
        AddWall(container);
    }

    void AddResidents(Container& container) {
        const auto services = container.Instantiate<PipoAppearanceServiceCollection>();
        for (int i = 0; i < 12; ++i) {
            SceneObject& pipo = Templates::Instantiate(services->AssetBundle.LoadSkeletonForUI(), &GetTransform());
            // Two rows of six: x goes from -10 to 10 in steps of 4, and the seventh resident
            // starts the second row at z = 5.
            pipo.GetTransform().SetLocalPosition(
                {static_cast<float>(i % 6) * 4 - 10, 0, static_cast<float>(i / 6) * 5});
            auto& skeleton = *pipo.GetComponent<PipoBaseSkeleton>();
            PipoAppearance looks = services->GenerateRandomAppearance();
            // Replaces the random colours by the first six of skin and the first eight of hair in
            // turn, so those are sure to be seen. The tables need at least that many rows. The
            // ninth resident has the first hair colour again.
            looks.SkinColorFashionKey = services->SkinColorTable[static_cast<std::size_t>(i % 6)].Key;
            looks.HairColorFashionKey = services->HairColorTable[static_cast<std::size_t>(i % 8)].Key;
            // Every third one has a coat, which would cover what the others wear.
            if (i % 3 > 0) looks.CoatFashionKey = {};
            // Comes last, after the changes to the random looks.
            services->ApplyAppearance(skeleton, looks);
        }
    }

    void AddWall(Container& container) {
        _blocks = container.Instantiate<BlockTemplateLoader>();
        for (int key = 1; key <= 32; ++key) {
            // Eight blocks to a row, 4 apart, from x = -14 to 14. Key 21 falls on column 4 of row
            // 2, at x = 2 and y = 8, and there the key 9999 is asked for instead.
            SceneObject& block =
                _blocks->Instantiate(BlockKey(key == 21 ? 9999 : key), GetTransform(), SegmentRenderMode::Simple);
            block.GetTransform().SetLocalPosition(
                {static_cast<float>((key - 1) % 8) * 4 - 14, static_cast<float>((key - 1) / 8) * 4, -8});
        }
    }

    // A member and not a local, so the loader lives on with the sheet after the wall is built.
    Engine::Owned<BlockTemplateLoader> _blocks;
};

void BuildTemplateSheet(Scene&) {
    SceneObject::Create<TemplateSheet>("Sheet");
    AddEyes({0, -48, 0}, 116, 180);
}

void BuildResidentSheet(Scene& scene) {
    // The loader is made from the translator, so this one comes first. Both are static: they are
    // made when the scene is first built and kept for later builds.
    static const PathTranslator files(FindResource("SampleWorld/PatchData"));
    static TableLoader loader(files);
    // Has to come before the sheet, whose services take their tables from this container.
    TableInstaller::InstallBindings(scene.GetContainer(), loader);
    SceneObject::Create<ResidentSheet>("Sheet");
    AddEyes({0, 6, -4}, 26, 205);
}

// Objects at namespace scope, so both scenes are registered during static initialisation, under
// the names given here.
const RegisterScene registeredTemplateSheet("art-sheet", BuildTemplateSheet);
const RegisterScene registeredResidentSheet("art-residents", BuildResidentSheet);

}

}
