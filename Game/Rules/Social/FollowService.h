/*
 * Declares the service that follows and unfollows players on behalf of the screens. It remembers
 * one request of each kind, so that callers asking for the same player meanwhile share its answer.
 */
#pragma once

#include "Framework/System/Fwd.h"
#include "Game/Openers/Players.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Framework {
class Alert;
}

namespace Nimb::Game {

class FollowService : public Object, public IFollowService {
public:
    using Interfaces = Types<IFollowService>;

    FollowService(Network::ISocialApi& socialApi, Framework::Alert& alert, Transactor& transactor)
        : _socialApi(socialApi), _alert(alert), _transactor(transactor) {}

    Task<Network::FollowApiResult> FollowAsync(Mid mid, std::string name) override;
    Task<Network::UnfollowApiResult> UnfollowAsync(Mid mid, std::string name) override;

private:
    // What several screens offer at once is asked once, however many of their buttons are tapped before the answer.
    template <class Result>
    struct Request {
        Base::Mid Mid;
        // Returned to each caller that joins while the request runs.
        Task<Result> Answer;
    };
    using FollowRequest = Request<Network::FollowApiResult>;
    using UnfollowRequest = Request<Network::UnfollowApiResult>;

    Task<Network::FollowApiResult> RequestFollowAsync(Mid mid, std::string name);
    Task<Network::UnfollowApiResult> RequestUnfollowAsync(Mid mid, std::string name);
    void Tell(const TextKey& format, const std::string& name);

    // These are held by reference and have to outlive the service and its running requests.
    Network::ISocialApi& _socialApi;
    Framework::Alert& _alert;
    Transactor& _transactor;
    // Follow and unfollow have separate slots, so neither replaces the other. A completed request
    // stays until the next one takes its place.
    std::optional<FollowRequest> _follow;
    std::optional<UnfollowRequest> _unfollow;
};

}
