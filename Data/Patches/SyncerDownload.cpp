/*
 * Turns a version check into updated data: it downloads the archive, compares its checksum,
 * unpacks it next to the stage and merges the stage into the data folder. _progressState decides
 * whether a caller starts this work, waits for a run already going on or gets the earlier result.
 * Failed steps travel upwards as a SyncException named after the step; NotifyEndAsync tells the
 * listener, and RunSyncAsync turns the exception into a result. The syncer may go during a wait,
 * so flows call StopWhenGone before they touch its members again.
 */
#include <fstream>

#include "Base/Types/DebugLogger.h"
#include "Data/Patches/Crc32.h"
#include "Data/Patches/LocalVersionLoader.h"
#include "Data/Patches/Syncer.h"
#include "Data/Patches/SyncsUnderWay.h"
#include "Data/Patches/ZipArchive.h"
#include "Engine/Core/FunctionRef.h"
#include "Engine/Platform/FileWriting.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Data {

namespace {

constexpr DebugLogger syncLogger("Syncer");

// Within a handler: names the step that failed, unless the failure has a name already.
[[noreturn]] void ThrowNamed(SyncExceptionType step) {
    // The bare throw brings back the exception in flight so that its type can be told; with none
    // in flight it would end the program.
    try {
        throw;
    } catch (const SyncException&) {
        throw;
    } catch (const OperationCancelledException&) {
        // Cancelling is no failure of the step, and RunSyncAsync must be able to recognise it.
        throw;
    } catch (...) {
        throw SyncException(step, std::current_exception());
    }
}

void RunNamed(SyncExceptionType step, FunctionRef<void()> run) {
    try {
        run();
    } catch (...) {
        ThrowNamed(step);
    }
}

void LogFailure(const SyncException& failure) {
    if (failure.ExceptionType != SyncExceptionType::Unknown) {
        // A code of 0 counts as none; status 404 gives "DownloadHttp (404)".
        const std::string code = failure.ErrorCode ? " (" + std::to_string(failure.ErrorCode) + ")" : "";
        syncLogger.Error("싱크에 실패했습니다: " + EnumName(failure.ExceptionType) + code);
    }
    syncLogger.Error(failure.Message());
    if (failure.Inner()) syncLogger.Exception(failure.Inner());
}

void ThrowIfFailed(const WebTransfer& transfer) {
    if (transfer.Result() == WebResult::Success) return;
    if (transfer.Result() == WebResult::HttpError)
        throw SyncException(SyncExceptionType::DownloadHttp, transfer.Status());
    throw SyncException(SyncExceptionType::DownloadNetwork);
}

std::uint32_t ChecksumOf(const std::filesystem::path& file) {
    std::ifstream stream(file, std::ios::binary);
    if (!stream) throw IoException("Cannot read " + file.string());
    return Crc32::ComputeChecksum(stream);
}

}

float Syncer::DownloadProgress() const {
    switch (_progressState) {
        // InternalDownloadAsync drops the transfer once the archive is verified, which is why
        // unzipping shows 1.
        case SyncProgressState::Syncing: return _downloadReq ? _downloadReq->Progress() : 1;
        case SyncProgressState::Ended: return 1;
        default: return 0;
    }
}

Task<SyncResult> Syncer::StartSyncAsync() {
    // A value here is the final answer for this caller; nullopt means that the state below
    // decides.
    const std::optional<SyncResult> prepared = co_await PrepareStateBeforeStartSyncAsync();
    if (prepared) {
        _syncResult = prepared;
        // After a failed check the state is left alone, so that a later call can try again.
        if (!prepared->Exception) _progressState = SyncProgressState::Ended;
        co_return *prepared;
    }
    if (_progressState == SyncProgressState::BeforeSync) co_return co_await RunSyncAsync();
    syncLogger.Error("유효하지 않은 상태입니다: " + EnumName(_progressState));
    _syncResult = SyncException(SyncExceptionType::InvalidSyncerState, static_cast<int>(_progressState));
    co_return *_syncResult;
}

