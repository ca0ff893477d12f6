/*
 * Lets players follow each other and lists who follows whom. Each bond is saved twice, among the
 * follows of one player and the followers of the other, so following and unfollowing change both
 * records and have Follows::Count run on each. Lists are read from the back, page by page, with a
 * marker that counts what is left.
 */
#include <algorithm>

#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Core/Text.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Encounters.h"
#include "Server/Players/Fame.h"
#include "Server/Players/Follows.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Players/Profiles.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// Caps the rows that a client may ask for in one go.
constexpr int longestFollowPage = 100;

// The player may have done so on another device.
void Follow(Caller& caller, const ProtoFollowReq& request, ProtoFollowRes& answer) {
    const std::string& mid = request.targetmid();
    // Set before the first way out, so that somebody who follows already gets the right count too.
    // It is set again at the end, when the list has grown.
    answer.set_sendfollowcount(caller.Player.follows_size());
    if (Encounters::Find(caller.Player.follows(), mid)) return;
    if (mid == caller.Mid) throw Refusal();
    const auto target = caller.Players.Find(mid);
    const auto& most = caller.Rules.Get<Data::GeneralSettings>().FollowUser;
    if (!target) throw Refusal("SVR_ERROR_53305_CANNOT_FOLLOW_UNREGISTERED_USER");
    if (caller.Player.follows_size() >= most.SendFollowMax) throw Refusal("SVR_ERROR_53301_REACHED_FOLLOW_SEND_MAX");
    // The limits of both sides are checked before anything is written, so a refusal leaves neither
    // record half changed.
    if (target->followers_size() >= most.ReceiveFollowMax) {
        throw Refusal("SVR_ERROR_53302_TARGET_USER_HAS_MAX_FOLLOWER");
    }
    Encounters::Add(*caller.Player.mutable_follows(), mid, caller.Now);
    Follows::Count(caller.Player);
    caller.Players.Change(mid, [&](Saves::Player& other) {
        Encounters::Add(*other.mutable_followers(), caller.Mid, caller.Now);
        Follows::Count(other);
        // Whoever follows on and off is told of once in a while.
        if (!Fame::HasTold(caller, other, Data::SocialEventType::FollowMe)) {
            Fame::Tell(caller, other, Data::SocialEventType::FollowMe);
        }
    });
    answer.set_sendfollowcount(caller.Player.follows_size());
}

void Unfollow(Caller& caller, const ProtoUnfollowReq& request, ProtoUnfollowRes& answer) {
    answer.set_sendfollowcount(caller.Player.follows_size());
    // Not following is no error; the answer then holds the unchanged count.
    if (!Encounters::Find(caller.Player.follows(), request.targetmid())) return;
    Encounters::Remove(*caller.Player.mutable_follows(), request.targetmid());
    Follows::Count(caller.Player);
    caller.Players.Change(request.targetmid(), [&](Saves::Player& other) {
        Encounters::Remove(*other.mutable_followers(), caller.Mid);
        Follows::Count(other);
    });
    answer.set_sendfollowcount(caller.Player.follows_size());
}

// The newest come first, and whoever is gone is left out. Gives the place of the next one.
template <class Profile, class Profiles>
int AddPage(Caller& caller, const Encounters::List& all, int next, int count, Profiles& profiles) {
    // Counts from the newest, so with 10 entries next 0 reads place 9. Players who are gone move
    // next on without filling a row, and the page still gets its full count if enough others
    // remain.
    for (; next < all.size() && profiles.profilelist_size() < count; ++next) {
        const auto player = caller.Players.Find(all[all.size() - 1 - next].mid());
        if (player) *profiles.add_profilelist() = ProfileOf<Profile>(caller, *player);
    }
    return next;
}

// A page ends with how many are left, unless it is the last. So it does not matter who comes and goes before them.
void ListFollows(Caller& caller, const ProtoGetFollowUserListReq& request, ProtoGetFollowUserListRes& answer) {
    const auto owner = Fame::Player(caller, request.targetmid());
    const auto& all = request.followkind() == SEND ? owner->follows() : owner->followers();
    // The marker tells how many entries are left. With 250 entries and a marker of 150, the first
    // 100 are skipped; if 5 more have joined since, 105 are skipped and the page begins at the
    // same entry. A marker that is no number starts from the newest, and clamping keeps others
    // within the list.
    const int first = all.size() - std::clamp(ParseInt(request.orderid()).value_or(all.size()), 0, all.size());
    const int count = std::clamp(request.rowcount(), 0, longestFollowPage);
    const int next = request.followkind() == SEND
                         ? AddPage<ProtoProfileTypeB>(caller, all, first, count, *answer.mutable_typeb())
                         : AddPage<ProtoProfileTypeC>(caller, all, first, count, *answer.mutable_typec());
    // Left unset once the end is reached, which tells the client that no page follows.
    if (next < all.size()) answer.set_orderid(std::to_string(all.size() - next));
}

void AddFollows(CallTable& calls) {
    calls.On(Rpcs::Follow, Follow);
    calls.On(Rpcs::Unfollow, Unfollow);
    calls.On(Rpcs::GetFollowUserList, ListFollows);
    calls.On(Rpcs::CheckSendFollow, [](Caller& caller, const auto& request, auto& answer) {
        answer.set_isfollowingtheuser(Encounters::Find(caller.Player.follows(), request.mid()) != nullptr);
    });
    calls.On(Rpcs::GetFollowCountInfo, [](Caller& caller, const auto& request, auto& answer) {
        const auto player = Fame::Player(caller, request.targetmid());
        answer.set_sendfollowcount(player->follows_size());
        answer.set_receivefollowcount(player->followers_size());
    });
}

const RegisterCalls registeredFollows(&AddFollows);

}

}
