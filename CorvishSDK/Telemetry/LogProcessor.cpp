/*
 * Moves events from a ring buffer in memory to the log service by way of two endless loops. One
 * takes events, makes a packet of them, compresses and enciphers it on a worker thread and posts
 * it; a packet that gets no answer goes to the offline queue. The other works that queue off from
 * its oldest end through ResendOldestAsync. Both loops share the one Processor that State holds,
 * and both post through PostAsync, whose Outcome decides whether a packet is kept or given up.
 */
#include "CorvishSDK/Telemetry/LogProcessor.h"

#include <openssl/rand.h>

#include <array>

#include "CorvishSDK/Core/Ciphers.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "CorvishSDK/Core/ServerEndPoint.h"
#include "CorvishSDK/Core/State.h"
#include "CorvishSDK/Telemetry/OfflineLogs.h"
#include "Engine/Core/Base64.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Web/WebRequest.h"

namespace Nimb::CorvishSDK::LogProcessor {

namespace {

constexpr std::size_t maxPacketEventCount = 10;
constexpr double packetSendInterval = 1;
constexpr double checkReachabilityInterval = 10;
// A server that hangs must not stop all that comes after.
constexpr double requestTimeout = 30;

struct Processor {
    RingBuffer<std::shared_ptr<const BreadcrumbEvent>> Queue{4096};
    OfflineLogs Offline{Paths::PersistentData() / "trelmlogs.dat"};
};

Processor& Get() { return State<Processor>(); }

struct Ciphered {
    std::string Body;
    std::string Nonce;
};

// A new nonce each time, also for the same text.
Ciphered Salsa(std::string text, const Bytes& key) {
    std::array<std::uint8_t, 8> nonce;
    if (RAND_bytes(nonce.data(), nonce.size()) != 1) throw InvalidOperationException("No random numbers can be had.");
    // The cipher works in place, so the text itself turns into the body. The 8 bytes of the nonce
    // become 12 Base64 characters, which travel in a header because the receiver needs them to
    // decipher.
    Salsa20::Apply({reinterpret_cast<std::uint8_t*>(text.data()), text.size()}, key, nonce);
    return {std::move(text), Base64::Encode(nonce)};
}

std::string CurrentUri() { return ServerEndPoint::Logging() + "/v1/log/client"; }

Bytes LogKey() { return FromHex(QuintarelSettings::Load().Keys().LogKey); }

WebRequest CreateWebRequest(const std::string& uri, Ciphered content) {
    return {.Url = uri,
            .Method = "POST",
            .Headers = {{"X-Bundle-Id", ApplicationInfo::BundleId()},
                        {"X-SDK-Version", Version::String},
                        {"X-API-Key", QuintarelConfig::Get().apiKey},
                        {"X-Pineapple", content.Nonce}},
            .Body = std::move(content.Body),
            .ContentType = "application/x-pineapple",
            .Timeout = requestTimeout};
}

// A server on this machine needs no way out of it.
bool IsReachable() {
    return Device::Internet() != InternetReachability::NotReachable ||
           ServerEndPoint::Logging().starts_with("http://127.0.0.1");
}

enum class Outcome { Sent, Refused, NoAnswer };

Task<Outcome> PostAsync(std::string uri, Ciphered content) {
    const WebTransfer transfer(CreateWebRequest(uri, std::move(content)));
    co_await transfer.WaitAsync();
    if (transfer.Result() == WebResult::Success) co_return Outcome::Sent;
    Log::E("[Quintarel.LogProcessor] SendLogPacket Error: " + transfer.Error());
    // Only a packet that reached nobody is worth keeping. A failed transfer with status 500 while
    // there is a network gives Refused, and the packet is given up instead of being posted again
    // and again.
    co_return transfer.Status() == 0 || !IsReachable() ? Outcome::NoAnswer : Outcome::Refused;
}

void KeepOffline(const LogPacket& packet) {
    Log::L("[Quintarel.LogProcessor] Log queue in offline mode.");
    Get().Offline.Queue(OfflineLogPacket(packet));
}

Task<> SendLogPacket(LogPacket packet) {
    if (!IsReachable()) co_return KeepOffline(packet);
    Ciphered content;
    try {
        // The lambda owns copies of the packet and the key because it runs on another thread. The
        // key is read before the work is handed over.
        content = co_await RunOnWorker([packet, key = LogKey()] { return Salsa(packet.Gzip(), key); });
    } catch (const std::exception& error) {
        Log::E("[Quintarel.LogProcessor] " + std::string(error.what()));
        // Nothing was sent, so the events go back, behind those that came meanwhile. Enqueue would
        // not do here: it waits for a taker when the queue is full, and the taker is the loop that
        // awaits this very task.
        for (const auto& event : packet.Events()) Get().Queue.TryEnqueue(event);
        co_return;
    }
    if (co_await PostAsync(packet.Uri(), std::move(content)) == Outcome::NoAnswer) KeepOffline(packet);
}

EventList TakeEvents() {
    EventList events;
    // They wait for provisioning to name a server.
    if (ServerEndPoint::Logging().empty()) return events;
    while (events.size() < maxPacketEventCount) {
        auto event = Get().Queue.TryDequeue();
        if (!event) break;
        events.push_back(std::move(*event));
    }
    return events;
}

Task<> ProcessLogs() {
    while (true) {
        if (EventList events = TakeEvents(); !events.empty()) {
            co_await SendLogPacket(LogPacket(CurrentUri(), std::move(events)));
        }
        co_await Delay(packetSendInterval, DelayClock::RealTime);
    }
}

Task<> ProcessOfflineLogs() {
    while (true) {
        const bool canSend = IsReachable() && !Get().Offline.IsEmpty();
        // The check for an empty queue must come first, since ResendOldestAsync takes a packet
        // without asking.
        const bool goesOn = canSend && co_await ResendOldestAsync(Get().Offline);
        // After a packet is dealt with, the next follows in 1 second. With nothing to send, no
        // network or no answer, the loop rests for 10.
        co_await Delay(goesOn ? packetSendInterval : checkReachabilityInterval, DelayClock::RealTime);
    }
}

}

RingBuffer<std::shared_ptr<const BreadcrumbEvent>>& Queue() { return Get().Queue; }

Task<bool> ResendOldestAsync(OfflineLogs& offline) {
    // The packet is out of the queue while it is being sent, so the queue may fill up in the
    // meantime. Return puts it back in front only if there is still room.
    OfflineLogPacket packet = offline.Take();
    Ciphered content = co_await RunOnWorker([packet, key = LogKey()] { return Salsa(packet.GetBytes(), key); });
    if (co_await PostAsync(packet.Uri(), std::move(content)) != Outcome::NoAnswer) co_return true;
    // A service that has moved may never answer there again.
    if (packet.Uri() != CurrentUri()) co_return true;
    offline.Return(std::move(packet));
    co_return false;
}

void Init() {
    ProcessLogs();
    ProcessOfflineLogs();
    Get().Offline.RestoreOlds();
}

void OnApplicationPaused() { Get().Offline.UpdateLogFile(); }

}
