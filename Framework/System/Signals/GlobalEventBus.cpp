/*
 * Turns play event arguments into text and passes play events on to listeners.
 */
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Framework {

std::string PlayEventArgs::ToString() const {
    // 0 gives "0"; NoNumber without a text gives an empty string.
    return ArgInt0 == NoNumber ? ArgStr0.value_or("") : std::to_string(ArgInt0);
}

void GlobalEventBus::InvokePlayEvent(PlayEventType eventType, std::optional<PlayEventArgs> args) {
    OnPlayEvent(eventType, args);
}

}
