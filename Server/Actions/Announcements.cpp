/*
 * Answers for rolling notices, and lets a neighbor like or vote for the player's village when the
 * game asks for it. The three bot rpcs share one handler made by LetNeighborThinkOf, which differs
 * only in the deed and in the notification that sets the pause. The player's social log is the
 * only memory of earlier deeds here.
 */
#include <algorithm>

#include "Data/Tables/Interface/PushNotificationTable.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Announcements.h"
#include "Server/Players/Neighbors.h"

// What calls players back to the game, or interrupts them there.
namespace Nimb::Server {

using namespace Protocol;
using Data::SocialEventType;

namespace {

// Several log types can stand for one deed, so the latest entry over all of them counts. Without
// any entry the default UtcTime is returned.
UtcTime LastTimeOf(const Caller& caller, SocialEventType deed) {
    UtcTime last;
    for (const Data::SocialLogTypeInfo& type : caller.Rules.Get<Data::SocialLogTypeTable>()) {
        if (type.SocialEventType != deed) continue;
        for (const ProtoSocialLog2& log : caller.Player.sociallog()) {
            if (log.sociallogtypekey() == type.Key.Text()) last = std::max(last, UtcTime(log.createunixtime()));
        }
    }
    return last;
}

// Notifications promise it, and come no more often than this.
auto LetNeighborThinkOf(SocialEventType deed, LocalPushNotificationType notification) {
    return [=](Caller& caller, const auto&, auto&) {
        const Seconds pause = caller.Rules.Get<Data::PushNotificationTable>()[notification].PushNotificationMinSec;
        // With a pause of 3600 seconds and a last deed at 10000, nothing happens before 13600. A
        // call that comes too early is not refused, it just has no effect.
        if (LastTimeOf(caller, deed).After(pause) <= caller.Now) Neighbors::ThinkOf(caller, deed);
    };
}

void AddAnnouncements(CallTable& calls) {
    using enum LocalPushNotificationType;
    calls.On(Rpcs::GetRollingNotices, [](Caller& caller, const auto&, auto& answer) {
        answer = Announcements::Current(caller.Players, caller.Now);
    });
    calls.On(Rpcs::SocialBotLikeVillage, LetNeighborThinkOf(SocialEventType::LikeMyCity, Push_VillageLike));
    calls.On(Rpcs::SocialBotVoteCityRating,
             LetNeighborThinkOf(SocialEventType::TopCitySelectedInCityRating, Push_CityRatingVote));
    calls.On(Rpcs::SocialBotLikeBlueprint, LetNeighborThinkOf(SocialEventType::LikeMyBlueprint, Push_BlueprintLike));
}

const RegisterCalls registeredAnnouncements(&AddAnnouncements);

}

}
