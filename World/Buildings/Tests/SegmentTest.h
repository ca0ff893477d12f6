/*
 * Builds one small house in a roaming world, so that tests can look at the scene objects and
 * entities that come of it. The suite first writes a tiny asset folder, then each test gets a
 * fresh fixture whose fields are the settings, materials and tables that the container binds.
 * Their order matters: Install runs as the initialiser of the world field, after all that it
 * binds, and the services below it are resolved from the started container. Build and Destroy
 * share one guid, so a test that builds in a loop destroys each house before the next.
 */
#pragma once

#include <fstream>

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Geometry/FrustumPlanes.h"
#include "Data/Structures/MannequinTemplateRepo.h"
#include "Data/Structures/StructureRepo.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Rendering/Material.h"
#include "Framework/Assets/AssetCatalogUtils.h"
#include "Framework/Assets/BuildingTemplateLoader.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Framework/System/Tests/SystemTest.h"
#include "Model/Events/GameEventBus.h"
#include "World/Buildings/BuildingInstaller.h"
#include "World/Buildings/SegmentDestroySystem.h"
#include "World/Buildings/SegmentFactory.h"
#include "World/Buildings/SegmentSceneObject.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"
#include "World/Catalogs/SegmentSkins.h"
#include "World/Core/RoamingSystems.h"
#include "World/Core/RoamingWorld.h"
#include "World/Land/ColliderFactory.h"

namespace Nimb::Game {

// A world without any village.
class SegmentTest : public SystemTest {
protected:
    static void SetUpTestSuite() {
        SystemTest::SetUpTestSuite();
        // The directories come first because an output stream creates files but no missing
        // folders.
        std::filesystem::create_directories(folder / "Houses");
        // Both assets lie in one bundle: "Houses" is the address that Houses() loads it by, and
        // "Hut" is the template that a test names. Each stream is a temporary, so its file is
        // closed and complete at the end of its statement.
        std::ofstream(folder / "manifest.json") << R"({"assets": [
            {"address": "Houses", "type": "AssetGroupPlaceholder", "bundle": "Houses"},
            {"address": "Hut", "type": "Template", "file": "Hut.prefab", "bundle": "Houses"}]})";
        std::ofstream(folder / "Houses/Hut.prefab") << "{}";
        // Comes last, when the manifest and the template are on disk.
        AssetCatalog::Instance().AddFolder(folder);
    }
    static AssetGroupAssetBundle Houses() {
        // Loading goes on only while frames run, so they are run here until there is a result to
        // return.
        const auto loading = AssetCatalogUtils::LoadAssetBundleAsync("Houses");
        while (!loading.IsCompleted()) Frames(1);
        return loading.GetResult();
    }

    // Binds first, starts then and resolves last. What a test changes later, such as the template
    // in boxes, it changes in the fixture's own field.
    World& Install() {
        container.BindSingle(frustum);
        RoamingWorld::InstallBindings(container);
        materials.NimbBuildingShared = materials.NimbBuildingTransparentShared = materials.NimbBuildingFade = palette;
        materials.NimbBuildingEffectOriginal = palette;
        materials.NimbTofuShared = tofu;
        container.BindSingle(materials);
        container.BindSingle(effects);
        container.BindSingle(boxes);
        container.BindSingle(events);
        container.BindSingle(buildings);
        container.BindSingle(blocks);
        container.BindSingle(skins);
        container.BindValue(PathTranslator(""));
        // Houses() runs frames while the container is not yet started.
        container.BindValue(BuildingTemplateAssetBundle(Houses()));
        container.BindSingle<BuildingTemplateLoader>();
        container.BindSingle<StructureRepo>();
        container.BindSingle<MannequinTemplateRepo>();
        RoamingSystems::Bind<ColliderFactory>(container);
        BuildingInstaller::InstallBindings(container);
        container.Start();
        return container.Resolve<World>("WorldRoaming");
    }

    // Two chunks wide and one long, with one block at that height in half metres.
    static SegmentAppearanceDef House(int doubledHeight = 0) {
        // A chunk is 12 units wide in the world, so this house covers 24 by 12. Block 1 has no row
        // in the detail table, unlike the lamp.
        SegmentAppearanceDef house{.BuildingSize = {2, 1}};
        house.CustomStructure = StructureModel({BlockNode(BlockKey(1), BlockCoord3(4, 4, doubledHeight))});
        return house;
    }
    SegmentSceneObject& Build(const SegmentAppearanceDef& appearance, RotationCW4 rotation = RotationCW4::_0) {
        // Chunk (3, 4) puts the low corner of the house at (36, 0, 48), whatever the rotation. The
        // tests of closed houses call the factory themselves, with false at the end.
        factory.Create(cell, guid, BuildingKey("aHouse"), {CChunk2(3, 4), rotation}, appearance, true);
        return *getter.Get(guid)->GetComponent<SegmentSceneObject>();
    }
    void Destroy() { container.Resolve<SegmentDestroySystem>().DestroySegment(guid); }

    template <class... Component>
    int Count() {
        // Counts the entities that have all of the given components at once.
        return EntityQuery(entities, With<const Component...>()).Count();
    }

    FrustumFrameBuffer frustum;
    Material palette{"Nimb/NimbPalette"};
    Material tofu{"Nimb/NimbTofu"};
    GlobalMaterialCatalog materials;
    WorldEffectSettings effects;
    ConstructionBoxCatalog boxes;
    GameEventBus events;
    SegmentSkinCatalogRepo skins;

    SpecialBuildingTable specials{std::vector<SpecialBuildingInfo>()};
    ResidenceBuildingTable residences{std::vector<ResidenceBuildingInfo>()};
    ShopBuildingTable shops{std::vector<ShopBuildingInfo>()};
    AttractionBuildingTable attractions{std::vector<AttractionBuildingInfo>()};
    SpecialBuildingLevelTable specialLevels{std::vector<SpecialBuildingLevelInfo>()};
    ResidenceLevelTable residenceLevels{std::vector<ResidenceLevelTable::Row>()};
    ShopLevelTable shopLevels{std::vector<ShopLevelTable::Row>()};
    AttractionLevelTable attractionLevels{std::vector<AttractionLevelTable::Row>()};
    // Holds the eight tables above, which must therefore be declared before it. All of them are
    // empty, so "aHouse" has no row anywhere.
    BuildingTable buildings{specials,      residences,      shops,      attractions,
                            specialLevels, residenceLevels, shopLevels, attractionLevels};
    // The one block with details: key 9 gives light.
    static BlockDetailInfo Lamp() {
        BlockDetailInfo lamp;
        lamp.Key = BlockKey(9);
        lamp.IsEmissive = true;
        return lamp;
    }
    BlockDetailTable blockDetails{std::vector{Lamp()}};
    BlockTemplateTable blockTemplates;
    BlockCustomColliderTable blockColliders{std::vector<BlockCustomColliderInfo>()};
    BlockRichTable blocks{blockDetails, blockTemplates, blockColliders};

    const FCell2 cell{0, 0};
    // New for each test, since the fixture is made anew for each.
    const SegmentGuid guid{Guid::New()};
    // Must stay below everything that Install binds and above everything that is resolved from it,
    // as fields are initialised in the order of their declaration.
    World& world = Install();
    EntityManager& entities = world.Entities();
    SegmentFactory& factory = container.Resolve<SegmentFactory>();
    SegmentSceneObjectGetter& getter = container.Resolve<SegmentSceneObjectGetter>();
};

}
