/*
 * Carries out follow, like and visit for one profile model, and applies to it the commands that
 * the notifier reports. A follow or visit leaves the model alone until the command for the same
 * Mid comes through. A like goes the other way round: it is shown first, sent afterwards and taken
 * back if it does not succeed. The subscriptions capture this, so a servant must not be moved once
 * it is built.
 */
#include "Game/Travel/Profiles/UserProfileServant.h"

#include "Data/Texts/FormattedTextKey.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Openers/Players.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Transactions/Commands/SocialCommands.h"
#include "Model/Transactions/Transactor.h"

namespace Nimb::Game {

namespace {

// With 8 shown, a told 7 leaves 8 and a told 9 gives 9.
void RaiseTo(ObservableValue<int>& count, int told) { count.Set(std::max(count.Get(), told)); }

}

UserProfileServant::UserProfileServant(UserProfileModelPointer model, Network::ISocialApi& socialApi,
                                       Optional<IFollowService> followService, Transactor& transactor,
                                       GameEventBus& gameEventBus, Alert& alert)
    : Model(std::move(model)),
      _socialApi(socialApi),
      _followService(followService),
      _transactor(transactor),
      _gameEventBus(gameEventBus),
      _alert(alert) {
    Listen<FollowUserCommand>(&UIUserProfilePopupModel::ApplyFollow);
    Listen<UnfollowUserCommand>(&UIUserProfilePopupModel::ApplyUnfollow);
    Listen<VisitHomeCommand>(&UIUserProfilePopupModel::ApplyVisit);
    // Listen has no place for the second condition. Without it a like that took the count from 3
    // to 4 would take it to 5 when its own command arrives.
    _commands += transactor.Notifier.Subscribe<LikeVillageCommand>([this](const LikeVillageCommand& command) {
        // The player's own like is shown already.
        if (command.Mid == Model->Mid() && !_isRequestInProgressLike) Model->ApplyLike();
    });
    _commands += transactor.Notifier.Subscribe<SocialLogSummaryCommand>([this](const SocialLogSummaryCommand& command) {
        if (command.Mid == Model->Mid()) Raise(command.SocialLogSummary);
    });
}

template <class Command>
void UserProfileServant::Listen(void (UIUserProfilePopupModel::*apply)()) {
    _commands += _transactor.Notifier.Subscribe<Command>([this, apply](const Command& command) {
        if (command.Mid == Model->Mid()) (*Model.*apply)();
    });
}

// A summary may be older than what the player did since.
void UserProfileServant::Raise(const SocialLogSummary& summary) const {
    RaiseTo(Model->FollowCount, summary.FollowCount);
    RaiseTo(Model->FollowerCount, summary.FollowerCount);
    RaiseTo(Model->TotalVisitorCount, summary.VisitHomeCount);
    RaiseTo(Model->TotalLikeCount, summary.VillageLikeCount);
}

void UserProfileServant::Follow() {
    if (!_followService) return _alert.Pop_NotYetImplemented();
    // Until the command arrives the model shows the old state, so a second press would send the
    // same request again.
    if (!_isRequestInProgressFollow) FollowAsync();
}

Task<> UserProfileServant::FollowAsync() {
    _isRequestInProgressFollow = true;
    // Runs its action when the coroutine ends, by return or by exception, so that a failed request
    // does not block the next press.
    const Subscription progress([this] { _isRequestInProgressFollow = false; });
    // The model changes when the transaction tells of it.
    if (Model->IsFollowingUser.Get()) {
        co_await _followService->UnfollowAsync(Model->Mid(), Model->UserName());
    } else {
        co_await _followService->FollowAsync(Model->Mid(), Model->UserName());
    }
}

void UserProfileServant::Like() {
    if (Model->IsLikingUser.Get()) return _alert.Pop(SocialTextKeys::AlreadyLiked);
    // Sets the flag checked above before the request starts, so a quick second press gets the
    // notice and sends nothing.
    Model->ApplyLike();
    _gameEventBus.OnLikeComplete();
    LikeAsync();
}

Task<> UserProfileServant::LikeAsync() {
    _isRequestInProgressLike = true;
    const Subscription progress([this] { _isRequestInProgressLike = false; });
    bool isLiked = false;
    try {
        isLiked = (co_await CommitAsync(_transactor, _socialApi.LikeVillageAsync(Model->Mid()))).Answer.Success();
    } catch (...) {
        // Takes the count back from, say, 4 to 3 before the error goes on to whoever awaits the
        // task.
        Model->CancelLike();
        throw;
    }
    if (isLiked) co_return _alert.Pop(Format(SocialTextKeys::LikeVillage, Model->UserName()));
    _alert.Pop(SocialTextKeys::AlertCannotLikeVillage);
    Model->CancelLike();
}

Task<> UserProfileServant::VisitAsync() {
    // The flag is set at loading, or by ApplyVisit when a VisitHomeCommand for this player
    // arrives.
    if (Model->IsVisitedUser.Get()) co_return;
    const auto [answer, commits] = co_await CommitAsync(_transactor, _socialApi.VisitHomeAsync(Model->Mid()));
    if (answer.Success()) _gameEventBus.OnFootprintComplete(Model->Mid());
}

}
