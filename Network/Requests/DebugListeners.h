#pragma once

#include <deque>
#include <unordered_set>

#include "Base/Types/Response.h"
#include "Network/Requests/ISender.h"

// For developers, who register them at the sender.
namespace Nimb::Network {

// Writes each request and answer to the log.
class ExchangeLogger : public Object, public IExchangeEventListener {
public:
    void BeforeRequest(const Exchange& exchange) override;
    void AfterResponse(const Exchange& exchange, const std::shared_ptr<const Message>& response) override;
    void AfterResponse(const Exchange& exchange, const Exception& error) override;
};

// Keeps the latest exchanges for inspection.
class ExchangeLogStash : public Object, public IExchangeEventListener {
public:
    static constexpr std::size_t Capacity = 256;

    struct LogItem {
        ExchangeId Id;
        std::string MethodName;
        UtcTime RequestTime;
        std::shared_ptr<const Message> Request;
        bool HasLogContext;
        // Null for a failed one.
        std::shared_ptr<const Message> Response;
        std::optional<RpcException> Exception;
    };

    static ExchangeLogStash& Instance();

    // The newest first.
    const std::deque<LogItem>& Items() const { return _items; }
    void AfterResponse(const Exchange& exchange, const std::shared_ptr<const Message>& response) override;
    void AfterResponse(const Exchange& exchange, const Exception& error) override;

private:
    void Add(const Exchange& exchange, std::shared_ptr<const Message> response, std::optional<RpcException> error);

    std::deque<LogItem> _items;
};

// Lets chosen calls fail before they leave the device.
class DebugRpcExceptionThrower : public Object, public IExchangeEventListener {
public:
    // Details to choose from.
    static const std::vector<std::string>& StatusList();

    // Names such as "HeartbeatAsync".
    std::unordered_set<std::string> ForceException;
    bool ForceExceptionAll = false;
    Base::StatusCode StatusCode = Base::StatusCode::Unknown;
    std::string StatusDetail;

    void BeforeRequest(const Exchange& exchange) override;
};

}
