#pragma once

#include "Engine/Injection/Argument.h"
#include "Framework/System/IAlert.h"
#include "Game/Travel/Profiles/UserProfileModel.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Network/Player/SocialApi.h"

namespace Nimb::Game {

// Does for another player what the profile's buttons offer, and keeps the profile in step with what was done elsewhere.
class UserProfileServant : public Object {
public:
    UserProfileServant(UserProfileModelPointer model, Network::ISocialApi& socialApi,
                       Optional<IFollowService> followService, Transactor& transactor, GameEventBus& gameEventBus,
                       Alert& alert);

    const UserProfileModelPointer Model;

    // Follows, or ends that.
    void Follow();
    void Like();
    // Leaves a footprint, once.
    Task<> VisitAsync();
    // Hears of nothing any more.
    void Dispose() { _commands.Dispose(); }

private:
    Task<> FollowAsync();
    Task<> LikeAsync();
    template <class Command>
    void Listen(void (UIUserProfilePopupModel::*apply)());
    void Raise(const SocialLogSummary& summary) const;

    Network::ISocialApi& _socialApi;
    const Optional<IFollowService> _followService;
    Transactor& _transactor;
    GameEventBus& _gameEventBus;
    Alert& _alert;
    bool _isRequestInProgressFollow = false;
    bool _isRequestInProgressLike = false;
    Subscriptions _commands;
};

}
