/*
 * Turns the links that opened the game into events. OneLinkHandler reads its data as JSON and
 * passes it on at once, keeping nothing of it. CustomLinkHandler splits a link of the game's own
 * scheme, keeps the parts in State and then tells its listeners.
 */
#include "CorvishSDK/Core/DeepLinks.h"

#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

void DeepLinkParameters::Describe(Record<DeepLinkParameters>& record) {
    using Self = DeepLinkParameters;
    record.Fields<&Self::deep_link_action, &Self::deep_link_value>();
}

namespace OneLinkHandler {

namespace {

struct DeepLinkEvent {
    Event<const DeepLinkParameters&> OnDeepLinking;
};

void ParseLink(std::string_view json) {
    try {
        const auto parameters = Json::Read<DeepLinkParameters>(json);
        // Data without an action raises no event; unreadable data is logged and goes no further.
        if (!parameters.deep_link_action.empty()) OnDeepLinking()(parameters);
    } catch (const JsonException& error) {
        Log::W("[OneLinkHandler] Cannot read the link: " + error.Message());
    }
}

}

Event<const DeepLinkParameters&>& OnDeepLinking() { return State<DeepLinkEvent>().OnDeepLinking; }
void ParseOnDirectDeepLinking(std::string_view validateResult) { ParseLink(validateResult); }
void ParseOnDeferredDeepLinking(std::string_view conversionData) { ParseLink(conversionData); }

}

namespace CustomLinkHandler {

namespace {

struct LastLink {
    std::string Scheme, Parameter;
    Event<const std::string&, const std::string&> OnOpened;
};

}

Event<const std::string&, const std::string&>& OnApplicationOpenedByCustomLink() { return State<LastLink>().OnOpened; }
const std::string& Scheme() { return State<LastLink>().Scheme; }
const std::string& Parameter() { return State<LastLink>().Parameter; }

void Parse(std::string_view link) {
    if (link.empty()) return;
    const std::vector<std::string> parts = Split(link, "://", SplitOptions::RemoveEmpty);
    LastLink& last = State<LastLink>();
    if (!parts.empty()) last.Scheme = parts[0];
    if (parts.size() > 1) last.Parameter = parts[1];
    // Raised last, so that a listener calling Scheme() or Parameter() gets the same values it was
    // passed.
    last.OnOpened(last.Scheme, last.Parameter);
}

}

}
