/*
 * Tests how buildings are shown and touched at different distances: as plain boxes from afar, as
 * combined meshes close by, and with colliders around the character. A shared fixture writes a
 * small asset folder, loads it and builds houses from its single block. The later fixtures add a
 * near and a far house, and the tests update the systems by hand, so that each step can be
 * checked.
 */
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/Mesh.h"
#include "Framework/Assets/BlockTemplateLoader.h"
#include "World/Buildings/Boxes/TofuBufferSystem.h"
#include "World/Buildings/Boxes/TofuRenderData.h"
#include "World/Buildings/Colliders/BlockCustomColliderCombiner.h"
#include "World/Buildings/Colliders/IControlCharacterProvider.h"
#include "World/Buildings/Colliders/SegmentCollider.h"
#include "World/Buildings/Colliders/SegmentColliderCheckerSystem.h"
#include "World/Buildings/Colliders/SegmentColliderSystem.h"
#include "World/Buildings/Combining/SegmentCombineSystem.h"
#include "World/Buildings/SegmentMeshRenderer.h"
#include "World/Buildings/Tests/SegmentTest.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Core/BlockInfoMapProvider.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/Segments.h"
#include "World/Core/PipoControlWorldSettings.h"
#include "World/Core/RenderMaskProvider.h"
#include "World/Land/WorldAnimationPauseFlag.h"
#include "World/Land/WorldRenderingSettings.h"
#include "World/Meshes/StructureMeshCombiner.h"
#include "World/Meshes/StructureMeshRepo.h"

namespace Nimb::Game {

// Houses of one block each, whose model is a triangle. The first one stands before the camera.
class BuildingDetail : public SegmentTest {
protected:
    // The block is written once for the whole suite. Mesh and template share the address "block"
    // and are told apart by their type.
    static void SetUpTestSuite() {
        SegmentTest::SetUpTestSuite();
        const auto blocks = folder / "Blocks";
        std::filesystem::create_directories(blocks / "Blocks");
        std::ofstream(blocks / "manifest.json") << R"({"assets": [
            {"address": "Blocks", "type": "AssetGroupPlaceholder", "bundle": "Blocks"},
            {"address": "block", "type": "Mesh", "file": "block.mesh", "bundle": "Blocks"},
            {"address": "block", "type": "Template", "file": "block.prefab", "bundle": "Blocks"}]})";
        std::ofstream(blocks / "Blocks/block.mesh")
            << R"({"vertices": [[0,0,0],[0,1,0],[1,0,0]], "triangles": [[0,1,2]]})";
        std::ofstream(blocks / "Blocks/block.prefab")
            << R"({"components": {"MeshFilter": {"mesh": "block"}, "MeshRenderer": {}}})";
        AssetCatalog::Instance().AddFolder(blocks);
    }
    static AssetGroupAssetBundle Blocks() {
        // Loading goes on while frames pass, so frames are run until it is done. Waiting without
        // them might never end.
        const auto loading = AssetCatalogUtils::LoadAssetBundleAsync("Blocks");
        while (!loading.IsCompleted()) Frames(1);
        return loading.GetResult();
    }

    // Gives back the entity of the render group and not the scene object, since masks, levels and
    // blocks are read from that entity.
    Entity BuildAt(int chunk, int doubledHeight = 0) {
        const SegmentGuid own{Guid::New()};
        factory.Create(cell, own, BuildingKey("aHouse"), {CChunk2(chunk, 0), RotationCW4::_90}, House(doubledHeight),
                       true);
        return getter.Get(own)->GetComponent<SegmentSceneObject>()->RenderGroupEntity();
    }
    bool IsDetailed(Entity house) {
        return Contains(entities.GetComponent<RenderGroup>(house).DefaultMask, RenderMask::Detailed);
    }
    void SetLevel(Entity house, LOD level) { entities.SetComponent(house, ActiveRenderGroup{level}); }

    // One block with key 1, whose art is the triangle written above. The order of the members
    // below matters, because the later ones take references to the earlier ones.
    std::shared_ptr<BlockDetailTable> table = TableLoadUtils::ParseTable<BlockDetailTable>(
        R"([{"Key": 1, "ArtAsset": "block", "IsColorVariant": true, "ColorKey": 5}])");
    BlockRichTable richTable{*table, blockTemplates, blockColliders};
    BlockAssetBundle bundle{Blocks()};
    BlockTemplateLoader loader{bundle, *table};
    EngineApp app;
    StructureMeshCombiner combiner{loader, materials};
    StructureMeshRepo repo{combiner, app};
    BuildingMaterialReplacementCatalog replacements;
    WorldAnimationPauseFlag pause;
    SegmentMeshServices meshServices{entities, repo, replacements, events, pause};
    WorldRenderingSettings settings;
    CameraArm& arm = CameraArm::Create(SceneObject::Create("arm"), SceneObject::Create<Camera>("camera"));
};

