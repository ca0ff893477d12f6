#pragma once

#include "Base/Types/CorvishLogContext.h"
#include "Engine/Core/Event.h"
#include "Game/Analytics/Fwd.h"
#include "Network/Requests/MetadataProvider.h"

namespace Nimb::Game {

// Tells the game server with each request who asks, from where, and how the player stands.
class CorvishLogContextManager : public Network::ICorvishLogContextProvider {
public:
    CorvishLogContextManager();

    std::vector<std::uint8_t> Get(const Guid& requestId, bool setRequestId) override;
    std::string GetCacheString() const override;
    std::string GetContextString() const override { return ToString(_context); }
    // For developers. The request and the player's state are left out.
    static std::string ToString(const NimbCommon::Shared::CorvishLogContext& context);

private:
    // These change without anybody telling.
    void UpdateLangAndTimeZoneIfNeed();
    void UpdateCache() { _cache = _context.ToBytes(); }

    NimbCommon::Shared::CorvishLogContext _context;
    // What was handed out last.
    std::vector<std::uint8_t> _cache;
    // Looking up its number takes longer than all else.
    std::string _lastTimeZone;
    Subscriptions _subscriptions;
};

// The first numbers that fit, in the name of the system's release or else in its description. All zero without any.
NimbCommon::Shared::Version ParseOSVersion(const std::string& release, const std::string& description, int sdkVersion);

}
