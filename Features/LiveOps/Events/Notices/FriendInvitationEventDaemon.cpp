/*
 * Fetches the friend invitation info through the social API and hands the call to CommitAsync
 * together with the transactor. Construction starts the first request, and each opening of the
 * event panel another. A failed answer is only logged, with no retry before the next opening.
 */
#include "Features/LiveOps/Events/Notices/FriendInvitationEventDaemon.h"

#include "Engine/Core/Log.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/SocialApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

FriendInvitationEventDaemon::FriendInvitationEventDaemon(Network::ISocialApi& socialApi, Transactor& transactor,
                                                         GameEventBus& gameEvents)
    : _socialApi(socialApi), _transactor(transactor) {
    _opening = gameEvents.OnEventPanelOpen.Subscribe([this] { Refresh(); });
    Refresh();
}

Task<> FriendInvitationEventDaemon::RefreshAsync() {
    const auto [answer, commits] = co_await CommitAsync(_transactor, _socialApi.GetFriendInviteEventInfoAsync());
    // What is known stays until the next time.
    if (answer.Failed()) Log::Warning("[FriendInvitationEventDaemon] The invitations cannot be had now.");
}

}
