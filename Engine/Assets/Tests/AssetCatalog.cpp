/*
 * Runs a catalog against a folder on disk and against a local HTTP server, and checks what
 * loading, releasing, unloading, updating and downloading give back. The plain fixture holds a
 * scratch folder, a server, a catalog and the log lines gathered so far; the derived one fills the
 * folder and adds it to the catalog. Tests of the web publish files with a manifest, point the
 * catalog at the server and then update, in this order. Tasks are driven by Finish, which runs
 * frames until they complete.
 */
#include "Engine/Assets/AssetCatalog.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

#include <fstream>

#include "Engine/Assets/AssetHash.h"
#include "Engine/Assets/SpriteAtlas.h"
#include "Engine/Assets/TextAsset.h"
#include "Engine/Assets/TextureDownload.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Text.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Rendering/Image.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Sprite.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Web/Tests/HttpServer.h"

namespace Nimb::Engine {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// Settings that can lead to other assets: Icon to a sprite and Next to settings of the same class,
// even to themselves, as the asset "loop" does.
struct ShopSettings : Asset {
    int Price = 1;
    Handle<Sprite> Icon;
    Handle<ShopSettings> Next;
    static void Describe(Record<ShopSettings>& record) {
        using Self = ShopSettings;
        record.Fields<&Self::Price, &Self::Icon, &Self::Next>();
    }
};
// The manifests name ShopSettings as a type and a test loads the scene "Main", so both are
// registered as namespace-scope objects, ahead of the tests.
const RegisterSettings<ShopSettings> registeredShopSettings;
const RegisterScene mainScene("Main", [](Scene&) {});

// The width is what tells pictures apart: Png(3) and Png(5) differ in their bytes and hence their
// hashes, and the width of the loaded texture shows which file was read.
std::string Png(int width) {
    const std::vector<std::uint8_t> file = EncodePng(Image(width, 2));
    return {file.begin(), file.end()};
}

}

class AssetCatalogTest : public testing::Test {
protected:
    // The members are built before this body runs, so the catalog already exists when the path is
    // set and must not need it in its constructor.
    AssetCatalogTest() { Paths::SetPersistentData(folder / "player"); }
    ~AssetCatalogTest() override { std::filesystem::remove_all(folder); }

    template <class T>
    static T Finish(const Task<T>& task) {
        // The bound ends the wait for a task that never completes. GetResult also throws what the
        // task failed with, on which the EXPECT_THROW lines rely.
        for (int frame = 0; frame < 10000000 && !task.IsCompleted(); ++frame) FrameLoop::Run(0);
        return task.GetResult();
    }
    static void Write(const std::filesystem::path& file, std::string_view content) {
        std::filesystem::create_directories(file.parent_path());
        // The stream is a temporary, so the file is closed and complete at the end of the
        // statement. Binary mode keeps the bytes of pictures as they are.
        std::ofstream(file, std::ios::binary) << content;
    }
    // Puts the files and a manifest of them on the server.
    void Publish(const std::vector<std::pair<std::string, std::string>>& files) {
        std::vector<std::string> entries;
        // For "coin.png" the server answers at /ItemIcons/coin.png while the address in the
        // manifest is the stem, "coin". Size and hash are taken from the same bytes that are
        // served, so a download fits its entry unless a test changes the answer later.
        for (const auto& [name, content] : files) {
            server.Answer("/ItemIcons/" + name, {.Body = content});
            entries.push_back(fmt::format(R"({{"address": "{}", "type": "Sprite", "file": "{}", "bundle": "ItemIcons",
                                               "labels": ["prefetch"], "size": {}, "hash": "{}"}})",
                                          std::filesystem::path(name).stem().string(), name, content.size(),
                                          HashOf(content)));
        }
        PublishManifest("{\"assets\": [" + Join(",", entries) + "]}");
    }
    // Replaces the manifest and its hash together, so that they agree. The line end after the hash
    // does no harm, as WebManifest trims what it gets.
    void PublishManifest(const std::string& manifest) {
        server.Answer("/manifest.json", {.Body = manifest});
        server.Answer("/manifest.hash", {.Body = HashOf(manifest) + "\n"});
    }
    void UseServer(AssetCatalog& used) {
        // Puts the server's address in place of the root that stands in web locations:
        // "Remote.LoadPath/manifest.json" becomes the server's /manifest.json. Without this the
        // root is no web address, and checks and updates end without a request.
        used.SetTransformId([this](const AssetLocation& location) {
            return Replace(location.InternalId, "Remote.LoadPath", server.Url());
        });
    }

    // The process id keeps test processes that run side by side apart. Tests of one process share
    // the name, so each relies on the destructor before it having removed the folder.
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("assets-" + std::to_string(getpid()));
    HttpServer server;
    Owned<AssetCatalog> catalog = MakeOwned<AssetCatalog>();
    std::vector<std::string> errors;
    // Warnings count as errors here, as all but Info is kept. The listener is declared after the
    // list it writes to, so it is destroyed first.
    Log::Listener listener{[this](const LogLine& line) {
        if (line.Kind != LogKind::Info) errors.push_back(line.Text);
    }};
};

