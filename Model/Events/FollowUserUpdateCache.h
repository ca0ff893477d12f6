#pragma once

#include <optional>
#include <unordered_map>

#include "Base/Types/PlayerKeys.h"
#include "Model/Events/Fwd.h"

namespace Nimb::Model {

// Whom the player has followed or left since the login. Lists that came from the server earlier are corrected by it.
class FollowUserUpdateCache {
public:
    void AddFollowUser(const Mid& user) { _follows[user] = true; }
    void AddUnfollowUser(const Mid& user) { _follows[user] = false; }
    // Empty for those whom the player left as they were.
    std::optional<bool> TryGet(const Mid& user) const {
        const auto found = _follows.find(user);
        return found == _follows.end() ? std::nullopt : std::optional(found->second);
    }

private:
    std::unordered_map<Mid, bool> _follows;
};

}
