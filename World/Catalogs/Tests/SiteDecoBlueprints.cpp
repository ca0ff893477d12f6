/*
 * Follows a blueprint from asset files on disk, through an asynchronously loaded bundle, to the
 * repo that picks it by site key. The table row names one blueprint for a site with something left
 * and another for a collected one.
 */
#include "World/Catalogs/SiteDecoBlueprints.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Tables/Village/ResourcePropTables.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Framework/Assets/AssetCatalogUtils.h"
#include "World/Catalogs/Tests/CatalogsTest.h"

#include <fstream>

namespace Nimb::Game {

TEST_F(CatalogsTest, SitesShowWhatIsLeftToCollect) {
    std::filesystem::create_directories(folder / "Art/Sites");
    const auto write = [&](const char* path, std::string_view text) { std::ofstream(folder / "Art" / path) << text; };
    write("manifest.json", R"({"assets": [
        {"address": "Placeholder", "type": "AssetGroupPlaceholder", "bundle": "Sites"},
        {"address": "Tree", "type": "Template", "file": "Tree.prefab"},
        {"address": "Grove", "type": "SiteDecoBlueprint", "file": "Grove.asset", "bundle": "Sites"}]})");
    write("Tree.prefab", R"({"components": {"MeshFilter": {}, "MeshRenderer": {}},
        "children": {"Top": {"position": [0, 3, 0], "components": {"MeshFilter": {}, "MeshRenderer": {}}}}})");
    write("Sites/Grove.asset", R"({"Templates": ["Tree"], "Size": [2, 2], "SiteDecoPlacements": [
        {"LocalPosition": [1, 0, 0]}, {"LocalPosition": [5, 0, 0], "LocalScale": [2, 2, 2]}]})");
    AssetCatalog::Instance().AddFolder(folder / "Art");
    // Loading goes on between frames, so frames must run until it completes; only then is the
    // result taken.
    const auto bundle = AssetCatalogUtils::LoadAssetBundleAsync("Placeholder");
    while (!bundle.IsCompleted()) Frames(1);

    const auto props = TableLoadUtils::ParseTable<ResourcePropTable>(
        R"([{"Key": 1, "Blueprint": {"Default": "Grove", "CompleteCollect": "Stumps"}}])");
    SiteDecoBlueprintRepo repo(SiteDecoBlueprintAssetBundle(bundle.GetResult()), *props);
    const SiteDecoBlueprint& grove = repo[{ResourcePropKey(1), SiteGroupIndex(0), true}];
    // Two placements of a tree with two meshes, its root and Top, make four.
    ASSERT_EQ(4u, grove.MeshPlacements.size());
    // The second placement scales Top's height of 3 by 2 and adds its own x of 5, which gives (5,
    // 6, 0).
    EXPECT_EQ(Vector3(5, 6, 0), grove.MeshPlacements[3].Matrix.Position());
    EXPECT_EQ(UChunk2(2, 2), grove.Size);
    EXPECT_EQ("", TakeLog());

    // The last member false leads to CompleteCollect, whose Stumps is not in the manifest.
    const SitePropKey collected{ResourcePropKey(1), SiteGroupIndex(0), false};
    const SiteDecoBlueprint& missing = repo[collected];
    EXPECT_TRUE(missing.MeshPlacements.empty());
    EXPECT_EQ("[SiteDecoBlueprintRepo] 주어진 경로에 리소스가 없습니다: Stumps\n", TakeLog());
    // The empty blueprint is kept for the key: asking again gives the same object and logs nothing
    // more.
    EXPECT_EQ(&missing, &repo[collected]);
    EXPECT_EQ("", TakeLog());
    // An empty argument is not kept like that: two calls give two objects.
    EXPECT_NE(&repo.Get({}), &repo.Get({}));
}

}