class AssetFolderTest : public AssetCatalogTest {
protected:
    // Several entries are there for one edge case each: "icons" has a bundle but no file, "loop"
    // refers to itself, "bank" reads the file of "shop" as plain text, and "gone" has no file on
    // disk until a test writes it.
    AssetFolderTest() {
        Write(folder / "manifest.json", R"({"assets": [
            {"address": "coin", "type": "Sprite", "file": "coin.png", "bundle": "ItemIcons", "labels": ["gold"]},
            {"address": "icons", "type": "ShopSettings", "bundle": "ItemIcons"},
            {"address": "shop", "type": "ShopSettings", "file": "shop.asset", "labels": ["gold"]},
            {"address": "loop", "type": "ShopSettings", "file": "loop.asset"},
            {"address": "UI/Popup", "type": "Template", "file": "popup.prefab"},
            {"address": "roof", "type": "Mesh", "file": "roof.json"},
            {"address": "torn", "type": "Mesh", "file": "torn.json"},
            {"address": "bricks", "type": "Material", "file": "bricks.asset"},
            {"address": "bank", "type": "Text", "file": "shop.asset"},
            {"address": "atlas", "type": "SpriteAtlas", "file": "atlas.asset"},
            {"address": "gone", "type": "Sprite", "file": "gone.png", "bundle": "ItemIcons"}
        ]})");
        Write(folder / "ItemIcons/coin.png", Png(3));
        Write(folder / "shop.asset", R"({"Price": 5, "Icon": "coin"})");
        Write(folder / "loop.asset", R"({"Price": 7, "Next": "loop"})");
        Write(folder / "popup.prefab", R"({"children": {"Frame": {}}})");
        Write(folder / "roof.json", R"({"vertices": [[0,0,0], [0,1,0], [1,0,0]], "triangles": [[0, 1, 2]]})");
        // Three vertices have the indices 0 to 2, so the 3 in this triangle points past them and
        // loading "torn" throws a FormatException.
        Write(folder / "torn.json", R"({"vertices": [[0,0,0], [0,1,0], [1,0,0]], "triangles": [[0, 1, 3]]})");
        Write(folder / "bricks.asset", R"({"shader": "Standard", "renderQueue": 2100, "values":
            {"_Color": "#FF0000FF", "_MainTex": "coin", "_Gloss": 0.5, "_Offset": [1, 2, 3, 4]}})");
        Write(folder / "atlas.asset", R"({"texture": "coin", "sprites": {"edge": [0, 0, 1, 2]}})");
        catalog->AddFolder(folder);
    }
};

