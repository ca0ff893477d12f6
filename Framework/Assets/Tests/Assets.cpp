/*
 * Tests the loading of grouped assets, icons, blocks and pictures, for the greater part against a
 * small catalog of files. The suite writes that catalog once and its tests share it, so a test
 * that adds files gives them names of their own. Loads that need frames to finish go through Wait,
 * which runs the frame loop until the task is done. Some tests also read the log, to check that a
 * message came or that none did.
 */
#include <fstream>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Tables/Tests/TablesOfTest.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Rendering/Image.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Renderer.h"
#include "Framework/Assets/AssetCatalogUtils.h"
#include "Framework/Assets/AsyncOperationCache.h"
#include "Framework/Assets/BlockTemplateLoader.h"
#include "Framework/Assets/BuildingLevelKeySource.h"
#include "Framework/Assets/CataloguedCustomIDTransformer.h"
#include "Framework/Assets/CataloguedSpriteLoader.h"
#include "Framework/Assets/ItemIcons.h"
#include "Framework/Assets/LoadedFromFileTextureRepo.h"
#include "Framework/Assets/TextureAtlasCatalog.h"
#include "Framework/System/Tests/SystemTest.h"

namespace Nimb::Framework {

// A catalog with one group of blocks and icons.
class AssetsTest : public SystemTest {
protected:
    // The manifest and its files are written first and the folder is added to the catalog last,
    // when everything it names is in place.
    static void SetUpTestSuite() {
        SystemTest::SetUpTestSuite();
        std::filesystem::create_directories(folder / "Group");
        // The address "cube" stands for both a mesh and a template, so a lookup needs the type
        // too. "Loner" belongs to no bundle, and there is no "sphere"; tests below rely on both
        // gaps.
        Write("manifest.json", R"({"assets": [
            {"address": "Placeholder", "type": "AssetGroupPlaceholder", "bundle": "Group"},
            {"address": "Loner", "type": "AssetGroupPlaceholder"},
            {"address": "cube", "type": "Mesh", "file": "cube.mesh", "bundle": "Group"},
            {"address": "cube", "type": "Template", "file": "cube.prefab", "bundle": "Group"},
            {"address": "error_cube", "type": "Template", "file": "error_cube.prefab", "bundle": "Group"},
            {"address": "Error_Item", "type": "Sprite", "file": "Error_Item.png", "bundle": "Group"}]})");
        Write("Group/cube.mesh", R"({"vertices": [[0,0,0],[0,1,0],[1,0,0]], "triangles": [[0,1,2]]})");
        Write("Group/cube.prefab", R"({"components": {"MeshFilter": {"mesh": "cube"}, "MeshRenderer": {}}})");
        Write("Group/error_cube.prefab", R"({"components": {"MeshFilter": {}, "MeshRenderer": {}}})");
        WritePngFile(Image(2, 1, Color32(1, 2, 3)), folder / "Group/Error_Item.png");
        AssetCatalog::Instance().AddFolder(folder);
    }
    static void Write(const std::filesystem::path& path, std::string_view text) {
        std::ofstream(folder / path) << text;
    }
    static AssetGroupAssetBundle Group() { return Wait(AssetCatalogUtils::LoadAssetBundleAsync("Placeholder")); }
    template <class T>
    static T Wait(const Task<T>& task) {
        // Without a picture, thousands of frames may pass before the worker has read one file.
        while (!task.IsCompleted()) FrameLoop::Run(0.001f);
        // Throws what the task failed with, which lets EXPECT_THROW be put around a Wait.
        return task.GetResult();
    }
};

TEST_F(AssetsTest, ScenesMayEndWhileAPictureIsOnItsWay) {
    Container services;
    services.BindSingle<PlayConditionIconLoader>();
    const Task<Sprite*> picture = services.Resolve<PlayConditionIconLoader>().LoadAsync("Error_Item");
    // The load must still be under way here, or disposing of the container would prove nothing.
    ASSERT_FALSE(picture.IsCompleted());
    services.Dispose();
    EXPECT_TRUE(Wait(picture));
}

