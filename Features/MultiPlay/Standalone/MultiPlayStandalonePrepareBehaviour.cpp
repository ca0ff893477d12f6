/*
 * Prepares a standalone start: reads the address file, downloads the map, sets up assets and
 * bundles, and then loads the room's scene with the address and the bundles bound into its
 * container. The steps run strictly one after another, so the scene finds everything in place.
 * RandomString is a separate helper for made-up names.
 */
#include "Features/MultiPlay/Standalone/MultiPlayStandalonePrepareBehaviour.h"

#include <fstream>

#include "Base/Collections/Lists.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Random.h"
#include "Engine/Platform/FileWriting.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Web/WebRequest.h"
#include "Features/MultiPlay/Standalone/ServerAddr.h"
#include "Framework/Assets/AssetBundlesForMainScene.h"
#include "Framework/System/Performance/SpriteAtlasLoadDaemon.h"
#include "Framework/System/Scenes/SceneLoader.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<MultiPlayStandalonePrepareBehaviour> registeredStandalonePrepare;

ServerAddr ReadServerAddr() {
    constexpr const char* name = "ServerAddr.txt";
    std::ifstream file(name, std::ios::binary);
    if (!file) throw FileNotFoundException(name);
    // The whole content is passed on unchanged, so a line break at the end of the file reaches
    // Parse as well.
    return ServerAddr::Parse({std::istreambuf_iterator<char>(file), {}});
}

}

Task<> MultiPlayStandalonePrepareBehaviour::LoadAsync() {
    // Read first, so that a missing or malformed file ends the start before anything is
    // downloaded.
    const ServerAddr address = ReadServerAddr();
    co_await DownloadPlayMapAsync(address.MapUrl);
    co_await AssetCatalog::Instance().InitializeAsync();
    Framework::SpriteAtlasLoadDaemon::Start();
    // Lives in the coroutine until the scene has been loaded, and so outlasts the use of its
    // bundles there.
    const auto loader = MakeOwned<Framework::AssetBundleLoader>();
    const auto bundles = co_await loader->LoadAsync();
    co_await Framework::SceneLoader::LoadSceneAsync("MultiPlayStandalone_Main", Framework::SceneTransition::None,
                                                    [address, bundles](Container& container) {
                                                        // The scene's builder looks for exactly this binding
                                                        // to tell the prepared start from the first one.
                                                        container.BindValue(address);
                                                        container.BindValue(bundles);
                                                    });
}

Task<> MultiPlayStandalonePrepareBehaviour::DownloadPlayMapAsync(std::string url) {
    const WebTransfer transfer({.Url = std::move(url)});
    co_await transfer.WaitAsync();
    ReplaceFile(Paths::StreamingAssets() / "TestPlay.Map", transfer.Body());
}

std::string MultiPlayStandalonePrepareBehaviour::RandomString(int length) {
    constexpr std::string_view letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789";
    std::string text;
    // There are 36 letters, so valid indexes run from 0 to 35; this relies on Range leaving out
    // its upper end. A length of 0 or less gives an empty text.
    for (int i = 0; i < length; ++i) text += letters[static_cast<std::size_t>(Random::Range(0, Count(letters)))];
    return text;
}

}