// Builds what no file holds.
struct BuiltTemplates : IAssetLocator {
    // Answers to each key that ends in "Panel", whatever type is wanted, and with a new location
    // at each call. That a key still yields one object is up to the catalog.
    AssetLocations Locate(std::string_view key, const std::type_info*) const override {
        if (!key.ends_with("Panel")) return {};
        const MakeAsset make = [](const FindAsset&) {
            // The object goes together with the function that destroys it. It is created as
            // "Built", yet the test finds it named "ShopPanel": the catalog names an asset by its
            // key.
            return LoadedAsset(&Templates::Create("Built"), [](EngineObject* object) { DestroyImmediate(object); });
        };
        return {std::make_shared<AssetLocation>(
            AssetLocation{.Address = std::string(key), .Kind = AssetKind::Find(typeid(SceneObject)), .Make = make})};
    }
};

TEST_F(AssetFolderTest, LoadsEveryKindOnce) {
    Sprite* coin = Finish(catalog->LoadAsync<Sprite>("coin"));
    EXPECT_EQ(3, coin->Texture()->Width());
    EXPECT_EQ("coin", coin->Name);
    EXPECT_EQ(coin, catalog->Load<Sprite>("coin"));
    // The key of a sprite also serves for its texture when a Texture2D is asked for.
    EXPECT_EQ(3, catalog->Load<Texture2D>("coin")->Width());

    // The blocking load starts while the first task may still be under way. Both must end in the
    // same object rather than load the file twice.
    const Task<ShopSettings*> first = catalog->LoadAsync<ShopSettings>("shop");
    ShopSettings* shop = catalog->Load<ShopSettings>("shop");
    EXPECT_EQ(5, shop->Price);
    EXPECT_EQ(coin, shop->Icon.Get());
    EXPECT_EQ(shop, Finish(first));

    // An object is named by the last part of its address.
    EXPECT_EQ("Popup", catalog->Load<SceneObject>("UI/Popup")->Name);
    // The file gives no normals, so they follow from the order of the corners: the edges (0, 1, 0)
    // and (1, 0, 0) have the cross product (0, 0, -1).
    EXPECT_EQ(Vector3(0, 0, -1), Finish(catalog->LoadAsync<Mesh>("roof"))->Normals()[0]);
    const Material* bricks = catalog->Load<Material>("bricks");
    EXPECT_EQ(Shader::Find("Standard"), bricks->Shader.Get());
    EXPECT_EQ(Color::Red, bricks->GetColor("_Color"));
    EXPECT_EQ(3, bricks->GetTexture("_MainTex")->Width());
    EXPECT_EQ(0.5f, bricks->GetFloat("_Gloss"));
    EXPECT_EQ(Vector4(1, 2, 3, 4), bricks->GetVector("_Offset"));
    EXPECT_EQ(1, catalog->Load<SpriteAtlas>("atlas")->Sprites.At("edge").width);
    EXPECT_EQ(R"({"Price": 5, "Icon": "coin"})", catalog->Load<TextAsset>("bank")->Content);
    // Find answers null for a key of another kind and logs nothing, as the empty list of errors at
    // the end shows. Load would log.
    EXPECT_EQ(nullptr, catalog->Find<Mesh>("coin"));

    catalog->AddLocator(std::make_shared<BuiltTemplates>());
    SceneObject* panel = Finish(catalog->LoadAsync<SceneObject>("ShopPanel"));
    EXPECT_EQ("ShopPanel", panel->Name);
    EXPECT_EQ(panel, catalog->Load<SceneObject>("ShopPanel"));
    EXPECT_NE(panel, catalog->Load<SceneObject>("MapPanel"));
    EXPECT_THAT(errors, IsEmpty());
}

TEST_F(AssetCatalogTest, WhatTheEndOfTheGameHasCutOffIsLoadedAnew) {
    Publish({{"coin.png", Png(3)}});
    UseServer(*catalog);
    Finish(catalog->UpdateAsync());
    // The task is dropped and the frame loop shut down before it can complete. The next load of
    // the key must start afresh, since waiting for the lost one would never end.
    catalog->LoadAsync<Sprite>("coin");
    FrameLoop::Shutdown();
    EXPECT_TRUE(Finish(catalog->LoadAsync<Sprite>("coin")));
}

