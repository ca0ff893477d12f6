/*
 * Runs an attempt between the notices to the listeners. TellBeforeRequest returns those who heard
 * the beginning, and only they hear the end, if they are still registered. An RpcException from a
 * listener takes the place of the attempt's outcome.
 */
#include "Network/Requests/ExchangeNotices.h"

#include <algorithm>

#include "Base/Types/Response.h"
#include "Engine/Core/Log.h"

namespace Nimb::Network {

// Removes one entry, so a listener registered twice stays registered once.
void ExchangeNotices::Unregister(const IExchangeEventListener& listener) {
    const auto found = std::ranges::find(_listeners, &listener, &Handle<IExchangeEventListener>::Get);
    if (found != _listeners.end()) _listeners.erase(found);
}

Task<std::shared_ptr<const Message>> ExchangeNotices::Run(
    Exchange exchange, std::function<Task<std::shared_ptr<const Message>>()> attempt) const {
    std::exception_ptr error;
    std::shared_ptr<const Message> answer;
    const Listeners told = TellBeforeRequest(exchange, error);
    try {
        // After an injected error the attempt is never started.
        if (!error) answer = co_await attempt();
    } catch (...) {
        error = std::current_exception();
    }
    if (error) {
        TellFailure(told, exchange, error);
        std::rethrow_exception(error);
    }
    TellAfterResponse(told, exchange, answer);
    co_return answer;
}

ExchangeNotices::Listeners ExchangeNotices::TellBeforeRequest(const Exchange& exchange,
                                                              std::exception_ptr& injected) const {
    Listeners told;
    // Walks a copy, because a listener may register or unregister others while it is being told.
    for (const auto& listener : Listeners(_listeners)) {
        if (!listener) continue;
        // Noted before the call, so that a listener that throws still hears the end. If the second
        // of three injects an error, the first two hear the end and the third hears nothing.
        told.push_back(listener);
        try {
            listener->BeforeRequest(exchange);
        } catch (const RpcException&) {
            injected = std::current_exception();
            break;
        } catch (...) {
            Log::Exception(std::current_exception());
        }
    }
    return told;
}

bool ExchangeNotices::IsRegistered(const IExchangeEventListener* listener) const {
    // A null pointer must not be searched for, since it could match an emptied handle in the list.
    return listener &&
           std::ranges::find(_listeners, listener, &Handle<IExchangeEventListener>::Get) != _listeners.end();
}

template <class Outcome>
void ExchangeNotices::TellAfterResponse(const Listeners& told, const Exchange& exchange, const Outcome& outcome) const {
    for (const auto& listener : told) {
        // Checked anew for each listener, as the one before may have unregistered it.
        if (IsRegistered(listener.Get())) RunLogged([&] { listener->AfterResponse(exchange, outcome); });
    }
}

void ExchangeNotices::TellFailure(const Listeners& told, const Exchange& exchange,
                                  const std::exception_ptr& error) const {
    try {
        std::rethrow_exception(error);
    } catch (const RpcException& failure) {
        TellAfterResponse<Exception>(told, exchange, failure);
    } catch (const OperationCancelledException& end) {
        // Whoever asked has gone.
        TellAfterResponse<Exception>(told, exchange, end);
    } catch (...) {
        // Only unexpected errors are logged here. Listeners get them wrapped in an Exception that
        // carries the original.
        Log::Exception(error);
        TellAfterResponse(told, exchange, Exception(DescribeError(error), error));
    }
}

}
