/*
 * Follows one file at a time through download and unzipping and reports each outcome with the time
 * it took. OnStartDownload sets the file and the start time that the later calls read, so it has
 * to come first; OnStartUnzip has to come before OnCompletedUnzip.
 */
#include "Game/Analytics/Listeners/CdnSyncEventListener.h"

#include "Engine/Core/EnumNames.h"

namespace Nimb::Game {

namespace {

Milliseconds SinceTime(std::chrono::steady_clock::time_point start) {
    const auto passed = std::chrono::steady_clock::now() - start;
    return Milliseconds(std::chrono::duration_cast<std::chrono::milliseconds>(passed).count());
}

std::string Describe(const SyncException& exception) {
    return EnumName(exception.ExceptionType) + ", " + exception.Message();
}

}

void CdnSyncEventListener::OnStartDownload(const std::string& fileName, int size) {
    // A new id for each start, so a second try at the same file is told apart from the first.
    _file = {Guid::New(), fileName, size};
    _downloadStart = Clock::now();
    ClientLogger::TrackCdnDownloadStart(_file);
}
void CdnSyncEventListener::OnFailedDownload(const SyncException& exception) {
    ClientLogger::TrackCdnDownloadError(_file, SinceTime(_downloadStart), Describe(exception), exception.ErrorCode);
}
void CdnSyncEventListener::OnCompletedDownload() {
    ClientLogger::TrackCdnDownloadComplete(_file, SinceTime(_downloadStart));
}
// Sends no event; it only notes the time for OnCompletedUnzip.
void CdnSyncEventListener::OnStartUnzip() { _unzipStart = Clock::now(); }
void CdnSyncEventListener::OnFailedUnzip(const SyncException& exception) {
    ClientLogger::TrackCdnUnzipError(_file, Describe(exception));
}
void CdnSyncEventListener::OnCompletedUnzip() {
    // The total still counts from the start of the download, including any wait before the
    // unzipping.
    ClientLogger::TrackCdnUnzipComplete(_file, SinceTime(_unzipStart), SinceTime(_downloadStart));
}

}