TEST_F(AssetFolderTest, UnusedAssetsGoWithWhatTheyNeed) {
    // Handles are held instead of pointers because they turn false once their object is destroyed,
    // which is what the end of the test asks.
    const Handle<ShopSettings> shop = catalog->Load<ShopSettings>("shop");
    const Handle<Sprite> coin = shop->Icon;
    catalog->Load<ShopSettings>("shop");
    // Two loads count as two uses, so one release leaves the settings in use, and with them the
    // icon they refer to. Only after the second release do both go, though the icon itself was
    // never released.
    catalog->Release(*shop);
    Finish(catalog->UnloadUnusedAsync());
    EXPECT_TRUE(coin);
    catalog->Release(*shop);
    Finish(catalog->UnloadUnusedAsync());
    EXPECT_FALSE(shop);
    EXPECT_FALSE(coin);
}

TEST_F(AssetFolderTest, FailuresBelongToTheTask) {
    // An unknown key does not throw here but when the result is taken, which is why this line can
    // stand outside the try block.
    const Task<Sprite*> unknown = catalog->LoadAsync<Sprite>("crown");
    try {
        Finish(unknown);
        ADD_FAILURE();
    } catch (const InvalidKeyException& error) {
        EXPECT_THAT(error.Message(), HasSubstr("Key=crown,"));
    }
    // The key exists, but only as a sprite. Asked for as a mesh it counts as an invalid key.
    EXPECT_THROW(Finish(catalog->LoadAsync<Mesh>("coin")), InvalidKeyException);
    EXPECT_THROW(Finish(catalog->LoadAsync<Sprite>("gone")), IoException);
    EXPECT_THROW(Finish(catalog->LoadAsync<Mesh>("torn")), FormatException);
    EXPECT_THAT(errors, IsEmpty());

    // The blocking Load has no task to hold the failure, so it logs the error and returns null.
    // The log was still empty after the failed tasks above.
    EXPECT_EQ(nullptr, catalog->Load<Sprite>("crown"));
    EXPECT_EQ(nullptr, catalog->Load<Sprite>("gone"));
    EXPECT_THAT(errors, ElementsAre(HasSubstr("Key=crown,"), HasSubstr("gone.png")));
    // A failure is not remembered: once the file is there, the same key loads.
    Write(folder / "ItemIcons/gone.png", Png(4));
    EXPECT_NE(nullptr, Finish(catalog->LoadAsync<Sprite>("gone")));

    // An asset that refers to itself still loads, with the reference left empty instead of an
    // endless wait.
    const ShopSettings* loop = catalog->Load<ShopSettings>("loop");
    EXPECT_EQ(7, loop->Price);
    EXPECT_FALSE(loop->Next);
}

TEST_F(AssetFolderTest, BundlesAreReadByFileName) {
    // "icons" names a bundle and no file. Its first dependency is the location of the bundle, and
    // loading by either location gives the same bundle.
    const AssetLocations placeholder = Finish(catalog->FindLocationsAsync("icons"));
    ASSERT_EQ(1u, placeholder.size());
    AssetBundle* icons = Finish(catalog->LoadBundleAsync(placeholder[0]->Dependencies[0]));
    EXPECT_EQ(icons, Finish(catalog->LoadBundleAsync(placeholder[0])));

    // Inside a bundle an asset goes by its file name, not by its address.
    EXPECT_TRUE(icons->Contains("coin.png"));
    EXPECT_FALSE(icons->Contains("coin"));
    EXPECT_EQ(catalog->Load<Sprite>("coin"), icons->Load<Sprite>("coin.png"));
    EXPECT_EQ(icons->Load<Sprite>("coin.png"), Finish(icons->LoadAsync<Sprite>("coin.png")));
    // A wrong class gives null from Load but an InvalidCastException from LoadAsync, while an
    // unknown name gives null from both. None of this is logged.
    EXPECT_EQ(nullptr, icons->Load<Mesh>("coin.png"));
    EXPECT_EQ(nullptr, icons->Load<Sprite>("crown.png"));
    EXPECT_EQ(nullptr, Finish(icons->LoadAsync<Sprite>("crown.png")));
    EXPECT_THROW(Finish(icons->LoadAsync<Mesh>("coin.png")), InvalidCastException);
    EXPECT_THAT(errors, IsEmpty());
}

