#pragma once

#include <deque>
#include <filesystem>

#include "CorvishSDK/Telemetry/LogPacket.h"

namespace Nimb::CorvishSDK {

// Packets that wait for the network, the oldest first.
class OfflineLogs {
public:
    static constexpr std::size_t MaxQueueCount = 512;

    explicit OfflineLogs(std::filesystem::path file) : _file(std::move(file)) {}

    bool IsEmpty() const { return _logQueue.empty(); }
    std::size_t Count() const { return _logQueue.size(); }
    // In place of the oldest when there are too many.
    void Queue(OfflineLogPacket packet);
    // Back to where it was taken from.
    void Return(OfflineLogPacket packet);
    OfflineLogPacket Take();

    // Failures are logged: events are not worth more than that.
    void UpdateLogFile() const;
    void RestoreOlds();

private:
    void Write() const;
    void Read();

    std::filesystem::path _file;
    std::deque<OfflineLogPacket> _logQueue;
};

}
