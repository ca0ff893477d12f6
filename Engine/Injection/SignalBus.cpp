/*
 * Finds the channel of a signal in this bus or the nearest parent that declares it, and logs
 * signals fired unheard.
 */
#include "Engine/Injection/SignalBus.h"

#include "Engine/Core/Log.h"

namespace Nimb::Engine {

SignalBus::AnyChannel& SignalBus::Find(TypeKey signal, const std::string& name) {
    // A declaration here hides one of the same signal further up.
    for (SignalBus* bus = this; bus; bus = bus->_parent) {
        if (const auto found = bus->_channels.find(signal); found != bus->_channels.end()) return *found->second;
    }
    throw InvalidOperationException("The signal " + name + " is not declared.");
}

void SignalBus::Warn(const std::string& name) { Log::Warning("Nobody has subscribed " + name + "."); }

}
