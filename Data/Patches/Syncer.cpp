/*
 * Finds out whether the game data needs a patch, in a coroutine that moves through the states of a
 * sync. A check merges a waiting stage, reads the local version and asks the provider for the
 * target; then it either verifies the files of current data or asks for the size of the archive.
 * The steps turn exceptions into results with an error code, but let a cancellation during the
 * requests through. The target is kept between checks and used again as long as it starts from the
 * same local version.
 */
#include "Data/Patches/Syncer.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Patches/LocalVersionLoader.h"
#include "Data/Patches/SyncsUnderWay.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Data {

namespace {

constexpr DebugLogger versionCheckLogger("Syncer");

// Within a handler: the result that tells of what was caught.
CheckVersionResult FailedBy(CheckVersionErrorCode code) {
    return {.ErrorCode = code, .InnerException = std::current_exception()};
}

void LogFailure(const CheckVersionResult& result) {
    versionCheckLogger.Error(ToReadableString(*result.ErrorCode));
    // CheckContent reports missing files without an exception, so there may be none.
    if (result.InnerException) versionCheckLogger.Exception(result.InnerException);
}

}

// The path of the stage is built from the member _tempAbsDir, as the parameter has been moved
// from. The class must therefore declare _tempAbsDir before _folder.
Syncer::Syncer(std::filesystem::path rootAbsDir, std::filesystem::path tempAbsDir, IDataUrlProvider& dataUrlProvider,
               ISyncerEventListener* syncerEventListener)
    : _tempAbsDir(std::move(tempAbsDir)),
      _folder(std::move(rootAbsDir), _tempAbsDir / "Stage"),
      _dataUrlProvider(dataUrlProvider),
      _downloader(std::make_unique<Downloader>()),
      _syncerEventListener(syncerEventListener) {}

// Meant for the moment after a wait, when the object may have ended in the meantime. The exception
// ends the coroutine and is not turned into an error code.
void Syncer::StopWhenGone() const {
    if (!IsAlive()) throw OperationCancelledException();
}

Task<CheckVersionResult> Syncer::StartCheckVersionAsync() {
    // Only one check runs at a time. Further callers wait here until the state changes, and then
    // see whether there is a result to share.
    while (_progressState == SyncProgressState::CheckingVersion) {
        co_await NextFrame();
        StopWhenGone();
    }
    if (IsVersionChecked()) co_return *_checkVersionResult;
    _progressState = SyncProgressState::CheckingVersion;
    try {
        _checkVersionResult = co_await InternalStartCheckVersionAsync();
    } catch (...) {
        // Without this, the state would stay at CheckingVersion and later callers would wait in
        // the loop above without end.
        _progressState = SyncProgressState::BeforeCheckVersion;
        throw;
    }
    if (_checkVersionResult->ErrorCode) {
        LogFailure(*_checkVersionResult);
        _progressState = SyncProgressState::BeforeCheckVersion;
    } else if (_checkVersionResult->PatchRequired) {
        _progressState = SyncProgressState::BeforeSync;
    } else {
        // With nothing to download the sync counts as done, and as a success.
        _syncResult = SyncResult();
        _progressState = SyncProgressState::Ended;
    }
    co_return *_checkVersionResult;
}

Task<CheckVersionResult> Syncer::InternalStartCheckVersionAsync() {
    // The wait comes first, because the next step moves and deletes files in the data folder.
    while (SyncsUnderWay::Any()) {
        co_await NextFrame();
        StopWhenGone();
    }
    if (const auto failure = ReadLocalVersion()) co_return *failure;
    if (const auto failure = co_await ResolveTargetAsync()) co_return *failure;
    if (!_targetCommit->DownloadNeeded()) co_return CheckContent();
    co_return co_await RequestSizeAsync();
}

std::optional<CheckVersionResult> Syncer::ReadLocalVersion() {
    try {
        // Merged before the version is read, since the stage may bring another version file.
        _folder.TryMergeStageDirectory();
    } catch (...) {
        return FailedBy(CheckVersionErrorCode::MergeStageDirectory);
    }
    try {
        _localCommit = LocalVersionLoader::TryLoad(_folder.Root()).value_or("");
        // Fine are a version that was read, and no folder at all, which is also what TryLoad
        // leaves after deleting damaged data. What remains is a folder without a version file.
        if (!_localCommit.empty() || !_folder.Exists()) return {};
        versionCheckLogger.Error(
            "버전파일은 존재하지 않지만, 루트디렉터리는 존재합니다. 루트디렉터리가 손상되었을 가능성이 있습니다. "
            "제거합니다.");
        ForgetLocalData();
    } catch (...) {
        return FailedBy(CheckVersionErrorCode::CannotDeleteCorruptedRootDirectory);
    }
    return {};
}

Task<std::optional<CheckVersionResult>> Syncer::ResolveTargetAsync() {
    // After a failure on the way to the size, the same server is asked again.
    if (_targetCommit && _targetCommit->LocalCommit() == _localCommit) co_return std::nullopt;
    try {
        DataTarget target = co_await _dataUrlProvider.GetDownloadPath(_localCommit);
        // The target is stored only once it is certain that the object still lives.
        StopWhenGone();
        _targetCommit = std::move(target);
    } catch (const OperationCancelledException&) {
        // Without this handler the next one would report a cancellation as a failed request.
        throw;
    } catch (...) {
        co_return FailedBy(CheckVersionErrorCode::VersionRequestFailed);
    }
    co_return std::nullopt;
}

Task<CheckVersionResult> Syncer::RequestSizeAsync() {
    try {
        const std::uint64_t size = co_await _downloader->GetSizeAsync(_targetCommit->SizeUrl());
        StopWhenGone();
        _targetCommit->SetSize(size);
        co_return CheckVersionResult{
            .LatestCommit = _targetCommit->TargetCommit(), .PatchRequired = true, .PatchSize = size};
    } catch (const OperationCancelledException&) {
        throw;
    } catch (const UnknownLocalVersionException&) {
        // Without the local data nothing would change where the archive of all data is what is missing.
        const bool isDelta = !_targetCommit->LocalCommit().empty();
        // The next check then asks the provider anew. The local version had to be looked at
        // before, as this destroys the target.
        _targetCommit.reset();
        co_return FailedBy(isDelta ? CheckVersionErrorCode::UnknownLocalVersion
                                   : CheckVersionErrorCode::SizeRequestFailed);
    } catch (...) {
        co_return FailedBy(CheckVersionErrorCode::SizeRequestFailed);
    }
}

CheckVersionResult Syncer::CheckContent() {
    try {
        if (_folder.ValidateFileList()) return {.LatestCommit = _targetCommit->TargetCommit()};
        // The version no longer describes the files, so all data goes. The next check finds no
        // local version, the kept target no longer matches, and the provider is asked for the
        // archive of all data.
        ForgetLocalData();
    } catch (...) {
        return FailedBy(CheckVersionErrorCode::MissingContent);
    }
    return {.ErrorCode = CheckVersionErrorCode::MissingContent};
}

void Syncer::ForgetLocalData() {
    // Cleared before the deletion, so that the version is forgotten even if that throws.
    _localCommit.clear();
    LocalVersionLoader::Delete(_folder.Root());
}

// The answer to UnknownLocalVersion: without local data the next check looks for the archive of
// all data. The target needs no reset here, because RequestSizeAsync has dropped it.
void Syncer::PurgeAfterUnknownLocalVersionException() {
    ForgetLocalData();
    _checkVersionResult.reset();
}

}
