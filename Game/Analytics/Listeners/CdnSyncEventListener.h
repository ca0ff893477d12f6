/*
 * Keeps the state of a single download between the syncer's calls, so downloads that overlap would
 * overwrite each other's file and times.
 */
#pragma once

#include <chrono>

#include "Data/Patches/Syncer.h"
#include "Game/Analytics/Events/ClientLogger.h"

namespace Nimb::Game {

// Tells how the download of game data goes.
class CdnSyncEventListener : public ISyncerEventListener {
public:
    void OnStartDownload(const std::string& fileName, int size) override;
    void OnFailedDownload(const SyncException& exception) override;
    void OnCompletedDownload() override;
    void OnStartUnzip() override;
    void OnFailedUnzip(const SyncException& exception) override;
    void OnCompletedUnzip() override;

private:
    using Clock = std::chrono::steady_clock;

    CdnFile _file;
    // A steady clock, so a change of the device's time can't distort the durations.
    Clock::time_point _downloadStart, _unzipStart;
};

}
