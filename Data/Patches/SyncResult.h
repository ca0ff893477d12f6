#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "Data/Patches/Fwd.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Data {

enum class CheckVersionErrorCode {
    MergeStageDirectory,
    VersionRequestFailed,
    CannotDeleteCorruptedRootDirectory,
    // The local version leads nowhere. Without the local data, all of it can be downloaded.
    UnknownLocalVersion,
    SizeRequestFailed,
    MissingContent
};
std::string ToReadableString(CheckVersionErrorCode code);

struct CheckVersionResult {
    std::string LatestCommit = {};
    bool PatchRequired = false;
    // In bytes.
    std::uint64_t PatchSize = 0;
    // Only when the check failed.
    std::optional<CheckVersionErrorCode> ErrorCode = {};
    std::exception_ptr InnerException = {};
};

enum class SyncExceptionType {
    Unknown,
    InvalidSyncerState,
    CheckVersion,
    DownloadingDirectoryCreate,
    SendDownloadRequest,
    DownloadHttp,
    DownloadNetwork,
    MismatchChecksum,
    DeleteObsoleteStageDirectory,
    ExtractZipFile,
    MergeStageDirectory,
    ValidateContentList
};
std::string ToReadableString(SyncExceptionType type);

class SyncException : public Exception {
public:
    explicit SyncException(SyncExceptionType type, std::exception_ptr inner = nullptr)
        : Exception(ToReadableString(type), std::move(inner)), ExceptionType(type) {}
    SyncException(SyncExceptionType type, int errorCode)
        : Exception(ToReadableString(type)), ExceptionType(type), ErrorCode(errorCode) {}

    SyncExceptionType ExceptionType;
    // Of the server, of the version check or of the state, whichever the type speaks of.
    int ErrorCode = 0;
};

struct SyncResult {
    SyncResult() = default;
    SyncResult(SyncException exception) : Exception(std::move(exception)) {}

    // Nothing after a success.
    std::optional<SyncException> Exception;
};

}