TEST_F(AssetsTest, GroupsAreFoundByTheirPlaceholders) {
    EXPECT_TRUE(Group().Contains<SceneObject>("cube"));
    // The first address is in the manifest without a bundle, the second is not in it at all, and
    // the exceptions differ accordingly.
    EXPECT_THROW(Wait(AssetCatalogUtils::LoadAssetBundleAsync("Loner")), AssetGroupAssetBundleLoadException);
    EXPECT_THROW(Wait(AssetCatalogUtils::LoadAssetBundleAsync("Nobody")), KeyNotFoundException);
    EXPECT_TRUE(Wait(AssetCatalogUtils::CheckIfAssetExistsAsync("cube")));
    EXPECT_FALSE(Wait(AssetCatalogUtils::CheckIfAssetExistsAsync("sphere")));
}

// Notes that it was connected, and takes no picture.
struct PicturelessView : IPipeEntrance<std::string> {
    void ProcessInput(const std::string&) override {}
    void OnConnect() override { IsConnected = true; }
    void OnDisconnect() override { IsConnected = false; }
    bool IsConnected = false;
};

TEST_F(AssetsTest, ViewsMayDoWithoutTheBuildingsPicture) {
    Container container;
    TablesOfTest tables;
    TableInstaller::InstallBindings(container, tables);
    JoinedTableInstaller::InstallBindings(container);
    TextRepo texts{std::unique_ptr<ITextProvider>()};
    container.BindSingle(texts);
    container.BindValue(BuildingThumbnailLoader(Group()));
    const SourceOption_BuildingKey home{BuildingKeys::Home};
    const auto source = container.Instantiate<BuildingKeySource>(home);
    PicturelessView view;
    EXPECT_TRUE(source->TryConnect(BuildingThumbnailPlugDef(), view));
    EXPECT_TRUE(view.IsConnected);
    EXPECT_THROW(source->TryConnect(BuildingLevelPlugDef(), view), Exception);
}

TEST_F(AssetsTest, MissingIconsHaveTheErrorIcon) {
    const ItemIconLoader icons(Group());
    const Sprite& error = icons.Load("Icon_Gone");
    EXPECT_EQ("[AssetGroupAssetBundleUtils] 주어진 경로에 리소스가 없습니다: Icon_Gone\n", TakeLog());
    // Comparing addresses shows that the fallback is the one shared sprite and not a copy.
    EXPECT_EQ(&error, icons.LoadAsync("Icon_Gone").GetResult());
    EXPECT_EQ(&error, icons.AssetBundle.TryLoad<Sprite>("Error_Item"));
    // Without a fallback address, the asynchronous load gives null where the plain one throws.
    EXPECT_EQ(nullptr, Wait(icons.AssetBundle.LoadAsync<SceneObject>("sphere")));
    EXPECT_THROW(icons.AssetBundle.Load<SceneObject>("sphere"), KeyNotFoundException);
}

TEST_F(AssetsTest, BlocksOfOneShapeDifferInTheirColour) {
    // Key 1 is the plain cube, key 2 the same cube in a colour of its own, and key 3 names a
    // template that the group lacks.
    const auto table = TableLoadUtils::ParseTable<BlockDetailTable>(R"([
        {"Key": 1, "ArtAsset": "cube"}, {"Key": 2, "ArtAsset": "cube", "IsColorVariant": true, "ColorKey": 0},
        {"Key": 3, "ArtAsset": "sphere"}])");
    const BlockAssetBundle bundle(Group());
    BlockTemplateLoader blocks(bundle, *table);
    const MeshAndMaterial plain = blocks.LoadSimple(BlockKey(1));
    const MeshAndMaterial variant = blocks.LoadSimple(BlockKey(2));
    EXPECT_NE(plain.Mesh, variant.Mesh);
    // A second load gives the same mesh, so the coloured mesh is kept and not made again.
    EXPECT_EQ(variant.Mesh, blocks.LoadSimple(BlockKey(2)).Mesh);
    EXPECT_EQ(plain.Mesh->Triangles(0), variant.Mesh->Triangles(0));
    // All three vertices point at one spot: on a grid of 256 by 256, 0.5 and 1.5 are the middles
    // of the first column and the second row.
    EXPECT_EQ((std::vector<Vector2>(3, {0.5f / 256, 1.5f / 256})), variant.Mesh->Uv());
    EXPECT_EQ("", TakeLog());

    SceneObject& parent = SceneObject::Create("parent");
    EXPECT_EQ(nullptr, blocks.TryInstantiate(BlockKey(3), parent.GetTransform(), SegmentRenderMode::Roaming));
    // Empties the log, so that the check below sees only what LoadSimple writes.
    TakeLog();
    blocks.LoadSimple(BlockKey(3));
    EXPECT_NE("", TakeLog());
    // From then on it is an error cube without further ado.
    EXPECT_EQ("3", blocks.Instantiate(BlockKey(3), parent.GetTransform(), SegmentRenderMode::Simple).Name);
    EXPECT_EQ("", TakeLog());
}

