/*
 * Brings the catalogue, the patch data and the assets up to date, then loads textures and bundles
 * into memory. Each step is a coroutine that starts in RunAsync and keeps its state in its own
 * members, while the asset catalogue is one instance that the steps share. Where a step tries
 * again, the player is asked in between, except after an unknown local version. StopWhenGone after
 * a wait ends a step whose title has gone, so that it starts no further try.
 */
#include "Game/Title/DataSteps.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Texts/EmbeddedTextRepo.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Log.h"
#include "Engine/Platform/Device.h"
#include "Engine/Rendering/Texture.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Assets/CataloguedCustomIDTransformer.h"
#include "Framework/System/IPrompt.h"
#include "Framework/System/Performance/SpriteAtlasLoadDaemon.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger checkPatchVersionLogger("CheckPatchVersionSubroutine");
constexpr const char* prefetchLabel = "prefetch";

// A label that no asset has is no fault.
Task<AssetLocations> FindPrefetchedAsync() { return AssetCatalog::Instance().FindLocationsAsync(prefetchLabel); }

}

std::string UpdateAssetCatalogSubroutine::GetLoadingStatusText() const {
    return EmbeddedTextRepo::Get(TitleSceneTextKeys::AssetCatalogUpdateOnProgress);
}

// The remote path is settled before the check for updates, and the catalogue is initialised once
// more after a possible update, before the step ends. The result tells whether the check found
// something, and is kept from before the update.
Task<bool> UpdateAssetCatalogSubroutine::RunAsync() {
    AssetCatalog& catalog = AssetCatalog::Instance();
    if (_urls->HasRemoteUrl()) {
        co_await catalog.InitializeAsync();
        CataloguedCustomIDTransformer::SetRemoteLoadPath(_urls->GetRemoteUrl());
    } else {
        CataloguedCustomIDTransformer::UnsetRemoteLoadPath();
    }
    const bool hasUpdate = !(co_await catalog.CheckForUpdatesAsync()).empty();
    if (hasUpdate) co_await catalog.UpdateAsync();
    co_await catalog.InitializeAsync();
    SpriteAtlasLoadDaemon::Start();
    co_return hasUpdate;
}

std::string CheckPatchVersionSubroutine::GetLoadingStatusText() const {
    return EmbeddedTextRepo::Get(TitleSceneTextKeys::CheckForUpdate);
}

// Leaves the loop only with a result that has no error code, or by an exception. An unknown local
// version is purged and checked again at once; other errors wait for the player's answer first.
Task<CheckVersionResult> CheckPatchVersionSubroutine::RunAsync() {
    while (true) {
        const CheckVersionResult result = co_await _syncer.StartCheckVersionAsync();
        StopWhenGone();
        if (!result.ErrorCode) co_return result;
        co_await RecoverAsync(*result.ErrorCode);
        StopWhenGone();
    }
}

Task<> CheckPatchVersionSubroutine::RecoverAsync(CheckVersionErrorCode error) {
    if (error == CheckVersionErrorCode::UnknownLocalVersion) {
        checkPatchVersionLogger.Error("로컬데이터에 해당하는 패치를 찾을 수 없습니다.");
        _syncer.PurgeAfterUnknownLocalVersionException();
        co_return;
    }
    co_await _prompt.PromptAsync(
        EmbeddedTextRepo::Get(TitleSceneTextKeys::ErrorTitle),
        EmbeddedTextRepo::Get(TitleSceneTextKeys::AskRetryVersionCheck) + " (" + EnumName(error) + ")");
}

std::string DiskSpaceCheckSubroutine::GetLoadingStatusText() const {
    return EmbeddedTextRepo::Get(TitleSceneTextKeys::CheckDiskSpace);
}

bool DiskSpaceCheckSubroutine::HasRoom(std::uint64_t assetSize, std::uint64_t patchSize, std::int64_t freeMegabytes) {
    constexpr std::uint64_t megabyte = 1 << 20;
    // One megabyte more than the sum must be free, and equality is enough. With no assets and a
    // patch of 100 MB, 0 + 200 + 1 MB fit in 201 free megabytes but not in 200.
    return assetSize + 2 * patchSize + megabyte <= static_cast<std::uint64_t>(freeMegabytes) * megabyte;
}

Task<std::int64_t> DiskSpaceCheckSubroutine::RunAsync() {
    const AssetLocations locations = co_await FindPrefetchedAsync();
    StopWhenGone();
    const std::int64_t assetSize = _isUpdatedCatalog ? co_await MeasureAssetsAsync(locations) : 0;
    StopWhenGone();
    if (HasRoom(static_cast<std::uint64_t>(assetSize), _patchSize, Device::FreeDiskMegabytes())) co_return assetSize;
    co_await PromptUtils::PromptAsync(_prompt, TitleSceneTextKeys::ErrorTitle, TitleSceneTextKeys::NoDiskSpaceLeft);
    throw SubroutineNotEnoughDiskSpaceException();
}