Task<std::optional<SyncResult>> Syncer::PrepareStateBeforeStartSyncAsync() {
    switch (_progressState) {
        case SyncProgressState::BeforeCheckVersion: co_return co_await PrepareByCheckAsync();
        case SyncProgressState::BeforeSync: co_return std::nullopt;
        case SyncProgressState::Ended: co_return _syncResult;
        default: break;
    }
    // Only CheckingVersion and Syncing get here: another flow is at work, and this one looks again
    // each frame until the state changes.
    const SyncProgressState running = _progressState;
    while (_progressState == running) {
        co_await NextFrame();
        StopWhenGone();
    }
    // Those who waited for a running sync share its result instead of downloading again. A check
    // leaves no such result, so its waiters go on to look at the state.
    co_return running == SyncProgressState::Syncing ? _syncResult : std::nullopt;
}

Task<std::optional<SyncResult>> Syncer::PrepareByCheckAsync() {
    const CheckVersionResult check = co_await StartCheckVersionAsync();
    StopWhenGone();
    if (check.ErrorCode) {
        syncLogger.Error("버전정보 요청도중 에러가 발생했습니다.");
        co_return SyncException(SyncExceptionType::CheckVersion, static_cast<int>(*check.ErrorCode));
    }
    // Nothing to download counts as success: the empty SyncResult makes StartSyncAsync set Ended.
    co_return check.PatchRequired ? std::nullopt : std::optional(SyncResult());
}

Task<SyncResult> Syncer::RunSyncAsync() {
    _progressState = SyncProgressState::Syncing;
    _isVerified = false;
    _syncResult = SyncResult();
    try {
        co_await InternalStartSyncAsync();
    } catch (const OperationCancelledException&) {
        // The syncer may be gone by now, so a cancelled flow leaves without touching a member.
        throw;
    } catch (const SyncException& failure) {
        _syncResult = failure;
    } catch (...) {
        _syncResult = SyncException(SyncExceptionType::Unknown, std::current_exception());
    }
    _downloadReq.reset();
    if (!_syncResult->Exception) {
        _progressState = SyncProgressState::Ended;
    } else {
        LogFailure(*_syncResult->Exception);
        // The check completes a merge that was cut short, and finds another archive where this one does not help.
        _progressState = _isVerified ? SyncProgressState::BeforeCheckVersion : SyncProgressState::BeforeSync;
    }
    co_return *_syncResult;
}

Task<> Syncer::InternalStartSyncAsync() {
    // Lives in the coroutine and not in the syncer, so the count drops when this flow ends,
    // however it ends.
    const SyncsUnderWay underWay;
    const std::filesystem::path savePath = MakeSavePath();
    Notify(&Listener::OnStartDownload, savePath.filename().string(), _targetCommit->Size().value_or(0));
    co_await NotifyEndAsync(InternalDownloadAsync(savePath), &Listener::OnCompletedDownload,
                            &Listener::OnFailedDownload);
    Notify(&Listener::OnStartUnzip);
    co_await NotifyEndAsync(InternalUnzipAsync(savePath), &Listener::OnCompletedUnzip, &Listener::OnFailedUnzip);
}

Task<> Syncer::NotifyEndAsync(Task<> phase, void (Listener::*completed)(),
                              void (Listener::*failed)(const SyncException&)) {
    try {
        co_await phase;
    } catch (const SyncException& failure) {
        // Notify reads a member, so the flow of a syncer that is gone has to end before it.
        StopWhenGone();
        Notify(failed, failure);
        throw;
    }
    StopWhenGone();
    Notify(completed);
}