TEST_F(BuildingDetail, IsABoxForEachBlockFromAfar) {
    PrimitiveMeshCatalog meshes;
    meshes.Cube = Mesh::Cube();
    Texture2D colors(Image(16, 16, Color32()));
    materials.NimbTofuShared->SetTexture("_Main", &colors);
    const TofuRenderData data(meshes, TofuColorTable(), richTable, materials);
    // The colours lie in a grid of 16 by 16. Number 37 is in column 5 and row 2, and the middle of
    // that field is (5.5 / 16, 2.5 / 16), which is (11 / 32, 5 / 32).
    EXPECT_EQ(Vector2(11.0f / 32, 5.0f / 32), data.ColorUv(37));
    const Entity house = BuildAt(1);
    world.CreateSystem<TofuBufferSystem>(data).Update();
    // The request has to be gone after one update, or the boxes would be built again in the next.
    EXPECT_FALSE(entities.HasComponent<TofuBuildRequest>(house));
    const Entity boxes = entities.GetSingletonEntity<Collider3DBufferElement>();
    EXPECT_EQ(house, entities.GetComponent<RenderMember>(boxes).Group);
    const Vector2 color = data.ColorUv(261);
    EXPECT_EQ(Vector4(color.x, color.y, 0, 0), entities.GetBuffer<MaterialPropertyBuffer>(boxes)[0].Value);
    // The block stands 2 m from both sides of a building that is turned by a quarter.
    const Vector3 place = entities.GetComponent<Transform>(house)->TransformPoint({2, 0, 2});
    const auto& collider = entities.GetBuffer<Collider3DBufferElement>(boxes)[0];
    // The box reaches 2 m to both sides of the place, so its lower corner is the place less (2, 0,
    // 2), and its size is 4 m each way. As it is the same on both sides, the quarter turn changes
    // the place but not the size.
    EXPECT_LT(Distance(place - Vector3(2, 0, 2), collider.Min), 0.001f);
    EXPECT_LT(Distance({4, 4, 4}, collider.Size), 0.001f);
}

class BuildingCombination : public BuildingDetail {
protected:
    SegmentCombineSystem& Create() {
        return world.CreateSystem<SegmentCombineSystem>(
            Named<RenderMaskProvider, "WorldRoaming">{&container.Resolve<RenderMaskProvider>("WorldRoaming")}, arm,
            loader, meshServices, settings, *table, container);
    }
    // What the cull system does at the end of each frame.
    void Update() {
        system.Update();
        // No cull system runs in these tests, so the level is set from the mask by hand.
        for (const Entity house : {near, far}) SetLevel(house, IsDetailed(house) ? LOD::Detailed : LOD::Basic);
    }
    std::string Detailed() { return std::string(IsDetailed(near) ? "near " : "") + (IsDetailed(far) ? "far" : ""); }

    // The houses stand at chunks 1 and 20 and differ in height. They are declared before the
    // system, so they are there when it is created.
    const Entity near = BuildAt(1), far = BuildAt(20, 2);
    SegmentCombineSystem& system = Create();
};

TEST_F(BuildingCombination, GoesOnWhileTheFrameHasTime) {
    // Haste lasts as long as the subscription is held, here to the end of the test. One update is
    // then enough for both houses.
    const Subscription haste = system.BeginHaste();
    EXPECT_TRUE(system.HasWork());
    Update();
    EXPECT_EQ("near far", Detailed());
    EXPECT_FALSE(system.HasWork());
}

TEST_F(BuildingCombination, BeginsWithTheNearest) {
    // With no time at all an update still finishes one house, so the work cannot stand still. This
    // also makes the order visible.
    system.FrameShare = {};
    Update();
    EXPECT_EQ("near ", Detailed());
    Update();
    EXPECT_EQ("near far", Detailed());
    // Two houses of one triangle each: 2 * 3 vertices.
    EXPECT_EQ(6, repo.CalculateVisibleVertexCount());
    // Villages out of sight keep none either.
    entities.AddComponent<StashedComponent>(far);
    system.DiscardAllRenderers();
    EXPECT_EQ("", Detailed());
    EXPECT_EQ(0, repo.CalculateVisibleVertexCount());
}

