#pragma once

#include <optional>

#include "Base/Types/PlayerKeys.h"
#include "Engine/Core/Log.h"
#include "Engine/Tasks/Task.h"
#include "Features/Mail/Fwd.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

class ImmediatelyVillageVisitService;

// What all links to players have in common.
class DeepLinkVisits : public Object {
public:
    DeepLinkVisits(const UserRecord& user, CommonPopupOpener& popups, ImmediatelyVillageVisitService& visits,
                   Network::IUserQueryApi& users, Network::ISocialApi& social)
        : _user(user), _popups(popups), _visits(visits), _users(users), _social(social) {}

    bool IsPlayer(const Mid& mid) const;
    // False also for somebody whom the server does not know.
    Task<bool> IsVisitableAsync(Mid mid);
    Task<UserInfoRecord> FindAsync(Mid mid);
    // To the own village when it is the player himself. Gives whose village it is.
    Task<UserInfoRecord> VisitAsync(Mid mid);
    Task<> GoHomeAsync();

    Task<bool> AskAsync(const TextKey& title, const TextKey& description, const TextKey& go);
    // The link leads nowhere.
    Task<> TellFailureAsync();

private:
    const UserRecord& _user;
    CommonPopupOpener& _popups;
    ImmediatelyVillageVisitService& _visits;
    Network::IUserQueryApi& _users;
    Network::ISocialApi& _social;
};

// Nothing for a broken value, which is logged.
template <class Value>
std::optional<Value> TryUnpack(Value (*unpack)(std::string_view), std::string_view args) {
    try {
        return unpack(args);
    } catch (const Exception& error) {
        Log::Error("[DeepLink] " + error.Message());
        return std::nullopt;
    }
}

}
