/*
 * Decodes the packets in which games report events, and turns them into lines of a text file and a
 * count for each event name. A packet is decrypted, unpacked and read into a list of events before
 * the lock is taken, so that only counting and writing have to wait for other threads. The counts
 * stay in memory as long as the object does, while the constructor empties the file.
 */
#include "Server/Accounts/EventLog.h"

#include <fmt/format.h>

#include <fstream>
#include <vector>

#include "CorvishSDK/Core/Ciphers.h"
#include "CorvishSDK/Core/QuintarelSettings.h"
#include "CorvishSDK/Telemetry/LogPacket.h"
#include "Engine/Core/Base64.h"
#include "Engine/Records/JsonReader.h"

namespace Nimb::Server {

namespace {

// Passed on as the limit when a packet is unpacked, since a small packet can grow very large: 16
// << 20 is 16,777,216 bytes.
constexpr std::size_t largestPacket = 16 << 20;

struct ReportedEvent {
    std::string Timestamp, Mid, Name, Content;
};

ReportedEvent ReadEvent(JsonReader& reader) {
    ReportedEvent event;
    std::string type, level;
    reader.ReadObject([&](std::string_view key, JsonReader& value) {
        if (key == "timestamp") {
            event.Timestamp = value.ReadText();
        } else if (key == "mid") {
            event.Mid = value.ReadText();
        } else if (key == "event" || key == "name") {
            event.Name = value.ReadText();
        } else if (key == "type") {
            type = value.ReadText();
        } else if (key == "level") {
            level = value.ReadText();
        } else if (key == "properties" || key == "traits" || key == "fields" || key == "previousId") {
            // Kept as raw JSON, since its form differs from event to event. When several of these
            // keys come, the last one wins.
            event.Content = value.ReadRaw();
        } else {
            value.Skip();
        }
    });
    // Lines of a log have a level in place of a name.
    if (event.Name.empty()) event.Name = type.empty() ? level : type;
    return event;
}

std::vector<ReportedEvent> ReadPacket(const std::string& json) {
    std::vector<ReportedEvent> events;
    JsonReader::Read(json, [&events](JsonReader& packet) {
        packet.ReadObject([&events](std::string_view key, JsonReader& value) {
            if (key != "events") return value.Skip();
            value.ReadArray([&events](JsonReader& event) { events.push_back(ReadEvent(event)); });
        });
    });
    return events;
}

}

EventLog::EventLog(std::filesystem::path file) : _file(std::move(file)) { std::ofstream(_file, std::ios::trunc); }

void EventLog::Add(std::string packet, const std::string& nonce) {
    // Decrypts in place and overwrites the packet, which is why Add takes it by value. It has to
    // come before unpacking.
    CorvishSDK::Salsa20::Apply({reinterpret_cast<std::uint8_t*>(packet.data()), packet.size()},
                               CorvishSDK::FromHex(CorvishSDK::QuintarelSettings::Load().Keys().LogKey),
                               Base64::Decode(nonce));
    const auto events = ReadPacket(CorvishSDK::Gzip::Decompress(packet, largestPacket));
    const std::scoped_lock lock(_mutex);
    std::ofstream out(_file, std::ios::app);
    for (const ReportedEvent& event : events) {
        ++_counts[event.Name];
        out << fmt::format("{} [{}] {} {}\n", event.Timestamp, event.Mid, event.Name, event.Content);
    }
}

std::map<std::string, int> EventLog::Counts() const {
    const std::scoped_lock lock(_mutex);
    return _counts;
}

}
