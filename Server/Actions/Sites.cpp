/*
 * Handles the work of cleaning robots on village sites and in restricted areas, along with buying
 * robots, cutting their work short and unlocking groups of sites. Work comes in two calls: the
 * start takes the price and sends an idle robot off, and the finish frees the robot, updates the
 * site flags and hands out rewards. What a site costs, takes and gives comes from the prop that
 * stands on it. The robots live in the player's world data and the site flags in the village, and
 * both outlast a single call.
 */
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Tables/Village/LandPriceTables.h"
#include "Data/Tables/Village/ResourcePropTables.h"
#include "Data/Tables/Village/SiteGroupTable.h"
#include "Data/Tables/Village/TimePriceTables.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Land.h"
#include "Server/Players/Robots.h"
#include "Server/Players/SiteFlags.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// Deeds are kept apart by the key of the prop, passed on as text.
void CountProp(Caller& caller, const SiteLayout& site) {
    Deeds::Count(caller, PlayEventType::CollectResourceProp, 1, site.PropKey.ToString());
}

// This one goes by the prop's group and into the lasting count. It is called where a prop's reward
// is handed out, so the mere cleaning of a site does not add to it.
void CountCollected(Caller& caller, const SiteLayout& site) {
    const auto group = caller.Rules.Get<Data::ResourcePropGroupTable>().GetGroupKey(site.PropKey);
    Deeds::CountForever(caller, PlayEventType::GetResourcePropGroupKey, 1, group.ToString());
}

void Clean(Caller& caller, VillageSiteIndex site) {
    SiteFlags::SetCleaned(caller.Village(), site);
    Deeds::Count(caller, PlayEventType::ClearSiteCount);
}