TEST_F(BuildingCombination, TakesFromTheFarthestWhatTheDeviceCannotBear) {
    // Room for one triangle of 3 vertices but not for two, which need 6.
    settings.MaxDetailVertexCount = 4;
    Update();
    Update();
    // The second update must not take the detail from the near house to give it to the far one.
    EXPECT_EQ("near ", Detailed());
    // Brings the camera to the far house, so that the order of the distances is reversed.
    arm.SetRootPosition({240, 0});
    // Behind the camera by now.
    SetLevel(near, LOD::Culled);
    Update();
    EXPECT_EQ("far", Detailed());
}

TEST_F(BuildingCombination, PassesByWhatIsTooLargeForAnyDevice) {
    settings.MaxDetailVertexCount = 4;
    // A second block gives the near house 6 vertices. That is over the limit of 4 even when no
    // other house has detail, so it must not hold up the far one.
    entities.GetBuffer<BlockBufferElement>(near).emplace_back(BlockNode(BlockKey(1), BlockCoord3(4, 12, 0)), false);
    Update();
    Update();
    EXPECT_EQ("far", Detailed());
}

TEST_F(BuildingCombination, PassesByWhatCannotBeShown) {
    entities.AddComponent(near, SegmentRenderModeOverrideComponent{SegmentRenderMode::BlockGacha});
    // Empties the log, so that what is read below comes from the updates alone.
    TakeLog();
    Update();
    EXPECT_NE("", TakeLog());
    Update();
    Update();
    EXPECT_EQ("far", Detailed());
    // The failure was reported in the first update. Silence now shows that the house is not tried
    // again in each frame.
    EXPECT_EQ("", TakeLog());
}

class BuildingColliders : public BuildingDetail, public IControlCharacterProvider {
protected:
    Transform* GetTransform() const override { return &character; }

    // Gives -1 for a house without a collider component, to tell it from one that has the
    // component but no boxes.
    int CountBoxes(Entity house) {
        const auto* collider = entities.GetComponent<Transform>(house)->GetComponent<SegmentCollider>();
        return collider ? static_cast<int>(collider->Owner().GetComponentsInChildren<BoxCollider>().size()) : -1;
    }

    // The fixture itself is handed to the systems as the provider of the character, so moving this
    // transform moves the character for them.
    Transform& character = SceneObject::Create("character").GetTransform();
    BlockInfoMapProvider infos{richTable};
    PipoControlWorldSettings limits;
    BlockCustomColliderLoader colliderLoader{richTable};
    BlockCustomColliderCombiner colliderCombiner{colliderLoader};
    const Entity near = BuildAt(1), far = BuildAt(20);
};

TEST_F(BuildingColliders, FollowTheCharacter) {
    // A house of one block uses up the limit, so the two houses cannot have colliders at the same
    // time.
    limits.MaxColliderCount = 1;
    for (const Entity house : {near, far}) SetLevel(house, LOD::Detailed);
    auto& system = world.CreateSystem<SegmentColliderSystem>(*this, infos, limits, colliderCombiner, *table,
                                                             SegmentRenderMode::PipoControl);
    SegmentColliderCreationState state;
    auto& checker = world.CreateSystem<SegmentColliderCheckerSystem>(*this, state);
    character.SetPosition({18, 1, 12});
    checker.Update();
    // The checker reports work in progress until the collider system has run for the place where
    // the character stands.
    EXPECT_TRUE(state.InProgress);
    system.Update();
    checker.Update();
    EXPECT_FALSE(state.InProgress);
    // The character is 32 m further on but still much closer to the near house, which keeps its
    // box.
    character.SetPosition({50, 1, 12});
    system.Update();
    EXPECT_EQ(1, CountBoxes(near));
    EXPECT_EQ(-1, CountBoxes(far));

    // The houses are 19 chunks apart, and from x = 18 to x = 246 it is 228 m, or 12 m for a chunk.
    // The character now stands at the far house as it stood at the near one.
    character.SetPosition({246, 1, 12});
    system.Update();
    // A frame has to pass before counting, so that destroyed colliders are really gone.
    Frames(1);
    EXPECT_EQ(-1, CountBoxes(near));
    EXPECT_EQ(1, CountBoxes(far));
    EXPECT_EQ(SegmentRenderMode::PipoControl, entities.GetSingleton<SegmentRenderModeSingleton>().RenderMode);
    world.DestroySystem(system);
    // The system sets the mode it was created with, and its end has to bring back the usual one,
    // along with removing the last colliders.
    EXPECT_EQ(SegmentRenderMode::Roaming, entities.GetSingleton<SegmentRenderModeSingleton>().RenderMode);
    Frames(1);
    EXPECT_EQ(-1, CountBoxes(far));
}

}