TEST_F(AssetFolderTest, LabelsAndScenesNeedNoDownload) {
    // Both "coin" and "shop" carry the label. Files in a local folder have nothing to download,
    // and a label nobody has gives an empty list rather than an exception.
    const AssetLocations gold = Finish(catalog->FindLocationsAsync("gold"));
    EXPECT_EQ(2u, gold.size());
    EXPECT_EQ(0, Finish(catalog->DownloadSizeAsync(gold)));
    EXPECT_THAT(Finish(catalog->FindLocationsAsync("silver")), IsEmpty());
    EXPECT_THAT(Finish(catalog->CheckForUpdatesAsync()), IsEmpty());
    Finish(catalog->UpdateAsync());

    Finish(catalog->LoadSceneAsync("Main"));
    EXPECT_EQ("Main", Scenes::Active().Name);
    EXPECT_THROW(Finish(catalog->LoadSceneAsync("Maim")), InvalidKeyException);
}

TEST_F(AssetCatalogTest, ContentFromTheWebIsKeptAndUpdated) {
    Publish({{"coin.png", Png(3)}, {"crown.png", Png(4)}});
    UseServer(*catalog);
    // The list holds the id of the manifest, not the changed files, so it has one entry however
    // many files are new.
    EXPECT_EQ(1u, Finish(catalog->CheckForUpdatesAsync()).size());
    Finish(catalog->UpdateAsync());
    EXPECT_THAT(Finish(catalog->CheckForUpdatesAsync()), IsEmpty());

    const AssetLocations prefetch = Finish(catalog->FindLocationsAsync("prefetch"));
    const auto size = static_cast<std::int64_t>(Png(3).size() + Png(4).size());
    EXPECT_EQ(size, Finish(catalog->DownloadSizeAsync(prefetch)));
    // Counted after the update, so that only the requests of the bundle loads are measured. Both
    // locations belong to one bundle and both loads start before either is awaited, yet each of
    // the two files is requested once: 2 requests, not 4.
    const std::size_t before = server.Requests().size();
    std::vector<Task<AssetBundle*>> loads;
    for (const auto& location : prefetch) loads.push_back(catalog->LoadBundleAsync(location));
    EXPECT_TRUE(Finish(WhenAll(loads))[0]->Contains("crown.png"));
    EXPECT_EQ(2u, server.Requests().size() - before);
    EXPECT_EQ(0, Finish(catalog->DownloadSizeAsync(prefetch)));

    // A new version with one other file costs that file alone.
    Publish({{"coin.png", Png(3)}, {"crown.png", Png(5)}});
    // Png(3) keeps its hash and is found among the kept files, so the size to download is that of
    // Png(5) alone.
    EXPECT_EQ(1u, Finish(catalog->CheckForUpdatesAsync()).size());
    Finish(catalog->UpdateAsync());
    EXPECT_EQ(static_cast<std::int64_t>(Png(5).size()),
              Finish(catalog->DownloadSizeAsync(Finish(catalog->FindLocationsAsync("prefetch")))));
    EXPECT_EQ(5, catalog->Load<Sprite>("crown")->Texture()->Width());

    // What was damaged on this device is fetched anew.
    Write(AssetCatalog::DownloadFolder() / HashOf(Png(3)), std::string(Png(3).size(), '?'));
    // Kept files are named by their hash, and the damaged one has the right length, so only its
    // content gives it away. The first load fails on it and the second downloads it again.
    EXPECT_THROW(Finish(catalog->LoadAsync<Sprite>("coin")), IoException);
    EXPECT_NE(nullptr, Finish(catalog->LoadAsync<Sprite>("coin")));

    // The next run needs the server no more.
    server.Stop();
    const Owned<AssetCatalog> next = MakeOwned<AssetCatalog>();
    // Still needed with the server stopped, as a kept manifest is used only where the root
    // resolves to a web address. Manifest and picture then come from the disk, while a check for
    // updates has to ask the server and fails.
    UseServer(*next);
    EXPECT_EQ(3, Finish(next->LoadAsync<Sprite>("coin"))->Texture()->Width());
    EXPECT_THROW(Finish(next->CheckForUpdatesAsync()), IoException);
}

