#pragma once

#include <functional>
#include <memory>

#include "Network/Requests/Metadata.h"

namespace Nimb::Network {

// Describes the client that sends a request, in 280 bytes that the server knows as well.
struct ICorvishLogContextProvider {
    virtual ~ICorvishLogContextProvider() = default;
    virtual std::vector<std::uint8_t> Get(const Guid& requestId, bool setRequestId) = 0;
    virtual std::string GetCacheString() const = 0;
    virtual std::string GetContextString() const = 0;
};

// Describes nothing.
struct EmptyLogContextProvider : ICorvishLogContextProvider {
    std::vector<std::uint8_t> Get(const Guid&, bool) override { return std::vector<std::uint8_t>(280); }
    std::string GetCacheString() const override { return {}; }
    std::string GetContextString() const override { return {}; }
};

// Reads the access token of the account's current session; empty without one.
using AccessTokenSource = std::function<std::string()>;

enum class LogContext { Included, Left };

// Makes the headers of every request.
class MetadataProvider {
public:
    MetadataProvider(AccessTokenSource accessToken, const Mid& mid, std::string_view patchDataCommitHash,
                     std::shared_ptr<ICorvishLogContextProvider> logContextProvider);

    Metadata CreateHeaders(const Guid& requestId, UtcTime requestTime, LogContext context) const;

    // Later headers carry it; the server gives it at the login.
    void SetSessionTokenEntry(std::string sessionToken) { _sessionToken = std::move(sessionToken); }
    void SetPlayRoomGuid(const PlayRoomGuid& guid);
    const Mid& GetMid() const { return _mid; }
    const std::shared_ptr<ICorvishLogContextProvider>& CorvishLogContextProvider() const { return _logContextProvider; }

private:
    AccessTokenSource _accessToken;
    Mid _mid;
    std::string _shortCommitHash;
    std::shared_ptr<ICorvishLogContextProvider> _logContextProvider;
    std::string _sessionToken;
    std::string _playRoomGuid;
};

}
