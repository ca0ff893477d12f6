/*
 * Builds a fresh set of headers for each attempt from the fixed identity of the client and from
 * values that change while it runs. The session token and the room are set from outside at some
 * later time, and headers that were made before keep the old values.
 */
#include "Network/Requests/MetadataProvider.h"

#include "Base/Types/PlayMapKeys.h"
#include "Engine/Core/Base64.h"

namespace Nimb::Network {

namespace {

// The whole hash never leaves the device.
std::string ShortCommitHash(std::string_view commitHash) {
    // "0123456789" becomes "01234567", while a hash of seven characters gives an empty header.
    constexpr std::size_t length = 8;
    return commitHash.size() < length ? std::string() : std::string(commitHash.substr(0, length));
}

}

MetadataProvider::MetadataProvider(AccessTokenSource accessToken, const Mid& mid, std::string_view patchDataCommitHash,
                                   std::shared_ptr<ICorvishLogContextProvider> logContextProvider)
    : _accessToken(std::move(accessToken)),
      _mid(mid),
      _shortCommitHash(ShortCommitHash(patchDataCommitHash)),
      _logContextProvider(std::move(logContextProvider)) {}

Metadata MetadataProvider::CreateHeaders(const Guid& requestId, UtcTime requestTime, LogContext context) const {
    Metadata headers;
    // The token is read anew each time, so a repeated request carries the current one.
    headers.Add(Metadata::AuthorizationKey, "Bearer " + _accessToken());
    headers.Add(Metadata::MidKey, _mid.ToString());
    headers.Add(Metadata::CommitHashKey, _shortCommitHash);
    headers.Add(Metadata::RequestTimeKey, std::to_string(requestTime.GetValue()));
    // Present even while no token is set, unlike the room below.
    headers.Add(Metadata::SessionTokenKey, _sessionToken);
    if (context == LogContext::Included) {
        headers.Add(Metadata::LogContextKey, Base64::Encode(_logContextProvider->Get(requestId, true)));
    }
    if (!_playRoomGuid.empty()) headers.Add(Metadata::PlayRoomGuidKey, _playRoomGuid);
    return headers;
}

void MetadataProvider::SetPlayRoomGuid(const PlayRoomGuid& guid) { _playRoomGuid = guid.ToString(); }

}
