#include "Server/Players/Moments.h"

#include <algorithm>

#include "Saves.pb.h"

namespace Nimb::Server::Moments {

using namespace Protocol;

namespace {

// What belongs to the next day is written down a minute early.
constexpr Seconds tolerance{60};

template <class Message>
using Getter = std::int64_t (Message::*)() const;
template <class Message>
using Setter = void (Message::*)(std::int64_t);

class Past {
public:
    explicit Past(UtcTime now) : _now(now.GetValue()), _latest((now + tolerance).GetValue()) {}

    std::int64_t Of(std::int64_t time) const { return time > _latest ? _now : time; }
    template <class Message>
    void Settle(Message& message, Getter<Message> get, Setter<Message> set) const {
        if ((message.*get)() > _latest) (message.*set)(_now);
    }
    template <class Messages, class Message = typename Messages::value_type>
    void SettleAll(Messages& messages, Getter<Message> get, Setter<Message> set) const {
        for (Message& message : messages) Settle(message, get, set);
    }
    // It goes on for as long as it would have taken.
    void Settle(ProtoCleanRobot& robot) const {
        const std::int64_t ahead = robot.starttimemillisec() - Of(robot.starttimemillisec());
        robot.set_starttimemillisec(robot.starttimemillisec() - ahead);
        robot.set_completetimemillisec(robot.completetimemillisec() - ahead);
    }

private:
    std::int64_t _now, _latest;
};

}

void LeaveTheFuture(Saves::Player& player, UtcTime now) {
    using Player = Saves::Player;
    const Past past(now);
    for (ProtoCleanRobot& robot : *player.mutable_world()->mutable_cleanrobots()) past.Settle(robot);
    for (std::int64_t& time : *player.mutable_gifttimes()) time = past.Of(time);
    past.SettleAll(*player.mutable_world()->mutable_timecurrencyinfos(), &ProtoTimeCurrencyInfo::lastupdatetimemillisec,
                   &ProtoTimeCurrencyInfo::set_lastupdatetimemillisec);
    past.SettleAll(*player.mutable_purchases(), &ProtoItemStoreLimitedBuyLog::buyunixtimemillisec,
                   &ProtoItemStoreLimitedBuyLog::set_buyunixtimemillisec);
    past.SettleAll(*player.mutable_packagepurchases(), &ProtoPackagePurchaseInfo::lastpurchasetimemillisec,
                   &ProtoPackagePurchaseInfo::set_lastpurchasetimemillisec);
    past.SettleAll(*player.mutable_payments()->mutable_deals(),
                   &ProtoPeriodicPurchaseInfo::lastdailyrewardreceivedtimemillisec,
                   &ProtoPeriodicPurchaseInfo::set_lastdailyrewardreceivedtimemillisec);
    past.SettleAll(*player.mutable_blockmachines(), &ProtoGachaSpecialBlockMachineInfo::lastgachatime,
                   &ProtoGachaSpecialBlockMachineInfo::set_lastgachatime);
    past.SettleAll(*player.mutable_liveops()->mutable_attendances(), &ProtoAttendanceEventInfo::lastattendancetime,
                   &ProtoAttendanceEventInfo::set_lastattendancetime);
    for (auto* encounters : {player.mutable_visits(), player.mutable_likes()}) {
        past.SettleAll(*encounters, &Saves::Encounter::timemillisec, &Saves::Encounter::set_timemillisec);
    }
    past.SettleAll(*player.mutable_sociallog(), &ProtoSocialLog2::createunixtime, &ProtoSocialLog2::set_createunixtime);
    past.Settle(*player.mutable_misc(), &ProtoMiscInfos::lastresidencecollecttimemillisec,
                &ProtoMiscInfos::set_lastresidencecollecttimemillisec);
    past.Settle(*player.mutable_dailymissions(), &ProtoGetDailyMission3InfoRes::createunixtimemillisec,
                &ProtoGetDailyMission3InfoRes::set_createunixtimemillisec);
    past.Settle(*player.mutable_ratings(), &ProtoGetCityRatingInfos2Res::lastresettime,
                &ProtoGetCityRatingInfos2Res::set_lastresettime);
    past.Settle(*player.mutable_otherplayers(), &Saves::OtherPlayers::tourofferstimemillisec,
                &Saves::OtherPlayers::set_tourofferstimemillisec);
    past.Settle(*player.mutable_mail(), &Saves::Mail::lastadvertisementmillisec,
                &Saves::Mail::set_lastadvertisementmillisec);
    past.Settle(player, &Player::lasthelpskip, &Player::set_lasthelpskip);
    past.Settle(player, &Player::lasttimecurrencypurchase, &Player::set_lasttimecurrencypurchase);
}

}
