#include <algorithm>

#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// Whoever comes or likes again before that does not count.
constexpr Milliseconds pause = Seconds::_1Day;

using Encounters = google::protobuf::RepeatedPtrField<Saves::Encounter>;

// Null when it was too long ago.
const Saves::Encounter* FindRecent(const Encounters& encounters, const std::string& mid, UtcTime now) {
    for (const Saves::Encounter& encounter : encounters) {
        if (encounter.mid() == mid && UtcTime(encounter.timemillisec()) + pause > now) return &encounter;
    }
    return nullptr;
}

void Remember(Encounters& encounters, const std::string& mid, UtcTime now) {
    const auto gone = std::ranges::remove_if(encounters, [&](const auto& encounter) {
        return encounter.mid() == mid || !FindRecent(encounters, encounter.mid(), now);
    });
    encounters.erase(gone.begin(), gone.end());
    Saves::Encounter& encounter = *encounters.Add();
    encounter.set_mid(mid);
    encounter.set_timemillisec(now.GetValue());
}

const std::string& MidOf(const Caller& caller) { return caller.Player.world().simpleuserinfo().mid(); }

std::shared_ptr<const Saves::Player> Host(const Caller& caller, const std::string& mid) {
    auto host = caller.Players.Find(mid);
    if (!host) throw Refusal("SVR_ERROR_50003_NOT_EXIST_USER");
    return host;
}

void Visit(Caller& caller, const ProtoVisitHomeReq& request, ProtoVisitHomeRes& answer) {
    Host(caller, request.mid());
    if (FindRecent(caller.Player.visits(), request.mid(), caller.Now)) {
        throw Refusal("SVR_ERROR_53303_ALREADY_VISITED_HOME");
    }
    Remember(*caller.Player.mutable_visits(), request.mid(), caller.Now);
    if (request.mid() != MidOf(caller)) {
        caller.Players.Change(request.mid(), [](Saves::Player& host) {
            host.mutable_fame()->set_totalvisithomecount(host.fame().totalvisithomecount() + 1);
        });
    }
    answer.set_preventduplicateexpiretimemillisec((caller.Now + pause).GetValue());
}

void Like(Caller& caller, const ProtoLikeVillageReq& request, ProtoLikeVillageRes& answer) {
    Host(caller, request.targetmid());
    if (request.targetmid() == MidOf(caller)) throw Refusal("SVR_ERROR_51405_CANNOT_LIKE_OWN_VILLAGE");
    if (FindRecent(caller.Player.likes(), request.targetmid(), caller.Now)) {
        throw Refusal("SVR_ERROR_51406_ALREADY_LIKED_VILLAGE");
    }
    Remember(*caller.Player.mutable_likes(), request.targetmid(), caller.Now);
    caller.Players.Change(request.targetmid(), [](Saves::Player& host) {
        const int likes = host.fame().totalvillagelikecount() + 1;
        host.mutable_fame()->set_totalvillagelikecount(likes);
        host.mutable_world()->mutable_villagedetailinfo()->mutable_base()->set_totallikecount(likes);
    });
    answer.set_preventduplicateexpiretimemillisec((caller.Now + pause).GetValue());
}

// Each list has one entry for each player who was asked for, in the same order.
void ListUsers(Caller& caller, const ProtoGetUserInfoListReq& request, ProtoGetUserInfoListRes& answer) {
    for (const std::string& mid : request.midlist()) {
        const auto player = Host(caller, mid);
        for (const int kind : request.reqkindlist()) {
            if (kind == SimpleUser) *answer.add_simpleuserlist() = player->world().simpleuserinfo();
            if (kind == Mypo) *answer.add_usermypolist() = player->mypo();
            if (kind == HomeAddress) {
                answer.add_homeaddresslist()->set_villageid(player->world().villagedetailinfo().base().id());
            }
        }
    }
}

void ShowProfile(Caller& caller, const ProtoGetProfileInfoByTypeReq& request, ProtoGetProfileInfoByTypeRes& answer) {
    if (request.profiletype() != A) return;
    const auto host = Host(caller, request.targetmid());
    const ProtoSimpleUser& user = host->world().simpleuserinfo();
    ProtoProfileTypeA& profile = *answer.mutable_typea();
    profile.set_mid(user.mid());
    profile.set_username(user.name());
    profile.set_serialtag(user.serialtag());
    profile.set_creatorgrade(user.creatorgrade());
    profile.set_creatorexp(user.creatorexp());
    *profile.mutable_mypoappearance() = host->mypo().mypoappearance();
    profile.set_totalvisithomecount(host->fame().totalvisithomecount());
    profile.set_totalvillagelikecount(host->fame().totalvillagelikecount());
    profile.set_likethevillage(FindRecent(caller.Player.likes(), user.mid(), caller.Now));
    profile.mutable_homeaddress()->set_villageid(host->world().villagedetailinfo().base().id());
}

template <class Answer>
void Describe(const Saves::Encounter* encounter, Answer& answer) {
    if (!encounter) return;
    answer.set_preventduplicateexpiretimemillisec((UtcTime(encounter->timemillisec()) + pause).GetValue());
}

}

void AddVisits(CallTable& calls) {
    calls.On(Rpcs::VisitHome, Visit);
    calls.On(Rpcs::LikeVillage, Like);
    calls.On(Rpcs::GetUserInfoList, ListUsers);
    calls.On(Rpcs::GetProfileInfoByType, ShowProfile);
    calls.On(Rpcs::CheckVisitedHome, [](Caller& caller, const auto& request, auto& answer) {
        const auto* visit = FindRecent(caller.Player.visits(), request.targetmid(), caller.Now);
        answer.set_isvisited(visit);
        Describe(visit, answer);
    });
    calls.On(Rpcs::CheckLikedVillage, [](Caller& caller, const auto& request, auto& answer) {
        const auto* like = FindRecent(caller.Player.likes(), request.targetmid(), caller.Now);
        answer.set_isliked(like);
        Describe(like, answer);
    });
    calls.On(Rpcs::IsVisitableVillage, [](Caller& caller, const auto& request, auto& answer) {
        answer.set_isvisitable(caller.Players.Find(request.targetmid()) != nullptr);
    });
    calls.On(Rpcs::GetSocialLogSummary, [](Caller& caller, const auto& request, auto& answer) {
        if (request.mid() == MidOf(caller)) {
            answer = caller.Player.fame();
        } else if (const auto player = caller.Players.Find(request.mid())) {
            answer = player->fame();
        }
    });
}

}