TEST_F(AssetCatalogTest, PicturesComeFromAnyAddress) {
    server.Answer("/event.png", {.Body = Png(6)});
    server.Answer("/event.txt", {.Body = "soon"});
    const auto answer = [this](const char* path, const std::vector<std::uint8_t>& file) {
        server.Answer(path, {.Body = std::string(file.begin(), file.end())});
    };
    // The limit of 2048 holds for either side: 2049 is one too many in width here and in height
    // below, while exactly 2048 passes.
    answer("/giant.png", EncodePng(Image(2049, 1)));
    answer("/giant.jpg", EncodeJpeg(Image(8, 2049), 80));
    answer("/large.jpg", EncodeJpeg(Image(8, 2048), 80));
    EXPECT_EQ(2048, Finish(DownloadTextureAsync(server.Url("/large.jpg"))).Texture->Height());
    EXPECT_EQ(6, Finish(DownloadTextureAsync(server.Url("/event.png"))).Texture->Width());
    for (const char* faulty : {"/event.txt", "/none.png", "/giant.png", "/giant.jpg"}) {
        // A failed download does not throw: the task completes with an error text and no texture,
        // be the file no picture, absent or too large.
        const TextureDownload download = Finish(DownloadTextureAsync(server.Url(faulty)));
        EXPECT_FALSE(download.Texture);
        EXPECT_NE("", download.Error);
    }
}

TEST_F(AssetCatalogTest, FaultyContentFromTheWebIsRefused) {
    Publish({{"coin.png", Png(3)}, {"crown.png", Png(4)}});
    UseServer(*catalog);
    Finish(catalog->UpdateAsync());
    // The manifest in use still holds the hash of Png(3), so other bytes under the same name are
    // refused.
    server.Answer("/ItemIcons/coin.png", {.Body = Png(9)});
    server.Answer("/ItemIcons/crown.png", {.Status = 404});
    EXPECT_THROW(Finish(catalog->LoadAsync<Sprite>("coin")), IoException);
    EXPECT_EQ(nullptr, catalog->Load<Sprite>("crown"));

    // Has the form of a sound hash, so the first three entries can fail only for their paths,
    // which lead out of the folder. The last two have a malformed hash and none at all.
    const std::string hash(64, 'a');
    for (const std::string& entry :
         std::vector<std::string>{R"("file": "../../player/save", "hash": ")" + hash + "\"",
                                  R"("file": "/etc/passwd", "hash": ")" + hash + "\"",
                                  R"("file": "a.png", "bundle": "..", "hash": ")" + hash + "\"",
                                  R"("file": "a.png", "hash": "../../save")", R"("file": "a.png")"}) {
        PublishManifest(R"({"assets": [{"address": "a", "type": "Sprite", )" + entry + "}]}");
        // The served hash fits each of these manifests, so they get past that comparison and fail
        // when their entries are read: a FormatException, not an IoException.
        EXPECT_THROW(Finish(catalog->UpdateAsync()), FormatException) << entry;
    }
    // The hash on the server is still that of the last manifest, so this text fails the comparison
    // before it is read.
    server.Answer("/manifest.json", {.Body = "{}"});
    EXPECT_THROW(Finish(catalog->UpdateAsync()), IoException);
    // What was there before is still in use.
    EXPECT_EQ(2u, Finish(catalog->FindLocationsAsync("prefetch")).size());
}

}
