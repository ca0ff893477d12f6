#pragma once

#include <vector>

#include "Network/Requests/ISender.h"

namespace Nimb::Network {

// Tells listeners of exchanges, so that each hears one end for each beginning, whatever they throw.
class ExchangeNotices {
public:
    using Listeners = std::vector<Handle<IExchangeEventListener>>;

    void Register(Handle<IExchangeEventListener> listener) { _listeners.push_back(std::move(listener)); }
    void Unregister(const IExchangeEventListener& listener);
    const Listeners& All() const { return _listeners; }

    // Runs the attempt between the two notices. Its failure, or one that a listener brought in, reaches the caller.
    Task<std::shared_ptr<const Message>> Run(Exchange exchange,
                                             std::function<Task<std::shared_ptr<const Message>>()> attempt) const;

private:
    Listeners TellBeforeRequest(const Exchange& exchange, std::exception_ptr& injected) const;
    template <class Outcome>
    void TellAfterResponse(const Listeners& told, const Exchange& exchange, const Outcome& outcome) const;
    void TellFailure(const Listeners& told, const Exchange& exchange, const std::exception_ptr& error) const;
    bool IsRegistered(const IExchangeEventListener* listener) const;

    Listeners _listeners;
};

}