TEST_F(AssetsTest, RequestsForOneThingShareItsLoad) {
    struct Loads : AsyncOperationCache<std::string, int> {
        // Each call takes the next of the two sources, so the test controls when a load ends, and
        // count tells how many began.
        Task<int> ExecuteAsync(std::string) override { return pending[static_cast<std::size_t>(count++)].GetTask(); }
        CompletionSource<int> pending[2];
        int count = 0;
    } loads;
    const Task<int> first = loads.GetAsync("key");
    const Task<int> second = loads.GetAsync("key");
    // Both requests wait for load 0, so its one failure reaches them both.
    loads.pending[0].SetException(std::make_exception_ptr(IoException("gone")));
    EXPECT_THROW(first.GetResult(), IoException);
    EXPECT_THROW(second.GetResult(), IoException);
    // A failure is not kept: this request starts load 1, whose 7 then serves the fourth request
    // without another load, and count stays at 2.
    const Task<int> third = loads.GetAsync("key");
    loads.pending[1].SetResult(7);
    EXPECT_EQ(7, third.GetResult());
    EXPECT_EQ(7, loads.GetAsync("key").GetResult());
    EXPECT_EQ(2, loads.count);
}

TEST_F(AssetsTest, TheWebAddressIsRememberedForTheVersionOfTheAssets) {
    // The part to replace stands twice in the id, to show that both occurrences are replaced.
    const AssetLocation location{.InternalId = "Remote.LoadPath/a/Remote.LoadPath"};
    const auto id = [&] { return CataloguedCustomIDTransformer::GetID(location); };
    CataloguedCustomIDTransformer::SetInternalIdTransform();
    EXPECT_EQ(location.InternalId, id());
    CataloguedCustomIDTransformer::SetRemoteLoadPath("http://assets");
    CataloguedCustomIDTransformer::SetInternalIdTransform();
    EXPECT_EQ("http://assets/a/http://assets", id());
    // With another version remembered, the stored address no longer applies and the id comes back
    // unchanged.
    PlayerPreferences::SetString("LastAssetVersion", "older");
    CataloguedCustomIDTransformer::SetInternalIdTransform();
    EXPECT_EQ(location.InternalId, id());
    // The catalog outlives this test, so the transform is taken out again.
    AssetCatalog::Instance().SetTransformId(nullptr);
}

TEST_F(AssetsTest, PicturesOfTheGameDataAreShared) {
    WritePngFile(Image(3, 1, Color32(1, 2, 3)), folder / "Banner.png");
    Write("Broken.jpg", "no picture");
    const PathTranslator files(folder);
    LoadedFromFileTextureRepo textures(files);
    auto first = textures.LoadTexture("Banner");
    const auto second = textures.LoadTexture("Banner");
    EXPECT_EQ(first->Texture(), second->Texture());
    const Handle<Texture> texture = first->Texture();
    // The second share still holds the texture after this, so its width of 3 can be read.
    first.reset();
    EXPECT_EQ(3, texture->Width());
    // Asked twice, as the first failure must not leave an entry that passes for a loaded texture.
    EXPECT_ANY_THROW(textures.LoadTexture("Broken"));
    EXPECT_ANY_THROW(textures.LoadTexture("Broken"));
    EXPECT_THROW(textures.LoadTexture("Gone"), FileNotFoundException);
}

TEST_F(AssetsTest, VariantsWithoutAnAtlasUseTheirWholeTexture) {
    TextureAtlasCatalog atlas;
    atlas.Rects = {{0, 0, 1, 1}, {0.5f, 0.25f, 0.1f, 0.2f}};
    EXPECT_EQ((Vector4{0, 0, 1, 1}), TextureAtlasVariant().GetUv4());
    EXPECT_EQ((Vector4{0.5f, 0.25f, 0.1f, 0.2f}), (TextureAtlasVariant{&atlas, 1}).GetUv4());
    // Two rectangles have the indexes 0 and 1, so 2 is the first beyond the range.
    EXPECT_THROW((TextureAtlasVariant{&atlas, 2}).GetUv4(), IndexOutOfRangeException);
    EXPECT_EQ(2, atlas.BakeUV4NativeArray(Allocator::Persistent).Length());
}

}
