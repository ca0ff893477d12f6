#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>

#include "Data/Patches/DataFolder.h"
#include "Data/Patches/DataUrlProviders.h"
#include "Data/Patches/Downloader.h"
#include "Data/Patches/SyncResult.h"
#include "Engine/Core/Object.h"

namespace Nimb::Data {

enum class SyncProgressState { BeforeCheckVersion, CheckingVersion, BeforeSync, Syncing, Ended };

struct ISyncerEventListener {
    virtual ~ISyncerEventListener() = default;
    virtual void OnStartDownload(const std::string& fileName, int size) = 0;
    virtual void OnFailedDownload(const SyncException& exception) = 0;
    virtual void OnCompletedDownload() = 0;
    virtual void OnStartUnzip() = 0;
    virtual void OnFailedUnzip(const SyncException& exception) = 0;
    virtual void OnCompletedUnzip() = 0;
};

// Brings the game data on this device to the latest version: first looks what there is to download, then does it. Each
// start of the game has a new one. What one leaves undone when it goes, the next completes.
class Syncer : public Object {
public:
    // The provider and the listener, which may be null, live as long.
    Syncer(std::filesystem::path rootAbsDir, std::filesystem::path tempAbsDir, IDataUrlProvider& dataUrlProvider,
           ISyncerEventListener* syncerEventListener = nullptr);

    SyncProgressState ProgressState() const { return _progressState; }
    bool IsNotVersionChecked() const { return _progressState == SyncProgressState::BeforeCheckVersion; }
    bool IsVersionChecked() const { return !IsNotVersionChecked(); }
    bool IsSynced() const { return _progressState == SyncProgressState::Ended; }

    // A check that succeeded is not repeated.
    Task<CheckVersionResult> StartCheckVersionAsync();
    // So that the next check finds the archive of all data.
    void PurgeAfterUnknownLocalVersionException();

    // Checks the version first where that is still to be done.
    Task<SyncResult> StartSyncAsync();
    // From 0 to 1; unzipping counts as done.
    float DownloadProgress() const;

private:
    using Listener = ISyncerEventListener;

    // Flows of a syncer that is gone end here.
    void StopWhenGone() const;
    Task<> WaitAsync(std::function<bool()> isDone) const;

    Task<CheckVersionResult> InternalStartCheckVersionAsync();
    std::optional<CheckVersionResult> ReadLocalVersion();
    Task<std::optional<CheckVersionResult>> ResolveTargetAsync();
    Task<CheckVersionResult> RequestSizeAsync();
    CheckVersionResult CheckContent();
    void ForgetLocalData();

    Task<std::optional<SyncResult>> PrepareStateBeforeStartSyncAsync();
    Task<std::optional<SyncResult>> PrepareByCheckAsync();
    Task<SyncResult> RunSyncAsync();
    Task<> InternalStartSyncAsync();
    std::filesystem::path MakeSavePath() const;
    Task<> InternalDownloadAsync(std::filesystem::path savePath);
    Task<> ValidateSavedFileAsync(std::filesystem::path savePath, std::uint32_t crc) const;
    Task<> InternalUnzipAsync(std::filesystem::path savePath);
    void MergeAndValidate();

    template <class... Parameters, class... Arguments>
    void Notify(void (Listener::*event)(Parameters...), const Arguments&... arguments) const {
        if (_syncerEventListener) (_syncerEventListener->*event)(arguments...);
    }
    Task<> NotifyEndAsync(Task<> phase, void (Listener::*completed)(), void (Listener::*failed)(const SyncException&));

    std::filesystem::path _tempAbsDir;
    DataFolder _folder;
    IDataUrlProvider& _dataUrlProvider;
    std::unique_ptr<IDownloader> _downloader;
    ISyncerEventListener* _syncerEventListener;

    SyncProgressState _progressState = SyncProgressState::BeforeCheckVersion;
    std::optional<CheckVersionResult> _checkVersionResult;
    std::optional<SyncResult> _syncResult;
    // Empty when there is none.
    std::string _localCommit;
    std::optional<DataTarget> _targetCommit;
    std::optional<WebTransfer> _downloadReq;
    // The archive is whole, so that what fails now lies on this device.
    bool _isVerified = false;
};

}
