/*
 * Checks how building meshes are combined, shared and shown, with a tiny asset catalogue written
 * to disk. The suite sets up one block whose mesh is a single triangle, so vertex counts and
 * bounds can be worked out by hand. Each test gets a fresh combiner, repo and house of three
 * blocks, and lets time pass through Seconds. Handles show whether a mesh still lives: they turn
 * empty when it is destroyed.
 */
#include <fstream>

#include "Base/Records/StructureModel.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Rendering/Renderer.h"
#include "Engine/Tasks/Cancellation.h"
#include "Framework/Assets/AssetCatalogUtils.h"
#include "Framework/Assets/BlockTemplateLoader.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Framework/System/Tests/SystemTest.h"
#include "World/Core/Components/Blocks.h"
#include "World/Meshes/BlockComponentRepo.h"
#include "World/Meshes/MeshContainers.h"
#include "World/Meshes/StructureMeshCombiner.h"
#include "World/Meshes/StructureMeshCombinerUtils.h"
#include "World/Meshes/StructureMeshRepo.h"

namespace Nimb::Game {

// Blocks that are triangles with a corner at their place.
class StructureMeshes : public SystemTest {
protected:
    static void SetUpTestSuite() {
        SystemTest::SetUpTestSuite();
        std::filesystem::create_directories(folder / "Blocks");
        // Mesh and template share the address "block" and differ in type; the template's
        // MeshFilter names the mesh.
        Write("manifest.json", R"({"assets": [
            {"address": "Placeholder", "type": "AssetGroupPlaceholder", "bundle": "Blocks"},
            {"address": "block", "type": "Mesh", "file": "block.mesh", "bundle": "Blocks"},
            {"address": "block", "type": "Template", "file": "block.prefab", "bundle": "Blocks"}]})");
        Write("Blocks/block.mesh", R"({"vertices": [[0,0,0],[0,1,0],[1,0,0]], "triangles": [[0,1,2]]})");
        Write("Blocks/block.prefab", R"({"components": {"MeshFilter": {"mesh": "block"}, "MeshRenderer": {}}})");
        AssetCatalog::Instance().AddFolder(folder);
    }
    static void Write(const std::filesystem::path& path, std::string_view text) {
        std::ofstream(folder / path) << text;
    }
    static AssetGroupAssetBundle Group() {
        const auto loading = AssetCatalogUtils::LoadAssetBundleAsync("Placeholder");
        // Runs frames until the load completes; the limit keeps a load that does not end from
        // hanging the tests.
        for (int i = 0; i < 1000 && !loading.IsCompleted(); ++i) FrameLoop::Run(0.001f);
        return loading.GetResult();
    }

    StructureMeshes() {
        materials.NimbPaletteShared = palette;
        for (int i = 0; i < 3; ++i) house.emplace_back(BlockNode(BlockKey(1), BlockCoord3(i, 0, 0)), false);
    }
    void Seconds(int count) {
        // Four frames of a quarter second make one second. The fixture makes the repo itself, so
        // it also has to tick it: Seconds(59) does so 236 times.
        for (int i = 0; i < count * 4; ++i) {
            FrameLoop::Run(0.25f);
            repo.Tick();
        }
    }

    // The order of these members matters: they are made from top to bottom, and loader, combiner
    // and repo are given earlier ones. They go in reverse, so the repo ends before the combiner it
    // refers to.
    std::shared_ptr<BlockDetailTable> table =
        TableLoadUtils::ParseTable<BlockDetailTable>(R"([{"Key": 1, "ArtAsset": "block"}])");
    BlockAssetBundle bundle{Group()};
    BlockTemplateLoader loader{bundle, *table};
    Material palette{"Nimb/NimbPalette"};
    GlobalMaterialCatalog materials;
    EngineApp app;
    StructureMeshCombiner combiner{loader, materials};
    StructureMeshRepo repo{combiner, app};
    std::vector<BlockBufferElement> house;
};

TEST_F(StructureMeshes, HoldEveryBlockInItsPlace) {
    const MeshCombineResult now = combiner.CombineMeshImmediately(house);
    const MeshCombineResult later = combiner.CombineMeshAsync(house, {}).GetResult();
    for (const auto* result : {&now, &later}) {
        // Three blocks with one triangle of 3 vertices each.
        EXPECT_EQ(9, result->Item(0).Mesh->VertexCount());
        EXPECT_EQ(&palette, result->Item(0).Material.Get());
        // The triangle is 1 wide and the last block is at coordinate 2, so a width of 2 means that
        // one step of a block coordinate moves a mesh by half a unit.
        EXPECT_EQ(Vector3(2, 1, 0), result->CalculateBounds().Size());
    }
    EXPECT_EQ(9, combiner.CalculateVertexCountAsync(house, {}).GetResult());
    // No blocks give a result without meshes, not an error.
    EXPECT_EQ(0, std::ranges::distance(combiner.CombineMeshImmediately(std::span<const BlockNode>())));
    CancellationSource source;
    source.Cancel();
    EXPECT_THROW(combiner.CombineMeshAsync(house, source.Token()).GetResult(), OperationCancelledException);
}

