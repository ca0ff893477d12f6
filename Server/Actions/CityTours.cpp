/*
 * Runs tours through other players' villages, from the daily offers to the boxes and Pipos found
 * on the way and the end of the tour. The player's save holds one tour at a time, where an empty
 * host id means none, and beside it the offers of the day, each with a mark for being over.
 * StartTour fixes what can be found and takes the ticket, TakeBox and TakePipo hand out the finds,
 * and EndTour reports them and clears the tour. A tour is counted as complete with its last find,
 * or else when the player discards it.
 */
#include <algorithm>
#include <random>

#include "Base/Records/QuestKeys.h"
#include "Data/Tables/Cities/CityTourTables.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Tables/Pipos/PerkPipoDetailInfo.h"
#include "Data/Tables/Pipos/PerkPipoSettings.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/Json.h"
#include "Server/Actions/Actions.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Draws.h"
#include "Server/Players/Fame.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Players/Profiles.h"
#include "Server/Players/Rewards.h"

// Players walk through each other's villages, and find boxes and Pipos there.
namespace Nimb::Server {

using namespace Protocol;

namespace {

constexpr int offeredTours = 5, ticketsOfTour = 1;
using Tier = ProtoReceiveCityTourRewardReq;

// Where there is nothing to find, only leaving ends a tour.
bool IsComplete(const Saves::CityTour& tour) {
    const ProtoStartCityTourRes& state = tour.state();
    const int boxes = state.totalplatinumcount() + state.totalgoldcount() + state.totalsilvercount();
    const int open = state.receivedplatinumcount() + state.receivedgoldcount() + state.receivedsilvercount();
    const bool hasPipo = state.pickupperkpipokey() != 0;
    // With 3 of 3 boxes open and a Pipo not yet taken, the tour goes on. With no boxes, 0 of 0
    // would look complete, so there has to be a box or a Pipo as well.
    return open == boxes && (boxes > 0 || hasPipo) && (!hasPipo || tour.has_foundpipo());
}

// Tables that only servers read.
template <class Row>
std::vector<Row> Rows(const Caller& caller, const std::string& table) {
    // Reads and parses the table anew on each call, and the rows belong to whoever called.
    return Json::Read<std::vector<Row>>(caller.Rules.File("Tables/" + table + ".json"));
}

// The pointer leads into the save itself, so that a change through it is kept. It is null for a
// village that is not on offer, and clearing or adding offers makes it invalid.
Saves::TourOffer* FindOffer(Caller& caller, const std::string& mid) {
    auto& offers = *caller.Player.mutable_otherplayers()->mutable_touroffers();
    const auto found = std::ranges::find(offers, mid, &Saves::TourOffer::hostmid);
    return found == offers.end() ? nullptr : &*found;
}

ProtoCityTourRecommendInfo::ProtoCityTourVisitStatus StatusOf(const Caller& caller, const Saves::TourOffer& offer) {
    // Comes first because a tour that is complete stays in the save until EndTour. Its offer is
    // then over although the host is still that of the tour.
    if (offer.isover()) return ProtoCityTourRecommendInfo::CITY_TOUR_VISIT_STATUS_COMPLETE;
    return caller.Player.tour().hostmid() == offer.hostmid()
               ? ProtoCityTourRecommendInfo::CITY_TOUR_VISIT_STATUS_STARTED
               : ProtoCityTourRecommendInfo::CITY_TOUR_VISIT_STATUS_READY;
}

// There has to be something to see.
bool IsWorthATour(const Caller& caller, const Saves::Player& host) {
    const auto& wish = caller.Rules.Get<Data::CityTourSettings>();
    const auto attractions =
        std::ranges::count_if(host.world().villagedetailinfo().segments(), [&](const ProtoSegment& segment) {
            // A segment of 4 by 3 has an area of 12. All three limits of the settings are
            // inclusive.
            const int area = segment.chunksize().width() * segment.chunksize().length();
            return segment.usetype() == ProtoSegmentUseType::Attraction && area >= wish.CandidateVillageAttractionArea;
        });
    return attractions >= wish.CandidateVillageAttractionCount &&
           host.fame().totalvillagelikecount() >= wish.CandidateVillageLikeCount;
}

// New ones each day. Whoever is on a tour can go on with it.
void RenewOffers(Caller& caller) {
    Saves::OtherPlayers& others = *caller.Player.mutable_otherplayers();
    // On the same day the offers stay as they are, with their marks for being over.
    if (!Deeds::IsOfAnotherDay(others.tourofferstimemillisec(), caller.Now)) return;
    others.clear_touroffers();
    others.set_tourofferstimemillisec(caller.Now.GetValue());
    const auto offer = [&](const std::string& mid) { others.add_touroffers()->set_hostmid(mid); };
    const std::string& running = caller.Player.tour().hostmid();
    // A tour that is not complete gets the first of the five places, even if its host is gone by
    // now.
    if (!running.empty() && !IsComplete(caller.Player.tour())) offer(running);
    std::vector<std::string> hosts = caller.Players.AllMids();
    std::ranges::shuffle(hosts, Luck());
    // The hosts are in random order, so the first that are fit make a random choice. The search
    // ends with the fifth offer, and fewer fit hosts make a shorter list.
    for (const std::string& mid : hosts) {
        if (others.touroffers_size() == offeredTours) return;
        // The host of the present tour is either listed above already or has nothing more to give,
        // so he is left out here.
        if (mid == caller.Mid || mid == running) continue;
        const auto host = caller.Players.Find(mid);
        if (host && IsWorthATour(caller, *host)) offer(mid);
    }
}

// Whose village is gone. His guest can still end the tour, and keeps what he has found.
void ListLostTour(const Caller& caller, ProtoCityTourRecommendInfo& info) {
    *info.mutable_userinfo() = caller.Player.tour().host();
    // Somebody new may live there.
    info.mutable_userinfo()->clear_homeaddress();
}

void ListTour(const Caller& caller, const Saves::Player& host, ProtoCityTourRecommendInfo& info) {
    *info.mutable_userinfo() = Fame::UserInfo(host);
    info.set_representativeimageurl(PictureOf(caller, host, 0));
    info.set_villagelikecount(host.fame().totalvillagelikecount());
}

void ListTours(Caller& caller, ProtoGetCityTourRecommendListRes& answer) {
    RenewOffers(caller);
    const Saves::OtherPlayers& others = caller.Player.otherplayers();
    for (const Saves::TourOffer& offer : others.touroffers()) {
        // Offers store nothing but the id of the host, so name, picture and likes are as of now.
        const auto host = caller.Players.Find(offer.hostmid());
        const auto status = StatusOf(caller, offer);
        // Some have gone since the morning.
        if (!host && status != ProtoCityTourRecommendInfo::CITY_TOUR_VISIT_STATUS_STARTED) continue;
        auto& info = *answer.add_citytourinfolist();
        // A null host gets this far only with a tour that has started, and ListLostTour then uses
        // the copy that StartTour has saved.
        host ? ListTour(caller, *host, info) : ListLostTour(caller, info);
        info.set_needticket(ticketsOfTour);
        info.set_status(status);
    }
    if (answer.citytourinfolist().empty()) throw Refusal("SVR_ERROR_53407_EMPTY_CITY_TOUR_RECOMMEND_POOL");
    answer.set_lastresetunixtimemillisec(others.tourofferstimemillisec());
}

// The best boxes are rare.
void HideBoxes(int count, ProtoStartCityTourRes& state) {
    // Whole division makes small tours all silver: 2 boxes give 0 platinum, 0 gold and 2 silver,
    // while 10 give 2, 3 and 5.
    state.set_totalplatinumcount(count / 5);
    state.set_totalgoldcount(count / 3);
    // Silver takes the rest, so the three kinds always add up to the count.
    state.set_totalsilvercount(count - state.totalplatinumcount() - state.totalgoldcount());
}

template <class T>
const T& PickOne(const std::vector<T>& choices) {
    // Equal weights give each choice the same chance. The list must not be empty, and the result
    // refers into it, so it must not outlive the list.
    return choices[Draw(std::vector<int>(choices.size(), 1))];
}
// The draw starts at 0 and has to be below the percentage, so 0 never happens and 25 happens about
// one time in four.
bool Happens(float percent) { return std::uniform_real_distribution<float>(0, 100)(Luck()) < percent; }

bool IsPlaying(const Caller& caller, const QuestNameKey& name) {
    const QuestKey quest = caller.Rules.Get<Data::QuestGroupTable>().ToQuestKey(name);
    // The flags are a text with one UTF-16 unit for each quest group, found by the number of the
    // group.
    const std::u16string flags = ToUtf16(caller.Player.world().questinfo().questflags());
    const auto group = static_cast<std::size_t>(quest.Group.GetValue());
    // A group beyond the end of the text counts as not being played, and the test has to come
    // before the access.
    return group < flags.size() && QuestGroupProgress::Parse(flags[group]).OnProgress == quest.Member;
}

// Zero for a tour without one.
PerkKey ChoosePipo(const Caller& caller) {
    // During this quest the Pipo is fixed, and neither chance nor ownership matters.
    if (IsPlaying(caller, caller.Rules.Get<Data::GeneralSettings>().Tutorial.CityTourPickupPipoQuest)) {
        return caller.Rules.Get<Data::CityTourSettings>().Tutorial.TutorialPickupPerkPipo;
    }
    // The chances stand in the first row, and at() throws if the table has none.
    const auto chances = Rows<Data::CityTourRewardInfo>(caller, "CityTour_Reward").at(0);
    std::vector<PerkKey> all, missing;
    for (const auto& row : Rows<Data::CityTourPickupPipoPoolInfo>(caller, "CityTour_PickupPipoPool")) {
        all.push_back(row.PerkPipoKey);
        const auto& owned = caller.Player.pipos().perkpipolist();
        const bool isOwned = std::ranges::any_of(
            owned, [&](const auto& pipo) { return pipo.perkpipokey() == row.PerkPipoKey.GetValue(); });
        if (!isOwned) missing.push_back(row.PerkPipoKey);
    }
    // The empty key has the value zero, which the state of the tour takes as no Pipo.
    if (all.empty() || !Happens(chances.PickupPipoAppearChance)) return {};
    // The second draw decides whether the choice is among the missing ones; otherwise it is among
    // all, which include them. If 2 of 10 are missing and the chance is 50, a missing one comes
    // with 50 + 50 * 2 / 10 = 60 percent. With none missing, the choice is among all.
    return PickOne(!missing.empty() && Happens(chances.NotOwnedPipoAppearChance) ? missing : all);
}

void StartTour(Caller& caller, const ProtoStartCityTourReq& request, ProtoStartCityTourRes& answer) {
    Saves::CityTour& tour = *caller.Player.mutable_tour();
    // Whoever comes back goes on where the tour was left.
    if (tour.hostmid() == request.hostmid() && !tour.hostmid().empty()) {
        // Nothing is drawn again and no second ticket is taken.
        answer = tour.state();
        return;
    }
    const auto host = Fame::Player(caller, request.hostmid());
    const Saves::TourOffer* offer = FindOffer(caller, request.hostmid());
    // The host has to be among the offers of the day, and each offer is good for one tour.
    if (!offer || offer->isover()) throw Refusal();
    // A tour elsewhere that was still running is dropped here, with the finds listed in it.
    tour.Clear();
    // The host's details are copied along with the id, so that the tour can still be listed when
    // the host is gone.
    tour.set_hostmid(request.hostmid());
    *tour.mutable_host() = Fame::UserInfo(*host);
    const int boxes = caller.Rules.Get<Data::CityTourRewardTable>().GetBoxCount(Ticket(ticketsOfTour));
    // The client may ask for fewer boxes than the ticket gives, but not for more. If the ticket
    // gives 6, a limit of 4 hides 4, a limit of 9 hides 6, and a negative one hides none.
    HideBoxes(std::clamp(request.limitrewardcount(), 0, boxes), *tour.mutable_state());
    tour.mutable_state()->set_pickupperkpipokey(ChoosePipo(caller).GetValue());
    // Copied before the result of the ticket is added, so that this result goes to the client and
    // not into the saved state.
    answer = tour.state();

    const auto ticket =
        caller.Rules.Get<Data::FunctionalItemTable>().GetRepresentativeItemKey(FunctionalDefinitionGroup::TourTicket);
    Belongings belongings(caller);
    // This is the one item that changes, so its result is the first in the list.
    belongings.Change(FUNCTIONAL, ticket.GetValue(), -ticketsOfTour);
    *answer.mutable_functionalitemupdateresults() = belongings.Changes().functionalitemupdateresults(0);
}

// Opens one more box of its kind, unless all are open.
int OpenBox(ProtoStartCityTourRes& state, Tier::ProtoCityTourRewardTier tier) {
    // Refuses when all boxes of the kind are open. With 2 of 3 open the new count is 3, and the
    // next call throws.
    const auto open = [](int received, int total) {
        if (received >= total) throw Refusal();
        return received + 1;
    };
    switch (tier) {
        case Tier::CITY_TOUR_REWARD_TIER_PLATINUM:
            state.set_receivedplatinumcount(open(state.receivedplatinumcount(), state.totalplatinumcount()));
            return state.receivedplatinumcount();
        case Tier::CITY_TOUR_REWARD_TIER_GOLD:
            state.set_receivedgoldcount(open(state.receivedgoldcount(), state.totalgoldcount()));
            return state.receivedgoldcount();
        default:
            state.set_receivedsilvercount(open(state.receivedsilvercount(), state.totalsilvercount()));
            return state.receivedsilvercount();
    }
}

// By whatever was found last. Those who leave earlier are counted then.
void CountIfComplete(Caller& caller) {
    // Runs after every find. Once the tour is complete, OpenBox and TakePipo refuse any more, so
    // no tour is counted twice here.
    if (!IsComplete(caller.Player.tour())) return;
    Deeds::Count(caller, PlayEventType::CityTourComplete);
    // Just the offer is closed. The tour stays until EndTour, which still has to report the finds.
    if (auto* offer = FindOffer(caller, caller.Player.tour().hostmid())) offer->set_isover(true);
}

void TakeBox(Caller& caller, const ProtoReceiveCityTourRewardReq& request, ProtoReceiveCityTourRewardRes& answer) {
    Saves::CityTour& tour = *caller.Player.mutable_tour();
    // Comes first, so that a box that cannot be opened throws before any reward is given.
    answer.set_finaltierrewardcount(OpenBox(*tour.mutable_state(), request.tier()));
    // In the order of the tiers.
    const auto boxes = Rows<Data::CityTourBoxInfo>(caller, "CityTour_Box");
    // The number of the tier is the index of the row, and at() throws for one beyond the table.
    const auto& keys = boxes.at(static_cast<std::size_t>(request.tier())).RewardTableKey;
    const RewardScript found = Rewards::Give(caller, PickOne(keys).GetValue());
    answer.set_decidedrewardsjsonstr(Json::Write(found));

    RewardScript all;
    // The text is empty until the first box is opened, and is no JSON to read then.
    if (!tour.rewards().empty()) all = Json::Read<RewardScript>(tour.rewards());
    all.Rewards.insert(all.Rewards.end(), found.Rewards.begin(), found.Rewards.end());
    // All finds of the tour gather here, because EndTour sends this text as it is.
    tour.set_rewards(Json::Write(all));
    Deeds::Count(caller, PlayEventType::GetCityTourBox);
    Deeds::Count(caller, PlayEventType::Home_GetCityTourBoxCount);
    Deeds::CountForever(caller, PlayEventType::GetCityTourBoxCount);
    // Has to follow the change of the counts, as IsComplete reads them from the save.
    CountIfComplete(caller);
}

void TakePipo(Caller& caller, ProtoReceiveCityTourPickUpPipoRes& answer) {
    Saves::CityTour& tour = *caller.Player.mutable_tour();
    const PerkKey pipo(tour.state().pickupperkpipokey());
    // The zero key means that the tour has no Pipo, and a find that is already saved means that it
    // was taken.
    if (pipo == PerkKey() || tour.has_foundpipo()) throw Refusal();
    const auto& prices = caller.Rules.Get<Data::PerkPipoSettings>().PipoPickupPrice;
    const PerkPipoGrade grade = caller.Rules.Get<Data::PerkPipoDetailTable>()[pipo].Grade;
    // Every grade other than Master and Expert pays the price of a Citizen.
    const int price = grade == PerkPipoGrade::Master   ? prices.Master
                      : grade == PerkPipoGrade::Expert ? prices.Expert
                                                       : prices.Citizen;
    const auto& items = caller.Rules.Get<Data::FunctionalItemTable>();
    // Two of them keep the price out of the find, since the changes of the second are saved with
    // the tour and shown again at its end.
    Belongings payment(caller), found(caller);
    payment.Change(FUNCTIONAL, items.GetRepresentativeItemKey(FunctionalDefinitionGroup::PipoPickup).GetValue(),
                   -price);
    // The changes saved next are also the mark that the Pipo is taken, which CountIfComplete needs
    // below.
    found.Add(pipo);
    *tour.mutable_foundpipo() = found.Changes();
    tour.mutable_state()->set_pickupstatus(ProtoStartCityTourRes::CITY_TOUR_PICK_UP_PIPO_ACCEPTED);
    *answer.mutable_functionalitemupdateresults() = payment.Changes().functionalitemupdateresults(0);
    *answer.mutable_rewardsresult() = found.Changes();
    Deeds::Count(caller, PlayEventType::GetCityTourPerkPipo);
    CountIfComplete(caller);
}

template <class Answer>
void EndTour(Caller& caller, Answer& answer) {
    const Saves::CityTour tour = caller.Player.tour();
    // Without a tour there is nothing to end, so a second call for the same tour is refused.
    if (tour.hostmid().empty()) throw Refusal();
    answer.set_receivedrewardjsonstr(tour.rewards());
    // The player has seen the Pipo come, so that it is only listed.
    if (tour.has_foundpipo()) *answer.mutable_duplicateperkpiporeward() = tour.foundpipo();
    // Leaving early closes the offer too, so the village cannot be toured again under it.
    if (auto* offer = FindOffer(caller, tour.hostmid())) offer->set_isover(true);
    caller.Player.clear_tour();
}

void AddCityTours(CallTable& calls) {
    calls.On(Rpcs::GetCityTourRecommendList,
             [](Caller& caller, const auto&, auto& answer) { ListTours(caller, answer); });
    calls.On(Rpcs::StartCityTour, StartTour);
    calls.On(Rpcs::ReceiveCityTourReward, TakeBox);
    calls.On(Rpcs::ReceiveCityTourPickUpPipo,
             [](Caller& caller, const auto&, auto& answer) { TakePipo(caller, answer); });
    calls.On(Rpcs::DiscardCityTour, [](Caller& caller, const auto&, auto& answer) {
        // Has to be read before EndTour clears the tour. A complete one was counted with its last
        // find, so just the others are counted below, among them tours with nothing to find.
        const bool isCounted = IsComplete(caller.Player.tour());
        EndTour(caller, answer);
        // Comes after EndTour, so that a call without a tour throws before anything is counted.
        if (!isCounted) Deeds::Count(caller, PlayEventType::CityTourComplete);
    });
    // Despite its name this call ends the tour as well, but counts no deed for it.
    calls.On(Rpcs::GetCityTourRewardHistory,
             [](Caller& caller, const auto&, auto& answer) { EndTour(caller, answer); });
    // A flight to a village where nobody goes on foot.
    calls.On(Rpcs::PayForCityTourTaxiFare, [](Caller& caller, const auto&, auto& answer) {
        Belongings belongings(caller);
        const Crystal price = caller.Rules.Get<Data::GeneralSettings>().DroneTaxi.CrystalPrice;
        // The fare is a negative change of the crystals. No tour is read or changed by it.
        belongings.Change(ProtoCurrencyType::Crystal, -price.GetValue());
        *answer.mutable_crystalupdateres() = belongings.ChangeOf(ProtoCurrencyType::Crystal);
    });
}

const RegisterCalls registeredCityTours(&AddCityTours);

}

}