// What stands on a site is collected first, and then the site is cleaned.
void StartWork(Caller& caller, const ProtoStartWorkResourceSiteReq& request, ProtoStartWorkResourceSiteRes& answer) {
    const Land land(caller);
    const SiteLayout& site = land.Site(VillageSiteIndex(request.siteindex()));
    const auto& prop = land.PropOn(site);
    // The collected count decides which of the two kinds of work this is, and with it both the
    // price and the duration below. FinishWork asks the same question of the same count, so the
    // count must stay as it is while the robot works.
    const bool isCollected = prop.IsCleanEnable(SiteFlags::CollectedCount(caller.Village(), site.Index));
    // The row for cleaning depends on how many chunks the player owns, so the price and time of
    // cleaning may differ as the village grows.
    const auto& cleaning = caller.Rules.Get<Data::SiteCleanPriceTable>().Get(land.CountOwnedChunks());

    Belongings belongings(caller);
    belongings.Pay(isCollected ? cleaning.PriceItems : prop.PriceItems);
    ProtoCleanRobot& robot = Robots::FindIdleFor(caller.Player, SiteClean, request.siteindex());
    Robots::Start(robot, SiteClean, request.siteindex(), caller.Now,
                  land.Shorten(isCollected ? cleaning.CleanTimeSec : prop.CollectTimeSec));
    *answer.mutable_cleanrobot() = robot;
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

void FinishWork(Caller& caller, const ProtoFinishWorkResourceSiteReq& request, ProtoFinishWorkResourceSiteRes& answer) {
    const Land land(caller);
    const SiteLayout& site = land.Site(VillageSiteIndex(request.siteindex()));
    // The robot is found by its kind of work and its site, as the request names no robot.
    ProtoCleanRobot& robot = Robots::FindAtWork(caller.Player, SiteClean, request.siteindex());
    // The id is read before the robot is handed to Finish, and the answer needs nothing else of
    // it.
    answer.set_cleanrobotid(robot.robotid());
    Robots::Finish(robot, caller.Now);

    const auto& prop = land.PropOn(site);
    // Read once, before anything changes, because both the choice of branch and the new count rest
    // on it.
    const int collected = SiteFlags::CollectedCount(caller.Village(), site.Index);
    // This deed counts in both cases below, for collecting as well as for cleaning.
    CountProp(caller, site);
    Belongings belongings(caller);
    ProtoSiteCleanInfo& info = *answer.mutable_sitecleaninfo();
    info.set_siteindex(request.siteindex());
    // Cleaning brings no items and leaves the count alone. Otherwise the reward is given and the
    // count goes up by one: from 1 it becomes 2, both in the village and in the answer. Once the
    // new count satisfies IsCleanEnable, the next work on this site cleans it.
    if (prop.IsCleanEnable(collected)) {
        Clean(caller, site.Index);
        info.set_iscleaned(true);
    } else {
        belongings.Receive(prop.RewardItems);
        SiteFlags::SetCollectedCount(caller.Village(), site.Index, collected + 1);
        info.set_collectingcount(collected + 1);
        CountCollected(caller, site);
    }
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

void StartArea(Caller& caller, const ProtoStartWorkRestrictAreaReq& request, ProtoStartWorkRestrictAreaRes& answer) {
    const Land land(caller);
    // Price and duration come from the prop on the area's core site alone, however many sites the
    // area has.
    const auto& prop = land.PropOn(land.CoreOf(RestrictAreaKey(request.restrictareakey())));
    Belongings belongings(caller);
    belongings.Pay(prop.PriceItems);
    ProtoCleanRobot& robot = Robots::FindIdleFor(caller.Player, RestrictAreaClean, request.restrictareakey());
    // The area key stands where StartWork passes a site index. The work type tells the two apart,
    // so FinishArea must look for the robot with the same type.
    Robots::Start(robot, RestrictAreaClean, request.restrictareakey(), caller.Now, land.Shorten(prop.CollectTimeSec));
    *answer.mutable_cleanrobot() = robot;
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

// The whole area is restored at once.
void FinishArea(Caller& caller, const ProtoFinishWorkRestrictAreaReq& request, ProtoFinishWorkRestrictAreaRes& answer) {
    const Land land(caller);
    const RestrictAreaKey area(request.restrictareakey());
    const SiteLayout& core = land.CoreOf(area);
    ProtoCleanRobot& robot = Robots::FindAtWork(caller.Player, RestrictAreaClean, request.restrictareakey());
    answer.set_cleanrobotid(robot.robotid());
    Robots::Finish(robot, caller.Now);

    // Clean runs for each site, so an area of four sites counts four cleared sites. The prop, its
    // group and the reward follow once, for the core.
    for (const VillageSiteIndex site : land.Areas().GetRestrictSiteIndices(area)) {
        Clean(caller, site);
        answer.add_ownedsiteindexes(site.GetValue());
    }
    CountProp(caller, core);
    CountCollected(caller, core);
    Belongings belongings(caller);
    belongings.Receive(land.PropOn(core).RewardItems);
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

void CompleteAtOnce(Caller& caller, const ProtoCompleteImmediatelyCleanRobotReq& request,
                    ProtoCompleteImmediatelyCleanRobotRes& answer) {
    ProtoCleanRobot& robot = Robots::Find(caller.Player, request.robotid());
    // An idle robot has no work left that could be paid off.
    if (robot.worktype() == Idle) throw Refusal();
    // Work that is already over must not yield a negative time. If it ended at 5000 and it is now
    // 7000, the difference of -2000 becomes 0.
    const Milliseconds left = Milliseconds::Max(UtcTime(robot.completetimemillisec()) - caller.Now, Milliseconds(0));
    const auto& prices = caller.Rules.Get<Data::CleanRobotTimePriceTable>();
    Belongings belongings(caller);
    // Change adds its amount, hence the minus sign before the price.
    belongings.Change(ProtoCurrencyType::Crystal, -prices.CalculateTimePrice(left.FloorToSeconds()).GetValue());
    // Only the end is moved to now. The robot stays at work, and the rewards and flags still wait
    // for FinishWork or FinishArea.
    robot.set_completetimemillisec(caller.Now.GetValue());
    *answer.mutable_cleanrobot() = robot;
    *answer.mutable_crystalupdateres() = belongings.ChangeOf(ProtoCurrencyType::Crystal);
}

void UseTickets(Caller& caller, const ProtoUseTimeTicketForCleanRobotReq& request,
                ProtoUseTimeTicketForCleanRobotRes& answer) {
    ProtoCleanRobot& robot = Robots::Find(caller.Player, request.cleanrobotid());
    const auto* ticket =
        caller.Rules.Get<Data::FunctionalItemTable>().TryGet(FunctionalItemKey(request.timeticketitemkey()));
    // A key missing from the table gives a null pointer, which the first half of the test catches
    // before the group is read.
    const bool isTicket = ticket && ticket->DefinitionGroup == FunctionalDefinitionGroup::TimeTicket;
    // An amount below 1 has to be refused: it is negated further down, so -3 would add three
    // tickets and lengthen the work.
    if (!isTicket || request.amount() < 1 || robot.worktype() == Idle) throw Refusal();
    // The tickets are the one thing changed through this object, which is why the answer can take
    // the first entry of the functional items.
    Belongings belongings(caller);
    belongings.Change(FUNCTIONAL, request.timeticketitemkey(), -request.amount());
    // Two tickets of 300 seconds save 600000 milliseconds. The factor on the left is 64 bits wide,
    // so the product is, too.
    const std::int64_t saved = Milliseconds(ticket->GetDecreaseSeconds()).GetValue() * request.amount();
    // Start and end move back by the same span, so the length of the work stays as it was and it
    // merely seems to have begun earlier. The end may come to lie in the past.
    robot.set_starttimemillisec(robot.starttimemillisec() - saved);
    robot.set_completetimemillisec(robot.completetimemillisec() - saved);
    answer.set_cleanrobotid(robot.robotid());
    answer.set_cleanrobotworkstarttimemillisec(robot.starttimemillisec());
    answer.set_cleanrobotworkcompletetimemillisec(robot.completetimemillisec());
    *answer.mutable_timeticketupdateresult() = belongings.Changes().functionalitemupdateresults(0);
}

void UnlockGroup(Caller& caller, SiteGroupIndex group) {
    // Throws for a group that there is not.
    const auto& levels = caller.Rules.Get<Data::SiteGroupTable>();
    const VillageLayoutName layout(caller.Village().base().layoutname());
    const Level level(caller.Player.world().simpleuserinfo().homelevel());
    // Whether a group is locked depends on the village's layout and on the player's home level,
    // both taken from the saved data and not from the request.
    if (levels[layout].IsLocked(group, level)) throw Refusal();
    // The mask is added with a bitwise or, so groups unlocked earlier stay unlocked and a repeated
    // call changes nothing. Flags of 5 and a mask of 2 give 7.
    caller.Village().set_unlockedsitegroupflags(caller.Village().unlockedsitegroupflags() | group.ToMask());
}

void BuyRobot(Caller& caller, const ProtoBuyCleanRobotReq& request, ProtoBuyCleanRobotRes& answer) {
    auto& robots = *caller.Player.mutable_world()->mutable_cleanrobots();
    // The client chooses the id of the new robot. Robots are looked up by id, so a second one with
    // the same id must not come in.
    for (const ProtoCleanRobot& robot : robots) {
        if (robot.robotid() == request.cleanrobotid()) throw Refusal();
    }
    // With a maximum of 3, a player who has two robots may buy another, and one who has three may
    // not.
    if (robots.size() >= caller.Rules.Get<Data::GeneralSettings>().CleanRobotMaxCount) throw Refusal();
    const auto& items = caller.Rules.Get<Data::FunctionalItemTable>();
    const auto kit = items.GetRepresentativeItemKey(FunctionalDefinitionGroup::CleanRobotKit);
    Belongings belongings(caller);
    // The kit is taken before the robot is added. As the only change here, it is also the first
    // entry that the answer reads.
    belongings.Change(FUNCTIONAL, kit.GetValue(), -1);
    // Just the id is set. The other fields keep their protobuf defaults until the robot is given
    // work.
    robots.Add()->set_robotid(request.cleanrobotid());
    answer.mutable_cleanrobot()->set_robotid(request.cleanrobotid());
    *answer.mutable_cleanrobotkitupdateresult() = belongings.Changes().functionalitemupdateresults(0);
}

void AddSites(CallTable& calls) {
    calls.On(Rpcs::StartWorkResourceSite, StartWork);
    calls.On(Rpcs::FinishWorkResourceSite, FinishWork);
    calls.On(Rpcs::StartWorkRestrictArea, StartArea);
    calls.On(Rpcs::FinishWorkRestrictArea, FinishArea);
    calls.On(Rpcs::CompleteImmediatelyCleanRobot, CompleteAtOnce);
    calls.On(Rpcs::UseTimeTicketForCleanRobot, UseTickets);
    calls.On(Rpcs::BuyCleanRobot, BuyRobot);
    // The answer stays empty, as the call either succeeds or throws.
    calls.On(Rpcs::UnlockSiteGroup, [](Caller& caller, const auto& request, auto&) {
        UnlockGroup(caller, SiteGroupIndex(request.sitegroupindex()));
    });
}

const RegisterCalls registeredSites(&AddSites);

}

}
