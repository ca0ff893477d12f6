/*
 * Keeps unsent packets in a bounded queue and saves them to a compressed file, so that they
 * outlast the process. Queue, Take and Return change only the memory; the file follows when
 * UpdateLogFile is called, and RestoreOlds replaces the queue with what the file holds. Write and
 * Read must agree on the layout: a count of four bytes, then the packets one after another.
 */
#include "CorvishSDK/Telemetry/OfflineLogs.h"

#include <fstream>
#include <sstream>

#include "CorvishSDK/Core/Log.h"
#include "Engine/Core/Errors.h"
#include "Engine/Platform/FileWriting.h"

namespace Nimb::CorvishSDK {

namespace {

// What a file of the fullest queue may unpack to.
constexpr std::size_t largestContent = std::size_t{256} << 20;

// Lowest byte first, as Read expects it: a full queue of 512 gives the bytes 0, 2, 0, 0.
std::string CountText(std::size_t count) {
    std::string bytes;
    for (int shift = 0; shift < 32; shift += 8) bytes += static_cast<char>(count >> shift);
    return bytes;
}

}

void OfflineLogs::Queue(OfflineLogPacket packet) {
    while (_logQueue.size() >= MaxQueueCount) _logQueue.pop_front();
    _logQueue.push_back(std::move(packet));
}

void OfflineLogs::Return(OfflineLogPacket packet) {
    // When the queue has filled up meanwhile, this packet is the oldest and is the one to go.
    if (_logQueue.size() < MaxQueueCount) _logQueue.push_front(std::move(packet));
}

// The queue must not be empty; callers check IsEmpty first.
OfflineLogPacket OfflineLogs::Take() {
    OfflineLogPacket packet = std::move(_logQueue.front());
    _logQueue.pop_front();
    return packet;
}

void OfflineLogs::UpdateLogFile() const {
    try {
        Log::L("Update log file for offline-mode. Currently " + std::to_string(Count()));
        IsEmpty() ? static_cast<void>(std::filesystem::remove(_file)) : Write();
    } catch (const std::exception& error) {
        Log::L(error.what());
        Log::L("Offline-log file writing failed.");
        // What it holds may have been sent since.
        std::error_code ignored;
        std::filesystem::remove(_file, ignored);
    }
}

void OfflineLogs::Write() const {
    std::ostringstream content;
    content << CountText(Count());
    for (const OfflineLogPacket& packet : _logQueue) packet.Serialize(content);
    ReplaceFile(_file, Gzip::Compress(content.str()));
}

void OfflineLogs::RestoreOlds() {
    _logQueue.clear();
    if (!std::filesystem::exists(_file)) return;
    try {
        Read();
        Log::L("Restored offline-mode logs. Total " + std::to_string(Count()));
    } catch (const std::exception& error) {
        Log::L(error.what());
        Log::L("Failed to restore offline-mode logs.");
        _logQueue.clear();
        std::error_code ignored;
        std::filesystem::remove(_file, ignored);
    }
}

void OfflineLogs::Read() {
    std::ifstream file(_file, std::ios::binary);
    const std::string bytes{std::istreambuf_iterator<char>(file), {}};
    std::istringstream content(Gzip::Decompress(bytes, largestContent));
    std::uint32_t count = 0;
    // At the end of the content get() gives -1, which counts as 0xFF here. A lone byte 1 thus
    // reads as 0xFFFFFF01, and the first packet then finds nothing to read.
    for (int shift = 0; shift < 32; shift += 8) count |= static_cast<std::uint32_t>(content.get() & 0xFF) << shift;
    // A wrong count ends with the content, since each packet takes some of it.
    for (std::uint32_t i = 0; i < count; ++i) _logQueue.emplace_back(content);
}

}
