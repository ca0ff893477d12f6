/*
 * Brings the link that opened the game to the receiver, and writes events to the log at most. A
 * link and the start may come in either order: both OpenLink and startSDK try to deliver, and the
 * later one succeeds. initSDK belongs before them, because a link leaves the shared state before
 * the receiver is looked at.
 */
#include "Engine/Native/Ads/AppsFlyer.h"

#include <utility>

#include "Engine/Core/Log.h"
#include "Engine/Core/Object.h"
#include "Engine/Core/Text.h"
#include "Engine/Platform/Device.h"
#include "Engine/Records/Json.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Engine::AppsFlyer {

namespace {

struct AttributionState {
    Handle<IAppsFlyerConversionData> receiver;
    std::string link;
    bool isReady = false;
    bool isDebug = false;
};

// Made on first use, so it does not depend on the order in which globals are set up.
AttributionState& State() {
    static AttributionState state;
    return state;
}

// The link and all that its query says.
std::string AttributionOf(const std::string& link) {
    Dictionary<std::string, std::string> data{{"link", link}};
    const std::size_t query = link.find('?');
    if (query == std::string::npos) return Json::Write(data);
    for (const std::string& pair : Split(std::string_view(link).substr(query + 1), '&')) {
        const std::size_t sign = pair.find('=');
        // With "?c=spring&x" this adds c as "spring" and skips x, which has no sign. Values stay
        // as written, without decoding, and a query member named link replaces the whole link.
        if (sign != std::string::npos) data[pair.substr(0, sign)] = pair.substr(sign + 1);
    }
    return Json::Write(data);
}

void DeliverLink() {
    if (!State().isReady || State().link.empty()) return;
    // The exchange empties the stored link, so that a further call does not deliver it again.
    RunOnMainThread([link = std::exchange(State().link, "")] {
        if (State().receiver) State().receiver->onAppOpenAttribution(AttributionOf(link));
    });
}

}

void setCustomerUserId(const std::string&) {}
void setIsDebug(bool isDebug) { State().isDebug = isDebug; }
void initSDK(const std::string&, const std::string&, IAppsFlyerConversionData& receiver) {
    State().receiver = receiver;
}

void startSDK() {
    State().isReady = true;
    DeliverLink();
}

bool IsReady() { return State().isReady; }
std::string getAppsFlyerId() { return Device::UniqueIdentifier(); }
void updateServerUninstallToken(const std::string&) {}

void sendEvent(const std::string& name, const Dictionary<std::string, std::string>& values) {
    AFLog("sendEvent", name + " " + Json::Write(values));
}

void AFLog(const std::string& method, const std::string& text) {
    if (State().isDebug) Log::Info("AppsFlyer." + method + ": " + text);
}

void OpenLink(const std::string& link) {
    State().link = link;
    DeliverLink();
}

}
