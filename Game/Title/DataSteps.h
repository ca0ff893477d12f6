/*
 * Declares the steps that compare, measure, download and load, each started through RunAsync and
 * asked for its text, and in some cases its progress, while it runs. The prompt and the syncer are
 * held by reference and must outlive the steps that use them. The patch size and the news of a
 * changed catalogue enter the space check as plain constructor values, so both must be known
 * before it is made.
 */
#pragma once

#include "Data/Patches/Syncer.h"
#include "Engine/Assets/AssetLocation.h"
#include "Framework/Assets/AssetBundlesForMainScene.h"
#include "Game/Title/Subroutine.h"
#include "Network/Requests/EndpointSet.h"

// Steps that bring the game's data and assets to this device.
namespace Nimb::Game {

// True when there are new assets.
class UpdateAssetCatalogSubroutine : public ISubroutine<bool> {
public:
    explicit UpdateAssetCatalogSubroutine(std::shared_ptr<ICataloguedUrlProvider> urls) : _urls(std::move(urls)) {}
    std::string GetLoadingStatusText() const override;
    Task<bool> RunAsync() override;

private:
    std::shared_ptr<ICataloguedUrlProvider> _urls;
};

class CheckPatchVersionSubroutine : public ISubroutine<CheckVersionResult> {
public:
    CheckPatchVersionSubroutine(IPrompt& prompt, Syncer& syncer) : _prompt(prompt), _syncer(syncer) {}
    std::string GetLoadingStatusText() const override;
    Task<CheckVersionResult> RunAsync() override;

private:
    // Returns when another check may start: after a purge, or after the player has answered.
    Task<> RecoverAsync(CheckVersionErrorCode error);

    IPrompt& _prompt;
    Syncer& _syncer;
};

// How many bytes of assets are still to be downloaded.
class DiskSpaceCheckSubroutine : public ISubroutine<std::int64_t> {
public:
    DiskSpaceCheckSubroutine(IPrompt& prompt, std::uint64_t patchSize, bool isUpdatedCatalog)
        : _prompt(prompt), _patchSize(patchSize), _isUpdatedCatalog(isUpdatedCatalog) {}
    std::string GetLoadingStatusText() const override;
    Task<std::int64_t> RunAsync() override;

    // The data needs its place twice: packed and unpacked.
    static bool HasRoom(std::uint64_t assetSize, std::uint64_t patchSize, std::int64_t freeMegabytes);

private:
    Task<std::int64_t> MeasureAssetsAsync(AssetLocations locations);

    IPrompt& _prompt;
    std::uint64_t _patchSize;
    // If false, the assets count as 0 bytes and are not measured.
    bool _isUpdatedCatalog;
};

// Fills the first part of the progress bar, whose share it is given.
class PatchDataSubroutine : public ISubroutine<> {
public:
    PatchDataSubroutine(Syncer& syncer, IPrompt& prompt, float patchDataRatio)
        : _syncer(syncer), _prompt(prompt), _patchDataRatio(patchDataRatio) {}
    std::string GetLoadingStatusText() const override;
    // A download progress of 0.5 with a share of 0.4 gives 0.2.
    std::optional<float> Progress() const override { return _syncer.DownloadProgress() * _patchDataRatio; }
    Task<> RunAsync() override;

private:
    Syncer& _syncer;
    IPrompt& _prompt;
    float _patchDataRatio;
};

// Fills the rest of it.
class PatchAssetSubroutine : public ISubroutine<> {
public:
    PatchAssetSubroutine(IPrompt& prompt, float patchAssetRatio) : _prompt(prompt), _patchAssetRatio(patchAssetRatio) {}
    std::string GetLoadingStatusText() const override;
    std::optional<float> Progress() const override;
    Task<> RunAsync() override;

private:
    Task<> LoadAssetAsync(std::shared_ptr<const AssetLocation> location);
    Task<> LoadAllAsync(AssetLocations locations);

    IPrompt& _prompt;
    // The share of this step, counted back from the full bar: 0.6 makes it start at 0.4, just
    // where a data share of 0.4 ends.
    float _patchAssetRatio;
    // Zero until the locations are known, and until then the text speaks of the check.
    std::size_t _count = 0;
    // Grows by one with each bundle loaded, and reaches the count if none fails.
    std::size_t _completedCount = 0;
};

class AssetLoadSubroutine : public ISubroutine<AssetBundlesForMainScene> {
public:
    std::string GetLoadingStatusText() const override;
    Task<AssetBundlesForMainScene> RunAsync() override;
};

}