Task<std::int64_t> DiskSpaceCheckSubroutine::MeasureAssetsAsync(AssetLocations locations) {
    while (true) {
        try {
            co_return co_await AssetCatalog::Instance().DownloadSizeAsync(locations);
        } catch (...) {
            // A handler cannot co_await, so it only looks whether the title is still there; the
            // prompt follows after it.
            StopWhenGone();
        }
        co_await PromptUtils::PromptAsync(_prompt, TitleSceneTextKeys::ErrorTitle,
                                          TitleSceneTextKeys::AssetDownloadCheckError);
        StopWhenGone();
    }
}

std::string PatchDataSubroutine::GetLoadingStatusText() const {
    return EmbeddedTextRepo::Get(TitleSceneTextKeys::DataDownloadOnProgress);
}

Task<> PatchDataSubroutine::RunAsync() {
    // A failed sync is read from the result here, so there is no try block; what is thrown leaves
    // the step.
    while ((co_await _syncer.StartSyncAsync()).Exception) {
        StopWhenGone();
        co_await PromptUtils::PromptAsync(_prompt, TitleSceneTextKeys::ErrorTitle,
                                          TitleSceneTextKeys::AskRetryDownload);
        StopWhenGone();
    }
}

std::string PatchAssetSubroutine::GetLoadingStatusText() const {
    return EmbeddedTextRepo::Get(_count ? TitleSceneTextKeys::AssetDownloadOnProgress
                                        : TitleSceneTextKeys::AssetDownloadCheckOnProcess);
}

std::optional<float> PatchAssetSubroutine::Progress() const {
    const float done = _count ? static_cast<float>(_completedCount) / static_cast<float>(_count) : 0;
    // With a share of 0.4 the bar starts at 0.6, and 5 of 10 assets bring it to 0.6 + 0.4 * 0.5 =
    // 0.8. Without assets it stays at 0.6, as done is then 0 and nothing is divided by zero.
    return 1 - _patchAssetRatio + _patchAssetRatio * done;
}

// A failed load costs one prompt, and the step then ends as if it had succeeded.
Task<> PatchAssetSubroutine::RunAsync() {
    const AssetLocations locations = co_await FindPrefetchedAsync();
    try {
        co_return co_await LoadAllAsync(locations);
    } catch (...) {
        StopWhenGone();
    }
    // The game brings what is missing when it needs it.
    co_await PromptUtils::PromptAsync(_prompt, TitleSceneTextKeys::ErrorTitle, TitleSceneTextKeys::AssetDownloadError);
}

Task<> PatchAssetSubroutine::LoadAllAsync(AssetLocations locations) {
    // Set before the loads, since Progress divides by it and the status text changes with it.
    _count = locations.size();
    std::vector<Task<>> tasks;
    for (const auto& location : locations) tasks.push_back(LoadAssetAsync(location));
    co_await WhenAll(std::move(tasks));
}

Task<> PatchAssetSubroutine::LoadAssetAsync(std::shared_ptr<const AssetLocation> location) {
    co_await AssetCatalog::Instance().LoadBundleAsync(std::move(location));
    // Reached only when the load succeeded, so a failed bundle does not move the bar.
    ++_completedCount;
}

std::string AssetLoadSubroutine::GetLoadingStatusText() const {
    return EmbeddedTextRepo::Get(TitleSceneTextKeys::AssetBundleLoadOnProgress);
}

namespace {

// Unpacked on other threads, since the first frame in the village has no time for that.
Task<> LoadTexturesAsync() {
    AssetCatalog& catalog = AssetCatalog::Instance();
    std::vector<Task<EngineObject*>> textures;
    for (const auto& location : co_await catalog.FindLocationsAsync("Texture")) {
        textures.push_back(catalog.LoadAsync(location, typeid(Texture2D)));
    }
    // The loads are requested above before the first is awaited here, so they need not wait for
    // one another. Each has its own try block, and a broken texture does not keep the rest from
    // being awaited.
    for (const auto& texture : textures) {
        try {
            co_await texture;
        } catch (...) {
            // Whoever needs it tells the same.
            Log::Exception(std::current_exception());
        }
    }
}

}

// The engine has loaded the banks of sounds already.
Task<AssetBundlesForMainScene> AssetLoadSubroutine::RunAsync() {
    co_await LoadTexturesAsync();
    const Owned<AssetBundleLoader> loader = MakeOwned<AssetBundleLoader>();
    // Awaited here and not handed on as a task, since the loader belongs to this coroutine and
    // must live until the bundles are there.
    co_return co_await loader->LoadAsync();
}

}
