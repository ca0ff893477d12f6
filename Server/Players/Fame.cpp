/*
 * Shows players to each other and records what they do to each other. Player, UserInfo and
 * LicenseOf gather what is shown, while the Count functions raise a total in the other player's
 * save and then leave a line in its social log through Tell. They change the save that they are
 * handed and do not write it to the store themselves.
 */
#include "Server/Players/Fame.h"

#include <algorithm>

#include "Saves.pb.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Encounters.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server::Fame {

using namespace Protocol;

namespace {

constexpr int keptLogs = 50;

}

// The caller gets a copy of their own save, so changes made after this call do not show in it.
std::shared_ptr<const Saves::Player> Player(const Caller& caller, const std::string& mid) {
    // What the caller has just changed is not in the store yet.
    if (mid == caller.Mid) return std::make_shared<Saves::Player>(caller.Player);
    auto player = caller.Players.Find(mid);
    if (!player) throw Refusal("SVR_ERROR_50003_NOT_EXIST_USER");
    return player;
}

ProtoUserInfo UserInfo(const Saves::Player& player) {
    ProtoUserInfo info;
    *info.mutable_simpleuser() = player.world().simpleuserinfo();
    *info.mutable_mypoappearance() = player.mypo().mypoappearance();
    info.mutable_homeaddress()->set_villageid(player.world().villagedetailinfo().base().id());
    return info;
}

ProtoCreatorLicenseInfo LicenseOf(const Caller& caller, const Saves::Player& creator) {
    ProtoCreatorLicenseInfo license;
    *license.mutable_userinfo() = UserInfo(creator);
    int likes = 0;
    // Likes are summed anew at each call, from the blueprints that the store gives for this maker.
    // Sales come from a running total in the save instead.
    for (const Saves::Blueprint& blueprint : caller.Players.BlueprintsOf(creator.world().simpleuserinfo().mid())) {
        likes += blueprint.info().simpleblueprintinfo().likecount();
    }
    license.set_accumulatedreceivedblueprintlikecount(likes);
    // Those of deleted blueprints count on.
    license.set_accumulatedblueprintsellcount(creator.fame().totalblueprintsellcount());
    return license;
}

// Writes a line of the first log type that belongs to the event, and nothing when the table has
// none.
void Tell(const Caller& caller, Saves::Player& other, Data::SocialEventType event) {
    for (const Data::SocialLogTypeInfo& type : caller.Rules.Get<Data::SocialLogTypeTable>()) {
        if (type.SocialEventType != event) continue;
        auto& logs = *other.mutable_sociallog();
        // New lines go to the end, so the first is the oldest. With 50 lines it makes room for the
        // new one, and the size stays 50.
        if (logs.size() == keptLogs) logs.DeleteSubrange(0, 1);
        ProtoSocialLog2& log = *logs.Add();
        log.set_sociallogtypekey(type.Key.Text());
        log.set_sendermid(caller.Mid);
        log.set_createunixtime(caller.Now.GetValue());
        return;
    }
}

// Searches the other's log for a line from the caller less than one Pause old. Any log type of the
// event will do, not just the first, which Tell uses. Only lines still kept can be found: once 50
// newer ones have pushed a line out, this gives false even within the day.
bool HasTold(const Caller& caller, const Saves::Player& other, Data::SocialEventType event) {
    const auto& types = caller.Rules.Get<Data::SocialLogTypeTable>();
    return std::ranges::any_of(other.sociallog(), [&](const ProtoSocialLog2& log) {
        const bool isLate = caller.Now - UtcTime(log.createunixtime()) >= Encounters::Pause;
        return log.sendermid() == caller.Mid && !isLate &&
               std::ranges::any_of(types, [&](const Data::SocialLogTypeInfo& type) {
                   return type.SocialEventType == event && type.Key.Text() == log.sociallogtypekey();
               });
    });
}

void CountVisit(const Caller& guest, Saves::Player& host) {
    host.mutable_fame()->set_totalvisithomecount(host.fame().totalvisithomecount() + 1);
    Tell(guest, host, Data::SocialEventType::VisitMyCity);
}

// Counts at every call; whether a repeated like should count is for whoever calls to settle
// beforehand.
void CountLike(const Caller& fan, Saves::Player& host) {
    const int likes = host.fame().totalvillagelikecount() + 1;
    host.mutable_fame()->set_totalvillagelikecount(likes);
    // The village shows its own copy of the total, which has to be set together with the one in
    // the fame.
    host.mutable_world()->mutable_villagedetailinfo()->mutable_base()->set_totallikecount(likes);
    Tell(fan, host, Data::SocialEventType::LikeMyCity);
}

void CountSale(const Caller& buyer, Saves::Player& maker) {
    maker.mutable_fame()->set_totalblueprintsellcount(maker.fame().totalblueprintsellcount() + 1);
    Tell(buyer, maker, Data::SocialEventType::BuyMyBlueprint);
}

}