TEST_F(StructureMeshes, AreSharedByBuildingsAndKeptForAMinute) {
    const MeshCombineResult* first = &repo.Borrow(7, house);
    const Handle<Mesh> mesh = first->Item(0).Mesh;
    EXPECT_EQ(first, repo.BorrowAsync(7, house, {}).GetResult());
    // One mesh of 9 vertices with two borrowers counts twice.
    EXPECT_EQ(18, repo.CalculateVisibleVertexCount());
    repo.Return(7);
    repo.Return(7);
    EXPECT_EQ(0, repo.CalculateVisibleVertexCount());
    Seconds(30);
    // Borrowed again after 30 of the 60 seconds, so it is the same mesh and not a new one.
    EXPECT_EQ(mesh, repo.Borrow(7, house).Item(0).Mesh);
    repo.Return(7);
    // The wait starts anew with the last return: had the first one counted on, 30 + 59 seconds
    // would have been too long.
    Seconds(59);
    EXPECT_TRUE(mesh);
    Seconds(2);
    EXPECT_FALSE(mesh);
    EXPECT_EQ("", TakeLog());
    repo.Return(7);
    EXPECT_EQ("[StructureMeshRepo] 빌린 적이 없는 메쉬를 반납하려했습니다.\n", TakeLog());
}

TEST_F(StructureMeshes, OfOtherBlocksGetAnotherKey) {
    // A hash of 0 moves on to 1, as 0 is not a key.
    EXPECT_EQ(1, repo.FindKey(0, house));
    repo.Borrow(7, house);
    EXPECT_EQ(7, repo.FindKey(7, house));
    const std::span<const BlockBufferElement> shed(house.data(), 1);
    // The shed is only the first block of the house, so it differs from what is held at 7 and gets
    // the next key.
    EXPECT_EQ(8, repo.FindKey(7, shed));
    repo.Return(7);
    // Returned meshes hold their key until they are destroyed.
    EXPECT_EQ(8, repo.FindKey(7, shed));
    // Low memory destroys unused meshes without the delay, which frees 7.
    app.OnLowMemory();
    EXPECT_EQ(7, repo.FindKey(7, shed));
}

TEST_F(StructureMeshes, AreGoneAfterTheEnd) {
    const Handle<Mesh> mesh = repo.Borrow(7, house).Item(0).Mesh;
    repo.Dispose();
    EXPECT_FALSE(mesh);
    // The end destroys even what was not returned; later borrowers get no meshes, and a late
    // return logs no error.
    EXPECT_EQ(0, std::ranges::distance(repo.Borrow(7, house)));
    repo.Return(7);
    EXPECT_EQ("", TakeLog());
}

TEST_F(StructureMeshes, GoWithTheirSceneObject) {
    SceneObject& parent = SceneObject::Create("parent");
    parent.Layer = 9;
    const std::vector<BlockNode> blocks{house[0].ToBlockNode()};
    SceneObject& model =
        StructureMeshCombinerUtils::CreateSceneObject(combiner, blocks, parent.GetTransform(), "model");
    const auto* filter = model.GetComponentInChildren<MeshFilter>();
    // The layer went from the parent to the model, and from there to the child with the filter.
    EXPECT_EQ(9, filter->Owner().Layer);
    const Handle<Mesh> mesh = filter->SharedMesh;
    EXPECT_TRUE(mesh);
    DestroyImmediate(&model);
    EXPECT_FALSE(mesh);
}

TEST_F(StructureMeshes, AreLaidOutAsStairs) {
    const std::vector<BlockKey> steps(3, BlockKey(1));
    const MeshCombineResult stairs = StructureMeshCombinerUtils::CombineStepBlocks(combiner, steps);
    // One, two and three blocks make 6, with 3 vertices each.
    EXPECT_EQ(6 * 3, stairs.Item(0).Mesh->VertexCount());
    // The farthest blocks are at 8 on each axis. The triangle adds 1 in x and y but is flat in z.
    EXPECT_EQ(Vector3(9, 9, 8), stairs.CalculateBounds().Size());
}

TEST_F(StructureMeshes, AreShownByRenderersThatAreUsedAgain) {
    MeshRenderer4 renderers(SceneObject::Create("building").GetTransform());
    std::vector<MeshRenderer*> made;
    // Inserted at the front, so that the newest comes first, as in ToList.
    for (int i = 0; i < 3; ++i) made.insert(made.begin(), &renderers.AddMeshRenderer());
    EXPECT_EQ(made, renderers.ToList());
    renderers.Clear();
    // After Clear, renderers are used again from the oldest on; the newest stays inactive until
    // its turn comes.
    EXPECT_EQ(made[2], &renderers.AddMeshRenderer());
    EXPECT_EQ(made[1], &renderers.AddMeshRenderer());
    EXPECT_FALSE(made[0]->Owner().IsActiveSelf());
    renderers.AddMeshRenderer();
    renderers.AddMeshRenderer();
    // Four are in use by now, which is the limit.
    EXPECT_THROW(renderers.AddMeshRenderer(), NotSupportedException);
}

TEST_F(StructureMeshes, HaveBlocksThatMessagesFind) {
    const SegmentGuid building = SegmentGuid::Parse("01020304-0506-0708-090a-0b0c0d0e0f10");
    const auto name = [&] {
        SceneObject& block = SceneObject::Create("block");
        auto& identifier = block.AddComponent<BlockComponentIdentifier>();
        identifier.Init(building, BlockPlacement({2, 4, 6}), block.GetTransform(), 1);
        return &identifier;
    };
    const auto* first = name();
    const auto* second = name();
    // Other devices have to find the same.
    EXPECT_EQ(TemplateBlockId("325049667"), first->Id());
    EXPECT_EQ(&second->GetTransform(), BlockComponentRepo::Get(second->Id()));
    // Both blocks have the same id, and the end of the older one must not remove the entry of the
    // newer.
    DestroyImmediate(&first->Owner());
    EXPECT_EQ(&second->GetTransform(), BlockComponentRepo::Get(second->Id()));
    const TemplateBlockId id = second->Id();
    DestroyImmediate(&second->Owner());
    EXPECT_EQ(nullptr, BlockComponentRepo::Get(id));
}

}
