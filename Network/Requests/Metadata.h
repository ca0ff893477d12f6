#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Guid.h"
#include "Network/Requests/Fwd.h"

namespace Nimb::Network {

// The headers of a request, in their order.
class Metadata {
public:
    static constexpr std::string_view AuthorizationKey = "authorization";
    static constexpr std::string_view MidKey = "mid";
    static constexpr std::string_view CommitHashKey = "balance-script-commit-hash";
    static constexpr std::string_view RequestTimeKey = "request-time";
    static constexpr std::string_view SessionTokenKey = "session-token";
    static constexpr std::string_view LogContextKey = "log-context";
    static constexpr std::string_view PlayRoomGuidKey = "room-guid";

    struct Entry {
        std::string Key;
        std::string Value;
    };

    void Add(std::string_view key, std::string value);
    // The new entry stands at the end.
    void Replace(std::string_view key, std::string value);
    // Null when there is none.
    const std::string* Find(std::string_view key) const;
    const std::vector<Entry>& Entries() const { return _entries; }

    // Throws a KeyNotFoundException when there is none.
    UtcTime GetRequestTime() const;
    // The server knows a repeated request by this id, which is part of the log context.
    void ReplaceRequestId(const Guid& requestId);

private:
    std::vector<Entry> _entries;
};

}