std::filesystem::path Syncer::MakeSavePath() const {
    const std::filesystem::path folder = _tempAbsDir / "Downloading";
    RunNamed(SyncExceptionType::DownloadingDirectoryCreate, [&] { std::filesystem::create_directories(folder); });
    // Without local data the name is like "seed_bbbbbb.zip", otherwise like "aaaaaa_bbbbbb.zip".
    const std::string from = _localCommit.empty() ? "seed" : _localCommit.substr(0, 6);
    return folder / (from + "_" + _targetCommit->TargetCommit().substr(0, 6) + ".zip");
}

// Looks now and then, so that it also ends soon after the syncer does.
Task<> Syncer::WaitAsync(std::function<bool()> isDone) const {
    while (!isDone()) {
        co_await Delay(0.1);
        // Must come before the next isDone, which may read the syncer, as the one for _downloadReq
        // does.
        StopWhenGone();
    }
}

Task<> Syncer::InternalDownloadAsync(std::filesystem::path savePath) {
    try {
        // Requested ahead of the archive but read after it. A checksum that cannot be had throws
        // from GetResult and is named SendDownloadRequest below.
        const Task<std::uint32_t> crc = _downloader->GetCrcAsync(_targetCommit->CrcUrl());
        _downloadReq = _downloader->Download(_targetCommit->DataUrl(), savePath);
        co_await WaitAsync([this] { return _downloadReq->IsDone(); });
        ThrowIfFailed(*_downloadReq);
        co_await WaitAsync([crc] { return crc.IsCompleted(); });
        co_await ValidateSavedFileAsync(savePath, crc.GetResult());
    } catch (...) {
        // With an error code, a failed removal cannot take the place of the exception that is
        // still to be named.
        std::error_code ignored;
        std::filesystem::remove(savePath, ignored);
        ThrowNamed(SyncExceptionType::SendDownloadRequest);
    }
    _downloadReq.reset();
    _isVerified = true;
}

Task<> Syncer::ValidateSavedFileAsync(std::filesystem::path savePath, std::uint32_t crc) const {
    // The worker gets its own copy of the path and no pointer to the syncer, which may go while it
    // reads.
    const std::uint32_t found = co_await RunOnWorker([savePath] { return ChecksumOf(savePath); });
    StopWhenGone();
    if (found != crc) throw SyncException(SyncExceptionType::MismatchChecksum);
}

Task<> Syncer::InternalUnzipAsync(std::filesystem::path savePath) {
    // Unpacking happens under another name, so that an archive unpacked by half is not taken for a
    // stage.
    const std::filesystem::path unzipDir = _folder.Stage().string() + ".unzipping";
    RunNamed(SyncExceptionType::DeleteObsoleteStageDirectory, [&] { std::filesystem::remove_all(unzipDir); });
    try {
        co_await RunOnWorker([savePath, unzipDir] { ExtractZip(savePath, unzipDir); });
        // Stands within the try so that a cancelled flow deletes its unpacked files too; the
        // handler uses only locals.
        StopWhenGone();
    } catch (...) {
        std::error_code ignored;
        std::filesystem::remove_all(unzipDir, ignored);
        ThrowNamed(SyncExceptionType::ExtractZipFile);
    }
    std::filesystem::remove(savePath);
    // An archive without entries creates no folder, yet the version file needs one.
    std::filesystem::create_directories(unzipDir);
    ReplaceFile(unzipDir / LocalVersionLoader::VersionFileName, _targetCommit->TargetCommit());
    // From here on the stage is whole.
    std::filesystem::rename(unzipDir, _folder.Stage());
    MergeAndValidate();
}

void Syncer::MergeAndValidate() {
    RunNamed(SyncExceptionType::MergeStageDirectory, [&] { _folder.TryMergeStageDirectory(); });
    RunNamed(SyncExceptionType::ValidateContentList, [&] {
        if (_folder.ValidateFileList()) return;
        // Data that does not fit its list is no base for a later patch, so the next sync starts
        // from the whole archive.
        ForgetLocalData();
        throw SyncException(SyncExceptionType::ValidateContentList);
    });
}

}
