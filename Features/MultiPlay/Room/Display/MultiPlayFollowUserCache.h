#pragma once

#include <map>
#include <vector>

#include "Base/Types/PlayerKeys.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Room/Fwd.h"
#include "Model/Events/Fwd.h"

namespace Nimb::Network {
struct ISocialApi;
}

namespace Nimb::Game {

// Whom of the room's players this one follows.
class MultiPlayFollowUserCache : public Object {
public:
    MultiPlayFollowUserCache(Network::ISocialApi& socialApi, const Model::FollowUserUpdateCache& followUserUpdateCache)
        : _socialApi(socialApi), _followUserUpdateCache(followUserUpdateCache) {}

    // Asks for those who are not known yet, each once. Whoever could not be had is asked for again the next time.
    Task<> FetchAsync(std::vector<Mid> midList);
    // Throws an InvalidOperationException for whoever is not known.
    bool IsFollowing(const Mid& mid) const;
    bool IsCached(const Mid& mid) const;

private:
    Task<> RequestAsync(std::vector<Mid> midList);

    Network::ISocialApi& _socialApi;
    const Model::FollowUserUpdateCache& _followUserUpdateCache;
    std::map<Mid, Task<>> _reqDict;
    std::map<Mid, bool> _isFollowingDict;
};

}
