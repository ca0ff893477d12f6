#pragma once

#include <string>
#include <string_view>

#include "CorvishSDK/Core/Fwd.h"
#include "Engine/Core/Event.h"

// The links by which the game was opened.
namespace Nimb::CorvishSDK {

struct DeepLinkParameters {
    std::string deep_link_action, deep_link_value;

    static void Describe(Record<DeepLinkParameters>& record);
};

// Links of the attribution service, which say what to do in the game.
namespace OneLinkHandler {

Event<const DeepLinkParameters&>& OnDeepLinking();
// With the data of the link that opened the game now, or of the one by which it was once installed.
void ParseOnDirectDeepLinking(std::string_view validateResult);
void ParseOnDeferredDeepLinking(std::string_view conversionData);

}

// Links of the game's own scheme, such as "lumaret://shop".
namespace CustomLinkHandler {

// With the scheme and what follows it.
Event<const std::string&, const std::string&>& OnApplicationOpenedByCustomLink();
const std::string& Scheme();
const std::string& Parameter();
void Parse(std::string_view link);

}

}
