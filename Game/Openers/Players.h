#pragma once

#include <vector>

#include "Game/Openers/Fwd.h"
#include "Network/Player/SocialApi.h"

// What the player does for others, and sees of them.
namespace Nimb::Game {

// Tells the player how it went, by the other's name unless that is empty.
struct IFollowService {
    virtual ~IFollowService() = default;
    virtual Task<Network::FollowApiResult> FollowAsync(Mid mid, std::string name) = 0;
    virtual Task<Network::UnfollowApiResult> UnfollowAsync(Mid mid, std::string name) = 0;
};

// The pictures that players take of their villages.
struct IRepresentativeImageRepo {
    virtual ~IRepresentativeImageRepo() = default;
    // Whether there is one, for each of the slots.
    virtual Task<std::vector<bool>> ExistUserRepresentativeImageAsync(Mid mid) = 0;
};

}
