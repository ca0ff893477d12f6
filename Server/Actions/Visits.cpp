/*
 * Lets players visit and like the villages of others, and answers questions about these
 * encounters, fame and the social log. A visit or a like is first checked against the caller's own
 * list of recent encounters, then remembered there, then counted in the host's fame and in the
 * caller's deeds. The pause in Encounters sets when the same village may be visited or liked
 * again. The remaining calls report on this data without adding encounters.
 */
#include <algorithm>

#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Encounters.h"
#include "Server/Players/Fame.h"
#include "Server/Players/Neighbors.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// Old entries are dropped with each new one, which keeps the list from growing without end.
void Remember(Encounters::List& encounters, const std::string& mid, UtcTime now) {
    Encounters::RemoveOld(encounters, now);
    Encounters::Add(encounters, mid, now);
}

void Visit(Caller& caller, const ProtoVisitHomeReq& request, ProtoVisitHomeRes& answer) {
    // A host may leave for good while his guest is on the way, who then counts no visit either.
    const bool hasLeft = !caller.Players.Find(request.mid());
    // A host who is gone and a visit made too recently give the same error, so the client needs to
    // handle just one.
    if (hasLeft || Encounters::FindRecent(caller.Player.visits(), request.mid(), caller.Now)) {
        throw Refusal("SVR_ERROR_53303_ALREADY_VISITED_HOME");
    }
    Remember(*caller.Player.mutable_visits(), request.mid(), caller.Now);
    // A visit to one's own home is remembered and counts as a deed, but adds nothing to one's own
    // fame.
    if (request.mid() != caller.Mid) {
        caller.Players.Change(request.mid(), [&](Saves::Player& host) { Fame::CountVisit(caller, host); });
    }
    // The same sum of time and pause comes out of Describe later, from the stored encounter, so
    // both calls name the same moment.
    answer.set_preventduplicateexpiretimemillisec((caller.Now + Encounters::Pause).GetValue());
    Deeds::Count(caller, PlayEventType::CityRatingVisitStampCount);
}

void Like(Caller& caller, const ProtoLikeVillageReq& request, ProtoLikeVillageRes& answer) {
    // The order of the checks decides the error: a missing village first, then one's own, then a
    // repeated like. Nothing is remembered until all three have passed.
    if (!caller.Players.Find(request.targetmid())) {
        throw Refusal("SVR_ERROR_51407_CANNOT_LIKE_UNREGISTERED_USER_VILLAGE");
    }
    if (request.targetmid() == caller.Mid) throw Refusal("SVR_ERROR_51405_CANNOT_LIKE_OWN_VILLAGE");
    if (Encounters::FindRecent(caller.Player.likes(), request.targetmid(), caller.Now)) {
        throw Refusal("SVR_ERROR_51406_ALREADY_LIKED_VILLAGE");
    }
    Remember(*caller.Player.mutable_likes(), request.targetmid(), caller.Now);
    caller.Players.Change(request.targetmid(), [&](Saves::Player& host) { Fame::CountLike(caller, host); });
    answer.set_preventduplicateexpiretimemillisec((caller.Now + Encounters::Pause).GetValue());
    // A like is counted twice over, once as an ordinary deed and once in the lasting count.
    Deeds::Count(caller, PlayEventType::LikeVillage);
    Deeds::CountForever(caller, PlayEventType::SendVillageLikeCount);
}

template <class Answer>
void Describe(const Saves::Encounter* encounter, Answer& answer) {
    // Without a recent encounter the time stays unset, so the client sees no pause.
    if (!encounter) return;
    answer.set_preventduplicateexpiretimemillisec((UtcTime(encounter->timemillisec()) + Encounters::Pause).GetValue());
}

void AddVisits(CallTable& calls) {
    calls.On(Rpcs::VisitHome, Visit);
    calls.On(Rpcs::LikeVillage, Like);
    calls.On(Rpcs::CheckVisitedHome, [](Caller& caller, const auto& request, auto& answer) {
        const auto* visit = Encounters::FindRecent(caller.Player.visits(), request.targetmid(), caller.Now);
        // The pointer turns into a bool here: null means no recent visit.
        answer.set_isvisited(visit);
        Describe(visit, answer);
    });
    calls.On(Rpcs::CheckLikedVillage, [](Caller& caller, const auto& request, auto& answer) {
        const auto* like = Encounters::FindRecent(caller.Player.likes(), request.targetmid(), caller.Now);
        answer.set_isliked(like);
        Describe(like, answer);
    });
    calls.On(Rpcs::IsVisitableVillage, [](Caller& caller, const auto& request, auto& answer) {
        answer.set_isvisitable(caller.Players.Find(request.targetmid()) != nullptr);
    });
    calls.On(Rpcs::GetSocialLogSummary, [](Caller& caller, const auto& request, auto& answer) {
        // Catching up may touch what is read next, so it goes first here and in the call for the
        // whole log.
        Neighbors::CatchUp(caller);
        // The caller passes without a search for his own id. For an unknown player the answer
        // stays empty instead of being refused.
        if (request.mid() == caller.Mid || caller.Players.Find(request.mid())) {
            answer = Fame::Player(caller, request.mid())->fame();
        }
    });
    // The newest come first.
    calls.On(Rpcs::GetSocialLog2List, [](Caller& caller, const auto&, auto& answer) {
        Neighbors::CatchUp(caller);
        *answer.mutable_socialloglist() = caller.Player.sociallog();
        // Only the copy in the answer is turned around. The saved log keeps its order, with the
        // newest at the end.
        std::ranges::reverse(*answer.mutable_socialloglist());
    });
}

const RegisterCalls registeredVisits(&AddVisits);

}

}
